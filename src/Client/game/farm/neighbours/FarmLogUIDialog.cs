/*
 * Lists the farm log, newest state of FarmManager.Logs at each showing, and lets the player visit
 * whoever picked at his farm. The dialog hands the records to the scroll view, whose cells come
 * from the pool and source classes below and fill themselves in ScrollCellContent. The button in a
 * cell starts the visit, and the event that follows closes the dialog.
 */
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>Who has picked at the player's farm, and where he has picked.</summary>
public sealed partial class FarmLogUIDialog : FarmLogUIDialogGen
{
    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // VisitNeighbor raises this only once the farm has arrived, so a failed visit leaves the
        // log open.
        ListenWhileShown(ClientEventDef.FARM_VISIT_NEIGHBOR, _ => CloseDialog());
        c_panel_empty.GameObject.SetActiveIfNeeded(FarmManager.Instance.Logs.Count == 0);
        c_scrollview_log.Show(FarmManager.Instance.Logs, FarmLogUITplPrefabSource.Instance);
    }

    public override void OnHideDialog()
    {
        c_scrollview_log.Clear();
        base.OnHideDialog();
    }
}

public sealed class FarmLogUITpl : FarmLogUITplGen, ICell<FarmLog>
{
    FarmLog? _log;

    /// <summary>
    /// Cells are reused, so both panels, the button and the icon are set for either kind of record.
    /// </summary>
    public void ScrollCellContent(FarmLog record)
    {
        _log = record;
        // Any type other than BE_COLLECTED is drawn as a gain, without the button for a visit.
        var (is_loss, thing) = (record.Type == FarmLogType.FARM_LOG_TYPE_BE_COLLECTED, record.Reward_Thing);
        c_button_go.GameObject.SetActiveIfNeeded(is_loss);
        c_scrollview_lose.GameObject.SetActiveIfNeeded(is_loss);
        c_scrollview_get.GameObject.SetActiveIfNeeded(!is_loss);
        // the name comes last: it may look like a placeholder
        (is_loss ? c_text_lose : c_text_get).Text = Lang.Get(is_loss ? "LOG_FARM_LOG_TYPE_BE_COLLECTED" : "LOG_FARM_LOG_TYPE_COLLECT_OTHERS",
            "{level}", record.Crop_Level, "{thing}", thing?.GetName() ?? "", "{count}", thing?.Count ?? 0, "{name}", record.Target_Name);
        c_text_time.Text = record.GetTimeStr();
        c_image_icon.GameObject.SetActiveIfNeeded(thing is not null);
        c_image_icon.SetImage(thing?.GetIcon());
    }

    protected override void _OnClickButton_go()
    {
        PlayClick();
        if (_log is not null) FarmNeighborManager.Instance.VisitNeighbor(_log.Target_Uid, _log.Target_Name);
    }
}

public sealed class FarmLogUITplPool : CellPool<FarmLogUITpl, FarmLogUITplPool>;

public sealed class FarmLogUITplPrefabSource : CellSource<FarmLogUITpl, FarmLogUITplPool, FarmLogUITplPrefabSource>;
