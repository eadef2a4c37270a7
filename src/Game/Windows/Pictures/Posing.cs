using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Animals that stand still for a picture.</summary>
static class Posing
{
    /// <summary>The corners of the body when it has been in that state for a while.</summary>
    public static Vector3[] Posed(this CreatureModel model, string state)
    {
        using var stage = new World();
        var animal = stage.Make(model.Blueprint.Name);
        animal.Add<Skeleton>().Blueprint = model.Blueprint;
        animal.Add<Animator>().CrossFade(state, 0);
        var body = animal.Add<CreatureBody>();
        body.Model = model;
        stage.Run(2.2f);
        var rows = new Vector4[body.Rows];
        body.Skin(1, rows);
        return [.. model.Near.Vertices.Select(corner =>
        {
            var at = new Vector4(corner.Position, 1);
            return (By(corner.Bone0) * corner.Weight0 + By(corner.Bone1) * corner.Weight1
                + By(corner.Bone2) * corner.Weight2) / 255;

            Vector3 By(int joint) =>
                new(Vector4.Dot(rows[joint * 3], at), Vector4.Dot(rows[joint * 3 + 1], at), Vector4.Dot(rows[joint * 3 + 2], at));
        })];
    }
}
