/*
 * Shows the rank after her present one, with its emblem, name, rewards, bonuses and fragment
 * price. OnAwake builds the bonus view once, and each opening reads the next rank from
 * GoddessManager and draws from it. A click gives the awaking request to Price as a callback, and
 * the success event closes the dialog.
 */
using System.Collections.Generic;
using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>Her next rank: its emblem, its price, and what it brings.</summary>
public sealed partial class GoddessWakeUIDialog : GoddessWakeUIDialogGen
{
    readonly List<CommonItemUITpl> _reward_items = [];
    GoddessBonus _bonus = null!;
    /// <summary>
    /// Null when there is no next rank; _UpdateView then returns before drawing, and a click pays
    /// nothing.
    /// </summary>
    GoddessGodhoodConfig? _cfg;

    static GoddessManager Goddess => GoddessManager.Instance;

    Price Price => field ??= Price.On(c_btn_wake, t_obj_itemcost, Price.Red, tells_more: true);

    protected override void OnAwake()
    {
        base.OnAwake();
        _bonus = new(c_propertybar_attack, c_propertybar_defense, c_propertybar_hp, c_propertybar_speed, c_property_ignore, c_property_probability);
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, _ => _UpdateMoneyView());
        ListenWhileShown(ClientEventDef.GODDESS_AWAKING_GODDESS_SUCCESS, _ => CloseDialog());
        _cfg = Goddess.Next_Rank;
        _UpdateView();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        // _UpdateView fills this list at each opening, so it is emptied here with the dialog.
        AwardGrid.Clear(_reward_items);
    }

    protected override void _OnClickbutton_help()
    {
        PlayClick();
        GoddessDialogs.ShowHelp();
    }

    protected override void _OnClickbtn_wake()
    {
        PlayClick();
        if (_cfg is not null) Price.Pay(Goddess.AwakingGoddessGodhood, shows_way: true);
    }

    void _UpdateView()
    {
        if (_cfg is null) return;
        c_ige_godhood.SetImage(IconManager.Instance.GetGoddessIcon(_cfg.icon));
        c_text_godhood.ShowName(_cfg.name, _cfg.quality);
        AwardGrid.Fill(c_panel_reward, _reward_items, _cfg.Rewards);
        // Power 0 picks the row for the very start of the new rank, so the bonuses do not count
        // power gathered later; her present star is passed along.
        _bonus.Show(GoddessActivePowerConfig.Manager.GetActiveConfigByGoodhoodAndPower((GoddessGodhoodType)_cfg.godhood, 0), Goddess.Star);
        _UpdateMoneyView();
    }

    void _UpdateMoneyView()
    {
        if (_cfg is not null) Price.Show(MoneyType.GoddessGodhoodFragment, _cfg.consume_fragment_count);
        c_ui_reddot.GameObject.Active = Goddess.IfCanAwaking();
    }
}
