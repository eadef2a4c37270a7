using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Lets the player look out of his animal's own eyes. It sits on the main camera and holds the follow camera meanwhile, which takes
/// over again where it was, at the latest when the animal dies or goes.
/// </summary>
public sealed class Close_View : Component
{
    // From the head joint to between its eyes, in the frame of the animal.
    static readonly Vector3 eyes = new(0, .07f, .17f);

    readonly List<FollowCamera> held = [];
    SceneObject? animal;
    Skeleton skeleton = null!;
    int head;

    // Where its eyes are, in its own frame and without the nodding.
    Vector3 place;

    public bool IsOn => animal != null;

    /// <summary>Goes into that animal's head, or out of it.</summary>
    public void Change(SceneObject one)
    {
        if (IsOn)
        {
            Leave();
            return;
        }
        (animal, skeleton) = (one, one.Need<Skeleton>());
        head = skeleton.Joint("head");
        foreach (var component in Object.Components)
            if (component is FollowCamera { Enabled: true } camera)
            {
                camera.Enabled = false;
                held.Add(camera);
            }
        one.Get<LookAnimator>()?.Enabled = false;
        one.Get<CreatureBody>()?.Hide(head);
        Get<Camera>()?.Focus = null;
        Look(1);
    }

    protected override void LateStep(float dt)
    {
        if (animal == null)
            return;
        if (animal.IsGone || animal.Get<Animal_Data>()?.animals_state == AnimalState.Death)
            Leave();
        else
            Look(12 * dt);
    }

    /// <summary>The head nods with each step; its view does so less.</summary>
    void Look(float share)
    {
        place = Angles.Ease(place, skeleton.Positions[head] + eyes, share);
        Object.Position = animal!.ToWorld(place);
        Object.Rotation = Angles.Ease(Object.Rotation, animal.Rotation * Angles.Turn(0, 8), share);
    }

    void Leave()
    {
        foreach (var camera in held)
            camera.Enabled = true;
        held.Clear();
        if (animal is { IsGone: false })
        {
            animal.Get<LookAnimator>()?.Enabled = true;
            animal.Get<CreatureBody>()?.Hide();
        }
        animal = null;
    }
}
