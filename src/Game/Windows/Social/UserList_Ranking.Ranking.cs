/*
 * Shows the rankings of hunters, one for everybody and one for each species, with the player's own
 * rank below. Show_Ranking chooses a kind and shows its list if it has been read before; otherwise
 * it asks the server, whose answer goes to Set_Ranking_Data. Show_MyRanking takes the own rank
 * from that list or, failing that, from a separate question answered in Set_Myranking. The field
 * ranking says which kind is in view, and answers that come late are compared with it.
 */
using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The best hunters of wolves, of all or of one species. The own rank stays at the foot.</summary>
public sealed partial class UserList_Ranking
{
    /// <summary>
    /// The species are 0 to 2, so Everybody is the place right after them in rankings and choices.
    /// Stars is how many leading entries get a medal, and medals must hold at least that many
    /// colours.
    /// </summary>
    const int Stars = 3, Everybody = 3;
    const float RankWidth = 66, SmallFace = 34, LevelWidth = 70, KillWidth = 100;

    static readonly Colour[] medals = [Theme.Amber, Colour.Of(0xcfd6da), Colour.Of(0xc98555)];

    // By species, and at the end that of everybody. Nothing until it has been read.
    readonly IReadOnlyList<Reply>?[] rankings = new IReadOnlyList<Reply>?[Everybody + 1];
    readonly Toggle[] choices = new Toggle[Everybody + 1];
    Listed ranking_list = null!;
    Panel myRanking_data = null!;
    Label myRank = null!;
    /// <summary>
    /// Empty means that the rank has not been told yet, and makes Show_MyRanking ask for it if the
    /// list does not give it.
    /// </summary>
    string myRanking = "", myRanking_species = "";
    int ranking = Everybody;

    public void OnClick_Ranking()
    {
        if (ranking == Everybody)
            Show_Ranking(Everybody);
    }

    public void OnClick_Ranking_Species(int species) => Show_Ranking(species);

    void Lay_Out_Ranking(Group page)
    {
        var kinds = page.Row(6).Named("Left Panel Ranking");
        foreach (var (kind, sign, name) in new[]
        {
            (Everybody, Icon.World, Texts.All), (0, Icon.Snowflake, Texts.Snow), (1, Icon.Peak, Texts.Mountain),
            (2, Icon.Desert, Texts.Wild),
        })
        {
            choices[kind] = kinds.Choice(World.Say(name), () => Show_Ranking(kind)).Tall(34).Named(name.English);
            choices[kind].Icon = sign;
        }
        choices[Everybody].On = true;
        // The name column has to cover the face, the gap and the name that Lay_Out_Rank sets side
        // by side: 34 + 12 + 290 = 336.
        page.Columns((Texts.Rank, RankWidth, Align.Left), (Texts.PlayerName, SmallFace + 12 + 290, Align.Left),
            (Texts.Guild, 0, Align.Left),
            (Texts.LevelName, LevelWidth, Align.Right), (Texts.Kills, KillWidth, Align.Right));
        ranking_list = new(page, Icon.Trophy, Texts.NoRanking, Texts.HowToRank);
        ranking_list.Rows.Gap = 2;
        ranking_list.Rows.Rows(45, row =>
        {
            var place = row.Row(12).Padded(12, 0).Filling();
            var write = Lay_Out_Rank(place, out var rank, out var star);
            return i =>
            {
                // The list is shown only once rankings[ranking] has been filled, and the ! relies
                // on that. With i = 0 the rank reads 1 and has a star in the first medal colour;
                // with i = 3 it reads 4, in the quiet colour and without a star.
                var entry = rankings[ranking]![i];
                (rank.Text, star.Object.Active) = ($"{i + 1}", i < Stars);
                rank.Colour = star.Colour = i < Stars ? medals[i] : Theme.Quiet;
                write(entry[0], entry.Number(1), entry.Number(2), entry[3]);
            };
        });
        var (edge, me) = (Theme.Amber.Faded(.5f), World.Record);
        myRanking_data = page.Panel(new(Theme.Amber.Faded(.16f), Theme.Amber.Faded(.1f), 10, edge, 1)).InRow(12).Padded(12, 0).Tall(48);
        Lay_Out_Rank(myRanking_data, out myRank, out var none)(me.USER_NAME, me.USER_LEVEL, me.USER_KILL, me.USER_GUILD);
        (none.Object.Active, myRank.Colour, myRanking_data.Object.Active) = (false, Theme.Amber, false);
    }

