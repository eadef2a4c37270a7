using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Scenarios;

namespace Pawstead.Tests;

/// <summary>What a hit costs, and what a kill is worth to whom.</summary>
public class Hits_And_Rewards
{
    const Wolf_Type Snow = Wolf_Type.Snow_Wolf, Wild = Wolf_Type.Wild_Wolf;

    static void Strike(Extra attacker, Extra target, float damage) =>
        Damage_Controller.Send_doHitReaction(0, target.Object, new(20, Vector3.UnitX, damage), attacker.Id());

    [Theory]
    [InlineData("Wolf", "Deer", 25, 10)] // no player fells an animal with one bite
    [InlineData("Wolf", "Wolf", 25, 25)]
    [InlineData("Deer", "Deer", 25, 25)]
    [InlineData("Wolf", "Deer", 0, 0)]
    [InlineData("Wolf", "Deer", -50, 0)]
    public void A_hit_costs(string attacker, string target, float damage, float cost)
    {
        using var world = new World(Cast.Content());
        var (one, other) = (world.Create(attacker), world.Create(target, new(0, 0, 3)));
        world.Run(.1f);
        Strike(one, other, damage);
        Assert.Equal(cost, other.hp_max - other.hp);
        Assert.Equal(cost > 0 ? [one.Id()] : [], other.Get<Damage_Controller>()!.Damagers);
        other.hp = 0;
        other.Set_Death();
        Strike(one, other, 5);
        Assert.Equal(0, other.hp);
    }

    [Fact]
    public void All_clients_see_a_hit_and_who_comes_later_sees_the_wound()
    {
        using var worlds = new Worlds(Cast.Content());
        var (ash, birch) = (worlds.Join("Ash"), worlds.Join("Birch"));
        var deer = ash.Room.SpawnForRoom("Extra Deer")!.Need<Extra>();
        var wolf = birch.Create("Wolf", new(0, 0, 2));
        worlds.Run(1);
        World[] both = [ash, birch];
        Strike(wolf, deer.In(birch)!, 25);
        worlds.Run(.1f);
        Assert.All(both, world => Assert.Equal(BodyState.Blend, deer.In(world)!.Get<ActiveRagdoll>()!.State));
        var late = worlds.Join("Cedar");
        worlds.Run(.5f);
        Assert.All([.. both, late], world => Assert.Equal(70, deer.In(world)!.hp));

        // Somebody who strikes in the name of another player's wolf.
        Damage_Controller.Send_doHitReaction(0, deer.In(late)!.Object, new(30, Vector3.UnitX, 25), wolf.Id());
        worlds.Run(.5f);
        Assert.Equal(70, deer.hp);
    }

    /// <summary>
    /// A player's wolf snaps once in three quarters of a second. However late its bites come, they count, and no faster ones, even if he
    /// has brought several wolves.
    /// </summary>
    [Theory]
    [InlineData(1, .76f, 5, 5)]
    [InlineData(1, .1f, 30, 8)]
    [InlineData(5, .1f, 30, 8)]
    public void A_player_bites_as_fast_as_one_wolf_can(int wolves, float pause, int bites, int counted)
    {
        using var worlds = new Worlds(Cast.Content());
        var (ash, birch) = (worlds.Join("Ash"), worlds.Join("Birch", quality: new(.2f, .1f, .03f, Seed: 8)));
        var victim = ash.Create("Wolf");
        var pack = Enumerable.Range(0, wolves).Select(i => birch.Create("Wolf", new(i, 0, 2))).ToArray();
        worlds.Run(1);
        for (var i = 0; i < bites; i++)
        {
            Strike(pack[i % wolves], victim.In(birch)!, 5);
            worlds.Run(pause);
        }
        worlds.Run(3);
        Assert.Equal(100 - 5 * counted, victim.hp);
    }

    [Fact]
    public void A_wolf_bites_as_hard_as_it_can()
    {
        using var worlds = new Worlds(Cast.Content());
        var (ash, birch) = (worlds.Join("Ash"), worlds.Join("Birch"));
        var (victim, wolf) = (ash.Create("Wolf"), birch.Create("Wolf", new(0, 0, 2)));
        worlds.Run(1);
        victim.hp = victim.hp_max = 2000;
        Strike(wolf, victim.In(birch)!, 9999);
        worlds.Run(1);
        var usual = 2000 - victim.hp;
        wolf.In(ash)!.Data.damage *= 10;
        Strike(wolf, victim.In(birch)!, 9999);
        worlds.Run(1);
        Assert.InRange(usual, 30, 60);
        Assert.Equal(2000 - 11 * usual, victim.hp);
    }

