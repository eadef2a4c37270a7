/*
 * Turns a camera by the way the pointer has gone since the last frame, as long as a drag lasts.
 * Step starts and ends the drag and hands the way to RotateCamera, which moves lastPosition on. A
 * null lastPosition means that no drag is under way. The bench below tries a forbidden drag, one
 * that starts on a button, and one that must turn the view.
 */
using Pawstead.Engine;

namespace Pawstead.Scenarios;

/// <summary>Turns a camera while the mouse drags the picture, which comes 60 times a second, and leads to another scene.</summary>
public sealed class AppControls : Component
{
    public string sceneName = "";
    public bool cameraControl;
    public SceneObject? camera;

    Vector2? lastPosition;

    /// <summary>
    /// The limit belongs to the whole world, so Ended has to take it back when this component goes.
    /// </summary>
    protected override void Wake() => World.EnoughFrames = 60;

    protected override void Ended() => World.EnoughFrames = null;

    public void LoadNextScene() => World.Load(sceneName);

    protected override void Step(float dt)
    {
        if (!cameraControl || camera == null)
            return;
        var input = World.Input;
        // A press on the interface starts no drag, so using a button does not turn the view.
        if (input.Pressed(MouseButton.Left) && World.Interface is { Focused: null, Hovered: null })
            lastPosition = input.Pointer;
        else if (input.Released(MouseButton.Left))
            lastPosition = null;
        // In the frame of the press both points are the same, and the turn is zero.
        if (lastPosition is { } last)
            RotateCamera(camera, input.Pointer - last);
    }

    /// <summary>By one radian for a drag across the whole screen.</summary>
    void RotateCamera(SceneObject eye, Vector2 way)
    {
        eye.Rotation = Quaternion.CreateFromAxisAngle(Object.Up, -way.X / World.Screen.Width) * eye.Rotation;
        // The right-hand axis is read only now, after the turn to the side, so that the tilt goes
        // about the axis the eye has at this moment.
        eye.Rotation = Quaternion.CreateFromAxisAngle(eye.Right, -way.Y / World.Screen.Height) * eye.Rotation;
        // Without this the whole way since the press would be added again in every frame.
        lastPosition = World.Input.Pointer;
    }
}

public sealed class AppControls_Bench(CreatureLibrary creatures)
    : Bench<AppControls>(creatures, "Drag the picture to look around. The button leads on to another bench.")
{
    protected override IEnumerator<float> Steps()
    {
        Look(new(0, 2, -6), new(0, 1, 0));
        Add_Body("fox");
        var (controls, eye, input) = (World.Make("Controls").Add<AppControls>(), World.Camera!.Object, World.Input);
        (controls.camera, controls.sceneName) = (eye, nameof(Test_Fly));
        var next = Buttons.Button("Next scene", controls.LoadNextScene);
        yield return .2f;
        var before = eye.Yaw;
        // The check at the head of the loop judges the drag before it. So the first two are found
        // without effect, and the third is judged after the loop.
        foreach (var (from, mayTurn) in new[] { (new Vector2(300, 500), false), (next.Area.Centre, true), (new Vector2(300, 500), true) })
        {
            Check("it has not turned yet", eye.Yaw == before);
            controls.cameraControl = mayTurn;
            input.MovePointer(from);
            yield return .1f;
            input.Set(MouseButton.Left, true);
            yield return .1f;
            input.MovePointer(from + new Vector2(128, 0));
            yield return .1f;
            input.Set(MouseButton.Left, false);
            yield return .1f;
        }
        // 128 points on a screen 1280 wide are .1 radian, about 5.7 degrees. The bounds hold for
        // widths from some 1223 to 1466.
        Check("a drag to the right turns it to the left", eye.Yaw - before is > -6 and < -5);
    }
}
