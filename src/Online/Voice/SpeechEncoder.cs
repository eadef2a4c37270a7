using Concentus;
using Concentus.Enums;

namespace Pawstead.Online;

/// <summary>Turns what the microphone hears into packets, as long as it is louder than the room around it.</summary>
sealed class SpeechEncoder
{
    const double Threshold = 0.01; // of full scale; breath and fans stay below
    const int HangOverFrames = 15; // 300 ms: the end of a word is quieter than its beginning

    readonly IOpusEncoder opus;
    readonly byte[] packet = new byte[400];
    int framesLeft;

    static SpeechEncoder() => OpusCodecFactory.AttemptToUseNativeLibrary = false; // the same sound on every machine

    public SpeechEncoder()
    {
        opus = OpusCodecFactory.CreateEncoder(VoiceClient.SampleRate, 1, OpusApplication.OPUS_APPLICATION_VOIP);
        opus.Bitrate = 24_000;
        opus.Complexity = 2;
    }

    /// <summary>None while nobody speaks.</summary>
    public byte[]? Encode(ReadOnlySpan<short> frame)
    {
        framesLeft = Level(frame) > Threshold ? HangOverFrames : framesLeft - 1;
        if (framesLeft <= 0)
            return null;
        var length = opus.Encode(frame, frame.Length, packet, packet.Length);
        return packet.AsSpan(0, length).ToArray();
    }

    static double Level(ReadOnlySpan<short> frame)
    {
        var sum = 0.0;
        foreach (var sample in frame)
            sum += (double)sample * sample;
        return Math.Sqrt(sum / frame.Length) / short.MaxValue;
    }
}
