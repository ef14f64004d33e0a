/*
 * Passes the server's pushes about finished tasks to the managers that keep those tasks. The first
 * two read the packet into a message and hand it on.
 */
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

[ProcHandler(ProcDefination.NerServerActTaskFinish)]
public sealed class UserNsTaskHandler : IProcHandler
{
    public void Handle(NetData packet) => NewServerActManager.Instance.OnTaskFinish(NetUtils.ReadMessage<MsgNewServerActUserTask>(packet));
}

[ProcHandler(ProcDefination.PartnerAdventureTaskFinish)]
public sealed class UserTaskHandler : IProcHandler
{
    public void Handle(NetData packet) => PartnerAdventureManager.Instance.OnTaskFinish(NetUtils.ReadMessage<MsgPartnerAdventureTask>(packet));
}

[ProcHandler(ProcDefination.CommonSummonActivityRelicWishTaskFinish)]
public sealed class UserCommonSummonActivityTaskHandler : IProcHandler
{
    /// <summary>
    /// The packet is not read, so the manager is told only that something has finished.
    /// </summary>
    public void Handle(NetData packet) => CommonSummonActivityRelicWishManager.Instance.OnTaskFinish();
}
