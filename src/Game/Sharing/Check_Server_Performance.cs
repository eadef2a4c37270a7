using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Sees to it that the master, who simulates most of the room, has a fast machine: every client measures the frames it draws, and
/// the master hands its role to one that draws more and is no farther from the server.
/// </summary>
public sealed class Check_Server_Performance : Component
{
    const float FirstDelay = 10, MeasureAgain = 300;
    const int Samples = 10;

    // As many as the world has steps. Whoever draws them gives the role to nobody, whatever others say of themselves.
    const int Enough = 60;

    const float SampleTime = .5f;
    const float BetweenPolls = 10, AnswerTime = 5;

    /// <summary>Frames a second, 0 until they are known.</summary>
    public int performance_result;

    readonly List<DEVICE_INFO> performance = [];

    // A small globe on the screen of whoever is the master. Staged scenes have none.
    Image? master_Device;
    NetView view = null!;
    int corvane_ping;
    bool collects;

    readonly record struct DEVICE_INFO(RoomPlayer player, int frames, int ping);

    Room Room => World.Room;

    protected override void Wake() => view = Object.Need<NetView>();

    protected override void Begin()
    {
        master_Device = World.FindNamed(nameof(master_Device))?.Get<Image>();
        Start(Measure());
        Start(Look_For_Faster());
    }

    protected override void Step(float dt) => master_Device?.Alpha = Room.IsMaster ? 1 : 0;

    IEnumerator<float> Measure()
    {
        yield return FirstDelay;
        while (true)
        {
            var sum = 0f;
            for (var i = 0; i < Samples; i++)
            {
                yield return SampleTime;
                sum += World.DrawnFrames;
            }
            performance_result = Math.Min((int)(sum / Samples), Enough);
            corvane_ping = Room.Connection.Ping;

            // Only a master measures again.
            for (var seconds = 0; seconds < MeasureAgain; seconds = Room.IsMaster ? seconds + 1 : 0)
                yield return 1;
        }
    }

    IEnumerator<float> Look_For_Faster()
    {
        while (true)
        {
            yield return BetweenPolls;
            if (!Room.IsMaster || performance_result == 0)
                continue;
            collects = true;
            view.Call(nameof(Net_Performance_Result), To.Others, performance_result);
            yield return AnswerTime;
            collects = false;
            Hand_Over();
            performance.Clear();
        }
    }

    void Hand_Over()
    {
        if (!Room.IsMaster || performance.Count == 0)
            return;
        var best = performance.MaxBy(static device => device.frames);
        if (best.frames > performance_result && best.ping <= corvane_ping)
            Room.Connection.GiveMasterTo(best.player);
    }

    [NetCall]
    void Net_Performance_Result(int frames)
    {
        if (performance_result > frames && Room.Connection.Master is { IsMe: false } master)
            view.Call(nameof(Net_Rev_Performance_Result), master, Room.Me, performance_result, corvane_ping);
    }

    [NetCall(From.Anyone)]
    void Net_Rev_Performance_Result([Doer] RoomPlayer player, int frames, int ping)
    {
        // Whoever has been caught at a forgery is not believed.
        if (collects && player.IsBlameless)
            performance.Add(new(player, Math.Min(frames, Enough), ping));
    }
}
