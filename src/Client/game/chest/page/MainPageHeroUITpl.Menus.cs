/*
 * Builds the menu buttons around the hero from the MainuiBtnConfig table, shows or hides them, and
 * follows navigation links that end on this page. BuildMenus fills _main_menus once, from OnAwake,
 * while _menu_entries holds what decides whether a button shows and how it is dressed. Events
 * reach an entry through ListenForMenus, and UpdateMenu then carries the entry's answer over to
 * its button. An entry may have no button and a button no entry, so lookups between the two allow
 * for a miss.
 */
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;
using static MainuiBtnDefine;

/// <summary>The menus around the hero, and where links lead on this page.</summary>
public sealed partial class MainPageHeroUITpl : IUINavigationNode
{
    readonly Dictionary<MainuiBtnDefine.Type, MainMenuUITpl> _main_menus = [];
    readonly Dictionary<MainuiBtnDefine.Type, MenuEntry> _menu_entries = MenuEntry.MakeAll();
    bool _is_survey_init;

    public void MainuiBtnSetActiveIfNeeded(MainuiBtnDefine.Type type, bool active)
    {
        // Types without a built button are passed over, so callers need not check the table first.
        if (!_main_menus.TryGetValue(type, out var button)) return;
        button.GameObject.SetActiveIfNeeded(active);
        // A parent's own visibility hangs on its children, so it is checked again after the
        // change.
        button.Parent?.CheckShowOrHide();
    }

    public void Naviagation(UINavigationType nav_type)
    {
        switch (nav_type)
        {
            case UINavigationType.Nav_Title:
                UserTitleNewManager.Instance.OpenUIDialog(true);
                break;
            case UINavigationType.Nav_Box or UINavigationType.Nav_Equip:
                // The chest is only pointed at, not opened, and not while it is opening by itself.
                if (!UserChestManager.Instance.Is_Auto_Openning && FuncUnlockManager.Instance.GetFunctionFirstRoot(FunctionType.MAIN_CHEST) is { } chest)
                    MainTaskCursorUITpl.Instance?.Show(chest.Transform, true);
                break;
            case UINavigationType.Nav_Box_Upgrade:
                t_main_chest.Naviagation(nav_type);
                break;
            case UINavigationType.Nav_Wing:
                PopUpManager.Instance.AddPopUp(WingsUIDialog.Instance);
                break;
            case UINavigationType.Nav_Mount:
                UserMountManager.Instance.OpenUIDialog();
                break;
            case UINavigationType.Nav_Gem:
                UserGemManager.Instance.OpenUIDialog(true);
                break;
            case UINavigationType.Nav_Partner:
                PartnerManager.Instance.OpenUIDialog(true, PartnerToggleType.Fight);
                break;
            case UINavigationType.Nav_Partner_Extract:
                PartnerManager.Instance.OpenUIDialog(true, PartnerToggleType.Summon);
                break;
            case UINavigationType.Nav_Relic_Bless:
                RelicManager.Instance.PopUpUI(new { NavigationType = nav_type });
                break;
            case UINavigationType.Nav_AFK_Reward:
                PopUpManager.Instance.AddPopUp(AdventureAFKRewardUIDialog.Instance);
                break;
            case UINavigationType.Nav_Gift_Online:
                PopUpManager.Instance.AddPopUp(GiftOnlineUIDialog.Instance);
                break;
            default:
                // Links without a case above are offered to each entry.
                foreach (var entry in _menu_entries.Values) entry.Follow(nav_type);
                break;
        }
    }

    /// <summary>The table says which of the laid-out buttons are in use, and where.</summary>
    void BuildMenus()
    {
        var names = new Dictionary<string, Transform>();
        // Names are gathered before any button moves, since Move takes children out of this panel.
        foreach (var child in c_panel_hide_menu.Children) names[child.GameObject.Name] = child;
        var children = new List<MainuiBtnConfig>();
        foreach (var row in MainuiBtnConfig.Manager.ConfigMap.Values)
        {
            // A row whose name matches no laid-out child makes no button.
            if (!names.TryGetValue(row.name, out var place)) continue;
            _main_menus[row.type] = MakeButton(row.type, place.GameObject);
            if (row.IsChild) children.Add(row);
            else if (CornerOf(row.locate) is { } corner) Move((RectTransform)place, corner);
        }
        // Folding waits for a second pass because a child's row may stand before its parent's,
        // whose button would not exist yet.
        foreach (var row in children) Fold(_main_menus[row.type], _main_menus.GetValueOrDefault(row.parent) as IMainuiParent);
        // What still lies in this panel vanishes with it, such as a button whose locate has no
        // corner.
        c_panel_hide_menu.GameObject.Active = false;
        foreach (var button in _main_menus.Values) (button as IMainuiParent)?.SortShowAllChild();
    }

