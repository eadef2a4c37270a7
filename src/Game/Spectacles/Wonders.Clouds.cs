/*
 * Draws storms, crackling bolts and a ring of light out of forms that are worked out anew for each
 * picture. Storm_Cloud makes a spectacle with a fixed end and returns it, while Add_Crackle and
 * Add_Circle_Of_Light hang an endless one on a child of the object they are given. Nothing is
 * stored between pictures: places and moments come from Scatter, fed with an index and the age.
 * Bolts jump because the age is cut to whole leaps, and the cloud and its light must cut it alike
 * to flash together.
 */
using Pawstead.Engine;
using static Pawstead.Game.Substances;

namespace Pawstead.Game;

public static partial class Wonders
{
    /// <summary>A cloud that gathers low above a place, and strikes about below itself with small bolts.</summary>
    /// <param name="gathers">Seconds until its first bolt.</param>
    /// <param name="strikes">Seconds from then on until its last.</param>
    public static Spectacle Storm_Cloud(this World world, Vector3 at, float radius, float gathers, float strikes)
    {
        const float height = 15;
        const float thins = 2.5f;
        const int billows = 22, bolts = 3, leaps = 8; // a second
        at = On(world, at);
        var (middle, whole) = (at + new Vector3(0, height, 0), gathers + strikes);
        var cloud = world.Show(at, whole + thins, (forms, age) =>
        {
            var (grown, leap) = (Swell(age, gathers, whole + thins, thins), (int)(age * leaps));
            // This isn't bound to the time of the bolts, so the billows already flicker while the
            // cloud gathers.
            var lit = Strikes_At(leap) ? 1 : 0;
            for (var i = 0; i < billows; i++)
            {
                // The root spreads the billows evenly over the area, from .15 for the first to .99
                // for the last. The inner ones are larger and circle faster.
                var share = MathF.Sqrt((i + .5f) / billows);
                var out_ = Scatter.Way(i + age * (.35f - .2f * share)) * radius * 1.25f * share * (.3f + .7f * grown);
                forms.Put(Form.Billow, middle + out_ + new Vector3(0, (1 - share) * 2.2f * Scatter.Of(i, 2) + .3f * MathF.Sin(age + i), 0),
                    grown * radius * (.68f - .26f * share) * (.7f + .6f * Scatter.Of(i)),
                    Vector3.Lerp(dark * (.35f + .3f * Scatter.Of(i, 1)), new(.55f, .4f, .9f), lit * (1 - share) * .7f),
                    Angles.Turn(i * 50 + age * 9), tall: .62f, glow: .1f + .5f * lit * (1 - share));
            }
            // The age is part of the loop condition, so outside the time of striking no bolt is
            // tried at all.
            for (var i = 0; i < bolts && age > gathers && age < whole; i++)
                if (Strikes_At(leap + i * 3))
                {
                    // Only the leap and the bolt's index go in, so a bolt keeps its ends for an
                    // eighth of a second and then jumps.
                    var (from, to) = (Scatter.Way(leap * 3 + i) * radius * .5f,
                        Scatter.Way(leap * 5 + i * 2) * radius * MathF.Sqrt(Scatter.Of(leap, i)));
                    Bolt(forms, middle + from, On(world, at + to), .09f, Storm_Danger, leap + i * 31, 7, false);
                }
        });
        var (edge, light) = (cloud.Mark(radius, Storm_Danger), cloud.Light(new(0, height * .6f, 0), radius * 3.5f, new(1.5f, 1.1f, 2.6f)));
        cloud.Each = age =>
        {
            // The clock of the edge starts with the first bolt, which is why it ends at strikes
            // and not at whole.
            edge.Edge = age < gathers ? 0 : .9f * Swell(age - gathers, .1f, strikes, .3f);
            light.Strength = age > gathers && age < whole && Strikes_At((int)(age * leaps)) ? 1 : .12f * Swell(age, gathers, whole, thins);
        };
        return cloud;

        static bool Strikes_At(int leap) => Scatter.Of(leap, 77) > .45f;
    }

    /// <summary>Small bolts run about a ball for as long as its object is there.</summary>
    /// <param name="radius">Of the ball.</param>
    /// <param name="look">Its colour, and how unruly it is: 1 is calm.</param>
    public static void Add_Crackle(this SceneObject thing, float radius, Func<(Vector3 Colour, float Unrest)> look)
    {
        const int bolts = 5, leaps = 9; // a second
        var crackle = thing.AddChild("Crackle").Add<Spectacle>();
        crackle.Life = float.PositiveInfinity;
        crackle.Look = (forms, age) =>
        {
            var ((colour, unrest), middle, leap) = (look(), thing.Position, (int)(age * leaps));
            for (var i = 0; i < bolts; i++)
            {
                // Gives a bolt a new number in each leap: bolt 2 in leap 4 has 4 * 5 + 2 = 22. All
                // its chances hang on that number.
                var own = leap * bolts + i;
                // At an unrest of 1 somewhat more than half of the bolts show. From about 1.8 on
                // none is left out.
                if (Scatter.Of(own) > .55f * unrest)
                    continue;
                var from = Scatter.Way(own, Scatter.Of(own, 1) * 1.6f - .6f);
                // The factor .9 keeps the sum from becoming zero when both ways are opposite,
                // which could not be normalized.
                var to = Vector3.Normalize(from + Scatter.Way(own + 2, Scatter.Of(own, 2) - .3f) * .9f);
                Bolt(forms, middle + from * radius, middle + to * radius * (1.5f + .9f * Scatter.Of(own, 3)), .045f, colour, own, 5, false,
                    bends: .3f);
            }
        };
    }

    /// <summary>A low wall of light round a place, out of which sparks rise.</summary>
    /// <param name="strength">Asked for each picture.</param>
    public static void Add_Circle_Of_Light(this SceneObject thing, float radius, Vector3 colour, Func<float> strength)
    {
        const int plates = 8, sparks = 20;
        const float height = 2.4f, rises = 5;
        var circle = thing.AddChild("Circle").Add<Spectacle>();
        circle.Life = float.PositiveInfinity;
        circle.Look = (forms, age) =>
        {
            var (glow, foot) = (strength(), On(thing.World, thing.Position));
            // Layer 1 is 1.2 high with its middle at .6, layer 2 is 2.4 high with its middle at
            // 1.2. Both stand on the ground, so the light is strongest low down. The height is
            // divided by the radius because tall is a share of the size, so the radius must not be
            // zero.
            for (var i = 0; i < plates && glow > .01f; i++)
                for (var layer = 1; layer <= 2; layer++)
                    forms.Put(Form.Plate, foot + new Vector3(0, height * layer / 4, 0), radius, colour, Angles.Turn(i * 360f / plates),
                        alpha: glow * .1f, tall: height * layer / 2 / radius, glow: 1, adds: true);
            for (var i = 0; i < sparks && glow > .01f; i++)
            {
                // The remainder sends a spark back to the ground after 4 to 7 seconds. Its alpha
                // is zero at the top, so the jump is not seen.
                var up = (Scatter.Of(i) + age * (.14f + .12f * Scatter.Of(i, 1))) % 1;
                var at = foot + Scatter.Way(i + age * .05f) * radius + new Vector3(0, up * rises, 0);
                forms.Line(at, at + new Vector3(0, .35f, 0), .05f, colour * 1.5f, alpha: glow * (1 - up), adds: true);
            }
        };
    }
}
