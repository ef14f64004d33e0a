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

[UserDataSyncHandler(typeof(MsgUserFarmResource))]
public sealed class UserFarmResourceDataSyncHandler : UserDataSyncHandlerBase<MsgUserFarmResource>
{
    protected override void Commit(List<MsgUserFarmResource> records) => UserFarmResourceManager.Instance.UpdateResources(records);
}
