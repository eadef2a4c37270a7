using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Tests;

public class FollowCameras : IDisposable
{
    readonly World world = new();
    readonly SceneObject target;

    public FollowCameras() => (target = world.Make("Target")).Position = new(0, 1, 0);

    public void Dispose() => world.Dispose();

    T Add<T>() where T : FollowCamera, new()
    {
        var eye = world.Make("Eye");
        eye.Add<Camera>();
        var camera = eye.Add<T>();
        (camera.target, camera.sensitivity, camera.minAngle) = (target, new(1), -70);
        camera.collisionLayers = Layer.BG;
        camera.Set_originRotation(new(0, 10));
        world.Run(.5f);
        return camera;
    }

    void Pull(MouseButton button, Vector2 by)
    {
        world.Input.MovePointer(new(300, 200));
        world.Input.Set(button, true);
        world.Tick();
        world.Input.MovePointer(world.Input.Pointer + by);
        world.Tick();
    }

    static float Pitch(SceneObject eye) => -MathF.Asin(eye.Forward.Y) / Angles.Radians;

    [Theory]
    [InlineData(MouseButton.Left, 0)] // a glance to the side
    [InlineData(MouseButton.Right, 40)] // a new place to look from
    public void After_a_drag_it_swings_back_or_stays(MouseButton button, float yaw)
    {
        var eye = Add<OrbitCamera>().Object;
        Pull(button, new(40, 0));
        Assert.Equal(40, eye.Yaw, .5f);
        world.Input.Set(button, false);
        world.Run(4);
        Assert.Equal(yaw, eye.Yaw, .5f);
    }

    [Fact]
    public void It_returns_the_short_way_and_looks_up_no_further_than_allowed()
    {
        var camera = Add<OrbitCamera>();
        camera.Set_originRotation(new(170, 0));
        Pull(MouseButton.Right, new(20, -300));
        Assert.Equal(-170, camera.Object.Yaw, .5f);
        Assert.Equal(-70, Pitch(camera.Object), .5f);
        world.Input.Set(MouseButton.Right, false);
        world.Tick();
        Pull(MouseButton.Left, new(-30, 0));
        world.Input.Set(MouseButton.Left, false);
        for (var i = 0; i < 60; i++)
        {
            world.Tick();
            Assert.True(MathF.Abs(camera.Object.Yaw) > 150);
        }
    }

    [Fact]
    public void Who_looks_up_at_the_sky_does_not_creep_below_his_animal()
    {
        var camera = Add<OrbitCamera>();
        Pull(MouseButton.Right, new(0, -300));
        world.Run(1);
        Assert.Equal(-70, Pitch(camera.Object), .5f);
        Assert.True(Vector3.Distance(camera.Object.Position, target.Position) > 3);
    }

    [Theory]
    [InlineData(-.5f)] // downhill
    [InlineData(.5f)]
    public void On_a_hillside_it_keeps_its_distance_and_sees_where_the_way_leads(float rise)
    {
        const int cells = 40;
        var heights = new float[(cells + 1) * (cells + 1)];
        for (var i = 0; i < heights.Length; i++)
            heights[i] = (i / (cells + 1) - cells / 2) * rise;
        world.Land = new() { Ground = new(new(-cells / 2), cells, cells, heights) };
        var camera = Add<OrbitCamera>();
        world.Run(2);
        Assert.True(camera.distance > 4.5f);
        Assert.True(MathF.Abs(Pitch(camera.Object) + MathF.Atan(rise) / Angles.Radians) < 25);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(.5f)]
    [InlineData(2)] // a stomp that is over at once
    public void However_a_shake_fades_the_camera_stays_with_its_animal(float decay)
    {
        var eye = Add<OrbitCamera>().Object;
        var (at, farthest) = (eye.Position, 0f);
        eye.Add<_CameraShake>().Shake(5, new(1, 3, 1), Vector3.One, distance: .1f, speed: 30, decay);
        for (var i = 0; i < 90; i++)
        {
            world.Tick();
            var off = Vector3.Distance(at, eye.Position);
            Assert.True(off < .5f, $"It is {off} m away.");
            farthest = MathF.Max(farthest, off);
        }
        Assert.True(farthest > .02f);
        Assert.Equal(at, eye.Position);
    }

