using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Hunts in full health only. Unnoticed to the end, it gets a hold at once. It hardly hurts from then on, but it does not let go before
/// the prey is dead or shakes it off.
/// </summary>
public abstract class Clinging_Hunter : Pack_Hunter
{
    Every gnaw = new(1);

    protected override float Fit => 1;

    protected override bool May_Rise => Held == null && base.May_Rise;

    // It only gets a hold on those who have not seen it coming.
    protected override bool Leaps => false;

    SceneObject? Held => Object.Need<HangOn>().Held;

    protected override void Step(float dt)
    {
        base.Step(dt);
        if (Held is { } prey && gnaw.Due(dt))
            Gnaw(prey);
    }

    protected override int Next_Blow() => World.Random.Whole(2, 4);

    protected override float Retreats => 3;

    /// <summary>Whoever bites back is bitten once, and again from behind.</summary>
    protected override void After_Attack()
    {
        if (predator is { Is_Alive: true, type: Animals_Type.attack })
            Enter(AnimalState.Attack_Escape);
        else
            base.After_Attack();
    }

    // It has no clip that tells when.
    protected override void Cry_At_Impact() => Cry(sounds.Attack, 0);

    protected override void Rush()
    {
        Check_Jump_Bite();
        if (_characterState != AnimalState.JumpBite)
            base.Rush();
    }

    /// <summary>Once the prey lies, those who are not needed to hold it let go, and bite.</summary>
    void Gnaw(SceneObject prey)
    {
        var isSpare = prey.Need<Ragdoll>() is { Is_Down: true } body && body.hangOn_count > prey.Get<Animal>()?.Traits.Riders_To_Hold;
        if (!isSpare && prey.Get<Animal_Data>() is { Is_Alive: true })
            DoHitReaction(0, prey, new(0, -Vector3.UnitY, _Animal_Data.damage / 100));
        else
            Object.Need<HangOn>().Let_Go();
    }
}
