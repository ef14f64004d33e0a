/*
 * Shows the current chapter with its tasks, fight state and prize, and leads to the fight and the
 * claim. Opening draws from the data at hand; each resume pulls anew and then closes the page,
 * turns it or redraws it. A claim marks the old chapter as rewarded first. The next chapter is
 * drawn only on a later resume, through the page-turn effect if _is_reward_all was set.
 */
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using UIBinderGenerator;

/// <summary>The open page of her tale: what happens, the tasks, the fight and the prize.</summary>
public sealed partial class GoddessChapterUIDialog : GoddessChapterUIDialogGen
{
    readonly List<GoddessTaskListUITpl> _all_tasks = [];
    readonly List<CommonItemUITpl> _reward_items = [];
    /// <summary>The chapter's prize is being shown; after it the page turns.</summary>
    bool _is_reward_all;

    static GoddessChapterManager Tale => GoddessChapterManager.Instance;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.GODDESS_GET_CHAPTER_ALL_REWARD, _ => _OnChapterPassed());
        ListenWhileShown(ClientEventDef.GODDESS_START_FIGHT, _ => DrawFight());
        ListenWhileShown(ClientEventDef.GODDESS_CHAPTER_GET_ALL_REWARD_SYNC, _ => _is_reward_all = true);
        // A paused page skips this, since _OnResume pulls the data when the page comes back.
        GoddessDialogs.WhenCountsMove(ListenWhileShown, () =>
        {
            if (!IsPause()) _OnResume();
        });
        _UpdateView();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        // The cells belong to shared pools and must go back. The flag is dropped as well, or the
        // next opening could begin with a page turn.
        GoddessTaskListUITplPool.Instance.Despawn(_all_tasks);
        CommonItemUITplPool.Instance.Despawn(_reward_items);
        _is_reward_all = false;
    }

    protected override void _OnResume() => Tale.PullChapterTaskData(() =>
    {
        if (Tale.IfPassAllChapter()) CloseDialog();
        else if (_is_reward_all) _RefreshEffect();
        else _UpdateView();
    });

    protected override void _OnClickbtn_massage()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(GoddessChapterHelpinfoUIDialog.Instance);
    }

    protected override void _OnClickButton_AllClaim()
    {
        PlayClick();
        // Cleared before the request, so only a sync event that comes after this click can ask for
        // the page turn.
        _is_reward_all = false;
        Tale.GetChapterAllReward();
    }

    protected override void _OnClickButton_StartFight()
    {
        if (!Tale.CanChapterFight())
        {
            Prompt.AutoAlert(Lang.Get("GODDESS_CHAPTER_FIGHT_REQUIRE_TASK"));
            return;
        }
        PlayClick();
        PopUpManager.Instance.AddPopUp(GoddessChallengeUIDialog.Instance);
    }

    /// <summary>An answer or the end of an effect may come after it was closed.</summary>
    void _UpdateView()
    {
        // With no row for the current chapter the old content stays.
        if (!IsShow() || Tale.Chapter is not { } chapter) return;
        GoddessTaskListUITplPool.Instance.Fill(_all_tasks, c_content_list.Transform, chapter.All_Tasks, (cell, id) => cell.UpdateView(id));
        (c_text_chaptername.Text, c_text_chapterinfo.Text, c_text_condition.Text) = (chapter.Title, chapter.chapter_desc, chapter.condition_desc);
        c_image_tale.SetImage(IconManager.Instance.GetGoddessIcon(chapter.chapter_bg));
        GoddessTaskListUITpl.ShowItems(c_content_reward.RectTransform, _reward_items, chapter.Rewards);
        DrawFight();
    }

    /// <summary>The grey button still takes a tap, and says what is missing.</summary>
    void DrawFight()
    {
        // The fight counts as one step, so the bar is either empty at 0/1 or full at 1/1. At
        // TASK_FINISH it is full and the claim button replaces the fight button.
        var won = Tale.IfCurrentChapterFinsh() ? 1 : 0;
        (c_img_progress.FillAmount, c_text_progress.Text) = (won, $"{won}/1");
        ShowButtons(won == 0, Tale.IfCanGetChapterReward(), Tale.IfCurrentChapterRewarded());
        c_ige_startfightreddot.GameObject.Active = Tale.CanChapterFight();
        if (Tale.CanChapterFight()) UIGray.RecoveryAll(c_button_startfight.Transform);
        else UIGray.SetUIGrayAll(c_button_startfight.Transform);
    }

    void ShowButtons(bool fight, bool claim, bool rewarded) =>
        (c_button_startfight.GameObject.Active, c_button_allclaim.GameObject.Active, c_text_rewarded.GameObject.Active) = (fight, claim, rewarded);

    void _OnChapterPassed()
    {
        // The manager has already unpacked the answer, so this tells whether the claimed chapter
        // was the last. The page still shows the old chapter, whose state can no longer be read;
        // its buttons and cells are therefore set by hand instead of redrawn.
        if (Tale.IfPassAllChapter())
        {
            CloseDialog();
            return;
        }
        ShowButtons(false, false, true);
        foreach (var cell in _all_tasks) cell.SetRewardState();
    }

    void _RefreshEffect()
    {
        // Cleared first, so that a further resume draws plainly and does not turn the page again.
        _is_reward_all = false;
        SoundManager.Instance.PlaySound("page_turn.opus", false, 1, 0);
        foreach (var cell in _all_tasks) ParticleEffectManager.Instance.PlayEffect(ParticleEffectName.RefreshTask03, cell.Transform, Vector3.Zero);
        // Only this effect carries the callback: the old chapter stays in view until it ends, and
        // _UpdateView then draws the new one.
        ParticleEffectManager.Instance.PlayEffect(ParticleEffectName.RefreshTask03, c_chapter_task, Vector3.Zero, _UpdateView);
    }
}
