using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The special flower as it stands in the grass: a large open bloom with light drifting about it.</summary>
static class Special_Bloom
{
    const int Petals = 7;

    static readonly Vector3 petal = new(.93f, .5f, .82f), tip = new(1, .82f, .95f), heart = new(1, .86f, .35f), stem = new(.3f, .55f, .25f);
    static readonly Mesh mesh = Make();

    public static void Add_Special_Flower(this SceneObject place)
    {
        // Where a wolf looks for food.
        place.Layer = Layer.Ragdoll;
        var touch = place.Add<Collider>();
        (touch.NeverMoves, touch.Shape) = (true, Shape.Sphere(.3f));
        var bloom = place.AddChild("Bloom");
        bloom.Add<Prop>().Mesh = mesh;
        var light = place.AddChild("Light", new(0, .5f, 0));
        var flies = light.Add<Particles>();
        (flies.Kind, flies.Looping, flies.StartSize) = (ParticleKinds.Fireflies, true, (.12f, .12f));
        place.Add<Special_Flower>()._Objects = [bloom, light];
    }

    static Mesh Make()
    {
        var made = new MeshBuilder();
        for (var i = 0; i < Petals; i++)
        {
            var turn = 360f / Petals * i;
            Vector3 At(float aside, float away, float up) => Vector3.Transform(new(0, up, away), Angles.Turn(turn + aside));
            var (inner, left, right, end) = (At(0, .03f, .3f), At(-24, .19f, .37f), At(24, .19f, .37f), At(0, .36f, .42f));
            Sheet(inner, left, right, petal);
            Sheet(left, end, right, tip);
            Sheet(At(-30, .07f, .33f), At(30, .07f, .33f), new(0, .4f, 0), heart);
            Sheet(At(-30, .02f, 0), At(30, .02f, 0), new(0, .32f, 0), stem);
        }
        return made.ToMesh();

        // Seen from both sides.
        void Sheet(Vector3 a, Vector3 b, Vector3 c, Vector3 colour)
        {
            made.Triangle(Corner(a), Corner(b), Corner(c), colour);
            made.Triangle(Corner(a), Corner(c), Corner(b), colour);
        }

        int Corner(Vector3 at) => made.Corner(new() { Position = at, Normal = Vector3.UnitY, Alpha = 255 });
    }
}
