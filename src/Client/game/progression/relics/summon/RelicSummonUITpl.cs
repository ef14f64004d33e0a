/*
 * Runs the summoning page: balances, the prices of one and ten summons, the free summon by advert,
 * and progress to the gift. UpdateMoney sets how each summon is paid, and Buy pays through the
 * same Price objects. Paid and free summons meet in Summon, which plays the effect and sends the
 * request from its callback. The page then redraws on the success event.
 */
using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>The spring. A request leaves when the water has risen; until then the effect's mask keeps a second tap away.</summary>
public sealed class RelicSummonUITpl : RelicSummonUITplGen
{
    const int MANY = 10;

    ParticleEffect? _effect;

    static UserMoneyManager Purse => UserMoneyManager.Instance;
    static RelicManager Relics => RelicManager.Instance;

    /// <summary>
    /// Made on first use and then kept, so that Buy pays with the very object that UpdateMoney has
    /// filled.
    /// </summary>
    Price Price_Once => field ??= Price.On(c_button_summon_once, c_text_cost_once, c_image_cost_once, CommonColor.COLOR_NOT_ENOUGH);
    Price Price_Many => field ??= Price.On(c_button_summon_ten_times, c_text_cost_ten_times, c_image_cost_ten_times, CommonColor.COLOR_NOT_ENOUGH);

    public void InitView()
    {
        UpdateMoney(MoneyType.RelicHolyWater);
        UpdateFree();
    }

    public void UpdateMoney(object? obj)
    {
        // Also the handler for every money event, so other currencies are ignored here. With 7
        // holy water and a config price of 50 diamonds, one summon costs 1 water and ten cost 500
        // diamonds, as water and diamonds are not mixed. If the config gives no price, nothing
        // below is refreshed.
        if (obj is not (MoneyType.RelicHolyWater or MoneyType.Diamond) || PriceOf(1) is not { } once || PriceOf(MANY) is not { } many) return;
        (c_text_holy_water.Text, c_text_diamond.Text) = (NumberText.Of(Purse.GetMoney(MoneyType.RelicHolyWater)), NumberText.Of(Purse.GetMoney(MoneyType.Diamond)));
        once.Show(Price_Once, c_reddot_once);
        many.Show(Price_Many, c_reddot_tentimes);
        UpdateProgress();
        Invite();
    }

    public void UpdateProgress() => RelicLook.ShowProgress(c_image_progress, c_text_progress);

    protected override void OnShow()
    {
        ListenWhileShown(ClientEventDef.RELIC_SUMMON_SUCCESS, _ => InitView());
        ListenWhileShown(ClientEventDef.RELIC_BOOK_CORRECTED, _ => InitView());
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, UpdateMoney);
    }

    /// <summary>A summon that has begun is sent now, not at the next visit.</summary>
    protected override void OnHide()
    {
        _effect.OrNull()?.DespawnSelf();
        _effect = null;
    }

    protected override void _OnClickbutton_summon_once() => Buy(Price_Once, 1);

    protected override void _OnClickbutton_summon_ten_times() => Buy(Price_Many, MANY);

    protected override void _OnClickbutton_free()
    {
        // Checked before the advert starts, so that none is watched without a free summon left.
        if (!Relics.IsReady() || Relics.Free_Summons_Left < 1) return;
        PlayClick();
        GameAdManager.Instance.ShowAd(GameConst.AD_RELIC_SUMMON_FREE, () => Summon(1, with_water: false, by_advert: true), null);
    }

    protected override void _OnClickbutton_summon_info()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(RelicSummonInfoUIDialog.Instance);
    }

    protected override void _OnClickButton_progress_tip()
    {
        PlayClick();
        Prompt.AutoAlert(Lang.Get("RELIC_SUMMON_PROGRESS_TIP"));
    }

    protected override void _OnClickButton_holy_water()
    {
        PlayClick();
        ThingUtils.ShowGetWay(MoneyType.RelicHolyWater);
    }

    protected override void _OnClickButton_diamond()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(ShopMainUIDialog.Instance, ShopProductType.DIAMOND);
    }

    /// <summary>All in water when that covers it, else all in diamonds.</summary>
    static SummonPrice? PriceOf(int count) =>
        ThingFactory.Parse(RelicSummonConfig.Get(0)?.diamond_cost ?? "") is not { } diamonds ? null
        : Purse.IsEnough(MoneyType.RelicHolyWater, count) ? new(MoneyType.RelicHolyWater, count, true)
        : new(MoneyType.Diamond, diamonds.Count * count, false);

    void UpdateFree()
    {
        c_free_reddot.GameObject.SetActiveIfNeeded(Relics.Free_Summons_Left > 0);
        c_free_time.Text = Lang.Get("GEM_POLISH_FREE_TEXT", "{remain}", Relics.Free_Summons_Left);
        if (Relics.Free_Summons_Left > 0) UIGray.RecoveryAll(c_button_free.Transform);
        else UIGray.SetUIGrayAll(c_button_free.Transform);
    }

    /// <summary>The loud button is the biggest summon that water pays.</summary>
    void Invite()
    {
        // From 10 water on, the button for ten can be paid in water and the single one steps back.
        // Below that, nothing changes here.
        if (Purse.IsEnough(MoneyType.RelicHolyWater, MANY)) c_button_summon_once.Get<ButtonWeight>()?.Show(ButtonWeight.Kind.Secondary);
    }

    void Buy(Price price, int count)
    {
        PlayClick();
        // A price without diamonds is one paid in water, and the request has to say which it was.
        // Summon runs only when Pay calls back.
        price.Pay(() => Summon(count, price.Diamonds < 1, by_advert: false), shows_way: true);
    }

    /// <summary>
    /// The effect is kept so that OnHide can end it early.
    /// </summary>
    void Summon(int count, bool with_water, bool by_advert) => _effect = ParticleEffectManager.Instance.PlayEffect(
        count == 1 ? ParticleEffectName.RelicSummonOnce : ParticleEffectName.RelicSummonTenTimes, c_position_particle, Vector3.Zero,
        () => Relics.Summon(count, with_water, by_advert));
}
