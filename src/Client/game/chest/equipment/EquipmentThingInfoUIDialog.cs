using UIBinderGenerator;

/// <summary>A special piece of equipment that can be won. Opened with its id.</summary>
public sealed partial class EquipmentThingInfoUIDialog : EquipmentThingInfoUIDialogGen
{
    int _special_equipment_id;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (param is not int id || id == _special_equipment_id) return;
        _special_equipment_id = id;
        if (EquipmentSpecialConfig.Get(id) is not { } row) return;
        var piece = new Equipment();
        piece.Initialize(row);
        t_equipmentdetailuitpl.Initiate(piece);
    }
}
