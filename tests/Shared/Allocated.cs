using System;

namespace Testing;

/// <summary>Measures what work leaves for the collector.</summary>
public static class Allocated
{
    /// <summary>Bytes once it runs steadily: the runtime may need some itself, and a collection in the middle counts a whole page.</summary>
    public static long By(Action work)
    {
        var least = long.MaxValue;
        for (var i = 0; i < 20 && least > 0; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            work();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
