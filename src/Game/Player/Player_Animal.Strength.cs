using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// How hard it bites. Of another player's the account server tells it, so that nobody can be bitten harder than his wolf is able to,
/// whatever its client says.
/// </summary>
public abstract partial class Player_Animal
{
    // Seconds after which it may have become stronger.
    const float Grows_Stronger = 60;

    static float Strength_Of(Wolf_Type kind, int honor, int attack, int guild_level) =>
        (honor * .005f + attack + (kind == Wolf_Type.Wild_Wolf ? 13 : 10)) * (1 + guild_level * .1f);

    /// <summary>Where an account's stats have what counts for a bite.</summary>
    static (int Honor, int Attack) Bite_Of(double[] stats) => ((int)stats[9], (int)stats[3]);

    IEnumerator<float> Watch_Strength(string name, string guild)
    {
        for (; ; )
        {
            Account.GetUserStat_Char(name).Then(this, reply =>
            {
                if (reply.Numbers(10) is not { } stats)
                    return;
                if (guild == "")
                    Take(stats, 0);
                else
                    GuildManager.In(World).GetGuildInfo_My(guild, name).Then(this,
                        answer => Take(stats, GuildInfo.Read(answer.Text) is { MyMemberIndex: >= 0, level: var level } ? level : 0));
            });
            yield return Grows_Stronger;
        }

        void Take(double[] stats, int guild_level)
        {
            var (honor, attack) = Bite_Of(stats);
            _Animal_Data.damage = MathF.Max(_Animal_Data.damage, Strength_Of(_Animal_Data.wolf, honor, attack, guild_level));
        }
    }
}
