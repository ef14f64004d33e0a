using ProtobufLibrary;
using ServerCommon;

/// <summary>A member or an applicant, as a row shows him.</summary>
public sealed class OtherUserBasicInfo
{
    readonly bool _is_self;

    public OtherUserBasicInfo(MsgUserBasicInfo msg, bool is_self)
    {
        _is_self = is_self;
        Unpack(msg);
    }

    public string Name { get; private set; } = "";
    public int Level { get; private set; }
    public int Vip_Level { get; private set; }
    public long Fight_Value { get; private set; }
    public string Face { get; private set; } = "";
    public int Face_Frame_Id { get; private set; }
    public int Last_Login_Time { get; private set; }
    public int Last_Offline_Time { get; private set; }
    public int Entry_Id { get; private set; }
    public int Chapter_Id { get; private set; }
    public string Guild_Name { get; private set; } = "";

    public void Unpack(MsgUserBasicInfo msg)
    {
        (Name, Level, Vip_Level, Face, Face_Frame_Id) = (msg.name, msg.level, msg.vip_level, msg.face, msg.face_frame_id);
        (Last_Login_Time, Last_Offline_Time) = (msg.last_login_time, msg.last_offline_time);
        (Entry_Id, Chapter_Id, Guild_Name) = (msg.entry_id, msg.chapter_id, msg.guild_name);
        Fight_Value = _is_self ? User.Instance.Fight_Power : msg.fight_value;
    }

    /// <summary>Opens all that can be seen of him.</summary>
    public void View(string uid) => CheckUserManager.Instance.OpenCheckUserDataDialog(uid, Level, NpcType.NONE);

    public void SetOnlineStateData(int is_login, int time)
    {
        if (is_login != 0) Last_Login_Time = time;
        else Last_Offline_Time = time;
    }
}
