/*
 * Checks how the pop-up manager stacks, darkens, pauses, hides and finally destroys dialogs. Each
 * test gets a new stage and attaches to the add and remove events, which land in one list as + or
 * - with the type's name. Opening and closing change the manager's state at once, while the
 * picture follows in animations, so tests run the screen for fractions of a second before they
 * look at what is drawn. The wall clock is a separate, manual one and matters only for how long
 * hidden dialogs are kept.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using Xunit;

namespace Play.Tests;

public sealed class Dialogs : IDisposable
{
    readonly ManualTime _time = new();
    readonly Stage _stage;
    readonly List<string> _events = [];

    public Dialogs()
    {
        _stage = new Stage(_time);
        ClientEventManager.Instance.Attach(ClientEventDef.ADD_POP_UP_DIALOG, x => _events.Add("+" + x!.GetType().Name));
        ClientEventManager.Instance.Attach(ClientEventDef.REMOVE_POP_UP_DIALOG, x => _events.Add("-" + x!.GetType().Name));
    }

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void Open_wait_close_and_come_again()
    {
        var ways = CommonItemGetWayUIDialog.Instance!;
        var gift = CustomGiftUIDialog.Instance!;
        // Asking for the instance loads the dialog, and its object is active, yet it neither
        // counts as shown nor gets drawn until it is added.
        Assert.Equal((false, true, false), (ways.IsShow(), ways.GameObject.Active, _stage.Shows(ways)));
        Assert.Same(ways, CommonItemGetWayUIDialog.Instance);

        Stage.Dialogs.AddPopUp(ways);
        // Adding an open dialog again is no second opening: the event list at the end has just one
        // + for it before the gift's.
        Stage.Dialogs.AddPopUp(ways);
        Stage.Dialogs.AddPopUp(gift);
        _stage.Screen.Run(0.3f);
        Assert.Equal((true, true, false), (_stage.Shows(ways), ways.IsPause(), gift.IsPause()));

        gift.CloseDialog();
        // For the manager the dialog is gone at once and the one below resumes, although its
        // picture stays until the animation ends, between 0.05 and 0.25 seconds later.
        Assert.Equal((false, false), (ways.IsPause(), Stage.Dialogs.IsShow(typeof(CustomGiftUIDialog))));
        _stage.Screen.Run(0.05f);
        Assert.True(_stage.Shows(gift)); // until its animation ends
        _stage.Screen.Run(0.2f);
        Assert.Equal((false, false), (_stage.Shows(gift), gift.IsShow()));

        _stage.TapDark();
        _stage.Screen.Run(0.05f);
        // The end of the old closing must not hide the dialog that has been opened anew, so it has
        // to be drawn after 0.3 seconds more.
        Stage.Dialogs.AddPopUp(CommonItemGetWayUIDialog.Instance); // while it closes
        _stage.Screen.Run(0.3f);
        Assert.Equal((1, true), (Stage.Dialogs.GetPopCount(), _stage.Shows(ways)));
        Assert.Equal(["+CommonItemGetWayUIDialog", "+CustomGiftUIDialog", "-CustomGiftUIDialog", "-CommonItemGetWayUIDialog", "+CommonItemGetWayUIDialog"], _events);
    }

    /// <summary>Each step opens a dialog (a capital letter, with the dark below it) or closes one (with a minus).</summary>
    [Theory]
    [InlineData("A", "A1", 0.1f)]
    [InlineData("A B", "A1 B2", 1.1f)]
    [InlineData("A b", "A1 B2", 0.1f)]
    [InlineData("a b", "A1 B2", 0)]
    [InlineData("A B -B", "A1", 0.1f)]
    [InlineData("A B C -B", "A1 C3", 2.1f)]
    [InlineData("A B C -B D", "A1 C3 D4", 3.1f)]
    [InlineData("A b -A", "B2", 0)]
    public void Stand_above_each_other(string steps, string open, float dark)
    {
        UIDialog[] dialogs = [CommonItemGetWayUIDialog.Instance!, CustomGiftUIDialog.Instance!, AdventureAFKRewardUIDialog.Instance!, GetEquipmentUIDialog.Instance!];
        foreach (var step in steps.Split(' '))
        {
            // The last letter picks the dialog, so "B", "b" and "-B" all mean index 1. The first
            // character tells what to do with it.
            var dialog = dialogs[char.ToUpperInvariant(step[^1]) - 'A'];
            if (step[0] == '-') dialog.CloseDialog();
            else Stage.Dialogs.AddPopUp(dialog, null, char.IsUpper(step[0]));
            _stage.Screen.Run(0.2f);
        }

        // A closed dialog has no camera and drops out. Names come from the index before the
        // filter, so after "A B C -B" the rest are still A and C.
        var found = dialogs.Select((x, i) => (Name: (char)('A' + i), Camera: Stage.Dialogs.GetCamera(x))).Where(x => x.Camera is not null);
        // Depths are not closed up after a removal: with B gone C stays at 3, and a D opened then
        // gets 4.
        Assert.Equal(open, string.Join(' ', found.Select(x => $"{x.Name}{x.Camera!.Depth}")));
        var mask = GameObject.Find("GUIRoot/PopUpRoot/MaskCamera")!.Get<Camera>()!;
        Assert.Equal(dark > 0, mask.Enabled);
        // The mask lies 0.9 below the topmost dialog that wants the dark, so just above the depth
        // under it: B at 2 gives 1.1. In "A b" it stays at 0.1, beneath A, since b asks for none.
        // Three decimals allow for float rounding.
        if (dark > 0) Assert.Equal(dark, mask.Depth, 3);
    }

    [Fact]
    public void The_dark_closes_only_what_lets_it()
    {
        Stage.Dialogs.AddPopUp(GetEquipmentUIDialog.Instance);
        _stage.Screen.Run(0.3f);
        _stage.TapDark();
        Assert.Equal(1, Stage.Dialogs.GetPopCount());
        // Opened without a dark of its own, this dialog is not closed by the tap either, though
        // the same dialog closes in the first test. The dark in place belongs to the one below,
        // which does not let itself be closed.
        Stage.Dialogs.AddPopUp(CommonItemGetWayUIDialog.Instance, null, false);
        _stage.TapDark();
        Assert.Equal(2, Stage.Dialogs.GetPopCount());
    }

    [Fact]
    public void Hidden_ones_are_kept_for_a_while()
    {
        var ways = CommonItemGetWayUIDialog.Instance!;
        var packs = AssetManager.Instance!.GetAssetBundleObjectDic();
        Open();
        Close();
        Wait(200);
        Open();
        Wait(200);
        // By now 400 seconds have passed since the first hiding, more than the limit that the next
        // waits show; opening it again has to cancel that count.
        Assert.True(ways.IsAlive()); // the first hiding no longer counts
        Close();
        Wait(298);
        Assert.True(ways.IsAlive());
        // 298 seconds after hiding it still lives, after 302 it is gone, so the limit lies between
        // the two.
        Wait(4);
        Assert.False(ways.IsAlive());
        Assert.Null(UITemplate.Standing<CommonItemGetWayUIDialog>());
        // The pack with its prefab goes only after the dialog itself, hence some more frames
        // before looking.
        _stage.Screen.Run(0.1f);
        Assert.DoesNotContain(packs.Keys, x => x.Contains("uiprefabs_common", StringComparison.Ordinal));
        Assert.NotSame(ways, CommonItemGetWayUIDialog.Instance);

        void Open()
        {
            Stage.Dialogs.AddPopUp(ways);
            _stage.Screen.Run(0.3f);
        }

        void Close()
        {
            ways.CloseDialog();
            _stage.Screen.Run(0.3f);
        }
    }

    [Fact]
    public void A_restart_in_the_middle_leaves_nothing()
    {
        var ways = CommonItemGetWayUIDialog.Instance!;
        Stage.Dialogs.AddPopUp(GetEquipmentUIDialog.Instance);
        Stage.Dialogs.AddPopUp(CustomGiftUIDialog.Instance);
        Stage.Dialogs.AddPopUp(ways);
        // Leaves one dialog in the middle of its closing animation, so that clearing meets open
        // and half-closed ones together.
        ways.CloseDialog();
        var tip = CommonAssetLoaderManager.Instance.LoadUI(typeof(CommonItemGetWayUITpl))!;
        FlowManager.Instance.AddFlow(tip);
        EventStopLayerManager.Instance.SwitchState(true);
        // Forgets the events of the setup; whatever is in the list at the end would come from the
        // clearing, which has to stay silent.
        _events.Clear();

        Stage.Dialogs.Clear();
        LayerManager.Instance.Clear();
        EventStopLayerManager.Instance.SwitchState(false);
        _stage.Screen.Step();

        Assert.Equal((0, 0, 0), (Stage.Dialogs.GetPopCount(), Stage.Layer(LayerType.HIDE).ChildCount, Stage.Layer(LayerType.TIPS).ChildCount));
        Assert.Equal((false, false, false), (ways.IsAlive(), tip.IsAlive(), GameObject.Find("GUIRoot/PopUpRoot/MaskCamera")!.Get<Camera>()!.Enabled));
        Assert.Empty(_events);
        // The static instance must not hand out the destroyed dialog; a new one has to open as
        // usual.
        Stage.Dialogs.AddPopUp(CommonItemGetWayUIDialog.Instance);
        _stage.Screen.Run(0.3f);
        Assert.True(_stage.Shows(CommonItemGetWayUIDialog.Instance!));
    }

    [Fact]
    public void One_that_closes_itself_or_opens_another_while_shown()
    {
        var hasty = Make<Hasty>();
        Stage.Dialogs.AddPopUp(CustomGiftUIDialog.Instance);
        // It closes inside its own OnShowDialog, while the manager is still adding it. The gift
        // below must remain alone and not stay paused.
        Stage.Dialogs.AddPopUp(hasty, "close");
        _stage.Screen.Run(0.3f);
        Assert.Equal((1, false), (Stage.Dialogs.GetPopCount(), CustomGiftUIDialog.Instance!.IsPause()));

        Stage.Dialogs.AddPopUp(hasty, "open");
        Assert.Equal(("CommonItemGetWayUIDialog", true), (Stage.Dialogs.GetTopPopDialogName(), hasty.IsPause()));

        Stage.Dialogs.RemovePopUp(typeof(CommonItemGetWayUIDialog));
        hasty.CloseDialog();
        // The exception must not get out of AddPopUp. It ends up in the log, and the dialog still
        // counts as open: the gift and this one make 2.
        Stage.Dialogs.AddPopUp(hasty, "fail");
        Assert.Equal((2, true), (Stage.Dialogs.GetPopCount(), Stage.Dialogs.IsShow(typeof(Hasty))));
        Assert.Contains("cannot draw", string.Concat(_stage.Said));
        Stage.Dialogs.AddPopUp(null);
        Assert.Equal(2, Stage.Dialogs.GetPopCount());
    }

    /// <summary>
    /// Builds a dialog without a prefab. It starts on the hidden layer.
    /// </summary>
    static T Make<T>() where T : UIDialog => new GameObject(typeof(T).Name, Stage.Layer(LayerType.HIDE), ui: true).Add<T>();

    /// <summary>
    /// Acts on its parameter while AddPopUp is still running, so the manager is called again from
    /// within its own call.
    /// </summary>
    sealed class Hasty : UIDialog
    {
        public override void OnShowDialog(object? param)
        {
            base.OnShowDialog(param);
            if (param is "close") CloseDialog();
            if (param is "open") Stage.Dialogs.AddPopUp(CommonItemGetWayUIDialog.Instance);
            if (param is "fail") throw new InvalidOperationException("cannot draw");
        }
    }

    /// <summary>Seconds of the wall clock; the background check gets its turn in each.</summary>
    void Wait(int seconds)
    {
        // The clock moves one second at a time, but only the last four seconds get 20 real
        // milliseconds and a frame each, which keeps long waits quick. With 298 those are i = 294
        // to 297; with 4 it is each of them. The background check runs on real time, hence the
        // sleep.
        for (var i = 0; i < seconds; i++)
        {
            _time.Advance(1);
            if (i < seconds - 4) continue;
            System.Threading.Thread.Sleep(20);
            _stage.Screen.Step();
        }
    }
}
