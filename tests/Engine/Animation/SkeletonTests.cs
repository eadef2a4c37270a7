using Pawstead.Engine;

namespace Pawstead.Tests;

public class SkeletonTests
{
    [Fact]
    public void The_picture_shows_the_joints_where_they_stand_in_the_world()
    {
        using var world = new World();
        var wolf = world.Make("Wolf");
        var skeleton = wolf.Add<Skeleton>();
        skeleton.Blueprint = Blueprint.Read(Path.Combine(AppContext.BaseDirectory, "content/creatures/wolf.txt"));
        var body = wolf.Add<CreatureBody>();
        wolf.Position = new(3, 1, 4);
        world.Tick();
        wolf.Position += new Vector3(0, 0, 1);
        wolf.Yaw = 90;
        wolf.Scale = 2;
        var (neck, head, ear) = (skeleton.Joint("neck"), skeleton.Joint("head"), skeleton.Joint("ear.R"));
        skeleton.Turn(neck, Angles.Turn(40, 10));
        world.Tick();

        var rows = new Vector4[body.Rows];
        body.Skin(1, rows);
        // A corner of the mesh at a joint's place of rest comes out where the joint is, and the next joint too: nothing is torn.
        Near(skeleton.WorldPosition(neck), Skinned(neck, neck));
        Near(skeleton.WorldPosition(head), Skinned(neck, head));
        Near(skeleton.WorldPosition(ear), Skinned(head, ear));
        body.Skin(.5f, rows);
        Near((skeleton.WorldPosition(0) + new Vector3(3, 1, 4) + skeleton.Blueprint.Joints[0].Position) / 2, Skinned(0, 0));

        Vector3 Skinned(int by, int joint)
        {
            var corner = new Vector4(skeleton.Blueprint.Joints[joint].Position, 1);
            return new(Vector4.Dot(rows[3 * by], corner), Vector4.Dot(rows[3 * by + 1], corner), Vector4.Dot(rows[3 * by + 2], corner));
        }

        static void Near(Vector3 expected, Vector3 actual) => Assert.Equal(0, Vector3.Distance(expected, actual), 4);
    }
}
