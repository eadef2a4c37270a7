using System.Collections.Concurrent;

namespace Pawstead.Online;

public enum VoiceState { Disconnected, Connecting, Connected, Joined }

/// <summary>
/// Talk within a voice room. Sound goes in and out as frames of 20 ms, one channel at 48 kHz: what the microphone hears into
/// <see cref="Speak"/>, and what the loudspeaker plays out of <see cref="Hear"/>, from any thread. The coding has its own.
/// </summary>
public sealed class VoiceClient : RelayClient
{
    public const int SampleRate = 48_000;
    public const int FrameSamples = SampleRate / 50;

    readonly List<Speaker> speakers = []; // locked where the coding thread meets the game's
    readonly ConcurrentQueue<short[]> spoken = new();
    readonly ConcurrentQueue<(ushort Place, byte[] Packet)> coded = new();
    readonly AutoResetEvent work = new(false);
    volatile short[]? mixed;
    volatile Thread? coder; // runs as long as it is this one
    byte group;

    public VoiceState State { get; private set; }

    /// <summary>What we say reaches the others.</summary>
    public bool Transmits { get; set; } = true;

    /// <summary>Only members of one group hear each other.</summary>
    public byte Group
    {
        get => group;
        set
        {
            group = value;
            if (IsWelcome)
                SendGroup();
        }
    }

    /// <summary>Everybody else in the voice room.</summary>
    public IReadOnlyList<Speaker> Speakers => speakers;

    public void Connect(Link link, string name)
    {
        StopTalking();
        State = VoiceState.Connecting;
        BeginHello(Service.Voice).Text(name);
        Open(link);
    }

    /// <summary>Enters the voice room of this name, which is there as long as anybody is in it.</summary>
    public void Join(string room)
    {
        if (State != VoiceState.Connected)
            return;
        Out.Clear();
        Out.Byte((byte)VoiceAsk.Join);
        Out.Text(room);
        Send(Out);
    }

    /// <summary>Belongs into every tick.</summary>
    public void KeepAlive()
    {
        Exchange();
        while (coded.TryDequeue(out var speech))
        {
            Out.Clear();
            Out.Byte((byte)VoiceAsk.Speech);
            Out.UShort(speech.Place);
            Out.Raw(speech.Packet);
            Send(Out, reliable: false);
        }
        Flush();
    }

    public void Speak(ReadOnlySpan<short> frame)
    {
        if (coder == null || !Transmits || frame.Length != FrameSamples)
            return;
        spoken.Enqueue(frame.ToArray());
        work.Set();
    }

    /// <summary>Everybody's next 20 ms together; false, and silence, while nobody speaks.</summary>
    public bool Hear(Span<short> frame)
    {
        var next = Interlocked.Exchange(ref mixed, null);
        work.Set();
        if (next == null)
            frame.Clear();
        else
            next.CopyTo(frame);
        return next != null;
    }

    public override void Dispose()
    {
        StopTalking();
        base.Dispose();
    }

    private protected override void Welcomed()
    {
        State = VoiceState.Connected;
        SendGroup();
    }

    private protected override void Ended() => StopTalking();

    private protected override bool Handle(ref WireReader message)
    {
        var tell = (VoiceTell)message.Byte();
        var number = (int)message.Count();
        lock (speakers)
            switch (tell)
            {
                case VoiceTell.Joined:
                    State = VoiceState.Joined;
                    coder = new Thread(Code) { Name = "Voice", IsBackground = true };
                    coder.Start();
                    break;
                case VoiceTell.SpeakerCame:
                    speakers.Add(new(number, message.Text()));
                    break;
                case VoiceTell.SpeakerWent:
                    speakers.RemoveAll(speaker => speaker.Number == number);
                    break;
                case VoiceTell.Speech when message.Left > 2:
                    speakers.Find(speaker => speaker.Number == number)?.Receive(message.UShort(), message.Take(message.Left));
                    break;
            }
        return true;
    }

    void SendGroup()
    {
        Out.Clear();
        Out.Byte((byte)VoiceAsk.Group);
        Out.Byte(group);
        Send(Out);
    }

    void StopTalking()
    {
        State = VoiceState.Disconnected;
        coder = null;
        work.Set();
        lock (speakers)
            speakers.Clear();
    }

    void Code()
    {
        var encoder = new SpeechEncoder();
        var one = new short[FrameSamples];
        ushort place = 0;
        while (coder == Thread.CurrentThread)
        {
            work.WaitOne();
            while (spoken.TryDequeue(out var frame))
            {
                place++; // also for silence, so that the others can tell a pause from a loss
                if (encoder.Encode(frame) is { } packet)
                    coded.Enqueue((place, packet));
            }
            if (mixed == null)
                mixed = Mix(one);
        }
    }

    short[]? Mix(short[] one)
    {
        short[]? all = null;
        lock (speakers)
            foreach (var speaker in speakers)
                if (speaker.Take(one))
                {
                    all ??= new short[FrameSamples];
                    for (var i = 0; i < all.Length; i++)
                        all[i] = (short)Math.Clamp(all[i] + one[i] * speaker.Volume, short.MinValue, short.MaxValue);
                }
        return all;
    }
}
