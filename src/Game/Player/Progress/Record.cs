using System.Runtime.CompilerServices;
using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// What this program remembers of its player: his wolf, his settings, and what one scene leaves for the next. Each property is stored
/// under its own name. Whatever may be spent or worn is nothing, not 0, until the server has told it.
/// </summary>
public sealed class Record : WorldService
{
#pragma warning disable RS0030 // the one place that knows the keys
    Preferences Kept => World.Preferences;
#pragma warning restore RS0030

    // Who plays, and which of his wolves.
    public int LOGIN { get => Int(); set => Set(value); }
    public string USER_ID { get => Text(); set => Set(value); }
    public string DEVICE_ID { get => Text(); set => Set(value); }
    public bool TRY_SIGN_IN { get => Bool(); set => Set(value); }
    /// <summary>The shop sells without taking money.</summary>
    public bool TRY_SHOP { get => Bool(); set => Set(value); }
    public string TRIAL_PURCHASES { get => Text(); set => Set(value); }
    public int USER_SLOT_FOCUS { get => Int(); set => Set(value); }
    public string USER_CREATE_NAME { get => Text(); set => Set(value); }

    // The wolf.
    public string USER_NAME { get => Text(); set => Set(value); }
    /// <summary>0 snow, 1 mountain, 2 wild wolf.</summary>
    public int USER_SPECIES { get => Int(); set => Set(value); }
    /// <summary>The same as a kind of wolf.</summary>
    public Wolf_Type Species => Wolf_Species.All[Math.Clamp(USER_SPECIES, 0, Wolf_Species.All.Length - 1)];
    /// <summary>0 male, 1 female.</summary>
    public int USER_GENDER { get => Int(); set => Set(value); }
    public string USER_REGION { get => Text(); set => Set(value); }
    public int USER_COLOR { get => Int(); set => Set(value); }
    public string USER_NAME_COLOR { get => Text(); set => Set(value); }
    public string USER_CHAT_COLOR { get => Text(); set => Set(value); }
    public string USER_FIRE_COLOR { get => Text(); set => Set(value); }
    public int? USER_EFFECT { get => Known(); set => Set(value); }
    public int? USER_ACTION { get => Known(); set => Set(value); }

    // What it has won, and what it can do by that.
    public int? USER_POINT { get => Known(); set => Set(value); }
    public int USER_LEVEL { get => Int(); set => Set(value); }
    public int USER_EX { get => Int(); set => Set(value); }
    public int USER_HONOR { get => Int(); set => Set(value); }
    public int USER_KILL { get => Int(); set => Set(value); }
    public int USER_LEVEL_ATTACK { get => Int(); set => Set(value); }
    public int USER_LEVEL_DEFENCE { get => Int(); set => Set(value); }
    public int USER_LEVEL_HP { get => Int(); set => Set(value); }
    public int USER_LEVEL_SPEED { get => Int(); set => Set(value); }
    public int USER_LEVEL_CRITICAL { get => Int(); set => Set(value); }
    public int USER_LEVEL_LUCKY { get => Int(); set => Set(value); }
    public bool USER_BOOSTER { get => Bool(); set => Set(value); }
    /// <summary>The wolf whose gift has been added to its points while the event's list still has it.</summary>
    public string GIFT_TAKEN { get => Text(); set => Set(value); }

    // Its family and its guild.
    public string USER_PARTNER { get => Text(); set => Set(value); }
    public bool USER_MARRY_POSSIBLE { get => Bool(); set => Set(value); }
    public bool USER_MARRY_PROGRESS { get => Bool(); set => Set(value); }
    public int USER_PREGNANCY { get => Int(); set => Set(value); }
    /// <summary>How far the unborn cubs of that wolf have grown, from 0 to 100. No server keeps it.</summary>
    public float Get_Growth(string wolf) => Float(0, $"PREGNANCY_{wolf}");
    public void Set_Growth(string wolf, float growth) => Set(growth, $"PREGNANCY_{wolf}");
    /// <summary>The colours of its cubs, such as "0@3@1".</summary>
    public string USER_CHILD { get => Text(); set => Set(value); }
    public int USER_CUB_COUNT { get => Int(); set => Set(value); }
    public string USER_GUILD { get => Text(); set => Set(value); }
    public string USER_GUILD_REGION { get => Text(); set => Set(value); }
    public int USER_GUILD_MARK_INDEX { get => Int(); set => Set(value); }
    public int USER_GUILD_LEVEL { get => Int(); set => Set(value); }
    /// <summary>Honour that was given to the guild while the server has not answered, and the number of that gift.</summary>
    public int USER_CONTRIBUTION_HONOR { get => Int(); set => Set(value); }
    public string CONTRIBUTION_NUMBER { get => Text(); set => Set(value); }

    // How it was when the program ended, until the server has taken it, and whom that is about.
    public bool UPDATE { get => Bool(); set => Set(value); }
    public string UPDATE_NAME { get => Text(); set => Set(value); }
    /// <summary>The server that knows that wolf. Another world may have one of the same name.</summary>
    public string UPDATE_SERVER { get => Text(); set => Set(value); }
    /// <summary>Nothing when no needs were kept.</summary>
    public int? USER_HP { get => Known(); set => Set(value); }
    public int USER_HUNGRGY { get => Int(); set => Set(value); }
    public int USER_THIRST { get => Int(); set => Set(value); }
    public int USER_POO { get => Int(); set => Set(value); }
    public int USER_PEE { get => Int(); set => Set(value); }
    public int USER_STRESS { get => Int(); set => Set(value); }

