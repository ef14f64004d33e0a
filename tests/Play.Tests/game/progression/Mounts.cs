/*
 * Trains mounts, advances them, unlocks them and rides them in the mount window, and checks that
 * the totals still agree with the server. The base class is told which system it deals with and
 * brings Start, Give, Reach and AssertSameShare. Training is watched through the number of
 * requests on its path, since in training by itself one tap can send many. Window reads the
 * standing dialog anew at each use, so it stays right when the window is closed and opened again.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>The paddock: training and the stable.</summary>
public sealed class Mounts() : Strengthening(PropertyAddSystem.Mount)
{
    const string TRAIN = ServerApi.SERVER_API_MOUNT_TRAIN;
    /// <summary>
    /// The ids also make up the cells' names, as in "Mount2", and the middle part of a gift, as in
    /// "10#6#1".
    /// </summary>
    const int GOOSE = 2, SHELL = 3, CARP = 6;

    static UserMountManager Mine => UserMountManager.Instance;
    static MountUIDialog Window => MountUIDialog.Instance!;

    void Open()
    {
        Tap(Scene, "PageFunction_mount/Button_function");
        Game.WaitFor<MountUIDialog>();
    }

    /// <summary>
    /// The stop button is there only while training runs by itself, so its going marks the end,
    /// whatever the cause.
    /// </summary>
    void WaitUntilTrainingEnds() => Game.Until(() => !Find(Window, "Button_Stop").GameObject.Active, limit: 120);

    [Fact]
    public void Tapped_twice_on_a_slow_server_it_opens_once()
    {
        Start(7);
        List<object?> opened = [];
        ClientEventManager.Instance.Attach(ClientEventDef.ADD_POP_UP_DIALOG, opened.Add);
        TapTwice(Scene, "PageFunction_mount/Button_function", ServerApi.SERVER_API_MOUNT_BASE_INFO);
        Rest(1);
        // One entry in the list, and it is the window: the second tap brought no other dialog
        // either.
        Assert.Equal([Window], opened);
    }

    [Fact]
    public void The_pony_trains_to_its_cap_and_the_goose_joins_the_stable()
    {
        Start();
        AwaitLesson(GuideType.Guide_Mount);
        Reach(24);
        Game.Follow(701, 702);
        Game.AssertLessonOver();
        Give("1#23#300|1#2#100");
        Tap(Window, "toggle_onekeytrain");
        // Below level 30 training by itself is refused with a toast, and the toggle springs back,
        // so the pony is trained tap by tap.
        Assert.Equal((Lang.Get("MOUNT_LEVEL_CAN_ONE_KEY_TRAIN", "{level}", 30), false), (Game.Toast, Find(Window, "toggle_onekeytrain").Get<Toggle>()!.On));
        while (IsOn(Window, "Button_Train")) Tap(Window, "Button_Train");
        // Each request for training also moves the shell's progress by one, so the two numbers
        // have to meet.
        Game.Until(() => IsLit(Window, "MountToggle_BookUITpl/Image_red_dot") && Mine.GetMsgMountInfoById(SHELL)!.Progress == Asked(TRAIN));
        Assert.Equal("10/10", Game.TextOf(Window, "Text_level"));
        AssertSameShare();

        // Without the material the button shows where to get it. Once 20 are given, the same
        // button raises the cap from 10 to 20, and training is offered again.
        Tap(Window, "btn_Advance");
        Game.Dialogs.RemovePopUp(Game.WaitFor<CommonItemGetWayUIDialog>());
        Give("1#7#20");
        Tap(Window, "btn_Advance");
        Assert.Equal(("10/20", true), (Game.TextOf(Window, "Text_level"), IsOn(Window, "Button_Train")));

        Tap(Window, "MountToggle_BookUITpl");
        Tap(Window, $"Mount{SHELL}");
        Tap(Window, "Button_unlock");
        Assert.Equal(Lang.Get(nameof(ResultCode.MountCanNotUnLock)), Game.Toast);
        Tap(Window, $"Mount{GOOSE}");
        Tap(Window, "Button_unlock");
        // Read while the unlock dialog stands, before the tap on the dark closes it.
        Assert.Equal("0.6%", Game.TextOf(Game.WaitFor<MountUnlockUIDialog>().GameObject.GetBelow<MountBookAttrUITpl>()!, "text_attr_number"));
        Rest(1);
        Game.TapDark();
        Tap(Window, "Button_Ride");
        Assert.Equal((GOOSE, true, true), (Mine.Ride_Id, IsOn(Window, "status_InUse"), IsOn(Window, $"Mount{GOOSE}/image_Checkmark")));
        AssertSameShare();
    }

    [Fact]
    public void Training_by_itself_ends_on_a_lost_answer_without_feed_and_at_the_cap()
    {
        Start(grown: 13);
        Open();
        Tap(Window, "toggle_onekeytrain");
        Wire.Lose(TRAIN);
        Tap(Window, "Button_Train");
        // Had it gone on after the lost answer, there would be more than one request. The button
        // is back and a toast tells him.
        Assert.Equal((1, true, true), (Asked(TRAIN), IsOn(Window, "Button_Train"), Game.Toast.Length > 0));

        Tap(Window, "Button_Train");
        WaitUntilTrainingEnds();
        // This closes the mount window along with the others, hence the second Open.
        Game.Dialogs.RemoveAllPopUp();
        Give("1#23#5000");
        Open();
        Tap(Window, "Button_Train");
        Tap(Window, "MountToggle_BookUITpl");
        // Counted after leaving the training page: coming back must not take up the training that
        // the change of page has ended.
        var asked = Asked(TRAIN);
        Tap(Window, "MountToggle_TrainUITpl");
        Assert.Equal(asked, Asked(TRAIN));

        Tap(Window, "Button_Train");
        WaitUntilTrainingEnds();
        // Feed is plentiful now, so it is the cap that ends the training, and the advance is
        // offered.
        Assert.Equal(("40/40", true), (Game.TextOf(Window, "Text_level"), IsOn(Window, "btn_Advance")));
        AssertSameShare();
    }

    [Fact]
    public void A_gift_and_an_unlock_whose_answer_was_lost_both_count()
    {
        Start(grown: 7);
        Open();
        Tap(Window, "MountToggle_BookUITpl");
        Tap(Window, $"Mount{CARP}");
        Tap(Window, "Button_unlock");
        // No request was sent, so the client itself turns this mount down.
        Assert.Equal((Lang.Get("MOUNT_LIMIT_REQUEST_UNLOCK"), 0), (Game.Toast, Asked(ServerApi.SERVER_API_MOUNT_UNLOCK)));
        // Single fails unless exactly one mount can be unlocked at this stage, so the test doesn't
        // need to know which.
        Tap(Window, $"Mount{Mine.Mount_Info_Dic.Values.Single(UserMountManager.CheckCanUnlock).Id}");
        Wire.Lose(ServerApi.SERVER_API_MOUNT_UNLOCK);
        Tap(Window, "Button_unlock");
        // Closing at once leaves the window no time to show the result. Opened again, it starts on
        // the training page, and the share must include the mount whose answer was lost.
        Tap(Window, "button_close");
        Open();
        Assert.True(IsOn(Window, "MountToggle_TrainUITpl/pane_lselected"));
        AssertSameShare();

        // A gift needs no unlock: the mount refused above becomes his by the gift alone.
        Gifts.Send($"10#{CARP}#1");
        Game.Until(() => Mine.GetMsgMountInfoById(CARP)!.Is_Owned);
        AssertSameShare();
    }
}
