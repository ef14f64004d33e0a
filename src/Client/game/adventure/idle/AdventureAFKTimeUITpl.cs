using System;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>How long the basket has been filling. Counts upwards until it is full.</summary>
public sealed class AdventureAFKTimeUITpl : CommonTimeMarkerUITplGen
{
    /// <summary>A basket that was empty when the dialog opened holds something by then.</summary>
    const int FIRST_FETCH = 5 * TimeUtil.MINUTE_SECOND;

    int _seconds, _max_hour, _begun;
    float _time;
    bool _need_count;

    public void InitView(int seconds, int max_hour)
    {
        (_max_hour, _begun) = (max_hour, TimeUtil.Now - seconds);
        Show(seconds);
    }

    /// <summary>A hidden dialog stays switched on, and its clock would go on asking the server.</summary>
    public void Stop() => _need_count = false;

    protected override void EachFrame()
    {
        if (!_need_count || (_time += Clock.Delta) < 1) return;
        _time = 0;
        var before = _seconds;
        Show(Math.Max(before + 1, TimeUtil.Now - _begun)); // no frame comes while the computer sleeps, but the basket fills
        if (_seconds >= FIRST_FETCH && (before < FIRST_FETCH || _seconds - before > FIRST_FETCH)) AdventureManager.Instance.RefreshAfkReward();
    }

    void Show(int seconds)
    {
        var full = _max_hour * TimeUtil.HOUR_SECOND;
        _seconds = seconds = Math.Clamp(seconds, 0, full);
        _need_count = seconds < full;
        c_text_hour.Text = $"{seconds / TimeUtil.HOUR_SECOND:00}";
        c_text_min.Text = $"{seconds / 60 % 60:00}";
        c_text_sec.Text = $"{seconds % 60:00}";
    }
}
