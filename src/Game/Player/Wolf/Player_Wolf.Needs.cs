using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What it needs: 100 of <see cref="hungry"/> is fed, but 100 of the others is urgent.</summary>
public sealed partial class Player_Wolf
{
    const float Full = 100;

    const float Sip = 10; // thirst that one sip takes
    const float Thirsty = 3; // with less it does not drink

    // Metres.
    const float Danger = 30;

    public float hungry = Full, thirst, dung, urine, stress;
    public float hungry_max => Full;
    public float thirst_max => Full;
    public float dung_max => Full;
    public float urine_max => Full;
    public float stress_max => Full;

    bool condition_loaded;

    // What it has drunk already, and will feel soon.
    float drunk;

    /// <summary>Who lives is stored with some health: with none he would begin dead.</summary>
    public override Needs? Needs =>
        condition_loaded ? new(hungry, thirst, dung, urine, MathF.Max(1, hp), stress) : null;

    protected override float Strength => thirst >= Full ? .9f : 1;
    protected override float Bite_Strength => MathF.Max(.5f, hungry / Full);
    protected override bool May_Recover => hungry > 0 && stress < Full;
    protected override bool May_Drink => urine < Full && thirst - drunk >= Thirsty;

    /// <summary>Nobody is near who may attack it.</summary>
    bool Is_In_Peace
    {
        get
        {
            foreach (var list in (ReadOnlySpan<Living_List>)[Scene.predators, Scene.enemies])
                foreach (var one in list)
                    if (one.Get<Animal_Data>() is { type: Animals_Type.attack } hunter
                        && Vector3.Distance(hunter.Place, Object.Position) <= Danger)
                        return false;
            return true;
        }
    }

    public void Set_Hungry(float by) => Change(ref hungry, by);
    public void Set_Poo(float by) => Change(ref dung, by);
    public void Set_Pee(float by) => Change(ref urine, by);
    public void Set_Stress(float by) => Change(ref stress, by);

    /// <summary>What it drinks has to go somewhere.</summary>
    public void Set_Thirst(float by)
    {
        Change(ref thirst, by);
        if (by < 0)
            Set_Pee(3.3f);
    }

    protected override void Check_Needs(float dt)
    {
        base.Check_Needs(dt);
        var runs = _characterState == AnimalState.Running;
        Set_Hungry((runs ? -.05f : -.0125f) * dt);
        Set_Thirst((runs ? .07f : .01f) * dt);
    }

    protected override void Tire()
    {
        Set_Hungry(-.05f);
        Set_Thirst(.05f);
    }

    protected override void Suffer() => Set_Stress(1);

    protected override void Swallow()
    {
        Pregnancy.Nourish();
        Start(Digest(() =>
        {
            Set_Hungry(7);
            Set_Poo(3);
            Set_Thirst(1);
        }));
    }

    protected override void Take_Condition(Needs kept)
    {
        base.Take_Condition(kept);
        (hungry, thirst, stress) = (Within(kept.hungry), Within(kept.thirst), Within(kept.stress));
        (dung, urine) = (Within(kept.dung), Within(kept.urine));
        condition_loaded = true;
    }

    /// <summary>It grows with its level, up to the fifty-first.</summary>
    public override void Set_Ability()
    {
        base.Set_Ability();
        Object.Scale = Size_At(progress.user_level);
    }

    /// <summary>Before the account answers, too: what it has brought along may be too heavy for a small one.</summary>
    protected override void Become_Player()
    {
        Object.Scale = Size_At(Saved.USER_LEVEL);
        base.Become_Player();
    }

    static float Size_At(int level) => Angles.Ease(1, Largest, (level - 1) / 50f);

    protected override void Store_Death()
    {
        Set_Stress(10);
        Stop_Mating();
        if (condition_loaded)
            Account.SetCondition(user_name, (int)hungry, (int)thirst, (int)dung, (int)urine, (int)hp_max, (int)stress);
        Pregnancy.Lose_Unborn();
        if (!progress.IsLoaded)
            return;
        progress.user_honor = Math.Max(0, progress.user_honor - 1);
        Saved.USER_HONOR = progress.user_honor;
        Account.SetHonorAndExp(user_name, progress.user_honor, progress.user_ex);
    }

    /// <summary>Food and water are felt only after a while.</summary>
    IEnumerator<float> Digest(Action felt)
    {
        yield return World.Random.Whole(3, 11);
        felt();
    }

    static void Change(ref float need, float by) => need = Within(need + by);
    static float Within(float need) => Math.Clamp(need, 0, Full);
}
