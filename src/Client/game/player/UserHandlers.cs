/*
 * Takes the user records that the server pushes, one handler for the message type named in its
 * attribute. Experience goes to User and money to UserMoneyManager, which store the values and
 * send the events. Goods and VIP experience have a handler too, but its empty Commit drops the
 * records.
 */
using System.Collections.Generic;
using ProtobufLibrary;
using Vantrel;

[UserDataSyncHandler(typeof(MsgUserExp))]
public sealed class UserExpDataSyncHandler : UserDataSyncHandlerBase<MsgUserExp>
{
    protected override void Commit(List<MsgUserExp> records) => User.Instance.UpdateExps(records);
}

[UserDataSyncHandler(typeof(MsgUserMoney))]
public sealed class UserMoneyDataSyncHandler : UserDataSyncHandlerBase<MsgUserMoney>
{
    protected override void Commit(List<MsgUserMoney> records) => UserMoneyManager.Instance.UpdateMoneys(records);
}

/// <summary>The bag has records of its own; these say nothing new.</summary>
[UserDataSyncHandler(typeof(MsgUserGoods))]
public sealed class UserGoodsDataSyncHandler : UserDataSyncHandlerBase<MsgUserGoods>
{
    protected override void Commit(List<MsgUserGoods> records) { }
}

/// <summary>The game shows no such levels.</summary>
[UserDataSyncHandler(typeof(MsgUserVipExp))]
public sealed class UserVipExpDataSyncHandler : UserDataSyncHandlerBase<MsgUserVipExp>
{
    protected override void Commit(List<MsgUserVipExp> records) { }
}
