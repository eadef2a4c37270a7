namespace Pawstead.Desktop;

/// <summary>Thins out the trees, bushes and rocks that hide from the player what he follows.</summary>
sealed class SeeThrough
{
    const float LeastAlpha = .16f, FadeSeconds = .3f;

    // Lower plants hide nobody.
    const float LeastRadius = .7f;

    // As high and as far to both sides of what is followed as its body goes.
    const float Body = .35f;

    // How far each plant has faded that does so now.
    readonly Dictionary<Vector3, float> alphas = [];
    readonly Vector3[] seen = new Vector3[3];
    Vector3 eye;
    bool looks;
    float time, step;

    public void Begin(in Frame frame, Vector3? focus)
    {
        (step, time) = (MathF.Max(0, frame.Time - time) / FadeSeconds, frame.Time);
        (eye, looks) = (frame.View.Eye, focus != null);
        var middle = focus ?? eye;
        var aside = Vector3.Normalize(frame.View.Right) * Body;
        (seen[0], seen[1], seen[2]) = (middle, middle - aside, middle + aside);
    }

    /// <summary>How solid a plant is drawn, up to 1.</summary>
    public float Alpha_Of(Mesh mesh, CardMesh onCard, in Copy plant)
    {
        if (onCard.Radius * plant.Size < LeastRadius)
            return 1;
        var hides = looks && Is_Near(plant.Position, onCard.Reach * plant.Size) && Hides(mesh, plant);
        if (!alphas.TryGetValue(plant.Position, out var alpha))
        {
            if (!hides)
                return 1;
            alpha = 1;
        }
        alpha = Angles.Step_Towards(alpha, hides ? LeastAlpha : 1, step);
        if (alpha == 1)
            alphas.Remove(plant.Position);
        else
            alphas[plant.Position] = alpha;
        return alpha;
    }

    bool Is_Near(Vector3 plant, float reach)
    {
        var way = seen[0] - eye;
        var share = Math.Clamp(Vector3.Dot(plant - eye, way) / way.LengthSquared(), 0, 1);
        return Vector3.DistanceSquared(plant, eye + way * share) < reach * reach;
    }

    bool Hides(Mesh mesh, in Copy plant)
    {
        var from = To_Mesh(eye, plant);
        foreach (var point in seen)
        {
            var way = To_Mesh(point, plant) - from;
            for (var i = 0; i < mesh.Indices.Length; i += 3)
                if (Meets(from, way, Corner(i), Corner(i + 1), Corner(i + 2)))
                    return true;
        }
        return false;

        Vector3 Corner(int index) => mesh.Vertices[mesh.Indices[index]].Position;
    }

    static Vector3 To_Mesh(Vector3 point, in Copy plant) =>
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
