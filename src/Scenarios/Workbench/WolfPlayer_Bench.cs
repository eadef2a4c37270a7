using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A log to jump over, a ledge to climb, and a lake to dive in.</summary>
public sealed class WolfPlayer_Bench(CreatureLibrary creatures) : Bench<WolfPlayer>(creatures,
    "The prototype wolf. Run at the log: it jumps over. Fall into the lake: it dives. Enter strikes it, H lays it down, G lets it rise.")
{
    static readonly Vector3 lake = new(0, 0, -40);

    protected override void Set_Stage()
    {
        base.Set_Stage();
        var land = new LandMaker(160, 160, new Valley().Colours, seed: 3);
        land.Ledge("climb_1", new(14, 0), yaw: 0, height: 3);
        land.Lake(new(lake.X, lake.Z), radius: 18, level: -.6f);
        land.Grow(Plants.Grass, 4000, land.Everywhere);
        World.Land = land.Make();
        World.Add_Ledges();
        var water = World.Make("Water");
        water.Add<Water_Splash_Manager>();
        water.Add<Underwater>();
    }

    protected override IEnumerator<float> Steps()
    {
        Add_Log(new(0, 0, 12));
        var dive = World.Make("Jump_Info");
        (dive.Position, dive.Layer) = (lake + Vector3.UnitY * 5, Layer.IgnoreRay);
        var gate = dive.Add<Collider>();
        (gate.Kind, gate.Shape) = (ColliderKind.Trigger, Shape.Box(new(12, 2, 12)));
        dive.Add<Jump_Info>();

        World.Add_Follow_Camera();
        World.Canvas("Controls").Piece<Stick>().Sized(72, 256).At(Side.BottomRight, 28, 36).With(out RunStick _);
        var wolf = World.Room.Spawn("Player_Mountain_Wolf")!.Need<Player_Wolf>();
        var (thing, input) = (wolf.Object, World.Input);
        var prototype = thing.Add<WolfPlayer>();
        Buttons.Button("Hit_Test", prototype.Hit_Test);
        Buttons.Button("Howling", wolf.Set_Howling);
        var squat = Buttons.Button("Sheeting");
        (squat.Down, squat.Up) = (() => wolf.Set_Sheeting(true), () => wolf.Set_Sheeting(false));
        yield return 1;

        input.Set(Key.W, true);
        input.Set(Key.LeftShift, true);
        while (!prototype.jump_over && World.Time < 10)
            yield return 0;
        yield return .25f;
        Check("it jumps over the log", prototype.jump_over && thing.Position.Y > .6f);
        yield return 1;
        input.Set(Key.W, false);
        input.Set(Key.LeftShift, false);
        Check("it runs on behind it", thing.Position is { Z: > 14, Y: < .3f });
        yield return 2;

        input.Tap(Key.H);
        yield return 9;
        Check("it lies as long as nobody lets it rise", thing.Need<ActiveRagdoll>().State == BodyState.Ragdoll);
        input.Tap(Key.G);
        yield return 4;
        Check("it stands again", thing.Need<ActiveRagdoll>().State == BodyState.Animated && wolf._characterState == AnimalState.Idle);

        thing.Position = lake + Vector3.UnitY * 9;
        input.Set(Key.W, true); // who does not move does not fall
        while (wolf._characterState != AnimalState.Swimming && World.Time < 60)
            yield return 0;
        input.Set(Key.W, false);
        yield return 1;
        var deep = thing.Position.Y;
        Check("it dives", prototype.swim_verticalSpeed == 1 && deep < -2.4f);
        yield return 20;
        Check("it comes up", thing.Position.Y > deep + .8f);
    }

    void Add_Log(Vector3 at)
    {
        var log = World.Make("Log");
        (log.Position, log.Tag, log.Layer) = (at, "jump_over", Layer.Actions);
        log.AddChild("Target", new(0, 0, 2.4f));
        log.Add<Prop>().Mesh = new PlantBuilder(1)
            .Limb(new(-3, .3f, 0), new(3, .3f, 0), .35f, .3f, 9, Palette.Colour(0x5d5040), Palette.Colour(0xb09a70)).ToMesh();
        var side = log.Add<Collider>();
        (side.Kind, side.NeverMoves, side.Shape) = (ColliderKind.Surface, true, Shape.Box(new(6, .7f, .6f), new(0, .35f, 0)));
    }
}
