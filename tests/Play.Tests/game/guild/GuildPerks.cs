/*
 * Plays a guild member's perks through the client's own windows: help with a chest, guild tasks,
 * welfare, the guild shop, and account linking and sharing. The guild tests begin with Join, which
 * prepares the player on the server and then starts the client again. A test changes server state
 * through OnServer, taps in the dialogs, and waits with Game.Until for the answer to reach the
 * screen. Several tests drop a server answer on purpose and check that the player still sees what
 * he paid for or earned. Server work, clock moves and lost answers have to be set up before the
 * tap or wait that depends on them.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using Server;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

public sealed class GuildPerks : Adventuring
{
    /// <summary>
    /// Used both for starting the client and for growing the player on the server in Join, so the
    /// two agree.
    /// </summary>
    const int GROWN = 20;

    static GuildManager Manager => GuildManager.Instance;

    [Fact]
    public void He_asks_from_his_chest_helps_the_others_and_his_dot_goes_out()
    {
        Join();
        // A growth of five hours has to be running before help is asked for it.
        OnServer(x => TimedGrowth.Of(x, GuildAccelerateType.BOX_UPGRADE)!.Start(x, 5 * 3600));
        Manager.RequestAccelerateEachother(GuildAccelerateType.BOX_UPGRADE);
        Game.Until(() => Manager.IfUserTodayHadAccelerateType(GuildAccelerateType.BOX_UPGRADE));
        Manager.GetAccelerateInfoAndShowUI();
        var dialog = Game.WaitFor<GuildAccelerateUIDialog>();
        // His own request stands last in the set. The loop below relies on that when it leaves out
        // the last one.
        Assert.True(Manager.Guild_Accelerate_Set.Last().IsSelf() && Manager.Show_Accelerate_Reddot);
        // ToList copies the requests first, so helping may change the set while the loop runs.
        foreach (var request in Manager.Guild_Accelerate_Set.SkipLast(1).ToList())
        {
            Tap(dialog, $"Request_{request.Key}/Button_HelpOther");
            DismissAward();
            Assert.True(IsOn(dialog, $"Request_{request.Key}/Image_Helped"));
        }
        Assert.False(Manager.Show_Accelerate_Reddot);

        // Help of the same five hours that were started uses up the whole growth, so the request
        // no longer counts and the wait can end.
        OnServer(x => TimedGrowth.Of(x, GuildAccelerateType.BOX_UPGRADE)!.Help(x, 5 * 3600));
        Game.Until(() => !Manager.IfUserTodayHadAccelerateType(GuildAccelerateType.BOX_UPGRADE));
    }

    [Fact]
    public void A_lost_claim_is_paid_once_and_monday_brings_a_new_task_ten_claims_and_more_to_buy()
    {
        Join();
        StartBeforeMidnight(7);
        Manager.PullTaskData(null);
        var dialog = Game.WaitFor<GuildTaskUIDialog>();
        var first = GuildTaskConfig.Get(Manager.Guild_Id_2_Task_Dic[1].Guild_Task_Id)!;
        // Reports the first task's deed on the server with the amount its config asks for, which
        // completes it and lights the dot.
        OnServer(x => x.Did(GuildDeedRow.Get(first.id).Goal.Deed, first.param));
        Game.Until(() => Manager.Show_Task_RedDot);
        Tap(dialog, "Btn_BuyTaskTime");
        var purchase = Game.WaitFor<GuildBuyTaskTimeUIDialog>();
        // One press of add raises the purchase from one claim to two, so the limit goes from 10 to
        // 12.
        Tap(purchase, "Btn_add");
        Tap(purchase, "Btn_Buy");
        Game.Until(() => IsOn(dialog, "Task_1/Button_GetReward"));

        // Read before the claim, so that a second payment after the lost answer would show in the
        // sum.
        var merits = Money(MoneyType.GuildCtr);
        Wire.Lose(ServerApi.SERVER_API_GUILD_GET_TASK_REWARD);
        Tap(dialog, "Task_1/Button_GetReward");
        DismissAward();
        // Ten claims and two bought make 12, and one is used: 11/12. The merits must have risen by
        // exactly one reward.
        Assert.Equal((merits + first.Reward_Thing!.Count, "11/12", true), (Money(MoneyType.GuildCtr), Game.TextOf(dialog, "Text_RemainTaskTime"), IsOn(dialog, "Task_1/Txt_CountDown")));
        // Carries the clock over midnight. Yesterday's bought claims lapse and the used one
        // returns, hence 10/10.
        Time.Advance(25);
        Game.Until(() => IsOn(dialog, "Task_1/Button_Go") && Game.TextOf(dialog, "Text_RemainTaskTime") == "10/10");

        Tap(dialog, "Btn_BuyTaskTime");
        // Bought without pressing add this time, so a single claim comes on top: 10 + 1 = 11. The
        // window object from the first purchase is used again.
        Tap(purchase, "Btn_Buy");
        Game.Until(() => Top == nameof(GuildTaskUIDialog) && Game.TextOf(dialog, "Text_RemainTaskTime") == "11/11", 3, "The bought claim");
    }

    [Fact]
    public void A_ware_is_sold_out_until_midnight_and_one_tap_takes_all_gifts()
    {
        Join();
        StartBeforeMidnight(1);
        Manager.PullWelfareDatas();
        var basket = Game.WaitFor<GuildWelfareUIDialog>();
        Tap(basket, "Button_GetReward");
        DismissAward();
        // The dot must go out and the sign appear together once the gift is taken.
        Assert.Equal((false, true), (Manager.Show_Welfare_Reddot, IsOn(basket, "Txt_RewardedSign")));
        Tap(basket, "Button_close");

        Manager.PullShopData();
        var stall = Game.WaitFor<GuildShopUIDialog>();
        Tap(stall, "Ware_2/Button_buy");
        Tap(Game.WaitFor<GuildShopBuyProductUIDialog>(), "Button_buy");
        DismissAward();
        Assert.True(IsOn(stall, "Ware_2/panel_sold_out"));
        // Past midnight the same ware must offer its buy button again, in the window that stayed
        // open.
        Time.Advance(25);
        Game.Until(() => IsOn(stall, "Ware_2/Button_buy"));
    }

    [Fact]
    public void What_he_has_paid_for_at_the_board_and_the_stall_shows_even_if_the_answer_was_lost()
    {
        Join();
        Manager.PullTaskData(null);
        var board = Game.WaitFor<GuildTaskUIDialog>();
        // The ids are kept from before the refresh, to be compared with those after it.
        var tasks = Tasks();
        Tap(board, "Btn_Refresh");
        TapInVain(ServerApi.SERVER_API_GUILD_BUY_REFRESH_ALL_TASKS, Game.WaitFor<CommonConfirmUIDialog>(), "Button_confirm");
        // The board must show other tasks although the answer to the paid refresh never came.
        Game.Until(() => !Tasks().SequenceEqual(tasks));
        Tap(board, "Btn_BuyTaskTime");
        TapInVain(ServerApi.SERVER_API_GUILD_BUY_TASK_REWARD_TIMES, Game.WaitFor<GuildBuyTaskTimeUIDialog>(), "Btn_Buy");
        Game.Until(() => Top == nameof(GuildTaskUIDialog) && Game.TextOf(board, "Text_RemainTaskTime") == "11/11");

        Manager.PullShopData();
        var stall = Game.WaitFor<GuildShopUIDialog>();
        Tap(stall, "Ware_2/Button_buy");
        TapInVain(ServerApi.SERVER_API_GUILD_BUY_SHOP_ITEM, Game.WaitFor<GuildShopBuyProductUIDialog>(), "Button_buy");
        Game.Until(() => IsOn(stall, "Ware_2/panel_sold_out"));

        // Builds a new list at each call, so the earlier ids stay as they were when the manager's
        // dictionary changes.
        static List<int> Tasks() => [.. Manager.Guild_Id_2_Task_Dic.Values.Select(x => x.Guild_Task_Id)];
    }

    [Fact]
    public void A_linked_account_stays_linked_and_sharing_copies_a_sentence()
    {
        Start();
        Tap(Scene, "MainMenu_socialcenter/Button_icon");
        var dialog = Game.WaitFor<SocialCenterUIDialog>();
        Tap(dialog, "button_bind");
        Tap(Game.WaitFor<CommonConfirmUIDialog>(), "Button_confirm");
        Tap(dialog, "button_claim");
        DismissAward();
        Tap(dialog, "Toggle_ShareAward");
        foreach (var button in new[] { "button_share", "button_praise" })
        {
            Tap(dialog, button);
            DismissAward();
            Assert.True(IsOn(dialog, button + "_rewarded"));
        }
        // Checked after both buttons, so the clipboard must still hold the sentence at the end.
        Assert.Equal(Lang.Get("SOCIAL_SHARE_SENTENCE"), Device.Clipboard);

        // A second start shows that the link was kept by the server and that the rewards taken
        // leave no dot behind.
        Start();
        Assert.Equal((false, false), (User.Instance.Is_Visitor, SocialManager.Instance.ShowReddot()));
    }

    /// <summary>
    /// Starts twice. The first start gives the server a player to work on, and the second lets the
    /// client begin with the opened guild function and the grown level. The result of Guild.All is
    /// dropped; it is called for its effect.
    /// </summary>
    void Join()
    {
        Start(GROWN);
        OnServer(x =>
        {
            x.Open(FunctionType.GUILD);
            Growing.To(x, new(GROWN));
            Guild.All(x);
        });
        Start();
    }

    /// <summary>
    /// Game.OnServer expects a function with a result, so this wraps plain work and returns a value
    /// that nobody reads.
    /// </summary>
    void OnServer(Action<Player> work) => Game.OnServer(player =>
    {
        work(player);
        return true;
    });
}
