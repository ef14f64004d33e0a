/*
 * Keeps the levels, spare pieces and worn item of one half of a wardrobe, and lets pieces be spent
 * to unlock an item or raise its level. FashionRail holds the state and the rules, while its two
 * subclasses supply the level rows by item id and level. Unlock, LevelUp and Wear check first and
 * throw before they change anything, and Pay is where pieces leave. Strengthen turns the levels
 * reached into attributes on a Share.
 */
using System.Collections.Generic;
using System.Linq;
using ServerCommon;

namespace Server;

/// <summary>One half of a wardrobe. Item 0, the hero's own clothes or the meadow, is always there and gives nothing.</summary>
abstract class FashionRail
{
    /// <summary>
    /// Item id to level. Unlock adds no entry for item 0, which IsUnlocked takes as unlocked
    /// already; Describe puts it in front as level 1.
    /// </summary>
    public SortedDictionary<int, int> Levels { get; set; } = [];
    public SortedDictionary<int, long> Pieces { get; set; } = [];
    public int Worn { get; set; }

    protected abstract IFashionLevelRow? RowOf(int id, int level);

    public (string Unlocked, string Pieces) Describe() =>
        (Pairs(Levels.Select(x => (x.Key, (long)x.Value)).Prepend((0, 1))), Pairs(Pieces.Select(x => (x.Key, x.Value))));

    public void Receive(int id, long count = 1)
    {
        // Pieces of an item without a row for level 1 are dropped without an error.
        if (RowOf(id, 1) != null) Pieces[id] = Pieces.GetValueOrDefault(id) + count;
    }

    public void Unlock(int id, ResultCode unlocked_already)
    {
        if (IsUnlocked(id)) throw new ResultCodeException(unlocked_already);
        // Unlocking costs one piece. Pay throws when there is none, so it must run before the
        // level is written.
        Pay(id, 1);
        Levels[id] = 1;
    }

    public void LevelUp(int id)
    {
        NeedUnlocked(id);
        if (NextPrice(id) is not { } price) throw new ResultCodeException(ResultCode.Reject, "FASHION_MAX_LEVEL");
        Pay(id, price);
        Levels[id]++;
    }

    public void Wear(int id)
    {
        NeedUnlocked(id);
        Worn = id;
    }

    /// <summary>Receives a piece and makes the most of it.</summary>
    public void Sew(int id)
    {
        // Receiving comes first, so a locked item has the one piece that Unlock takes. At the top
        // level NextPrice is null, the comparison is false and the piece is just kept.
        Receive(id);
        if (!IsUnlocked(id)) Unlock(id, ResultCode.Reject);
        else if (Pieces[id] >= NextPrice(id)) LevelUp(id);
    }

    public void Strengthen(Share share, IEnumerable<GameProperty> group)
    {
        // Each unlocked item counts, worn or not, and only with the row of its present level:
        // lower levels are not added on top.
        foreach (var (id, level) in Levels)
        {
            if (RowOf(id, level) is not { } row) continue;
            share.Add(row.book_attribute);
            foreach (var property in group) share.Add(property, row.group_value);
        }
    }

    static string Pairs(IEnumerable<(int Id, long Number)> all) => string.Join('|', all.Select(x => $"{Thing.Text(x.Id)}#{Thing.Text(x.Number)}"));

    /// <summary>An item that there is not ends the request.</summary>
    bool IsUnlocked(int id) => id == 0 || (RowOf(id, 1) is null ? throw new ResultCodeException(ResultCode.InvalidParam) : Levels.ContainsKey(id));

    void NeedUnlocked(int id)
    {
        if (!IsUnlocked(id)) throw new ResultCodeException(ResultCode.Reject, "FASHION_LOCKED");
    }

    /// <summary>Null at the top.</summary>
    int? NextPrice(int id) => Levels.TryGetValue(id, out var level) && RowOf(id, level + 1) != null ? RowOf(id, level)?.level_up_consume : null;

    void Pay(int id, int pieces)
    {
        var rest = Pieces.GetValueOrDefault(id) - pieces;
        if (rest < 0) throw new ResultCodeException(ResultCode.Reject, "FASHION_ATTIRE_COUNT_UNENOUGH");
        // An item with no pieces left drops out of the list, and readers take the gap as 0. With 5
        // pieces, a price of 3 leaves 2 and a price of 5 removes the entry.
        if (rest == 0) Pieces.Remove(id);
        else Pieces[id] = rest;
    }
}

sealed class AttireState : FashionRail
{
    /// <summary>
    /// Built once for all players. Two rows with the same item and level would make ToDictionary
    /// throw.
    /// </summary>
    static readonly Dictionary<(int, int), AttireLevelRow> _rows = AttireLevelRow.All.ToDictionary(x => (x.fashion_attire_id, x.level));

    /// <summary>
    /// Null for a pair that is not in the table; the base class reads that as no such item at level
    /// 1, or as the top when it asks for the next level.
    /// </summary>
    protected override IFashionLevelRow? RowOf(int id, int level) => _rows.GetValueOrDefault((id, level));
}

sealed class SceneState : FashionRail
{
    static readonly Dictionary<(int, int), SceneLevelRow> _rows = SceneLevelRow.All.ToDictionary(x => (x.fashion_scene_id, x.level));

    protected override IFashionLevelRow? RowOf(int id, int level) => _rows.GetValueOrDefault((id, level));
}
