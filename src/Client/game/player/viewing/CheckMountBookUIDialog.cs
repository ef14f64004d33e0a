/*
 * Lists what the mount message's provider adds up to as pooled rows, under a count of unlocked
 * mounts out of those configured; the rows go back to the pool when the window hides.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using UIBinderGenerator;

/// <summary>What another hero's stable gives him.</summary>
public sealed partial class CheckMountBookUIDialog : MountBookAttrUIDialogGen
{
    readonly List<MountBookAttrUITpl> _mount_book_attr_ui_tpls = [];

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (param is not MsgCheckUserMount mount) return;
        c_text_unlock_num.Text = Lang.Get("MOUNT_BOOK_UNLOCK_NUM", "{0}", $"{mount.unlock_num}/{MountConfig.ConfigMap.Count}");
        // A missing provider is replaced by a new one, and attributes at 0 are dropped so that
        // they take no row.
        var totals = (mount.provider ?? new()).DataRevertToDic().Where(x => x.Value != 0);
        MountBookAttrUITplPool.Instance.Fill(_mount_book_attr_ui_tpls, c_content_property.Transform, totals, (row, total) => row.UpdateView(total));
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        MountBookAttrUITplPool.Instance.Despawn(_mount_book_attr_ui_tpls);
    }
}
