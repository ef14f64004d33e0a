/*
 * Draws one prize for points, with its progress and rewards, and sends its claim. Score and
 * claimed state are read from ChargeNumManager at each drawing, while the row supplies the target.
 */
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>A prize for so many points.</summary>
public sealed class ChargeNumSingleUITpl : ChargeNumSingleUITplGen, ICell<ChargeNumRewardConfig>
{
    /// <summary>
    /// Kept from the last drawing, so that the claim knows its prize id.
    /// </summary>
    ChargeNumRewardConfig? _config;

    static ChargeNumManager Points => ChargeNumManager.Instance;

    public void ScrollCellContent(ChargeNumRewardConfig row)
    {
        GameObject.Name = $"ChargeNumSingleUITpl_{row.id}";
        _config = row;
        c_text_taskname.Text = Lang.Get("CHARGE_NUM_DESC", "{vip_score}", row.vip_score);
        c_scrollview_reward.Show(row.Reward_List);
        c_text_value.Text = $"{NumberText.Of(Points.Vip_Score)}/{NumberText.Of(row.vip_score)}";
        c_img_cover.FillAmount = Points.GetPercent(row.id);
        // Claimed outranks reached, so one of the mark, the claim button and the go button shows
        // at a time.
        var (is_claimed, is_reached) = (Points.IsRewarded(row.id), Points.IsFinish(row.id));
        c_text_rewarded.GameObject.SetActiveIfNeeded(is_claimed);
        c_button_claim.GameObject.SetActiveIfNeeded(!is_claimed && is_reached);
        c_button_go.GameObject.SetActiveIfNeeded(!is_claimed && !is_reached);
    }

    /// <summary>
    /// The nested reward list is emptied when the cell is given back.
    /// </summary>
    public void ScrollCellReturn() => c_scrollview_reward.Clear();

    protected override void _OnClickButton_Go()
    {
        PlayClick();
        UINavigationManager.Instance.Navigation(ChargeNumConfigManager.Instance.Navigaiton_Id, true);
    }

    /// <summary>The dialog hears of the claim and draws all rows anew.</summary>
    protected override void _OnClickButton_Claim()
    {
        PlayClick();
        if (_config is not null) Points.GetReward(_config.id, null);
    }
}
