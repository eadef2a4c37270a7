using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;
using Pawstead.Scenarios;

namespace Pawstead.Tests;

/// <summary>The three dragons that keep a valley, each with the same hunt before the eyes of all.</summary>
public class Guardians
{
    // A guardian takes to the air when it has rested for so long.
    const float Rested = 176;

    public static TheoryData<string> Kinds => ["MountainDragon", "SnowDragon", "DesertDragon"];

    static Guardian_Dragon Copy(World world, Guardian_Dragon dragon) => world.Room.Find(dragon.Get<NetView>()!.Id)!.Get<Guardian_Dragon>()!;
    static Flight Wings(Guardian_Dragon dragon) => dragon.Get<Flight>()!;

    static Worlds Open(Action<World>? lair = null) => new(Cast.Whole_Game(new Stage("Lair", lair ?? Lay_Out)));

    static void Lay_Out(World world)
    {
        Flying_Ground.Lay_Out(world);
        Course("Dragon_Fly_Attack_Ready", new(20, 2, -20), new(0, 20, 70));
        Course("Dragon_Fly_Attack", [.. Enumerable.Range(0, 9).Select(static i => new Vector3(0, i is > 2 and < 6 ? 2 : 18, 60 - i * 15))]);
        Course("Dragon_Fly_Attack_UnderTheGround", new(40, 20, 20), new(0, 45, 40), new(-20, 55, 0));
        Course("Dragon_Fly_Attack_UnderTheGround_Move", new Vector3(0, -4, -10));
        Course("Dragon_Landing_Target", new Vector3(10, 0, 10));

        void Course(string tag, params ReadOnlySpan<Vector3> points)
        {
            for (var i = 0; i < points.Length; i++)
            {
                var point = world.Make($"{tag} {i}");
                (point.Tag, point.Position) = (tag, world.Land.Grounded(points[i]) + Vector3.UnitY * points[i].Y);
                point.Add<Game.Index>().index = i;
            }
        }
    }

    static Guardian_Dragon Hatch(World world, string kind)
    {
        var dragon = world.Room.SpawnForRoom(kind, world.Land.Grounded(new(0, 0, 10)))!.Need<Guardian_Dragon>();
        dragon.Object.Add<Witness>();
        return dragon;
    }

    static Extra Add_Stranger(World world, Vector3 at)
    {
        var stranger = world.Create("Wolf", world.Land.Grounded(at));
        stranger.hp = stranger.hp_max = 1e8f;
        return stranger;
    }

    [Theory, MemberData(nameof(Kinds))]
    public void Its_own_wolves_stand_below_it_unharmed_while_it_hunts_a_stranger(string kind)
    {
        using var worlds = Open();
        var own = worlds.Join("Ash", "Lair");
        var dragon = Hatch(own, kind);
        var (seen, keeps) = (dragon.Get<Witness>()!, dragon.Get<Animal_Data>()!.wolf);
        worlds.Run(1);
        Extra[] friends = [.. Enumerable.Range(0, 6)
            .Select(i => own.Create_Wolf(keeps, own.Land.Grounded(new(i % 3 * 4 - 4, 0, i / 3 * 5 - 16))))];
        var (stranger, hurt) = (Add_Stranger(own, new(0, 0, -12)), false);
        for (var second = 0; second < 400 && !(seen.Has_Seen(AnimalState.Flying_Attack_Move) && !Wings(dragon).Aloft); second++)
        {
            if (!stranger.Body.Is_Down)
                stranger.Go(4, own.Land.Grounded(new(second / 9 % 2 * 16 - 8, 0, -12)));
            worlds.Run(1);
            // Nobody survives seven rays of frost, however strong.
            (hurt, stranger.hp) = (hurt || stranger.hp < stranger.hp_max, stranger.hp_max);
        }
        Assert.True(seen.Has_Seen(AnimalState.Flying_Attack_Move));
        Assert.True(hurt);
        Assert.All(friends, friend => Assert.Equal(friend.hp_max, friend.hp));
    }

