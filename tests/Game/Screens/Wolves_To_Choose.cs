using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Tests;

public class Wolves_To_Choose
{
    [Fact]
    public void A_chosen_wolf_stands_and_the_others_stroll_on()
    {
        using var world = new World(GameContent.Create(Cast.Creatures));
        var camera = world.Add_Follow_Camera();
        SceneObject[] wolves = [.. new[] { "Snow_Wolf", "Mountain_Wolf", "Wild_Wolf" }.Select(
            (name, i) => world.Spawn(name, new(i * 4, 0, 0))!)];
        wolves[1].Send("OnSelect");
        world.Run(1);
        var before = wolves.Select(static wolf => wolf.Position).ToArray();
        world.Run(20);
        Assert.True(Moved(0) && !Moved(1) && Moved(2));

        // Whom the camera follows stops as well, sooner or later, and looks at it.
        camera.target = wolves[0];
        wolves[0].Send("Set_Walking");
        world.Run(15);
        before[0] = wolves[0].Position;
        Assert.Same(camera.Object, wolves[0].Need<LookAnimator>().Target);
        world.Run(10);
        Assert.False(Moved(0));

        wolves[1].Send("OnUnSelect");
        world.Run(20);
        Assert.True(Moved(1));

        bool Moved(int wolf) => Vector3.Distance(before[wolf], wolves[wolf].Position) > 1;
    }
}
