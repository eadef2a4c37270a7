using Pawstead.Online;

namespace Pawstead.Tests;

public class RoomTests
{
    static readonly LinkQuality Bad = new(Loss: 0.2f, Delay: 0.1f, Jitter: 0.03f, Duplicates: 0.05f);

    /// <summary>A map that brings three objects.</summary>
    static void Load(Visitor visitor)
    {
        for (var i = 0; i < 3; i++)
            visitor.Room.Place(new Wolf(null!));
    }

    [Fact]
    public void Strangers_of_the_same_version_and_region_meet_at_random()
    {
        using var meeting = new Meeting();
        var first = meeting.Invite("Ash", properties: new() { ["species"] = 2, ["guild"] = "Howlers", ["free"] = true });
        first.Room.JoinRandom();
        meeting.Until(() => first.Events.Contains("NoSuchRoom"));
        first.Room.Create(null, new() { Size = 2, Properties = new() { ["born"] = first.Room.ServerMilliseconds } });
        meeting.Until(() => first.Room.HasJoined);

        var second = meeting.Invite("Birch");
        second.Room.JoinRandom();
        var elsewhere = meeting.Invite("Cedar", version: "Habitat 2");
        elsewhere.Room.JoinRandom();
        var abroad = meeting.Invite("Dogwood", region: "eu");
        abroad.Room.Join(first.Room.Name);
        meeting.Run(1);

        Assert.Equal(first.Room.Name, second.Room.Name);
        Assert.Equal(["Ash", "Birch"], second.Room.Players.Select(player => player.Nickname));
        Assert.Equal(first.Room.Properties, second.Room.Properties);
        Assert.Equal(first.Room.Me.Properties, second.Room.Players[0].Properties);
        Assert.True(first.Room.IsMaster && !second.Room.IsMaster && second.Room.Master == second.Room.Players[0]);
        Assert.Contains("NoSuchRoom", elsewhere.Events);
        Assert.Contains("NoSuchRoom", abroad.Events);

        var third = meeting.Invite("Elm");
        third.Room.Join(first.Room.Name);
        meeting.Until(() => third.Events.Contains("Full"));
    }

    [Fact]
    public void Friends_who_set_out_at_the_same_moment_arrive_in_one_room()
    {
        using var meeting = new Meeting();
        Visitor[] friends = [meeting.Invite("Ash"), meeting.Invite("Birch"), meeting.Invite("Cedar")];
        foreach (var friend in friends)
            friend.Room.JoinRandom();
        meeting.Until(() => friends.All(friend => friend.Events.Contains("NoSuchRoom")));
        foreach (var friend in friends)
            friend.Room.Create(null, new() { Size = 2 });
        meeting.Until(() => friends.All(friend => friend.Room.HasJoined));

        Assert.Equal([1, 2], friends.GroupBy(friend => friend.Room.Name).Select(room => room.Count()).Order()); // it has two places
    }

    [Theory]
    [InlineData(0, "BadOptions")]
    [InlineData(1, "joined")]
    [InlineData(255, "joined")]
    [InlineData(256, "BadOptions")]
    public void A_room_takes_1_to_255_players(int size, string outcome)
    {
        using var meeting = new Meeting();
        var visitor = meeting.Invite("Ash");
        visitor.Room.Create("den", new() { Size = size });
        meeting.Until(() => visitor.Events.Contains(outcome));
    }

    [Fact]
    public void The_master_closes_and_hides_the_room()
    {
        using var meeting = new Meeting();
        var master = meeting.Join("Ash");
        master.Room.SetDoors(open: true, visible: false);
        meeting.Run(0.1);

        var late = meeting.Invite("Birch");
        late.Room.JoinRandom();
        meeting.Until(() => late.Events.Contains("NoSuchRoom"));
        late.Room.Create("den", new());
        meeting.Until(() => late.Events.Contains("NameTaken"));
        late.Room.Join("den");
        meeting.Until(() => late.Room.HasJoined);
        Assert.False(late.Room.IsVisible);

        late.Room.SetDoors(open: false, visible: false); // not his to decide
        meeting.Join("Cedar");
        master.Room.SetDoors(open: false, visible: false);
        var tooLate = meeting.Invite("Dogwood");
        tooLate.Room.JoinOrCreate("den", new());
        meeting.Until(() => tooLate.Events.Contains("Closed"));
        Assert.Equal(0, meeting.Relay.BadMessages);
    }

