/*
 * Fills one cell of a fund's list with a step's rewards and their state. ScrollCellIndex takes the
 * fund from LevelFundManager.Current_Type, looks up the step by index and hands it with the fund's
 * record to ShowState. The clicks then act on the fund remembered in _type.
 */
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>One step of the fund whose dialog is shown.</summary>
public sealed class FundAwardListUITpl : FundAwardListUITplGen, IIndexCell
{
    /// <summary>
    /// Kept from the last fill, since Current_Type goes back to None when the dialog closes.
    /// </summary>
    LevelFundType _type;

    static LevelFundManager Funds => LevelFundManager.Instance;

    public void ScrollCellIndex(int index)
    {
        _type = Funds.Current_Type;
        if (LevelFundConfig.Manager.GetCfgsByType(_type)?[index] is not { } step) return;
        GameObject.Name = $"Step_{step.id}";
        c_text_condition.Text = $"{Lang.Get("LEVEL_FUND_TYPE_" + _type.ToString().ToUpperInvariant())}: {step.level}";
        if (step.Free_Things_Reward is [var free, ..]) t_commonitemuitpl.UpdateView(free);
        if (step.Advance_Thing_Reward is [var first, var second, ..])
        {
            t_commonitemuitpl1.UpdateView(first);
            t_commonitemuitpl2.UpdateView(second);
        }
        if (Funds.GetLevelFundData(_type) is { } fund) ShowState(step, fund);
    }

    /// <summary>Claims all that waits in the fund.</summary>
    protected override void _OnClickButton_Claim()
    {
        PlayClick();
        Funds.OneKeyGetLevelFundAward(_type);
    }

    protected override void _OnClickButton_AdvClaim()
    {
        PlayClick();
        Funds.UnlockAdvance(_type);
    }

    void ShowState(LevelFundConfig step, LevelFundManager.LevelFundData fund)
    {
        // A step is open while the last paid id lies below its own: with Free_Picked 3, step 3 is
        // paid and step 4 is open.
        var (free_open, advance_open, bought) = (fund.Free_Picked < step.id, fund.Advance_Picked < step.id, fund.Is_Unlock_Advance);
        // With no step reached the comparison is with null and gives false.
        var reached = LevelFundConfig.Manager.GetMaxCanRewardCfg(_type)?.id >= step.id;
        Mark(t_commonitemuitpl, free_open, true);
        Mark(t_commonitemuitpl1, advance_open, bought);
        Mark(t_commonitemuitpl2, advance_open, bought);
        c_button_claim.GameObject.SetActiveIfNeeded(free_open || advance_open && bought);
        UIGray.SetUsable(c_button_claim, reached);
        // The bought track is offered here once the free reward is taken, which is when the claim
        // button is hidden.
        c_button_advclaim.GameObject.SetActiveIfNeeded(!bought && !free_open);
        c_obj_rewarded.GameObject.SetActiveIfNeeded(!free_open && !advance_open);

        void Mark(CommonItemUITpl cell, bool is_open, bool is_held)
        {
            cell.SetRewardedState(!is_open, true);
            cell.SetGray(!reached || !is_open);
            cell.SetLockState(!is_held);
            cell.SetReddot(reached && is_open && is_held);
        }
    }
}
