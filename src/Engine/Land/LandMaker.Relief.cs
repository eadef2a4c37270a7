namespace Pawstead.Engine;

/// <summary>Hills, ridges, cliffs and mountains.</summary>
public sealed partial class LandMaker
{
    /// <summary>Unevenness everywhere, in waves of that length.</summary>
    public void Rolling(float height, float length, int layers = 3)
    {
        var seed = NextSeed();
        Reshape(new(float.MinValue), new(float.MaxValue), (p, ground) => ground + height * Noise.Layers(p / length, layers, seed));
    }

    /// <summary>A round hill, or with a negative height a hollow.</summary>
    public void Hill(Vector2 at, float radius, float height)
    {
        var seed = NextSeed();
        ReshapeAround(at, radius, (p, ground) =>
        {
            var near = 1 - Vector2.DistanceSquared(p, at) / (radius * radius) * (1 + .35f * Noise.At(p / radius * 2, seed));
            return near > 0 ? ground + height * near * near : ground;
        });
    }

    /// <summary>A mountain with crests that run down from its peak. It may stand beyond the map.</summary>
    public void Peak(Vector2 at, float radius, float height)
    {
        var seed = NextSeed();
        ReshapeAround(at, radius, (p, ground) =>
        {
            var near = 1 - Vector2.Distance(p, at) / radius;
            if (near <= 0) return ground;
            var crests = Noise.Crests(p / radius * 2.6f, 4, seed);
            return ground + height * MathF.Pow(near, 1.35f) * (.45f + .75f * crests + .25f * near);
        });
    }

    /// <summary>Mountains all round the map, from that distance to the middle on, as a share of the way to the edge.</summary>
    public void Mountains(float height, float from = .8f)
    {
        var seed = NextSeed();
        var reach = MathF.Min(Half.X, Half.Y);
        Reshape(new(float.MinValue), new(float.MaxValue), (p, ground) =>
        {
            var q = Vector2.Abs(p) / Half;
            // Between a circle and a square, so that the corners are no corners.
            var beyond = (MathF.Pow(MathF.Pow(q.X, 4) + MathF.Pow(q.Y, 4), .25f) - from) * reach + 14 * Noise.At(p / 45, seed + 5);
            if (beyond <= 0) return ground;
            var rise = 1 - 1 / (1 + beyond * beyond / 16000);
            return ground + height * rise * (.35f + .95f * Noise.Crests(p / 210, 5, seed));
        });
    }

    /// <summary>A long back of land that sinks to both ends.</summary>
    public void Ridge(Course line, float width, float height)
    {
        var seed = NextSeed();
        ReshapeAlong(line, width, (p, ground) =>
        {
            var nearest = line.Nearest(p);
            var near = 1 - nearest.Distance / width * (1 + .4f * Noise.At(p / width * 2, seed));
            if (near <= 0) return ground;
            var end = Math.Clamp(MathF.Min(nearest.Along, line.Length - nearest.Along) / width, 0, 1);
            return ground + height * Angles.Soft(near) * (.3f + .7f * Angles.Soft(end)) * (.85f + .3f * Noise.At(p / width, seed + 1));
        });
    }

    /// <summary>The land rises with the distance from a line: the floor of a valley, and its sides.</summary>
    public void Valley(Course line, float floor, float height, float over)
    {
        var seed = NextSeed();
        Reshape(new(float.MinValue), new(float.MaxValue), (p, ground) =>
        {
            var up = (line.Nearest(p).Distance - floor + floor * .35f * Noise.At(p / floor, seed)) / over;
            return up > 0 ? ground + height * Angles.Soft(MathF.Min(up, 1)) : ground;
        });
    }

    /// <summary>
    /// A wall of rock. The land on the right hand of someone who walks along its foot stands that much higher
    /// and sinks back behind the edge, over the given metres.
    /// </summary>
    public void Cliff(Course foot, float height, float behind)
    {
        var seed = NextSeed();
        ReshapeAlong(foot, behind, (p, ground) =>
        {
            var nearest = foot.Nearest(p);
            var up = (nearest.Right ? nearest.Distance : -nearest.Distance) + 2.5f * Noise.At(p / 9, seed) + Noise.At(p / 3.5f, seed + 1);
            if (up <= 0 || up >= behind) return ground;
            var end = Angles.Soft(MathF.Min(nearest.Along, foot.Length - nearest.Along) / (height * 1.5f));
            // Two steps with a narrow ledge between them.
            var step = .6f * Angles.Soft(MathF.Min(up / 2, 1)) + .4f * Angles.Soft((up - 4) / 2);
            return ground + height * end * step * (1 - Angles.Soft((up - 8) / MathF.Max(behind - 8, 1)));
        });
    }

