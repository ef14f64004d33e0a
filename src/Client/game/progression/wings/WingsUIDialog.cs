/*
 * The main wings dialog. Now_Offered derives a single offer from the chosen pair and the player's
 * progress, and UpdateOffer shows the button, price and attributes that belong to it. Taps on a
 * button pay and send a request through UserWingsManager; its events then bring the dialog up to
 * date. A change of pairs resets the choice to the worn one, while a change of level or money
 * keeps it.
 */
using System.Collections.Generic;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;
using static WingsAttributeUITpl;

/// <summary>The wings: the next step of the worn pair, or buying and putting on another.</summary>
public sealed partial class WingsUIDialog : WingsUIDialogGen
{
    const int POOL_SIZE = 3;
    const string WINGS_LEVEL_UP_PARTICLE_PATH = "Assets/Res/BundleRes/UIPrefabs/Wings/WingsLevelUpParticle.prefab";

    enum Offer { Unlock, Change, LevelUp, StageUp, Max }

    readonly Queue<Animator> _anim_pool = [];
    WingsChoice _choice = null!;
    WingsAttributeUITpl _attack = null!, _defense = null!, _health = null!, _overall_attribute = null!, _specific_attribute = null!;
    CommonItemCostUITpl _money_feature = null!, _money_dust = null!, _cost = null!;

    static UserWingsManager Mine => UserWingsManager.Instance;

    /// <summary>
    /// The order matters: a pair must be owned before it can be worn, and worn before its next step
    /// is offered. A missing config row counts as the maximum, so no step is offered without a
    /// cost.
    /// </summary>
    Offer Now_Offered => !_choice.Is_Owned ? Offer.Unlock : !_choice.Is_Worn ? Offer.Change
        : Mine.IsMaxStage() || Mine.GetCurrentWingsConfig() is null ? Offer.Max : Mine.IsLastLevelInThisStage() ? Offer.StageUp : Offer.LevelUp;

