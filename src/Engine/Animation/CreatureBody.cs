namespace Pawstead.Engine;

/// <summary>The body of a creature as the picture shows it: its mesh, and how its joints stood at the last two ticks.</summary>
public sealed class CreatureBody : Drawn
{
    Skeleton skeleton = null!;
    Stance last = new([], []), now = new([], []);
    Func<CreatureModel?>? awaited;
    Physique? physique;

    // A bit for each joint that carries an eye.
    ulong eyes;

    // For each joint the one into which its flesh has vanished, or -1.
    int[]? stumps;

    // The joint from which on it shows nothing but its shadow, or -1.
    int unseen = -1;

    /// <summary>None while it is being made: then nothing is drawn.</summary>
    public CreatureModel? Model { get; set; }

    /// <summary>The share of the body that has crumbled away, facet by facet.</summary>
    public float Dissolved { get; set; }

    /// <summary>A crust, of ice or stone, that grows over it facet by facet: its colour, and the share that is covered.</summary>
    public Vector4 Crust { get; set; }

    /// <summary>Puts on a body of the library as soon as it is ready.</summary>
    /// <param name="coat">Its place in the coats of the animal.</param>
    public void Wear(CreatureLibrary library, string animal, int coat = 0)
    {
        Model = library.Model(animal, coat);
        awaited = Model == null ? () => library.Model(animal, coat) : null;
    }

    /// <summary>How many rows <see cref="Skin"/> writes.</summary>
    public int Rows => 3 * now.Positions.Length;

    /// <summary>Where the body is, which may lie apart from its object when the creature has fallen.</summary>
    public Vector3 MiddleAt(float blend) =>
        now.Positions is [var to, ..] ? Vector3.Lerp(last.Positions[0], to, blend) : PositionAt(blend);

    /// <summary>
    /// Where the mesh stands between the last two ticks: three rows of an affine matrix for each joint,
    /// which take a corner of the mesh into the world.
    /// </summary>
    /// <param name="isShadow">Also what only throws a shadow.</param>
    public void Skin(float blend, Span<Vector4> rows, bool isShadow = false)
    {
        var joints = skeleton.Blueprint.Joints;
        var scale = Object.Scale;
        Span<Vector3> shifts = stackalloc Vector3[now.Positions.Length];
        for (var i = 0; i < now.Positions.Length; i++)
        {
            var flesh = Matrix4x4.CreateFromQuaternion(Turn(i, blend)) * scale;
            if (physique != null)
            {
                flesh = physique.Flesh(i) * flesh;
                if (joints[i].Parent is >= 0 and var parent)
                    shifts[i] = shifts[parent] + Vector3.Transform(physique.Shift(i), Turn(parent, blend)) * scale;
            }
            var place = i;
            if (skeleton.Lids > 0 && (eyes >> i & 1) != 0)
                flesh = Matrix4x4.CreateScale(1, 1 - .86f * skeleton.Lids, 1) * flesh;
            if (stumps?[i] is >= 0 and var stump)
                (place, flesh) = (stump, default);
            else if (!isShadow && unseen >= 0 && skeleton.HangsOn(i, unseen))
                (place, flesh) = (unseen, default);
            var at = Vector3.Lerp(last.Positions[place], now.Positions[place], blend) + shifts[place]
                - Vector3.TransformNormal(joints[i].Position, flesh);
            rows[3 * i] = new(flesh.M11, flesh.M21, flesh.M31, at.X);
            rows[3 * i + 1] = new(flesh.M12, flesh.M22, flesh.M32, at.Y);
            rows[3 * i + 2] = new(flesh.M13, flesh.M23, flesh.M33, at.Z);
        }
    }

    /// <summary>Builds this one's body differently: a weight from 0 to 100 for each of the blueprint's shapes.</summary>
    public void Shape(ReadOnlySpan<float> weights) =>
        physique = weights.ContainsAnyExcept(0) ? new(Object.Need<Skeleton>().Blueprint, weights) : null;

    /// <summary>Whoever looks out of its eyes does not see its head, which still throws a shadow.</summary>
    /// <param name="joint">Nothing that hangs on it shows. Without one everything does.</param>
    public void Hide(int joint = -1) => unseen = joint;

    /// <summary>A leg is torn off at this joint. Its flesh shrinks into the wound, or all the rest when only the leg is left.</summary>
    public void Sever(int joint, bool keepsLeg = false)
    {
        var frame = Object.Need<Skeleton>();
        stumps ??= [.. Enumerable.Repeat(-1, frame.Positions.Length)];
        for (var i = 0; i < stumps.Length; i++)
            if (frame.HangsOn(i, joint) != keepsLeg)
                stumps[i] = joint;
    }

    Quaternion Turn(int joint, float blend) => Quaternion.Lerp(last.Rotations[joint], now.Rotations[joint], blend);

    protected override void Begin()
    {
        skeleton = Object.Need<Skeleton>();
        var count = skeleton.Positions.Length;
        for (var i = 0; i < count; i++)
            if (skeleton.Blueprint.Joints[i].Name.StartsWith("eye."))
                eyes |= 1ul << i;
        last = new(new Vector3[count], new Quaternion[count]);
        now = new(new Vector3[count], new Quaternion[count]);
    }

    private protected override void Settle(float dt)
    {
        if (awaited?.Invoke() is { } ready)
            (Model, awaited) = (ready, null);
        var jumps = !IsPlaced;
        base.Settle(dt);
        (last, now) = (now, last);
        var (at, turn, scale) = (Object.Position, Object.Rotation, Object.Scale);
        for (var i = 0; i < now.Positions.Length; i++)
        {
            now.Positions[i] = at + Vector3.Transform(skeleton.Positions[i] * scale, turn);
            now.Rotations[i] = turn * skeleton.Rotations[i];
        }
        if (jumps)
            now.CopyTo(last);
    }

    /// <summary>Joints in the world, so that a planted foot stays put between two ticks too.</summary>
    sealed record Stance(Vector3[] Positions, Quaternion[] Rotations)
    {
        public void CopyTo(Stance other)
        {
            Positions.CopyTo(other.Positions, 0);
            Rotations.CopyTo(other.Rotations, 0);
        }
    }
}
