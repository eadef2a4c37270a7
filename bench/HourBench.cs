using System.Diagnostics;
using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Bench;

/// <summary>
/// An hour of a player who writes, speaks, howls and listens while others come, do the same and leave. Every ten minutes he goes to the
/// next of the three habitats. What the game keeps of all this must not grow from one round to the next.
/// </summary>
static class HourBench
{
    const int Minutes = 60, Stay = 10, Visit = 2, TicksOfAMinute = 3600;

    static readonly string[] habitats = [new Habitat_Mountain_Wolf().Name, new Habitat_Snow_Wolf().Name, new Habitat_Wild_Wolf().Name];
    static readonly Relay relay = new();
    static readonly Content content = GameContent.Create(GameContent.Open_Creatures());
    static readonly Mixer ears = new();
    static readonly float[] heard = new float[SoundClip.Rate / 60 * 2];
    static readonly short[] speech = new short[VoiceClient.FrameSamples], voices = new short[VoiceClient.FrameSamples];

    public static Task Run()
    {
        using var home = Enter("Ash", habitats[0]);
        for (var minute = 0; minute < Minutes; minute += Visit)
        {
            var habitat = habitats[minute / Stay % habitats.Length];
            if (minute > 0 && minute % Stay == 0)
                home.Load(habitat);
            using (var guest = Enter($"Guest {minute}", habitat))
                for (var tick = 0; tick < Visit * TicksOfAMinute; tick++)
                    Play(tick, home, guest);
            if ((minute + Visit) % Stay == 0)
                Write(minute + Visit, home);
        }
        return Task.CompletedTask;
    }

    static World Enter(string name, string habitat)
    {
        var world = new World(content);
        world.Room.Road = relay.Connect;
        world.Record.USER_NAME = name;
        world.Record.USER_GUILD = "Howlers";
        world.Load(habitat);
        return world;
    }

    static void Play(int tick, World home, World guest)
    {
        relay.Update(World.StepSeconds);
        foreach (var world in (ReadOnlySpan<World>)[home, guest])
        {
            Talk(tick, world);
            world.Tick();
        }
        ears.Follow(home);
        ears.Mix(heard);
        home.DrawOverlay(new RecordingOverlay());
    }

    static void Talk(int tick, World world)
    {
        if (tick % 600 == 300)
            world.Find<Chat>()?.SendChatMessage($"{world.Time:F0} s, and still no deer.");
        if (tick % TicksOfAMinute == 1000)
            world.Input.Tap(Key.H);
        world.Input.Set(Key.T, tick % 1200 > 900);
        // Speech comes in pieces of 20 ms, which is a little more than a tick.
        if (tick % 6 == 5 || Corvane_Voice_Controller.Voice_Of(world) is not { } voice)
            return;
        foreach (ref var sample in speech.AsSpan())
            sample = (short)world.Random.Whole(-9000, 9000);
        voice.Speak(speech);
        voice.Hear(voices);
    }

    static void Write(int minute, World home)
    {
        var used = GC.GetTotalMemory(forceFullCollection: true);
        using var process = Process.GetCurrentProcess();
        Console.WriteLine($"minute {minute}: {used / 1e6:F0} MB in use, {process.WorkingSet64 / 1e6:F0} MB held, "
            + $"{home.Objects.Count} objects, {home.SoundSources.Count} sources of sound, {process.Threads.Count} threads");
    }
}
