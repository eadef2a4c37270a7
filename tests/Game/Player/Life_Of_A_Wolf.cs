using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Scenarios;

namespace Pawstead.Tests;

/// <summary>A wolf alone: what it can do, what it needs, and what the account keeps of it.</summary>
public class Life_Of_A_Wolf
{
    [Theory]
    [InlineData(.1f, "Snap")]
    [InlineData(.3f, "Bite")]
    [InlineData(.5f, "Lunge")]
    [InlineData(.9f, "Leap")]
    public void The_longer_the_button_is_held_the_harder_the_blow(float held, string blow)
    {
        using var world = new World(Den.Content);
        var wolf = world.Be_Born();
        var deer = world.Room.SpawnForRoom(Den.Deer, new(0, 0, 1.8f))!.Need<Extra>();
        world.Input.Set(Key.Space, true);
        world.Run(held);
        world.Input.Set(Key.Space, false);
        world.Run(.2f);
        Assert.StartsWith(blow, wolf.Get<Animator>()!.StateName);
        world.Run(1.5f);
        Assert.Equal(10, deer.hp_max - deer.hp, .02f);
        Assert.Equal(AnimalState.Idle, wolf._characterState);
    }

    [Theory]
    [InlineData(.05f, 2.2f, true)]
    [InlineData(.05f, 3.5f, false)]
    [InlineData(.3f, 3, true)]
    [InlineData(.9f, 4, true)]
    [InlineData(.9f, 5, false)]
    public void From_a_stand_its_teeth_touch_whom_they_hurt(float held, float away, bool hurts)
    {
        using var world = new World(Den.Content);
        var wolf = world.Be_Born();
        var deer = world.Room.SpawnForRoom(Den.Deer, new(0, 0, away), Angles.Turn(90))!.Need<Extra>();
        world.Run(.5f);
        world.Input.Set(Key.Space, true);
        world.Run(held);
        world.Input.Set(Key.Space, false);
        for (var i = 0; i < 60 && deer.hp == deer.hp_max; i++)
            world.Tick();
        Assert.Equal(hurts, deer.hp < deer.hp_max);
        var skeleton = wolf.Get<Skeleton>()!;
        var teeth = skeleton.WorldPosition(skeleton.Joint("jaw")) + wolf.Object.Forward * .1f;
        if (hurts)
            Assert.True(Vector3.Distance(deer.Get<ActiveRagdoll>()!.NearestBone(teeth).Body.Position, teeth) < .4f);
    }

    [Theory]
    [InlineData(Key.G, "Diging")]
    [InlineData(Key.U, "Pissing")]
    [InlineData(Key.H, "Howling")]
    public void What_is_asked_of_a_running_wolf_it_does_when_it_stands(Key key, string done)
    {
        using var world = new World(Den.Content);
        var wolf = world.Be_Born();
        world.Input.Set(Key.W, true);
        world.Run(1);
        world.Input.Set(Key.W, false);
        if (key == Key.H)
            world.Input.Tap(key);
        else
            world.Input.Set(key, true);
        world.Run(1.2f);
        Assert.Equal(done, wolf.Tag());
    }

    [Theory]
    [InlineData("Player_Snow_Wolf", 1, 0, 0, 10, 100.24f)]
    [InlineData("Player_Wild_Wolf", 1, 0, 0, 13, 100.24f)]
    [InlineData("Player_Mountain_Wolf", 10, 5, 0, 10, 161)]
    [InlineData("Player_Mountain_Wolf", 10, 5, 1, 11, 209.3f)]
    public void Level_stats_species_and_guild_make_it_strong(string template, int level, int health, int guild, float damage, float hp)
    {
        using var world = new World(Den.Content);
        world.Preferences.Set("USER_LEVEL", level);
        world.Preferences.Set("USER_GUILD_LEVEL", guild);
        var wolf = world.Be_Born(template);
        wolf.Callback_GetUserStat_Char(new($"0☏0☏20000000☏0☏0☏{health}☏0☏0☏0☏0"));
        var data = wolf.Get<Animal_Data>()!;
        Assert.Equal((damage, 20000000), (data.damage, wolf.Get<Progress>()!.user_ex));
        Assert.Equal(hp, wolf.hp_max, .01f);
    }

    [Fact]
    public void What_it_has_won_is_never_stored_for_the_wolf_before()
    {
        using var world = new World(Den.Content);
        world.Preferences.Set("UPDATE", true);
        world.Preferences.Set("UPDATE_NAME", "Ash");
        var wolf = world.Be_Born();
        Assert.True(world.Preferences.Bool("UPDATE"));
        wolf.Callback_GetUserStat_Char(new("0☏0☏340☏0☏0☏0☏0☏0☏0☏9"));
        Assert.False(world.Preferences.Bool("UPDATE"));
    }

