using Corvel;
using UIBinderGenerator;

/// <param name="equip"></param>
/// <param name="need_trans">It is the player's own, so it may get another look.</param>
public sealed record EquipmentDetailParam(Equipment equip, bool need_trans);

/// <summary>A piece of equipment that was tapped.</summary>
public sealed class EquipmentDetailUIDialog : EquipmentDetailUIDialogGen
{
    public static EquipmentDetailUIDialog? Instance => Single<EquipmentDetailUIDialog>();

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (param is not EquipmentDetailParam { equip: var piece }) return;
        var panel = c_equipmentdetailuitpl.GameObject.AddComponentIfNeeded<EquipmentDetailUITpl>();
        panel.Initiate(piece);
        panel.ShowSellMoney(EquipmentSellConfigManager.Instance.getEquipmentSellMoney(piece.Quality, piece.Level));
    }
}
