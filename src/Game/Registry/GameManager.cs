using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Knows who lives in the scene: every creature enters itself here when it begins, and asks here who is near. Once a second the lists
/// are cleared of the dead and sorted by their distance to this client's player.
/// </summary>
public sealed partial class GameManager : WorldService
{
    const float RefreshSeconds = 1;

    Every refresh = new(RefreshSeconds);
    readonly Limit stains = new(40, Blood_Stain.Lasts);
    SceneObject? own;
    bool knowsZones;

    /// <summary>Something to read for this player alone, such as what he has just won, and whose name stands before it.</summary>
    public event Action<string, string>? Told;

    /// <summary>Every player's wolf or cub.</summary>
    public Living_List players { get; } = new();

    /// <summary>Other players and creatures that side against this client's player, or with him.</summary>
    public Living_List enemies { get; } = new();
    public Living_List families { get; } = new();

    public Living_List herbivores { get; } = new();
    public Living_List predators { get; } = new();

    /// <summary>All that prey must fear, players too.</summary>
    public Living_List predatorsALL { get; } = new();

    public Living_List carcass { get; } = new();

    /// <summary>Points at which a large creature can be reached.</summary>
    public Living_List dragon_legs { get; } = new();

    public Living_List safeZones { get; } = new();

    /// <summary>Where animals drink.</summary>
    public Living_List thirstZones { get; } = new();

    /// <summary>Where players of each species arrive.</summary>
    readonly List<(Wolf_Type Species, SceneObject Place)> arrivals = [];

    /// <summary>Whom this player has recommended and reported since the program started.</summary>
    public List<string> user_recommend { get; } = [];
    public List<string> user_accusation { get; } = [];

    /// <summary>Whose proposal this player has refused, and when.</summary>
    public Dictionary<string, float> user_refused { get; } = [];

    /// <summary>This client's own wolf or cub. None after its death, until the next one is born.</summary>
    public SceneObject? player
    {
        get => own is { IsGone: true } ? null : own;
        set => own = value;
    }

    /// <summary>When each other player can bite again, by his number, and each wolf of this client, by its view.</summary>
    internal Dictionary<int, float> jaws { get; } = [];

    public Wolf_Type player_wolf_type { get; set; } = Wolf_Type.Snow_Wolf;

    /// <summary>The first help shows, until the player moves.</summary>
    public bool user_run_help { get; set; }

    /// <summary>A window covers the view: nothing is written over the creatures.</summary>
    public bool popup_flag { get; private set; }

    /// <summary>All lists of the living.</summary>
    Living_List[] Creatures => field ??= [players, enemies, families, herbivores, predators, predatorsALL];

    public static GameManager In(World world) => world.Service<GameManager>();

    public void Set_Player(SceneObject one) => players.Add(one);
    public void Set_PredatorsALL(SceneObject one) => predatorsALL.Add(one);
    public void Set_Herbivore(SceneObject one) => herbivores.Add(one);
    public void Set_Dragon_Legs(SceneObject one) => dragon_legs.Add(one);
    public void Del_Dragon_Legs(SceneObject one) => dragon_legs.Remove(one);

    public void Set_Enemies(SceneObject one)
    {
        enemies.Add(one);
        predatorsALL.Add(one);
    }

    public void Set_Families(SceneObject one)
    {
        families.Add(one);
        predatorsALL.Add(one);
    }

    public void Set_Predators(SceneObject one)
    {
        predators.Add(one);
        predatorsALL.Add(one);
    }

    /// <summary>It has died: nobody hunts or fears it any more, but it can be eaten.</summary>
    public void Set_Carcass(SceneObject one)
    {
        foreach (var list in Creatures)
            list.Remove(one);
        carcass.Add(one);
    }

    public void Set_Character_Info_Popup(bool flag) => popup_flag = flag;

    /// <summary>
    /// A wound leaves a stain for all to see. In a great hunt not each one does: the relay keeps only a hundred things of one player, and
    /// his next wolf needs a place among them.
    /// </summary>
    public void Bleed(Vector3 at)
    {
        if (stains.Allows(World.Time))
            World.Room.Spawn("Blood_Object", at);
    }

    /// <param name="who">Whom the line is about. Without a name it is the player himself.</param>
    public void Tell(string line, string? who = null) => Told?.Invoke(who ?? World.Room.Me.Nickname, line);

    /// <summary>The view with this number, when it is a living player's.</summary>
    public NetView? Damager_Player(int viewID) =>
        World.Room.Find(viewID) is { } view && players.Contains(view.Object) ? view : null;

    protected override void Receive()
    {
        if (knowsZones)
            return;
        knowsZones = true;
        foreach (var thing in World.Objects)
            if (thing.IsActive && thing.Tag is "SafeZone" or "ThirstZone")
                (thing.Tag == "SafeZone" ? safeZones : thirstZones).Add(thing);
            else
                foreach (var species in Wolf_Species.All)
                    if (thing.Tag == Marks.Arrival_Of(species))
                        arrivals.Add((species, thing));
    }

    protected override void Send()
    {
        if (refresh.Due(World.StepSeconds))
            Refresh();
    }

    protected override void LeaveScene()
    {
        foreach (var list in (ReadOnlySpan<Living_List>)[.. Creatures, carcass, dragon_legs, safeZones, thirstZones])
            list.Clear();
        arrivals.Clear();
        jaws.Clear();
        (player, popup_flag, knowsZones) = (null, false, false);
    }

    void Refresh()
    {
        player ??= World.FindTagged("Player");
        var here = player?.Position ?? Vector3.Zero;
        foreach (var list in Creatures)
            list.Refresh(here);
        carcass.Refresh(here, keepsDead: true);
        dragon_legs.Refresh(here, keepsDead: true);
    }
}
