using System.Collections.Concurrent;

namespace Pawstead.Online;

public enum VoiceState { Disconnected, Connecting, Joined }

/// <summary>
/// Talk within a voice room. Sound goes in and out as frames of 20 ms, one channel at 48 kHz: what the microphone hears into
/// <see cref="Speak"/>, and what the loudspeaker plays out of <see cref="Hear"/>, from any thread. Own speech is coded on one of its own.
/// </summary>
public sealed class VoiceClient : RelayClient
{
    public const int SampleRate = 48_000;
    public const int FrameSamples = SampleRate / 50;

    const double Pause = .3; // seconds; shorter ones belong to the speech

    readonly List<Speaker> speakers = []; // locked where the loudspeaker's thread meets the game's
    readonly ConcurrentQueue<short[]> spoken = new();
    readonly ConcurrentQueue<(ushort Place, byte[] Packet)> coded = new();
    readonly AutoResetEvent work = new(false);
    readonly short[] one = new short[FrameSamples];
    volatile Thread? coder; // runs as long as it is this one
    string room = "";
    double spokeAt = double.NegativeInfinity;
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

    /// <summary>Something of what we said is not coded yet.</summary>
    internal bool IsCoding => !spoken.IsEmpty;

    /// <summary>The others hear us just now.</summary>
    public bool IsSpeaking => IsRecent(spokeAt);

    /// <summary>Everybody else in the voice room.</summary>
    public IReadOnlyList<Speaker> Speakers => speakers;

    /// <summary>Goes into the voice room of this name, which is there as long as anybody is in it.</summary>
    public void Connect(Link link, string name, string room, string ticket = "")
    {
        StopTalking();
        State = VoiceState.Connecting;
        this.room = room;
        var hello = BeginHello(Service.Voice);
        hello.Text(name);
        hello.Text(ticket);
        Open(link);
    }

    public bool Speaks(Speaker speaker) => IsRecent(speaker.HeardAt);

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
            spokeAt = ServerSeconds;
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
        frame.Clear();
        var heard = false;
        lock (speakers)
            foreach (var speaker in speakers)
                if (speaker.Take(one))
                {
                    heard = true;
                    for (var i = 0; i < frame.Length; i++)
                        frame[i] = (short)Math.Clamp(frame[i] + one[i] * speaker.Volume, short.MinValue, short.MaxValue);
                }
        return heard;
    }

    public override void Dispose()
    {
        StopTalking();
        base.Dispose();
    }

    private protected override void Welcomed()
    {
        SendGroup();
        Out.Clear();
        Out.Byte((byte)VoiceAsk.Join);
        Out.Text(room);
        Send(Out);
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
                    speakers.Find(speaker => speaker.Number == number)?.Receive(
                        message.UShort(), message.Take(message.Left), ServerSeconds);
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
        spoken.Clear();
        coded.Clear();
        lock (speakers)
            speakers.Clear();
    }

    void Code()
    {
        var encoder = new SpeechEncoder();
        ushort place = 0;
        while (coder == Thread.CurrentThread)
        {
            work.WaitOne();
            while (spoken.TryPeek(out var frame))
            {
                place++; // also for silence, so that the others can tell a pause from a loss
                if (encoder.Encode(frame) is { } packet)
                    coded.Enqueue((place, packet));
                spoken.TryDequeue(out _);
            }
        }
    }

    bool IsRecent(double moment) => ServerSeconds - moment < Pause;
}
