using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>Whose cub it is, and how it keeps to them.</summary>
public sealed partial class WolfCub : IStreamed
{
    string dad_name = "", mom_name = "";

    /// <summary>It comes into the world with its parents and its coat.</summary>
    public void Be_Born(string dad, string mom, int coat)
    {
        (dad_name, mom_name) = (dad, mom);
        Set_SkinnedMeshRenderer(coat);
    }

    void IStreamed.Stream_Changes(ref StateStream s)
    {
        var coat = skin;
        s.Value(ref coat, 0, Coats - 1);
        s.Value(ref dad_name);
        s.Value(ref mom_name);
        if (coat != skin)
            Set_SkinnedMeshRenderer(coat);
    }

    /// <summary>It runs to a parent that howls, even out of its sleep.</summary>
    [NetCall]
    void Net_Howling(RoomPlayer sender, Vector3 _)
    {
        if (sender == (view.Sender ?? World.Room.Me) && view.IsMine && Is_Alive && Wolf_Of(sender) is { } parent)
            Run_After(parent);
    }

    /// <summary>Where the nearer parent is, if one is about and not beside it already.</summary>
    Vector3? Parent_To_Follow()
    {
        Vector3? nearest = null;
        var least = Near;
        foreach (var one in Scene.players)
            if (Is_Parent(one) && Vector3.Distance(one.Position, Object.Position) is > 1 and var way && way <= least)
                (nearest, least) = (one.Position, way);
        return nearest;
    }

    SceneObject? Wolf_Of(RoomPlayer player)
    {
        foreach (var one in Scene.players)
            if (one.Get<NetView>()?.Owner == player && Is_Parent(one))
                return one;
        return null;
    }

    /// <summary>Parents who play as cubs themselves lead nobody.</summary>
    bool Is_Parent(SceneObject one) =>
        one.Get<Player_Wolf>() != null && one.Get<NetView>()?.Owner?.Nickname is { Length: > 0 } name && (name == dad_name || name == mom_name);
}
