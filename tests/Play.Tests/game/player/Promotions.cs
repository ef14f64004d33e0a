/*
 * Leads a player from one title to the next: conditions, their rewards, the level limit that a
 * title lifts, and the dialogs that follow. Enter has to come first in a test, as it makes the
 * game that the other helpers and Dispose use. The game sends its requests through the wire, so a
 * test can lose a single answer just before the tap that asks for it. EnterReadyForTitle brings
 * the player to where one press on the upgrade button earns the title.
 */
using System;
using Corvel;
using Server;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>The way to a title.</summary>
public sealed class Promotions : IDisposable
{
    readonly Wire _wire = new();
    /// <summary>
    /// Null until Enter has run, and Dispose doesn't check for it.
    /// </summary>
    Game _game = null!;

    static MainUIScene Page => UITemplate.Standing<MainUIScene>()!;

    public void Dispose() => _game.Dispose();

    void Enter(double grown = 0)
    {
        _game = new Game(grown: grown, answering: _wire.Carry).Enter();
        // The titles are awaited because the tests read them right after entering.
        _game.Until(UserTitleNewManager.Instance.IsReady);
    }

    void Do(Deed deed, int count) => _game.OnServer(x => x.Did(deed, count));

    [Fact]
    public void Next_title_leads_to_what_is_missing_and_then_to_the_title()
    {
        // The division needs 24.0, as 1 / 24 in whole numbers would be 0.
        Enter(grown: 1 / 24.0);
        var titles = UserTitleNewManager.Instance;
        PressNextTitle(); // chests are missing, the other two are met
        _game.WaitFor<CommonAwardItemUIDialog>();
        // One press did two things: it claimed the rewards of the conditions already met, which
        // puts out the red dot, and it pointed at the chest button for the one still missing. The
        // title itself is still 4.
        _game.Until(() => !titles.ShowConditionRewardReddot());
        Assert.Equal(("Button_chest", 4), (Game.Pointed, titles.Current!.id));

        Do(Deed.OpenChest, 100);
        _game.Until(titles.ShowConditionRewardReddot);
        // With the chests opened all conditions have their reward, but the level is still short,
        // so the upgrade must not be offered yet.
        Assert.False(titles.ShowUpgradeReddot());
        ReachLevelLimit();
        // The experience given reaches beyond 25, yet the level stops there until the title is
        // taken; right after it, the level is 26.
        Assert.Equal(25, User.Instance.Level);

        // Dialogs left from the rewards and levels would lie over the page's button.
        Game.Dialogs.RemoveAllPopUp();
        PressNextTitle();
        var success = _game.WaitFor<TitleSuccessUIDialog>();
        Assert.Equal(("Grove Warden", "33", 26, ""), (Game.TextOf(success, "Text_name"), Game.TextOf(Game.Element(success, "level_tpl"), "num_2"), User.Instance.Level, Game.Pointed));
        Assert.Equal(_game.OnServer(x => Strength.Of(x).Fight_Power), User.Instance.Fight_Power);
        Assert.False(FuncUnlockManager.Instance.IsOpen(FunctionType.TREASURE_EXPLORATION)); // that level opens it: its turn comes after the title's
        _game.Screen.Run(1);
        _game.TapDark();
        Assert.Equal("Treasure hunt", Game.TextOf(_game.WaitFor<CommonFunctionOpenUIDialog>(), "txt_funcname"));
        _game.Celebrate();
        _game.Until(() => Game.Dialogs.GetPopCount() == 0);
    }

