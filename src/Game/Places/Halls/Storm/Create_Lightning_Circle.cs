using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// The ring of light round the needle. It pulses as long as a ball of glass stands, and goes out soon after the last one.
/// </summary>
public sealed class Create_Lightning_Circle : Component
{
    const float Radius = 12; // metres, as the ring in the floor
    const float Goes_Out = 3; // seconds

    float time_repeat, shown;

    protected override void Begin() =>
        Object.Add_Circle_Of_Light(Radius, new(1, .6f, .2f), () => shown * (.25f + .75f * MathF.Abs(MathF.Sin(time_repeat))));

    protected override void Step(float dt)
    {
        var stands = Object.Need<Create_Lightning>().isNight;
        time_repeat = shown > 0 ? time_repeat + dt : 0;
        shown = Angles.StepTowards(shown, stands ? 1 : 0, dt / Goes_Out);
    }
}
