using System;
using Engine;
using UIBinderGenerator;

/// <summary>Hours, minutes and seconds that count down by themselves.</summary>
public class CommonCountDownUITpl : CommonCountDownUITplGen
{
    int _left, _end;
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
        Show(time);
    }

    protected override void EachFrame()
    {
        if (!_is_count_down) return;
        _time += Clock.Delta;
        if (_time < 1) return;
        _time = 0;
        if (_left > 0)
        {
            Show(Math.Clamp(_end - TimeUtil.Now, 0, _left - 1)); // its own seconds are a little long, and none pass while the computer sleeps
            return;
        }
        _is_count_down = false;
        _over_callback?.Invoke();
    }

    void Show(int left)
    {
        _left = left;
        c_text_hour.Text = $"{left / 3600:00}";
        c_text_min.Text = $"{left / 60 % 60:00}";
        c_text_sec.Text = $"{left % 60:00}";
    }
}
