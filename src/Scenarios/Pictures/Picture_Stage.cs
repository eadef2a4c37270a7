using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>
/// Several animals in one picture, as a text says. Heights are above the ground; F5 reads text and animals again:
/// <code>
/// place Valley                        the country of a map of the game; without it a level meadow
/// black                               or all animals black before a white ground: is each known by its outline?
/// eye 4,1.2,-6 0,1,0 46               where the camera stands, what it looks at, and the degrees of its view
/// weather 1   sight 300               0 clear, 1 overcast, 2 rain; metres until the fog has taken everything
/// wolf/1 0,0,3 turn 90 speed 5        an animal in its second coat, where it stands and how it is turned: 90, or 90,10,-20 (pitch, lean)
/// deer 2,0,1 state "Butt" moment .4   shows that state over and over, or stands still at that second, and is there at its place
/// tiger 4,0,2 set speed 1 shape fat 80 scale .5
/// </code>
/// </summary>
public sealed class Picture_Stage(CreatureLibrary creatures, Content content, string file) : Scene
{
    public override string Name => nameof(Picture_Stage);

    bool has_stood;

    public override void Build(World world)
    {
        try
        {
            Fill(world);
            has_stood = true;
        }
        catch (ContentException fault) when (has_stood)
        {
            // Whoever writes the text mends it, and presses F5 again.
            world.Log.Write(fault.Message);
        }
    }

    void Fill(World world)
    {
        ContentLine[] lines = [.. ContentLine.Read(file, File.ReadAllText(file))];
        var isBlack = lines.Any(line => line.First == "black");
        if (isBlack)
            Backdrop.Lay(world, Vector3.One);
        else if (lines.FirstOrDefault(line => line.First == "place") is { } place)
            Map_Named(place).Lay_Out(world);
        else
        {
            world.Land = Meadow.Land;
            world.Make("Sky").Add<Sky>();
        }
        foreach (var line in lines)
            switch (line.First)
            {
                case "place" or "black": break;
                case "eye": Place_Eye(world, line); break;
                case "sight": world.Sky!.Sight = line.Real(1); break;
                case "weather":
                    world.Sky!.Weather = (int)line.Real(1);
                    world.Sky.SettleWeather();
                    break;
                default: Place_Animal(world, line, isBlack); break;
            }
    }

    Map Map_Named(ContentLine line) => content.Scenes.OfType<Map>().FirstOrDefault(map => map.Name == line.Word(1))
        ?? throw line.UnknownName(line.Word(1), "map", content.Scenes.OfType<Map>().Select(map => map.Name));

    static Vector3 Above_Ground(World world, Vector3 at) => at with { Y = at.Y + world.Land.Height(at) };

    static void Place_Eye(World world, ContentLine line)
    {
        var camera = world.Make("Camera").Add<Camera>();
        var from = Above_Ground(world, line.Point(1));
        camera.Object.Position = from;
        camera.Object.Rotation = Angles.Look(Above_Ground(world, line.Point(2)) - from, Quaternion.Identity);
        if (line.Words.Length > 3)
            camera.FieldOfView = line.Real(3);
    }

    void Place_Animal(World world, ContentLine line, bool isBlack)
    {
        var sitter = Sitter.Invite(world, creatures, line.First);
        var (thing, body) = (sitter.Object, sitter.Object.Need<CreatureBody>());
        if (isBlack)
            body.Tint = new(0, 0, 0, 1);
        var shapes = thing.Need<Skeleton>().Blueprint.Shapes;
        var weights = new float[shapes.Count];
        for (var i = 2; i < line.Words.Length; i++)
            switch (line.Word(i))
            {
                case "turn" when line.Word(i + 1).Contains(','):
                    var turn = line.Point(++i);
                    thing.Rotation = Angles.Turn(turn.X, turn.Y, turn.Z);
                    break;
                case "turn": thing.Yaw = line.Real(++i); break;
                case "scale": thing.Scale = line.Real(++i); break;
                case "speed": sitter.Speed = line.Real(++i); break;
                case "moment": sitter.Moment = line.Real(++i); break;
                case "state": sitter.Show(line.Word(++i)); break;
                case "set": sitter.Parameters.Add((line.Word(++i), line.Real(++i))); break;
                case "shape":
                    var shape = line.Word(++i);
                    if (!shapes.Contains(shape))
                        throw line.UnknownName(shape, "shape", shapes);
                    weights[shapes.ToList().IndexOf(shape)] = line.Real(++i);
                    break;
                default: throw line.UnknownName(line.Word(i), "option", ["turn", "scale", "speed", "moment", "state", "set", "shape"]);
            }
        body.Shape(weights);
        sitter.Walks = line.Point(1).Y == 0;
        thing.Position = Above_Ground(world, line.Point(1))
            - thing.Forward * (float.IsFinite(sitter.Moment) ? sitter.Speed * sitter.Moment : 0);
    }
}
