/*
 * Opens the windows about other players and keeps their data by uid. OpenCheckUserDataDialog shows
 * a remembered player or asks the server, then stores the answer and leads to his page. From there
 * OpenCheckUserFuncDataDialog opens a part of him, fetching gems or relics first when they are
 * missing, so it needs a player already remembered. The NpcType of the last page shown is kept and
 * goes along with the later requests and with a fight.
 */
using System;
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

public static partial class ClientEventDef
{
    /// <summary>With the <see cref="CheckUserData"/> that has just been fetched.</summary>
    public const string CHECK_USER_DATA = "CHECK_USER_DATA";
}

/// <summary>Shows other players, and remembers each for five minutes.</summary>
public sealed class CheckUserManager : GameSingleton<CheckUserManager>, IGameSingleton
{
    readonly Dictionary<string, CheckUserData> _check_user_datas_dic = [];
    /// <summary>
    /// Set by Show and not by the request, so it belongs to the player on the page.
    /// </summary>
    NpcType _npc_type;

    /// <param name="level">As the caller knows it, else 0. Another than the remembered one fetches him anew.</param>
    public void OpenCheckUserDataDialog(string uid, int level, NpcType npc_type)
    {
        // One's own uid opens nothing.
        if (uid == User.Instance.Uid) return;
        // With level 50 remembered, a caller who says 50 or 0 gets the stored data, while one who
        // says 51 causes a new request.
        if (_check_user_datas_dic.TryGetValue(uid, out var known) && !known.IsDataOverdate() && (level < 1 || level == known.Level)) Show(known, npc_type);
        else
            Ask<MsgProvideData>(ServerApi.SERVER_API_CHECK_USER_BASIC_INFO, uid, npc_type, reply =>
            {
                // An overdue entry is refreshed in place and not replaced, so whoever holds the
                // object sees the new data.
                if (reply is not null) (_check_user_datas_dic[uid] = known ??= new(uid)).Unpack(reply);
                // When the request brings nothing, an old entry is still shown; only a player
                // never fetched before ends here.
                if (known is null) return;
                Show(known, npc_type);
                ClientEventManager.Instance.Update(ClientEventDef.CHECK_USER_DATA, known);
            });
    }

    public void OpenCheckUserFuncDataDialog(string uid, FunctionType func_type)
    {
        if (!_check_user_datas_dic.TryGetValue(uid, out var user)) return;
        // HasFuncData is false for gems and relics alone, so the last branch below is reached just
        // for relics.
        if (user.HasFuncData(func_type)) Open();
        else if (func_type == FunctionType.GEM) Fetch<MsgUserGemBaseInfo>(ServerApi.SERVER_API_CHECK_USER_GEM_INFO, x => user.Gem_Data = x);
        else Fetch<MsgCheckUserRelic>(ServerApi.SERVER_API_CHECK_USER_RELIC_INFO, x => user.Relic_Data = x);

        // The combined delegate runs in order: the answer is stored first, and Open then reads it
        // from the user.
        void Fetch<T>(string path, Action<T?> store) => Ask(path, uid, _npc_type, store + (_ => Open()));

        // DialogOf decides after the fetch, so a relic request that brought null opens nothing,
        // while the gem window opens even without gems.
        void Open()
        {
            if (DialogOf(user, func_type) is { } dialog) PopUpManager.Instance.LeadTo(dialog, user);
        }
    }

    public void FightUser(string defender_uid) =>
        GameService.PostOnce<MsgFightReport?>(ServerApi.SERVER_API_PK_FIGHT, new() { ["defender_uid"] = defender_uid, ["npc_type"] = (int)_npc_type }, OnFightUser);

    /// <summary>
    /// Forgets the players and the NpcType together, so the next page has to be fetched anew.
    /// </summary>
    public void Clear()
    {
        _check_user_datas_dic.Clear();
        _npc_type = NpcType.NONE;
    }

    static void OnFightUser(MsgFightReport? report)
    {
        if (report is not null) PopUpManager.Instance.AddPopUp(FightUIDialog.Instance, new FightParam { Title = Lang.Get("PK_FIGHT"), Report = report });
    }

    /// <summary>
    /// Common form of the three check requests: is_arena is 0 for NpcType.NONE and 1 for any other.
    /// </summary>
    static void Ask<T>(string path, string uid, NpcType npc_type, Action<T?> take) =>
        GameService.PostOnce(path, new() { ["check_uid"] = uid, ["is_arena"] = npc_type == NpcType.NONE ? 0 : 1 }, take);

    /// <summary>Null when there is nothing to show.</summary>
    static UIDialog? DialogOf(CheckUserData user, FunctionType function) => function switch
    {
        FunctionType.TITLE when TitleConfig.Get(user.Title_Id) is not null => CheckTitleUIDialog.Instance,
        FunctionType.WINGS when user.Wings_Data is not null => CheckWingUIDialog.Instance,
        FunctionType.MOUNT when user.Mount_Data is not null => CheckMountUIDialog.Instance,
        FunctionType.PARTNER when user.Partner_Data is not null => CheckPartnerUIDialog.Instance,
        FunctionType.GEM => CheckGemUIDialog.Instance,
        FunctionType.RELICS when user.Relic_Data is not null => CheckRelicUIDialog.Instance,
        _ => null,
    };

    void Show(CheckUserData user, NpcType npc_type)
    {
        _npc_type = npc_type;
        PopUpManager.Instance.LeadTo(CheckUserInfoUIDialog.Instance, user);
    }
}
