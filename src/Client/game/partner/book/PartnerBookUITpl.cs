/*
 * Fills the partner book from PartnerShowManager: a count, a picture and two grids of portraits.
 * UpdateView has the manager rebuild its two lists, takes the ids from them and lets Fill spawn
 * pooled cells into each grid. The cells of both grids share _cells, which goes back to the pool
 * before a refill and when the page hides.
 */
using System.Collections.Generic;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>The book: who has joined, and in grey who is still out there. The picture of them all gets its colours from the last one.</summary>
public sealed class PartnerBookUITpl : PartnerBookUITplGen
{
    readonly List<PartnerItemUITpl> _cells = [];

    public void UpdateView()
    {
        var lists = PartnerShowManager.Instance;
        lists.UpdateBookPartnerList();
        // Ids are enough, as a cell looks up its own config and model. With 12 joined and 8
        // missing the text below reads "12/20".
        var (have, missing) = (lists.Book_Have_Partner_List.ConvertAll(x => x.Partner_Id), lists.Book_Not_Have_Partner_List.ConvertAll(x => x.part_id));
        c_text_unlock_book.Text = $"{have.Count}/{have.Count + missing.Count}";
        c_node_not_have_title.GameObject.SetActiveIfNeeded(missing.Count > 0);
        if (missing.Count > 0) UIGray.SetUIGray(c_image_family);
        else UIGray.Recovery(c_image_family);
        PartnerItemUITplPool.Instance.Despawn(_cells);
        Fill(c_node_have_list.Transform, "HaveItem", have, PartnerInfoEnterType.Book_Have);
        Fill(c_node_not_have_list.Transform, "NotHaveItem", missing, PartnerInfoEnterType.Book_Not_Have);
    }

    protected override void OnHide() => PartnerItemUITplPool.Instance.Despawn(_cells);

    protected override void _OnClickButton_book()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(PartnerBookAttrUIDialog.Instance);
    }

    protected override void _OnClickButton_recycle()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(PartnerRecycleUIDialog.Instance);
    }

    void Fill(Transform grid, string name, List<int> ids, PartnerInfoEnterType list)
    {
        for (var i = 0; i < ids.Count; i++)
        {
            // When the pool gives no cell, this grid ends early; the cells already placed are in
            // _cells and still go back.
            if (PartnerItemUITplPool.Instance.Spawn(grid) is not { } cell) return;
            cell.GameObject.Name = $"{name}-{i}";
            cell.UpdateView(ids[i], true, list == PartnerInfoEnterType.Book_Not_Have, true, list);
            _cells.Add(cell);
        }
    }
}
