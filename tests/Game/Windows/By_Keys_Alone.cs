using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;
using Pawstead.Scenarios;

namespace Pawstead.Tests;

/// <summary>Nobody needs a mouse: in every screen and window the arrows lead to all that can be used, and Escape leads back.</summary>
public sealed class By_Keys_Alone(By_Keys_Alone.Crowded server) : IClassFixture<By_Keys_Alone.Crowded>, IDisposable
{
    /// <summary>One on which there is something to see.</summary>
    public sealed class Crowded : IAsyncLifetime
    {
        public ServedWorld Served { get; } = new();

        public async Task InitializeAsync()
        {
            await Served.InitializeAsync();
            await Busy_Server.Fill(Served.Client);
        }

        public Task DisposeAsync() => Served.DisposeAsync();
    }

    const int Long_Text = 60;

    static readonly Key[] arrows = [Key.Down, Key.Right, Key.Up, Key.Left];

    readonly World world = new(GameContent.Create(Cast.Creatures));
    readonly List<Element> pieces = [];
    readonly List<string> faults = [];

    public static TheoryData<string> Scenes => [.. Sights.All.Select(static sight => sight.Scene).Distinct()];

    public void Dispose() => world.Dispose();

    [Theory, MemberData(nameof(Scenes))]
    public void Arrows_reach_every_control_and_Escape_leads_back(string scene)
    {
        server.Served.Serve(world);
        world.Room.Road = () => new UdpLink("127.0.0.1", server.Served.Server.Port);
        var album = Album.Open(world);
        foreach (var sight in Sights.All.Where(sight => sight.Scene == scene))
        {
            album.Turn_To(sight);
            world.Until(() => album.Is_Ready, sight.Name);
            Find_Rivals(sight);
            if (world.Interface.Window is not { } window)
                continue; // in the wild the arrows walk
            Reach_All(sight, window);
            Leave(sight, window);
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>Of two buttons with one key, the key only ever presses one.</summary>
    void Find_Rivals(Sight sight)
    {
        pieces.Clear();
        world.FindAll(pieces);
        // One that opens or closes just now has no keys, and what stands over the wild has its own before all others.
        var windows = world.Objects.Where(static one => one.Get<Window>() != null || one.Get<Popup>() != null).ToArray();
        foreach (var rivals in pieces.OfType<Button>()
            .Where(button => Is_Usable(button) && (world.Interface.Window is { } window ? button.IsWithin(window.Object)
                : !Array.Exists(windows, button.IsWithin)))
            .SelectMany(static button => new[] { (button.Key, Button: button), (Key: button.OtherKey, Button: button) })
            .Where(static one => one.Key != Key.None)
            .GroupBy(static one => one.Key, static one => Named(one.Button))
            .Where(static group => group.Count() > 1))
            faults.Add($"{sight.Name}: {rivals.Key} belongs to {string.Join(" and ", rivals)}.");
    }

    void Reach_All(Sight sight, Element window)
    {
        HashSet<Element> there = [.. Controls(window)];
        Tap(Key.Down);
        if (world.Interface.Focused is not { } first)
        {
            faults.Add($"{sight.Name}: no arrow finds anything.");
            return;
        }
        var (reached, open) = (new HashSet<Element> { first }, new Queue<Element>([first]));
        while (open.TryDequeue(out var from))
            foreach (var key in arrows)
            {
                if (!Is_Usable(from))
                    continue;
                world.Interface.Focused = from;
                // A long text moves first.
                for (var taps = 0; taps == 0 || from is ScrollList && world.Interface.Focused == from && taps < Long_Text; taps++)
                    Tap(key);
                if (world.Interface.Focused is not { } next)
                    faults.Add($"{sight.Name}: {key} from {Named(from)} loses the focus.");
                else if (reached.Add(next))
                {
                    open.Enqueue(next);
                    if (!Is_In_Sight(next))
                        world.Run(.5f); // the map glides there
                    if (!Is_In_Sight(next))
                        faults.Add($"{sight.Name}: {Named(next)} has the focus out of sight.");
                }
            }
        Element[] missed = [.. Controls(window).Where(piece => !reached.Contains(piece))];
        // A list may have come only now, over a slow line.
        if (Array.Exists(missed, piece => !there.Contains(piece)))
            Reach_All(sight, window);
        else
            faults.AddRange(missed.Select(piece => $"{sight.Name}: no arrow leads to {Named(piece)}."));
    }

    IEnumerable<Element> Controls(Element window)
    {
        pieces.Clear();
        world.FindAll(pieces);
        return pieces.Where(piece =>
            piece.TakesPress && piece.Area.Width > 0 && piece.IsWithin(window.Object) && Is_Usable(piece) && Is_In_Sight(piece));
    }

    /// <summary>Out of a window into the wild, out of a question to where it was asked.</summary>
    void Leave(Sight sight, Element window)
    {
        // A screen stays.
        if (window.Get<Canvas>() != null)
            return;
        Tap(Key.Escape);
        world.Run(1.2f);
        if (world.Interface.Window == window)
            faults.Add($"{sight.Name}: Escape does not close it.");
        else if (world.Interface.Window != null && world.Interface.Focused == null)
            faults.Add($"{sight.Name}: behind it nothing has the focus.");
    }

    void Tap(Key key)
    {
        world.Input.Tap(key);
        world.Run(.04f);
    }

    static bool Is_Usable(Element piece) => piece is { IsShown: true, IsInteractive: true, IsLeaving: false, Alpha: > 0 };

    /// <summary>Rows wait beyond both ends of a list.</summary>
    bool Is_In_Sight(Element piece)
    {
        for (var at = piece.Above; at != null; at = at.Above)
            if (at.Clips && !at.Area.Contains(piece.Area.Centre))
                return false;
        return world.Screen.Area.Contains(piece.Area.Centre);
    }

    static string Named(Element piece) =>
        $"{piece.Object.Name} \"{(piece as Button)?.Text}{(piece as Toggle)?.Text}{piece.Tip}\" at {piece.Area.Corner}";
}
