/*
 * Runs the stable page: a list of mounts beside the picture, attributes and state of the chosen
 * one. A selection goes round through the list: the MountUITpl cell that holds the mount answers
 * MOUNT_BOOK_ITEM_SELECT with a second event, and _MountOnSelect then redraws the page. Unlock and
 * ride requests go to UserMountManager, and their callbacks refresh the status and the cells
 * without replaying the change of picture.
 */
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;

/// <summary>The stable: all mounts, and what the chosen one gives and asks for.</summary>
public sealed class MountPageBookUITpl : MountPageBookUITplGen
{
    readonly List<MountBookAttrUITpl> _mount_book_attr_ui_tpls = [];
    /// <summary>
    /// The chosen mount and the one shown before it; when they differ, _UpdateMountView plays the
    /// change-over.
    /// </summary>
    int _selected_mount_id, _before_mount_id;
    Routine? _select_cor;

    static UserMountManager Mine => UserMountManager.Instance;

    Price Price => field ??= Price.On(c_button_unlock, t_unlockcostuitpl, Price.Red);

    /// <summary>Always begins with the ridden mount.</summary>
    public void UpdateView()
    {
        // Equal ids mean there is no former mount, so opening the page plays no change-over.
        _selected_mount_id = _before_mount_id = Mine.Ride_Id;
        c_loop_scroll_rect.Show(Mine.Mount_Info_Dic.Values.ToList());
        _UpdateMountView();
        _UpdateMonutStatusView();
        // A selection still waiting from an earlier call must not go out after this one.
        StopRoutine(_select_cor);
        _select_cor = GameObject.ActiveInTree ? StartRoutine(SelectWhenCellsStand()) : null;
    }

    protected override void OnShow()
    {
        base.OnShow();
        ListenWhileShown(ClientEventDef.MOUNT_BOOK_ITEM_SELECT_VIEW_REFRESH, _MountOnSelect);
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, _ => _RefreshMountTpl());
        ListenWhileShown(ClientEventDef.MOUNT_ATTR_CHANGE, _ => _RefreshMountTpl());
    }

    protected override void OnHide()
    {
        base.OnHide();
        c_loop_scroll_rect.Clear();
        MountBookAttrUITplPool.Instance.Despawn(_mount_book_attr_ui_tpls);
        StopRoutine(_select_cor);
    }

    /// <summary>An open condition is for the server to refuse: it knows best.</summary>
    protected override void _OnClickButton_unlock()
    {
        PlayClick();
        if (Mine.GetMsgMountInfoById(_selected_mount_id) is not { } info || MountConfig.Get(info.Id) is not { } mount) return;
        // Three cases in this order: a mount that cannot be requested only gets an alert, one
        // whose condition is met is paid for first, and any other goes to the server without the
        // price check.
        if (mount.Cant_Request_Unlock) Prompt.AutoAlert(Lang.Get("MOUNT_LIMIT_REQUEST_UNLOCK"));
        else if (info.State == MountInfoState.MOUNT_CAN_UNLOCK) Price.Pay(Unlock, shows_way: true);
        else Unlock();

        // Keeps the id from the moment of the click, so the welcome shows the right mount even if
        // another is chosen before the answer comes.
        void Unlock() => Mine.UnlockMount(info.Id, () => Welcome(info.Id), null);
    }

    protected override void _OnClickButton_Ride()
    {
        PlayClick();
        Mine.RideMount(_selected_mount_id, () =>
        {
            _RefreshMountTpl();
            c_ima_mount_big2.Get<Animator>()?.Play("Hop");
        });
    }

    void Welcome(int mount_id)
    {
        PopUpManager.Instance.AddPopUp(MountUnlockUIDialog.Instance, new { mount_id });
        _RefreshMountTpl();
    }

    IEnumerator SelectWhenCellsStand()
    {
        // Cells answer only once they are awake and filled, so the selection goes out a frame
        // after the list is shown.
        yield return null;
        ClientEventManager.Instance.Update(ClientEventDef.MOUNT_BOOK_ITEM_SELECT, new { mount_id = _selected_mount_id });
    }

    /// <summary>
    /// Going from mount 3 to mount 5 leaves 3 as the former one and plays the change-over; choosing
    /// 5 again makes both ids 5 and plays nothing.
    /// </summary>
    void _MountOnSelect(object? obj)
    {
        if (Utils.GetObjectValue(obj, "mount_id") is not int id) return;
        (_before_mount_id, _selected_mount_id) = (_selected_mount_id, id);
        _UpdateMountView();
        _UpdateMonutStatusView();
    }

    void _RefreshMountTpl()
    {
        // An answer can arrive after the page has been hidden.
        if (!IsShow()) return;
        _UpdateMonutStatusView();
        c_loop_scroll_rect.Refresh();
    }

    /// <summary>The last one trots off while the chosen one comes.</summary>
    void _UpdateMountView()
    {
        if (MountConfig.Get(_selected_mount_id) is not { } mount) return;
        MountLook.Show(mount, c_ima_mount_big2, c_text_name);
        MountLook.ShowRates(mount.GetAttrDictionary(), c_content_attr.Transform, _mount_book_attr_ui_tpls);
        // The new picture and rows are already in place here; only the trot needs a former mount
        // that differs.
        if (MountConfig.Get(_before_mount_id) is not { } before || before == mount) return;
        c_ima_mount_big.SetImage(IconManager.Instance.GetMountBigIcon(before.icon_big));
        c_panle_mount.Get<Animator>()?.Play("fx_UI_panlemount");
    }

    void _UpdateMonutStatusView()
    {
        var mount = MountConfig.Get(_selected_mount_id);
        // Null when the config or the record is missing, and then all three status panels stay
        // dark.
        var owned = mount is null ? null : Mine.GetMsgMountInfoById(mount.id)?.Is_Owned;
        c_status_inuse.GameObject.Active = owned == true && _selected_mount_id == Mine.Ride_Id;
        c_status_unlock.GameObject.Active = owned == true && _selected_mount_id != Mine.Ride_Id;
        c_status_lock.GameObject.Active = owned == false;
        // owned is false only when a config was found, so mount is not null here.
        if (owned == false) _UpdateStatusLockView(mount!);
    }

    void _UpdateStatusLockView(MountConfig mount)
    {
        c_can_request_unlock_area.GameObject.Active = !mount.Cant_Request_Unlock;
        c_cant_request_unlock_area.GameObject.Active = mount.Cant_Request_Unlock;
        c_ige_cant_unlock_cost.SetImage(IconManager.Instance.GetMountIcon(mount.icon));
        // Price and condition belong to mounts that can be requested and have a cost; for others
        // they are left as they were.
        if (mount is not { Cant_Request_Unlock: false, Unlock_Cost_Thing: { } price }) return;
        Price.Show(price);
        t_unlockconditionitemuitpl.UpdateView(mount.id);
    }
}
