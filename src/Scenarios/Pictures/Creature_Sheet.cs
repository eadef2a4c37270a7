using System.Globalization;
using System.Text.RegularExpressions;
using Pawstead.Engine;

namespace Pawstead.Scenarios;

/// <summary>One animal many times in one picture, for those who draw and move animals: from all sides, or step by step.</summary>
/// <param name="wish">
/// "wolf" stands and turns, "wolf@1.5" walks at that speed, "wolf:Howl" shows that state from begin to end. "wolf/1" has its second coat.
/// </param>
public sealed partial class Creature_Sheet(CreatureLibrary creatures, string wish) : Scene
{
    const int Columns = 4, Rows = 3, Moments = Columns * Rows;

    // In which a body that has just appeared finds its gait.
    const float Before = 2;

    public override string Name => nameof(Creature_Sheet);

    /// <summary>After which the last of them stands still.</summary>
    public float Seconds { get; private set; }

    public override void Build(World world)
    {
        var parts = Wish().Match(wish);
        if (!parts.Success)
            throw new ContentException($"{wish} is no animal: write wolf, wolf/1, wolf@1.5 or wolf:Howl.");
        var animal = parts.Groups["animal"].Value;
        var speed = parts.Groups["speed"] is { Success: true, Value: var text } ? float.Parse(text, CultureInfo.InvariantCulture) : 0;
        var state = parts.Groups["state"] is { Success: true, Value: var name } ? name : null;
        var model = creatures.ModelAsync(animal.Split('/')[0]).GetAwaiter().GetResult();
        var blueprint = model.Blueprint;
        // Wings beat far above the head.
        var halfSpan = model.Near.Vertices.Max(corner => corner.Position.X);
        var (wide, deep) = (MathF.Max(blueprint.Length * 1.25f, blueprint.Height * 1.1f),
            MathF.Max(blueprint.Height * 3.4f, halfSpan * 3.2f));
        Show(world, wide, deep);

        var length = state == null ? 1 : Movement.Of(blueprint).SecondsOf(state);
        var first = MathF.Ceiling(Before / length) * length;
        for (var i = 0; i < Moments; i++)
        {
            var sitter = Sitter.Invite(world, creatures, animal);
            (sitter.Speed, sitter.Moment) = (speed, Seconds = first + length * i / Moments);
            if (state != null)
                sitter.Show(state);
            sitter.Walks = true;
            sitter.Object.Yaw = speed > 0 || state != null ? 90 : 90 + i * 360f / Moments;
            sitter.Object.Position = new Vector3((i % Columns - (Columns - 1) / 2f) * wide, 0, (1 - i / Columns) * deep)
                - sitter.Object.Forward * speed * sitter.Moment;
        }
    }

    static void Show(World world, float wide, float deep)
    {
        const float pitch = 20;
        Backdrop.Lay(world, new(.50f, .55f, .42f));
        var camera = world.Make("Camera").Add<Camera>();
        camera.Object.Rotation = Angles.Turn(0, pitch);
        camera.OrthographicSize =
            MathF.Max(deep * Rows * MathF.Sin(pitch * Angles.Radians), wide * Columns * camera.Picture.Y / camera.Picture.X) * .52f;
        camera.Object.Position = new Vector3(0, deep * .14f, 0) - camera.Object.Forward * (deep * Rows + 10);
    }

    [GeneratedRegex(@"^(?<animal>[^@:]+)(@(?<speed>\d*\.?\d+))?(:(?<state>.+))?$")]
    private static partial Regex Wish();
}
