using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Lets an object last only for a while.</summary>
public sealed class Destroy_Object : Component
{
    public float destroy_time = 3.5f;

    protected override void Begin() => Start(End());

    IEnumerator<float> End()
    {
        yield return destroy_time;
        if (Get<NetView>() is not { IsMine: false })
            Object.Remove();
    }
}
