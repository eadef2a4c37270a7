/*
 * Puts creatures and their camera into a World, as extension methods that the scenarios call.
 * Players and extras are spawned from named templates at a grounded place, while a herd is built
 * animal by animal out of body, NavAgent and Wanderer. Watch serves scenes that look at a creature
 * instead of steering one.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>Who plays on a stage.</summary>
static class Actors
{
    /// <summary>The player's wolf, with its controls and the camera behind it.</summary>
    public static Player_Wolf Add_Player(this World world, Vector3 at = default, float yaw = 0, string template = "Player_Mountain_Wolf") =>
        world.Add_Player<Player_Wolf>(template, at, yaw);

    /// <summary>
    /// T must be a component that the template brings along, as Need looks for it on the spawned
    /// object. Without a place, the wolf stands on the ground at the origin.
    /// </summary>
    public static T Add_Player<T>(this World world, string template, Vector3 at = default, float yaw = 0) where T : Player_Animal
    {
        world.Add_Follow_Camera();
        world.Canvas(nameof(Main_Canvas)).With(out Main_Canvas _).Add_Hud();
        return world.Room.Spawn(template, world.Land.Grounded(at), Angles.Turn(yaw))!.Need<T>();
    }

    /// <summary>A creature that waits for what the script does with it.</summary>
    public static Extra Add_Extra(this World world, string animal, Vector3 at, float yaw = 0) =>
        world.Room.Spawn($"Extra {animal}", world.Land.Grounded(at), Angles.Turn(yaw))!.Need<Extra>();

    /// <summary>The camera stands beside a creature, far enough to see all of it.</summary>
    public static void Watch(this World world, SceneObject creature)
    {
        var camera = world.Add_Follow_Camera();
        var length = creature.Need<Skeleton>().Blueprint.Length;
        // The camera aims at .7 of the body length, but no higher than .9: a creature of length 1
        // is watched at .7, one of length 2 at .9.
        camera.target = creature.AddChild("CameraTarget", new(0, MathF.Min(.9f, length * .7f), 0));
        camera.Set_originRotation(new(35, 17));
        if (length < 1.2f)
            camera.Set_Distance(new(4.5f));
    }

    /// <summary>Some animals that keep together around a place.</summary>
    public static void Add_Herd(this World world, CreatureLibrary creatures, string animal, int count, Vector3 home, float range,
        float walkSpeed = 1.4f)
    {
        var blueprint = creatures.Blueprint(animal);
        for (var i = 0; i < count; i++)
        {
            // An animal that finds no footing is left out, so a herd can be smaller than count.
            if (!world.Land.FindFooting(world.Random.Around(home, range), 20, out var at))
                continue;
            var one = world.Make(animal);
            one.Position = at;
            one.Yaw = world.Random.Real(-180, 180);
            one.Scale = world.Random.Real(.93f, 1.05f);
            one.Add_Animal_Body(creatures, animal, world.Random.Whole(0, blueprint.Coats.Count));
            var agent = one.Add<NavAgent>();
            agent.Radius = blueprint.Length * .3f;
            agent.Acceleration = 2;
            agent.TurnSpeed = 90;
            var wanderer = one.Add<Wanderer>();
            wanderer.Live(walkSpeed, home, range);
            // The names and numbers must be those the animal's animator knows, spelling included.
            // A wolf changes only its grazing, and other animals keep both defaults of Wanderer.
            if (animal is "deer" or "doe")
                (wanderer.Grazes, wanderer.Rests) = (("idle", 2), ("idle", 1));
            else if (animal == "wolf")
                wanderer.Grazes = ("eatting", 1);
        }
    }
}
