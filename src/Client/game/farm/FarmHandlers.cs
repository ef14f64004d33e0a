/*
 * Passes farm data pushed by the server on to the managers that hold it. Two handlers read one
 * message from a packet; the two sync handlers get lists of typed records through Commit. Nothing
 * is kept here: storing and raising events is left to the managers.
 */
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The farm's record has changed by itself: a level-up, help, or the power.</summary>
[ProcHandler(ProcDefination.FarmLevelUpgradeFinish)]
public sealed class UserFarmLevelUpgradeFinishHandler : IProcHandler
{
    public void Handle(NetData packet) => FarmManager.Instance.OnUpgradeInfoChange(NetUtils.ReadMessage<MsgUserFarmInfo>(packet));
}

[ProcHandler(ProcDefination.UserFarmBaseInfo)]
public sealed class UserFarmBaseInfoHandler : IProcHandler
{
    public void Handle(NetData packet) => UserBaseFarmInfoManager.Instance.UpdateInfo(NetUtils.ReadMessage<MsgUserFarmBaseInfo>(packet));
}

/// <summary>Somebody else has sent sprites to a land, or a new crop stands on it.</summary>
[UserDataSyncHandler(typeof(MsgUserFarmCropAndCollect))]
public sealed class UserFarmLandSyncHandler : UserDataSyncHandlerBase<MsgUserFarmCropAndCollect>
{
    protected override void Commit(List<MsgUserFarmCropAndCollect> records)
    {
        foreach (var record in records)
        {
            // The crop goes first: storing it drops a finished contest from its land, which in the
            // other order could be the one that came with this record.
            if (record.crop is { } crop) FarmManager.Instance.OnCropNews(crop);
            if (record.crop_collect is not { } collect) continue;
            if (collect.owner_uid == FarmManager.Instance.GetUid()) FarmManager.Instance.OnCollectNews(collect);
            else FarmNeighborManager.Instance.Visit_Neighbor.OnCollectNews(collect);
        }
    }
}

[UserDataSyncHandler(typeof(MsgUserFarmResource))]
public sealed class UserFarmResourceDataSyncHandler : UserDataSyncHandlerBase<MsgUserFarmResource>
{
    protected override void Commit(List<MsgUserFarmResource> records) => UserFarmResourceManager.Instance.UpdateResources(records);
}
