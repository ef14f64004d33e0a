using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;

namespace Corvel;

/// <summary>Hits, texts, distinct numbers, shuffles and weighted choices.</summary>
public static class RandomExtensions
{
    const string LETTERS = "0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ";

    static int _seed = Environment.TickCount;

    [ThreadStatic] static Xoshiro256PlusRandom? _random;

    static RandomExtensions() => FreshStart.Join(() => _random = null);

    /// <summary>Each thread has its own.</summary>
    public static Xoshiro256PlusRandom Instance => _random ??= new((ulong)Interlocked.Increment(ref _seed));

    /// <summary>Hits with a chance of percent in max.</summary>
    public static bool RandomHit(this RandomSource rnd, int percent, int max = 100) =>
        max >= 0 && (percent >= max || rnd.Next(max) >= max - percent);

    public static string RandomString(this RandomSource rnd, int size) =>
        string.Create(Math.Max(size, 0), rnd, static (text, from) =>
        {
            foreach (ref var letter in text) letter = LETTERS[from.Next(LETTERS.Length)];
        });

    /// <summary>Distinct numbers from 0 to max - 1.</summary>
    public static int[] RandomNumbers(this RandomSource rnd, int max, int count) => RandomNumbers(rnd, 0, max, count);

    /// <summary>Distinct numbers from min to max - 1; fewer than asked for when there are no more.</summary>
    public static int[] RandomNumbers(this RandomSource rnd, int min, int max, int count)
    {
        if (max < min || count < 0) return [];
        var left = Enumerable.Range(min, max - min).ToArray();
        var drawn = new int[Math.Min(left.Length, count)];
        for (var i = 0; i < drawn.Length; i++)
        {
            var j = rnd.Next(left.Length - i);
            drawn[i] = left[j];
            left[j] = left[left.Length - i - 1];
        }
        return drawn;
    }

    /// <summary>Numbers from min to max - 1 without the ignored ones.</summary>
    public static List<int> RandomNumbersIgnore(this RandomSource rnd, int min, int max, ICollection<int>? ignores, int count, bool canRepeat = false)
    {
        if (count < 0 || max - min < count && !canRepeat) return [];
        var pool = Enumerable.Range(min, Math.Max(max - min, 0)).ToList();
        foreach (var ignored in ignores ?? []) pool.Remove(ignored);
        return pool.Count == 0 || !canRepeat && pool.Count < count ? [] : Draw(rnd, pool, count, canRepeat);
    }

    /// <summary>Numbers below max that lie apart, without a list of all of them.</summary>
    public static List<int> FastRandomNumbers(this RandomSource rnd, int max, int count)
    {
        if (count >= max || max < 100) return [.. RandomNumbers(rnd, 0, max, count)];
        var numbers = new List<int>();
        if (count <= 0) return numbers;
        var g = rnd.Next(max / count) + 1;
        float step = max / g;
        var d = step / count;
        for (var i = 0; i < count; i++)
        {
            var c = step * rnd.Next(g);
            var v = (int)(rnd.NextDouble() * d + d * i + c);
            var low = (int)MathF.Ceiling(d * i + c);
            var high = (int)(d * (i + 1) + c);
            numbers.Add(Math.Min(Math.Max(low, v), high));
        }
        return numbers;
    }

    /// <summary>Places from 0 to total - 1, drawn by the thread's own generator.</summary>
    public static List<int> RandomIndexes(this RandomSource rnd, int total, int count, bool canRepeat = false) =>
        count < 0 || total < count && !canRepeat || total <= 0 ? [] : Draw(Instance, Enumerable.Range(0, total).ToList(), count, canRepeat);

    /// <summary>Places in the list, each by its weight, drawn by the thread's own generator.</summary>
    public static List<int> RandomIndexes(this RandomSource rnd, IReadOnlyCollection<int> weights, int count, bool canRepeat = false)
    {
        var drawn = new List<int>();
        if (count < 0 || weights.Count < count && !canRepeat) return drawn;
        var left = weights.ToArray();
        for (var n = 0; n < count; n++)
        {
            var a = Instance.Next(left.Sum());
            var i = 0;
            for (var sum = left[0]; sum < a + 1; sum += left[i]) i++;
            drawn.Add(i);
            if (!canRepeat) left[i] = 0;
        }
        return drawn;
    }

    public static int RandomIndex(this RandomSource rnd, IReadOnlyCollection<int> weights) => RandomIndexes(rnd, weights, 1).FirstOrDefault();

    public static TValue? RandomFromDict<TKey, TValue>(this RandomSource rnd, IDictionary<TKey, TValue>? dict) =>
        dict is null || dict.Count == 0 ? default : dict.Values.ElementAt(rnd.Next(0, dict.Count));

    /// <summary>Keys by the "weight" of their rows.</summary>
    public static List<int> RandomIndexesByConfig<T>(this RandomSource rnd, IDictionary<int, T> ConfigMap, int count, bool canRepeat = false) =>
        RandomIndexesByConfigIgnore(rnd, ConfigMap, count, null, canRepeat);

    public static List<int> RandomIndexesByConfigIgnore<T>(this RandomSource rnd, IDictionary<int, T> ConfigMap, int count, ICollection<int>? ignores, bool canRepeat = false)
    {
        var keys = new List<int>();
        var weights = new List<int>();
        foreach (var (key, row) in ConfigMap)
        {
            if (ignores?.Contains(key) == true) continue;
            keys.Add(key);
            weights.Add(Utils.GetObjectValue(row, "weight") as int? ?? throw new InvalidOperationException("config err weight is null"));
        }
        return RandomIndexes(rnd, weights, count, canRepeat).ConvertAll(i => keys[i]);
    }

    /// <summary>A new list in random order, and where each element stood.</summary>
    public static List<T> Shuffle<T>(this RandomSource rnd, IReadOnlyList<T> source, out List<int> order)
    {
        order = [.. RandomNumbers(rnd, source.Count, source.Count)];
        return order.ConvertAll(i => source[i]);
    }

    static List<int> Draw(RandomSource rnd, List<int> pool, int count, bool canRepeat)
    {
        var drawn = new List<int>(count);
        for (var i = 0; i < count; i++)
        {
            var k = rnd.Next(pool.Count);
            drawn.Add(pool[k]);
            if (!canRepeat) pool.RemoveAt(k);
        }
        return drawn;
    }
}
