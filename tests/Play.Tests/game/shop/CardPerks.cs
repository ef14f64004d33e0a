/*
 * Checks what a bought card changes elsewhere in the game: the chest animation, skipping a fight,
 * the idle basket, boosters and the smith's automatic opening. A test starts a player, buys
 * through Buy, which also clears the dialogs that follow, and then compares dialogs, managers and
 * request counts. Time is moved by hand, and a later Start brings the same player back with his
 * card. OpenOneBatch measures one automatic opening, so it can be run before and after a purchase.
 */
using System.Linq;
using Engine;
using Server;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>What the other features do for the holder of a card that was bought at the till.</summary>
public sealed class CardPerks : Adventuring
{
    const string SELL = ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_SELL;
    /// <summary>
    /// As the first argument of StartDelegate it leaves no found piece worth keeping, so the batch
    /// ends in a sale, which OpenOneBatch waits for.
    /// </summary>
    const int BEYOND_ALL_QUALITIES = 44;

    static UserChestManager Chest => UserChestManager.Instance;
    static UserEquipmentManager Pieces => UserEquipmentManager.Instance;

    [Fact]
    public void With_the_year_card_the_chest_hurries_and_a_fight_is_skipped_at_once()
    {
        Start(3);
        // The plain batch has to come before Buy, because the card stays in force. Afterwards the
        // ratio of the two waits may lie between 0.4 and 0.6.
        var plain = OpenOneBatch();
        Buy(302, 2);
        var quick = OpenOneBatch();
        Assert.Equal((1, 2), (plain.Speed, quick.Speed));
        Assert.Equal(0.5, quick.Wait / plain.Wait, 0.1);

        Tap(OpenStage(), "Button_challenge");
        var fight = Game.WaitFor<FightUIDialog>();
        Game.Until(() => fight.Fight_Field?.GetTotalRoundId() == 1);
        Game.Screen.Tap(Find(fight, "Button_skip").GameObject);
        Game.WaitFor<FightResultUIDialog>();
        // The round is still the first when the result shows, so the skip played no further
        // rounds.
        Assert.Equal(1, fight.Fight_Field!.GetTotalRoundId());
    }

    [Theory]
    [InlineData(301, 1, "12", "Days left: 28")]
    [InlineData(302, 2, "36", "Days left: 363")]
    public void The_basket_knows_the_card(int product, int card, string hours, string days)
    {
        Start(3);
        Buy(product, card);
        // Two days off a card of 30 leave 28, and off one of 365 leave 363.
        Time.Advance(2 * TimeUtil.DAY_SECOND);
        Start();
        var basket = OpenBasket();
        Assert.Equal(hours, Game.TextOf(Find(basket, "afk_time"), "text_hour"));
        Tap(basket, "Button_advertisement");
        Assert.Equal(days, Game.WaitFor<AdventureAlertUIDialog>().c_text_lefttime.Text);
    }

    [Fact]
    public void After_the_month_cards_last_midnight_it_is_offered_again_and_so_are_boosters()
    {
        Start(3);
        Buy(301, 1);
        StartBeforeMidnight(30);
        CardPrivilegeManager.Instance.OpenDialog(true);
        var dialog = Game.WaitFor<CardPrivilegeUIDialog>();
        Assert.Equal(("Days left: 1", true), (Game.TextOf(dialog, "txt_month_left_day"), IsOn(dialog, "Btn_MonthClaim")));
        Time.Advance(21);
        Game.Until(() => IsOn(dialog, "Btn_MonthBuy"));
        Tap(dialog, "btn_close");
        Tap(OpenBasket(), "Button_advertisement");
        Tap(Game.WaitFor<AdventureAdvertisementUIDialog>(), "Button_use_diamond");
        Assert.Equal(1, Adventure.Today_Advertisement_Count);
    }

