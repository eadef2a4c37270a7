using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>Lets the player choose the region in which he meets others. Whoever has none yet is shown the nearest.</summary>
public sealed class Server_Manager : Popup, IRoomEvents
{
    const int Columns = 3;
    const float Wide = 189, High = 68, Gap = 12;

    readonly Toggle[] _Toggle_server = new Toggle[Texts.Regions.Count];
    Loading_Overlay? _loading_ins;

    public static Server_Manager? Open(World world) => Open<Server_Manager>(world);

    public void OnClick_Corvane_Selected()
    {
        if (Array.FindIndex(_Toggle_server, static toggle => toggle.On) is >= 0 and var chosen)
            World.Record.USER_REGION = Texts.Regions[chosen].Token;
        Close();
    }

    protected override void Wake()
    {
        var window = Lay_Out(640, 480);
        window.Heading(World.Say(Texts.ChooseServer), () => Close());
        var choice = window.Group().Grow();
        for (var i = 0; i < _Toggle_server.Length; i++)
        {
            var (_, region, city) = Texts.Regions[i];
            var tile = _Toggle_server[i] = choice.Choice("").Sized(Wide, High);
            tile.At(Side.TopLeft, i % Columns * (Wide + Gap), i / Columns * (High + Gap));
            var words = tile.Column(2).At(Side.Left, 14);
            words.Text(World.Say(region), bold: true);
            words.Caption(World.Say(city));
        }
        var answer = window.Row().Aligned(Align.Right).Button(World.Say(Texts.Confirm), OnClick_Corvane_Selected);
        answer.Main().Wide(140).By(Key.Enter).Named("yes");
    }

    protected override void Begin()
    {
        var room = World.Room;
        room.Connection.Disconnect();
        if (World.Record.USER_REGION is { Length: > 0 } known)
            Tick(known);
        else if (room.Road is { } road)
        {
            _loading_ins = Loading_Overlay.Open(World);
            room.Connection.Connect(road(), "", "", "");
        }
    }

    void IRoomEvents.Connected()
    {
        Tick(World.Room.Connection.Region);
        World.Room.Connection.Disconnect();
    }

    void IRoomEvents.Disconnected()
    {
        _loading_ins?.Object.Remove();
        _loading_ins = null;
    }

    void Tick(string token)
    {
        for (var i = 0; i < _Toggle_server.Length; i++)
            if (Texts.Regions[i].Token == token)
                _Toggle_server[i].On = true;
    }
}
