/*
 * Tests the mailbox from the hero page: reading letters, taking what they hold, deleting them, and
 * the red dots on the menu. Each test gets its own game from the constructor, and most of them act
 * through Tap and Open, which wait for the server's answers around a tap. Send puts letters into
 * the box, and TakeAward reads and closes the award window that follows a claim. The last test
 * skips the windows and feeds the mail manager directly, to check sorting and text.
 */
using System;
using System.Linq;
using Corvel;
using Engine;
using ProtobufLibrary;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>From the hero page to letters and what they hold, by taps.</summary>
public sealed class ReadingMail : IDisposable
{
    /// <summary>
    /// Lets a test refuse a request; it has to be in place before the game is built, as the game is
    /// given its Carry.
    /// </summary>
    readonly Wire _wire = new();
    readonly Game _game;

    public ReadingMail()
    {
        _game = new Game(answering: _wire.Carry).Enter();
        _game.Until(() => NotifyService.Instance.IsSignedIn && BagManager.Instance.IsReady());
        _game.Screen.Run(1.5f);
    }

    static MainUIScene Page => UITemplate.Standing<MainUIScene>()!;
    static UserMailManager Mails => UserMailManager.Instance;

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Waits before the tap, so that it meets a settled screen, and after it, so that callers can
    /// check the result at once.
    /// </summary>
    void Tap(Component screen, string name)
    {
        _game.WaitForAnswers();
        _game.Tap(screen, name);
        _game.WaitForAnswers();
    }

    T Open<T>(Component screen, string name) where T : UITemplate
    {
        Tap(screen, name);
        return _game.WaitFor<T>();
    }

    /// <summary>
    /// Sends count letters with the same things. The flag may still be up from an earlier letter,
    /// and then the wait ends at once, so a test that sends twice waits for the answers as well.
    /// </summary>
    void Send(string things, int count = 1)
    {
        GameService.ServerPost(ServerApi.SERVER_API_DEV_TEST_MAIL, new() { ["things"] = things, ["count"] = count });
        _game.Until(() => Mails.Has_New_Mail);
    }

    /// <summary>Gives the number of its cells.</summary>
    int TakeAward()
    {
        var award = _game.WaitFor<CommonAwardItemUIDialog>();
        // Gives the window time to bring out its cells before they are counted.
        _game.Screen.Run(2);
        // Counts icons really drawn under this window, so hidden cells and icons of other windows
        // stay out.
        var cells = _game.Screen.Drawn.Count(x => x.Name == "Image_icon" && x.Transform.IsBelow(award.Transform));
        award.CloseDialog();
        _game.Screen.Run(0.5f);
        return cells;
    }

    /// <summary>
    /// Runs the screen a little first, so the dot can catch up with the latest change. Inactive
    /// objects are searched too, because a dot that is out may be switched off.
    /// </summary>
    bool Lit(string menu)
    {
        _game.Screen.Run(1.1f);
        return Game.Element(Page, menu).GameObject.GetBelow<RedDotAuto>(inactive: true)!.IsLogicActive();
    }

