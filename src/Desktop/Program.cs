using System.Diagnostics;
using System.Runtime.InteropServices;
using Pawstead.Desktop;
using Pawstead.Game;
using Pawstead.Scenarios;

try
{
    var options = Options.Read(args);
    if (options.WantsHelp)
    {
        Console.WriteLine(Options.Help);
        return 0;
    }
    var creatures = GameContent.Open_Creatures(UserData.Creatures);
    _ = Task.Run(() => Physics.WarmUp(creatures.Blueprint("wolf")));
    var content = GameContent.Create(creatures);
    Scenario.Add_All(content, creatures);
    if (options.Sheet is { } animal)
        content.Add(new Creature_Sheet(creatures, animal));
    if (options.Stage is { } text)
        content.Add(new Picture_Stage(creatures, content, text));
    var scene = content.SceneNamed(options.Scenario); // a wrong name is told before anything opens
    if (!options.IsHeadless && Display.Fault() is { } fault)
    {
        Console.Error.WriteLine(fault);
        return 1;
    }
    var log = new Log();
    log.Written += Console.Error.WriteLine;

    // Each program has its own chance; pictures show the same each time.
    using var world = new World(content, options.Shot == null ? (ulong)Stopwatch.GetTimestamp() : 1)
    {
        StopsAtFaults = false, HeldHour = options.Hour, Log = log,
        Preferences = options.Album == null ? new(UserData.Preferences(options.Profile), log) : new(), // an album shows other players
        Cache = UserData.Cache, Language = options.Language ?? SystemLanguage.Find(),
    };
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Quit);
    using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Quit);
    using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Quit); // its terminal is closed
    Warnings.Of(world);
    using var album = options.Album is { } folder ? new AlbumPrinter(world, folder, options.Only, options.Language) : null;
    // Who goes straight to a place has no character to show to others, and is alone there.
    if (album == null && scene is not IPlace)
        LocalServer.Reach(world, options);
    Workshop.AddTo(world, creatures);
    if (options.Tells)
        Prompter.AddTo(world);
    world.Load(options.Scenario);
    var code = 0;
    if (options.IsHeadless)
        Headless.Run(world);
    else
        using (var window = new GameWindow(world, options, album))
            code = window.Run();
    world.Application.Finish().GetAwaiter().GetResult();
    return code;

    // The game saves before it ends, whoever ends it.
    void Quit(PosixSignalContext signal)
    {
        signal.Cancel = true;
        world.Application.Quit();
    }
}
catch (Exception wrong) when (wrong is FormatException or ContentException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(wrong.Message);
    return 2;
}
