/*
 * Buys cards, the battle pass and the level funds through their dialogs and checks payment, daily
 * claims, red dots and the end of a card. Most tests share one course: open a dialog, pay, dismiss
 * what pops up, note the balance, claim, and compare the exact difference. Answers are lost on
 * purpose at some claims, and the exact sums then show that the reward came once.
 * StartBeforeMidnight followed by a step of 21 carries a running card over a midnight. Open,
 * Dismiss, Give and Attack are the shared steps, and Attack also asserts that client and server
 * agree.
 */
using System.Linq;
using Corvel;
using Engine;
using Microsoft.Data.Sqlite;
using Server;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

public sealed class CardsAndPasses : Adventuring
{
    static CardPrivilegeManager Cards => CardPrivilegeManager.Instance;
    static CardIronsmithWeeklyManager Smith => CardIronsmithWeeklyManager.Instance;

    [Fact]
    public void The_year_card_is_celebrated_pays_daily_and_strengthens_up_to_its_last_midnight()
    {
        Start(3);
        var plain = Attack();
        var dialog = Open<CardPrivilegeUIDialog>("MainMenu_card");
        Tap(dialog, "Btn_YearBuy");
        // The answer to the card's own pull is lost just before paying, and still the celebration,
        // the award and the added strength have to arrive.
        Wire.Lose(ServerApi.SERVER_API_CARD_PRIVILEGE_PULL_DATA_V104);
        Game.Pay();
        Dismiss<CardPrivilegeUnlockUIDialog>();
        Dismiss<CommonAwardItemUIDialog>();
        Assert.True(Attack() >= plain + 500);
        var diamonds = Money(MoneyType.Diamond);
        Wire.Lose(ServerApi.SERVER_API_CARD_PRIVILEGE_GET_EVERYDAY_REWARD_V104);
        Game.Expect("get_everyday_reward");
        Tap(dialog, "Btn_YearClaim");
        Dismiss<CommonAwardItemUIDialog>();
        // Exactly 100 more, although the answer was lost, means that the claim paid once. The
        // month card stays on offer beside the year card.
        Assert.Equal((diamonds + 100, true, true), (Money(MoneyType.Diamond), IsOn(dialog, "Btn_YearClaimed"), IsOn(dialog, "Btn_MonthBuy")));
        var is_paid = false;
        // With the year card the reward callback has to come within half a second, without an
        // advertisement being played to its end.
        GameAdManager.Instance.ShowAd("a", () => is_paid = true, null);
        Assert.True(Game.Screen.RunUntil(() => is_paid, 0.5f));

        StartBeforeMidnight(365);
        // On the last day the card still counts as one day and can be claimed. Once midnight has
        // passed, the attack must return to exactly the value noted before the purchase.
        Assert.Equal((1, true), (Cards.GetYearCardRemainDay(), Cards.CanClaimYearEverydayReward()));
        Time.Advance(21);
        Game.Until(() => !Cards.IsYearCard());
        Assert.Equal(plain, Attack());
    }

    [Fact]
    public void The_smith_is_hired_from_the_automatic_opening_and_leaves_at_his_last_midnight()
    {
        Start(0.05);
        Game.Dialogs.AddPopUp(ChestDelegateUIDialog.Instance);
        Tap(Game.WaitFor<ChestDelegateUIDialog>(), "Button_more");
        Tap(ChestDelegateUIDialog.Instance!, "btn_chest_card");
        var dialog = Game.WaitFor<BlackSmithCardUIDialog>();
        Tap(dialog, "Btn_CardBuy");
        Game.Pay();
        Dismiss<CommonAwardItemUIDialog>();
        // Noted after the purchase award is dismissed and before the daily claim, so that the 200
        // belong to the claim alone.
        var chests = Money(MoneyType.Box);
        Tap(dialog, "Btn_CardClaim");
        Dismiss<CommonAwardItemUIDialog>();
        Assert.Equal((chests + 200, 7, true), (Money(MoneyType.Box), Smith.LeftDay(), IsOn(dialog, "Btn_CardClaimed")));

        StartBeforeMidnight(7);
        Assert.Equal((true, true), (Smith.IsIronsmithCard(), Smith.CanGetReward()));
        Time.Advance(21);
        Game.Until(() => !Smith.CanGetReward(), what: "The badge's end");
        Assert.False(Smith.IsIronsmithCard());
    }

