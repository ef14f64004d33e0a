/*
 * Draws one row of the preview list and lets the player claim its gift. ScrollCellContent resets
 * the reused cell, looks up its two table rows and fills in state, missing condition, gift and the
 * player's place. The row doesn't own the hero's head: it sends its band and a rate by client
 * event, and FuncPreviewUIDialog moves the head there. When disabled, it asks for the head back
 * and returns its gift cells to their pool.
 */
using System.Collections.Generic;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>One function on the road ahead: its level, what it still waits for, and its gift.</summary>
public sealed class FuncListUITpl : FuncListUITplGen, ICell<(int Id, int Next_Level, bool Last)>
{
    /// <param name="rate">How far the player has come from this row's level to the next, from 0 to 1.</param>
    public sealed record Marker(RectTransform rect, float rate);

    /// <summary>
    /// Borrowed from the shared pool. ReturnGift must hand them back before the row is filled again
    /// or put away.
    /// </summary>
    readonly List<CommonItemUITpl> _reward_item_ui_tpls = [];
    int _id;
    bool _can_get_reward;
    /// <summary>The player stands on this row.</summary>
    bool _have;

    public void ScrollCellContent((int Id, int Next_Level, bool Last) record)
    {
        _id = record.Id;
        // Comes before the lookups, so that a row with missing table data shows no flags or gifts
        // of the cell's former record.
        Reset();
        if (FunctionPreviewConfig.Get(_id) is not { } row || FunctionUnlockConfig.Get(row.function_type) is not { } unlock) return;
        var claimed = FuncUnlockManager.Instance.HaveGotFuncPreview(unlock.Function_Type);
        _can_get_reward = FuncUnlockManager.Instance.CanGetFuncPreview(unlock.Function_Type);
        c_di_noactive.SetImage(unlock.Icon);
        (c_text_func_name.Text, c_text_level.Text) = (Lang.Get(unlock.Function_Type.ToString()), $"Lv{unlock.preview_level}");
        c_img_active.GameObject.Active = claimed;
        c_btn_get_reward.GameObject.Active = c_ui_reddot.GameObject.Active = _can_get_reward;
        // Below the level, the level text already tells what is missing; other conditions matter
        // only from there on.
        if (User.Instance.Level >= unlock.preview_level) ShowCondition(unlock);
        // Grey covers both closed functions and gifts already taken. Reset undoes it for the next
        // record.
        if (!_can_get_reward) UIGray.SetUIGrayAll(c_panel_di.Transform);
        ShowGift(row.reward, claimed);
        ShowPlayer(unlock.preview_level, record.Next_Level, record.Last);
    }

    protected override void WhenDisabled()
    {
        // Only the row that holds the player may call the head back; another row scrolling away
        // must leave it in place.
        if (_have) ClientEventManager.Instance.Update(ClientEventDef.FUNC_PREVIEW_CLOSE_ROLE);
        _have = false;
        ReturnGift();
    }

    protected override void _OnClickbtn_get_reward()
    {
        PlayClick();
        // The event goes out once the server's answer is unpacked, and the dialog then redraws its
        // rows with the new state.
        if (_can_get_reward) FuncUnlockManager.Instance.GetFuncPreviewRewardById(_id, () => ClientEventManager.Instance.Update(ClientEventDef.FUNC_PREVIEW_GET_REWARD));
    }

    void Reset()
    {
        ReturnGift();
        UIGray.RecoveryAll(c_panel_di.Transform);
        c_di_condition.GameObject.Active = c_text_openday.GameObject.Active = c_ui_reddot.GameObject.Active = false;
        c_img_active.GameObject.Active = c_img_noactive.GameObject.Active = c_panel_role.GameObject.Active = true;
        _can_get_reward = _have = false;
    }

    /// <summary>What is missing beside the level.</summary>
    void ShowCondition(FunctionUnlockConfig unlock)
    {
        var (player, tasks) = (User.Instance, MainTaskManager.Instance);
        c_text_condition.Text = c_text_openday.Text = FuncUnlockManager.ConditionOf(unlock);
        // A task that is not in the task table counts as no condition, so its text stays hidden.
        c_di_condition.GameObject.Active = unlock.Unlock_Model is FunctionOpenMainTask task && Exists(task.Task_Id) && !tasks.HasDone(task.Task_Id);
        // The task-and-day kind stays visible until both are met; the level-and-time kind asks its
        // own IsFinish.
        c_text_openday.GameObject.Active = unlock.Unlock_Model switch
        {
            FunctionOpenUserLevelAndEntryOpenTime x => !x.IsFinish(player.Level, player.Entry_Open_Time),
            FunctionOpenMainTaskAndEntryOpenTime x => Exists(x.Task_Id) && !(tasks.HasDone(x.Task_Id) && x.CheckOpenDay(player.Entry_Open_Time)),
            _ => false,
        };

        static bool Exists(int task_id) => MainTaskConfig.Get(task_id) is not null;
    }

    void ShowGift(string things, bool claimed)
    {
        // A null list is treated as no gift.
        foreach (var thing in ThingFactory.ParseList(things) ?? [])
        {
            if (CommonItemUITplPool.Instance.Spawn(c_reward_list.Transform) is not { } cell) continue;
            cell.UpdateView(thing);
            cell.SetRewardedState(claimed, true);
            cell.SetGray(!_can_get_reward);
            _reward_item_ui_tpls.Add(cell);
        }
    }

    void ReturnGift()
    {
        CommonItemUITplPool.Instance.DespawnToHideLayer(_reward_item_ui_tpls);
        _reward_item_ui_tpls.Clear();
    }

    void ShowPlayer(int from, int next, bool last)
    {
        var level = User.Instance.Level;
        // A row covers the levels from its own up to, but not including, the next. Where rows
        // share a level, only the last of them can hold the player. The last row has no upper end.
        _have = level >= from && (level < next || last);
        if (!_have) return;
        // At level 15 between 10 and 20 the rate is 0.5. The divisor can't be zero, since from <=
        // level < next holds here. The last row has no stretch to measure, so it hides the band
        // and sends no marker.
        if (last) c_img_active.GameObject.Active = c_img_noactive.GameObject.Active = c_panel_role.GameObject.Active = false;
        else ClientEventManager.Instance.Update(ClientEventDef.FUNC_PREVIEW_SET_HERO_ICON, new Marker(c_panel_role, (float)(level - from) / (next - from)));
    }
}

public sealed class FuncListUITplPool : CellPool<FuncListUITpl, FuncListUITplPool>;

public sealed class FuncListUITplPrefabSource : CellSource<FuncListUITpl, FuncListUITplPool, FuncListUITplPrefabSource>;
