/*
 * Draws one row of the visit list and, inside it, one cell for each land's yield. UpdateView
 * stores the farm and fills the row, the scroll view passes each land to FarmNeighborRewardUITpl,
 * and the button visits the stored farm.
 */
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>A farm in the list: whose it is, and what grows there.</summary>
public sealed class FarmNeighborUITpl : FarmNeighborUITplGen
{
    FarmCenterNeighborBriefModel? _model;

    public void UpdateView(FarmCenterNeighborBriefModel model, bool is_evil)
    {
        _model = model;
        // A pooled row may have been hidden by the last fill, so it is switched on again here.
        SetVisible(true);
        c_node_neighbor.GameObject.SetActiveIfNeeded(!is_evil);
        c_node_evil.GameObject.SetActiveIfNeeded(is_evil);
        c_node_empty.GameObject.SetActiveIfNeeded(model.land_list.Count == 0);
        // Both labels get the name, as one of the two nodes is hidden.
        c_text_name.Text = c_text_evil.Text = model.name;
        c_scrollview_reward.Show(model.land_list);
    }

    protected override void OnHide()
    {
        // Gives up the reward cells with the row, so that its next farm starts from an empty list.
        c_scrollview_reward.Clear();
        base.OnHide();
    }

    protected override void _OnClickButton_visit()
    {
        PlayClick();
        if (_model is not null) FarmNeighborManager.Instance.VisitNeighbor(_model.uid, _model.name);
    }
}

public sealed class FarmNeighborUITplPool : CellPool<FarmNeighborUITpl, FarmNeighborUITplPool>;

/// <summary>What one land of a listed farm would yield.</summary>
public sealed class FarmNeighborRewardUITpl : FarmNeighborRewardUITplGen, ICell<FarmCenterNeighborLandBriefModel>
{
    public void ScrollCellContent(FarmCenterNeighborLandBriefModel record)
    {
        if (record.Reward_Thing is not { } thing) return;
        c_button_bg.Get<Image>().SetImage(thing.GetQualityBg());
        c_image_icon.SetImage(thing.GetIcon());
        c_text_num.Text = NumberText.Of(thing.Count);
    }
}
