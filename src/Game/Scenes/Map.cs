using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A scene out in the country.</summary>
public abstract class Map : Scene
{
    Land? land;

    /// <summary>The colours of the country, which are also seen on the way there.</summary>
    public abstract Palette Colours { get; }

    /// <summary>The animal that the place is known for, and what it does on the picture that shows on the way there.</summary>
    public virtual (string Animal, string State) Lead => ("wolf", "Howl");

    /// <summary>Metres until the fog has taken everything but the highest peaks.</summary>
    protected virtual float Sight => 160;

    public override void Prepare() => land = Draw();

    public override void Build(World world)
    {
        world.Land = land ?? Draw();
        // Each visit draws it again: that is quick, and the memory is free meanwhile.
        land = null;
        world.Add_Ledges();
        var sky = world.Make("Sky").Add<Sky>();
        (sky.Sight, sky.AirTint) = (Sight, Colours.Air);
        // Snow throws back much more light than a meadow.
        sky.GroundTint = new Vector3(.5f) + Colours.Grass * Colours.Grass * 1.4f;
        foreach (var place in world.Land.Places)
            if (place.Name.StartsWith("climb_") && !place.Name.EndsWith(" top"))
                Add_Ledge(world, place, world.Land.Place(place.Name + " top").At);
    }

    /// <summary>Where a wolf feels rock in front of it, and where it stands after the climb.</summary>
    static void Add_Ledge(World world, Place foot, Vector3 top)
    {
        var ledge = world.Make(foot.Name);
        (ledge.Layer, ledge.Position, ledge.Yaw) = (Layer.Actions, foot.At, foot.Yaw);
        var height = top.Y - foot.At.Y;
        var wall = ledge.Add<Collider>();
        (wall.Kind, wall.Shape) = (ColliderKind.Surface, Shape.Box(new(5, height, .4f), new(0, height / 2, 1.2f), Quaternion.Identity));
        ledge.AddChild("Top", new(0, height, 2.8f));
    }

    /// <summary>Describes the place, from its hills to its grass. May run on a worker.</summary>
    protected abstract Land Draw();
}
