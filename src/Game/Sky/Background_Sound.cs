using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What the player's music volume rules: the music itself, and the sounds of a place. Its object also carries the source.</summary>
public abstract class Background_Sound : Component
{
    SoundSource source = null!;
    float volume;

    /// <summary>Takes over the player's music volume.</summary>
    public void Reset_Volume() => source.Volume = volume * (World.SoundManager?.sound_music_volme ?? 1);

    protected override void Begin()
    {
        source = Object.Need<SoundSource>();
        volume = source.Volume;
    }

    /// <summary>From its beginning, with one of these. Without any the last one stays.</summary>
    protected void Play(ReadOnlySpan<SoundClip> clips)
    {
        if (clips.Length > 0)
            source.Clip = clips[World.Random.Whole(0, clips.Length)];
        Reset_Volume();
        source.Play();
    }
}
