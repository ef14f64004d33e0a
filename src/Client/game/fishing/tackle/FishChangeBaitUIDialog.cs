/*
 * Lets the player choose among his baits and put one on the hook. Cells don't call the dialog: a
 * tap raises FISH_CLICK_BAIT_ITEM, and OnClickBait selects that id and refreshes the list.
 * FishManager is told of the dialog and its choice, because the cells ask it which bait to mark.
 */
using System.Linq;
using Corvel;
using UIBinderGenerator;

/// <summary>All baits that the player has; one of them goes on the hook.</summary>
public sealed partial class FishChangeBaitUIDialog : FishChangeBaitUIDialogGen
{
    int _select_id;

    static FishManager Fishing => FishManager.Instance;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.FISH_CLICK_BAIT_ITEM, OnClickBait);
        // Comes before Load, whose Select updates the entry pushed here.
        Fishing.PushFishBaitDialog(FishBaitDialogType.CHANGE_BAIT, _select_id);
        Load();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        c_loop_scroll_rect.Clear();
        Fishing.PopFishBaitDialog(FishBaitDialogType.CHANGE_BAIT);
    }

    protected override void _OnClickButton_change_bait()
    {
        PlayClick();
        if (_select_id != Fishing.Fish_Info.Bait_ID) Fishing.ChangeBait(_select_id, Load, null);
    }

    protected override void _OnClickbutton_help()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(FishChangeBaitHelpInfoUIDialog.Instance);
    }

    void Load()
    {
        // Load also runs when a change of bait is answered, and the dialog may be closed by then.
        if (!IsShow()) return;
        // Selected before the list is shown, so that its cells find the right mark.
        Select(Fishing.Fish_Info.Bait_ID);
        c_loop_scroll_rect.Show(Fishing.Fish_Bait_Map.Values.ToList());
    }

    void OnClickBait(object? bait_id)
    {
        Select(bait_id as int? ?? _select_id);
        c_loop_scroll_rect.Refresh();
    }

    void Select(int bait_id)
    {
        Fishing.UpdateFishBaitSelectId(FishBaitDialogType.CHANGE_BAIT, _select_id = bait_id);
        t_node_baitinfo.UpdateView(bait_id);
        c_text_cur_bait.GameObject.Active = bait_id == Fishing.Fish_Info.Bait_ID;
        c_button_change_bait.GameObject.Active = bait_id != Fishing.Fish_Info.Bait_ID;
    }
}
