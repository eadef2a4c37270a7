using System.Runtime.InteropServices;
using Pawstead.Game;
using Pawstead.Online;
using SDL;
using static SDL.SDL3;

namespace Pawstead.Desktop;

/// <summary>Hears the player while he holds the key for it, and nothing else. On a machine without one he is silent.</summary>
sealed unsafe class Microphone : IDisposable
{
    readonly short[] frame = new short[VoiceClient.FrameSamples];
    SDL_AudioStream* stream;
    bool listens;

    public void Follow(World world)
    {
        var voice = Corvane_Voice_Controller.Voice_Of(world);
        if (listens != voice is { State: VoiceState.Joined, Transmits: true })
            Switch(!listens, world.Log);
        var bytes = MemoryMarshal.AsBytes(frame.AsSpan());
        fixed (byte* target = bytes)
            while (listens && SDL_GetAudioStreamAvailable(stream) >= bytes.Length
                && SDL_GetAudioStreamData(stream, (nint)target, bytes.Length) == bytes.Length)
                voice!.Speak(frame);
    }

    public void Dispose()
    {
        if (stream != null)
            SDL_DestroyAudioStream(stream);
    }

    void Switch(bool on, Log log)
    {
        listens = on;
        if (on && stream == null)
            Open(log);
        if (stream == null)
            return;
        if (on)
        {
            SDL_ClearAudioStream(stream);
            SDL_ResumeAudioStreamDevice(stream);
        }
        else
            SDL_PauseAudioStreamDevice(stream);
    }

    void Open(Log log)
    {
        // How the program ends is its own affair.
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);
        var sound = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_S16LE, channels = 1, freq = VoiceClient.SampleRate };
        using (new QuietSoundLibrary())
            if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
                stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_RECORDING, &sound, null, 0);
        if (stream == null)
            log.WriteOnce("There is no microphone: the others cannot hear you.");
    }
}
