/*
 * Makes breath, burning ground, flying fireballs and blasts out of drawn flames and thrown
 * particles. Fire_Breath hands its kinds to Stream, while the others make a spectacle with
 * world.Show, whose drawing callback gets the age and whose Each moves lights and marks. Blast
 * also starts a Burning_Ground, which draws its flames with Tongues. Heat gives Tongues and Blast
 * their colours, from white over yellow and orange to a last colour of the caller's choice.
 */
using Pawstead.Engine;
using static Pawstead.Game.Substances;

namespace Pawstead.Game;

public static partial class Wonders
{
    /// <summary>
    /// With 380 a second living up to 1.05 seconds, at most 399 are there at once, just under Most.
    /// Look at the three numbers together when changing one.
    /// </summary>
    static readonly ParticleKind flames = new(ParticleShape.Flame)
    {
        Colour = whiteHot, Cools = [yellow * 1.05f, orange * 1.1f, orange * .95f, red], Glow = 1, Fades = .45f, Size = (.28f, .62f),
        Growth = 4.6f,
        Life = (.6f, 1.05f), PerSecond = 380, Most = 400, Radius = .12f, Direction = Vector3.UnitZ, Spread = (0, 8.5f), Speed = (17, 23),
        Drag = .6f, Gravity = -3, Stretch = 1.15f, Landing = Landing.Spreads,
    };

    /// <summary>
    /// Must stay below flames, which it copies. It loses gravity and landing, because it trails
    /// behind a ball in the air and does not sweep over the ground.
    /// </summary>
    static readonly ParticleKind tail =
        flames with
        {
            Speed = (2, 6),
            Spread = (0, 12),
            PerSecond = 150,
            Growth = 1.7f,
            Life = (.35f, .8f),
            Landing = Landing.None,
            Gravity = 0
        };

    static readonly ParticleKind sparks = new(ParticleShape.Shard)
    {
        Colour = yellow * 1.2f, Cools = [orange, red], Glow = 1, Size = (.07f, .19f), Life = (.8f, 2.2f), PerSecond = 90, Most = 160,
        Radius = .2f,
        Direction = Vector3.UnitZ, Spread = (6, 30), Speed = (8, 18), Drag = 1.2f, Gravity = -1.2f, Wander = 1.5f, Spin = 1,
    };

    static readonly ParticleKind smoke = new(ParticleShape.Puff)
    {
        Colour = new(.30f, .22f, .20f), Cools = [soot * 1.2f, soot], Alpha = (.55f, 0), Size = (.5f, .9f), Growth = 4, Life = (1.8f, 3.2f),
        PerSecond = 16, Most = 60, Radius = .8f, Spread = (0, 20), Speed = (1.6f, 3), Drag = .4f, Wander = .4f, Spin = .06f,
    };

    /// <param name="mouth">Where it is in each tick, and which way it points.</param>
    public static Spectacle Fire_Breath(this World world, Func<(Vector3 At, Vector3 Way)> mouth, float seconds, float length = 14) =>
        Stream(world, mouth, seconds, length, new(4.8f, 1.3f, .25f), flames, sparks);

