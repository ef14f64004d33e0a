/*
 * Visits the poster and the stalls of the fair and checks their red dots, claims, purchases and
 * closing times. Visit opens a stall directly by its number, which is also the key under which the
 * managers keep its state. Most tests start a grown player, act in the dialog and then compare the
 * widgets with the manager, waiting with Game.Until where the server has to answer first. The last
 * two tests need no dialog and check a scroll calculation and the reading of purchase records.
 */
using System.Linq;
using Corvel;
using ProtobufLibrary;
using Server;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>Poster, hoard, packs and title path of the Blossom Fair.</summary>
public sealed class FestivalStalls : Adventuring
{
    const int HOARD = 22, PACKS = 23, TITLES = 25;

    /// <summary>
    /// Skips the fair's own dialog. The stall number must be a known one, since the result of Of is
    /// used without a null check.
    /// </summary>
    T Visit<T>(int stall) where T : UIDialog
    {
        FestivalStall.Of(stall)!.OpenDialog(stall, FestivityParentType.NEWBIE_SEVEN_DAY);
        return Game.WaitFor<T>();
    }

    [Fact]
    public void The_poster_greets_once_and_leads_to_the_fair()
    {
        Start(3);
        // Resets the shown mark, so that the pop-up check finds the poster due. Once it has been
        // shown, CanShow must be false.
        FestivityManager.Instance.SetAdShow(false);
        AutoPopUpManager.Instance.CheckPopNode();
        var poster = Game.WaitFor<FestivityAdUIDialog>();
        Assert.False(FestivityManager.Instance.CanShow());
        Tap(poster, "toggle_show");
        Assert.False(FestivityManager.Instance.Show_Today);
        Tap(poster, "Button_close");
        Game.Until(() => !poster.IsShow());

        // Opening by hand works even after the player has switched the poster off for today. The
        // panel must hold one poster and not gather another with each opening, and the switch must
        // keep its state.
        FestivityManager.Instance.OpenAdDialog();
        Rest(1);
        Assert.Equal((1, false), (Find(poster, "Panel_posters").ChildCount, FestivityManager.Instance.Show_Today));
        Tap(poster, "Button_go");
        Game.WaitFor<NewbieUIDialog>();
        Game.Until(() => !poster.IsShow());
    }

    [Fact]
    public void A_lost_claim_pays_once_and_a_pass_makes_its_column_due()
    {
        Start(3);
        var dialog = Visit<NewbieHoardUIDialog>(HOARD);
        // The row depends on how far the fair has run, so it is asked for and not written down.
        var today = $"Day_{HoardManager.GetToday(HOARD)}";
        Assert.True(HoardManager.Instance.GetRedDot(HOARD) && IsOn(dialog, today + "/item_silver/Image_locked"));
        Wire.Lose(ServerApi.SERVER_API_GET_HOARD_REWARD);
        Tap(dialog, today + "/item_free/Button_bg");
        DismissAward();
        Game.Until(() => IsOn(dialog, today + "/item_free/Image_Rewarded"));
        // Today's silver item is still locked, so it does not count as due and the dot goes out
        // with the free one.
        Assert.False(HoardManager.Instance.GetRedDot(HOARD));

        // The pass also opens the days already gone: day 1 gets a dot in the silver column.
        Tap(dialog, "button_silver");
        Game.Pay();
        DismissAward();
        Game.Until(() => IsOn(dialog, "text_silver_unlock") && IsOn(dialog, "Day_1/item_silver/Image_red_dot"));
        Assert.True(HoardManager.Instance.GetRedDot(HOARD) && HoardManager.Instance.Can_Buy_Gift);

        // Empties only the client's list; the event then makes the open dialog redraw. Dots need a
        // running fair, while the mark of a claimed item stays.
        FestivityManager.Instance.Msg_Festivity_List.Clear(); // the fair ends
        ClientEventManager.Instance.Update(ClientEventDef.HOARD_VIEW_UPDATE);
        Assert.Equal((false, true), (IsOn(dialog, "Day_1/item_silver/Image_red_dot"), IsOn(dialog, today + "/item_free/Image_Rewarded")));
    }

    [Fact]
    public void Midnight_lights_the_hoard_and_a_link_leads_to_the_packs()
    {
        Start(3);
        StartBeforeMidnight(1);
        var dialog = Visit<NewbieHoardUIDialog>(HOARD);
        Tap(dialog, $"Day_{HoardManager.GetToday(HOARD)}/item_free/Button_bg");
        DismissAward();
        Assert.False(HoardManager.Instance.GetRedDot(HOARD));
        Time.Advance(25);
        // GetToday is asked again inside the wait, so after midnight this looks at the new day's
        // row and not at the one just claimed.
        Game.Until(() => HoardManager.Instance.GetRedDot(HOARD) && IsOn(dialog, $"Day_{HoardManager.GetToday(HOARD)}/item_free/Image_red_dot"));

        Tap(dialog, "botton_close");
        UINavigationManager.Instance.Navigation((int)UINavigationType.Nav_Festivity_Gift, true);
        Game.WaitFor<FestivityGiftUIDialog>();
    }

