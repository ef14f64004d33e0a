/*
 * Draws one helper place as a skill medallion and lets an open place be dragged along its row.
 * UpdateView stores the place and the callback, clears what a reused cell may still show and looks
 * up the skill. OnPointer and the click handler work from that stored state, so UpdateView has to
 * run first. PlaceDrag moves the cell, and the end of a drag is only reported, with Pos_Id and the
 * final local X.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>A helper's place as a medallion: the first place shows his first skill, the second his second. An open one can be dragged.</summary>
[Spare]
public sealed class PartnerSlaveSkillUITpl : PartnerSkillUITplGen, IPointerHandler
{
    Action<int, float>? _end_drag_action;
    int _skill_id;
    Vector3 _home;

    public PartnerSlavePosInfo? Partner_Slave_Pos_Info { get; private set; }
    public PointerKinds Handles => PointerKinds.Drag;

    public void UpdateView(PartnerSlavePosInfo value, Action<int, float>? end_drag_action)
    {
        (Partner_Slave_Pos_Info, _end_drag_action) = (value, end_drag_action);
        // A cell drawn anew in the middle of a drag gets no DragEnd for its old place, so its own
        // drawing order is switched off here.
        PlaceDrag.Drop(Transform);
        c_fx_ui_partnerskill.GameObject.SetActiveIfNeeded(false);
        c_node_not_have.GameObject.SetActiveIfNeeded(!value.Unlock);
        c_node_have.GameObject.SetActiveIfNeeded(value.Unlock);
        c_text_number.GameObject.SetActiveIfNeeded(!value.HavePartner);
        c_text_number.Text = NumberText.Of(value.Show_Pos_Id);

        var helper = value.Unlock ? PartnerManager.Instance.Have_Partner_Dic.GetValueOrDefault(value.Partner_Id) : null;
        // Pos_Id counts from 0: place 0 takes the first skill, place 1 the second. A locked place,
        // a helper who is not owned or a list that is too short gives 0.
        _skill_id = helper?.Config?.Skill_List.ElementAtOrDefault(value.Pos_Id) ?? 0;
        ShowSkill(PartnerSkillConfig.Get(_skill_id), PartnerSkillLevelConfig.Manager.GetSkillLevelConfig(_skill_id, helper?.Star_Level ?? -1));
    }

    public void OnPointer(PointerEvent e)
    {
        if (Partner_Slave_Pos_Info is not { Unlock: true } place) return;
        // Taken once per drag. Follow adds the pointer's whole way since the press to it, so a
        // newer position would count that way twice.
        if (e.Step == PointerStep.DragBegin) _home = Transform.LocalPosition;
        PlaceDrag.Follow(Transform, _home, e);
        // Comes after Follow, so X is the final position, already held between -20 and 500.
        if (e.Step == PointerStep.DragEnd) _end_drag_action?.Invoke(place.Pos_Id, Transform.LocalPosition.X);
    }

    protected override void _OnClickButton_click()
    {
        PlayClick();
        if (Partner_Slave_Pos_Info is { } place && PartnerSkillConfig.Get(_skill_id) is { } skill)
            PopUpManager.Instance.AddPopUp(PartnerSkillInfoUIDialog.Instance, new PartnerSkillParam(place.Partner_Id, skill));
    }

    /// <summary>A pooled cell must not keep the picture of its last helper.</summary>
    void ShowSkill(PartnerSkillConfig? skill, PartnerSkillLevelConfig? level)
    {
        c_image_skill_icon.GameObject.SetActiveIfNeeded(level is not null);
        c_image_level.GameObject.SetActiveIfNeeded(level is not null);
        if (skill is null || level is null) return;
        c_image_skill_icon.SetImage(IconManager.Instance.GetSkillIcon(skill.icon));
        c_text_level.Text = NumberText.Of(level.level);
    }
}

[Spare]
public sealed class PartnerSlaveSkillUITplPool : CellPool<PartnerSlaveSkillUITpl, PartnerSlaveSkillUITplPool>;
