/*
 * Plays through the packs a player can buy or claim outside the shop and checks what each pays,
 * when it shows and when it goes. StartAt and Reach bring a hero to a level through gifts, and
 * TakeAward closes the award that follows a purchase. The tests then read menu entries, badges and
 * balances on the hero page. Expiry is tested by moving the time to shortly before a limit and
 * then past it. Lost or held answers show that a reward is paid once and that a late reply opens
 * nothing.
 */
using System.Linq;
using System.Threading.Tasks;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>Welcome gift, special packs, offers, the flying parcel and codes, reached by taps.</summary>
public sealed class GiftPacks : Adventuring
{
    const int DAY = GameConst.DAY_SECONDS;

    /// <summary>
    /// Looked up at each use, so after a new Start it gives the new scene's page. Dialogs kept in
    /// variables do not follow and must be fetched again.
    /// </summary>
    static MainPageHeroUITpl Hero => Scene.GetPage<MainPageHeroUITpl>(FunctionType.HERO)!;

    void Reach(int level)
    {
        // The server works out what this player still needs for the level. The wait is for exactly
        // that level, so a gift too large would fail as surely as one too small.
        Gifts.Send(Game.OnServer(player => LevelCost.UpTo(player, level)));
        Game.Until(() => User.Instance.Level == level);
        Rest(1);
    }

    /// <summary>A hero who has seen all that opened on his way.</summary>
    void StartAt(int level)
    {
        Start();
        Time.Advance(2); // the first eight days begin after his first second
        Reach(level);
        Game.Celebrate();
        Game.Dialogs.RemoveAllPopUp();
        Rest(1);
    }

    void TakeAward()
    {
        Game.WaitFor<CommonAwardItemUIDialog>();
        Rest(3);
        // After three seconds the award must still be on top: it waits for the tap, and nothing
        // has covered it.
        Assert.Equal(nameof(CommonAwardItemUIDialog), Top);
        Game.TapDark();
        Rest(1);
    }

    SpecialGiftUIDialog OpenSpecialGifts()
    {
        Tap(Hero, "MainMenu_welfare_parent/Button_icon");
        Tap(Hero, "MainMenu_special_gift/Button_icon");
        return Game.WaitFor<SpecialGiftUIDialog>();
    }

    [Fact]
    public void The_welcome_gift_opens_at_level_six_and_leads_through_award_and_weapon_to_the_next_pack()
    {
        StartAt(5);
        Assert.False(IsOn(Hero, "MainMenu_newbie"));
        // Level 6 is reached by opening chests as a player would. The limit of 100 ends the loop
        // if no experience comes, and the wait for the gift then fails.
        for (var chest = 0; chest < 100 && User.Instance.Level < 6; chest++)
        {
            Game.Celebrate();
            Tap(Hero, "Button_chest");
            var found = Game.WaitFor<GetEquipmentUIDialog>();
            Tap(found, "Button_change");
            Rest(1);
            // After the change the dialog may still be there with a piece to get rid of, and the
            // sale may ask for confirmation. Neither happens with certainty, so both are only
            // answered when they show.
            if (found.IsShow()) Tap(found, "Button_sell");
            if (Top == nameof(EquipSellConfirmUIDialog)) Tap(EquipSellConfirmUIDialog.Instance!, "Button_confirm");
            Rest(1);
        }
        // Nothing was tapped to open it, so the gift must have come by itself at level 6.
        var gift = Game.WaitFor<NewbieGiftUIDialog>();
        Tap(gift, "Button_buy");
        // While an order is at the till the gift cannot be bought again. Cancelling has to release
        // it, for the loop below begins with the same first pack.
        Assert.False(NewbieGiftManager.Instance.Can_Buy_Newbie);
        Game.AtTill("Button_cancel");

        foreach (var (price, weapon) in new[] { ("Only ¤ 1", "thistle-mace"), ("¤ 3", "crescent-axe"), ("¤ 5", "dawnwing-blade") })
        {
            Rest(2);
            Assert.Equal(price, Game.TextOf(gift, "Text_price"));
            // Being present under the stand is not enough; something below it must really be
            // drawn.
            Assert.Contains(Game.Screen.Drawn, x => x.Transform.IsBelow(Find(gift, "stand")));
            Assert.EndsWith(weapon, Find(gift, "Avatar_root").Child(0).GameObject.Name);
            // Only the last of the three weapons has anything below the weapon node, and for the
            // first two that node must be empty.
            Assert.Equal(weapon == "dawnwing-blade", Find(gift, "weapon").ChildCount > 0);
            Tap(gift, "Button_buy");
            Game.Pay();
            TakeAward();
            var piece = Game.WaitFor<GetEquipmentUIDialog>();
            Tap(piece, "Button_change");
            Rest(2);
            if (piece.IsShow()) Tap(piece, "Button_sell");
        }
        Rest(2);
        // The three conditions are joined by or, so the dialog and both menu entries must be gone
        // after the third pack.
        Assert.False(gift.IsShow() || IsOn(Hero, "MainMenu_newbie") || IsOn(Hero, "MainMenu_newbie_welfare"));
    }

