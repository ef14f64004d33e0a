/*
 * Mirrors what the server holds for one half of the wardrobe: the equipped id, the level of each
 * unlocked id and the pieces held for each id. Requests go out through PullInfo or Post; the reply
 * passes through the subclass's Read into Unpack, which replaces all three, and only then do
 * callbacks and events run, so that they see the new state. Screens work through IFashionManager
 * and take their dots and buttons from its checks.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Vantrel;

/// <summary>One half of the wardrobe, attires or scenes, as its screens ask it.</summary>
public interface IFashionManager
{
    int GetEquippedID();
    bool IsUnlocked(int id);
    int GetFashionLevel(int id);
    long GetFashionCount(int id);
    bool CanUnlock(int id);
    bool CanLevelUp(int id);
    bool IsMaxLevel(int id);
    Dictionary<int, int> GetUnlockedDic();
    IFashionLevel? GetLevelRow(int id, int level);
    IFashionRow? GetRow(int id);
    void UnlockFashion(int id, Action? action);
    void LevelUpFashion(int id);
}

/// <summary>Mirrors one half of the wardrobe. Every reply holds all of it.</summary>
public abstract class FashionManager<TManager, TReply>(FashionManager<TManager, TReply>.Names names)
    : GameSingleton<TManager>, IGameSingleton, IBeforeEnterSceneAction, IFashionManager
    where TManager : FashionManager<TManager, TReply>, new()
{
    public sealed record Names(string Pull, string Unlock, string LevelUp, string Equip, string GotNew, string Unlocked, string LevelledUp, string Changed);

    readonly Dictionary<int, int> _unlocked_id_2_level_dic = [];
    readonly Dictionary<int, long> _fashion_count_dic = [];

    /// <summary>0: none.</summary>
    public int _equipped_id { get; internal set; }
    /// <summary>
    /// False until the first pull has run its action. PullInfo uses it to tell a first load from a
    /// change.
    /// </summary>
    internal bool _initialized;

    public void Initialize() => this.RegisterBeforeEnterSceneAction(0);

    public void SceneAction() => PullInfo(null);

    public bool IsReady() => _initialized;

    public void Clear()
    {
        Unpack(("", 0, ""));
        _initialized = false;
    }

    public int GetEquippedID() => _equipped_id;

    public bool IsEquippedFashionAttire() => _equipped_id != 0;

    /// <summary>
    /// Hands out the live table, which is cleared and refilled at each reply; callers should only
    /// read it.
    /// </summary>
    public Dictionary<int, int> GetUnlockedDic() => _unlocked_id_2_level_dic;

    public bool IsUnlocked(int id) => _unlocked_id_2_level_dic.ContainsKey(id);

    /// <summary>
    /// A locked id reads as level 1, which gives previews a row to show. Only IsUnlocked tells the
    /// two apart.
    /// </summary>
    public int GetFashionLevel(int id) => _unlocked_id_2_level_dic.GetValueOrDefault(id, 1);

    public long GetFashionCount(int id) => _fashion_count_dic.GetValueOrDefault(id);

    public bool CanUnlock(int id) => GetFashionCount(id) >= 1 && !IsUnlocked(id);

    /// <summary>
    /// At a cost of 5, 5 pieces are enough and 4 are not. Without a level row the cost is null, and
    /// comparing with null gives false.
    /// </summary>
    public bool CanLevelUp(int id) =>
        GetFashionCount(id) is > 0 and var pieces && IsUnlocked(id) && !IsMaxLevel(id) && pieces >= GetLevelRow(id, GetFashionLevel(id))?.level_up_consume;

    public bool ShowRedDot()
    {
        // Looking at ids with a count is enough, since both checks need at least one piece.
        foreach (var id in _fashion_count_dic.Keys)
            if (CanUnlock(id) || CanLevelUp(id)) return true;
        return false;
    }

    public abstract bool IsMaxLevel(int id);

    public abstract IFashionLevel? GetLevelRow(int id, int level);

    public abstract IFashionRow? GetRow(int id);

    public void PullInfo(Action? action) => GameService.ServerPost<TReply>(names.Pull, null, reply =>
    {
        // Taken before Unpack overwrites them. The sum rises with an unlock as well as a level-up:
        // levels 1 and 3 make 4, and a new id at level 1 makes it 5.
        var (worn, levels) = (_equipped_id, _unlocked_id_2_level_dic.Values.Sum());
        Unpack(Read(reply));
        // what a lost answer has kept from the hero
        if (_initialized && levels != _unlocked_id_2_level_dic.Values.Sum()) Raise(names.GotNew);
        if (_initialized && worn != _equipped_id) Raise(names.Changed);
        action?.Invoke();
        // Set after the checks above, so the first pull raises neither event.
        _initialized = true;
    });

    public void UnlockFashion(int id, Action? action) => Post(names.Unlock, id, action + (() => Raise(names.Unlocked)));

    public void LevelUpFashion(int id) => Post(names.LevelUp, id, () => Raise(names.LevelledUp));

    /// <summary>
    /// Raises no event itself; that is left to the caller's action.
    /// </summary>
    protected void Equip(int id, Action? action) => Post(names.Equip, id, action);

    protected abstract (string Unlocked, int Equipped, string Counts) Read(TReply reply);

    static void Raise(string key) => ClientEventManager.Instance.Update(key);

    /// <summary>
    /// The catch-up is a full pull that ends in GotNew, so screens redraw even when the sum of
    /// levels is unchanged.
    /// </summary>
    void Post(string path, int id, Action? action) => GameService.PostOnce<TReply>(path, new() { ["id"] = id }, reply =>
    {
        Unpack(Read(reply));
        action?.Invoke();
    }, OnFailure.CatchUp(() => PullInfo(() => Raise(names.GotNew))));

    internal void Unpack((string Unlocked, int Equipped, string Counts) state)
    {
        _equipped_id = state.Equipped;
        Fill(_unlocked_id_2_level_dic, state.Unlocked);
        Fill(_fashion_count_dic, state.Counts);
    }

    /// <summary>
    /// "101#3|102#1" gives 101 the number 3 and 102 the number 1. A pair of another shape or with
    /// an unreadable number is dropped, and a repeated id keeps its last number.
    /// </summary>
    static void Fill<T>(Dictionary<int, T> map, string pairs) where T : struct, IParsable<T>
    {
        map.Clear();
        foreach (var pair in pairs.Split('|'))
            if (pair.Split('#') is [var key, var value] && int.TryParse(key, out var id) && T.TryParse(value, CultureInfo.InvariantCulture, out var number))
                map[id] = number;
    }
}
