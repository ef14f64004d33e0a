using System;
using System.Collections.Generic;
using System.Threading;
using System.Threading.Tasks;
using Corvel;
using Engine;

/// <summary>
/// Hidden dialogs wait here for their end, or for the next time that somebody opens them. A background task looks at the
/// deadlines once a second; objects are destroyed on the main thread alone.
/// </summary>
public sealed class ObjectDelayDestroyManager : Vantrel.GameSingleton<ObjectDelayDestroyManager>, Vantrel.IGameSingleton
{
    static readonly TimeSpan _pause = TimeSpan.FromSeconds(1), _patience = TimeSpan.FromSeconds(3);
    static CancellationTokenSource? _cancel_souce;

    readonly Lock _lock = new();
    readonly Dictionary<int, DestroyObjData> _all_wait_die_objects_dic = [];
    Task? _check_obj_task;

    /// <param name="Deadline">Second of the server's clock.</param>
    readonly record struct DestroyObjData(GameObject Obj, int Deadline);

    static ObjectDelayDestroyManager() => FreshStart.Join(() => _cancel_souce?.Cancel());

    /// <summary>An object that waits already keeps its earlier deadline.</summary>
    public void AddDelayDestroyObject(GameObject? obj, int destroy_time)
    {
        if (obj is null) return;
        lock (_lock) _all_wait_die_objects_dic.TryAdd(obj.Id, new(obj, destroy_time));
        if (_check_obj_task is { IsCompleted: false } && _cancel_souce is { IsCancellationRequested: false }) return;
        _cancel_souce = new();
        _check_obj_task = Check(Clock.Wall, _cancel_souce.Token);
    }

    /// <summary>Whether it had been waiting.</summary>
    public bool SaveObjectAvoidDie(GameObject? obj)
    {
        if (obj is null) return false;
        lock (_lock) return _all_wait_die_objects_dic.Remove(obj.Id);
    }

    public void Clear()
    {
        lock (_lock) _all_wait_die_objects_dic.Clear();
        _cancel_souce?.Cancel();
        _check_obj_task = null;
    }

    /// <summary>Ends when the main thread doesn't answer; the next hidden dialog starts it again.</summary>
    async Task Check(TimeProvider time, CancellationToken stop)
    {
        try
        {
            while (true)
            {
                var due = TakeDue();
                if (due.Count > 0)
                {
                    var done = new TaskCompletionSource();
                    MainThread.Post(() => Destroy(due, done, stop));
                    await done.Task.WaitAsync(_patience, time, stop);
                }
                await Task.Delay(_pause, time, stop);
            }
        }
        catch (Exception e) when (e is OperationCanceledException or TimeoutException) { } // both are ordinary ends
    }

    List<DestroyObjData> TakeDue()
    {
        var now = TimeUtil.Now;
        var due = new List<DestroyObjData>();
        lock (_lock)
            foreach (var data in _all_wait_die_objects_dic.Values)
                if (data.Deadline < now) due.Add(data);
        return due;
    }

    void Destroy(List<DestroyObjData> due, TaskCompletionSource done, CancellationToken stop)
    {
        try
        {
            foreach (var data in due)
                if (!stop.IsCancellationRequested && IsStillDue(data)) data.Obj.DestroyNow();
        }
        finally
        {
            done.SetResult();
        }
    }

    /// <summary>It may have been shown and hidden again since the check.</summary>
    bool IsStillDue(DestroyObjData data)
    {
        lock (_lock)
        {
            if (!_all_wait_die_objects_dic.TryGetValue(data.Obj.Id, out var now) || now != data) return false;
            _all_wait_die_objects_dic.Remove(data.Obj.Id);
        }
        return data.Obj.IsAlive();
    }
}