    [Fact]
    public void The_welcome_gift_covers_no_dialog_and_moves_among_the_gifts_after_eight_days()
    {
        StartAt(5);
        // Opened before level 6 is reached, so the gift finds a dialog in its way and has to make
        // do with its badge.
        Game.Dialogs.AddPopUp(GiftCodeUIDialog.Instance);
        Reach(6);
        Assert.Equal(nameof(GiftCodeUIDialog), Top);
        Assert.True(IsLit(Hero, "MainMenu_newbie/Image_red_dot"));
        Assert.StartsWith("7", Game.TextOf(Find(Hero, "MainMenu_newbie"), "Text_time"));

        // Moves the time to 60 seconds before eight days have passed since the player was created.
        // The entry must still be there, and the next 60 take it away.
        Time.Advance(User.Instance.Create_Time + 8 * DAY - TimeUtil.Now - 60);
        Rest(1);
        Assert.True(IsOn(Hero, "MainMenu_newbie"));
        Time.Advance(60); // before the player's eyes
        Rest(1);
        Assert.False(IsOn(Hero, "MainMenu_newbie"));
        Start();
        Game.Dialogs.RemoveAllPopUp();
        Assert.False(IsOn(Hero, "MainMenu_newbie"));
        Tap(Hero, "MainMenu_welfare_parent/Button_icon");
        Assert.True(IsLit(Hero, "MainMenu_newbie_welfare/Image_red_dot"));
        Tap(Hero, "MainMenu_newbie_welfare/Button_icon");
        Game.WaitFor<NewbieGiftUIDialog>();
        Rest(1);
        // Having looked at the gift is enough to put out the badge; nothing was bought.
        Assert.False(IsLit(Hero, "MainMenu_newbie_welfare/Image_red_dot"));
    }

    [Fact]
    public void Special_packs_are_claimed_and_bought_and_midnight_fills_the_open_dialog_anew()
    {
        Start(grown: 3);
        Game.Until(() => IsLit(Hero, "MainMenu_special_gift/Image_red_dot"));
        var gifts = OpenSpecialGifts();
        var chests = Money(MoneyType.Box);
        Assert.True(IsOn(gifts, "ToggleWeeklyUITpl/UI_RedDot"));
        Tap(gifts, "Pack0/Button_Special");
        TakeAward();
        Tap(gifts, "Pack1/Button_Special");
        Game.Pay();
        TakeAward();
        // The 170 chests are those of the free pack and the paid one together. Once a single paid
        // pack is gone, the button for buying all goes too.
        Assert.Equal((chests + 170, true, false), (Money(MoneyType.Box), IsOn(gifts, "Pack1/text_SellOut"), IsOn(gifts, "Button_BuyAll")));

        Tap(gifts, "ToggleWeeklyUITpl/Button_click");
        Assert.Equal((false, true), (IsOn(gifts, "Pack0/paid_mark"), IsOn(gifts, "Pack1/paid_mark")));
        Tap(gifts, "Pack0/Button_Special");
        TakeAward();
        Assert.False(IsLit(Hero, "MainMenu_special_gift/Image_red_dot"));

        Tap(gifts, "ToggleDailyUITpl/Button_click");
        // Stops 30 seconds before the daily refresh. The later step of 40 ends 10 seconds past it,
        // with the dialog open.
        Time.Advance(UserSpecialGiftManager.Instance.Daily_Refresh_Time - TimeUtil.Now - 30);
        Start(grown: 3);
        gifts = OpenSpecialGifts();
        Assert.False(IsOn(gifts, "Button_BuyAll"));
        Tap(gifts, "ToggleWeeklyUITpl/Button_click");
        Time.Advance(40);
        Game.Until(() => IsOn(gifts, "ToggleDailyUITpl/UI_RedDot"), 60);
        Assert.True(IsOn(gifts, "panel_Weekly")); // the new day does not turn the page
        Tap(gifts, "ToggleDailyUITpl/Button_click");
        Game.Until(() => IsOn(gifts, "Button_BuyAll"), 60);
        Tap(gifts, "Button_BuyAll");
        Game.Pay();
        TakeAward();
        // Buying all covers the three paid packs. Pack 0 is the free one and stays to be claimed.
        Assert.Equal([false, true, true, true], Enumerable.Range(0, 4).Select(x => IsOn(gifts, $"Pack{x}/text_SellOut")));
    }

