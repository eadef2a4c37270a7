using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The options: how loud the animals are, and how loud the music.</summary>
public sealed class Option_Manager : Component
{
    Slider _Slider_SFX = null!, _Slider_MUSIC = null!;

    Record Saved => World.Record;

    public void OnClick_Close() => Object.Remove();

    protected override void Wake()
    {
        var window = Object.Window(420, 210);
        window.Heading(World.Say(Texts.Options), OnClick_Close);
        _Slider_SFX = window.Slider(World.Say(Texts.Effects), 0, 1, OnValueChanged_SFX);
        _Slider_MUSIC = window.Slider(World.Say(Texts.Music), 0, 1, OnValueChanged_MUSIC);
        _Slider_SFX.Tells = _Slider_MUSIC.Tells = static share => $"{share * 100:F0} %";
        _Slider_SFX.Value = Saved.OPTION_VOLUME_SFX;
        _Slider_MUSIC.Value = Saved.OPTION_VOLUME_MUSIC;
    }

    void OnValueChanged_SFX(float volume)
    {
        Saved.OPTION_VOLUME_SFX = volume;
        World.SoundManager?.sound_sfx_volume = volume;
    }

    void OnValueChanged_MUSIC(float volume)
    {
        Saved.OPTION_VOLUME_MUSIC = volume;
        World.SoundManager?.sound_music_volme = volume;
        var sounds = new List<Background_Sound>();
        World.FindAll(sounds);
        foreach (var sound in sounds)
            sound.Reset_Volume();
    }
}
