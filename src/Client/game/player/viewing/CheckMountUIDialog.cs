/*
 * Shows the mount of a CheckUserData: picture, name and quality colour from the row of its id,
 * attack, defense and hp from that of its level, speed from that of its stage. The book button
 * hands the same mount message on to CheckMountBookUIDialog.
 */
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using UIBinderGenerator;

/// <summary>Another hero's mount.</summary>
public sealed partial class CheckMountUIDialog : CheckMountUIDialogGen
{
    readonly AttributeRows _mount_attributes = new();
    MsgCheckUserMount? _mount;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // Assigned before the test, so a wrong parameter also forgets the earlier mount and the
        // book button then opens nothing.
        if ((_mount = (param as CheckUserData)?.Mount_Data) is null) return;
        var row = MountConfig.Get(_mount.ride_id);
        c_image_mounts.SetImage(row is null ? null : IconManager.Instance.GetMountBigIcon(row.icon_big));
        c_text_mounts_name.Text = row?.name ?? "";
        if (row is null) return;
        EquipmentFontManager.Instance.SetEquipFont((QualityType)row.quality, c_text_mounts_name);
        if (MountUpgradeConfig.Get(_mount.level) is not { } level) return;
        _mount_attributes.Add(c_group_property, GameProperty.ATTACK, level.attack);
        _mount_attributes.Add(c_group_property, GameProperty.DEFENSE, level.defense);
        _mount_attributes.Add(c_group_property, GameProperty.HP, level.hp);
        // A stage without a row gives 0, which AttributeRows leaves out.
        _mount_attributes.Add(c_group_property, GameProperty.SPEED, MountAdvanceConfig.Get(_mount.stage)?.speed ?? 0);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        _mount_attributes.Clear();
    }

    protected override void _OnClickbutton_Book()
    {
        PlayClick();
        if (_mount is not null) PopUpManager.Instance.AddPopUp(CheckMountBookUIDialog.Instance, _mount);
    }
}
