using UIBinderGenerator;

/// <summary>A special piece of equipment that can be won. Opened with its id.</summary>
public sealed class EquipmentThingInfoUIDialog : EquipmentThingInfoUIDialogGen
{
    public static EquipmentThingInfoUIDialog? Instance => Single<EquipmentThingInfoUIDialog>();
}