    [Theory]
    [InlineData("1000☏Success", 60)]
    [InlineData("Err☏90000", 10)]
    public void A_gift_of_points_is_taken_once(string stored, int points)
    {
        using var world = new World(Den.Content);
        world.Preferences.Set("USER_NAME", "Ash");
        var wolf = world.Be_Born();
        for (var visit = 0; visit < 2; visit++)
        {
            // The event's list still has it: clearing that failed.
            wolf.Callback_GetUserStat_Char(new($"{(visit == 0 ? 10 : points)}☏50☏0☏0☏0☏0☏0☏0☏0☏0"));
            if (visit == 0)
                wolf.Callback_SetPoint(new(stored));
            Assert.Equal(visit == 0 ? points : 60, world.Preferences.Int("USER_POINT"));
        }
    }

    [Theory]
    [InlineData("Err☏90000", null, null)] // what was not read is not written over
    [InlineData("50☏1☏2☏3", null, null)]
    [InlineData("50☏NaN☏2☏3☏90☏4", null, null)]
    [InlineData("Err☏90001", 100f, 100f)]
    [InlineData("50☏1☏2☏3☏90☏4", 50f, 90f)]
    [InlineData("500☏1☏2☏3☏0☏4", 100f, 1f)] // nobody begins dead
    public void It_goes_on_as_the_account_knows_it(string reply, float? hungry, float? hp)
    {
        using var world = new World(Den.Content);
        var wolf = world.Be_Born();
        wolf.Callback_GetCondition(new(reply));
        Assert.Equal((hungry, hp), (wolf.Needs?.hungry, wolf.Needs?.hp));
    }

    [Theory]
    [InlineData("Deer", "", "Deer")]
    [InlineData("Wolf_BackLeg1", "", "Wolf_BackLeg1")]
    [InlineData("Deer", "Birch", null)] // another character of this player carried it
    [InlineData("Buffalo", "", null)]
    [InlineData("Player_Wild_Wolf", "", null)]
    [InlineData("Check_Room", "", null)]
    [InlineData("Nothing", "", null)]
    public void What_it_carried_comes_along_to_the_next_scene(string carried, string carrier, string? found)
    {
        using var world = new World(Den.Content);
        world.Preferences.Set("CAPTURE_NAME", carried);
        world.Preferences.Set("CAPTURE_USER_NAME", carrier);
        world.Preferences.Set("CAPTURE_INDEX", 4);
        world.Preferences.Set("CAPTURE_WEIGHT", 7);
        var wolf = world.Be_Born();
        world.Run(3);
        Assert.Equal((found, found == null ? null : 7f), (wolf.Carried?.Template, wolf.Carried?.Need<Animal_Data>().weight_experience));
        Assert.Equal(found ?? "", world.Preferences.Text("CAPTURE_NAME"));
    }

    [Theory]
    [InlineData("Rabbit")]
    [InlineData("DoeDeer")]
    [InlineData("FawnDeer")]
    public void Live_prey_keeps_its_health_from_scene_to_scene(string prey)
    {
        using var world = new World(Den.Content);
        world.Preferences.Set("CAPTURE_NAME", prey);
        world.Preferences.Set("CAPTURE_WEIGHT", 4);
        world.Preferences.Set("CAPTURE_HP", 7);
        var wolf = world.Be_Born();
        world.Run(3);
        var carried = wolf.Carried!.Need<Animal>();
        Assert.Equal((prey, 7, false), (carried.Object.Template, (int)carried.hp, carried._characterState == AnimalState.Death));
        // Ready for the next journey.
        Assert.Equal((prey, 7), (world.Preferences.Text("CAPTURE_NAME"), world.Preferences.Int("CAPTURE_HP")));
    }

