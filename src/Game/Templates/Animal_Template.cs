using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>How much it takes to shake a body and to throw it over.</summary>
public enum Build
{
    /// <summary>Any bite throws it over.</summary>
    Slight,

    /// <summary>Bites shake it; a hunter's blow or grip fells it.</summary>
    Medium,

    /// <summary>Only riders or jaws bring it down.</summary>
    Heavy,
    Giant,
    Dragon,
}

/// <summary>What an animal is made of: its body, its species, and the numbers that tell it from others of the same behaviour.</summary>
public sealed record Animal_Template(string Name, string Blueprint, Animals_Group Group, Build Build)
{
    public Animals_Gender Gender { get; init; }

    /// <summary>Those of the blueprint's coats that it may have.</summary>
    public Range Coats { get; init; } = Range.All;
    public Animals_Type Type { get; init; } = Animals_Type.eascape_and_attack;
    /// <summary>Against the size of its blueprint.</summary>
    public float Scale { get; init; } = 1;
    public required float Hp { get; init; }
    public float Damage { get; init; }

    /// <summary>The most that one hit of a player costs it.</summary>
    public required float Most_Harm { get; init; }

    /// <summary>Metres from the middle of the body, and degrees to either side.</summary>
    public float Reach { get; init; } = 2;
    public float Angle { get; init; } = 35;
    public float Walk { get; init; } = 1.5f;
    public float Run { get; init; } = 6.4f;

    /// <summary>Bites that its body is worth.</summary>
    public required float Food { get; init; }

    /// <summary>What its death is worth. Points are a fiftieth of it.</summary>
    public required float Experience { get; init; }

    /// <summary>Whoever carries it to another scene brings it there as alive as it was.</summary>
    public bool Comes_Alive { get; init; }
    public Animal_Sounds Sounds { get; init; } = Animal_Sounds.None;
}

public static class Animal_Templates
{
    // From this health on, rest heals slowly, so that a pause does not undo a fight.
    const float Tough = 600;

    /// <summary>Adds an animal that all players of a room share.</summary>
    public static void Add_Animal<T, TNetwork, TNetwork_Ragdoll>(this Content content, CreatureLibrary creatures, Animal_Template kind)
        where T : Animal, new() where TNetwork : Animal_Network<T>, new() where TNetwork_Ragdoll : Animal_Network_Ragdoll<T>, new() =>
        content.Add_Shared<T>(kind.Name, thing =>
        {
            thing.Add_Animal_Body(creatures, kind.Blueprint);
            thing.Add_Agent(creatures.Blueprint(kind.Blueprint));
            thing.Scale = kind.Scale;
            if (kind.Type != Animals_Type.attack)
                thing.Tag = "Prey";
            thing.Add<LookAnimator>();
            thing.Add<SpineAnimator>();
            thing.AddChild("Feet").Add<FootGrounding>();
            thing.Add<Looks>().Among(creatures, kind.Blueprint, kind.Coats);
            thing.Set_Build(kind.Build);
            if (kind.Build >= Build.Heavy)
                thing.Add_Bite_Points();
            thing.Add_Creature_Rules().Set_Values(kind);
            thing.Need<Damage_Controller>().max_damage = kind.Most_Harm;

            var animal = thing.Add<T>();
            animal.hp = animal.hp_max = kind.Hp;
            (animal.walk_speed, animal.run_speed) = (kind.Walk, kind.Run);
            animal.recovery_time = kind.Hp >= Tough ? 180 : 60;
            animal.sounds = kind.Sounds;
            if (kind.Comes_Alive)
                thing.Add<Carried_Alive>();
            thing.Add<TNetwork>();
            thing.Add<TNetwork_Ragdoll>();
        });

    /// <summary>Where a leaping wolf gets its teeth in: at the rump and at the shoulders.</summary>
    static void Add_Bite_Points(this SceneObject thing)
    {
        var skeleton = thing.Need<Skeleton>();
        foreach (var joint in (ReadOnlySpan<string>)["pelvis", "chest"])
        {
            var point = thing.AddChild("BitePoint");
            point.Hang_On(skeleton, skeleton.Joint(joint));
            point.Add<BitePoint>();
        }
    }

    static void Set_Values(this Animal_Data data, Animal_Template kind)
    {
        (data.group, data.gender, data.type) = (kind.Group, kind.Gender, kind.Type);
        (data.damage, data.attack_distance, data.attack_angle) = (kind.Damage, kind.Reach, kind.Angle);
        data.weight_experience = kind.Food;
        (data.anti_experience, data.anti_point) = (kind.Experience, MathF.Max(1, MathF.Floor(kind.Experience / 50)));
    }

    static void Set_Build(this SceneObject thing, Build build)
    {
        var body = thing.Need<ActiveRagdoll>();
        (body.ActiveLayer, body.InactiveLayer) = (Layer.ColliderLayer_Enemy, Layer.ColliderInactiveLayer_Enemy);
        (body.HitResistance, body.HitTolerance) = build switch
        {
            Build.Slight => (1, 12),
            Build.Medium => (10, 25),
            Build.Heavy => (15, 120),
            Build.Giant => (15, 300),
            _ => (15, 1000),
        };
    }

    static void Add_Agent(this SceneObject thing, Blueprint body)
    {
        var agent = thing.Add<NavAgent>();
        agent.Radius = body.Length * .3f;
        agent.Speed = 0;
    }
}
