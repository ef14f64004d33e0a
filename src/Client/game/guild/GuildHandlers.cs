/*
 * Turns server pushes about the guild, its members' online state and its chat into calls on
 * GuildManager, which updates its state. Each handler reads one message type and puts a default in
 * place of a null result, so the Dispatch methods are not handed null.
 */
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

[ProcHandler(ProcDefination.GuildRequestCountChange)]
public sealed class UserGuildRequestHandler : IProcHandler
{
    /// <summary>
    /// The count replaces the stored one and is not added to it, so a null message sets it to 0.
    /// </summary>
    public void Handle(NetData packet) => GuildManager.Instance.DispatchGuildRequestCount(NetUtils.ReadMessage<MsgGuildSyncCount>(packet)?.count ?? 0);
}

[ProcHandler(ProcDefination.GuildMemberCountChange)]
public sealed class UserGuildMemberCountHandler : IProcHandler
{
    public void Handle(NetData packet) => GuildManager.Instance.DispatchGuildMemberCount(NetUtils.ReadMessage<MsgGuildSyncCount>(packet)?.count ?? 0);
}

[ProcHandler(ProcDefination.GuildUserRoleChange)]
public sealed class UserGuildRoleChangeHandler : IProcHandler
{
    /// <summary>
    /// A null message gives NONE, the same role that Leave sets.
    /// </summary>
    public void Handle(NetData packet) => GuildManager.Instance.DispatchUserGuildRole(NetUtils.ReadMessage<MsgGuildSyncRole>(packet)?.role ?? GuildRole.NONE);
}

[ProcHandler(ProcDefination.GuildExpChange)]
public sealed class UserGuildExpChangeHandler : IProcHandler
{
    public void Handle(NetData packet) => GuildManager.Instance.DispatchUserGuildExp(NetUtils.ReadMessage<MsgGuildSyncExp>(packet) ?? new());
}

[ProcHandler(ProcDefination.User_Change_Online_State)]
public sealed class UserChangeOnlineStateHandler : IProcHandler
{
    public void Handle(NetData packet) => GuildManager.Instance.DispatchUserOnlineStateData(NetUtils.ReadMessage<MsgOnlineStateChangeData>(packet) ?? new());
}

[ProcHandler(ProcDefination.ChatMessage)]
public sealed class UserChatDispathcHandler : IProcHandler
{
    /// <summary>
    /// Lines for other channels are dropped in DispatchChatMsg.
    /// </summary>
    public void Handle(NetData packet) => GuildManager.Instance.DispatchChatMsg(NetUtils.ReadMessage<MsgChatChannelChanged>(packet) ?? new());
}
