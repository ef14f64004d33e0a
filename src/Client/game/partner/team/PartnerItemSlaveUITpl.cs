/*
 * Draws one helper's place and lets it be dragged onto another. The owner calls UpdateView with
 * the place and a callback, and UpdateInitPos once the layout has set the cell; OnPointer then
 * moves the cell and hands place and x to the callback at the end. If the exchange fails,
 * PARTNER_SLAVE_EXCHANGE_FAIL brings the cell back to the noted position. The subclass for another
 * player's team passes through the same UpdateView with tap and drag off, and overrides how
 * portrait and red dot are drawn.
 */
using System;
using System.Numerics;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>A helper's place. An open one can be dragged sideways, onto another.</summary>
public class PartnerItemSlaveUITpl : PartnerItemSlaveUITplGen, IPointerHandler
{
    Action<int, float>? _end_drag_action;
    bool _can_drag = true, _can_click = true, _is_dragged;
    /// <summary>
    /// Local position at rest, noted by UpdateInitPos; stale unless that is called after each new
    /// layout.
    /// </summary>
    Vector3 _init_pos;

    public PartnerSlavePosInfo? Partner_Slave_Pos_Info { get; private set; }
    public bool have_partner => Partner_Slave_Pos_Info?.HavePartner ?? false;
    public PointerKinds Handles => PointerKinds.Drag;

    protected PartnerItemUITpl Portrait => t_partneritemuitpl;

    /// <summary>Ends a drag: the cell may stand for another place now.</summary>
    public void UpdateView(PartnerSlavePosInfo slave_pos_info, Action<int, float>? end_drag_action, bool can_click, bool can_drag)
    {
        // Set before all else, as have_partner and the two virtual methods read it.
        var place = Partner_Slave_Pos_Info = slave_pos_info;
        (_end_drag_action, _can_click, _can_drag, _is_dragged) = (end_drag_action, can_click, can_drag, false);
        PlaceDrag.Drop(Transform);
        c_node_not_have.GameObject.SetActiveIfNeeded(!have_partner);
        c_image_locked.GameObject.SetActiveIfNeeded(!place.Unlock);
        c_text_save_pos.GameObject.SetActiveIfNeeded(place.Unlock);
        c_image_number.GameObject.SetActiveIfNeeded(have_partner);
        c_text_save_pos.Text = c_text_number.Text = NumberText.Of(place.Show_Pos_Id);
        c_text_opens.Text = Lang.Get("LEVEL_DESC", "{level}", PartnerSlavePosConfig.Get(place.Pos_Id)?.user_level ?? 0);
        _UpdateReddot();
        c_partneritemuitpl.GameObject.SetActiveIfNeeded(have_partner);
        if (have_partner) _UpdatePartnerItem(place.Partner_Id);
    }

    public void UpdateInitPos() => _init_pos = Transform.LocalPosition;

    public void OnPointer(PointerEvent e)
    {
        // Decided at the start for the whole drag: a locked place does not move, and an UpdateView
        // in between drops the flag, so the later steps do nothing.
        if (e.Step == PointerStep.DragBegin) _is_dragged = _can_drag && Partner_Slave_Pos_Info is { Unlock: true };
        if (!_is_dragged) return;
        PlaceDrag.Follow(Transform, _init_pos, e);
        // The place is not null here, since the flag is raised only with one present.
        if (e.Step == PointerStep.DragEnd) _end_drag_action?.Invoke(Partner_Slave_Pos_Info!.Pos_Id, Transform.LocalPosition.X);
    }

    protected override void WhenEnabled() => ListenWhileEnabled(ClientEventDef.PARTNER_SLAVE_EXCHANGE_FAIL, OnExchangeFail);

    protected virtual void _UpdatePartnerItem(int partner_id) => Portrait.UpdateView(partner_id, _can_click, false, false, PartnerInfoEnterType.Battle_Slave);

    /// <summary>
    /// Lit for an open, empty place when PartnerManager has a partner for it; the pattern comes
    /// first, so for other places it is not asked.
    /// </summary>
    protected virtual void _UpdateReddot() => c_image_red_dot.GameObject.SetActiveIfNeeded(
        Partner_Slave_Pos_Info is { Unlock: true, HavePartner: false } && PartnerManager.Instance.HaveValidPartnerForSlave());

    protected override void _OnClickButton_click()
    {
        PlayClick();
        if (!_can_click || Partner_Slave_Pos_Info is not { } place) return;
        if (place.Unlock) PopUpManager.Instance.AddPopUp(PartnerSelectUIDialog.Instance, PartnerSelectType.Slave_Partner);
        else PartnerSlavePosInfo.AlertLocked(place.Pos_Id);
    }

    void OnExchangeFail(object? data)
    {
        // Each listening cell hears this; only the one whose place is named goes back.
        if (data is int pos && pos == Partner_Slave_Pos_Info?.Pos_Id) Transform.LocalPosition = _init_pos;
    }
}

public sealed class PartnerItemSlaveUITplPool : CellPool<PartnerItemSlaveUITpl, PartnerItemSlaveUITplPool>;

/// <summary>A helper's place of another player: only to be looked at.</summary>
public sealed class PartnerItemSlaveCheckUserUITpl : PartnerItemSlaveUITpl
{
    /// <summary>
    /// The record is kept as the place itself, which is why _UpdatePartnerItem can cast it back for
    /// the star level.
    /// </summary>
    public void UpdateView(CheckUserPartnerSlavePosInfo record) => UpdateView(record, null, false, false);

    protected override void _UpdatePartnerItem(int partner_id) =>
        Portrait.UpdateCheckView(partner_id, (Partner_Slave_Pos_Info as CheckUserPartnerSlavePosInfo)?.Star_Level ?? 0);

    protected override void _UpdateReddot() => c_image_red_dot.GameObject.SetActiveIfNeeded(false);
}
