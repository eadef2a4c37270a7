using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// What the player's music volume rules: the music itself, and the sounds of a place. Its object also carries the source.
/// </summary>
public abstract class Background_Sound : Component
{
    SoundSource source = null!;
    float volume;

    // Of its volume, at the moment.
    float share = 1;

    /// <summary>Takes over the player's music volume.</summary>
    public void Reset_Volume() => source.Volume = share * volume * (World.SoundManager?.sound_music_volme ?? 1);

    protected override void Begin()
    {
        source = Object.Need<SoundSource>();
        volume = source.Volume;
    }

    /// <summary>From its beginning, with one of these. Without any the last one stays.</summary>
    protected void Play(ReadOnlySpan<SoundClip> clips)
    {
        if (clips.Length > 0)
            source.Clip = clips[World.HeardRandom.Whole(0, clips.Length)];
        Reset_Volume();
        source.Play();
    }

    /// <summary>It sounds on and on, and comes nearer to that share of its volume. At 0 it rests.</summary>
    /// <param name="step">The part of the way that it goes now.</param>
    protected void Sustain(SoundClip clip, float goal, float step = 1)
    {
        const float Unheard = .01f;
        if (source.Clip != clip)
            (source.Clip, source.Loop, share) = (clip, true, 0);
        share += (goal - share) * step;
        if (goal == 0 && share < Unheard)
            share = 0;
        Reset_Volume();
        if (source.IsPlaying == share > 0)
            return;
        if (source.IsPlaying)
            source.Stop();
        else
            source.Play();
    }
}
