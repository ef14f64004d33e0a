/*
 * Draws one prize of the pool as a bubble: icon, count, quality picture, size and, for a limited
 * prize, how many are left. UpdateView must come first, as it stores the config that a click needs
 * to show the item's details. The glow is off after each update and goes on only through
 * ShowEffect.
 */
using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>A reward that can be drawn, in a bubble that grows with its quality.</summary>
public class ComItemBubbleUITpl : ComItemBubbleUITplGen
{
    RewardPoolItemConfig? _cfg;

    public void UpdateView(RewardPoolItemConfig cfg, NewServerActId act_id)
    {
        _cfg = cfg;
        if (cfg.Rewards is [var reward, ..])
        {
            c_item_icon.SetImage(reward.GetIcon());
            c_item_number.Text = NumberText.Of(reward.Count);
        }
        ShowLimit(cfg.id, act_id);
        c_btn_bubble.Get<Image>().SetImage(IconManager.Instance.GetBubbleQualityIcon(cfg.bubble_quality));
        Transform.LocalScale = new Vector3(ScaleOf(cfg.bubble_quality));
        c_fx_ui_bubbleglow.GameObject.SetActiveIfNeeded(false);
    }

    public void ShowEffect() => c_fx_ui_bubbleglow.GameObject.SetActiveIfNeeded(true);

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        // Switched off here too, so that a bubble which is shown again does not start with an old
        // glow.
        c_fx_ui_bubbleglow.GameObject.SetActiveIfNeeded(false);
    }

    protected override void _OnClickBtn_Bubble()
    {
        if (_cfg is not { Rewards: [var reward, ..] }) return;
        PlayClick();
        CommonItemInfoUITpl.Instance?.ShowInfoTips(reward, c_btn_bubble, true);
    }

    void ShowLimit(int id, NewServerActId act_id)
    {
        // Set beforehand because the lookup below is skipped when the event has no config row.
        var limit = 0;
        var limited = NewServerActSummonConfig.Get((int)act_id)?.Limit_Count_Items_Dic.TryGetValue(id, out limit) == true;
        c_limit_number.GameObject.SetActiveIfNeeded(limited);
        if (!limited) return;
        var got = CommonSummonActivityManagerFactory.GetActivityManager(act_id)?.GetLimitRewardGotCount(id) ?? 0;
        // Shows what is left, not what was won: with a limit of 5 and 2 won it reads "3/5".
        c_limit_number.Text = Lang.Get("COMMON_SUMMON_ACTIVITY_LIMIT_SUMMON_COUNT", "{param}", $"{limit - got}/{limit}");
    }

    /// <summary>
    /// Qualities 1 to 4 shrink to 0.8 and 6 grows to 1.1; 5 and any value outside the range keep
    /// their normal size.
    /// </summary>
    static float ScaleOf(int quality) => quality switch
    {
        >= 1 and <= 4 => 0.8f,
        6 => 1.1f,
        _ => 1,
    };
}
