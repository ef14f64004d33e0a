/*
 * Draws partners for the patrol dialog, both in the slots of the team and in the scrolling list.
 * The two cells share Draw for frame, row marker and stars, and differ in their taps: a slot calls
 * back with its position, a list cell raises an event with the partner's id. Neither changes the
 * selection itself; the dialog does that and has them drawn again.
 */
using System;
using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;

/// <summary>A partner on patrol, in a slot or in the list.</summary>
public abstract class PartnerAdventurePartnerUITpl : PartnerAdventurePartnerUITplGen
{
    /// <param name="row">Null for an empty frame.</param>
    protected void Draw(PartnerConfig? row, int stars)
    {
        (c_image_icon.Enabled, c_image_plus.Enabled) = (row is not null, row is null);
        // An empty slot still has a frame, that of the lowest quality listed here, QUALITY_1.
        c_image_frame.SetImage(row is null ? IconManager.Instance.GetQualityItem(QualityType.QUALITY_1) : IconManager.Instance.GetPartnerQuality((QualityType)row.quality));
        // For a null row both comparisons are false, so neither marker is shown.
        c_image_front.GameObject.SetActiveIfNeeded(row?.battle_pos == PartnerConfig.FRONT_ROW);
        c_image_back.GameObject.SetActiveIfNeeded(row?.battle_pos == PartnerConfig.BACK_ROW);
        c_root_star.GameObject.SetActiveIfNeeded(row is not null);
        // The old picture and stars may stay, since both are switched off above.
        if (row is null) return;
        c_image_icon.SetImage(IconManager.Instance.GetMonsterIcon(row.icon));
        t_root_star.UpdateView(stars, PartnerStarRowDir.Center, false);
    }
}

public sealed class PartnerAdventureSelectUITpl : PartnerAdventurePartnerUITpl
{
    Action<int>? _on_click;
    int _pos;

    /// <summary>
    /// Sets the slot's number and callback, and empties it of whoever stood there before.
    /// </summary>
    public void UpdateView(int pos, Action<int> onclick)
    {
        (_pos, _on_click) = (pos, onclick);
        SetEmptey();
    }

    public void SetEmptey() => Draw(null, 0);

    /// <summary>
    /// An unknown id has no row and so draws the empty frame; a partner the manager lacks gets 0
    /// stars.
    /// </summary>
    public void SetPartner(int partner_id) => Draw(PartnerConfig.Get(partner_id), PartnerAdventureManager.Instance.GetPartnerAdventureModel(partner_id)?.Star_Level ?? 0);

    protected override void _OnClickButton_click()
    {
        PlayClick();
        _on_click?.Invoke(_pos);
    }
}

public sealed class PartnerAdventureBattleItemUITpl : PartnerAdventurePartnerUITpl, ICell<PartnerAdventureModel>
{
    PartnerAdventureModel? _model;

    public void ScrollCellContent(PartnerAdventureModel partner_model)
    {
        GameObject.Name = $"Partner{partner_model.Partner_Id}";
        _model = partner_model;
        Draw(_model.Config, _model.Star_Level);
        c_image_selected.GameObject.SetActiveIfNeeded(_model.Is_Select);
        c_image_rewarded.GameObject.SetActiveIfNeeded(_model.Is_Select);
        // List cells are reused for other partners as the list scrolls, so the grey must be lifted
        // as well as set.
        if (_model.Can_Used) UIGray.RecoveryAll(Transform);
        else UIGray.SetUIGrayAll(Transform);
    }

    protected override void _OnClickButton_click()
    {
        if (_model is null) return;
        PlayClick();
        // The same event serves for picking and for dropping; the dialog decides by whether the
        // partner already holds a slot.
        if (_model.Can_Used) ClientEventManager.Instance.Update(ClientEventDef.PARTNER_ADVENTURE_SELECT_PARTNER, _model.Partner_Id);
        else Prompt.AutoAlert(Lang.Get("PARTNER_ADVENTURE_USE_PARTNER_AGAIN"));
    }
}
