using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What the server tells about the current character. Six answers come in any order, and all must be there.</summary>
public sealed partial class Pawstead_Character
{
    const int Shapes = 14, HeadSize = 4;

    bool GetMarry_flag, GetPoint_flag, Appearance_flag, GetChatNFireColor_flag, GuildRegion_flag, GetExpBoost_flag;

    /// <summary>One of the answers was a failure.</summary>
    bool misses_data;

    /// <summary>Unknown until the server has told them: what is not known must not be spent.</summary>
    int? points;

    bool Is_ReciveAllData() =>
        GetMarry_flag && GetPoint_flag && Appearance_flag && GetChatNFireColor_flag && GuildRegion_flag && GetExpBoost_flag;

    /// <summary>Nothing of the character before is left behind, whatever the server tells afterwards.</summary>
    void Set_Save_User_Info(DB_Character chosen)
    {
        Saved.Set("USER_NAME", chosen.name);
        Saved.Set("USER_SPECIES", chosen.species);
        Saved.Set("USER_REGION", "us");
        Saved.Set("USER_GENDER", chosen.gender);
        Saved.Set("USER_GUILD", chosen.guild);
        Saved.Set("USER_LEVEL", chosen.level);
        Saved.Set("USER_KILL", chosen.kill);
        foreach (var number in (ReadOnlySpan<string>)
        [
            "USER_COLOR", "USER_POINT", "USER_PREGNANCY", "USER_CUB_COUNT", "USER_GUILD_MARK_INDEX", "USER_GUILD_LEVEL",
            "USER_EFFECT", "USER_ACTION",
        ])
            Saved.Set(number, 0);
        foreach (var text in (ReadOnlySpan<string>)
            ["USER_PARTNER", "USER_CHILD", "USER_GUILD_REGION", "USER_CHAT_COLOR", "USER_FIRE_COLOR", "USER_NAME_COLOR"])
            Saved.Set(text, "");
        foreach (var fact in (ReadOnlySpan<string>)["USER_MARRY_POSSIBLE", "USER_MARRY_PROGRESS", "USER_BOOSTER"])
            Saved.Set(fact, false);
        for (var i = 0; i < Shapes; i++)
            Saved.Set($"USER_BLENDSHAPES_{i}", 0);
    }

    void Ask_Details(DB_Character chosen)
    {
        GetMarry_flag = GetPoint_flag = Appearance_flag = GetChatNFireColor_flag = GetExpBoost_flag = misses_data = false;
        GuildRegion_flag = chosen.guild == "";
        points = null;
        var users = UserManager.In(World);
        users.GetMarry(chosen.name, chosen.gender, Object, nameof(Callback_GetMarry));
        users.GetPoint(chosen.name, Object, nameof(Callback_GetPoint));
        users.GetAppearance(chosen.name, Object, nameof(Callback_Appearance));
        users.GetChatNFireColor(chosen.name, Object, nameof(Callback_GetChatNFireColor));
        users.GetExpBoost(chosen.name, Object, nameof(Callback_GetExpBoost));
        if (!GuildRegion_flag)
            GuildManager.In(World).GetGuildRegion(chosen.guild, Object, nameof(Callback_GuildRegion));
    }

    /// <summary>False when there is nothing to read in it. The last of the answers makes the screen usable again.</summary>
    bool Take(string text, ref bool flag, out Reply reply)
    {
        reply = new(text);
        flag = true;
        misses_data |= reply.Failed;
        if (Is_ReciveAllData())
        {
            End_Loading();
            if (misses_data)
                Create_Notice(Ask_Again);
        }
        return !reply.Failed;
    }

    [ByName]
    void Callback_GetMarry(string text)
    {
        if (!Take(text, ref GetMarry_flag, out var reply))
            return;
        // Of one who never married the server tells no more than that.
        var (partner, cubs) = (reply[1], reply[3]);
        Saved.Set("USER_MARRY_POSSIBLE", partner == "");
        Saved.Set("USER_PARTNER", partner);
        Saved.Set("USER_PREGNANCY", reply.Number(2));
        Saved.Set("USER_CHILD", cubs);
        Saved.Set("USER_CUB_COUNT", cubs == "" ? 0 : cubs.Split('@').Length);
        button_home.Object.Active = (partner != "" || cubs != "") && World.Content.Has_Scene(Couple);
    }

    [ByName]
    void Callback_GetPoint(string text)
    {
        if (Take(text, ref GetPoint_flag, out var reply))
            Set_Points(reply.Number(0));
    }

    [ByName]
    void Callback_Appearance(string text)
    {
        if (!Take(text, ref Appearance_flag, out var look))
            return;
        for (var i = 0; i < Shapes; i++)
            Saved.Set($"USER_BLENDSHAPES_{i}", Shape(look, i));
        Saved.Set("USER_COLOR", look.Number(15));
        Saved.Set("USER_EFFECT", look.Number(16));
        Saved.Set("USER_NAME_COLOR", look[17]);
        Saved.Set("USER_ACTION", look.Number(18));
        label_name.Colour = Colour.Read(look[17]) ?? Theme.Ink;
        Dress(wolf[slot_focus], look);
    }

    /// <summary>The others in the camp are to look like themselves too.</summary>
    [ByName]
    void Callback_Look(string text)
    {
        var look = new Reply(text);
        if (!look.Failed && character.FindIndex(one => one.name == look[0]) is >= 0 and var index)
            Dress(wolf[index], look);
    }

    void Dress(SceneObject one, Reply look)
    {
        var body = one.Need<BlendShapes>();
        for (var i = 0; i < Shapes; i++)
            body[i] = Shape(look, i);
        one.Send("Set_SkinnedMeshRenderer", look.Number(15));
    }

    // There are days on which every wolf has a big head.
    int Shape(Reply look, int shape) =>
        shape == HeadSize && int.TryParse(Saved.Text("EVENT_CODE"), out var code) && code == 1 ? 100 : look.Number(shape + 1);

    [ByName]
    void Callback_GetChatNFireColor(string text)
    {
        if (!Take(text, ref GetChatNFireColor_flag, out var colours) || colours.Count < 2)
            return;
        Saved.Set("USER_CHAT_COLOR", colours[0]);
        Saved.Set("USER_FIRE_COLOR", colours[1]);
    }

    [ByName]
    void Callback_GuildRegion(string text)
    {
        if (!Take(text, ref GuildRegion_flag, out var guild))
            return;
        Saved.Set("USER_GUILD_REGION", "us");
        Saved.Set("USER_GUILD_MARK_INDEX", guild.Number(1));
        Saved.Set("USER_GUILD_LEVEL", guild.Number(2));
    }

    [ByName]
    void Callback_GetExpBoost(string text)
    {
        if (Take(text, ref GetExpBoost_flag, out var reply))
            Saved.Set("USER_BOOSTER", reply[0] == "Boosting");
    }
}
