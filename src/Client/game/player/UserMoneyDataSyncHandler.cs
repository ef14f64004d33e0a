/*
 * Hands pushed money records to UserMoneyManager.UpdateMoneys, which stores each new total and
 * announces it.
 */
using System.Collections.Generic;
using ProtobufLibrary;
using Vantrel;

[UserDataSyncHandler(typeof(MsgUserMoney))]
public sealed class UserMoneyDataSyncHandler : UserDataSyncHandlerBase<MsgUserMoney>
{
    protected override void Commit(List<MsgUserMoney> records) => UserMoneyManager.Instance.UpdateMoneys(records);
}
