/*
 * Lets several pieces of news arrive together and checks that the player gets them one at a time.
 * Four actions each cause one kind: a title, an opened function, a find and a piece of equipment
 * to decide on. Orders yields their sequences, the test fires each sequence at once, and Next then
 * waits for a dialog, checks that it is alone and puts it away. A second test restarts the game
 * while news are waiting and expects later ones still to come through.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;
using Xunit;

namespace Play.Tests;

/// <summary>What comes by itself, and all at the same time.</summary>
public sealed class Gate : IDisposable
{
    /// <summary>
    /// Kept in alphabetical order, because the names seen are sorted before they are compared:
    /// which comes first does not matter, only that each comes once.
    /// </summary>
    static readonly string[] _news = [nameof(CommonAwardItemAutoUIDialog), nameof(CommonFunctionOpenUIDialog), nameof(GetEquipmentUIDialog), nameof(TitleSuccessUIDialog)];

    /// <summary>Grown: nothing else opens meanwhile.</summary>
    readonly Game _game = new Game(grown: 1).Enter();

    static UserChestManager Chest => UserChestManager.Instance;

    /// <summary>A new title or level, the icon of a function on its way, or the chest.</summary>
    static bool IsCelebrating => EventStopLayerManager.Instance.IsOn || FuncUnlockManager.Instance.ShowEndAnim || Chest.Has_Grown || Game.Element(MainUIScene.Instance!, "Panel_level_up").Get<Engine.Animator>()!.IsIn("Cheer");

    public void Dispose() => _game.Dispose();

    [Fact]
    public void News_come_one_after_the_other_in_every_order()
    {
        // Four actions make 4 * 3 * 2 = 24 orders, all played in the same game, so each must leave
        // the screen empty for the next.
        foreach (var order in Orders([TakeTitle, OpenFunction, Find, Keep]))
        {
            Game.Dialogs.AddPopUp(MailUIDialog.Instance);
            foreach (var come in order) come();
            var seen = _news.Select(_ => Next()).ToList();
            Assert.Equal(string.Join(' ', _news), string.Join(' ', seen.Order()));
            _game.Screen.Run(1.5f);
            Assert.Equal(0, Game.Dialogs.GetPopCount());
        }
    }

    [Fact]
    public void News_that_wait_at_a_restart_keep_no_others_out()
    {
        Game.Dialogs.AddPopUp(MailUIDialog.Instance);
        Find();
        PlatformHelper.RestartGame();
        _game.WaitFor<LoadingUIScene>();
        _game.WaitFor<MainUIScene>();
        Game.Dialogs.AddPopUp(MailUIDialog.Instance);
        Find();
        // With the open dialogs gone, the find made after the restart must appear. A mark left
        // over from the first one would keep it back.
        Game.Dialogs.RemoveAllPopUp();
        _game.WaitFor<CommonAwardItemAutoUIDialog>();
    }

    /// <summary>
    /// Puts each action first in turn, followed by every order of the rest: [A, B] gives A B and B
    /// A. The actions must differ, since the filter drops all that equal the first.
    /// </summary>
    static IEnumerable<IEnumerable<Action>> Orders(Action[] all) =>
        all.Length < 2 ? [all] : all.SelectMany(first => Orders([.. all.Where(x => x != first)]).Select(rest => rest.Prepend(first)));

    static void TakeTitle() => ClientEventManager.Instance.Update(ClientEventDef.UPGRADE_TITLE);

    /// <summary>With a level, like most.</summary>
    static void OpenFunction()
    {
        ClientEventManager.Instance.Update(ClientEventDef.UPDATE_USER_LEVEL);
        FuncUnlockManager.Instance.OnFuncOpenNotify(new() { open_funcs = $"{(int)FunctionType.ADVENTURE}#{(int)FuncOpenState.UnlockWithoutShow}" });
    }

    static void Find() => Chest.ShowFinds(ThingFactory.ParseList(["1#2#5"]));

    void Keep()
    {
        // Starts automatic opening and waits until it holds a piece up to standard, so the
        // equipment dialog is already due when the next action comes.
        Chest.StartDelegate(1, false, false, false, false, false, 0, 0, false, false, 1, false);
        _game.Until(() => Chest.Delegate_Candidate_Up_To_Standard);
    }

    /// <summary>Looks at what has the screen, and puts it away.</summary>
    string Next()
    {
        _game.Until(() =>
        {
            // Stands inside the condition so that it is checked each time the wait looks, and not
            // only at the end: a dialog may at no moment share the screen with a celebration.
            Assert.False(Game.Dialogs.IsAnyDialogDisplaying() && IsCelebrating);
            return Game.Dialogs.IsAnyDialogDisplaying();
        });
        var name = Game.Dialogs.GetTopPopDialogName();
        Assert.Equal(1, Game.Dialogs.GetPopCount());
        // Gives the dialog time to accept a tap, as one that has only just opened may ignore it.
        _game.Screen.Run(1.6f);
        if (name == nameof(GetEquipmentUIDialog))
        {
            // This dialog wants a decision, so a tap on the dark will not do. Automatic opening is
            // stopped before the sale, or it could bring another piece and another dialog.
            Chest.StopDelegate();
            UserEquipmentManager.Instance.ConfirmSellEquipment();
            _game.Until(() => !UserEquipmentManager.Instance.HaveCandidateEquipment());
        }
        else _game.TapDark();
        return name;
    }
}
