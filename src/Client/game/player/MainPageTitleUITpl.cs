/*
 * Draws the player's level, title and experience, and the signs that call for a tap. UpdateView
 * redraws everything; in between, a scheduler entry that lives only while the component is enabled
 * runs _OnTimer, which renews the signs alone. A change of level or experience therefore needs a
 * new call of UpdateView.
 */
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>Level, title and experience on the hero page, and a sign when the next title can be won.</summary>
public sealed class MainPageTitleUITpl : MainPageTitleUITplGen
{
    const string MAIN_PAGE_TITLE_TPL_TIMER = "MAIN_PAGE_TITLE_TPL_TIMER";

    public void UpdateView()
    {
        _UpdateName();
        ShowExperience(c_text_exp, c_image_progress_exp_fill);
        _OnTimer();
    }

    /// <summary>At a title's limit experience piles up, and the bar stands full.</summary>
    public static void ShowExperience(Label text, Image bar)
    {
        // No row for the next level means that the last one is reached. With 50 of 200 the bar
        // stands at 0.25; with 250 of 200 the text still says so, but the bar stops at 1.
        var next = UserLevelConfig.Get(User.Instance.Level + 1);
        text.Text = next is null ? Lang.Get("USER_LEVEL_REACH_MAX") : $"{NumberText.Of(User.Instance.Exp)}/{NumberText.Of(next.need_exp)}";
        bar.FillAmount = next is null ? 1 : float.Min(1, (float)User.Instance.Exp / next.need_exp);
    }

    protected override void WhenEnabled() => Scheduler.Instance?.CreateScheduler(MAIN_PAGE_TITLE_TPL_TIMER, _OnTimer, 0, 0, 0.3f);

    /// <summary>
    /// Must use the same key as WhenEnabled, or the timer would go on for a disabled page.
    /// </summary>
    protected override void WhenDisabled() => Scheduler.Instance?.Unregister(MAIN_PAGE_TITLE_TPL_TIMER);

    protected override void _OnClickButton_upgrade_title()
    {
        base._OnClickButton_upgrade_title();
        UserTitleNewManager.Instance.OpenUIDialog(true);
    }

    void _UpdateName()
    {
        var text = Lang.Get("LEVEL_DESC", "{level}", User.Instance.Level);
        if (UserTitleNewManager.Instance.Current is { } row) text += "\n" + row.name;
        c_txt_title_name.Text = text;
    }

    void _OnTimer()
    {
        // The red dot gives way to the upgrade effect, so the two never show together. A running
        // guide hides only the cursor.
        var ready = UserTitleNewManager.Instance.ShowUpgradeReddot();
        c_maintaskcursoruitpl.GameObject.SetActiveIfNeeded(ready && !GuideManager.Instance.IsGuiding);
        c_fx_ui_fill_01.GameObject.SetActiveIfNeeded(ready);
        c_ui_reddot.GameObject.SetActiveIfNeeded(!ready && UserTitleNewManager.Instance.ShowConditionRewardReddot());
    }
}
