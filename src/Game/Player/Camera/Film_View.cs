using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Lets the follow camera look on as a film would: it draws back, circles slowly, and comes back as slowly when its animal goes on with
/// its life. It sits beside that camera, and is switched on only for as long.
/// </summary>
public sealed class Film_View : Component
{
    const float Circles = 5; // degrees a second
    const float Pitch = 9; // degrees that it looks down while it circles
    const float To_The_Sky = 1; // degrees that it looks down else
    const float Afar = 9.5f; // metres from its animal
    const float Farthest = 16; // metres to which the player may draw it back
    const float Unhurried = .7f;

    OrbitCamera camera = null!;
    (Vector2 Range, float Distance, float Smoothing, float Pitch) before;
    bool isOver;

    public void Begin_Scene()
    {
        isOver = false;
        if (Enabled)
            return;
        Enabled = true;
        before = (new(camera.minDistance, camera.maxDistance), camera.Wanted_Distance, camera.zoomSmoothing, camera.originRotation.Y);
        camera.zoomSmoothing = Unhurried;
    }

    protected override void Wake()
    {
        camera = Object.Need<OrbitCamera>();
        Enabled = false;
    }

    protected override void Step(float dt)
    {
        var wolf = camera.target?.Root.Get<Player_Wolf>();
        isOver |= wolf is not { Nestles: true };
        var circles = !isOver && wolf!._characterState == AnimalState.Mating;
        var pitch = isOver ? before.Pitch : circles ? Pitch : To_The_Sky;
        camera.originRotation.X += circles ? Circles * dt : 0;
        camera.originRotation.Y = Angles.Ease(camera.originRotation.Y, pitch, dt);
        camera.Set_Distance(new(before.Range.X, Farthest), isOver ? before.Distance : Afar);
        if (!isOver || !camera.Is_There)
            return;
        camera.Set_Distance(before.Range, before.Distance);
        camera.zoomSmoothing = before.Smoothing;
        Enabled = false;
    }
}
