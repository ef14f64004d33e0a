/*
 * Runs one tab: its badge, its selected look, and the way from a tap to the page. MainUIScene
 * calls Init first, as registering and showing both rely on the function type. Selection takes two
 * steps: the setters only store it, and UpdateSelected puts it on the screen.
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
        // A function without a branch above keeps its badge only if a RedDot is already on it;
        // otherwise the badge is hidden.
        badge.SetActiveIfNeeded(badge.Get<RedDot>() is not null);
    }

    public void SetAsSelected() => _is_selected = true;

    public void SetAsUnSelected() => _is_selected = false;

    public void UpdateSelected()
    {
        c_panel_selected.GameObject.SetActiveIfNeeded(_is_selected);
        c_button_unselected.GameObject.SetActiveIfNeeded(!_is_selected);
    }

    /// <summary>The guild's tab asks the server first: he may have been taken in or sent away meanwhile.</summary>
    public void ShowUI()
    {
        if (_function_type != FunctionType.GUILD) MainUIScene.Instance?.ShowPage(_function_type);
        else GuildManager.Instance.PullUserGuildData(ShowGuild);
    }

    protected override void WhenStarted() => FuncUnlockManager.Instance.Register(_function_type, GameObject);

    protected override void _OnClickButton_unselected()
    {
        PlayClick();
        PopUpManager.Instance.Go();
        if (_function_type != FunctionType.GUILD && MainUIScene.Instance?.IsShowPage(FunctionType.GUILD) == true)
        {
            // ShowUI travels with the event, for the listener to call when it is done. Returning
            // here keeps the page from changing at once.
            ClientEventManager.Instance.Update(ClientEventDef.USER_GUILD_PAGE_EXIT, new System.Action(ShowUI)); // its doors shut first
            return;
        }
        ShowUI();
        TaButtonClickUtils.SubmitTaButtonClick(_function_type);
    }

    static void ShowGuild()
    {
        // The answer comes later than the tap; if it is no longer awaited by then, neither the
        // page nor the recommendation opens.
        if (!PopUpManager.Instance.Is_Awaited) return;
        if (GuildManager.Instance.IfUserHasGuild()) MainUIScene.Instance?.ShowPage(FunctionType.GUILD);
        else GuildManager.Instance.GuildRecommendNew(true, true);
    }
}
