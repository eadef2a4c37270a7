using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Sees from above who comes, and walks away from him. Whoever comes near all the same is stamped on in front and kicked behind, but never
/// charged. Five who hang on it bring it down.
/// </summary>
public sealed class Giraffe : Herbivore, ISpecies
{
    const int Stamp = 2, Kick = 3;

    /// <summary>It lies with its neck on the ground whenever it stands still. A place sets this, for all players.</summary>
    public bool sleeping;

    public static Species Kinds => new Species<Giraffe, Giraffe_Network, Giraffe_Network_Ragdoll>(
        new Animal_Template("Giraffe", "giraffe", Animals_Group.giraffe, Build.Heavy)
        {
            Hp = 1000, Damage = 35, Most_Harm = 40, Reach = 4.5f, Food = 35, Experience = 4000,
            Sounds = new() { Squeak = Sounds.giraffe_squeak, Step = Sounds.buffalo_step },
        });

    protected override Traits Defaults => new() { Thirst = (.01f, .1f), Herd_Distance = 30, Riders_To_Fell = 5 };

    protected override void Feel_Cornered(float distance) => Enter(AnimalState.Attack_Idle);

    // It holds its ground, and waits.
    protected override void Answer_Threat(bool isNear) { }

    protected override int Choose_Attack(float aside) =>
        aside <= _Animal_Data.attack_angle / 2 ? Stamp : aside >= 180 - _Animal_Data.attack_angle ? Kick : 0;

    protected override void Cry_At_Impact() { }

    protected override void Strike(int number) => Strike(number == 1
        ? new Blow(Bearing.Ahead, _Animal_Data.damage, Vector3.UnitZ - Vector3.UnitY)
        : new Blow(Bearing.Behind, _Animal_Data.damage, -Vector3.UnitZ));

    protected override void Stream_Own(ref StateStream s)
    {
        base.Stream_Own(ref s);
        s.Value(ref sleeping);
    }

    protected override void Send_Animator()
    {
        base.Send_Animator();
        _Animator.Set("attack", attack);
        _Animator.Set("sleeping", sleeping);
    }
}

public sealed class Giraffe_Network : Animal_Network<Giraffe>;
public sealed class Giraffe_Network_Ragdoll : Animal_Network_Ragdoll<Giraffe>;