    /// <summary>Each bite leaves a stain, and the relay keeps only so many things of one player.</summary>
    [Fact]
    public void Who_runs_the_beast_of_a_great_hunt_can_be_born_again()
    {
        using var worlds = new Worlds(Cast.Whole_Game());
        var ash = worlds.Join("Ash");
        var beast = ash.Room.SpawnForRoom("Extra Buffalo")!.Need<Extra>();
        beast.hp = beast.hp_max = 1e6f;
        var pack = Enumerable.Range(0, 12).Select(i => worlds.Join($"Hunter{i}")).ToArray();
        var wolves = pack.Select(static world => world.Create("Wolf", new(0, 0, 3))).ToArray();
        worlds.Run(1);
        const int Bites = 12; // in less than ten seconds, after which the first stains vanish
        for (var bite = 0; bite < Bites; bite++)
        {
            for (var i = 0; i < pack.Length; i++)
                Strike(wolves[i], beast.In(pack[i])!, 10);
            worlds.Run(.76f);
        }
        Assert.Equal(Bites * pack.Length * 10, beast.hp_max - beast.hp);

        var wolf = ash.Create("Wolf", new(0, 0, 9));
        worlds.Run(.5f);
        Assert.NotNull(wolf.In(pack[0]));
    }

    /// <summary>What burns or falls was laid by the one who ran the beast then, and harms while somebody else runs it.</summary>
    [Theory]
    [InlineData(0, .02f, false)]
    [InlineData(.2f, .1f, false)]
    [InlineData(.2f, .1f, true)]
    public void A_deed_outlasts_a_change_of_hands(float loss, float delay, bool isOfMaster)
    {
        using var worlds = new Worlds(Cast.Content());
        World[] pack = [.. new[] { "Ash", "Birch", "Cedar" }.Select(
            (name, i) => worlds.Join(name, quality: new(loss, delay, delay / 3, Seed: i + 5)))];
        var buffalo = pack[0].Room.SpawnForRoom("Extra Buffalo")!.Need<Extra>();
        var wolf = pack[1].Create("Wolf", new(0, 0, 3));
        if (!isOfMaster)
            buffalo.Get<NetView>()!.Give_To(pack[0].Room.Connection.Players[2]);
        worlds.Run(1);
        var (before, now) = isOfMaster ? (pack[0], pack[2]) : (pack[2], pack[0]);
        void Strikes(World world) => Strike(buffalo.In(world)!, wolf.In(world)!, 7);
        if (isOfMaster)
            before.Room.Connection.GiveMasterTo(before.Room.Connection.Players[2]);
        else
            buffalo.In(before)!.Get<NetView>()!.Give_To(before.Room.Connection.Players[0]);
        Strikes(before);
        worlds.Run(3);
        Strikes(before);
        Strikes(now);
        worlds.Run(10);
        Assert.Equal(100 - 3 * 7, wolf.hp);

        // But not for ever.
        Strikes(before);
        worlds.Run(2);
        Assert.Equal(100 - 3 * 7, wolf.hp);
    }

    [Fact]
    public void The_killer_shares_with_those_of_his_species_who_helped()
    {
        using var world = new World(Cast.Content());
        Extra[] wolves = [.. new[] { Snow, Snow, Snow, Wild, Snow }.Select(species => world.Create_Wolf(species))];
        var buffalo = world.Create("Buffalo");
        (buffalo.Data.anti_experience, buffalo.Data.anti_point) = (100, 10);
        world.Run(.1f);
        buffalo.hp = 40;
        world.Record.USER_POINT = 0;
        foreach (var wolf in wolves[..4].Reverse())
            Strike(wolf, buffalo, 10);
        Assert.Equal(AnimalState.Death, buffalo._characterState);
        Assert.Equal([102, 35, 35, 0, 0], wolves.Select(static wolf => wolf.Get<Progress>()!.user_ex));
        Assert.Equal(10 + 3 + 3, world.Record.USER_POINT); // all of them belong to this client
    }

    [Theory]
    [InlineData(false, 100, 100, 0)] // the whole species of who struck last
    [InlineData(true, 100, 100, 100)]
    public void Some_bosses_reward_many(bool everybody, int killer, int ally, int stranger)
    {
        using var world = new World(Cast.Content());
        Extra[] wolves = [.. new[] { Snow, Snow, Wild }.Select(species => world.Create_Wolf(species))];
        var boss = world.Create("Buffalo");
        boss.Data.anti_experience = 100;
        world.Run(.1f);
        var rewards = boss.Get<Damage_Controller>()!;
        if (everybody)
            rewards.Last_Damager();
        else
            rewards.Last_DamagerALL(wolves[0].Id());
        Assert.Equal([killer, ally, stranger], wolves.Select(static wolf => wolf.Get<Progress>()!.user_ex));
    }

