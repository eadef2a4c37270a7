/*
 * Makes rays, cold wind, falling ice, ice spikes and the crust on a frozen creature. Frost_Ray and
 * Icy_Wind run through Stream with the kinds frost and splinters, the rest through world.Show. Ice
 * is drawn as spikes whose shape follows from an index and the age alone, so nothing is remembered
 * between pictures. Freeze is the one that also changes something outside its spectacle: it writes
 * the crust onto the creature's body.
 */
using Pawstead.Engine;
using static Pawstead.Game.Substances;

namespace Pawstead.Game;

public static partial class Wonders
{
    static readonly ParticleKind frost = new(ParticleShape.Puff)
    {
        Colour = paleIce, Cools = [new(.52f, .82f, 1.06f), new(.34f, .62f, .95f)], Glow = .6f, GlowEnd = .2f, Alpha = (.85f, 0),
        Size = (.20f, .40f), Growth = 6,
        Life = (.6f, .95f), PerSecond = 170, Most = 190, Radius = .1f, Direction = Vector3.UnitZ, Spread = (0, 7), Speed = (18, 22),
        Drag = .6f, Spin = .4f,
        Landing = Landing.Spreads,
    };

    static readonly ParticleKind splinters = new(ParticleShape.Shard)
    {
        Colour = paleIce * 1.1f, Glow = .6f, Size = (.10f, .34f), Life = (.6f, 1), PerSecond = 120, Most = 130, Radius = .2f,
        Direction = Vector3.UnitZ,
        Spread = (0, 8), Speed = (20, 26), Stretch = 2.2f, Spin = 1, Landing = Landing.Lies,
    };

    /// <param name="mouth">Where it is in each tick, and which way it points.</param>
    public static Spectacle Frost_Ray(this World world, Func<(Vector3 At, Vector3 Way)> mouth, float seconds, float length = 14)
    {
        var ray = Stream(world, mouth, seconds, length, new(.8f, 1.7f, 2.6f), frost, splinters);
        // Straight white threads tell a ray from a breath.
        ray.Look = (forms, age) =>
        {
            // The mouth is asked for each picture, so the threads stay on it while the head moves.
            var (at, way) = mouth();
            // Stops the threads at seconds, even if the spectacle stays longer for its particles.
            for (var i = 0; i < 14 && age < seconds; i++)
            {
                // A thread runs down the ray 1.6 to 2.6 times a second and then begins again at
                // the mouth, each from its own starting point.
                var share = (age * (1.6f + Scatter.Of(i)) + Scatter.Of(i, 1)) % 1;
                // The flat ring of ways is turned until it lies across the ray. It widens with the
                // distance, so the threads form a narrow cone.
                var side = Vector3.Transform(Scatter.Way(i) * (.1f + .07f * length * share) * Scatter.Of(i, 2),
                    Angles.FromTo(Vector3.UnitY, way));
                // Halfway, a thread reaches from 45 % to 67 % of the length. Its far end stops at
                // the full length while the near one still follows.
                forms.Line(at + way * length * share * .9f + side * .8f, at + way * length * MathF.Min(1, share * .9f + .22f) + side,
                    .05f + .04f * share, paleIce * 1.2f, alpha: .8f, adds: true);
            }
        };
        return ray;
    }

    /// <summary>Cold air that wings beat down, wide and full of splinters.</summary>
    /// <param name="body">From where it comes, and which way.</param>
    public static Spectacle Icy_Wind(this World world, Func<(Vector3 At, Vector3 Way)> body, float seconds) =>
        Stream(world, body, seconds, 6, new(.5f, 1.1f, 1.7f),
            frost with { Radius = 1.8f, Spread = (0, 32), Speed = (7, 11), PerSecond = 90, Growth = 4, Alpha = (.6f, 0) },
            splinters with { Radius = 1.8f, Spread = (0, 32), Speed = (8, 13), PerSecond = 70 });

    /// <summary>A block of ice on its way down.</summary>
    public static Spectacle Falling_Ice(this World world, Vector3 from, Vector3 to, float seconds) =>
        world.Show(from, seconds, (forms, age) =>
    {
        var share = age / seconds;
        // The squared share makes it fall faster and faster: after half the time it has come a
        // quarter of the way. Seconds must not be zero.
        var at = Vector3.Lerp(from, to, share * share);
        // The rests 0, 1 and 2 point spikes down, slightly up and steeply up, so the block is
        // jagged on all sides.
        for (var i = 0; i < 7; i++)
            forms.Line(at, at + Vector3.Normalize(Scatter.Way(i) + new Vector3(0, i % 3 - .6f, 0)) * .9f, .42f,
                Vector3.Lerp(deepIce, paleIce, Scatter.Of(i)), Form.Spike, glow: .3f);
    });

