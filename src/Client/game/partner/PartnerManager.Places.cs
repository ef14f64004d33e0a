/*
 * Keeps the leader and the helpers' places, sends the player's changes to the server and answers
 * questions about who stands where. Nothing is changed locally beforehand: each request goes
 * through Move, and UnpackBattlePosInfo takes the places from the reply before the caller's action
 * runs. Requests that change who helps go through ChangeHelpers, which also marks the passive
 * bonuses. A place can be open in two senses, by the server's Unlock or by the hero's level in
 * IsSlavePosUnlock, and the methods differ in which they ask.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

// Who leads and who helps. Each answer replaces all places.
public sealed partial class PartnerManager
{
    /// <summary>The leader; 0 for nobody.</summary>
    public int Main_Battle_Pos_Partner_id { get; private set; }

    /// <summary>The helpers' places, by their number.</summary>
    public OrderedDictionary<int, PartnerSlavePosInfo> Slave_Pos_Info_Dic { get; } = [];

    public void UnpackBattlePosInfo(MsgPartnerBattlePos msg)
    {
        Slave_Pos_Info_Dic.Clear();
        Main_Battle_Pos_Partner_id = msg.main_battle_pos;
        // Texts that do not parse are left out, and of two for one place the first stays:
        // "1#5#1|1#7#1" puts partner 5 in place 1.
        foreach (var place in msg.slave_battle_pos.Split('|').Select(x => new PartnerSlavePosInfo(x)))
            if (place.Is_Sound) Slave_Pos_Info_Dic.TryAdd(place.Pos_Id, place);
        CheckReddot();
    }

    public void PartnerMainBattleUp(int partner_id, Action? succ = null, Action? fail = null) =>
        Move(ServerApi.SERVER_API_PARTNER_MAIN_BATTLE_UP, Naming(partner_id), succ, fail);

    public void PartnerMainBattleDown(int partner_id, Action? succ = null, Action? fail = null) =>
        Move(ServerApi.SERVER_API_PARTNER_MAIN_BATTLE_DOWN, Naming(partner_id), succ, fail);

    /// <param name="partner_id">0 takes the leader out.</param>
    public void PartnerMainBattleReplace(int partner_id, Action? succ = null, Action? fail = null) =>
        Move(ServerApi.SERVER_API_PARTNER_MAIN_BATTLE_REPLACE, Naming(partner_id), succ, fail);

    public void PartnerSlaveBattleUp(int partner_id, int pos, Action? succ = null, Action? fail = null) =>
        ChangeHelpers(ServerApi.SERVER_API_PARTNER_SLAVE_BATTLE_UP, new() { ["partner_id"] = partner_id, ["pos"] = pos }, succ, fail);

    public void PartnerSlaveBattleDown(int partner_id, int pos, Action? succ = null, Action? fail = null) =>
        ChangeHelpers(ServerApi.SERVER_API_PARTNER_SLAVE_BATTLE_DOWN, new() { ["partner_id"] = partner_id, ["pos"] = pos }, succ, fail);

    /// <param name="partner_ids">For all four places, joined by "|".</param>
    public void PartnerSlaveBattleBantchUpDown(string partner_ids, Action? succ = null, Action? fail = null) =>
        ChangeHelpers(ServerApi.SERVER_API_PARTNER_SLAVE_BANTCH_UP_DOWN, new() { ["partner_ids"] = partner_ids }, succ, fail);

    /// <summary>
    /// Goes straight to Move, so the passive bonuses are not marked: their sum runs over the places
    /// whatever their numbers.
    /// </summary>
    public void PartnerSlaveBattleExchange(int pos1, int pos2, Action? succ = null, Action? fail = null) =>
        Move(ServerApi.SERVER_API_PARTNER_SLAVE_BATTLE_EXCHANGE_POS, new() { ["pos1"] = pos1, ["pos2"] = pos2 }, succ, fail);

    /// <summary>By the hero's level, whatever the server has said of the place.</summary>
    public bool IsSlavePosUnlock(int pos) => User.Instance.Level >= PartnerSlavePosConfig.Get(pos)?.user_level;

    /// <summary>
    /// Places beyond the hero's level count as filled. With a leader, a helper in place 1 and an
    /// empty place 2 that asks for level 30, a hero of level 20 is full and one of level 30 is not.
    /// </summary>
    public bool IsBattlePosFull() => Main_Battle_Pos_Partner_id > 0 && Slave_Pos_Info_Dic.Values.All(x => x.HavePartner || !IsSlavePosUnlock(x.Pos_Id));

    /// <summary>Somebody has joined and stands nowhere.</summary>
    public bool HaveValidPartnerForSlave()
    {
        // A helper whose place the server holds closed counts as standing nowhere. Whether a place
        // is free for him is not asked.
        foreach (var (id, _) in Have_Partner_Dic)
            if (id != Main_Battle_Pos_Partner_id && GePartnerSlavePosInfo(id) is not { Unlock: true }) return true;
        return false;
    }

    /// <summary>Where he helps; null when he does not.</summary>
    public PartnerSlavePosInfo? GePartnerSlavePosInfo(int partner_id)
    {
        // An empty place holds 0, so asking for partner 0 finds the first empty place, not null.
        foreach (var (_, place) in Slave_Pos_Info_Dic)
            if (place.Partner_Id == partner_id) return place;
        return null;
    }

    /// <summary>The player has a partner and has placed none: time for the lesson.</summary>
    public bool CanSetPartnerGuide() =>
        Have_Partner_Dic.Count > 0 && Main_Battle_Pos_Partner_id < 1 && !Slave_Pos_Info_Dic.Values.Any(x => x.HavePartner && IsSlavePosUnlock(x.Pos_Id));

    void Move(string path, Dictionary<string, object?> form, Action? succ, Action? fail) =>
        GameService.ServerPost(path, form, Then<MsgPartnerBattlePos>(UnpackBattlePosInfo, succ), ThenAnew(fail));

    void ChangeHelpers(string path, Dictionary<string, object?> form, Action? succ, Action? fail) => Move(path, form, () =>
    {
        // Move has unpacked the new places by now, so whoever redraws on this event sums the new
        // helpers. On failure nothing is marked here; the list fetched anew marks all the tables.
        AddDirty(PropertyDirtyType.PASSIVE);
        succ?.Invoke();
    }, fail);
}
