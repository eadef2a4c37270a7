using System.Runtime.InteropServices;
using Pawstead.Server;

var port = int.Parse(Option("--port") ?? $"{PawsteadServer.UsualPort}");
var isOpen = args.Contains("--open"); // to other machines
try
{
    await using var server = await PawsteadServer.Start(port, Option("--data") ?? PawsteadServer.UsualFolder, isOpen);
    Console.WriteLine($"Pawstead serves on port {server.Port}. Ctrl+C ends it.");

    var end = new TaskCompletionSource();
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
    using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
    await end.Task;

    void End(PosixSignalContext signal)
    {
        signal.Cancel = true;
        end.TrySetResult();
    }
}
catch (Exception fault) when (fault is IOException or InvalidOperationException) // the port is taken, or the records cannot be kept
{
    Console.Error.WriteLine(fault.Message);
}

string? Option(string name) => args.SkipWhile(argument => argument != name).Skip(1).FirstOrDefault();