    [Fact]
    public void A_fishing_card_that_is_given_shows_in_its_open_dialog()
    {
        Start(3);
        // The dialog is opened from the callback of the pull, so the card record is there before
        // the dialog reads it.
        CardCommonManager.Instance.PullCardData(UserCardType.FISH_MONTHLY, () => Game.Dialogs.AddPopUp(FishMonthlyCardUIDialog.Instance));
        var dialog = Game.WaitFor<FishMonthlyCardUIDialog>();
        Assert.True(IsOn(dialog, "Btn_CardBuy"));
        // The card is given on the server while the dialog stays open. Nothing is tapped or
        // reopened afterwards, so the dialog must change by itself.
        Give("29#1001#1");
        Game.Until(() => IsOn(dialog, "Btn_CardClaim"));
        Assert.Equal("Days left: 30", Game.TextOf(dialog, "txt_card_left_day"));
    }

    [Fact]
    public void The_fishing_card_is_refused_until_fishing_opens_then_bought_and_pays_daily()
    {
        Start(Server.Age.Of(30).Days);
        Game.Purchase(2001, 1001);
        Assert.Equal(Lang.Get(nameof(ResultCode.FuncLock)), Game.Toast);
        // OpenFishing runs while the server is down, so the server that starts next reads the
        // altered state. The new Start then lets the client fetch it.
        Game.RestartServer(OpenFishing);
        Start();
        Game.Dialogs.AddPopUp(FishMonthlyCardUIDialog.Instance);
        var (dialog, diamonds, updates) = (Game.WaitFor<FishMonthlyCardUIDialog>(), Money(MoneyType.Diamond), 0);
        ClientEventManager.Instance.Attach(ClientEventDef.COMMON_CARD_UPDATE, _ => updates++);
        Tap(dialog, "Btn_CardBuy");
        // The button is dead as soon as the order is begun, before anything is paid, so a second
        // tap cannot begin another.
        Assert.False(dialog.c_btn_cardbuy.Interactable);
        Game.Pay();
        WatchAward();
        Assert.Equal((2, 0), (updates, Asked(ServerApi.SERVER_API_COMMON_CARD_PULL_DATA))); // the synced record, and the push
        Tap(dialog, "Btn_CardClaim");
        WatchAward();
        Assert.Equal((diamonds + 120, true), (Money(MoneyType.Diamond), IsOn(dialog, "Btn_CardClaimed")));

        StartBeforeMidnight(1);
        // Today's reward is already claimed, so no badge shows. After midnight both the claim
        // button and the badge have to be back.
        Assert.False(FishManager.Instance.IsReddotShow(FishReddotType.FISH_CARD));
        CardCommonManager.Instance.PullCardData(UserCardType.FISH_MONTHLY, () => Game.Dialogs.AddPopUp(FishMonthlyCardUIDialog.Instance));
        dialog = Game.WaitFor<FishMonthlyCardUIDialog>();
        Time.Advance(21);
        Game.Until(() => IsOn(dialog, "Btn_CardClaim"));
        Assert.True(FishManager.Instance.IsReddotShow(FishReddotType.FISH_CARD));

        void WatchAward()
        {
            // This award closes by itself, unlike those passed to Dismiss, so the helper only
            // waits until the card dialog is on top again.
            Game.WaitFor<CommonAwardItemAutoUIDialog>();
            Game.Until(() => Top == nameof(FishMonthlyCardUIDialog));
        }

        void OpenFishing()
        {
            // Without pooling the connection really closes when it is disposed, and no handle
            // stays on the file when the server opens it again.
            using var file = new SqliteConnection($"Data Source={Game.Folder}/server.db;Pooling=False");
            file.Open();
            // The path $.States[#] names the place behind the last element, so the pair is
            // appended and the entries already there stay as they are.
            using var command = new SqliteCommand("UPDATE states SET json = json_insert(json, '$.States[#]', json_array(27, 2)) WHERE feature = 'FunctionState'", file);
            command.ExecuteNonQuery();
        }
    }

