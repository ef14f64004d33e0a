/*
 * Reads the message about a newly unlocked look and passes it to UserEquipmentManager, which
 * records it and raises any events.
 */
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>A look of equipment was unlocked.</summary>
[ProcHandler(ProcDefination.EquipmentNewTrans)]
public sealed class UserEquipmentTransHandler : IProcHandler
{
    public void Handle(NetData packet) => UserEquipmentManager.Instance.HandleTransNotify(NetUtils.ReadMessage<MsgUserEquipmentNewTrans>(packet));
}
