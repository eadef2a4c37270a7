using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>While it is held the others hear the player, and it glows as long as they really do.</summary>
public sealed class Button_Voice : Component
{
    Button button = null!;
    VoiceClient? voice;

    protected override void Wake()
    {
        button = Object.Need<Button>();
        button.Down = Begin_To_Speak;
        button.Up = () => voice?.Transmits = false;
    }

    protected override void Begin() => voice = Corvane_Voice_Controller.Voice_Of(World);

    protected override void Step(float dt) => button.Colour = voice switch
    {
        { IsSpeaking: true } => Theme.Amber,
        { State: VoiceState.Joined } => Theme.Ink,
        _ => Theme.Quiet.Faded(.5f),
    };

    void Begin_To_Speak()
    {
        voice?.Transmits = true;
        if (World.Record.USER_VOICE_MUTE)
            Popup_Notification.Show(World, World.Say(Texts.VoiceIsOff));
    }
}
