using System.Collections.Generic;
using ProtobufLibrary;
using Vantrel;

/// <summary>After a sale whose answer tells only of the fish that came in its place.</summary>
[UserDataSyncHandler(typeof(MsgUserFishRecord))]
public sealed class UserFishRecordSyncHandler : UserDataSyncHandlerBase<MsgUserFishRecord>
{
    protected override void Commit(List<MsgUserFishRecord> records) => records.ForEach(FishManager.Instance.Fish_Record.Unpack);
}

[UserDataSyncHandler(typeof(MsgUserFishInfo))]
public sealed class UserFishInfoSyncHandler : UserDataSyncHandlerBase<MsgUserFishInfo>
{
    protected override void Commit(List<MsgUserFishInfo> records)
    {
        if (records is [var first, ..]) FishManager.Instance.Fish_Info.Unpack(first);
    }
}
