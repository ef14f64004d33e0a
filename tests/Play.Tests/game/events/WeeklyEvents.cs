/*
 * Plays the three events that take turns by the week: the race, the partner patrol and the wishing
 * well. A test starts an account at some age, opens an event with Open, acts in its dialog, and
 * compares money, marks and texts with what it noted before. Game, Wire, Time and the tap helpers
 * come from the base class. Some tests lose an answer to see that the client still learns the
 * outcome, others move the clock over midnight or a whole week to see buttons and packs change
 * under an open dialog.
 */
using System.Linq;
using Corvel;
using Engine;
using Server;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

public sealed class WeeklyEvents : Adventuring
{
    /// <summary>
    /// Names of the entries in the activity menu. Open adds the path of their icon button, and the
    /// tests also look them up to see whether an event is on.
    /// </summary>
    const string RACE = "MainMenu_newserver_adventure", PATROL = "MainMenu_patner_adventure", WELL = "MainMenu_relicwish";

    static PartnerAdventureManager Patrol => PartnerAdventureManager.Instance;

    [Fact]
    public void A_claimed_task_of_the_race_goes_to_the_end_and_a_lost_claim_is_paid_once()
    {
        Start(1);
        var dialog = Open<NsAdventureUIDialog>(RACE);
        Tap(dialog, "rank_Tpl");
        Assert.Equal($"Stage {AdventureManager.GetAdventureStr(Adventure.Last_Adventure)}", Find(dialog, "My_Rank_Tpl/Text_score").Get<TextGraphic>()!.Text);
        Tap(dialog, "task_Tpl");
        Game.Until(() => IsOn(dialog, "Root_task"));
        var diamonds = Money(MoneyType.Diamond);
        Wire.Lose(ServerApi.SERVER_API_NEW_SERVER_ACT_GET_TASK_REWARD);
        Tap(dialog, "NewServerActUserTask_1/Button_Claim");
        DismissAward();
        // A claimed task sorts to the end of the list, so finding task 1 last shows that the
        // client knows of the claim although its answer was lost.
        Game.Until(() => NewServerActManager.Instance.GetActModel(1)!.Act_Task!.Task_Dic.Sorted()[^1].Task_Id == 1);
        // The reward is 20; a second payment would make it 40.
        Assert.Equal(diamonds + 20, Money(MoneyType.Diamond));
    }

    [Fact]
    public void The_ticks_outlast_the_help_and_who_was_sent_rests()
    {
        Start(8);
        var dialog = Open<PartnerAdventureMainUIDialog>(PATROL);
        Tap(dialog, "Toggle_Event");
        Game.Until(() => IsOn(dialog, "monsters_root"));
        Tap(dialog, "Monster_1/btn_dispel");
        var dispatch = Game.WaitFor<PartnerAdventureDispatchUIDialog>();
        // Nobody is chosen yet, so this yields a toast and sends no one.
        Tap(dispatch, "Button_dispatch");
        Assert.Equal(Lang.Get("PARTNER_ADVENTURE_NEED_PARTNER"), Game.Toast);
        // First in the sorted list. Once sent, the same partner must be found at its end, which
        // the later check relies on.
        var best = Patrol.GetSortHadPartners()[0].Partner_Id;
        Tap(dispatch, $"Partner{best}");
        Tap(dispatch, "button_help");
        Tap(Game.WaitFor<PartnerAdventureHelpUIDialog>(), "Button_close");
        Rest(1);
        // The help window was opened and closed over the choice, and the tick must have survived
        // it.
        Assert.True(IsOn(dispatch, $"Partner{best}/Image_Rewarded"));

        // The forecast is a range written with a dash: \"10-20\" would give the bounds 10 and 20,
        // both of them allowed for the score won.
        var (score, forecast) = (Money(MoneyType.PartnerAdventureScore), Utils.SplitInt(Game.TextOf(dispatch, "text_score_forecast"), '-'));
        Wire.Lose(ServerApi.SERVER_API_PARTNER_ADVENTURE_DISPEL);
        Tap(dispatch, "Button_dispatch");
        DismissAward();
        Assert.InRange(Money(MoneyType.PartnerAdventureScore) - score, forecast[0], forecast[1]);
        Assert.Equal((true, best, "4"), (Patrol.IfPosMonsterDispeled(1), Patrol.GetSortHadPartners()[^1].Partner_Id, Game.TextOf(dialog, "text_token_num")));

        Tap(dialog, "Toggle_Gift");
        Game.Until(() => IsOn(dialog, "gift_content"));
        Tap(dialog, "Gift_2/Button_Buy");
        Game.Pay();
        DismissAward();
        Game.Until(() => IsOn(dialog, "Gift_2/text_SellOut"));
    }

