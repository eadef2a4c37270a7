/*
 * Runs the selection screen from the account's list to the journey into the next scene. Begin asks
 * for the list, and its callback fills the slots, spawns the wolves and focuses one of them.
 * Set_Character_Focus is the one way to change the current wolf: it moves slot, card and camera,
 * rewrites the record and asks for details. Travelling to a territory, the guilds or home waits
 * until those details are there. The lists character and wolf and the slots share one index.
 */
using System.Globalization;
using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// The camp where the account's wolves wait. The one that the camera is on is the current character: whatever the next scenes know
/// about it, they read from what is written here.
/// </summary>
public sealed partial class Pawstead_Character : Front_Screen
{
    const int Slots = 10, FreeSlots = 3;

    readonly List<DB_Character> character = [];
    readonly List<SceneObject> wolf = [];
    int slot_focus, slot_expansion;
    /// <summary>
    /// Lets the first focus through: no answer has been asked for yet, so the flags are still false
    /// and would refuse it.
    /// </summary>
    bool first_flag = true;

    Record Saved => World.Record;

    /// <summary>None while the account has no wolf.</summary>
    DB_Character? Focused => slot_focus < character.Count ? character[slot_focus] : null;

    public void OnClick_Slot(int slot)
    {
        // Slots after the last wolf are empty, so their sign decides between buying and creating.
        // A click on the wolf already in focus starts the game.
        if (slot >= character.Count)
            Create_Notice(slots[slot].Is_Locked ? Ask_Slot : Ask_New_Wolf);
        else if (slot == slot_focus)
            Start_Game();
        else
            Set_Character_Focus(slot);
    }

    public void OnClick_Start() => Start_Game();

    public void OnClick_Guild()
    {
        if (Focused == null || !Is_ReciveAllData())
            return;
        if (Saved.USER_GUILD == "")
        {
            if (Enter(Travel.Guilds))
                Store_Visit();
        }
        else if (Saved.USER_REGION == Saved.USER_GUILD_REGION)
            Move_Scene_Agit();
        else
            Create_Notice(Ask_Region, Saved.USER_GUILD_REGION);
    }

    public void Button_Home()
    {
        if (Focused != null && Is_ReciveAllData())
            Travel_To(Travel.Home);
    }

    public void OnClick_Close() => Enter(Travel.Title);
    public void OnClick_Point() => Enter(Travel.Shop);
    public void OnClick_Server() => Server_Manager.Open(World);

    protected override void Wake() => Lay_Out(Object.Need<Canvas>());

    protected override void Begin()
    {
        Saved.USER_WOLFCUB = false;
        Start_Loading();
        World.Room.Connection.Disconnect();
        UserManager.In(World).GetMyPublicInfoAll_ID(Saved.USER_ID).Then(this, Callback_MyPublicInfoAll_ID);
        Webview_Manager.Open_Event(World);
    }

    void Callback_MyPublicInfoAll_ID(Reply list)
    {
        End_Loading();
        if (list.Failed)
        {
            // The title tells why one is there again.
            Saved.CONNECTION_LOST = true;
            Enter(Travel.Title);
            return;
        }
        slot_expansion = list.Number(0);
        // Cut to ten, since a longer list would run past the slots and the seats.
        character.AddRange(DB_Character.Read(list).Take(Slots));
        Set_Init_Slot();
        Set_Init_Character();
    }

    void Set_Init_Slot()
    {
        for (var i = 0; i < Slots; i++)
            slots[i].Show_Empty(isOpen: i < FreeSlots + slot_expansion);
    }

    void Set_Init_Character()
    {
        var created = Saved.USER_CREATE_NAME;
        // Emptied at once, so that a newly made wolf draws the focus on one visit and not on later
        // ones.
        Saved.USER_CREATE_NAME = "";
        // Nobody has a place of his own, but they stand together.
        var places = World.Land.Places.Where(static place => place.Tag == Camp.Seat).Take(character.Count).ToList();
        for (var i = 0; i < character.Count; i++)
        {
            slots[i].Show(character[i].name);
            if (created != "" && character[i].name == created)
                Saved.USER_SLOT_FOCUS = i;
            // Drawn from as many seats as there are wolves, the innermost ones, and struck off so
            // that no two wolves share one. Three wolves mix among yaws -135, -114 and -156.
            var place = places[World.Random.Whole(0, places.Count)];
            places.Remove(place);
            wolf.Add(Create_Wolf(character[i].species, place));
            UserManager.In(World).GetAppearance(character[i].name).Then(this, Callback_Look);
        }
        // The saved slot may lie past the end after a wolf is gone: 4 with four wolves left
        // becomes 3. Without wolves the upper bound would be -1 and Clamp would throw.
        if (character.Count > 0)
            Set_Character_Focus(Math.Clamp(Saved.USER_SLOT_FOCUS, 0, character.Count - 1));
    }

    SceneObject Create_Wolf(int species, Place place)
    {
        var one = World.Spawn($"{Wolf_Species.All[species]}", place.At, Angles.Turn(place.Yaw))!;
        var behaviour = one.Need<Wolf_Create>();
        (behaviour.wanders, behaviour.random_skin_flag) = (false, false);
        return one;
    }

    /// <summary>Makes that wolf the current character. Nothing else is taken up before all is known about the last one.</summary>
    void Set_Character_Focus(int index)
    {
        if (!first_flag && !Is_ReciveAllData())
            return;
        first_flag = false;
        Start_Loading();
        // Has to come before slot_focus changes, while it still names the old slot.
        slots[slot_focus].Focus(false);
        slot_focus = index;
        Saved.USER_SLOT_FOCUS = index;
        slots[index].Focus(true);
        Show(character[index]);
        World.Camera?.Object.Send("Set_Camera_Target", wolf[index]);
        World.Camera?.Get<OrbitCamera>()?.originRotation = Camp.View_Of(wolf[index].Position);
        // Clears the record before the questions go out, so that no answer is wiped after it was
        // stored.
        Set_Save_User_Info(character[index]);
        Ask_Details(character[index]);
    }

    void Start_Game() => Visit(Territory_Kind.Habitat);
    void Move_Scene_Agit() => Visit(Territory_Kind.Guild_Hall);

    static string Scene_Of(Territory_Kind kind, DB_Character chosen) => Atlas.Territory_Of(kind, Wolf_Species.All[chosen.species]).Scene;

    void Visit(Territory_Kind kind)
    {
        // Read from left to right: without a wolf or with answers missing no journey is tried, and
        // the visit is stored when Travel_To succeeds.
        if (Focused is { } chosen && Is_ReciveAllData() && Travel_To(Scene_Of(kind, chosen)))
            Store_Visit();
    }

    void Store_Visit() => UserManager.In(World).SetLastJoinDate(
        Saved.USER_NAME, World.Application.Calendar.GetUtcNow().ToString("G", CultureInfo.InvariantCulture));
}
