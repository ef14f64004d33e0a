/*
 * Holds the gems that the player owns and the gem in each wearing place, and sends the requests to
 * pull, wear and merge. Wearing and merging change nothing locally until the reply is unpacked;
 * then an event tells the windows to redraw. _all_user_gems_dic and All_User_Gems share the same
 * UserGem objects, one for lookup by id and one for order, so they must change together. A failed
 * request leads to Refresh, which pulls the gems anew. Initialize must lay out the positions
 * before worn gems are read.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The gems that the player owns and wears, as the server reports them.</summary>
public sealed partial class UserGemManager : GameSingleton<UserGemManager>, IGameSingleton, IEnterSceneAction
{
    public const int MERGE_UNIT = 3;
    /// <summary>
    /// Slots taken as open until the server reports a number.
    /// </summary>
    const int FIRST_SLOTS = 2;

    readonly Dictionary<int, UserGem> _all_user_gems_dic = [];
    /// <summary>Positions count from 1; 0 is an empty slot.</summary>
    readonly Dictionary<int, int> _wear_pos_2_gem_dic = [];
    bool _initialized_gem_data, _initialized_gem_stone_data;

    /// <summary>The best first.</summary>
    public List<UserGem> All_User_Gems { get; } = [];
    /// <summary>
    /// Which worn gem gives which property. It is rebuilt from the server's text and refuses a
    /// second gem of the same property.
    /// </summary>
    public Dictionary<GameProperty, int> Wear_Property_2_Gem_Dic { get; } = [];
    /// <summary>The harmony.</summary>
    public int Gem_Interact_Level { get; internal set; }
    public int Unlock_Slot_Num { get; private set; } = FIRST_SLOTS;

    public void Initialize()
    {
        // Each position needs an entry, even an empty one: UnpackWorn skips unknown positions and
        // GetEmptyPos searches only those present.
        for (var pos = 1; pos <= GemInteractConfigManager.Instance.Max_Slot_Num; pos++) _wear_pos_2_gem_dic[pos] = 0;
        this.RegisterEnterSceneAction(FunctionType.GEM, 2, 0);
        ClientEventManager.Instance.Attach(ClientEventDef.UPDATE_USER_MONEY, SetPolishReddot);
        ClientEventManager.Instance.Attach(ClientEventDef.NEXT_DAY, OnNextDay);
    }

    public void SceneAction()
    {
        PullData(null);
        PullPolishData();
    }

    public bool IsReady() => _initialized_gem_data && _initialized_gem_stone_data;

    public void Clear()
    {
        _all_user_gems_dic.Clear();
        All_User_Gems.Clear();
        // The positions go too, so Initialize has to lay them out again before worn gems can be
        // read.
        _wear_pos_2_gem_dic.Clear();
        Wear_Property_2_Gem_Dic.Clear();
        (_initialized_gem_data, Gem_Interact_Level, Unlock_Slot_Num) = (false, 0, FIRST_SLOTS);
        ForgetStones();
    }

    public void OpenUIDialog(bool pull_data)
    {
        // With a pull the window opens only after the reply, also when that reply is empty.
        if (pull_data) PullData(PopDialog);
        else PopDialog();
    }

    public void PopDialog() => PopUpManager.Instance.LeadTo(GemUIDialog.Instance);

    /// <summary>
    /// Gives 0 for an empty position and for an unknown one alike.
    /// </summary>
    public int GetWearGemByPos(int pos) => _wear_pos_2_gem_dic.GetValueOrDefault(pos);

    /// <summary>
    /// UserGem.GetShowCount relies on this to leave one copy out of the bag count.
    /// </summary>
    public bool CheckIfGemWear(int id) => _wear_pos_2_gem_dic.ContainsValue(id);

    public bool IsWearThePropertyGem(GameProperty property) => Wear_Property_2_Gem_Dic.ContainsKey(property);

    /// <summary>The bag holds one of a kind that he does not wear.</summary>
    public bool HasGemToWear => All_User_Gems.Exists(x => x.GetShowCount() > 0 && GemConfig.Get(x.Id) is { } row && !IsWearThePropertyGem(row.Addition_Property));

    /// <summary>
    /// With 2 slots unlocked, positions 1 and 2 are open and 3 is not.
    /// </summary>
    public bool IsGemSlotUnlock(int index) => Unlock_Slot_Num >= index;

    /// <summary>0 when all open slots are taken.</summary>
    public int GetEmptyPos() => _wear_pos_2_gem_dic.FirstOrDefault(x => IsGemSlotUnlock(x.Key) && x.Value < 1).Key;

    /// <summary>
    /// The callback runs on the unpacked data but before the flag is set, so during the first pull
    /// IsReady is still false inside it. An empty reply sets the flag too.
    /// </summary>
    public void PullData(Action? success_callback) => GameService.ServerPost<MsgUserGemInfo?>(ServerApi.SERVER_API_GEM_PULL_GEM_DATA, null, reply =>
    {
        if (reply is not null) Unpack(reply);
        success_callback?.Invoke();
        _initialized_gem_data = true;
    });

    /// <summary>
    /// is_wear is 1 to put the gem on and 0 to take it off. The reply is unpacked before the event,
    /// and the event carries the position so that the right place reacts.
    /// </summary>
    public void ChangeGem(int id, int pos, int is_wear) =>
        GameService.PostOnce<MsgUserGemBaseInfo?>(ServerApi.SERVER_API_GEM_CHANGE, new() { ["is_wear"] = is_wear, ["gem_id"] = id, ["pos"] = pos }, reply =>
        {
            if (reply is null) return;
            UnpackBaseInfo(reply);
            Raise(ClientEventDef.GEM_CHANGE_SUCCESS, pos);
        }, OnFailure.CatchUp(Refresh));

    /// <summary>
    /// The number of merges is kept for OnCompound, because the reply gives the new total and not
    /// what was made.
    /// </summary>
    public void CompoundGem(int id, long current_select_compound_count) =>
        GameService.PostOnce<MsgUserGemCompound?>(ServerApi.SERVER_API_GEM_COMPOUND, new() { ["gem_id"] = id, ["compound_count"] = current_select_compound_count },
            reply => OnCompound(reply, current_select_compound_count), OnFailure.CatchUp(Refresh));

    public void SyncGems(List<MsgUserGem> records)
    {
        foreach (var record in records) UnpackOneGem(record);
    }

    static void Raise(string event_key, object? data = null) => ClientEventManager.Instance.Update(event_key, data);

    /// <summary>There are free knocks again.</summary>
    void OnNextDay(object? _)
    {
        // Before the first pulls have answered there is nothing to renew.
        if (IsReady()) PullPolishData();
    }

    /// <summary>For all that is open.</summary>
    void Refresh() => PullData(() => Raise(ClientEventDef.GEM_WORN_CORRECTED));

    void Unpack(MsgUserGemInfo msg)
    {
        // Copied into a list, since Values is a live view and would be compared with itself at the
        // end.
        var known = _wear_pos_2_gem_dic.Values.ToList();
        if (msg.base_info is not null) UnpackBaseInfo(msg.base_info);
        if (msg.gems is not null)
        {
            _all_user_gems_dic.Clear();
            All_User_Gems.Clear();
            // Inserts all first and sorts once afterwards.
            foreach (var record in msg.gems.User_Gems.Where(x => x.gem_id > 0)) Insert(record);
            All_User_Gems.Sort();
        }
        Show_Polish_Reddot = msg.Show_Polish_Reddot != 0;
        // the answer to a change may have been lost, or the hero was summed up before the gems came
        if (!known.SequenceEqual(_wear_pos_2_gem_dic.Values)) Raise(ClientEventDef.GEM_WORN_CORRECTED);
    }

    void UnpackBaseInfo(MsgUserGemBaseInfo msg)
    {
        // An empty text leaves the worn gems untouched.
        if (msg.wear_gems.Length > 0) UnpackWorn(msg.wear_gems);
        Unlock_Slot_Num = msg.unlock_slot_num;
        // The event is raised on a change only, though a fall in level raises it as well as a
        // rise.
        if (msg.gem_interact_level == Gem_Interact_Level) return;
        Gem_Interact_Level = msg.gem_interact_level;
        Raise(ClientEventDef.GEM_INTERACT_LEVEL_UP);
    }

    /// <summary>"position#gem", joined by "|". A position that is not named keeps its gem.</summary>
    void UnpackWorn(string text)
    {
        Wear_Property_2_Gem_Dic.Clear();
        // "1#101|2#0" puts gem 101 in position 1 and empties position 2.
        foreach (var entry in text.Split('|'))
        {
            // Entries with fewer than two fields or without numbers are skipped; further fields
            // are ignored.
            if (entry.Split('#') is not [var place, var gem, ..] || !int.TryParse(place, out var pos) || !int.TryParse(gem, out var id)) continue;
            if (!_wear_pos_2_gem_dic.ContainsKey(pos)) continue;
            _wear_pos_2_gem_dic[pos] = id;
            if (GemConfig.Get(id) is { } row) Wear_Property_2_Gem_Dic[row.Addition_Property] = id;
        }
    }

    void OnCompound(MsgUserGemCompound? reply, long merges)
    {
        if (reply is null) return;
        if (reply.old_gem is not null) UnpackOneGem(reply.old_gem);
        ThingBase? made = null;
        if (reply.new_gem is { } better)
        {
            UnpackOneGem(better);
            // Shows what was made, not what is owned: 2 merges onto a stock of 5 give a total of
            // 7, and the reward says 2.
            made = ThingFactory.Create(ThingType.GEM, better.gem_id, merges);
            TADataSubmitUtils.SendGemCompound(better.gem_id);
        }
        // Raised even when nothing new came, with null as data; listeners have to expect that.
        Raise(ClientEventDef.GEM_COMPOUND_SUCCESS, made);
    }

    /// <summary>The record holds the new total.</summary>
    void UnpackOneGem(MsgUserGem record)
    {
        // Updated in place, so that a window holding this gem sees the new count.
        if (_all_user_gems_dic.TryGetValue(record.gem_id, out var gem)) gem.Unpack(record);
        else AddGem(record);
        // A total of 0 drops the gem from both collections. Whoever still holds the object finds a
        // count of 0 in it.
        if (record.count < 1 && _all_user_gems_dic.Remove(record.gem_id, out gem)) All_User_Gems.Remove(gem);
    }

    /// <summary>The record holds what was gained.</summary>
    void AddGem(MsgUserGem record)
    {
        if (_all_user_gems_dic.TryGetValue(record.gem_id, out var gem))
        {
            // No sorting is needed, since the order goes by level and id and not by count.
            gem.AddCount(record.count);
            return;
        }
        Insert(record);
        All_User_Gems.Sort();
    }

    /// <summary>
    /// Leaves the order to the caller. The id must not be held yet, or the list would keep the old
    /// object beside the new one.
    /// </summary>
    void Insert(MsgUserGem record) => All_User_Gems.Add(_all_user_gems_dic[record.gem_id] = new(record));
}