    /// <summary>Hidden until its entry, or for a parent one of its children, says otherwise.</summary>
    MainMenuUITpl MakeButton(MainuiBtnDefine.Type type, GameObject element)
    {
        var button = MainuiBtnHelper.AddComponent(type, element);
        button.Entry = _menu_entries.GetValueOrDefault(type);
        // When the timer ends, all entries are asked again, not only this one.
        if (button is MainuiMenuTimeTpl timed) (timed.Getter, timed.Ended) = (button.Entry?.Timer, UpdateMenus);
        element.Active = false;
        return button;
    }

    Transform? CornerOf(Locate locate) => locate switch
    {
        Locate.RightTop => c_panel_rt_menu,
        Locate.Top => c_panel_t_menu.Transform,
        Locate.LeftBottom => c_panel_lb_menu,
        Locate.RightBottom => c_panel_rb_menu,
        _ => null,
    };

    static void Move(RectTransform button, Transform corner)
    {
        // Measured before the parent changes and written back last, so that the button keeps its
        // size under a parent of another size.
        var size = new Vector2(button.Rect.Width, button.Rect.Height);
        button.SetParent(corner, keepWorld: true);
        (button.LocalPosition, button.LocalScale) = (Vector3.Zero, Vector3.One);
        (button.Width, button.Height) = (size.X, size.Y);
    }

    static void Fold(MainMenuUITpl button, IMainuiParent? parent)
    {
        // The parent may have no button, or one that takes no children; the child is then left
        // where it is.
        if (parent is null) return;
        parent.AddChild(button);
        button.Parent = parent;
        parent.CheckShowOrHide();
    }

    void RegisterMenus()
    {
        // Buttons without an entry, or whose entry names NONE, are not tied to an unlock.
        foreach (var button in _main_menus.Values)
            if (button.Entry is { Function: not FunctionType.NONE } entry) FuncUnlockManager.Instance.Register(entry.Function, button.GameObject);
    }

    void ListenForMenus()
    {
        ListenWhileEnabled(ClientEventDef.FUNC_UNLOCK, OnFunctionUnlock);
        ListenWhileEnabled(ClientEventDef.REFRESH_USER_SURVEY_STATE, _ => _is_survey_init = true);
        foreach (var entry in _menu_entries.Values)
            foreach (var key in entry.Events)
                ListenWhileEnabled(key, data =>
                {
                    // The entry takes in the data before UpdateMenu asks it whether it is shown.
                    entry.Hear(key, data);
                    UpdateMenu(entry);
                });
    }

    void UpdateMenus()
    {
        foreach (var entry in _menu_entries.Values) UpdateMenu(entry);
    }

    void UpdateMenu(MenuEntry entry)
    {
        // Read once, so that showing and dressing go by the same answer; a hidden button is not
        // dressed.
        var shown = entry.IsShown;
        MainuiBtnSetActiveIfNeeded(entry.Button, shown);
        if (shown && _main_menus.TryGetValue(entry.Button, out var button)) entry.Dress(button);
    }

    void OnFunctionUnlock(object? function)
    {
        UpdateMenus();
        if (function is FunctionType.SHOP) UpdateMoney(null); // its plus buttons
    }

    /// <summary>Asked with each show until the platform has answered once.</summary>
    void StartSurvey()
    {
        // With an empty Uid nothing is asked, and the next enabling tries again. ListenForMenus
        // runs earlier in WhenEnabled, so the answer is heard even if it comes at once.
        if (_is_survey_init || User.Instance.Uid.Length == 0) return;
        PlatformHelper.InitUserSurver(User.Instance.Uid, $"{User.Instance.Entry_Id}", GameGlobal.IsReviewServer() ? Settings.reviewSurveyUrl : "");
    }
}
