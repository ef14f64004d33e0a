using System;
using System.Globalization;
using Corvel;

/// <summary>Knows how many seconds are left.</summary>
public interface IMainuiMenuGetTime
{
    int GetTime();
}

/// <summary>A button that tells how long it stays.</summary>
public sealed class MainuiMenuTimeTpl : MainMenuUITpl
{
    const int DAY = 86400;

    int _last_time = -1;

    public IMainuiMenuGetTime? Getter { get; set; }

    /// <summary>The time has run out before the player's eyes.</summary>
    public Action? Ended { get; set; }

    public override void Init(MainuiBtnDefine.Type type)
    {
        base.Init(type);
        Getter = null;
    }

    public void UpdateTime()
    {
        if (Getter?.GetTime() is not { } time || time == _last_time) return;
        var ends = time < 1 && _last_time > 0;
        _last_time = time;
        c_text_time.Text = time < 1 ? "" : time >= DAY ? (time / DAY).ToString(CultureInfo.InvariantCulture) + Lang.Get("DAY") : TimeUtil.GetTimeStrHHMMSS(time);
        if (ends) Ended?.Invoke();
    }

    protected override void EachFrame() => UpdateTime();
}
