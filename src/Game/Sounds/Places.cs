using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What answers a sound.</summary>
static class Places
{
    public static readonly Space Valley = new(Seconds: 1.6f, Distance: .12f, Dullness: .6f);

    /// <summary>Between rock faces.</summary>
    public static readonly Space Pass = new(Seconds: 1.2f, Distance: .05f, Dullness: .4f);
    public static readonly Space Sky = new(Seconds: 4, Distance: .15f, Dullness: .8f);
    public static readonly Space Glade = new(Seconds: 2.4f, Distance: .03f, Dullness: .5f);
    public static readonly Space Cave = new(Seconds: 2.5f, Distance: .04f, Dullness: .2f);
    public static readonly Space Hall = new(Seconds: 1.8f, Distance: .02f, Dullness: .35f);
}
