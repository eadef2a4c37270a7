namespace Pawstead.Engine;

/// <summary>Builds the meshes of an animal from its plan: a near one, and two with fewer triangles for the distance.</summary>
internal sealed class BodyMesher
{
    const float FarShare = .35f, FarthestShare = .13f;

    readonly Blueprint blueprint;
    readonly BodyPlan body;
    readonly Flesh.Limb[] limbs;
    readonly MirroredMesh near, far, farthest;

    BodyMesher(Blueprint blueprint)
    {
        this.blueprint = blueprint;
        body = blueprint.Body;
        (near, far, farthest) = (new(blueprint), new(blueprint), new(blueprint));
        limbs = [.. body.Parts.OfType<Capsule>().Select(capsule => new Flesh.Limb(capsule, JointOf(capsule), RegionOf(capsule)))];
    }

    public static BodyMeshes Build(Blueprint blueprint) => new BodyMesher(blueprint).Build();

    BodyMeshes Build()
    {
        var flesh = AddFlesh(body.Cell, 1, CapsuleKind.Flesh)
            ?? throw new ContentException($"{blueprint.Name}.txt: the animal has no flesh.");
        // Jaws are small, and seen from near when they bite.
        AddFlesh(body.Cell * .7f, .08f, CapsuleKind.Apart);
        foreach (var part in body.Parts)
        {
            if (part is Tube tube)
            {
                near.Add(tube, JointOf(part), RegionOf(part), tube.Sides);
                far.Add(tube, JointOf(part), RegionOf(part), 3);
                farthest.Add(tube, JointOf(part), RegionOf(part), 3);
            }
            else if (part is Web web)
            {
                near.Add(web, RegionOf(part), web.Rows, web.Columns);
                far.Add(web, RegionOf(part), Math.Max(web.Rows / 2, 1), Math.Max(web.Columns / 2, 1));
                farthest.Add(web, RegionOf(part), 1, Math.Max(web.Columns / 4, 1));
            }
            else if (part is Bead bead)
            {
                var small = bead.Radius < body.Cell;
                near.Add(bead, flesh, JointOf(part), RegionOf(part), small ? 5 : 7, small ? 1 : 2);
                if (!small) far.Add(bead, flesh, JointOf(part), RegionOf(part), 4, 1);
            }
        }
        return new(near.ToMesh(), far.ToMesh(), farthest.ToMesh());
    }

    int JointOf(BodyPart part) => blueprint.JointIndex(part.Joint);

    int RegionOf(BodyPart part) => Array.IndexOf(body.Regions, part.Region);

    Flesh? AddFlesh(float cell, float share, CapsuleKind kind)
    {
        Flesh.Limb[] own = [.. limbs.Where(limb => limb.Capsule.Kind == kind)];
        if (own.Length == 0) return null;
        var flesh = new Flesh(own);
        var pattern = new CoatPattern(body, flesh, [.. limbs.Where(limb => limb.Capsule.Kind == CapsuleKind.Paint)]);
        var binding = new FleshBinding(blueprint, flesh);

        var half = (int)(body.Triangles * share / 2);
        var skin = Simplify(SurfaceNet.Draw(flesh, cell), half, 1);
        near.Add(skin, flesh, pattern, binding, cell);
        var coarse = Simplify(skin, (int)(half * FarShare), .5f);
        far.Add(coarse, flesh, pattern, binding, cell);
        farthest.Add(Simplify(coarse, (int)(half * FarthestShare), .3f), flesh, pattern, binding, cell);
        return flesh;

        // The finer detail of the head counts less from afar, so it enters with a power below 1.
        HalfSkin Simplify(HalfSkin fine, int triangles, float power)
        {
            var importance = new float[fine.Corners.Length / 3];
            var colours = new int[importance.Length];
            Parallel.For(0, importance.Length, triangle =>
            {
                var middle = fine.MiddleOf(triangle);
                importance[triangle] = MathF.Pow(body.Detail[flesh.NearestLimb(middle).Joint], power);
                colours[triangle] = pattern.ColourAt(middle);
            });
            return Simplifier.Reduce(fine, triangles, importance, colours);
        }
    }
}
