using System.Diagnostics.CodeAnalysis;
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

    /// <summary>
    /// It does not even feel teeth that do not hold on: a pack that bites without a pause would else keep it where it stands.
    /// </summary>
    Colossus,
    Dragon,
}

/// <summary>What an animal is made of: its body, its species, and the numbers that tell it from others of the same behaviour.</summary>
public sealed record Animal_Template(string Name, string Blueprint, Animals_Group Group, Build Build)
{
    /// <summary>What a kill brings in points, for each of its experience.</summary>
    public const float Points_Of_Experience = .2f;

    /// <summary>One like another, but for what is said now.</summary>
    [SetsRequiredMembers]
    public Animal_Template(Animal_Template like, string name) : this(like) => Name = name;

    public Animals_Gender Gender { get; init; }

    /// <summary>Leads its pack.</summary>
    public bool Boss { get; init; }

    /// <summary>The players' species that it sides with.</summary>
    public Wolf_Type Wolf { get; init; }

    /// <summary>What the nose and the arrows of players know it as. Without it, prey is "Prey", and hunters are not smelt.</summary>
    public string? Tag { get; init; }

    /// <summary>The text about its movement, where that is not the one of its blueprint.</summary>
    public string? Movement { get; init; }

    /// <summary>On land, in water, or in both.</summary>
    public Going Going { get; init; }

    /// <summary>It has wings that carry it.</summary>
    public bool Flies { get; init; }

    /// <summary>Those of the blueprint's coats that it may have.</summary>
    public Range Coats { get; init; } = Range.All;
    public Animals_Type Type { get; init; } = Animals_Type.eascape_and_attack;

    /// <summary>Against the size of its blueprint.</summary>
    public float Scale { get; init; } = 1;
    public required float Hp { get; init; }
    public float Damage { get; init; }

    /// <summary>Some of its blows nobody survives. So it is with all dragons.</summary>
    public bool Kills { get; init; }

    /// <summary>The most that one hit of a player costs it.</summary>
    public required float Most_Harm { get; init; }

    /// <summary>Metres from the middle of the body, and degrees to either side.</summary>
    public float Reach { get; init; } = 2;
    public float Angle { get; init; } = 35;
    public float Walk { get; init; } = 1.5f;
    public float Run { get; init; } = 6.4f;

    /// <summary>Metres within which it sees, and hears whoever moves, and the degrees that it has in view, both sides together.</summary>
    public (float Sight, float Hearing, float Angle) Senses { get; init; } = (30, 10, 160);

    /// <summary>Its parts can be hit and bitten when somebody is so near its middle: more than half its length.</summary>
    public float Touch { get; init; } = 10;

    /// <summary>The joints at which wolves bite a beast that towers over them.</summary>
    public string[] Feet { get; init; } = [];

    /// <summary>Bites that its body is worth.</summary>
    public required float Food { get; init; }

    /// <summary>What its death is worth.</summary>
    public required float Experience { get; init; }
    public float Points => Experience * Points_Of_Experience;

    /// <summary>A player's animal seizes it alive and runs off with it. On what is larger it hangs.</summary>
    public bool Small { get; init; }

    /// <summary>
    /// Players leave it where it lies, however strong they have grown. Whatever their jaws cannot drag they leave anyway.
    /// </summary>
    public bool Never_Carried { get => field || Build >= Build.Colossus; init; }

    /// <summary>It cries once more when a player begins to eat it.</summary>
    public bool Cries_When_Eaten { get; init; }

    /// <summary>Whoever carries it to another scene brings it there as alive as it was.</summary>
    public bool Comes_Alive { get; init; }
    public Animal_Sounds Sounds { get; init; } = Animal_Sounds.None;
}

public static class Animal_Templates
{
    // From this health on, rest heals slowly, so that a pause does not undo a fight.
    const float Tough = 600;

    // Metres to either side that anybody needs: what is larger climbs over the rest.
    const float Widest = 2.5f;

    // Of its height, when it swims.
    const float Immersed = .7f;

