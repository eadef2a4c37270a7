using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A small window that tells or asks something. It answers once, by a message to whoever opened it, and goes by itself.</summary>
public abstract class Popup : Component
{
    const float LeavingSeconds = 1;

    // What stands on a window behind it would mix with its own words.
    static readonly Surface face = Theme.Panel with { Top = Colour.Of(0x1b2124), Bottom = Colour.Of(0x13181a) };

    bool answered;

    /// <summary>Who gets the answer.</summary>
    public SceneObject? owner;

    /// <summary>Where popups of this scene open. None while it has no canvas.</summary>
    protected static Canvas? Canvas_Of(World world) => world.Interface.Main ?? world.Find<Canvas>();

    /// <summary>A new popup above everything else.</summary>
    protected static T? Open<T>(World world) where T : Popup, new() => Canvas_Of(world)?.Object.AddChild(typeof(T).Name).Add<T>();

    /// <summary>The window in the middle of the darkened screen. A long text makes it higher.</summary>
    /// <param name="sound">That of any window, if there is none.</param>
    protected Panel Lay_Out(float width, float height, SoundClip? sound = null)
    {
        World.Play(sound ?? Sounds.ui_open);
        var shade = Object.Add<Panel>().Filling();
        shade.Surface = Theme.Shade;
        shade.Sliding().Play("Standart");
        Object.Add<ArrowKeys>();
        var window = shade.Panel(face).Wide(width).At(Side.Centre).Stacked(18, 24);
        window.LeastHeight = height;
        window.Sliding().Play("Modal Window In");
        return window;
    }

    /// <summary>The first answer counts; a second click finds the popup on its way out.</summary>
    protected void Answer<T>(string message, T answer)
    {
        if (Close())
            owner?.Send(message, answer, Receiver.Required);
    }

    protected void Answer(string message)
    {
        if (Close())
            owner?.Send(message, Receiver.Required);
    }

    // Nobody is left to hear the answer.
    protected override void Step(float dt)
    {
        if (owner is { IsGone: true })
            Close();
    }

    protected IEnumerator<float> _Destroy(float seconds)
    {
        yield return seconds;
        Object.Remove();
    }

    /// <summary>False when it is on its way out already.</summary>
    protected bool Close()
    {
        if (answered)
            return false;
        answered = true;
        Get<PanelAnimator>()?.Play("Standart Fade-out");
        Start(_Destroy(LeavingSeconds));
        return true;
    }
}
