/*
 * Lists the stages of the world trip and opens scrolled near the current one. It draws at once
 * from what AdventureManager already holds, then asks for the trip's data, which is pulled only if
 * missing; the answer, like a fight or a sweep, raises an event that runs Draw again.
 */
using Corvel;
using UIBinderGenerator;

/// <summary>The travel album: a postcard for each stage of the world trip.</summary>
public sealed partial class WorldAdventureMainUIDialog : WorldAdventureMainUIDialogGen
{
    /// <summary>So many that are passed stay in sight above the next one.</summary>
    const int CENTER_INDEX_OFFSET = 3;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.WORLD_ADVENTURE_FIGHT_RESULT, Draw);
        ListenWhileShown(ClientEventDef.WORLD_ADVENTURE_INFO_GET, Draw);
        ListenWhileShown(ClientEventDef.WORLD_ADVENTURE_SWEEP, Draw);
        Draw(null);
        AdventureManager.Instance.GetWorldAdventureInfo();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        c_scrollview_stage.Clear();
    }

    protected override void _OnClickbutton_help()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(WorldAdventureHelpInfoUIDialog.Instance);
    }

    void Draw(object? _)
    {
        var (list, stages) = (c_scrollview_stage, WorldAdventureConfig.Manager.Stage_List);
        (list.Source, list.Count, list.Records) = (WorldAdventureSingleStageUITplPrefabSource.Instance, stages.Count, stages);
        // The first index in sight: current stage 10 gives 10 - 1 - 3 = 6, and stage 2 gives -2,
        // which is raised to 0.
        list.Refill(int.Max(0, AdventureManager.Instance.World_Adventure_Current_ID - 1 - CENTER_INDEX_OFFSET));
    }
}
