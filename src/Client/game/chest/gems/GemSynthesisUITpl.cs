/*
 * Drives the merging tab. A gem tapped in the bag arrives as GEM_SELECT, fills the input sockets
 * and the result socket, and sets the largest merge count that gems and coins allow. The count
 * buttons move that number within range, and the merge button pays through Price and sends the
 * request to UserGemManager. The answer returns as GEM_COMPOUND_SUCCESS and starts a routine for
 * the effect, the reward and the redraw. Sockets, counter and cost all derive from the selected
 * gem and the count, so a new selection has to go through Select.
 */
using System.Collections;
using System.Collections.Generic;
using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;

/// <summary>Three gems become one, as many times as the player likes.</summary>
public sealed class GemSynthesisUITpl : GemSynthesisUITplGen
{
    const float _compound_effect_time = 1;

    readonly List<UserGem> _cache_gem = [];
    GemBag _bag = null!;
    GemUITpl[] _input_tpls = [];
    GemUITpl _compound_gem_tpl = null!;
    CommonItemCostUITpl _merge_cost = null!;
    UserGem? _current_select_gem;
    long _current_select_compound_count = 1;
    Routine? _success;

    static long Coins => UserMoneyManager.Instance.GetMoney(MoneyType.Coin);

    /// <summary>
    /// Built on first use, because the button and the cost cell it binds are only ready after
    /// OnAwake.
    /// </summary>
    Price Price => field ??= Price.On(c_btn_merge, _merge_cost, Price.Red);

    GemConfig? Selected_Row => GemConfig.Get(_current_select_gem?.Id ?? 0);
    /// <summary>
    /// Whole merges only, from the gems in the bag without the worn one: 7 in the bag give 2.
    /// </summary>
    long Most_Merges => (_current_select_gem?.GetShowCount() ?? 0) / UserGemManager.MERGE_UNIT;
    long Cost => Selected_Row is { } row ? _current_select_compound_count * PriceOf(row.level) : 0;

    protected override void OnAwake()
    {
        base.OnAwake();
        _bag = new(c_gropu_contet.Transform, c_obj_empty_tips, is_inset: false);
        _input_tpls = [t_merge_gem1, t_merge_gem2, t_merge_gem3];
        _compound_gem_tpl = t_merge_gemfinally;
        _merge_cost = t_price_gold;
    }

    public void UpdateView()
    {
        Select(null);
        ShowBag();
    }

    /// <summary>As many merges as gems and coins allow, but at least one.</summary>
    public void SetMaxCanCompoundCount(int gem_level)
    {
        // A price of 0 sets no limit by coins and also avoids a division by zero.
        var affordable = PriceOf(gem_level) is > 0 and var price ? Coins / price : long.MaxValue;
        // 1000 coins at 300 each afford 3 merges and 12 gems allow 4, so the count is 3. With 100
        // coins it is still 1, so that the cost of one merge is shown.
        _current_select_compound_count = long.Max(1, long.Min(affordable, Most_Merges));
    }