    [Fact]
    public void A_bought_pass_unlocks_its_column_and_a_lost_claim_does_not_leave_it_lit()
    {
        Start(3);
        var dialog = Open<BattlePassUIDialog>("MainMenu_BattlePass");
        var step = $"Step_{BattlePassManager.Instance.GetDueId()}"; // it opens there
        Assert.True(IsOn(dialog, $"{step}/item_silver_1/Image_locked"));
        Game.Purchase(901, 1); // as after a new start: no offer was opened
        Assert.Equal("Silver pass", Game.TextOf(Game.WaitFor<BattlePassUnlockUIDialog>(), "text_name"));
        Dismiss<BattlePassUnlockUIDialog>();
        Dismiss<CommonAwardItemUIDialog>();
        var diamonds = Money(MoneyType.Diamond);
        Tap(dialog, $"{step}/item_silver_1/Button_bg");
        Dismiss<CommonAwardItemUIDialog>();
        // One tap on a single step collects the silver award of all steps reached so far, which is
        // why the sum is compared and the red dot must be out.
        Assert.Equal((diamonds + DueDiamonds(), false), (Money(MoneyType.Diamond), BattlePassManager.Instance.ShowRedDot()));

        Tap(dialog, "button_gold");
        Tap(Game.WaitFor<CommonFundConfirmUIDialog>(), "Purchase_Button");
        Game.Pay();
        Dismiss<BattlePassUnlockUIDialog>();
        Dismiss<CommonAwardItemUIDialog>();
        Wire.Lose(ServerApi.SERVER_API_BATTLE_PASS_PICK_AWARD);
        Tap(dialog, $"{step}/item_gold_1/Button_bg");
        Dismiss<CommonAwardItemUIDialog>();
        // The tap was on the first gold item, yet the second is marked as rewarded too, although
        // the answer to the claim was lost.
        Assert.Equal((false, true), (BattlePassManager.Instance.ShowRedDot(), IsOn(dialog, $"{step}/item_gold_2/Image_Rewarded")));

        // Adds the first silver award of each step up to the highest reached: with GetMaxId at 3,
        // steps 1, 2 and 3. The sum is compared with diamonds, so those awards have to be
        // diamonds.
        static long DueDiamonds() => BattlePassConfig.Manager.ConfigMap.Values.Where(x => x.id <= BattlePassManager.Instance.GetMaxId()).Sum(x => x.Silver_Award_1!.Count);
    }

    /// <summary>
    /// Adds the first paid reward of the fund's steps up to and including the highest that can be
    /// claimed. It needs at least one such step, because the result of GetMaxCanRewardCfg is used
    /// without a null check.
    /// </summary>
    static long DueDiamonds(LevelFundType fund) =>
        LevelFundConfig.Manager.GetCfgsByType(fund)!.Where(x => x.id <= LevelFundConfig.Manager.GetMaxCanRewardCfg(fund)!.id).Sum(x => x.Advance_Thing_Reward[0].Count);

    [Fact]
    public void A_fund_opens_at_the_reached_step_and_pays_all_steps_once_bought()
    {
        Start(30);
        var dialog = Open<FundRoleLevelUIDialog>("MainMenu_level_fund_role");
        // Before the fund is bought, tapping a paid step's claim leads to the purchase dialog
        // instead of a reward.
        Tap(dialog, "Step_113/Button_AdvClaim");
        Tap(Game.WaitFor<CommonFundConfirmUIDialog>(), "Purchase_Button");
        Game.Pay();
        Dismiss<CommonAwardItemUIDialog>();
        // Buying the role fund lights its own badge and leaves that of the chest fund dark.
        Assert.Equal((true, false), (LevelFundManager.Instance.IfShowReddot(LevelFundType.Role_Level), LevelFundManager.Instance.IfShowReddot(LevelFundType.Box_Level)));
        var diamonds = Money(MoneyType.Diamond);
        Tap(dialog, "Step_113/Button_Claim");
        Dismiss<CommonAwardItemUIDialog>();
        // Step 112 was never tapped. It is marked because the claim on 113 covers the earlier
        // steps as well.
        Assert.Equal((diamonds + DueDiamonds(LevelFundType.Role_Level), true, true), (Money(MoneyType.Diamond), IsOn(dialog, "Step_112/obj_rewarded"), IsOn(dialog, "Button_AlreadyPurcharse")));
    }

