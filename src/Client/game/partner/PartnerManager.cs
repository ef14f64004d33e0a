using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The player's partners, as the server has told them. Their bonuses, places and badges stand in the files beside this one.</summary>
public sealed partial class PartnerManager : GameSingleton<PartnerManager>, IEnterSceneAction, IGameSingleton
{
    const int RETRIES = 2;

    readonly List<int> _have_fragment_list = [], _max_level_fragment_list = [];
    bool _is_initialized;

    /// <summary>Null until the first list.</summary>
    public PartnerInfo? Partner_Info { get; private set; }

    /// <summary>Everybody who has joined or left footprints.</summary>
    public OrderedDictionary<int, PartnerModel> Partner_Dic { get; } = [];

    /// <summary>Those of them who have joined.</summary>
    public OrderedDictionary<int, PartnerModel> Have_Partner_Dic { get; } = [];

    public int Partner_Info_Level => Partner_Info?.Level ?? 0;

    public void Initialize()
    {
        this.RegisterEnterSceneAction(FunctionType.PARTNER, RETRIES, 0);
        ClientEventManager.Instance.Attach(ClientEventDef.UPDATE_USER_MONEY, _UpdateLevelReddot);
        ClientEventManager.Instance.Attach(ClientEventDef.PARTNER_EXTRACT_SUCCESS, _SummonSuccess);
        _InitDirtyMap();
    }

    public void SceneAction() => GetPartnerList(() => ClientEventManager.Instance.Update(ClientEventDef.PARTNER_COMBINE));

    public bool IsReady() => _is_initialized;

    public void Clear()
    {
        (Partner_Info, Main_Battle_Pos_Partner_id, ShowRedDot, _is_initialized) = (null, 0, false, false);
        Partner_Dic.Clear();
        Have_Partner_Dic.Clear();
        Slave_Pos_Info_Dic.Clear();
        _have_fragment_list.Clear();
        _max_level_fragment_list.Clear();
        ClearBonuses();
    }

    /// <param name="need_req">With a fresh list; when that fails, nothing opens.</param>
    public void OpenUIDialog(bool need_req, PartnerToggleType show_type)
    {
        if (need_req) GetPartnerList(() => OpenUIDialog(false, show_type));
        else PopUpManager.Instance.LeadTo(PartnerUIDialog.Instance, show_type);
    }

    public PartnerModel? GetPartnerModel(int id) => Partner_Dic.GetValueOrDefault(id);

    public bool IsHavePartner(int id) => Have_Partner_Dic.ContainsKey(id);

    /// <summary>-1 for one who has not joined.</summary>
    public int GetPartnerStar(int partner_id) => GetPartnerModel(partner_id)?.Star_Level ?? -1;

    public int GetSpecificFragmentCount(int partner_id) => GetPartnerModel(partner_id)?.Fragment ?? 0;

    public bool IsPartnerCanCombine(int id) => GetPartnerModel(id)?.CanCombine ?? false;

    public bool IsPartnerCanUpStar(int id) => GetPartnerModel(id)?.CanUpStar ?? false;

    /// <summary>Everybody of whom there are footprints.</summary>
    public List<int> GetFragmentList()
    {
        _UpdateRecycleFragment();
        return _have_fragment_list;
    }

    /// <summary>Those of them who have all their stars.</summary>
    public List<int> GetMaxLevelFragmentList()
    {
        _UpdateRecycleFragment();
        return _max_level_fragment_list;
    }

    /// <summary>Never dropped for another that is under way: its action would be lost.</summary>
    public void GetPartnerList(Action? succ = null, Action? fail = null) =>
        GameService.ServerPost(ServerApi.SERVER_API_PARTNER_GET_LIST, null, Then<MsgPartnerResult>(Replace, succ), TellOnlyLost(fail));

    public void UpPartnerLevel(Action? succ = null, Action? fail = null) =>
        GameService.PostOnce<MsgPartnerInfo>(ServerApi.SERVER_API_PARTNER_UP_LEVEL, null, reply =>
        {
            (Partner_Info ??= new()).Unpack(reply);
            ClientEventManager.Instance.Update(ClientEventDef.PARTNER_COMBINE);
            TADataSubmitUtils.SendPartnerLevelUp(reply.level);
            succ?.Invoke();
            CheckReddot();
        }, ThenAnew(fail));

    public void CombinePartner(int partner_id, Action? succ = null, Action? fail = null) =>
        GameService.PostOnce(ServerApi.SERVER_API_PARTNER_COMBINE, Naming(partner_id), Then<MsgPartner>(TakeJoined, succ), ThenAnew(fail));

