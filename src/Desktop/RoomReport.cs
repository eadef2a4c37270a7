using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Desktop;

/// <summary>
/// For those who work on the game: F3 writes over each creature what it does and whose it is, and above all what goes over the line;
/// F4 makes the line worse.
/// </summary>
sealed class RoomReport : Component
{
    static readonly (string Name, LinkQuality Quality)[] lines =
    [
        ("as it is", LinkQuality.Untouched),
        ("mobile: 50 ms more each way, 3 % lost", new(.03f, .05f, .02f)),
        ("bad: 100 ms more each way, 20 % lost", new(.2f, .1f, .05f)),
    ];

    static readonly Lettering small = new(13, Colour.White, Shaded: true);

    readonly List<NetView> views = [];
    Every second = new(1);
    long sent, received;
    string traffic = "";
    int line;

    public bool Shows { get; set; }

    public static RoomReport Of(World world)
    {
        var report = world.Make("Room Report").Add<RoomReport>();
        world.Keep(report.Object);
        return report;
    }

    protected override void Step(float dt)
    {
        var room = World.Room.Connection;
        if (World.Input.Pressed(Key.F4))
        {
            line = (line + 1) % lines.Length;
            room.Quality = lines[line].Quality;
            World.Log.Write($"The line is {lines[line].Name}.");
        }
        if (!second.Due(dt))
            return;
        traffic = room.IsConnected
            ? $"{room.Name}: {room.Players.Count} players, {room.Objects.Count} objects, ping {room.Ping} ms, "
                + $"{(room.BytesSent - sent) / 1000f:F1} kB/s out, {(room.BytesReceived - received) / 1000f:F1} kB/s in, "
                + $"line {lines[line].Name}"
            : "alone";
        (sent, received) = (room.BytesSent, room.BytesReceived);
    }

    protected override void DrawOverlay(Overlay overlay)
    {
        if (!Shows)
            return;
        overlay.Text(traffic, new Vector2(World.Screen.Width / 2, 8), small, Align.Centre);
        views.Clear();
        World.FindAll(views);
        foreach (var view in views)
        {
            if (view.Get<Skeleton>() is { } body
                && World.Camera?.ToScreen(view.Object.ToWorld(Vector3.UnitY * (body.Blueprint.Height + .3f))) is { } at)
                overlay.Text(Describe(view), at, small, Align.Centre);
        }
    }

    static string Describe(NetView view)
    {
        var owner = view.IsMine ? "mine" : $"of {view.Owner?.ToString() ?? "the master"}";
        var animal = view.Get<Animal>();
        return animal == null ? $"{view.Object.Name} {view.Id} {owner}"
            : $"{view.Object.Name} {animal._characterState} {animal.hp:F0}/{animal.hp_max:F0} {owner}";
    }
}