    /// <summary>Flames that go out after some seconds, on soot that stays a little longer.</summary>
    public static Spectacle Burning_Ground(this World world, Vector3 at, float radius, float seconds = 3.5f)
    {
        const float cools = 7;
        // The number grows with the area, so that large fires are as dense as small ones: a radius
        // of 3 gives 6 + 15.3, cut to 21.
        var count = (int)(6 + radius * radius * 1.7f);
        var fire = world.Show(On(world, at), seconds + cools, (forms, age) =>
        {
            var strength = Swell(age, .25f, seconds, .6f);
            for (var i = 0; i < count && strength > 0; i++)
            {
                var out_ = MathF.Sqrt((i + .5f) / count) * .9f;
                // Flames get lower towards the rim. The last factor lets small fires have small
                // flames, and stops growing at a radius of 3.
                var size = strength * (1.25f - .7f * out_) * (.5f + .6f * Scatter.Of(i)) * MathF.Min(1.3f, .55f + radius * .25f);
                // Every flame looks for its own ground, so the fire follows a slope. The shift in
                // time of up to 9 seconds keeps the flames from beating together.
                Tongues(forms, On(world, at + Scatter.Way(i) * out_ * radius), size, age + Scatter.Of(i, 3) * 9, i);
            }
        });
        var embers = ParticleKinds.Embers with { Size = (.05f, .13f), Speed = (1, 2.6f), Wander = .8f, Most = 60 };
        fire.Throw(embers with { Radius = radius * .7f, PerSecond = 8 * radius }, seconds: seconds);
        // Two marks of the same radius, because they end at different times: the edge goes with
        // the flames, the soot stays on. The local soot hides the colour of that name in this
        // method.
        var (soot, edge, light) = (fire.Mark(radius, Fire_Danger), fire.Mark(radius, Fire_Danger),
            fire.Light(new(0, .9f, 0), radius * 3.2f, new(3.8f, 1.05f, .2f)));
        fire.Each = age =>
        {
            light.Strength = Swell(age, .25f, seconds, .6f);
            edge.Edge = .9f * Swell(age, .1f, seconds, .4f);
            soot.Stain = .9f * Swell(age, .17f, seconds + cools, 5);
            // The embers are full until one second before the flames end and are out two seconds
            // after: at 2.5 and 5.5 by default.
            soot.Embers = .8f * Angles.Soft((seconds + 2 - age) / 3);
        };
        fire.Each(0);
        return fire;
    }

    /// <summary>A rock full of fire.</summary>
    /// <param name="course">Where it is at each age.</param>
    public static Spectacle Fireball(this World world, Func<float, Vector3> course, float seconds, float size = .8f)
    {
        var ball = world.Show(course(0), seconds, (forms, age) =>
        {
            // The age is held at seconds, so course is not asked for places beyond its end.
            var (at, spin) = (course(MathF.Min(age, seconds)), Angles.Turn(age * 300, age * 170));
            forms.Put(Form.Ball, at, size * 2.3f, new(1.4f, .8f, .2f), spin, glow: 1);
            for (var i = 0; i < 16; i++) // dark plates, with cracks between
            {
                // Heights from .94 down to -.94 in even steps spread the 16 plates over the whole
                // ball. They turn with the same spin as the core, so the cracks keep their places.
                var out_ = Vector3.Transform(Scatter.Way(i, 1 - 2 * (i + .5f) / 16), spin);
                forms.Put(Form.Ball, at + out_ * size * .8f, size * (.92f + .35f * Scatter.Of(i)),
                    new Vector3(.40f, .17f, .12f) * (.7f + .6f * Scatter.Of(i, 1)),
                    Angles.FromTo(Vector3.UnitY, out_), tall: .7f, glow: .25f);
            }
        });
        ball.Light(default, 16, new(4, 1.6f, .35f), size * 4.2f);
        ball.Throw(tail with { Size = (.5f * size, 1.15f * size), Radius = size * .45f }, seconds: seconds);
        ball.Throw(sparks with { PerSecond = 40 }, seconds: seconds);
        ball.Throw(smoke, seconds: seconds);
        ball.Each = age =>
        {
            // The object looks at where the ball was .05 seconds ago, and tail and sparks fly
            // along its UnitZ, so they trail behind. At the start course is therefore asked for an
            // age slightly below zero, and must have an answer.
            var at = course(MathF.Min(age, seconds));
            // What it loses flies back.
            (ball.Object.Position, ball.Object.Rotation) = (at, Angles.Look(course(age - .05f) - at, ball.Object.Rotation));
        };
        return ball;
    }