    [Fact]
    public void The_link_to_the_month_shows_its_packs_and_a_lost_answer_pays_once()
    {
        Start(grown: 3);
        UINavigationManager.Instance.Navigation((int)UINavigationType.Nav_Special_Gift_Month, true);
        var gifts = Game.WaitFor<SpecialGiftUIDialog>();
        Assert.Equal(["4,000", "40"], Counts(gifts, "content_monthly_gift/Pack1"));
        Assert.False(IsOn(gifts, "ToggleDailyUITpl/pane_lselected") || IsOn(gifts, "ToggleWeeklyUITpl/pane_lselected"));

        Wire.Lose(ServerApi.SERVER_API_BUY_MONTHLY_SPECIAL_GIFT);
        Game.Expect("buy_monthly_gift");
        var chests = Money(MoneyType.Box);
        Tap(gifts, "Pack0/Button_Special");
        TakeAward();
        Assert.Equal((true, chests + 200), (IsOn(gifts, "content_monthly_gift/Pack0/text_SellOut"), Money(MoneyType.Box)));
    }

    [Fact]
    public void An_offer_shows_itself_pages_to_the_one_before_and_leaves_when_bought_or_over()
    {
        StartAt(20);
        Reach(21);
        Game.Until(CustomGiftManager.Instance.IsShow);
        Time.Advance(DAY + 60);
        Start();
        Game.Dialogs.RemoveAllPopUp();
        Reach(41);
        Game.Celebrate();
        // The check for dialogs that open by themselves is started by hand here, after the
        // celebrations are out of the way.
        AutoPopUpCheckManager.Instance.Check();
        var offers = Game.WaitFor<CustomGiftUIDialog>();
        Rest(1);
        Assert.Equal(("Milestone Pack", 2), (Game.TextOf(offers, "Text_name"), Find(offers, "Panel_indicator").ChildCount));
        Tap(offers, "Button_prev");
        // The older offer has been running for a day and a minute and still has 23 hours and some
        // minutes left, which fits a life of two days.
        Assert.StartsWith("23:", Game.TextOf(offers, "time_buy"));

        var diamonds = Money(MoneyType.Diamond);
        Tap(offers, "Button_buy");
        Game.Pay();
        TakeAward();
        // One offer is left after the purchase, so there is nothing to page through and the page
        // panel goes.
        Assert.Equal((diamonds + 150, false), (Money(MoneyType.Diamond), IsOn(offers, "Panel_page")));

        // he leaves before the server has said that he can buy it
        var slow = new TaskCompletionSource();
        // Holding the call fixes the order of events: buy, close, and only then the reply. No
        // payment sheet may open after that.
        Wire.Hold(ServerApi.SERVER_API_CUSTOM_GIFT_BUY_CHECK, slow.Task);
        Game.Tap(offers, "Button_buy");
        Game.Tap(offers, "Button_close");
        slow.SetResult();
        Rest(1);
        Assert.Null(Till.Instance.Sheet);
        Game.Dialogs.AddPopUp(offers);
        Rest(1);

        // one that the server does not make any more
        CustomGiftManager.Instance.Config_List[0].Gift_Id = 99;
        Tap(offers, "Button_buy");
        Assert.Equal((Lang.Get("SpecialGiftNotExist"), null), (Game.Toast, Till.Instance.Sheet));

        // one that comes while he reads the others does not greet him after them
        CustomGiftManager.Instance.OnTrigger(new() { trigger_id = 4, config = new() { custom_gifts = [Ending(4, 60)] } });
        Tap(offers, "Button_close");
        Game.Celebrate();
        Rest(1);
        Assert.Equal("", Top);
        Game.Dialogs.AddPopUp(offers);

        CustomGiftManager.Instance.OnTrigger(new() { config = new() { custom_gifts = [Ending(1, 3), Ending(2, 9), Ending(3, 0)] } });
        Time.Advance(5);
        Rest(5);
        // The new offers replace the old list. The third has no time left and is not taken in,
        // while the first, over after 3 seconds, is still listed beside the second.
        Assert.Equal([1, 2], CustomGiftManager.Instance.Config_List.Select(x => x.Gift_Id));
        Time.Advance(6);
        Rest(7);
        // Five and six seconds make eleven, so the offer of nine is over as well. With none left
        // running, the dialog closes and its menu entry goes.
        Assert.False(offers.IsShow() || IsOn(Hero, "MainMenu_custom_gift"));

        // The end counts from the moment of the call, so the offers have to be made right before
        // they are triggered.
        static MsgCustomGift Ending(int id, int seconds) => new() { gift_id = id, end_time = TimeUtil.Now + seconds, bg_id = 1 };
    }

