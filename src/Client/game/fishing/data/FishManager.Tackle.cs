/*
 * Holds the baits, the fishing gear and the stack of open bait dialogs. Full lists from the server
 * replace the maps, while single answers update or add one entry in place. Gear that the server
 * does not list is filled in from the config, so the map covers each configured piece once the
 * list has come. The gear red dot depends on that: before the first list _CheckEquipReddot fetches
 * it instead of judging an empty map.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

// Bait and gear.
public sealed partial class FishManager
{
    /// <summary>
    /// True once a gear list has been unpacked, and false again after ClearTackle.
    /// </summary>
    bool _is_equip_initialized;

    /// <summary>Bread, and the kinds of which there is some.</summary>
    public OrderedDictionary<int, FishBait> Fish_Bait_Map { get; } = [];
    /// <summary>The open dialogs that list baits, the last one on top.</summary>
    public List<FishBaitSelectItem> Fish_Bait_Select_UI_List { get; } = [];
    public OrderedDictionary<int, FishEquip> Fish_Equip_Map { get; } = [];

    public void FetchBaitData(Action? succ, Action? fail) => GameService.ServerPost<List<MsgUserFishBait>?>(ServerApi.SERVER_API_FISH_FETCH_BAIT_DATA, null, reply =>
    {
        Fish_Bait_Map.Clear();
        reply?.ForEach(UnpackFishBait);
        // After the server's baits, so that an entry they bring for the default bait is kept.
        _InitDefaultBait();
        succ?.Invoke();
    }, OnFailure.Tell(fail));

    public void ChangeBait(int bait_id, Action? succ, Action? fail) =>
        GameService.PostOnce<MsgUserFishCurBait>(ServerApi.SERVER_API_FISH_CHANGE_BAIT, new() { ["bait_id"] = bait_id }, reply =>
        {
            Fish_Info.UnpackCurFishBait(reply);
            Raise(ClientEventDef.FISH_CHANGE_BAIT);
            succ?.Invoke();
            TADataSubmitUtils.SendFishBaiteChange(reply.bait_id);
        }, ThenAnew(fail, () =>
        {
            // Raised whether or not the change went through, so that listeners follow the bait
            // just fetched. The caller hears of success only if that is the wanted one.
            Raise(ClientEventDef.FISH_CHANGE_BAIT);
            if (Fish_Info.Bait_ID == bait_id) succ?.Invoke();
        }));

    public void FetchEquipData(Action? succ, Action? fail) => GameService.ServerPost<MsgUserFishEquipResult>(ServerApi.SERVER_API_FISH_FETCH_EQUIP_DATA, null, reply =>
    {
        UnpackFishBait(reply.fish_bait);
        // Sets _is_equip_initialized, so it has to precede the red dot check, which would
        // otherwise start this fetch again.
        _UnpackFishEquipList(reply.equip_list);
        _CheckEquipReddot();
        Raise(ClientEventDef.FISH_UPDATE_FISH_EQUIP);
        succ?.Invoke();
    }, OnFailure.Tell(fail));

    /// <summary>
    /// Nothing is sent, and nobody called, for a piece that cannot rise. After a failure the truth is fetched: it may have risen, and the
    /// next step is dearer.
    /// </summary>
    public void UpgradeEquip(int equip_id, Action? succ, Action? fail)
    {
        // Not true covers both a piece that is unknown, where the result is null, and one that
        // cannot rise.
        if (GetFishEquip(equip_id)?.CanUpgrade() != true) return;
        GameService.PostOnce<MsgUserFishEquip>(ServerApi.SERVER_API_FISH_UPGRADE_EQUIP, new() { ["equip_id"] = equip_id }, reply =>
        {
            _UnpackFishEquip(reply);
            _CheckEquipReddot();
            succ?.Invoke();
            Raise(ClientEventDef.FISH_UPGRADE_EQUIP);
            Raise(ClientEventDef.FISH_UPDATE_FISH_EQUIP);
            TADataSubmitUtils.SendFishEquipLevelUp(reply.id, reply.level);
        }, OnFailure.CatchUp(() => FetchEquipData(null, null), fail));
    }

    public FishBait? GetFishBait(int bait_id) => Fish_Bait_Map.GetValueOrDefault(bait_id);

    public int GetFishBaitNum(int bait_id) => GetFishBait(bait_id)?.Count ?? 0;

    public FishEquip? GetFishEquip(int id) => Fish_Equip_Map.GetValueOrDefault(id);

    public void UnpackFishBait(MsgUserFishBait? msg)
    {
        if (msg is null) return;
        // A bait that has run out leaves the map, but the default one stays even at 0. Otherwise
        // the object already there gets the new count, so references to it remain good.
        if (msg.count < 1 && !FishBait.IsDefaultBait(msg.id)) Fish_Bait_Map.Remove(msg.id);
        else (Fish_Bait_Map[msg.id] = GetFishBait(msg.id) ?? new(msg.id)).Count = msg.count;
    }

    /// <summary>A dialog that is there already keeps its choice.</summary>
    public void PushFishBaitDialog(FishBaitDialogType type, int select_id)
    {
        // Looked up before the pop, which removes it. With dialogs A and B open, pushing A again
        // gives B, A: one entry per type, the latest on top, and select_id unused for A.
        var entry = BaitDialog(type) ?? new(type, select_id);
        PopFishBaitDialog(type);
        Fish_Bait_Select_UI_List.Add(entry);
    }

    /// <summary>
    /// Removes the type wherever it stands in the stack, and does nothing if it is not open.
    /// </summary>
    public void PopFishBaitDialog(FishBaitDialogType type) => Fish_Bait_Select_UI_List.RemoveAll(x => x.Type == type);

    public FishBaitSelectItem? PeekFishBaitDialog() => Fish_Bait_Select_UI_List.LastOrDefault();

    /// <summary>
    /// Does nothing when no such dialog is open. This is the way to alter the choice, since pushing
    /// again keeps the old one.
    /// </summary>
    public void UpdateFishBaitSelectId(FishBaitDialogType type, int select_id) => BaitDialog(type)?.Select_Id = select_id;

    FishBaitSelectItem? BaitDialog(FishBaitDialogType type) => Fish_Bait_Select_UI_List.Find(x => x.Type == type);

    void ClearTackle()
    {
        Fish_Bait_Map.Clear();
        Fish_Bait_Select_UI_List.Clear();
        Fish_Equip_Map.Clear();
        // Makes the next red dot check fetch the gear again.
        _is_equip_initialized = false;
    }

    void _InitDefaultBait() => Fish_Bait_Map.TryAdd(0, new(0));

    void _UnpackFishEquipList(List<MsgUserFishEquip> list)
    {
        _is_equip_initialized = true;
        Fish_Equip_Map.Clear();
        list.ForEach(_UnpackFishEquip);
        // Comes after the server's pieces so that TryAdd cannot cover their levels. With 1, 2 and
        // 3 configured and just 2 listed, the order becomes 2, 1, 3.
        foreach (var id in FishEquipConfig.ConfigMap.Keys) Fish_Equip_Map.TryAdd(id, new(id));
    }

    /// <summary>
    /// Reuses the piece if it is there, as after an upgrade; after the clearing in
    /// _UnpackFishEquipList it makes a new one.
    /// </summary>
    void _UnpackFishEquip(MsgUserFishEquip msg) => (Fish_Equip_Map[msg.id] = GetFishEquip(msg.id) ?? new(msg.id)).Level = msg.level;

    void _CheckEquipReddot()
    {
        if (_is_equip_initialized) _UpdateShowReddot(FishReddotType.EQUIP, Fish_Equip_Map.Values.Any(x => x.CanUpgrade()));
        else FetchEquipData(null, null);
    }
}
