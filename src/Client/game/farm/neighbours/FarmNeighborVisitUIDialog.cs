/*
 * Lists the farms to visit in two groups and offers new neighbours when the old ones have stayed
 * long enough. The result arrives as the dialog's parameter; Draw fills both groups from the row
 * pool, and DrawRefresh, which also ticks while the dialog is shown, switches between countdown
 * and button. A refresh changes the stored result and draws again, and hiding empties both groups.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>Farms to visit: six neighbours, and those who have picked at the player's own.</summary>
public sealed partial class FarmNeighborVisitUIDialog : FarmNeighborVisitUIDialogGen
{
    readonly List<FarmNeighborUITpl> _neighbor_ui_tpl_list = [], _evil_ui_tpl_list = [];

    public FarmCenterNeighborResult? Neighbor_Result { get; private set; }

    protected override void OnAwake()
    {
        base.OnAwake();
        // Rows come from the pool, so whatever the layout holds here is removed before the first
        // fill.
        c_node_neighbor_list.Transform.DestroyChildren();
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.FARM_VISIT_NEIGHBOR, _ => CloseDialog());
        // A missing or different parameter gives null, which draws as empty lists with the refresh
        // button showing.
        Neighbor_Result = param as FarmCenterNeighborResult;
        Draw();
        TickWhileShown(DrawRefresh);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        Fill([], []);
    }

    protected override void _OnClickButton_refresh()
    {
        PlayClick();
        FarmNeighborManager.Instance.RefreshNeighborList(list =>
        {
            // The reply may come after the dialog was hidden. The assignment below writes into the
            // result object itself, so if FarmNeighborManager holds the same one, its lookups
            // follow the new list.
            if (Neighbor_Result is null || !IsShow()) return;
            (Neighbor_Result.neighbor_list, Neighbor_Result.refresh_neighbor_time) = (list.neighbor_list, list.refresh_neighbor_time);
            Draw();
        }, null);
    }

    static void Fill(List<FarmNeighborUITpl> rows, Transform parent, List<FarmCenterNeighborBriefModel> farms, bool is_evil)
    {
        // Old rows are hidden first, and UpdateView shows again those that get a farm; with fewer
        // farms than before, the rest stay hidden.
        rows.ForEach(x => x.SetVisible(false));
        FarmNeighborUITplPool.Instance.Fill(rows, parent, farms.Index(), (row, farm) =>
        {
            row.GameObject.Name = $"{(is_evil ? "EvilItem" : "NeighborItem")}-{farm.Index}";
            row.UpdateView(farm.Item, is_evil);
        });
    }

    void Fill(List<FarmCenterNeighborBriefModel> neighbours, List<FarmCenterNeighborBriefModel> enemies)
    {
        Fill(_neighbor_ui_tpl_list, c_node_neighbor_list.Transform, neighbours, false);
        Fill(_evil_ui_tpl_list, c_node_evil_list.Transform, enemies, true);
        c_root_evil.GameObject.SetActiveIfNeeded(enemies.Count > 0);
    }

    void Draw()
    {
        Fill(Neighbor_Result?.neighbor_list ?? [], Neighbor_Result?.evil_enemy_list ?? []);
        DrawRefresh();
        // Back to the top, since the old scroll position belongs to other rows.
        c_scrollview_main.Content.AnchoredPosition = default;
    }

    void DrawRefresh()
    {
        var left = Neighbor_Result?.GetLeftRefreshTime() ?? 0;
        // The two are never shown together: 1 second left still shows the countdown, while 0 or a
        // negative value shows the button.
        c_button_refresh.GameObject.SetActiveIfNeeded(left < 1);
        c_text_refresh_time.GameObject.SetActiveIfNeeded(left >= 1);
        if (left >= 1) c_text_refresh_time.Text = TimeUtil.GetTimeStrHHMMSS(left);
    }
}
