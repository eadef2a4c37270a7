namespace Pawstead.Desktop;

/// <summary>Thins out the trees, bushes and rocks that hide from the player what he follows, or most of what is beside it.</summary>
sealed class SeeThrough
{
    const float LeastAlpha = .16f, FadeSeconds = .3f;

    // Lower plants hide nobody.
    const float LeastRadius = .7f;

    // As high and as far to both sides of what is followed as its body goes.
    const float Body = .35f;

    // What a player needs to see beside it: a crown that covers so many of these places, in metres, is as good as a wall.
    const int MostCovered = 2;
    static readonly Vector2[] beside = [new(1.2f, 0), new(1.9f, .6f), new(2.6f, 0), new(3.3f, .6f)];

    // How far each plant has faded that does so now.
    readonly Dictionary<Vector3, float> alphas = [];
    readonly Vector3[] seen = new Vector3[3], left = new Vector3[beside.Length], right = new Vector3[beside.Length];
    Vector3 eye;
    bool looks;
    float time, step;

    public void Begin(in Frame frame, Vector3? focus)
    {
        (step, time) = (MathF.Max(0, frame.Time - time) / FadeSeconds, frame.Time);
        (eye, looks) = (frame.View.Eye, focus != null);
        var middle = focus ?? eye;
        var aside = Vector3.Normalize(frame.View.Right);
        (seen[0], seen[1], seen[2]) = (middle, middle - aside * Body, middle + aside * Body);
        for (var i = 0; i < beside.Length; i++)
        {
            left[i] = middle - aside * beside[i].X + new Vector3(0, beside[i].Y, 0);
            right[i] = middle + aside * beside[i].X + new Vector3(0, beside[i].Y, 0);
        }
    }

    /// <summary>How solid a plant is drawn, up to 1.</summary>
    public float AlphaOf(Mesh mesh, CardMesh onCard, in Copy plant)
    {
        if (onCard.Radius * plant.Size < LeastRadius)
            return 1;
        var hides = looks && IsNear(plant.Position, onCard.Reach * plant.Size + beside[^1].X)
            && (Hidden(seen, mesh, plant) > 0 || Hidden(left, mesh, plant) > MostCovered || Hidden(right, mesh, plant) > MostCovered);
        if (!alphas.TryGetValue(plant.Position, out var alpha))
        {
            if (!hides)
                return 1;
            alpha = 1;
        }
        alpha = Angles.StepTowards(alpha, hides ? LeastAlpha : 1, step);
        if (alpha == 1)
            alphas.Remove(plant.Position);
        else
            alphas[plant.Position] = alpha;
        return alpha;
    }

    bool IsNear(Vector3 plant, float reach)
    {
        var way = seen[0] - eye;
        var share = Math.Clamp(Vector3.Dot(plant - eye, way) / way.LengthSquared(), 0, 1);
        return Vector3.DistanceSquared(plant, eye + way * share) < reach * reach;
    }

    /// <summary>How many of these places it hides.</summary>
    int Hidden(Vector3[] places, Mesh mesh, in Copy plant)
    {
        var from = ToMesh(eye, plant);
        var hidden = 0;
        foreach (var point in places)
        {
            var way = ToMesh(point, plant) - from;
            for (var i = 0; i < mesh.Indices.Length; i += 3)
                if (Meets(from, way, Corner(i), Corner(i + 1), Corner(i + 2)))
                {
                    hidden++;
                    break;
                }
        }
        return hidden;

        Vector3 Corner(int index) => mesh.Vertices[mesh.Indices[index]].Position;
    }

    static Vector3 ToMesh(Vector3 point, in Copy plant) =>
        Vector3.Transform(point - plant.Position, Quaternion.Conjugate(plant.Turn)) / plant.Size / new Vector3(1, plant.Tall, 1);

    /// <summary>Whether a way from one point to another leads through a triangle.</summary>
    static bool Meets(Vector3 from, Vector3 way, Vector3 a, Vector3 b, Vector3 c)
    {
        var (ab, ac) = (b - a, c - a);
        var across = Vector3.Cross(way, ac);
        var facing = Vector3.Dot(ab, across);
        if (MathF.Abs(facing) < 1e-7f)
            return false;
        var u = Vector3.Dot(from - a, across) / facing;
        var turned = Vector3.Cross(from - a, ab);
        var v = Vector3.Dot(way, turned) / facing;
        return u >= 0 && v >= 0 && u + v <= 1 && Vector3.Dot(ac, turned) / facing is > 0 and < 1;
    }
}
