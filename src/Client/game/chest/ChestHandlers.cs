/*
 * Reads the chest's state from the server's packet and hands it to UserChestManager, which keeps
 * it.
 */
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The chest has grown by itself.</summary>
[ProcHandler(ProcDefination.UserChestLevel)]
public sealed class UserChestHandler : IProcHandler
{
    public void Handle(NetData packet) => UserChestManager.Instance.UpdateChest(NetUtils.ReadMessage<MsgUserChest>(packet));
}
