using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What is seen on a player's animal: drops at its mouth and behind it, and the fire that some have at their feet.</summary>
public sealed class Body_Effects : Component
{
    const int Most_Fire = 30;

    static readonly ParticleKind urine = new(ParticleShape.Drop)
    {
        Colour = new(.93f, .85f, .42f), Alpha = (.8f, .4f), Size = (.022f, .038f), Life = (.5f, .8f), Direction = new(.9f, .2f, -.2f),
        Spread = (0, 8), Speed = (1.4f, 2), Gravity = 9.8f, Stretch = 2.5f, Landing = Landing.Lies,
    };
    static readonly ParticleKind flames = ParticleKinds.Embers with
    {
        Size = (.03f, .08f),
        Life = (.2f, .55f),
        PerSecond = 60,
        Speed = (.3f, .9f),
        Wander = .1f,
    };
    static readonly ParticleKind crumbs = ParticleKinds.Blood with { PerSecond = 0, Size = (.03f, .07f), Life = (.5f, 1.2f) };

    readonly Particles[] legs_fire = new Particles[4];
    Particles pee = null!, blood = null!;

    /// <summary>How many sparks each foot throws, and their colour. None without any.</summary>
    public void Set_Legs_Fire(int count, string colour)
    {
        // That is how old accounts name the first colour.
        var shade = Colour.Read(colour == "0" ? "#DE8653" : colour);
        foreach (var fire in legs_fire)
        {
            fire.Emitting = count > 0;
            fire.Most = Math.Clamp(count, 0, Most_Fire);
            if (shade is { } found)
                fire.StartColour = new Vector3(found.Red, found.Green, found.Blue) / 255;
        }
    }

    public void Drip() => pee.Emit(45);
    public void Bleed() => blood.Emit(5);

    /// <summary>Lightning has struck it.</summary>
    [NetCall]
    public void Create_Lightning() => World.Arcs(Object);

    /// <summary>What drops from its mouth at each bite.</summary>
    public static Particles Add_Blood(SceneObject creature) => Add(creature, "jaw", new(0, 0, .12f), crumbs);

    protected override void Wake()
    {
        pee = Add(Object, "pelvis", new(.08f, -.12f, .1f), urine);
        blood = Add_Blood(Object);
        ReadOnlySpan<string> feet = ["fore4.L", "fore4.R", "hind4.L", "hind4.R"];
        for (var i = 0; i < feet.Length; i++)
        {
            legs_fire[i] = Add(Object, feet[i], default, flames);
            (legs_fire[i].Looping, legs_fire[i].Radius) = (true, .05f);
        }
    }

    static Particles Add(SceneObject creature, string joint, Vector3 at, ParticleKind kind)
    {
        var skeleton = creature.Need<Skeleton>();
        var place = creature.AddChild("Effect");
        place.AttachTo(skeleton, skeleton.Joint(joint));
        place.LocalPosition = at;
        var effect = place.Add<Particles>();
        (effect.Kind, effect.Emitting) = (kind, false);
        return effect;
    }
}
