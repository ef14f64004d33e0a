using System.Collections.Generic;
using ProtobufLibrary;
using Vantrel;

/// <summary>The bag has records of its own; these say nothing new.</summary>
[UserDataSyncHandler(typeof(MsgUserGoods))]
public sealed class UserGoodsDataSyncHandler : UserDataSyncHandlerBase<MsgUserGoods>
{
    protected override void Commit(List<MsgUserGoods> records) { }
}
