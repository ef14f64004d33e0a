/*
 * Keeps the requests for help with timed growths, the player's own and the guild's, and the two
 * counts behind the red dot. UnpackHelp loads the own requests and the server's counts, while the
 * guild's list is filled only by GetAccelerateInfoAndShowUI, which then opens the dialog. Between
 * fetches the Dispatch methods apply the server's pushes, and OnHelped and OnHelpFailed apply the
 * answers to the player's own help. Changes reach the windows through ClientEventManager. The
 * counts can run ahead of the list, since a push about a new request changes only them.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

// Asking the guild for help with a timed growth, and giving it.
public sealed partial class GuildManager
{
    /// <summary>
    /// Both are keyed by GuildAccelerateData.GetKey, so a member has at most one entry for each
    /// type. After the player asks, both hold the same object; after a fetch the guild's list has
    /// objects of its own.
    /// </summary>
    readonly Dictionary<string, GuildAccelerateData> _own_requests = [], _guild_requests = [];

    /// <summary>The guild's open requests, as they were last fetched.</summary>
    public IEnumerable<GuildAccelerateData> Guild_Accelerate_Set => _guild_requests.Values.Order();

    // pushes and answers cross on their way, so both counts stop at 0
    public int Guild_Accelerate_Count { get; private set => field = int.Max(0, value); }
    public int Can_Accelerate_Count { get; private set => field = int.Max(0, value); }

    public bool Show_Accelerate_Reddot => Can_Accelerate_Count > 0;

    /// <summary>Each kind of help can be asked for once a day.</summary>
    public bool IfUserTodayHadAccelerateType(GuildAccelerateType type) =>
        _own_requests.GetValueOrDefault(GuildAccelerateData.GetKey(User.Instance.Uid, type))?.Begin_Time >= TimeUtil.GetTimeOfToday();

    public void RequestAccelerateEachother(GuildAccelerateType type)
    {
        // Without an earlier request of this type the lookup gives null, the comparison is false,
        // and the request goes out.
        if (IfUserTodayHadAccelerateType(type))
        {
            Prompt.AutoAlert(Lang.Get("GUILD_ACCELERATE_REQUEST_ALREADY"));
            return;
        }
        GameService.PostOnce<MsgGuildAccelerateEachother>(ServerApi.SERVER_API_GUILD_REQUEST_ACCELERATE_EACHOTHER, new() { ["accelerate_type"] = (int)type }, reply =>
        {
            var request = new GuildAccelerateData(reply);
            _own_requests[request.Key] = _guild_requests[request.Key] = request;
            // The count is taken from the list, not raised by one, so it can't count twice what a
            // push has added. Can_Accelerate_Count stays, since nobody can help himself.
            Guild_Accelerate_Count = _guild_requests.Count;
            RingBell();
            ClientEventManager.Instance.Update(ClientEventDef.USER_GUILD_REQUEST_ACCELERATE_SUCCESS);
        });
    }

    public void GetAccelerateInfoAndShowUI() =>
        GameService.ServerPost<List<MsgGuildAccelerateEachother>?>(ServerApi.SERVER_API_GUILD_GET_ACCELERATE_EACHOTHER_INFOS, null, reply =>
        {
            // The list is rebuilt from nothing, which also removes entries marked Is_Closed. A
            // null reply leaves it empty with both counts at 0 and opens no dialog, while an empty
            // list still opens it.
            _guild_requests.Clear();
            foreach (var request in (reply ?? []).Select(x => new GuildAccelerateData(x))) _guild_requests[request.Key] = request;
            (Guild_Accelerate_Count, Can_Accelerate_Count) = (_guild_requests.Count, _guild_requests.Values.Count(x => x.WantsHelp && !x.ArriveMaxProgress()));
            if (reply is null) return;
            PopUpManager.Instance.LeadTo(GuildAccelerateUIDialog.Instance);
            TellHelpCount();
        });

    public void HandleAccelerate(GuildAccelerateData? data)
    {
        if (data is null) return;
        // A second help is refused here, without asking the server.
        if (!data.CanHelp()) Prompt.AutoAlert(Lang.Get("GUILD_ACCELERATE_HELP_REPEAT"));
        else GameService.PostOnce<MsgGuildAccelerateEachother>(ServerApi.SERVER_API_GUILD_HANDLE_ACCELERATE_EACHOTHER,
            new() { ["request_uid"] = data.Uid, ["accelerate_type"] = (int)data.Accelerate_Type }, OnHelped, OnFailure.Tell(code => OnHelpFailed(data, code)));
    }

    public void DispatchGuildAccelerateAddOrRemove(MsgGuildAccelerateAddOrRemove? msg)
    {
        if (msg?.accelerate is null) return;
        var request = new GuildAccelerateData(msg.accelerate);
        var shown = _guild_requests.GetValueOrDefault(request.Key);
        // A removal gives -1. An addition gives 0 if the request already stands open in the list,
        // as the player's own does once its reply is in, and otherwise 1.
        var step = msg.is_add == 0 ? -1 : shown is { Is_Closed: false } ? 0 : 1;
        // It is only marked, so the rows of an open dialog stay in place. OnHelpFailed reads the
        // mark and does not lower the count a second time.
        if (msg.is_add == 0 && shown is not null) shown.Is_Closed = true;
        Guild_Accelerate_Count += step;
        // Judged by the pushed message, not the listed entry, so it also works for a request that
        // was never fetched.
        if (request.WantsHelp && !request.ArriveMaxProgress()) Can_Accelerate_Count += step;
        if (msg.is_add == 0 && _own_requests.TryGetValue(request.Key, out var own))
        {
            // The entry stays under its key with uid, type, name and server, but loses its
            // progress, helpers and times.
            own.Reset();
            ClientEventManager.Instance.Update(ClientEventDef.USER_GUILD_ACCELERATE_RESET);
        }
        TellHelpCount();
    }

    public void DispatchGuildAccelerateProgressMax(MsgGuildAccelerateEachother? msg)
    {
        // Only another member's request that is still open, and that the player has not helped,
        // lowers the count.
        if (msg is null || TimeUtil.Now >= msg.finsh_time || !new GuildAccelerateData(msg).WantsHelp) return;
        Can_Accelerate_Count--;
        TellHelpCount();
    }

    public void DispatchUserAccelerateFinshTime(MsgSyncGuildAccelerateFinshTime? msg)
    {
        if (msg is null) return;
        // No event is needed for the list: a row reads this time again in each frame. A request
        // that is not listed is passed over.
        _guild_requests.GetValueOrDefault(GuildAccelerateData.GetKey(msg.uid, msg.accelerate_type))?.SyncLevelUpFinshTime(msg.level_up_finsh_time);
        if (msg.uid == User.Instance.Uid) ClientEventManager.Instance.Update(ClientEventDef.USER_GUILD_HELPED);
    }

    static void RingBell() => SoundManager.Instance.PlaySound("guild_bell.opus", false, 1, 0);

    static void TellHelpCount() => ClientEventManager.Instance.Update(ClientEventDef.USER_GUILD_ACCELERATE_VALID_COUNT_CHANGE);

    void OnHelped(MsgGuildAccelerateEachother reply)
    {
        // The list may have been fetched anew or cleared while the answer was on its way. Without
        // the entry there is nothing to update, and no bell or message follows.
        if (!_guild_requests.TryGetValue(GuildAccelerateData.GetKey(reply.uid, reply.accelerate_type), out var request)) return;
        if (TimeUtil.Now < reply.finsh_time)
        {
            // Filled in place, so the row that holds this object sees the new progress and
            // helpers.
            request.Unpack(reply);
            if (!request.ArriveMaxProgress()) Can_Accelerate_Count--;
            ClientEventManager.Instance.Update(ClientEventDef.USER_GUILD_UPDATE_ACCELERATE_SHOW_INFO, request);
        }
        else DropRequest(request);
        RingBell();
        Prompt.AutoAlert(Lang.Get("GUILD_LEVEL_UP_TIPS", "{num}", GameGlobal.GUILD_ACCELERATE_ADD_EXP));
        TellHelpCount();
    }

    void OnHelpFailed(GuildAccelerateData request, ResultCode code)
    {
        if (code.IsLost()) return; // he may have helped: he can tap again
        // If a push has closed the request meanwhile, it has lowered the count already.
        if (!request.Is_Closed) Guild_Accelerate_Count--;
        DropRequest(request);
    }

    /// <summary>
    /// Leaves both counts alone, so a caller has to correct them itself. The event makes an open
    /// dialog draw its list again.
    /// </summary>
    void DropRequest(GuildAccelerateData request)
    {
        _guild_requests.Remove(request.Key);
        ClientEventManager.Instance.Update(ClientEventDef.USER_GUILD_ACCELERATE_INFOS_CHANGE);
    }

    void UnpackHelp(MsgUserGuildBaseInfo msg)
    {
        _own_requests.Clear();
        // Only the player's own requests come with the base info. The guild's list stays as it was
        // last fetched, and just its counts are renewed.
        foreach (var request in msg.user_accelerate_infos.Select(x => new GuildAccelerateData(x))) _own_requests[request.Key] = request;
        (Guild_Accelerate_Count, Can_Accelerate_Count) = (msg.guild_accelerate_count, msg.guild_can_accelerate_count);
    }

    void ClearHelp()
    {
        // An empty message removes the own requests and puts the counts back to its defaults, so
        // the guild's list is all that is left to clear.
        UnpackHelp(new());
        _guild_requests.Clear();
    }
}
