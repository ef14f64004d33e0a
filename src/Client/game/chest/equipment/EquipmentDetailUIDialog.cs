/*
 * Opens with an EquipmentDetailParam and fills the detail panel with its piece and sell price. The
 * piece is kept so that the change button can open EquipTransUIDialog for the same slot.
 */
using Corvel;
using UIBinderGenerator;

/// <param name="equip"></param>
/// <param name="need_trans">It is the player's own, so it may get another look.</param>
public sealed record EquipmentDetailParam(Equipment equip, bool need_trans);

/// <summary>A piece of equipment that was tapped.</summary>
public sealed partial class EquipmentDetailUIDialog : EquipmentDetailUIDialogGen
{
    Equipment? _equip;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (param is not EquipmentDetailParam { equip: var piece, need_trans: var need_trans }) return;
        _equip = piece;
        // Two conditions must hold: the caller allows another look, and the slot is one that is
        // seen on the hero.
        c_button_change.GameObject.SetActiveIfNeeded(need_trans && UserEquipmentManager.Instance.Has_Avatar_Set_Equipment.Contains(piece.Equip_Type));
        var panel = t_equipmentdetailuitpl;
        panel.Initiate(piece);
        panel.ShowSellMoney(EquipmentSellConfigManager.Instance.getEquipmentSellMoney(piece.Quality, piece.Level));
    }

    protected override void _OnClickButton_change()
    {
        PlayClick();
        if (_equip is not null) PopUpManager.Instance.AddPopUp(EquipTransUIDialog.Instance, _equip.Equip_Type);
    }
}
