using System;
using Engine;
using UIBinderGenerator;

/// <summary>Hours, minutes and seconds that count down by themselves.</summary>
public class CommonCountDownUITpl : CommonCountDownUITplGen
{
    int _hour, _min, _sec, _end;
    bool _is_count_down;
    float _time;
    Action? _over_callback;

    /// <param name="over_callback">Called a second after zero.</param>
    public void InitView(int time, bool is_count_down, Action? over_callback)
    {
        _is_count_down = is_count_down;
        _UpdateView(time);
        _over_callback = over_callback;
    }

    public void _UpdateView(int time)
    {
        _end = TimeUtil.Now + time;
        (_hour, _min, _sec) = (time / 3600, time / 60 - time / 3600 * 60, time % 60);
        c_text_hour.Text = $"{_hour:00}";
        c_text_min.Text = $"{_min:00}";
        c_text_sec.Text = $"{_sec:00}";
    }

    protected override void EachFrame()
    {
        if (!_is_count_down) return;
        _time += Clock.Delta;
        if (_time < 1) return;
        _time = 0;
        _RefreshText();
    }

    void _RefreshText()
    {
        // its own seconds are a little long, and none pass while the computer sleeps
        if (_end - TimeUtil.Now is var left && left < _hour * 3600 + _min * 60 + _sec - 1)
        {
            _UpdateView(Math.Max(0, left));
            return;
        }
        if (_sec >= 1) _sec--;
        else if (_min >= 1) (_min, _sec) = (_min - 1, 59);
        else if (_hour >= 1) (_hour, _min, _sec) = (_hour - 1, 59, 59);
        else
        {
            _is_count_down = false;
            _over_callback?.Invoke();
            return;
        }
        if (_sec == 59)
        {
            if (_min == 59) c_text_hour.Text = $"{_hour:00}";
            c_text_min.Text = $"{_min:00}";
        }
        c_text_sec.Text = $"{_sec:00}";
    }
}
