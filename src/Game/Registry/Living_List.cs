using System.Runtime.InteropServices;
using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Creatures and other things that may end at any time, such as all herbivores of a scene. What has ended is never found or counted.
/// Asking allocates nothing.
/// </summary>
public sealed class Living_List
{
    readonly List<Entry> entries = [];
    readonly List<float> distances = [];

    /// <summary>Of what is in a creature list, the one nearest to this client's player when the registry last looked.</summary>
    public SceneObject? First
    {
        get
        {
            foreach (var one in this)
                return one;
            return null;
        }
    }

    public int Count
    {
        get
        {
            var count = 0;
            foreach (var _ in this)
                count++;
            return count;
        }
    }

    /// <summary>Nothing is ever in it twice.</summary>
    public void Add(SceneObject one)
    {
        if (!Contains(one))
            entries.Add(new(one, one.Get<Animal_Data>()));
    }

    public void Remove(SceneObject one)
    {
        for (var i = entries.Count - 1; i >= 0; i--)
            if (entries[i].Thing == one)
                entries.RemoveAt(i);
    }

    public bool Contains(SceneObject one)
    {
        foreach (var known in this)
            if (known == one)
                return true;
        return false;
    }

    /// <summary>The one nearest to a place, or none.</summary>
    public SceneObject? Get_Best_Target(Vector3 position, Which which = default)
    {
        SceneObject? best = null;
        var least = float.PositiveInfinity;
        foreach (var one in entries)
            if (one.Lives && which.Fits(one.Data) && Vector3.DistanceSquared(one.Place, position) is var way && way < least)
                (best, least) = (one.Thing, way);
        return best;
    }

    /// <summary>How many are within a distance of a place, those at exactly that distance too.</summary>
    public int Get_Distance_Count(Vector3 position, float distance, Which which = default)
    {
        var count = 0;
        foreach (var one in entries)
            if (one.Lives && which.Fits(one.Data) && Vector3.DistanceSquared(one.Place, position) <= distance * distance)
                count++;
        return count;
    }

    /// <summary>Empties the given list and fills it, nearest first: for those who look at one after the other.</summary>
    /// <param name="others">Whose entries count as well.</param>
    public void Get_Nearest_First(
        List<SceneObject> found, Vector3 position, Which which = default, float distance = float.PositiveInfinity,
        Living_List? others = null)
    {
        found.Clear();
        distances.Clear();
        Add(this);
        if (others != null)
            Add(others);
        CollectionsMarshal.AsSpan(distances).Sort(CollectionsMarshal.AsSpan(found));

        void Add(Living_List list)
        {
            foreach (var one in list.entries)
                if (one.Lives && which.Fits(one.Data) && Vector3.DistanceSquared(one.Place, position) is var way
                    && way <= distance * distance)
                {
                    found.Add(one.Thing);
                    distances.Add(way);
                }
        }
    }

    public Enumerator GetEnumerator() => new(entries);

    /// <summary>Forgets what has ended, and the dead unless told otherwise. The rest comes nearest to a place first.</summary>
    internal void Refresh(Vector3 position, bool keepsDead = false)
    {
        entries.RemoveAll(keepsDead ? static one => !one.Lives : static one => !one.Lives || one.Thing.Layer == Layer.Ragdoll);
        distances.Clear();
        foreach (var one in entries)
            distances.Add(Vector3.DistanceSquared(one.Place, position));
        CollectionsMarshal.AsSpan(distances).Sort(CollectionsMarshal.AsSpan(entries));
    }

    internal void Clear() => entries.Clear();

    internal readonly record struct Entry(SceneObject Thing, Animal_Data? Data)
    {
        public bool Lives => !Thing.IsGone;
        public Vector3 Place => Data?.Place ?? Thing.Position;
    }

    /// <summary>Walks over those that live.</summary>
    public struct Enumerator
    {
        readonly List<Entry> entries;
        int next;

        internal Enumerator(List<Entry> entries) => this.entries = entries;

        public SceneObject Current { get; private set; } = null!;

        public bool MoveNext()
        {
            while (next < entries.Count)
            {
                var one = entries[next++];
                if (!one.Lives)
                    continue;
                Current = one.Thing;
                return true;
            }
            return false;
        }
    }
}
