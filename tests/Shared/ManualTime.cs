using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;

namespace Testing;

/// <summary>A wall clock that goes on only when a test says so, with all that waits for it.</summary>
public sealed class ManualTime(DateTimeOffset? start = null, TimeZoneInfo? zone = null) : TimeProvider
{
    readonly Lock _door = new();
    readonly List<Timer> _timers = [];
    DateTimeOffset _now = start?.ToUniversalTime() ?? new(2026, 5, 1, 12, 0, 0, TimeSpan.Zero);
    TimeSpan _wrong_by;

    /// <summary>The clock that measures spans of time goes with this one too: silent connections run out. Else it stands still.</summary>
    public bool TurnsStopwatch { get; init; }

    /// <summary>Returns when all is done that a bell has begun.</summary>
    public Action? Rung { get; set; }

    public TimeZoneInfo Zone { get; set; } = zone ?? TimeZoneInfo.Utc;

    public override TimeZoneInfo LocalTimeZone => Zone;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override long GetTimestamp() => TurnsStopwatch ? _now.Ticks : 0;

    public override DateTimeOffset GetUtcNow()
    {
        lock (_door) return _now + _wrong_by;
    }

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new Timer(this, () => callback(state));
        timer.Change(dueTime, period);
        return timer;
    }

    /// <summary>Somebody moves the hands: no time passes.</summary>
    public void Set(double seconds)
    {
        lock (_door) _wrong_by += TimeSpan.FromSeconds(seconds);
    }

    /// <summary>Rings every timer that repeats, without time passing.</summary>
    public void Tick()
    {
        List<Timer> repeating;
        lock (_door) repeating = _timers.FindAll(x => x.Repeats);
        RingAll(repeating);
    }

    public void Advance(double seconds)
    {
        List<Timer>? due = null;
        lock (_door)
        {
            _now += TimeSpan.FromSeconds(seconds);
            for (var i = 0; i < _timers.Count; i++)
                if (_timers[i].Due <= _now) (due ??= []).Add(_timers[i]);
            if (due is null) return;
            foreach (var timer in due) _timers.Remove(timer);
        }
        RingAll(due);
    }

    void RingAll(List<Timer> timers)
    {
        foreach (var timer in timers)
        {
            timer.Ring();
            Rung?.Invoke();
        }
    }

    sealed class Timer(ManualTime owner, Action ring) : ITimer
    {
        internal DateTimeOffset Due { get; private set; }

        TimeSpan _period;

        internal bool Repeats => _period > TimeSpan.Zero;

        /// <summary>Once, however many periods have passed.</summary>
        internal void Ring()
        {
            if (Repeats) Change(_period, _period);
            ring();
        }

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            lock (owner._door)
            {
                owner._timers.Remove(this);
                _period = dueTime < TimeSpan.Zero ? TimeSpan.Zero : period;
                if (dueTime < TimeSpan.Zero) return true;
                Due = owner._now + dueTime;
                owner._timers.Add(this);
            }
            return true;
        }

        public void Dispose() => Change(Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);

        public System.Threading.Tasks.ValueTask DisposeAsync()
        {
            Dispose();
            return default;
        }
    }
}
