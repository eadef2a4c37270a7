using System.Runtime.InteropServices;
using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Real meshes in the light of a low sun, with their shadows, drawn by the processor into a picture. Around them the air stays clear: they
/// stand before whatever is behind the picture. To be drawn on a worker.
/// </summary>
sealed class Diorama
{
    readonly record struct Face(Vector3 A, Vector3 B, Vector3 C, Vector3 Colour, float Glow);

    // Lines of samples that are drawn in one go: whole points, however fine.
    const int Band = 60;

    // The world goes on meanwhile, and needs its processors too.
    static readonly ParallelOptions workers = new() { MaxDegreeOfParallelism = Math.Max(Environment.ProcessorCount / 2, 1) };

    readonly List<Face> faces = [];

    /// <summary>The way to the sun.</summary>
    public Vector3 ToLight { get; init; } = new(-.55f, .75f, .75f);
    public Vector3 Sun { get; init; } = new(1.95f, 1.66f, 1.25f);

    /// <summary>The light of the sky, and what the ground throws back.</summary>
    public Vector3 Above { get; init; } = new(.5f, .56f, .68f);
    public Vector3 Below { get; init; } = new(.3f, .27f, .24f);

    /// <summary>What shines on edges that turn away.</summary>
    public Vector3 Rim { get; init; }

    /// <summary>Samples along each side of a point.</summary>
    public int Fine { get; init; } = 3;

    /// <summary>Points along each side of what the sun sees.</summary>
    public int ShadowSize { get; init; } = 1024;

    /// <param name="glow">How much it shines by itself.</param>
    public void Add(Vector3 a, Vector3 b, Vector3 c, Vector3 colour, float glow = 0) => faces.Add(new(a, b, c, colour, glow));

    /// <param name="corners">Where the vertices are, for a mesh that moves. None takes them as they lie in it.</param>
    public void Add(Mesh mesh, Matrix4x4 place, Vector3[]? corners = null, float bright = 1)
    {
        corners = [.. (corners ?? mesh.Vertices.Select(static vertex => vertex.Position))
            .Select(corner => Vector3.Transform(corner, place))];
        for (var i = 0; i < mesh.Indices.Length; i += 3)
        {
            var (a, b, c) = (mesh.Indices[i], mesh.Indices[i + 1], mesh.Indices[i + 2]);
            Add(corners[a], corners[b], corners[c], mesh.Vertices[c].Colour * bright);
        }
    }

    /// <param name="middle">What stands in the middle of the picture.</param>
    /// <param name="look">The way into the picture.</param>
    /// <param name="scale">Points for a metre at the middle.</param>
    /// <param name="near">1 over the distance of the eye from the middle. 0 shows far things as large as near ones.</param>
    public Picture Draw(int width, int height, Vector3 middle, Vector3 look, float scale, float near = 0)
    {
        var eye = new Eye(middle, look, scale * Fine, new Vector2(width, height) * Fine, near);
        var corners = Flatten(eye);
        var lights = faces.Select(face => Light(face, eye.Look)).ToArray();
        var (sun, shadow) = See_From_Sun();
        var pixels = new byte[width * height * 4];
        var lines = Band / Fine;
        Parallel.For(0, (height + lines - 1) / lines, workers, () => new Raster(width * Fine, Band), (band, _, raster) =>
        {
            raster.Draw(corners, band * Band, 0, Band);
            var points = MemoryMarshal.Cast<byte, Colour>(pixels.AsSpan());
            for (var y = 0; y < lines && band * lines + y < height; y++)
                for (var x = 0; x < width; x++)
                    points[(band * lines + y) * width + x] = Mix(raster, x * Fine, y * Fine, band * Band);
            return raster;
        }, static _ => { });
        return new(width, height, pixels);

        // The mean of a point's samples.
        Colour Mix(Raster raster, int left, int above, int top)
        {
            var (sum, hits) = (Vector3.Zero, 0);
            for (var y = above; y < above + Fine; y++)
                for (var x = left; x < left + Fine; x++)
                {
                    var face = raster.Face(x, y);
                    if (face < 0)
                        continue;
                    var place = eye.Place(x + .5f, top + y + .5f, raster.Depth(x, y));
                    sum += To_Screen(Vector3.Lerp(lights[face].Dark, lights[face].Lit, Sunshine(sun, shadow, place)));
                    hits++;
                }
            return hits == 0 ? Colour.None : Colour.Of(sum / hits) with { Alpha = (byte)(255 * hits / (Fine * Fine)) };
        }
    }

    Vector3[] Flatten(Eye eye)
    {
        var corners = new Vector3[faces.Count * 3];
        for (var i = 0; i < faces.Count; i++)
            (corners[i * 3], corners[i * 3 + 1], corners[i * 3 + 2]) = (eye.Flat(faces[i].A), eye.Flat(faces[i].B), eye.Flat(faces[i].C));
        return corners;
    }

    /// <summary>What the sun sees has light, and everything behind that lies in shadow.</summary>
    (Eye Sun, Raster Shadow) See_From_Sun()
    {
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var (a, b, c, _, _) in faces)
            (low, high) = (Vector3.Min(low, Vector3.Min(a, Vector3.Min(b, c))), Vector3.Max(high, Vector3.Max(a, Vector3.Max(b, c))));
        var sun = new Eye((low + high) / 2, -ToLight, ShadowSize / (high - low).Length(), new(ShadowSize));
        var shadow = new Raster(ShadowSize, ShadowSize, knowsFaces: false);
        var corners = Flatten(sun);
        Parallel.For(0, (ShadowSize + Band - 1) / Band, workers,
            band => shadow.Draw(corners, 0, band * Band, Math.Min((band + 1) * Band, ShadowSize)));
        return (sun, shadow);
    }

    /// <summary>How much of the sun reaches a place, from four looks around it.</summary>
    static float Sunshine(Eye sun, Raster shadow, Vector3 place)
    {
        var (seen, slack, share) = (sun.Flat(place), 3.2f / sun.Scale, 0f);
        for (var look = 0; look < 4; look++)
        {
            var (x, y) = ((int)(seen.X + (look & 1) * 1.4f - .7f), (int)(seen.Y + (look >> 1) * 1.4f - .7f));
            if (!shadow.Contains(x, y) || seen.Z < shadow.Depth(x, y) + slack)
                share += .25f;
        }
        return share;
    }

    /// <summary>The colour of a face in the shadow and in the sun.</summary>
    (Vector3 Dark, Vector3 Lit) Light(Face face, Vector3 look)
    {
        var faces = Vector3.Normalize(Vector3.Cross(face.B - face.A, face.C - face.A));
        // Leaves are seen from both sides.
        if (Vector3.Dot(faces, look) > 0)
            faces = -faces;
        var own = face.Colour * face.Colour;
        var edge = MathF.Pow(1 + Vector3.Dot(faces, look), 3);
        var dark = own * (Vector3.Lerp(Below, Above, faces.Y * .5f + .5f) + new Vector3(2 * face.Glow)) + Rim * edge;
        return (dark, dark + own * Sun * MathF.Max(Vector3.Dot(faces, Vector3.Normalize(ToLight)), 0));
    }

    /// <summary>The same curve as on the real screen.</summary>
    static Vector3 To_Screen(Vector3 light)
    {
        light = light * (2.51f * light + new Vector3(.03f)) / (light * (2.43f * light + new Vector3(.59f)) + new Vector3(.14f));
        return Vector3.SquareRoot(Vector3.Clamp(light, Vector3.Zero, Vector3.One));
    }
}