    [Theory, MemberData(nameof(Kinds))]
    public void All_see_the_same_hunt_whoever_runs_it_and_whenever_he_comes(string kind)
    {
        const int hand = 2; // seconds until it is passed on
        using var worlds = Open();
        var bad = new LinkQuality(.05f, .05f, .02f, Seed: 1);
        List<World> pack = [worlds.Join("Ash", "Lair")];
        var dragon = Hatch(pack[0], kind);
        worlds.Run(Rested);
        pack.Add(worlds.Join("Birch", "Lair", bad));
        // The third tenth of its health sends the desert guardian below the sand.
        dragon.hp *= .89f;
        var stranger = Add_Stranger(pack[0], new(4, 0, -22));
        var last = new Dictionary<World, Vector3>();
        var (apart, seen) = (new List<float>(), new HashSet<AnimalState>());
        var owner = 0;
        for (var second = 0; second < 200 && !(seen.Contains(AnimalState.Flying_Attack_Ready) && !Wings(dragon).Aloft); second++)
        {
            worlds.Run(1, Compare);
            if (!stranger.Body.Is_Down)
                stranger.Go(4, pack[0].Land.Grounded(new(second / 9 % 2 * 8, 0, -22)));
            if (second % hand == 0 && Wings(dragon).Aloft)
            {
                var next = (owner + 1) % pack.Count;
                Copy(pack[owner], dragon)
                    .Get<NetView>()!.Give_To(pack[owner].Room.Connection.Players.First(one => one.Nickname == pack[next].Room.Me.Nickname));
                owner = next;
            }
            if (seen.Contains(AnimalState.Flying_Attack_Ready) && pack.Count == 2)
            {
                pack.Add(worlds.Join("Cedar", "Lair", bad));
                worlds.Run(1.5f);
                last.Clear();
            }
        }
        Assert.Contains(kind == "DesertDragon" ? AnimalState.Flying_Attack_UnderTheGround_Move : AnimalState.Flying_Attack_Move, seen);
        Assert.Equal(3, pack.Count);
        apart.Sort();
        Assert.True(apart[apart.Count * 95 / 100] < 4, $"{apart[apart.Count / 2]}, {apart[apart.Count * 95 / 100]}, {apart[^1]}");

        void Compare()
        {
            var first = Copy(pack[0], dragon);
            seen.Add(first._characterState);
            foreach (var world in pack)
            {
                var copy = Copy(world, dragon);
                var at = copy.Object.Position;
                // In its fall it makes nearly a metre a tick.
                if (last.TryGetValue(world, out var before) && Wings(copy).Aloft)
                    Assert.True(Vector3.Distance(at, before) < 1.6f, $"It jumps from {before} to {at}, {copy._characterState}.");
                last[world] = at;
                if (Wings(first).Aloft)
                    apart.Add(Vector3.Distance(at, first.Object.Position));
            }
        }
    }

    [Theory, MemberData(nameof(Kinds))]
    public void Three_riders_pull_it_out_of_its_hover_and_two_do_not(string kind)
    {
        using var worlds = Open();
        World[] pack = [worlds.Join("Ash", "Lair"), worlds.Join("Birch", "Lair")];
        var dragon = Hatch(pack[0], kind);
        worlds.Run(Rested);
        Add_Stranger(pack[0], new(4, 0, -22));
        worlds.Until(() => dragon._characterState == AnimalState.Flying_Attack_Ready, 120);
        Ride(2);
        worlds.Run(2);
        Assert.True(Wings(dragon).Aloft);
        Ride(1);
        worlds.Until(() => pack.All(world => Copy(world, dragon).Get<Ragdoll>()!.Is_Down), 5);
        worlds.Run(3);
        foreach (var rider in dragon.Get<Ragdoll>()!.Riders.ToArray())
            rider.Let_Go();
        worlds.Until(() => pack.All(world => !Copy(world, dragon).Get<Ragdoll>()!.Is_Down) && dragon.Get<NavAgent>()!.OnMesh, 25);

        void Ride(int count)
        {
            for (var i = 0; i < count; i++)
            {
                var part = dragon.Get<ActiveRagdoll>()!.Bones[4 + i];
                pack[0].Create("Wolf", dragon.Object.Position).Get<HangOn>()!.Take(part, part.Body.Position);
            }
        }
    }

