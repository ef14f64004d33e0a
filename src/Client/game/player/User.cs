using System.Collections.Generic;
using System.Globalization;
using ProtobufLibrary;
using Vantrel;

/// <summary>The signed-in player. Filled bit by bit while he signs in, kept up to date by the server.</summary>
public sealed class User : GameSingleton<User>, IGameSingleton
{
    public string Pid { get; set; } = "";
    public string Passport { get; set; } = "";
    public int Passport_Create_Time { get; set; }
    /// <summary>0: a visitor.</summary>
    public int Login_Type { get; set; }
    public int Server_Id { get; set; }
    public int Entry_Id { get; set; }
    public int Last_Entry_Id { get; set; }
    public string Entry_Name { get; set; } = "";
    /// <summary>Empty before anybody has signed in.</summary>
    public string Uid { get; set; } = "";
    public string Name { get; set; } = "";
    public int Level { get; set; } = 1;
    public int Entry_Open_Time;
    public int Create_Time { get; set; }
    public bool Is_Visitor { get; set; } = true;
    public string Token { get; set; } = "";
    /// <summary>Within the level.</summary>
    public long Exp { get; set; }
    public int Login_Days { get; set; }
    public int Rename_Times { get; set; }
    public bool Is_New { get; set; }
    /// <summary>Entry and player: what is kept on this machine for one character begins with it.</summary>
    public string Server_Uid { get; set; } = "";

    /// <summary>Comes before every other manager. The entry must be chosen already.</summary>
    public void Initialize(MsgUser? msg, bool is_new, long fight_power, int entry_open_time)
    {
        if (msg is not null) UnpackBaseInfo(msg);
        _fight_power = fight_power;
        Is_New = is_new;
        Entry_Open_Time = entry_open_time;
    }

    long _fight_power;

    public long Fight_Power => _fight_power;

    public string GetLocalSaveKey(string key_name) => $"{Server_Uid}_{key_name}";

    public void Clear()
    {
        Pid = Passport = Entry_Name = Uid = Name = Token = Server_Uid = "";
        Passport_Create_Time = Login_Type = Server_Id = Last_Entry_Id = Entry_Id = Entry_Open_Time = Create_Time = Login_Days = Rename_Times = 0;
        _fight_power = Exp = 0;
        Level = 1;
        Is_Visitor = true;
    }

    void UnpackBaseInfo(MsgUser msg)
    {
        Uid = msg.uid;
        Name = msg.name;
        Level = msg.level;
        Create_Time = msg.create_time;
        Exp = msg.exp;
        Login_Days = msg.login_days;
        Server_Uid = string.Create(CultureInfo.InvariantCulture, $"{Entry_Id}_{Uid}");
        Rename_Times = msg.rename_times;
    }
}
