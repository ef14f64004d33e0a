/*
 * Draws the wish page and plays a draw from click to award. The button pays the price and calls
 * Summon on the manager, which answers with an event; _OnSummonSuccess then redraws the page and
 * starts Celebrate, which lights the won bubbles, plays effect and sound and at last opens the
 * award popup. Bubbles are found by prize id through _reward_2_bubble_dic, so
 * _UpdateDisplayRewardView must have run before a celebration. The milestone cells claim through
 * the same manager, and their success event redraws the bar. The chance dialog at the end works
 * from the prize weights alone.
 */
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;
using Well = CommonSummonActivityRelicWishManager;

/// <summary>The well, the bubbles of its prizes, and the bar of the milestones.</summary>
public sealed class RelicWishUITpl : RelicWishUITplGen
{
    const string TIMER = "RELIC_WISH_UI_UPDATE_TIME";
    const MoneyType COIN = MoneyType.RelicWishCoin;
    const int MANY = 10;

    static readonly Wait _until_award = Wait.Seconds(0.5f);

    readonly Dictionary<int, ComItemBubbleUITpl> _reward_2_bubble_dic = [];
    List<CommonSummonActivityProgressUITpl> _progress_rewards_view = [];
    List<ComItemBubbleUITpl> _display_reward_items = [];
    Routine? _effect;

    static NewServerActSummonConfig? Row => NewServerActSummonConfig.Get((int)Well.ACT);

    Price Price => field ??= Price.On(c_btn_wish, t_commonitemcostuitpl, Price.Red);

    int Count => c_toggle_ten.On ? MANY : 1;

    /// <summary>Each stretch between two milestones is as long as the others.</summary>
    public static float FillOf(IReadOnlyList<int> milestones, int wishes)
    {
        // Needs the milestones in rising order. With 10, 30 and 60 and 20 wishes, one is reached
        // and half of the stretch from 10 to 30 is done, so the bar stands at (1 + 0.5) / 3 = 0.5.
        var reached = milestones.Count(x => x <= wishes);
        // Also covers an empty list, which gives a full bar and never reaches the division by its
        // count.
        if (reached == milestones.Count) return 1;
        var last = reached == 0 ? 0 : milestones[reached - 1];
        return (reached + (float)(wishes - last) / (milestones[reached] - last)) / milestones.Count;
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _progress_rewards_view = c_panel_award.ChildCells<CommonSummonActivityProgressUITpl>();
        _display_reward_items = c_panel_reward_display.CellsBelow<ComItemBubbleUITpl>();
    }

