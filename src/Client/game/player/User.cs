using System;
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The signed-in player. Filled step by step on the way in, kept up to date by the server's pushes.</summary>
public sealed class User : GameSingleton<User>, IGameSingleton, IAvatarProvider
{
    static readonly IReadOnlyDictionary<ResultCode, string> _rename_faults = new Dictionary<ResultCode, string>
    {
        [ResultCode.NameExisted] = "NAME_EXITED",
        [ResultCode.NameLawless] = "NAME_LAW_LESS",
        [ResultCode.NameLengthLawless] = "NAME_ABOVE_MAX_LENGTH",
        [ResultCode.NameUnChanged] = "NAME_UNCHANGED",
    };

    /// <summary>One that was sent may have counted unheard. Until an answer tells, nobody knows what the next one costs.</summary>
    bool _is_name_unsure;
    long _fight_power;
    AvatarResManager? _res_manager;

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
    /// <summary>A new one for each sign-in.</summary>
    public UserPropertyManager? Property_Manager { get; set; }
    /// <summary>"3_517": server entry and player.</summary>
    public string Server_Uid { get; set; } = "";

    /// <summary>What the player's own figure is made of.</summary>
    public AvatarResManager Res_Manager => _res_manager ??= new AvatarResManager(null, AvatarType.IDLE);

    /// <summary>The one that came with the sign-in, until all features have told their attributes.</summary>
    public long Fight_Power => _fight_power = Property_Manager is { Is_Initialized: true } present ? FightPowerUtil.CalcFightPower(present) : _fight_power;

    public string Fight_Power_String => FightPowerUtil.FormatFightPower(Fight_Power, 2, false);

    /// <summary>Comes before every other manager. <see cref="Entry_Id"/> must be known: the keys of all local settings derive from it.</summary>
    public void Initialize(MsgUser? msg, bool is_new, long fight_power, int entry_open_time)
    {
        if (msg is not null) _UnpackBaseInfo(msg);
        Property_Manager = new UserPropertyManager(this);
        (_fight_power, Is_New, Entry_Open_Time) = (fight_power, is_new, entry_open_time);
        ClientEventManager.Instance.Attach(ClientEventDef.GET_ADJUST_ID_SUCCESS, OnAdidBack);
    }

    public void UpdateLastPassport() => (Passport, Login_Type) = (GameGlobal.Last_Passport, GameGlobal.Last_Login_Type);

    /// <summary>The level only rises, whatever order the records come in.</summary>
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
            FestivityManager.Instance.CheckLevelGetData(old_level, Level);
        }
        if (is_exp_changed) ClientEventManager.Instance.Update(ClientEventDef.UPDATE_USER_EXP);
    }

    /// <summary>Nothing changes before the server agrees. What it refuses is said in a toast.</summary>
    public void Rename(string new_name, Action? success_callback)
    {
        var catch_up = OnFailure.CatchUp(() => AskForName("", success_callback, null));
        if (_is_name_unsure) AskForName("", success_callback, catch_up, () => Rename(new_name, success_callback));
        else AskForName(new_name, success_callback, catch_up);
    }

    /// <summary>For settings that this player has on this server.</summary>
    public string GetLocalSaveKey(string key_name) => Server_Uid + "_" + key_name;

    public string GetEquipAvatarPath(EquipType equip_type) => UserEquipmentManager.Instance.GetEquipAvatarPath(equip_type);

    public GameProperty GetWingsType() => FuncUnlockManager.Instance.IsOpen(FunctionType.WINGS) ? UserWingsManager.Instance.Now_Equipped : GameProperty.NONE;

    public int GetFashionAttireId() => FashionAttireManager.Instance.GetEquippedID();

    /// <summary><see cref="Is_New"/> stays.</summary>
    public void Clear()
    {
        Pid = Passport = Entry_Name = Uid = Name = Token = Server_Uid = "";
        Passport_Create_Time = Login_Type = Server_Id = Last_Entry_Id = Entry_Id = Entry_Open_Time = Create_Time = Login_Days = Rename_Times = 0;
        _fight_power = Exp = 0;
        Level = 1;
        Is_Visitor = true;
        Property_Manager?.Clear();
        _res_manager = null;
        ClientEventManager.Instance.Detach(ClientEventDef.GET_ADJUST_ID_SUCCESS, OnAdidBack);
    }

    void _UnpackBaseInfo(MsgUser msg)
    {
        (Uid, Name, Level, Create_Time, Exp) = (msg.uid, msg.name, msg.level, msg.create_time, msg.exp);
        (Login_Days, Rename_Times, Server_Uid, _is_name_unsure) = (msg.login_days, msg.rename_times, $"{Entry_Id}_{msg.uid}", false);
    }

    /// <summary>Every answer tells the present name, and so whether an earlier one has counted whose answer was lost. An empty name only asks.</summary>
    /// <param name="unchanged">Now it is sure that no name has counted.</param>
    void AskForName(string name, Action? renamed, GameService.LocalFailCallBack? fail, Action? unchanged = null)
    {
        _is_name_unsure |= name.Length > 0;
        GameService.PostOnce<MsgUserReName>(ServerApi.SERVER_API_USER_CHANGE_NAME, new() { ["name"] = name }, reply =>
        {
            if (_UnpackRenameInfo(reply))
            {
                ClientEventManager.Instance.Update(ClientEventDef.USER_RENAME);
                renamed?.Invoke();
            }
            else if (!_is_name_unsure) unchanged?.Invoke();
        }, fail);
    }

    bool _UnpackRenameInfo(MsgUserReName? reply)
    {
        if (reply is null) return false;
        var (fault, is_new) = ((ResultCode)reply.msg_error, reply.new_name != "" && reply.new_name != Name);
        if (is_new) (Rename_Times, Name) = (reply.rename_times, reply.new_name);
        _is_name_unsure = false;
        if (!(is_new && fault == ResultCode.NameUnChanged) && _rename_faults.TryGetValue(fault, out var text)) Prompt.AutoAlert(Lang.Get(text));
        return is_new;
    }

    static void OnAdidBack(object? obj)
    {
        if (obj is string { Length: > 0 } id) GameService.ServerPost(ServerApi.SERVER_API_USER_UPDATE_ADJUST_ID, new() { ["adid"] = id });
    }
}
