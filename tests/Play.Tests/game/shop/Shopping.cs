/*
 * Tests buying with diamonds and with money, from the shop's shelves to delivery, and then the
 * loyalty bonus. OrderDiamonds brings an order as far as the payment sheet, and each test decides
 * there whether it is cancelled, paid, cut off by a restart or left without an answer. Thanks then
 * waits for the order to finish and counts the messages of success, while the balance shows how
 * often goods were delivered. The request count of TILL tells whether the order reached the server
 * at all.
 */
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text.Json.Nodes;
using Corvel;
using Engine;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>The stall, the till with all that can happen to an order, and the loyalty bonus.</summary>
public sealed class Shopping : Adventuring
{
    const string TILL = ServerApi.SERVER_API_BUY_TEST;
    /// <summary>The smallest product, doubled.</summary>
    const int FIRST_PINCH = 60;

    static long Diamonds => Money(MoneyType.Diamond);

    ShopMainUIDialog OpenShop(string button)
    {
        Tap(Scene, button);
        return Game.WaitFor<ShopMainUIDialog>();
    }

    /// <summary>
    /// Stops at the open payment sheet. Nothing is ordered from the server until the caller
    /// confirms there.
    /// </summary>
    ShopMainUIDialog OrderDiamonds()
    {
        var shop = OpenShop("CurrencyBar_diamond/Button_add");
        Tap(shop, "product_0_0/Button_buy");
        return shop;
    }

    void CloseAward()
    {
        Game.WaitFor<CommonAwardItemUIDialog>();
        Rest(2);
        Game.TapDark();
        Rest(1);
    }

    /// <summary>How often the till thanks until its order is through, and for the time of three repeats after that.</summary>
    int Thanks()
    {
        var (count, thanks) = (0, Lang.Get("Pay_Result_Succ"));
        for (var (rests, done, before) = (0, 0, false); done < 160 && rests < 3000; rests++)
        {
            // Only rounds without a held order count towards the 160, which are 16 seconds of 0.1
            // each. An order that never finishes ends the loop after 3000 rounds, or 300 seconds.
            if (!Till.Instance.Holds_Order) done++;
            Rest(0.1f);
            // Counts the moment the message appears, not the time it stays: thanks, thanks,
            // nothing, thanks makes 2. A message already showing at the call counts as one.
            if (Game.Toast == thanks && !before) count++;
            before = Game.Toast == thanks;
        }
        return count;
    }

    [Fact]
    public void The_shop_opens_at_level_5_and_sells_chests_until_they_are_sold_out()
    {
        Start();
        Assert.False(IsOn(Scene, "MainMenu_mall") || IsOn(Scene, "CurrencyBar_gold/Button_add"));
        // The condition reads the client's level, so each gift is followed by a rest in which the
        // client can catch up.
        while (User.Instance.Level < 5)
        {
            Game.OnServer(x =>
            {
                x.GiveSilently([new Server.Thing(ThingType.EXP, 0, 20), Server.Thing.Of(MoneyType.Diamond, 150)]);
                // A player held back by his title would stop gaining levels and the loop would not
                // end, so he is promoted as soon as that happens.
                if (Server.Titles.IsHeldBack(x)) Server.Titles.Promote(x);
                return true;
            });
            Rest(0.2f);
        }
        Rest(2);
        Game.Celebrate();
        Assert.True(IsOn(Scene, "CurrencyBar_gold/Button_add"));
        var (diamonds, chests) = (Diamonds, Money(MoneyType.Box));

        var shop = OpenShop("MainMenu_mall/Button_icon");
        Tap(shop, "product_0_0/Button_buy");
        var amount = Game.WaitFor<ShopBuyProductUIDialog>();
        Tap(amount, "button_add");
        // Two of the three allowed today cost 100 diamonds and bring 200 chests, so one costs 50
        // and brings 100.
        Assert.Equal(("2/3", "100", "200"), (Game.TextOf(amount, "text_frame_count"), Game.TextOf(amount, "text_cost"), Game.TextOf(amount, "text_product_count")));
        Tap(amount, "Button_buy");
        CloseAward();
        Assert.Equal(("Today: 2/3", diamonds - 100, chests + 200), (Game.TextOf(Find(shop, "product_0_0"), "text_limit"), Diamonds, Money(MoneyType.Box)));

        Tap(shop, "product_0_0/Button_buy");
        // Two of three are already bought, so the dialog now allows one at most.
        Assert.Equal("1/1", Game.TextOf(amount, "text_frame_count"));
        Wire.Lose(ServerApi.SERVER_API_SHOP_BUY_PRODUCT);
        Game.Expect("buy_product");
        Tap(amount, "Button_buy");
        CloseAward();
        // The answer to this last purchase was lost, and the shelf must still show the product as
        // sold out.
        Assert.True(IsOn(shop, "product_0_0/panel_sold_out"));

        Tap(shop, "Button_close");
        Time.Advance(GameConst.DAY_SECONDS);
        UINavigationManager.Instance.Navigation((int)UINavigationType.Nav_Shop_Item, true);
        Rest(1);
        Assert.Equal((false, "Today: 0/3"), (IsOn(shop, "product_0_0/panel_sold_out"), Game.TextOf(Find(shop, "product_0_0"), "text_limit")));
    }

