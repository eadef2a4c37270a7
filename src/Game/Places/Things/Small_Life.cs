using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Shows something by day only, or by night only.</summary>
public abstract class Day_Night_Switch : Component
{
    bool onOffCurrent = true;

    protected override void Begin() => Start(Check());

    protected abstract bool Is_On { get; }
    protected abstract void Switch(bool on);

    IEnumerator<float> Check()
    {
        while (true)
        {
            yield return 1;
            if (Is_On != onOffCurrent)
                Switch(onOffCurrent = Is_On);
        }
    }
}

/// <summary>Leaves sail down from the trees by day.</summary>
public sealed class FallingLeaves : Day_Night_Switch
{
    protected override bool Is_On => !World.Is_Night;
    protected override void Switch(bool on) => Object.Need<Particles>().Emitting = on;
}

/// <summary>Sparks drift through the night.</summary>
public sealed class Flying_Ember : Day_Night_Switch
{
    protected override bool Is_On => World.Is_Night;
    protected override void Switch(bool on) => Object.Need<Particles>().Emitting = on;
}

/// <summary>Opens at night only. A wolf that has cubs and eats of it becomes a cub.</summary>
public sealed class Special_Flower : Day_Night_Switch
{
    /// <summary>What is seen of it.</summary>
    public SceneObject[] _Objects = [];

    protected override bool Is_On => World.Is_Night;

    public void Create_Effect(Vector3 position) => World.Room.Spawn("Effect_Change_WolfCub", position);

    protected override void Switch(bool on)
    {
        foreach (var part in _Objects)
            part.Active = on;
        Object.Need<Collider>().Enabled = on;
    }
}

/// <summary>A bush out of which a wolf startles fireflies at night.</summary>
public sealed class Create_Firefly : Component
{
    public float startSize = .065f;

    protected override void Touched(Collider other)
    {
        if (!World.Is_Night || other.Bone != null
            || other.Object.Root.Get<Animal_Data>() is not { group: Animals_Group.wolf })
            return;
        var swarm = World.Make("Fireflies");
        swarm.Position = Object.Position + Vector3.UnitY * .8f;
        var flies = swarm.Add<Particles>();
        (flies.Kind, flies.StartSize) = (ParticleKinds.Fireflies, (startSize, startSize));
        swarm.Add<Destroy_Object>();
    }
}

public static class SmallLife
{
    /// <summary>The tags that stand for such a thing, for whoever makes a typing error.</summary>
    internal static readonly string[] Tags =
    [
        nameof(FallingLeaves), nameof(Flying_Ember), nameof(Special_Flower), nameof(Create_Firefly),
        "Water_Hole", "Penguin_Eascape_Position", "Birds", "Stream", "Drips", "Wind", "Fire", "Crickets",
    ];

    extension(World world)
    {
        /// <summary>As plants and small animals see it.</summary>
        internal bool Is_Night => world.Sky is { Hour: < 6 or > 22 };
    }

    /// <summary>Bushes in which fireflies sleep.</summary>
    internal static void Fireflies(this LandMaker land, Plant bush, params ReadOnlySpan<Vector2> places)
    {
        foreach (var at in places)
        {
            land.Place("Fireflies", at, tag: nameof(Create_Firefly));
            land.Put(bush, at, scale: 1.3f);
        }
    }

    /// <summary>
    /// Leaves or embers in the air, fireflies in a bush, voices in the trees, ways out for penguins, as the tag of a place says.
    /// </summary>
    /// <returns>Whether the tag speaks of such a thing.</returns>
    public static bool Add_Small_Life(this SceneObject place)
    {
        switch (place.Tag)
        {
            case nameof(FallingLeaves): Drift(ParticleKinds.Leaves, 5); place.Add<FallingLeaves>(); break;
            case nameof(Flying_Ember): Drift(ParticleKinds.Embers, 1); place.Add<Flying_Ember>(); break;
            case nameof(Special_Flower): place.Add_Special_Flower(); break;
            case nameof(Create_Firefly):
                Sense(Shape.Sphere(2.5f));
                place.Add<Create_Firefly>();
                break;
            case "Water_Hole":
                // All the water below the ice. Who wades at the rim has not fallen in.
                place.Position = place.World.Land.OnSurface(place.Position);
                Sense(Shape.Box(new(14, 2, 14), new(0, -1.2f, 0)));
                place.Add<Penguin_Escape_Hole>();
                break;
            case "Penguin_Eascape_Position":
                place.Position = place.World.Land.OnSurface(place.Position);
                Sense(Shape.Sphere(3));
                place.Add<Penguin_Escape_Water>();
                break;
            case "Birds": place.World.Add_Sound_Zone(place.Position, 22, Sounds.zone_birds, Sounds.zone_owl); break;
            case "Stream": place.World.Add_Lasting_Sound(place.Position, Sounds.air_stream, near: 9); break;
            case "Drips": place.World.Add_Lasting_Sound(place.Position, Sounds.air_drips, near: 10); break;
            case "Wind": place.World.Add_Sound_Zone(place.Position, 30, [Sounds.zone_wind], [Sounds.zone_wind]); break;
            case "Fire": place.World.Add_Lasting_Sound(place.Position, Sounds.air_fire, near: 7); break;
            case "Crickets": place.World.Add_Sound_Zone(place.Position, 22, Sounds.zone_birds, Sounds.zone_crickets); break;
            default: return false;
        }
        return true;

        void Sense(Shape shape)
        {
            place.Layer = Layer.IgnoreRay;
            var zone = place.Add<Collider>();
            (zone.Kind, zone.NeverMoves, zone.Shape) = (ColliderKind.Trigger, true, shape);
        }

        void Drift(ParticleKind kind, float height)
        {
            place.Position += Vector3.UnitY * height;
            var particles = place.Add<Particles>();
            (particles.Kind, particles.Looping) = (kind, true);
        }
    }
}
