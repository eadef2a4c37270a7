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

    /// <summary>
    /// The light of the place, made of what hour and weather give. In the open it only tints that: the hours belong to the game.
    /// </summary>
    protected virtual SkyLook Mood(SkyLook look) => look;

    public override void Prepare() => land = Draw();

    /// <summary>What is heard there when nobody stirs.</summary>
    protected virtual (Air Day, Air Night) Air => Airs.Wood;

    public override void Build(World world)
    {
        Lay_Out(world);
        world.Add_Air(Air);
        world.Add_Sounds_Of_Water();
        world.Add_Ledges();
    }

    /// <summary>The country alone, without anybody or anything to do there.</summary>
    public void Lay_Out(World world)
    {
        world.Land = land ?? Draw();
        // Each visit draws it again: that is quick, and the memory is free meanwhile.
        land = null;
        var sky = world.Make("Sky").Add<Sky>();
        (sky.Sight, sky.AirTint, sky.Mood) = (Sight, Colours.AirTint, Mood);
        // Snow throws back much more light than a meadow.
        sky.GroundTint = new Vector3(.5f) + Colours.Grass * Colours.Grass * 1.4f;
    }

    /// <summary>Describes the place, from its hills to its grass. May run on a worker.</summary>
    protected abstract Land Draw();
}
