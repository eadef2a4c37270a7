using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The options: how loud the animals are, and how loud the music.</summary>
public sealed class Option_Manager : Window
{
<<<<<<< HEAD
    Slider _Slider_SFX = null!, _Slider_MUSIC = null!;

    Record Saved => World.Record;
=======
    Preferences Saved => World.Preferences;
>>>>>>> f30d51f (Windows open over the blurred wild, work by keys alone, and show the faces of the wolves themselves)

    protected override void Lay_Out()
    {
<<<<<<< HEAD
        var window = Object.Window(420, 210);
        window.Heading(World.Say(Texts.Options), OnClick_Close);
        _Slider_SFX = window.Slider(World.Say(Texts.Effects), 0, 1, OnValueChanged_SFX);
        _Slider_MUSIC = window.Slider(World.Say(Texts.Music), 0, 1, OnValueChanged_MUSIC);
        _Slider_SFX.Tells = _Slider_MUSIC.Tells = static share => $"{share * 100:F0} %";
        _Slider_SFX.Value = Saved.OPTION_VOLUME_SFX;
        _Slider_MUSIC.Value = Saved.OPTION_VOLUME_MUSIC;
=======
        Open_Board(Icon.Gear, Texts.Options, 420, 260);
        var page = Page();
        page.Gap = 18;
        Volume(page, Texts.Effects, "OPTION_VOLUME_SFX", OnValueChanged_SFX);
        Volume(page, Texts.Music, "OPTION_VOLUME_MUSIC", OnValueChanged_MUSIC);
    }

    void Volume(Group page, Text name, string key, Action<float> changed)
    {
        var slider = page.Slider(World.Say(name), 0, 1, changed);
        slider.Tells = static share => $"{share * 100:F0} %";
        slider.Value = Saved.Float(key);
>>>>>>> f30d51f (Windows open over the blurred wild, work by keys alone, and show the faces of the wolves themselves)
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
