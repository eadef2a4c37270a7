using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A way out of the scene. This client's own wolf or cub takes it by walking in; all others do not matter here.</summary>
public abstract class Gate : Component
{
    // Who stands in a closed gate is not told so all the time.
    const float Patience = 5;
    const float SignSeenFrom = 45; // metres
    const float SignHeight = 7.2f; // metres

    float restsUntil;

    protected abstract string Target { get; }

    protected abstract void Enter();

    protected override void Wake()
    {
        Object.Layer = Layer.IgnoreRay;
        var way = Object.Add<Collider>();
        (way.Kind, way.NeverMoves, way.Shape) = (ColliderKind.Trigger, true, Shape.Box(new(4, 4, 1), new(0, 1.5f, 0)));
    }

    protected override void Touched(Collider other)
    {
        var visitor = other.Object.Root;
        if (World.Time < restsUntil || visitor.Tag != "Player" || visitor.Get<NetView>() is not { IsMine: true })
            return;
        restsUntil = World.Time + Patience;
        Enter();
    }

    protected override void DrawOverlay(Overlay overlay)
    {
        var top = Object.Position + Vector3.UnitY * SignHeight;
        if (World.Camera is not { } camera || camera.ToScreen(top) is not { } at)
            return;
        var share = Math.Clamp((SignSeenFrom - Vector3.Distance(camera.Object.Position, top)) / 10, 0, 1);
        if (share == 0)
            return;
        overlay.Text(World.Name_Of(Target), at, new(20, Theme.Ink.Faded(share), Bold: true, Shaded: true), Align.Centre);
    }
}

/// <summary>The usual gate: the way behind it takes a moment.</summary>
public sealed class MoveScene : Gate
{
    public string move_scene = "";

    protected override string Target => move_scene;
    protected override void Enter() => World.Leave_For(move_scene);
}

/// <summary>A gate that is as quick as a thought.</summary>
public sealed class Portal : Gate
{
    public string move_scene_name = "";

    protected override string Target => move_scene_name;
    protected override void Enter() => World.Leave_For(move_scene_name, through: null);
}
