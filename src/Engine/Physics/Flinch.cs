namespace Pawstead.Engine;

/// <summary>How a hit part gives way and swings back, on top of whatever clip the creature plays.</summary>
sealed class Flinch(Skeleton skeleton, IReadOnlyList<Limb> limbs)
{
    // A spring that has calmed down after half a second.
    const float Pull = 150;
    const float Calm = 14;

    // Radians per second that a hit gives which the creature can just withstand.
    const float Quickness = 9;

    int first, second;
    Vector3 bent, speed;

    /// <param name="force">As a share of what the creature withstands.</param>
    public void Start(int hit, Vector3 force)
    {
        // A blow on the trunk is seen in the neck: the feet keep standing.
        var limb = limbs[hit < 2 ? 2 : hit];
        second = limb.Joint;
        first = limb.Parent < 2 ? second : limbs[limb.Parent].Joint;
        var lever = Vector3.Transform(limb.To - limb.From, skeleton.World_Rotation(limb.Joint));
        var axis = Vector3.Cross(Vector3.Normalize(lever), force);
        speed += (hit < 2 ? -axis : axis) * Quickness;
    }

    /// <summary>Each tick, when the clip has posed the body.</summary>
    public void Bend(float dt)
    {
        speed += (-Pull * bent - Calm * speed) * dt;
        bent += speed * dt;
        var angle = bent.Length();
        if (angle < 1e-4f)
            return;
        // Shared by the joint above, as nothing bends in one place alone.
        var half = Quaternion.CreateFromAxisAngle(bent / angle, angle / 2);
        skeleton.Turn(first, half);
        skeleton.Turn(second, half);
    }
}
