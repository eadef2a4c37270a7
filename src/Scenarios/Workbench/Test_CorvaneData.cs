/*
 * Passes one health value through a stream that serves both directions: the same method runs where
 * the state is written and where it is read. The bench first lets both clients meet, then gives
 * each end a wolf of its own, and at last holds the first one's health at 42 until the second has
 * it too.
 */
using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Scenarios;

/// <summary>Shares the health of a player's wolf.</summary>
public sealed class Test_CorvaneData : Component, IStreamed
{
    public Player_Wolf? _Player;

    void IStreamed.Stream(ref StateStream s)
    {
        // Until the bench has set a wolf, this end puts nothing into the stream and takes nothing
        // out.
        if (_Player == null)
            return;
        // The local goes in by reference: a reader finds the received health in it afterwards and
        // hands it to the wolf.
        var hp = _Player.hp;
        s.Value(ref hp);
        _Player.hp = hp;
    }
}

public sealed class Test_CorvaneData_Bench(CreatureLibrary creatures)
    : Shared_Bench<Test_CorvaneData>(creatures, "The second wolf always has the health of the first, over the network.")
{
    protected override IEnumerator<float> Steps()
    {
        for (var meeting = Meet(); meeting.MoveNext();)
            yield return meeting.Current;
        Own._Player = World.Add_Player();
        Copy._Player = World.Room.Spawn("Player_Snow_Wolf", new(2, 0, 2))!.Need<Player_Wolf>();
        Copy._Player.create_player_flag = false;
        yield return .2f;
        Copy._Player.Enabled = false;
        // Again and again, for the account may still answer with a health of its own.
        for (var end = World.Time + 1; World.Time < end;)
        {
            Own._Player.hp = 42;
            yield return 0;
        }
        Check("the copy has followed", MathF.Abs(Copy._Player.hp - 42) < 2);
    }
}
