/*
 * Asks a yes-or-no question through one shared dialog instance, which Ask fills anew for each
 * question. Show asks unconditionally, while ShowAndCheckTips first looks in a static set of muted
 * modules. A module enters that set only when the player confirms with the toggle on. Both buttons
 * close the dialog before they run the stored action, so that an action may ask the next question
 * in the same dialog.
 */
using System;
using System.Collections.Generic;
using Corvel;
using UIBinderGenerator;

/// <summary>A question with two answers. Some can be switched off by the player.</summary>
public sealed partial class CommonConfirmUIDialog : CommonConfirmUIDialogGen
{
    static readonly HashSet<CommonConfirmModule> _no_tips_module_set = [];

    Action? _cancel_action, _confirm_action;
    CommonConfirmModule _confirm_module;

    /// <summary>
    /// Joins Clear to the fresh start, because the static set would otherwise outlive it.
    /// </summary>
    static CommonConfirmUIDialog() => FreshStart.Join(Clear);

    /// <summary>One answer counts: while the dialog closes, its buttons are still in sight.</summary>
    bool Is_Open => PopUpManager.Instance.IsShow(typeof(CommonConfirmUIDialog));

    /// <summary>All questions are asked again.</summary>
    public static void Clear() => _no_tips_module_set.Clear();

    public static void Show(string title, string content, Action? cancel_action, string? cancel_text, Action? confirm_action, string? confirm_text) =>
        Instance?.Ask(CommonConfirmModule.NONE, title, content, cancel_action, cancel_text, confirm_action, confirm_text);

    /// <summary>Once the player has switched the question off, the answer is yes at once.</summary>
    public static void ShowAndCheckTips(CommonConfirmModule module, string title, string content, Action? cancel_action, string? cancel_text, Action? confirm_action, string? confirm_text)
    {
        if (_no_tips_module_set.Contains(module)) confirm_action?.Invoke();
        else Instance?.Ask(module, title, content, cancel_action, cancel_text, confirm_action, confirm_text);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        _confirm_module = CommonConfirmModule.NONE;
    }

    protected override void _OnClickButton_confirm()
    {
        if (!Is_Open) return;
        PlayClick();
        // Read before closing, since OnHideDialog sets the module back to NONE and the action
        // below may open another question that changes both.
        var (module, mute) = (_confirm_module, c_toggle_tip.On);
        CloseDialog();
        Take(ref _confirm_action)?.Invoke();
        // Cancelling never mutes a question: a muted one is answered with yes, which the player
        // has not said there.
        if (module != CommonConfirmModule.NONE && mute) _no_tips_module_set.Add(module);
    }

    protected override void _OnClickButton_cancel()
    {
        if (!Is_Open) return;
        PlayClick();
        CloseDialog();
        Take(ref _cancel_action)?.Invoke();
    }

    /// <summary>
    /// Empties the field before the caller invokes the action. If the action asks a new question,
    /// Ask stores new actions in the same fields, and clearing them afterwards would lose those.
    /// </summary>
    static Action? Take(ref Action? action)
    {
        var taken = action;
        action = null;
        return taken;
    }

    void Ask(CommonConfirmModule module, string title, string content, Action? cancel_action, string? cancel_text, Action? confirm_action, string? confirm_text)
    {
        PopUpManager.Instance.AddPopUp(this); // ends a closing that is under way, and with it the module
        _confirm_module = module;
        c_toggle_tip.SetQuietly(false);
        // A question asked through Show has the module NONE, so it offers no toggle and can't be
        // muted.
        c_toggle_tip.GameObject.SetActiveIfNeeded(module != CommonConfirmModule.NONE);
        (_cancel_action, _confirm_action) = (cancel_action, confirm_action);
        c_text_title.Text = title;
        c_text_content.Text = Common.RecoveryWhiteSpaceLineBreakIfNeed(content) ?? "";
        c_text_cancel.Text = string.IsNullOrEmpty(cancel_text) ? Lang.Get("ALERT_CANCEL") : cancel_text;
        c_text_confirm.Text = string.IsNullOrEmpty(confirm_text) ? Lang.Get("ALERT_CONFIRM") : confirm_text;
    }
}
