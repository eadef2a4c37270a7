namespace Pawstead.Engine;

/// <summary>How hit parts give way and swing back, on top of whatever clip the creature plays.</summary>
sealed class Flinch(Skeleton skeleton, IReadOnlyList<Limb> limbs)
{
    // A spring that has calmed down after half a second.
    const float Pull = 150;
    const float Calm = 14;

    // Radians per second that a hit gives which the creature can just withstand.
    const float Quickness = 22;

    readonly Vector3[] bent = new Vector3[limbs.Count], speed = new Vector3[limbs.Count];

    /// <param name="force">As a share of what the creature withstands.</param>
    public void Start(int hit, Vector3 force)
    {
        // A blow on the trunk is seen in the neck, which stays behind: the feet keep standing.
        var part = limbs[hit].IsTrunk ? 2 : hit;
        var limb = limbs[part];
        var lever = Vector3.Transform(limb.To - limb.From, skeleton.WorldRotation(limb.Joint));
        var axis = Vector3.Cross(Vector3.Normalize(lever), force);
        speed[part] += (part == hit ? axis : -axis) * Quickness;
    }

    public void Stop()
    {
        Array.Clear(bent);
        Array.Clear(speed);
    }

    /// <summary>Each tick, when the clip has posed the body.</summary>
    public void Bend(float dt)
    {
        for (var i = 0; i < bent.Length; i++)
        {
            speed[i] += (-Pull * bent[i] - Calm * speed[i]) * dt;
            bent[i] += speed[i] * dt;
            var angle = bent[i].Length();
            if (angle < 1e-3f)
                continue;
            // Shared by the joint above, as nothing bends in one place alone.
            var limb = limbs[i];
            var half = Quaternion.CreateFromAxisAngle(bent[i] / angle, angle / 2);
            skeleton.Turn(limbs[limb.Parent].IsTrunk ? limb.Joint : limbs[limb.Parent].Joint, half);
            skeleton.Turn(limb.Joint, half);
        }
    }
}
