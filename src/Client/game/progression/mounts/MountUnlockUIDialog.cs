/*
 * Celebrates a newly won mount with its picture, attributes, a hop, particles and a sound.
 * MountPageBookUITpl opens it with a mount_id after a successful unlock.
 */
using System.Collections.Generic;
using Engine;
using UIBinderGenerator;

/// <summary>A new mount arrives. A tap anywhere goes on.</summary>
public sealed partial class MountUnlockUIDialog : MountUnlockUIDialogGen
{
    readonly List<MountBookAttrUITpl> _mount_book_attr_ui_tpls = [];

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // Without a usable mount_id or config the dialog stays open but is not filled.
        if (Utils.GetObjectValue(param, "mount_id") is not int id || MountConfig.Get(id) is not { } mount) return;
        MountLook.Show(mount, c_ima_mount_big, c_text_name);
        MountLook.ShowRates(mount.GetAttrDictionary(), c_content_attr.Transform, _mount_book_attr_ui_tpls);
        c_ima_mount_big.Get<Animator>()?.Play("Hop");
        c_baodian_lizi.GameObject.Active = true;
        SoundManager.Instance.PlaySound(SoundNameConfig.Instance.FUNC_UNLOCK_DIALOG, false, 1, 0);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        // Switched off here so that the particles start afresh when the next showing switches them
        // on.
        c_baodian_lizi.GameObject.Active = false;
        MountBookAttrUITplPool.Instance.Despawn(_mount_book_attr_ui_tpls);
    }
}
