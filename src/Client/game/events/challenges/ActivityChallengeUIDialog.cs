/*
 * Lists one stall's challenges with its purse, its exchange button and the time left. The data
 * must be in ActivityChallengeManager before showing; OnShowDialog draws it and then listens for
 * changes. Pull passes no callback, as the redraw comes with ACTIVITY_CHALLENGE_VIEW. Rows are
 * borrowed from a pool and handed back before each redraw and on hiding. A subclass can bring its
 * own rows and exchange dialog through the virtual methods.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>One row for each chain of challenges. It opens with the <see cref="FestivityParam"/> of its stall.</summary>
public partial class ActivityChallengeUIDialog : ActivityChallengeUIDialogGen
{
    protected readonly List<ActivityChallengeSingleUITpl> _activity_challenge_single_ui_tpls = [];
    int _sub_festivity_id;
    /// <summary>
    /// Where the list stood on awaking. Each showing puts it back there, so it does not open
    /// scrolled.
    /// </summary>
    Vector3 _content_pos;

    static ActivityChallengeManager Manager => ActivityChallengeManager.Instance;

    Countdown Time_Left => field ??= new("FESTIVITY_ACTIVITY_LEFT_TIME_SCHEDULE", c_text_left_time, TimeUtil.FormatTimeToLocalDDHHMMSS);

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        _sub_festivity_id = (param as FestivityParam)?.id ?? 0;
        // Without the stall's data neither the listeners nor the countdown are started.
        if (Manager.GetMsgActivityChallenge(_sub_festivity_id) is null) return;
        _UpdateView();
        ListenWhileShown(ClientEventDef.ACTIVITY_CHALLENGE_VIEW, _ => _UpdateView());
        ListenWhileShown(ClientEventDef.UPDATE_ACTIVITY_CHALLENGE_VIEW, data =>
        {
            // The event names a stall, and news of another one is ignored.
            if ((data as FestivityParam)?.id == _sub_festivity_id) Pull();
        });
        ListenWhileShown(ClientEventDef.UPDATE_FESTIVITY_COIN, _ => _UpdateCoinView());
        ListenWhileShown(ClientEventDef.UPDATE_ACTIVITY_CHALLENGE_REDDOT_VIEW, _ => _UpdateExchangeRedDot());
        Time_Left.CloseAtEnd(_sub_festivity_id, this);
        c_content_list.Transform.LocalPosition = _content_pos;
    }

    public override void OnHideDialog()
    {
        _DespawnItems();
        base.OnHideDialog();
        Time_Left.Stop();
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        // Removes what the layout holds from the start. It has to happen before the first rows are
        // spawned below the same parent, or they would be destroyed too.
        c_content_list.Transform.DestroyChildren();
        _content_pos = c_content_list.Transform.LocalPosition;
    }

    protected override void _OnResume()
    {
        base._OnResume();
        // The server does the counting, so the numbers are asked for again on resuming.
        Pull();
    }

    protected override void _OnClickbtn_exchange()
    {
        PlayClick();
        if (Manager.GetMsgActivityChallenge(_sub_festivity_id) is not null) PopUpManager.Instance.AddPopUp(GetExchangeDialog(), new FestivityParam(_sub_festivity_id));
    }

    /// <summary>
    /// Goes together with GetItem: a subclass that spawns from another pool must also return its
    /// rows there.
    /// </summary>
    protected virtual void _DespawnItems() => ActivityChallengeSingleUITplPool.Instance.Despawn(_activity_challenge_single_ui_tpls);

    protected virtual ActivityChallengeSingleUITpl? GetItem() => ActivityChallengeSingleUITplPool.Instance.Spawn(c_content_list.Transform);

    protected virtual UIDialog? GetExchangeDialog() => ActivityExchangeUIDialog.Instance;

    void Pull() => Manager.PullData(_sub_festivity_id, null);

    void _UpdateView()
    {
        _UpdateTaskView();
        _UpdateCoinView();
        _UpdateExchangeRedDot();
    }

    void _UpdateTaskView()
    {
        _DespawnItems();
        var tasks = Manager.GetMsgActivityChallenge(_sub_festivity_id)?.task_info ?? [];
        // Tasks with the same check_type form a chain, so types 1, 1 and 2 give two rows. A task
        // without a config row or a condition has a null key and is left out.
        var chains = tasks.GroupBy(x => ActivityChallengeConfig.Get(x.id)?.Condition?.check_type).Where(x => x.Key is not null);
        _activity_challenge_single_ui_tpls.AddCells(chains, GetItem, (cell, chain) => cell.UpdateView(_sub_festivity_id, [.. chain]));
    }

    void _UpdateCoinView() => FestivityCoinManager.Instance.ShowPurse(_sub_festivity_id, c_img_coin_icon, c_text_coin_count);

    void _UpdateExchangeRedDot() => c_image_exchange_red_dot.GameObject.SetActiveIfNeeded(Manager.GetExchangeRedDot(_sub_festivity_id));
}
