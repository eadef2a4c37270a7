/*
 * Shows two sliders from 0 to 1 that start at the saved volumes, and writes each change both to
 * the record and to the running sound manager.
 */
using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The options: how loud the animals are, and how loud the music.</summary>
public sealed class Option_Manager : Window
{
    Record Saved => World.Record;

    protected override void Lay_Out()
    {
        Open_Board(Icon.Gear, Texts.Options, 420, 260);
        var page = Page();
        page.Gap = 18;
        Volume(page, Texts.Effects, Saved.OPTION_VOLUME_SFX, OnValueChanged_SFX);
        Volume(page, Texts.Music, Saved.OPTION_VOLUME_MUSIC, OnValueChanged_MUSIC);
    }

    void Volume(Group page, Text name, float now, Action<float> changed)
    {
        var slider = page.Slider(World.Say(name), 0, 1, changed);
        slider.Tells = static share => $"{share * 100:F0} %";
        slider.Value = now;
    }

    void OnValueChanged_SFX(float volume)
    {
        Saved.OPTION_VOLUME_SFX = volume;
        // Without a sound manager nothing is assigned, but the record above already has the value.
        World.SoundManager?.sound_sfx_volume = volume;
    }

    void OnValueChanged_MUSIC(float volume)
    {
        Saved.OPTION_VOLUME_MUSIC = volume;
        World.SoundManager?.sound_music_volme = volume;
        // The background sounds in the world are told one by one, after the new volume is in
        // place.
        var sounds = new List<Background_Sound>();
        World.FindAll(sounds);
        foreach (var sound in sounds)
            sound.Reset_Volume();
    }
}