    [Fact]
    public void Ten_wishes_reach_a_milestone_and_a_finished_task_lights_the_button()
    {
        Start(14);
        var well = CommonSummonActivityRelicWishManager.Instance;
        var dialog = Open<RelicWishMainUIDialog>(WELL);
        Tap(dialog, "Toggle_Ten");
        Tap(dialog, "btn_wish");
        DismissAward();
        Tap(dialog, "btn_wish");
        // The second press finds too little money: the toast says so, and the progress stays at
        // the ten wishes already made.
        Assert.Equal((Lang.Get("RELIC_WISH_MONEY_UNENOUGH"), "10", 0.2f), (Game.Toast, Game.TextOf(dialog, "text_progress"), Find(dialog, "img_cover").Get<Image>()!.FillAmount));
        Tap(dialog, "Milestone_1/Btn_GetReward");
        DismissAward();
        Tap(dialog, "Toggle_Gift");
        // This pack needs no payment step, unlike the patrol's second gift, which goes through
        // Pay.
        Tap(dialog, "Gift_1/Button_Buy");
        DismissAward();
        Assert.Equal((true, false, 4), (IsOn(dialog, "Gift_1/text_SellOut"), well.Show_Gift_Reddot || well.Show_Task_Reddot, Money(MoneyType.RelicWishCoin)));

        Game.OnServer(x =>
        {
            x.Did(Deed.OpenChest, 500);
            return true;
        });
        Game.Until(() => well.Show_Task_Reddot);
        Tap(dialog, "Toggle_Task");
        Tap(dialog, "RelicWishTaskListUITpl_1/Button_Claim");
        DismissAward();
        // The 4 coins from before plus 2 for the claimed task.
        Assert.Equal(6, Money(MoneyType.RelicWishCoin));

        Tap(dialog, "Toggle_wish");
        // Ten was chosen before, so this tap switches back to single wishes. That is why the
        // progress then goes from 10 to 11.
        Tap(dialog, "Toggle_Ten");
        // The lost wish is reported under its path, which has to be announced before it happens.
        Game.Expect(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_SUMMON);
        Wire.Lose(ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_SUMMON);
        Tap(dialog, "btn_wish");
        Game.Until(() => Game.TextOf(dialog, "text_progress") == "11", what: "The wish whose answer was lost");
        DismissAward();
    }

    [Fact]
    public void The_well_calls_as_soon_as_relics_open()
    {
        Start(0.05);
        var well = CommonSummonActivityRelicWishManager.Instance;
        // An account this young has no relics yet, so the well must keep silent until the server
        // opens them.
        Assert.False(well.ShowRedDot());
        Game.OnServer(x => x.Open(FunctionType.RELICS));
        Game.WaitFor<CommonFunctionOpenUIDialog>();
        Game.Celebrate();
        Game.Until(() => well.Show_Gift_Reddot && Find(Scene, WELL).GameObject.Active);
    }

