using System;
using Corvel;
using Engine;

/// <summary>The time left on a label, by the server's clock. The text is made only when it changes.</summary>
/// <param name="timer">Its name at the scheduler.</param>
/// <param name="show">Gets the seconds left, never fewer than 0.</param>
public sealed class Countdown(string timer, Action<int> show)
{
    int _end, _due, _shown;
    Action? _ended;

    public Countdown(string timer, TextGraphic label, Func<int, string> wording) : this(timer, left => label.Text = wording(left)) { }

    /// <summary>"New in 03:14:15", for lists that begin anew.</summary>
    public static string UntilReset(int seconds) => Lang.Format("Special_Gift_Cool_Time", TimeUtil.GetTimeStrHHMMSS(seconds));

    /// <summary>"3d 5h", and on the last day the clock.</summary>
    public static string DaysOrClock(int seconds) => seconds < TimeUtil.DAY_SECOND ? TimeUtil.FormatLeftTime(seconds, true) : TimeUtil.FormatTimeToLocalDDHHMMSS(seconds);

    /// <summary>"3d", and on the last day the clock.</summary>
    public static string WholeDaysOrClock(int seconds) =>
        seconds >= TimeUtil.DAY_SECOND ? NumberText.Of(seconds / TimeUtil.DAY_SECOND) + Lang.Get("DAY") : TimeUtil.GetTimeStrHHMMSS(seconds);

    /// <summary>In place of the run before. Whoever starts it stops it when he is hidden.</summary>
    /// <param name="ended">Called once.</param>
    /// <param name="patience">Seconds that <paramref name="ended"/> waits, also for an end that is past: the server's clock may be behind.</param>
    public void Start(int end, Action? ended = null, int patience = 0)
    {
        Stop();
        (_end, _due, _ended, _shown) = (end, (int)long.Min(int.MaxValue, (long)int.Max(end, TimeUtil.Now) + patience), ended, -1);
        Draw();
        Scheduler.Instance?.RegisterUpdate(timer, Tick);
    }

    public void Stop() => Scheduler.Instance?.Remove(timer);

    void Tick()
    {
        Draw();
        if (TimeUtil.Now < _due) return;
        Stop();
        _ended?.Invoke();
    }

    void Draw()
    {
        var left = int.Max(0, _end - TimeUtil.Now);
        if (left != _shown) show(_shown = left);
    }
}