    [Fact]
    public void A_parcel_flies_in_waits_over_a_new_start_and_a_lost_answer_pays_it_once()
    {
        StartAt(5);
        Time.Advance(180);
        Game.Until(() => IsOn(Scene, "Obj_GiftOnline"));
        // The parcel was not taken before this new start, and it has to be offered again without
        // further waiting.
        Start();
        Game.Until(() => IsOn(Scene, "Obj_GiftOnline"));
        var chests = Money(MoneyType.Box);
        Watch();
        TakeAward();
        Assert.Equal((chests + 30, false, false), (Money(MoneyType.Box), IsOn(Scene, "Obj_GiftOnline"), Game.Dialogs.IsAnyDialogDisplaying()));

        // The 900 seconds pass in three steps, with a rest after each in which the game can run.
        for (var i = 0; i < 3; i++)
        {
            Time.Advance(300);
            Rest(1);
        }
        Game.Until(() => IsOn(Scene, "Obj_GiftOnline"));
        Wire.Lose(ServerApi.SERVER_API_GIFT_ONLINE_REWARD);
        Game.Expect("gift_online");
        Watch();
        TakeAward();
        // The first parcel brought 30 and this one 20. More than 50 would mean that the lost
        // answer had paid twice.
        Assert.Equal((chests + 50, false), (Money(MoneyType.Box), IsOn(Scene, "Obj_GiftOnline")));
        // Asks for a parcel when none is waiting. The request is refused with a message, and the
        // chests stay as they were.
        GiftOnlineManager.Instance.GetOnlineGift();
        Rest(1);
        Assert.Equal((Lang.Get("RewardOnlineGiftIllegal"), chests + 50, false), (Game.Toast, Money(MoneyType.Box), IsOn(Scene, "Obj_GiftOnline")));

        void Watch()
        {
            // The parcel needs time to fly in before its button can be tapped.
            Rest(7);
            Tap(Scene, "Btn_GiftOnline");
            Tap(Game.WaitFor<GiftOnlineUIDialog>(), "btn_Claim");
        }
    }

    [Fact]
    public void A_code_brings_its_award_and_the_wings_gift_names_what_the_wings_have_cost()
    {
        Start();
        Game.Dialogs.AddPopUp(GiftCodeUIDialog.Instance);
        var codes = Game.WaitFor<GiftCodeUIDialog>();
        Tap(codes, "btn_use");
        // An empty field is turned away by the client itself, so no request is counted.
        Assert.Equal((Lang.Get("GIFT_CODE_EMPTY"), 0), (Game.Toast, Asked(ServerApi.SERVER_API_GIFT_CODE_EXCHANGE)));
        // The code is typed with a blank in front and must still bring its award.
        Find(codes, "Input_giftcode").Get<TextInput>()!.Text = " sprig";
        var chests = Money(MoneyType.Box);
        Tap(codes, "btn_use");
        TakeAward();
        Assert.Equal(chests + 100, Money(MoneyType.Box));

        // The wings are added to the list of the client's manager only, which works because it
        // hands out its own list. The server's record is not touched.
        UserWingsManager.Instance.GetUnlockedWingsList().AddRange([GameProperty.IGNORE_CRIT, GameProperty.IGNORE_DODGE]);
        Game.Dialogs.AddPopUp(WingsGiftUIDialog.Instance);
        var wings = Game.WaitFor<WingsGiftUIDialog>();
        Assert.Equal(("600", "¤ 12"), (Game.TextOf(wings, "text_return_diamond"), Game.TextOf(wings, "Text_price")));
        Tap(wings, "Button_buy");
        Game.Pay();
        // The payment ends in a refusal, and the pack must remain on offer.
        Assert.Equal((Lang.Get("FuncLock"), true), (Game.Toast, OnceSpecialGiftManager.Instance.IfCanBuy(OnceSpecialGiftType.WINGS_GIFT)));
    }
}