    protected override void OnShow()
    {
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, _UpdateMoneyView);
        ListenWhileShown(ClientEventDef.COMMON_SUMMON_ACTIVITY_SUMMON_SUCC, _OnSummonSuccess);
        ListenWhileShown(ClientEventDef.COMMON_SUMMON_ACTIVITY_GET_SUMMON_PROGRESS_REWARD_SUCC, _UpdateProgressRewardView);
        ActClock.Start(TIMER, Well.ACT, c_text_left_time);
        // Comes before the drawing, because the price shown depends on Count, which reads this
        // toggle.
        c_toggle_ten.SetQuietly(Well.Instance.Open_Ten_Summon);
        _UpdateView();
    }

    protected override void OnHide()
    {
        ActClock.Stop(TIMER);
        ShowEffects(false, false);
    }

    protected override void _OnClickbtn_wish()
    {
        if (Row is null) return;
        PlayClick();
        Price.Pay(() => Well.Instance.Summon(Count));
    }

    protected override void _OnClickToggle_Ten(bool state)
    {
        PlayClick();
        // The price depends on the toggle, so it is drawn anew for one or ten wishes.
        _UpdateMoneyView(null);
        Well.Instance.SetTenSummonSign(state);
    }

    protected override void _OnClickbutton_normal_message()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(RelicWishChanceInfoUIDialog.Instance);
    }

    void _UpdateView()
    {
        _UpdateProgressRewardView(null);
        _UpdateDisplayRewardView();
        _UpdateMoneyView(null);
    }

    void _UpdateProgressRewardView(object? _)
    {
        // Draws left until the assured great prize, held at 0 when the count goes past the limit.
        c_text_tips.Text = Lang.Get("EXTRACT_RELIC_WISH", "{param}", int.Max(0, CommonSummonActivityConst.RELIC_WISH_SUMMON_PROTECT_COUNT - Well.Instance.Protect_Count));
        if (SummonAccumulateRewardConfig.Manager.GetActProgressCfgs(Well.ACT) is not { } rows) return;
        // Pairs cells and rows by position and stops at the shorter list, so spare cells are left
        // untouched.
        foreach (var (cell, row) in _progress_rewards_view.Zip(rows)) cell.UpdateView(row);
        c_img_cover.FillAmount = FillOf(rows.ConvertAll(x => x.progress), Well.Instance.Progress_Count);
        c_text_progress.Text = NumberText.Of(Well.Instance.Progress_Count);
    }

    void _UpdateDisplayRewardView()
    {
        _reward_2_bubble_dic.Clear();
        if (Row is not { } row) return;
        // Each bubble is entered under its prize id as it is drawn, so that Celebrate can find it
        // from the ids of the result.
        foreach (var (bubble, prize) in _display_reward_items.Zip(row.Pool_Reward_Cfgs.Values)) (_reward_2_bubble_dic[prize.id] = bubble).UpdateView(prize, Well.ACT);
    }

    void _UpdateMoneyView(object? _)
    {
        if (Row is not { } row) return;
        // The price is for the chosen number, but the dot asks for a single wish: at 2 coins a
        // wish with ten chosen the button shows 20, while the dot lights from 2.
        Price.ShowOwn(COIN, row.once_consume * Count);
        c_wish_reddot.GameObject.SetActiveIfNeeded(UserMoneyManager.Instance.IsEnough(COIN, row.once_consume));
    }

    /// <summary>The routine is not the page's own: the award also comes when he turns to another tab meanwhile.</summary>
    void _OnSummonSuccess(object? data)
    {
        // Comes before the check for a result, because null follows a failed draw, and the page
        // must still show the state that was pulled after it.
        _UpdateView();
        if (data is not MsgCommonSummonActivitySummonResult result) return;
        // Ends an earlier celebration first, so that two do not switch the same effects at once.
        StopRoutine(_effect);
        _effect = CoroutineRunner.Instance?.StartRoutine(Celebrate(result));
    }

    IEnumerator Celebrate(MsgCommonSummonActivitySummonResult result)
    {
        // A won prize without a bubble on the page is passed over.
        foreach (var id in result.get_rewards_id) _reward_2_bubble_dic.GetValueOrDefault(id)?.ShowEffect();
        // One prize from the protected pool makes the whole draw great. The pool id is turned into
        // text because it is compared with the config's whole text.
        var is_great = result.get_rewards_id.Exists(x => $"{RewardPoolItemConfig.Get(x)?.pool_id}" == Row?.protect_pools);
        // Off and on again, so that effects still running from the last draw start afresh; an
        // object that is already active would otherwise be left as it is.
        ShowEffects(false, false);
        ShowEffects(true, is_great);
        SoundManager.Instance.PlaySound(is_great ? "summon_rare.opus" : "fish_splash.opus", false, 1, 0);
        yield return _until_award;
        PopUpManager.Instance.AddPopUp(CommonAwardItemUIDialog.Instance, ThingFactory.ParseList(result.rewards_thing));
    }

    void ShowEffects(bool coin, bool rays)
    {
        c_fx_wish.GameObject.SetActiveIfNeeded(coin);
        c_fx_great.GameObject.SetActiveIfNeeded(rays);
    }
}

public sealed class CommonSummonActivityProgressUITpl : CommonSummonActivityProgressUITplGen
{
    /// <summary>
    /// Kept from the last UpdateView, because the click handler gets no argument.
    /// </summary>
    int _progress_id;

    public void UpdateView(SummonAccumulateRewardConfig row)
    {
        var item = t_commonitemuitpl;
        _progress_id = row.id;
        // Each milestone row must have at least one reward, and only the first is shown.
        item.UpdateView(row.Rewards[0]);
        item.SetRewardedState(Well.Instance.IfProgressRewardGot(row.id), true);
        // The claim button appears only for a milestone that is reached and not yet claimed.
        c_btn_getreward.GameObject.SetActiveIfNeeded(Well.Instance.IfCanGetSummonProgressReward(row.id));
        c_text_goal.Text = NumberText.Of(row.progress);
    }

    protected override void _OnClickBtn_GetReward()
    {
        PlayClick();
        Well.Instance.GetSummonProgressReward(_progress_id);
    }
}

/// <summary>The chance of each prize, the rarest first.</summary>
public sealed partial class RelicWishChanceInfoUIDialog : RelicWishChanceInfoUIDialogGen
{
    protected override void OnAwake()
    {
        base.OnAwake();
        // A lower weight means a rarer prize, so rising weight puts the rarest first. Without a
        // config row the list is empty and no cell is filled.
        List<RewardPoolItemConfig> prizes = [.. NewServerActSummonConfig.Get((int)Well.ACT)?.Pool_Reward_Cfgs.Values.OrderBy(x => x.weight).ToList() ?? []];
        foreach (var (cell, prize) in c_panel_chance.ChildCells<RelicWishChanceUITpl>().Zip(prizes)) cell.UpdateView(prize, prizes.Sum(x => x.weight));
    }
}

public sealed class RelicWishChanceUITpl : RelicWishChanceUITplGen
{
    public void UpdateView(RewardPoolItemConfig item, int total_weight)
    {
        t_thing_item.UpdateView(item.Rewards[0]);
        // The cast keeps the division from being done in whole numbers, which would give 0 for
        // each weight below the total. A weight of 5 out of 200 reads "2.50%".
        c_text_probability.Text = NumberText.Of((float)item.weight / total_weight * 100, "F2") + "%";
    }
}
