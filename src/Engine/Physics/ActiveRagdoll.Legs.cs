namespace Pawstead.Engine;

/// <summary>Legs that are torn off, and the bodies that they leave.</summary>
public sealed partial class ActiveRagdoll
{
    readonly List<BodyBone> lost = [];

    /// <summary>The upper part of the only leg that this body is, when it was torn off an animal. To be set in the template.</summary>
    public BodyRegion? Leg { get; set; }

    /// <summary>Takes a leg from the body. Nobody finds its parts any more.</summary>
    /// <param name="upper">The part at the shoulder or hip.</param>
    public void Lose(BodyBone upper)
    {
        if (lost.Contains(upper))
            return;
        lost.Add(upper);
        SetLayers();
        Get<CreatureBody>()?.Sever(limbs[upper.Index].Joint);
    }

    public bool IsLost(BodyBone part) => lost.Contains(part) || part.Parent is { } upper && lost.Contains(upper);

    IReadOnlyList<Limb> LimbsOf(BodyRegion leg)
    {
        var all = Limbs.Of(skeleton.Blueprint);
        var upper = all.First(limb => limb.Region == leg);
        Get<CreatureBody>()?.Sever(upper.Joint, keepsLeg: true);
        return [upper with { Parent = -1 }, all.First(limb => limb.Parent >= 0 && all[limb.Parent] == upper) with { Parent = 0 }];
    }
}