    [Fact]
    public void A_wall_pulls_it_in_and_lets_it_out_again()
    {
        var camera = Add<OrbitCamera>();
        var wall = world.Make("Wall");
        (wall.Position, wall.Layer) = (new(0, 1, -2.5f), Layer.BG);
        wall.Add<Collider>().Shape = Shape.Box(new(10, 10, .2f));
        world.Run(.5f);
        Assert.InRange(camera.Object.Position.Z, -2.4f, -1.5f);
        wall.Remove();
        world.Run(1);
        Assert.Equal(5, Vector3.Distance(camera.Object.Position, target.Position), .1f);
    }

    [Fact]
    public void Two_fingers_zoom_until_both_are_lifted_and_the_last_one_turns()
    {
        var camera = Add<TouchOrbitCamera>();
        var input = world.Input;
        input.Touch(1, new(300, 300));
        input.Touch(2, new(500, 300));
        world.Tick();
        input.Touch(1, new(320, 300));
        world.Run(.5f);
        Assert.Equal(camera.maxDistance, camera.distance, .1f);

        input.Touch(1, new(320, 300), down: false);
        world.Tick();
        input.Touch(2, new(530, 300));
        world.Run(.1f);
        Assert.Equal(30, camera.Object.Yaw, .5f);
        input.Touch(2, new(530, 300), down: false);
        world.Run(2);
        Assert.Equal(30, camera.Object.Yaw, .5f);
    }

    [Fact]
    public void A_finger_on_a_button_turns_nothing_and_one_on_the_attack_pad_only_tilts()
    {
        var camera = Add<TouchOrbitCamera>();
        var attack = world.Canvas().Button("Bite").Sized(200, 200);
        Drag(camera.Object, 0, 10);
        camera.drag_attack = attack;
        Drag(camera.Object, 0, 40);

        void Drag(SceneObject eye, float yaw, float pitch)
        {
            world.Input.Touch(1, new(50, 50));
            world.Tick();
            world.Input.Touch(1, new(90, 80));
            world.Tick();
            Assert.Equal((yaw, pitch), (MathF.Round(eye.Yaw), MathF.Round(Pitch(eye))));
            world.Input.Touch(1, new(90, 80), down: false);
            world.Run(.1f);
        }
    }

    [Fact]
    public void The_view_from_the_animals_eyes_stays_there_and_ends_with_the_animal()
    {
        var camera = Add<OrbitCamera>();
        var eyes = camera.Object.Add<Close_View>();
        var wolf = world.Make("Wolf");
        var skeleton = wolf.Add<Skeleton>();
        skeleton.Blueprint = Cast.Creatures.Blueprint("wolf");
        eyes.Change(wolf);
        for (var i = 0; i < 60; i++)
        {
            // At full speed, and round a bend.
            wolf.Position += wolf.Forward * .2f;
            wolf.Yaw += 2;
            world.Tick();
            var eye = wolf.ToLocal(camera.Object.Position) - skeleton.Positions[skeleton.Joint("head")];
            Assert.True(eye.Z > .1f && MathF.Abs(eye.X) < .05f, $"{eye}");
        }
        wolf.Remove();
        world.Run(.5f);
        Assert.True(camera.Enabled);
        Assert.Equal(5, Vector3.Distance(camera.Object.Position, target.Position), .1f);
    }

    [Fact]
    public void From_its_eyes_the_animal_sees_its_body_but_not_its_own_head()
    {
        var eyes = Add<OrbitCamera>().Object.Add<Close_View>();
        var wolf = world.Make("Wolf");
        var skeleton = wolf.Add<Skeleton>();
        skeleton.Blueprint = Cast.Creatures.Blueprint("wolf");
        var body = wolf.Add<CreatureBody>();
        world.Tick();
        eyes.Change(wolf);
        Assert.Equal((false, false, true), (Shows("head"), Shows("jaw"), Shows("fore3.L")));
        Assert.True(Shows("head", isShadow: true));
        eyes.Change(wolf);
        Assert.True(Shows("head"));

        bool Shows(string joint, bool isShadow = false)
        {
            var rows = new Vector4[body.Rows];
            body.Skin(1, rows, isShadow);
            return rows[3 * skeleton.Joint(joint)].AsVector3() != default;
        }
    }
}
