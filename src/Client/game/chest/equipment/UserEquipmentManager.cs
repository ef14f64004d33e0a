using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>A piece was put on: where, and which of the waiting ones it was (-1: the special piece).</summary>
public sealed record EquipmentChange(EquipType type, int candidate_id);

/// <summary>
/// What the player wears, and what waits for a decision. The server decides; this asks it and mirrors its answers. A waiting piece
/// that replaces a worn one leaves the worn one waiting in its place.
/// </summary>
public sealed partial class UserEquipmentManager : GameSingleton<UserEquipmentManager>, IGameSingleton
{
    const int NO_CANDIDATE = -1;

    readonly OrderedDictionary<int, Equipment> _candidate_equipments_dic = [];
    Equipment? _special_equipment;

    /// <summary>A slot without an entry is empty.</summary>
    public Dictionary<EquipType, Equipment> _equipment_map { get; } = [];

    /// <summary>The sign-in has told what the player owns.</summary>
    public bool Is_Initialized { get; private set; }

    public void Initialize(MsgUserAllEquipment? equip_result)
    {
        Clear();
        if (equip_result is not null) UnpackAll(equip_result);
    }

    void UnpackAll(MsgUserAllEquipment equip_result)
    {
        foreach (var worn in equip_result.equip_list) Put(_equipment_map, worn.equip_type, new Equipment().Initialize(worn));
        if (equip_result.special_equip is { is_exists: not 0 } special) UnpackSpecialEquipment(special);
        foreach (var candidate in equip_result.candidate_equip_list) Put(_candidate_equipments_dic, candidate.candidate_id, new Equipment().Initialize(candidate));
        Is_Initialized = true;
    }

    public Equipment? GetWearingEquipment(EquipType type) => _equipment_map.GetValueOrDefault(type);
    public Equipment? GetSpecificEquipment(EquipType type) => GetWearingEquipment(type);
    public bool HaveThisTypeEquipment(EquipType type) => _equipment_map.ContainsKey(type);
    public Dictionary<EquipType, Equipment> GetAllEquipment() => _equipment_map;

    public OrderedDictionary<int, Equipment> GetAllCandidateEquipments() => _candidate_equipments_dic;
    public Equipment? GetCandidateEquipmentById(int candidate_id) => _candidate_equipments_dic.GetValueOrDefault(candidate_id);
    public Equipment? GetSpecialEquipment() => _special_equipment;
    public int GetDefaultCandidateEquipmentId() => _candidate_equipments_dic.Count > 0 ? _candidate_equipments_dic.GetAt(0).Key : NO_CANDIDATE;

    /// <summary>What the player decides on next.</summary>
    public Equipment? GetNowDefaultCandidateEquipment() => _special_equipment ?? (_candidate_equipments_dic.Count > 0 ? _candidate_equipments_dic.GetAt(0).Value : null);

    /// <summary>While something waits, no chest opens.</summary>
    public bool HaveCandidateEquipment() => GetNowDefaultCandidateEquipment() is not null;

    /// <summary>What a chest has given takes the place of all that waited.</summary>
    public void GetExtractEquipment(MsgUserExtractEquipmentsResult? msg, bool send_ta_data)
    {
        _candidate_equipments_dic.Clear();
        foreach (var candidate in msg?.extract_equipment_result ?? [])
        {
            var piece = new Equipment().Initialize(candidate);
            Put(_candidate_equipments_dic, candidate.candidate_id, piece);
            if (piece is null) continue;
            if (HaveTrans(piece.Equip_Type)) Unlocked(piece.Equip_Type).Add(piece.Icon_Id); // even when the push that says so is lost
            if (send_ta_data) TADataSubmitUtils.SendChestOpen((int)piece.Quality, piece.Level);
        }
    }

    public void GetSpecialEquipmentSuccess(MsgUserSpecialEquipment msg)
    {
        UnpackSpecialEquipment(msg);
        Raise(ClientEventDef.EQUIPMENT_GET_NEW);
    }

