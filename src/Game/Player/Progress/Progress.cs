using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// How far a player has come: experience, level, honour and points. Whoever rewards him calls <see cref="Net_Set_Experience(bool,
/// Animals_Group, float, float)"/> on his own client, and nobody else knows how a level is reached or what the account stores.
/// </summary>
public sealed class Progress : Component
{
    public string user_name = "";
    public int user_level;
    public int user_ex, user_ex_next;
    public int user_honor;

    /// <summary>What is learnt from one bite at the most.</summary>
    internal const float Most_Of_A_Bite = 100;

    // No hunter wins more often, and each time the account server is told.
    readonly Limit gains = new(60, seconds: 10);

    // Seconds without a bite after which a meal is over.
    const float Meal_Pause = 4;

    int meal;
    float meal_ends;

    // Gained before the account was read. Counted at once, it would raise a level that is not known yet.
    readonly List<(bool Killed, Animals_Group Group, float Ex, float Point)> early = [];

    /// <summary>Level, experience and honour are those of the account.</summary>
    public bool IsLoaded => user_ex_next > 0;

    UserManager Account => UserManager.In(World);

    /// <summary>The account has been read.</summary>
    public void Set_User(string name, int level, int ex, int honor)
    {
        (user_name, user_level, user_ex, user_honor) = (name, level, ex, honor);
        user_ex_next = GameManager.Get_LevelUp_Ex(level + 1);
        Object.Need<Animal_Data>().anti_experience = user_ex_next * .01f + 100;
        foreach (var gain in early)
            Net_Set_Experience(gain.Killed, gain.Group, gain.Ex, gain.Point);
        early.Clear();
    }

    /// <summary>Bites that nobody has answered yet.</summary>
    internal int eaten;

    /// <summary>One bite has taught something.</summary>
    [NetCall(From.Neighbour)]
    void Net_Set_Experience(float ex)
    {
        if (eaten <= 0)
            return;
        eaten--;
        Net_Set_Experience(last_damager: false, Animals_Group.none, MathF.Min(ex, Most_Of_A_Bite), 0);
    }

    [NetCall]
    public void Net_Set_Experience(bool last_damager, Animals_Group animal_group, float ex, float point)
    {
        if (!gains.Allows(World.Time))
            return;
        if (!IsLoaded)
        {
            early.Add((last_damager, animal_group, ex, point));
            return;
        }
        if (last_damager)
            Count_Kill(animal_group);

        var gained = (int)MathF.Max(0, World.Record.USER_BOOSTER ? 2 * ex : ex);
        user_ex = (int)Math.Min(int.MaxValue, (long)user_ex + gained);
        // One line for all bites of a meal, or they would drown the talk.
        if (animal_group == Animals_Group.none)
            (meal, meal_ends) = (meal + gained, World.Time + Meal_Pause);
        else
            Tell(World.Say(Texts.ExperienceObtained, gained));
        var points = (int)MathF.Max(0, point);
        if (points > 0)
        {
            World.Earn(points, user_ex, user_honor);
            Tell(World.Say(Texts.PointsAcquired, points));
        }
        Check_LevelUp();
    }

    protected override void Step(float dt)
    {
        if (meal <= 0 || World.Time < meal_ends)
            return;
        Tell(World.Say(Texts.ExperienceObtained, meal));
        meal = 0;
    }

    void Count_Kill(Animals_Group killed)
    {
        if (killed == Animals_Group.wolf)
        {
            World.Record.USER_HONOR = ++user_honor;
            Account.SetKillCount(user_name, ++World.Record.USER_KILL);
            Tell(World.Say(Texts.HonorAcquired));
        }
        if (Kill_Codes.Of(killed) is { } code)
            Account.UpAnimalKill(user_name, code);
    }

    void Check_LevelUp()
    {
        if (user_ex < user_ex_next)
            return;
        while (user_ex >= user_ex_next)
        {
            user_ex -= user_ex_next;
            user_ex_next = GameManager.Get_LevelUp_Ex(++user_level + 1);
        }
        World.Record.USER_LEVEL = user_level;
        Account.SetLevel(user_name, user_level);
        Account.SetExp(user_name, user_ex);
        if (Get<IPlayerBody>() is { } body)
        {
            body.Set_Ability();
            body.hp = body.hp_max;
        }
        Popup_Levelup.Open(World);
    }

    void Tell(string line) => GameManager.In(World).Tell(line);
}
