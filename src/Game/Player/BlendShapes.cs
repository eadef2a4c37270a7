using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// How a wolf is built: a weight from 0 to 100 for each shape of its blueprint. The player chooses them once, and everybody sees them.
/// </summary>
public sealed class BlendShapes : Component, IStreamed
{
    const int Most = 100;

    static readonly BodyRegion[] legs = [BodyRegion.LeftShoulder, BodyRegion.RightShoulder, BodyRegion.LeftHip, BodyRegion.RightHip];

    int[] weights = [];
    float[] shown = [];

    // A bit for each leg that was torn off the dead body.
    int torn;

    public int Count => weights.Length;

    public int this[int shape]
    {
        get => weights[shape];
        set
        {
            weights[shape] = Math.Clamp(value, 0, Most);
            Show();
        }
    }

    /// <summary>Takes over what is kept of the player's wolf.</summary>
    public void Read(Record saved)
    {
        for (var i = 0; i < weights.Length; i++)
            weights[i] = Math.Clamp(saved.Get_Shape(i), 0, Most);
        Show();
    }

    /// <summary>Somebody tears a leg off the dead body.</summary>
    [NetCall(From.Neighbour)]
    public void Net_BlendShapes(int part)
    {
        var leg = Array.IndexOf(legs, (BodyRegion)part);
        if (leg < 0 || !Object.Need<NetView>().IsMine || Object.Need<Animal_Data>().Is_Alive)
            return;
        torn |= 1 << leg;
        Show_Torn();
    }

    void IStreamed.Stream_Changes(ref StateStream s)
    {
        s.Value(ref torn, 0, (1 << legs.Length) - 1);
        foreach (ref var weight in weights.AsSpan())
            s.Value(ref weight, 0, Most);
        if (s.Writing || s.Malformed)
            return;
        Show();
        Show_Torn();
    }

    protected override void Wake()
    {
        weights = new int[Object.Need<Skeleton>().Blueprint.Shapes.Count];
        shown = new float[weights.Length];
    }

    void Show_Torn()
    {
        for (var leg = 0; leg < legs.Length && torn != 0; leg++)
            if ((torn & 1 << leg) != 0)
            {
                var body = Object.Need<ActiveRagdoll>();
                body.Lose(body.Bones.First(part => part.Region == legs[leg]));
            }
    }

    void Show()
    {
        for (var i = 0; i < weights.Length; i++)
            shown[i] = weights[i];
        Object.Need<CreatureBody>().Shape(shown);
    }
}
