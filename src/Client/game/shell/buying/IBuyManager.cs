using System;
using ProtobufLibrary;
using ServerCommon;

/// <summary>A game singleton that sells store products. It joins the router by naming its pay types in <see cref="BuysAttribute"/>.</summary>
public interface IBuyManager
{
    /// <summary>True starts the purchase; false while one of its own is in flight (<see cref="PurchaseGuard"/>).</summary>
    bool OnBuyStart(IapProductConfig config, string gift_id);

    /// <summary>The server has delivered, perhaps an order of an earlier run.</summary>
    void OnBuySucc(MsgBuyResult result);

    /// <summary>Failed, cancelled, or nobody knows yet.</summary>
    void OnBuyFail(IapProductConfig config, string gift_id);
}

[AttributeUsage(AttributeTargets.Class)]
public sealed class BuysAttribute(params PayType[] types) : Attribute
{
    public PayType[] Types => types;
}