    /// <summary>The client that runs the boss is gone a moment after it died there, and nobody has heard of its last state.</summary>
    [Theory]
    [InlineData(Rewarded.Species, 100, 100)]
    [InlineData(Rewarded.Killer, 101, 51)] // and a helper
    public void Whoever_fought_is_rewarded_once_though_the_master_vanishes(Rewarded who, int killer, int other)
    {
        using var worlds = new Worlds(Cast.Content());
        World[] pack = [worlds.Join("Ash"), worlds.Join("Birch"), worlds.Join("Cedar")];
        var boss = pack[0].Room.SpawnForRoom("Extra Buffalo")!.Need<Extra>();
        boss.Data.anti_experience = 100;
        worlds.Run(1);
        Extra[] wolves = [.. pack.Select(static world => world.Create_Wolf(Snow))];
        worlds.Run(1);
        foreach (var world in pack)
        {
            boss.In(world)!.Data.anti_experience = 100;
            foreach (var wolf in wolves)
                wolf.In(world)!.Data.wolf = Snow;
        }

        Strike(wolves[2], boss.In(pack[2])!, 10);
        Strike(wolves[1], boss.In(pack[1])!, 10);
        worlds.Run(.1f);
        boss.Get<Damage_Controller>()!.Reward(who, wolves[1].Id());
        pack[0].Tick();
        worlds.Vanish(pack[0]);
        worlds.Run(1);
        var heir = pack[1..].Single(static world => world.Room.IsMaster);
        Strike(wolves[2], boss.In(pack[2])!, 1000);
        worlds.Run(1);
        Assert.Equal(AnimalState.Death, boss.In(heir)!._characterState);
        Assert.Equal([killer, other], wolves[1..].Select(static wolf => wolf.Get<Progress>()!.user_ex));
    }

    [Theory]
    [InlineData(null, "", 100)]
    [InlineData(1.5f, "23", 450)]
    [InlineData(0f, "", 0)]
    [InlineData(null, "20", 100)]
    [InlineData(null, "5", 100)]
    [InlineData(null, "party", 100)]
    public void Events_change_the_worth_of_a_kill(float? magnification, string code, float worth)
    {
        using var world = new World(Cast.Content());
        if (magnification is { } factor)
            world.Preferences.Set("EX_MAGNIFICATION", factor);
        world.Preferences.Set("EVENT_CODE", code);
        var deer = world.Create("Deer");
        deer.Data.anti_experience = 100;
        world.Tick();
        Assert.Equal(worth, deer.Data.anti_experience);
    }

    [Theory]
    [InlineData(1, 500)] // a fifth of its experience
    [InlineData(10, 1400)]
    public void Points_of_a_kill_are_the_same_on_days_of_an_event_and_less_than_its_summons_cost(int hunters, int points)
    {
        using var world = new World(Cast.Whole_Game());
        world.Preferences.Set("EVENT_CODE", "29");
        world.Record.USER_POINT = 0;
        Extra[] wolves = [.. Enumerable.Range(0, hunters).Select(_ => world.Create_Wolf(Snow))];
        var summon = Summon.All.First(static one => one.Templates.Contains("Buffalo"));
        var buffalo = world.Room.SpawnForRoom("Buffalo")!.Need<Animal>();
        world.Run(.1f);
        buffalo.hp = hunters;
        foreach (var wolf in wolves)
            Damage_Controller.Send_doHitReaction(0, buffalo.Object, new(20, Vector3.UnitX, 1), wolf.Id());
        Assert.Equal(points, world.Record.USER_POINT); // all of them belong to this client
        Assert.InRange(summon.Price, points + 1, int.MaxValue);
    }

    sealed class Player : Component, IPlayerBody
    {
        public float hp { get; set; } = 3;
        public float hp_max { get; private set; } = 100;
        public Needs? Needs => null;
        public void Set_Ability() => hp_max += 10;
        public void Start_Dissolve() => Object.Remove();
    }

    [Fact]
    public void Experience_lifts_over_several_levels_and_heals()
    {
        using var world = new World(Cast.Content());
        var wolf = world.Create("Wolf").Get<Progress>()!;
        var player = wolf.Object.Add<Player>();
        Gain(3000); // before the account has been read
        Assert.Equal((0, 0, false), (wolf.user_level, wolf.user_ex, world.Preferences.Has("USER_LEVEL")));
        wolf.Set_User("Ash", 1, 1000, 5);
        Assert.Equal((3, 580, 4420), (wolf.user_level, wolf.user_ex, wolf.user_ex_next));
        Assert.Equal((110, 3), (player.hp, world.Preferences.Int("USER_LEVEL")));
        world.Preferences.Set("USER_BOOSTER", true);
        Gain(37.9f);
        Assert.Equal(580 + 75, wolf.user_ex);
        wolf.Net_Set_Experience(last_damager: true, Animals_Group.wolf, 0, .7f);
        Assert.Equal((6, 1, 0), (wolf.user_honor, world.Preferences.Int("USER_KILL"), world.Preferences.Int("USER_POINT")));
        Gain(float.MaxValue);
        Assert.InRange(wolf.user_level, 4, 500);

        void Gain(float ex) => wolf.Net_Set_Experience(last_damager: false, Animals_Group.deer, ex, 0);
    }
}