    [Fact]
    public void The_chest_fund_pays_for_chest_levels_and_a_lost_claim_does_not_leave_it_lit()
    {
        Start(30);
        var dialog = Open<FundChestLevelUIDialog>("MainMenu_level_fund_box");
        // The step comes from the configuration, so the test follows the chest level that Start
        // has produced and needs no fixed number.
        var step = LevelFundConfig.Manager.GetMaxCanRewardCfg(LevelFundType.Box_Level)!.id;
        Tap(dialog, "Button_Purcharse");
        Tap(Game.WaitFor<CommonFundConfirmUIDialog>(), "Purchase_Button");
        Game.Pay();
        Dismiss<CommonAwardItemUIDialog>();
        var diamonds = Money(MoneyType.Diamond);
        Wire.Lose(ServerApi.SERVER_API_LEVEL_FUND_GET_AWARD);
        Tap(dialog, $"Step_{step}/Button_Claim");
        Dismiss<CommonAwardItemUIDialog>();
        Assert.Equal((diamonds + DueDiamonds(LevelFundType.Box_Level), true), (Money(MoneyType.Diamond), IsOn(dialog, $"Step_{step}/obj_rewarded")));
        Assert.False(LevelFundManager.Instance.IsUnlockAdvance(LevelFundType.Role_Level));
    }

    [Fact]
    public void Links_lead_to_cards_pass_and_funds_and_the_bonus_leads_to_the_daily_packs()
    {
        Start(30);
        (int Link, string Dialog)[] links =
            [(18, nameof(CardPrivilegeUIDialog)), (21, nameof(BattlePassUIDialog)), (43, nameof(FundChestLevelUIDialog)), (44, nameof(FundRoleLevelUIDialog))];
        // The loop closes nothing between two links, so each dialog has to come out on top by the
        // navigation alone.
        foreach (var (link, dialog) in links)
        {
            UINavigationManager.Instance.Navigation(link, true);
            Game.Until(() => Top == dialog, what: dialog);
            Rest(1);
        }
        Game.Dialogs.RemoveAllPopUp();
        ChargeAdditionManager.Instance.OpenUIDialog();
        Tap(Game.WaitFor<ChargeAdditionUIDialog>(), "ScrollView_list_addition/Button_Go");
        Game.WaitFor<SpecialGiftUIDialog>();
    }

    /// <summary>Client and server must agree on it.</summary>
    float Attack()
    {
        // The rest lets client and server settle. Then the server's own calculation, the client's
        // property and the text on the main bar must give the same attack. A difference fails
        // here, inside the helper, whichever test called it.
        Rest(1);
        var attack = Game.OnServer(x => Strength.Of(x).GetProperty(GameProperty.ATTACK));
        Assert.Equal(attack, User.Instance.Property_Manager!.GetProperty(GameProperty.ATTACK));
        Assert.Equal(NumberText.Of(attack), Game.TextOf(Find(Scene, "MainPropertyBar_attack"), "Text_value"));
        return attack;
    }

    void Give(string things) => Game.OnServer(player =>
    {
        player.GiveSilently(things);
        return true;
    });

    T Open<T>(string menu) where T : UITemplate
    {
        // The entries lie inside the welfare menu, so that has to be opened before the entry can
        // be tapped.
        Tap(Scene, "MainMenu_welfare_parent/Button_icon");
        Tap(Scene, menu + "/Button_icon");
        return Game.WaitFor<T>();
    }

    /// <summary>
    /// Calls must follow the order in which the dialogs appear: with a pass or a year card first
    /// the unlocking, then the award. The rest before the tap gives the dialog time to stand, and
    /// the one after it makes room for the next.
    /// </summary>
    void Dismiss<T>() where T : UITemplate
    {
        Game.WaitFor<T>();
        Rest(1.5f);
        Game.TapDark();
        Rest(0.5f);
    }
}
