using System;

namespace Engine.Tests;

/// What work allocates once it has settled.
public static class Garbage
{
    /// The least of several rounds: the runtime now and then allocates a little of its own, a leak does so in every round.
    public static long Of(Action work)
    {
        long least = long.MaxValue;
        for (int round = 0; round < 5 && least > 0; round++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            work();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
