using System.Text.RegularExpressions;
using Pawstead.Engine;

namespace Pawstead.Tests;

public sealed class CreatureBodies : IDisposable
{
    static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "content", "creatures");
    readonly string scratch = Directory.CreateTempSubdirectory("creatures").FullName;

    public static TheoryData<string> Animals => [.. new CreatureLibrary(Folder).Names];

    public void Dispose() => Directory.Delete(scratch, true);

    [Theory, MemberData(nameof(Animals))]
    public async Task Every_animal_has_a_sound_body_in_each_coat(string animal)
    {
        var library = new CreatureLibrary(Folder);
        var blueprint = library.Blueprint(animal);

        for (var coat = 0; coat < blueprint.Coats.Count; coat++)
        {
            var model = await library.ModelAsync(animal, coat);
            foreach (var mesh in new[] { model.Near, model.Far, model.Farthest })
            {
                Assert.InRange(mesh.Vertices.Length, 60, Mesh.MostVertices);
                Assert.All(mesh.Vertices, vertex =>
                {
                    Assert.Equal(255, vertex.Weight0 + vertex.Weight1 + vertex.Weight2);
                    Assert.True(Math.Max(vertex.Bone0, Math.Max(vertex.Bone1, vertex.Bone2)) < blueprint.Joints.Count);
                    Assert.InRange(vertex.Normal.Length(), .95f, 1.01f);
                });
                Assert.True(Volume(mesh) > 0, "It is inside out.");
                // Feet on the ground, neither floating nor sunk, as far as one can see from there.
                var slack = (mesh == model.Farthest ? .07f : .02f) * blueprint.Height;
                Assert.InRange(mesh.Vertices.Min(vertex => vertex.Position.Y), -slack, slack);
            }
            Assert.True(model.Far.Triangles < model.Near.Triangles / 2);
            Assert.True(model.Farthest.Triangles < model.Far.Triangles * .7f);
        }
    }

    [Theory, MemberData(nameof(Animals))]
    public async Task The_skin_is_closed_and_its_halves_are_alike(string animal)
    {
        // Horns and eyes are open where they sink into the skin, so a dab of colour stands in for them.
        foreach (var file in Directory.GetFiles(Folder))
            File.WriteAllText(Path.Combine(scratch, Path.GetFileName(file)),
                Regex.Replace(File.ReadAllText(file), @"^(tube|bead) (\S+ \S+).*", "paint $2 0,0,0 .001 0,0,0 .001",
                    RegexOptions.Multiline));
        var model = await new CreatureLibrary(scratch).ModelAsync(animal);

        foreach (var mesh in new[] { model.Near, model.Far, model.Farthest })
        {
            // In a closed skin each edge is walked as often one way as the other.
            var edges = Enumerable.Range(0, mesh.Indices.Length)
                .CountBy(corner => (From: At(corner), To: At(corner % 3 == 2 ? corner - 2 : corner + 1))).ToDictionary();
            Assert.True(edges.All(edge => edges.GetValueOrDefault((edge.Key.To, edge.Key.From)) == edge.Value), "The skin has a hole.");
            Assert.True(edges.All(edge => edges.GetValueOrDefault((Mirror(edge.Key.To), Mirror(edge.Key.From))) == edge.Value),
                "One half differs from the other.");

            Vector3 At(int corner) => mesh.Vertices[mesh.Indices[corner]].Position;
        }

        static Vector3 Mirror(Vector3 point) => point with { X = point.X == 0 ? 0 : -point.X };
    }

    [Fact]
    public async Task A_finished_body_is_kept_for_the_next_start()
    {
        CopyWolf();
        var store = Path.Combine(scratch, "store");
        var built = await new CreatureLibrary(scratch, store).ModelAsync("wolf");
        var file = Assert.Single(Directory.GetFiles(store));
        var kept = File.ReadAllBytes(file);

        var found = await new CreatureLibrary(scratch, store).ModelAsync("wolf");
        Assert.Equal(built.Near.Vertices, found.Near.Vertices);
        Assert.Equal(built.Far.Indices, found.Far.Indices);

        // A file that was cut short is no body; one for another text is not this one's.
        File.WriteAllBytes(file, kept[..(kept.Length / 2)]);
        Assert.Equal(built.Near.Vertices, (await new CreatureLibrary(scratch, store).ModelAsync("wolf")).Near.Vertices);
        Assert.Equal(kept, File.ReadAllBytes(file));
        File.AppendAllText(Path.Combine(scratch, "wolf.txt"), "\nscale .5");
        var half = await new CreatureLibrary(scratch, store).ModelAsync("wolf");
        Assert.Equal(built.Near.Vertices.Max(vertex => vertex.Position.Y) / 2, half.Near.Vertices.Max(vertex => vertex.Position.Y), .01f);
    }

    [Fact]
    public async Task An_edited_animal_changes_while_the_game_runs()
    {
        CopyWolf();
        var library = new CreatureLibrary(scratch);
        var before = await library.ModelAsync("wolf");
        var file = Path.Combine(scratch, "wolf.txt");
        var text = File.ReadAllText(file);

        File.WriteAllText(file, text + "\nsclae 2");
        Assert.Contains("Did you mean 'scale'?", Assert.Single(library.Reload()));
        Assert.Same(before, library.Model("wolf"));

        File.WriteAllText(file, text + "\nscale 2");
        Assert.Empty(library.Reload());
        Patience.Until(() => library.Model("wolf") != before, static () => { });
        Assert.Equal(before.Blueprint.Height * 2, library.Model("wolf")!.Blueprint.Height, 3);
    }

    void CopyWolf() => File.Copy(Path.Combine(Folder, "wolf.txt"), Path.Combine(scratch, "wolf.txt"));

    static float Volume(Mesh mesh)
    {
        var volume = 0f;
        for (var i = 0; i < mesh.Indices.Length; i += 3)
            volume += Vector3.Dot(At(i), Vector3.Cross(At(i + 1), At(i + 2)));
        return volume;

        Vector3 At(int corner) => mesh.Vertices[mesh.Indices[corner]].Position;
    }
}