    [Fact]
    public void A_new_player_takes_the_parcel_from_his_letter_and_opens_it_in_the_bag()
    {
        Assert.Equal((true, false), (Lit("MainMenu_mail"), Lit("MainMenu_bag")));
        var mailbox = Open<MailUIDialog>(Page, "MainMenu_mail");
        var letter = Open<MailDetailUIDialog>(mailbox.c_content_mail, "Button_detail");
        Assert.Equal(("Welcome to the meadow!", "Take"), (letter.c_text_mail_name.Text, letter.c_text_button.Text));
        Tap(letter, "Button_confirm");
        Assert.Equal(1, TakeAward());
        Assert.Equal((false, true), (Lit("MainMenu_mail"), Lit("MainMenu_bag")));
        Assert.True(Game.Element(mailbox.c_content_mail, "image_already_get").GameObject.Active);
        // Kept from before the deletion, to show that the button stays in place when the list
        // becomes empty.
        var place = mailbox.c_button_delete.RectTransform.AnchoredPosition;
        Tap(mailbox, "Button_delete");
        _game.Screen.Run(0.5f);
        Assert.Equal((true, place), (mailbox.c_panel_empty.GameObject.Active, mailbox.c_button_delete.RectTransform.AnchoredPosition));
        Tap(mailbox, "button_close");
        Send("1#2#1");
        Assert.True(Lit("MainMenu_mail"));

        var bag = Open<BagUIDialog>(Page, "MainMenu_bag");
        Tap(Open<BagItemUseUIDialog>(bag, "Button_bg"), "Button_use");
        // The order in the tuple matters: TakeAward closes the award first, and then the emptied
        // bag and its dot are read.
        Assert.Equal((1, 0, false), (TakeAward(), bag.c_scroll_things.Count, Lit("MainMenu_bag")));
    }

    [Fact]
    public void A_letter_shows_itself_also_when_reading_it_fails_and_three_hundred_are_one_award()
    {
        // With the welcome letter and the empty one sent next, 298 make 300.
        Send("1#2#1|1#1#2", 298);
        Send("");
        _game.WaitForAnswers();
        var mailbox = Open<MailUIDialog>(Page, "MainMenu_mail");
        Assert.Equal(300, mailbox.c_scrollview_mail.Count);
        // Three hundred letters are shown with a handful of row objects, since the list reuses
        // them while scrolling.
        Assert.InRange(mailbox.c_content_mail.Transform.ChildCount, 7, 9);

        foreach (var (has_items, words) in new[] { (true, "Take"), (false, "OK") })
        {
            // The refusal is arranged before the letter opens. Its text and button must appear all
            // the same, "Take" with things inside and "OK" without.
            _wire.Refuse(ServerApi.SERVER_API_MAIL_READ);
            Game.Dialogs.AddPopUp(MailDetailUIDialog.Instance, Mails.GetMailDic().Values.First(x => x.reward_have == has_items).mail_id);
            Assert.Equal(words, MailDetailUIDialog.Instance!.c_text_button.Text);
            Tap(MailDetailUIDialog.Instance, "button_close");
        }
        var diamonds = UserMoneyManager.Instance.GetMoney(MoneyType.Diamond);
        Tap(mailbox, "Button_get_all_reward");
        // The 298 letters add one diamond each, and equal things are merged: two cells for their
        // two kinds and one for the welcome parcel.
        Assert.Equal((3, diamonds + 298), (TakeAward(), UserMoneyManager.Instance.GetMoney(MoneyType.Diamond)));
    }

    [Fact]
    public void Open_business_comes_first_and_parameters_fill_the_text_alone()
    {
        // All are marked as read, so order depends on the rewards still open, the time and the id.
        MsgUserMail[] mails =
        [
            new() { mail_id = "done", send_time = 9, readed = true },
            new() { mail_id = "b", send_time = 1, readed = true, reward_have = true },
            new() { mail_id = "B", send_time = 1, readed = true, reward_have = true, title = "{0}", content = "{0}-{1}-{2}", extra_param = "x##<b>z</b>" },
            new() { mail_id = "new", send_time = 2, readed = true, reward_have = true },
        ];
        Mails.Initialize(new() { mail_list = [.. mails] });
        // "new" (2) comes before the two sent at 1, whose tie puts "B" before "b". "done" is the
        // latest at 9 but has nothing left to take, so it goes last.
        Assert.Equal(["new", "B", "b", "done"], Mails.GetMailIdList());
        // The parameters split at # into "x", an empty one and the markup, which gives "x--" and
        // the escaped rest. The title keeps its "{0}".
        Assert.Equal((false, "{0}", "x--" + Markup.Escape("<b>z</b>")), (Mails.CheckMailUnread(), mails[2].ShownTitle(), mails[2].ShownContent()));
    }
}
