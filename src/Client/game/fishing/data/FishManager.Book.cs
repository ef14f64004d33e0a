/*
 * Keeps the fish book, the pools with their spots, and the property bonus that the kept fish give.
 * Server answers go through the unpack methods, which fill the maps and mark the derived sums
 * stale; the sums are rebuilt when they are next read. Type counts come from Fish_Book_Map and the
 * property bonus from Fish_Map, each with its own flag. _CheckBookDirtyNotify has to run before
 * anybody reads the bonus, because reading clears the flag that it looks at.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

// The book, what kept fish give, the pools and their spots.
public sealed partial class FishManager
{
    public const int REFRESH_BOOK_DURATION = 300;

    /// <summary>
    /// Body, food and water temperature share this one map, so their type numbers are keys of a
    /// single range.
    /// </summary>
    readonly Dictionary<int, int> _fish_type_num_map = [];
    readonly Dictionary<GameProperty, int> _book_add_map = [];
    /// <summary>
    /// Both start as true, so the first read builds the sums.
    /// </summary>
    bool _is_fish_type_dirty = true, _is_book_add_dirty = true;
    int _last_refresh_book_time;

    public Dictionary<int, FishBookModel> Fish_Book_Map { get; } = [];
    public Dictionary<int, FishOpr> Fish_Opr_Map { get; } = [];

    /// <summary>Asks once in five minutes at most.</summary>
    public void FetchFishBookList(Action? succ, Action? fail)
    {
        if (TimeUtil.Now - _last_refresh_book_time < REFRESH_BOOK_DURATION)
        {
            succ?.Invoke();
            return;
        }
        // Noted before the answer comes, so a second call in the meantime sends nothing and is
        // answered from the book as it stands.
        _last_refresh_book_time = TimeUtil.Now;
        GameService.ServerPost<List<MsgUserFishBook>?>(ServerApi.SERVER_API_FISH_FETCH_FISH_BOOK_LIST, null, reply =>
        {
            // A null answer leaves the book as it was.
            _UnpackFishBookList(reply);
            _CheckBookDirtyNotify(false);
            _CheckBookReddot();
            succ?.Invoke();
        }, OnFailure.Tell(fail));
    }

    /// <summary>
    /// Also the way back to the truth after lost answers, see ThenAnew. Unpacking the kept fish
    /// marks the bonus stale, which is why the property event follows from the check below.
    /// </summary>
    public void FetchFishBookListLogin(Action? succ, Action? fail) =>
        GameService.ServerPost<MsgUserFishBookLogin>(ServerApi.SERVER_API_FISH_FETCH_FISH_BOOK_LIST_LOGIN, null, reply =>
        {
            Fish_Info.Unpack(reply.fish_info);
            _UnpackFishBookList(reply.fish_book_list);
            _UnpackValidFishList(reply.fish_list);
            _UnpackFishTechModel(reply.tech_list);
            (_show_reddot_flag, _is_initialized) = (reply.fish_reddot, true);
            _CheckBookDirtyNotify(false);
            _CheckBookReddot();
            succ?.Invoke();
        }, OnFailure.Tell(fail));

    public void GetFishUnlockReward(int fish_id, Action? succ, Action? fail) =>
        GameService.PostOnce<MsgUserFishBook>(ServerApi.SERVER_API_FISH_GET_UNLOCK_FISH_REWARD, new() { ["fish_id"] = fish_id }, reply =>
        {
            _UnpackFishBook(reply);
            _CheckBookReddot();
            succ?.Invoke();
        }, ThenAnew(fail));

    public void SwitchFishPool(int pool_id, Action? succ, Action? fail) => GameService.PostOnce(ServerApi.SERVER_API_FISH_SWITCH_POOL, new() { ["pool_id"] = pool_id }, () =>
    {
        _UpdateCurPool(pool_id);
        succ?.Invoke();
    }, ThenAnew(fail, () =>
    {
        // The fetch has refreshed Fish_Info by now. If the wanted pool is the current one, the
        // switch did go through and counts as a success.
        if (Fish_Info.Pool_Id == pool_id) succ?.Invoke();
    }));

    public void UnlockFishPool(int pool_id, Action? succ, Action? fail) =>
        GameService.PostOnce<MsgUserFishPoolList>(ServerApi.SERVER_API_FISH_UNLOCK_POOL, new() { ["pool_id"] = pool_id }, reply =>
        {
            // The list goes first, because _UpdateCurPool works out the pool red dot from what is
            // unlocked.
            Fish_Info.ParsePoolList(reply.pool_list);
            _UpdateCurPool(reply.pool_id);
            succ?.Invoke();
            TADataSubmitUtils.SendFishPoolUnlock(pool_id);
        }, ThenAnew(fail, () =>
        {
            if (Fish_Info.IsPoolUnlocked(pool_id)) succ?.Invoke();
        }));

    /// <summary>After a failure the truth is fetched: the spot may have risen, and the answer got lost.</summary>
    public void UpgradeFishOpr(int pool_id, Action? callback) =>
        GameService.PostOnce<MsgUserFishOpr>(ServerApi.SERVER_API_FISH_UPGRADE_FISH_OPR, new() { ["pool_id"] = pool_id }, reply =>
        {
            UnapckFishOpr(reply);
            callback?.Invoke();
        }, OnFailure.CatchUp(() => FetchFishData(null, null)));

    public FishBookModel? GetFishBook(int fish_id) => Fish_Book_Map.GetValueOrDefault(fish_id);

    /// <summary>
    /// Zero for a type that no fish in the book has.
    /// </summary>
    public int GetFishTypeGainNum(int fish_type)
    {
        if (_is_fish_type_dirty) CountTypes();
        return _fish_type_num_map.GetValueOrDefault(fish_type);
    }

    /// <summary>
    /// Whole number division, which drops the rest: a sum of 250 at a scale of 100 gives 2 here and
    /// 2.5 from GetFishExtraProperty.
    /// </summary>
    public int GetFishBaseProperty(GameProperty property) => _GetBookAdd(property) / GameConst.GetScale(property);

    /// <summary>A fraction.</summary>
    public float GetFishExtraProperty(GameProperty property) => _GetBookAdd(property) / (float)GameConst.GetScale(property);

    /// <summary>
    /// Marks only. The sums are rebuilt at the next read, and listeners hear of it through
    /// _CheckBookDirtyNotify.
    /// </summary>
    public void AddBookDirty() => _is_book_add_dirty = true;

    public bool CanUnlockPool() => FishPoolConfigManager.Instance.Fish_Pool_List.Exists(static x => Instance.CanUnlock(x));

    public bool CanUpgradeOpr() => FishPoolConfigManager.Instance.Fish_Pool_List.Exists(static x => Instance.GetFishOpr(x.id).CanUpgrade());

    /// <summary>
    /// A spot not seen before is created and stored, so callers never get null and a later answer
    /// fills the same object.
    /// </summary>
    public FishOpr GetFishOpr(int pool_id) => Fish_Opr_Map.TryGetValue(pool_id, out var spot) ? spot : Fish_Opr_Map[pool_id] = new(pool_id);

    public void UnapckFishOpr(MsgUserFishOpr? msg)
    {
        if (msg is not null) GetFishOpr(msg.pool_id).Unpack(msg);
    }

    public void UnpackFishOprList(List<MsgUserFishOpr>? list)
    {
        // Null means no news and keeps the spots. A list replaces them with new objects, so a spot
        // taken from GetFishOpr should not be held across this call.
        if (list is null) return;
        Fish_Opr_Map.Clear();
        list.ForEach(UnapckFishOpr);
    }

    void ClearBook()
    {
        // An empty list, unlike null, empties the book and marks the type counts stale.
        _UnpackFishBookList([]);
        Fish_Opr_Map.Clear();
        (_is_book_add_dirty, _last_refresh_book_time) = (true, 0);
    }

    void _UnpackFishBook(MsgUserFishBook? msg)
    {
        // Drops null and an id of zero or less, so answers without a book entry can be passed in
        // as they are.
        if (msg is not { id: > 0 }) return;
        // A known entry is filled in place, so whoever holds it sees the new values.
        if (GetFishBook(msg.id) is { } entry) entry.Unpack(msg);
        else Fish_Book_Map[msg.id] = new(msg);
        _is_fish_type_dirty = true;
    }

    void _UnpackFishBookList(List<MsgUserFishBook>? list)
    {
        if (list is null) return;
        Fish_Book_Map.Clear();
        // Set here as well, because an empty list never gets as far as _UnpackFishBook.
        _is_fish_type_dirty = true;
        list.ForEach(_UnpackFishBook);
    }

    /// <summary>
    /// Adds the Gain_Num of an entry to each of its three types. A fish gained 3 times with types
    /// 1, 11 and 21 puts 3 on each; another gained twice that shares type 1 brings that to 5. Fish
    /// without a config row are left out.
    /// </summary>
    void CountTypes()
    {
        _fish_type_num_map.Clear();
        foreach (var (id, entry) in Fish_Book_Map)
            if (FishConfig.Get(id) is { } row)
                foreach (var type in new[] { row.body, row.food, row.water_temperature })
                    _fish_type_num_map[type] = _fish_type_num_map.GetValueOrDefault(type) + entry.Gain_Num;
        _is_fish_type_dirty = false;
    }

    int _GetBookAdd(GameProperty property)
    {
        if (_is_book_add_dirty) SumUpKeptFish();
        return _book_add_map.GetValueOrDefault(property);
    }

    void SumUpKeptFish()
    {
        // Each property is written anew, so the map needs no clearing, and with no fish kept the
        // sums are 0.
        foreach (var property in Enum.GetValues<GameProperty>()) _book_add_map[property] = Fish_Map.Values.Sum(x => x.GetBookAddValue(property));
        _is_book_add_dirty = false;
    }

    void _CheckBookDirtyNotify(bool show_effect)
    {
        // Looks at the flag without clearing it; SumUpKeptFish does that. The effect below is
        // raised whether or not the bonus is stale.
        if (_is_book_add_dirty) Raise(ClientEventDef.USER_PROPERTY_CHANGE);
        if (show_effect) Raise(ClientEventDef.FISH_BOOK_UPDATE_SHOW_EFFECT);
    }

    void _CheckBookReddot()
    {
        // Goes by the fish that the pools offer, so a book entry found in no pool does not light
        // the dot. A fish in several pools is merely looked at again.
        var all_fish = FishPoolConfig.ConfigMap.Values.SelectMany(x => x.Fish_Weight_List.Keys);
        _UpdateShowReddot(FishReddotType.BOOK, all_fish.Any(x => GetFishBook(x) is { Can_Get_Unlock_Reward: true }));
        Raise(ClientEventDef.FISH_BOOK_GET_UNLOCK_REWARD);
    }

    bool CanUnlock(FishPoolConfig pool) => !Fish_Info.IsPoolUnlocked(pool.id) && pool.CheckUnlockCondition();

    void _UpdateCurPool(int pool_id)
    {
        // Set before the scene, the red dot and the report, so that they run with the new pool in
        // place. Without a standing field the scene switch is skipped and the rest still happens.
        Fish_Info.Pool_Id = pool_id;
        FishFieldManager.Standing?.SwitchPoolScene();
        _UpdateShowReddot(FishReddotType.POOL, FishPoolConfig.ConfigMap.Values.Any(CanUnlock));
        TADataSubmitUtils.SetUserFishPoolId();
    }
}
