using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Small and fast. When it is badly hurt and somebody is at its heels, it kicks. So does a sheep, which is not fast.</summary>
public sealed class Gazelle : Herbivore, ISpecies
{
    static readonly Animal_Template gazelle = new("Gazelle", "gazelle", Animals_Group.gazelle, Build.Medium)
    {
        Hp = 50, Damage = 6, Most_Harm = 20, Reach = 2.5f, Run = 7.5f, Food = 8, Experience = 400,
        Cries_When_Eaten = true,
        Sounds = new() { Squeak = Sounds.gazelle_squeak, Attack = [Sounds.gazelle_attack] },
    };

    public static Species Kinds => new Species<Gazelle, Gazelle_Network, Gazelle_Network_Ragdoll>(gazelle, new(gazelle, "Sheep")
    {
        Blueprint = "sheep", Group = Animals_Group.Sheep, Cries_When_Eaten = false,
        Hp = 60, Damage = 5, Reach = 1.8f, Walk = 1, Run = 5, Food = 12, Experience = 300,
        Sounds = gazelle.Sounds with { Squeak = Sounds.sheep_squeak },
    });

    protected override Traits Defaults => new()
    {
        Grazes = true, Hunger = (.7f, .8f), Bite = 3,
        Riders_To_Hold = 2, Lies_Still = .01f,
    };

    // Full, it lies down until half of it is digested.
    protected override bool Is_Rested => hungry.Level <= Need.Full / 2;
    protected override bool Is_Watchful => true;

    protected override void Be_Full() => Enter(AnimalState.Resting);
    protected override float Check_Run_Speed() => Hampered_Speed();

    protected override void Feel_Cornered(float distance)
    {
        if (hp <= hp_max / 2 && distance <= _Animal_Data.attack_distance + 1 && (distance <= 1 || Is_On(Bearing.Behind, predator!)))
            Begin_Attack(1, AnimalState.Counterattack);
    }

    protected override void Strike(int number) => Strike(new Blow(Bearing.Behind, 30, -Vector3.UnitZ));

    protected override void After_Attack() => Set_Idle();

    protected override void Send_Animator()
    {
        base.Send_Animator();
        _Animator.Set("attack_flag", _characterState == AnimalState.Counterattack);
    }

    [ByName] void OnAttack() => OnAttack(1);
    [ByName] void EndAttack() => OnAttackEnd();
}

public sealed class Gazelle_Network : Animal_Network<Gazelle>;
public sealed class Gazelle_Network_Ragdoll : Animal_Network_Ragdoll<Gazelle>;
