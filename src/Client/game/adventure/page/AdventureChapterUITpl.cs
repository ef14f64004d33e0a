/*
 * Draws one card from the AdventureMode that belongs to its function type. InitView has to come
 * first, since it stores the type from which Mode is worked out; after that, each event the mode
 * lists runs Draw again, until HideView stops the listening.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The card of a mode on the adventure page: locked with its condition, or open with one number and a red dot.</summary>
public sealed class AdventureChapterUITpl : AdventureChapterUITplGen
{
    FunctionType _function_type;

    /// <summary>
    /// Null while the function is locked, and also when no mode is listed for it. It is worked out
    /// anew at each use, so a tap follows the current lock state.
    /// </summary>
    AdventureMode? Mode => FuncUnlockManager.Instance.IsOpen(_function_type) ? AdventureMode.Of(_function_type) : null;

    public void InitView(FunctionType function_type)
    {
        _function_type = function_type;
        c_panel_locked.GameObject.SetActiveIfNeeded(Mode is null);
        c_panel_unlocked.GameObject.SetActiveIfNeeded(Mode is not null);
        // A locked card listens to nothing, so it needs another InitView once its function opens.
        if (Mode is not { } mode) return;
        c_node_now_chapter.GameObject.SetActiveIfNeeded(true);
        Draw(null);
        foreach (var key in mode.Events) ListenWhileShown(key, Draw);
    }

    public void SetLockCondition(FunctionType type) => c_text_locked.Text = FuncUnlockManager.Instance.GetFunctionOpenCondition(type);

    public void SetRedDot(bool is_lit) => c_image_red_dot.GameObject.SetActiveIfNeeded(is_lit);

    public void ShowUI() => Mode?.Open();

    public void HideView() => StopListeningWhileShown();

    protected override void _OnClickButton_adventure()
    {
        PlayClick();
        ShowUI();
    }

    void Draw(object? _)
    {
        if (Mode?.Number() is { } number) c_text_now_chapter.Text = number;
        if (Mode?.Red_Dot() is { } is_lit) SetRedDot(is_lit);
    }
}
