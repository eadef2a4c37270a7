using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>Hops about its home and washes, until somebody comes near whom it has seen or heard: then it bolts.</summary>
public sealed class Rabbit : Small_Prey, ISpecies
{
    const int Lying = 2, Pastimes = 5;

    static readonly Animal_Template brown = new("Rabbit", "rabbit", Animals_Group.rabbit, Build.Slight)
    {
        Type = Animals_Type.eascape, Coats = ..2, Comes_Alive = true, Small = true, Cries_When_Eaten = true, Senses = (10, 10, 160),
        Hp = 30, Most_Harm = 15, Food = 4, Experience = 150, Sounds = new() { Squeak = Sounds.rabbit_squeak },
    };

    // What it will do where it stops next.
    int pastime;

    public static Species Kinds =>
        new Species<Rabbit, Rabbit_Network, Rabbit_Network_Ragdoll>(brown, new(brown, "Rabbit_White") { Coats = 2.. });

    protected override Traits Defaults => new()
    {
        Herd_Distance = float.PositiveInfinity, Riders_To_Hold = 1, Lies_Still = .01f, Lies_At_Most = 30,
    };

    protected override float Check_Run_Speed() => Hampered_Speed();

    protected override void Stand()
    {
        base.Stand();
        if (_characterState == AnimalState.Walking)
            pastime = World.Random.Whole(0, Pastimes);
    }

    /// <summary>Somebody warns it.</summary>
    [NetCall(From.Kin)]
    void Net_OnEascape(int predator_viewID)
    {
        if (view.IsMine && Creature(predator_viewID) is { } threat)
            Set_Escape(threat);
    }

    protected override void Stream_Own(ref StateStream s) => s.Value(ref pastime);

    protected override void Send_Animator()
    {
        base.Send_Animator();
        _Animator.Set("idle", _characterState switch
        {
            AnimalState.Idle => pastime,
            AnimalState.Resting => Lying,
            _ => 0,
        });
    }
}

public sealed class Rabbit_Network : Animal_Network<Rabbit>;
public sealed class Rabbit_Network_Ragdoll : Animal_Network_Ragdoll<Rabbit>;