    [Theory]
    [InlineData("Deer", true)]
    [InlineData("Lioness", false)]
    [InlineData("Polar_Bear_Baby", false)]
    public void It_picks_up_what_it_can_drag_along(string dead, bool carried)
    {
        using var world = new World(Den.Content);
        var body = world.Room.Spawn(dead, new(0, 0, 10))!.Need<Animal>();
        world.Tick();
        body.Set_Death();
        world.Run(4);
        var place = body.Get<Animal_Data>()!.Place with { Y = 0 };
        var wolf = world.Be_Born(at: place - new Vector3(0, 0, 1));
        world.Run(.5f);
        Assert.Equal((AnimalState.Eating, carried), (wolf._characterState, wolf.May_Pick_Up));
        world.Input.Tap(Key.Space);
        world.Run(.5f);
        Assert.Equal((carried ? body.Object : null, carried ? dead : ""), (wolf.Carried, world.Record.CAPTURE_NAME));
        // What is held fast somewhere slips from its jaws.
        wolf.Get<Captured>()!.Take(body.Get<ActiveRagdoll>()!.Bones[0]);
        body.Get<ActiveRagdoll>()!.Bones[0].Body.Kinematic = true;
        world.Input.Set(Key.S, true);
        world.Run(6);
        Assert.Null(wolf.Carried);
    }

    [Theory]
    [InlineData(BodyRegion.LeftElbow, 1.1f, "Wolf_FrontLeg2")]
    [InlineData(BodyRegion.LeftKnee, 1.1f, "Wolf_BackLeg1")]
    [InlineData(BodyRegion.LeftKnee, .8f, null)] // a shorter press lifts the body, which is too heavy
    [InlineData(BodyRegion.Chest, 1.1f, null)]
    public void It_tears_the_leg_that_it_eats_from_off_a_dead_wolf(BodyRegion eaten, float held, string? torn)
    {
        using var world = new World(Den.Content);
        var dead = world.Room.Spawn("Player_Wild_Wolf", new(0, 0, 20))!.Need<Player_Wolf>();
        dead.create_player_flag = false;
        world.Tick();
        dead.Set_Death();
        world.Run(3);
        var bones = dead.Get<ActiveRagdoll>()!.Bones;
        var part = bones.First(bone => bone.Region == eaten).Body.Position;
        // From the side of its paws, or from behind its back.
        var leg = (bones[5].Body.Position - bones[4].Body.Position) with { Y = 0 };
        var aside = Vector3.Normalize(eaten == BodyRegion.Chest ? -leg : leg);
        var wolf = world.Be_Born(at: (part + .8f * aside) with { Y = 0 }, yaw: Angles.YawOf(-aside));
        world.Run(.5f);
        Assert.Equal(AnimalState.Eating, wolf._characterState);
        world.Input.Set(Key.Space, true);
        world.Run(held);
        world.Input.Set(Key.Space, false);
        world.Run(.5f);
        Assert.Equal(torn, wolf.Carried?.Template);
        Assert.Equal(torn == null ? 0 : 2, bones.Count(dead.Get<ActiveRagdoll>()!.IsLost)); // with its lower half
        if (wolf.Carried is { } load)
            Assert.InRange(Vector3.Distance(load.Need<ActiveRagdoll>().Bones[0].Body.Position, wolf.Object.Position), .3f, 1.6f);
        world.Run(30);
        Assert.Null(wolf.Carried);
    }

    [Theory]
    [InlineData(-35, true)]
    [InlineData(-12, false)] // too short a run: it bites on by touch
    public void After_a_long_run_it_leaps_at_large_prey(float start, bool leaps)
    {
        using var world = new World(Den.Content);
        var wolf = world.Be_Born(at: new(0, 0, start));
        var buffalo = world.Room.SpawnForRoom("Buffalo", default, Angles.Turn(90))!;
        world.Run(.1f);
        buffalo.Need<Buffolo>().Enabled = buffalo.Need<NavAgent>().Enabled = false;
        foreach (var key in new[] { Key.Space, Key.LeftShift, Key.W })
            world.Input.Set(key, true);
        var leapt = false;
        for (var i = 0; i < 600 && !wolf.Hangs; i++)
        {
            world.Tick();
            leapt |= wolf._characterState == AnimalState.JumpBite;
        }
        Assert.Equal((leaps, buffalo), (leapt, wolf.Get<HangOn>()!.Held));
    }

    [Fact]
    public void Running_makes_hungry_and_thirsty()
    {
        using var world = new World(Den.Content);
        var wolf = world.Be_Born();
        world.Run(20);
        var (hungry, thirst) = (wolf.hungry, wolf.thirst);
        Assert.InRange(hungry, 99.7f, 99.8f);
        world.Input.Set(Key.W, true);
        world.Input.Set(Key.LeftShift, true);
        world.Run(10);
        Assert.InRange(hungry - wolf.hungry, .4f, .51f);
        Assert.InRange(wolf.thirst - thirst, .6f, .71f);
    }

