using System;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>A member of the player's guild. The strongest sorts first, whoever has no details last.</summary>
public sealed class GuildMember : IComparable<GuildMember>
{
    const int HOUR = GameConst.HOUR_SECONDS, DAY = GameConst.DAY_SECONDS, MONTH = 30 * DAY, YEAR = 365 * DAY;

    public GuildMember(MsgGuildUser msg) => Unpack(msg);

    public string Uid { get; private set; } = "";
    public OtherUserBasicInfo? Info { get; private set; }
    /// <summary>A smaller number is a higher post.</summary>
    public GuildRole Role { get; set; }
    public int Server_Id { get; private set; }
    public long Today_Cntrb { get; private set; }
    public long All_Cntrb { get; private set; }

    public void Unpack(MsgGuildUser msg)
    {
        (Uid, Role, Server_Id, Today_Cntrb, All_Cntrb) = (msg.uid, msg.role, msg.server_id, msg.today_cntrb, msg.all_cntrb);
        if (msg.info is null) return;
        if (Info is null) Info = new(msg.info, Uid == User.Instance.Uid);
        else Info.Unpack(msg.info);
    }

    public int CompareTo(GuildMember? other) => Nullable.Compare(other?.Info?.Fight_Value, Info?.Fight_Value);

    public bool IsOnline() => Info is not null && Info.Last_Offline_Time < Info.Last_Login_Time;

    public string GetOfflineString() => Info is null ? "" : (TimeUtil.Now - Info.Last_Offline_Time) switch
    {
        < HOUR => Lang.Get("USER_OFFLINE_MINUTE_TEXT"),
        < DAY and var away => Lang.Get("USER_OFFLINE_HOUR_TEXT", "{param}", away / HOUR),
        < MONTH and var away => Lang.Get("USER_OFFLINE_DAY_TEXT", "{param}", away / DAY),
        < YEAR and var away => Lang.Get("USER_OFFLINE_MONTH_TEXT", "{param}", away / MONTH),
        var away => Lang.Get("USER_OFFLINE_YEAR_TEXT", "{param}", away / YEAR),
    };

    public bool CanBeImpeached() =>
        Role == GuildRole.CHAIRMAN && Info is not null && !IsOnline() && Info.Last_Offline_Time + GameConst.GUILD_IMPEACH_INTERVAL_DAY * DAY < TimeUtil.Now;

    public void SetOnlineStateData(int is_login, int time) => Info?.SetOnlineStateData(is_login, time);
}
