/*
 * Passes the server's confirmation first to the till, which stops repeating the order, then to
 * BuyManager for its shop.
 */
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

[ProcHandler(ProcDefination.BuySucc)]
public sealed class UserBuySuccHandler : IProcHandler
{
    public void Handle(NetData packet)
    {
        if (NetUtils.ReadMessage<MsgBuyResult>(packet) is not { } result) return;
        Till.Instance.Confirm(result.iap_id);
        BuyManager.Instance.OnBuySucc(result);
    }
}
