using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What windows are made of, beside the pieces of all screens.</summary>
public static class Window_Pieces
{
    public const string Arrows = "← ↑ ↓ →", Enter = "Enter", Escape = "Esc";

    const float KeyLineSize = 13;

    // The ground of each species: snow, wood and rock.
    static readonly IReadOnlyDictionary<Wolf_Type, Surface> countries = new Dictionary<Wolf_Type, Surface>
    {
        [Wolf_Type.Snow_Wolf] = new(Colour.Of(0x51718a), Colour.Of(0x33495c), 10),
        [Wolf_Type.Mountain_Wolf] = new(Colour.Of(0x54714a), Colour.Of(0x344a34), 10),
        [Wolf_Type.Wild_Wolf] = new(Colour.Of(0x8a5b3c), Colour.Of(0x583826), 10),
    };

    // Of guilds that have no mark yet.
    static readonly Surface[] cloths =
    [
        .. new uint[] { 0x5b3a8a, 0x2c6a8f, 0x8a3434, 0x3c6b3f, 0x34478c, 0x7a5433 }
            .Select(static hex => new Surface(Colour.Of(hex), Colour.Of(hex).Towards(Colour.Black, .35f), 10)),
    ];

    /// <summary>The ground on which the animals of that species' country stand.</summary>
    public static Surface Country_Of(Wolf_Type species) => countries[species];

    /// <summary>Closes the window.</summary>
    public static Button Cross(this Element above, Window window)
    {
        var cross = above.Button(Icon.Cross, window.OnClick_Close).Quiet().By(Key.Escape).Sized(40, 40).Named("Button close");
        cross.Tip = above.World.Say(Texts.Close);
        return cross;
    }

    /// <summary>What the keys do here.</summary>
    public static Group Keys(this Element above, params ReadOnlySpan<(string Key, Text Does)> keys)
    {
        var line = above.Row(6).Tall(20);
        foreach (var (key, does) in keys)
        {
            line.Piece<Keycap>().Name = key;
            line.Caption(above.World.Say(does)).Size = KeyLineSize;
            line.Group().Wide(8);
        }
        return line;
    }

    /// <summary>The name of a group, or of a column of a list.</summary>
    public static Label Section(this Element above, Text text)
    {
        var (world, words) = (above.World, above.World.Say(text));
        var label = above.Text(world.Language == Language.Korean ? words : words.ToUpperInvariant(), Theme.Faint, bold: true);
        label.Size = KeyLineSize;
        return label;
    }

    /// <summary>The face of a player's wolf on the ground of its country. What it gives back shows another one.</summary>
    public static Action<Wolf_Type, int> Face(this Element above, Portraits portraits, float size)
    {
        var ground = above.Panel().Sized(size, size);
        ground.BlocksPointer = false;
        var face = ground.Piece<Image>().Filling();
        face.Radius = 10;
        return (species, colour) => (ground.Surface, face.Coming) = (countries[species], portraits.Head(species, colour));
    }

    /// <summary>The same for lists that know no more of a player than his name.</summary>
    public static Action<string> Face_Of(this Element above, Portraits portraits, float size)
    {
        var ground = above.Group().Sized(size, size).With(out Face_Of_Player face);
        var empty = ground.Panel(Theme.Tile).Filling();
        var shown = ground.Group().Filling();
        var show = shown.Face(portraits, size);
        face.Show = (species, colour) =>
        {
            (shown.Object.Active, empty.Object.Active) = (true, false);
            show(species, colour);
        };
        return name =>
        {
            (shown.Object.Active, empty.Object.Active) = (false, true);
            face.Wait_For(name);
        };
    }

    /// <summary>The names of columns. The rows below use the same widths; 0 takes the room that is left.</summary>
    public static void Columns(this Element above, params ReadOnlySpan<(Text Name, float Width, Align Align)> columns)
    {
        var row = above.Row(12).Padded(12, 0).Tall(18);
        foreach (var (name, width, align) in columns)
        {
            var column = row.Section(name).Aligned(align);
            if (width > 0)
                column.Wide(width);
            else
                column.Grow();
        }
    }

