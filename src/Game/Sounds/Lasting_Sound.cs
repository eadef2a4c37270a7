using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What is heard all the time, the nearer the louder: a fire, a cave that drips.</summary>
public sealed class Lasting_Sound : Background_Sound
{
    public required SoundClip clip;

    protected override void Begin()
    {
        base.Begin();
        Sustain(clip, 1);
    }
}

/// <summary>Rivers and surf sound from wherever they are nearest to the camera.</summary>
public sealed class Sound_Of_Water : Background_Sound
{
    const float Farthest = 45; // metres from which it is no longer heard
    const float Apart = 2; // metres between the places that are tried
    const float Beat = .2f;

    public required SoundClip clip;

    /// <summary>Whether it sounds there.</summary>
    public required Func<float, float, bool> sounds;

    SoundSource source = null!;

    protected override void Begin()
    {
        base.Begin();
        source = Object.Need<SoundSource>();
        Start(Follow_Camera());
    }

    IEnumerator<float> Follow_Camera()
    {
        while (true)
        {
            var nearest = World.Camera is { } camera ? Nearest(camera.Object.Position) : null;
            if (nearest is { } water)
            {
                // Where a river bends, its voice glides over to the other side.
                Object.Position = source.IsPlaying ? Vector3.Lerp(Object.Position, water, .3f) : water;
                source.From = Object.Position;
            }
            Sustain(clip, nearest == null ? 0 : 1, Beat);
            yield return Beat;
        }
    }

    Vector3? Nearest(Vector3 to)
    {
        for (var away = 0f; away < Farthest; away += Apart)
        {
            var ways = 1 + (int)(MathF.Tau * away / Apart);
            var (found, sum, first) = (0, Vector3.Zero, Vector3.Zero);
            for (var i = 0; i < ways; i++)
            {
                var at = to + Vector3.Transform(Vector3.UnitZ * away, Angles.Turn(i * 360f / ways));
                if (!sounds(at.X, at.Z))
                    continue;
                if (found++ == 0)
                    first = at;
                sum += at;
            }
            if (found == 0)
                continue;
            // The ring cuts a stretch out of the bank, whose middle is the nearest, unless there is water on both sides.
            var middle = sum / found;
            return World.Land.OnSurface(sounds(middle.X, middle.Z) ? middle : first);
        }
        return null;
    }
}

public static class LastingSounds
{
    const float Loud = .25f;

    /// <param name="near">Metres within which it is as loud as it can be.</param>
    public static void Add_Lasting_Sound(this World world, Vector3 at, SoundClip clip, float near) =>
        world.Make_Source(at, near).Add(new Lasting_Sound { clip = clip });

    /// <summary>The rivers of the land, and the waves on its beaches.</summary>
    public static void Add_Sounds_Of_Water(this World world)
    {
        if (world.Land.Water == null)
            return;
        world.Make_Source(default, near: 9).Add(new Sound_Of_Water { clip = Sounds.air_stream, sounds = world.Land.IsRiver });
        if (world.Land.HasBreakers)
            world.Make_Source(default, near: 14).Add(new Sound_Of_Water { clip = Sounds.air_surf, sounds = world.Land.IsSea });
    }

    static SceneObject Make_Source(this World world, Vector3 at, float near)
    {
        var thing = world.Make("Lasting Sound");
        thing.Position = at;
        var source = thing.Add<SoundSource>();
        (source.Volume, source.Range, source.From) = (Loud, near, at);
        return thing;
    }
}