    [Fact]
    public void Packs_sell_out_and_the_stall_closes_with_the_fair()
    {
        Start(3);
        var dialog = Visit<FestivityGiftUIDialog>(PACKS);
        Assert.True(FestivityGiftManager.Instance.GetRedDot(PACKS) && IsOn(dialog, "Gift_234/text_originprice") && !IsOn(dialog, "Gift_233/img_offdi"));
        // Pack 231 costs nothing, so no payment follows, and taking it puts out the stall's dot.
        // Pack 234 has to be paid for and then shows the sold-out text in place of its old price.
        Tap(dialog, "Gift_231/Button_Special");
        DismissAward();
        Assert.False(FestivityGiftManager.Instance.GetRedDot(PACKS));
        Tap(dialog, "Gift_234/Button_Special");
        Game.Pay();
        DismissAward();
        Game.Until(() => IsOn(dialog, "Gift_234/text_SellOut") && !IsOn(dialog, "Gift_234/text_originprice"));

        // Moves the end of the stall to two seconds from now. The dialog is opened anew after
        // that, and three seconds later it must close by itself.
        FestivityManager.Instance.GetMsgSubActivity(PACKS)!.finish_time = TimeUtil.Now + 2;
        Tap(dialog, "Button_close");
        Game.Until(() => !dialog.IsShow());
        Visit<FestivityGiftUIDialog>(PACKS);
        Time.Advance(3);
        Game.Until(() => !dialog.IsShow());
    }

    [Fact]
    public void A_new_title_lights_the_path_and_is_claimed_where_it_opens()
    {
        Start(7);
        var path = NewActivityChallengeManager.Instance;
        // Promotes on the server and returns the number of titles won so far, which is also the id
        // of the task this completes.
        var title = Game.OnServer(player =>
        {
            Titles.Promote(player);
            return player.Deeds.Total(Deed.Title);
        });
        Game.Until(() => path.GetRedDot(TITLES));
        var dialog = Visit<NewActivityChallengeUIDialog>(TITLES);
        // Even titles sit on the left and odd ones on the right, so title 6 is claimed at
        // left_item and title 7 at right_item.
        Tap(dialog, $"NewActivityChallengeSingleUITpl{title}/{(title % 2 == 0 ? "left" : "right")}_item/btn_claim");
        DismissAward();
        Assert.Equal(ActivityChallengeTaskState.REWARDED, path.GetMsgActivityChallenge(TITLES)!.task_info.Single(x => x.id == title).state);
    }

    /// <summary>
    /// Place 15 of 30 gives 0.52, which equals 13 / (30 - 5). The first and last places stay within
    /// 0 and 1, and a list of 4, shorter than the 5 passed in, gives 0 instead of a negative share.
    /// </summary>
    [Theory]
    [InlineData(15, 30, 0.52f)]
    [InlineData(1, 30, 0)]
    [InlineData(30, 30, 1)]
    [InlineData(4, 4, 0)]
    public void The_path_opens_at_the_own_title(int place, int count, float position) =>
        Assert.Equal(position, NewActivityChallengeUIDialog.GetScrollPosition(place, count, 5), 0.001f);

    [Fact]
    public void The_bargain_stall_keeps_its_goods_and_reads_only_whole_counts()
    {
        Start();
        var shop = FestivitySuperWorthShopManager.Instance;
        // The first message brings goods and a record, the second only a record. The goods must
        // stay while the record is replaced: item 7 now counts 2, and item 5 falls back to 0
        // because its new entry has no count. The entry with "x" for an id is passed over. The
        // cost of 9 is the third part of "1#2#9".
        shop.Apply(new() { sub_festivity_id = 4, festivity_shop_items = [new MsgFestivitySuperShop { Id = 7, Award_Thing = "1#3#5", Cost_Thing = "1#2#9" }], shop_buy_record = "5#1" });
        shop.Apply(new() { sub_festivity_id = 4, shop_buy_record = "7#2|x#1|5" });
        Assert.Equal((9, 2, 0), (Assert.Single(shop.GetProducts(4)).Cost_Thing!.Count, shop.GetBuyCount(4, 7), shop.GetBuyCount(4, 5)));
    }
}
