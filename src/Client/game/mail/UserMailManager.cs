/*
 * Stores the player's letters by id and sends the mail requests. A full list replaces the store
 * through Initialize, while a reply about one letter goes through Replace, which also raises the
 * event for the windows. Both mark the unread check as outdated, so it is worked out again when
 * next asked for. The ids are listed with unhandled letters first, then by newest, with the id
 * settling ties.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The player's letters as the server last sent them.</summary>
public sealed class UserMailManager : GameSingleton<UserMailManager>, IGameSingleton
{
    readonly Dictionary<string, MsgUserMail> _mail_map = [];
    /// <summary>
    /// The result counts only while the flag is false. It starts as true, so the first question
    /// looks through the letters.
    /// </summary>
    bool _check_mail_dirty = true, _last_check_result;

    /// <summary>
    /// The language is given as a function, not as a value fixed when the mirror is made.
    /// </summary>
    Mirror<MsgUserMailResult> Letters => field ??= new(ServerApi.SERVER_API_MAIL_LOAD, ClientEventDef.MAIL_BATCH_OPERATE, Initialize, () => Language);

    /// <summary>
    /// A new dictionary each time, which lets Read add its own entry to a copy.
    /// </summary>
    static Dictionary<string, object?> Language => new() { ["lang_type"] = (int)Lang.getLangType() };

    /// <summary>The server has announced a letter that the list does not hold yet.</summary>
    public bool Has_New_Mail { get; set; }

    public void Initialize(MsgUserMailResult? result)
    {
        // The old letters go even if the result or its list is null, which leaves the mailbox
        // empty.
        Clear();
        foreach (var mail in result?.mail_list ?? []) _mail_map[mail.mail_id] = mail;
    }

    public void Clear()
    {
        // Without marking the check as outdated, the badge could stay lit for letters that are
        // gone.
        _mail_map.Clear();
        (Has_New_Mail, _check_mail_dirty) = (false, true);
    }

    public MsgUserMail? GetMailDetail(string mail_id) => _mail_map.GetValueOrDefault(mail_id);

    /// <summary>
    /// Hands out the store itself, not a copy. Changes made through it would not mark the unread
    /// check as outdated.
    /// </summary>
    public Dictionary<string, MsgUserMail> GetMailDic() => _mail_map;

    /// <summary>Its items are taken, or it has none and is read.</summary>
    public bool IsThisMailHandled(string mail_id) => GetMailDetail(mail_id) is { } mail && mail.IsHandled();

    /// <summary>Open business first, then the newest.</summary>
    public List<string> GetMailIdList() =>
        [.. _mail_map.Values.OrderBy(x => x.IsHandled()).ThenByDescending(x => x.send_time).ThenBy(x => x.mail_id, StringComparer.Ordinal).Select(x => x.mail_id)];

    public bool CheckMailUnread()
    {
        // Searches only after a change, so repeated questions from the badge cost next to nothing.
        // An empty mailbox gives false.
        if (_check_mail_dirty) (_last_check_result, _check_mail_dirty) = (_mail_map.Values.Any(x => !x.readed), false);
        return _last_check_result;
    }

    public void Load() => Letters.Pull();

    /// <summary>It may be said as often as one likes.</summary>
    public void Read(string mail_id) =>
        GameService.ServerPost<MsgUserMail>(ServerApi.SERVER_API_MAIL_READ, new(Language) { ["mail_id"] = mail_id }, x => Replace(x, ClientEventDef.MAIL_READ));

    /// <summary>
    /// Shows no reward itself: the reply only replaces the letter, and the event redraws the
    /// mailbox.
    /// </summary>
    public void ReceiveReward(string mail_id) =>
        Letters.Ask<MsgUserMail>(ServerApi.SERVER_API_MAIL_RECEIVE_REWARD, new() { ["mail_id"] = mail_id }, x => Replace(x, ClientEventDef.MAIL_REWARD_RECEIVE));

    public void BatchOperate(MailOperate operate) => Letters.Ask(ServerApi.SERVER_API_MAIL_BATCH_OPERATE, new() { ["operate"] = operate });

    [Spare]
    public void GetMailListPost() => GameService.ServerPost<MsgUserMailResult>(ServerApi.SERVER_API_MAIL_GET_LIST, Language, x => Letters.Take(x));

    [Spare]
    public void GetMail() => GameService.ServerPost<MsgUserMail>(ServerApi.SERVER_API_MAIL_GET, Language);

    /// <summary>
    /// Adds the letter if its id is new. It is stored before the event, because the listeners read
    /// it back from here.
    /// </summary>
    void Replace(MsgUserMail mail, string event_key)
    {
        (_mail_map[mail.mail_id], _check_mail_dirty) = (mail, true);
        ClientEventManager.Instance.Update(event_key, null);
    }
}
