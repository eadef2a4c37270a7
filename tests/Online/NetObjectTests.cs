using Pawstead.Online;

namespace Pawstead.Tests;

public class NetObjectTests
{
    [Theory]
    [InlineData(To.All, "Ash Birch Cedar")]
    [InlineData(To.Others, "Birch Cedar")]
    [InlineData(To.Master, "Ash")]
    [InlineData(To.OwnerOrMaster, "Cedar")]
    [InlineData(To.OnePlayer, "Birch")]
    public void A_call_reaches_whom_it_is_for(To to, string reached)
    {
        using var meeting = new Meeting();
        Visitor[] pack = [meeting.Join("Ash"), meeting.Join("Birch"), meeting.Join("Cedar")];
        var wolf = pack[2].Spawn();
        meeting.Run(0.1);

        foreach (var caller in pack)
        {
            foreach (var visitor in pack)
                visitor.Copy(wolf)!.Calls.Clear();
            var net = caller.Copy(wolf)!.Net;
            Value[] arguments = [2, 0.5f, true, "jaw", Vector3.UnitY, new byte[] { 1, 2 }, caller.Room.Me];
            if (to == To.OnePlayer)
                net.Call("Bite", caller.Room.Players[1], arguments);
            else
                net.Call("Bite", to, arguments);

            var name = caller.Room.Me.Nickname;
            var expected = to == To.Others ? Names(pack.Where(other => other != caller)) : reached;
            if (expected.Contains(name))
                Assert.Single(caller.Copy(wolf)!.Calls); // our own copy runs inside the call
            meeting.Run(0.1);
            Assert.Equal(expected, Names(pack.Where(visitor => visitor.Copy(wolf)!.Calls.Count == 1)));
            Assert.All(pack.SelectMany(visitor => visitor.Copy(wolf)!.Calls), call =>
                Assert.Equal($"{name}: Bite({string.Join(", ", arguments)})", call));
        }
    }

    [Fact]
    public void Calls_and_states_wait_until_a_new_object_has_begun()
    {
        using var meeting = new Meeting();
        var ash = meeting.Join("Ash");
        var birch = meeting.Join("Birch");
        List<string> seen = [];
        birch.OnStep = () =>
        {
            if (birch.Room.Objects is [var first, ..])
                seen.Add($"{((Wolf)first.Body!).Calls.Count} {((Wolf)first.Body).Hp}");
        };
        var wolf = ash.Spawn();
        wolf.Hp = 30;
        wolf.Net.Call("Howl", To.All);
        meeting.Run(0.2);
        Assert.Equal(["0 0", "1 30"], seen.Distinct());
    }

