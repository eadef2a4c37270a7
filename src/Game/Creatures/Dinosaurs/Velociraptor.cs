using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Hunts in a pack of equals: no leader, no den. Whoever of them gets a hold first calls all others.</summary>
public sealed class Velociraptor : Clinging_Hunter, ISpecies
{
    public static Species Kinds => new Species<Velociraptor, Velociraptor_Network, Velociraptor_Network_Ragdoll>(
        new Animal_Template("Velociraptor", "velociraptor", Animals_Group.Velociraptor, Build.Heavy)
        {
            Type = Animals_Type.attack,
            Hp = 900, Damage = 40, Most_Harm = 40, Reach = 2.4f, Angle = 45, Run = 8, Food = 20, Experience = 9000, Points = 180,
            Sounds = new() { Squeak = Sounds.velociraptor_squeak, Attack = [Sounds.velociraptor_attack] },
        });

    protected override Traits Defaults => new()
    {
        Looks_Every = 1, Scent = float.PositiveInfinity, Hunger = (.1f, .2f), Thirst = (.01f, .1f), Strikes_Prey = true,
    };

    // Quick on two feet even then, or its prey would have turned before.
    protected override float Creeping_Speed => 2 * walk_speed;

    // Its teeth throw to one side, its claw to the other.
    protected override void Strike(int number) => Strike(new Blow(Bearing.Ahead, 10, number == 1 ? -Vector3.UnitX : Vector3.UnitX));
}

public sealed class Velociraptor_Network : Animal_Network<Velociraptor>;
public sealed class Velociraptor_Network_Ragdoll : Animal_Network_Ragdoll<Velociraptor>;
