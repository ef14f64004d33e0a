using System.Collections.Generic;
using System.Linq;

namespace Corvel;

public interface IRandomPickItem
{
    int randomPickWeight { get; }
}

/// <summary>Choices among things that know their own weight.</summary>
public static class RandomPickUtil
{
    static readonly RandomSource rand = new();

    /// <param name="weightSum">The total of all weights; below 0 it is added up here.</param>
    public static T? pickOne<T>(IReadOnlyList<T>? itemList, int weightSum = -1) where T : class, IRandomPickItem
    {
        if (itemList is null || itemList.Count == 0) return null;
        if (weightSum < 0) weightSum = itemList.Sum(x => x.randomPickWeight);
        if (weightSum == 0) return itemList[rand.Next(0, itemList.Count)];
        var r = rand.Next(0, weightSum);
        return itemList.FirstOrDefault(x => (r -= x.randomPickWeight) < 0);
    }

    /// <summary>Distinct ones; none at all when there are fewer than asked for.</summary>
    public static List<T> pick<T>(IReadOnlyList<T>? itemList, int pickCount, int weightSum = -1) where T : class, IRandomPickItem
    {
        var picked = new List<T>();
        if (itemList is null || itemList.Count < pickCount) return picked;
        var left = itemList.ToList();
        for (; pickCount > 0 && pickOne(left, weightSum) is { } item; pickCount--)
        {
            picked.Add(item);
            left.Remove(item);
            if (weightSum >= 0) weightSum -= item.randomPickWeight;
        }
        return picked;
    }
}
