using System.Diagnostics;
using Pawstead.Scenarios;
using Raylib_cs;

namespace Pawstead.Desktop;

/// <summary>The window: lets the world tick in its own beat, and draws it as often as the screen allows.</summary>
sealed class GameWindow : IDisposable
{
    // However slowly the pictures come, the game's time goes on: others may live in this program's world. Only a world whose own steps
    // take too long slows down.
    const float MostSecondsOwed = .5f, MostSecondsOfSteps = .1f;

    static readonly (int Width, int Height) UsualSize = (1280, 720);

    readonly World world;
    readonly Options options;
    readonly Renderer renderer;
    readonly ScreenPainter screens;
    readonly WindowInput input;
    readonly SoundCard sound;
    readonly Microphone microphone = new();
    readonly FrameTimes times = new();
    readonly Monitor monitor;
    readonly Sharpness sharpness = new();
    readonly RoomReport room;
    readonly AlbumPrinter? album;
    TimeSpan spent;
    long counted;

    public GameWindow(World world, Options options, AlbumPrinter? album)
    {
        (this.world, this.options, this.album) = (world, options, album);
        DriverMemory.Keep();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetConfigFlags(ConfigFlags.VSyncHint | ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow);
        var size = options.Size ?? UsualSize;
        Raylib.InitWindow(size.Width, size.Height, "Pawstead");
        Raylib.SetExitKey(KeyboardKey.Null);
        if (options.Size == null)
            Monitor.FitWindow(UsualSize);
        monitor = new(limits: options.Frames == null);
        renderer = new();
        screens = new(world);
        input = new(world);
        room = RoomReport.Of(world);
        sound = new(world.Log);
        times.Watch(world);
    }

    /// <summary>Until the player closes the window. Returns the program's exit code.</summary>
    public int Run()
    {
        world.Tick(); // enters the scene
        world.Run(MathF.Max(options.Skip, (world.Scene as Creature_Sheet)?.Seconds ?? 0));
        var owed = World.StepSeconds;
        var (begin, shots) = (world.Ticks, 0);
        var last = Stopwatch.GetTimestamp();
        if (options.Look is { } look)
            Outlook.Stand(world, look);
        while (!Raylib.WindowShouldClose() && !world.Application.IsQuitting)
        {
            var now = Stopwatch.GetTimestamp();
            var passed = (float)Stopwatch.GetElapsedTime(last, now).TotalSeconds;
            owed = MathF.Min(owed + passed, MostSecondsOwed);
            last = now;
            monitor.Follow(passed, world.EnoughFrames);
            // A saved picture is as good as it gets.
            if (options.Shot == null && album == null && !Raylib.IsWindowMinimized())
                sharpness.Follow(passed, monitor.Beat);

            input.Feed();
            for (; owed >= World.StepSeconds; owed -= World.StepSeconds)
                if (Stopwatch.GetElapsedTime(now).TotalSeconds < MostSecondsOfSteps)
                    world.Tick();
            sound.Follow(world);
            microphone.Follow(world);

            var drawing = times.Of("whole picture");
            Raylib.BeginDrawing();
            // A window put away may have no size, but the world in it goes on: others may live there.
            if (!Raylib.IsWindowMinimized())
                Draw(owed / World.StepSeconds);

            if (input.Struck(KeyboardKey.F12))
                Picture.Save(Picture.NextName());
            if (options.Shot is { } file && (world.Ticks - begin) * World.StepSeconds is var age && age >= options.After[shots])
            {
                if (!Picture.Save(options.After.Length == 1 ? file : Picture.Numbered(file, options.After[shots])))
                    return 1;
                if (++shots == options.After.Length)
                    return 0;
                world.Run(MathF.Max(0, options.After[shots] - age)); // nobody has to see what lies between
            }
            if (album?.Take() == false)
                return 0;
            Raylib.EndDrawing();
            drawing.Dispose();
            var frames = times.EndFrame();
            if (frames == options.Frames / 3)
                (spent, counted) = (Environment.CpuUsage.TotalTime, Stopwatch.GetTimestamp());
            if (frames == options.Frames)
                return TellTimes(frames - frames / 3);
            world.DrawnFrames = Raylib.GetFPS();
        }
        return 0;
    }

    int TellTimes(int frames)
    {
        var rate = Stopwatch.Frequency * (double)frames / (Stopwatch.GetTimestamp() - counted);
        Console.WriteLine($"{rate:F0} pictures a second, {sharpness.Share:P0} of each side drawn");
        Console.WriteLine($"all processors: {(Environment.CpuUsage.TotalTime - spent).TotalMilliseconds / frames:F0} ms a frame");
        foreach (var line in times.Lines())
            Console.WriteLine(line);
        return 0;
    }

    public void Dispose()
    {
        input.Dispose();
        microphone.Dispose();
        sound.Dispose();
        screens.Dispose();
        renderer.Dispose();
        Raylib.CloseWindow();
    }

    void Draw(float blend)
    {
        var (width, height) = (Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        if (world.Camera is { } camera)
            camera.Picture = new(width, height);
        world.Blend = blend;
        // What nobody sees costs only time.
        if (album is not { Waits: true })
            using (times.Of("drawing"))
                renderer.Draw(world, blend, width, height, sharpness.Share);
        using (times.Of("screens"))
            screens.Draw(width, height);

        room.Shows ^= input.Struck(KeyboardKey.F3);
        if (room.Shows)
            times.Draw();
    }
}
