/*
 * Shows what a summon brought, as a single card or as ten dealt one after another, and offers the
 * same call again. OnShowDialog takes pool and count from its parameter, and the count then picks
 * the panel, the price and the size of the next call. New results come in through
 * PARTNER_EXTRACT_SUCCESS while the dialog is open and run through UpdateThingsView as the first
 * did. Deal runs as a routine whose handle StopDealing needs to end it early, on skip, on hiding
 * or on newer results.
 */
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;

/// <summary>Deals the answers as cards, and offers the same call again. Opened with the pool's id and the list of items.</summary>
public sealed partial class PartnerSummonResultUIDialog : PartnerSummonResultUIDialogGen
{
    static readonly Wait _between_cards = Wait.Seconds(0.08f);

    int _summon_id, _count;
    List<ThingBase> _things = [];
    List<PartnerSummonItemUITpl> _ten_things = [];
    Routine? _ten_things_show_cor;

    /// <summary>
    /// While cards are being dealt this is the skip button, whose click lays the rest and hides it;
    /// after that the ok button, which closes.
    /// </summary>
    internal override Component Leave_Button => c_btn_ten_things_skip.GameObject.Active ? c_btn_ten_things_skip : c_button_ok;

    bool Is_Many => _count == PartnerSummonManager.MANY;

    /// <summary>
    /// The shorter of the two lists, so neither index runs out: 12 things on 10 cards give 10.
    /// </summary>
    int Cards => int.Min(_things.Count, _ten_things.Count);

    Price Again => Is_Many ? Price_Many : Price_Once;
    Price Price_Once => field ??= Price.On(c_button_summon_once, c_text_once_cost, c_image_once_cost);
    Price Price_Many => field ??= Price.On(c_button_summon_ten_times, c_text_ten_times_cost, c_image_ten_times_cost);

    protected override void OnAwake()
    {
        base.OnAwake();
        UIBinder[] places =
            [c_ten_thing1, c_ten_thing2, c_ten_thing3, c_ten_thing4, c_ten_thing5, c_ten_thing6, c_ten_thing7, c_ten_thing8, c_ten_thing9, c_ten_thing10];
        _ten_things = [.. places.Select(CardOn)];
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (param is not (int summon_id, List<ThingBase> things)) return;
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, _ => UpdateMoneyView());
        ListenWhileShown(ClientEventDef.PARTNER_EXTRACT_SUCCESS, UpdateThingsView);
        (_summon_id, _count) = (summon_id, things.Count);
        // Pool and count must be set before this: with a count of 0 it returns before drawing, and
        // the count picks the panel.
        UpdateThingsView(things);
        UpdateMoneyView();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        // The routine runs on CoroutineRunner, not on this dialog, so it is ended by hand.
        StopDealing();
    }

    protected override void _OnClickbutton_ok()
    {
        PlayClick();
        CloseDialog();
    }

    protected override void _OnClickbutton_summon_once() => Summon();

    protected override void _OnClickbutton_summon_ten_times() => Summon();

    protected override void _OnClickbtn_ten_things_skip()
    {
        PlayClick();
        StopDealing();
        for (var i = 0; i < Cards; i++) Lay(i);
    }

    static PartnerSummonItemUITpl CardOn(UIBinder place) => place.GameObject.AddComponentIfNeeded<PartnerSummonItemUITpl>();

    static void ShowOwned(UIBinder place, MoneyType money) =>
        place.GameObject.AddComponentIfNeeded<CommonItemCostUITpl>().InitView(UserMoneyManager.Instance.GetMoney(money));

    void UpdateThingsView(object? data)
    {
        _things = data as List<ThingBase> ?? _things;
        if (_count < 1) return;
        c_panel_award_ten.GameObject.SetActiveIfNeeded(Is_Many);
        c_panel_award_single.GameObject.SetActiveIfNeeded(!Is_Many);
        // A deal still running would go on laying cards beside the new one.
        StopDealing();
        if (Is_Many) _ten_things_show_cor = CoroutineRunner.Instance?.StartRoutine(Deal());
        else CardOn(c_single_thing).UpdateView(_things.FirstOrDefault());
    }

    IEnumerator Deal()
    {
        foreach (var card in _ten_things) card.GameObject.SetActiveIfNeeded(false);
        ShowDealing(true);
        for (var i = 0; i < Cards; i++)
        {
            Lay(i);
            // With ten cards the last is laid after nine waits, about 0.72 s, and the buttons come
            // back after the tenth, about 0.8 s.
            yield return _between_cards;
        }
        ShowDealing(false);
    }

    /// <summary>The next call rests until he has seen what this one has brought.</summary>
    void ShowDealing(bool deals)
    {
        c_btn_ten_things_skip.GameObject.SetActiveIfNeeded(deals);
        c_button_summon_ten_times.Interactable = !deals;
    }

    void Lay(int index)
    {
        _ten_things[index].GameObject.SetActiveIfNeeded(true);
        _ten_things[index].UpdateView(_things[index]);
    }

    void StopDealing()
    {
        CoroutineRunner.Instance?.StopRoutine(_ten_things_show_cor);
        _ten_things_show_cor = null;
        ShowDealing(false);
    }

    void UpdateMoneyView()
    {
        // Worked out anew with each change of money, since the currency can turn: ten calls at one
        // letter each with 8 letters held cost the second currency in full, if the pool has one.
        if (ExtractBaseConfig.Get(_summon_id) is { } pool && SummonPrice.Of(pool, _count) is var price) Again.Show(price.Money, price.Amount);
        ShowOwned(c_money_normal, MoneyType.NormalPartnerContract);
        ShowOwned(c_money_advance, MoneyType.AdvancePartnerContract);
        ShowOwned(c_money_diamond, MoneyType.Diamond);
    }

    void Summon()
    {
        // Both buttons end here; the last count, not the button, says how many are called.
        if (_count < 1 || PartnerSummonManager.Is_Calling) return;
        PlayClick();
        Again.Pay(() => PartnerSummonManager.Instance.Extract(_summon_id, _count), shows_way: true);
    }
}
