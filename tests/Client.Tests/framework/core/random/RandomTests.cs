/*
 * Checks the random generators and the helpers for hits, distinct numbers, shuffles and weighted
 * choices built on them. Generators are compared with known outputs, helpers by what holds
 * whatever is drawn, so results are sorted before comparison. Most helpers draw from _rnd;
 * RandomPickUtil and RandomUtil are called without a generator, so their tests must not rely on
 * the seed.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Xunit;

namespace Client.Tests.framework.core.random;

public sealed class RandomTests
{
    /// <summary>
    /// xUnit makes a new instance per test, so each test starts at the same point of the sequence
    /// and adding draws to one does not disturb another.
    /// </summary>
    readonly Xoshiro256PlusRandom _rnd = new(42);

    [Fact]
    public void Generators_give_their_known_numbers()
    {
        var state = 1234567ul;
        Assert.Equal([6457827717110365317ul, 3203168211198807973ul], new[] { Xoshiro256PlusRandom.NextSeed(ref state), Xoshiro256PlusRandom.NextSeed(ref state) });
        Assert.Equal(1351727965, new MtRandom(5489).Next());
        Assert.Equal(1013904223, new LinearRandom(0).Next());

        // the first output adds the first and the last word of the seed
        var seed = 42ul;
        // NextSeed advances seed through the ref, so the four words must be drawn once and in
        // order; ToArray makes sure of that.
        var words = Enumerable.Range(0, 4).Select(_ => Xoshiro256PlusRandom.NextSeed(ref seed)).ToArray();
        Assert.Equal(words[0] + words[3], _rnd.NextULong());
    }

    [Fact]
    public void Bounds_hold()
    {
        for (var i = 0; i < 1000; i++)
        {
            Assert.InRange(_rnd.Next(-3, 4), -3, 3);
            // The width of this range, 4,294,967,295, does not fit an int, so the generator has to
            // compute it in a wider or unsigned type.
            Assert.InRange(_rnd.Next(int.MinValue, int.MaxValue), int.MinValue, int.MaxValue - 1);
            Assert.InRange(_rnd.NextDouble(), 0, 1 - 1e-17);
        }
        var twin = new Xoshiro256PlusRandom(7);
        // With one possible result nothing is drawn: the next number of the twin still equals the
        // first of a fresh generator with the same seed.
        Assert.Equal(0, twin.Next(1));
        Assert.Equal(new Xoshiro256PlusRandom(7).NextULong(), twin.NextULong());
        Assert.Throws<ArgumentOutOfRangeException>("maxValue", () => _rnd.Next(0));
        Assert.Throws<ArgumentOutOfRangeException>("maxValue", () => _rnd.Next(5, 5));
        // Assert.Throws wants the exact type, so MtRandom has to throw a plain ArgumentException
        // here, not the ArgumentOutOfRangeException of the other generator.
        Assert.Throws<ArgumentException>("min", () => new MtRandom(1).Next(2, 1));
    }

    [Fact]
    public void Normal_numbers_spread_as_they_should()
    {
        var drawn = new double[100_000];
        ZigguratGaussian.Sample(10, 2, drawn, _rnd);
        var mean = drawn.Average();
        // The mean of 100,000 draws with deviation 2 strays by about 2 / 316 = 0.006, so a
        // tolerance of 0.05 leaves wide room.
        Assert.Equal(10, mean, 0.05);
        Assert.Equal(2, Math.Sqrt(drawn.Average(x => (x - mean) * (x - mean))), 0.05);
        Assert.Equal(0.6827, drawn.Count(x => Math.Abs(x - 10) < 2) / 100_000.0, 0.01);
        // About 47 in 100,000 normal numbers lie beyond 3.5 deviations, so finding none would mean
        // the tail is cut off.
        Assert.Contains(drawn, x => Math.Abs(x - 10) > 2 * 3.5); // the tail
    }

    [Fact]
    public void Hits()
    {
        // Fixed returns 0 to 99 in turn, ten times over. A draw below 30 hits, which gives 30 * 10
        // = 300.
        Assert.Equal(300, Enumerable.Range(0, 1000).Count(i => new Fixed(i % 100).RandomHit(30, 100)));
        // A total of 0 counts as a sure hit, a negative one as a miss.
        Assert.True(_rnd.RandomHit(100, 100) && _rnd.RandomHit(5, 0));
        Assert.False(_rnd.RandomHit(5, -1));
    }

    sealed class Fixed(int next) : RandomSource
    {
        public override int Next(int maxValue) => next;
    }

    [Fact]
    public void Distinct_numbers()
    {
        // Only five numbers lie in the range, so asking for ten gives all five.
        // RandomNumbersIgnore differs: asked for three with two left, it returns none.
        Assert.Equal([3, 4, 5, 6, 7], _rnd.RandomNumbers(3, 8, 10).Order());
        Assert.Empty(_rnd.RandomNumbers(5, 3, 1));
        Assert.Equal([0, 2], _rnd.RandomNumbersIgnore(0, 4, [1, 3, 9], 2).Order());
        Assert.Empty(_rnd.RandomNumbersIgnore(0, 4, [1, 3], 3));
        Assert.Equal(5, _rnd.RandomIndexes(3, 5, canRepeat: true).Count);
        Assert.Empty(_rnd.RandomIndexes(3, 5));
        var fast = _rnd.FastRandomNumbers(1000, 10);
        Assert.Equal(10, fast.Distinct().Count(x => x is >= 0 and < 1000));
        var mixed = _rnd.Shuffle(["a", "b", "c"], out var order);
        Assert.Equal(["a", "b", "c"], mixed.Order());
        // order holds, for each place in the result, the index the item had in the source.
        Assert.Equal(mixed, order.Select(i => "abc"[i].ToString()));
    }

    sealed record Prize(string Name, int randomPickWeight) : IRandomPickItem;

    [Fact]
    public void Choices_by_weight()
    {
        Assert.Equal([1, 3], _rnd.RandomIndexes([0, 5, 0, 5], 2).Order());
        // An empty list also answers 0, so callers must check for emptiness before using the
        // index.
        Assert.Equal(0, _rnd.RandomIndex([]));
        // The weight is read from a member named weight on whatever object the entry holds; an
        // entry without one throws instead of counting as 0.
        Assert.Equal([7], _rnd.RandomIndexesByConfig(new Dictionary<int, object> { [3] = new { weight = 0 }, [7] = new { weight = 2 } }, 1));
        Assert.Throws<InvalidOperationException>(() => _rnd.RandomIndexesByConfig(new Dictionary<int, object> { [3] = new { } }, 1));

        Prize[] prizes = [new("never", 0), new("often", 9), new("rare", 1)];
        Assert.Equal(["often", "rare"], RandomPickUtil.pick(prizes, 2).Select(x => x.Name).Order());
        // More picks than prizes gives an empty result, not the three there are.
        Assert.Empty(RandomPickUtil.pick(prizes, 4));
        Assert.Null(RandomPickUtil.pickOne<Prize>([]));

        var bucket = new RandomBucket<string>();
        Assert.Null(RandomUtil.Random(bucket));
        bucket.AddBucket(0, "first");
        bucket.AddBucket(3, "second");
        // Unlike a weight of 0 above, an entry added with 0 can still come out. Two hundred draws
        // make it very unlikely that either entry fails to show.
        Assert.Equal(["first", "second"], Enumerable.Range(0, 200).Select(_ => RandomUtil.Random(bucket)!).Distinct().Order());
        Assert.Equal("b", RandomUtil.Random(new Dictionary<string, float> { ["b"] = 1 }));
    }
}
