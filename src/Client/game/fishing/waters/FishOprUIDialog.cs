/*
 * Shows one water at a time, with the player's spot there, its next level and the way to unlock or
 * enter the water. _pool_id chooses the page, and Spot, Next_Config and Is_Unlocked are worked out
 * from it on each read, so turning a page means setting the id and calling UpdateView. Switching,
 * unlocking and raising go to FishWaters or FishManager, whose callbacks draw the page again.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using UIBinderGenerator;

/// <summary>A page for each water: its map with the player's spot, and what opens it or raises the spot. It opens with a <see cref="FishOpr"/>.</summary>
public sealed partial class FishOprUIDialog : FishOprUIDialogGen
{
    readonly List<CommonItemUITpl> _award_items = [];
    /// <summary>
    /// Kept between openings: without a FishOpr the dialog returns to the page last seen.
    /// </summary>
    int _pool_id = 1;

    static FishManager Fishing => FishManager.Instance;
    static FishPoolConfigManager Pools => FishPoolConfigManager.Instance;

    FishOpr Spot => Fishing.GetFishOpr(_pool_id);
    /// <summary>
    /// Null when the spot has no further level; callers must check.
    /// </summary>
    FishOprLevelConfig? Next_Config => FishOprLevelConfigManager.Instance.GetNextLevelConfig(_pool_id, Spot.Level);
    bool Is_Unlocked => Fishing.Fish_Info.IsPoolUnlocked(_pool_id);

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.FISH_OPR_UPDATE, OnSpotUpdate);
        _pool_id = (param as FishOpr)?.Pool_Id ?? _pool_id;
        // Clears the effect that an earlier Celebrate may have left on.
        c_fx_raised.GameObject.Active = false;
        UpdateView();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        CommonItemUITplPool.Instance.Despawn(_award_items);
        c_loop_scroll_rect.Clear();
    }

    protected override void _OnClickButton_get_reward()
    {
        PlayClick();
        if (Spot.CanUpgrade()) Fishing.UpgradeFishOpr(_pool_id, Celebrate);
    }

    protected override void _OnClickButton_prev() => TurnTo(Pools.GetLastPoolConfig(_pool_id));

    protected override void _OnClickButton_next() => TurnTo(Pools.GetNextPoolConfig(_pool_id));

    protected override void _OnClickbtn_go()
    {
        PlayClick();
        FishWaters.Switch(_pool_id, UpdateView);
    }

    protected override void _OnClickBtn_Unlock()
    {
        PlayClick();
        FishWaters.Unlock(_pool_id, Celebrate);
    }

    /// <summary>
    /// &amp;&amp; binds before ||, so this means a spot ready to be raised, or a locked water whose
    /// condition is met.
    /// </summary>
    static bool WantsAVisit(FishPoolConfig pool) => Fishing.GetFishOpr(pool.id).CanUpgrade() || !Fishing.Fish_Info.IsPoolUnlocked(pool.id) && pool.CheckUnlockCondition();

    void TurnTo(FishPoolConfig? pool)
    {
        PlayClick();
        // There is no pool beyond the first or last page; the click is still heard.
        if (pool is null) return;
        _pool_id = pool.id;
        UpdateView();
    }

    void Celebrate()
    {
        UpdateView();
        // Off and on again, so that an effect still on from last time starts over.
        c_fx_raised.GameObject.Active = false;
        c_fx_raised.GameObject.Active = true;
    }

    void OnSpotUpdate(object? spot)
    {
        // News of other spots is dropped, and so is a value that is no FishOpr, since null equals
        // no id.
        if ((spot as FishOpr)?.Pool_Id != _pool_id) return;
        UpdateUpgradeCondition();
        UpdateReddot();
    }

    void UpdateView()
    {
        // Also called when the server answers, and the dialog may be hidden by then.
        if (!IsShow() || FishPoolConfig.Get(_pool_id) is not { } pool) return;
        c_text_pool_name.Text = pool.name;
        c_map_di.SetImage(IconManager.Instance.GetFishUI(pool.opr_map));
        UpdateCursor();
        UpdateUpgradeCondition();
        UpdateAccess(pool);
        if (Next_Config is { } next) CommonItemUITplPool.Instance.Fill(_award_items, c_group_reward.Transform, next.Reward_List, (cell, thing) => cell.UpdateView(thing));
        // Comes after the rewards are filled, because it marks the cells in _award_items.
        UpdateReddot();
        UpdatePages();
    }

    void UpdateCursor()
    {
        UIBinder[] pictures = [c_cursor_tpl1, c_cursor_tpl2, c_cursor_tpl3, c_cursor_tpl4];
        // A level beyond the four pictures falls back to 1, which keeps the index in range: level
        // 3 shows the third picture, level 5 the first.
        var level = Spot.Level <= pictures.Length ? Spot.Level : 1;
        foreach (var (i, picture) in pictures.Index()) picture.GameObject.Active = i + 1 == level;
        pictures[level - 1].GameObject.AddComponentIfNeeded<FishOprCursorUITpl>().UpdateView(level);
    }

    void UpdateUpgradeCondition()
    {
        var next = Next_Config;
        c_panel_condition.GameObject.Active = Is_Unlocked;
        (c_panel_max.GameObject.Active, c_panel_upgrade.GameObject.Active) = (next is null, next is not null);
        if (next is null) return;
        var stops = Spot.GetCursorNum(next.Upgrade_Cursor_Id);
        c_text_condition.Text = next.upgrade_desc.Replace("{param}", $"{next.Upgrade_Cursor_Value}");
        c_text_progress.Text = $"{stops} / {next.Upgrade_Cursor_Value}";
        // Three of four gives 0.75, and five of four is held at 1. The cast avoids whole-number
        // division, and int.Max a division by zero.
        c_image_progress.FillAmount = float.Min(1, (float)stops / int.Max(1, next.Upgrade_Cursor_Value));
    }

    void UpdateAccess(FishPoolConfig pool)
    {
        var is_current = Fishing.Fish_Info.Pool_Id == _pool_id;
        // One of three tips shows: locked, current, or unlocked but not current.
        c_panel_unlock_condition.GameObject.Active = c_tips_lock.GameObject.Active = !Is_Unlocked;
        c_tips_currentpool.GameObject.Active = Is_Unlocked && is_current;
        c_tips_unlock.GameObject.Active = Is_Unlocked && !is_current;
        c_btn_unlock.GameObject.Active = pool.CheckUnlockCondition();
        if (!Is_Unlocked) c_loop_scroll_rect.Show(pool.Pool_Unlock_List);
    }

    void UpdateReddot()
    {
        c_button_get_reward.GameObject.Active = Spot.CanUpgrade();
        // The rewards carry the same mark as the button, since both are taken together.
        foreach (var cell in _award_items) cell.SetReddot(Spot.CanUpgrade());
    }

    void UpdatePages()
    {
        // Dots are tied to pool ids by place: the first dot stands for id 1.
        foreach (var (i, dot) in new[] { c_indicator_1, c_indicator_2, c_indicator_3, c_indicator_4 }.Index())
            dot.SetImage(IconManager.Instance.GetFishUI(i + 1 == _pool_id ? "fish_dot" : "fish_dot_gray"));
        // Looks at all waters with lower ids, not just the neighbour, so the mark leads on across
        // several pages.
        c_image_red_prev.GameObject.Active = Pools.Fish_Pool_List.Exists(x => x.id < _pool_id && WantsAVisit(x));
        c_image_red_next.GameObject.Active = Pools.Fish_Pool_List.Exists(x => x.id > _pool_id && WantsAVisit(x));
    }
}

/// <summary>The bar of a spot's level, standing still.</summary>
public sealed class FishOprCursorUITpl : FishOprCursorUITplGen
{
    public void UpdateView(int level) => t_node_cursor.SetLevel(level);
}
