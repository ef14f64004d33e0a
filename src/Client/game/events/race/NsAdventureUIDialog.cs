/*
 * Shows the balloon race, with award, rank and task views under one podium. The caller passes the
 * race as the dialog's parameter; opening stores it and clicks the award tab. Award and rank are
 * drawn at once from the race and its config, while tasks are fetched first. Both ways end in
 * _DoSelectToggle, which switches the views, and in OnTasksChanged, which also answers the task
 * events.
 */
using System.Collections.Generic;
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>
/// The numbers are passed to the toggles as their type and cast back when one is clicked.
/// </summary>
public enum AdventureActShowType { Award = 1, Rank = 2, Task = 3 }

/// <summary>The balloon race: its podium above prizes, list or tasks.</summary>
public sealed partial class NsAdventureUIDialog : NsAdventureUIDialogGen
{
    const string NSADVENTURE_AWARD_UI_UPDATE_TIME = "NSADVENTURE_AWARD_UI_UPDATE_TIME";

    readonly Dictionary<AdventureActShowType, CommonToggleUITpl> _toggle_dic = [];
    readonly List<RankAwardUITpl> _award_items = [];
    /// <summary>
    /// The view on show, not the tab last clicked: it changes only in _DoSelectToggle.
    /// </summary>
    AdventureActShowType _show_type = AdventureActShowType.Award;
    NewServerActRank _act = null!;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.NEW_SERVER_ACT_ADVENTURE_TASK_GET_REWARD, OnTasksChanged);
        ListenWhileShown(ClientEventDef.NEW_SERVER_ACT_ADVENTURE_TASK_UPDATE, OnTasksChanged);
        // Must be set before the click below, since selecting a tab reads the race.
        _act = (NewServerActRank)param!;
        _toggle_dic[AdventureActShowType.Award].ClickToggle();
        ActClock.Start(NSADVENTURE_AWARD_UI_UPDATE_TIME, NewServerActId.ADVENTURE, c_text_left_time);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        c_scrollview_rank.Clear();
        c_scrollview_task.Clear();
        RankAwardUITplPool.Instance.Despawn(_award_items);
        ActClock.Stop(NSADVENTURE_AWARD_UI_UPDATE_TIME);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        foreach (var (type, tab) in new[] { (AdventureActShowType.Award, t_award_tpl), (AdventureActShowType.Rank, t_rank_tpl), (AdventureActShowType.Task, t_task_tpl) })
            (_toggle_dic[type] = tab).UpdateView((int)type, _OnSelectToggle, false);
    }

    /// <summary>The tab of the tasks lights up with its page, so a failed fetch leaves all as it was.</summary>
    void _OnSelectToggle(int type)
    {
        if ((AdventureActShowType)type != AdventureActShowType.Task) _DoSelectToggle((AdventureActShowType)type);
        else if (IsShow())
        {
            // Still drawn by the old _show_type, so the clicked tab goes back to unselected until
            // the tasks have arrived.
            DrawTabs();
            _act.FetchTaskData(() => _DoSelectToggle(AdventureActShowType.Task));
        }
    }

    void _DoSelectToggle(AdventureActShowType type)
    {
        // The tasks may arrive after the dialog was closed; by then the lists have been released.
        if (!IsShow()) return;
        _show_type = type;
        c_root_reward.GameObject.SetActiveIfNeeded(type == AdventureActShowType.Award);
        c_root_rank.GameObject.SetActiveIfNeeded(type == AdventureActShowType.Rank);
        c_root_task.GameObject.SetActiveIfNeeded(type == AdventureActShowType.Task);
        if (type == AdventureActShowType.Award) RankAwardUITpl.Fill(c_scrollview_award, _award_items, NewServerActRankConfig.Manager.GetRewardList(_act.Act_ID) ?? []);
        if (type == AdventureActShowType.Rank) DrawRanks();
        t_commontopthreeuitpl.UpdateView(_act.Top_Third_User);
        // Called for every tab, as it also redraws the tabs; the task list itself is filled only
        // on the task view.
        OnTasksChanged(null);
    }

    void DrawRanks()
    {
        c_text_my_rank.Text = Lang.Get("COMMON_MY_RANK", "{param}", _act.My_Rank_Desc);
        c_scrollview_rank.Show(_act.Rank_List, ScrollCellSourcePool.Get(nameof(NsAdventureRankUITpl), c_scrollview_rank.PoolSize));
        c_my_rank_tpl.GameObject.AddComponentIfNeeded<NsAdventureRankUITpl>().UpdateView(_act.My_Rank_User);
    }

    void OnTasksChanged(object? _)
    {
        DrawTabs();
        // Missing or empty tasks leave the list as it is.
        if (_show_type == AdventureActShowType.Task && _act.Act_Task?.Task_Dic is { Count: > 0 } tasks)
            c_scrollview_task.Show(tasks.Sorted(), ScrollCellSourcePool.Get(nameof(NsAdventureTaskUITpl), c_scrollview_task.PoolSize));
    }

    void DrawTabs()
    {
        foreach (var (type, tab) in _toggle_dic) tab.SetSelected(type == _show_type);
        // The dot calls the player to the tasks, so it is dark while they are on view.
        _toggle_dic[AdventureActShowType.Task].SetRedDot(_show_type != AdventureActShowType.Task && _act.ShowRedDot());
    }
}

public sealed class NsAdventureRankUITpl : ActRankUITpl
{
    protected override bool Marks_Self => true;
}

/// <summary>
/// Uses NewServerActUserTask's name as its key, not that of its own class as the patrol's task cell
/// does.
/// </summary>
public sealed class NsAdventureTaskUITpl() : ActTaskUITpl(nameof(NewServerActUserTask));
