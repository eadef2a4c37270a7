using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>On the day of the monsters no joint of a wolf is quite where it belongs.</summary>
public sealed class Monster_Shape : Component
{
    // The code by which the news of the day announces it.
    const string Day = "2";

    // Chance moves each joint by some of these steps, in metres.
    const float Step_Length = .05f;

    Skeleton skeleton = null!;
    Vector3[] moved = [];

    public static void Come_Over(SceneObject wolf)
    {
        if (wolf.World.Record.EVENT_CODE == Day)
            wolf.Add<Monster_Shape>();
    }

    protected override void Wake()
    {
        skeleton = Object.Need<Skeleton>();
        var dice = World.Random;
        moved = [.. skeleton.Positions.Select(_ => new Vector3(dice.Whole(-3, 3), dice.Whole(-3, 3), dice.Whole(-3, 3)) * Step_Length)];
    }

    protected override void LateStep(float dt)
    {
        if (Object.Need<ActiveRagdoll>().State == BodyState.Animated)
            for (var joint = 0; joint < moved.Length; joint++)
                skeleton.Positions[joint] += moved[joint];
    }
}
