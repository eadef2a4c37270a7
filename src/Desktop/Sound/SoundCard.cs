using System.Runtime.InteropServices;
using Raylib_cs;

namespace Pawstead.Desktop;

/// <summary>Plays what a mixer hears of the world. On a machine without sound the game is silent and otherwise the same.</summary>
sealed unsafe class SoundCard : IDisposable
{
    readonly Mixer mixer = new();
    readonly Fetch fetch;
    readonly AudioStream stream;

    public SoundCard(Log log)
    {
        fetch = (samples, count) => mixer.Mix(new(samples, (int)count));
        using (new QuietSoundLibrary())
            Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
        {
            log.Write("There is no sound card: the game is silent.");
            return;
        }
        stream = Raylib.LoadAudioStream(SoundClip.Rate, 32, 1);
        Raylib.SetAudioStreamCallback(stream, (delegate* unmanaged[Cdecl]<void*, uint, void>)Marshal.GetFunctionPointerForDelegate(fetch));
        Raylib.PlayAudioStream(stream);
    }

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate void Fetch(void* samples, uint count);

    public void Follow(World world)
    {
        if (Raylib.IsAudioDeviceReady())
            mixer.Follow(world);
    }

    public void Dispose()
    {
        if (!Raylib.IsAudioDeviceReady())
            return;
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }
}
