/*
 * Lets the player pick a rough stone by size and strike it with a free, normal or advanced hammer.
 * Only the selected size and the running strike are kept here; counts, progress and free strikes
 * come from UserGemManager. A button checks for a stone, then for a free strike or the price, and
 * starts the Knock routine, which calls PolishStone after the hammer's clip. Results come back as
 * events that redraw the view or choose the stone again.
 */
using System.Collections;
using System.Collections.Generic;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>The stone on the stump, the shelf, and the hammers.</summary>
public sealed class GemPolishUITpl : GemPolishUITplGen
{
    /// <summary>The hammer's clip strikes at this time.</summary>
    const float _wait_polish_effect_time = 1.5f;

    readonly List<GemStoneUITpl> _all_stones_tpl = [];
    GemStoneType _current_select_stone_type;
    Routine? _knock;

    static UserGemManager Gems => UserGemManager.Instance;

    public void UpdateView()
    {
        var is_free = Gems.HasFreePolishNum();
        c_btn_normal_free.GameObject.SetActiveIfNeeded(is_free);
        c_btn_normal_hammer.GameObject.SetActiveIfNeeded(!is_free);
        if (is_free) c_text_freetimes.Text = Lang.Get("GEM_POLISH_FREE_TEXT", "{remain}", UserGemManager.FREE_POLISH_NUM - Gems.Today_Normal_Polish_Num);
        ShowMoney(null);
        ShowStone();
        ShowShelf();
    }

