using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Who comes, and where.</summary>
public sealed partial class Animals_Respawn_Data
{
    /// <summary>Metres to the next player.</summary>
    const float Seclusion = 10;

    const float BesideTheHerd = 6;

    readonly List<Animal_Data> present = [];

    SceneObject? Create_Essential(int index)
    {
        var animal = essential_animals[index];
        return Is_Secluded(animal.At) ? World.Room.SpawnForRoom(animal.Template, animal.At, Angles.Turn(animal.Yaw)) : null;
    }

    SceneObject? Create_Random(int index)
    {
        var number = World.Random.Whole(0, random_animals.Sum(static kind => kind.Templates.Length));
        foreach (var kind in random_animals)
        {
            if (number < kind.Templates.Length)
                return Create(kind, kind.Templates[number]);
            number -= kind.Templates.Length;
        }
        return null;
    }

    SceneObject? Create(Random_Animals kind, string template)
    {
        // Those with places of their own do not count.
        var room = kind.Most > 0 ? kind.Most - Present().Count(one => one.group == kind.Group && !Is_Essential(one)) : int.MaxValue;
        if (room <= 0)
            return null;
        var at = (kind.Herd ? Beside_The_Herd(kind.Group) : null) ?? Random_Point();
        if (at is not { } place || !Is_Secluded(place))
            return null;
        var creature = World.Room.SpawnForRoom(template, place);
        if (room == 1)
            creature?.Get<Animal>()?.create_Baby_flag = false; // there is no room for its young
        return creature;
    }

    Vector3? Beside_The_Herd(Animals_Group group)
    {
        if (Present().Find(one => one.group == group && one.Is_Alive) is not { } other)
            return null;
        return World.Land.FindFooting(World.Random.Around(other.Object.Position, BesideTheHerd), BesideTheHerd, out var at) ? at : null;
    }

    Vector3? Random_Point()
    {
        if (random_animals_position.Length == 0)
            return null;
        var at = random_animals_position[World.Random.Whole(0, random_animals_position.Length)];
        return Is_Secluded(at) ? at : null;
    }

    bool Is_Secluded(Vector3 at) => GameManager.In(World).players.Get_Distance_Count(at, Seclusion) == 0;

    /// <summary>All creatures that are here now, carcasses too.</summary>
    List<Animal_Data> Present()
    {
        present.Clear();
        World.FindAll(present);
        return present;
    }
}
