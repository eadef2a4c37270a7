namespace Pawstead.Engine;

/// <summary>
/// Plays one clip at a time. It counts game time, so the game knows what is still sounding also where nothing can be heard.
/// </summary>
public sealed class SoundSource : Component
{
    // The share of a sound that the head keeps from the ear behind it.
    const float FarEar = .75f;

    public SoundClip? Clip { get; set; }
    public bool Loop { get; set; }

    /// <summary>From 0 to 1.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>Full volume up to so many metres from the camera, and less beyond. Without it the sound is the same everywhere.</summary>
    public float? Range { get; set; }

    /// <summary>Where in the world it sounds: to the left or right of the view. Without it the sound is on both sides.</summary>
    public Vector3? From { get; set; }

    /// <summary>Above 1 it is quicker and higher: the same throat in a smaller animal.</summary>
    public float Pace { get; set; } = 1;

    public bool IsPlaying { get; private set; }

    /// <summary>Seconds into the clip.</summary>
    public float Time { get; private set; }

    /// <summary>How often it was started. What was short and is over by now still wants to be heard.</summary>
    internal int Starts { get; private set; }

    /// <summary>It did not end by itself.</summary>
    internal bool WasStopped { get; private set; }

    /// <summary>From the beginning, also when it plays already.</summary>
    public void Play()
    {
        (Time, WasStopped) = (0, false);
        IsPlaying = Clip != null;
        Starts++;
    }

    public void Stop() => (IsPlaying, WasStopped) = (false, true);

    /// <summary>The share of its samples that reaches the camera.</summary>
    internal float Loudness
    {
        get
        {
            if (Range is not { } range || World.Camera is not { } camera)
                return Volume;
            return Volume * range / MathF.Max(range, Vector3.Distance(camera.Object.Position, Object.Position));
        }
    }

    /// <summary>The same for the left ear (X) and the right one (Y).</summary>
    internal Vector2 AtEars
    {
        get
        {
            if (From is not { } from || World.Camera is not { } camera)
                return new(Loudness);
            var way = from - camera.Object.Position;
            var right = Vector3.Dot(way, camera.Object.Right) / MathF.Max(way.Length(), 1);
            return Loudness * new Vector2(1 - MathF.Max(0, right) * FarEar, 1 + MathF.Min(0, right) * FarEar);
        }
    }

    protected override void Wake() => World.AddSource(this);
    protected override void Ended() => World.RemoveSource(this);

    private protected override void Settle(float dt)
    {
        if (!IsPlaying || Clip is not { } clip)
            return;
        Time += dt * Pace;
        if (Time < clip.Length)
            return;
        IsPlaying = Loop;
        Time = Loop ? Time % clip.Length : 0;
    }
}

public sealed partial class World
{
    readonly List<SoundSource> soundSources = [];

    /// <summary>Everything that may be heard.</summary>
    public IReadOnlyList<SoundSource> SoundSources => soundSources;

    internal void AddSource(SoundSource source) => soundSources.Add(source);
    internal void RemoveSource(SoundSource source) => soundSources.Remove(source);
}
