using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>How the shop looks: six packs on each of two pages, and what is free at the foot.</summary>
public sealed partial class Pawstead_Shop
{
    const int Across = 3;

    // How many gems lie on the card of each pack of points.
    static readonly int[] heaps = [5, 11, 24, 48, 90, 190];

    static readonly Surface card = new(Colour.Of(0x20282b, .93f), Colour.Of(0x14191b, .95f), 16, Colour.Of(0x5a666a, .55f), 1.2f, 18);

    void Lay_Out(Canvas canvas)
    {
        canvas.Panel(new Surface(Colour.Of(0x0b1013, .3f), Colour.Of(0x0b1013, .62f))).Filling();
        var page = canvas.Column(18).Sized(MathF.Min(1120, Screen.LeastWidth - 48), 640).At(Side.Centre);
        var top = page.Row(10).Tall(48);
        top.Button(Icon.Back, OnClick_Back).By(Key.Escape).Sized(44, 44).Named("back").Tip = World.Say(Texts.BackToCamp);
        top.Text(World.Say(Texts.Shop), bold: true).OverWorld(30);
        top.Group().Wide(16);
        var tabs = top.Tabs();
        top.Space();
        top.Purse();

        var pages = page.Group().Grow();
        foreach (var (name, packs) in new[] { (Texts.Points, Product.All.Take(6)), (Texts.Boosters, Product.All.Skip(6)) })
        {
            var board = pages.Column(18).Filling();
            tabs.Add(World.Say(name), board);
            foreach (var line in packs.Chunk(Across))
            {
                var row = board.Row(18).Grow();
                foreach (var pack in line)
                    Add_Card(row, pack);
            }
        }
        Lay_Out_Foot(page.Panel(Theme.Glass).InRow(12).Padded(18, 0).Tall(56));
    }

    void Add_Card(Group row, Product pack)
    {
        var number = Array.IndexOf(Product.All, pack);
        var board = row.Panel(card).Grow().Filling();
        board.Clips = true;
        var rays = board.Piece<Rays>().Sized(340, 340).At(Side.Top, 0, -104);
        rays.Alpha = .12f + .09f * (number % heaps.Length);
        if (pack.Points > 0)
            board.Piece<Image>().Sized(256, 128).At(Side.Top, 0, -2).Coming = Task.Run(() => Gems.Heap(heaps[number]));
        else
            board.Icon(Icon.Clock, 72, Theme.Amber).At(Side.Top, 0, 28);

        var words = board.Column(4).Wide(320).At(Side.Bottom, 0, 14);
        var much = words.Text(pack.Points > 0 ? $"{pack.Points:N0}" : World.Say(pack.Extra), bold: true).Aligned(Align.Centre);
        much.Size = 26;
        var extra = words.Row(6).Aligned(Align.Centre);
        extra.Icon(pack.Sign, 15, Theme.Amber);
        extra.Caption(World.Say(pack.Points > 0 ? pack.Extra : Texts.MoreExperience)).Colour = Theme.Ink;
        words.Group().Tall(2);
        if (store.Price_Of(pack.Name) is { } price)
            words.Row().Aligned(Align.Centre).Button(price, () => BuyProductID(pack.Name)).Sized(150, 40).Named(pack.Name);
    }

    void Lay_Out_Foot(Panel foot)
    {
        var sells = store is not No_Store;
        foot.Icon(sells ? Icon.Clover : Icon.Lock, 26, sells ? Theme.Green : Theme.Amber);
        var words = foot.Column(0).Grow();
        words.Text(World.Say(sells ? Texts.FreePoints : Texts.NoStore), bold: true);
        words.Caption(World.Say(sells ? Texts.SeeFilm : Texts.StillEarned));
        if (sells)
            foot.Button(World.Say(Texts.Film), OnClick_FreePoint).Sized(130, 40).Named("film").Interactive = store.Has_Film;
    }
}
