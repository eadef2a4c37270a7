using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Scenarios;

/// <summary>Shares a place that is always the middle of the world, and that nobody goes to: the least that a state can be.</summary>
public sealed class Test_CorvaneData2 : Component, IStreamed
{
    /// <summary>States written here, or received.</summary>
    public int States { get; private set; }

    void IStreamed.Stream(ref StateStream s)
    {
        var nowhere = Vector3.Zero;
        s.Value(ref nowhere);
        States++;
    }
}

public sealed class Test_CorvaneData2_Bench(CreatureLibrary creatures)
    : Shared_Bench<Test_CorvaneData2>(creatures, "An empty state goes to a second client. There is nothing to see but that it arrives.")
{
    protected override IEnumerator<float> Steps()
    {
        Look(new(0, 3, -6), default);
        for (var meeting = Meet(); meeting.MoveNext();)
            yield return meeting.Current;
        yield return 1;
        Check("it has arrived", Own.States > 0 && Copy.States > 0);
    }
}
