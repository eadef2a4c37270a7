using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A question that is on its way. Its answer comes in a later tick.</summary>
public sealed class Asked
{
    Component? asker;
    Action<Reply>? answered;

    /// <summary>Says who takes the answer, and how. It is dropped when he has gone by then.</summary>
    public void Then(Component asker, Action<Reply> answered) => (this.asker, this.answered) = (asker, answered);

    internal void Answer(Reply reply)
    {
        if (asker is { Object.IsGone: false })
            answered!(reply);
    }
}
