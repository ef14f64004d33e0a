/*
 * Draws one cell of the wardrobe's list and passes taps on to its owner. InitView must come first,
 * as it sets the slot, the icon id and the action that the other methods read. Lock, new mark and
 * worn mark are looked up in UserEquipmentManager, while the owner decides which cell is selected.
 */
using System;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

public sealed class EquipTransItemUITplPool : CellPool<EquipTransItemUITpl, EquipTransItemUITplPool>;

/// <summary>One look in the wardrobe: locked, new, tried on or worn.</summary>
public sealed class EquipTransItemUITpl : EquipTransItemUITplGen
{
    EquipType _equip_type;
    Action<int>? _action;

    public int Icon_Id { get; private set; }

    static UserEquipmentManager Pieces => UserEquipmentManager.Instance;

    /// <summary>The action hears that the look is to be tried on.</summary>
    public void InitView(EquipType equip_type, int icon_id, Action<int> action)
    {
        (_equip_type, Icon_Id, _action) = (equip_type, icon_id, action);
        c_image_equipment_icon.SetImage(EquipmentIconConfigManager.Instance.GetEquipmentIcon(icon_id));
        c_image_quality.SetImage(EquipmentIconConfigManager.Instance.GetEquipmentBackGroundIcon(icon_id));
        SetSelect(false);
        // Must precede SetNew, which reads the lock picture to keep a locked look from being
        // marked as new.
        SetLocked();
        SetNew(Pieces.IsEquipIconNew(equip_type, icon_id));
    }

    public void SetLocked()
    {
        var is_locked = !Pieces.IsEquipIconUnlocked(_equip_type, Icon_Id);
        c_image_equipment_icon.Material = c_image_quality.Material = is_locked ? UIGray.GetGrayMat() : null;
        c_image_lock.GameObject.SetActiveIfNeeded(is_locked);
    }

    public void SetNew(bool is_new) => c_image_new.GameObject.SetActiveIfNeeded(is_new && !c_image_lock.GameObject.Active);

    public void SetSelect(bool select)
    {
        c_image_select.GameObject.SetActiveIfNeeded(select);
        // The worn mark is looked up afresh here, so calling SetSelect on all cells also moves it
        // after a change. With nothing worn the comparison is with null and the mark stays off.
        c_image_selected.GameObject.SetActiveIfNeeded(Pieces.GetWearingEquipment(_equip_type)?.Trans_Icon_Id == Icon_Id);
    }

    protected override void _OnClickButton_select()
    {
        PlayClick();
        if (c_image_new.GameObject.Active) Pieces.RemoveNewMark(_equip_type, Icon_Id);
        SetNew(false);
        // A look already tried on is not reported again.
        if (!c_image_select.GameObject.Active) _action?.Invoke(Icon_Id);
    }
}
