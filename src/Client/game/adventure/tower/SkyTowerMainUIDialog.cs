/*
 * Shows the tower's next floor and turns the manager's events into what the player sees.
 * OnShowDialog subscribes, draws once and starts the week's countdown; later updates redraw
 * through _UpdateView. A challenge goes to the manager, its report comes back as an event, and
 * _StartFight opens the fight. Once the result dialog is removed, _PopRunes offers the runes that
 * were won. OnHideDialog gives back the tune, the countdown and the pooled cells.
 */
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The tower: the next floor with its prize, the week's place and time, and the ways to runes, shop and ranking.</summary>
public sealed partial class SkyTowerMainUIDialog : SkyTowerMainUIDialogGen
{
    const string SKY_TOWER_MAIN_UI_DIALOG = "SKY_TOWER_MAIN_UI_DIALOG";

    readonly List<CommonItemUITpl> _common_item_list = [];
    SkyTowerRuneFlight _flight = null!;
    Countdown _countdown = null!;
    /// <summary>
    /// The floor sent to fight. Current_Level can't serve, as the manager unpacks the new state
    /// before it raises the report: after a win on floor 5 it may already say 6.
    /// </summary>
    int _fight_id;
    bool _fight_result;

    static SkyTowerManager Tower => SkyTowerManager.Instance;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        PlaceTune.Enter(this, PlaceTune.TOWER);
        ListenWhileShown(ClientEventDef.SKY_TOWER_FIGHT_RESULT, x => _StartFight((MsgFightReport)x!));
        ListenWhileShown(ClientEventDef.REMOVE_POP_UP_DIALOG, _PopRunes);
        // The event brings the old offer, because the manager replaces its candidates right after
        // raising it. Select_Index is already set by then.
        ListenWhileShown(ClientEventDef.SKY_TOWER_SELECT_RUNE_EFFECT, x => _flight.Fly((List<SkyTowerRune>)x!, Tower.Select_Index));
        ListenWhileShown(ClientEventDef.SKY_TOWER_UPDATE_INFO, _UpdateView);
        ListenWhileShown(ClientEventDef.SHOP_BUY_PRODUCTS_SUCCESS, _UpdateView);
        // A flight from an earlier showing may have been cut short, so its tweens are killed and
        // its cells hidden.
        _flight.Stop();
        _UpdateView(null);
        // GetLeftTimes has Now subtracted, so the sum is the moment at which the week ends.
        _countdown.Start(TimeUtil.Now + Tower.GetLeftTimes(), OnWeekOver);
        // The answer raises SKY_TOWER_UPDATE_INFO, which redraws the red dot through the listener
        // above.
        if (Tower.Is_Shop_Stale) Tower.PullShop(force: true);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        PlaceTune.Leave(this);
        _countdown.Stop();
        CommonItemUITplPool.Instance.Despawn(_common_item_list);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _flight = new([c_rune_1, c_rune_2, c_rune_3], c_button_rune.Transform);
        _countdown = new(SKY_TOWER_MAIN_UI_DIALOG, c_text_end_days, WordLeftTime);
    }

    /// <summary>An offer is settled before the next floor.</summary>
    protected override void _OnClickButton_challenge()
    {
        PlayClick();
        if (Tower.HaveCandidateRune()) PopUpManager.Instance.AddPopUp(SkyTowerSelectRuneUIDialog.Instance);
        else if (!Tower.AllLevelPassed())
        {
            _fight_id = Tower.Current_Level;
            Tower.Challenge();
        }
    }

    protected override void _OnClickbutton_help() => Open(SkyTowerMainHelpInfoUIDialog.Instance);

    protected override void _OnClickbutton_shop() => Open(SkyTowerShopUIDialog.Instance);

    protected override void _OnClickbutton_rune() => Open(SkyTowerRuneUIDialog.Instance);

    protected override void _OnClickbutton_rank()
    {
        PlayClick();
        Tower.ShowRank();
    }

    protected override void _OnClickButton_switch_wings()
    {
        PlayClick();
        UserWingsManager.Instance.OpenSwitchWingUIDialog();
    }

    void Open(UIDialog? dialog)
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(dialog);
    }

    void _UpdateView(object? _)
    {
        c_text_rank.Text = Lang.Get("SKY_TOWER_RANK", "{param}", Tower.GetUserRank());
        c_reddot_shop.GameObject.SetActiveIfNeeded(Tower.ShowReddot());
        // Rank and red dot don't depend on the floor, so they are set before this return.
        if (SkyTowerConfig.Get(Tower.Current_Level) is not { } floor) return;
        c_text_level_name.Text = Lang.Get("SKY_TOWER_LEVEL_NAME", "{param}", floor.id);
        c_text_floor.Text = $"{floor.id}";
        c_text_max_progress.Text = Lang.Get("SKY_TOWER_CURRENT_PROGRESS", "{param}", Tower.Passed_Level);
        if (floor.GetRewardList() is { } prize)
            CommonItemUITplPool.Instance.Fill(_common_item_list, c_panel_reward.Transform, prize, (cell, thing) => cell.UpdateView(thing));
        // the runes of the top floor may still wait
        var is_done = Tower.AllLevelPassed() && !Tower.HaveCandidateRune();
        c_text_all_passed.GameObject.SetActiveIfNeeded(is_done);
        c_button_challenge.GameObject.SetActiveIfNeeded(!is_done);
        c_text_challenge.Text = Tower.HaveCandidateRune() ? Lang.Get("UI_TOWER_RUNES") : Lang.Get("UI_FIGHT");
    }

    void OnWeekOver()
    {
        CloseDialog();
        Prompt.AutoAlert(Lang.Get("SKY_TOWER_ALREADY_END"));
    }

    /// <summary>
    /// The division drops the rest, so two and a half days read as 2. Exactly one day already takes
    /// the second form, with seconds.
    /// </summary>
    static string WordLeftTime(int left) => left > TimeUtil.DAY_SECOND
        ? Lang.Get("SKY_TOWER_LEFT_DAYS", "{param}", left / TimeUtil.DAY_SECOND)
        : Lang.Get("SKY_TOWER_LEFT_TIME", "{param}", TimeUtil.FormatLeftTime(left, forceSecond: true));

    void _StartFight(MsgFightReport report)
    {
        if (SkyTowerConfig.Get(_fight_id) is not { } floor) return;
        _fight_result = report.result == FightResult.WIN;
        var fight = new FightParam { Title = $"{floor.id}", Report = report, Reward = _fight_result ? floor.GetRewardList() : null };
        PopUpManager.Instance.AddPopUp(FightUIDialog.Instance, fight);
    }

    /// <summary>
    /// Hears of every removed dialog, hence the type check. The new offer was unpacked before the
    /// fight opened, so it is known here.
    /// </summary>
    void _PopRunes(object? removed)
    {
        if (removed is FightResultUIDialog && _fight_result && Tower.HaveCandidateRune()) PopUpManager.Instance.AddPopUp(SkyTowerSelectRuneUIDialog.Instance);
    }
}
