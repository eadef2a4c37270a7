namespace Pawstead.Tests;

static class Garbage
{
    /// <summary>
    /// The bytes that a round leaves behind once it runs at full speed. The first rounds fill what is kept, and their code may still put on
    /// the heap what it later does not.
    /// </summary>
    public static long Of(Action round)
    {
        var least = long.MaxValue;
        for (var i = 0; i < 10 && least > 0; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            round();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
