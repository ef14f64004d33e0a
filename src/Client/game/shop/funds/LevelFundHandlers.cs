/*
 * Hands the first fund record of a sync to LevelFundManager; an empty list changes nothing.
 */
using System.Collections.Generic;
using ProtobufLibrary;
using Vantrel;

[UserDataSyncHandler(typeof(MsgLevelFund))]
public sealed class UserLevelFundSyncHandler : UserDataSyncHandlerBase<MsgLevelFund>
{
    protected override void Commit(List<MsgLevelFund> records)
    {
        if (records is [var first, ..]) LevelFundManager.Instance.UnpackLevelFundData(first);
    }
}
