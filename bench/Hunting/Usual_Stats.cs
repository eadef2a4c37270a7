using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Bench;

/// <summary>What a player of some level has usually bought for his points: bite and health in turn, the cheaper one first.</summary>
static class Usual_Stats
{
    // A part of all points goes into cubs, guilds and summons.
    const double Share_For_Stats = .8;

    public static double Experience_Until(int level) => Enumerable.Range(2, level - 1)
        .Sum(static next => (double)GameManager.Get_LevelUp_Ex(next));

    /// <summary>The wolf is of that level, with all that it usually has, and in full health.</summary>
    public static void Grow(Player_Wolf wolf, int level, int experience)
    {
        var saved = wolf.World.Record;
        var (attack, health) = Of(level);
        saved.USER_LEVEL = level;
        saved.USER_LEVEL_ATTACK = attack;
        saved.USER_LEVEL_HP = health;
        wolf.Object.Need<Progress>().Set_User(saved.USER_NAME, level, experience, 0);
        wolf.Set_Ability();
        wolf.hp = wolf.hp_max;
    }

    static (int Attack, int Health) Of(int level)
    {
        var points = Experience_Until(level) * Animal_Template.Points_Of_Experience * Share_For_Stats;
        var (attack, health) = (0, 0);
        while (true)
        {
            var isAttack = attack <= health;
            points -= Price((isAttack ? attack : health) + 1) - (isAttack ? 0 : 200);
            if (points < 0)
                return (attack, health);
            if (isAttack)
                attack++;
            else
                health++;
        }
    }

    static double Price(double step) => 12 * step * step * step + 15 * step * step + 75 * step + 1518;
}
