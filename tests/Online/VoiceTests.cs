using Pawstead.Online;

namespace Pawstead.Tests;

public class VoiceTests
{
    const int Frame = VoiceClient.FrameSamples;

    [Fact]
    public void Only_speech_is_sent_and_its_quiet_end_too()
    {
        var encoder = new SpeechEncoder();
        Assert.All(Enumerable.Range(0, 10), i => Assert.Null(encoder.Encode(Tone(i, loudness: 100))));
        Assert.All(Enumerable.Range(0, 10), i => Assert.InRange(encoder.Encode(Tone(i, 8000))!.Length, 10, 200));
        var tail = Enumerable.Range(0, 50).Count(i => encoder.Encode(Tone(i, 100)) != null);
        Assert.InRange(tail * 20, 200, 400); // milliseconds
    }

    [Theory]
    [InlineData("0 1 2 3 4 5 6 7 8 9 10 11 12 13 14 15 16 17 18 19")]
    [InlineData("1 0 2 4 3 5 6 7 9 8 10 11 12 13 15 14 16 17 18 19")] // out of order
    [InlineData("0 1 2 3 3 5 6 7 7 9 10 11 11 13 14 15 16 18 19 19")] // lost ones, and some twice
    public void A_speaker_is_heard_without_gaps_over_a_restless_link(string arrival)
    {
        var encoder = new SpeechEncoder();
        var packets = Enumerable.Range(0, 20).Select(i => encoder.Encode(Tone(i, 8000))!).ToArray();
        var speaker = new Speaker(1, "Ash");
        var frame = new short[Frame];
        var heard = new List<bool>();
        foreach (var place in arrival.Split(' ').Select(int.Parse))
        {
            speaker.Receive((ushort)(65530 + place), packets[place]); // the count runs over on the way
            heard.Add(speaker.Take(frame));
            if (heard.Count > 8 && heard[^1])
                Assert.InRange(frame.Max(), 2000, 16000);
        }
        Assert.Equal([.. Enumerable.Repeat(false, 3), .. Enumerable.Repeat(true, 17)], heard);

        for (var i = 0; i < 20; i++)
            speaker.Take(frame);
        Assert.False(speaker.Take(frame));
        speaker.Receive(100, [1, 2, 3, 255]); // no speech at all
        for (var i = 0; i < 10; i++)
            speaker.Take(frame);
    }

    [Fact]
    public void Speech_that_comes_in_bursts_from_a_slow_game_is_soon_heard_whole()
    {
        var encoder = new SpeechEncoder();
        var speaker = new Speaker(1, "Ash");
        var (frame, sent, gaps) = (new short[Frame], 0, 0);
        for (var now = 0; now < 100; now++)
        {
            if (now % 13 is 0 or 8) // 100 to 160 ms apart
                for (; sent <= now; sent++)
                    speaker.Receive((ushort)sent, encoder.Encode(Tone(sent, 8000))!);
            if (!speaker.Take(frame) || frame.Max() < 4000)
                gaps += now < 30 ? 0 : 1;
        }
        Assert.Equal(0, gaps);
    }

    [Theory]
    [InlineData(Road.Memory)]
    [InlineData(Road.Network)]
    public void Everybody_in_the_voice_room_is_heard(Road road)
    {
        using var meeting = new Meeting(road);
        var names = new[] { "Ash", "Birch", "Cedar", "Stranger" };
        var clients = names.Select(_ => new VoiceClient { Group = 99 }).ToArray();
        var loudest = new int[4];
        var frame = new short[Frame];
        void Until(Func<bool> holds, Action? each = null) => Patience.Until(holds, () =>
        {
            each?.Invoke();
            for (var c = 0; c < 4; c++)
            {
                clients[c].KeepAlive();
                loudest[c] = clients[c].Hear(frame) ? Math.Max(loudest[c], frame.Max()) : loudest[c];
            }
            Thread.Sleep(10);
        });

        for (var c = 0; c < 4; c++)
            clients[c].Connect(meeting.Link(), names[c], c < 3 ? "den" : "elsewhere");
        Until(() => clients.All(client => client.State == VoiceState.Joined) && clients.Take(3).All(client => client.Speakers.Count == 2));
        clients[2].Speakers.Single(speaker => speaker.Name == "Ash").Volume = 0;

        var spoken = 0;
        Until(() => loudest[1] > 2000 && spoken > 30, () => clients[0].Speak(Tone(spoken++, 8000)));
        Assert.Equal([0, 0, 0], [loudest[0], loudest[2], loudest[3]]);

        clients[0].Disconnect();
        Until(() => clients[1].Speakers.Count == 1);
        Assert.Equal(VoiceState.Disconnected, clients[0].State);
        foreach (var client in clients)
            client.Dispose();
    }

    static short[] Tone(int place, int loudness) =>
        Enumerable.Range(place * Frame, Frame).Select(i => (short)(loudness * Math.Sin(i * 0.05))).ToArray();
}
