using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Grazes with its herd, and talks to it through the tube on its head. Whoever comes near makes it sound the alarm and run, wounded or not.
/// Three who hang on it bring it down.
/// </summary>
public sealed class Parasaurolophus : Herbivore, ISpecies
{
    static readonly string[] feet = ["hind4.L", "hind4.R"];

    public static Species Kinds => new Species<Parasaurolophus, Parasaurolophus_Network, Parasaurolophus_Network_Ragdoll>(
        new Animal_Template("Parasaurolophus", "parasaurolophus", Animals_Group.Parasaurolophus, Build.Giant)
        {
            Hp = 1500, Most_Harm = 50, Run = 6.6f, Food = 50, Experience = 18000, Feet = feet,
            Sounds = new()
            {
                Squeak = Sounds.parasaurolophus_squeak, Attack = [Sounds.parasaurolophus_attack], Idle = Sounds.parasaurolophus_idle,
                Step = Sounds.parasaurolophus_step,
            },
        });

    protected override Traits Defaults => new()
    {
        Grazes = true, Thirst = (.01f, .1f), Pace_Varies = 1, Riders_To_Fell = 3, Riders_To_Hold = 3, Lies_Still = .01f,
    };

    protected override bool Takes_Its_Time => true;
    protected override float Check_Run_Speed() => Steady_Speed();

    // It is on its feet and away, if somebody is still there.
    protected override void After_Fall() => Enter(AnimalState.Escape);

    protected override void Show_Change(AnimalState before)
    {
        if (_characterState == AnimalState.Escape)
            _Animator.CrossFade("Alarm", .15f);
    }

    [ByName]
    void OnRun(int foot)
    {
        if ((uint)foot < feet.Length)
            Tread(feet[foot], foot, .1f);
    }
}

public sealed class Parasaurolophus_Network : Animal_Network<Parasaurolophus>;
public sealed class Parasaurolophus_Network_Ragdoll : Animal_Network_Ragdoll<Parasaurolophus>;
