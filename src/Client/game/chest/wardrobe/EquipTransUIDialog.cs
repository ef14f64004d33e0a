/*
 * Lets the player try looks for one equipment slot on a figure and wear one of them. OnShowDialog
 * takes the slot, sets up the figure and asks for the slot's looks; the reply's event runs
 * BuildList, which fills the list from a pool. A tap on a cell leads to OnPreviewChange, which
 * redresses the figure, moves the selection and updates the buttons. The dialog is itself the
 * figure's avatar provider, so _current_select and _equip_type decide what the figure wears.
 * OnHideDialog returns the cells and ends the try-on.
 */
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The wardrobe of one slot: every look can be tried on, those that were found can be worn.</summary>
public sealed partial class EquipTransUIDialog : EquipTransUIDialogGen, IAvatarProvider
{
    readonly List<EquipTransItemUITpl> _trans_list = [];
    EquipType _equip_type;
    int _current_select;
    RoleBase? _role_base;
    AvatarResManager? _res_manager;
    AvatarRotater _avatar_rotater = null!;
    ParticleEffect? _particle;

    static UserEquipmentManager Pieces => UserEquipmentManager.Instance;

    /// <summary>
    /// Falls to 0 when the slot is empty, the same number that stands for no look tried on.
    /// </summary>
    int Applied => Pieces.GetWearingEquipment(_equip_type)?.Trans_Icon_Id ?? 0;

    /// <summary>The look that is tried on; 0 for none.</summary>
    public int GetCurrentSelect() => _current_select;

    /// <summary>
    /// Only the slot on show can differ from what is worn, and only while the chosen id has a
    /// config row; otherwise the path comes from the worn equipment.
    /// </summary>
    public string GetEquipAvatarPath(EquipType equip_type) =>
        equip_type == _equip_type && EquipmentIconConfig.Get(_current_select) is { } row ? row.avatar_path : Pieces.GetEquipAvatarPath(equip_type);

    public GameProperty GetWingsType() => User.Instance.GetWingsType();

    /// <summary>An attire would hide the looks.</summary>
    public int GetFashionAttireId() => 0;

    protected override void OnAwake()
    {
        base.OnAwake();
        // on the window, not on the picture, which goes on behind the list
        _avatar_rotater = c_image_bg.Transform.Parent!.GameObject.GetOrAdd<AvatarRotater>();
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (param is not EquipType slot) return;
        // Set before ShowFigure, because the figure asks this dialog for its paths and
        // GetEquipAvatarPath compares with the slot.
        _equip_type = slot;
        ShowFigure();
        if (FashionSceneConfig.Get(FashionSceneManager.Instance.GetEquippedID()) is { } scene) c_image_bg.SetImage(scene.GetBackGroundImage());
        c_toggle_auto_change.SetQuietly(Pieces.GetIconAutoChange());
        UpdateButtons();
        // The listeners stand before the pull at the end, so that its answer cannot be missed.
        ListenWhileShown(ClientEventDef.EQUIPMENT_PULL_TRANS_INFO_SUCCESS, _ => BuildList());
        ListenWhileShown(ClientEventDef.EQUIPMENT_CHANGE_VIEW, OnNewLook);
        // Choosing the same id again redresses the figure and renews the worn marks and buttons.
        ListenWhileShown(ClientEventDef.EQUIPMENT_REFRESH_ALL_EQUIPMENT, _ => OnPreviewChange(_current_select));
        Pieces.PullSpecificEquipTypeTrans(slot);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        EquipTransItemUITplPool.Instance.Despawn(_trans_list);
        _current_select = 0;
        // Comes after the selection is cleared, since GetEquipAvatarPath reads _current_select.
        _res_manager?.ChangeEquipAvatar(_equip_type);
        _particle.OrNull()?.DespawnSelf();
        _particle = null;
    }

    protected override void _OnClickbutton_help()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(EquipTransHelpInfoUIDialog.Instance);
    }

    protected override void _OnClickToggle_auto_change(bool state)
    {
        PlayClick();
        Pieces.ChangeAutoChange();
    }

    protected override void _OnClickButton_Trans()
    {
        PlayClick();
        // Kept in a local because the callback runs later, when the dialog may have been opened
        // for another slot.
        var slot = _equip_type;
        Pieces.ChangeIconTrans(slot, _current_select, () =>
        {
            ClientEventManager.Instance.Update(ClientEventDef.EQUIPMENT_CHANGE_TRANS_SUCCESS, slot);
            // The event goes out in any case, but effect, sound and redressing are only for a
            // window still on show.
            if (IsShow()) Celebrate();
        });
    }

    void Celebrate()
    {
        _particle = ParticleEffectManager.Instance.PlayEffect(ParticleEffectName.EquipTrans, c_particle_transform, Vector3.Zero);
        SoundManager.Instance.PlaySound(SoundNameConfig.Instance.EQUIP_CHANGE, false, 1, 0);
        OnPreviewChange(Applied);
    }

    void ShowFigure()
    {
        _res_manager = new(this, AvatarType.IDLE);
        _role_base = _avatar_rotater.Show(c_node_avatar, this, _res_manager);
    }

    void BuildList()
    {
        // Starts from the worn look, so a list that arrives again drops what was being tried on.
        _current_select = Applied;
        EquipTransItemUITplPool.Instance.Despawn(_trans_list);
        foreach (var (icon, _) in EquipmentIconConfigManager.Instance.GetSpecificTypeEquipIdDictionary(_equip_type) ?? [])
        {
            // When the pool gives no cell the list ends here, with the cells made so far.
            if (EquipTransItemUITplPool.Instance.Spawn(c_content_trans.Transform) is not { } cell) break;
            cell.GameObject.Name = "Trans_" + icon;
            cell.InitView(_equip_type, Pieces.GetDefaultIconId(_equip_type, icon), OnPreviewChange);
            // Compared by icon, not by id: the cell carries the default id for its icon, and the
            // worn id may be another one with the same icon.
            cell.SetSelect(EquipmentIconConfig.Get(_current_select)?.icon == icon);
            _trans_list.Add(cell);
        }
        var content = c_content_trans.RectTransform;
        content.AnchoredPosition = content.AnchoredPosition with { Y = 0 };
        UpdateButtons();
    }

    void OnNewLook(object? slot)
    {
        if (slot is EquipType type && type == _equip_type) OnPreviewChange(_current_select);
    }

    void OnPreviewChange(int icon_id)
    {
        _current_select = icon_id;
        // The figure is touched only when the resource manager reports a change, and it exists
        // only after ShowFigure.
        if (_res_manager?.ChangeEquipAvatar(_equip_type) == true) _role_base?.ChangeEquipment(_equip_type, _res_manager.GetAvatarRes(_equip_type));
        foreach (var cell in _trans_list) cell.SetSelect(cell.Icon_Id == _current_select);
        UpdateButtons();
    }

    void UpdateButtons()
    {
        // With look 7 worn, choosing 7 shows the equipped text, choosing an unlocked 9 shows the
        // button, and choosing a locked 9 shows the unlock text. With 0 chosen the unequipped text
        // shows.
        var (is_chosen, is_unlocked) = (_current_select != 0, Pieces.IsEquipIconUnlocked(_equip_type, _current_select));
        c_text_unequipped.GameObject.SetActiveIfNeeded(!is_chosen);
        c_text_unlock.GameObject.SetActiveIfNeeded(is_chosen && !is_unlocked);
        c_text_equipped.GameObject.SetActiveIfNeeded(is_unlocked && _current_select == Applied);
        c_button_trans.GameObject.SetActiveIfNeeded(is_unlocked && _current_select != Applied);
    }
}
