/*
 * Passes server pushes about guild help, tasks and welfare on to GuildManager. The help and task
 * handlers hand over the result of ReadMessage as it is, null included, so the null case belongs
 * to the methods they call. The welfare handler passes only a number, with 0 for a null message.
 */
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

[ProcHandler(ProcDefination.GuildAccelerateCountChange)]
public sealed class UserGuildAccelerateCountHandler : IProcHandler
{
    public void Handle(NetData packet) => GuildManager.Instance.DispatchGuildAccelerateAddOrRemove(NetUtils.ReadMessage<MsgGuildAccelerateAddOrRemove>(packet));
}

[ProcHandler(ProcDefination.GuildAccelerateMaxProgress)]
public sealed class UserGuildAccelerateMaxProgressHandler : IProcHandler
{
    public void Handle(NetData packet) => GuildManager.Instance.DispatchGuildAccelerateProgressMax(NetUtils.ReadMessage<MsgGuildAccelerateEachother>(packet));
}

[ProcHandler(ProcDefination.Guild_Sync_Accelerate_Finsh_Time)]
public sealed class UserGuildAccelerateFinshTimeHandler : IProcHandler
{
    public void Handle(NetData packet) => GuildManager.Instance.DispatchUserAccelerateFinshTime(NetUtils.ReadMessage<MsgSyncGuildAccelerateFinshTime>(packet));
}

[ProcHandler(ProcDefination.GuildTaskFinsh)]
public sealed class UserGuildTaskFinshHandler : IProcHandler
{
    public void Handle(NetData packet) => GuildManager.Instance.DispatchGuildTaskFinsh(NetUtils.ReadMessage<MsgGuildTask>(packet));
}

/// <summary>
/// Reads the same message type as the request and member count pushes; only the id in this
/// attribute tells them apart.
/// </summary>
[ProcHandler(ProcDefination.GuildAddWelfare)]
public sealed class UserGuildAddWelfareHandler : IProcHandler
{
    public void Handle(NetData packet) => GuildManager.Instance.OnSyncWelfareAdd(NetUtils.ReadMessage<MsgGuildSyncCount>(packet)?.count ?? 0);
}