    [Fact]
    public void The_wells_packs_are_there_again_at_midnight()
    {
        Start(14);
        StartBeforeMidnight(1);
        var dialog = Open<RelicWishMainUIDialog>(WELL);
        Tap(dialog, "Toggle_Gift");
        Tap(dialog, "Gift_1/Button_Buy");
        DismissAward();
        Game.Until(() => IsOn(dialog, "Gift_1/text_SellOut"));
        // Carries the clock past midnight with the dialog left open; the pack has to return there
        // without a new visit.
        Time.Advance(25);
        Game.Until(() => IsOn(dialog, "Gift_1/Button_Buy"));
    }

    [Fact]
    public void The_buttons_change_with_the_week_and_the_open_well_says_that_it_is_over()
    {
        Start(6);
        StartBeforeMidnight(1);
        var dialog = Open<RelicWishMainUIDialog>(WELL);
        Time.Advance(25);
        Game.Until(() => Money(MoneyType.PartnerAdventureToken) == 5);
        Rest(3);
        // In the order race, patrol, well: the patrol has taken the well's place though the well's
        // dialog is still open.
        Assert.Equal([false, true, false], new[] { RACE, PATROL, WELL }.Select(x => Find(Scene, x).GameObject.Active));
        Assert.Equal("", Game.Toast);
        // Counted after the change of week has settled, so that a pull caused by the late wish
        // would stand out.
        var pulls = Asked(ServerApi.SERVER_API_PARTNER_ADVENTURE_PULL_DATA);
        Tap(dialog, "btn_wish");
        Game.Until(() => Game.Toast == Lang.Get("SubFestivityNotIntime"));
        Rest(3);
        Assert.Equal(pulls, Asked(ServerApi.SERVER_API_PARTNER_ADVENTURE_PULL_DATA));

        Tap(dialog, "Button_close");
        Game.Until(() => Patrol.Show_Gift_Red_Dot);
        // A week later the turn comes round to the well again, with its packs to offer.
        Time.Advance(7 * TimeUtil.DAY_SECOND);
        Game.Until(() => Find(Scene, WELL).GameObject.Active && CommonSummonActivityRelicWishManager.Instance.Show_Gift_Reddot);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(8)]
    [InlineData(15)]
    [InlineData(29)]
    public void A_newcomer_notices_nothing_of_the_events(int day)
    {
        Start();
        // Day 1 moves the clock by nothing, day 8 by 7 days, day 15 by 14 and day 29 by 28. The
        // second start then signs the same account in on that day.
        Time.Advance((day - 1) * TimeUtil.DAY_SECOND);
        Start();
        string[] paths = [ServerApi.SERVER_API_PARTNER_ADVENTURE_PULL_DATA, ServerApi.SERVER_API_COMMON_SUMMON_ACTIVITY_CHECK_OVER, ServerApi.SERVER_API_NEW_SERVER_ACT_MAIN, ServerApi.SERVER_API_GET_FESTIVITY];
        // The sum over the paths must not grow during the long rest, so the client does not keep
        // asking for events that are closed to a newcomer.
        var asked = paths.Sum(Asked);
        Assert.Equal("", Game.Toast);
        Rest(12);
        Assert.Equal((asked, "", false), (paths.Sum(Asked), Game.Toast, IsOn(Scene, "MainMenu_activity_parent")));
    }

    /// <summary>
    /// With milestones 10, 50 and 100 each owns a third of the bar. 5 wishes are half of the first
    /// third, 1/6. 30 fill the first third and half of the second, 1/2. 130 lie past the end and
    /// stay at 1.
    /// </summary>
    [Theory]
    [InlineData(5, 1 / 6f)]
    [InlineData(30, 0.5f)]
    [InlineData(130, 1)]
    public void Each_milestone_takes_the_same_share_of_the_bar(int wishes, float fill) => Assert.Equal(fill, RelicWishUITpl.FillOf([10, 50, 100], wishes), 0.001f);

    T Open<T>(string button) where T : UITemplate
    {
        // The menu has to be unfolded first, as the event's entry is tapped inside it.
        Tap(Scene, "MainMenu_activity_parent/Button_icon");
        Tap(Scene, button + "/Button_icon");
        return Game.WaitFor<T>();
    }
}
