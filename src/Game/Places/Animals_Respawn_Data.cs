using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Peoples a map, and brings back what has been eaten, though never under the nose of a player. Only the master's client does so.
/// The others know by the stream who fills which place, so that the next master goes on from there.
/// </summary>
public sealed partial class Animals_Respawn_Data : Component, IStreamed, IRoomEvents
{
    const int MostPlaces = 200;

    Place_To_Fill[] essential = [], random = [];
    float check_time, check_loop_time;
    bool first, isMaster;

    // In a new room they come one by one: each may bring its young, and these take room too.
    int next;
    string loopTemplate = "";

    /// <summary>Animals with places of their own.</summary>
    public Essential_Animal[] essential_animals = [];

    /// <summary>Seconds from finding a place empty to filling it.</summary>
    public float create_essential_animal_time = 600;

    /// <summary>Those of whom none comes for now. Their time begins when this ends.</summary>
    public string? stays_away;

    /// <summary>Who fills the other places, and where: chance decides both.</summary>
    public Random_Animals[] random_animals = [];
    public Vector3[] random_animals_position = [];
    public int random_animals_count = 7;
    public float create_random_animal_time = 60;

    public float create_check_time = 60;

    /// <summary>Of one of these, so many come each time, whatever became of the last.</summary>
    public string[] random_animals_loop = [];
    public int random_animals_loop_count;
    public float create_random_animal_loop_time = 60;

    public void Stream_Changes(ref StateStream s)
    {
        Stream(ref s, essential);
        var count = random.Length;
        s.Value(ref count, 0, MostPlaces);
        if (count != random.Length)
            Array.Resize(ref random, count);
        Stream(ref s, random);
    }

    protected override void Begin()
    {
        // A second is soon enough for what takes minutes.
        Object.Need<NetView>().StatesPerSecond = 1;
        essential = new Place_To_Fill[essential_animals.Length];
        random = new Place_To_Fill[random_animals_count];
        if (random_animals_loop.Length > 0)
            loopTemplate = random_animals_loop[World.Random.Whole(0, random_animals_loop.Length)];
    }

    protected override void LateStep(float dt)
    {
        var wasMaster = isMaster;
        isMaster = World.Room is { IsMaster: true, Connection.HasJoined: true };
        if (!isMaster)
            return;
        if (!wasMaster && !first)
        {
            Take_Over(essential, (i, template) => essential_animals[i].Template == template);
            Take_Over(random, (_, template) => Array.Exists(random_animals, kind => kind.Templates.Contains(template)));
        }
        check_time += dt;
        check_loop_time += dt;
        if (loopTemplate != "" && check_loop_time >= create_random_animal_loop_time)
        {
            check_loop_time = 0;
            for (var i = 0; i < random_animals_loop_count; i++)
                if (Random_Point() is { } at)
                    World.Room.SpawnForRoom(loopTemplate, at);
        }
        if (!first && check_time < create_check_time)
            return;
        check_time = 0;
        Put_Off();
        if (!first || next == 0)
            Fill(essential, create_essential_animal_time, Create_Essential);
        if (!first)
            Fill(random, create_random_animal_time, Create_Random);
        else if (next < random.Length)
            Fill(random.AsSpan(next, 1), create_random_animal_time, Create_Random);
        first &= ++next < random.Length;
    }

    /// <summary>Only a new room is filled at once. In any other the animals are there already.</summary>
    void IRoomEvents.Joined()
    {
        (first, next) = (World.Room.IsFounder, 0);
        check_loop_time = first ? create_random_animal_loop_time : 0;
    }

    void Put_Off()
    {
        for (var i = 0; i < essential.Length; i++)
            if (essential[i].EmptySince > 0 && essential_animals[i].Template == stays_away)
                essential[i].EmptySince = (float)World.Room.Seconds;
    }

    void Fill(Span<Place_To_Fill> places, float delay, Func<int, SceneObject?> create)
    {
        var now = (float)World.Room.Seconds;
        for (var i = 0; i < places.Length; i++)
        {
            ref var place = ref places[i];
            if (World.Room.Find(place.ViewID) != null)
                continue;
            if (!first && place.EmptySince == 0)
                place.EmptySince = now;
            else if ((first || now - place.EmptySince >= delay) && create(i) is { } creature)
                place = new() { ViewID = creature.Need<NetView>().Id };
        }
    }

    /// <summary>What the last master created without getting to tell us fills places too.</summary>
    void Take_Over(Place_To_Fill[] places, Func<int, string, bool> suits)
    {
        for (var i = 0; i < places.Length; i++)
            if (World.Room.Find(places[i].ViewID) == null
                && Present().Find(one => suits(i, one.Object.Template) && !Has_Place(one)) is { } creature)
                places[i] = new() { ViewID = creature.Object.Need<NetView>().Id };
    }

    bool Has_Place(Animal_Data creature) => Is_Essential(creature) || Is_In(random, creature);

    bool Is_Essential(Animal_Data creature) => Is_In(essential, creature);

    static bool Is_In(Place_To_Fill[] places, Animal_Data creature)
    {
        var id = creature.Object.Need<NetView>().Id;
        return Array.Exists(places, place => place.ViewID == id);
    }

    static void Stream(ref StateStream s, Place_To_Fill[] places)
    {
        foreach (ref var place in places.AsSpan())
        {
            s.Value(ref place.ViewID);
            s.Value(ref place.EmptySince);
        }
    }

    struct Place_To_Fill
    {
        /// <summary>Who fills it.</summary>
        public int ViewID;

        /// <summary>The shared clock when it was found empty. 0 before that.</summary>
        public float EmptySince;
    }
}

/// <summary>An animal with a place of its own.</summary>
public readonly record struct Essential_Animal(string Template, Vector3 At, float Yaw = 0);

/// <summary>Animals of one kind, of whom a map holds at most so many, living or dead.</summary>
/// <param name="Most">0 knows no limit.</param>
/// <param name="Herd">They appear beside their own.</param>
public sealed record Random_Animals(Animals_Group Group, int Most, bool Herd, params string[] Templates);
