using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Comes when the guardian of the mountain wolves calls, and keeps strangers away from its nest. Its bite is poisonous.</summary>
public sealed class FantasyTiger : Guard, ISpecies
{
    const int Poison = 3;
    const float Most_Force = 70;

    public static Species Kinds => new Species<FantasyTiger, FantasyTiger_Network, FantasyTiger_Network_Ragdoll>(
        new Animal_Template("FantasyTiger", "fantasy-tiger", Animals_Group.Fantasy_Tiger, Build.Giant)
        {
            Type = Animals_Type.attack, Wolf = Wolf_Type.Mountain_Wolf, Scale = 1.35f, Senses = (100, 10, 160),
            Hp = 350, Damage = 35, Most_Harm = 50, Reach = 4, Angle = 50, Run = 7.5f, Food = 20, Experience = 1200,
            Sounds = new()
            {
                Squeak = Sounds.fantasytiger_squeak, Attack = Sounds.fantasytiger_attack, Roar = Sounds.fantasytiger_attack[1],
            },
        });

    protected override Traits Defaults => new() { Territory = 50, Lies_Still = .01f };

    // It looks about only on its rounds.
    protected override bool Is_Watchful => _characterState == AnimalState.Walking;

    protected override void Begin()
    {
        base.Begin();
        if (World.FindNamed("Respawn_Dragon") is { } nest)
            init_position = nest.Position;
    }

    /// <summary>Whoever leaves its circle is let go, and it runs home.</summary>
    protected override void Let_Go_Of_Prey()
    {
        Set_Idle();
        Enter(AnimalState.Position_Search);
    }

    protected override Blow Blow_Of(int number)
    {
        var force = MathF.Min(Most_Force, _Animal_Data.damage);
        return number switch
        {
            1 => new(Bearing.Ahead, force, -Vector3.UnitX),
            2 => new(Bearing.Ahead, force, Vector3.UnitZ),
            _ => new(Bearing.Ahead, force, -Vector3.UnitY) { Reach = _Animal_Data.attack_distance + 1, Harm = 2 },
        };
    }

    protected override void Strike(int number)
    {
        base.Strike(number);
        if (number == Poison)
            World.Room.Spawn("ColoredBlood6", pivot_head, Object.Rotation);
    }
}

public sealed class FantasyTiger_Network : Animal_Network<FantasyTiger>;
public sealed class FantasyTiger_Network_Ragdoll : Animal_Network_Ragdoll<FantasyTiger>;