    [Theory]
    [InlineData("Deer", 8, true)]
    [InlineData("Hyena", 60, true)]
    [InlineData("Hyena", 20, false)]
    public void A_full_bladder_empties_itself_where_no_hunter_is_near(string other, float away, bool relieves)
    {
        using var world = new World(Den.Content);
        var wolf = world.Be_Born();
        var neighbour = world.Room.SpawnForRoom(other, new(0, 0, away))!;
        world.Tick();
        neighbour.Get<Animal>()!.Enabled = false;
        wolf.Set_Pee(100);
        world.Run(3);
        Assert.Equal(relieves, wolf.Tag() == "Pissing");
        if (!relieves)
            return;
        // Whoever wants to walk is not held.
        world.Input.Set(Key.W, true);
        world.Run(.4f);
        Assert.Equal(AnimalState.Walking, wolf._characterState);
        world.Input.Set(Key.W, false);
        wolf.Set_Pee(100);
        world.Run(20);
        Assert.Equal((0, AnimalState.Idle), (wolf.urine, wolf._characterState));
    }

    [Fact]
    public void It_is_spared_at_first_then_hurt_and_falls_and_rises()
    {
        using var world = new World(Den.Content);
        var wolf = world.Be_Born();
        wolf.Get<Animal_Data>()!.defence = 50;
        Strike(30);
        Assert.Equal(100, wolf.hp);
        world.Run(10);
        Strike(30);
        Assert.Equal(80, wolf.hp);
        Assert.Equal(BodyState.Ragdoll, wolf.Get<ActiveRagdoll>()!.State);
        world.Run(6);
        Assert.Equal((BodyState.Animated, AnimalState.Idle), (wolf.Get<ActiveRagdoll>()!.State, wolf._characterState));
        world.Run(1);
        Strike(200);
        Assert.Equal((AnimalState.Death, "Carcass"), (wolf._characterState, wolf.Object.Tag));

        void Strike(float damage) => Damage_Controller.Send_doHitReaction(0, wolf.Object, new(80, Vector3.UnitX, damage));
    }

    [Fact]
    public void Thrown_on_top_of_something_it_gets_up_there()
    {
        const float height = 2.5f;
        using var world = new World(Den.Content);
        var wolf = world.Be_Born();
        world.Run(6); // nothing throws a newcomer over
        var back = world.Make("Back of a giant");
        back.Layer = Layer.Animals;
        var solid = back.Add<Collider>();
        solid.NeverMoves = true;
        solid.Shape = Shape.Box(new(6, height, 6), new(20, height / 2, 0));
        wolf.Get<Damage_Controller>()!.StartRagdoll();
        world.Run(.1f);
        wolf.Get<ActiveRagdoll>()!.Bones[0].Body.Position = new(20, height + .6f, 0);
        world.Run(.9f);
        Assert.True(wolf.Get<Ragdoll>()!.Is_Down);
        world.Run(7);
        Assert.False(wolf.Get<Ragdoll>()!.Is_Down, $"It lies at {wolf.Get<ActiveRagdoll>()!.Bones[0].Body.Position}.");
        back.Remove();
        world.Run(2);
        Assert.Equal((0, AnimalState.Idle), (MathF.Round(wolf.Object.Position.Y, 1), wolf._characterState));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Its_head_stays_above_water_where_it_walks_in_over_a_steep_bank(bool runs)
    {
        using var world = new World(Den.Content);
        world.Load("Pawstead Habitat Mountain Wolf");
        world.Run(1);
        var middle = Vector3.Zero;
        for (var x = -150; x < 150; x += 2)
            for (var z = -150; z < 150; z += 2)
                if (world.Land.WaterDepth(x, z) > world.Land.WaterDepth(middle.X, middle.Z))
                    middle = new(x, 0, z);
        var shore = middle;
        while (world.Land.WaterDepth(shore.X, shore.Z) > 0)
            shore.Z++;
        var wolf = GameManager.In(world).player!.Need<Player_Wolf>();
        wolf.Object.Position = world.Land.Grounded(shore + new Vector3(0, 0, runs ? 8 : 2));
        wolf.Object.Yaw = 180;
        world.Camera!.Object.Send("Set_originRotation", new Vector2(180, 17));
        world.Input.Set(Key.W, true);
        world.Input.Set(Key.LeftShift, runs);
        var skeleton = wolf.Get<Skeleton>()!;
        for (var i = 0; i < 600; i++)
        {
            world.Tick();
            var head = skeleton.WorldPosition(skeleton.Joint("head"));
            Assert.True(head.Y - world.Land.OnSurface(head).Y > .15f, $"{head} after {i / 60f} s");
        }
        Assert.Equal(AnimalState.Swimming, wolf._characterState);
    }
}
