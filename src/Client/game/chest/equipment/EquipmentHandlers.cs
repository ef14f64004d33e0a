using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>A special piece has arrived. It comes before everything that chests give.</summary>
[ProcHandler(ProcDefination.EquipmentSpecial)]
public sealed class UserEquipmentSpecialHandler : IProcHandler
{
    public void Handle(NetData packet)
    {
        UserChestManager.Instance.StopDelegate();
        UserEquipmentManager.Instance.GetSpecialEquipmentSuccess(NetUtils.ReadMessage<MsgUserSpecialEquipment>(packet));
    }
}

/// <summary>A look of equipment was unlocked.</summary>
[ProcHandler(ProcDefination.EquipmentNewTrans)]
public sealed class UserEquipmentTransHandler : IProcHandler
{
    public void Handle(NetData packet) => UserEquipmentManager.Instance.HandleTransNotify(NetUtils.ReadMessage<MsgUserEquipmentNewTrans>(packet));
}
