using System;
using System.Threading;
using System.Threading.Tasks;

namespace Engine;

/// <summary>A load whose reading happens in the background; the asset itself is made on the main thread.</summary>
public sealed class PendingAsset<T> : Pending where T : class
{
    readonly Task prepared;
    readonly Func<T?> finish;
    T? result;

    internal PendingAsset(Action prepare, Func<T?> finish)
    {
        this.finish = finish;
        Interlocked.Increment(ref Assets.Reading);
        prepared = Task.Run(prepare);
        prepared.ContinueWith(_ =>
        {
            MainThread.Post(Complete);
            Interlocked.Decrement(ref Assets.Reading);
        }, TaskScheduler.Default);
        Background.Begun?.Invoke();
    }

    /// <summary>Read early, it completes the load on the spot.</summary>
    public T? Result
    {
        get
        {
            Complete();
            return result;
        }
    }

    void Complete()
    {
        if (Done) return;
        ((IAsyncResult)prepared).AsyncWaitHandle.WaitOne();
        Done = true;
        result = finish();
    }
}