    public void UpPartnerStar(int partner_id, Action? succ = null, Action? fail = null) =>
        GameService.PostOnce(ServerApi.SERVER_API_PARTNER_UP_STAR, Naming(partner_id), Then<MsgPartner>(TakeStar, succ), ThenAnew(fail));

    /// <param name="exp">The carrots that the player expects, for the report.</param>
    public void RecycleFragment(IReadOnlyList<int> id_list, long exp, Action? action)
    {
        var by_quality = new Dictionary<int, int>();
        foreach (var id in id_list)
        {
            if (PartnerConfig.Get(id) is not { } row) return;
            Utils.AddDicValue(ref by_quality, row.quality, GetSpecificFragmentCount(id));
        }
        GameService.PostOnce<MsgPartnerResult>(ServerApi.SERVER_API_PARTNER_RECYCLE_FRAGMENT, new() { ["id_list"] = string.Join('|', id_list) }, reply =>
        {
            Replace(reply);
            TADataSubmitUtils.SendPartnerRecycle(by_quality, exp);
            action?.Invoke();
        }, OnFailure.CatchUp(() => GetPartnerList(action)));
    }

    public void TestAddPartner(int partner_id, int count, Action? succ = null, Action? fail = null) =>
        GameService.ServerPost(ServerApi.SERVER_API_TEST_ADD_PARTNER, new() { ["partner_id"] = partner_id, ["count"] = count },
            Then<MsgPartnerResult>(Replace, succ), TellOnlyLost(fail));

    /// <summary>Any whole list makes the manager ready, before its events: the fight power waits for that.</summary>
    internal void Replace(MsgPartnerResult reply)
    {
        _is_initialized = true;
        if (reply.info is not null) (Partner_Info = new()).Unpack(reply.info);
        Partner_Dic.Clear();
        Have_Partner_Dic.Clear();
        if (reply.partner_battle_pos is not null) UnpackBattlePosInfo(reply.partner_battle_pos);
        foreach (var data in reply.partner_list)
        {
            var model = Partner_Dic[data.partner_id] = new();
            model.Unpack(data);
            if (model.IsCombined) Have_Partner_Dic[model.Partner_Id] = model;
        }
        _ResetDirty();
        CheckReddot();
        ClientEventManager.Instance.Update(ClientEventDef.PARTNER_INFO_CHANGE);
    }

    /// <summary>The list that the server's push asks for may have come first, and have him among the owned already.</summary>
    void TakeJoined(MsgPartner reply)
    {
        if (GetPartnerModel(reply.partner_id) is not { } model) return;
        model.Unpack(reply);
        Have_Partner_Dic[model.Partner_Id] = model;
        _ResetDirty();
        CheckReddot();
    }

    void TakeStar(MsgPartner reply)
    {
        if (GetPartnerModel(reply.partner_id) is { } model)
        {
            model.Unpack(reply);
            _ResetDirty();
            CheckReddot();
        }
        ClientEventManager.Instance.Update(ClientEventDef.PARTNER_UP_STAR);
    }

    void _SummonSuccess(object? _) => GameService.Insist(() => GetPartnerList());

    void _UpdateRecycleFragment()
    {
        if (!_is_initialized || !IsDirty(PropertyDirtyType.FRAGMENT)) return;
        _have_fragment_list.Clear();
        _max_level_fragment_list.Clear();
        foreach (var model in Partner_Dic.Values.Where(x => x is { Fragment: > 0, Config: not null })
            .OrderBy(x => x.Quality).ThenByDescending(x => x.Star_Level).ThenBy(x => x.Partner_Id))
        {
            _have_fragment_list.Add(model.Partner_Id);
            if (PartnerStarConfig.Manager.GetMaxStar(model.Quality) is >= 0 and var top && model.Star_Level >= top) _max_level_fragment_list.Add(model.Partner_Id);
        }
        RemoveDirty(PropertyDirtyType.FRAGMENT);
    }

    static Dictionary<string, object?> Naming(int partner_id) => new() { ["partner_id"] = partner_id };

    static Action<T> Then<T>(Action<T> take, Action? succ) => reply =>
    {
        take(reply);
        succ?.Invoke();
    };

    /// <summary>The step may have counted all the same, so the list is fetched anew. The caller draws at once, and again when it is there.</summary>
    GameService.LocalFailCallBack ThenAnew(Action? fail) => TellOnlyLost(fail + (() => GameService.Insist(() => GetPartnerList(fail))));

    /// <summary>Refusals stay silent, for no button offers what would be refused. A lost connection is told.</summary>
    static GameService.LocalFailCallBack TellOnlyLost(Action? fail) => (code, message) =>
    {
        if (code.IsLost()) Prompt.AutoAlert(message);
        fail?.Invoke();
        return true;
    };
}
