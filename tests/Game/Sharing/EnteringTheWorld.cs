using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Tests;

/// <summary>How players come into the same room, what they find there, and how it is kept in order.</summary>
public class EnteringTheWorld
{
    const string Habitat = "Pawstead Habitat Snow Wolf", Hall = "Pawstead Agit Snow", Home = "Pawstead Home", Title = "Pawstead Main";

    sealed class Place(string name) : Scene, IPlace
    {
        public override string Name => name;
        public Territory Territory { get; } = Atlas.Territory_Of(name) ?? new(name, default);

        public override void Build(World world)
        {
            if (name == Title)
                return;
            world.Make("Master_Join").Add<Master_Join>();
            foreach (var species in new[] { "Snow", "Mountain", "Wild" })
            {
                var root = world.Make("Respawn");
                root.Tag = $"Respawn {species} Wolf";
                for (var i = 0; i < 3; i++)
                    root.AddChild($"{i}", new(species.Length, 0, 10 + i));
            }
        }
    }

    static Content With_Places()
    {
        var content = new Content();
        content.Add(new Loading_Scene(Cast.Creatures));
        content.Add_Shared("Check_Room", static thing => thing.Add<Check_Room>());
        content.Add_Shared("Check_Server_Performance", static thing => thing.Add<Check_Server_Performance>());
        foreach (var name in new[] { Habitat, Hall, Home, Title })
            content.Add(new Place(name));
        foreach (var name in new[] { "Player_Snow_Wolf", "Player_Mountain_Wolf", "Player_WolfCub" })
            content.Add_Shared(name, static thing =>
            {
                thing.Add<Animal_Data>();
                thing.Add<Progress>().user_ex_next = 400;
                thing.Add<Own_Body>();
                thing.Add<Net_Place>();
            });
        return content;
    }

    sealed class Own_Body : Component, IPlayerBody
    {
        public float hp { get; set; } = 77.7f;
        public float hp_max => 100;
        public Needs? Needs => new(50, 60, 1, 2, hp, 3);
        public void Set_Ability() { }
        public void Start_Dissolve() { }

        protected override void Begin()
        {
            if (Get<NetView>()!.IsMine)
                GameManager.In(World).player = Object;
        }
    }

    internal static World Enter(Worlds worlds, string scene, string name, Action<Preferences>? character = null)
    {
        var world = worlds.Add();
        world.Room.Road = worlds.Relay.Connect;
        world.Preferences.Set("USER_NAME", name);
        character?.Invoke(world.Preferences);
        world.Load(scene);
        worlds.Run(1);
        return world;
    }

    static string[] Named(World world, string what) =>
        [.. world.Objects.Select(static thing => thing.Name).Where(name => name.StartsWith(what))];

    static IEnumerable<string> Company(World world) => world.Room.Connection.Players.Select(static player => player.Nickname);

    [Fact]
    public void Players_of_a_habitat_meet_as_wolves_of_their_species()
    {
        using var worlds = new Worlds(With_Places());
        byte[] sizes = [3, 5];
        var ash = Enter(worlds, Habitat, "Ash", saved => saved.Set("MAP_JOIN_COUNT", sizes));
        var birch = Enter(worlds, Habitat, "Birch", static saved => saved.Set("USER_SPECIES", 1));
        var cedar = Enter(worlds, Habitat, "Cedar", static saved => saved.Set("USER_WOLFCUB", true));
        var fourth = Enter(worlds, Habitat, "Dogwood");

        Assert.All([ash, birch, cedar], world =>
        {
            Assert.Equal(["Ash", "Birch", "Cedar"], Company(world));
            Assert.Equal(["Player_Snow_Wolf", "Player_Mountain_Wolf", "Player_WolfCub"], Named(world, "Player"));
            Assert.Equal(["Check_Server_Performance", "Check_Room"], Named(world, "Check"));
        });
        Assert.Equal(["Dogwood"], Company(fourth));
        Assert.Equal(1, birch.Room.Me.Properties.Get("USER_SPECIES").AsInt);
        var wolf = ash.FindNamed("Player_Mountain_Wolf")!.Position;
        Assert.True(wolf is { X: 8, Z: >= 10 and <= 12 }, $"{wolf} is no place for a mountain wolf");
    }

    [Fact]
    public void One_follows_a_friend_into_his_room()
    {
        using var worlds = new Worlds(With_Places());
        Enter(worlds, Habitat, "Ash");
        var friend = worlds.Add();
        friend.Room.Connection.Connect(worlds.Relay.Connect(), Habitat, "", "Birch");
        worlds.Run(.1f);
        friend.Room.Connection.Create("far away", new() { Size = 2 });
        worlds.Run(.1f);

        var room = friend.Room.Connection.Name;
        var cedar = Enter(worlds, Habitat, "Cedar", saved => saved.Set("ROOM_NAME", room));
        Assert.Equal(["Birch", "Cedar"], Company(cedar));
        var late = Enter(worlds, Habitat, "Dogwood", saved => saved.Set("ROOM_NAME", room)); // which is full now
        Assert.Equal(["Ash", "Dogwood"], Company(late));
        Assert.Equal("", late.Record.ROOM_NAME);
    }