    [Theory]
    [InlineData(Road.Memory, false)]
    [InlineData(Road.Memory, true)]
    [InlineData(Road.Network, false)]
    [InlineData(Road.Network, true)]
    public void A_newcomer_finds_the_room_as_it_is(Road road, bool badLink)
    {
        using var meeting = new Meeting(road);
        var quality = badLink ? Bad : null;
        var ash = meeting.Join("Ash", quality);
        var birch = meeting.Join("Birch", quality);
        var deer = ash.Spawn(forRoom: true);
        var wolf = birch.Spawn();
        (deer.Hp, deer.Coat) = (12, "brown");
        (wolf.Hp, wolf.Coat, wolf.Mood, wolf.GetUp) = (30, "grey", Mood.Angry, true);
        var lost = ash.Spawn();
        meeting.Run(1);
        lost.Net.Remove();
        meeting.Until(() => birch.Copy(lost) == null);

        (float, string, Mood, int)? found = null;
        var cedar = meeting.Join("Cedar", quality, first: visitor => visitor.OnStep = () =>
        {
            if (found == null && visitor.Room.HasJoined && visitor.Copy(wolf) is { } copy)
                found = (copy.Hp, copy.Coat, copy.Mood, copy.Rises);
        });
        meeting.Until(() => found != null);

        Assert.Equal((30, "grey", Mood.Angry, 0), found); // complete in the tick of joining, and the old getting up is no news
        Assert.Equal((12, "brown"), (cedar.Copy(deer)!.Hp, cedar.Copy(deer)!.Coat));
        Assert.Equal([deer.Net.Id, wolf.Net.Id], cedar.Room.Objects.Select(thing => thing.Id).Order());
        Assert.True(cedar.Copy(deer)!.Net.Owner == null && cedar.Copy(wolf)!.Net.Owner!.Nickname == "Birch");
        Assert.Equal("joined", cedar.Events[^1]);
        meeting.Until(() => ash.Events.Contains("Cedar entered") && birch.Events.Contains("Cedar entered"));
    }

    [Fact]
    public void A_newcomer_waits_two_seconds_for_a_silent_owner()
    {
        using var meeting = new Meeting();
        var ash = meeting.Join("Ash");
        var birch = meeting.Join("Birch");
        birch.Spawn();
        meeting.Run(1);
        meeting.Freeze(birch);

        var start = meeting.Relay.Seconds;
        var cedar = meeting.Join("Cedar");
        Assert.InRange(meeting.Relay.Seconds - start, 1.9, 2.3);
        Assert.Equal(3, cedar.Room.Players.Count);
    }

    [Fact]
    public void When_the_master_leaves_the_lowest_number_takes_over_the_room()
    {
        using var meeting = new Meeting();
        var ash = meeting.Join("Ash");
        var birch = meeting.Join("Birch");
        var cedar = meeting.Join("Cedar");
        var deer = ash.Spawn(forRoom: true);
        var hunted = ash.Spawn(forRoom: true);
        var wolf = ash.Spawn();
        var pup = birch.Spawn();
        meeting.Run(0.5);
        hunted.Net.GiveTo(ash.Room.Players[2]);
        birch.Copy(pup)!.Net.GiveTo(birch.Room.Players[2]);
        meeting.Run(0.5);
        Assert.True(cedar.Copy(hunted)!.Net.IsMine && cedar.Copy(pup)!.Net.IsMine && !hunted.Net.IsMine);

        ash.Room.Disconnect();
        Assert.DoesNotContain("disconnected", ash.Events); // that comes with the next tick
        meeting.Run(0.5);
        Assert.Single(ash.Events, "disconnected");
        Assert.NotNull(ash.Copy(wolf)); // the scene still stands
        Assert.Equal(["Wolf gone", "Ash left", "Birch is master"], birch.Events[^3..]);
        Assert.Null(birch.Copy(wolf));
        Assert.True(birch.Copy(deer)!.Net.IsMine && !cedar.Copy(deer)!.Net.IsMine);

        // What Cedar held for the room goes back to it; what belonged to Birch dies with Birch, whoever holds it.
        birch.Copy(deer)!.Hp = 3;
        birch.Room.GiveMasterTo(birch.Room.Players[1]);
        Assert.False(birch.Room.IsMaster);
        meeting.Until(() => cedar.Room.IsMaster);
        Assert.Equal(3, cedar.Copy(deer)!.Hp); // the new master goes on where the old one stopped
        Assert.True(cedar.Copy(deer)!.Net.IsMine);
        birch.Room.Disconnect();
        meeting.Run(0.5);
        Assert.Null(cedar.Copy(pup));
        Assert.Equal([deer.Net.Id, hunted.Net.Id], cedar.Room.Objects.Select(thing => thing.Id));
        Assert.Equal(0, meeting.Relay.BadMessages);
    }