    [Theory]
    [InlineData("MountainDragon")]
    [InlineData("SnowDragon")]
    [InlineData("DesertDragon")]
    [InlineData("Golden_Dragon")]
    public void A_felled_one_leaves_the_pack_seven_seconds(string kind)
    {
        using var worlds = Open();
        var own = worlds.Join("Ash", "Lair");
        var dragon = own.Room.SpawnForRoom(kind, own.Land.Grounded(new(0, 0, 10)))!;
        worlds.Run(2);
        dragon.Need<ActiveRagdoll>().Fall();
        worlds.Run(6.5f);
        Assert.True(dragon.Need<Ragdoll>().Is_Down);
        worlds.Run(5);
        Assert.False(dragon.Need<Ragdoll>().Is_Down);
    }

    [Theory, MemberData(nameof(Kinds))]
    public void It_lands_though_whoever_ran_it_never_told_the_way_down(string kind)
    {
        using var worlds = Open();
        var own = worlds.Join("Ash", "Lair");
        var dragon = Hatch(own, kind);
        worlds.Run(Rested);
        Add_Stranger(own, new(4, 0, -22));
        worlds.Until(() => dragon._characterState is AnimalState.Flying_Glide_Landing or AnimalState.Flying_Stationary_Landing, 200);
        Wings(dragon).Take([dragon.Object.Position + dragon.Object.Forward * 40], pace: 17);
        worlds.Until(() => dragon._characterState == AnimalState.Idle && !Wings(dragon).Aloft, 40);
        Assert.True(Vector3.Distance(dragon.Object.Position, dragon.init_position) < 40);
    }

    [Theory, MemberData(nameof(Kinds))]
    public void Its_lunge_gets_who_stands_just_out_of_its_reach_and_it_runs_off_with_him(string kind)
    {
        using var worlds = Open();
        var own = worlds.Join("Ash", "Lair");
        var dragon = Hatch(own, kind);
        worlds.Run(3);
        var victim = Add_Stranger(own, new(0, 0, -6));
        var before = AnimalState.Idle;
        worlds.Until(() =>
        {
            if (dragon._characterState == AnimalState.Attack_Search && before != AnimalState.Attack_Search)
                victim.Object.Position = own.Land.Grounded(dragon.Object.ToWorld(new Vector3(0, 0, 12)));
            before = dragon._characterState;
            return before == AnimalState.Attack;
        }, 60);
        var from = dragon.Object.Position;
        worlds.Until(() => dragon._characterState != AnimalState.Attack, 4);
        Assert.True(Vector3.Distance(from, dragon.Object.Position) > 5, $"{Vector3.Distance(from, dragon.Object.Position)} m");
        Assert.Equal((victim.Object, AnimalState.Attack_Running), (dragon.Get<Captured>()!.Held, dragon._characterState));
    }

    /// <summary>Its own wolves crowd it as strangers do.</summary>
    [Theory]
    [InlineData(4, AnimalState.Attack)]
    [InlineData(5, AnimalState.Attack_Running)]
    public void The_desert_guardian_stomps_on_a_stranger_below_it_and_runs_off_from_six(int friends, AnimalState answer)
    {
        using var worlds = Open();
        var own = worlds.Join("Ash", "Lair");
        var dragon = Hatch(own, "DesertDragon");
        List<Extra> crowd = [Add_Stranger(own, new(0, 0, 7))];
        while (crowd.Count <= friends)
            crowd.Add(own.Create_Wolf(Wolf_Type.Wild_Wolf));
        worlds.Until(() =>
        {
            for (var i = 0; i < crowd.Count; i++)
                crowd[i].Object.Position = own.Land.Grounded(dragon.Object.ToWorld(i == 0 ? new(0, 0, 3) : new(i - 3, 0, -6)));
            return dragon._characterState is AnimalState.Attack or AnimalState.Attack_Running;
        }, 60);
        Assert.Equal(answer, dragon._characterState);
    }

