/*
 * Numbered states and message ids for sign-in, servers and notify nodes.
 */
namespace ServerCommon;

public enum AppUpdateStatus { None = 0, ForceDownloadApp = 1, TipsToChooseDownloadApp = 2 }

public enum NotifyNodeType { None = 0, TCP = 1, KCP = 2 }

public enum NotifyProc
{
    NOTIFY_PROC_DISPATCH_ONE_USER = 10001,
    NOTIFY_PROC_DISPATCH_ONE_SERVER = 10002,
    NOTIFY_PROC_DISPATCH_ALL_SERVER = 10003,
    NOTIFY_PROC_DISPATCH_USERS = 10004,
    NOTIFY_PROC_REGIST_UID = 10005,
    NOTIFY_PROC_UNREGIST_UID = 10006,
    NOTIFY_PROC_NODE_CONNECT = 10007,
    NOTIFY_PROC_NODE_CLOSE = 10008,
    NOTIFY_PROC_CHECK_NODE_ID = 10009,
    /// <summary>
    /// The client numbers start at 5001, below the 10001 to 10009 block, so declaration order is
    /// not numeric order.
    /// </summary>
    NOTIFY_NODE_CLIENT_VERIFY = 5001,
    NOTIFY_NODE_CLIENT_HEART_BEAT = 5002,
}

public enum OfflineType { None = 0, ServerStop = 1, PassportStop = 2 }

/// <summary>
/// An unset value is 0 and so reads as Stop, not as unknown.
/// </summary>
public enum ServerState { Stop = 0, Hot = 1, New = 2 }

public enum ServerType { Official = 0, WhiteList = 1, Review = 2, Wait = 3 }

public enum UserSettingType { AutoFire = 1, AdventureCompeleteHide = 2 }
