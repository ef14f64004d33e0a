/*
 * Walks through the leaderboards and the pages of the heroes on them, then checks the figures
 * shown for another hero. OtherHeroes runs the game over a Wire that counts requests and loses
 * answers, and on a clock moved by hand, so it can tell a kept answer from a new request. Its
 * tests call OpenRanks first, because Ranks and Page need their dialogs to exist.
 * OtherHeroesNumbers asks for the player's own data as if he were somebody else and compares the
 * two sides.
 */
using System;
using System.Linq;
using Corvel;
using Engine;
using Engine.Headless;
using ProtobufLibrary;
using Server;
using ServerCommon;
using Xunit;

namespace Play.Tests;

/// <summary>The leaderboards, and the heroes that stand on them.</summary>
public sealed class OtherHeroes : IDisposable
{
    const string LOOK = ServerApi.SERVER_API_CHECK_USER_BASIC_INFO;

    readonly Wire _wire = new();
    readonly Game _game;
    readonly ManualTime _clock = new();

    /// <summary>
    /// The wire and the clock are set by their field initializers, which run before this body, so
    /// the game can take both.
    /// </summary>
    public OtherHeroes() => _game = new(time: _clock, answering: _wire.Carry);

    static RankMainUIDialog Ranks => RankMainUIDialog.Instance!;
    static CheckUserInfoUIDialog Page => CheckUserInfoUIDialog.Instance!;

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Waits for the answers and then a little longer, so that the next tap finds the dialog in
    /// place.
    /// </summary>
    void Tap(Component screen, string name)
    {
        _game.Tap(screen, name);
        _game.WaitForAnswers();
        _game.Screen.Run(0.6f);
    }

    void OpenRanks()
    {
        _game.Enter();
        Tap(MainUIScene.Instance!, "MainMenu_rank");
    }

    void TapWinner() => Tap(Game.Element(Game.Element(Ranks, "Fight_Power_Tpl"), "Rank_User_1"), "Button_click");

    void Close<T>(string button) where T : UITemplate => Tap(_game.WaitFor<T>(), button);

    [Fact]
    public void A_newcomer_looks_at_the_strongest_hero_and_challenges_him()
    {
        OpenRanks();
        var board = RankManager.Instance.GetRank(RankEntryType.FIGHT_POWER)!;
        // A newcomer is on no list yet: his rank is 0, but his own power already stands as the
        // score. Tapping his own head sends no request.
        Assert.Equal((0, User.Instance.Fight_Power), (board.My_Rank.Rank, board.My_Rank.Score));
        Tap(Game.Element(Game.Element(Ranks, "Fight_Power_Tpl"), "My_Rank_Tpl"), "Btn_head");
        Assert.Equal(0, _wire.Asked(LOOK));

        TapWinner();
        Assert.Equal(board.Rank_User_List[0].Name, Game.TextOf(Page, "Text_name"));
        // Opens the gems twice; the count further down allows only one request, so the second
        // opening must use the answer already there.
        for (var i = 0; i < 2; i++)
        {
            Tap(Page, "Button_function_gem");
            Close<CheckGemUIDialog>("btn_close");
        }
        Tap(Page, "Button_function_title");
        Close<CheckTitleUIDialog>("btn_close");
        Tap(Page, "Button_function_wings");
        Close<CheckWingUIDialog>("btn_close");
        Tap(Page, "Button_function_mount");
        Tap(_game.WaitFor<CheckMountUIDialog>(), "button_Book");
        Close<CheckMountBookUIDialog>("btn_close");
        Close<CheckMountUIDialog>("btn_close");
        Tap(Page, "Button_function_relics");
        Close<CheckRelicUIDialog>("Button_close");
        Tap(Page, "Button_function_pet");
        Close<CheckPartnerUIDialog>("Button_close");
        Tap(Page, "close_btn");
        // The same hero, now from another board: his page opens again without being asked for a
        // second time.
        Tap(Game.Element(Ranks, "NsAdventureRankUITpl_" + board.Rank_User_List[0].Uid), "Btn_head");
        Assert.Equal((1, 1), (_wire.Asked(LOOK), _wire.Asked(ServerApi.SERVER_API_CHECK_USER_GEM_INFO)));

        Tap(Page, "Btn_PK");
        _game.WaitFor<FightUIDialog>();
        _game.Until(() => Game.Dialogs.GetTopPopDialogName().Contains("Result"), 90);
        _game.Screen.Run(3);
        _game.TapDark();
        _game.WaitFor<NewbieGiftUIDialog>(); // as after any defeat
        _game.Screen.Run(2);
        Close<NewbieGiftUIDialog>("Button_close");
        Tap(Page, "close_btn");
        Tap(Ranks, "Button_close");
        // The other hero has left, so the player's own figure must be back on the stage.
        Assert.True(AvatarFieldManager.Standing!.Role_Base!.GameObject.ActiveInTree);
    }

    [Fact]
    public void Lost_answers_leave_all_as_it_was_and_old_lists_are_asked_for_again()
    {
        OpenRanks();
        Tap(Ranks, "Toggle_ChestLevel");
        Assert.Equal(0, _wire.Asked(ServerApi.SERVER_API_RANK_ENTRY_PULL_RANK));
        // The screen's time and the clock are separate, so both are moved on by 181. After that
        // the lists count as old, and the next change of board asks again.
        _game.Screen.Run(181);
        _clock.Advance(181);
        _wire.Lose(ServerApi.SERVER_API_RANK_ENTRY_PULL_RANK);
        Tap(Ranks, "Toggle_FightPower");
        // Without an answer the board doesn't change: the chest list stays open.
        Assert.True(Game.Element(Ranks, "Chest_Level_Tpl").GameObject.Active);
        _wire.Lose(LOOK);
        Tap(Ranks, "Toggle_FightPower");
        // Only one answer is lost: the first tap on the winner opens nothing, the second opens his
        // page.
        TapWinner();
        Assert.False(Page.IsShow());
        TapWinner();
        Assert.True(Page.IsShow());
    }
}

public sealed class OtherHeroesNumbers
{
    [Fact]
    public void Others_read_the_very_numbers_of_his_own_sheet()
    {
        using var game = new Game(grown: 30).Enter();
        game.Until(() => User.Instance.Property_Manager!.Is_Initialized);
        MsgProvideData? view = null;
        GameService.ServerPost<MsgProvideData>(ServerApi.SERVER_API_CHECK_USER_BASIC_INFO, new() { ["check_uid"] = User.Instance.Uid }, x => view = x);
        // The answer comes through a callback, so the test has to wait until view is set before
        // unpacking it.
        game.Until(() => view is not null);
        var me = new CheckUserData("me");
        me.Unpack(view!);
        PopUpManager.Instance.AddPopUp(CheckUserInfoCompareUIDialog.Instance, me);
        var rows = Game.Element(CheckUserInfoCompareUIDialog.Instance!, "ScrollView_list").Get<RecyclingList>()!.Records!.Cast<CheckUserInfoCompareData>().ToList();
        // The count comes first, because a check over an empty list would pass without comparing
        // anything.
        Assert.Equal(26, rows.Count);
        Assert.All(rows, x => Assert.Equal(x.GetMyValue(), x.GetCheckValue()));
        Assert.Equal(PartnerManager.Instance.GetBookAdd(GameProperty.ATTACK), me.Partner_Data!.book_provider!.attack);
    }
}