    [Theory]
    [InlineData(0, 0.02f, 0, 0)]
    [InlineData(0.2f, 0.1f, 0.05f, 0.1f)]
    public void A_mirror_follows_its_owner_and_sees_each_moment_once(float loss, float delay, float jitter, float duplicates)
    {
        using var meeting = new Meeting();
        var quality = new LinkQuality(loss, delay, jitter, duplicates);
        var ash = meeting.Join("Ash", quality);
        var birch = meeting.Join("Birch", quality with { Seed = 5 });
        var wolf = ash.Spawn();
        var farthest = 0f;
        birch.OnStep = () =>
        {
            if (birch.Copy(wolf) is not { } copy)
                return;
            Assert.True(copy.Place.X >= farthest, "An old state has overtaken a new one");
            farthest = copy.Place.X;
        };

        for (var rise = 1; rise <= 20; rise++)
        {
            wolf.Place.X += 1;
            wolf.GetUp = true;
            meeting.Run(0.3);
        }
        wolf.Coat = "white";
        meeting.Run(3);
        var mirror = birch.Copy(wolf)!;
        Assert.Equal((20, "white", 20), (mirror.Place.X, mirror.Coat, mirror.Rises));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.2f)]
    public void Whoever_takes_an_object_over_goes_on_where_the_other_stopped(float loss)
    {
        using var meeting = new Meeting();
        var quality = new LinkQuality(loss, Delay: 0.1f);
        Visitor[] pack = new[] { "Ash", "Birch", "Cedar" }.Select((name, i) => meeting.Join(name, quality with { Seed = i })).ToArray();
        var deer = pack[0].Spawn(forRoom: true);
        meeting.Until(() => pack.All(visitor => visitor.Copy(deer) != null));
        foreach (var visitor in pack)
            visitor.OnStep = () => Assert.True(pack.Count(other => other.Copy(deer)!.Net.IsMine) <= 1, "Two clients simulate one object");

        for (var i = 0; i < 12; i++)
        {
            var owner = pack[i % 3].Copy(deer)!;
            Assert.Equal(i, owner.Hp);
            owner.Hp++;
            owner.GetUp = true;
            var next = pack[(i + 1) % 3];
            owner.Net.GiveTo(pack[i % 3].Room.Players[(i + 1) % 3]);
            meeting.Until(() => next.Copy(deer)!.Net.IsMine);
        }
        meeting.Run(2);
        Assert.All(pack, visitor => Assert.Equal(12, visitor.Copy(deer)!.Hp));
        Assert.Equal(24, pack.Sum(visitor => visitor.Copy(deer)!.Rises)); // each of 12 moments on two mirrors
        Assert.Equal(0, meeting.Relay.BadMessages);
    }

    [Fact]
    public void The_master_takes_an_animal_of_the_room_for_herself()
    {
        using var meeting = new Meeting();
        var quality = new LinkQuality(Delay: 0.1f);
        var ash = meeting.Join("Ash", quality);
        var birch = meeting.Join("Birch", quality);
        var deer = ash.Spawn(forRoom: true);
        meeting.Run(1);
        for (var i = 0; i < 40; i++)
        {
            deer.GetUp = i % 4 == 0;
            if (i == 20)
                deer.Net.GiveTo(ash.Room.Me);
            meeting.Run(0.08);
        }
        meeting.Run(2);
        Assert.Equal(10, birch.Copy(deer)!.Rises);
        Assert.Equal("Ash", birch.Copy(deer)!.Net.Owner!.Nickname);
    }

    [Fact]
    public void An_object_given_to_someone_who_has_just_left_stays()
    {
        using var meeting = new Meeting();
        var ash = meeting.Join("Ash");
        var birch = meeting.Join("Birch");
        var deer = ash.Spawn(forRoom: true);
        meeting.Run(0.2);

        birch.Room.Disconnect();
        deer.Net.GiveTo(ash.Room.Players[1]);
        ash.Room.GiveMasterTo(ash.Room.Players[1]);
        Assert.False(deer.Net.IsMine);
        meeting.Run(0.2);
        Assert.True(deer.Net.IsMine && ash.Room.IsMaster);

        var cedar = meeting.Join("Cedar");
        deer.GetUp = true;
        meeting.Run(3);
        Assert.Equal(1, cedar.Copy(deer)!.Rises);
    }

    [Fact]
    public void A_resting_object_costs_almost_nothing()
    {
        using var meeting = new Meeting();
        var ash = meeting.Join("Ash");
        meeting.Join("Birch");
        var wolf = ash.Spawn();
        long Sent(double seconds, Action? each = null)
        {
            ash.OnStep = each;
            var before = ash.Room.BytesSent;
            meeting.Run(seconds);
            return ash.Room.BytesSent - before;
        }
        Sent(1);
        var resting = Sent(10);
        var moving = Sent(10, () => wolf.Place.X++);
        Assert.True(resting * 6 < moving, $"{resting} bytes at rest, {moving} on the move");
    }

    [Fact]
    public void A_busy_room_allocates_nothing_per_tick()
    {
        using var meeting = new Meeting();
        Visitor[] pack = [meeting.Join("Ash"), meeting.Join("Birch"), meeting.Join("Cedar")];
        Wolf[] wolves = [pack[0].Spawn(), pack[1].Spawn(), pack[2].Spawn(), pack[0].Spawn(forRoom: true)];
        void Play(int ticks)
        {
            for (var i = 0; i < ticks; i++)
            {
                meeting.Relay.Update(1 / 60.0);
                foreach (var wolf in wolves)
                    wolf.Place.X += 0.1f;
                foreach (var visitor in pack)
                    visitor.Step(1 / 60.0);
            }
        }
        Assert.Equal(0, Garbage.Of(() => Play(600)));
    }

    static string Names(IEnumerable<Visitor> visitors) => string.Join(' ', visitors.Select(visitor => visitor.Room.Me.Nickname));
}
