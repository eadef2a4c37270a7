/*
 * Gathers what the server knows about the chosen wolf into the record that later scenes read.
 * Set_Save_User_Info first clears the record, then Ask_Details sends the questions, and each
 * callback passes its answer through Take before it stores anything. Take counts the answers by
 * their flags and ends the loading with the last one. Until then Set_Character_Focus refuses
 * another wolf, so late answers cannot land on the wrong one.
 */
using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What the server tells about the current character. Six answers come in any order, and all must be there.</summary>
public sealed partial class Pawstead_Character
{
    /// <summary>
    /// In an answer about looks the name is at 0, the shapes are at 1 to 14, then come colour,
    /// effect, name colour and action at 15 to 18. Shape 4, the head, is thus read from 5.
    /// </summary>
    const int Shapes = 14, HeadSize = 4;

    bool GetMarry_flag, GetPoint_flag, Appearance_flag, GetChatNFireColor_flag, GuildRegion_flag, GetExpBoost_flag;

    /// <summary>One of the answers was a failure.</summary>
    bool misses_data;

    bool Is_ReciveAllData() =>
        GetMarry_flag && GetPoint_flag && Appearance_flag && GetChatNFireColor_flag && GuildRegion_flag && GetExpBoost_flag;

    /// <summary>Nothing of the character before is left behind, whatever the server tells afterwards.</summary>
    void Set_Save_User_Info(DB_Character chosen)
    {
        Saved.USER_NAME = chosen.name;
        Saved.USER_SPECIES = chosen.species;
        Saved.USER_REGION = "us";
        Saved.USER_GENDER = chosen.gender;
        Saved.USER_GUILD = chosen.guild;
        Saved.USER_LEVEL = chosen.level;
        Saved.USER_KILL = chosen.kill;
        // Null means not yet known, which Buy_Slot tells apart from having no points.
        Saved.USER_POINT = Saved.USER_EFFECT = Saved.USER_ACTION = null;
        World.Forget_Family();
        Saved.USER_COLOR = Saved.USER_GUILD_MARK_INDEX = Saved.USER_GUILD_LEVEL = 0;
        Saved.USER_NAME_COLOR = Saved.USER_CHAT_COLOR = Saved.USER_FIRE_COLOR = "";
        Saved.USER_GUILD_REGION = Saved.CONTRIBUTION_NUMBER = "";
        Saved.USER_BOOSTER = false;
        for (var i = 0; i < Shapes; i++)
            Saved.Set_Shape(i, 0);
    }

    void Ask_Details(DB_Character chosen)
    {
        GetMarry_flag = GetPoint_flag = Appearance_flag = GetChatNFireColor_flag = GetExpBoost_flag = misses_data = false;
        // Without a guild there is nothing to ask, so this flag is set from the start; otherwise
        // the loading would not end.
        GuildRegion_flag = chosen.guild == "";
        var users = UserManager.In(World);
        World.Read_Family().Then(this, Callback_GetMarry);
        World.Read_Points().Then(this, Callback_GetPoint);
        users.GetAppearance(chosen.name).Then(this, Callback_Appearance);
        users.GetChatNFireColor(chosen.name).Then(this, Callback_GetChatNFireColor);
        users.GetExpBoost(chosen.name).Then(this, Callback_GetExpBoost);
        if (!GuildRegion_flag)
            GuildManager.In(World).GetGuildRegion(chosen.guild).Then(this, Callback_GuildRegion);
    }

    /// <summary>False when there is nothing to read in it. The last of the answers makes the screen usable again.</summary>
    bool Take(Reply reply, ref bool flag)
    {
        // Set for a failure too, since the wait is for answers and not for good ones. That also
        // lets Ask_Again choose the same wolf once more.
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

    void Callback_GetMarry(Reply reply)
    {
        if (Take(reply, ref GetMarry_flag))
            button_home.Object.Active = Saved.Has_Family;
    }

    void Callback_GetPoint(Reply reply)
    {
        if (Take(reply, ref GetPoint_flag))
            Show_Points();
    }

    void Callback_Appearance(Reply look)
    {
        // After a failure the zeros from Set_Save_User_Info stay in the record.
        if (!Take(look, ref Appearance_flag))
            return;
        for (var i = 0; i < Shapes; i++)
            Saved.Set_Shape(i, Shape(look, i));
        Saved.USER_COLOR = look.Number(15);
        Saved.USER_EFFECT = look.Known(16);
        Saved.USER_NAME_COLOR = look[17];
        Saved.USER_ACTION = look.Known(18);
        label_name.Colour = Colour.Read(look[17]) ?? Theme.Ink;
        Dress(wolf[slot_focus], look);
    }

    /// <summary>The others in the camp are to look like themselves too.</summary>
    void Callback_Look(Reply look)
    {
        // Found by name, because these answers come in any order and carry no index.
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
        shape == HeadSize && int.TryParse(Saved.EVENT_CODE, out var code) && code == 1 ? 100 : look.Number(shape + 1);

    void Callback_GetChatNFireColor(Reply colours)
    {
        // Take has to stand first: were the count tested before it, a short answer would leave the
        // flag unset and the screen loading.
        if (!Take(colours, ref GetChatNFireColor_flag) || colours.Count < 2)
            return;
        Saved.USER_CHAT_COLOR = colours[0];
        Saved.USER_FIRE_COLOR = colours[1];
    }

    void Callback_GuildRegion(Reply guild)
    {
        if (!Take(guild, ref GuildRegion_flag))
            return;
        // The region is taken from GuildManager, while mark and level come from the answer.
        Saved.USER_GUILD_REGION = GuildManager.Region;
        Saved.USER_GUILD_MARK_INDEX = guild.Number(1);
        Saved.USER_GUILD_LEVEL = guild.Number(2);
    }

    void Callback_GetExpBoost(Reply reply)
    {
        if (Take(reply, ref GetExpBoost_flag))
            Saved.USER_BOOSTER = reply[0] == "Boosting";
    }
}
