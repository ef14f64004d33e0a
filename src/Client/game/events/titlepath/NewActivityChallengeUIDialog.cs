/*
 * Shows the title path of one festivity as a scrolling list, with the time left and a link to
 * where titles are earned. On opening it fills the list and scrolls by the player's current title;
 * later events swap the records and leave the scroll position unset. Data comes from
 * NewActivityChallengeManager under the id given in the opening parameter, and must be loaded
 * before the dialog is shown.
 */
using System.Collections.Generic;
using System.Linq;
using Engine;
using ProtobufLibrary;
using UIBinderGenerator;

/// <summary>A path that winds from title to title. It opens with the player's own in the middle.</summary>
public sealed partial class NewActivityChallengeUIDialog : NewActivityChallengeUIDialogGen
{
    const string FESTIVITY_ACTIVITY_LEFT_TIME_SCHEDULE = "FESTIVITY_ACTIVITY_LEFT_TIME_SCHEDULE";
    const int TITLE_LINK = 1;

    int _sub_festivity_id;

    Countdown Time_Left => field ??= new(FESTIVITY_ACTIVITY_LEFT_TIME_SCHEDULE, c_text_left_time, TimeUtil.FormatTimeToLocalDDHHMMSS);

    NewMsgActivityChallenge? Challenge => NewActivityChallengeManager.Instance.GetMsgActivityChallenge(_sub_festivity_id);

    /// <summary>
    /// Tasks without an unlock condition in the tables are left out, so they take no row and don't
    /// shift the count.
    /// </summary>
    IEnumerable<NewMsgActivityChallengeTaskInfo> Known_Tasks => Challenge?.task_info.Where(x => NewActivityChallengeManager.GetCondition(x) is not null) ?? [];

    /// <summary>From 0 at the top to 1 at the end.</summary>
    /// <param name="place">Of the row for the middle, from 1; 0 for none.</param>
    public static float GetScrollPosition(int place, int count, float in_sight) =>
        count > in_sight ? float.Clamp((place - in_sight * 0.5f + 0.5f) / (count - in_sight), 0, 1) : 0;

    public int GetSubfestivityId() => _sub_festivity_id;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        _sub_festivity_id = (param as FestivityParam)?.id ?? 0;
        // Without data nothing is drawn, no event is listened to and no countdown starts.
        if (Challenge is null) return;
        c_text_title.Text = SubFestivityConfig.Get(_sub_festivity_id)?.name ?? "";
        ShowTasks();
        ListenWhileShown(ClientEventDef.ACTIVITY_NEW_CHALLENGE_VIEW, _ => RefreshTasks());
        ListenWhileShown(ClientEventDef.UPDATE_NEW_ACTIVITY_CHALLENGE_VIEW, _ => RefreshTasks());
        Time_Left.CloseAtEnd(_sub_festivity_id, this);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        c_scrollview_list.Clear();
        Time_Left.Stop();
    }

    protected override void _OnResume()
    {
        base._OnResume();
        if (Challenge is not null) NewActivityChallengeManager.Instance.PullData(_sub_festivity_id, null);
    }

    protected override void _OnClickbtn_go()
    {
        PlayClick();
        UINavigationManager.Instance.Navigation(TITLE_LINK, true);
    }

    List<NewMsgActivityChallengeTaskInfo> GetSortedTasks() => [.. Known_Tasks.OrderBy(x => x.id)];

    void ShowTasks()
    {
        var tasks = GetSortedTasks();
        c_scrollview_list.Show(tasks, NewActivityChallengeSingleRootUITplPrefabSource.Instance);
        // The list must be shown first, as the row height is measured on a real cell; an empty
        // list has none and needs no scrolling.
        if (c_scrollview_list.CellOf(0)?.Transform is not RectTransform row) return;
        var own = Known_Tasks.LastOrDefault(x => NewActivityChallengeManager.GetTitleId(x) == UserTitleNewManager.Instance.Title_Model?.Current_Title);
        // The layout is rebuilt at once, so that the sizes read below are those of the filled
        // list.
        c_content_list.RectTransform.RebuildNow();
        // A viewport of 900 with rows of 200 and a spacing of 25 has 4 rows in sight.
        var in_sight = c_scrollview_list.Viewport.Height / (row.Height + c_content_list.Spacing);
        // FindIndex gives -1 when no task matches, and adding 1 turns that into place 0, for none.
        c_scrollview_list.Position = new(0, GetScrollPosition(tasks.FindIndex(x => x == own) + 1, tasks.Count, in_sight));
    }

    void RefreshTasks()
    {
        var tasks = GetSortedTasks();
        (c_scrollview_list.Records, c_scrollview_list.Count) = (tasks, tasks.Count);
        c_scrollview_list.Refresh();
    }
}
