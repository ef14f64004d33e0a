/*
 * Draws one weekly milestone with a free prize and two upgrade prizes, and sends its claims. The
 * free prize comes first: the upgrade button appears after the free one is picked, and a text
 * replaces both at the end. _can_get is worked out while drawing and later decides whether a tap
 * claims or just alerts.
 */
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>One milestone: first its free prize, then the two of the upgrade.</summary>
public sealed class WeeklyRewardUITpl : WeeklyRewardUITplGen, ICell<int>
{
    int _reward_id;
    bool _can_get;

    /// <summary>
    /// _can_get starts as false, so a reused row that returns early below can't claim with the
    /// answer of its former milestone.
    /// </summary>
    public void ScrollCellContent(int reward_id)
    {
        (_reward_id, _can_get, GameObject.Name) = (reward_id, false, $"Milestone_{reward_id}");
        if (WeeklyActivationRewardConfig.Get(reward_id) is not { } row) return;
        var week = WeeklyTaskManager.Instance;
        var (normal, advanced) = week.GetRewardPickInfo(reward_id);
        if (row.GetNormalReward() is { } free) Show(c_reward_normal, free, normal == 1);
        // The row has two upgrade cells, so the buttons and texts are set just when the config
        // gives exactly two prizes.
        if (row.GetAdvancedReward() is not [var first, var second]) return;
        Show(c_reward_advance_0, first, advanced == 1);
        Show(c_reward_advance_1, second, advanced == 1);
        // Must come before Offer, which greys the buttons by this field.
        _can_get = week.CanClaim(reward_id);
        // Picks of (0, 0) show the free button, (1, 0) the upgrade button, and (1, 1) the rewarded
        // text.
        Offer(c_button_reward, normal == 0);
        Offer(c_button_advance_reward, normal != 0 && advanced == 0);
        c_text_rewarded.GameObject.SetActiveIfNeeded(normal != 0 && advanced != 0);
        c_text_condition.Text = Lang.Get("WEEKLY_TASK_CONDITION", "{value}", row.need_activation);
    }

    protected override void _OnClickButton_reward()
    {
        PlayClick();
        Claim(false);
    }

    protected override void _OnClickButton_advance_reward()
    {
        PlayClick();
        Claim(true);
    }

    static void Show(Component place, ThingBase prize, bool is_claimed)
    {
        var cell = place.GameObject.AddComponentIfNeeded<CommonItemUITpl>();
        cell.UpdateView(prize);
        cell.SetRewardedState(is_claimed, true);
    }

    void Offer(Button button, bool is_shown)
    {
        button.GameObject.SetActiveIfNeeded(is_shown);
        // Greying is for the eye; a tap still reaches Claim, which then says that the milestone is
        // not reached. The colours are restored explicitly because rows are reused.
        if (_can_get) UIGray.RecoveryAll(button.Transform);
        else UIGray.SetUIGrayAll(button.Transform);
    }

    void Claim(bool is_upgrade)
    {
        if (_can_get) WeeklyTaskManager.Instance.GetActivationReward(_reward_id, is_upgrade, () => ClientEventManager.Instance.Update(ClientEventDef.WEEKLY_TASK_GET_ACTIVATION_REWARD));
        else Prompt.AutoAlert(Lang.Get("WEEKLY_TASK_NOT_REACHED"));
    }
}

public sealed class WeeklyRewardUITplPool : CellPool<WeeklyRewardUITpl, WeeklyRewardUITplPool>;

public sealed class WeeklyRewardUITplPrefabSource : CellSource<WeeklyRewardUITpl, WeeklyRewardUITplPool, WeeklyRewardUITplPrefabSource>;
