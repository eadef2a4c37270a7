using Pawstead.Game;

namespace Pawstead.Desktop;

/// <summary>A map without its game, to look at.</summary>
static class Outlook
{
    public static void Build(World world, (Vector3 From, Vector3 At)? look)
    {
        new Valley().Build(world);
        world.Make("Sky").Add<Sky>();
        var start = world.Land.Place("Start").At;
        var (from, at) = look ?? (start + new Vector3(0, 1.6f, -5), start + new Vector3(0, 1, 5));
        var eye = world.Make("Camera");
        eye.Add<Camera>();
        eye.Position = from;
        eye.Rotation = Angles.Look(at - from, default);
    }
}
