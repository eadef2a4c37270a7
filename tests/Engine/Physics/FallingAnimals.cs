/*
 * Lets each creature of the library fall, once from standing and once in motion, and asks that its
 * ragdoll stays slow, ends at rest on the ground and lies down. The names feed the theory, so a
 * new creature in the content folder is tested without a change here.
 */
using Pawstead.Engine;

namespace Pawstead.Tests;

public class FallingAnimals
{
    static readonly CreatureLibrary creatures = new(Path.Combine(AppContext.BaseDirectory, "content", "creatures"));

    public static TheoryData<string> Names => [.. creatures.Names];

    [Theory, MemberData(nameof(Names))]
    public void Every_animal_falls_heavily_and_comes_to_rest(string name)
    {
        foreach (var speed in new[] { 0f, 6 })
        {
            using var world = new World();
            Playground.MakeHills(world);
            var animal = world.Make(name);
            animal.Position = world.Land.Grounded(new(30, 0, 25));
            animal.Add<Skeleton>().Blueprint = creatures.Blueprint(name);
            animal.Add<Animator>();
            var body = animal.Add<ActiveRagdoll>();
            for (var i = 0; i < 50; i++)
            {
                // The object is moved by hand, .1 m a tick at speed 6, so the ragdoll can learn
                // its speed only from the change of place.
                animal.Position = world.Land.Grounded(animal.Position + new Vector3(0, 0, speed * World.StepSeconds));
                world.Tick();
            }

            body.Fall();
            for (var i = 0; i < 660; i++)
            {
                world.Tick();
                Assert.All(body.Bones, bone => Assert.InRange(bone.Body.Velocity.Length(), 0, 16));
            }
            Assert.All(body.Bones, bone =>
            {
                Assert.Equal(0, bone.Body.Velocity.Length());
                Assert.True(bone.Body.Position.Y > world.Land.Height(bone.Body.Position) - .2f);
            });
            // Some rest on their bellies anyway: these drop their heads or their trunks, or roll onto their sides.
            var trunk = body.Bones[0].Body;
            var highest = body.Bones.Max(bone => bone.Body.Position.Y - world.Land.Height(bone.Body.Position));
            // The head's height in the blueprint is the measure of standing. One sign of lying is
            // enough: all bones below 85 % of it, the trunk below 85 % of the pelvis height, or
            // the trunk tilted by more than about 45 degrees (cosine under .7).
            var (head, low) = (At("head").Y, trunk.Position.Y - world.Land.Height(trunk.Position));
            // Who sprawls wider than it is high cannot topple.
            Assert.True(highest < .85f * head || low < .85f * At("pelvis").Y || At("hind2.R").X > head
                || Vector3.Transform(Vector3.UnitY, trunk.Object.Rotation).Y < .7f, "it does not lie");
        }

        Vector3 At(string joint) => creatures.Blueprint(name).Joints[creatures.Blueprint(name).JointIndex(joint)].Position;
    }
}
