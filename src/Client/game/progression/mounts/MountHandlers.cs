/*
 * Brings mount records from the server into UserMountManager: a push is stored without an event,
 * while a data sync touches known mounts only and then raises MOUNT_ATTR_CHANGE.
 */
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

[ProcHandler(ProcDefination.MountCanUnlockInfoPush)]
public sealed class MountPushHandler : IProcHandler
{
    public void Handle(NetData packet) => UserMountManager.Instance.UnpackChangedMountInfos(NetUtils.ReadMessage<MsgMountInfos>(packet));
}

[UserDataSyncHandler(typeof(MsgMountInfo))]
public sealed class UserMountDataSyncHandler : UserDataSyncHandlerBase<MsgMountInfo>
{
    protected override void Commit(List<MsgMountInfo> records) => UserMountManager.Instance.UpdateMountInfo(records);
}