    // Against the length of the body.
    const float Beside_The_Neck = .08f;

    /// <summary>Adds an animal that all players of a room share.</summary>
    public static void Add_Animal<T, TNetwork, TNetwork_Ragdoll>(this Content content, CreatureLibrary creatures, Animal_Template kind)
        where T : Animal, new() where TNetwork : Animal_Network<T>, new() where TNetwork_Ragdoll : Animal_Network_Ragdoll<T>, new() =>
        content.Add_Shared<T>(kind.Name, thing =>
        {
            thing.Add_Animal_Body(creatures, kind.Blueprint);
            thing.Need<Animator>().Text = kind.Movement;
            thing.Add_Agent(creatures.Blueprint(kind.Blueprint), kind);
            thing.Scale = kind.Scale;
            thing.Tag = kind.Tag ?? (kind.Type == Animals_Type.attack ? thing.Tag : "Prey");
            thing.Add<LookAnimator>();
            thing.Add<SpineAnimator>();
            thing.AddChild("Feet").Add<FootGrounding>();
            thing.Add<Looks>().Among(creatures, kind.Blueprint, kind.Coats);
            thing.Set_Build(kind.Build);
            if (kind.Build is >= Build.Medium and < Build.Dragon)
                thing.Add_Bite_Points(creatures.Blueprint(kind.Blueprint).Length * Beside_The_Neck);
            foreach (var joint in kind.Feet)
            {
                var foot = thing.Add_At(thing.Need<Skeleton>().Joint(joint), "Foot");
                foot.Add<Dragon_Leg>();
                // In a hover they hang too high for whoever does not leap.
                if (kind.Flies)
                    foot.Add<BitePoint>();
            }
            thing.Add_Creature_Rules().Set_Values(kind);
            thing.Need<Damage_Controller>().max_damage = kind.Most_Harm;
            thing.Need<Character_Manager>().touch_distance = kind.Touch;

            if (kind.Flies)
                thing.Add<Flight>();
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

    /// <summary>Where a leaping hunter gets its teeth in: on both sides of the neck, and at the haunch.</summary>
    static void Add_Bite_Points(this SceneObject thing, float aside)
    {
        var skeleton = thing.Need<Skeleton>();
        foreach (var (joint, x) in (ReadOnlySpan<(int, float)>)
            [(skeleton.Neck, -aside), (skeleton.Neck, aside), (skeleton.Joint("pelvis"), 0)])
        {
            var point = thing.Add_At(joint, "BitePoint");
            point.LocalPosition = new(x, 0, 0);
            point.Add<BitePoint>();
        }
    }

    static SceneObject Add_At(this SceneObject thing, int joint, string name)
    {
        var point = thing.AddChild(name);
        point.AttachTo(thing.Need<Skeleton>(), joint);
        return point;
    }

    static void Set_Values(this Animal_Data data, Animal_Template kind)
    {
        (data.group, data.gender, data.type) = (kind.Group, kind.Gender, kind.Type);
        (data.boss, data.wolf) = (kind.Boss, kind.Wolf);
        (data.search_distance_max, data.search_distance_min, data.search_angle) = kind.Senses;
        (data.damage, data.attack_distance, data.attack_angle) = (kind.Damage, kind.Reach, kind.Angle);
        data.kills = kind.Kills || kind.Build == Build.Dragon;
        (data.is_small, data.never_carried, data.cries_when_eaten) = (kind.Small, kind.Never_Carried, kind.Cries_When_Eaten);
        data.weight_experience = kind.Food;
        (data.anti_experience, data.anti_point) = (kind.Experience, kind.Points);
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
            Build.Colossus => (25, 300),
            _ => (40, 1000),
        };
    }

    static void Add_Agent(this SceneObject thing, Blueprint body, Animal_Template kind)
    {
        var agent = thing.Add<NavAgent>();
        (agent.Radius, agent.Speed, agent.Draft) = (MathF.Min(body.Length * .3f, Widest), 0, body.Height * kind.Scale * Immersed);
        agent.Going = kind.Going;
    }
}
