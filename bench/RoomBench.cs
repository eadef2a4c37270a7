/*
 * Run starts this same program again as the relay, learns its port from the first line it prints,
 * and ends it by closing its input. Measure connects the clients one after another, then lets four
 * threads step them while it takes readings at both ends of a measured stretch. Each Creature puts
 * the time of writing into its state, and the copy on another client turns that into an age when
 * it reads it. The threads share only the two flags and the bag of ages.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using Pawstead.Online;

namespace Pawstead.Bench;

/// <summary>
/// A full room: 31 players whose wolves move all the time, and 100 animals at the master. The relay runs in a process of its own,
/// whose processor time is counted; the age of each state is taken from its writing to its reading on another client.
/// Budget: 10 % of a core, 8 ms for 99 of 100 states.
/// </summary>
static class RoomBench
{
    const int Players = 31;
    const int Animals = 100;
    const int Threads = 4;
    const double Seconds = 15;

    static readonly ConcurrentBag<double> ages = [];
    /// <summary>
    /// Set by the measuring thread and read by those that play, hence volatile.
    /// </summary>
    static volatile bool measuring, stopping;

    public static Task Run()
    {
        using var relay = Process.Start(new ProcessStartInfo("dotnet", [typeof(RoomBench).Assembly.Location, "relay"])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        })!;
        try
        {
            Measure(relay, int.Parse(relay.StandardOutput.ReadLine()!));
        }
        finally
        {
            // End of input lets ReadLine in HoldRelay return. It stands in a finally so that a
            // failed measurement leaves no relay running.
            relay.StandardInput.Close();
            relay.WaitForExit();
        }
        return Task.CompletedTask;
    }

    /// <summary>Until the standard input ends.</summary>
    public static Task HoldRelay()
    {
        // Port 0 lets the system pick a free one, which the parent process reads from the next
        // line.
        using var relay = new UdpRelay(port: 0);
        Console.WriteLine(relay.Port);
        Console.ReadLine();
        return Task.CompletedTask;
    }

    static void Measure(Process relay, int port)
    {
        var clients = new Client[Players];
        for (var i = 0; i < Players; i++)
        {
            clients[i] = new Client(port, i);
            // Waits until this client has joined before the next connects, so number 0 is first in
            // the room. Those already there are stepped meanwhile to keep their connections
            // served.
            Play(clients[..(i + 1)], until: () => clients[i].Room.HasJoined);
        }
        // Clients are dealt out by remainder, 8, 8, 8 and 7 of them, so each is stepped by one
        // thread alone.
        var threads = Enumerable.Range(0, Threads)
            .Select(part => clients.Where((_, i) => i % Threads == part).ToArray())
            .Select(part => new Thread(() => Play(part, until: () => stopping))).ToArray();
        foreach (var thread in threads)
            thread.Start();
        // Three seconds for the traffic to become even before anything is counted.
        Thread.Sleep(3000);

        var (work, received) = (relay.TotalProcessorTime, clients.Sum(client => client.Room.BytesReceived));
        var start = Stopwatch.GetTimestamp();
        measuring = true;
        Thread.Sleep(TimeSpan.FromSeconds(Seconds));
        measuring = false;
        var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        // Process may keep figures it has read before; this drops them, so that time and memory
        // below are current.
        relay.Refresh();
        // Processor seconds over elapsed seconds: 1.5 in 15 are 10 % of a core.
        var share = (relay.TotalProcessorTime - work).TotalSeconds / seconds;
        received = clients.Sum(client => client.Room.BytesReceived) - received;
        stopping = true;
        foreach (var thread in threads)
            thread.Join();

        // Only after the threads have ended, so no age is added any more. Of 1000 sorted ages, the
        // one at index 990 stands for 99 of 100.
        var sorted = ages.Order().ToArray();
        Console.WriteLine($"{Players} players, {Animals} animals: {sorted.Length / seconds:N0} states a second");
        Console.WriteLine($"each client: {received / seconds / Players / 1000:N0} kB/s");
        Console.WriteLine($"relay: {share:P1} of a core, {relay.WorkingSet64 / 1e6:N0} MB");
        Console.WriteLine($"one way: {sorted[sorted.Length / 2]:N1} ms (median), {sorted[sorted.Length * 99 / 100]:N1} ms (99 of 100)");
    }

    static void Play(Client[] clients, Func<bool> until)
    {
        var last = Stopwatch.GetTimestamp();
        while (!until())
        {
            // A state that arrives during this pause waits for the next Receive, and that wait is
            // part of its age.
            Thread.Sleep(1);
            var seconds = Stopwatch.GetElapsedTime(last).TotalSeconds;
            last = Stopwatch.GetTimestamp();
            foreach (var client in clients)
                client.Step(seconds);
        }
    }

    sealed class Client : IRoomListener
    {
        readonly int number;
        double untilTick;

        public readonly RoomClient Room = new();

        public Client(int port, int number)
        {
            this.number = number;
            Room.Listener = this;
            Room.Connect(new UdpLink("127.0.0.1", port), "bench", "", $"Wolf {number}");
        }

        /// <summary>Writes 60 times a second as the game does, but reads at once: the age is that of the network alone.</summary>
        public void Step(double seconds)
        {
            Room.Receive(seconds);
            untilTick -= seconds;
            if (untilTick > 0)
                return;
            // Adds to what is left instead of starting anew, so that late steps do not lower the
            // rate: 3 ms overdue makes the next wait 13.7 ms instead of 16.7.
            untilTick += 1 / 60.0;
            Room.SendStates();
        }

        public void Connected() => Room.JoinOrCreate("den", new());

        public void Joined()
        {
            Room.Spawn("Wolf", default, Quaternion.Identity);
            // Only client 0 spawns the animals; otherwise each player would bring another hundred.
            for (var i = 0; number == 0 && i < Animals; i++)
                Room.SpawnForRoom("Deer", default, Quaternion.Identity);
        }

        public void Appeared(NetObject thing) => thing.Body = new Creature(thing.Template == "Wolf" ? 15 : 10);
    }

    /// <summary>Streams as much as an animal of the game does, and when it wrote that.</summary>
    sealed class Creature(float rate) : INetworked
    {
        double written;
        float hp = 30, food = 10;
        int state = 4;
        Vector3 position, root;
        Quaternion rotation = Quaternion.Identity;
        bool eating, attack;

        public float StatesPerSecond => rate;

        /// <summary>
        /// The same calls write and read, so the order of the values is the format, and a change
        /// applies to both sides at once.
        /// </summary>
        public void Stream(ref StateStream stream, Delivery delivery)
        {
            if (delivery == Delivery.OnChange)
                return;
            if (stream.Writing)
                written = Now;
            // On reading, this replaces the field with the sender's time.
            stream.Value(ref written);
            stream.Value(ref hp);
            stream.Value(ref food);
            stream.Value(ref state);
            stream.Value(ref position);
            stream.Value(ref rotation);
            stream.Value(ref root);
            stream.Value(ref eating);
            stream.Value(ref attack);
            // Copies on several threads add here, hence the concurrent bag.
            if (!stream.Writing && measuring)
                ages.Add((Now - written) * 1000);
        }

        public void Called(string method, ReadOnlySpan<Value> arguments, RoomPlayer? sender) { }

        /// <summary>
        /// Writer and reader live in the same process and use the same clock, so their times can be
        /// subtracted.
        /// </summary>
        static double Now => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;
    }
}
