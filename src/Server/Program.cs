using System.Runtime.InteropServices;
using Pawstead.Server;

try
{
    var port = int.Parse(Option("--port") ?? $"{PawsteadServer.UsualPort}");
    var isOpen = args.Contains("--open"); // to other machines
    await using var server = await PawsteadServer.Start(port, Option("--data") ?? PawsteadServer.UsualFolder, isOpen);
    Console.WriteLine($"Pawstead serves on port {server.Port}. Ctrl+C ends it.");

    var end = new TaskCompletionSource();
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
    using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
    using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, End);
    await end.Task;
    return 0;

    void End(PosixSignalContext signal)
    {
        signal.Cancel = true;
        end.TrySetResult();
    }
}
// The port is taken or no number, or the records cannot be kept.
catch (Exception fault) when (fault is IOException or InvalidOperationException or FormatException)
{
    Console.Error.WriteLine(fault.Message);
    return 1;
}

string? Option(string name) => args.SkipWhile(argument => argument != name).Skip(1).FirstOrDefault();
