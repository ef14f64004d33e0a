/*
 * Takes the server's pushed list of day prizes, which replaces the stored one, and announces it. A
 * pull follows if one has been answered before.
 */
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

[ProcHandler(ProcDefination.ChargeAdditionUpdate)]
public sealed class UserChargeAdditionHandler : IProcHandler
{
    public void Handle(NetData packet)
    {
        ChargeAdditionManager.Instance.Unpack(NetUtils.ReadMessage<MsgUserChargeAdditionInfoList>(packet));
        ClientEventManager.Instance.Update(ClientEventDef.CHARGE_ADDTION_UPDATE_ITEM_REWARD, null);
        if (ChargeAdditionManager.Instance.Is_Initialized) GameService.Insist(() => ChargeAdditionManager.Instance.PullData(null)); // the points have no push of their own
    }
}
