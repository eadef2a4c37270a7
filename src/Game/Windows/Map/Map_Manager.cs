using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// The world map. A tap on an area leads there. Into the land of another species there is only the way through its gate, and cubs are kept
/// away from the dragons.
/// </summary>
public sealed partial class Map_Manager : Window
{
    const int Through_The_Gate = 0, Not_For_Cubs = 1;

    int chosen = -1;

    // Where the question leads.
    string gate = "";

    protected override IReadOnlyList<Notice> Notices { get; } = [new(Texts.ThroughTheGate), new(Texts.NotForCubs, Asks: false)];

    /// <summary>Shows the area, wherever on the map it is.</summary>
    public void OnClick_Map(int index)
    {
        Look_At(index);
        Set_Map_Explanation(index);
    }

    /// <summary>Travels there, if this wolf may.</summary>
    public void OnClick_Map_Button_Up(int index)
    {
        var place = Areas.All[index].Territory;
        if (Is_Foreign(place))
            Move_Gatekeeper(place.Home_Of);
        else if (World.Record.USER_WOLFCUB && !place.Receives_Cubs)
            Create_Notice(Not_For_Cubs);
        else
            World.Leave_For(place.Scene);
    }

    public void OnClick_Home() => World.Leave_For(Travel.Selection);

    /// <summary>The habitat of another species.</summary>
    bool Is_Foreign(Territory place) =>
        place.Kind == Territory_Kind.Habitat && place.Home_Of != World.Record.Species;

    void Move_Gatekeeper(Wolf_Type species)
    {
        gate = Atlas.Territory_Of(Territory_Kind.Gatekeeper, species).Scene;
        Create_Notice(Through_The_Gate);
    }

    protected override void OnPopup_Notice_Yes(int code)
    {
        if (code == Through_The_Gate)
            World.Leave_For(gate);
    }
}
