using System;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>How long the basket has been filling. Counts upwards until it is full.</summary>
public sealed class AdventureAFKTimeUITpl : CommonTimeMarkerUITplGen
{
    /// <summary>A basket that was empty when the dialog opened holds something by then.</summary>
    const int FIRST_FETCH = 5 * TimeUtil.MINUTE_SECOND;

    int _seconds, _max_hour;
    float _time;
    bool _need_count;

    public void InitView(int seconds, int max_hour)
    {
        _max_hour = max_hour;
        Show(Math.Clamp(seconds, 0, max_hour * TimeUtil.HOUR_SECOND));
    }

    /// <summary>A hidden dialog stays switched on, and its clock would go on asking the server.</summary>
    public void Stop() => _need_count = false;

    protected override void EachFrame()
    {
        if (!_need_count || (_time += Clock.Delta) < 1) return;
        _time = 0;
        Show(_seconds + 1);
        if (_seconds == FIRST_FETCH) AdventureManager.Instance.RefreshAfkReward();
    }

    void Show(int seconds)
    {
        _seconds = seconds;
        _need_count = seconds < _max_hour * TimeUtil.HOUR_SECOND;
        c_text_hour.Text = $"{seconds / TimeUtil.HOUR_SECOND:00}";
        c_text_min.Text = $"{seconds / 60 % 60:00}";
        c_text_sec.Text = $"{seconds % 60:00}";
    }
}
