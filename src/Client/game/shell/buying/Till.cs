using Corvel;
using Engine;
using ServerCommon;
using Vantrel;

/// <summary>
/// Stands in for a store, and charges nothing. It holds one order, from Buy until the server's confirmation or refusal, and posts it
/// again and again until then, also after a new start: the server delivers each order once.
/// </summary>
public sealed class Till : Singleton<Till>
{
    const string TIMER = "TILL_REPEAT";
    const float REPEAT_SECONDS = 5;

    OrderExtension? _order;
    bool _is_posting;
    /// <summary>Seconds since the last post for which a confirmation could have arrived.</summary>
    float _waited;

    public TillSheet? Sheet { get; private set; }
    public bool Holds_Order => _order is not null;

    /// <summary>Asks the player. Like a store it always reports, and never before this call has returned.</summary>
    public void Offer(string extension)
    {
        if (Sheet is null && _order is null && OrderExtension.Parse(extension) is { } order && IapProductConfig.Get(order.Iap_Id) is { } product
            && (Sheet = TillSheet.Open(product, buys => Decide(order, buys))) is not null) return;
        MainThread.Post(() => PlatformHelper.Instance?.OnBuyItemFail(extension));
    }

    /// <summary>After the sign-in: goes on with what an earlier run has left.</summary>
    public void TakeUp()
    {
        if (OrderFile.Read() is { } order) Hold(order);
    }

    /// <summary>The character leaves; his order waits in its file.</summary>
    public void Leave()
    {
        CloseSheet();
        Release();
    }

    public void Confirm(int iap_id)
    {
        if (_order?.Iap_Id == iap_id) Forget();
    }

    void Decide(OrderExtension order, bool buys)
    {
        CloseSheet();
        if (!buys) PlatformHelper.Instance?.OnBuyItemCancel(order.Text);
        else if (!OrderFile.Write(order)) PlatformHelper.Instance?.OnBuyItemFail(order.Text);
        else
        {
            Hold(order);
            Post(order, is_repeat: false);
        }
    }

    void CloseSheet()
    {
        Sheet.OrNull()?.GameObject.Destroy();
        Sheet = null;
    }

    void Hold(OrderExtension order)
    {
        _order = order;
        Scheduler.Instance?.RegisterUpdate(TIMER, RepeatWhenDue);
    }

    void Release()
    {
        (_order, _is_posting, _waited) = (null, false, 0);
        Scheduler.Instance?.Remove(TIMER);
    }

    void Forget()
    {
        OrderFile.Delete();
        Release();
    }

    /// <summary>Not while pushes can't arrive: their confirmations would queue up, and each would be celebrated.</summary>
    void RepeatWhenDue()
    {
        var listens = !_is_posting && NotifyService.Instance.IsSignedIn && UITemplate.Standing<MainUIScene>()?.IsShow() == true;
        _waited = listens ? _waited + Clock.RealDelta : 0;
        if (_waited >= REPEAT_SECONDS && _order is { } order) Post(order, is_repeat: true);
    }

    void Post(OrderExtension order, bool is_repeat)
    {
        (_is_posting, _waited) = (true, 0); // a lost answer may be known before the next frame
        GameService.ServerPost<bool>(ServerApi.SERVER_API_BUY_TEST,
            new() { ["order_id"] = order.Order_Id, ["productId"] = order.Product_Id, ["param"] = OrderExtension.ParamOf(order.Iap_Id, order.Gift_Id) },
            _ =>
            {
                if (order == _order) _is_posting = false;
                PlatformHelper.Instance?.OnBuyItemSuccess(order.Text);
            }, (code, _) => Fail(order, code, is_repeat), blockUI: !is_repeat);
    }

    /// <summary>False leaves the last word to the refusal's own text.</summary>
    bool Fail(OrderExtension order, ResultCode code, bool is_repeat)
    {
        if (order != _order) return true; // its confirmation was faster
        _is_posting = false;
        if (code.IsLost())
        {
            if (!is_repeat) PlatformHelper.Instance?.OnBuyItemUnknow(order.Text);
            return true;
        }
        Forget();
        PlatformHelper.Instance?.OnBuyItemFail(order.Text);
        return false;
    }
}
