using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A question that is on its way. Its answer comes in a later tick.</summary>
public sealed class Asked
{
    Action<Reply>? answered;

    /// <summary>Says who takes the answer, and how. It is dropped when he has gone by then.</summary>
    public Asked Then(Component asker, Action<Reply> take)
    {
        answered += reply =>
        {
            if (!asker.Object.IsGone)
                take(reply);
        };
        return this;
    }

    internal void Answer(Reply reply) => answered?.Invoke(reply);
}
