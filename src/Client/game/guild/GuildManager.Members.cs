/*
 * Fetches the members and applications of the player's guild, changes roles and settings, and
 * takes in pushed counts and online states. A change is posted first, made in the local copy only
 * after the server has answered, and followed by an event for the windows. When a post fails,
 * ThenAnew pulls the guild's data again and, if he still has a guild, rereads the list concerned.
 * The dictionary and the list of members hold the same objects and have to be changed together.
 */
using System;
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

// The player's own guild: its members, their posts, its applications and settings.
public sealed partial class GuildManager
{
    /// <summary>
    /// By uid. Empty until FetchMembers has run and again after Leave; handing over and impeaching
    /// return early while the member is not in it.
    /// </summary>
    readonly Dictionary<string, GuildMember> _members = [];

    /// <summary>The strongest first.</summary>
    public List<GuildMember> User_Guild_Members_List { get; } = [];
    public List<GuildRequestData> Guild_Be_Requested_List { get; } = [];
    /// <summary>Follows the server's pushes, not the list.</summary>
    public int Guild_Be_Requested_Count { get; private set; }

    public void GetGuildAllMembersInfo() => FetchMembers(() => PopUpManager.Instance.LeadTo(GuildMembersUIDialog.Instance));

    public void GetGuildAllBeRequestedInfo() => FetchApplications(() => PopUpManager.Instance.LeadTo(GuildRequestUIDialog.Instance));

    public void HandleGuildApply(GuildRequestData data, bool agree) =>
        GameService.PostOnce<bool>(ServerApi.SERVER_API_GUILD_HANDLE_APPLY, new() { ["apply_uid"] = data.Uid, ["agree"] = agree ? 1 : 0 }, was_open =>
        {
            // False means that the application was no longer open. It leaves the list either way.
            if (!was_open) Prompt.AutoAlert(Lang.Get("GUILDE_APPLY_INVALID"));
            Guild_Be_Requested_List.Remove(data);
            Raise(ClientEventDef.USER_GUILD_HANDLE_APPLY_SUCCESS);
        }, ThenAnew(RenewApplications));

    /// <summary>
    /// The member count in User_Guild is not lowered here; it follows the server's push or the next
    /// FetchMembers.
    /// </summary>
    public void DismissGuildMember(string member_id) => ChangeMembers(ServerApi.SERVER_API_GUILD_DISMISS_MEMBER, new() { ["member_id"] = member_id }, () =>
    {
        _members.Remove(member_id);
        User_Guild_Members_List.RemoveAll(x => x.Uid == member_id);
    });

    public void ChangeGuildMemberRole(string member_id, GuildRole role) =>
        ChangeMembers(ServerApi.SERVER_API_GUILD_CHANGE_MEMBER_ROLE, new() { ["member_id"] = member_id, ["role"] = (int)role }, () => SetRole(member_id, role));

    public void ChangeGuildChairman(string member_id)
    {
        if (Role != GuildRole.CHAIRMAN || _members.GetValueOrDefault(member_id)?.Info is null) return;
        ChangeMembers(ServerApi.SERVER_API_GUILD_CHANGE_CHAIRMAN, new() { ["member_id"] = member_id }, () => HandOver(User.Instance.Uid, member_id));
    }

    public void ImpeachGuildChairman(string chairmain_id)
    {
        if (!_members.ContainsKey(chairmain_id)) return;
        GameService.PostOnce<MsgGuildImpeach?>(ServerApi.SERVER_API_GUILD_IMPEACH_CHAIRMAN, new() { ["chairman_id"] = chairmain_id }, reply =>
        {
            // A null reply counts as success, and the player takes the lead. A refusal that names
            // the present leader corrects the list instead. Any other refusal changes nothing, but
            // the event is still raised.
            if (reply is null or { result: ResultCode.Success })
            {
                HandOver(chairmain_id, User.Instance.Uid);
                Prompt.AutoAlert(Lang.Get("GUILD_IMPEACH_SUCCESS"));
                TADataSubmitUtils.SendGuildImpeach(User_Guild?.Guild_Id ?? "", chairmain_id);
            }
            else if (reply.chairman is { uid.Length: > 0 } leader)
            {
                SetRole(chairmain_id, reply.really_role);
                // A leader not yet known is added at the end of the list and gets his sorted place
                // with the next FetchMembers.
                if (_members.TryGetValue(leader.uid, out var known)) known.Unpack(leader);
                else User_Guild_Members_List.Add(_members[leader.uid] = new(leader));
            }
            Raise(ClientEventDef.USER_GUILD_UPDATE_MEMBER_INFO);
        }, ThenAnew(RenewMembers));
    }

    /// <summary>Asks first. False for a leader who would leave others behind.</summary>
    public bool ExitGuild()
    {
        // A leader who is alone may go, and without a guild the comparison with null is false. A
        // result of true means only that the question was put; the exit is posted from the dialog.
        var is_needed = Role == GuildRole.CHAIRMAN && User_Guild?.Member_Count > 1;
        if (is_needed) Prompt.AutoAlert(Lang.Get("GUILDE_CHAIRMAN_EXIT"));
        else CommonConfirmUIDialog.Show(Lang.Get("TIPS"), Lang.Get("GUILD_EXIT_GUILD_CONFIRM_CONTENT"), null, null, _ExitGuildPost, null);
        return !is_needed;
    }

    public void GuildRename(int icon, string new_name) =>
        ChangeGuild(ServerApi.SERVER_API_GUILD_RENAME, new() { ["icon"] = icon, ["new_name"] = new_name }, x => x.UpdateNameAndIcon(new_name, icon));

