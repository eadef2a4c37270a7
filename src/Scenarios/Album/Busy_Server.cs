using Pawstead.Online;
using static Pawstead.Online.AccountRequests;

namespace Pawstead.Scenarios;

/// <summary>
/// What a server knows after some busy months: the longest names, full lists, large numbers, and one wolf that has just begun.
/// </summary>
public static class Busy_Server
{
    public const string Player = "MoonpawSilverfur", Partner = "WWWWMMMMWWWWMMMM", Newcomer = "Fen", Guild = "MoonHowler";

    const int Members = 24, Applicants = 9, Founders = 7, Strangers = 10, Honour = 95;

    const string Lines =
        "오늘 저녁 여덟 시에 아지트에서 모여 함께 사슴을 사냥합니다. 늦지 마세요! 신입 멤버는 마스터에게 먼저 쪽지를 보내 주세요.";

    static readonly string[] starts = ["Ash", "Bramble", "Cinder", "Dusk", "Ember", "Frost", "Grey", "Hazel"];
    static readonly string[] ends = ["tail", "runner", "", "heart", "thunder", "howl"];

    /// <summary>
    /// All others: members of the player's guild, those who would like to be, founders of other guilds, and wolves of other kinds.
    /// </summary>
    public static IReadOnlyList<string> Names { get; } =
    [
        Partner, .. Enumerable.Range(1, Members + Applicants + Founders + Strangers - 1)
            .Select(static i =>
                $"{starts[i % starts.Length]}{ends[i / starts.Length % ends.Length]}{(i < starts.Length * ends.Length ? "" : i)}"),
    ];

    public static string Account_Of(string name) => $"account of {name}";

    /// <summary>0 is male.</summary>
    public static int Gender_Of(string name) => name == Player ? 1 : name == Partner ? 0 : name.Length % 2;

    public static async Task Fill(AccountConnection server)
    {
        foreach (var (i, name) in Names.Prepend(Newcomer).Prepend(Player).Index())
        {
            await Create(name, Account_Of(name), i < Names.Count + 2 - Strangers ? 1 : i % 2 * 2, i);
            await Ask(SetUserInfoAll, name, name == Newcomer ? 1 : 1 + i * 37 % 90, name == Newcomer ? 0 : i * 7919 % 10000, 0, 500, 0);
        }
        await Ask(SetUserInfoAll, Player, 87, 12345, 0, 1234567, 2500000);
        await Ask(SetCondition, Newcomer, 100, 0, 0, 0, 100, 0);
        await Ask(SetCondition, Player, 64, 25, 12, 71, 900, 8);
        await Ask(SetStatAll, Player, 12, 7, 99, 3, 0, 25);
        await Ask(SetNameColor, Player, "#FFD38A");
        foreach (var (i, name) in new[] { "Birch", "LonelyNightsong1" }.Index())
            await Create(name, Account_Of(Player), i * 2, i);

        await Ask(CreateGuild, Guild, 1, Player, 1, Lines, "us");
        foreach (var name in Names.Take(Members))
            await Ask(JoinGuild, Guild, name);
        await Ask(SetHonorAndExp, Player, Honour + 1234567, 2500000);
        await Ask(DonateHonour, Player, Honour, "gift");
        await Ask(SetNotice, Guild, Lines);
        await Ask(SetGuildOpen, Guild, 0);
        foreach (var name in Names.Skip(Members).Take(Applicants))
            await Ask(JoinGuild, Guild, name);
        foreach (var (i, name) in Names.Skip(Members + Applicants).Take(Founders).Index())
            await Ask(CreateGuild, i == 0 ? "WWWWWWWWWW" : $"{starts[i]}Den", 1, name, i % 2, Lines, "us");

        foreach (var name in Names)
            await Ask(AddFriend, Player, name);
        foreach (var (i, name) in Names.Take(15).Index())
            await Ask(SendMail, Player, name, "12/24/2026 18:05:00", i % 2 == 0 ? Lines : "Thank you for the hunt! Same place tomorrow?");
        await Ask(AskMarry, Partner, Player);
        await Ask(SetMarry, Partner, Player);

        Task Create(string name, string account, int species, int coat) => Ask(CreateCharator,
            name, account, species, "us", Gender_Of(name), "today", 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, coat % 3);

        async Task Ask(AccountRequest request, params object[] values)
        {
            var answer = $"{await server.Ask(request, values)}";
            if (answer.StartsWith("Err", StringComparison.Ordinal) || request == JoinGuild && answer is not ("30200" or "30202" or "30206"))
                throw new InvalidOperationException($"{request.PathOf(0)} {string.Join(", ", values)}: {answer}");
        }
    }
}
