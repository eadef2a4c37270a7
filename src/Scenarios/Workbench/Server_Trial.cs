using System.Diagnostics.Metrics;
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>
/// What tries out requests. It asks only the account server that this very program carries: nobody else's shall be flooded, or filled
/// with trial records.
/// </summary>
public abstract class Server_Trial : Component
{
    static readonly HttpClient http = new(new SocketsHttpHandler { UseProxy = false }) { Timeout = TimeSpan.FromSeconds(15) };

    /// <summary>The server that is asked runs here: more may be asked.</summary>
    protected bool Is_At_Own { get; private set; }

    protected override void Begin() => Start(Begin_At_Own());

    /// <summary>What it asks by itself.</summary>
    protected abstract IEnumerator<float> Ask();

    /// <summary>Posts a form to a script by its fixed name, and notes the answer. False when there is none.</summary>
    protected async Task<bool> Post(string script, params (string Name, object Value)[] form)
    {
        var fields = form.Select(static field => KeyValuePair.Create(field.Name, $"{field.Value}"));
        try
        {
            using var content = new FormUrlEncodedContent(fields);
            using var answer = await http.PostAsync($"http://{World.Record.START_SERVER}/Den2/{script}.php", content);
            Note($"{(int)answer.StatusCode} {await answer.Content.ReadAsStringAsync()}");
            return true;
        }
        catch (Exception fault) when (fault is HttpRequestException or OperationCanceledException)
        {
            Note(fault.Message);
            return false;
        }

        void Note(string line) => World.Post(() => World.Log.Write(line));
    }

    IEnumerator<float> Begin_At_Own()
    {
        var look = Is_Own();
        while (!look.IsCompleted)
            yield return 0;
        Is_At_Own = look.Result;
        if (!Is_At_Own)
        {
            World.Log.Write("Nothing is asked: the account server is not in this program.");
            yield break;
        }
        for (var steps = Ask(); steps.MoveNext();)
            yield return steps.Current;
    }

    /// <summary>A server counts its requests where it runs. The count rises here only when it runs here.</summary>
    async Task<bool> Is_Own()
    {
        if (World.Find<CkServer>() is not { } server)
            return false;
        var isCounted = false;
        using var count = new MeterListener();
        count.InstrumentPublished = static (instrument, listener) =>
        {
            if (instrument.Name == "http.server.active_requests")
                listener.EnableMeasurementEvents(instrument);
        };
        count.SetMeasurementEventCallback<long>((_, _, _, _) => isCounted = true);
        count.Start();
        return await server.Connection.IsThere(server.Connection.Host) && isCounted;
    }
}
