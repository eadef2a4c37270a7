/*
 * Makes the spectacles of poison, dust, stones, sand, wind and water. The usual path is to set the
 * place on the ground with On, make a Spectacle with world.Show, and hang particles, marks and
 * lights on it. Particles then run by themselves, while what must swell and fade is set from the
 * age in Each. Dripping_Poison leaves this to Stream, and Sand_Fountain adds to the spectacle that
 * Heavy_Landing returns. Dust gives the thrown dust the colour of the land.
 */
using Pawstead.Engine;
using static Pawstead.Game.Substances;

namespace Pawstead.Game;

public static partial class Wonders
{
    /// <summary>
    /// Must stand above drizzle, which copies it: static fields are set from top to bottom. Between
    /// the files of a partial class that order is not defined, so don't derive a kind from one in
    /// another file of Wonders.
    /// </summary>
    static readonly ParticleKind poison = new(ParticleShape.Puff)
    {
        Colour = new(.66f, .82f, .22f), Cools = [new(.52f, .72f, .19f), new(.36f, .54f, .17f)], Glow = .15f, Alpha = (.55f, 0), Fades = .5f,
        Size = (.8f, 1.7f), Growth = 2.6f,
        Life = (3, 4.5f), PerSecond = 14, Burst = 10, Most = 60, Spread = (20, 90), Speed = (.2f, .8f), Gravity = -.1f, Wander = .35f,
        Swirl = .03f, Spin = .05f,
    };

    static readonly ParticleKind bubbles =
        ParticleKinds.Fireflies with
        {
            Colour = new(.7f, 1.2f, .2f),
            Size = (.1f, .2f),
            Burst = 0,
            PerSecond = 12,
            Gravity = -.6f,
            Life = (1, 2.5f)
        };

    static readonly ParticleKind drips = new(ParticleShape.Drop)
    {
        Colour = new(.5f, .95f, .12f), Glow = .45f, Size = (.12f, .3f), Stretch = 1.6f, Life = (1.2f, 2.2f), PerSecond = 70, Most = 150,
        Radius = 1.9f, Direction = Vector3.UnitZ, Spread = (0, 30), Speed = (.2f, 1.6f), Gravity = 7, Landing = Landing.Lies,
    };

    /// <summary>
    /// What is not named here, such as the colours, Growth and Most, comes from poison and changes
    /// with it. With 22 a second living up to 1.8 seconds, about 40 are there at once, below the
    /// inherited Most of 60.
    /// </summary>
    static readonly ParticleKind drizzle = poison with
    {
        Burst = 0,
        PerSecond = 22,
        Size = (.3f, .6f),
        Radius = 1.6f,
        Direction = Vector3.UnitZ,
        Spread = (0, 25),
        Speed = (2, 4),
        Gravity = .6f,
        Life = (1, 1.8f),
        Swirl = 0,
        Alpha = (.4f, 0),
    };

    static readonly ParticleKind rubble = new(ParticleShape.Shard)
    {
        Colour = soot * 3, Direction = -Vector3.UnitY, Burst = 50, PerSecond = 50, Duration = 1.2f, Most = 150, Speed = (0, 4),
        Size = (.2f, 1.1f),
        Life = (2.5f, 4), Gravity = 9.8f, Spin = 1.5f, Landing = Landing.Lies,
    };

    static readonly ParticleKind grit = new(ParticleShape.Puff)
    {
        Colour = soot * 3.4f, Alpha = (.4f, 0), Fades = .5f, Direction = -Vector3.UnitY, Burst = 64, Duration = .1f, Spread = (0, 30),
        Speed = (3, 9), Size = (.3f, .9f), Growth = 2.4f, Life = (1.8f, 3), Drag = .6f, Spin = .2f,
    };

    static readonly ParticleKind grains = new(ParticleShape.Shard)
    {
        Colour = sand * 1.05f, Size = (.05f, .2f), Stretch = 2.4f, Life = (1.4f, 2.8f), Burst = 150, Most = 150, Duration = .4f,
        Radius = 1.8f,
        Spread = (0, 22), Speed = (9, 25), Drag = .2f, Gravity = 9.8f, Spin = 1, Landing = Landing.Vanishes,
    };

    /// <summary>Thick green drops, which burst on the ground.</summary>
    /// <param name="body">From where they fall, and which way.</param>
    public static Spectacle Dripping_Poison(this World world, Func<(Vector3 At, Vector3 Way)> body, float seconds) =>
        Stream(world, body, seconds, 6, new(.35f, .9f, .12f), drips, drizzle);

