namespace Honeymoor.Tests;

/// <summary>Measures what work allocates on its thread.</summary>
internal static class Allocations
{
    private const int Attempts = 10;

    /// <summary>
    /// Bytes of the leanest of several runs. When another thread's garbage is collected meanwhile, the count takes in the
    /// rest of a buffer that nobody used; work that truly allocates does so each time.
    /// </summary>
    public static long Of(Action work)
    {
        var least = long.MaxValue;
        for (var attempt = 0; attempt < Attempts && least > 0; attempt++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            work();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
