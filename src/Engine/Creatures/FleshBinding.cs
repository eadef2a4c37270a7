namespace Pawstead.Engine;

/// <summary>Says which joints carry a place on the skin, and how much each.</summary>
internal sealed class FleshBinding(Blueprint blueprint, Flesh flesh)
{
    /// <summary>Writes the three strongest joints into a vertex. Their weights sum to 255.</summary>
    public void Bind(ref Vertex vertex, bool mirrored)
    {
        var point = vertex.Position with { X = MathF.Abs(vertex.Position.X) };
        Span<float> weights = stackalloc float[blueprint.Joints.Count];
        weights.Clear();
        var nearest = flesh.NearestLimb(point).Distance(point);
        foreach (ref readonly var limb in flesh.Limbs)
        {
            // Thick limbs share their skin over a wider seam, or a moving thigh would tear a crease into the flank.
            var distance = limb.Distance(point, out var share);
            var radius = limb.Radius(share);
            var weight = MathF.Exp((nearest - distance) / (blueprint.Body.Cell + .45f * radius));

            var joint = blueprint.Joints[limb.Joint];
            var parents = joint.Parent < 0 ? 0
                : .5f * Math.Clamp(1.2f - Vector3.Distance(limb.AxisPoint(share), joint.Position) / MathF.Max(radius, 1e-4f), 0, 1);
            weights[limb.Joint] = MathF.Max(weights[limb.Joint], weight * (1 - parents));
            if (parents > 0) weights[joint.Parent] = MathF.Max(weights[joint.Parent], weight * parents);
        }

        var (first, second, third) = (TakeStrongest(weights), TakeStrongest(weights), TakeStrongest(weights));
        var sum = first.Weight + second.Weight + third.Weight;
        vertex.Weight1 = (byte)(second.Weight / sum * 255);
        vertex.Weight2 = (byte)(third.Weight / sum * 255);
        vertex.Weight0 = (byte)(255 - vertex.Weight1 - vertex.Weight2);
        (vertex.Bone0, vertex.Bone1, vertex.Bone2) = (Side(first.Joint), Side(second.Joint), Side(third.Joint));

        byte Side(int joint) => (byte)(mirrored ? blueprint.Twin(joint) : joint);
    }

    static (int Joint, float Weight) TakeStrongest(Span<float> weights)
    {
        var strongest = 0;
        for (var i = 1; i < weights.Length; i++)
            if (weights[i] > weights[strongest]) strongest = i;
        var weight = weights[strongest];
        weights[strongest] = 0;
        return (strongest, weight);
    }
}
