using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>Measures how fast the account server answers a long series of requests, one after the other.</summary>
public sealed class RankingTest : Server_Trial
{
    public int sCount, tempCount = 50000;

    /// <summary>Requests answered so far, and the seconds that one took on average, the longest one, and all.</summary>
    public int count { get; private set; }
    public float aveT { get; private set; }
    public float maxT { get; private set; }
    public float totalTime { get; private set; }

    float tempTime;
    bool stopped;

    /// <summary>After the request that is on its way.</summary>
    public void Stop() => stopped = true;

    /// <summary>Takes a series up again that was stopped.</summary>
    public void Go_On()
    {
        if (!Is_At_Own || !stopped)
            return;
        stopped = false;
        Ask_Next();
    }

    /// <summary>A hundred posts to the old script of kills.</summary>
    public void wereq() => Start(Post_On(100, () =>
        Post("Ranking2", ("killc", World.Random.Whole(0, 300000)), ("tribe", World.Random.Whole(0, 3)))));

    /// <summary>As many records for the old script that stores them.</summary>
    public void Ins() => Start(Post_On(tempCount, () => Post("TestInsert", ("tt", count + sCount), ("tt2", World.Random.Whole(0, 3)))));

    protected override IEnumerator<float> Ask()
    {
        yield return 1;
        Ask_Next();
    }

    void Ask_Next()
    {
        tempTime = World.Time;
        GuildManager.In(World).GetGuildListView("us", 0).Then(this, CallbackM);
    }

    void CallbackM(Reply reply)
    {
        Count();
        // Who does not answer is not asked again.
        if (count < tempCount && !stopped && !reply.Is_Lost)
            Ask_Next();
        else
            World.Log.Write($"{count} answers, {aveT * 1000:F0} ms each, {maxT * 1000:F0} ms at most");
    }

    IEnumerator<float> Post_On(int most, Func<Task<bool>> post)
    {
        if (!Is_At_Own)
            yield break;
        stopped = false;
        for (var isAnswered = true; isAnswered && count < most && !stopped;)
        {
            tempTime = World.Time;
            var posted = post();
            while (!posted.IsCompleted)
                yield return 0;
            isAnswered = posted.Result;
            Count();
        }
    }

    void Count()
    {
        var took = World.Time - tempTime;
        totalTime += took;
        maxT = MathF.Max(maxT, took);
        aveT = totalTime / ++count;
    }
}

public sealed class RankingTest_Bench(CreatureLibrary creatures) : Bench<RankingTest>(creatures,
    "A long series of requests for the list of guilds, only to the server inside this program. It is stopped after three seconds, and " +
    "tells how fast it went. Then the buttons are yours.")
{
    protected override IEnumerator<float> Steps()
    {
        Look(new(0, 3, -6), default);
        var test = World.Make("Test").Add<RankingTest>();
        Buttons.Button("Stop", test.Stop);
        Buttons.Button("Go on", test.Go_On);
        Buttons.Button("100 old posts", test.wereq);
        Buttons.Button("Old records", test.Ins);
        yield return 3;
        test.Stop();
        yield return 1;
        var asked = test.count;
        yield return 1;
        Check("it can be stopped", test.count <= asked + 1); // one may be on its way
        Check("the average is a time", float.IsFinite(test.aveT) && test.aveT <= test.maxT);
    }
}
