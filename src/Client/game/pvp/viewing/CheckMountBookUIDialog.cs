/*
 * Lists the attribute totals of another hero's mounts and how many mounts he has unlocked. Rows
 * are taken from a shared pool on opening, remembered in a list, and given back on hiding.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using UIBinderGenerator;

/// <summary>What another hero's stable gives him.</summary>
public sealed class CheckMountBookUIDialog : MountBookAttrUIDialogGen
{
    readonly List<MountBookAttrUITpl> _mount_book_attr_ui_tpls = [];

    public static CheckMountBookUIDialog? Instance => Single<CheckMountBookUIDialog>();

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (param is not MsgCheckUserMount mount) return;
        c_text_unlock_num.Text = Lang.Get("MOUNT_BOOK_UNLOCK_NUM", "{0}", $"{mount.unlock_num}/{MountConfig.ConfigMap.Count}");
        // A hero without a provider gets an empty one and so no rows; totals of 0 are left out.
        foreach (var total in (mount.provider ?? new()).DataRevertToDic().Where(x => x.Value != 0))
        {
            // If the pool yields no row, filling stops and the rows made so far stay.
            if (MountBookAttrUITplPool.Instance.Spawn(c_content_property.Transform) is not { } row) return;
            row.UpdateView(total);
            _mount_book_attr_ui_tpls.Add(row);
        }
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        MountBookAttrUITplPool.Instance.Despawn(_mount_book_attr_ui_tpls);
    }

    protected override void _OnClickbtn_close()
    {
        PlayClick();
        CloseDialog();
    }
}
