using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>Whose cub it is, and how it keeps to them.</summary>
public sealed partial class WolfCub : IStreamed
{
    const float In_Tow = 14; // metres within which cubs follow a parent that goes somewhere
    const float Gap = .9f; // metres that they keep from it

    // From her middle.
    const float At_Her_Legs = 1.2f;

    // How quickly one that has fallen behind catches up: metres a second for each metre.
    const float Hurry = 1.6f;

    string dad_name = "", mom_name = "";
    Player_Wolf? leader;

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
    [NetCall(From.Anyone)]
    void Net_Howling([Doer] RoomPlayer sender, Vector3 _)
    {
        if (view.IsMine && Is_Alive && Wolf_Of(sender) is { } parent)
            Run_After(parent);
    }

    /// <summary>The nearer parent, if one is about.</summary>
    Player_Wolf? Parent_Within(float least)
    {
        Player_Wolf? nearest = null;
        foreach (var one in Scene.players)
            if (Is_Parent(one) && Vector3.Distance(one.Position, Object.Position) is var way && way <= least)
                (nearest, least) = (one.Get<Player_Wolf>(), way);
        return nearest;
    }

    /// <summary>The place before the legs of a parent that is not beside it already.</summary>
    Vector3? Parent_To_Join()
    {
        if (Parent_Within(Near) is not { Object.Position: var place })
            return null;
        var way = (Object.Position - place) with { Y = 0 };
        return way.Length() is > 2 * At_Her_Legs and var length ? place + way * (At_Her_Legs / length) : null;
    }

    /// <summary>A parent sets out, and it comes along.</summary>
    bool Is_Called_Along()
    {
        if (World.Is_Night || Parent_Within(In_Tow) is not { moveSpeed: > 0 } parent)
            return false;
        Enter(AnimalState.Mom_Search);
        leader = parent;
        return true;
    }

    /// <summary>They trot in a row, each behind the one before it.</summary>
    void Trot_Behind()
    {
        if (leader is not { Object.IsGone: false } parent || Vector3.Distance(parent.Object.Position, Object.Position) > 2 * In_Tow)
        {
            Set_Idle();
            return;
        }
        var ahead = One_Ahead(parent);
        var way = (ahead - Object.Position) with { Y = 0 };
        var left = way.Length() - Gap;
        if (left > 0)
            Go(MathF.Min(left * Hurry, run_speed), ahead);
        else
            Stop();
        if (parent.moveSpeed == 0 && (left < Gap || Has_Arrived || checkTimer > Chase_Seconds))
            Set_Idle();
        else if (parent.moveSpeed > 0)
            checkTimer = 0;
    }

    Vector3 One_Ahead(Player_Wolf parent)
    {
        var ahead = parent.Object.Position;
        foreach (var one in Scene.families)
            if (one == Object)
                break;
            else if (one.Get<WolfCub>() is { _characterState: AnimalState.Mom_Search } cub && cub.leader == parent)
                ahead = one.Position;
        return ahead;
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
        one.Get<Player_Wolf>() != null && one.Get<NetView>()?.Owner?.Nickname is { Length: > 0 } name
            && (name == dad_name || name == mom_name);
}
