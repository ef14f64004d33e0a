/*
 * Drives one tab: Init stores which page it stands for and gives it a badge, and a click asks the
 * main scene for that page. Init has to come before WhenStarted, which registers the stored type
 * for unlocking. Selecting takes two steps, since the two setters only store a flag that
 * UpdateSelected then shows.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>A tab of the main scene.</summary>
public sealed class MainToggleUITpl : MainToggleUITplGen
{
    FunctionType _function_type;
    bool _is_selected;

    public void Init(FunctionType type)
    {
        _function_type = type;
        var badge = c_image_red_dot.GameObject;
        if (type == FunctionType.HOME) badge.AddComponentIfNeeded<RedDotHomeLand>();
        else if (type == FunctionType.ADVENTURE) badge.AddComponentIfNeeded<RedDotAdventure>();
        else if (type == FunctionType.PK) badge.AddComponentIfNeeded<RedDotPk>();
        // A type without a branch above, such as HERO, gets no red dot here, so its badge is
        // hidden unless the element already carries one.
        badge.SetActiveIfNeeded(badge.Get<RedDot>() is not null);
    }

    public void SetAsSelected() => _is_selected = true;

    public void SetAsUnSelected() => _is_selected = false;

    public void UpdateSelected()
    {
        c_panel_selected.GameObject.SetActiveIfNeeded(_is_selected);
        c_button_unselected.GameObject.SetActiveIfNeeded(!_is_selected);
    }

    // AWAITS(guild): its tab asks the server first, and its page closes before another shows
    public void ShowUI() => MainUIScene.Instance?.ShowPage(_function_type);

    protected override void WhenStarted() => FuncUnlockManager.Instance.Register(_function_type, GameObject);

    /// <summary>
    /// Without a main scene no page is shown, but the click is still reported.
    /// </summary>
    protected override void _OnClickButton_unselected()
    {
        PlayClick();
        ShowUI();
        TaButtonClickUtils.SubmitTaButtonClick(_function_type);
    }
}
