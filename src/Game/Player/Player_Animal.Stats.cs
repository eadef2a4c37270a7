using System.Globalization;
using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>What the account knows of it, and what it can do by that.</summary>
public abstract partial class Player_Animal
{
    const float Ask_Again = 20;

    /// <summary>The size at which it stops growing.</summary>
    protected const float Largest = 2.5f;

    protected float damage_temp;
    float hp_recovery_timer;
    int event_points, legs_fire_effect;
    string fire_color = "";

    protected Record Saved => World.Record;
    protected string user_name => Saved.USER_NAME;
    protected UserManager Account => UserManager.In(World);

    /// <summary>It gains health while it stands.</summary>
    protected virtual bool May_Recover => true;

    /// <summary>Works out anew what it can do at its level.</summary>
    [ByName]
    public virtual void Set_Ability()
    {
        var honor = Saved.USER_HONOR;
        var guild = Saved.USER_GUILD_LEVEL;
        var level = progress.user_level;
        var data = _Animal_Data;
        data.damage = Strength_Of(data.wolf, honor, Saved.USER_LEVEL_ATTACK, guild);
        data.defence = Saved.USER_LEVEL_DEFENCE;
        data.critical = Saved.USER_LEVEL_CRITICAL;
        data.lucky = Saved.USER_LEVEL_LUCKY;
        data.speed = Saved.USER_LEVEL_SPEED;
        hp_max = honor * .02f + (Saved.USER_LEVEL_HP * 3 + level * .2f) * (level * .2f + 1) + 100 + data.lucky;
        switch (data.wolf)
        {
            case Wolf_Type.Mountain_Wolf: hp_max += 10; break;
            case Wolf_Type.Snow_Wolf: data.speed += 1; break;
        }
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
        Account.GetCondition(user_name).Then(this, Callback_GetCondition);
        Account.GetUserStat_Char(user_name).Then(this, Callback_GetUserStat_Char);
    }

    /// <summary>Until the account has been read, nothing is stored over it.</summary>
    public void Callback_GetUserStat_Char(Reply reply)
    {
        if (reply.Numbers(10) is not { } numbers)
        {
            Start(Later(() => Account.GetUserStat_Char(user_name).Then(this, Callback_GetUserStat_Char)));
            return;
        }
        int[] stats = [.. numbers.Select(static number => (int)number)];
        Saved.USER_POINT = stats[0];
        if (stats[1] > 0)
            Take_Gift(stats[0], stats[1]);
        Saved.USER_EX = stats[2];
        (Saved.USER_HONOR, Saved.USER_LEVEL_ATTACK) = Bite_Of(numbers);
        (Saved.USER_LEVEL_DEFENCE, Saved.USER_LEVEL_HP) = (stats[4], stats[5]);
        (Saved.USER_LEVEL_SPEED, Saved.USER_LEVEL_CRITICAL, Saved.USER_LEVEL_LUCKY) = (stats[6], stats[7], stats[8]);
        // That was the last of what an earlier visit still had to store. It may have been another wolf's.
        Saved.UPDATE = false;
        progress.Set_User(user_name, Saved.USER_LEVEL, stats[2], Saved.USER_HONOR);
        Set_Ability();
    }

    /// <summary>Points of an event are added to the player's own, once, and are taken off the event's list when that is stored.</summary>
    void Take_Gift(int points, int gift)
    {
        if (Saved.GIFT_TAKEN == user_name)
        {
            Clear_Gift();
            return;
        }
        event_points = gift;
        Saved.GIFT_TAKEN = user_name;
        var sum = (int)Math.Min(int.MaxValue, (long)points + gift);
        Saved.USER_POINT = sum;
        Account.SetPoint(user_name, sum).Then(this, Callback_SetPoint);
    }

    void Clear_Gift() => Account.SetEventPointZero(user_name).Then(this, Callback_SetEventPointZero);

    public void Callback_SetPoint(Reply reply)
    {
        if (!reply.Is_Done)
        {
            // The next visit takes it.
            Saved.USER_POINT -= event_points;
            Saved.GIFT_TAKEN = "";
            return;
        }
        Account.UpAdsPoint(user_name, event_points);
        Clear_Gift();
    }

    void Callback_SetEventPointZero(Reply reply)
    {
        if (reply.Is_Done)
            Saved.GIFT_TAKEN = "";
    }

    public void Callback_GetCondition(Reply reply)
    {
        if (reply.Text == Replies.Missing)
            Take_Condition(new(100, 0, 0, 0, hp_max, 0));
        else if (reply.Numbers(6) is { } kept)
            Take_Condition(new((float)kept[0], (float)kept[1], (float)kept[2], (float)kept[3], (float)kept[4], (float)kept[5]));
        else
            Start(Later(() => Account.GetCondition(user_name).Then(this, Callback_GetCondition)));
    }

    // Who was stored with less than one point of health would begin dead.
    protected virtual void Take_Condition(Needs kept) => hp = MathF.Max(1, kept.hp);

    void Check_Hp_Recovery(float dt)
    {
        if (_characterState != AnimalState.Idle || !May_Recover || (hp_recovery_timer += dt) < 1)
            return;
        hp_recovery_timer = 0;
        hp = MathF.Max(hp, MathF.Min(hp_max, hp + 1.6f + .01f * progress.user_level + .01f * _Animal_Data.lucky));
    }

    static IEnumerator<float> Later(Action ask)
    {
        yield return Ask_Again;
        ask();
    }
}
