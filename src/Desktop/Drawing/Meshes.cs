using Raylib_cs;

namespace Pawstead.Desktop;

/// <summary>All meshes that the picture needs. Copies of a mesh are collected first and then drawn at once.</summary>
sealed unsafe class Meshes : IDisposable
{
    const int FramesKept = 1800;

    readonly Dictionary<Mesh, CardMesh> known = new(ReferenceEqualityComparer.Instance);

    // In the order of their first copies: what hides others should come first.
    readonly List<CardMesh> collected = [], drawn = [];
    Copy[] all = [];
    uint buffer;
    long frame;

    public CardMesh OnCard(Mesh mesh)
    {
        if (!known.TryGetValue(mesh, out var found))
            known[mesh] = found = new(mesh);
        found.LastUse = frame;
        return found;
    }

    public void Add(in View view, Mesh mesh, in Copy copy) => Add(view, OnCard(mesh), copy);

    public void Add(in View view, CardMesh mesh, in Copy copy)
    {
        if (mesh.Add(view, copy) && mesh.Copies.Count == 1)
            collected.Add(mesh);
    }

    /// <summary>Draws the collected copies and forgets them.</summary>
    /// <param name="bothSides">Also the facets that turn away, which leaves always show.</param>
    /// <param name="until">Only meshes of which a copy is nearer than so many metres. The others wait.</param>
    public void DrawCopies(bool bothSides = false, float until = float.MaxValue)
    {
        var count = 0;
        drawn.Clear();
        foreach (var mesh in collected)
            if (mesh.Nearest < until)
            {
                drawn.Add(mesh);
                count += mesh.Copies.Count;
            }
        if (count == 0)
            return;
        MakeRoom(count);

        var at = 0;
        foreach (var mesh in drawn)
        {
            mesh.Copies.CopyTo(all, at);
            at += mesh.Copies.Count;
        }
        fixed (Copy* first = all)
            Rlgl.UpdateVertexBuffer(buffer, first, count * sizeof(Copy), 0);

        at = 0;
        foreach (var mesh in drawn)
        {
            if (bothSides || mesh.Leafy)
                Rlgl.DisableBackfaceCulling();
            else
                Rlgl.EnableBackfaceCulling();
            mesh.DrawCopies(buffer, at);
            at += mesh.Copies.Count;
            mesh.Copies.Clear();
        }
        collected.RemoveAll(static mesh => mesh.Copies.Count == 0);
        if (!bothSides)
            Rlgl.EnableBackfaceCulling();
    }

    /// <summary>Once a frame: what has long not been used leaves the card.</summary>
    public void NextFrame()
    {
        frame++;
        if (frame % FramesKept != 0)
            return;
        foreach (var (mesh, onCard) in known)
        {
            if (frame - onCard.LastUse < FramesKept)
                continue;
            onCard.Dispose();
            known.Remove(mesh);
        }
    }

    public void Dispose()
    {
        foreach (var mesh in known.Values)
            mesh.Dispose();
        Rlgl.UnloadVertexBuffer(buffer);
    }

    void MakeRoom(int count)
    {
        if (count <= all.Length)
            return;
        all = new Copy[(int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(count, 1024))];
        if (buffer != 0)
            Rlgl.UnloadVertexBuffer(buffer);
        buffer = Rlgl.LoadVertexBuffer(null, all.Length * sizeof(Copy), true);
    }
}
