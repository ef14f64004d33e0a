/*
 * Steps a number between two bounds with four buttons and shows it beside the maximum. Init sets
 * the bounds and starts at the minimum; the owner asks GetCurrentCount for the result, as no
 * callback reports a change. The button handlers test the bound and go through Change, which adds
 * the click sound, to Choose, where number, text and grey buttons are set together.
 */
using System;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>Chooses how many.</summary>
public class ComNumOperation2UITpl : ComNumOperation2UITplGen
{
    int _current_count, _min_count, _max_count;

    public void Init(int min_count, int max_count)
    {
        (_min_count, _max_count) = (min_count, max_count);
        Choose(min_count);
    }

    /// <summary>
    /// The minimum is applied last and wins when the bounds cross: Init(1, 0) gives Max(1, Min(1,
    /// 0)) = 1, where Math.Clamp would throw.
    /// </summary>
    public int GetCurrentCount() => Math.Max(_min_count, Math.Min(_current_count, _max_count));

    protected override void _OnClickbutton_add()
    {
        if (_current_count < _max_count) Change(_current_count + 1);
    }

    protected override void _OnClickbutton_sub()
    {
        if (_current_count > _min_count) Change(_current_count - 1);
    }

    protected override void _OnClickbutton_max()
    {
        if (_current_count < _max_count) Change(_max_count);
    }

    protected override void _OnClickbutton_clear()
    {
        if (_current_count > _min_count) Change(_min_count);
    }

    void Change(int count)
    {
        PlayClick();
        Choose(count);
    }

    void Choose(int count)
    {
        _current_count = count;
        c_text_frame_count.Text = $"{NumberText.Of(_current_count)}/{NumberText.Of(_max_count)}";
        var more = _current_count > _min_count;
        Gray(c_button_sub, !more);
        Gray(c_button_add, more && _current_count >= _max_count);
    }

    /// <summary>Only the look: the bounds are tested at the tap.</summary>
    static void Gray(Button button, bool gray)
    {
        if (gray) UIGray.SetUIGrayAll(button.Transform);
        else UIGray.RecoveryAll(button.Transform);
    }
}
