using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>One condition of the next title, with its progress and its reward.</summary>
public sealed class TitleConditionUITpl : TitleConditionUITplGen
{
    CommonItemUITpl _reward_tpl = null!;
    MarqueeController _marquee = null!;

    public void UpdateView(ConditionCheckConfig config, int title_id)
    {
        if (UserTitleNewManager.Instance.Title_Model is not { } model) return;
        var state = model.GetConditionState(config.id);
        _marquee.UpdateView(config.description);
        c_frame_not_finish.GameObject.SetActiveIfNeeded(state == TitleConditionState.Not_Finish);
        c_frame_finished.GameObject.SetActiveIfNeeded(state == TitleConditionState.Finished);
        c_frame_rewarded.GameObject.SetActiveIfNeeded(state == TitleConditionState.Rewarded);
        c_button_get_reward.GameObject.SetActiveIfNeeded(state == TitleConditionState.Finished);
        c_progress_number.Text = model.GetConditionProgressString(config.id);
        c_progress_fill.FillAmount = model.GetConditionProgressPercent(config.id);
        c_progress_met.GameObject.SetActiveIfNeeded(state != TitleConditionState.Not_Finish);
        DrawReward(TitleConfig.Get(title_id)?.GetConditionReward(config.id), state);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _reward_tpl = c_reward_item.GameObject.AddComponentIfNeeded<CommonItemUITpl>();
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
        _reward_tpl.GameObject.SetActiveIfNeeded(reward is not null);
        if (reward is null) return;
        _reward_tpl.UpdateView(reward);
        _reward_tpl.SetRewardedState(state == TitleConditionState.Rewarded, false);
        _reward_tpl.SetReddot(state == TitleConditionState.Finished);
    }
}
