using System;
using System.Collections.Generic;
using Corvel;
using UIBinderGenerator;

/// <summary>The list of a weekly ranking, opened at the player's own row. Takes a list of <see cref="RankRow"/>.</summary>
public abstract class WeekRankUIDialog : WeekRankUIDialogGen
{
    const int CENTER_INDEX_OFFSET = 2;

    /// <summary>The picture of its mode, out of the main atlas.</summary>
    protected abstract string Picture { get; }

    protected abstract UIDialog? Award_Dialog { get; }

    /// <summary>The row that stands on top: his own is the third, unless it is one of the first.</summary>
    public static int GetStartIndex(int count, int own) =>
        Math.Min(count - CENTER_INDEX_OFFSET - 1, own - 1) is > CENTER_INDEX_OFFSET and var index ? index - CENTER_INDEX_OFFSET : 0;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        var rows = param as List<RankRow> ?? [];
        var own = rows.FindLastIndex(x => x.Uid == User.Instance.Uid) + 1;
        c_image_place.SetImage(IconManager.Instance.GetMainIcon(Picture));
        c_text_rank.Text = GetRankLine(own);
        c_text_lost.GameObject.SetActiveIfNeeded(rows.Count == 0);
        (c_scrollview_rank.Source, c_scrollview_rank.Count, c_scrollview_rank.Records) = (RankRowUITplPrefabSource.Instance, rows.Count, rows);
        c_scrollview_rank.Refill(GetStartIndex(rows.Count, own));
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        c_scrollview_rank.Clear();
    }

    /// <param name="own">His place on the list that is shown, or 0.</param>
    protected abstract string GetRankLine(int own);

    protected override void _OnClickButton_award()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(Award_Dialog);
    }
}
