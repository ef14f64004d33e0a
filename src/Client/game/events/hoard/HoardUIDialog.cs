/*
 * Shows a hoard as one row per day, with the prices of the two passes above what they unlock.
 * HoardManager holds the data, and each HOARD_VIEW_UPDATE returns the rows to their pool and draws
 * them again. The list is scrolled to today once, on opening, so a later redraw does not call for
 * another jump. NewbieHoardUIDialog differs in the pool its rows come from.
 */
using System.Collections.Generic;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using UIBinderGenerator;

/// <summary>A path of day stones beside three columns of prizes. It stays open past the festival's end.</summary>
public partial class HoardUIDialog : HoardUIDialogGen
{
    /// <summary>Days that stand above today when the dialog opens.</summary>
    const int DAYS_ABOVE = 2;

    /// <summary>
    /// Open to subclasses, which must return these rows to the pool they took them from.
    /// </summary>
    protected readonly List<HoardRewardListUITpl> _hoard_reward_list_ui_tpls = [];
    int _sub_festivity_id;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        _sub_festivity_id = (param as FestivityParam)?.id ?? 0;
        c_text_title.Text = SubFestivityConfig.Get(_sub_festivity_id)?.name ?? "";
        ListenWhileShown(ClientEventDef.HOARD_VIEW_UPDATE, _ => _UpdateView());
        _UpdateView();
        // Must follow _UpdateView, as it measures the rows that have been drawn.
        ScrollToToday();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        _DespawnItem();
    }

    protected override void _OnClickbutton_silver() => Buy(HoardPassType.SILVER);

    protected override void _OnClickbutton_gold() => Buy(HoardPassType.GOLD);

    /// <summary>
    /// Overridden together with _DespawnItem, so that rows go back to the pool they came from.
    /// </summary>
    protected virtual HoardRewardListUITpl? _GetItem() => HoardRewardListUITplPool.Instance.Spawn(c_content_list.Transform);

    protected virtual void _DespawnItem() => HoardRewardListUITplPool.Instance.Despawn(_hoard_reward_list_ui_tpls);

    /// <summary>
    /// The buy button and the label of a held pass take turns: one is shown exactly when the other
    /// is not.
    /// </summary>
    static void ShowHeld(bool held, Button buy, TextGraphic yours)
    {
        buy.GameObject.SetActiveIfNeeded(!held);
        yours.GameObject.SetActiveIfNeeded(held);
    }

    void Buy(HoardPassType type)
    {
        PlayClick();
        HoardManager.Instance.UnlockPass(_sub_festivity_id, type);
    }

    void _UpdateView()
    {
        // Prices come from config alone, so they are drawn even before the hoard's data is there.
        ShowPrice(HoardPassType.SILVER, c_text_silver_price);
        ShowPrice(HoardPassType.GOLD, c_text_gold_price);
        if (HoardManager.Instance.GetMsgHoard(_sub_festivity_id) is not { } hoard || HoardConfig.Manager.GetHoardConfigList(_sub_festivity_id) is not { } days) return;
        ShowDays(hoard, days);
        ShowHeld(hoard.silver_unlock == 1, c_button_silver, c_text_silver_unlock);
        ShowHeld(hoard.gold_unlock == 1, c_button_gold, c_text_gold_unlock);
    }

    void ShowPrice(HoardPassType type, TextGraphic label)
    {
        // Without a pass row or a product the label keeps its text.
        if (IapHoardConfig.Manager.GetIapHoardConfig(_sub_festivity_id, type) is { } pass && IapProductConfig.Get(pass.iap_id) is { } product) label.Text = product.GetPriceText();
    }

    void ShowDays(MsgHoard hoard, List<HoardConfig> days)
    {
        _DespawnItem();
        foreach (var day in days)
        {
            if (_GetItem() is not { } row) return;
            // Pooled rows come back in any position; this keeps the days in order.
            row.Transform.ToLast();
            row.UpdateView(day, hoard, day == days[^1]);
            _hoard_reward_list_ui_tpls.Add(row);
        }
    }

    void ScrollToToday()
    {
        if (_hoard_reward_list_ui_tpls is not [var row, ..]) return;
        // Rows have only just been added, so the layout is rebuilt before heights are read.
        c_content_list.RectTransform.RebuildNow();
        // How many rows do not fit: 14 rows in a view six rows high leave 8.
        var out_of_sight = _hoard_reward_list_ui_tpls.Count - c_scrollview_list.Viewport.Height / ((RectTransform)row.Transform).Height;
        // On day 5 this is 2, the rows to be scrolled past. Without a festival day 1 is assumed,
        // which leads to the top.
        var above = (HoardManager.GetToday(_sub_festivity_id) ?? 1) - 1 - DAYS_ABOVE;
        c_scrollview_list.StopMotion();
        // Position 1 is the top and 0 the bottom. With 2 rows above and 8 out of sight it becomes
        // 0.75; on day 1 the -2 is clamped and gives 1. The lower bound of 1 keeps a list that
        // fits from dividing by zero or less.
        c_scrollview_list.Position = new(0, 1 - float.Clamp(above / float.Max(1, out_of_sight), 0, 1));
    }
}

public sealed partial class NewbieHoardUIDialog : HoardUIDialog
{
    protected override HoardRewardListUITpl? _GetItem() => NewbieHoardRewardListUITplPool.Instance.Spawn(c_content_list.Transform);

    protected override void _DespawnItem()
    {
        // Rows go back one by one as game objects, because the list is typed for the base row and
        // not for this pool's own.
        foreach (var row in _hoard_reward_list_ui_tpls) NewbieHoardRewardListUITplPool.Instance.Despawn(row.GameObject);
        _hoard_reward_list_ui_tpls.Clear();
    }
}
