/*
 * Hands pushed experience records to User.UpdateExps, which raises the level and sends the events.
 */
using System.Collections.Generic;
using ProtobufLibrary;
using Vantrel;

[UserDataSyncHandler(typeof(MsgUserExp))]
public sealed class UserExpDataSyncHandler : UserDataSyncHandlerBase<MsgUserExp>
{
    protected override void Commit(List<MsgUserExp> records) => User.Instance.UpdateExps(records);
}