    /// <summary>Billows first and tongues between them, then the ground burns.</summary>
    public static Spectacle Blast(this World world, Vector3 at, float radius = 3)
    {
        const float lasts = 1.1f;
        at = On(world, at);
        var blast = world.Show(at, 4, (forms, age) =>
        {
            // The drawn fire is over after 1.1 seconds. The object stays for 4, so that stones and
            // smoke can end.
            if (age > lasts)
                return;
            // Shoots out and then slows: about 59 % of the way at .1 seconds and 89 % at .25.
            var grown = 1 - MathF.Exp(-age * 9);
            forms.Halo(at + new Vector3(0, radius * .5f, 0), radius * 2.6f * grown, new(1.3f, .62f, .18f), (1 - age / lasts) * .8f);
            for (var i = 0; i < 44; i++)
            {
                var tongue = i % 3 == 0;
                var out_ = Scatter.Way(i, (i + .5f) / 44);
                // The random lead lets some burn out at .56 seconds and others only at .8. Without
                // the upper limit the root of 1 - share below would not be a number.
                var share = Math.Clamp(age * 1.25f + Scatter.Of(i) * .3f, 0, 1);
                var away = radius * grown * (tongue ? .75f + .5f * Scatter.Of(i, 1) : .45f + .35f * Scatter.Of(i, 1));
                var size = radius * (tongue ? .5f : .72f) * MathF.Min(1, share * 6) * MathF.Sqrt(1 - share)
                    * (.6f + .7f * Scatter.Of(i, 2));
                forms.Put(tongue ? Form.Flame : Form.Billow, at + out_ * away + new Vector3(0, age * age * 1.6f, 0), size,
                    Heat(share, tongue ? red : soot * 1.6f),
                    Angles.FromTo(Vector3.UnitY, out_ + Vector3.UnitY * .3f), tall: tongue ? 1.5f : 1,
                    glow: share > .6f ? 1 - (share - .6f) * 2 : 1);
            }
        });
        var flash = blast.Light(new(0, 1.5f, 0), radius * 7, new(6, 2.8f, .8f));
        blast.Each = age => flash.Strength = MathF.Max(0, 1 - age / .9f);
        blast.Throw(stones with { Burst = 16, Size = (.06f, .24f), Radius = radius * .3f });
        blast.Throw(smoke with { Burst = 12, PerSecond = 0, Size = (.6f, 1.1f), Radius = radius * .5f }, new(0, radius * .3f, 0));
        world.Camera?.Shake(at, .6f);
        // A spectacle of its own, which is not returned: removing the blast does not put out the
        // ground.
        world.Burning_Ground(at, radius);
        return blast;
    }

    /// <summary>Three tongues that rise, lean and vanish, one after the other. Flames that only wobble look like crystals.</summary>
    static void Tongues(Forms forms, Vector3 foot, float size, float time, int own)
    {
        for (var k = 0; k < 3; k++)
        {
            // Each tongue lives two thirds of a second, and the three are a third of a life apart.
            // At time 1 the second has turn 1.83: its second life, 83 % over.
            var turn = time * 1.5f + k / 3f;
            var age = turn - MathF.Floor(turn);
            // The count of lives goes into the seed, so each new tongue stands somewhere else.
            var seed = own * 7 + k + (int)turn * 31;
            // Starts at about a third of the full size and is zero from age .7 on, so the tongue
            // is gone before it jumps to its next place.
            var grown = MathF.Sin(MathF.Min(1, age * 1.25f + .12f) * MathF.PI);
            var at = foot + new Vector3((Scatter.Of(seed) - .5f) * .9f, .15f + age * 1.7f, (Scatter.Of(seed, 1) - .5f) * .9f) * size;
            forms.Put(Form.Flame, at, size * grown * (1.25f - .5f * age), Heat(age * .8f, red),
                Angles.Turn(Scatter.Of(seed, 2) * 360, (Scatter.Of(seed, 4) - .5f) * 40), tall: 1.25f, glow: 1);
        }
    }

    /// <summary>From white through yellow and orange to what is left of it.</summary>
    static Vector3 Heat(float share, Vector3 last) => share switch
    {
        < .25f => Vector3.Lerp(whiteHot, yellow, share * 4),
        < .55f => Vector3.Lerp(yellow, orange, (share - .25f) / .3f),
        _ => Vector3.Lerp(orange, last, (share - .55f) / .45f),
    };
}
