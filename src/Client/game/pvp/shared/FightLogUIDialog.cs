using System.Collections;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>Who has fought the player and whom he has fought. Takes the list of its mode, newest first.</summary>
public abstract class FightLogUIDialog : FightLogUIDialogGen
{
    protected abstract ICellSource Source { get; }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (param is not IList logs) return;
        c_blank_tip.GameObject.SetActiveIfNeeded(logs.Count == 0);
        (c_scrollview_log.Source, c_scrollview_log.Count, c_scrollview_log.Records) = (Source, logs.Count, logs);
        c_scrollview_log.Refill();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        c_scrollview_log.Clear();
    }
}