    protected override void OnShow()
    {
        base.OnShow();
        ListenWhileShown(ClientEventDef.GEM_SELECT, OnSelect);
        ListenWhileShown(ClientEventDef.GEM_COMPOUND_SUCCESS, OnMerged);
        // A correction of the worn gems can change what is left in the bag, so the selection is
        // dropped and the list rebuilt.
        ListenWhileShown(ClientEventDef.GEM_WORN_CORRECTED, _ => UpdateView());
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, _ => ShowOwnCoins());
        UpdateView();
    }

    protected override void OnHide()
    {
        base.OnHide();
        c_fx_ui_panelgem.GameObject.Active = false;
        _bag.Clear();
    }

    protected override void _OnClickbtn_clear()
    {
        if (_current_select_gem is null) return;
        PlayClick();
        Select(null);
    }

    /// <summary>
    /// Goes by gems alone, unlike SetMaxCanCompoundCount, which also looks at coins. With too few
    /// gems Most_Merges is 0 and ChooseCount ignores the tap.
    /// </summary>
    protected override void _OnClickbtn_max() => ChooseCount(Most_Merges);

    protected override void _OnClickbtn_add() => ChooseCount(_current_select_compound_count + 1);

    protected override void _OnClickbtn_sub() => ChooseCount(_current_select_compound_count - 1);

    protected override void _OnClickbtn_merge()
    {
        if (_current_select_gem is null || _current_select_compound_count < 1) return;
        PlayClick();
        // Nothing is taken from the stock here; gems change when the answer is unpacked.
        Price.Pay(() => UserGemManager.Instance.CompoundGem(_current_select_gem.Id, _current_select_compound_count), shows_way: true);
    }

    /// <summary>
    /// The price stands in the row of the level being made: merging level 3 gems reads row 4. A
    /// missing row gives 0.
    /// </summary>
    static long PriceOf(int gem_level) => GemCompoundConfig.Get(gem_level + 1)?.consume ?? 0;

    void ChooseCount(long count)
    {
        // Out of range is ignored without a click sound: at 4 of 4, plus asks for 5 and nothing
        // happens.
        if (count < 1 || count > Most_Merges) return;
        PlayClick();
        _current_select_compound_count = count;
        ShowCount();
    }

    void OnSelect(object? data)
    {
        if (data is UserGem gem) Select(gem);
    }

    /// <summary>
    /// The count starts at 0 and stays there without a gem or its row. SetMaxCanCompoundCount must
    /// come after the gem is stored, since Most_Merges reads it.
    /// </summary>
    void Select(UserGem? gem)
    {
        (_current_select_gem, _current_select_compound_count) = (gem, 0);
        var row = Selected_Row;
        // Without a row the id is 0, which empties the sockets.
        foreach (var socket in _input_tpls) socket.UpdateSynthsisView(row?.id ?? 0);
        _compound_gem_tpl.UpdateSynthsisView(row?.next_level_id ?? 0);
        if (row is not null) SetMaxCanCompoundCount(row.level);
        ShowCount();
    }

    void ShowCount()
    {
        c_text_merge_num.Text = $"{_current_select_compound_count}/{Most_Merges}";
        Price.Show(MoneyType.Coin, Cost);
    }

    void ShowBag()
    {
        // Sorted in a copy, lowest level first, because the manager's own list must keep the best
        // first.
        _cache_gem.Clear();
        _cache_gem.AddRange(UserGemManager.Instance.All_User_Gems);
        _cache_gem.Sort(static (one, other) => one.AscLevelCompareTo(other));
        _bag.Show(_cache_gem);
        ShowOwnCoins();
    }

    void ShowOwnCoins() => t_own_gold.InitView(MoneyType.Coin, Coins, true, false);

    void OnMerged(object? data)
    {
        // The event also comes with null when the answer named no new gem; then there is nothing
        // to celebrate.
        if (_current_select_gem is null || data is not ThingBase made) return;
        c_obj_mask.GameObject.Active = true;
        // An earlier routine still waiting would switch off the effect and the mask in the middle
        // of this one.
        _success?.Stop();
        _success = CoroutineRunner.Instance?.StartRoutine(Celebrate(made));
    }

    /// <summary>Runs apart from the tab: who leaves it meanwhile still sees what he has made.</summary>
    IEnumerator Celebrate(ThingBase made)
    {
        GemLook.Replay(c_fx_ui_panelgem);
        GemLook.Play(GemLook.GEM_SOUND);
        yield return Wait.Seconds(_compound_effect_time);
        c_fx_ui_panelgem.GameObject.Active = c_obj_mask.GameObject.Active = false;
        CommonAwardItemUIDialog.Instance?.ShowOneReward(made);
        // OnHide has cleared the bag by then, so filling it again would take cells for a hidden
        // tab.
        if (!IsShow()) yield break;
        // The manager updates the selected object in place, so this reads the new stock: 4 left in
        // the bag keep the gem selected, 2 left clear it.
        Select(Most_Merges > 0 ? _current_select_gem : null);
        ShowBag();
    }
}