    public void ChangeGuildAnnounce(string announce) =>
        ChangeGuild(ServerApi.SERVER_API_GUILD_MODIFY_ANNOUNCE, new() { ["new_announce"] = announce }, x => x.UpdateAnnounce(announce));

    public void UpdateGuildJoinStrategy(GuildJoinStrategy strategy, int require_level)
    {
        if (require_level < 0) return;
        ChangeGuild(ServerApi.SERVER_API_GUILD_MODIFY_JOIN_STRAGEGY, new() { ["strategy"] = (int)strategy, ["require_level"] = require_level },
            x => x.UpdateJoinStrategy(strategy, require_level));
    }

    /// <summary>
    /// A spread still running is prolonged from its end, and one that has run out starts from now.
    /// If the period were 300 and now 1000, an end of 1200 would become 1500, and an end of 900
    /// would become 1300.
    /// </summary>
    public void BuyGuildRecommendSpread() => ChangeGuild(ServerApi.SERVER_API_GUILD_BUY_SPREAD, null,
        x => x.UpdateRecommendSpreadTime(Math.Max(x.Recommend_Bread_Overdate, TimeUtil.Now) + GuildConst.GUILD_APPLY_AND_RECOMMEND_SPREAD_CD));

    public void DispatchGuildRequestCount(int count)
    {
        Guild_Be_Requested_Count = count;
        Raise(ClientEventDef.USER_GUILD_REQUEST_COUNT_CHANGE);
    }

    public void DispatchGuildMemberCount(int count) => User_Guild?.UpdateMemberCount(count);

    /// <summary>
    /// A push about somebody not in _members is dropped, as happens before the list has been
    /// fetched.
    /// </summary>
    public void DispatchUserOnlineStateData(MsgOnlineStateChangeData msg) => _members.GetValueOrDefault(msg.uid)?.SetOnlineStateData(msg.is_login, msg.time);

    void FetchMembers(Action then)
    {
        if (!IfUserHasGuild()) return;
        GameService.ServerPost<MsgGuildUserList?>(ServerApi.SERVER_API_GUILD_GET_ALL_MEMBERS, null, reply =>
        {
            // Emptied before the null check, so a null reply leaves no members, opens no window
            // and raises no event.
            _members.Clear();
            User_Guild_Members_List.Clear();
            if (reply is null) return;
            // Going through the dictionary leaves one member for each uid, the last one sent, so
            // the list and the count agree.
            foreach (var msg in reply.list) _members[msg.uid] = new(msg);
            User_Guild_Members_List.AddRange(_members.Values);
            User_Guild_Members_List.Sort();
            User_Guild?.UpdateMemberCount(_members.Count);
            then();
            Raise(ClientEventDef.USER_GUILD_INFO_CHANGE);
        });
    }

    void FetchApplications(Action then)
    {
        if (!IfUserHasGuild()) return;
        GameService.ServerPost<MsgGuildRequestList?>(ServerApi.SERVER_API_GUILD_GET_ALL_BE_REQUESTED_INFO, null, reply =>
        {
            Guild_Be_Requested_List.Clear();
            // Unlike in FetchMembers, a null reply is taken as an empty list and then still runs,
            // so the window opens with no applications.
            foreach (var msg in reply?.list ?? []) Guild_Be_Requested_List.Add(new(msg));
            then();
        });
    }

    /// <summary>
    /// Raises the event that HandleGuildApply raises, so a window listening for it redraws without
    /// being opened again.
    /// </summary>
    internal void RenewApplications() => FetchApplications(() => Raise(ClientEventDef.USER_GUILD_HANDLE_APPLY_SUCCESS));

    void RenewMembers() => FetchMembers(() => Raise(ClientEventDef.USER_GUILD_UPDATE_MEMBER_INFO));

    void ChangeMembers(string path, Dictionary<string, object?> fields, Action change) => GameService.PostOnce(path, fields, () =>
    {
        change();
        Raise(ClientEventDef.USER_GUILD_UPDATE_MEMBER_INFO);
    }, ThenAnew(RenewMembers));

    /// <summary>
    /// Needs no reader for ThenAnew: the pull itself renews User_Guild and raises
    /// USER_GUILD_INFO_CHANGE. If the guild has gone by the time of the answer, the change is
    /// skipped but the event still comes.
    /// </summary>
    void ChangeGuild(string path, Dictionary<string, object?>? fields, Action<GuildData> change) => GameService.PostOnce(path, fields, () =>
    {
        if (User_Guild is not null) change(User_Guild);
        Raise(ClientEventDef.USER_GUILD_INFO_CHANGE);
    }, ThenAnew(null));

    void _ExitGuildPost() => GameService.PostOnce(ServerApi.SERVER_API_GUILD_EXIT_GUILD, null, () =>
    {
        Leave();
        // Leave does not touch Join_Cd. This value is reckoned on the client and holds until the
        // next Unpack brings the server's.
        Join_Cd = TimeUtil.Now + GuildConst.GUILD_LEAVE_CD;
        Raise(ClientEventDef.USER_GUILD_EXIT);
    }, ThenAnew(null));

    /// <summary>
    /// The player is one of the two in both callers, so SetRole also changes his own Role and
    /// raises the role event.
    /// </summary>
    void HandOver(string old_leader, string new_leader)
    {
        SetRole(old_leader, GuildRole.MEMBER);
        SetRole(new_leader, GuildRole.CHAIRMAN);
    }

    void SetRole(string uid, GuildRole role)
    {
        // An unknown uid changes no member, but the player's own Role is set even when the members
        // have not been fetched.
        _members.GetValueOrDefault(uid)?.Role = role;
        if (uid == User.Instance.Uid) DispatchUserGuildRole(role);
    }
}
