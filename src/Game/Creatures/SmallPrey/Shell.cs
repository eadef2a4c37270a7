using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Armour into which a body vanishes while its animal guards itself. All clients see it.</summary>
public sealed class Shell : Component
{
    // The weight of a shape that leaves nothing outside.
    const float Tight = 100;

    float shut;
    Animal_Data data = null!;
    Ragdoll body = null!;

    /// <summary>In which it opens and shuts.</summary>
    public float Seconds { get; set; }

    protected override void Begin() => (data, body) = (Object.Need<Animal_Data>(), Object.Need<Ragdoll>());

    protected override void Step(float dt)
    {
        var goal = data.animals_state == AnimalState.Guarding && !body.Is_Down ? Tight : 0;
        if (shut == goal)
            return;
        shut = Angles.StepTowards(shut, goal, Tight * dt / Seconds);
        Object.Need<CreatureBody>().Shape([shut]);
    }
}