    // From scene to scene.
    public string LOAD_LEVEL { get => Text(); set => Set(value); }
    public string LOAD_LEVEL_YOUTUBE { get => Text(); set => Set(value); }
    /// <summary>The friend's room to go to.</summary>
    public string ROOM_NAME { get => Text(); set => Set(value); }
    public string PLAYER_CREATE_NAME { get => Text(); set => Set(value); }
    public bool USER_WOLFCUB { get => Bool(); set => Set(value); }

    /// <summary>This player has read what to do when two lie together.</summary>
    public bool MATING_HELP { get => Bool(); set => Set(value); }
    public bool CONNECTION_LOST { get => Bool(); set => Set(value); }

    /// <summary>Another program has signed in for the same player, and the title waits until he wants to go on here.</summary>
    public bool PLAYED_ELSEWHERE { get => Bool(); set => Set(value); }

    public bool POPUP { get => Bool(); set => Set(value); }

    // What the wolf carries there.
    public string CAPTURE_NAME { get => Text(); set => Set(value); }
    public string CAPTURE_USER_NAME { get => Text(); set => Set(value); }
    public int CAPTURE_INDEX { get => Int(); set => Set(value); }
    public int CAPTURE_WEIGHT { get => Int(); set => Set(value); }
    public int CAPTURE_HP { get => Int(); set => Set(value); }
    public int CAPTURE_COLOR { get => Int(); set => Set(value); }

    // What the server tells everybody.
    public string SERVER_0 { get => Text(); set => Set(value); }
    public string SERVER_1 { get => Text(); set => Set(value); }
    public string START_SERVER { get => Text(); set => Set(value); }
    public string SERVER_VERSION { get => Text(); set => Set(value); }
    public byte[] MAP_JOIN_COUNT { get => Kept.Bytes(nameof(MAP_JOIN_COUNT)); set => Kept.Set(nameof(MAP_JOIN_COUNT), value); }
    public string EVENT_URL { get => Text(); set => Set(value); }
    public string EVENT_CODE { get => Text(); set => Set(value); }
    public string EVENT_START { get => Text(); set => Set(value); }
    public string EVENT_END { get => Text(); set => Set(value); }
    /// <summary>How much more kills are worth. As usual, until something else is known.</summary>
    public float EX_MAGNIFICATION { get => Float(1); set => Set(value); }

    // Settings, and what need not be told or asked again.
    public bool TERMS_AND_CONDITIONS { get => Bool("TERMS AND CONDITIONS"); set => Set(value, "TERMS AND CONDITIONS"); }
    public bool PERMISSION { get => Bool(); set => Set(value); }
    public bool USER_RUN_HELP { get => Bool(); set => Set(value); }
    /// <summary>The day on which the news were not to be shown again.</summary>
    public int SYSTEM_DONTSHOW { get => Int(); set => Set(value); }
    public bool USER_VOICE_MUTE { get => Bool(); set => Set(value); }
    /// <summary>The loudness has been set once.</summary>
    public bool OPTION_VOULME { get => Bool(); set => Set(value); }
    public float OPTION_VOLUME_SFX { get => Float(); set => Set(value); }
    public float OPTION_VOLUME_MUSIC { get => Float(); set => Set(value); }

    /// <summary>How the wolf is built: a weight for each shape of its body.</summary>
    public int Get_Shape(int shape) => Int($"USER_BLENDSHAPES_{shape}");
    public void Set_Shape(int shape, int weight) => Set(weight, $"USER_BLENDSHAPES_{shape}");

    /// <summary>How often the player has used a control that explains itself at first.</summary>
    public int Uses_Of(string control) => Int($"HINT_{control}");
    public void Count_Use(string control) => Set(Uses_Of(control) + 1, $"HINT_{control}");

    string Text([CallerMemberName] string key = "") => Kept.Text(key);
    int Int([CallerMemberName] string key = "") => Kept.Int(key);
    int? Known([CallerMemberName] string key = "") => Kept.Has(key) ? Kept.Int(key) : null;
    float Float(float otherwise = 0, [CallerMemberName] string key = "") => Kept.Float(key, otherwise);
    bool Bool([CallerMemberName] string key = "") => Kept.Bool(key);
    void Set(string value, [CallerMemberName] string key = "") => Kept.Set(key, value);
    void Set(int value, [CallerMemberName] string key = "") => Kept.Set(key, value);
    void Set(float value, [CallerMemberName] string key = "") => Kept.Set(key, value);
    void Set(bool value, [CallerMemberName] string key = "") => Kept.Set(key, value);

    void Set(int? value, [CallerMemberName] string key = "")
    {
        if (value is { } known)
            Kept.Set(key, known);
        else
            Kept.Remove(key);
    }
}

public static class RecordOfWorld
{
    extension(World world)
    {
        public Record Record => world.Service<Record>();
    }
}
