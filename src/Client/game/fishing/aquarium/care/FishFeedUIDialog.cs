/*
 * Lets the player pick a bait and a count, and hands both to FishManager to feed the fish. Opening
 * lists the baits other than default ones, selects the first and sets the count to 1. A tap on a
 * bait arrives as a client event, while the four count buttons go through Count. Hiding pops the
 * bait-dialog state that showing pushed, so the two calls must stay paired.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using UIBinderGenerator;

/// <summary>Asks which bait to throw into the aquarium. The server decides which fish eats it.</summary>
[Spare]
public sealed partial class FishFeedUIDialog : FishFeedUIDialogGen
{
    /// <summary>
    /// Stands for no selection: Select still reports it to FishManager but leaves the info panel
    /// alone.
    /// </summary>
    const int NO_BAIT = -1;

    int _select_bait_id, _select_count;

    static FishManager Fishing => FishManager.Instance;

    int Held => Fishing.GetFishBaitNum(_select_bait_id);

    protected override void OnAwake()
    {
        base.OnAwake();
        c_content_bait.Transform.DestroyChildren();
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        List<FishBait> baits = [.. Fishing.Fish_Bait_Map.Values.Where(x => !FishBait.IsDefaultBait(x.Id))];
        ListenWhileShown(ClientEventDef.FISH_CLICK_BAIT_ITEM, OnBaitTapped);
        // Pushed before Select, which updates the selected id under the same dialog type.
        Fishing.PushFishBaitDialog(FishBaitDialogType.FEED_FISH, NO_BAIT);
        Select(baits.Count > 0 ? baits[0].Id : NO_BAIT);
        ShowCount(1);
        c_node_have_bait.GameObject.SetActiveIfNeeded(baits.Count > 0);
        c_loop_scroll_rect.Show(baits);
    }

    public override void OnHideDialog()
    {
        c_loop_scroll_rect.Clear();
        Fishing.PopFishBaitDialog(FishBaitDialogType.FEED_FISH);
        base.OnHideDialog();
    }

    protected override void _OnClickbtn_sub() => Count(int.Max(_select_count - 1, 1));

    /// <summary>
    /// Held is the ceiling: with 5 held, 4 goes to 5 and 5 stays 5.
    /// </summary>
    protected override void _OnClickbtn_add() => Count(int.Min(_select_count + 1, Held));

    protected override void _OnClickbtn_clear() => Count(1);

    protected override void _OnClickbtn_max() => Count(Held);

    protected override void _OnClickButton_feed()
    {
        PlayClick();
        if (Fishing.Fish_Map.Count == 0) Prompt.AutoAlert(Lang.Get("NO_FISH_TO_FEED"));
        else if (Fishing.CanFeedFish()) Fishing.FeedFish(_select_bait_id, _select_count, _ => CloseDialog(), null);
        else if (Fishing.ReachAllMaxFeedNum() || MathUtil.Random(0, 2) == 0) Prompt.AutoAlert(Lang.Get("NO_FISH_TO_FEED2"));
        else Prompt.AutoAlert(Lang.Get("NO_FISH_TO_FEED3"));
    }

    protected override void _OnClickbutton_help()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(FishFeedHelpInfoUIDialog.Instance);
    }

    void OnBaitTapped(object? data)
    {
        if (data is not int bait_id) return;
        Select(bait_id);
        c_loop_scroll_rect.Refresh();
    }

    void Select(int bait_id)
    {
        _select_bait_id = bait_id;
        Fishing.UpdateFishBaitSelectId(FishBaitDialogType.FEED_FISH, bait_id);
        if (bait_id != NO_BAIT) t_node_baitinfo.UpdateView(bait_id, "");
    }

    void Count(int count)
    {
        PlayClick();
        ShowCount(count);
    }

    /// <summary>
    /// The assignment inside the string is what stores the count that feeding later sends.
    /// </summary>
    void ShowCount(int count) => c_text_merge_num.Text = $"{_select_count = count}";
}