    [Fact]
    public void A_grown_chest_finds_its_own_purses_on_the_shelf()
    {
        Start(grown: 0.05);
        var chest = Game.OnServer(x => x.Deeds.Total(Server.Deed.ChestLevel));
        var purses = PursesFor(chest);
        // Guards the test itself: if both chest levels had the same purses, the comparison at the
        // end would prove nothing.
        Assert.NotEqual(purses, PursesFor(chest + 1));
        var shop = OpenShop("CurrencyBar_gold/Button_add");
        Assert.Equal(purses, Counts(shop, "ScrollView_products"));
        Tap(shop, "Button_close");

        Game.OnServer(x => Server.TimedGrowth.Of(x, GuildAccelerateType.BOX_UPGRADE)!.Start(x, 0));
        // Once the chest upgrade has been started on the server, the newly opened shop has to show
        // the purses of the next level.
        Assert.Equal(PursesFor(chest + 1), Counts(OpenShop("CurrencyBar_gold/Button_add"), "ScrollView_products"));

        // Builds the expected shelf from the server's rows: coins that suit the chest level, in
        // shelf order, with amounts written the way the client writes them.
        static IEnumerable<string> PursesFor(long chest) => Server.ShopRow.All.Where(x => x.type == ShopProductType.COIN && x.Suits(chest))
            .OrderBy(x => x.order).Select(x => NumberText.Of(Server.Thing.Parse(x.goods).Count));
    }

    [Fact]
    public void Cancel_buys_nothing_Buy_delivers_and_what_is_sold_out_never_reaches_the_till()
    {
        Start(grown: 1);
        var diamonds = Diamonds;
        var shop = OrderDiamonds();
        Assert.Equal(("A pinch of diamonds", "¤ 1"), (Game.TextOf(Till.Instance.Sheet!, "Text_product"), Game.TextOf(Till.Instance.Sheet!, "Text_price")));
        Game.AtTill("Button_cancel");
        Assert.Equal(("Nothing was bought.", 0), (Game.Toast, Asked(TILL)));
        Assert.True(IsOn(shop, "product_0_0/panel_first_buy"));

        Tap(shop, "product_0_0/Button_buy");
        Game.Pay();
        Assert.Equal(Lang.Get("Pay_Result_Succ"), Game.Toast);
        CloseAward();
        Assert.Equal((diamonds + FIRST_PINCH, false), (Diamonds, IsOn(shop, "product_0_0/panel_first_buy")));

        Tap(shop, "product_0_0/Button_buy");
        // The second try ends in a message and no sheet opens. Other diamond products can still be
        // bought, so the manager goes on reporting that something is on offer.
        Assert.Equal((Lang.Get("SHOP_SOLD_OUT_THIS_WEEK"), true), (Game.Toast, ShopManager.Instance.Can_Buy_Diamond_Gift));
        Assert.Equal((null, 0, 1), (Till.Instance.Sheet, Thanks(), Asked(TILL)));
    }

    /// <summary>
    /// The values follow the life of an order. Only after the confirmation has the player been
    /// thanked already, so that case expects the goods but no thanks after the new start.
    /// </summary>
    public enum Moment { SheetOpen, BeforeTheServerHeard, AfterItWasStored, AfterTheConfirmation }

    [Theory]
    [InlineData(Moment.SheetOpen, 0, 0)]
    [InlineData(Moment.BeforeTheServerHeard, FIRST_PINCH, 1)]
    [InlineData(Moment.AfterItWasStored, FIRST_PINCH, 1)]
    [InlineData(Moment.AfterTheConfirmation, FIRST_PINCH, 0)]
    public void Whenever_the_game_is_killed_an_order_is_delivered_once(Moment killed, int goods, int thanks)
    {
        Start(grown: 1);
        var diamonds = Diamonds;
        OrderDiamonds();
        if (killed == Moment.AfterTheConfirmation) Game.Pay();
        else if (killed != Moment.SheetOpen)
        {
            // With the notifications gone no confirmation can arrive, so the order is still held
            // when the game is started anew.
            NotifyService.Instance.Destroy();
            if (killed == Moment.BeforeTheServerHeard) GameGlobal.Server_Url = "";
            Game.AtTill("Button_buy");
            Rest(0.5f);
            // The order is held in both cases. The till's request is counted only where the server
            // got to store it.
            Assert.Equal((true, killed == Moment.AfterItWasStored ? 1 : 0), (Till.Instance.Holds_Order, Asked(TILL)));
        }

        Start(grown: 1);
        // Thanks comes first on purpose of order: a tuple is evaluated from left to right, so the
        // diamonds are read after the order has finished.
        Assert.Equal((thanks, diamonds + goods), (Thanks(), Diamonds));
        // No order file may be left, or a later start could take the same order up again.
        Assert.Empty(Directory.GetFiles(Game.Folder, "order-*"));
    }

