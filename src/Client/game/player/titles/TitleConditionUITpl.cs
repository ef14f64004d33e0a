/*
 * Draws one condition in one of three states: not finished, finished or rewarded.
 * TitleMainUIDialog calls UpdateView for each visible cell; state and progress come from the
 * TitleModel, the reward from the title's own row. A claim goes to UserTitleNewManager, whose
 * event makes the dialog draw the cells again.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>One condition of the next title, with its progress and its reward.</summary>
public sealed class TitleConditionUITpl : TitleConditionUITplGen
{
    /// <summary>
    /// Set in OnAwake, which must have run before UpdateView.
    /// </summary>
    MarqueeController _marquee = null!;

    public void UpdateView(ConditionCheckConfig config, int title_id)
    {
        // Without a model the cell keeps what it showed before.
        if (UserTitleNewManager.Instance.Title_Model is not { } model) return;
        var state = model.GetConditionState(config.id);
        _marquee.UpdateView(config.description);
        c_frame_not_finish.GameObject.SetActiveIfNeeded(state == TitleConditionState.Not_Finish);
        c_frame_finished.GameObject.SetActiveIfNeeded(state == TitleConditionState.Finished);
        c_frame_rewarded.GameObject.SetActiveIfNeeded(state == TitleConditionState.Rewarded);
        // Only a met and unclaimed condition offers the button.
        c_button_get_reward.GameObject.SetActiveIfNeeded(state == TitleConditionState.Finished);
        c_progress_number.Text = model.GetConditionProgressString(config.id);
        c_progress_fill.FillAmount = model.GetConditionProgressPercent(config.id);
        // Stays on once the reward is claimed, as the condition is still met.
        c_progress_met.GameObject.SetActiveIfNeeded(state != TitleConditionState.Not_Finish);
        DrawReward(TitleConfig.Get(title_id)?.GetConditionReward(config.id), state);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _marquee = c_marquee_tpl.GameObject.GetOrAdd<MarqueeController>();
    }

    /// <summary>Claims for all conditions; the dialog hears of it and draws them anew.</summary>
    protected override void _OnClickButton_get_reward()
    {
        base._OnClickButton_get_reward();
        UserTitleNewManager.Instance.GetAllConditionReawrd(null);
    }

    void DrawReward(ThingBase? reward, TitleConditionState state)
    {
        t_reward_item.GameObject.SetActiveIfNeeded(reward is not null);
        // A condition without a reward hides the item and has nothing more to draw.
        if (reward is null) return;
        t_reward_item.UpdateView(reward);
        t_reward_item.SetRewardedState(state == TitleConditionState.Rewarded, false);
        t_reward_item.SetReddot(state == TitleConditionState.Finished);
    }
}
