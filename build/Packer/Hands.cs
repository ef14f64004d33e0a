using System;
using System.Threading.Tasks;

namespace Packer;

/// <summary>
/// How much is made side by side. Left alone, the thread pool adds threads for as long as work waits, and each of them holds a
/// whole tune or a page of pictures in memory.
/// </summary>
static class Hands
{
    public static readonly ParallelOptions Few = new()
    {
        TaskScheduler = new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Environment.ProcessorCount).ConcurrentScheduler,
    };
}
