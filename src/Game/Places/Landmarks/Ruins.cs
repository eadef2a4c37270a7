using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What is left of those who built before the wolves: in halls, temples and gorges.</summary>
/// <param name="gold">On capitals and keystones. It shines a little by itself.</param>
public sealed class Ruins(Vector3 stone, Vector3 dust, Vector3 gold)
{
    const float Sheen = .28f;

    /// <summary>A pillar on a square foot. A broken one ends in a slanting stump.</summary>
    public Landmark Pillar(uint seed, float height, bool broken = false, float radius = 1.9f)
    {
        var pillar = new Landmark("Pillar", seed, stone, dust)
            .Block(new(0, .1f, 0), new(radius * 2.9f, 1.6f, radius * 2.9f), yaw: seed * 3 % 20)
            .Block(new(0, 1.3f, 0), new(radius * 2.4f, 1, radius * 2.4f), yaw: seed * 3 % 20)
            .Limb([(0, 1.5f, 0, radius), (0, height * .4f, 0, radius * .96f),
                (broken ? .5f : 0, height, broken ? .3f : 0, radius * (broken ? .6f : .86f))], .035f, 10);
        Band(2.6f, 1.07f);
        if (broken)
            return pillar;
        Band(height - 1.5f, 1);
        return pillar.Block(new(0, height, 0), new(radius * 2.5f, 1.4f, radius * 2.5f));

        void Band(float from, float wide) => pillar.Airy(air => air.Shining(Sheen, band =>
            band.Limb([(0, from, 0, radius * wide), (0, from + .55f, 0, radius * wide)], 0, 10, gold, gold)));
    }

    /// <summary>Two piers and an arch of hewn stones. One walks through along z.</summary>
    /// <param name="span">Metres between the piers.</param>
    public Landmark Gateway(uint seed, float span, float height, float thick)
    {
        const int stones = 11;
        const float course = 2.4f;
        var gate = new Landmark("Gateway", seed, stone, dust);
        var (spring, away) = (height - span / 2, (span + thick) / 2);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            for (var y = 0f; y < spring; y += course)
                gate.Block(new(side * away, y + 1.1f, 0), new(thick * (y == 0 ? 1.3f : 1), course, thick * (y == 0 ? 1.5f : 1.2f)),
                    chip: .07f);
            gate.Shining(Sheen, sill => sill.Block(new(side * away, spring + .1f, 0), new(thick * 1.25f, .55f, thick * 1.45f), chip: 0,
                colour: gold, lying: gold));
        }
        for (var i = 0; i < stones; i++)
        {
            var angle = 180f * (i + .5f) / stones;
            var (sin, cos) = MathF.SinCos(angle * Angles.Radians);
            var at = new Vector3(cos * away, spring + sin * away, 0);
            var size = new Vector3(thick, MathF.PI * away / stones * .98f, thick * 1.2f);
            if (i == stones / 2)
                gate.Shining(Sheen, key => key.Block(at, size * new Vector3(1.5f, 1, 1.2f), roll: angle, colour: gold, lying: gold));
            else
                gate.Block(at, size, roll: angle, chip: .06f);
        }
        return gate;
    }
}
