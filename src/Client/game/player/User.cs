using System;
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using Vantrel;

/// <summary>The signed-in player. Filled step by step on the way in, kept up to date by the server's pushes.</summary>
public sealed class User : GameSingleton<User>, IGameSingleton
{
    public string Pid { get; set; } = "";
    /// <summary>The account's name; whoever knows it can sign in.</summary>
    public string Passport { get; set; } = "";
    public int Passport_Create_Time { get; set; }
    /// <summary>0 is a visitor.</summary>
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
    /// <summary>"3_517": server entry and player.</summary>
    public string Server_Uid { get; set; } = "";

    public long Fight_Power { get; private set; }

    public void Initialize(MsgUser? msg, bool is_new, long fight_power, int entry_open_time)
    {
        if (msg is not null) _UnpackBaseInfo(msg);
        (Fight_Power, Is_New, Entry_Open_Time) = (fight_power, is_new, entry_open_time);
        ClientEventManager.Instance.Attach(ClientEventDef.GET_ADJUST_ID_SUCCESS, OnAdidBack);
    }

    public void UpdateLastPassport() => (Passport, Login_Type) = (GameGlobal.Last_Passport, GameGlobal.Last_Login_Type);

    /// <summary>Levels only rise, whatever order the records come in.</summary>
    public void UpdateExps(List<MsgUserExp>? exp_list)
    {
        var (old_level, is_exp_changed) = (Level, false);
        foreach (var record in exp_list ?? [])
        {
            is_exp_changed |= record.exp != Exp;
            Exp = record.exp;
            Level = Math.Max(Level, record.level);
        }
        if (Level != old_level)
        {
            ClientEventManager.Instance.Update(ClientEventDef.UPDATE_USER_LEVEL);
            PlatformHelper.sendGameEvent(DataTypeDef.TYPE_LEVEL_UP);
            TADataSubmitUtils.SendUserLevel();
        }
        if (is_exp_changed) ClientEventManager.Instance.Update(ClientEventDef.UPDATE_USER_EXP);
    }

    /// <summary>For settings that this player has on this server.</summary>
    public string GetLocalSaveKey(string key_name) => Server_Uid + "_" + key_name;

    /// <summary><see cref="Is_New"/> stays.</summary>
    public void Clear()
    {
        Pid = Passport = Entry_Name = Uid = Name = Token = Server_Uid = "";
        Passport_Create_Time = Login_Type = Server_Id = Last_Entry_Id = Entry_Id = Entry_Open_Time = Create_Time = Login_Days = Rename_Times = 0;
        Fight_Power = Exp = 0;
        Level = 1;
        Is_Visitor = true;
        ClientEventManager.Instance.Detach(ClientEventDef.GET_ADJUST_ID_SUCCESS, OnAdidBack);
    }

    void _UnpackBaseInfo(MsgUser msg)
    {
        (Uid, Name, Level, Create_Time, Exp) = (msg.uid, msg.name, msg.level, msg.create_time, msg.exp);
        (Login_Days, Rename_Times, Server_Uid) = (msg.login_days, msg.rename_times, $"{Entry_Id}_{msg.uid}");
    }

    static void OnAdidBack(object? obj)
    {
        if (obj is string { Length: > 0 } id) GameService.ServerPost(ServerApi.SERVER_API_USER_UPDATE_ADJUST_ID, new() { ["adid"] = id }, null);
    }
}
