/*
 * Picks one entry at random from a plain list, from a bucket of weighted items or from a map of
 * keys to float weights. Both weighted forms make one draw over the total and subtract weights in
 * order until it runs out. They fall back to an even choice when the total leaves nothing to draw
 * from.
 */
using System.Collections.Generic;
using System.Linq;
using Engine;

public sealed class RandomBucketItem<T>(int weight, T item)
{
    public int Weight { get; set; } = weight;
    public T Item { get; } = item;
}

/// <summary>Things with weights to choose from.</summary>
public sealed class RandomBucket<T>
{
    public List<RandomBucketItem<T>> Item_List { get; } = [];

    public void AddBucket(int weight, T item) => AddBucket(new RandomBucketItem<T>(weight, item));
    public void AddBucket(RandomBucketItem<T> item) => Item_List.Add(item);
    public void Clear() => Item_List.Clear();
}

/// <summary>Choices by the engine's generator.</summary>
public static class RandomUtil
{
    public static T? Random<T>(IReadOnlyList<T> list) => list.Count switch
    {
        0 => default,
        1 => list[0],
        _ => list[Rng.Next(0, list.Count)],
    };

    /// <summary>The first entry is a little likelier than its weight says.</summary>
    public static T? Random<T>(RandomBucket<T> bucket)
    {
        var list = bucket.Item_List;
        if (list.Count == 0) return default;
        var sum = list.Sum(x => x.Weight);
        if (sum < 1) return Random(list)!.Item;
        // With weights 2 and 3, r is 0 to 5: 0, 1 and 2 choose the first entry, 3, 4 and 5 the
        // second. Even r = sum ends at 0, so First finds a match.
        var r = Rng.Next(0, sum + 1);
        return list.First(x => (r -= x.Weight) < 1).Item;
    }

    public static TKey? Random<TKey>(IDictionary<TKey, float> weight_map)
    {
        if (weight_map.Count == 0) return default;
        var total = weight_map.Values.Sum();
        if (total <= 0) return Random(weight_map.Keys.ToList());
        var r = Rng.Next(0f, total);
        return weight_map.FirstOrDefault(x => (r -= x.Value) <= 0).Key;
    }
}
