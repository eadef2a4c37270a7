using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>What copies are told: each way once, and then only how far along it their owner is.</summary>
public sealed partial class Flight
{
    // News in a second.
    const float In_Flight = 4;
    const float At_Rest = 10;

    // What a copy makes up in a second.
    const float Pull = 3; // of its lag
    const float Join = 1.6f; // of what a way that came too late has put it beside

    // Metres that are not made up any more: somebody has just come, or heard nothing for long.
    const float Far = 25;

    // Of the newest way.
    byte number;

    float lag, last_length;
    Vector3 beside;

    // Where its owner was last heard of. Who comes later hears so before he knows the way.
    (byte Way, float At, float Speed, double Time) told;

    void IStreamed.Stream(ref StateStream s)
    {
        var (flies, way, at, pace) = (Flies, now.Number, gone, speed);
        s.Value(ref flies);
        s.Value(ref way);
        if (flies)
        {
            s.Value(ref at, .1f);
            s.Value(ref pace, .5f);
        }
        if (s.Writing || s.Malformed)
            return;
        (at, pace) = (Math.Clamp(at, 0, Way.Longest), Math.Clamp(pace, 0, Way.Fastest));
        // Who flies no more has arrived, and so does the copy.
        told = flies ? (way, at + pace * s.Age, pace, World.Seconds)
            : (way, way == now.Number && now.Stops ? now.Length : gone, 0, World.Seconds);
        Follow();
    }

    void IStreamed.Stream_Changes(ref StateStream s)
    {
        var ways = !Aloft ? 0 : hasNext ? 2 : 1;
        s.Value(ref ways, 0, 2);
        if (s.Writing)
        {
            if (ways > 0)
                now.Stream(ref s, World.Land);
            if (ways > 1)
                next.Stream(ref s, World.Land);
            return;
        }
        if (s.Malformed)
            return;
        if (ways == 0)
            End();
        for (; ways > 0; ways--)
        {
            var heard = new Way();
            if (!heard.Stream(ref s, World.Land))
                return;
            Hear(heard);
        }
    }

    void Hear(Way heard)
    {
        // Numbers begin anew after 255.
        if (Aloft && (sbyte)(heard.Number - number) <= 0)
            return;
        number = heard.Number;
        if (Flies && !now.Stops && !hasNext)
        {
            (next, hasNext) = (heard, true);
            Follow();
            return;
        }
        // It comes from the ground or a hover, or the news are late: the owner is on that way already.
        var was = Object.Position;
        now = heard;
        Rise();
        if (told.Way == number)
            (gone, speed) = (Told_At, told.Speed);
        beside = was - now.Point(gone);
        if (beside.Length() > Far)
            beside = default;
    }

    float Told_At => told.At + told.Speed * (float)(World.Seconds - told.Time);

    /// <summary>Measures how far the owner is ahead.</summary>
    void Follow()
    {
        if (!Aloft)
            return;
        if (told.Way == now.Number)
            lag = Told_At - gone;
        else if (hasNext && told.Way == next.Number)
            lag = Told_At + now.Length - gone;
        else if (told.Way == (byte)(now.Number - 1) && last_length > 0)
            lag = Told_At - last_length - gone;
        else
            return;
        speed = Angles.Ease(speed, told.Speed, .5f);
        if (MathF.Abs(lag) > Far)
            (gone, lag) = (gone + lag, 0);
    }

    float Make_Up(float dt)
    {
        var part = lag * MathF.Min(1, Pull * dt);
        lag -= part;
        beside -= beside * MathF.Min(1, Join * dt);
        return part;
    }
}
