/*
 * Draws one relic in the selection list and lets one cell at a time hold the mark. A tap flips the
 * cell's own mark and sends RELIC_SELECT_ITEM; the other enabled cells hear it in OnSelect and
 * drop theirs. Filling a cell with a relic clears its mark.
 */
using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;

/// <summary>A relic that may go onto the plinth. A tap marks it, or takes the mark away.</summary>
public sealed class RelicSelectItemUITpl : RelicSelectItemUITplGen, ICell<int>
{
    int _relic_id;
    bool _is_select;

    public void ScrollCellContent(int relic_id)
    {
        (_relic_id, _is_select) = (relic_id, false);
        if (RelicInfoConfig.Get(relic_id) is not { } row) return;
        GameObject.Name = $"Relic_{relic_id}";
        c_button_bg.Get<Image>()!.SetImage(IconManager.Instance.GetQualityItem((QualityType)row.quality));
        c_image_icon.SetImage(RelicLook.Icon(row));
        c_text_level.Text = RelicLook.Level(RelicManager.Instance.GetRelicLevel(relic_id));
        // A placed relic shows the same selection image as a marked one, but cannot be tapped.
        c_button_bg.Interactable = !RelicManager.Instance.IfEquippedRelic(relic_id);
        UpdateEquipped();
    }

    public void UpdateEquipped() => c_image_select.GameObject.SetActiveIfNeeded(_is_select || RelicManager.Instance.IfEquippedRelic(_relic_id));

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        ListenWhileEnabled(ClientEventDef.RELIC_SELECT_ITEM, OnSelect);
    }

    protected override void _OnClickButton_bg()
    {
        PlayClick();
        _is_select = !_is_select;
        UpdateEquipped();
        ClientEventManager.Instance.Update(ClientEventDef.RELIC_SELECT_ITEM, _is_select ? _relic_id : 0);
    }

    void OnSelect(object? data)
    {
        // An id of 0 only says that a mark was taken away, so the others stay as they are. The
        // sender skips its own id, or it would lose the mark it has just set.
        if (data is not (int id and > 0) || id == _relic_id) return;
        _is_select = false;
        UpdateEquipped();
    }
}
