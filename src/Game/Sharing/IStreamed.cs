using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// A component with a state that its owner's client writes and all others receive, both in the same method. What is written is
/// also asked for while nobody else is there.
/// </summary>
public interface IStreamed
{
    /// <summary>What changes all the time: the newest counts, and one may be lost.</summary>
    void Stream(ref StateStream s) { }

    /// <summary>What seldom changes: it arrives, and is sent only then.</summary>
    void Stream_Changes(ref StateStream s) { }
}
