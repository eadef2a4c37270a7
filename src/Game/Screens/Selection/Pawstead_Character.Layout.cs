/*
 * Builds the screen's controls once and fills them for the chosen wolf. Lay_Out is called from
 * Wake and makes the card, the buttons and the row of slots, with everything that needs a wolf
 * hidden or disabled. Show switches those on with what the list already tells, and the callbacks
 * add points, name colour and the home button when their answers come.
 */
using System.Globalization;
using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>How the screen lies over the camp: who is chosen at the left, what to do at the right, all wolves at the foot.</summary>
public sealed partial class Pawstead_Character
{
    const float Edge = 32, CardWidth = 280, ButtonWidth = 230, SlotHeight = 82, SlotGap = 8;

    readonly Character_Slot[] slots = new Character_Slot[Slots];
    Panel card = null!;
    Image label_gender = null!;
    Label label_name = null!, label_species = null!, label_guild = null!, label_point = null!;
    Button button_start = null!, button_guild = null!, button_home = null!, button_delete = null!;

    void Lay_Out(Canvas canvas)
    {
        var top = canvas.Row(12).At(Side.TopLeft, Edge, 24);
        top.Button(Icon.Back, OnClick_Close).By(Key.Escape).Sized(44, 44).Named("back");
        top.Text(World.Say(Texts.Character), bold: true).OverWorld(30);
        Lay_Out_Card(canvas);
        Lay_Out_Buttons(canvas);

        var row = canvas.Row(SlotGap).At(Side.Bottom, 0, 20);
        // Two edges of 32 and nine gaps of 8 take 136 off the least width, and ten slots share the
        // rest. A width of 1280 would give 114.4 each.
        var width = (Screen.LeastWidth - 2 * Edge - (Slots - 1) * SlotGap) / Slots;
        for (var i = 0; i < Slots; i++)
        {
            // A copy for each turn of the loop. The handlers would otherwise share i and all
            // report 10, which is past the last slot.
            var slot = i;
            row.Button("", () => OnClick_Slot(slot)).Quiet().Sized(width, SlotHeight).Named($"slot {i}").With(out slots[i]);
        }
    }

    void Lay_Out_Card(Canvas canvas)
    {
        card = canvas.Panel().Wide(CardWidth).At(Side.TopLeft, Edge, 92).Stacked(14, 22);
        label_name = card.Title("");
        var kind = card.Row();
        label_gender = kind.Icon(Icon.Male, 20, Theme.Amber);
        label_species = kind.Text("", Theme.Amber, bold: true).Grow();
        var guild = card.Row();
        guild.Icon(Icon.Banner, 20, Theme.Quiet);
        label_guild = guild.Text().Grow();
        var point = card.Row();
        point.Icon(Icon.Gem, 20, Theme.Quiet);
        label_point = point.Text().Grow();
        point.Button(Icon.Plus, OnClick_Point).Sized(30, 30).Named("shop");
        card.Object.Active = false;
    }

    void Lay_Out_Buttons(Canvas canvas)
    {
        // The slots reach up to 20 + 82 = 102 from the foot, so the column begins 20 above them.
        var column = canvas.Column(10).Wide(ButtonWidth).At(Side.BottomRight, Edge, SlotHeight + 40);
        button_home = column.Button(World.Say(Texts.Home), Button_Home).Named("home");
        button_home.Icon = Icon.Heart;
        button_guild = column.Button(World.Say(Texts.Guild), OnClick_Guild).Named("guild");
        button_guild.Icon = Icon.Banner;
        var row = column.Row();
        var server = row.Button(World.Say(Texts.Server), OnClick_Server).Grow().Named("server");
        server.Icon = Icon.World;
        button_delete = row.Button(Icon.Bin, Delete_Notice).Sized(44, 44).Named("delete");
        button_start = column.Button(World.Say(Texts.Start), OnClick_Start).Main().By(Key.Enter).Tall(60).Named("start");
        button_home.Object.Active = button_guild.Object.Active = false;
        // They stay off for an account without wolves, because Show is not called then.
        button_start.Interactive = button_delete.Interactive = false;
    }

    void Show(DB_Character chosen)
    {
        // The colour goes back to plain ink, or the name would wear the last wolf's colour until
        // the answer about looks arrives. Points and home button are reset below for the same
        // reason.
        card.Object.Active = button_start.Interactive = button_delete.Interactive = true;
        (label_name.Text, label_name.Colour) = (chosen.name, Theme.Ink);
        label_gender.Icon = chosen.gender == 1 ? Icon.Female : Icon.Male;
        // The species can be used as an index because DB_Character.Read clamps it to the list.
        label_species.Text = $"{World.Say(Texts.Level, chosen.level)}   {World.Say(Texts.Species[chosen.species]).ToLowerInvariant()}";
        label_guild.Text = chosen.guild == "" ? World.Say(Texts.NoGuild) : chosen.guild;
        label_point.Text = "";
        button_home.Object.Active = false;
        button_guild.Object.Active = true;
    }

    /// <summary>
    /// Unknown points show as nothing rather than as 0; 12000 shows as "12,000".
    /// </summary>
    void Show_Points() => label_point.Text = Saved.USER_POINT?.ToString("N0", CultureInfo.InvariantCulture) ?? "";
}
