using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Tests;

public class BodyShapes
{
    public static TheoryData<string> Shapes => [.. Cast.Creatures.Blueprint("wolf").Shapes];

    [Theory, MemberData(nameof(Shapes))]
    public async Task Each_shape_shows_and_leaves_the_feet_on_the_ground(string shape)
    {
        var mesh = (await Cast.Creatures.ModelAsync("wolf")).Near;
        using var world = new World();
        var wolf = world.Make("Wolf");
        wolf.Add<Skeleton>().Blueprint = Cast.Creatures.Blueprint("wolf");
        var body = wolf.Add<CreatureBody>();
        world.Tick();
        var plain = Corners();
        var weights = new float[Shapes.Count];
        weights[Cast.Creatures.Blueprint("wolf").Shapes.ToList().IndexOf(shape)] = 100;
        body.Shape(weights);
        var shaped = Corners();

        Assert.InRange(plain.Zip(shaped, Vector3.Distance).Max(), .004f, .2f);
        Assert.Equal(plain.Min(static corner => corner.Y), shaped.Min(static corner => corner.Y), .015f);
        Assert.Equal(shaped.Max(static corner => corner.X), -shaped.Min(static corner => corner.X), .002f);

        Vector3[] Corners()
        {
            var rows = new Vector4[body.Rows];
            body.Skin(1, rows);
            return [.. mesh.Vertices.Select(vertex => (By(vertex, vertex.Bone0) * vertex.Weight0 + By(vertex, vertex.Bone1) * vertex.Weight1
                + By(vertex, vertex.Bone2) * vertex.Weight2) / 255)];

            Vector3 By(Vertex vertex, int joint)
            {
                var corner = new Vector4(vertex.Position, 1);
                return new(Vector4.Dot(rows[3 * joint], corner), Vector4.Dot(rows[3 * joint + 1], corner),
                    Vector4.Dot(rows[3 * joint + 2], corner));
            }
        }
    }

    [Fact]
    public void Whoever_comes_later_sees_how_a_wolf_is_built()
    {
        using var worlds = new Worlds(GameContent.Create(Cast.Creatures));
        var one = worlds.Join("Ash");
        one.Preferences.Set("USER_BLENDSHAPES_3", 40);
        one.Preferences.Set("USER_BLENDSHAPES_6", 900);
        one.Room.Spawn("Player_Snow_Wolf", default, Quaternion.Identity);
        worlds.Run(1);
        var other = worlds.Join("Bramble");
        worlds.Until(() => other.Find<BlendShapes>() is { } seen && seen[3] == 40 && seen[6] == 100);
    }
}
