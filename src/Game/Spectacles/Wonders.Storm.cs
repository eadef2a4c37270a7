using Pawstead.Engine;
using static Pawstead.Game.Substances;

namespace Pawstead.Game;

public static partial class Wonders
{
    static readonly Vector3 dark = new(.36f, .33f, .44f);

    static readonly ParticleKind whirl = new(ParticleShape.Puff)
    {
        Colour = dark * 1.25f, PerSecond = 34, Size = (.5f, .9f), Growth = 2.4f, Spread = (55, 85), Speed = (2, 5), Drag = 2.6f,
        Gravity = -.6f, Swirl = .35f,
        Life = (.9f, 1.6f), Alpha = (.7f, 0), Fades = .5f, Spin = .2f,
    };

    /// <summary>It strikes a place out of the sky, and runs on over the ground.</summary>
    /// <param name="from">Without it, somewhere in the clouds.</param>
    public static Spectacle Lightning(this World world, Vector3 at, float radius = 1, Vector3? from = null)
    {
        const float height = 45;
        const float strikes = .6f;
        const int leaps = 9; // a second
        at = On(world, at);
        var own = (int)(at.X * 31 + at.Z * 17);
        var sky = from ?? at + new Vector3((Scatter.Of(own, 1) - .5f) * 14, height, (Scatter.Of(own, 2) - .5f) * 8);
        var bolt = world.Show(at, 7, (forms, age) =>
        {
            if (age > strikes)
                return;
            var leap = (int)(age * leaps);
            var strength = leap % 2 == 0 ? 1 : .5f;
            Bolt(forms, sky, at, .24f * strength, new(.55f, .34f, 1), own + leap * 101);
            forms.Halo(at + new Vector3(0, .6f, 0), 5.5f * strength, new(.75f, .6f, 1.2f), .9f);
            for (var i = 0; i < 9; i++)
                Bolt(forms, at + new Vector3(0, .1f, 0), On(world, at + Scatter.Way(i + leap) * radius * (.6f + .6f * Scatter.Of(i, leap)),
                    .12f), .06f, new(.5f, .3f, .9f), i * 7 + leap, 4, false);
        });
        var (scorch, light) = (bolt.Mark(radius, Storm_Danger), bolt.Light(new(0, 5, 0), 46, new(3.4f, 2.8f, 4.8f)));
        bolt.Each = age =>
        {
            light.Strength = age > strikes ? 0 : (int)(age * leaps) % 2 == 0 ? 1 : .5f;
            scorch.Stain = .85f * Angles.Soft((7 - age) / 4);
            scorch.Embers = .9f * Angles.Soft((1.8f - age) / 1.5f);
        };
        bolt.Each(0);
        bolt.Throw(stones with { Burst = 12, Size = (.05f, .18f), Radius = .3f });
        return bolt;
    }

    /// <summary>Splinters in all directions, and the light that was locked up in it.</summary>
    public static Spectacle Burst_Of_Glass(this World world, Vector3 at, Vector3 colour)
    {
        const float flashes = 1.6f;
        var burst = world.Show(at, 6, (forms, age) =>
        {
            if (age < flashes)
                forms.Halo(at + new Vector3(0, age * 5, 0), 3 + age * 7, colour * 1.3f, 1 - age / flashes);
        });
        burst.Throw(stones with
        {
            Colour = Vector3.Lerp(colour, Vector3.One, .5f),
            Glow = .7f,
            GlowEnd = .1f,
            Burst = 60,
            Size = (.08f, .34f),
            Speed = (4, 13),
            Spread = (0, 100),
            Radius = .8f,
            Life = (2.5f, 4.5f),
        });
        var light = burst.Light(Vector3.UnitY, 34, colour * 4);
        burst.Each = age => light.Strength = Angles.Soft(1 - age / flashes);
        world.Camera?.Shake(at, .8f);
        return burst;
    }

    /// <summary>A thread of lightning from one to another for as long as this object is there, and both are.</summary>
    public static void Add_Bond(this SceneObject thing, Func<(Vector3 From, Vector3? To, Vector3 Colour)> ends)
    {
        const int leaps = 7;
        var bond = thing.AddChild("Bond").Add<Spectacle>();
        bond.Life = float.PositiveInfinity;
        bond.Look = (forms, age) =>
        {
            var (from, to, colour) = ends();
            if (to is { } end)
                Bolt(forms, from, end, .07f, colour, (int)(from.X * 7) + (int)(age * leaps) * 7, 9, false, bends: .05f);
        };
    }

    /// <summary>What is left of a bolt runs about on somebody's body.</summary>
    public static Spectacle Arcs(this World world, SceneObject creature, float seconds = 2)
    {
        const int leaps = 14, arcs = 6;
        var frame = creature.Need<Skeleton>();
        return world.Show(creature.Position, seconds, (forms, age) =>
        {
            if (creature.IsGone)
                return;
            var (leap, joints) = ((int)(age * leaps), frame.Blueprint.Joints.Count);
            for (var i = 0; i < arcs; i++)
            {
                var (from, to) = (Joint(i, 1), Joint(i, 2));
                if (Scatter.Of(i, leap + 3) < 1 - .6f * age / seconds && from != to)
                    Bolt(forms, from, to + Scatter.Way(i + leap) * .15f, .035f, new(.35f, .45f, 1), i * 17 + leap, 4, false);
            }

            Vector3 Joint(int arc, int end) => frame.WorldPosition((int)(Scatter.Of(arc + leap * arcs, end) * (joints - .01f)));
        });
    }

