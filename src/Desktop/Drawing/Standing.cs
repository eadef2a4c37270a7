namespace Pawstead.Desktop;

/// <summary>The animal that the camera follows. Below it the ground is darker, so that it stands there also in the shade.</summary>
sealed class Standing(Meshes meshes)
{
    // Metres between what the camera follows and the middle of its animal.
    const float MostAway = 4;

    // The body as the ground sees it, of its farthest corner's distance.
    const float HalfLength = .78f, HalfWidth = .36f;

    Vector3 feet;
    Vector4 way;

    /// <param name="focus">None where the camera follows nobody.</param>
    public void Choose(List<CreatureBody> bodies, Vector3? focus, float blend)
    {
        (feet, way) = (new(0, -10000, 0), Vector4.One); // far from everything
        if (focus is not { } middle)
            return;
        var nearest = MostAway;
        foreach (var body in bodies)
        {
            if (body.Model is not { } model)
                continue;
            var at = body.PositionAt(blend);
            var distance = Vector3.Distance(at, middle);
            if (distance >= nearest)
                continue;
            nearest = distance;
            var (size, ahead) = (meshes.OnCard(model.Far).Reach * body.Object.Scale, body.Object.Forward);
            (feet, way) = (at, new(ahead.X, ahead.Z, 1 / (size * HalfLength), 1 / (size * HalfWidth)));
        }
    }

    public void GiveTo(Shader shader)
    {
        shader.Set("standing", feet);
        shader.Set("standingWay", way);
    }
}
