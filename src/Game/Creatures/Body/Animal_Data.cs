using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What every creature is and can do, players' wolves too. Templates set the numbers of a species over these.</summary>
public sealed partial class Animal_Data : Component
{
    /// <summary>Counts the creatures of a group, from 0 on.</summary>
    public int animal_index;

    /// <summary>Leads the herd.</summary>
    public bool boss;
    public bool group_flag = true;
    public Animals_Group group;
    public AnimalState animals_state;
    public Animals_Type type;
    public Animals_Gender gender;
    public int body_size = 3;

    // Senses in metres and degrees: how far it sees, how far it hears, and the whole field of view.
    public float search_distance_max = 30;
    public float search_distance_min = 10;
    public float search_angle = 90;

    public float attack_distance = 5;
    /// <summary>To either side, in degrees.</summary>
    public float attack_angle = 35;
    /// <summary>Seconds between two attacks.</summary>
    public float attack_time = 3;
    public float damage = 10;
    /// <summary>Some of its blows nobody survives.</summary>
    public bool kills;
    public float defence, critical, lucky, speed;

    public float eating_search_distance = 1;

    // What a player's animal can do with it.
    public bool is_small, never_carried, cries_when_eaten;

    /// <summary>How many bites the body is worth, and how many it was worth at first.</summary>
    public float weight_experience = 10;
    public float weight_experienceTemp;

    /// <summary>What its death is worth, set when it dies from the values a template gives.</summary>
    public float experience = 100, point;
    public float anti_experience, anti_point;

    public Wolf_Type wolf;

    NetView view = null!;
    ActiveRagdoll? body;

    /// <summary>It is no carcass yet.</summary>
    public bool Is_Alive => animals_state != AnimalState.Death;

    /// <summary>The middle of its body.</summary>
    public SceneObject root => body?.Bones[0].Body.Object ?? Object;

    /// <summary>Where it is. A fallen one may lie far from where it stood.</summary>
    public Vector3 Place => body is { State: BodyState.Ragdoll } ? root.Position : Object.Position;

    protected override void Wake()
    {
        view = Object.Get<NetView>()!;
        body = Get<ActiveRagdoll>();
        animal_index = Get_Animal_Index();
        Set_Group();
        weight_experienceTemp = weight_experience;
    }

    public int Get_Animal_Index()
    {
        var others = 0;
        foreach (var thing in World.Objects)
            if (thing.IsActive && thing.Get<Animal_Data>() is { } data && data != this && data.group == group)
                others++;
        return others;
    }

    public void Set_Group() => boss |= group == Animals_Group.deer && animal_index == 0;
}
