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
    if (options.Sheet is { } animal)
        CreatureSheet.Build(world, animal);
    else
        Outlook.Build(world, options.Look);
    return window.Run();
}
catch (Exception wrong) when (wrong is FormatException or ContentException)
{
    Console.Error.WriteLine(wrong.Message);
    return 2;
}
