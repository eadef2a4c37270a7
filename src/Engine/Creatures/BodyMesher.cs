namespace Pawstead.Engine;

/// <summary>Builds the meshes of an animal from its plan: a near one, and a far one with a third of the triangles.</summary>
internal sealed class BodyMesher
{
    const float FarShare = .35f;

    readonly Blueprint blueprint;
    readonly BodyPlan body;
    readonly Flesh.Limb[] limbs;

    BodyMesher(Blueprint blueprint)
    {
        this.blueprint = blueprint;
        body = blueprint.Body;
        limbs = [.. body.Parts.OfType<Capsule>().Select(capsule => new Flesh.Limb(capsule, JointOf(capsule), RegionOf(capsule)))];
    }

    public static (UncolouredMesh Near, UncolouredMesh Far) Build(Blueprint blueprint)
    {
        var mesher = new BodyMesher(blueprint);
        var (near, far) = (new MirroredMesh(blueprint), new MirroredMesh(blueprint));
        var flesh = mesher.AddFlesh(near, far, mesher.body.Cell, 1, CapsuleKind.Flesh)
            ?? throw new ContentException($"{blueprint.Name}.txt: the animal has no flesh.");
        // Jaws are small, and seen from near when they bite.
        mesher.AddFlesh(near, far, mesher.body.Cell * .7f, .08f, CapsuleKind.Apart);
        foreach (var part in mesher.body.Parts)
        {
            if (part is Tube tube)
            {
                near.Add(tube, mesher.JointOf(part), mesher.RegionOf(part), tube.Sides);
                far.Add(tube, mesher.JointOf(part), mesher.RegionOf(part), 3);
            }
            else if (part is Web web)
            {
                near.Add(web, mesher.RegionOf(part), web.Rows, web.Columns);
                far.Add(web, mesher.RegionOf(part), Math.Max(web.Rows / 2, 1), Math.Max(web.Columns / 2, 1));
            }
            else if (part is Bead bead)
            {
                var small = bead.Radius < mesher.body.Cell;
                near.Add(bead, flesh, mesher.JointOf(part), mesher.RegionOf(part), small ? 5 : 7, small ? 1 : 2);
                if (!small) far.Add(bead, flesh, mesher.JointOf(part), mesher.RegionOf(part), 4, 1);
            }
        }
        return (near.ToMesh(), far.ToMesh());
    }

    int JointOf(BodyPart part) => blueprint.JointIndex(part.Joint);

    int RegionOf(BodyPart part) => Array.IndexOf(body.Regions, part.Region);

    Flesh? AddFlesh(MirroredMesh near, MirroredMesh far, float cell, float share, CapsuleKind kind)
    {
        Flesh.Limb[] own = [.. limbs.Where(limb => limb.Capsule.Kind == kind)];
        if (own.Length == 0) return null;
        var flesh = new Flesh(own);
        var pattern = new CoatPattern(body, flesh, [.. limbs.Where(limb => limb.Capsule.Kind == CapsuleKind.Paint)]);
        var binding = new FleshBinding(blueprint, flesh);

        var half = (int)(body.Triangles * share / 2);
        var skin = Simplify(SurfaceNet.Draw(flesh, cell), half, 1);
        near.Add(skin, flesh, pattern, binding, cell);
        far.Add(Simplify(skin, (int)(half * FarShare), .5f), flesh, pattern, binding, cell);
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
