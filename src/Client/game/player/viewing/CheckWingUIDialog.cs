/*
 * Shows the wings a player wears: picture and name by their type, attributes by stage and level.
 * The attribute rows are pooled and collect in _wings_attributes until OnHideDialog returns them.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>Another hero's wings.</summary>
public sealed partial class CheckWingUIDialog : CheckWingUIDialogGen
{
    readonly AttributeRows _wings_attributes = new();

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (param is not CheckUserData { Wings_Data: { } wings }) return;
        var type = WingsTypeConfigManager.Instance.GetWingsTypeConfig((GameProperty)wings.now_equipped);
        c_image_wings.SetImage(type is null ? null : IconManager.Instance.GetWingsIcon(type.icon));
        c_text_wings_name.Text = type?.name ?? "";
        // Without a row for this stage and level, picture and name stay and no attributes are
        // listed.
        if (WingsAdvanceConfigManager.Instance.GetWingsAdvanceConfig(wings.stage, wings.level) is not { } row) return;
        foreach (var (property, value) in row.Wings_Addition_Dic) _wings_attributes.Add(c_group_property, property, value);
        // This Add returns a bare row, or null for a value below 1, and the row is then labelled
        // by text because it stands for no single GameProperty.
        _wings_attributes.Add(c_group_property, row.overall)?.InitExtraView(row.overall, Lang.Get("ALL_IGNORE_PROPERTY"), 100);
        // The attribute comes from the type and its amount from the stage row, so both are needed.
        if (type is not null) _wings_attributes.Add(c_group_property, (GameProperty)type.main_ignore_attribute, row.specific);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        _wings_attributes.Clear();
    }
}
