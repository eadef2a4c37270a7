using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The music of a scene: pieces with pauses between them.</summary>
public sealed class BGM : Background_Sound
{
    /// <summary>The only piece. Without it one of <see cref="clip_ex"/> is chosen each time.</summary>
    public SoundClip? clip;
    public SoundClip[] clip_ex = [];

    /// <summary>Seconds from one beginning to the next. Below 0 the music plays once.</summary>
    public float play_delay = 1;
    public float play_delay_first;

    /// <summary>It plays only by day, or only by night.</summary>
    public bool follows_time;
    public bool dayTime, nightTime;

    bool Is_Allowed => !follows_time || World.Sky == null || (World.IsDay ? dayTime : nightTime);

    protected override void Begin()
    {
        base.Begin();
        Start(Play());
    }

    IEnumerator<float> Play()
    {
        yield return play_delay_first;
        do
        {
            if (Is_Allowed)
                Play(clip != null ? [clip] : clip_ex);
            yield return MathF.Max(0, play_delay);
        }
        while (play_delay >= 0);
    }
}

public static class MusicOfPlaces
{
    // From one piece to the next. They take some 80 seconds, and then the land itself is heard.
    const float Pause = 130;

    /// <summary>The music of a habitat.</summary>
    /// <param name="first">Seconds until the first piece.</param>
    public static void Add_Music(this World world, SoundClip[] day, SoundClip[] night, float first = 0)
    {
        var byDay = world.Add_Music(day);
        var byNight = world.Add_Music(night);
        byDay.play_delay_first = byNight.play_delay_first = first;
        (byDay.follows_time, byDay.dayTime) = (true, true);
        (byNight.follows_time, byNight.nightTime) = (true, true);
    }

    /// <summary>The music of a place without hours.</summary>
    public static BGM Add_Music(this World world, SoundClip[] pieces)
    {
        var thing = world.Make("BGM");
        thing.Add<SoundSource>().Volume = .5f;
        var music = thing.Add<BGM>();
        (music.clip_ex, music.play_delay) = (pieces, Pause);
        return music;
    }
}
