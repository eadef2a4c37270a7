using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What such a screen has to tell: a question with yes and no, or a notice that is only to be confirmed.</summary>
public readonly record struct Notice(Text Content, bool Asks = true);

/// <summary>
/// A screen on the way from the start of the game to the wild. While it waits for an answer nothing on it can be pressed; whatever
/// goes wrong, it can be used again afterwards.
/// </summary>
public abstract class Front_Screen : Component
{
    Loading_Overlay? _loading_ins;

    /// <summary>By their codes.</summary>
    protected virtual IReadOnlyList<Notice> Notices => [];

    protected bool Is_Loading => _loading_ins?.Object.IsGone == false;

    protected void Start_Loading()
    {
        if (!Is_Loading)
            _loading_ins = Loading_Overlay.Open(World);
    }

    protected void End_Loading()
    {
        if (Is_Loading)
            _loading_ins!.Object.Remove();
        _loading_ins = null;
    }

    /// <summary>The answer is the message "OnPopup_Notice_Yes" or "OnPopup_Notice_No" with the code.</summary>
    /// <param name="values">For the places {0}, {1} and so on of its text.</param>
    protected Popup_Notice? Create_Notice(int code, params ReadOnlySpan<object?> values)
    {
        var notice = Notices[code];
        var content = World.Say(notice.Content, values);
        return notice.Asks ? Popup_Notice.Ask(this, code, content) : Popup_Notice.Tell(this, code, content);
    }

    /// <summary>On to the next screen as soon as it is ready. One that the game does not have yet is closed, and says so.</summary>
    protected bool Enter(string scene)
    {
        if (!World.Is_Open(scene))
            return false;
        Start_Loading();
        World.Load_In_Background(scene).Switch();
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

    [ByName] protected virtual void OnPopup_Notice_Yes(int code) { }
    [ByName] protected virtual void OnPopup_Notice_No(int code) { }
}

public static class Front_Screens
{
    /// <summary>Lays a screen before the scene, with the sounds that its buttons make.</summary>
    public static T Add_Screen<T>(this World world) where T : Front_Screen, new()
    {
        world.Make(nameof(SoundManager)).Add<SoundManager>();
        world.Canvas(nameof(Main_Canvas)).With(out Main_Canvas _).With(out T screen);
        return screen;
    }
}
