using System.Collections.Generic;
using ProtobufLibrary;
using Vantrel;

/// <summary>The game shows no such levels.</summary>
[UserDataSyncHandler(typeof(MsgUserVipExp))]
public sealed class UserVipExpDataSyncHandler : UserDataSyncHandlerBase<MsgUserVipExp>
{
    protected override void Commit(List<MsgUserVipExp> records) { }
}
