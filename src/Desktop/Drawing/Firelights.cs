namespace Pawstead.Desktop;

/// <summary>
/// The fires that light a picture. Each costs time on every point, so those too far or too faint to be missed are left out.
/// </summary>
sealed class Firelights
{
    const int Most = 8;

    /// <summary>
    /// Of the height of the picture, times how bright it is: less than this nobody sees, and twice as much shows in full.
    /// </summary>
    const float Least = .15f;

    readonly Vector4[] places = new Vector4[Most], lights = new Vector4[Most];

    public int Count { get; private set; }

    /// <param name="fires">The nearest come first.</param>
    public void Choose(List<Firelight> fires, in View view, in SkyLook air, float time)
    {
        Count = 0;
        foreach (var fire in fires)
        {
            var at = fire.Object.Position;
            if (Count == Most || !view.Sees(at, fire.Reach))
                continue;
            var light = fire.ColourAt(time + at.X) * air.Dark;
            var seen = MathF.Max(light.X, MathF.Max(light.Y, light.Z)) * air.Clear(Vector3.Distance(at, view.Eye))
                * fire.Reach / MathF.Max(view.Distance(at), fire.Reach);
            if (seen <= Least)
                continue;
            places[Count] = new(at, 1 / fire.Reach);
            lights[Count++] = new(light * MathF.Min(seen / Least - 1, 1), 0);
        }
    }

    public void GiveTo(Shader shader)
    {
        shader.Set("fireCount", Count);
        if (Count == 0)
            return;
        shader.Set("fires[0]", places.AsSpan(0, Count));
        shader.Set("firelights[0]", lights.AsSpan(0, Count));
    }
}