    [Fact]
    public void The_smith_takes_ten_and_dresses_the_hero_until_his_last_midnight()
    {
        Start(0.05);
        Buy(1801, 1);
        StartBeforeMidnight(7);
        Gifts.Send("1#3#2000");
        Rest(1);
        Game.Dialogs.RemoveAllPopUp();
        var (chests, power) = (Money(MoneyType.Box), WornAttack());
        Game.Dialogs.AddPopUp(ChestDelegateUIDialog.Instance);
        var dialog = Game.WaitFor<ChestDelegateUIDialog>();
        Tap(dialog, "Button_more");
        Tap(dialog, "Toggle_iron_auto_change");
        // The handler is called directly with the position in the list, counted from zero: 9 is
        // the tenth entry, and ten chests are taken.
        dialog.c_dropdown_delegate_count.Changed!(9);
        Tap(dialog, "Button_auto_open");
        Game.Until(() => Money(MoneyType.Box) < chests);
        Assert.Equal(chests - 10, Money(MoneyType.Box));
        Game.Until(() => Asked(ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_CHANGE) > 0 && WornAttack() != power, 120, "A better piece");

        Time.Advance(21);
        Game.Until(() => !Chest.Is_Auto_Openning);
        Assert.Equal(Corvel.Lang.Get("UI_SMITH_CARD_ENDED"), Game.Toast);

        static double WornAttack() => Pieces.GetAllEquipment().Values.Sum(x => (double)x.GetBaseProperty(GameProperty.ATTACK));
    }

    /// <summary>Nobody looks on, perhaps for hours.</summary>
    [Theory]
    [InlineData(ServerApi.SERVER_API_CHEST_EXTRACT_EQUIPMENT)]
    [InlineData(ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_CHANGE)]
    [InlineData(SELL)]
    public void The_smith_goes_on_after_a_lost_answer(string path)
    {
        Start(0.05);
        Buy(1801, 1);
        Gifts.Send("1#3#2000");
        Rest(1);
        Game.Dialogs.RemoveAllPopUp();
        Wire.Lose(path);
        Chest.StartDelegate(1, false, false, false, false, false, 0, 0, false, true, 10, true);
        Game.Until(() => Game.Toast.Length > 0 || Asked(ServerApi.SERVER_API_EQUIPMENT_PULL_ALL) > 0, 60, "The lost answer");
        var sales = Asked(SELL);
        // One more sale is not enough. If 3 were counted at the toast or the new pull, the test
        // waits for the fifth.
        Game.Until(() => Asked(SELL) > sales + 1, 30, "The batches after it");
    }

    /// <summary>How fast the lid moves, and how long a piece of no worth is shown, as a share of the usual time for its quality.</summary>
    (float Speed, float Wait) OpenOneBatch()
    {
        Gifts.Send("1#3#5");
        Rest(1);
        Game.Dialogs.RemoveAllPopUp();
        var sales = Asked(SELL);
        Chest.StartDelegate(BEYOND_ALL_QUALITIES, false, false, false, false, false, 0, 0, false, false, 1, false);
        Game.Until(Pieces.HaveCandidateEquipment);
        var known = ChestConfig.Get(Chest.GetChestLevel())!.Drop_Qualitys;
        // Rare are the last RARE_QUALITIES entries of this chest level's list: with 8 entries and
        // 2 rare ones, positions 6 and 7. Single holds because the batch opens one chest.
        var is_rare = known.IndexOf(Pieces.GetAllCandidateEquipments().Values.Single().Quality) >= known.Count - UserChestManager.RARE_QUALITIES;
        var waited = 0f;
        for (; Asked(SELL) == sales && waited < 5; waited += 0.05f) Rest(0.05f);
        Chest.StopDelegate();
        Rest(1);
        // An ordinary piece sold after 1.7 gives 1, and after 0.85 gives 0.5. Dividing by the
        // usual time keeps two batches comparable when only one found a rare piece.
        return (Scene.GameObject.GetBelow<MainChestUITpl>()!.c_anim_chest.Get<Animator>()!.Speed, waited / (is_rare ? 4 : 1.7f));
    }

    void Buy(int product, int card)
    {
        Game.Purchase(product, card);
        Rest(1);
        // Closing one dialog can let the next one in, so it looks again after each rest until none
        // is left.
        while (Top != "")
        {
            Game.Dialogs.RemoveAllPopUp();
            Rest(1);
        }
    }
}