    [Fact]
    public void A_title_whose_answer_was_lost_is_his_all_the_same()
    {
        EnterReadyForTitle();
        // Set only now, so that the loss hits the upgrade and nothing before it. The client has to
        // learn of the title by another way than its answer, and must end at title 5, level 26 and
        // the server's fight power.
        _wire.Lose(ServerApi.SERVER_API_TITLE_UPGRADE);
        PressNextTitle();
        _game.Until(() => Game.Toast != "" && User.Instance.Level == 26);
        _game.WaitForAnswers();
        _game.WaitFor<CommonFunctionOpenUIDialog>(); // that level opens the treasure hunt
        _game.Celebrate();
        Assert.False(UserTitleNewManager.Instance.ShowUpgradeReddot());
        Assert.Equal((5, _game.OnServer(x => Strength.Of(x).Fight_Power)), (UserTitleNewManager.Instance.Current!.id, User.Instance.Fight_Power));
    }

    [Fact]
    public void A_reward_of_a_title_whose_answer_was_lost_is_marked_as_claimed()
    {
        EnterReadyForTitle();
        var dialog = OpenTitles();
        // The object is kept so that its disappearance can be watched on the open dialog; the lost
        // answer must not leave the button there for a second claim.
        var claim = Game.Element(Game.Element(dialog, "Title_condition1"), "Button_get_reward").GameObject;
        Assert.True(claim.ActiveInTree);
        _wire.Lose(ServerApi.SERVER_API_TITLE_GET_ALL_CONDITION_REWARDS);
        _game.Screen.Tap(claim);
        _game.Until(() => !claim.ActiveInTree);
        Assert.False(UserTitleNewManager.Instance.ShowConditionRewardReddot());
    }

    [Fact]
    public void A_title_taken_unaided_ends_the_lesson_that_waited_for_its_dialog()
    {
        EnterReadyForTitle();
        var dialog = OpenTitles();
        // The record of lessons is handed in while the dialog is already open, so the lesson for
        // titles starts to wait behind the player's back. His own tap on the upgrade must complete
        // it.
        GuideManager.Instance._OnPullGuideDataSuccess(new() { complete_guides = "600" });
        _game.Tap(dialog, "btn_upgrade");
        _game.WaitFor<TitleSuccessUIDialog>();
        Assert.True(GuideManager.Instance.IsGuideCompleted(GuideType.Guide_Title));
        _game.AssertLessonOver();
    }

    [Fact]
    public void A_title_without_a_row_has_no_name_and_no_dialog()
    {
        Enter();
        // The message has to be announced before Unpack brings title 99. The page then falls back
        // to "Lv.1", and asking for the dialog opens nothing.
        _game.Expect("title 99 has no row");
        UserTitleNewManager.Instance.Unpack(new() { msg_title = new() { current_title = 99 } });
        ClientEventManager.Instance.Update(ClientEventDef.CHANGE_TITLE_NEW);
        UserTitleNewManager.Instance.OpenUIDialog(false);
        _game.Screen.Run(1);
        Assert.Equal(("Lv.1", 0), (Game.TextOf(Page, "Txt_Title_Name"), Game.Dialogs.GetPopCount()));
    }

    void EnterReadyForTitle()
    {
        Enter(grown: 1 / 24.0);
        Do(Deed.OpenChest, 100);
        ReachLevelLimit();
        Game.Dialogs.RemoveAllPopUp();
    }

    void ReachLevelLimit()
    {
        _game.OnServer(x =>
        {
            // Enough experience for levels 25 and 26, so some is left over for the level that the
            // title sets free.
            x.GiveSilently([new Thing(ThingType.EXP, 0, UserLevelConfig.Get(25)!.need_exp + UserLevelConfig.Get(26)!.need_exp)]);
            return 0;
        });
        // Both callers have had the chests opened before this; the wait is for the upgrade's red
        // dot, not for the level alone.
        _game.Until(UserTitleNewManager.Instance.ShowUpgradeReddot);
    }

    void PressNextTitle() => _game.Tap(OpenTitles(), "btn_upgrade");

    TitleMainUIDialog OpenTitles()
    {
        _game.Tap(Page, "Button_upgrade_title");
        var dialog = _game.WaitFor<TitleMainUIDialog>();
        // The dialog needs a moment after it appears before its buttons are tapped or looked up.
        _game.Screen.Run(0.5f);
        return dialog;
    }
}
