using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Animals that come into the arena of the hall for points.</summary>
public sealed partial class Guild_Manager
{
    const int Across = 3;

    /// <summary>One card for each animal. It shows whether the guild has grown enough for it, and what so many cost.</summary>
    readonly List<Action> cards = [];

    int? shown_points;

    /// <summary>Pays first. The animals come even if the window has been closed by then.</summary>
    public void OnClick_Summon(Summon summon, int count)
    {
        var hall = World.Find<GameManager_Network>();
        var total = summon.Price_Of(count, Saved.EX_MAGNIFICATION);
        if (guildInfo.level < summon.Level)
            Create_Notice(Too_Low_Level);
        else if (!(Saved.USER_POINT >= total))
            Create_Notice(Too_Few_Points);
        else if (hall == null || hall.Room_Left < count)
            Tell(Texts.HallIsFull);
        else
            Spend(total, () => hall.Create_Summon(summon, count));
    }

    protected override void Step(float dt)
    {
        base.Step(dt);
        if (shown_points != Saved.USER_POINT)
            Show_Summons();
    }

    void Lay_Out_Summons(Group page)
    {
        page.Caption(World.Say(Texts.HowToSummon));
        var list = page.List();
        list.Gap = 10;
        foreach (var line in Summon.All.Chunk(Across))
        {
            var row = list.Row(10);
            foreach (var summon in line)
                cards.Add(Lay_Out_Card(row.Tile().Grow().Stacked(6, 8), summon));
            for (var i = line.Length; i < Across; i++)
                row.Group().Grow();
        }
    }

    Action Lay_Out_Card(Panel card, Summon summon)
    {
        var kind = summon.Kind;
        var ground = card.Panel(Window_Pieces.Country_Of(Saved.Species)).Tall(96);
        var animal = ground.Piece<Image>().Sized(168, 95).At(Side.Centre);
        animal.Coming = Portraits.Whole(kind.Blueprint, kind.Coats.Start.Value);
        var words = card.Row(6);
        var name = words.Text(World.Say(summon.Name), bold: true).Grow().Named("nameTemp");
        (name.Size, name.OneLine) = (15, true);
        var level = words.Caption($"Lv. {summon.Level}").Named("level");
        var price = card.Row(6);
        var count = price.DropDown([.. Summon.Counts.Select(static count => $"{count}")], _ => Show_Summons()).Wide(62);
        var button = price.Button("", () => OnClick_Summon(summon, Summon.Counts[count.Index])).Grow().Tall(40).Named(summon.Templates[0]);
        button.Icon = Icon.Gem;
        button.Tip = World.Say(Texts.CallAnimal);
        return () =>
        {
            var (grown, total) = (guildInfo.level >= summon.Level, summon.Price_Of(Summon.Counts[count.Index], Saved.EX_MAGNIFICATION));
            animal.Colour = grown ? Colour.White : Colour.Black.Faded(.75f);
            level.Colour = grown ? Theme.Quiet : Theme.Red;
            button.Text = $"{total:N0}";
            button.Colour = Saved.USER_POINT < total ? Theme.Red : Theme.Ink;
        };
    }

    void Show_Summons()
    {
        shown_points = Saved.USER_POINT;
        foreach (var show in cards)
            show();
    }
}
