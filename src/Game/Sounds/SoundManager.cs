using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Plays the many short sounds of the creatures near the camera. However crowded a place is, so many sound at once and no more;
/// what is too far away is never heard. It also keeps the player's two volumes.
/// </summary>
public sealed class SoundManager : Component
{
    public const int audioSourceCount = 30;

    // Metres in which what carries far is as loud as it can be.
    const float Loud_Within = 60;

    // The camera stands behind its wolf, whose steps must not fade.
    const float Steps_Within = 9;

    /// <summary>Metres from the camera.</summary>
    public float play_distance = 30;

    /// <summary>From 0 to 1. The second is for music and for the sounds of a place.</summary>
    public float sound_sfx_volume, sound_music_volme;

    readonly SoundSource[] _AudioSource = new SoundSource[audioSourceCount];

    // Who started each source last.
    readonly int[] viewID = new int[audioSourceCount];
    Every sweep = new(3);

    /// <summary>Plays a clip for the creature with that view, which stands there.</summary>
    /// <param name="carries">Metres from which the loudest are heard, the fainter the farther. Else nobody hears what is not near.</param>
    public void Play(int viewID, Vector3 position, SoundClip? clip, bool loop, float volume, float carries = 0)
    {
        if (clip == null || World.Camera is not { } camera)
            return;
        var distance = Vector3.Distance(position, camera.Object.Position);
        if (!(distance < MathF.Max(play_distance, carries)))
            return;
        if (carries > 0)
            volume *= MathF.Min(1, Loud_Within / distance);
        var free = Free_Source();
        this.viewID[free] = viewID;
        var source = _AudioSource[free];
        (source.Clip, source.Loop, source.Volume) = (clip, loop, sound_sfx_volume * volume);
        source.From = position == camera.Object.Position ? null : position;
        source.Pace = loop || viewID == 0 ? 1 : Throat(viewID) * World.Varied_Pace;
        source.Play();
    }

    /// <summary>A foot comes down. Unlike a voice, which may be a warning, it is the fainter the farther, except for giants.</summary>
    public void Play_Step(int viewID, Vector3 position, SoundClip? clip, float volume)
    {
        if (World.Camera is not { } camera)
            return;
        var within = MathF.Max(Steps_Within, play_distance * volume);
        volume *= MathF.Min(1, within / Vector3.Distance(position, camera.Object.Position));
        Play(viewID, position, clip, loop: false, volume);
    }

    /// <summary>The same right at the player's ear.</summary>
    public void Play(int viewID, SoundClip? clip, bool loop)
    {
        if (World.Camera is { } camera)
            Play(viewID, camera.Object.Position, clip, loop, 1);
    }

    public void Stop(int viewID, string name)
    {
        for (var i = 0; i < audioSourceCount; i++)
            if (Is(i, viewID, name))
                _AudioSource[i].Stop();
    }

    public bool IsPlaying(int viewID, string name)
    {
        for (var i = 0; i < audioSourceCount; i++)
            if (_AudioSource[i].IsPlaying && Is(i, viewID, name))
                return true;
        return false;
    }

    protected override void Wake()
    {
        for (var i = 0; i < audioSourceCount; i++)
            _AudioSource[i] = Object.Add<SoundSource>();
        var preferences = World.Record;
        if (!preferences.OPTION_VOULME)
        {
            preferences.OPTION_VOULME = true;
            preferences.OPTION_VOLUME_SFX = 1f;
            preferences.OPTION_VOLUME_MUSIC = 1f;
        }
        sound_sfx_volume = preferences.OPTION_VOLUME_SFX;
        sound_music_volme = preferences.OPTION_VOLUME_MUSIC;
        World.Interface.Clicked += Tap;
    }

    protected override void Ended() => World.Interface.Clicked -= Tap;

    protected override void Step(float dt)
    {
        if (!sweep.Due(dt))
            return;
        // A loop whose creature has left would sound for ever.
        for (var i = 0; i < audioSourceCount; i++)
            if (_AudioSource[i] is { IsPlaying: true, Loop: true } && World.Room.Find(viewID[i]) == null)
                _AudioSource[i].Stop();
    }

    // The round buttons over the world make the wolf do something, which has a sound of its own.
    void Tap(Element clicked)
    {
        if (clicked is Toggle or Button { Look: not ButtonLook.Round })
            World.Play(Sounds.ui_tap);
    }

    /// <summary>The pace of its voice: one wolf's is deeper than the other's, and stays so.</summary>
    static float Throat(int viewID) => .93f + .14f * ((uint)viewID * 2654435769u % 1024 / 1023f);

    bool Is(int source, int viewID, string name) => this.viewID[source] == viewID && _AudioSource[source].Clip?.Name == name;

    /// <summary>When all are busy, the one that is nearest to its end makes room. What loops is spared as long as possible.</summary>
    int Free_Source()
    {
        var (free, most) = (0, 0f);
        for (var i = 0; i < audioSourceCount; i++)
        {
            var source = _AudioSource[i];
            if (!source.IsPlaying)
                return i;
            var progress = source.Loop ? 0 : source.Time / source.Clip!.Length;
            if (progress > most)
                (free, most) = (i, progress);
        }
        return free;
    }
}

public static class SoundOfWorld
{
    extension(World world)
    {
        /// <summary>The scene's own. None before it stands, and then nothing is heard.</summary>
        public SoundManager? SoundManager => world.Find<SoundManager>();

        /// <summary>A sound of the screen, not of the world.</summary>
        internal void Play(SoundClip clip)
        {
            if (world.Camera is { } camera)
                world.SoundManager?.Play(0, camera.Object.Position, clip, loop: false, volume: .4f);
        }

        /// <summary>Nothing sounds twice the same.</summary>
        internal float Varied_Pace => world.HeardRandom.Real(.97f, 1.03f);

        /// <summary>As music and the sounds of places see it.</summary>
        internal bool IsDay => world.Sky is { Hour: >= 6 and <= 18 };
    }
}
