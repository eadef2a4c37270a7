using System.Globalization;
using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>What the account knows of it, and what it can do by that.</summary>
public abstract partial class Player_Animal
{
    const float Ask_Again = 20;

    // Names the wolf whose gift has been added to its points while the event's list still has it.
    const string Gift_Taken = "GIFT_TAKEN";

    /// <summary>The size at which it stops growing.</summary>
    protected const float Largest = 2.5f;

    protected float damage_temp;
    float hp_recovery_timer;
    int event_points, legs_fire_effect;
    string fire_color = "";

    protected Preferences Saved => World.Preferences;
    protected string user_name => Saved.Text("USER_NAME");
    protected UserManager Account => UserManager.In(World);

    /// <summary>It gains health while it stands.</summary>
    protected virtual bool May_Recover => true;

    /// <summary>Works out anew what it can do at its level.</summary>
    [ByName]
    public virtual void Set_Ability()
    {
        var honor = Saved.Int("USER_HONOR");
        var guild = Saved.Int("USER_GUILD_LEVEL");
        var level = animal_data.user_level;
        var data = animal_data;
        data.damage = honor * .005f + Saved.Int("USER_LEVEL_ATTACK") + 10;
        data.defence = Saved.Int("USER_LEVEL_DEFENCE");
        data.critical = Saved.Int("USER_LEVEL_CRITICAL");
        data.lucky = Saved.Int("USER_LEVEL_LUCKY");
        data.speed = Saved.Int("USER_LEVEL_SPEED");
        hp_max = honor * .02f + (Saved.Int("USER_LEVEL_HP") * 3 + level * .2f) * (level * .2f + 1) + 100 + data.lucky;
        switch (data.wolf)
        {
            case Wolf_Type.Wild_Wolf: data.damage += 3; break;
            case Wolf_Type.Mountain_Wolf: hp_max += 10; break;
            case Wolf_Type.Snow_Wolf: data.speed += 1; break;
        }
        data.damage *= 1 + guild * .1f;
        data.defence *= 1 + guild * .2f;
        hp_max *= 1 + guild * .3f;
        damage_temp = data.damage;
        runstick?.Set_Boost(data.speed);
    }

    /// <summary>The body wears that coat from now on.</summary>
    [ByName]
    public void Set_SkinnedMeshRenderer(int index)
    {
        if (index == skinnedMeshRender_material_index)
            return;
        skinnedMeshRender_material_index = index;
        Get<Coats>()?.Wear(index);
    }

    void Set_Legs_Fire(int count, string colour)
    {
        (legs_fire_effect, fire_color) = (count, colour);
        effects.Set_Legs_Fire(count, colour);
    }

    void Read_Account()
    {
        Account.GetCondition(user_name, Object, nameof(Callback_GetCondition));
        Account.GetUserStat_Char(user_name, Object, nameof(Callback_GetUserStat_Char));
    }

    /// <summary>Until the account has been read, nothing is stored over it.</summary>
    [ByName]
    void Callback_GetUserStat_Char(string reply)
    {
        if (new Reply(reply).Numbers(10) is not { } numbers)
        {
            Start(Later(() => Account.GetUserStat_Char(user_name, Object, nameof(Callback_GetUserStat_Char))));
            return;
        }
        int[] stats = [.. numbers.Select(static number => (int)number)];
        if (stats[1] > 0)
            Take_Gift(stats[0], stats[1]);
        ReadOnlySpan<string> keys =
        [
            "USER_EX", "USER_LEVEL_ATTACK", "USER_LEVEL_DEFENCE", "USER_LEVEL_HP", "USER_LEVEL_SPEED", "USER_LEVEL_CRITICAL",
            "USER_LEVEL_LUCKY", "USER_HONOR",
        ];
        for (var i = 0; i < keys.Length; i++)
            Saved.Set(keys[i], stats[i + 2]);
        // That was the last of what an earlier visit still had to store. It may have been another wolf's.
        Saved.Set("UPDATE", false);
        animal_data.Set_User(user_name, Saved.Int("USER_LEVEL"), stats[2], stats[9]);
        Set_Ability();
    }

    /// <summary>Points of an event are added to the player's own, once, and are taken off the event's list when that is stored.</summary>
    void Take_Gift(int points, int gift)
    {
        if (Saved.Text(Gift_Taken) == user_name)
        {
            Clear_Gift();
            return;
        }
        event_points = gift;
        Saved.Set(Gift_Taken, user_name);
        Saved.Set("USER_POINT", points + gift);
        Account.SetPoint(user_name, points + gift, Object, nameof(Callback_SetPoint));
    }

    void Clear_Gift() => Account.SetEventPointZero(user_name, Object, nameof(Callback_SetEventPointZero));

    [ByName]
    void Callback_SetPoint(string reply)
    {
        if (reply != Replies.Done)
        {
            // The next visit takes it.
            Saved.Set("USER_POINT", Saved.Int("USER_POINT") - event_points);
            Saved.Remove(Gift_Taken);
            return;
        }
        Account.UpAdsPoint(user_name, event_points);
        Clear_Gift();
    }

    [ByName]
    void Callback_SetEventPointZero(string reply)
    {
        if (reply == Replies.Done)
            Saved.Remove(Gift_Taken);
    }

    [ByName]
    void Callback_GetCondition(string reply)
    {
        if (reply.Trim() == Replies.Missing)
            Take_Condition(new(100, 0, 0, 0, hp_max, 0));
        else if (new Reply(reply).Numbers(6) is { } kept)
            Take_Condition(new((float)kept[0], (float)kept[1], (float)kept[2], (float)kept[3], (float)kept[4], (float)kept[5]));
        else
            Start(Later(() => Account.GetCondition(user_name, Object, nameof(Callback_GetCondition))));
    }

    // Who was stored with less than one point of health would begin dead.
    protected virtual void Take_Condition(Needs kept) => hp = MathF.Max(1, kept.hp);

    void Check_Hp_Recovery(float dt)
    {
        if (_characterState != AnimalState.Idle || !May_Recover || (hp_recovery_timer += dt) < 1)
            return;
        hp_recovery_timer = 0;
        hp = MathF.Max(hp, MathF.Min(hp_max, hp + 1.6f + .01f * animal_data.user_level + .01f * animal_data.lucky));
    }

    static IEnumerator<float> Later(Action ask)
    {
        yield return Ask_Again;
        ask();
    }
}
