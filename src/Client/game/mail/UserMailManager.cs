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
    bool _check_mail_dirty = true, _last_check_result;

    /// <summary>The server has announced a letter that the list does not hold yet.</summary>
    public bool Has_New_Mail { get; set; }

    public void Initialize(MsgUserMailResult? result)
    {
        Clear();
        foreach (var mail in result?.mail_list ?? []) _mail_map[mail.mail_id] = mail;
    }

    public void Clear()
    {
        _mail_map.Clear();
        (Has_New_Mail, _check_mail_dirty) = (false, true);
    }

    public MsgUserMail? GetMailDetail(string mail_id) => _mail_map.GetValueOrDefault(mail_id);

    public Dictionary<string, MsgUserMail> GetMailDic() => _mail_map;

    /// <summary>Its items are taken, or it has none and is read.</summary>
    public bool IsThisMailHandled(string mail_id) => GetMailDetail(mail_id) is { } mail && mail.IsHandled();

    /// <summary>Open business first, then the newest.</summary>
    public List<string> GetMailIdList() =>
        [.. _mail_map.Values.OrderBy(x => x.IsHandled()).ThenByDescending(x => x.send_time).ThenBy(x => x.mail_id, StringComparer.Ordinal).Select(x => x.mail_id)];

    public bool CheckMailUnread()
    {
        if (_check_mail_dirty) (_last_check_result, _check_mail_dirty) = (_mail_map.Values.Any(x => !x.readed), false);
        return _last_check_result;
    }

    public void Load() => Post<MsgUserMailResult>(ServerApi.SERVER_API_MAIL_LOAD, [], BatchOperateSuccess);

    public void GetMailListPost() => Post<MsgUserMailResult>(ServerApi.SERVER_API_MAIL_GET_LIST, [], BatchOperateSuccess);

    public void GetMail() => Post<MsgUserMail>(ServerApi.SERVER_API_MAIL_GET, [], null);

    public void Read(string mail_id) => Post<MsgUserMail>(ServerApi.SERVER_API_MAIL_READ, new() { ["mail_id"] = mail_id }, ReadMailSuccess);

    public void ReceiveReward(string mail_id) =>
        Post<MsgUserMail>(ServerApi.SERVER_API_MAIL_RECEIVE_REWARD, new() { ["mail_id"] = mail_id }, ReceiveRewardSuccess, OnFailure.CatchUp(GetMailListPost));

    public void BatchOperate(MailOperate operate) =>
        Post<MsgUserMailResult>(ServerApi.SERVER_API_MAIL_BATCH_OPERATE, new() { ["operate"] = operate }, BatchOperateSuccess, OnFailure.CatchUp(GetMailListPost));

    /// <summary>None of them does harm twice: the server pays a letter once.</summary>
    static void Post<T>(string path, Dictionary<string, object?> fields, Action<T>? success, GameService.LocalFailCallBack? failed = null)
    {
        fields["lang_type"] = (int)Lang.getLangType();
        GameService.ServerPost(path, fields, success, failed);
    }

    void ReadMailSuccess(MsgUserMail mail) => Replace(mail, ClientEventDef.MAIL_READ);

    void ReceiveRewardSuccess(MsgUserMail mail) => Replace(mail, ClientEventDef.MAIL_REWARD_RECEIVE);

    void BatchOperateSuccess(MsgUserMailResult result)
    {
        Initialize(result);
        ClientEventManager.Instance.Update(ClientEventDef.MAIL_BATCH_OPERATE, null);
    }

    void Replace(MsgUserMail mail, string event_key)
    {
        (_mail_map[mail.mail_id], _check_mail_dirty) = (mail, true);
        ClientEventManager.Instance.Update(event_key, null);
    }
}
