/*
 * Lists, searches, shows, founds and joins guilds. Guilds in a reply go through Keep, which
 * updates one record for each id, and Refill puts those same records into the recommended, found
 * or displayed list. Paged recommendations and the guild list move one shared cursor. Founding or
 * joining hands the reply to Unpack, which makes the guild the player's own; a request that does
 * not let him in at once is noted as an application.
 */
using System;
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

// Other guilds: listing, viewing, founding and joining.
public sealed partial class GuildManager
{
    /// <summary>One record for each guild, shared by all lists.</summary>
    readonly Dictionary<string, GuildData> _guilds = [];
    /// <summary>
    /// The player's own requests to join, by guild id. Unpack rebuilds them from the server's
    /// records, and RequestJoinGuild adds to them in between.
    /// </summary>
    readonly Dictionary<string, UserGuildRequestedData> _applications = [];
    /// <summary>Where the next page of guilds begins.</summary>
    int _cursor;

    public List<GuildData> Guild_Recommend_List { get; } = [];
    public List<GuildData> Guild_Search_List { get; } = [];
    public List<GuildData> Guild_Display_List { get; } = [];

    public bool IsJoinCd(bool prompt)
    {
        // The named second still belongs to the wait: with Join_Cd at 100, he is held at 100 and
        // free at 101.
        if (Join_Cd < TimeUtil.Now) return false;
        if (prompt) Prompt.AutoAlert(Lang.Get("GUILD_JOIN_CD"));
        return true;
    }

    /// <summary>
    /// An overdue record counts as none, so he may apply again. It stays in the dictionary until it
    /// is overwritten or cleared.
    /// </summary>
    public bool HasGuildApplyRecord(string guild_id) => _applications.TryGetValue(guild_id, out var record) && !record.IsOverdate();

    /// <summary>
    /// Takes its guilds from the shared cursor, so it also moves the place where
    /// FetchBatchGuildsInfo reads on. GuildRecommend leaves the cursor alone.
    /// </summary>
    public void GuildRecommendNew(bool show_dialog, bool reset) => FetchPage(reset, list => Recommend(list, show_dialog));

    public void GuildRecommend(bool show_dialog, Action? success_callback) =>
        GameService.ServerPost<MsgGuildList?>(ServerApi.SERVER_API_GUILD_RECOMMEND, null, reply =>
        {
            Recommend(reply?.list, show_dialog);
            success_callback?.Invoke();
        });

    public void FetchBatchGuildsInfo(bool reset) => FetchPage(reset, list =>
    {
        Refill(Guild_Display_List, list);
        PopUpManager.Instance.LeadTo(GuildListUIDialog.Instance);
        Raise(ClientEventDef.USER_GUILD_FETCH_BATCH_GUILDS_INFO_SUCCESS);
    });

    public void SearchGuild(string name_or_idx) =>
        GameService.ServerPost<MsgGuildList?>(ServerApi.SERVER_API_GUILD_SEARCH, new() { ["name_or_idx"] = name_or_idx }, reply =>
        {
            Refill(Guild_Search_List, reply?.list);
            Raise(ClientEventDef.USER_GUILD_SEARCH);
        });

    public void OpenCheckGuildUIDialog(string guild_id)
    {
        // A record that is not overdue opens the card without a request. Otherwise the card waits
        // for the reply, and a null reply opens nothing.
        if (_guilds.TryGetValue(guild_id, out var guild) && !guild.IsOverdate()) ShowCard(guild);
        else _CheckGuildData(guild_id, null);
    }

    public void CreateGuild(string name, int icon) => GameService.PostOnce<MsgUserGuildBaseInfo?>(ServerApi.SERVER_API_GUILD_CREATE,
        new() { ["name"] = name, ["icon"] = icon, ["default_announce"] = Lang.Get("GUILD_DEFAULT_ANNOUNCE") }, reply =>
        {
            if (reply is null) return;
            if (reply.guild is not null) TADataSubmitUtils.SendCreateGuild(reply.guild.guild_id);
            Unpack(reply);
            // Has to come after Unpack, which fills the applications again from the reply.
            _applications.Clear();
            Raise(ClientEventDef.USER_GUILD_CREATE);
        });

