/*
 * Places the buttons around the hero and keeps each one's visibility in step with the game state.
 * BuildMenus matches config rows to the laid-out buttons by name and fills _main_menus, the map
 * that later calls look buttons up in. It has to run first: until then UpdateMenus and
 * OnSurveyAnswer find no button and change nothing. UpdateMenus applies the rule table, and
 * OnFunctionUnlock runs it again when a feature opens. The survey button has no rule and follows
 * the platform's answer alone.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;
using static MainuiBtnDefine;

/// <summary>The menus around the hero, and where links lead on this page.</summary>
public sealed partial class MainPageHeroUITpl : IUINavigationNode
{
    /// <summary>When a button is there. Each feature adds its line; a button that the table does not name stays away.</summary>
    static readonly (MainuiBtnDefine.Type Button, Func<bool> Rule)[] _menu_rules =
    [
        (MainuiBtnDefine.Type.MainMenu_announce, () => !string.IsNullOrWhiteSpace(GameGlobal.Annc_Text)),
        (MainuiBtnDefine.Type.MainMenu_mall, () => IsOpen(FunctionType.SHOP)),
        (MainuiBtnDefine.Type.MainMenu_card, () => IsOpen(FunctionType.MONTH_CARD)),
        (MainuiBtnDefine.Type.MainMenu_blacksmith_card, () => IsOpen(FunctionType.CARD_IRONSMITH)),
        (MainuiBtnDefine.Type.MainMenu_BattlePass, () => IsOpen(FunctionType.BATTLE_PASS)),
        (MainuiBtnDefine.Type.MainMenu_special_gift, () => IsOpen(FunctionType.SPECIAL_GIFT)),
        (MainuiBtnDefine.Type.MainMenu_daily_task, () => IsOpen(FunctionType.DAILY_TASK)),
        (MainuiBtnDefine.Type.MainMenu_level_fund_role, () => IsOpen(FunctionType.ROLE_LEVEL_FUND)),
        (MainuiBtnDefine.Type.MainMenu_level_fund_box, () => IsOpen(FunctionType.BOX_LEVEL_FUND)),
        (MainuiBtnDefine.Type.MainMenu_charge_addition, () => IsOpen(FunctionType.CHARGE_ADDITION)),
    ];

    readonly Dictionary<MainuiBtnDefine.Type, MainMenuUITpl> _main_menus = [];
    bool _is_survey_init;

    /// <summary>
    /// A type that was never built is ignored, so rules may name buttons this layout lacks. The
    /// parent is checked again because a folded button that appears or goes can change whether its
    /// parent has anything to show.
    /// </summary>
    public void MainuiBtnSetActiveIfNeeded(MainuiBtnDefine.Type type, bool active)
    {
        if (!_main_menus.TryGetValue(type, out var button)) return;
        button.GameObject.SetActiveIfNeeded(active);
        button.Parent?.CheckShowOrHide();
    }

    public void Naviagation(UINavigationType nav_type)
    {
        switch (nav_type)
        {
            case UINavigationType.Nav_Title:
                UserTitleNewManager.Instance.OpenUIDialog(true);
                break;
            case UINavigationType.Nav_Box_Upgrade:
                _main_chest.Naviagation(nav_type);
                break;
            case UINavigationType.Nav_AFK_Reward:
                PopUpManager.Instance.AddPopUp(AdventureAFKRewardUIDialog.Instance);
                break;
        }
    }

    static bool IsOpen(FunctionType type) => FuncUnlockManager.Instance.IsOpen(type);

    /// <summary>The table says which of the laid-out buttons are in use, and where.</summary>
    void BuildMenus()
    {
        var names = new Dictionary<string, Transform>();
        foreach (var child in c_panel_hide_menu.Children) names[child.GameObject.Name] = child;
        var children = new List<MainuiBtnConfig>();
        foreach (var row in MainuiBtnConfig.Manager.ConfigMap.Values)
        {
            // A row without a laid-out button of the same name is skipped and gets no entry in
            // _main_menus.
            if (!names.TryGetValue(row.name, out var place)) continue;
            _main_menus[row.type] = MainuiBtnHelper.AddComponent(row.type, place.GameObject);
            if (row.IsChild) children.Add(row);
            else if (CornerOf(row.locate) is { } corner) Move((RectTransform)place, corner);
        }
        // Folding waits for a second pass, since a child's row may come before its parent's and
        // the parent would not be in the map yet.
        foreach (var row in children) Fold(_main_menus[row.type], _main_menus.GetValueOrDefault(row.parent) as IMainuiParent);
        // Whatever was neither moved to a corner nor taken by a parent is still under this panel
        // and disappears with it.
        c_panel_hide_menu.GameObject.Active = false;
        foreach (var button in _main_menus.Values) (button as IMainuiParent)?.SortShowAllChild();
    }

    Transform? CornerOf(Locate locate) => locate switch
    {
        Locate.RightTop => c_panel_rt_menu,
        Locate.Top => c_panel_t_menu.Transform,
        Locate.LeftBottom => c_panel_lb_menu,
        Locate.RightBottom => c_panel_rb_menu,
        _ => null,
    };

    /// <summary>
    /// The size is read before the change of parent and written back after it, because a rect can
    /// depend on its parent. Position and scale are reset to suit the corner.
    /// </summary>
    static void Move(RectTransform button, Transform corner)
    {
        var size = new Vector2(button.Rect.Width, button.Rect.Height);
        button.SetParent(corner, keepWorld: true);
        (button.LocalPosition, button.LocalScale) = (Vector3.Zero, Vector3.One);
        (button.Width, button.Height) = (size.X, size.Y);
    }

    /// <summary>
    /// A null parent means that its row built no button, or one that cannot hold others; the child
    /// then stays where it was laid out.
    /// </summary>
    static void Fold(MainMenuUITpl button, IMainuiParent? parent)
    {
        if (parent is null) return;
        parent.AddChild(button);
        button.Parent = parent;
        parent.CheckShowOrHide();
    }

    void UpdateMenus()
    {
        foreach (var (button, rule) in _menu_rules) MainuiBtnSetActiveIfNeeded(button, rule());
    }

    void OnFunctionUnlock(object? function)
    {
        UpdateMenus();
        if (function is FunctionType.SHOP) UpdateMoney(null); // its plus buttons
    }

    /// <summary>Asked with each show until the platform has answered once.</summary>
    void StartSurvey()
    {
        if (_is_survey_init || User.Instance.Uid.Length == 0) return;
        PlatformHelper.InitUserSurver(User.Instance.Uid, NumberText.Of(User.Instance.Entry_Id), GameGlobal.IsReviewServer() ? Settings.reviewSurveyUrl : "");
    }

    /// <summary>
    /// Any answer, even a refusal, sets the flag and ends the asking. Only the exact text "1" shows
    /// the button; null or other text hides it.
    /// </summary>
    void OnSurveyAnswer(object? text)
    {
        _is_survey_init = true;
        MainuiBtnSetActiveIfNeeded(MainuiBtnDefine.Type.MainMenu_survey, text is "1");
    }
}
