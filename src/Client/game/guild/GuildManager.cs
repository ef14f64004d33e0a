using System;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>All that the client knows of guilds. Windows ask it to act, and redraw on the event that follows the answer.</summary>
public sealed partial class GuildManager : GameSingleton<GuildManager>, IGameSingleton, IEnterSceneAction
{
    bool _is_initialized;

    public GuildData? User_Guild { get; private set; }
    public GuildRole Role { get; private set; }
    /// <summary>Until this time he can join no guild.</summary>
    public int Join_Cd { get; private set; }

    /// <summary>What the notice board pays, and the stall takes.</summary>
    public static ThingMoney Contribution => new(MoneyType.GuildCtr, UserMoneyManager.Instance.GetMoney(MoneyType.GuildCtr));

    public void Initialize()
    {
        this.RegisterEnterSceneAction(FunctionType.GUILD, 2, 0);
        ClientEventManager.Instance.Attach(ClientEventDef.FUNC_UNLOCK, OnFuncUnlock);
        ClientEventManager.Instance.Attach(ClientEventDef.NEXT_DAY, OnNextDay);
    }

    public void SceneAction() => PullUserGuildData(null);

    public bool IsReady() => _is_initialized;

    public void Clear()
    {
        ClientEventManager.Instance.Detach(ClientEventDef.FUNC_UNLOCK, OnFuncUnlock);
        ClientEventManager.Instance.Detach(ClientEventDef.NEXT_DAY, OnNextDay);
        Leave();
        ClearLists();
        (Join_Cd, _is_initialized) = (0, false);
    }

    public void PullUserGuildData(Action? success_callback) =>
        GameService.ServerPost<MsgUserGuildBaseInfo?>(ServerApi.SERVER_API_GUILD_PULL_DATA, null, reply =>
        {
            _is_initialized = true;
            Unpack(reply ?? new()); // somebody who never had a guild is told in no bytes at all
            success_callback?.Invoke();
        });

    /// <summary>No push has come for a while. An open chat reads on from its last line.</summary>
    public void CatchUp()
    {
        if (_is_initialized) PullUserGuildData(() =>
        {
            if (IfUserHasGuild() && UITemplate.Standing<GuildChatUIDialog>()?.IsShow() == true)
                FetchNewest(User_Guild!.Guild_Id, () => Raise(ClientEventDef.RECIEVE_NEW_CHANNEL_CHAT));
        });
    }

    public bool IfUserHasGuild() => User_Guild is { Guild_Id.Length: > 0 };

    /// <param name="tips">A no is told to the player.</param>
    public bool IfUserHasGuildPower(GuildPower power, bool tips)
    {
        if (GuildRoleConfigManager.Instance.CheckRoleHasPower(Role, power)) return true;
        if (tips) Prompt.AutoAlert(Lang.Get("GUILD_HAS_NO_POWER"));
        return false;
    }

    public bool GuildTogglerRedDot() =>
        Guild_Be_Requested_Count > 0 || Welfare_Can_Reward_Count > 0 || Show_Task_RedDot || Can_Accelerate_Count > 0 || Can_Buy_Shop_Free_Product;

    public void DispatchUserGuildRole(GuildRole role)
    {
        Role = role;
        Raise(ClientEventDef.USER_GUILD_ROLE_CHANGE);
    }

    public void DispatchUserGuildExp(MsgGuildSyncExp msg)
    {
        User_Guild?.SetExpAndLevel(msg.exp, msg.level);
        Raise(ClientEventDef.USER_GUILD_EXP_CHANGE);
    }

    /// <summary>There is a free ware again, and a new week's tasks.</summary>
    void OnNextDay(object? _)
    {
        if (IfUserHasGuild()) PullUserGuildData(null);
    }

    static void Raise(string event_key, object? data = null) => ClientEventManager.Instance.Update(event_key, data);

    /// <summary>For what must not be paid twice: a lost answer may have counted, and a refused player may have been sent away.</summary>
    /// <param name="renew">Reads what the window shows.</param>
    GameService.LocalFailCallBack ThenAnew(Action? renew) => OnFailure.CatchUp(() => PullUserGuildData(() =>
    {
        if (IfUserHasGuild()) renew?.Invoke();
    }));

    void OnFuncUnlock(object? data)
    {
        if (data is FunctionType.GUILD) PullUserGuildData(null);
    }

    void Unpack(MsgUserGuildBaseInfo msg)
    {
        if (msg.guild is null || msg.guild.guild_id != User_Guild?.Guild_Id) Leave();
        if (msg.guild is not null && User_Guild is not null) User_Guild.Unpack(msg.guild);
        else if (msg.guild is not null) User_Guild = new(msg.guild);
        _applications.Clear();
        foreach (var record in msg.user_requested_guild_records) _applications[record.guild_id] = new(record);
        AddChatMessage(msg.channel_info?.last_message);
        BountyManager.Instance.GuildUnpackBaseData(msg.bounty_info);
        (Role, Join_Cd) = (msg.role, msg.join_cd);
        if (IfUserHasGuildPower(GuildPower.HANDLE_APPLY, false)) Guild_Be_Requested_Count = msg.guild_request_count;
        UnpackHelp(msg);
        UnpackPerks(msg);
        Raise(ClientEventDef.USER_GUILD_INFO_CHANGE, msg); // last, for whoever redraws reads the counters too; and without a guild the page must go
    }

    void Leave()
    {
        (User_Guild, Role, Guild_Be_Requested_Count) = (null, GuildRole.NONE, 0);
        _members.Clear();
        User_Guild_Members_List.Clear();
        Guild_Be_Requested_List.Clear();
        ClearChat();
        ClearHelp(); // with their counts, or the tab's dot would burn on for a guild that he has left
        ClearPerks();
    }
}