    public void RequestJoinGuild(string guild_id, bool is_apply)
    {
        // The wait is told to the player, while a repeated application ends in silence. With
        // is_apply false, an earlier application does not stop the request.
        if (IsJoinCd(true) || (is_apply && HasGuildApplyRecord(guild_id))) return;
        GameService.PostOnce<MsgGuildJoin?>(ServerApi.SERVER_API_GUILD_JOIN, new() { ["guild_id"] = guild_id }, reply =>
        {
            if (reply is { join: true }) Enter(reply);
            else
            {
                // who tapped "Join" learns that the door has been closed meanwhile
                if (_guilds.GetValueOrDefault(guild_id) is { } guild) guild.UpdateJoinStrategy(GuildJoinStrategy.NEED_APPLY, guild.Join_Require_Level);
                // Noted here with the present time, so that HasGuildApplyRecord can answer without
                // another pull. A null reply also ends here, as an application.
                _applications[guild_id] = new(TimeUtil.Now, guild_id);
                Raise(ClientEventDef.USER_GUILD_APPLY_SUCCESS, guild_id);
            }
        });
    }

    /// <summary>
    /// A reply that does not let him in leaves no application behind, unlike in RequestJoinGuild:
    /// Enter just returns.
    /// </summary>
    public void RadomJoinGuild() => GameService.PostOnce<MsgGuildJoin?>(ServerApi.SERVER_API_GUILD_RANDOM_JOIN, null, Enter);

    static void ShowCard(GuildData guild) => PopUpManager.Instance.LeadTo(CheckGuildDataUIDialog.Instance, guild);

    void _CheckGuildData(string guild_id, Action<GuildData>? callback) =>
        GameService.ServerPost<MsgGuild?>(ServerApi.SERVER_API_GUILD_CHECK_GUILD_DATA, new() { ["guild_id"] = guild_id }, reply =>
        {
            if (reply is null) return;
            var guild = Keep(reply);
            callback?.Invoke(guild);
            ShowCard(guild);
        });

    void Enter(MsgGuildJoin? reply)
    {
        if (reply is not { join: true, guild: { } state }) return;
        Unpack(state);
        Raise(ClientEventDef.USER_GUILD_JOIN_SUCCESS);
    }

    void FetchPage(bool reset, Action<List<MsgGuild>?> take)
    {
        if (reset) _cursor = 0;
        // The cursor moves only with the reply, so a second call made before it asks for the same
        // page. A null reply sends the cursor back to the start.
        GameService.ServerPost<MsgFetchBatchGuilds?>(ServerApi.SERVER_API_GUILD_FETCH_BATCH_GUILDS_INFO, new() { ["first_fetch_guild_index"] = _cursor }, reply =>
        {
            _cursor = reply?.first_index ?? 0;
            take(reply?.list);
        });
    }

    void Recommend(List<MsgGuild>? list, bool show_dialog)
    {
        Refill(Guild_Recommend_List, list);
        Raise(ClientEventDef.USER_GUILD_REFRESH_RECOMMEND);
        if (show_dialog) PopUpManager.Instance.LeadTo(GuildJoinUIDialog.Instance);
    }

    void Refill(List<GuildData> target, List<MsgGuild>? list)
    {
        target.Clear();
        foreach (var msg in list ?? []) target.Add(Keep(msg));
    }

    GuildData Keep(MsgGuild msg)
    {
        // A known guild is updated in place and not replaced, because the lists and the card hold
        // the object itself. User_Guild is not one of these records; GuildManager.Unpack builds it
        // separately, so a change to one does not show in the other.
        if (!_guilds.TryGetValue(msg.guild_id, out var guild)) return _guilds[msg.guild_id] = new(msg);
        guild.Unpack(msg);
        return guild;
    }

    /// <summary>
    /// Leave does not call this: the lists are about other guilds and outlast the player's own.
    /// </summary>
    void ClearLists()
    {
        _guilds.Clear();
        _applications.Clear();
        Guild_Recommend_List.Clear();
        Guild_Search_List.Clear();
        Guild_Display_List.Clear();
        _cursor = 0;
    }
}
