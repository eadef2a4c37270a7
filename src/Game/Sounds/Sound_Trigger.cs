using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A zone that is heard when somebody whom this client simulates comes in: birds by day, an owl by night.</summary>
public sealed class Sound_Trigger : Background_Sound
{
    public SoundClip[] clip_dayTime = [], clip_nightTime = [];

    /// <summary>Seconds from one beginning to the next.</summary>
    public float play_delay = 1;

    /// <summary>How often an entry makes it sound.</summary>
    public int play_count = 1;

    /// <summary>By day, and by night, a new clip is chosen. Else the last one stays.</summary>
    public bool dayTime = true, nightTime = true;

    // Several visitors wake the place together: it counts for all of them.
    int play_count_check;

    protected override void Touched(Collider other)
    {
        // A creature enters as a whole, not with each of its limbs.
        if (other.Bone == null && other.Object.Root.Get<NetView>() is { IsMine: true })
            Start(Sound());
    }

    IEnumerator<float> Sound()
    {
        yield return 1;
        do
        {
            Play(World.IsDay ? dayTime ? clip_dayTime : [] : nightTime ? clip_nightTime : []);
            yield return play_delay;
        }
        while (++play_count_check < play_count);
        play_count_check = 0;
    }
}

public static class SoundingPlaces
{
    /// <summary>A place with its birds, or whatever else lives there.</summary>
    public static Sound_Trigger Add_Sound_Zone(this World world, Vector3 at, float radius, SoundClip[] day, SoundClip[] night)
    {
        var place = world.Make("Sound Zone");
        (place.Position, place.Layer) = (at, Layer.IgnoreRay);
        var zone = place.Add<Collider>();
        (zone.Kind, zone.NeverMoves, zone.Shape) = (ColliderKind.Trigger, true, Shape.Sphere(radius));
        var source = place.Add<SoundSource>();
        (source.Volume, source.Range, source.From) = (.22f, radius, place.Position);
        var sounds = place.Add<Sound_Trigger>();
        (sounds.clip_dayTime, sounds.clip_nightTime, sounds.play_delay, sounds.play_count) = (day, night, 6, 3);
        return sounds;
    }
}