    public void UnpackSpecificEquipment(MsgUserEquipment msg) =>
        Put(_equipment_map, msg.equip_type, (_equipment_map.GetValueOrDefault(msg.equip_type) ?? new()).Initialize(msg));

    public void UnpackSpecialEquipment(MsgUserSpecialEquipment msg)
    {
        _special_equipment = (_special_equipment ?? new()).Initialize(msg);
        if (_special_equipment is null) Complain(msg.equip_type);
    }

    /// <summary>Puts on what waits. The action runs once the answer has been taken.</summary>
    /// <param name="action">Hears whether a worn piece came back to wait in its place.</param>
    public void ChangeEquipment(Action<bool>? action)
    {
        if (_special_equipment is null)
        {
            ChangeSpecificCandidateEquipment(GetDefaultCandidateEquipmentId(), action);
            return;
        }
        var replaces = HaveThisTypeEquipment(_special_equipment.Equip_Type); // else the answer brings the next gift, not the old piece
        GameService.PostOnce<MsgUserSpecialEquipmentChange>(ServerApi.SERVER_API_EQUIPMENT_SPECIAL_CHANGE, null, reply =>
        {
            ChangeSpecialEquipmentSuccess(reply);
            action?.Invoke(replaces && reply.equip_special is { is_exists: not 0 });
        }, OnFailure.CatchUp(CatchUp));
    }

    /// <inheritdoc cref="ChangeEquipment"/>
    /// <param name="candidate_id"></param>
    /// <param name="action">Hears whether a worn piece came back to wait in its place.</param>
    /// <param name="failed">The piece was not put on.</param>
    public void ChangeSpecificCandidateEquipment(int candidate_id, Action<bool>? action, Action? failed = null) =>
        GameService.PostOnce<MsgUserCandidateEquipmentChange>(ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_CHANGE, new() { ["candidate_id"] = candidate_id }, reply =>
        {
            ChangeCandidateEquipmentSuccess(reply);
            action?.Invoke(reply.equip_candidate is not null);
        }, OnFailure.CatchUp(CatchUp, failed));

    /// <summary>Sells what waits. Something better than what is worn is asked about first.</summary>
    public void ManualSellEquipment()
    {
        if (GetNowDefaultCandidateEquipment() is not { } piece) return;
        var gain = FightPowerUtil.CalcReplaceEquipmentAddFightPower(GetWearingEquipment(piece.Equip_Type), piece);
        if (gain > 0 && !UserChestManager.Instance.Remember_Sell_Better_Equipment) Raise(ClientEventDef.EQUIPMENT_COMPARE);
        else ConfirmSellEquipment();
    }

    /// <summary>Sells what waits, however good it is.</summary>
    public void ConfirmSellEquipment()
    {
        if (_special_equipment is not null) PostSellSpecialEquipment();
        else if (GetDefaultCandidateEquipmentId() is var id and not NO_CANDIDATE) PostSellCandidateEquipment(id);
    }

    public void PostSellSpecialEquipment() =>
        GameService.PostOnce<MsgUserSpecialEquipment>(ServerApi.SERVER_API_EQUIPMENT_SPECIAL_SELL, null, SellSpecialEquipmentSuccess, CatchUpQuietly);

    public void PostSellCandidateEquipment(int sell_id) => PostSellCandidateEquipment([sell_id]);

    public void PostSellCandidateEquipment(IReadOnlyCollection<int>? sell_id_list)
    {
        if (sell_id_list is null or { Count: 0 }) return;
        GameService.PostOnce<MsgUserSellEquipmentSuccess>(ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_SELL,
            new() { ["id_list_str"] = string.Join('|', sell_id_list) }, SellCandidateEquipmentSuccess, CatchUpQuietly);
    }

    public void SellAllCandidateEquipment() => PostSellCandidateEquipment(_candidate_equipments_dic.Keys);

    /// <summary>Takes sold pieces away without a word.</summary>
    public void SellEquipmentSuccess(MsgUserSellEquipmentSuccess? msg)
    {
        foreach (var id in msg?.sell_list ?? []) _candidate_equipments_dic.Remove(id);
    }

