/*
 * Calls the chest and equipment managers directly, with the page switched off, and checks what
 * they keep, what they ask of the server and how they recover from lost answers. A round is always
 * the same: ExtractEquipment brings a piece, ChangeEquipment or ConfirmSellEquipment decides it,
 * and Until runs the game until the answer has been taken in. In the automatic opening the smith
 * decides if his card is valid and the last argument of StartDelegate is true; otherwise the test
 * has to. The Wire loses answers on demand and counts requests, which shows whether a second call
 * was held back.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>The chest and its pieces without their screens: what the managers ask, and what the server makes of it.</summary>
public sealed class Chests : IDisposable
{
    readonly Wire _wire = new();
    readonly Game _game;
    /// <summary>
    /// What ChangeEquipment handed to its callbacks, in order: true if the old piece now waits for
    /// a decision, false if there was none. Its length tells how many changes have been answered.
    /// </summary>
    readonly List<object?> _heard = [];


    public Chests()
    {
        _game = new Game(answering: _wire.Carry).Enter();
        // Possible only after Enter, which brings up the page.
        UITemplate.Standing<MainUIScene>()!.GameObject.Active = false; // nobody but the test decides
    }

    static UserEquipmentManager Pieces => UserEquipmentManager.Instance;
    static UserChestManager Chest => UserChestManager.Instance;
    static long Boxes => UserMoneyManager.Instance.GetMoney(MoneyType.Box);

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Call it with no piece waiting: otherwise the wait ends at once and the earlier piece is
    /// returned.
    /// </summary>
    Equipment Open()
    {
        Chest.ExtractEquipment();
        _game.Until(Pieces.HaveCandidateEquipment);
        return Pieces.GetNowDefaultCandidateEquipment()!;
    }

    /// <summary>Opens until a piece comes whose slot is taken.</summary>
    Equipment OpenForTakenSlot()
    {
        // Each round without a result fills one more slot, so a taken one must come in the end.
        // The piece is returned undecided.
        while (true)
        {
            var piece = Open();
            if (Pieces.HaveThisTypeEquipment(piece.Equip_Type)) return piece;
            Pieces.ChangeEquipment(null);
            _game.Until(() => !Pieces.HaveCandidateEquipment());
        }
    }

    [Fact]
    public void A_player_opens_wears_and_sells()
    {
        var boxes = Boxes;
        var first = Open();
        // With a piece still waiting this must not cost another chest.
        Chest.ExtractEquipment();
        Assert.Equal(boxes - 1, Boxes);
        Pieces.ChangeEquipment(back => _heard.Add(back));
        // Called again before the answer, it must do nothing: Single below would throw if a second
        // callback came.
        Pieces.ChangeEquipment(back => _heard.Add(back));
        _game.Until(() => _heard.Count > 0);
        Assert.Equal((false, first.Level, false), (_heard.Single(), Pieces.GetWearingEquipment(first.Equip_Type)!.Level, Pieces.HaveCandidateEquipment()));

        var second = OpenForTakenSlot();
        // Both numbers are health, in spite of the second name. The swap has to cross them: if 30
        // is worn and 45 is new, the slot must show 45 afterwards and the candidate 30.
        var (worn, quality) = (Pieces.GetWearingEquipment(second.Equip_Type)!.Basic_Dictionary[GameProperty.HP], second.Basic_Dictionary[GameProperty.HP]);
        Pieces.ChangeEquipment(back => _heard.Add(back));
        _game.Until(() => _heard.Count > 1);
        Assert.Equal((true, quality), (_heard[1], Pieces.GetWearingEquipment(second.Equip_Type)!.Basic_Dictionary[GameProperty.HP]));
        Assert.Equal(worn, Pieces.GetCandidateEquipmentById(1)!.Basic_Dictionary[GameProperty.HP]);

        var coins = UserMoneyManager.Instance.GetMoney(MoneyType.Coin);
        // Fetched before the sale, since its quality and level give the price that is checked
        // below.
        var old = Pieces.GetCandidateEquipmentById(1)!;
        Pieces.ConfirmSellEquipment();
        // The second call must neither ask the server again nor bring the price twice.
        Pieces.ConfirmSellEquipment();
        _game.Until(() => !Pieces.HaveCandidateEquipment());
        // The coins may come later than the piece goes, so they are waited for separately.
        _game.Until(() => UserMoneyManager.Instance.GetMoney(MoneyType.Coin) != coins, 3, "The price");
        Assert.Equal(coins + EquipmentSellConfigManager.Instance.getEquipmentSellMoney(old.Quality, old.Level), UserMoneyManager.Instance.GetMoney(MoneyType.Coin));
        Assert.Equal(1, _wire.Asked(ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_SELL));
    }

    [Fact]
    public void Lost_answers_cost_nothing()
    {
        var boxes = Boxes;
        // The server has opened the chest, but the client never hears of it. The next opening must
        // bring that piece and not take a second chest.
        _wire.Lose(ServerApi.SERVER_API_CHEST_EXTRACT_EQUIPMENT);
        Chest.ExtractEquipment();
        _game.Until(() => Game.Toast.Length > 0);
        var piece = Open();
        Assert.Equal(boxes - 1, Boxes);

        _wire.Lose(ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_CHANGE);
        Pieces.ChangeEquipment(null);
        // The client asks for all pieces after a lost answer, and learns that way that the piece
        // is already worn.
        _game.Until(() => _wire.Asked(ServerApi.SERVER_API_EQUIPMENT_PULL_ALL) > 0 && Pieces.HaveThisTypeEquipment(piece.Equip_Type));
        Assert.False(Pieces.HaveCandidateEquipment());
        Open();
        Assert.Equal(boxes - 2, Boxes);

        // A piece fresh from the chest was never worn. After the lost swap the old piece stands in
        // its place, and the pull has to mark it as such.
        Assert.False(OpenForTakenSlot().Was_Worn);
        _wire.Lose(ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_CHANGE);
        Pieces.ChangeEquipment(null);
        _game.Until(() => Pieces.GetNowDefaultCandidateEquipment()!.Was_Worn, what: "The old piece, as every sign-in tells it");
    }

    /// <summary>What comes as a gift is decided first, and stops the automatic opening.</summary>
    [Fact]
    public void A_special_piece_goes_before_all_others()
    {
        // The gift is announced through this service, so it must be signed in before the gift is
        // sent.
        _game.Until(() => NotifyService.Instance.IsSignedIn);
        var rolled = Open();
        // Started while the rolled piece waits, to see that the gift ends the automatic opening.
        Chest.StartDelegate(1, false, false, false, false, false, 0, 0, false, false, 1, false);
        // Brings two special pieces: one is sold below, the other put on.
        Gifts.Send("12#1#1|12#2#1");
        _game.Until(() => Pieces.GetSpecialEquipment() is not null);
        Assert.Equal((false, Pieces.GetSpecialEquipment()), (Chest.Is_Auto_Openning, Pieces.GetNowDefaultCandidateEquipment()));

        var first = Pieces.GetSpecialEquipment()!;
        var sold = new List<Equipment>();
        // Attached before the sale, or its event would be missed.
        ClientEventManager.Instance.Attach(ClientEventDef.EQUIPMENT_SELL, x => sold.AddRange((List<Equipment>)x!));
        Pieces.ConfirmSellEquipment();
        _game.Until(() => sold.Count > 0);
        // The sale must hit the first gift only: the second one moves up, and the rolled piece
        // keeps its place under id 1.
        Assert.Equal((first, true, true), (sold[0], Pieces.GetSpecialEquipment() is { } next && next != first, Pieces.GetCandidateEquipmentById(1) == rolled));
        Pieces.ChangeEquipment(back => _heard.Add(back));
        _game.Until(() => _heard.Count > 0);
        // Only when no gift is left is it the rolled piece's turn.
        Assert.Equal((null, rolled), (Pieces.GetSpecialEquipment(), Pieces.GetNowDefaultCandidateEquipment()));
    }

    /// <summary>With "sell the old piece" on, the next gift would be sold unseen.</summary>
    [Fact]
    public void The_next_special_piece_is_not_taken_for_the_old_one()
    {
        _game.Until(() => NotifyService.Instance.IsSignedIn);
        Gifts.Send("12#1#1|12#2#1");
        _game.Until(Pieces.HaveCandidateEquipment);
        Pieces.ChangeEquipment(back => _heard.Add(back));
        _game.Until(() => _heard.Count > 0);
        // The callback must say false although a piece is waiting, because that is the second gift
        // and not the old piece from the slot.
        Assert.Equal((false, EquipType.NECKLACE), (_heard[0], Pieces.GetSpecialEquipment()!.Equip_Type));
    }

    /// <summary>Else the smith would sell the next batch with what is left of this one.</summary>
    [Fact]
    public void A_video_that_ends_does_not_hurry_the_smith()
    {
        Hire(true);
        Chest.StartDelegate(1, false, false, false, false, false, 0, 0, false, false, 1, true);
        // Waits until the smith has put on the first piece, so the video ends in the pause before
        // the second batch.
        _game.Until(() => Pieces.GetAllEquipment().Count == 1);
        PlatformHelper.Advert_Fault = "1";
        AdManager.Instance.ShowAd("a", null, null);
        // RunUntil gives false if the time runs out first: for 1.5 seconds no second batch may be
        // asked for. The line below then checks that it does come.
        Assert.False(_game.Screen.RunUntil(() => _wire.Asked(ServerApi.SERVER_API_CHEST_EXTRACT_EQUIPMENT) > 1, 1.5f));
        _game.Until(() => _wire.Asked(ServerApi.SERVER_API_CHEST_EXTRACT_EQUIPMENT) > 1);
    }

    /// <summary>The smith puts on what is better, sells the rest and goes on, until there are no chests.</summary>
    [Fact]
    public void The_smith_wears_and_sells_until_the_chests_are_gone()
    {
        Hire(true);
        Chest.StartDelegate(1, true, false, false, false, false, 0, 0, false, false, 1, true);
        _game.Until(() => _wire.Asked(ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_SELL) > 0 && Boxes < 90, 120);
        // Null, if the dialog was never made, is as good as a hidden one, hence the comparison
        // with true.
        Assert.NotEqual(true, UITemplate.Standing<GetEquipmentUIDialog>()?.IsShow());
        Assert.True(Pieces.GetAllEquipment().Count > 3);

        _game.Until(() =>
        {
            // Set to zero on every look and not just once, since the answer to a batch under way
            // could bring another count.
            UserMoneyManager.Instance.UpdateMoney(new() { type = MoneyType.Box, count = 0 }, true);
            return !Chest.Is_Auto_Openning;
        }, 20);
        Assert.Equal((Lang.Get("MONEY_BOX_NOT_ENOUGH"), true), (Game.Toast, Game.Dialogs.IsShow(typeof(CommonItemGetWayUIDialog))));
    }

    [Fact]
    public void The_smith_stops_with_his_card()
    {
        Hire(true);
        Chest.StartDelegate(1, true, false, false, false, false, 0, 0, false, false, 1, true);
        _game.Until(() => _wire.Asked(ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_SELL) > 0, 120);
        // Waits for a pause with an undecided piece, so that the card ends between two batches and
        // the count below stands still.
        _game.Until(() => Pieces.HaveCandidateEquipment() && Chest.Is_Delegate_Pause);
        var batches = _wire.Asked(ServerApi.SERVER_API_CHEST_EXTRACT_EQUIPMENT);
        Hire(false);
        _game.Until(() => !Chest.Is_Auto_Openning, 10, "The end");
        Assert.Equal((batches, Lang.Get("UI_SMITH_CARD_ENDED")), (_wire.Asked(ServerApi.SERVER_API_CHEST_EXTRACT_EQUIPMENT), Game.Toast));
    }

    /// <summary>Only the pull tells what the server has done.</summary>
    [Theory]
    [InlineData(ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_CHANGE, false)]
    [InlineData(ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_CHANGE, true)]
    [InlineData(ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_SELL, false)]
    [InlineData(ServerApi.SERVER_API_CHEST_EXTRACT_EQUIPMENT, false)]
    public void The_automatic_opening_goes_on_after_a_lost_answer(string lost, bool smith)
    {
        // Set before the start, because in one case it is the very first request whose answer gets
        // lost.
        _wire.Lose(lost);
        Hire(smith);
        Chest.StartDelegate(1, false, false, false, false, false, 0, 0, false, false, 1, smith);
        // Without the smith the test decides once, with the request whose answer is lost. If it
        // was the opening, the piece arrives through the pull and is then put on.
        if (!smith)
        {
            _game.Until(Pieces.HaveCandidateEquipment);
            if (lost == ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_SELL) Pieces.ConfirmSellEquipment();
            else Pieces.ChangeEquipment(null);
        }
        _game.Until(() => _wire.Asked(ServerApi.SERVER_API_CHEST_EXTRACT_EQUIPMENT) > 1, what: "The next batch");
        // One pull must be enough to find out what happened and go on.
        Assert.Equal(1, _wire.Asked(ServerApi.SERVER_API_EQUIPMENT_PULL_ALL));
    }

    /// <summary>The first chest's three best qualities begin with the seventh.</summary>
    [Theory]
    [InlineData(QualityType.QUALITY_6, 1.7f)]
    [InlineData(QualityType.QUALITY_7, 4)]
    public void A_rare_piece_is_shown_longer_before_it_is_sold(QualityType quality, float seconds)
    {
        // Wears one piece first, so that the made-up piece below meets a taken slot and is sold
        // instead of filling an empty one.
        var slot = Open().Equip_Type;
        Pieces.ChangeEquipment(null);
        _game.Until(() => !Pieces.HaveCandidateEquipment());
        Chest.StartDelegate(44, false, false, false, false, false, 0, 0, false, false, 1, false);
        _game.Until(Pieces.HaveCandidateEquipment);
        MsgUserEquipmentCandidateData piece = new() { candidate_id = 1, equip_type = slot, quality = quality, icon = 1001, basic_attribute = "1#5|2#5|3#5|4#5" };
        // Handed straight to the manager in place of the rolled piece, to decide its quality and
        // slot.
        Chest.GetExtractEquipment(new() { extract_equipment_result = [piece] });
        // The sale must fall within 0.1 seconds of the given time. For 1.7 there is none after 1.6
        // seconds and one after 1.8; for 4 the limits are 3.9 and 4.1.
        _game.Screen.Run(seconds - 0.1f);
        _game.WaitForAnswers();
        Assert.Equal(0, _wire.Asked(ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_SELL));
        _game.Screen.Run(0.2f);
        _game.WaitForAnswers();
        Assert.Equal(1, _wire.Asked(ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_SELL));
    }

    /// <summary>
    /// The card is valid as long as its finish time lies ahead: the largest number keeps the smith
    /// for the whole test, and 0 ends his card at once.
    /// </summary>
    static void Hire(bool smith) => CardIronsmithWeeklyManager.Instance.UnpackData(new() { finish_time = smith ? int.MaxValue : 0 });
}
