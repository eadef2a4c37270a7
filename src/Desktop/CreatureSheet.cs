/*
 * Sets up a world with twelve copies of one animal in a grid, a floor, a sky and a camera that
 * takes them all in. Build reads the wish, loads the model and runs the world until the last copy
 * has come and had time to settle. Then it stops time, so that what is drawn afterwards stays
 * still.
 */
using System.Globalization;

namespace Pawstead.Desktop;

/// <summary>One animal many times in one picture, for those who draw and move animals: from all sides, or step by step.</summary>
static class CreatureSheet
{
    const int Columns = 4, Rows = 3, Moments = Columns * Rows;
    const int TicksBetween = 5, TicksBefore = 120;

    /// <param name="wish">
    /// "wolf" stands and turns, "wolf@1.5" walks at that speed, "wolf:attack" plays a state. "wolf/1" has its second coat.
    /// </param>
    public static void Build(World world, string wish)
    {
        var words = wish.Split('/', '@', ':');
        var speed = wish.Contains('@') ? float.Parse(words[^1], CultureInfo.InvariantCulture) : 0;
        var state = wish.Contains(':') ? words[^1] : null;
        var library = new CreatureLibrary(Path.Combine(AppContext.BaseDirectory, "content", "creatures"));
        var model = library.ModelAsync(words[0], wish.Contains('/') ? int.Parse(words[1]) : 0).GetAwaiter().GetResult();
        // Rows lie 3.4 heights apart on the ground. Seen from 20 degrees above, that shrinks by
        // sin 20 = .34 to about 1.16 heights.
        var (wide, deep) = (model.Blueprint.Length * 1.25f, model.Blueprint.Height * 3.4f);
        Show(world, wide, deep);

        var animals = new List<SceneObject>();
        // 120 + 12 * 5 = 180 ticks. The first animal lives through all of them; the twelfth comes
        // at tick 55 and lives through 125.
        var ticks = TicksBefore + Moments * TicksBetween;
        for (var tick = 0; tick < ticks; tick++)
        {
            // Each comes a little later than the last, so that they show one moment after the other.
            if (tick % TicksBetween == 0 && animals.Count < Moments)
                animals.Add(Next(animals.Count, ticks - tick));
            foreach (var animal in animals)
                animal.Position += animal.Forward * speed * World.StepSeconds;
            world.Tick();
        }
        world.TimeScale = 0;

        SceneObject Next(int number, int ticksLeft)
        {
            var animal = world.Make(words[0]);
            // Walking or acting animals all face the same way, to be compared moment by moment;
            // standing ones turn by 30 degrees from each to the next.
            animal.Yaw = speed > 0 || state != null ? 90 : 90 + number * 360f / Moments;
            // Columns lie at -1.5 to 1.5 widths and rows at 1, 0 and -1 depths. A walker starts
            // behind its place by the way it has yet to go, and so reaches it in the last tick.
            animal.Position = new Vector3((number % Columns - (Columns - 1) / 2f) * wide, 0, (1 - number / Columns) * deep)
                - animal.Forward * speed * ticksLeft * World.StepSeconds;
            animal.Add<Skeleton>().Blueprint = model.Blueprint;
            var animator = animal.Add<Animator>();
            if (state != null)
                animator.CrossFade(state, 0);
            animal.Add<CreatureBody>().Model = model;
            return animal;
        }
    }

    static void Show(World world, float wide, float deep)
    {
        const float pitch = 20;
        var floor = new MeshBuilder();
        foreach (var (x, z) in (ReadOnlySpan<(int, int)>)[(-1, -1), (-1, 1), (1, 1), (1, -1)])
            floor.Corner(new() { Position = new(x * 500, 0, z * 500), Normal = Vector3.UnitY, Alpha = 255 });
        floor.Triangle(0, 1, 2, new(.50f, .55f, .42f));
        floor.Triangle(0, 2, 3, new(.50f, .55f, .42f));
        world.Make("Floor").Add<Prop>().Mesh = floor.ToMesh();

        world.Make("Sky").Add<Sky>().Sight = 10000;
        var camera = world.Make("Camera").Add<Camera>();
        camera.Object.Rotation = Angles.Turn(0, pitch);
        // Takes the larger of the sheet's foreshortened depth and its width converted by the shape
        // of the picture, so that both fit. The factor .52 is half and a small margin.
        camera.OrthographicSize =
            MathF.Max(deep * Rows * MathF.Sin(pitch * Angles.Radians), wide * Columns * camera.Picture.Y / camera.Picture.X) * .52f;
        // Moves back along its own line of sight, which keeps the middle of the sheet in the
        // middle of the picture.
        camera.Object.Position = new Vector3(0, deep * .14f, 0) - camera.Object.Forward * (deep * Rows + 10);
    }
}
