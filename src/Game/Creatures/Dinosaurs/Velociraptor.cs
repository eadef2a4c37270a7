using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Hunts in a pack of equals: no leader, no den. Whoever of them gets a hold first calls all others. Wolves are prey too, unless they are
/// as many. Then the pack talks as it creeps up from all sides, and whom the wolf looks at stands still. Who gets away in time is let go.
/// </summary>
public sealed class Velociraptor : Clinging_Hunter, ISpecies
{
    const float Earshot = 40; // metres over which they hunt together
    const float Side_By_Side = 15; // metres within which wolves stand by each other

    // How far to the side some of them keep until they are near.
    const float Widest = 14;

    public static Species Kinds => new Species<Velociraptor, Velociraptor_Network, Velociraptor_Network_Ragdoll>(
        new Animal_Template("Velociraptor", "velociraptor", Animals_Group.Velociraptor, Build.Heavy)
        {
            Type = Animals_Type.attack,
            Hp = 900, Damage = 40, Most_Harm = 40, Reach = 2.4f, Angle = 45, Run = 8, Food = 20, Experience = 9000,
            Sounds = new() { Squeak = Sounds.velociraptor_squeak, Attack = [Sounds.velociraptor_attack], Idle = Sounds.velociraptor_call },
        });

    protected override Traits Defaults => new()
    {
        Looks_Every = 1, Scent = float.PositiveInfinity, Hunger = (.1f, .2f), Thirst = (.01f, .1f), Strikes_Prey = true,
    };

    // Quick on two feet even then, or its prey would have turned before.
    protected override float Creeping_Speed => 2 * walk_speed;

    // Faster than any wolf, but not for long, unless one of them has a hold.
    protected override float Breath => Is_Held ? float.PositiveInfinity : 5;

    bool Is_Held => predator?.Get<Ragdoll>() is { hangOn_count: > 0 };

    bool Is_Hunting => _characterState is AnimalState.Hunting_Ready or AnimalState.Hunting_Search or AnimalState.Hunting_Hide_Search;

    // Its teeth throw to one side, its claw to the other.
    protected override void Strike(int number) => Strike(new Blow(Bearing.Ahead, 10, number == 1 ? -Vector3.UnitX : Vector3.UnitX));

    // A wolf who runs has found them out. They let him go as soon as he is out of sight.
    protected override bool Minds(Animal_Data one) => base.Minds(one) && (one.group != Animals_Group.wolf
        || Vector3.Distance(one.Place, Object.Position) <= (one.animals_state == AnimalState.Running ? Sight : Earshot));

    protected override void Notice(Animal_Data one)
    {
        if (_characterState is not (AnimalState.Idle or AnimalState.Walking) && !Is_Hunting || !Is_Outnumbered(one))
        {
            base.Notice(one);
            return;
        }
        Beset(one);
        foreach (var mate in Kin)
            if (mate != Object && mate.Get<Velociraptor>() is { } other && Vector3.Distance(mate.Position, Object.Position) <= Earshot)
                other.view.Call(nameof(Net_Beset), To.OwnerOrMaster, one.Object.Need<NetView>().Id);
    }

    /// <summary>Whom one of them holds, the others leap at too, until it falls.</summary>
    protected override void Go_On(float distance, float aside)
    {
        if (Is_Held)
            Check_Jump_Bite();
        if (_characterState != AnimalState.JumpBite)
            base.Go_On(distance, aside);
    }

    /// <summary>By the flanks some of them, the others from behind.</summary>
    protected override Vector3 Ambush(Animal_Data prey)
    {
        var wide = Math.Clamp(Vector3.Distance(prey.Place, Object.Position) - Hearing, 1, Widest);
        return prey.Place + (prey.Object.Right * (view.Id % 3 - 1) - prey.Object.Forward) * wide;
    }

    bool Is_Outnumbered(Animal_Data one) => one.group == Animals_Group.wolf
        && Scene.players.Get_Distance_Count(one.Place, Side_By_Side)
            < Kin.Get_Distance_Count(Object.Position, Earshot, Which.Only(_Animal_Data.group));

    void Beset(Animal_Data one)
    {
        Set_Predator(one);
        if (!Is_Hunting)
            Enter(AnimalState.Hunting_Ready);
    }

    /// <summary>Another one has seen a wolf.</summary>
    [NetCall(From.Kin)]
    void Net_Beset(int wolf_viewID)
    {
        if (view.IsMine && _characterState is AnimalState.Idle or AnimalState.Walking && Creature(wolf_viewID) is { } wolf && Lives(wolf))
            Beset(wolf);
    }
}

public sealed class Velociraptor_Network : Animal_Network<Velociraptor>;
public sealed class Velociraptor_Network_Ragdoll : Animal_Network_Ragdoll<Velociraptor>;
