using System.Runtime.InteropServices;
using Pawstead.Game;
using Pawstead.Online;
using Raylib_cs;

namespace Pawstead.Desktop;

/// <summary>
/// Plays what a mixer hears of the world, and what the other players say. On a machine without sound the game is silent and
/// otherwise the same.
/// </summary>
sealed unsafe class SoundCard : IDisposable
{
    readonly Mixer mixer = new();
    readonly short[] speech = new short[VoiceClient.FrameSamples];
    readonly Fetch fetchWorld, fetchVoices;
    readonly AudioStream world, voices;
    volatile VoiceClient? voice;
    int spoken;

    public SoundCard(Log log)
    {
        fetchWorld = (samples, count) => mixer.Mix(new(samples, (int)count * 2));
        fetchVoices = (samples, count) => Speak(new(samples, (int)count));
        using (new QuietSoundLibrary())
            Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
        {
            log.Write("There is no sound card: the game is silent.");
            return;
        }
        world = Play(SoundClip.Rate, bits: 32, channels: 2, fetchWorld);
        voices = Play(VoiceClient.SampleRate, bits: 16, channels: 1, fetchVoices);
    }

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate void Fetch(void* samples, uint count);

    public void Follow(World world)
    {
        if (!Raylib.IsAudioDeviceReady())
            return;
        mixer.Follow(world);
        voice = Corvane_Voice_Controller.Voice_Of(world);
    }

    public void Dispose()
    {
        if (!Raylib.IsAudioDeviceReady())
            return;
        Raylib.UnloadAudioStream(voices);
        Raylib.UnloadAudioStream(world);
        Raylib.CloseAudioDevice();
    }

    static AudioStream Play(int rate, uint bits, uint channels, Fetch fetch)
    {
        var stream = Raylib.LoadAudioStream((uint)rate, bits, channels);
        Raylib.SetAudioStreamCallback(stream, (delegate* unmanaged[Cdecl]<void*, uint, void>)Marshal.GetFunctionPointerForDelegate(fetch));
        Raylib.PlayAudioStream(stream);
        return stream;
    }

    /// <summary>Speech comes in frames, and the card asks for pieces of any size.</summary>
    void Speak(Span<short> samples)
    {
        while (samples.Length > 0)
        {
            if (spoken == 0 && voice?.Hear(speech) != true)
                Array.Clear(speech);
            var piece = speech.AsSpan(spoken, Math.Min(samples.Length, speech.Length - spoken));
            piece.CopyTo(samples);
            samples = samples[piece.Length..];
            spoken = (spoken + piece.Length) % speech.Length;
        }
    }
}