    public void Clear()
    {
        ForgetPieces();
        ForgetLooks();
    }

    void ForgetPieces()
    {
        _equipment_map.Clear();
        _candidate_equipments_dic.Clear();
        _special_equipment = null;
        Is_Initialized = false;
    }

    void ChangeCandidateEquipmentSuccess(MsgUserCandidateEquipmentChange msg)
    {
        if (msg.equip_wear is not { } worn) return;
        UnpackSpecificEquipment(worn);
        var id = msg.candidate_equip_id;
        if (msg.equip_candidate is { } replaced) Put(_candidate_equipments_dic, id, (GetCandidateEquipmentById(id) ?? new()).Initialize(replaced));
        else
        {
            _candidate_equipments_dic.Remove(id);
            GoOnOpening();
        }
        Raise(ClientEventDef.EQUIPMENT_CHANGE, new EquipmentChange(worn.equip_type, id));
    }

    void ChangeSpecialEquipmentSuccess(MsgUserSpecialEquipmentChange msg)
    {
        if (msg.equip_wear is not { } worn) return;
        UnpackSpecificEquipment(worn);
        if (msg.equip_special is { is_exists: not 0 } next) UnpackSpecialEquipment(next);
        else
        {
            _special_equipment = null;
            GoOnOpening();
        }
        Raise(ClientEventDef.EQUIPMENT_CHANGE, new EquipmentChange(worn.equip_type, NO_CANDIDATE));
    }

    void SellCandidateEquipmentSuccess(MsgUserSellEquipmentSuccess msg)
    {
        var sold = new List<Equipment>();
        foreach (var id in msg.sell_list)
            if (_candidate_equipments_dic.Remove(id, out var piece)) sold.Add(piece);
        Raise(ClientEventDef.EQUIPMENT_SELL, sold);
        GoOnOpening();
    }

    /// <summary>The answer may bring the next special piece.</summary>
    void SellSpecialEquipmentSuccess(MsgUserSpecialEquipment? next)
    {
        var sold = _special_equipment;
        _special_equipment = null;
        if (next is { equip_type: not EquipType.NONE, is_exists: not 0 }) UnpackSpecialEquipment(next);
        else if (sold is null) return;
        Raise(ClientEventDef.EQUIPMENT_SELL, sold is null ? [] : new List<Equipment> { sold });
    }

    /// <summary>The automatic opening has waited for the last decision.</summary>
    void GoOnOpening()
    {
        if (!HaveCandidateEquipment()) UserChestManager.Instance.OnAllDecided();
    }

    internal void PullAll(Action? then) => GameService.ServerPost<MsgUserAllEquipment>(ServerApi.SERVER_API_EQUIPMENT_PULL_ALL, null, all =>
    {
        ForgetPieces(); // not the looks: the answer does not tell them again
        UnpackAll(all);
        Raise(ClientEventDef.EQUIPMENT_REFRESH_ALL_EQUIPMENT);
        then?.Invoke();
    });

    /// <summary>The automatic opening would wait for ever for what comes after a lost answer.</summary>
    void CatchUp() => PullAll(UserChestManager.Instance.OnPiecesRead);

    /// <summary>What was not sold is there again: that says enough.</summary>
    GameService.LocalFailCallBack CatchUpQuietly => OnFailure.Quietly(() => GameService.Insist(CatchUp));

    /// <summary>A piece that could not be read leaves its place empty.</summary>
    static void Put<T>(IDictionary<T, Equipment> into, T place, Equipment? piece) where T : notnull
    {
        if (piece is not null) into[place] = piece;
        else
        {
            into.Remove(place);
            Complain(place);
        }
    }

    static void Complain(object place) => Log.Write(LogKind.Error, $"A piece of equipment cannot be read: {place}");

    static void Raise(string event_key, object? data = null) => ClientEventManager.Instance.Update(event_key, data);
}
