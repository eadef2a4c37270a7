/*
 * Sends questions about guilds to the account server and writes the answers to the log. Each
 * button's method goes through Try, which lets a request out only when Server_Trial has found the
 * server in this program. The replies come back to handlers that either note the text as it is or
 * first take it apart with StrToGuildInfo. The bench calls two of these handlers itself with
 * made-up replies, so its checks need no server.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>Notes what the account server answers about guilds.</summary>
public sealed class GuildSample : Server_Trial
{
    /// <summary>The guild and the member that are asked about.</summary>
    public string guild = "GuildName", member = "";

    GuildManager Guilds => GuildManager.In(World);

    /// <summary>
    /// Then hands the reply to Note later. The call itself returns without an answer.
    /// </summary>
    public void List() => Try(() => Guilds.GetGuildListView("us", 0).Then(this, Note));
    public void Info() => Try(() => Guilds.GetGuildInfo(guild).Then(this, OnGuildInfo));
    public void My_Info() => Try(() => Guilds.GetGuildInfo_My(guild, member).Then(this, OnMyGuildInfo));
    public void Requests() => Try(() => Guilds.GetRequest_Guild(guild).Then(this, Note));

    /// <summary>Lets the player choose a picture of this machine, and makes it the guild's mark.</summary>
    public void TestImg() => Try(() => Picture_Chooser.Open(this, file =>
        GuildImageManager.In(World).UploadImage(guild, file).Then(this, CallbackM)));

    /// <summary>
    /// Where StrToGuildInfo gives null, the raw text is noted, so an error from the server can
    /// still be read. A guild that is read must have at least one member, because members[0] is
    /// taken.
    /// </summary>
    public void OnGuildInfo(Reply reply) => World.Log.Write(Guilds.StrToGuildInfo(reply.Text) is { } one
        ? $"GuildName : {one.guildName}   Region : {one.region}   1m : {one.members[0]}   m : {one.MyMemberIndex}" : reply.Text);

    public void OnMyGuildInfo(Reply reply) => World.Log.Write(Guilds.StrToGuildInfo(reply.Text) is { } one
        ? $"GuildName : {one.guildName}   master : {one.master}   m : {one.MyMemberIndex}" : reply.Text);

    /// <summary>
    /// Nothing is asked unbidden. Server_Trial still looks for its server before it runs this, and
    /// that look is what opens Try.
    /// </summary>
    protected override IEnumerator<float> Ask()
    {
        yield break;
    }

    void CallbackM(Reply reply) => World.Log.Write($"Callback : {reply.Text}");
    void Note(Reply reply) => World.Log.Write(reply.Text);

    /// <summary>
    /// Is_At_Own is false until the look for the server has ended, so a button pressed before that
    /// does nothing and notes nothing.
    /// </summary>
    void Try(Action ask)
    {
        if (Is_At_Own)
            ask();
    }
}

public sealed class GuildSample_Bench(CreatureLibrary creatures) : Bench<GuildSample>(creatures,
    "What this program's own server knows of guilds. \"Mark\" lists the pictures of this machine: the chosen one is read and stored.")
{
    protected override IEnumerator<float> Steps()
    {
        Look(new(0, 3, -6), default);
        var sample = World.Make("Sample").Add<GuildSample>();
        Buttons.Button("List", sample.List);
        Buttons.Button("Guild", sample.Info);
        Buttons.Button("Own guild", sample.My_Info);
        Buttons.Button("Requests", sample.Requests);
        Buttons.Button("Mark", sample.TestImg);
        yield return 1;
        // Joining 29 empty strings gives 28 separators: 29 empty fields in a row.
        var seats = string.Join('☏', Enumerable.Repeat("", 29));
        sample.OnGuildInfo(new($"Moon☏0☏1☏Ash☏☏3☏0☏☏☏us0☏0☏0☏1☏Ash☏{seats}☏0"));
        // OnGuildInfo writes to the log at once, and with no yield in between its line is the
        // newest.
        Check("a guild is taken apart", Notes.Lines[^1] == "GuildName : Moon   Region : us   1m : Ash   m : 0");
        sample.OnMyGuildInfo(new("Err☏90001"));
        Check("what is none is noted as it came", Notes.Lines[^1] == "Err☏90001");
    }
}
