/*
 * Lists the relics that can still be placed, shows the picked one, and equips it at the position
 * the dialog was opened with. A pick arrives as the RELIC_SELECT_ITEM event, and OnSelect keeps
 * its id for the ok button. Each opening resets that id to 0, so nothing starts out picked.
 */
using Corvel;
using UIBinderGenerator;

/// <summary>Chooses a relic for an empty plinth. Opens with the place.</summary>
public sealed partial class RelicSelectUIDialog : RelicSelectUIDialogGen
{
    const int CELLS = 20;

    int _pos, _select_relic_id;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        _pos = param as int? ?? 0;
        OnSelect(0);
        ListenWhileShown(ClientEventDef.RELIC_SELECT_ITEM, OnSelect);
        var ids = RelicManager.Instance.GetCanEquipRelicIds();
        c_panel_empty.GameObject.SetActiveIfNeeded(ids.Count == 0);
        c_loop_scroll_rect.Show(ids, ScrollCellSourcePool.Get(nameof(RelicSelectItemUITpl), CELLS));
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        c_loop_scroll_rect.Clear();
    }

    protected override void _OnClickButton_ok()
    {
        PlayClick();
        CloseDialog();
        // An id of 0 means that nothing was picked, and ok then only closes the dialog.
        if (_select_relic_id > 0) RelicManager.Instance.EquipRelic(_pos, _select_relic_id);
    }

    void OnSelect(object? relic_id)
    {
        _select_relic_id = relic_id as int? ?? 0;
        var row = RelicInfoConfig.Get(_select_relic_id);
        c_text_name.Text = row?.name ?? "";
        c_text_effect.Text = row is null ? "" : RelicLook.Skill(row, RelicManager.Instance.GetRelicLevel(row.relic_id));
        c_text_tip.GameObject.SetActiveIfNeeded(row is null);
    }
}
