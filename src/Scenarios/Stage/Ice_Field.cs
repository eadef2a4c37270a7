/*
 * Gives a World a frozen lake with a hole in the middle, and sets out the tagged objects around
 * and below it. Draw names the places on the land, and Lay_Out then makes an object for each of
 * them, plus six swimming targets under the ice.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A frozen lake with one open hole, and all that penguins need to vanish through it.</summary>
static class Ice_Field
{
    const float Ring = 5, Depth = 2.2f;

    static readonly Lazy<Land> land = new(Draw);

    public static void Lay_Out(World world)
    {
        world.Land = land.Value;
        foreach (var place in world.Land.Places)
        {
            var mark = world.Make(place.Name);
            (mark.Tag, mark.Position) = (place.Tag, place.At);
            mark.Add_Small_Life();
        }
        // Six targets, 60 degrees apart, on a circle of 5 around the hole and 2.2 below zero
        // height.
        for (var i = 0; i < 6; i++)
        {
            var target = world.Make("Swimming_Target");
            (target.Tag, target.Position) = (target.Name, Vector3.Transform(new(0, -Depth, Ring), Angles.Turn(i * 60)));
        }
    }

    static Land Draw()
    {
        var land = new LandMaker(200, 200, new Habitat_Snow_Wolf().Colours, seed: 5);
        land.Rolling(height: 2, length: 50);
        land.Level(default, radius: 45);
        land.Mountains(height: 40, from: .75f);
        land.Lake(default, radius: 34, level: -.3f);
        // The ice reaches past the lake's edge at 34, and the inner 3 stay open as the hole. The
        // links below lie at 5, and so on the ice.
        land.Freeze(land.Around(default, 60) - land.Around(default, 3));
        land.Place("Water_Hole", default, tag: "Water_Hole");
        foreach (var yaw in (ReadOnlySpan<float>)[20, 140, 260])
            land.Place("OffMeshLink", Angles.Out(yaw, 5), tag: "OffMeshLink");
        land.Grow(Plants.SnowPine, 120, land.Edge(40));
        return land.Make();
    }
}