    /// <summary>A crown of ice: tall in the middle, leaning outwards, each spike a moment after its inner neighbour.</summary>
    public static Spectacle Ice_Spikes(this World world, Vector3 at, float radius = 4, float height = 3.2f, float seconds = 3.5f)
    {
        const int count = 34;
        const float thaws = 5;
        var crown = world.Show(On(world, at), seconds + thaws, (forms, age) =>
        {
            for (var i = 0; i < count; i++)
            {
                var share = MathF.Sqrt((i + .6f) / count);
                // The first factor waits up to .22 seconds towards the rim, then reaches 90 % in
                // .14 more. The second melts the spike at its own moment, so that it is gone
                // between seconds and half a second later.
                var grown = (1 - MathF.Exp(-MathF.Max(0, age - share * .22f) * 16))
                    * Angles.Soft((seconds - age + Scatter.Of(i) * .5f) * 2.5f);
                if (grown < .01f)
                    continue;
                // The foot is set a little into the ground, so that no gap shows below a leaning
                // spike.
                var foot = On(world, at + Scatter.Way(i) * share * radius * .92f, -.15f);
                // The outward part grows from .25 in the middle to .9 at the rim against 1
                // upwards, so the outer spikes lean by about 42 degrees before the random part.
                var lean = Vector3.Normalize(Scatter.Way(i) * (.15f + share * .75f)
                    + new Vector3((Scatter.Of(i, 4) - .5f) * .35f, 1, (Scatter.Of(i, 5) - .5f) * .35f));
                forms.Line(foot, foot + lean * height * (1.15f - .75f * share) * (.55f + .6f * Scatter.Of(i, 6)) * grown,
                    .16f * height * (.7f + .5f * Scatter.Of(i, 8)),
                    Vector3.Lerp(deepIce, paleIce, Scatter.Of(i, 7) * .8f), Form.Spike, glow: .16f + .2f * Scatter.Of(i, 9));
            }
        });
        var (rime, edge, light) = (crown.Mark(radius * 1.15f, new(.62f, .80f, .95f)), crown.Mark(radius, Frost_Danger),
            crown.Light(new(0, 1, 0), radius * 3, new(.55f, 1.2f, 1.9f), radius * .8f));
        crown.Each = age =>
        {
            // The second part is a flash, full at the start and gone after .4 seconds.
            light.Strength = .8f * Swell(age, .12f, seconds, .5f) + MathF.Max(0, 1 - age * 2.5f);
            edge.Edge = .9f * Swell(age, .1f, seconds, .4f);
            rime.Stain = .9f * Swell(age, .14f, seconds + thaws, 4);
        };
        // Must come after Each is set. It gives marks and light their first values at once,
        // including the flash.
        crown.Each(0);
        crown.Throw(splinters with
        {
            Direction = Vector3.UnitY,
            Spread = (10, 65),
            Speed = (4, 10),
            Gravity = 9.8f,
            Burst = 26,
            PerSecond = 0,
            Radius = radius * .3f,
            Life = (1, 2.2f),
        });
        // Takes dustWave itself and not Dust(world), because this is rime in the colour of ice and
        // not the dust of the land.
        crown.Throw(dustWave with { Colour = paleIce, Glow = .3f, Alpha = (.6f, 0), Size = (.35f, .7f), Burst = 26, Speed = (4, 9) });
        return crown;
    }

    /// <summary>A crust over the body, and crystals that stand on it.</summary>
    public static Spectacle Freeze(this World world, SceneObject creature, float seconds)
    {
        var (body, frame) = (creature.Need<CreatureBody>(), creature.Need<Skeleton>());
        var crust = world.Show(creature.Position, seconds, (forms, age) =>
        {
            // The crust has its own time and may outlast the creature, whose joints must then not
            // be read.
            if (creature.IsGone)
                return;
            var grown = Swell(age, .6f, seconds, .5f) * creature.Scale;
            var joints = frame.Blueprint.Joints;
            for (var i = 0; i < 2 * joints.Count; i++)
            {
                // Two crystals for each joint: 6 and 7 both belong to joint 3. The root has no
                // parent to span a bone with, and joints named as eyes stay free.
                var joint = i / 2;
                if (joints[joint].Parent is not (>= 0 and var parent) || joints[joint].Name.StartsWith("eye"))
                    continue;
                // A fixed share of the way along the bone, taken from the present pose, so a
                // crystal stays on its place when the body moves.
                var at = Vector3.Lerp(frame.WorldPosition(joint), frame.WorldPosition(parent), Scatter.Of(i));
                // The upward part is below 1, so it can't cancel the sideways part, and the
                // crystals stand on the body like frost.
                var out_ = Vector3.Normalize(Scatter.Way(i) + Vector3.UnitY * .9f);
                forms.Line(at, at + out_ * (.12f + .26f * Scatter.Of(i, 9) * Scatter.Of(i, 9)) * grown, .085f * creature.Scale,
                    Vector3.Lerp(ice, paleIce, Scatter.Of(i, 1)), Form.Spike, glow: .3f);
            }
        });
        // The last number is the strength of the crust. It lives on the body, which goes on after
        // this spectacle, so it is set to exactly 0 at the end.
        crust.Each = age => body.Crust = new(.68f, .97f, 1.18f, age >= seconds ? 0 : Swell(age, .7f, seconds, .5f));
        return crust;
    }
}