    Action<string, int, int, string> Lay_Out_Rank(Element cells, out Label rank, out Image star)
    {
        var place = cells.Row(6).Wide(RankWidth);
        rank = place.Text(bold: true).Named("rank");
        star = place.Icon(Icon.Star, 16).Named("star");
        var face = cells.Face_Of(Portraits, SmallFace);
        var name = cells.Text(bold: true).Wide(290).Named("name");
        var guild = cells.Text(colour: Theme.Quiet).Grow().Named("guildname");
        var level = cells.Text().Wide(LevelWidth).Aligned(Align.Right).Named("level");
        var kill = cells.Text(bold: true).Wide(KillWidth).Aligned(Align.Right).Named("kill");
        name.OneLine = guild.OneLine = true;
        return (who, itsLevel, kills, itsGuild) =>
        {
            face(who);
            (name.Text, guild.Text, level.Text, kill.Text) = (who, itsGuild, $"{itsLevel}", $"{kills:N0}");
        };
    }

    void Show_Ranking(int kind)
    {
        ranking = kind;
        if (rankings[kind] is { } known)
            ranking_list.Show(known.Count);
        else
        {
            ranking_list.Hide();
            Wait_For(kind == Everybody ? Account.GetRanking_All() : Account.GetRanking_Tribe(kind), reply => Set_Ranking_Data(kind, reply));
        }
        Show_MyRanking(kind);
    }

    void Set_Ranking_Data(int kind, Reply reply)
    {
        if (reply.Is_Lost)
        {
            // The next press asks again.
            Tell(Texts.NotRead);
            return;
        }
        rankings[kind] = [.. reply.Records(4, counted: true)];
        // If species 1 is pressed and then 2, the answer for 1 is kept in rankings[1] for a later
        // press but not drawn, since the rows read from the kind in view.
        if (kind != ranking)
            return;
        ranking_list.Show(rankings[kind]!.Count);
        Show_MyRanking(kind);
    }

    /// <summary>One has a rank among all, and one in the own species.</summary>
    void Show_MyRanking(int kind)
    {
        var (me, all) = (World.Record, kind == Everybody);
        myRanking_data.Object.Active = all || kind == me.USER_SPECIES;
        if (!myRanking_data.Object.Active)
            return;
        // Among equals the list says who stands before whom.
        var place = rankings[kind]?.ToList().FindIndex(entry => entry[0] == me.USER_NAME) ?? -1;
        // FindIndex counts from 0, so a find at 4 is rank 5. Without a find, or before the list
        // has been read, the rank last told by the server is used, and that may still be empty.
        var known = place >= 0 ? $"{place + 1}" : all ? myRanking : myRanking_species;
        myRank.Text = known;
        if (known == "")
            (all ? Account.GetRanking_MyAll(me.USER_KILL) : Account.GetRanking_MyTribe(me.USER_KILL, kind))
                .Then(this, reply => Set_Myranking(all, reply));
    }

    void Set_Myranking(bool all, Reply reply)
    {
        // A failed answer ends here without a redraw. Show_MyRanking would find the rank still
        // empty and ask again at once, and so on for as long as the answers fail.
        if (reply.Failed)
            return;
        var rank = $"{reply.Number(0):N0}";
        if (all)
            myRanking = rank;
        else
            myRanking_species = rank;
        if (all == (ranking == Everybody))
            Show_MyRanking(ranking);
    }
}