    /// <summary>One of the things that can be done with what a row shows.</summary>
    public static Button Tool(this Element above, Icon icon, Text tip)
    {
        var button = above.Button(icon).Quiet().Sized(38, 38);
        button.Tip = above.World.Say(tip);
        return button;
    }

    /// <summary>The points of the player's wolf. Where there is a shop, the way to it.</summary>
    public static void Purse(this Element above, Action? shop = null)
    {
        var purse = above.Panel(new Surface(Colour.Of(0x0c1012, .7f), 20)).InRow(6).Padded(14, 0).Tall(36);
        purse.Icon(Icon.Gem, 18, Theme.Amber);
        purse.Text(bold: true).With(out Balance _);
        if (shop == null)
            return;
        var plus = purse.Button(Icon.Plus, shop).Quiet().Sized(30, 30).Named("shop");
        plus.Tip = above.World.Say(Texts.Shop);
    }

    /// <summary>The mark of a guild, or a banner on the colour of its name. What it gives back shows another one.</summary>
    public static Action<string, int> Mark(this Element above, float size)
    {
        var ground = above.Panel().Sized(size, size);
        ground.BlocksPointer = false;
        var banner = ground.Icon(Icon.Banner, size * .56f, Theme.Ink.Faded(.8f)).At(Side.Centre);
        var mark = ground.Piece<Image>().Filling();
        (mark.Radius, mark.Alpha) = (10, 0);
        (string, int)? shown = null;
        return (guild, index) =>
        {
            if (shown == (guild, index))
                return;
            shown = (guild, index);
            ground.Surface = cloths[guild.Sum(static letter => letter) % cloths.Length];
            Show(null);
            var marks = GuildImageManager.In(above.World);
            if (index > 0)
                marks.DownloadImage(guild, index).Then(mark, _ =>
                {
                    if (shown == (guild, index))
                        Show(marks.Get_Image(guild, index));
                });
        };

        void Show(Picture? picture) =>
            (mark.Picture, mark.Alpha, banner.Alpha) = (picture, picture == null ? 0 : 1, picture == null ? 1 : 0);
    }

    /// <summary>Lets a master say whether his guild takes everybody. On, it is closed.</summary>
    public static Toggle Closing_Switch(this Element above, Action? changed = null) =>
        above.Toggle("", _ => changed?.Invoke()).Named("closed").With(out Closing_Words _);

    /// <summary>In place of a list in which there is nothing: what is missing, how it comes, and where.</summary>
    public static Group Empty(this Element above, Icon sign, Text title, Text how, Text? action = null, Action? click = null)
    {
        var (world, page) = (above.World, above.Column(8).Grow().Aligned(Align.Centre));
        page.Space();
        page.Icon(sign, 64, Colour.White.Faded(.16f));
        page.Title(world.Say(title)).Aligned(Align.Centre);
        page.Text(world.Say(how), Theme.Quiet).Wide(420).Aligned(Align.Centre);
        if (action is { } go)
            page.Button(world.Say(go), click).Main().Wide(240);
        page.Space();
        return page;
    }
}

/// <summary>Writes the points of the player's wolf on its label.</summary>
sealed class Balance : Component
{
    int? shown = -1;

    protected override void Step(float dt)
    {
        if (shown == World.Record.USER_POINT)
            return;
        shown = World.Record.USER_POINT;
        Object.Need<Label>().Text = shown is { } points ? $"{points:N0}" : "—";
    }
}

/// <summary>Says beside the switch what it stands for now, whoever turned it.</summary>
sealed class Closing_Words : Component
{
    protected override void Step(float dt)
    {
        var toggle = Object.Need<Toggle>();
        toggle.Text = World.Say(toggle.On ? Texts.IsClosed : Texts.IsOpen);
    }
}
