using Pawstead.Desktop;

try
{
    var options = Options.Read(args);
    if (options.WantsHelp)
    {
        Console.WriteLine(Options.Help);
        return 0;
    }
    if (Display.Fault() is { } fault)
    {
        Console.Error.WriteLine(fault);
        return 1;
    }
    using var world = new World { StopsAtFaults = false, HeldHour = options.Hour };
    world.Log.Written += Console.Error.WriteLine;
    using var window = new GameWindow(world, options);
    SampleGround.Build(world);
    return window.Run();
}
catch (FormatException wrong)
{
    Console.Error.WriteLine(wrong.Message);
    return 2;
}
