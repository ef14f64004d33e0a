/*
 * Draws one day prize in the bonus list and sends its claim. The cell looks its state up in
 * ChargeAdditionManager at each drawing, so refreshing the list is enough to show a change. The
 * rewarded mark, the claim button and the go button exclude one another.
 */
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>A prize for so many days with a purchase.</summary>
public sealed class ChargeAdditionSingleUITpl : ChargeAdditionSingleUITplGen, ICell<ChargeAdditionInfo>
{
    /// <summary>
    /// What the cell last showed; the claim button takes its id from here.
    /// </summary>
    ChargeAdditionInfo? _info;

    /// <summary>Shows the item as it stands now, whenever the list was put together.</summary>
    public void ScrollCellContent(ChargeAdditionInfo listed)
    {
        GameObject.Name = $"ChargeAdditionSingleUITpl_{listed.Id}";
        if (ChargeAdditionItemConfig.Get(listed.Id) is not { } row) return;
        // The listed record can be out of date after a claim, so the manager's comes first, then
        // the cell's own if it has the same id, then the listed one.
        var info = _info = ChargeAdditionManager.Instance.GetInfo(listed.Id) ?? (_info?.Id == listed.Id ? _info : listed);
        ShowReward(c_obj_award_item_1, row, 0);
        ShowReward(c_obj_award_item_2, row, 1);
        c_text_rewarded.GameObject.SetActiveIfNeeded(info.Rewarded);
        c_img_bg_finish.GameObject.SetActiveIfNeeded(info.Rewarded);
        c_button_claim.GameObject.SetActiveIfNeeded(!info.Rewarded && info.Unlocked);
        c_button_go.GameObject.SetActiveIfNeeded(!info.Rewarded && !info.Unlocked);
        c_text_value.Text = $"{NumberText.Of(info.Progress)} / {NumberText.Of(info.Target)}";
        // A target of 0 shows a full bar and avoids dividing by zero; progress 3 of 5 fills 0.6.
        c_img_cover.FillAmount = info.Target > 0 ? (float)info.Progress / info.Target : 1;
        if (ChargeAdditionUnlockConfig.Get(row.unlock_id) is { } condition) c_text_taskname.Text = condition.Desc;
    }

    protected override void _OnClickButton_Go()
    {
        PlayClick();
        if (ChargeAdditionManager.Instance.Group_Config is { } group) UINavigationManager.Instance.Navigation(group.navigaiton_id, true);
    }

    protected override void _OnClickButton_Claim()
    {
        PlayClick();
        if (_info is not null) ChargeAdditionManager.Instance.GetItemReward(_info.Id);
    }

    static void ShowReward(Component place, ChargeAdditionItemConfig row, int index)
    {
        place.GameObject.SetActiveIfNeeded(index < row.Reward.Count);
        // The check guards the index: a row with one reward fills the first place and hides the
        // second.
        if (index < row.Reward.Count) place.GameObject.AddComponentIfNeeded<CommonItemUITpl>().UpdateView(row.Reward[index]);
    }
}

public sealed class ChargeAdditionSingleUITplPool : CellPool<ChargeAdditionSingleUITpl, ChargeAdditionSingleUITplPool>;

public sealed class ChargeAdditionSingleUITplPrefabSource
    : CellSource<ChargeAdditionSingleUITpl, ChargeAdditionSingleUITplPool, ChargeAdditionSingleUITplPrefabSource>;
