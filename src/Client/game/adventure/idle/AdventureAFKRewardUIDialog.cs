/*
 * Opens blank and asks AdventureManager for the basket; the refresh event then runs Draw, which
 * fills the clock, the booster and the rewards. Two narrower events redraw only the part they
 * touch: the booster after an advertisement, the clock after a year card is bought. Taking the
 * reward shows the award dialog from the manager's callback and closes this one.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>What the hero gathered while the player was away. It asks when it opens, and the answer draws it.</summary>
public sealed partial class AdventureAFKRewardUIDialog : AdventureAFKRewardUIDialogGen
{
    public const int MAX_ADVERTISEMENT_COUNT = IdleRules.BOOSTERS_A_DAY;
    const int MAX_HOURS = 12, MAX_HOURS_WITH_YEAR_CARD = 36;

    readonly List<CommonItemUITpl> _common_item_list = [];
    /// <summary>
    /// Draw puts a new list here and never changes the old one, so a reference taken earlier keeps
    /// its contents.
    /// </summary>
    List<ThingBase> _thing_list = [];
    AdventureAFKTimeUITpl _afk_time = null!;
    CommonCountDownUITpl _double_afk_time = null!;

    static AdventureManager Adventure => AdventureManager.Instance;

    protected override void OnAwake()
    {
        base.OnAwake();
        _afk_time = c_afk_time.GameObject.AddComponentIfNeeded<AdventureAFKTimeUITpl>();
        _double_afk_time = t_advertisement_time;
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.ADVENTURE_AFK_BUTTON_REFRESH, _ => Draw());
        ListenWhileShown(ClientEventDef.ADVENTURE_ADVERTISEMENT_REFRESH, _ => DrawBooster());
        // The card changes only the cap, from 12 hours to 36, so the clock alone starts again.
        ListenWhileShown(ClientEventDef.YEAR_CARD_CHARGE, _ => StartClock());
        // what an earlier showing held must not be offered when no answer comes
        _afk_time.InitView(0, 0);
        c_text_not_valid.GameObject.SetActiveIfNeeded(false);
        UIGray.SetUsable(c_button_get, false);
        // Asked last, when the listeners are in place and the old contents are blanked, so the
        // answer is neither missed nor wiped.
        Adventure.RefreshAfkReward();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        _afk_time.Stop();
        AwardGrid.Clear(_common_item_list);
    }

    protected override void _OnClickButton_get()
    {
        PlayClick();
        // Taken before the request, because a redraw may replace the list while the answer is on
        // its way; the award dialog then still shows what the player saw when clicking.
        var shown = _thing_list;
        Adventure.GetAfkReward(() =>
        {
            // first: an empty screen would let the next greeting in
            PopUpManager.Instance.AddPopUp(CommonAwardItemUIDialog.Instance, shown);
            CloseDialog();
        });
    }

    protected override void _OnClickButton_advertisement()
    {
        PlayClick();
        var has_card = CardPrivilegeManager.Instance.IsMonthCard() || CardPrivilegeManager.Instance.IsYearCard();
        PopUpManager.Instance.AddPopUp(has_card ? AdventureAlertUIDialog.Instance : AdventureAdvertisementUIDialog.Instance);
    }

    protected override void _OnClickbutton_help()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(AdventureHelpInfoUIDialog.Instance, AdventureHelpInfoUIDialog.Topic.Basket);
    }

    void Draw()
    {
        StartClock();
        DrawBooster();
        // Only whole units are offered: 0.9 is left out, and 2.7 is shown as 2.
        _thing_list = [.. Adventure.Afk_Reward_List.Where(x => x.Value >= 1).Select(x => new ThingMoney(x.Key, (long)x.Value))];
        AwardGrid.Fill(c_panel_reward, _common_item_list, _thing_list);
        c_text_not_valid.Text = Lang.Get(Adventure.Is_At_First_Stage ? "ADVENTURE_AFK_NOT_VALID" : "UI_BASKET_EMPTY");
        c_text_not_valid.GameObject.SetActiveIfNeeded(_thing_list.Count == 0);
        UIGray.SetUsable(c_button_get, _thing_list.Count > 0);
    }

    /// <summary>A link can lead here before the first stage is won: then the clock stands at nought.</summary>
    void StartClock()
    {
        if (Adventure.Last_Pick_Afk_Reward_Time == 0) return;
        var max_hours = CardPrivilegeManager.Instance.IsYearCard() ? MAX_HOURS_WITH_YEAR_CARD : MAX_HOURS;
        // The clock clamps to the cap. After 13 hours it stands at 12:00:00 without the year card,
        // and with it reads 13:00:00 and goes on.
        _afk_time.InitView(TimeUtil.Now - Adventure.Last_Pick_Afk_Reward_Time, max_hours);
    }

    void DrawBooster()
    {
        // Seconds below 0 mean that no booster is running, and the number of boosters left today
        // takes the place of the countdown.
        var (left, seconds) = (MAX_ADVERTISEMENT_COUNT - Adventure.Today_Advertisement_Count, Adventure.Double_Time_End - TimeUtil.Now);
        // Also needs a basket that has begun to fill; a pick time of 0 keeps the button grey.
        UIGray.SetUsable(c_button_advertisement, left > 0 && Adventure.Last_Pick_Afk_Reward_Time > 0);
        c_advertisement_time.GameObject.SetActiveIfNeeded(seconds >= 0);
        c_text_left_time.GameObject.SetActiveIfNeeded(seconds < 0);
        if (seconds >= 0) _double_afk_time.InitView(seconds, true, null);
        else c_text_left_time.Text = Lang.Get("ADVENTURE_AFK_ADVERTISEMENT_LEFT_COUNT", "{count}", left);
    }
}