    /// <summary>A cloud that lies on the ground and goes on hurting, so its edge stays. The grass below withers.</summary>
    public static Spectacle Poison_Cloud(this World world, Vector3 at, float radius = 4, float seconds = 6)
    {
        const float drifts = 4;
        // The spectacle outlasts the danger by drifts, so that the last puffs and the withered
        // ground can fade. By default the edge is gone at 6 seconds and the stain at 10.
        var cloud = world.Show(On(world, at), seconds + drifts);
        cloud.Throw(poison with { Box = new(radius * .55f, .3f, radius * .55f) }, new(0, .5f, 0), seconds);
        cloud.Throw(bubbles with { Radius = radius * .7f }, new(0, .2f, 0), seconds);
        var (withered, edge, light) = (cloud.Mark(radius, new(.12f, .10f, .02f)), cloud.Mark(radius, Poison_Danger),
            cloud.Light(Vector3.UnitY, radius * 1.8f, new(.35f, .9f, .12f)));
        cloud.Each = age =>
        {
            withered.Stain = .6f * Swell(age, 1, seconds + drifts, 3);
            edge.Edge = .9f * Swell(age, .2f, seconds, .5f);
            light.Strength = Swell(age, .5f, seconds, 1);
        };
        // Sets the values for age 0 at once, so marks and light don't wait for the first tick with
        // whatever they were made with.
        cloud.Each(0);
        return cloud;
    }

    /// <summary>
    /// Changes the sand colour of dustWave for that of this land, brightened by the same 1.12. The
    /// copy leaves the shared kind as it is, and callers change it further.
    /// </summary>
    static ParticleKind Dust(World world) => dustWave with { Colour = world.Land.Dust * 1.12f };

    /// <summary>Something huge has just passed low over a place, and goes on.</summary>
    public static Spectacle Wake(this World world, Vector3 at)
    {
        var wake = world.Show(On(world, at), 1.6f);
        wake.Throw(Dust(world) with { Burst = 7, Size = (.2f, .5f), Speed = (3, 9) });
        wake.Throw(stones with { Burst = 2, Size = (.08f, .25f), Speed = (3, 6) });
        world.Camera?.Shake(at, .3f);
        return wake;
    }

    /// <summary>Something huge comes down: dust flat outwards, stones, broken ground, and the eye trembles.</summary>
    public static Spectacle Heavy_Landing(this World world, Vector3 at, float size = 1)
    {
        var landing = world.Show(On(world, at), 9);
        landing.Object.Scale = size;
        landing.Throw(Dust(world));
        landing.Throw(stones);
        // The mark gets the size by hand, besides the scale of the object: a size of 1.6 stains a
        // radius of 6.4.
        var ground = landing.Mark(4 * size, new(.22f, .15f, .09f));
        landing.Each = age => ground.Stain = .45f * Swell(age, .1f, 9, 4);
        // Without a camera the shake is left out, and the rest goes on.
        world.Camera?.Shake(at, size);
        return landing;
    }

    /// <summary>The roof above breaks, and comes down in pieces.</summary>
    /// <param name="height">Of the roof.</param>
    public static Spectacle Falling_Rocks(this World world, Vector3 at, float radius, float height)
    {
        var roof = world.Show(On(world, at), 5);
        roof.Throw(rubble with { Box = new(radius, 2, radius) }, new(0, height, 0));
        roof.Throw(grit with { Box = new(radius, 3, radius) }, new(0, height, 0));
        return roof;
    }

    /// <summary>A beat of great wings: dust and stones fly flat over the ground.</summary>
    public static Spectacle Gale(this World world, Vector3 at, float yaw, float length)
    {
        var gale = world.Show(On(world, at), 3, (forms, age) =>
        {
            for (var i = 0; i < 26; i++)
            {
                // The way a streak has gone, from 0 to 1, after a delay of its own of up to a
                // sixth of a second. The first may end at .53 seconds and the last at .7. The 3
                // seconds of the spectacle are for the dust and stones.
                var share = (age * 1.5f - Scatter.Of(i) * .25f) / .8f;
                if (share is <= 0 or >= 1)
                    continue;
                // Fans the streaks out to 45 degrees on either side of yaw.
                var way = Vector3.Transform(Vector3.UnitZ, Angles.Turn(yaw + (Scatter.Of(i, 1) - .5f) * 90));
                var from = at + way * length * share + new Vector3(0, .6f + 4 * Scatter.Of(i, 2), 0);
                forms.Line(from, from + way * (2 + 4 * Scatter.Of(i, 3)), .07f, Vector3.One, alpha: .5f * MathF.Sin(share * MathF.PI),
                    adds: true);
            }
        });
        // Both throws below go along UnitZ and start 3 in front, as seen from the object, so its
        // yaw gives them their direction.
        gale.Object.Yaw = yaw;
        gale.Throw(Dust(world) with
        {
            Direction = Vector3.UnitZ,
            Spread = (0, 48),
            Speed = (length * .6f, length * 1.3f),
            Burst = 80,
            Drag = 1.4f
        }, new(0, 1, 3));
        gale.Throw(stones with { Direction = Vector3.UnitZ, Spread = (0, 45), Speed = (12, 26), Size = (.06f, .25f) }, new(0, .6f, 3));
        return gale;
    }