    protected override void OnShow()
    {
        base.OnShow();
        ListenWhileShown(ClientEventDef.GEM_SELECT_GEM_STONE, OnSelect);
        // Only redraws: the selection stays even when its count has dropped to zero, because
        // OnAwardClosed still needs it.
        ListenWhileShown(ClientEventDef.GEM_POLISH_SUCCESS, _ => UpdateView());
        ListenWhileShown(ClientEventDef.GEM_PULL_POLISH_DATA_SUCCESS, _ => ShowOwnedStone());
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, ShowMoney);
        ListenWhileShown(ClientEventDef.GET_REWARD_FINSH, OnAwardClosed);
        ShowOwnedStone();
    }

    /// <summary>A hammer that is still in the air never falls.</summary>
    protected override void OnHide()
    {
        base.OnHide();
        _knock?.Stop();
        _current_select_stone_type = GemStoneType.NONE;
        GemStoneUITplPool.Instance.Despawn(_all_stones_tpl);
        // A stopped Knock no longer reaches the line that lifts the mask, so it is lifted here;
        // otherwise it would still be up at the next show.
        c_obj_mask.GameObject.Active = c_fx_ui_normalgem.GameObject.Active = c_fx_ui_advancegem.GameObject.Active = false;
    }

    protected override void _OnClickbtn_Normal_Free()
    {
        if (!HasStone()) return;
        // Asked again at the tap, since the button only reflects the last UpdateView.
        if (!Gems.HasFreePolishNum())
        {
            Prompt.AutoAlert(Lang.Get("GEM_POLISH_NUM_UNENOUGH"));
            return;
        }
        PlayClick();
        Polish(GamPolishType.FREE);
    }

    protected override void _OnClickbtn_Normal_hammer() => PolishWith(MoneyType.GemHammer, GamPolishType.NORMAL);

    protected override void _OnClickbtn_Advance() => PolishWith(MoneyType.AdvancedGemHammer, GamPolishType.ADVANCED);

    void PolishWith(MoneyType hammer, GamPolishType type)
    {
        PlayClick();
        // The stone comes before the price: without one, no hammer is asked for.
        if (HasStone()) ThingUtils.PayOrShowWay(hammer, 1, () => Polish(type));
    }

    /// <summary>Else it tells where to find one.</summary>
    bool HasStone()
    {
        if (_current_select_stone_type != GemStoneType.NONE) return true;
        ThingUtils.ShowGetWay(ThingType.GEM_STONE, (int)GemStoneType.GEM_STONE_LITTLE, 0);
        return false;
    }

    void Polish(GamPolishType type)
    {
        // A new strike replaces one still waiting. The stopped routine never gets to PolishStone,
        // so two starts within the wait give one polish.
        _knock?.Stop();
        _knock = StartRoutine(Knock(type));
    }

    IEnumerator Knock(GamPolishType type)
    {
        c_obj_mask.GameObject.Active = true;
        GemLook.Replay(type == GamPolishType.ADVANCED ? c_fx_ui_advancegem : c_fx_ui_normalgem);
        yield return Wait.Seconds(_wait_polish_effect_time);
        c_obj_mask.GameObject.Active = false;
        GemLook.Play(GemLook.KNOCK_SOUND);
        // The size is read after the wait, so the stone selected at this moment is the one
        // polished.
        Gems.PolishStone(type, _current_select_stone_type);
    }

    void OnSelect(object? data)
    {
        if (data is not UserGemStone stone) return;
        _current_select_stone_type = stone.Stone_Type;
        // The shelf is not rebuilt: its cells hear the same event and move the mark themselves.
        ShowStone();
    }

    void OnAwardClosed(object? _)
    {
        // Comes first, while the selection still names the struck size; ShowOwnedStone may move on
        // to another one.
        Gems.ResetPolishingItem(_current_select_stone_type);
        ShowOwnedStone();
    }

    /// <summary>The selected size while it lasts, else the first that is there.</summary>
    void ShowOwnedStone()
    {
        if (Gems.GetGemStoneCount(_current_select_stone_type) < 1) _current_select_stone_type = Gems.GetPossessStoneFirstType();
        UpdateView();
    }

    /// <summary>
    /// The argument is ignored and lets this serve as an event handler. The red dots are set here
    /// too, so they follow each change of money.
    /// </summary>
    void ShowMoney(object? _)
    {
        t_own_gold.InitView(MoneyType.Coin, UserMoneyManager.Instance.GetMoney(MoneyType.Coin), false, false);
        t_own_diamond.InitView(MoneyType.Diamond, UserMoneyManager.Instance.GetMoney(MoneyType.Diamond), false, false);
        t_price_normal_tpl.InitView(MoneyType.GemHammer, 1, true, true);
        t_price_tpl.InitView(MoneyType.AdvancedGemHammer, 1, true, true);
        c_ige_freereddot.GameObject.SetActiveIfNeeded(Gems.FreePolishReddot());
        c_ige_normalreddot.GameObject.SetActiveIfNeeded(Gems.NormalPolishReddot());
        c_ige_advancereddot.GameObject.SetActiveIfNeeded(Gems.AdvancePolishReddot());
    }

    void ShowStone()
    {
        var size = _current_select_stone_type;
        var is_selected = size != GemStoneType.NONE;
        c_ige_icon.GameObject.Active = c_ige_namedi.GameObject.Active = c_obj_progress_root.GameObject.Active = is_selected;
        c_ige_plus.GameObject.Active = !is_selected;
        var (progress, most) = ProgressOf(Gems.GetGemPolishingItem(size));
        c_ige_progress.FillAmount = (float)progress / most;
        if (!is_selected) return;
        c_txt_polishname.Text = GemStoneInfoConfig.Get((int)size)?.name ?? "";
        c_ige_icon.SetImage(IconManager.Instance.GetGemIcon(UserGemManager.GetGemStoneProgressIcon(size, progress)));
    }

    /// <summary>Against the hardest stone of its size: the bar does not give away how long this one holds.</summary>
    static (int Progress, int Most) ProgressOf(UserGemPolishingItem? item)
    {
        // 0 of 1 gives an empty bar, where 0 of 0 would make the fill in ShowStone NaN.
        if (item is not { Is_Polishing: true } || GemStoneConfig.Get(item.Polish_Cfg_Id) is not { } row) return (0, 1);
        var most = GemStoneConfigManager.Instance.GetMaxProgressByStoneType(row.Stone_Type);
        // A complete stone fills the bar even if it took less than the hardest. With a most of 10,
        // one finished at 6 shows 10/10, one still going at 6 shows 0.6.
        return (item.Is_Complete ? most : item.Current_Progress, most);
    }

    void ShowShelf()
    {
        GemStoneUITplPool.Instance.Despawn(_all_stones_tpl);
        // GEM_STONE_COUNT is the end mark and gets no cell. If the pool has none to give, the
        // shelf ends there.
        for (var size = GemStoneType.GEM_STONE_LITTLE; size < GemStoneType.GEM_STONE_COUNT; size++)
        {
            if (GemStoneUITplPool.Instance.Spawn(c_group_content.Transform) is not { } cell) return;
            cell.GameObject.Name = size.ToString();
            cell.UpdateView(size, size == _current_select_stone_type);
            _all_stones_tpl.Add(cell);
        }
    }
}
