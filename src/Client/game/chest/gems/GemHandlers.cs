/*
 * Passes synced gem and gem stone records on to UserGemManager. There is one handler per message
 * type, and each Commit hands over its whole list unchanged.
 */
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using Vantrel;

[UserDataSyncHandler(typeof(MsgUserGem))]
public sealed class UseGemDataSyncHandler : UserDataSyncHandlerBase<MsgUserGem>
{
    protected override void Commit(List<MsgUserGem> records) => UserGemManager.Instance.SyncGems(records);
}

[UserDataSyncHandler(typeof(MsgUserGemStone))]
public sealed class UseGemStoneDataSyncHandler : UserDataSyncHandlerBase<MsgUserGemStone>
{
    protected override void Commit(List<MsgUserGemStone> records) => UserGemManager.Instance.UpdateGemStones(records);
}
