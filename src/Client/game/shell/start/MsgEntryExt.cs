using System;
using ProtobufLibrary;
using ServerCommon;

public static class MsgEntryExt
{
    public static bool IsStop(this MsgEntry entry) => entry.server_state == (int)ServerState.Stop;

    public static bool CanEnter(this MsgEntry entry) => !entry.IsStop() && TimeUtil.Now >= entry.open_time;

    /// <summary>A new server is new for a while only.</summary>
    public static ServerState GetServerState(this MsgEntry entry) => (ServerState)entry.server_state switch
    {
        ServerState.Stop => ServerState.Stop,
        ServerState.New when TimeUtil.Now <= entry.show_new_time => ServerState.New,
        _ => ServerState.Hot,
    };
}

/// <summary>The player's characters. What is known of the present one is newer than the list.</summary>
public static class MsgPassportUserExt
{
    public static int GetLastOfflineTime(this MsgPassportUser user) => IsPresent(user) ? TimeUtil.Now : Math.Max(user.last_offline_time, user.last_login_time);

    public static int GetLevel(this MsgPassportUser user) => IsPresent(user) ? User.Instance.Level : user.level;

    public static string GetName(this MsgPassportUser user) => IsPresent(user) ? User.Instance.Name : user.name;

    static bool IsPresent(MsgPassportUser user) => user.entry_id == User.Instance.Entry_Id && user.uid == User.Instance.Uid;
}

public static class MsgPassportStopExt
{
    /// <summary>Whether the ban is in force.</summary>
    public static bool IfStop(this MsgPassportStop stop) => stop.start_time < TimeUtil.Now && TimeUtil.Now < stop.end_time;
}
