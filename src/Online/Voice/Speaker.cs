using Concentus;

namespace Pawstead.Online;

/// <summary>Somebody in the voice room. His packets wait a little, so that late ones still find their place.</summary>
public sealed class Speaker
{
    const int Slots = 32;
    const int FramesBeforeStart = 4; // three stay in reserve, the first is mixed at once
    const int MostMissing = 5; // frames that are made up before he counts as silent

    readonly IOpusDecoder opus = OpusCodecFactory.CreateDecoder(VoiceClient.SampleRate, 1);
    readonly byte[]?[] slots = new byte[Slots][];
    ushort next;
    int waiting, waited, missing;
    bool isPlaying;

    internal Speaker(int number, string name) => (Number, Name) = (number, name);

    internal int Number { get; }

    /// <summary>The name of the character.</summary>
    public string Name { get; }

    /// <summary>0 silences him, 1 is as he speaks.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>When his last packet came, by the shared clock.</summary>
    internal double HeardAt { get; private set; } = double.NegativeInfinity;

    internal void Receive(ushort place, ReadOnlySpan<byte> packet, double now = 0)
    {
        HeardAt = now;
        var ahead = (short)(place - next);
        if (waiting == 0 && !isPlaying || ahead >= Slots)
        {
            Array.Clear(slots);
            (next, waiting, waited) = (place, 0, 0);
        }
        else if (ahead < 0)
        {
            if (isPlaying || ahead < -FramesBeforeStart)
                return; // its moment has passed
            next = place;
        }
        ref var slot = ref slots[place % Slots];
        if (slot == null)
            waiting++;
        slot = packet.ToArray();
    }

    /// <summary>His next 20 ms; false while he is silent.</summary>
    internal bool Take(Span<short> frame)
    {
        if (!isPlaying)
        {
            if (waiting == 0 || waiting < FramesBeforeStart && waited++ < FramesBeforeStart)
                return false;
            (isPlaying, missing) = (true, 0);
        }

        byte[]? packet = null;
        if (waiting > 0)
        {
            ref var slot = ref slots[next++ % Slots];
            (packet, slot) = (slot, null);
        }
        // With nothing left he is late, not silent: he will go on where he stopped, and that much later from then on.
        if (packet != null)
            (waiting, missing) = (waiting - 1, 0);
        else if (++missing > MostMissing)
        {
            isPlaying = false;
            return false;
        }
        try
        {
            opus.Decode(packet, frame, frame.Length, false); // nothing to decode: it makes up something that fits
            return true;
        }
        catch (OpusException)
        {
            return false; // not speech at all
        }
    }
}
