/*
 * Draws the cells that the weekly events share: tasks, places in a race, and gift packs. Task and
 * rank cells get their record through ScrollCellContent, a pack through UpdateView; derived
 * classes supply what differs, such as CanBuy and TakeFree. Task and gift cells borrow reward
 * items from CommonItemUITplPool and give them back when disabled, so their rewards are missing
 * until the next draw.
 */
using System.Collections.Generic;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>A task of any weekly event.</summary>
public abstract class ActTaskUITpl(string name) : ActTaskUITplGen, ICell<ActTask>
{
    readonly List<CommonItemUITpl> _reward_items = [];
    ActTask? _task_data;

    /// <summary>
    /// Built on first use, since an initializer could not reach the controls, and then kept.
    /// </summary>
    TaskRow Row => field ??= new(c_text_taskname, c_text_value, c_img_cover, c_button_claim, c_button_go, c_button_finish);

    public void ScrollCellContent(ActTask task)
    {
        GameObject.Name = $"{name}_{task.Task_Id}";
        _task_data = task;
        CommonItemUITplPool.Instance.Fill(_reward_items, c_content_reward.Transform, task.Config?.Rewards ?? [], (cell, thing) => cell.UpdateView(thing));
        // An unfinished task is shown as TASK_NORMAL whatever its Task_State says; only a finished
        // one shows its own state.
        Row.Show(task.Config, task.IsNormal() ? GameTaskState.TASK_NORMAL : task.Task_State, task.GetShowProgress(), task.Target);
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        CommonItemUITplPool.Instance.Despawn(_reward_items);
    }

    protected override void _OnClickButton_Claim()
    {
        // Also returns when no task has been set, so such a tap is dropped without a sound.
        if (_task_data?.CanGetReward() != true) return;
        PlayClick();
        _task_data.Claim();
    }

    protected override void _OnClickButton_Go()
    {
        PlayClick();
        Row.Go();
    }
}

/// <summary>A row of either race.</summary>
public abstract class ActRankUITpl : ActRankUITplGen, ICell<NewServerActUserRank>
{
    /// <summary>Whether the player's row is lit inside the list too.</summary>
    protected abstract bool Marks_Self { get; }

    public void ScrollCellContent(NewServerActUserRank user)
    {
        GameObject.Name = $"{GetType().Name}_{user.Uid}";
        UpdateView(user, Marks_Self);
    }

    public void UpdateView(NewServerActUserRank? user, bool diff_self = true)
    {
        // The row keeps what it showed before; it is not hidden.
        if (user is null) return;
        t_rank_base.UpdateView(user.Uid, user.Rank, RankAwardUITpl.MEDALS, diff_self);
        var head = t_player_head;
        head.UpdateView(user.Uid, user.Level);
        head.ShowFace(user.Name);
        (c_text_name.Text, c_text_score.Text) = (user.Name, user.GetRankInfo());
        c_text_fight_power.Text = FightPowerUtil.FormatFightPower(user.Fight_Power, 2, false);
    }
}

/// <summary>A pack of any weekly event.</summary>
/// <param name="event_key">Says that a pack is taken.</param>
public abstract class ActGiftUITpl(string event_key) : ActGiftUITplGen
{
    readonly List<CommonItemUITpl> _reward_items = [];
    IActGiftConfig? _config;
    QuickSymbol? _discount_sym;

    public void UpdateView(IActGiftConfig? cfg)
    {
        SetVisible(cfg is not null);
        // With null the pack is hidden and _config emptied, so neither a tap nor an event acts on
        // it.
        if ((_config = cfg) is not { } gift) return;
        // No product for iap_id means a free pack: it shows FREE and the red dot, but no discount
        // mark.
        var (product, is_there) = (IapProductConfig.Get(gift.iap_id), CanBuy(gift.id));
        GameObject.Name = $"Gift_{gift.id}";
        CommonItemUITplPool.Instance.Fill(_reward_items, c_content_gift.Transform, gift.Rewards, (cell, thing) => cell.UpdateView(thing));
        (c_gift_name.Text, c_text_price.Text, c_text_limit.Text) = (gift.name, product?.GetPriceText() ?? Lang.Get("FREE"), Lang.Get("SPECIAL_BUY_LIMIT_NUM", "{0}", 1));
        _discount_sym?.SetActiveState(product is not null);
        c_ui_reddot.GameObject.SetActiveIfNeeded(product is null);
        c_button_buy.GameObject.SetActiveIfNeeded(is_there);
        c_text_sellout.GameObject.SetActiveIfNeeded(!is_there);
    }

    protected abstract bool CanBuy(int gift_id);

    protected abstract void TakeFree(int gift_id);

    protected override void OnAwake()
    {
        base.OnAwake();
        _discount_sym = c_button_buy.GameObject.GetBelow<QuickSymbol>(inactive: true);
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        ListenWhileEnabled(event_key, id =>
        {
            // The id comes as an object, so both sides are compared as text: "7" and 7 both redraw
            // pack 7. The redraw asks CanBuy again, so the purchase must be recorded before the
            // event is raised.
            if (_config is not null && id?.ToString() == $"{_config.id}") UpdateView(_config);
        });
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        CommonItemUITplPool.Instance.Despawn(_reward_items);
    }

    protected override void _OnClickButton_Buy()
    {
        if (_config is null) return;
        PlayClick();
        // The same test as in UpdateView, so a pack labelled FREE for want of a product goes to
        // TakeFree and not to BuyManager.
        if (IapProductConfig.Get(_config.iap_id) is null) TakeFree(_config.id);
        else BuyManager.Instance.buy(_config.iap_id, false, _config.id);
    }
}
