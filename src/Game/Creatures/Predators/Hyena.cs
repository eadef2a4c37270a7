using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Lives in a pack about its leader. It takes the food of others when there are enough of them, and the prey that one of them has by
/// the teeth is everybody's.
/// </summary>
public sealed class Hyena : Pack_Hunter, ISpecies
{
    const float Settling_Seconds = 3;

    static readonly Animal_Template hyena = new("Hyena", "hyena", Animals_Group.hyena, Build.Heavy)
    {
        Type = Animals_Type.attack,
        Hp = 350, Damage = 12, Most_Harm = 40, Reach = 2.2f, Angle = 40, Run = 7.2f, Food = 15, Experience = 2000, Points = 40,
        Sounds = new() { Squeak = Sounds.hyena_squeak, Attack = [Sounds.hyena_attack] },
    };

    static readonly Animal_Template boss = new(hyena, "Hyena_Boss")
    {
        Boss = true, Scale = 1.2f, Hp = 550, Damage = 16, Reach = 2.5f, Food = 18, Experience = 3000, Points = 60,
    };

    Every gnaw = new(1);

    public static Species Kinds => new Species<Hyena, Hyena_Network, Hyena_Network_Ragdoll>(hyena, boss);

    protected override Traits Defaults => new()
    {
        Looks_Every = 1, Calm_Distance = 35, Scent = float.PositiveInfinity, Hunger = (.1f, .2f), Thirst = (.01f, .1f), Strikes_Prey = true,
    };

    protected override string Den_Name => "Hyena_Rest_Point";

    // It hunts in full health only; the dead do not bite.
    protected override float Fit => 1;

    protected override bool May_Rise => Held == null && base.May_Rise;

    SceneObject? Held => Object.Need<HangOn>().Held;

    protected override void Begin()
    {
        base.Begin();
        if (_Animal_Data.boss && view.IsMine)
            Start(Set_Boss());
    }

    protected override void Step(float dt)
    {
        base.Step(dt);
        if (Held is { } prey && gnaw.Due(dt))
            Gnaw(prey);
    }

    /// <summary>Most of the time it just looks round, or sits.</summary>
    protected override void Stand()
    {
        if (checkTimer >= idleWaitTime && World.Random.Whole(0, 4) is < 3 and var pastime)
            (checkTimer, idle) = (0, pastime);
        base.Stand();
    }

    // It only gets a hold on those who have not seen it coming.
    protected override bool Leaps => false;

    protected override int Next_Blow() => World.Random.Whole(2, 4);

    protected override void Strike(int number) =>
        Strike(new Blow(Bearing.Ahead, 10, number == 2 ? -Vector3.UnitX : -Vector3.UnitZ));

    // It has no clip that tells when.
    protected override void Cry_At_Impact() => Cry(sounds.Attack, 0);

    /// <summary>Unnoticed to the end, it gets a hold at once.</summary>
    protected override void Rush()
    {
        Check_Jump_Bite();
        if (_characterState != AnimalState.JumpBite)
            base.Rush();
    }

    /// <summary>A new leader calls the pack to his side.</summary>
    IEnumerator<float> Set_Boss()
    {
        yield return Settling_Seconds;
        foreach (var one in Kin)
            if (one != Object && one.Get<Hyena>() is { } mate)
                mate.view.Call(nameof(Net_BossCall), To.OwnerOrMaster);
    }

    [NetCall]
    void Net_BossCall()
    {
        if (view.IsMine && _characterState is AnimalState.Idle or AnimalState.Walking)
            Enter(AnimalState.Boss_Search);
    }

    /// <summary>It hardly hurts, but it does not let go before the prey is dead or shakes it off.</summary>
    void Gnaw(SceneObject prey)
    {
        if (prey.Get<Animal_Data>() is { animals_state: not AnimalState.Death })
            DoHitReaction(0, prey, new(0, -Vector3.UnitY, _Animal_Data.damage / 100));
        else
            Object.Need<HangOn>().Let_Go();
    }
}

public sealed class Hyena_Network : Animal_Network<Hyena>;
public sealed class Hyena_Network_Ragdoll : Animal_Network_Ragdoll<Hyena>;
