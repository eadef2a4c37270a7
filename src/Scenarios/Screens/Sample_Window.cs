/*
 * Fills a window with four pages: a long list of made-up players, an empty friends page, the icons
 * in two sizes, and a colour wheel. Lay_Out makes the pages in order, and that order matters,
 * since the friends page leads back to page 0 by number. Clicks on the players' buttons do nothing
 * but add a line to Done, which Window_Screen reads to learn which row and button the keys had
 * reached.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>Everything that windows are made of, each on a page of its own.</summary>
public sealed class Sample_Window : Window
{
    const int Players = 10_000;

    static readonly Text
        name = new("이름", "Name"),
        species = new("종족", "Species"),
        nobody = new("아직 친구가 없습니다", "No friends yet"),
        how = new("\"방 접속\"에서 만난 유저에게 친구를 신청하세요.", "Ask those who are here whether they want to be friends."),
        who = new("누가 있나요?", "Who is here?");

    static readonly string[] people =
        ["Ash", "서리", "Brambleheart", "북쪽늑대", "Old Grey Thunder of the Northern Pass beyond the Frozen Lake", "Fen"];

    /// <summary>What was done to whom.</summary>
    public List<string> Done { get; } = [];

    protected override void Lay_Out()
    {
        Open_Board(Icon.Friends, new("무리", "Pack"));
        Lay_Out_Players(Page($"Here  {Players:N0}"));
        Page("Friends  0").Empty(Icon.Friends, nobody, how, who, () => Turn_To(0));
        Signs(Page("Signs"));
        Wheel(Page("Colour"));
    }

    void Lay_Out_Players(Group page)
    {
        const float nameWidth = 374;
        var columns = page.Row(12).Padded(12, 0);
        columns.Section(name).Wide(nameWidth);
        columns.Section(species).Grow();
        // The outer function lays out a row and returns the one that fills it for index i. The
        // filler sets text, news and clicks afresh, even where the news is 0, so nothing is left
        // over from an earlier index.
        page.List().Named("players").Rows(54, row =>
        {
            var cells = row.Row(12).Padded(12, 0).Filling();
            var face = cells.Face(Portraits, 42);
            // Face (42) and gap (12) take 54 of the heading's 374, so the name gets 320 and the
            // species starts under its own heading.
            var name = cells.Text(bold: true).Wide(nameWidth - 54);
            name.OneLine = true;
            var species = cells.Text(colour: Theme.Quiet).Grow();
            var tools = cells.Row(2);
            tools.RestingAlpha = .42f;
            var letter = tools.Button(Icon.Letter).Quiet().Sized(38, 38);
            var friend = tools.Button(Icon.Friends).Quiet().Sized(38, 38);
            (letter.Tip, friend.Tip) = ("Write a letter", "Ask to be friends");
            return i =>
            {
                var kind = Wolf_Species.All[i % 3];
                // Row 11 gets species 11 % 3 = 2, face 11 / 3 % 3 = 0 and the name people[5],
                // "Fen".
                face(kind, i / 3 % 3);
                (name.Text, species.Text) = (people[i % people.Length], $"{kind}");
                letter.News = i % 4 == 1 ? i : 0;
                letter.Click = () => Done.Add($"letter to {i}");
                friend.Click = () => Done.Add($"friend {i}");
            };
        }).Show(Players);
    }

    static void Wheel(Group page)
    {
        var row = page.Row(40).Grow().Aligned(Align.Centre);
        var wheel = row.Piece<ColourWheel>().Sized(300, 300);
        var sample = row.Text("Moonpaw howls at the ford", Theme.Amber, bold: true).Wide(240);
        // The wheel takes the text's colour first; from then on the text follows the wheel.
        wheel.Colour = sample.Colour;
        wheel.Changed = colour => sample.Colour = colour;
    }

    static void Signs(Group page)
    {
        var list = page.List();
        var icons = Enum.GetValues<Icon>();
        // Starts at 1, so the first icon value is left out. Rows hold 11, and Math.Min cuts the
        // last one short: 24 values give 1 to 11, 12 to 22, and 23 alone.
        for (var first = 1; first < icons.Length; first += 11)
        {
            var row = list.Row(8);
            foreach (var icon in icons[first..Math.Min(first + 11, icons.Length)])
            {
                var cell = row.Column(2).Wide(74).Aligned(Align.Centre);
                cell.Icon(icon, 48);
                cell.Icon(icon, 20, Theme.Amber);
                cell.Caption(icon.ToString()).Aligned(Align.Centre);
            }
        }
    }
}