    [Theory]
    [InlineData(Wolf_Type.Snow_Wolf, true)]
    [InlineData(Wolf_Type.Wild_Wolf, false)]
    public void Its_own_wolf_shields_who_stands_behind_him_in_the_frost(Wolf_Type before, bool shields)
    {
        // Without points to hover at it never takes to the air, which it would do first.
        using var worlds = Open(Flying_Ground.Lay_Out);
        var own = worlds.Join("Ash", "Lair");
        var dragon = Hatch(own, "SnowDragon");
        worlds.Run(181);
        var stranger = own.Create_Wolf(Wolf_Type.Mountain_Wolf, own.Land.Grounded(dragon.Object.ToWorld(new Vector3(0, 0, 13))));
        var shield = own.Create_Wolf(before, stranger.Object.Position);
        worlds.Until(() => dragon._characterState == AnimalState.Attack, 60);
        worlds.Run(3.4f, () =>
        {
            foreach (var (wolf, away) in new[] { (shield, 11.5f), (stranger, 13) })
                if (wolf._characterState != AnimalState.Death)
                    wolf.Object.Position = own.Land.Grounded(dragon.Object.ToWorld(new Vector3(0, 0, away)));
        });
        Assert.Equal(shields, stranger.hp == stranger.hp_max);
        Assert.Equal(shields, shield.hp == shield.hp_max);
    }

    [Theory]
    [InlineData(Poison.Template)]
    [InlineData(nameof(Damager_Dragon_Guardian))]
    [InlineData(nameof(Effect_FrostBomb_Shpere))]
    public void What_it_leaves_on_the_ground_kills_prey_too(string peril)
    {
        using var worlds = Open();
        var own = worlds.Join("Ash", "Lair");
        var dragon = Hatch(own, "MountainDragon");
        var doe = own.Room.SpawnForRoom("DoeDeer", own.Land.Grounded(new(0, 0, -40)))!.Need<Animal>();
        worlds.Run(1);
        own.Room.SpawnForRoom(peril, doe.Object.Position)!.Send("Set_Mom", dragon.Get<NetView>()!.Id);
        var place = doe.Object.Position;
        worlds.Run(4, () =>
        {
            if (doe.Is_Alive)
                doe.Object.Position = place;
        });
        Assert.False(doe.Is_Alive);
    }

    [Fact]
    public void A_wolf_below_its_hover_gets_its_teeth_into_a_foot()
    {
        using var worlds = Open();
        var own = worlds.Join("Ash", "Lair");
        var dragon = Hatch(own, "MountainDragon");
        worlds.Run(Rested);
        Add_Stranger(own, new(4, 0, -22));
        worlds.Until(() => dragon._characterState == AnimalState.Flying_Attack_Ready, 120);
        var wolf = own.Be_Born(at: own.Land.Grounded(dragon.Object.Position));
        worlds.Run(.5f);
        own.Input.Set(Key.Space, true);
        worlds.Until(() => wolf.Hangs, 5);
        worlds.Run(1);
        Assert.True(wolf.Hangs);
    }

    [Theory, MemberData(nameof(Kinds))]
    public void Whom_it_has_in_its_jaws_it_keeps_when_it_passes_to_somebody_else(string kind)
    {
        using var worlds = Open();
        World[] pack = [worlds.Join("Ash", "Lair"), worlds.Join("Birch", "Lair")];
        var dragon = Hatch(pack[0], kind);
        worlds.Run(3);
        var victim = Add_Stranger(pack[0], new(0, 0, -6));
        var jaws = dragon.Get<Captured>()!;
        // From a lunge it runs off with him.
        for (var tries = 0; tries < 900 && !(jaws.Held != null && dragon._characterState == AnimalState.Attack_Running); tries++)
        {
            worlds.Run(.1f);
            if (!victim.Body.Is_Down && dragon._characterState != AnimalState.Attack)
                victim.Object.Position = pack[0].Land.Grounded(dragon.Object.ToWorld(new Vector3(0, 0, 12)));
        }
        Assert.Equal(victim.Object, jaws.Held);
        worlds.Run(.3f);
        dragon.Get<NetView>()!.Give_To(pack[0].Room.Connection.Players.First(one => one.Nickname == "Birch"));
        var last = pack.Select(world => Copy(world, dragon).Object.Position).ToArray();
        worlds.Run(.6f, () =>
        {
            for (var i = 0; i < pack.Length; i++)
            {
                var at = Copy(pack[i], dragon).Object.Position;
                Assert.True(Vector3.Distance(at, last[i]) < .6f, $"It jumps from {last[i]} to {at}.");
                last[i] = at;
            }
        });
        Assert.All(pack, world => Assert.Equal(victim.Get<NetView>()!.Id, Copy(world, dragon).Get<Captured>()!.Held?.Need<NetView>().Id));
        worlds.Until(() => pack.All(world => Copy(world, dragon).Get<Captured>()!.Held == null), 30);
    }
}