    /// <summary>Each of them has chosen another server.</summary>
    [Fact]
    public void Couples_meet_at_home_and_guilds_in_their_halls()
    {
        using var worlds = new Worlds(With_Places());
        World At_Home(string name, string partner, int gender) => Enter(worlds, Home, name, saved =>
        {
            saved.Set("USER_PARTNER", partner);
            saved.Set("USER_GENDER", gender);
            saved.Set("USER_REGION", name);
        });
        At_Home("Ash", "Birch", 0);
        At_Home("Cedar", "Dogwood", 0);
        Assert.Equal(["Ash", "Birch"], Company(At_Home("Birch", "Ash", 1)));

        World In_Hall(string name, string guild) => Enter(worlds, Hall, name, saved =>
        {
            saved.Set("USER_GUILD", guild);
            saved.Set("USER_REGION", name);
        });
        In_Hall("Elm", "Howlers");
        In_Hall("Fir", "Runners");
        var hall = In_Hall("Gorse", "Howlers").Room.Connection;
        Assert.Equal((2, 31, false, $"{Hall}_Howlers"), (hall.Players.Count, hall.Size, hall.IsVisible, hall.Name));
    }

    [Fact]
    public void Who_loses_the_connection_or_finds_no_place_is_back_at_the_title()
    {
        using var worlds = new Worlds(With_Places());
        var ash = Enter(worlds, Habitat, "Ash");
        var birch = Enter(worlds, Habitat, "Birch");
        GameManager.In(ash).player!.Need<Progress>().user_ex = 123;
        ash.Find<Master_Join>()!.pauseStatus_out = false;
        ash.Application.Pause();
        worlds.Run(.1f);
        Assert.Equal(Habitat, ash.Scene!.Name); // one pause is free: a picture is being chosen
        ash.Application.Pause();
        worlds.Arrive(ash, Title);
        Assert.Equal(["Player_Snow_Wolf"], Named(birch, "Player"));
        Assert.Equal((true, "Ash", 77, 60, 123), (ash.Preferences.Bool("UPDATE"), ash.Preferences.Text("UPDATE_NAME"),
            ash.Preferences.Int("USER_HP"), ash.Preferences.Int("USER_THIRST"), ash.Preferences.Int("USER_EX")));

        var elm = Enter(worlds, Hall, "Elm");
        elm.Room.Connection.SetDoors(open: false, visible: false);
        worlds.Run(.1f);
        worlds.Arrive(Enter(worlds, Hall, "Fir"), Title);
    }

    [Fact]
    public void Whose_computer_slept_is_back_in_the_same_room()
    {
        using var worlds = new Worlds(With_Places());
        var ash = Enter(worlds, Habitat, "Ash");
        Enter(worlds, Habitat, "Birch");
        worlds.Relay.Update(60);
        worlds.Run(.1f);
        ash.Room.Connection.Disconnect(); // the relay has given him up
        worlds.Arrive(ash, Travel.Journey);
        worlds.Arrive(ash, Habitat);
        worlds.Run(1);
        Assert.Equal(["Birch", "Ash"], Company(ash));
        Assert.False(ash.Record.CONNECTION_LOST);
    }

    [Fact]
    public void The_fastest_machine_becomes_master_and_the_room_ages_on()
    {
        using var worlds = new Worlds(With_Places());
        var ash = Enter(worlds, Habitat, "Ash");
        var birch = Enter(worlds, Habitat, "Birch");
        var cedar = Enter(worlds, Habitat, "Cedar");
        var forger = Enter(worlds, Habitat, "Forger");
        (ash.DrawnFrames, birch.DrawnFrames, cedar.DrawnFrames, forger.DrawnFrames) = (30, 45, 50, 60);
        forger.Room.Connection.Objects.First(static thing => thing.Template == "Check_Server_Performance")
            .Call("Net_Performance_Result", To.Others, "no number");
        worlds.Run(45);
        Assert.True(cedar.Room.IsMaster && !ash.Room.IsMaster && !birch.Room.IsMaster);

        var age = cedar.Find<Check_Room>()!;
        Assert.InRange(age.create_time, 44, 49);
        age.close_time = age.create_time + 1;
        worlds.Run(2);
        Assert.Equal(4, ash.Room.Connection.Players.Count);
        Assert.Null(ash.Find<Check_Room>());
        Assert.Equal(["Dogwood"], Company(Enter(worlds, Habitat, "Dogwood")));
    }
}
