/*
 * Shows what the next star of the present rank needs, costs and adds, and lets the player buy it.
 * _UpdateView takes Next_Star from GoddessManager into _cfg and draws the star rows, conditions,
 * gain and price from it. A click pays only if _cfg is still the next star. The purchase is
 * answered by an event, which plays an effect and then closes the dialog or pulls the tasks and
 * redraws. Renewals that come from events go through Renew, which asks the server only while the
 * dialog is shown.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;

/// <summary>Her next star: its three conditions, its price, and what it adds.</summary>
public sealed partial class GoddessActiveUIDialog : GoddessActiveUIDialogGen
{
    List<GoddessConditionUITpl> _conditions = [];
    GoddessBonus _bonus = null!;
    /// <summary>
    /// Row of the star on screen, kept so that a click can compare it with Next_Star. Null before
    /// the first draw and after a draw that finds no further star.
    /// </summary>
    GoddessActivePowerConfig? _cfg;

    static GoddessManager Goddess => GoddessManager.Instance;

    Price Price => field ??= Price.On(c_btn_active, t_money_god, Price.Red, tells_more: true);

    public Transform? GetNextStarTransform() => t_obj_nextstar.GetNextStar(Goddess.GodPower + 1);

    protected override void OnAwake()
    {
        base.OnAwake();
        _conditions = GoddessDialogs.PiecesOf<GoddessConditionUITpl>(c_obj_conditions_root.Transform);
        _bonus = new(c_propertybar_attack, c_propertybar_defense, c_propertybar_hp, c_propertybar_speed, c_property_ignore, c_property_prob);
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, _ => _UpdateMoneyView());
        ListenWhileShown(ClientEventDef.GODDESS_ACTIVE_GODDESS_POWER_SUCCESS, _ => _OnActiveGodpowerSuccess());
        GoddessDialogs.WhenCountsMove(ListenWhileShown, () => Renew(_UpdateView));
        _UpdateView();
    }

    protected override void _OnClickbutton_help()
    {
        PlayClick();
        GoddessDialogs.ShowHelp();
    }

    /// <summary>A star is bought only while it is the one that is shown, with its price.</summary>
    protected override void _OnClickBtn_Active()
    {
        PlayClick();
        if (_cfg is null) return;
        // If Next_Star has moved on, the price on screen belongs to another star, so the click
        // pulls the tasks and redraws instead of paying.
        if (_cfg != Goddess.Next_Star) Goddess.PullGoddessGodpowerTask(_UpdateView);
        else if (Goddess.Can_Upgrade_Power) Price.Pay(Goddess.ActiveGoddessPower, shows_way: true);
        else Prompt.AutoAlert(Lang.Get("GODDESS_GODPOWER_ACTIVE_REQUIRE_CONDITION"));
    }

    void _UpdateView()
    {
        _cfg = Goddess.Next_Star;
        if (_cfg is null) return;
        ShowStars(t_obj_currentstar, Goddess.GodPower);
        ShowStars(t_obj_nextstar, Goddess.GodPower + 1);
        var ids = _cfg.Active_Task_Condition_Ids;
        // Stops at the shorter of the two lists, so a condition without a row is left out.
        for (var i = 0; i < ids.Count && i < _conditions.Count; i++) _conditions[i].UpdateView(ids[i]);
        // Only the gain is shown: 120 attack on the next star against 100 on the present one reads
        // as 20.
        if (Goddess.Star is { } now) _bonus.Show(_cfg, now);
        _UpdateMoneyView();
    }

    static void ShowStars(GoddessStageUITpl row, int lit)
    {
        var name = Lang.Get("GODDESS_GODHOOD_DETAIL_NAME", "{godhood}", GoddessDialogs.NameOf(Goddess.Godhood), "{godpower}", lit);
        row.UpdateView(lit, name, Goddess.Rank?.quality ?? 0);
    }

    void _UpdateMoneyView()
    {
        if (_cfg is not null) Price.Show(MoneyType.GoddessFlyStone, _cfg.consume_fly_stone);
        c_ui_reddot.GameObject.Active = Goddess.IfCanActivePower();
    }

    void _OnActiveGodpowerSuccess()
    {
        SoundManager.Instance.PlaySound("goddess_star.opus", false, 1, 0);
        // With the last star of the rank lit there is no next one to draw, so the dialog closes
        // instead of renewing itself.
        ParticleEffectManager.Instance.PlayEffect(ParticleEffectName.Goddess_Active, Transform, Vector3.Zero, Goddess.ArriveFullPower() ? CloseDialog : _PullDataRefreshView);
    }

    void _PullDataRefreshView() => Renew(() =>
    {
        if (GetNextStarTransform() is { } star) ParticleEffectManager.Instance.PlayEffect(ParticleEffectName.Fx_UI_Star, star, Vector3.Zero, _UpdateView);
        else _UpdateView();
    });

    /// <summary>Not while it fades: the answer would open it again.</summary>
    void Renew(Action draw)
    {
        if (PopUpManager.Instance.IsShow(GetType())) Goddess.PullGoddessGodpowerTask(draw);
    }
}
