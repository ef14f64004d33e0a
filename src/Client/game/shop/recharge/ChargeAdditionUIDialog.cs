/*
 * Shows the purchase bonus on two pages, day prizes and points, chosen by toggles. Everything is
 * read from ChargeAdditionManager and ChargeNumManager: button presses ask them for data or
 * claims, and their events bring the redraw. A full redraw goes through UpdateView, while claims
 * redraw just the part they touch. Tick keeps the countdowns and red dots current and notices when
 * the points begin or end.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>
/// The values pass through the toggles as plain ints and are cast back in the callback.
/// </summary>
public enum ChargeAdditionShowType { Addition = 1, Num = 2 }

/// <summary>The purchase bonus: days on the first page, points on the second.</summary>
public sealed partial class ChargeAdditionUIDialog : ChargeAdditionUIDialogGen
{
    readonly Dictionary<ChargeAdditionShowType, CommonToggleUITpl> _toggle_dic = [];
    ChargeAdditionShowType _show_type = ChargeAdditionShowType.Addition;

    static ChargeAdditionManager Bonus => ChargeAdditionManager.Instance;
    static ChargeNumManager Points => ChargeNumManager.Instance;

    protected override void OnAwake()
    {
        base.OnAwake();
        AddToggle(ChargeAdditionShowType.Addition, c_addition_tpl);
        AddToggle(ChargeAdditionShowType.Num, c_num_tpl);
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.CHARGE_ADDTION_CLOSE_DIALOG, _ => CloseDialog());
        ListenWhileShown(ClientEventDef.CHARGE_ADDITION_PULLED, _ => UpdateView());
        // The pull's own event then redraws the page for the new day.
        ListenWhileShown(ClientEventDef.NEXT_DAY, _ => Bonus.PullData(null));
        // A refresh keeps the order, so a prize just claimed stays in its place until the list is
        // next shown anew.
        ListenWhileShown(ClientEventDef.CHARGE_ADDTION_UPDATE_ITEM_REWARD, _ => c_scrollview_list_addition.Refresh());
        ListenWhileShown(ClientEventDef.CHARGE_ADDTION_UPDATE_DAY_REWARD, _ => ShowDayReward());
        ListenWhileShown(ClientEventDef.CHARGE_NUM_GET_REWARD, _ => ShowPoints());
        TickWhileShown(Tick);
        // Draws at once from the data already held. It also sets the toggle panel, so the Tick
        // that follows finds nothing changed there.
        Select(ChargeAdditionShowType.Addition);
        Tick();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        c_scrollview_list_num.Clear();
        c_scrollview_list_addition.Clear();
    }

    protected override void _OnResume() => Bonus.PullData(null);

    protected override void _OnClickbtn_click()
    {
        PlayClick();
        // Once today's gift is claimed, a press sends nothing.
        if (Bonus.ShowDayRedDot()) Bonus.GetDayReward();
    }

    protected override void _OnClickbutton_help()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(ChargeAdditionHelpInfoUIDialog.Instance);
    }

    void AddToggle(ChargeAdditionShowType type, Component place) =>
        (_toggle_dic[type] = place.GameObject.AddComponentIfNeeded<CommonToggleUITpl>()).UpdateView((int)type, x => Select((ChargeAdditionShowType)x), false);

    void Select(ChargeAdditionShowType type)
    {
        _show_type = type;
        UpdateView();
    }

    void UpdateView()
    {
        // With the points closed their page can't stay selected, so the choice falls back to the
        // days.
        if (!Points.IsOpen()) _show_type = ChargeAdditionShowType.Addition;
        foreach (var (type, toggle) in _toggle_dic) toggle.SetSelected(type == _show_type);
        ShowDots();
        c_panel_addition.GameObject.SetActiveIfNeeded(_show_type == ChargeAdditionShowType.Addition);
        c_panel_num.GameObject.SetActiveIfNeeded(_show_type == ChargeAdditionShowType.Num);
        c_panel_toggle.GameObject.SetActiveIfNeeded(Points.IsOpen());
        if (_show_type == ChargeAdditionShowType.Num) ShowPoints();
        else ShowDays();
    }

    void ShowDays()
    {
        ShowDayReward();
        // False sorts before true, so unclaimed prizes lead, then lower ids: with 1 claimed, the
        // order of 1, 2, 3 becomes 2, 3, 1.
        var items = Bonus.ForEachInfo().OrderBy(x => x.Rewarded).ThenBy(x => x.Id).ToList();
        c_scrollview_list_addition.Show(items, ChargeAdditionSingleUITplPrefabSource.Instance);
    }

    void ShowDayReward()
    {
        // Without a group row or a reward the item is left as it was.
        if (Bonus.Group_Config?.Reward is not { } reward) return;
        t_common_item.UpdateView(reward);
        t_common_item.SetRewardedState(!Bonus.ShowDayRedDot(), true);
        t_common_item.SetReddot(Bonus.ShowDayRedDot());
    }

    void ShowPoints()
    {
        c_scrollview_list_num.Show(ChargeNumRewardConfig.ConfigMap.Values.ToList());
        c_text_vip_score.Text = NumberText.Of(Points.Vip_Score);
    }

    void ShowDots()
    {
        _toggle_dic[ChargeAdditionShowType.Addition].SetRedDot(Bonus.ShowRedDot());
        _toggle_dic[ChargeAdditionShowType.Num].SetRedDot(Points.ShowRedDot());
    }

    /// <summary>The page is drawn anew only when the points begin or end: a list that is refilled can't be scrolled.</summary>
    void Tick()
    {
        // The turn ends the group's number of days after its start; Max holds the countdown at 0
        // once that has passed.
        c_text_left_time.Text = Bonus.Group_Config is { } group
            ? TimeUtil.FormatTimeToLocalDHM(int.Max(0, Bonus.Activity_Start_Time + group.days * GameConst.DAY_SECONDS - TimeUtil.Now)) : "";
        // After the end the time left is negative and the text is no longer touched.
        if (Points.GetLeftTime() is >= 0 and var left) c_text_left_time_num.Text = TimeUtil.FormatTimeToLocalDHM(left);
        // The panel's active state records whether the points were open at the last drawing.
        // UpdateView brings both into line, so one change causes one redraw.
        if (Points.IsOpen() != c_panel_toggle.GameObject.Active) UpdateView();
        // Claims don't redraw the toggles' dots themselves; they catch up here.
        ShowDots();
    }
}
