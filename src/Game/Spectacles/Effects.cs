/*
 * Fills a Content with named recipes for short-lived objects: puffs of particles, blood, hazards
 * and droppings. A recipe is a callback that puts components on the object it is given. Plain
 * puffs go through Add_Particles and end by the EndsObject flag of their particles, while the
 * recipes written out in Add_Effects carry a Destroy_Object. Fallen and Blood_Stain do their work
 * later: Begin lays them on the land, and the stain then changes with its age in Step.
 */
using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Small things that creatures leave behind, and that vanish by themselves.</summary>
static class Effects
{
    static readonly ParticleKind drops =
        ParticleKinds.Blood with { Burst = 9, PerSecond = 0, Duration = .1f, Size = (.05f, .11f), Speed = (1.2f, 3) };
    static readonly ParticleKind ash = new(ParticleShape.Shard)
    {
        Colour = new(.35f, .33f, .32f), Size = (.02f, .05f), Life = (1, 2), PerSecond = 40, Duration = 2, Alpha = (.9f, 0), Radius = .5f,
        Spread = (0, 30), Speed = (.2f, .6f), Gravity = -.4f, Wander = .3f, Spin = .5f,
    };

    static readonly ParticleKind petals = new(ParticleShape.Leaf)
    {
        Colour = new(1, .66f, .82f), Glow = .45f, Size = (.07f, .14f), Life = (1.2f, 2), PerSecond = 60, Duration = 1.4f, Alpha = (1, 0),
        Radius = .8f, Spread = (0, 60), Speed = (.3f, 1.1f), Gravity = -.3f, Wander = 1.4f, Spin = .8f,
    };

    public static void Add_Effects(this Content content)
    {
        content.Add_Particles("Dust", ParticleKinds.Dust);
        content.Add_Particles("Effect_RocksBig", ParticleKinds.Stones);
        content.Add_Particles("Effect_Dissolve", ash);
        content.Add_Particles("Effect_Splash", ParticleKinds.Splash, ParticleKinds.SplashRing);
        content.Add_Particles("Effect_Ripple", ParticleKinds.SplashRing);
        content.Add_Particles("Effect_Foot_Splash", ParticleKinds.FootSplash);
        content.Add("Firework", static thing =>
        {
            thing.Add<Firework>();
            thing.Add<Destroy_Object>().destroy_time = 8;
        });
        content.Add_Shared("Effect_Change_WolfCub", static thing =>
        {
            thing.Add<Particles>().Kind = petals;
            thing.Add<Destroy_Object>();
        });
        content.Add_Shared("Blood_Object", static thing =>
        {
            thing.Add<Particles>().Kind = drops;
            thing.AddChild("Stain").Add<Blood_Stain>();
            // Blood_Stain dries against this same constant, so a shorter time here would cut its
            // fading off.
            thing.Add<Destroy_Object>().destroy_time = Blood_Stain.Lasts;
        });
        content.Add_Shared("ColoredBlood6", static thing =>
        {
            // The copy keeps PerSecond 0 and Duration .1 from drops, so the 24 drops come at once.
            // The longest lives 1.2 seconds, well inside the 3.5 seconds of the object.
            thing.Add<Particles>().Kind = drops with { Colour = new(.35f, .8f, .25f), Burst = 24, Life = (.6f, 1.2f) };
            thing.Add<Destroy_Object>().destroy_time = 3.5f;
        });
        Peril.Add<Poison>(content, Poison.Template);
        // With nameof the string follows the class, so renaming the class changes it too, and
        // whoever asks for it by text must follow.
        Peril.Add<Effect_FrostBomb_Shpere>(content, nameof(Effect_FrostBomb_Shpere));
        Peril.Add<Effect_Frozen_Explosion>(content, nameof(Effect_Frozen_Explosion));
        Peril.Add<Fireball>(content, Fireball.Template);
        Peril.Add<Damager_Dragon_Guardian>(content, nameof(Damager_Dragon_Guardian));
        Peril.Add<Effect_DesertBlast>(content, nameof(Effect_DesertBlast));
        Peril.Add<Lightning_BlackDragon>(content, nameof(Lightning_BlackDragon));
        Peril.Add<Lightning_Cloud>(content, nameof(Lightning_Cloud));
        Peril.Add<Tornado_BlackDragon>(content, nameof(Tornado_BlackDragon));
        Peril.Add<Tornado>(content, nameof(Tornado));
        DragonBall.Add_To(content);
        content.Add_Shared("poo", static thing =>
        {
            var colour = new Vector3(.27f, .18f, .1f);
            // The balls are set apart inside their meshes, not by moving the parts. So the three
            // parts drop to the same point with the same tilt, and the heap holds together on a
            // slope.
            thing.Add_Fallen().Mesh = Ball(Vector3.Zero, .06f, colour);
            thing.Add_Fallen().Mesh = Ball(new(.06f, 0, .04f), .05f, colour);
            thing.Add_Fallen().Mesh = Ball(new(.01f, .05f, .03f), .04f, colour);
            thing.Add<Destroy_Object>().destroy_time = 30;
        });
    }

