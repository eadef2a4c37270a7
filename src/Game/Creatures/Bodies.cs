using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What objects of the game are made of before they get a behaviour.</summary>
public static class Bodies
{
    /// <summary>The body of an animal: it moves, shows, bumps into things, can be hit, and falls.</summary>
    public static void Add_Animal_Body(this SceneObject thing, CreatureLibrary library, string animal, int coat = 0)
    {
        var blueprint = library.Blueprint(animal);
        thing.Layer = Layer.Animals;
        thing.Add<Skeleton>().Blueprint = blueprint;
        thing.Add<Animator>();
        thing.Add<ActiveRagdoll>();
        thing.Add<CreatureBody>().Wear(library, animal, coat);
        thing.Add<Collider>().Shape = Hull(blueprint);
    }

    /// <summary>What a creature needs beside its body to be struck, carried, hung on and eaten, and to do so to others.</summary>
    public static Animal_Data Add_Creature_Rules(this SceneObject thing)
    {
        var data = thing.Add<Animal_Data>();
        thing.Add<Ragdoll>();
        thing.Add<Damage_Controller>();
        thing.Add<Captured>();
        thing.Add<HangOn>();
        thing.Add<Character_Manager>();
        thing.Add<Character_Info>();
        return data;
    }

    /// <summary>The main camera, following with mouse and keys, or with fingers.</summary>
    public static OrbitCamera Add_Follow_Camera(this World world)
    {
        if (world.Camera?.Get<OrbitCamera>() is { } known)
            return known;
        var eye = world.Make("Main Camera");
        eye.Add<Camera>();
        foreach (var follow in new FollowCamera[] { eye.Add<OrbitCamera>(), eye.Add<TouchOrbitCamera>() })
        {
            follow.collisionLayers = Layer.BG;
            follow.sensitivity = new(.25f);
            follow.minDistance = 2;
            follow.minAngle = -70;
        }
        eye.Add<CameraCheck>();
        eye.Add<Upward_View>();
        eye.Add<Close_View>();
        eye.Add<Film_View>();
        eye.Add<_CameraShake>();
        eye.Add<RadarArrows>();
        return eye.Need<OrbitCamera>();
    }

    // The breast of whoever is larger than a wolf is higher than this. A wolf that runs into him stops by its nose, not by its shoulders.
    const float Above_A_Wolf = .8f, Nose = .4f;

    // A lying capsule from breast to rump: high enough to leave the legs to the ground.
    static Shape Hull(Blueprint blueprint)
    {
        var breast = blueprint.Joints[blueprint.JointIndex("chest")].Position;
        var rump = blueprint.Joints[blueprint.JointIndex("pelvis")].Position;
        var radius = breast.Y * .4f + (breast.Y > Above_A_Wolf ? Nose : 0);
        return Shape.Capsule(breast with { X = 0 }, rump with { X = 0 }, radius);
    }
}
