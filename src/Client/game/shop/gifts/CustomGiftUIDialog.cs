/*
 * Shows the offers of CustomGiftManager one page at a time, with arrows, page dots, a countdown
 * and a buy button. Draw picks the page and rebuilds the dots, and ShowPage fills in a single
 * offer; turning a page calls ShowPage and only relights the dots. The dialog keeps no copy of the
 * list, so a change of offers must raise CUSTOM_GIFT_UPDATE, which draws again from the last offer
 * or closes the dialog when none is left. Items, dots and the model are released on hiding.
 */
using System;
using System.Collections.Generic;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>The gift packs on offer, one a page. It opens with the id of an offer, or on the last one.</summary>
public sealed partial class CustomGiftUIDialog : CustomGiftUIDialogGen
{
    const int PLAIN_MODEL = 1;

    readonly List<CommonItemUITpl> _item_list = [];
    readonly Dictionary<int, PageIndicatorUITpl> _page_indicators = [];

    int _page_index, _last_model_id;
    CustomGiftConfig? _config;
    string _default_gift_name = "";

    static List<CustomGiftConfig> Offers => CustomGiftManager.Instance.Config_List;

    protected override void OnAwake()
    {
        base.OnAwake();
        // Saved before ShowPage first overwrites the label, since an offer without a name of its
        // own falls back to this text.
        _default_gift_name = c_text_name.Text;
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // Hiding destroyed the model, so the remembered id must go too; otherwise reopening on the
        // same picture would return early from ShowModel and leave the panel empty.
        _last_model_id = 0;
        TickWhileShown(DrawTime);
        ListenWhileShown(ClientEventDef.CUSTOM_GIFT_UPDATE, _ => Draw(0));
        ListenWhileShown(ClientEventDef.CUSTOM_GIFT_BUY_STATE_CHANGE, id =>
        {
            // The event carries the id of one offer, and only the page that shows this offer has
            // to redraw its button.
            if (id as long? == _config?.Gift_Id) DrawBuyState();
        });
        Draw(param as long? ?? 0);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        CommonItemUITplPool.Instance.Despawn(_item_list);
        PageIndicatorUITplPool.Instance.Despawn(_page_indicators);
        c_panel_model.DestroyChildren();
    }

    protected override void _OnClickButton_prev() => Turn(-1);

    protected override void _OnClickButton_next() => Turn(1);

    protected override void _OnClickButton_buy()
    {
        PlayClick();
        if (_config is not null) CustomGiftManager.Instance.BuyGift(_config);
    }

    void Draw(long gift_id)
    {
        CustomGiftManager.Instance.ResetTriggerId(); // no offer that he sees here greets him later
        if (Offers.Count == 0)
        {
            CloseDialog();
            return;
        }
        // An id below 1 means the last offer: with three offers, 0 opens page 2. An id that is not
        // in the list gives -1, and the next line then keeps the previous page, cut to the new
        // length, so old page 4 of three offers becomes 2.
        var page = gift_id < 1 ? Offers.Count - 1 : Offers.FindIndex(x => x.Gift_Id == gift_id);
        ShowPage(page >= 0 ? page : Math.Min(_page_index, Offers.Count - 1));
        MakeDots();
    }

    void Turn(int step)
    {
        PlayClick();
        var page = _page_index + step;
        // The pages do not wrap round; a step past either end only clicks.
        if (page < 0 || page >= Offers.Count) return;
        ShowPage(page);
        SwitchDots();
    }

    /// <summary>
    /// The page must be a valid index into Offers. Draw and Turn both check this before they call.
    /// </summary>
    void ShowPage(int page)
    {
        (_page_index, _config) = (page, Offers[page]);
        c_text_name.Text = _config.Gift_Name == "" ? _default_gift_name : Lang.Get(_config.Gift_Name);
        c_text_diamond.Text = NumberText.Of(_config.Gift_Value);
        c_text_percent.Text = _config.Discount;
        c_text_price.Text = _config.GetIapConfig()?.GetPriceText() ?? "";
        ShowModel(_config.Bg_Id);
        GiftView.ShowItems(c_panel_reward.Transform, _item_list, _config.Thing_List);
        DrawBuyState();
        DrawTime();
    }

    void ShowModel(int id)
    {
        // Neighbouring offers may share a picture, and then the model stays as it is.
        if (id == _last_model_id) return;
        _last_model_id = id;
        c_panel_model.DestroyChildren();
        // The plain model is loaded only when the one asked for gives null.
        _ = Load(id) ?? Load(PLAIN_MODEL);

        GameObject? Load(int model) => PrefabLoadManager.Instance.LoadSync(PathUtils.GetPrefabPath($"CustomGift/Model/{model}"), c_panel_model);
    }

    void MakeDots()
    {
        PageIndicatorUITplPool.Instance.Despawn(_page_indicators);
        c_panel_page.GameObject.SetActiveIfNeeded(Offers.Count > 1);
        if (Offers.Count < 2) return;
        for (var i = 0; i < Offers.Count; i++)
        {
            // When the pool gives no dot, the row stays short and unlit until the next page turn
            // or redraw.
            if (PageIndicatorUITplPool.Instance.Spawn(c_panel_indicator.Transform) is not { } dot) return;
            dot.Transform.ToLast();
            dot.GameObject.Name = $"PageIndicator_{i}";
            _page_indicators[i] = dot;
        }
        SwitchDots();
    }

    void SwitchDots()
    {
        foreach (var (page, dot) in _page_indicators) dot.SwitchOnOff(page == _page_index);
    }

    /// <summary>Grey, but it still takes taps: the manager refuses a second order.</summary>
    void DrawBuyState()
    {
        if (_config is not null && CustomGiftManager.Instance.IsBuying(_config.Gift_Id)) UIGray.SetUIGrayAll(c_button_buy.Transform);
        else UIGray.RecoveryAll(c_button_buy.Transform);
    }

    void DrawTime()
    {
        // Runs on each tick and also from ShowPage, so a turned page does not show the time of the
        // offer before it.
        if (_config is not null) c_time_buy.Text = Countdown.WholeDaysOrClock(_config.End_Time - TimeUtil.Now);
    }
}