    static Prop Add_Fallen(this SceneObject thing)
    {
        var part = thing.AddChild("Part");
        part.Add<Fallen>();
        return part.Add<Prop>();
    }

    /// <summary>
    /// Each kind becomes a Particles component of its own on the one object: Effect_Splash gets
    /// two.
    /// </summary>
    static void Add_Particles(this Content content, string name, params ParticleKind[] kinds) => content.Add(name, thing =>
    {
        foreach (var kind in kinds)
        {
            var effect = thing.Add<Particles>();
            (effect.Kind, effect.EndsObject) = (kind, true);
        }
    });

    static Mesh Ball(Vector3 at, float radius, Vector3 colour)
    {
        var mesh = new MeshBuilder();
        ReadOnlySpan<Vector3> ways = [Vector3.UnitY, Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitX, -Vector3.UnitZ, -Vector3.UnitY];
        var corners = new int[ways.Length];
        // The middle is lifted by .8 of the radius, so a ball sinks a fifth of its radius into the
        // ground and doesn't stand on its tip.
        for (var i = 0; i < ways.Length; i++)
            corners[i] = mesh.Corner(Corner(at + new Vector3(0, radius * .8f, 0) + ways[i] * radius, ways[i]));
        for (var i = 1; i <= 4; i++)
        {
            // Corner 0 is the top, 5 the bottom and 1 to 4 the ring between them. After 4 the ring
            // closes: 4 % 4 + 1 = 1.
            var next = i % 4 + 1;
            mesh.Triangle(corners[0], corners[next], corners[i], colour);
            // The ring corners are swapped against the triangle above, so that the lower faces
            // also turn outwards.
            mesh.Triangle(corners[5], corners[i], corners[next], colour * .8f);
        }
        return mesh.ToMesh();
    }

    static Vertex Corner(Vector3 at, Vector3 up) => new() { Position = at, Normal = up, Alpha = 255 };
}

/// <summary>Lies on the ground below the place where it was made.</summary>
sealed class Fallen : Component
{
    protected override void Begin()
    {
        var at = Object.Position;
        Object.Position = World.Land.Grounded(at);
        // The tilt to the slope is multiplied from the left, so it comes on top of the turn the
        // object already had.
        Object.Rotation = Angles.FromTo(Vector3.UnitY, World.Land.Normal(at.X, at.Z)) * Object.Rotation;
    }
}

/// <summary>Soaks into the ground below a wound, and goes facet by facet. On water it is a faint cloud.</summary>
sealed class Blood_Stain : Component
{
    public const float Lasts = 10;

    const float Grows = .3f, Dries = 4;

    Mark mark = null!;
    float age;

    protected override void Begin()
    {
        Object.Position = World.Land.OnSurface(Object.Position);
        mark = Object.Add<Mark>();
        (mark.Radius, mark.Colour, mark.Reach) = (.42f, new(.20f, .012f, .014f), Mark.Foot);
    }

    protected override void Step(float dt)
    {
        age += dt;
        // Grows is both the wait and the time of spreading: the first factor runs from age .3 to
        // .6. The second starts to fall at 10 - 4 = 6 and is down at 10.
        mark.Stain = .62f * Angles.Soft((age - Grows) / Grows) * Angles.Soft((Lasts - age) / Dries);
    }
}