    protected override void OnAwake()
    {
        base.OnAwake();
        // The order of the tiles decides which GameProperty each one stands for. UpdateOffer runs
        // after every tap on a tile.
        _choice = new(c_text_wings_name, c_image_wings, UpdateOffer, c_wing_suck_blood, c_wing_hit_back, c_wing_continue_hit, c_wing_dodge, c_wing_crit, c_wing_stun);
        (_attack, _defense, _health) = (t_attribute_attack, t_attribute_defense, t_attribute_health);
        (_overall_attribute, _specific_attribute) = (t_attribute_overall, t_attribute_specific);
        (_money_feature, _money_dust, _cost) = (Cell(c_material_feather), Cell(c_material_dust), Cell(c_material_cost));
        // the purchase may be confirmed after the dialog has closed
        ListenWhileAlive(ClientEventDef.BUY_ONCE_SPECIAL_GIFT_SUCCESS, _ => Mine.PullData(_InitView));

        static CommonItemCostUITpl Cell(Component place) => place.GameObject.AddComponentIfNeeded<CommonItemCostUITpl>();
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.WINGS_ATTRIBUTE_UPDATE, _UpdateView);
        ListenWhileShown(ClientEventDef.WINGS_TYPE_CHANGE, _ => _InitView());
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, _ => _UpdateMoney());
        ListenWhileShown(ClientEventDef.WINGS_UNLOCK, _UnlockSuccess);
        _InitView();
    }

    protected override void _OnClickbutton_help()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(WingsHelpInfoUIDialog.Instance);
    }

    protected override void _OnClickbutton_gift()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(WingsGiftUIDialog.Instance);
    }

    protected override void _OnClickbutton_level_up()
    {
        PlayClick();
        // The request is only handed to Pay, which runs it when the price can be paid.
        PriceOn(c_button_level_up).Pay(Mine.WingsLevelUp, shows_way: true);
    }

    protected override void _OnClickbutton_advance()
    {
        PlayClick();
        PriceOn(c_button_advance).Pay(Mine.WingsStageUp, shows_way: true);
    }

    protected override void _OnClickbutton_unlock()
    {
        PlayClick();
        _choice.Buy(PriceOn(c_button_unlock));
    }

    protected override void _OnClickbutton_change()
    {
        PlayClick();
        Mine.ChangeWings((int)_choice.Chosen);
    }

    void _InitView()
    {
        // The reply to PullData can arrive after the dialog has closed, because the gift listener
        // lives as long as the dialog object.
        if (!IsShow()) return;
        c_button_gift.GameObject.Active = OnceSpecialGiftManager.Instance.IfCanBuy(OnceSpecialGiftType.WINGS_GIFT);
        // Resets the choice to the worn pair, and UpdateOffer then reads that choice.
        _choice.ChooseWorn();
        UpdateOffer();
    }

    void _UnlockSuccess(object? _)
    {
        _InitView();
        _choice.Celebrate();
    }

    void _UpdateView(object? step)
    {
        // The step is null when the change came to light through another request. Then neither
        // line cheers and the numbers are only refreshed.
        if (step is UserWingsManager.LEVEL) Cheer(NextPuff(), "LevelUp", SoundNameConfig.Instance.WING_LEVEL_UP);
        if (step is UserWingsManager.STAGE) Cheer(c_particle_stage_up.Get<Animator>(), "StageUp", SoundNameConfig.Instance.WING_RANK_UP);
        UpdateOffer();
    }

    void Cheer(Animator? effect, string state, string sound)
    {
        effect?.Play(state);
        c_image_wings.Get<Animator>()?.Play(state);
        SoundManager.Instance.PlaySound(sound, false, 1, 0);
    }

    /// <summary>Quick taps use the oldest one again.</summary>
    Animator? NextPuff()
    {
        // The first three taps each load a particle. The fourth takes the first one from the front
        // of the queue and puts it at the back, so there are never more than three.
        var puff = _anim_pool.Count >= POOL_SIZE ? _anim_pool.Dequeue()
            : PrefabLoadManager.Instance.LoadSync(WINGS_LEVEL_UP_PARTICLE_PATH, c_panel_particle)?.Get<Animator>();
        // A failed load is not queued, so the next tap tries to load again.
        if (puff is not null) _anim_pool.Enqueue(puff);
        return puff;
    }

    void UpdateOffer()
    {
        var offer = Now_Offered;
        var is_step = offer is Offer.LevelUp or Offer.StageUp;
        // Has to be set before _UpdateMoney runs below, which writes a price only while this tag
        // is active.
        c_material_cost.GameObject.Active = is_step || offer == Offer.Unlock;
        c_text_alreadymax.GameObject.Active = offer == Offer.Max;
        c_button_advance.GameObject.Active = offer == Offer.StageUp;
        c_button_change.GameObject.Active = offer == Offer.Change;
        c_button_level_up.GameObject.Active = offer == Offer.LevelUp;
        c_button_unlock.GameObject.Active = offer == Offer.Unlock;
        c_image_red_dot.GameObject.Active = is_step;
        c_text_wings_level.Text = WingsChoice.Standing;
        // The next step is the row whose id is one higher, so the ids must follow the order of the
        // steps, across stages too. For a pair that is not worn only the current values appear.
        if (Mine.GetCurrentWingsConfig() is { } row) ShowAttributes(row, is_step ? WingsAdvanceConfig.Get(row.id + 1) : null);
        _UpdateMoney();
    }

    void ShowAttributes(WingsAdvanceConfig now, WingsAdvanceConfig? next)
    {
        _attack.InitView(now.attack, next?.attack ?? NO_NEXT);
        _defense.InitView(now.defense, next?.defense ?? NO_NEXT);
        _health.InitView(now.health, next?.health ?? NO_NEXT);
        _overall_attribute.InitAllExtraView(now.overall, next?.overall ?? NO_NEXT);
        // Named after the chosen pair, which need not be the worn one; the value is the same for
        // all pairs, since there is one level for them together.
        _specific_attribute.InitExtraView(_choice.Chosen, now.specific, next?.specific ?? NO_NEXT);
    }

    void _UpdateMoney()
    {
        _money_feature.InitView(MoneyType.Feature, UserMoneyManager.Instance.GetMoney(MoneyType.Feature), true, false);
        _money_dust.InitView(MoneyType.Dust, UserMoneyManager.Instance.GetMoney(MoneyType.Dust), true, false);
        // Unlocking costs diamonds, a new stage dust and a level feature. The last arm also
        // catches Change and Max, which have no price to show; UpdateOffer has hidden the tag for
        // them, so the check below skips them.
        var (button, type, price) = Now_Offered switch
        {
            Offer.Unlock => (c_button_unlock, MoneyType.Diamond, Mine.Next_Price),
            Offer.StageUp => (c_button_advance, MoneyType.Dust, Mine.GetCurrentWingsConfig()?.cost_dust),
            _ => (c_button_level_up, MoneyType.Feature, Mine.GetCurrentWingsConfig()?.cost_feature),
        };
        if (price is not null && c_material_cost.GameObject.Active) PriceOn(button).ShowOwn(type, price.Value);
    }

    /// <summary>They share the tag beside them.</summary>
    Price PriceOn(Button button) => Price.On(button, _cost, CommonColor.COLOR_NOT_ENOUGH);
}
