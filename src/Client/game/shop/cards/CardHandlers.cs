/*
 * Passes card records from the server to the managers that keep them. Three handlers take the
 * lists of a user data sync, and one takes a single pushed packet. The common card can arrive
 * either way and ends in the same Unpack.
 */
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

[UserDataSyncHandler(typeof(MsgUserCardPrivilegeInfoV104))]
public sealed class UseCardPrivilegeDataSyncHandler : UserDataSyncHandlerBase<MsgUserCardPrivilegeInfoV104>
{
    protected override void Commit(List<MsgUserCardPrivilegeInfoV104> records) => CardPrivilegeManager.Instance.SyncData(records);
}

[UserDataSyncHandler(typeof(MsgUserCardIronsmithWeekly))]
public sealed class UserIronSmithSyncHandler : UserDataSyncHandlerBase<MsgUserCardIronsmithWeekly>
{
    protected override void Commit(List<MsgUserCardIronsmithWeekly> records)
    {
        // An empty list leaves the manager's last record in place; records after the first are not
        // read.
        if (records is [var first, ..]) CardIronsmithWeeklyManager.Instance.UnpackData(first);
    }
}

[UserDataSyncHandler(typeof(MsgUserCardCommon))]
public sealed class UseCardCommonSyncHandler : UserDataSyncHandlerBase<MsgUserCardCommon>
{
    protected override void Commit(List<MsgUserCardCommon> records)
    {
        if (records is [var first, ..]) CardCommonManager.Instance.Unpack(first);
    }
}

[ProcHandler(ProcDefination.CardCommonUpdate)]
public sealed class UserFishMonthCardHandler : IProcHandler
{
    public void Handle(NetData packet) => CardCommonManager.Instance.Unpack(NetUtils.ReadMessage<MsgUserCardCommon>(packet));
}