    /// <summary>Level land above its surroundings, with a steep edge of that width.</summary>
    public void Plateau(Vector2 at, float radius, float height, float edge = 4)
    {
        var seed = NextSeed();
        var top = Height(at) + height;
        ReshapeAround(at, radius + edge * 2, (p, ground) =>
        {
            var up = (radius + edge - Vector2.Distance(p, at) + radius * .2f * Noise.At(p / radius * 2, seed)) / edge;
            return up <= 0 ? ground : Angles.Ease(ground, MathF.Max(top + .15f * Noise.At(p / 4, seed + 1), ground), Angles.Soft(up));
        });
    }

    /// <summary>
    /// A step of rock, 2 to 4 m high, for wolves to climb. The yaw is the way up. Names the point below it,
    /// and the one on top where the climb ends.
    /// </summary>
    public void Ledge(string name, Vector2 at, float yaw, float height)
    {
        const float wide = 5;
        var (sin, cos) = MathF.SinCos(yaw * Angles.Radians);
        Vector2 way = new(sin, cos), right = new(cos, -sin);
        var foot = Height(at);
        ReshapeAround(at, wide * 3, (p, ground) =>
        {
            var (on, off) = (Vector2.Dot(p - at, way), MathF.Abs(Vector2.Dot(p - at, right)));
            if (on <= -2 || off >= wide * 1.5f) return ground;
            var beside = 1 - Angles.Soft((off - wide / 2) / wide);
            if (on < .5f) return Angles.Ease(ground, foot, beside);
            var back = 1 - Angles.Soft((on - wide) / (wide * 2));
            return Angles.Ease(ground, foot + height, beside * back);
        });
        Place(name, at - way * .8f, yaw);
        Place(name + " top", at + way * 2, yaw);
    }

    /// <summary>Worn into steps from that height on: canyons and table mountains.</summary>
    public void Terraces(float from, float step)
    {
        var seed = NextSeed();
        Reshape(new(float.MinValue), new(float.MaxValue), (p, ground) =>
        {
            var up = (ground - from) / step + .3f * Noise.At(p / 40, seed);
            if (up <= 0) return ground;
            var floor = MathF.Floor(up);
            return from + step * (floor + .12f * (up - floor) + .88f * Angles.Soft((up - floor - .62f) / .3f));
        });
    }

    /// <summary>Even ground for a den, a herd or a fight.</summary>
    public void Level(Vector2 at, float radius)
    {
        var height = Height(at);
        ReshapeAround(at, radius * 1.8f, (p, ground) =>
            Angles.Ease(height + (ground - height) * .08f, ground, Angles.Soft((Vector2.Distance(p, at) / radius - 1) / .8f)));
    }

    void ReshapeAround(Vector2 at, float reach, Func<Vector2, float, float> form) =>
        Reshape(at - new Vector2(reach), at + new Vector2(reach), form);

    void ReshapeAlong(Course line, float reach, Func<Vector2, float, float> form) =>
        Reshape(line.Least - new Vector2(reach), line.Most + new Vector2(reach), form);

    // One formula shapes the map and what is seen beyond it, so that both meet.
    void Reshape(Vector2 least, Vector2 most, Func<Vector2, float, float> form)
    {
        if (filled)
            throw new InvalidOperationException("The relief comes before water, paths and plants.");
        horizon.Reshape(least, most, form);
        ReshapeMap(least, most, form);
    }

    void ReshapeMap(Vector2 least, Vector2 most, Func<Vector2, float, float> form)
    {
        var from = Vector2.Clamp(least + Half, Vector2.Zero, Half * 2);
        var to = Vector2.Clamp(most + Half, Vector2.Zero, Half * 2);
        for (var z = (int)MathF.Ceiling(from.Y); z <= (int)to.Y; z++)
        {
            for (var x = (int)MathF.Ceiling(from.X); x <= (int)to.X; x++)
            {
                ref var height = ref heights[Index(x, z)];
                height = form(new Vector2(x, z) - Half, height);
            }
        }
    }
}
