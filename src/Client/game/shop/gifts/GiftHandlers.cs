/*
 * Passes two server pushes on to their managers: each handler decodes its packet and hands the
 * message over, and the managers ignore a null one.
 */
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

[ProcHandler(ProcDefination.CustomGiftTrigger)]
public sealed class CustomGiftHandler : IProcHandler
{
    public void Handle(NetData packet) => CustomGiftManager.Instance.OnTrigger(NetUtils.ReadMessage<MsgCustomGiftTrigger>(packet));
}

[ProcHandler(ProcDefination.GiftOnline)]
public sealed class UserGiftOnlineHandler : IProcHandler
{
    public void Handle(NetData packet) => GiftOnlineManager.Instance.SetGiftOnline(NetUtils.ReadMessage<MsgUserGiftOnline>(packet));
}
