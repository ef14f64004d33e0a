/*
 * Draws the chest's level, stars, chances and timer from what UserChestManager holds, and passes
 * the taps on to it. Showing the dialog only asks for the state; CHEST_LEVEL_UP then leads through
 * OnChestChanged to InitView. That one sets _current_level first, as the chances, the stars and
 * IsHighest all read it. A new star takes the shorter way through StarUpSuccess, which changes
 * only what the star touches. The fields hold what is drawn, so they may lag behind the manager,
 * and comparing the two shows what is new.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>How far the chest has grown, what that is good for, and all that helps it grow.</summary>
public sealed partial class ChestInfoUIDialog : ChestInfoUIDialogGen
{
    public sealed class ChestStarItemUITplPool : CellPool<ChestStarItemUITpl, ChestStarItemUITplPool>;

    const float STAR_SIZE = 56;

    static readonly Wait _pop_reward_wait_for_seconds = Wait.Seconds(0.5f), _between_rows = Wait.Seconds(0.1f);

    /// <summary>
    /// A row's index is also the place of its quality in the level's drop rates.
    /// </summary>
    readonly List<ChestDropRateItemUITpl> _quality_rows = [];
    /// <summary>
    /// In the order of the stars: star n lies at n - 1.
    /// </summary>
    readonly List<ChestStarItemUITpl> _star_list = [];
    readonly List<CommonItemUITpl> _common_item_list = [];
    readonly List<ChestUnlockItemUITpl> _unlock_item_list = [];

    CommonCountDownUITpl _time_ad_cooldown = null!;
    CommonItemCostUITpl _accerate_cost_item = null!;
    MarqueeController _marquee = null!;
    /// <summary>
    /// Kept so that a new draw can stop it before both write to the same rows.
    /// </summary>
    Routine? _turning_over;
    /// <summary>The chances on the screen are those of this level.</summary>
    int _last_level;
    /// <summary>
    /// The state as last drawn, not as the manager has it now; StarUpSuccess relies on that
    /// difference.
    /// </summary>
    int _current_level, _star_level, _money_cost;

    static UserChestManager Chest => UserChestManager.Instance;

    /// <summary>
    /// Judged by the drawn level, so it holds only once InitView has set _current_level.
    /// </summary>
    bool IsHighest => _current_level >= ChestConfigManager.Instance.GetChestMaxLevel();

    protected override void OnAwake()
    {
        base.OnAwake();
        _quality_rows.AddRange([t_drop_1, t_drop_2, t_drop_3, t_drop_4, t_drop_5, t_drop_6, t_drop_7, t_drop_8, t_drop_9]);
        _time_ad_cooldown = c_ad_count_down.GameObject.AddComponentIfNeeded<CommonCountDownUITpl>();
        _accerate_cost_item = c_item_cost.GameObject.AddComponentIfNeeded<CommonItemCostUITpl>();
        _marquee = c_marquee_tpl.Get<MarqueeController>()!;
        // Clears out the children that the layout comes with, so that only cells added by code
        // stand in these panels.
        foreach (var samples in new Transform[] { c_panel_star.Transform, c_panel_star_up_reward.Transform, c_content_unlock.Transform }) samples.DestroyChildren();
        // Keeps the first draw from playing the level-up. It is not touched while the dialog is
        // hidden, so a level gained meanwhile is played at the next show.
        _last_level = Chest.GetChestLevel();
        // These four also arrive while the dialog is hidden, which is why each handler asks IsShow
        // first.
        ListenWhileAlive(ClientEventDef.CHEST_STAR_UP, StarUpSuccess);
        ListenWhileAlive(ClientEventDef.CHEST_LEVEL_UP, OnChestChanged);
        ListenWhileAlive(ClientEventDef.CHEST_COUNT_DOWN_COMPLETE, CountDownComplete);
        ListenWhileAlive(ClientEventDef.UPDATE_USER_MONEY, _MoneyUpdate);
    }

    /// <summary>The server's answer draws the rest.</summary>
    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.USER_GUILD_REQUEST_ACCELERATE_SUCCESS, _OnGuildRequestAccelerateSuccess);
        ListenWhileShown(ClientEventDef.USER_GUILD_ACCELERATE_RESET, _SetGuildAccelerateBtnState);
        Chest.CheckIsUpdating();
        _SetGuildAccelerateBtnState(null);
        _UnlockUpdate();
        _marquee.UpdateView(Lang.Get("UI_CHEST_MARQUEE"));
    }

    public override void OnHideDialog()
    {
        ChestStarItemUITplPool.Instance.Despawn(_star_list);
        ChestUnlockItemUITplPool.Instance.Despawn(_unlock_item_list);
        base.OnHideDialog();
    }

    /// <summary>
    /// Made on first use and then shared: ShowPrice sets the amount, and the star button pays
    /// through the same object.
    /// </summary>
    Price Price => field ??= Price.On(c_button_star_up, t_star_up_cost, CommonColor.COLOR_NOT_ENOUGH);

    protected override void _OnClickButton_star_up()
    {
        PlayClick();
        Price.Pay(Chest.ChestStarUp, shows_way: true, tells: true);
    }

    protected override void _OnClickButton_level_up()
    {
        PlayClick();
        Chest.ChestLevelUp();
    }

    protected override void _OnClickButton_thing()
    {
        PlayClick();
        // Without speed-up items there is only the alert. Otherwise the dialog gets the time still
        // to go: finish 1000 and now 400 give 600.
        if (UserMoneyManager.Instance.GetMoney(MoneyType.Accelerated) <= 0) UserMoneyManager.Instance.NotEnoughAlert(MoneyType.Accelerated);
        else CommonAccelerateUIDialog.OnShow(Chest.AccelerateUpdate, Chest.GetLevelupFinishTime() - TimeUtil.Now);
    }

    protected override void _OnClickButton_ad()
    {
        PlayClick();
        // Either card is enough to speed up at once; without one the tap leads to the
        // advertisement dialog.
        if (!CardPrivilegeManager.Instance.IsYearCard() && !CardPrivilegeManager.Instance.IsMonthCard())
        {
            PopUpManager.Instance.AddPopUp(ChestAdvertisementUIDialog.Instance);
            return;
        }
        Chest.AdvertisementAccelerateUpdate();
        AdManager.Instance.ServerStaisticCount();
    }

    protected override void _OnClickButton_Guild()
    {
        PlayClick();
        var guild = GuildManager.Instance;
        // Without a guild he is told to join one; with one, the request goes out only if today's
        // is still unused.
        if (!guild.IfUserHasGuild()) Prompt.AutoAlert(Lang.Get("UNIONIZE_GUILD_FIRST"));
        else if (!guild.IfUserTodayHadAccelerateType(GuildAccelerateType.BOX_UPGRADE)) guild.RequestAccelerateEachother(GuildAccelerateType.BOX_UPGRADE);
    }

    void OnChestChanged(object? data)
    {
        if (!IsShow()) return;
        InitView();
        _UnlockUpdate();
    }

    void InitView()
    {
        _current_level = Chest.GetChestLevel();
        var grows = Chest.IsUpdating();
        // The two conditions are exact opposites, so one of both panels is always shown. A chest
        // that is still growing keeps the lower one, even at the highest level.
        c_panel_buttom.GameObject.SetActiveIfNeeded(grows || !IsHighest);
        c_panel_max_level.GameObject.SetActiveIfNeeded(!grows && IsHighest);
        Swap(c_panel_buttom, c_panel_hide, grows ? c_panel_updating : c_panel_idle, grows ? c_panel_idle : c_panel_updating);
        if (grows) ShowTimer();
        c_text_current_star.Text = $"{_current_level}";
        ShowDropRates();
        ShowStars();
    }

    /// <summary>What hides is parked, not switched off: its children keep their own state.</summary>
    static void Swap(Transform visible, Transform hidden, Transform shown, Transform parked)
    {
        parked.SetParent(hidden);
        shown.SetParent(visible);
        shown.ToFirst();
    }

    void ShowDropRates()
    {
        // A turn-over still under way would go on writing rows beside this draw.
        _turning_over?.Stop();
        ShowLevels();
        // Drawn 4 and now 5 starts the turn-over. The level is noted before it starts, so a
        // further draw at 5 fills all rows at once.
        if (_current_level != _last_level)
        {
            _last_level = _current_level;
            _turning_over = StartRoutine(TurnOver());
            return;
        }
        for (var i = 0; i < _quality_rows.Count; i++) ShowDropRate(i);
    }

    void ShowLevels()
    {
        c_text_chest_current_level.Text = $"Lv.{_current_level}";
        c_text_chest_next_level.Text = $"Lv.{_current_level + 1}";
        c_text_chest_next_level.GameObject.SetActiveIfNeeded(!IsHighest);
        c_image_next_icon.GameObject.SetActiveIfNeeded(!IsHighest);
        _marquee.GameObject.SetActiveIfNeeded(!IsHighest);
        // ShowStars returns early at the highest level, so the text is written here, with no
        // stars.
        if (IsHighest) ShowStarText(0);
    }

    void ShowDropRate(int row)
    {
        var now = ChestConfigManager.Instance.GetDropRateDictionary(_current_level);
        // A level may list fewer qualities than there are rows; GetAt must not reach past them.
        if (row >= now.Count) return;
        var (quality, rate) = now.GetAt(row);
        if (IsHighest) _quality_rows[row].InitMaxLevel(quality, rate);
        else _quality_rows[row].InitView(quality, rate, ChestConfigManager.Instance.GetQualityRateDictionary(_current_level + 1).GetValueOrDefault(quality));
    }

    /// <summary>The chest has grown: one row after the other shows its new chances.</summary>
    IEnumerator TurnOver()
    {
        SoundManager.Instance.PlaySound(SoundNameConfig.Instance.CHEST_LEVEL_UP, false, 1, 0);
        for (var i = 0; i < _quality_rows.Count; i++)
        {
            _quality_rows[i].LevelUpParticle();
            ShowDropRate(i);
            // The first row changes at once, the ninth 0.8 seconds later.
            yield return _between_rows;
        }
    }

    void ShowStarText(int stars) =>
        c_text_chest_level.Text = Lang.Get("CHAIN_INFO_NOW_CHEST_LEVEL", "{level}", _current_level, "{star_level}", stars);

    void ShowStars()
    {
        // Before the early return, so that the stars also go when the highest level is reached.
        ChestStarItemUITplPool.Instance.Despawn(_star_list);
        if (IsHighest || ChestConfig.Get(_current_level) is not { } row) return;
        _money_cost = row.cost_money;
        ShowPrice();
        _star_level = Chest.GetChestStar();
        ShowStarText(_star_level);
        // The stars shrink to fit one line: a width of 400 gives 40 each for ten, while five would
        // get 80 and are held at 56. Math.Max avoids dividing by zero when a level has no stars.
        c_panel_star.Cell = new Vector2(Math.Min(STAR_SIZE, c_panel_star.RectTransform.Width / Math.Max(1, row.star_count)));
        for (var i = 0; i < row.star_count; i++)
        {
            if (ChestStarItemUITplPool.Instance.Spawn(c_panel_star.Transform) is not { } star) break;
            // A cell from the pool may stand anywhere among its siblings; moving each to the end
            // keeps them in the order of i.
            star.Transform.ToLast();
            star.GameObject.Name = $"Star{i}";
            // With 3 of 5 stars, indexes 0 to 2 are full, 3 and 4 empty.
            if (i < _star_level) star.StarFull();
            else star.StarEmpty();
            _star_list.Add(star);
        }
        // While the chest grows the idle panel is parked; InitView comes back here once it has
        // ended.
        if (!Chest.IsUpdating()) ShowNextStep(row);
    }

    /// <summary>Another star, or, with all of them full, the next level.</summary>
    void ShowNextStep(ChestConfig row)
    {
        // 4 of 5 offers the next star and its reward, 5 of 5 the level and its time.
        var full = _star_level >= row.star_count;
        Swap(c_panel_idle, c_panel_idle_hide, full ? c_panel_idle_level_up : c_panel_idle_star_up, full ? c_panel_idle_star_up : c_panel_idle_level_up);
        if (full) t_time_cost.InitView(row.cost_time, false, null);
        else AwardGrid.Fill(c_panel_star_up_reward, _common_item_list, ChestStarUpRewardConfigManager.Instance.GetRewardList(_current_level, _star_level));
    }

    void StarUpSuccess(object? data)
    {
        // The same count as drawn means nothing new, so no reward floats twice.
        if (!IsShow() || _star_level == Chest.GetChestStar()) return;
        // Has to come before _star_level moves on: the reward is listed under the count from which
        // the star was bought, as ShowNextStep showed it.
        StartRoutine(FloatRewards(ChestStarUpRewardConfigManager.Instance.GetRewardList(_current_level, _star_level) ?? []));
        _star_level = Chest.GetChestStar();
        ShowStarText(_star_level);
        // No star to play at 0, nor beyond the cells that were spawned.
        if (_star_level >= 1 && _star_level <= _star_list.Count) _star_list[_star_level - 1].PlayStarUpAnim();
        if (!Chest.IsUpdating() && ChestConfig.Get(_current_level) is { } row) ShowNextStep(row);
    }

    /// <summary>Other things than these two come with a dialog of their own.</summary>
    IEnumerator FloatRewards(List<ThingBase> rewards)
    {
        foreach (var reward in rewards)
        {
            if (reward.Type == ThingType.MONEY && reward.Id == (int)MoneyType.Diamond) Float(DamageNumberType.DIAMOND, c_thing_location_2, reward);
            if (reward.Type == ThingType.MONEY && reward.Id == (int)MoneyType.Box) Float(DamageNumberType.BOX, c_thing_location_1, reward);
            // Waits after every reward, also after one that does not float.
            yield return _pop_reward_wait_for_seconds;
        }

        static void Float(DamageNumberType kind, Transform from, ThingBase reward) => DamageNumberManager.Instance.PopNumber(kind, from, true, (int)reward.Count, Vector2.Zero);
    }

    void ShowTimer()
    {
        // A finish time already past counts as 0. At the end the timer sends its own object's
        // name, which CountDownComplete checks.
        t_time_left.InitView(Math.Max(0, Chest.GetLevelupFinishTime() - TimeUtil.Now), true,
            () => ClientEventManager.Instance.Update(ClientEventDef.CHEST_COUNT_DOWN_COMPLETE, t_time_left.GameObject.Name));
        ShowSpeedUps();
        var ready = Chest.CanAdvertisementAccelerate();
        c_ad_count_down.GameObject.SetActiveIfNeeded(!ready);
        if (!ready) _time_ad_cooldown.InitView(Chest.GetAdvertisementCooldown(), true, null);
        // During the cooldown the button is grey and dead, and the time left stands beside it.
        SetLook(c_button_ad, ready, ready);
    }

    void ShowSpeedUps()
    {
        _accerate_cost_item.InitView(UserMoneyManager.Instance.GetMoney(MoneyType.Accelerated));
        c_image_red_item_enough.GameObject.SetActiveIfNeeded(Chest.CanFinishUpgradeByAccelerateItem());
    }

    void CountDownComplete(object? name)
    {
        // Data that is no string becomes null and does not match. The redraw is left to
        // CHEST_LEVEL_UP.
        if (IsShow() && name as string == t_time_left.GameObject.Name) Chest.CheckIsUpdating();
    }

    void _MoneyUpdate(object? data)
    {
        if (!IsShow()) return;
        // Only the half on screen is refreshed: speed-ups while it grows, otherwise the price of a
        // star.
        if (Chest.IsUpdating()) ShowSpeedUps();
        else ShowPrice();
    }

    void ShowPrice() => Price.Show(MoneyType.Coin, _money_cost);

    /// <summary>
    /// Ends by scrolling to the first reward still locked: at level 5, with rows for 3, 5 and 8,
    /// that is 8. If none is locked it takes the last cell, so the config needs at least one row.
    /// </summary>
    void _UnlockUpdate()
    {
        ChestUnlockItemUITplPool.Instance.Despawn(_unlock_item_list);
        foreach (var row in ChestRandomConfigManager.Instance.ConfigMap.Values)
        {
            if (ChestUnlockItemUITplPool.Instance.Spawn(c_content_unlock.Transform) is not { } cell) return;
            cell.Transform.ToLast();
            cell.UpdateView(row);
            _unlock_item_list.Add(cell);
        }
        (_unlock_item_list.Find(x => x.Is_Ahead) ?? _unlock_item_list[^1]).BringIntoSight();
    }

    void _OnGuildRequestAccelerateSuccess(object? data) => SetLook(c_button_guild, false, true);

    void _SetGuildAccelerateBtnState(object? data)
    {
        var open = !GuildManager.Instance.IfUserTodayHadAccelerateType(GuildAccelerateType.BOX_UPGRADE);
        // Without a guild the button is grey but can be tapped, so that the tap can explain why.
        // Once today's request is used it is dead as well.
        SetLook(c_button_guild, open && GuildManager.Instance.IfUserHasGuild(), open);
    }

    /// <summary>
    /// Colour and clicks are set apart, since a grey button may still have something to say.
    /// </summary>
    static void SetLook(Button button, bool coloured, bool clickable)
    {
        button.Interactable = clickable;
        if (coloured) UIGray.RecoveryAll(button.Transform);
        else UIGray.SetUIGrayAll(button.Transform);
    }
}
