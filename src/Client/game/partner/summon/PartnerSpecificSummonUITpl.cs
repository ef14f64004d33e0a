/*
 * Shows one summon pool: its currency, two prices, the progress to the guarantee and the buttons.
 * InitView stores the id and the callbacks and looks up the pool, but draws nothing. UpdateMoney,
 * UpdateProgress and Invite work from that pool, so InitView has to run first. A tap goes through
 * Summon to the Price of its button, which is handed the callback to run.
 */
using System;
using System.Numerics;
using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;

/// <summary>One letterbox with its guarantee and its two prices.</summary>
public sealed class PartnerSpecificSummonUITpl : PartnerSpecificSummonUITplGen
{
    int _summon_id;
    Action<int>? _summon_once, _summon_ten_times;
    ExtractBaseConfig? _pool;

    /// <summary>
    /// Built at the first read and kept from then on.
    /// </summary>
    Price Price_Once => field ??= Price.On(c_button_summon_once, c_text_once_cost, c_image_once_cost, CommonColor.COLOR_NOT_ENOUGH);
    Price Price_Many => field ??= Price.On(c_button_summon_ten_times, c_text_ten_times_cost, c_image_ten_times_cost, CommonColor.COLOR_NOT_ENOUGH);

    public void InitView(int summon_id, Action<int> action_summon_once, Action<int> action_summon_ten_times)
    {
        (_summon_id, _summon_once, _summon_ten_times) = (summon_id, action_summon_once, action_summon_ten_times);
        _pool = ExtractBaseConfig.Get(summon_id);
    }

    public void UpdateMoney()
    {
        // Without a pool or a preferred cost the prices stay as they were.
        if (_pool?.GetPerferredCostParam() is not { } letter) return;
        var letters = (MoneyType)letter.Id;
        t_money_normal
            .InitView(letters, UserMoneyManager.Instance.GetMoney(letters), click_show_dialog: true, show_own_num: false);
        SummonPrice.Of(_pool, 1).Show(Price_Once, c_reddot_once);
        SummonPrice.Of(_pool, PartnerSummonManager.MANY).Show(Price_Many, c_reddot_tentimes);
    }

    public void UpdateProgress()
    {
        if (_pool is null) return;
        var (count, need) = (PartnerSummonManager.Instance.GetCount(_summon_id), _pool.guarantee_need_count);
        c_text_guarantee_progress.Text = $"{count}/{need}";
        // The cast keeps the fraction: 7 of 10 fills 0.7, where whole numbers would give 0. The
        // tip then counts the 3 that remain.
        c_image_progresscover.FillAmount = (float)count / need;
        c_text_tips.Text = Lang.Get(_pool.tips, "{times}", need - count);
    }

    /// <summary>Makes the biggest call that the letters pay the loud button, if that is still to be had. True when there is one.</summary>
    public bool Invite(bool may)
    {
        // When the call for many is waiting, its button is loud and the single one quiet; when the
        // single one alone is, it is the other way round. Without "may" both are quiet and the
        // answer is false.
        var (once, many) = (may && IsWaiting(1), may && IsWaiting(PartnerSummonManager.MANY));
        Weigh(c_button_summon_once, once && !many);
        Weigh(c_button_summon_ten_times, many);
        return once;
    }

    public Vector2 GetEggViewportPoint(Camera ui_camera) => ui_camera.WorldToViewport(c_image_egg.Transform.Position).AsVector2();

    protected override void _OnClickbutton_summon_once() => Summon(Price_Once, _summon_once);

    protected override void _OnClickbutton_summon_ten_times() => Summon(Price_Many, _summon_ten_times);

    protected override void _OnClickbutton_normal_message()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(PartnerSummonInfoUIDialog.Instance);
    }

    static void Weigh(Button button, bool loud) => button.Get<ButtonWeight>()?.Show(loud ? ButtonWeight.Kind.Primary : ButtonWeight.Kind.Secondary);

    /// <summary>
    /// A letterbox without a pool has nothing waiting, so its buttons stay quiet.
    /// </summary>
    bool IsWaiting(int count) => _pool is not null && SummonPrice.Of(_pool, count).Is_Waiting;

    void Summon(Price price, Action<int>? summon)
    {
        // Asked before the click sound, so a tap during a call has no effect at all.
        if (PartnerSummonManager.Is_Calling) return;
        PlayClick();
        price.Pay(() => summon?.Invoke(_summon_id), shows_way: true);
    }
}
