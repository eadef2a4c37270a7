using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// A wall with three horns. It watches whoever keeps his distance, and runs down whoever comes near or has hurt it. However many hang on
/// it, it stands.
/// </summary>
public sealed class Triceratops : Colossus, ISpecies
{
    static readonly string[] feet = ["fore4.L", "fore4.R", "hind4.L", "hind4.R"];

    public static Species Kinds => new Species<Triceratops, Triceratops_Network, Triceratops_Network_Ragdoll>(
        new Animal_Template("Triceratops", "triceratops", Animals_Group.Triceratops, Build.Colossus)
        {
            Hp = 4000, Damage = 90, Most_Harm = 60, Reach = 6, Angle = 40, Run = 5.5f, Food = 60, Experience = 30000,
            Feet = feet,
            Sounds = new()
            {
                Squeak = Sounds.triceratops_squeak, Attack = [Sounds.triceratops_attack], Idle = Sounds.triceratops_idle,
                Step = Sounds.triceratops_step,
            },
        });

    protected override Traits Defaults => new()
    {
        Looks_Every = 1, Grazes = true, Thirst = (.01f, .1f), Herd_Distance = 30, Charge = (4, 130),
    };

    protected override float Most_Force => 100;

    // It feels at home beside others with a horn, and goes its own way among its kind.
    protected override bool Keeps_With(Animal mate) => mate is Rhino;

    [ByName]
    void OnRun(int foot)
    {
        if ((uint)foot < feet.Length)
            Tread(feet[foot], foot % 2, .1f);
    }
}

public sealed class Triceratops_Network : Animal_Network<Triceratops>;
public sealed class Triceratops_Network_Ragdoll : Animal_Network_Ragdoll<Triceratops>;
