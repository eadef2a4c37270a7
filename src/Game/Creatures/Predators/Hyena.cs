using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Lives in a pack about its leader. It takes the food of others when there are enough of them, and the prey that one of them has by
/// the teeth is everybody's.
/// </summary>
public sealed class Hyena : Clinging_Hunter, ISpecies
{
    const float Settling_Seconds = 3;

    static readonly Animal_Template hyena = new("Hyena", "hyena", Animals_Group.hyena, Build.Heavy)
    {
        Type = Animals_Type.attack, Cries_When_Eaten = true,
        Hp = 350, Damage = 12, Most_Harm = 40, Reach = 2.2f, Angle = 40, Run = 7.2f, Food = 15, Experience = 2000,
        Sounds = new() { Squeak = Sounds.hyena_squeak, Attack = [Sounds.hyena_attack] },
    };

    static readonly Animal_Template boss = new(hyena, "Hyena_Boss")
    {
        Boss = true, Scale = 1.2f, Hp = 550, Damage = 16, Reach = 2.5f, Food = 18, Experience = 3000,
    };

    public static Species Kinds => new Species<Hyena, Hyena_Network, Hyena_Network_Ragdoll>(hyena, boss);

    protected override Traits Defaults => new()
    {
        Looks_Every = 1, Calm_Distance = 35, Scent = float.PositiveInfinity, Hunger = (.1f, .2f), Thirst = (.01f, .1f), Strikes_Prey = true,
    };

    protected override string Den_Name => "Hyena_Rest_Point";

    protected override void Begin()
    {
        base.Begin();
        if (_Animal_Data.boss && view.IsMine)
            Start(Set_Boss());
    }

    /// <summary>Most of the time it just looks round, or sits.</summary>
    protected override void Stand()
    {
        if (checkTimer >= idleWaitTime && World.Random.Whole(0, 4) is < 3 and var pastime)
            (checkTimer, idle) = (0, pastime);
        base.Stand();
    }

    protected override void Strike(int number) =>
        Strike(new Blow(Bearing.Ahead, 10, number == 2 ? -Vector3.UnitX : -Vector3.UnitZ));

    /// <summary>A new leader calls the pack to his side.</summary>
    IEnumerator<float> Set_Boss()
    {
        yield return Settling_Seconds;
        foreach (var one in Kin)
            if (one != Object && one.Get<Hyena>() is { } mate)
                mate.view.Call(nameof(Net_BossCall), To.OwnerOrMaster);
    }

    [NetCall(From.Kin)]
    void Net_BossCall()
    {
        if (view.IsMine && _characterState is AnimalState.Idle or AnimalState.Walking)
            Enter(AnimalState.Boss_Search);
    }
}

public sealed class Hyena_Network : Animal_Network<Hyena>;
public sealed class Hyena_Network_Ragdoll : Animal_Network_Ragdoll<Hyena>;
