using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Runs about in loose flocks and from everybody larger. It smells the dead from far away and leaves nothing of them; over its food it
/// forgets the world, until it is hurt.
/// </summary>
public sealed class Compsognathus : Small_Prey, ISpecies
{
    public static Species Kinds => new Species<Compsognathus, Compsognathus_Network, Compsognathus_Network_Ragdoll>(
        new Animal_Template("Compsognathus", "compsognathus", Animals_Group.Compsognathus, Build.Slight)
        {
            Type = Animals_Type.eascape, Comes_Alive = true,
            Hp = 40, Most_Harm = 15, Food = 4, Experience = 300, Sounds = new() { Squeak = Sounds.compsognathus_squeak },
        });

    protected override Traits Defaults => new()
    {
        Hunger = (.1f, .2f), Peckish = 70, Scent = 100, Herd_Distance = 10, Calm_Distance = 30, Riders_To_Hold = 1, Lies_Still = .01f,
    };

    protected override bool Is_Watchful => _characterState is AnimalState.Idle or AnimalState.Walking or AnimalState.Escape;

    // It heals on its feet.
    protected override bool Wants_Rest => false;

    protected override void Stand()
    {
        Check_Recovery(World.StepSeconds);
        base.Stand();
    }

    // Its nose would take it back at once, before it has looked round.
    protected override void Feel_Pain()
    {
        if (_characterState == AnimalState.Eating && damager is { } enemy)
            Set_Escape(enemy);
        else
            base.Feel_Pain();
    }
}

public sealed class Compsognathus_Network : Animal_Network<Compsognathus>;
public sealed class Compsognathus_Network_Ragdoll : Animal_Network_Ragdoll<Compsognathus>;
