using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Some take their time: their clips tell when a meal is over, and then they may shake themselves or look around before they go on.
/// </summary>
public abstract partial class Herbivore
{
    // Metres a second, of those whom not even wounds make slow.
    const float Burden = 3; // lost by each rider
    const float Least_Run = 6; // always left

    protected virtual bool Takes_Its_Time => false;

    protected override float Grazing_Seconds => Takes_Its_Time ? float.PositiveInfinity : base.Grazing_Seconds;

    protected float Steady_Speed() => MathF.Max(Least_Run, run_speed * hp / hp_max - Burden * hangOn_count);

    protected override void After_Meal()
    {
        base.After_Meal();
        if (Takes_Its_Time)
            idle = World.Random.Whole(0, 4);
    }

    [ByName]
    void OnIdleEnd()
    {
        if (view.IsMine && _characterState == AnimalState.Idle)
            Set_Idle();
    }
}