    [Fact]
    public void Objects_of_the_map_have_the_same_ids_everywhere()
    {
        using var meeting = new Meeting();
        var ash = meeting.Join("Ash", first: Load);
        var registry = ash.Room.Objects[1];
        ((Wolf)registry.Body!).Hp = 5;
        var birch = meeting.Join("Birch", first: Load);

        Assert.Equal([1, 2, 3], birch.Room.Objects.Select(thing => thing.Id));
        Assert.Equal(5, ((Wolf)birch.Room.Find(registry.Id)!.Body!).Hp);
        birch.Room.Find(registry.Id)!.Call("Make", To.Master, "Deer", Vector3.UnitX);
        meeting.Run(0.1);
        Assert.Single(((Wolf)registry.Body!).Calls);
    }

    /// <summary>Without them no animal ever lives there. He says that his map has none, and removes those of the others.</summary>
    [Fact]
    public void Whoever_opens_a_room_cannot_keep_the_objects_of_the_map_from_it()
    {
        using var meeting = new Meeting();
        var forger = new Forger(meeting, "den", JoinMode.JoinOrCreate);
        var ash = meeting.Join("Ash", first: Load);
        for (var id = 1u; id <= 3; id++)
            forger.Send(message => { message.Byte((byte)RoomAsk.Remove); message.Count(id); });
        var birch = meeting.Join("Birch", first: Load);
        Assert.All([ash, birch], static one => Assert.Equal([1, 2, 3], one.Room.Objects.Select(static thing => thing.Id)));

        forger.Leave();
        meeting.Until(() => ash.Room.IsMaster);
        ((Wolf)ash.Room.Objects[0].Body!).Hp = 5;
        meeting.Run(0.5);
        Assert.Equal(5, ((Wolf)birch.Room.Objects[0].Body!).Hp);
    }

    /// <summary>A guild's hall may never be empty, and then it is the same room for months.</summary>
    [Fact]
    public void A_room_takes_visitors_for_ever()
    {
        using var meeting = new Meeting();
        var ash = meeting.Join("Ash");
        var birch = meeting.Join("Birch");
        ash.Room.GiveMasterTo(ash.Room.Players[1]);
        meeting.Until(() => birch.Room.IsMaster);
        var deer = birch.Spawn(forRoom: true);
        meeting.Run(0.1);
        birch.Room.Disconnect();
        for (var number = 3; number <= NetObject.LastPlayer; number++)
            new Forger(meeting.Relay.Connect(), "den").Leave();

        // He gets the number of somebody who has left nothing.
        var cedar = meeting.Join("Cedar");
        var wolf = cedar.Spawn();
        meeting.Run(0.5);
        Assert.Equal([null, "Cedar"], ash.Room.Objects.Select(static thing => thing.Maker?.Nickname));
        Assert.Equal([deer.Net.Id, wolf.Net.Id], cedar.Room.Objects.Select(static thing => thing.Id));
        Assert.Equal(0, meeting.Relay.BadMessages);
    }

    [Fact]
    public void Offline_everything_works_but_company()
    {
        var visitor = new Visitor();
        visitor.Room.PlayOffline("Ash");
        for (var i = 0; i < 10; i++)
            visitor.Step(1 / 60.0);

        Assert.Equal(["joined"], visitor.Events);
        Assert.True(visitor.Room.IsMaster && visitor.Room.HasJoined && !visitor.Room.IsConnected);
        var deer = visitor.Spawn(forRoom: true);
        var wolf = visitor.Spawn();
        deer.Net.GiveTo(visitor.Room.Me);
        wolf.Net.Call("Howl", To.All, 3);
        wolf.Net.Call("Eat", To.OwnerOrMaster);
        wolf.GetUp = true;
        visitor.Step(1 / 60.0);
        visitor.Step(1 / 60.0);
        Assert.True(deer.Net.IsMine && deer.Net.Owner == visitor.Room.Me);
        Assert.Equal(["Ash: Howl(3)", "Ash: Eat()"], wolf.Calls);
        Assert.False(wolf.GetUp); // written, though nobody reads it
    }

    [Fact]
    public void Without_a_relay_the_connection_ends_by_itself()
    {
        int port;
        using (var meeting = new Meeting(Road.Network))
        {
            port = meeting.Port;
            Assert.Throws<IOException>(() => new UdpRelay(port)); // one relay on each port
        }
        foreach (var link in new[] { new UdpLink("127.0.0.1", port), new UdpLink("no.such.host.invalid", port) })
        {
            var visitor = new Visitor();
            visitor.Room.Connect(link, "", "", "Ash");
            for (var i = 0; i < 1000 && visitor.Events.Count == 0; i++)
            {
                visitor.Step(0.01);
                Thread.Sleep(10);
            }
            Assert.Equal(["disconnected"], visitor.Events);
        }
    }
}
