using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

sealed class RelicState
{
    /// <summary>How many relics one must own for each place.</summary>
    static readonly int[] _places_open_at = [0, 4, 10, 18];

    /// <summary>Of the restored relics alone.</summary>
    public SortedDictionary<int, int> Levels { get; set; } = [];

    public SortedDictionary<int, long> Shards { get; set; } = [];

    /// <summary>By place. 0: empty.</summary>
    public int[] Placed { get; set; } = new int[_places_open_at.Length];

    /// <summary>Since the last gift.</summary>
    public int Summons { get; set; }

    public int OpenPlaces() => _places_open_at.Count(x => x <= Levels.Count);

    public int LevelOf(int id) => Levels.GetValueOrDefault(id);

    public void AddShards(int id, long count)
    {
        if ((Shards[id] = checked(Shards.GetValueOrDefault(id) + count)) <= 0) Shards.Remove(id);
    }

    /// <summary>The shards that the next level asks beyond its own. Null at the top.</summary>
    public long? Gap(RelicRow relic) => relic.CostAt(LevelOf(relic.relic_id)) is { } cost ? long.Max(0, cost - Shards.GetValueOrDefault(relic.relic_id)) : null;

    /// <summary>Takes its own shards as far as they go.</summary>
    public void Raise(RelicRow relic)
    {
        var level = LevelOf(relic.relic_id);
        AddShards(relic.relic_id, -relic.CostAt(level)!.Value);
        Levels[relic.relic_id] = level + 1;
    }

    /// <summary>Each relic's share is cut by itself, as the client does it.</summary>
    public void AddBook(Share share)
    {
        foreach (var (id, level) in Levels)
            if (RelicRow.Find(id) is { } row && row.BookPercentAt(level) is var percent)
                share.Add(row.speed * percent / 100, row.hp * percent / 100, row.attack * percent / 100, row.defense * percent / 100);
    }

    public List<MsgPropertyKeyValue> DescribeBook()
    {
        var book = new Share();
        AddBook(book);
        GameProperty[] four = [GameProperty.ATTACK, GameProperty.DEFENSE, GameProperty.HP, GameProperty.SPEED];
        return [.. four.Select(x => new MsgPropertyKeyValue { property = x, value = book[x] })];
    }
}
