/*
 * Shows the list of coming functions, scrolled to where the player stands, with the hero's head on
 * the matching row. OnShowDialog listens first and fills the list afterwards, because rows report
 * the head's place while they are drawn. Claimed gifts come back as an event that refreshes the
 * rows. The head belongs to the dialog and is only lent to a row.
 */
using System;
using System.Linq;
using System.Numerics;
using Engine;
using UIBinderGenerator;

/// <summary>The road ahead: what opens at which level, with the hero's head where he stands.</summary>
public sealed partial class FuncPreviewUIDialog : FuncPreviewUIDialogGen
{
    /// <summary>How far to scroll so that this row stands at the top.</summary>
    public static float ScrollFraction(int target, int count, float rows_in_view) =>
        count > rows_in_view ? Math.Clamp(target / (count - rows_in_view), 0, 1) : 0;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.FUNC_PREVIEW_GET_REWARD, _ => c_scrollview_list.Refresh());
        ListenWhileShown(ClientEventDef.FUNC_PREVIEW_SET_HERO_ICON, PlaceMarker);
        ListenWhileShown(ClientEventDef.FUNC_PREVIEW_CLOSE_ROLE, _ => TakeMarkerBack());
        TakeMarkerBack();
        c_role_level.Text = $"Lv.{User.Instance.Level}";
        Fill();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        // The head must leave its row before Clear lets the rows go.
        TakeMarkerBack();
        c_scrollview_list.Clear();
    }

    void Fill()
    {
        var (functions, list) = (FuncUnlockManager.Instance, c_scrollview_list);
        var ids = functions.GetListedPreviews();
        var last = ids.Count - 1;
        // Each record carries the level of the row after it. The last row is paired with itself
        // and marked by the flag instead.
        list.Records = ids.Select((id, i) => (id, (int)functions.GetPreviewData(ids[Math.Min(i + 1, last)]).Level, i == last)).ToList();
        (list.Source, list.Count) = (FuncListUITplPrefabSource.Instance, ids.Count);
        list.Refill();
        // The first cell serves as the measure of row height; without one there is nothing to
        // scroll.
        if (list.CellOf(0)?.Transform is not RectTransform row) return;
        // Aims one row above the next goal, or at the last row when all is done. With 20 rows, 5
        // in view and next at 10, that is 9 / 15 = 0.6. If next is 0, the target -1 is clamped to
        // the top.
        var target = functions.FindNextPreview(ids) is >= 0 and var next ? next - 1 : last;
        list.Position = new Vector2(0, ScrollFraction(target, ids.Count, list.Viewport.Height / (row.Height + c_content_list.Spacing)));
    }

    void PlaceMarker(object? data)
    {
        if (data is not FuncListUITpl.Marker(var band, var rate)) return;
        c_role_headinfo.SetParent(band);
        (c_role_headinfo.LocalScale, c_role_headinfo.LocalPosition) = (Vector3.One, new(0, band.Height * (0.5f - rate), 0));
        c_role_headinfo.GameObject.Active = true;
    }

    /// <summary>Or it would leave with its row, into the pool.</summary>
    void TakeMarkerBack()
    {
        c_role_headinfo.GameObject.Active = false;
        c_role_headinfo.SetParent(Transform);
    }
}