    [Fact]
    public void Without_a_server_the_order_waits_alone_and_completes_by_itself()
    {
        Start(grown: 1);
        Game.Expect("test_buy");
        var diamonds = Diamonds;
        var shop = OrderDiamonds();
        // The steps inside run while no server answers: the first order ends in doubt, and a
        // second one is refused without a sheet as long as the first is held.
        Game.RestartServer(() =>
        {
            Game.AtTill("Button_buy");
            Game.Until(() => Game.Toast == Lang.Get("Pay_Result_Unknow"), what: "The doubt");
            Game.Tap(Find(shop, "product_0_1"), "Button_buy");
            Game.Screen.Run(0.1f);
            Assert.Equal((Lang.Get("Pay_Result_Fail"), null), (Game.Toast, Till.Instance.Sheet));
        });

        // Nobody taps anything after the server is back. The held order has to finish by itself,
        // and with one delivery.
        Assert.Equal((1, diamonds + FIRST_PINCH, false), (Thanks(), Diamonds, Till.Instance.Holds_Order));
    }

    [Fact]
    public void A_lost_answer_is_made_good_by_the_confirmation()
    {
        Start(grown: 1);
        Game.Expect("test_buy");
        var diamonds = Diamonds;
        OrderDiamonds();
        Wire.Lose(TILL);
        Game.Pay();
        // The reply of the till never arrives, so the goods come by the confirmation alone, and
        // only once.
        Assert.Equal((1, diamonds + FIRST_PINCH, true), (Thanks(), Diamonds, ShopManager.Instance.Can_Buy_Diamond_Gift));
    }

    [Fact]
    public void An_order_reads_as_a_store_expects_it_and_a_store_may_word_the_price()
    {
        Start();
        var product = IapProductConfig.Get(803)!;
        var order = BuyManager.OrderOf(product, true, "7");
        // The keys are joined into one string, so their order is checked as well as their names.
        Assert.Equal("productName productDesc productId price buyNum coinNum roleId roleName roleLevel serverId serverName vip extension skuType",
            string.Join(' ', order.Select(x => x.Key)));
        var extension = OrderExtension.Parse(order["extension"]!.ToString())!;
        // The order number is the player's id, a bar, the time and three digits from 100 to 999:
        // for player 12 at time 1000 it could be 12|1000457.
        Assert.Matches($@"^{User.Instance.Uid}\|{TimeUtil.Now}[1-9]\d\d$", extension.Order_Id);
        Assert.Equal((803, "7", "subs"), (extension.Iap_Id, extension.Gift_Id, order["skuType"]!.ToString()));
        // Text that is empty, broken, incomplete or has a word in place of a number gives null and
        // does not throw.
        Assert.All(["", "JSON_PREFIX|[", """JSON_PREFIX|{"param":"1|2"}""", """JSON_PREFIX|{"order_id":"1","param":"x|2"}"""], x => Assert.Null(OrderExtension.Parse(x)));

        // The first entry names no product and must not keep the second from being read. The
        // broken text in the next call must not throw or undo the price just set.
        PlatformHelper.Instance!.OnProductsInfoBack(new JsonArray(new JsonObject { ["price"] = "?" }, new JsonObject { ["product_id"] = "sprig.3", ["price"] = "3,00" }).ToJsonString());
        PlatformHelper.Instance.OnProductsInfoBack("{");
        // Product 803 now shows the store's wording, while 801, which the store did not mention,
        // keeps the configured price.
        Assert.Equal(("3,00", "¤ 1"), (product.GetPriceText(), IapProductConfig.Get(801)!.GetPriceText()));
    }

