using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A screen on the way from the start of the game to the wild.</summary>
public abstract class Front_Screen : Dialogue
{
    /// <summary>On to the next screen as soon as it is ready. One that the game does not have yet is closed, and says so.</summary>
    protected bool Enter(string scene)
    {
        if (!World.Is_Open(scene))
            return false;
        Start_Loading();
        World.LoadInBackground(scene).Switch();
        return true;
    }

    /// <summary>Out to a place of the wild, which takes its time.</summary>
    protected bool Travel_To(string scene)
    {
        if (!World.Is_Open(scene))
            return false;
        World.Record.LOAD_LEVEL = scene;
        return Enter(Travel.Journey);
    }
}

public static class Front_Screens
{
    /// <summary>What one sees behind a screen: the scene at this hour, out of focus.</summary>
    /// <param name="from">Its height is that above the ground.</param>
    public static void Add_Backdrop(this World world, float hour, Vector3 from, Quaternion towards, float blur)
    {
        world.Sky!.Hour = hour;
        var eye = world.Make("Main Camera");
        eye.Add<Camera>().Blur = blur;
        (eye.Position, eye.Rotation) = (world.Land.Grounded(from) + from.Y * Vector3.UnitY, towards);
    }

    /// <summary>Lays a screen before the scene, with the sounds that its buttons make.</summary>
    public static T Add_Screen<T>(this World world) where T : Front_Screen, new()
    {
        world.Make(nameof(SoundManager)).Add<SoundManager>();
        world.Canvas(nameof(Main_Canvas)).With(out Main_Canvas _).With(out ArrowKeys _).With(out T screen);
        return screen;
    }
}
