/*
 * Switches a tab between its selected and unselected panes and reports its Toggle_Type when
 * chosen. UpdateView only stores its values, so SetSelected must follow to draw them.
 */
using System;
using Corvel;
using UIBinderGenerator;

/// <summary>A tab. Its dialog is told which one was chosen, and puts the others back.</summary>
public class CommonToggleUITpl : CommonToggleUITplGen
{
    bool _show_reddot;
    Action<int>? _select_callback;

    public int Toggle_Type { get; set; }

    public void UpdateView(int toggle_type, Action<int>? select_callback, bool show_reddot) =>
        (Toggle_Type, _select_callback, _show_reddot) = (toggle_type, select_callback, show_reddot);

    public void SetSelected(bool is_select)
    {
        c_pane_lselected.GameObject.SetActiveIfNeeded(is_select);
        c_panel_unselected.GameObject.SetActiveIfNeeded(!is_select);
        // Choosing the tab hides the dot without clearing _show_reddot, so it returns when the tab
        // is put back.
        SetRedDot(!is_select && _show_reddot);
    }

    public void ClickToggle()
    {
        // Selects before the callback, so the dialog has the last word.
        SetSelected(true);
        _select_callback?.Invoke(Toggle_Type);
    }

    /// <summary>Until the next selection.</summary>
    public void SetRedDot(bool active) => c_ui_reddot.GameObject.SetActiveIfNeeded(active);

    protected override void _OnClickButton_click()
    {
        PlayClick();
        ClickToggle();
    }
}
