using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Guards the home of a wolf species, and wears its colours.</summary>
public sealed class DevilWolf : Guard, ISpecies
{
    public static Species Kinds => new Species<DevilWolf, DevilWolf_Network, DevilWolf_Network_Ragdoll>(
        new Animal_Template("DevilWolf", "devil-wolf", Animals_Group.devil_wolf, Build.Heavy)
        {
            Type = Animals_Type.attack, Never_Carried = true,
            Hp = 450, Damage = 18, Most_Harm = 40, Reach = 2.6f, Angle = 50, Run = 6.2f, Food = 15, Experience = 3000,
            Sounds = new()
            {
                Squeak = Sounds.devilwolf_squeak, Attack = Sounds.devilwolf_attack, Roar = Sounds.devilwolf_roar,
                Idle = Sounds.devilwolf_idle, Idle_Volume = .5f,
            },
        });

    protected override Traits Defaults => new() { Lies_Still = .01f };

    protected override void Join_Scene()
    {
        Side_With_Home();
        base.Join_Scene();
    }

    protected override Blow Blow_Of(int number) => new(Bearing.Ahead, 80, number switch
    {
        1 => -Vector3.UnitX,
        2 => Vector3.UnitX - Vector3.UnitY,
        _ => Vector3.UnitZ,
    });

    /// <summary>All clients see the same: it comes from the place. Elsewhere it is as its template says.</summary>
    void Side_With_Home()
    {
        var home = World.Territory.Home_Of;
        if (home == Wolf_Type.none)
            return;
        _Animal_Data.wolf = home;
        Object.Need<Looks>().Wear(Array.IndexOf(Wolf_Species.All, home));
    }
}

public sealed class DevilWolf_Network : Animal_Network<DevilWolf>;
public sealed class DevilWolf_Network_Ragdoll : Animal_Network_Ragdoll<DevilWolf>;
