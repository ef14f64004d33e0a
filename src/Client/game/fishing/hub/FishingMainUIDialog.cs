/*
 * Runs the fishing hub: counters, menu signs, tasks and the casting panel, with the pool scene
 * behind them. OnAwake builds the clouds, the casting panel and the map of signs, which
 * OnShowDialog relies on. Showing draws the parts and ties them to their events through Follow,
 * starts a repeating Refresh for the red dots, and opens the pool last. Hiding removes the timer,
 * closes the pool and clears the flag that the signs read before they open a dialog.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>The jetty: the pool behind, the cast in front, and all that belongs to fishing around the edge.</summary>
public sealed partial class FishingMainUIDialog : FishingMainUIDialogGen
{
    public const string TUNE = "fishing_bgm.opus";
    const string FISHING_MAIN_UI_DIALOG_TIMER = "FISHING_MAIN_UI_DIALOG_TIMER";
    const float REFRESH_SECONDS = 0.3f, LINK_DELAY = 0.8f;

    /// <summary>
    /// Filled in OnAwake; WEATHER and SETTING are read by index and throw if their sign is missing.
    /// </summary>
    readonly Dictionary<FishMenuType, FishMenuUITpl> _menu_map = [];
    FishOprUITpl _fishing_opr_ui_tpl = null!;
    CloudCurtain _clouds = null!;
    Routine? _link;
    /// <summary>
    /// The panel's state outlives a hide, so the dialog comes back as it was left; the card flag
    /// starts anew with each show.
    /// </summary>
    bool _showing_task_panel = true, _had_pull_card_data;

    static FishManager Fishing => FishManager.Instance;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        _clouds.Part();
        PlaceTune.Enter(this, TUNE);
        (_had_pull_card_data, Fishing.Show_Fishing_Tips) = (false, true);
        Follow(UpdateMoney, ClientEventDef.UPDATE_USER_MONEY);
        Follow(UpdatePower, ClientEventDef.FISH_UPDATE_POWER);
        Follow(UpdateTasks, ClientEventDef.FISH_COMMIT_HOOK_FISH, ClientEventDef.FISH_UPDATE_FISH_TASK);
        Follow(UpdateAutoSwitch, ClientEventDef.COMMON_CARD_UPDATE);
        Follow(() => _menu_map[FishMenuType.WEATHER].ShowWeather(Fishing.Fish_Weather), ClientEventDef.FISH_UPDATE_FISH_WEATHER);
        Follow(Refresh, ClientEventDef.FISH_UPDATE_FISH_EQUIP, ClientEventDef.FISH_BOOK_GET_UNLOCK_REWARD, ClientEventDef.BUY_COMMON_CARD_SUCC);
        // Not through Follow, which would run the handler at once and ask for card data on every
        // show, without any notice.
        ListenWhileShown(ClientEventDef.FISH_UPDATE_CANNOT_AUTO_FISH, OnCannotAutoFish);
        Scheduler.Instance?.CreateScheduler(FISHING_MAIN_UI_DIALOG_TIMER, Refresh, 0, 0, REFRESH_SECONDS);
        ShowTaskPanel(_showing_task_panel);
        _fishing_opr_ui_tpl.GameObject.Active = true;
        // Uses the award card that the panel binds in its OnAwake, so that must have run by now.
        _fishing_opr_ui_tpl.UpdateButton();
        // Comes after the buttons are cleared; a reset afterwards could hide what the controller
        // has announced by then.
        FishFieldManager.OpenBehind(this, FishSceneType.FishMain);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        PlaceTune.Leave(this);
        Scheduler.Instance?.Remove(FISHING_MAIN_UI_DIALOG_TIMER);
        FishFieldManager.Standing?.Close(FishSceneType.FishMain);
        // Clearing the flag also stops signs from opening a dialog when their data arrives after
        // this.
        _fishing_opr_ui_tpl.GameObject.Active = Fishing.Show_Fishing_Tips = false;
    }

    /// <summary>Opens what a link leads to when the clouds have parted, if the player is still here.</summary>
    public void Naviagation(UINavigationType nav_type) => _link = CoroutineRunner.Instance?.StartRoutine(FollowLink(nav_type));

    /// <summary>Whoever opens something himself is led no further.</summary>
    protected override void _OnPause() => _link?.Stop();

    protected override void OnAwake()
    {
        base.OnAwake();
        c_frame_top.Enabled = false;
        _clouds = new(this, c_fx_ui_cloud_open);
        _fishing_opr_ui_tpl = c_fishingopruitpl.GameObject.AddComponentIfNeeded<FishOprUITpl>();
        _fishing_opr_ui_tpl.GameObject.Active = false;
        (FishMenuType, FishMenuUITpl)[] signs =
        [
            (FishMenuType.EQUIP, t_menu_fish_equip), (FishMenuType.TANK, t_menu_fish_tank), (FishMenuType.BOOK, t_menu_fish_book),
            (FishMenuType.SETTING, t_menu_fish_setting), (FishMenuType.SHOP, t_menu_fish_shop), (FishMenuType.FISH_CARD, t_menu_fish_card),
            (FishMenuType.OPERATE, t_menu_fish_opr), (FishMenuType.WEATHER, t_menu_fish_weather),
        ];
        foreach (var (type, sign) in signs) (_menu_map[type] = sign).Init(type, FishSceneType.FishMain);
    }

    protected override void _OnClickButton_back()
    {
        PlayClick();
        _clouds.Leave();
    }

    protected override void _OnClickButton_task_panel()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(FishTaskUIDialog.Instance);
    }

    protected override void _OnClickButton_task_open()
    {
        PlayClick();
        ShowTaskPanel(true);
    }

    protected override void _OnClickButton_task_close()
    {
        PlayClick();
        ShowTaskPanel(false);
    }

    static CommonItemCostUITpl Counter(UIBinder node, ThingType type, int id, long count)
    {
        var cell = node.GameObject.AddComponentIfNeeded<CommonItemCostUITpl>();
        // When the factory gives nothing, the cell keeps what it showed. The cell is returned so
        // that a caller can replace its text.
        if (ThingFactory.Create(type, id, count) is { } thing) cell.InitView(thing, true, null);
        return cell;
    }

    /// <summary>Draws now, and at each of these events.</summary>
    void Follow(Action draw, params string[] events)
    {
        // The event's data is dropped, so draw has to read the present state itself.
        foreach (var key in events) ListenWhileShown(key, _ => draw());
        draw();
    }

    IEnumerator FollowLink(UINavigationType nav_type)
    {
        yield return Wait.Seconds(LINK_DELAY);
        // The dialog may have been hidden during the delay. Targets other than the tank and the
        // tasks open nothing.
        if (!IsShow()) yield break;
        if (nav_type == UINavigationType.Nav_Fishing_Tank) PopUpManager.Instance.AddPopUp(FishTankUIDialog.Instance);

        if (nav_type == UINavigationType.Nav_Fishing_Task) PopUpManager.Instance.AddPopUp(FishTaskUIDialog.Instance);
    }

    void Refresh()
    {
        foreach (var (_, sign) in _menu_map) sign.ShowReddot();
        t_menu_fish_match.UpdateView();
    }

    void UpdateMoney()
    {
        Counter(c_node_shell, ThingType.MONEY, (int)MoneyType.FishShell, UserMoneyManager.Instance.GetMoney(MoneyType.FishShell));
        Counter(c_node_pearl, ThingType.MONEY, (int)MoneyType.FishPearl, UserMoneyManager.Instance.GetMoney(MoneyType.FishPearl));
    }

    void UpdatePower()
    {
        var info = Fishing.Fish_Info;
        // The second InitView replaces the plain count: power 30 with a limit of 100 reads 30/100.
        Counter(c_node_energy, ThingType.FISH_POWER, 0, info.Power).InitView($"{info.Power}/{info.Max_Power_Limit}");
        c_text_full.GameObject.Active = info.Is_Power_Full;
    }

    void UpdateTasks()
    {
        // Zip stops at the shorter side: with five tasks the first three are drawn, and with two
        // the third cell is left untouched.
        foreach (var (task, cell) in Fishing.Fish_Task.ForeachTask().Zip([t_fishtask_1, t_fishtask_2, t_fishtask_3]))
            cell.UpdateView(task.Id, task);
    }

    void ShowTaskPanel(bool is_shown)
    {
        c_task_panel.GameObject.Active = c_button_task_close.GameObject.Active = _showing_task_panel = is_shown;
        c_button_task_open.GameObject.Active = !is_shown;
    }

    void UpdateAutoSwitch()
    {
        _menu_map[FishMenuType.SETTING].SetGray(!Fishing.IsAutoFishOpen());
        _menu_map[FishMenuType.SETTING].CheckAutoFishAction();
    }

    /// <summary>A card has run out, and the client does not know yet.</summary>
    void OnCannotAutoFish(object? _)
    {
        // Asks once per show, however often the notice comes. The switch is drawn now from what is
        // known and again when the data arrives.
        if (!_had_pull_card_data) CardPrivilegeManager.Instance.PullData(UpdateAutoSwitch);
        _had_pull_card_data = true;
        UpdateAutoSwitch();
    }
}
