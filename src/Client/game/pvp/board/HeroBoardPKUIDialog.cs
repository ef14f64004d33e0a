/*
 * Shows the rivals on offer with the player's rank, his chances and a paid refresh. OnShowDialog
 * draws it all once, after which events redraw either the whole view or only the chances.
 * UpdateCooldown puts a countdown in place of the refresh button and is handed to that countdown
 * as its callback. Hiding the dialog stops the countdown and empties the list.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>The rivals on offer, the tries that are left, and new rivals for diamonds.</summary>
public sealed partial class HeroBoardPKUIDialog : HeroBoardPKUIDialogGen
{
    public const string HEROBOARD_REFRESH_CD_TIME = "HEROBOARD_REFRESH_CD_TIME";

    static HeroboardManager Board => HeroboardManager.Instance;

    /// <summary>
    /// Built on first use and then kept, so the controls it takes must be bound by that time.
    /// </summary>
    Price Price => field ??= Price.On(c_button_refresh, c_txt_refresh_price);

    Countdown Cooldown => field ??= new(HEROBOARD_REFRESH_CD_TIME, c_txt_time, x => TimeUtil.GetTimeStrHHMMSS(x));

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // With neither season nor prize, the listeners, the price and the view are all left out.
        if (Board is { Heroboard_Season: null, Heroboard_Reward: null }) return;
        ListenWhileShown(ClientEventDef.HEROBOARD_UPDATE_FIGHT_INFO, _ => UpdateView());
        ListenWhileShown(ClientEventDef.HEROBOARD_RIVALS_UPDATE, _ => UpdateView());
        ListenWhileShown(ClientEventDef.HEROBOARD_USER_SEASON_UPDATE, _ => UpdateChances());
        // Chances are counted by the day, so the number is drawn again when a new one begins.
        ListenWhileShown(ClientEventDef.NEXT_DAY, _ => UpdateChances());
        Price.Show(MoneyType.Diamond, GameConst.HEROBOARD_REFRESH_RIVAL_PRICE);
        UpdateView();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        // Otherwise the countdown would run on for a dialog that is no longer shown.
        Cooldown.Stop();
        c_scrollview_rank.Clear();
    }

    protected override void _OnClickButton_add()
    {
        PlayClick();
        UpdateChances();
        // Without a season this is false as well, and the notice appears.
        if (Board.Heroboard_Season?.GetBuyChanceLimit() > 0) PopUpManager.Instance.AddPopUp(HeroboardBuyTimesUIDialog.Instance);
        else Prompt.AutoAlert(Lang.Get("HEROBOARD_BUY_CHANGE_LIMIT"));
    }

    protected override void _OnClickButton_refresh()
    {
        PlayClick();
        Price.Pay(() =>
        {
            // Asked again at this moment, because the button may have been drawn some time ago.
            var wait = Board.Heroboard_Season?.GetRemainRivalTime();
            // A positive wait tells the time left, and 0 sends the request. Without a season wait
            // is null, both comparisons are false and nothing happens.
            if (wait > 0) Prompt.AutoAlert(Lang.Get("HEROBOARD_REFRESH_RIVAL_LIMIT", "{time}", TimeUtil.FormatTimeToLocalHHMMSS(wait.Value)));
            else if (wait == 0) Board.RefreshRivals();
        });
    }

    protected override void _OnClickbutton_log()
    {
        PlayClick();
        Board.Heroboard_Rank?.ViewRankLog();
    }

    protected override void _OnClickButton_switch_wings()
    {
        PlayClick();
        UserWingsManager.Instance.OpenSwitchWingUIDialog();
    }

    protected override void _OnClickButton_help()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(HeroboardFightHelpUIDialog.Instance);
    }

    void UpdateView()
    {
        c_text_rank.Text = HeroboardUtils.GetMyRankText();
        // Until rivals have been loaded the list is simply empty.
        Ladder.Show(c_scrollview_rank, HeroBoardPKListUITplPoolPrefabSource.Instance, Board.Heroboard_Rivals?.Rival_List ?? [], own_rank: 0);
        UpdateChances();
        UpdateCooldown();
    }

    void UpdateChances()
    {
        // While a past week's prize waits, the chances are hidden.
        c_panel_chance.GameObject.SetActiveIfNeeded(Board.Heroboard_Reward is null);
        c_text_fight_chance.Text = $"{Board.Heroboard_Season?.GetAllChance() ?? 0}/{FightChances.FREE}";
    }

    void UpdateCooldown()
    {
        // No season counts as no wait.
        var wait = Board.Heroboard_Season?.GetRemainRivalTime() ?? 0;
        // Exactly one of the two buttons shows: refresh at 0, the countdown above it.
        c_button_refresh.GameObject.SetActiveIfNeeded(wait == 0);
        c_button_cd.GameObject.SetActiveIfNeeded(wait > 0);
        // A wait of 90 at time 1000 sets the end at 1090. This method then runs again, and once
        // the wait is 0 it brings the refresh button back.
        if (wait > 0) Cooldown.Start(TimeUtil.Now + wait, UpdateCooldown);
    }
}
