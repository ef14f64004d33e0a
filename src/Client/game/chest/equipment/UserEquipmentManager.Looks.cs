using System;
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The looks that the player may give to worn pieces, and two habits that are kept on this device.</summary>
public sealed partial class UserEquipmentManager
{
    const int NOT_READ = -1;

    /// <summary>Slots whose piece is seen on the hero.</summary>
    public HashSet<EquipType> Has_Avatar_Set_Equipment { get; } = [EquipType.MAIN_WEAPON, EquipType.VICE_WEAPON, EquipType.CLOTHES, EquipType.GLOVES, EquipType.SHOES];

    readonly HashSet<EquipType> _has_trans_set = [EquipType.MAIN_WEAPON, EquipType.VICE_WEAPON, EquipType.CLOTHES, EquipType.GLOVES, EquipType.SHOES];
    readonly HashSet<EquipType> _trans_icon_already_pull = [];
    readonly Dictionary<EquipType, HashSet<int>> _unlocked_dictionary = [];
    /// <summary>Pictures of looks that the player has not seen yet. Rows of one picture are one look.</summary>
    readonly Dictionary<EquipType, HashSet<string>> _new_dictionary = [];

    int _change_auto_sell = NOT_READ, _auto_change = NOT_READ;

    public bool HaveTrans(EquipType type) => _has_trans_set.Contains(type);

    public bool IsEquipIconUnlocked(EquipType type, int equip_id) => _unlocked_dictionary.GetValueOrDefault(type)?.Contains(equip_id) == true;

    public bool IsEquipIconNew(EquipType type, int equip_id) =>
        _new_dictionary.GetValueOrDefault(type) is { } marks && EquipmentIconConfig.Get(equip_id) is { } row && marks.Contains(row.icon);

    public void RemoveNewMark(EquipType type, int equip_id)
    {
        if (_new_dictionary.GetValueOrDefault(type) is not { } marks || EquipmentIconConfig.Get(equip_id) is not { } row || !marks.Remove(row.icon)) return;
        if (marks.Count == 0) Raise(ClientEventDef.EQUIPMENT_REMOVE_NEW_MARK, type);
    }

    /// <summary>Of all qualities of a look: the first that is unlocked, else the first.</summary>
    public int GetDefaultIconId(EquipType type, string icon_name)
    {
        if (EquipmentIconConfigManager.Instance.GetSpecificTypeEquipIdDictionary(type)?.GetValueOrDefault(icon_name) is not { Count: > 0 } ids) return 0;
        foreach (var id in ids)
            if (IsEquipIconUnlocked(type, id)) return id;
        return ids[0];
    }

    /// <summary>The model of the worn piece, or of the empty slot.</summary>
    public string GetEquipAvatarPath(EquipType equip_type) => AvatarPathOf(GetWearingEquipment(equip_type), equip_type);

    /// <summary>How a piece looks on a figure; without one, the bare slot.</summary>
    public static string AvatarPathOf(Equipment? piece, EquipType slot) =>
        piece?.GetIconConfig()?.avatar_path ?? EquipmentAvatarConfigManager.Instance.GetConfig(slot, QualityType.NONE)?.avatar_path ?? "";

    /// <summary>Asks once for each slot, until there is something to tell.</summary>
    public void PullSpecificEquipTypeTrans(EquipType type)
    {
        if (_trans_icon_already_pull.Contains(type)) Raise(ClientEventDef.EQUIPMENT_PULL_TRANS_INFO_SUCCESS);
        else Ask(OnFailure.CatchUp(() => Ask(null)));

        void Ask(GameService.LocalFailCallBack? fail) =>
            GameService.PostOnce<MsgUserEquipmentTrans>(ServerApi.SERVER_API_EQUIPMENT_GET_SPECIFIC_TRANS_INFO, new() { ["equip_type"] = type }, reply =>
            {
                if (reply.unlocked.Length > 0)
                {
                    Unlocked(type).UnionWith(Utils.SplitInt(reply.unlocked, '|'));
                    _trans_icon_already_pull.Add(type);
                }
                Raise(ClientEventDef.EQUIPMENT_PULL_TRANS_INFO_SUCCESS);
            }, fail);
    }

    public void ChangeIconTrans(EquipType type, int icon_id, Action? action)
    {
        if (!IsEquipIconUnlocked(type, icon_id)) return;
        GameService.PostOnce<MsgUserEquipment>(ServerApi.SERVER_API_EQUIPMENT_CHANGE_TRANS, new() { ["equip_type"] = type, ["icon_id"] = icon_id }, reply =>
        {
            UnpackSpecificEquipment(reply);
            action?.Invoke();
        }, OnFailure.CatchUp(() => PullAll(null)));
    }

    /// <summary>A look was unlocked: it is put on at once or marked as new, as the player likes it.</summary>
    public void HandleTransNotify(MsgUserEquipmentNewTrans msg)
    {
        var type = msg.equip_type;
        Unlocked(type).Add(msg.equip_id);
        Prompt.AutoAlert(Lang.Get("GET_NEW_EQUIP_TRANS"));
        if (GetWearingEquipment(type) is not { } worn) return;
        if (GetIconAutoChange())
        {
            worn.ChangeIconTrans(msg.equip_id);
            Raise(ClientEventDef.EQUIPMENT_CHANGE_VIEW, type);
        }
        else if (EquipmentIconConfig.Get(msg.equip_id) is { } row)
        {
            if (!_new_dictionary.TryGetValue(type, out var marks)) _new_dictionary[type] = marks = [];
            marks.Add(row.icon);
            Raise(ClientEventDef.EQUIPMENT_SET_NEW_MARK, type);
        }
    }

    /// <summary>A piece that is replaced is sold in the same breath.</summary>
    public bool GetChangeAutoSell() => Read("_ChangeEquipmentAutoSell", ref _change_auto_sell);

    public void ChangeChangeAutoSell() => Toggle("_ChangeEquipmentAutoSell", ref _change_auto_sell);

    /// <summary>New looks are put on at once.</summary>
    public bool GetIconAutoChange() => Read("_AutoChangeEquipmentTrans", ref _auto_change);

    public void ChangeAutoChange() => Toggle("_AutoChangeEquipmentTrans", ref _auto_change);

    static bool Read(string key, ref int cache)
    {
        if (cache == NOT_READ)
        {
            cache = EncryptLocalSave.GetInt(User.Instance.Uid + key, 0);
            EncryptLocalSave.SetInt(User.Instance.Uid + key, cache);
        }
        return cache != 0;
    }

    static void Toggle(string key, ref int cache)
    {
        cache = Read(key, ref cache) ? 0 : 1;
        EncryptLocalSave.SetInt(User.Instance.Uid + key, cache);
    }

    HashSet<int> Unlocked(EquipType type)
    {
        if (!_unlocked_dictionary.TryGetValue(type, out var ids)) _unlocked_dictionary[type] = ids = [];
        return ids;
    }

    /// <summary>The habits too: the next player has others.</summary>
    void ForgetLooks()
    {
        _unlocked_dictionary.Clear();
        _new_dictionary.Clear();
        _trans_icon_already_pull.Clear();
        _change_auto_sell = _auto_change = NOT_READ;
    }
}
