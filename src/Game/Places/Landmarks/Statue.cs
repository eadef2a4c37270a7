using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A creature of stone. It holds the pose of one moment for ever.</summary>
sealed class Statue : Component
{
    // Into the pose, at once.
    const float Moment = 1.1f;

    bool poses;

    protected override void Step(float dt)
    {
        var animator = Object.Need<Animator>();
        animator.Speed = poses ? 0 : Moment / dt;
        Enabled = !poses;
        poses = true;
    }
}

static class Statues
{
    /// <param name="state">Of its movement, such as "Howl".</param>
    /// <param name="scale">1 is as large as life.</param>
    public static SceneObject Add_Statue(this World world, CreatureLibrary creatures, string animal, string state, Vector3 at, float yaw,
        float scale, Vector3 stone)
    {
        var statue = world.Make("Statue");
        (statue.Position, statue.Yaw, statue.Scale) = (at, yaw, scale);
        statue.Add<Skeleton>().Blueprint = creatures.Blueprint(animal);
        var animator = statue.Add<Animator>();
        var body = statue.Add<CreatureBody>();
        // The palest coat takes the colour of the stone.
        body.Wear(creatures, animal, Math.Max(creatures.Blueprint(animal).Coats.ToList().IndexOf("white"), 0));
        body.Tint = new(stone, 1);
        animator.CrossFade(state, 0);
        statue.Add<Statue>();
        return statue;
    }
}
