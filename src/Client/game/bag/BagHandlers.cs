/*
 * Passes bag stacks from the data sync to BagManager, which merges them by sign.
 */
using System.Collections.Generic;
using ProtobufLibrary;
using Vantrel;

[UserDataSyncHandler(typeof(MsgBagItem))]
public sealed class UserBagDataSyncHandler : UserDataSyncHandlerBase<MsgBagItem>
{
    protected override void Commit(List<MsgBagItem> records) => BagManager.Instance.SyncBagItem(records);
}