    /// <summary>The ground breaks open, and sand shoots up out of it.</summary>
    public static Spectacle Sand_Fountain(this World world, Vector3 at, float size = 1.6f)
    {
        // The landing brings its own dust, stones, stain and shaking. The jet and the grains are
        // added to the same object, and so share its 9 seconds.
        var fountain = world.Heavy_Landing(at, size);
        var jet = Dust(world) with { Burst = 70, Duration = .5f, Radius = 1.5f, Size = (.2f, .45f), Growth = 5, Alpha = (.7f, 0) };
        fountain.Throw(jet with { Spread = (0, 14), Speed = (9, 21), Life = (1.6f, 3), Drag = .6f, Gravity = 8 });
        fountain.Throw(grains);
        return fountain;
    }

    /// <summary>The sand stirs above somebody who moves below it, until he comes out.</summary>
    /// <param name="place">Where he is in each tick. None when he is no more.</param>
    public static Spectacle Stirring_Sand(this World world, Func<Vector3?> place, float seconds)
    {
        // If there is nobody yet, the object waits at the origin. That isn't seen, because nothing
        // is thrown before he is below.
        var stir = world.Show(place() ?? default, seconds);
        var began = false;
        stir.Each = age =>
        {
            // Below means more than 3 under the surface: with the ground at 10, a height of 6.9
            // counts and 7 does not. When place gives none, this is false too, so a lost body ends
            // the stirring like one that came out.
            var isBelow = place() is { } at && at.Y < world.Land.Height(at) - 3;
            // Asks place a second time in the same tick, so it must still give a value here.
            if (isBelow)
                stir.Object.Position = On(world, place()!.Value);
            else if (began)
                stir.Object.Remove();
            // Passes only in the first tick in which he is below. Until then the object just
            // waits, and afterwards the dust is already flying.
            if (began || !isBelow)
                return;
            began = true;
            var dust = Dust(world) with { Burst = 0, PerSecond = 16, Size = (.2f, .5f), Speed = (1.5f, 4), Radius = 1.4f, Life = (1, 2) };
            stir.Throw(dust, seconds: seconds);
            stir.Throw(grains with { Burst = 0, PerSecond = 40, Speed = (2, 5), Radius = 1.6f, Life = (.6f, 1.2f) }, seconds: seconds);
        };
        return stir;
    }

    /// <summary>A ring of water that rises and opens, and drops from its rim.</summary>
    public static Spectacle Splash(this World world, Vector3 at, float size = 1)
    {
        const float lasts = 1.3f;
        at = On(world, at);
        var foam = new Vector3(.84f, .95f, 1);
        return world.Show(at, lasts, (forms, age) =>
        {
            // The wall is highest at .24 seconds and gone at .48. Drops and ring go on until 1.3.
            var wall = MathF.Sin(MathF.Min(1, age * 2.1f) * MathF.PI);
            for (var i = 0; i < 9 && wall > .03f; i++)
                forms.Put(Form.Plate, at + new Vector3(0, .2f * wall * size, 0), size * (.4f + age), foam * (.86f + .14f * Scatter.Of(i)),
                    Angles.Turn(i * 40 + 15 * Scatter.Of(i)), alpha: .8f, tall: .85f * wall / (1 + age * 3));
            for (var i = 0; i < 18; i++)
            {
                var flight = age - .06f;
                // Drops start upwards with 2.6 to 4.8. The fastest is back at the surface after
                // .98 seconds of flight, so none is cut off by the end of the spectacle.
                var speed = Scatter.Way(i) * (.9f + .8f * Scatter.Of(i, 2)) + Vector3.UnitY * (2.6f + 2.2f * Scatter.Of(i, 1));
                // A free fall worked out from the time alone: 4.9 is half of the 9.8 that turns
                // the tear below. Both must change together.
                var drop = Scatter.Way(i) * .3f + speed * flight - Vector3.UnitY * 4.9f * flight * flight;
                // Leaves out drops that have not started, in the first .06 seconds, and those that
                // have fallen back. The tear is turned against its velocity, so its tip trails
                // behind.
                if (flight > 0 && drop.Y > 0)
                    forms.Put(Form.Tear, at + drop * size, size * (.1f + .13f * Scatter.Of(i, 3)), foam,
                        Angles.FromTo(Vector3.UnitY, Vector3.UnitY * 9.8f * flight - speed), alpha: .95f, tall: 1.3f);
            }
            forms.Put(Form.Ring, at, size * (.5f + age * 1.5f), foam, alpha: .6f * (1 - age / lasts));
        });
    }
}
