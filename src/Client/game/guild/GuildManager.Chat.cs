/*
 * Keeps the guild's chat lines in one ordered list, fed by pages of new lines, pages of old lines,
 * pushes and the last line that comes with the guild's data. They all pass through AddChatMessage,
 * which drops an Idx already held, so the sources may overlap. Old pages draw on a budget that
 * starts at MOST_FETCHED. Replies and pushes are checked against the present guild's id, because
 * the player may have left while they were on their way.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

// The guild's chat, in memory only. Its channel is the guild's id.
public sealed partial class GuildManager
{
    const int once_get_chat_count = 20, MOST_FETCHED = 100;

    /// <summary>
    /// The Idx of the lines in All_Chat_Datas_List. AddChatMessage fills both and ClearChat empties
    /// both; a line taken out of the list alone could not be added again.
    /// </summary>
    readonly HashSet<long> _held_lines = [];
    bool _has_fetched_chat;

    /// <summary>Before a line that came alone since then, others may be missing.</summary>
    long _last_fetched;

    /// <summary>The oldest first.</summary>
    public List<ChannelChatData> All_Chat_Datas_List { get; } = [];
    public ChatChannelType Current_Chanenl_Type => ChatChannelType.MulitUser;
    /// <summary>How many more lines may be fetched.</summary>
    public int Old_Chat_Get_Count { get; private set; } = MOST_FETCHED;
    public bool Is_Getting_Old_Chat_Msg { get; private set; }

    public ChannelChatData? GetLastChatMsg() => All_Chat_Datas_List is [.., var last] ? last : null;

    /// <summary>The newest lines; then the window opens.</summary>
    public void GetChatMessags(string channel_id) => FetchNewest(channel_id, () => PopUpManager.Instance.LeadTo(GuildChatUIDialog.Instance));

    void FetchNewest(string channel_id, Action then) => GameService.ServerPost<MsgChatChannelMessageList?>(ServerApi.SERVER_API_CHAT_MESSAGE_GET,
        Page(channel_id, once_get_chat_count, _last_fetched), reply =>
        {
            // A late reply for a guild he has left would otherwise mix its lines into the new chat
            // and spoil the mark that ClearChat has reset.
            if (channel_id != User_Guild?.Guild_Id) return;
            // Pushed lines do not move this mark. With 40 fetched and 45 pushed, the next request
            // still sends 40, so that 41 to 44 are not skipped.
            if (reply is { list.Count: > 0 }) _last_fetched = reply.list.Max(x => x.idx);
            TakePage(reply);
            then();
        });

    public void GetOldChatMessags(string channel_id)
    {
        if (Old_Chat_Get_Count < 1) return;
        Is_Getting_Old_Chat_Msg = true;
        var oldest = All_Chat_Datas_List is [var first, ..] ? first.Idx : long.MaxValue;
        // The last page is cut to what the budget still allows: with 7 left, 7 lines are asked for
        // and not 20.
        GameService.ServerPost<MsgChatChannelMessageList?>(ServerApi.SERVER_API_CHAT_MESSAGE_GET_OLD, Page(channel_id, Math.Min(Old_Chat_Get_Count, once_get_chat_count), oldest), reply =>
        {
            // Lowered before the checks, so that an empty reply or a change of guild cannot leave
            // the flag up. The failure callback lowers it too.
            Is_Getting_Old_Chat_Msg = false;
            if (reply is not { list.Count: > 0 and var count } || channel_id != User_Guild?.Guild_Id) return;
            // Counts the lines sent, not the lines added; a line already held is charged as well,
            // and the event carries the same number.
            Old_Chat_Get_Count -= count;
            TakePage(reply);
            Raise(ClientEventDef.RECIEVE_OLD_CHANNEL_CHAT, count);
        }, OnFailure.Tell(() => Is_Getting_Old_Chat_Msg = false));
    }

    /// <summary>Nothing is added here: the line comes back as a push, like everybody's.</summary>
    /// <param name="refused">Also runs when the player has to wait before he may speak again.</param>
    public void SendGuildMessage(string message, Action? refused = null)
    {
        if (IfUserHasGuild()) SendChatMessage(User_Guild!.Guild_Id, message, refused);
    }

    public void SendChatMessage(string channel_id, string message, Action? refused = null) => GameService.ServerPost<int>(ServerApi.SERVER_API_CHAT_MESSAGE_SEND,
        new() { ["channel_id"] = channel_id, ["type"] = (int)Current_Chanenl_Type, ["message"] = message }, seconds_left =>
        {
            // Below 1 the line was accepted. Otherwise the number is the wait in seconds, and
            // refused runs as it does after a failed request.
            if (seconds_left < 1) return;
            Prompt.AutoAlert(Lang.Get("CHAT_SPEED_LIMIT", "{Cd}", seconds_left));
            refused?.Invoke();
        }, OnFailure.Tell(refused));

    public void TranslateChatContent(ChannelChatData data, Action<string> success_callback) => GameService.ServerPost<MsgTranslateTextResult?>(
        ServerApi.SERVER_API_CHAT_TRANSLATE_MESSAGE, new() { ["message"] = data.Content, ["targetLangType"] = (int)Lang.getLangType() }, reply =>
        {
            if (reply is { resultCode: 0 }) success_callback(reply.translatedText);
            else if (reply is not null) GameService.Toast((ResultCode)reply.resultCode, "");
        });

    /// <summary>A line of a guild that he has left may still be on its way.</summary>
    public void DispatchChatMsg(MsgChatChannelChanged msg)
    {
        if (msg.channel_id == User_Guild?.Guild_Id && AddChatMessage(msg.message)) Raise(ClientEventDef.RECIEVE_NEW_CHANNEL_CHAT);
    }

    Dictionary<string, object?> Page(string channel_id, int count, long end_idx) =>
        new() { ["channel_id"] = channel_id, ["type"] = (int)Current_Chanenl_Type, ["count"] = count, ["end_idx"] = end_idx };

    void TakePage(MsgChatChannelMessageList? page)
    {
        // Only the first page since ClearChat is charged here, and only for lines not yet held: 20
        // lines of which one is known take the budget from 100 to 81.
        foreach (var msg in page?.list ?? [])
            if (AddChatMessage(msg) && !_has_fetched_chat) Old_Chat_Get_Count--;
        _has_fetched_chat = true;
    }

    bool AddChatMessage(MsgChatChannelMessage? msg)
    {
        if (msg is null || new ChannelChatData(msg) is not { Idx: > 0 } line || !_held_lines.Add(line.Idx)) return false;
        // For a line not found, BinarySearch gives the complement of the place where it belongs,
        // and ~ turns it back: a line between the first and the second gives ~1 and goes in at 1.
        // A line that compared equal to a held one would make the index negative, and Insert would
        // throw.
        All_Chat_Datas_List.Insert(~All_Chat_Datas_List.BinarySearch(line), line);
        return true;
    }

    void ClearChat()
    {
        _held_lines.Clear();
        All_Chat_Datas_List.Clear();
        (Old_Chat_Get_Count, Is_Getting_Old_Chat_Msg, _has_fetched_chat, _last_fetched) = (MOST_FETCHED, false, false, 0);
    }
}
