/*
 * Keeps the player's relic levels, shards, places and summon counts, and sends the relic requests
 * to the server. Answers end in Unpack, which refills the same dictionaries and sums the book
 * again; Accept wraps it and raises RELIC_BOOK_CORRECTED when a sum has moved. Requests that
 * change something go through PostOnce and hand a fresh pull to OnFailure.CatchUp. The set of
 * relics that can be raised is only marked dirty here, and is rebuilt when a badge or a sort next
 * needs it.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The player's relics as the server told them last. Every answer replaces all of it.</summary>
public sealed partial class RelicManager : GameSingleton<RelicManager>, IGameSingleton, IEnterSceneAction
{
    /// <summary>
    /// PROPERTY_MUL is the divisor for the book percent in ShareOf. FREE_SUMMONS is what
    /// Toady_Summon_Count is taken from.
    /// </summary>
    public const int PROPERTY_MUL = 100, FREE_SUMMONS = 2;

    /// <summary>Places count from 0. An id below 1 is an empty place.</summary>
    readonly Dictionary<int, int> Pos_2_Relic_Dic = [];
    /// <summary>
    /// The positive ids of Pos_2_Relic_Dic. ReadPlaces refills both together; changing one alone
    /// would make IfEquippedRelic disagree with the places.
    /// </summary>
    readonly HashSet<int> _equipped_relics = [];
    /// <summary>Kept until the next answer: the fight power reads it often.</summary>
    readonly Dictionary<GameProperty, int> _book_property_dictionary = new()
    {
        [GameProperty.ATTACK] = 0,
        [GameProperty.DEFENSE] = 0,
        [GameProperty.HP] = 0,
        [GameProperty.SPEED] = 0,
    };
    /// <summary>
    /// Set by the first Unpack. Until then SummonRedDot stays dark and a change of day fetches
    /// nothing.
    /// </summary>
    bool _is_initialized;

    public Dictionary<int, int> Relic_Level_Dictionary { get; } = [];
    public Dictionary<int, int> Relic_Fragment_Dictionary { get; } = [];
    /// <summary>Since the last gift.</summary>
    public int Summon_Count { get; private set; }
    /// <summary>By advert.</summary>
    public int Toady_Summon_Count { get; private set; }
    public int Unlock_Pos_Count { get; private set; }

    /// <summary>
    /// Held at 0, so a count of 3 against 2 free ones gives 0 and not -1.
    /// </summary>
    public int Free_Summons_Left => Math.Max(0, FREE_SUMMONS - Toady_Summon_Count);

    public void Initialize()
    {
        this.RegisterEnterSceneAction(FunctionType.RELICS, 2, 0);
        ClientEventManager.Instance.Attach(ClientEventDef.NEXT_DAY, OnNextDay);
    }

    public void SceneAction() => PullUserInfo(null);

    public bool IsReady() => _is_initialized;

    public void Clear()
    {
        // Unpack sets _is_initialized, so the flags are reset only after it. The other way round
        // the manager would call itself ready after a clear.
        Unpack(new());
        _level_up_set.Clear();
        (_is_initialized, _data_dirty) = (false, false);
    }

    /// <param name="obj">What the dialog opens with.</param>
    public void PopUpUI(object? obj) => PullUserInfo(() => PopUpManager.Instance.LeadTo(RelicUIDialog.Instance, obj));

    public void PullUserInfo(Action? action) => GameService.ServerPost<MsgUserRelic?>(ServerApi.SERVER_API_RELIC_PULL_INFO, null, reply =>
    {
        // A null reply changes nothing here, but the action below still runs. It comes after this
        // call so that it reads the new state.
        Accept(reply);
        _level_up_dirty = true;
        action?.Invoke();
    });

    /// <summary>What a lost answer has brought up shows with the next one.</summary>
    public void Summon(int count, bool cost_holy_water, bool is_advertise)
    {
        // A copy is needed because ReadPairs refills the same dictionary in place. With a mere
        // reference every difference in ShowNew would be 0.
        var before = new Dictionary<int, int>(Relic_Fragment_Dictionary);
        GameService.PostOnce<MsgUserRelicSummon?>(ServerApi.SERVER_API_RELIC_SUMMON,
            new() { ["count"] = count, ["cost_holy_water"] = cost_holy_water, ["is_advertise"] = is_advertise }, OnSummon, OnFailure.CatchUp(() => PullUserInfo(ShowNew)));

        void ShowNew()
        {
            ClientEventManager.Instance.Update(ClientEventDef.RELIC_BOOK_CORRECTED);
            // Repeats each id by the shards it has gained: 5 before and 8 now gives the id three
            // times. A relic with fewer shards than before counts as 0, since Enumerable.Repeat
            // throws on a negative count.
            var summon_result = Relic_Fragment_Dictionary.SelectMany(x => Enumerable.Repeat(x.Key, int.Max(0, x.Value - before.GetValueOrDefault(x.Key)))).ToList();
            if (summon_result.Count > 0) PopUpManager.Instance.AddPopUp(RelicSummonResultUIDialog.Instance, new { is_guarantee = false, summon_result });
        }
    }

    public void EquipRelic(int relic_id) => EquipRelic(GetFreeRelicPos(), relic_id);

    public void EquipRelic(int pos, int relic_id) =>
        GameService.PostOnce<MsgUserRelic?>(ServerApi.SERVER_API_RELIC_EQUIP, new() { ["pos"] = pos, ["relic_id"] = relic_id }, reply =>
        {
            Accept(reply);
            // Raised after Accept, so that a listener such as RelicBookUITpl finds the relic in
            // its new place.
            ClientEventManager.Instance.Update(ClientEventDef.RELIC_ACTIVE, relic_id);
        }, OnFailure.CatchUp(Refresh));

    /// <summary>
    /// The place is looked up from the id. RELIC_DOWN is not raised here; the caller gets its turn
    /// through action, once the new places are in.
    /// </summary>
    public void DeactiveRelic(int relic_id, Action? action) =>
        GameService.PostOnce<MsgUserRelic?>(ServerApi.SERVER_API_RELIC_DEACTIVE, new() { ["pos"] = _GetRelicPos(relic_id), ["relic_id"] = relic_id }, reply =>
        {
            Accept(reply);
            action?.Invoke();
        }, OnFailure.CatchUp(Refresh));

    public void LevelUp(int relic_id, bool use_universal_fragment) => GameService.PostOnce<MsgUserRelic?>(ServerApi.SERVER_API_RELIC_LEVEL_UP,
        new() { ["relic_id"] = relic_id, ["use_universal_fragment"] = use_universal_fragment }, reply =>
        {
            // Calls Unpack and not Accept, because a level-up is expected to move the book sums.
            // RELIC_LEVEL_UP tells the listeners, without a RELIC_BOOK_CORRECTED beside it.
            if (reply is not null) Unpack(reply);
            ClientEventManager.Instance.Update(ClientEventDef.RELIC_LEVEL_UP, relic_id);
            TADataSubmitUtils.SendRelicLevelUp(relic_id, GetRelicLevel(relic_id));
        }, OnFailure.CatchUp(Refresh));

    /// <summary>
    /// A relic the server has not listed has level 0, which the sort and the screens treat as not
    /// restored.
    /// </summary>
    public int GetRelicLevel(int relic_id) => Relic_Level_Dictionary.GetValueOrDefault(relic_id);

    public int GetRelicFragmentCount(int relic_id) => Relic_Fragment_Dictionary.GetValueOrDefault(relic_id);

    /// <summary>-1 for a place that the server has not named.</summary>
    public int GetPosRelic(int pos_id) => Pos_2_Relic_Dic.GetValueOrDefault(pos_id, -1);

    /// <summary>-1 when all open places are taken.</summary>
    public int GetFreeRelicPos() => FirstPos((pos, id) => id < 1 && pos < Unlock_Pos_Count);

    public bool IfEquippedRelic(int relic_id) => _equipped_relics.Contains(relic_id);

    public bool IfHasNotEquippedRelic() => Unplaced().Any();

    public List<int> GetCanEquipRelicIds() => Sorted([.. Unplaced().Where(x => RelicInfoConfig.Get(x) is not null)]);

    /// <summary>The table's own list, sorted anew.</summary>
    public List<int> GetRelicSortList() => Sorted(RelicInfoConfigManager.Instance.GetAllList() ?? []);

    /// <summary>What the book gives of SPEED, HP, ATTACK and DEFENSE.</summary>
    public int GetProperty(GameProperty property) => _book_property_dictionary.TryGetValue(property, out var value) ? value : 0;

    public Dictionary<GameProperty, int> GetPropertyDictionary() => _book_property_dictionary;

    /// <summary>What one relic gives to the book at a level.</summary>
    public static int ShareOf(RelicInfoConfig row, GameProperty property, int level)
    {
        // The last arm takes whatever is not ATTACK, DEFENSE or HP, and SumUpBook sends only SPEED
        // there.
        var value = property switch { GameProperty.ATTACK => row.attack, GameProperty.DEFENSE => row.defense, GameProperty.HP => row.hp, _ => row.speed };
        // The integer division drops the rest for each relic before the sum: 250 at 15 percent is
        // 3750 / 100 = 37, so two such relics give 74 and not 75.
        return value * RelicPropertyConfigManager.Instance.GetBookPercent(row.quality, level) / PROPERTY_MUL;
    }

    /// <summary>True when the book has changed.</summary>
    internal bool Unpack(MsgUserRelic message)
    {
        ReadPairs(message.relic_level, Relic_Level_Dictionary);
        ReadPairs(message.relic_fragment, Relic_Fragment_Dictionary);
        ReadPlaces(message.equipped_relic_id);
        (Summon_Count, Unlock_Pos_Count, Toady_Summon_Count) = (message.summon_count, message.pos_unlock_count, message.today_summon_count);
        _is_initialized = true;
        // Must follow the reading of the levels, since the sums are made from
        // Relic_Level_Dictionary.
        return SumUpBook();
    }

    /// <summary>There are free summons again.</summary>
    void OnNextDay(object? _)
    {
        if (_is_initialized) Refresh();
    }

    /// <summary>For all that is open.</summary>
    void Refresh() => PullUserInfo(() => ClientEventManager.Instance.Update(ClientEventDef.RELIC_BOOK_CORRECTED));

    /// <summary>For the answers that are not meant to change the book.</summary>
    void Accept(MsgUserRelic? message)
    {
        // Read before Unpack sets the flag. Without it, a first answer whose sums are all 0 would
        // raise no event, and open screens would not redraw.
        var is_first = !_is_initialized;
        if (message is not null && (Unpack(message) || is_first)) ClientEventManager.Instance.Update(ClientEventDef.RELIC_BOOK_CORRECTED);
    }

    void OnSummon(MsgUserRelicSummon? reply)
    {
        Accept(reply?.user_info);
        // An empty result shows no dialog, but any user_info has already been taken in above.
        if (reply is not { summon_result.Count: > 0 }) return;
        _level_up_dirty = true;
        // An id without a row becomes null, and a single null keeps the whole summon from being
        // submitted. The result dialog opens all the same.
        var shards = reply.summon_result.ConvertAll(x => RelicInfoConfig.Get(x)?.GetFragment().ToPackString());
        if (!shards.Contains(null)) TADataSubmitUtils.SendRelicSummon(shards.Count, string.Join('|', shards));
        PopUpManager.Instance.AddPopUp(RelicSummonResultUIDialog.Instance, new { reply.is_guarantee, reply.summon_result });
        ClientEventManager.Instance.Update(ClientEventDef.RELIC_SUMMON_SUCCESS);
    }

    /// <summary>
    /// The text "101#3|205#1" gives 101 the value 3 and 205 the value 1. An entry that does not
    /// split into exactly two numbers is skipped, and a repeated id keeps its last value.
    /// </summary>
    static void ReadPairs(string text, Dictionary<int, int> pairs)
    {
        pairs.Clear();
        foreach (var entry in text.Split('|'))
            if (Utils.SplitInt(entry, '#') is [var id, var value]) pairs[id] = value;
    }

    /// <summary>
    /// The position in the text is the place: "12||30" puts 12 in place 0 and 30 in place 2. The
    /// empty piece makes no entry, so GetPosRelic answers -1 for place 1.
    /// </summary>
    void ReadPlaces(string text)
    {
        Pos_2_Relic_Dic.Clear();
        foreach (var (pos, piece) in text.Split('|').Index())
            if (int.TryParse(piece, CultureInfo.InvariantCulture, out var id)) Pos_2_Relic_Dic[pos] = id;
        _equipped_relics.Clear();
        _equipped_relics.UnionWith(Pos_2_Relic_Dic.Values.Where(x => x > 0));
    }

    bool SumUpBook()
    {
        var has_changed = false;
        // Counts through the enum, so it needs the four book properties side by side from SPEED to
        // DEFENSE. Another member between them would have no key in the dictionary, and the read
        // below would throw.
        for (var property = GameProperty.SPEED; property <= GameProperty.DEFENSE; property++)
        {
            var sum = 0;
            foreach (var (id, level) in Relic_Level_Dictionary)
                if (RelicInfoConfig.Get(id) is { } row) sum += ShareOf(row, property, level);
            // Compared before the next line overwrites the old sum.
            has_changed |= sum != _book_property_dictionary[property];
            _book_property_dictionary[property] = sum;
        }
        return has_changed;
    }

    /// <summary>
    /// Gives -1 for a relic that is not placed. The test for a positive id keeps a search for 0
    /// from matching an empty place.
    /// </summary>
    int _GetRelicPos(int relic_id) => FirstPos((_, id) => id > 0 && id == relic_id);

    int FirstPos(Func<int, int, bool> fits) => Pos_2_Relic_Dic.Where(x => fits(x.Key, x.Value)).Select(x => x.Key).FirstOrDefault(-1);

    IEnumerable<int> Unplaced() => Relic_Level_Dictionary.Where(x => x.Value > 0 && !IfEquippedRelic(x.Key)).Select(x => x.Key);

    List<int> Sorted(List<int> ids)
    {
        // Rank reads _level_up_set, so a dirty set is rebuilt before the sort begins.
        if (_level_up_dirty) _UpdateLevelUpSet();
        ids.Sort(_RelicSort);
        return ids;
    }

    /// <summary>The placed, the owned, those that can be restored; within each the better first.</summary>
    int _RelicSort(int relic_one, int relic_two) => Rank(relic_two).CompareTo(Rank(relic_one));

    (bool, bool, bool, int, int, int) Rank(int id)
    {
        var level = GetRelicLevel(id);
        // Tuples compare from left to right with true above false, and _RelicSort swaps its
        // arguments to put the highest first. The negated id settles ties for the lower id: -101
        // is above -102, so 101 comes first.
        return (IfEquippedRelic(id), level > 0, level < 1 && _level_up_set.Contains(id), RelicInfoConfig.Get(id)?.quality ?? 0, level, -id);
    }
}