    [Fact]
    public void Another_shop_pulls_its_type_once_and_hears_also_of_an_empty_one()
    {
        const string PULL = ServerApi.SERVER_API_SHOP_PULL_SPECIFIC_TYPE_INFO;
        Start();
        var (shop, done, heard, at_start) = (ShopManager.Instance, 0, new List<object?>(), Asked(PULL));
        ClientEventManager.Instance.Attach(ClientEventDef.SHOP_PULL_SPECIFIC_TYPE_PRODUCTS_SUCCESS, heard.Add);
        var shelves = shop.GetProductSortList(ShopProductType.DIAMOND);

        // The last value is the total of pulls since the start: none for a type already held, one
        // when forced, and a second for a type not yet held.
        foreach (var (type, force, asked) in new[] { (ShopProductType.DIAMOND, false, 0), (ShopProductType.DIAMOND, true, 1), (ShopProductType.IOS_REVIEW_IAP, false, 2) })
        {
            shop.PullSpecificTypeProductsInfo(type, force, () => done++);
            Rest(0.1f);
            Assert.Equal(asked, Asked(PULL) - at_start);
        }
        // Three calls ran their callback, but only the two that pulled raised the event.
        Assert.Equal([4, 4], heard);
        // The forced pull keeps the same list object, so whoever holds it sees the new contents. A
        // type without products gives null, not an empty list.
        Assert.Same(shelves, shop.GetProductSortList(ShopProductType.DIAMOND));
        Assert.Equal((3, 6, null), (done, shelves!.Count, shop.GetProductSortList(ShopProductType.IOS_REVIEW_IAP)));
    }

    ChargeAdditionUIDialog OpenBonus()
    {
        Tap(Scene, "MainMenu_welfare_parent/Button_icon");
        Tap(Scene, "MainMenu_charge_addition/Button_icon");
        return Game.WaitFor<ChargeAdditionUIDialog>();
    }

    [Fact]
    public void The_bonus_pays_its_gift_a_day_and_points_and_then_its_badge_is_out()
    {
        Start(grown: 14);
        Game.Purchase(804, 4004);
        CloseAward();
        Game.Until(ChargeNumManager.Instance.ShowRedDot);
        var (diamonds, chests) = (Diamonds, Money(MoneyType.Box));
        var bonus = OpenBonus();
        Tap(bonus, "btn_click");
        CloseAward();
        // The second tap must not claim again, which the request count of 1 confirms at the end.
        Tap(bonus, "btn_click");
        Tap(bonus, "ChargeAdditionSingleUITpl_201/Button_Claim");
        CloseAward();
        // The claimed entry has left the top of the list, and the next one has moved into the
        // first cell.
        Assert.Equal("ChargeAdditionSingleUITpl_202", Find(bonus, "ScrollView_list_addition").Get<RecyclingList>()!.CellOf(0)!.Name);
        // The badge stays lit because the page of points still has a reward to claim.
        Assert.True(ChargeNumManager.Instance.ShowRedDot());

        Tap(bonus, "Num_Tpl/Button_click");
        Tap(bonus, "ChargeNumSingleUITpl_1/Button_Claim");
        CloseAward();
        Assert.True(IsOn(bonus, "ChargeNumSingleUITpl_1/Text_rewarded"));
        Assert.Equal((diamonds + 25, chests + 80, 1), (Diamonds, Money(MoneyType.Box), Asked(ServerApi.SERVER_API_CHARGE_ADDITION_GET_DAY_REWARD)));
        Assert.False(Find(Scene, "MainMenu_charge_addition/Image_red_dot").Get<RedDotChargeAddition>()!.IsLogicActive());
    }

    [Fact]
    public void When_the_turn_ends_under_the_dialog_it_rests_on_its_first_page_and_a_claim_closes_it()
    {
        Start(grown: 13);
        var bonus = OpenBonus();
        Tap(bonus, "Num_Tpl/Button_click");
        Wire.Lose(ServerApi.SERVER_API_CHARGE_ADDITION_PULL_DATA, Wire.ALWAYS); // midnight's pull would bring the next turn
        Time.Advance(GameConst.DAY_SECONDS);
        Rest(2);
        // The second page was open when the turn ended. The dialog has to go back to the first and
        // hide the switch between them.
        Assert.Equal((true, false), (IsOn(bonus, "Panel_addition"), IsOn(bonus, "Panel_toggle")));
        var list = Find(bonus, "ScrollView_list_addition").Get<RecyclingList>()!;
        var records = list.Records;
        Rest(3);
        // The same records object after three more seconds shows that the list is not filled again
        // and again while the pulls fail.
        Assert.Same(records, list.Records);

        Tap(bonus, "btn_click");
        CloseAward();
        // The claim closes the dialog and leaves the client in turn 2, although the answers to the
        // pulls are still being lost.
        Assert.Equal((false, 2), (Game.Dialogs.IsShow(typeof(ChargeAdditionUIDialog)), ChargeAdditionManager.Instance.Turn));
    }
}
