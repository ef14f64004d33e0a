/*
 * Shows one festival as a list of stall cards and closes itself after the festival ends. Showing,
 * resuming and FESTIVITY_MAIN_UPDATE_VIEW lead to _UpdateView, which rebuilds the cards and sets
 * the closing timer anew. GetItem and _DespawnItems are a pair: a subclass that takes cards from
 * another pool must override both.
 */
using System.Collections.Generic;
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>A festival: one card for each stall. It opens with a <see cref="FestivityParam"/>.</summary>
public partial class FestivityUIDialog : FestivityUIDialogGen
{
    const string FESTIVITY_MAIN_TIME_SCHEDULE = "FESTIVITY_MAIN_TIME_SCHEDULE";

    protected readonly List<FestivityItemUITpl> festivity_item_ui_tpls = [];
    int festivity_id;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (param is not FestivityParam asked) return;
        festivity_id = asked.id;
        PlaceTune.Enter(this, PlaceTune.LANTERNS);
        ListenWhileShown(ClientEventDef.FESTIVITY_MAIN_UPDATE_VIEW, _ => _UpdateView());
        _UpdateView();
        // A link to the gifts goes straight on to that stall. It searches the cards, so it must
        // come after _UpdateView has made them.
        if (asked.type == FestivityType.Gift && festivity_item_ui_tpls.Find(x => SubFestivityConfig.Get(x.Sub_Festivity_Id)?.Kind == FestivityType.Gift) is { } packs) packs.Open();
    }

    public override void OnHideDialog()
    {
        _DespawnItems();
        base.OnHideDialog();
        PlaceTune.Leave(this);
        Scheduler.Instance?.Remove(FESTIVITY_MAIN_TIME_SCHEDULE);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        // Clears what the list holds from the start, so that spawned cards stand alone in it.
        c_content_list.Transform.DestroyChildren();
    }

    protected override void _OnResume()
    {
        base._OnResume();
        _UpdateView();
    }

    protected virtual void _DespawnItems() => FestivityItemUITplPool.Instance.Despawn(festivity_item_ui_tpls);

    protected virtual FestivityItemUITpl? GetItem() => FestivityItemUITplPool.Instance.Spawn(c_content_list.Transform);

    void _UpdateView()
    {
        // When the festival is unknown, the old cards and the old timer stay.
        if (FestivityConfig.Get(festivity_id) is null || FestivityManager.Instance.GetMsgActivityById(festivity_id) is not { } festival) return;
        _DespawnItems();
        festivity_item_ui_tpls.AddCells(festival.sub_activity_list, GetItem, (card, stall) => card.UpdateView(stall, (FestivityParentType)festivity_id));
        // The timer goes by a fixed name, so the former one is removed before a new finish time is
        // set.
        Scheduler.Instance?.Remove(FESTIVITY_MAIN_TIME_SCHEDULE);
        // With 60 seconds left the delay is 61, which puts the close just past finish_time.
        Scheduler.Instance?.RegisterOnce(FESTIVITY_MAIN_TIME_SCHEDULE, CloseDialog, festival.finish_time - TimeUtil.Now + 1);
    }
}