    /// <summary>A funnel of loose plates, which turn the faster the lower they are.</summary>
    /// <param name="course">Where its foot is at each age.</param>
    public static Spectacle Tornado(this World world, Func<float, Vector3> course, float seconds, float height = 18, float width = 4)
    {
        var storm = world.Show(course(0), seconds, (forms, age) =>
        {
            var strength = Swell(age, 1, seconds, 1);
            var foot = On(world, course(age));
            Funnel(forms, foot, age, height * strength, width * strength);
            for (var i = 0; i < 36 && strength > 0; i++) // what it has torn off
            {
                var (up, branch) = ((Scatter.Of(i) + age * (.1f + .1f * Scatter.Of(i, 1))) % 1, i % 4 == 0);
                var away = width * (.34f + .5f * up + .9f * up * up * up) * (1.15f + .5f * Scatter.Of(i, 2));
                forms.Put(branch ? Form.Spike : Form.Shard,
                    foot + Scatter.Way(i + age * (2.3f - 1.2f * up)) * away + new Vector3(0, .4f + up * height * .9f, 0),
                    strength * (.18f + .5f * Scatter.Of(i, 3) * Scatter.Of(i, 3)), branch ? new(.34f, .26f, .18f) : new(.42f, .39f, .42f),
                    Angles.Turn(age * 400 * Scatter.Of(i, 4), i * 40 + age * 300), tall: branch ? 4 : 1);
            }
        });
        // A second ring runs ahead of it, so that nobody needs to guess where it goes.
        const float foretold = 1.3f;
        var (edge, next) = (storm.Mark(width * .62f, Storm_Danger), storm.Mark(width * .62f, Storm_Danger));
        storm.Throw(whirl with { Radius = width * .3f }, seconds: seconds - 1);
        storm.Each = age =>
        {
            storm.Object.Position = On(world, course(age));
            next.Object.Position = On(world, course(age + foretold));
            edge.Edge = next.Edge = Swell(age, .2f, seconds, 1);
            edge.Fill = .9f;
        };
        return storm;
    }

    static void Funnel(Forms forms, Vector3 foot, float age, float height, float width)
    {
        const int rings = 38;
        for (var ring = 0; ring < rings && width > .05f; ring++)
        {
            var up = (ring + .5f) / rings;
            var radius = width * (.13f + .06f * MathF.Exp(-up * 18) + .24f * up + 1.15f * MathF.Pow(up, 5));
            var sway = new Vector3(MathF.Sin(age * 1.3f - up * 4.6f), 0, MathF.Cos(age * 1.1f - up * 3.4f))
                * width * .5f * up * (1.1f - up * .5f);
            // Wide rings are made of more and shorter plates.
            var (form, count) = up > .62f ? (Form.Slat, 14) : (Form.Plate, 8);
            for (var i = 0; i < count; i++)
            {
                var (own, around) = (ring * 14 + i, i * 360f / count);
                var size = radius * (.82f + .34f * Scatter.Of(own));
                // Light and dark bands wind upwards, so that it turns even in a still picture.
                var band = .5f + .5f * MathF.Sin((around * 2 + ring * 42) * Angles.Radians);
                forms.Put(form, foot + sway + new Vector3(0, up * height + (Scatter.Of(own, 2) - .5f) * .6f, 0), size,
                    dark * (.42f + band * band + .25f * Scatter.Of(own, 1)) * (.8f + .4f * up),
                    Angles.Turn(around + ring * 33 + age * (620 - 430 * up), 0, 12 + 10 * Scatter.Of(own, 3)),
                    tall: height / rings * (1.1f + 1.2f * Scatter.Of(own, 4)) / size, glow: .05f);
            }
        }
    }

    /// <summary>A jagged path of rods, with thinner branches.</summary>
    static void Bolt(Forms forms, Vector3 from, Vector3 to, float width, Vector3 colour, int seed, int steps = 13, bool branches = true,
        float bends = .12f)
    {
        var (at, length) = (from, Vector3.Distance(from, to));
        for (var i = 1; i <= steps; i++)
        {
            var next = Vector3.Lerp(from, to, i / (float)steps);
            if (i < steps)
                next += new Vector3(Scatter.Of(seed, i) - .5f, (Scatter.Of(seed, i + 50) - .5f) * .4f,
                    Scatter.Of(seed, i + 99) - .5f) * length * bends;
            var thick = width * (branches ? 1 : 1.1f - i / (float)steps);
            forms.Line(at, next, thick, new(1.5f, 1.4f, 1.7f));
            forms.Line(at, next, thick * 2.6f, colour, alpha: .28f, adds: true);
            if (branches && i > 2 && i < steps - 1 && Scatter.Of(seed, i + 200) < .5f)
            {
                var way = new Vector3((Scatter.Of(seed, i + 300) - .5f) * .42f, -.07f - .12f * Scatter.Of(seed, i + 400),
                    (Scatter.Of(seed, i + 500) - .5f) * .42f);
                Bolt(forms, next, next + way * length, width * .42f, colour, seed + i * 13, 6, false);
            }
            at = next;
        }
    }
}
