using System;
using Corvel;
using UIBinderGenerator;

/// <summary>Asks how many speed-ups to spend on something that takes its time. The caller spends them.</summary>
public sealed partial class CommonAccelerateUIDialog : CommonAccelerateUIDialogGen
{
    Action<int>? _button_action;
    SpeedUpCount _use;

    /// <param name="button_action">Takes the chosen count, which can be 0.</param>
    /// <param name="left_time">Seconds.</param>
    public static void OnShow(Action<int>? button_action, int left_time) => Instance?.Ask(button_action, left_time);

    protected override void _OnClickButton_sub() => Change(-1);

    protected override void _OnClickButton_plus() => Change(1);

    protected override void _OnClickButton_confirm()
    {
        PlayClick();
        _button_action?.Invoke(_use.Count);
        CloseDialog();
    }

    void Ask(Action<int>? button_action, int left_time)
    {
        PopUpManager.Instance.AddPopUp(this);
        (_button_action, _use) = (button_action, new(left_time));
        Draw();
        var end = TimeUtil.Now + left_time;
        TickWhileShown(() =>
        {
            if (TimeUtil.Now > end) CloseDialog(); // nothing is left to shorten
        });
    }

    void Change(int step)
    {
        PlayClick();
        _use.Add(step);
        Draw();
    }

    void Draw()
    {
        _use.Show(c_text_count, c_button_sub, c_button_plus);
        c_text_time.Text = TimeUtil.FormatLeftTime(_use.Seconds, true);
    }
}
