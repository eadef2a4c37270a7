/*
 * Fills a room with six made-up players over a relay inside the scenario and checks what the own
 * player sees of them. Each friend is a full RoomClient, and Company hands every step of the world
 * on to the relay and to them, so they stay alive while Steps waits. The own client must create
 * the room first, then the friends join it, and only then can their wolves spawn. Checks of the
 * screen draw the overlay into a recorder and search what was drawn.
 */
using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Scenarios;

/// <summary>
/// Other players stand before the wolf, near and far: who they are can be read over them, and who was bitten shows its wounds.
/// </summary>
public sealed class Names_Of_A_Pack(CreatureLibrary creatures) : Scenario(creatures)
{
    /// <summary>
    /// The order counts: the first five stand near enough for their names to show, and the last, 33
    /// ahead, does not. Among them are a name in another script, one with markup that must stay
    /// plain text, an empty colour and an empty guild.
    /// </summary>
    static readonly (string Name, string Colour, string Guild, Vector3 At)[] pack =
    [
        ("Nightfrost", "#7fd4ff", "Moon", new(-2.2f, 0, 4)), ("달빛늑대", "#ff9ac2", "", new(1.8f, 0, 5)),
        ("<b>Bramble</b>", "", "Moon", new(-4.5f, 0, 11)), ("Coal", "#1c1c22", "Ember", new(3.5f, 0, 12)),
        ("Farwind", "#ffd75e", "Ember", new(-1, 0, 20)), ("Beyond", "#ffffff", "Moon", new(4, 0, 33)),
    ];

    readonly Relay relay = new();
    /// <summary>
    /// Empty until Steps fills it, so the callback in Set_Stage may run before anybody has
    /// connected.
    /// </summary>
    readonly List<RoomClient> friends = [];

    protected override void Set_Stage()
    {
        base.Set_Stage();
        World.Make("Friends").Add<Company>().Play = dt =>
        {
            // The relay goes first, so that what it passes on in this step can reach the friends
            // in the same step.
            relay.Update(dt);
            foreach (var friend in friends)
                friend.Receive(dt);
        };
    }

    protected override IEnumerator<float> Steps()
    {
        var room = World.Room.Connection;
        room.Connect(relay.Connect(), Name, "us", "Moonpaw", Card("#f0a63c", "Moon"));
        while (!room.IsConnected)
            yield return 0;
        // The room bears the scenario's name, and the friends join by that name, so it has to
        // exist before they try.
        room.JoinOrCreate(Name, new());
        while (!room.HasJoined)
            yield return 0;
        World.Add_Player();
        foreach (var (name, colour, guild, _) in pack)
        {
            var friend = new RoomClient();
            friends.Add(friend);
            friend.Connect(relay.Connect(), Name, "us", name, Card(colour, guild));
        }
        // Gives the friends' connections time to stand before they ask to join. Nothing here waits
        // for IsConnected on them.
        yield return .5f;
        foreach (var friend in friends)
            friend.Join(Name);
        // The others wait for the state of each newcomer's wolf, which these never send.
        while (!friends.TrueForAll(static friend => friend.HasJoined))
            yield return 0;
        // Zip pairs by position, which fits because the friends were added in the order of the
        // pack.
        foreach (var (friend, one) in friends.Zip(pack))
            friend.Spawn("Player_Mountain_Wolf", one.At, Angles.Turn(150));
        var deer = World.Room.SpawnForRoom("Extra Deer", new(2.6f, 0, 8), Angles.Turn(-70))!;
        yield return 2;

        // Drawn once, so the next checks all judge the same picture.
        var shown = Look();
        Check("the names stand there as they were typed",
            pack[..5].All(one => shown.Find(one.Name) != null) && shown.Find("Moonpaw") != null);
        Check("in the colours of their players", shown.Find("Nightfrost")!.Value.Colour is { Red: 0x7f, Green: 0xd4, Blue: 0xff });
        Check("but not of those too far away", shown.Find("Beyond") == null);
        Check("no wounds show yet", !Shows_Wounds(deer));

        var own = GameManager.In(World).player!.Get<NetView>()!.Id;
        // The last argument tells by its view id who strikes, here the own wolf. Two are struck,
        // but only the deer's wounds are looked at afterwards.
        foreach (var one in (ReadOnlySpan<SceneObject>)[deer, GameManager.In(World).families.First!])
            Damage_Controller.Send_doHitReaction(1, one, new(1, Vector3.UnitX, 10), own);
        yield return 1;
        Check("a bite shows what is left", Shows_Wounds(deer));
        // With the second before it, this makes 10.5 s since the bite.
        yield return 9.5f;
        Check("and is forgotten after a while", !Shows_Wounds(deer));

        var plates = new List<Character_Info>();
        World.FindAll(plates);
        // Only players are kept, because the check below reads the guild from the owner's
        // properties.
        plates.RemoveAll(static plate => plate.Get<IPlayerBody>() == null);
        foreach (var guild in (ReadOnlySpan<string>)["Moon", "Ember"])
            foreach (var plate in plates)
                plate.Get<NetView>()!.Call(nameof(Character_Info.Net_Update_Guild_Mark), To.All, guild, 2);
        // All calls come from the own client, which is of the guild Moon. Its mates go from 1 to
        // 2, those of Ember keep the 1 from their card although the call named their guild, and
        // whoever has no guild stays at 0.
        Check("only the own guild can be given a new mark", plates.TrueForAll(static plate =>
            plate.mark_count == plate.Get<NetView>()!.Owner!.Properties.Get("USER_GUILD").AsText switch { "Moon" => 2, "" => 0, _ => 1 }));
    }

    /// <summary>
    /// Without a guild the mark index is 0, otherwise 1. The last check in Steps counts on both.
    /// </summary>
    static PropertyTable Card(string colour, string guild) => new()
    {
        ["USER_NAME_COLOR"] = colour, ["USER_GUILD"] = guild, ["USER_GUILD_MARK_INDEX"] = guild == "" ? 0 : 1,
    };

    RecordingOverlay Look()
    {
        var seen = new RecordingOverlay();
        World.DrawOverlay(seen);
        return seen;
    }

    /// <summary>
    /// Takes a point 2 above the creature to the screen and looks for a box centred within 40 of
    /// it. If the point has no place on the screen the answer is false, just as if there were no
    /// wounds, so the creature must be in view.
    /// </summary>
    bool Shows_Wounds(SceneObject creature) =>
        World.Camera!.ToScreen(creature.ToWorld(new(0, 2, 0))) is { } above
        && Look().Marks.Exists(mark => mark.What == "Box" && Vector2.Distance(mark.Area.Centre, above) < 40);

    /// <summary>Lets the others' clients take part.</summary>
    sealed class Company : Component
    {
        /// <summary>
        /// Set_Stage sets this right after adding the component. A step before that would fail on
        /// null.
        /// </summary>
        public Action<float> Play = null!;

        protected override void Step(float dt) => Play(dt);
    }
}
