/*
 * Shows how many mounts are owned out of the whole stable, and the attributes that the owned ones
 * add up to.
 */
using System.Collections.Generic;
using Corvel;
using UIBinderGenerator;

/// <summary>What all mounts of the stable give to the hero together.</summary>
public sealed partial class MountBookAttrUIDialog : MountBookAttrUIDialogGen
{
    readonly List<MountBookAttrUITpl> _mount_book_attr_ui_tpls = [];

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        var mounts = UserMountManager.Instance;
        c_text_unlock_num.Text = Lang.Get("MOUNT_BOOK_UNLOCK_NUM", "{0}", $"{mounts.Owned_Count}/{mounts.Mount_Info_Dic.Count}");
        // The rates are summed anew at each opening, so a mount won meanwhile is counted.
        MountLook.ShowRates(mounts.GetBookAttrDic(), c_content_property.Transform, _mount_book_attr_ui_tpls);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        // The rows belong to a shared pool and go back when the dialog closes.
        MountBookAttrUITplPool.Instance.Despawn(_mount_book_attr_ui_tpls);
    }
}
