/*
 * Draws one mount in the scrolling list, and is used again for other mounts as the list moves. It
 * hears each selection, marks itself if it holds the chosen mount, and passes the event on to the
 * page. The last state shown is kept, so that a refresh can tell a mount that has just been
 * unlocked.
 */
using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;

/// <summary>A mount in the stable's list.</summary>
public sealed class MountUITpl : MountUITplGen, ICell<MountInfo>
{
    /// <summary>
    /// NONE while the cell holds no mount, or one not yet drawn.
    /// </summary>
    MountInfoState _state;

    public int Mount_Id { get; private set; }

    public void ScrollCellContent(MountInfo info)
    {
        // A refresh with the same mount must keep _state, or the unlock effect below would never
        // play.
        if (info.Id != Mount_Id) ScrollCellReturn();
        Mount_Id = info.Id;
        GameObject.Name = $"Mount{info.Id}";
        _UpdateView();
    }

    /// <summary>The next mount in this cell has not just been unlocked.</summary>
    public void ScrollCellReturn()
    {
        _state = MountInfoState.NONE;
        c_fx_ui_mount_unlock.GameObject.Active = c_image_checkmark.GameObject.Active = false;
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        ListenWhileAlive(ClientEventDef.MOUNT_BOOK_ITEM_SELECT, _OnSelect);
    }

    protected override void _OnClicktoggle_select(bool state)
    {
        PlayClick();
        ClientEventManager.Instance.Update(ClientEventDef.MOUNT_BOOK_ITEM_SELECT, new { mount_id = Mount_Id });
    }

    void _OnSelect(object? obj)
    {
        // Mount_Id outlives the return of a cell, so the test for NONE keeps an empty cell from
        // answering for its old mount.
        var is_chosen = _state != MountInfoState.NONE && Mount_Id.Equals(Utils.GetObjectValue(obj, "mount_id"));
        c_image_checkmark.GameObject.Active = is_chosen;
        // Only the chosen cell passes it on, so a selection without a cell to hold it does not
        // reach the page.
        if (is_chosen) ClientEventManager.Instance.Update(ClientEventDef.MOUNT_BOOK_ITEM_SELECT_VIEW_REFRESH, obj);
    }

    void _UpdateView()
    {
        if (UserMountManager.Instance.GetMsgMountInfoById(Mount_Id) is not { } info || MountConfig.Get(Mount_Id) is not { } mount) return;
        // Compares the old state with the new, so it must come before _state is overwritten: from
        // MOUNT_CAN_UNLOCK to owned it plays, while a mount first drawn as owned comes from NONE
        // and does not.
        if (_state == MountInfoState.MOUNT_CAN_UNLOCK && info.Is_Owned) c_fx_ui_mount_unlock.GameObject.Active = true;
        _state = info.State;
        c_image_icon.SetImage(IconManager.Instance.GetMountIcon(mount.icon));
        c_image_icon.Material = info.Is_Owned ? null : UIGray.GetGrayMat();
        c_icon_bg.SetImage(IconManager.Instance.GetPartnerQuality((QualityType)mount.quality));
        c_image_lock.GameObject.Active = !info.Is_Owned;
        c_image_select.GameObject.Active = Mount_Id == UserMountManager.Instance.Ride_Id;
        c_ui_reddot.GameObject.Active = UserMountManager.CheckCanUnlock(info);
    }
}
