/*
 * Pins down how the game's own collections treat empty, missing, duplicate and damaged content.
 * Each test fills one collection, or two related ones, and reads it back, with no ClientApp and no
 * shared state. Several of the answers differ from those of the .NET collections, for example a
 * default value where those would throw, so callers may depend on them.
 */
using System;
using System.Collections.Generic;
using Corvel;
using Xunit;

namespace Client.Tests.framework.core.collections;

public sealed class CollectionTests
{
    [Fact]
    public void A_deque_has_two_ends()
    {
        var deque = new Deque<int>();
        Assert.Equal(0, deque.pop());
        deque.push(2);
        deque.push(3);
        deque.unshift(1);
        // Tuple items are evaluated from left to right, so the calls empty 1, 2, 3 from both ends
        // in turn. The last shift finds nothing and returns 0, as pop did above.
        Assert.Equal((1, 3, 2, 0), (deque.shift(), deque.pop(), deque.shift(), deque.shift()));
    }

    [Fact]
    public void Several_values_for_a_key()
    {
        // The map keeps equal pairs twice and Remove takes out one at a time; the key goes with
        // its last value. The set below stores the repeated pair once, so four additions count 3.
        var map = new UnOrderMultiMap<string, int> { { "a", 1 }, { "a", 1 } };
        Assert.True(map.Remove("a", 1));
        Assert.Equal([1], map["a"]);
        Assert.True(map.Remove("a", 1));
        Assert.False(map.ContainsKey("a") || map.Remove("a", 1));
        // Missing keys share one and the same empty result, so a caller must not add to it.
        Assert.Same(map["a"], map["b"]);

        var set = new UnOrderMultiMapSet<string, int> { { "a", 1 }, { "a", 2 }, { "a", 2 }, { "b", 3 } };
        Assert.Equal(3, set.Count);
        Assert.Empty(set["c"]);
        Assert.False(set.ContainsKey("c"));
    }

    [Fact]
    public void A_value_for_two_keys()
    {
        var map = new MultiDictionary<string, int, string>();
        map.Add("a", 1, "first");
        // A second value for the same pair of keys is ignored without an exception; the first one
        // stays.
        map.Add("a", 1, "second");
        map.Add("b", 2, "other");
        Assert.Equal("first", map["a", 1]);
        Assert.Null(map["a", 2]);
        Assert.False(map.ContainsValue("a", 2, "first"));
        // A null condition for the second key lets every value of it through.
        Assert.Equal(["first"], map.ForEach(x => x == "a", null));
        Assert.True(map.Remove("a", 1));
        Assert.False(map.ContainsKey("a"));
    }

    [Fact]
    public void A_read_only_view_shows_changes_and_refuses_its_own()
    {
        var source = new Dictionary<string, int>();
        // The view wraps the source and does not copy it, so an entry added to the source later is
        // visible here.
        IDictionary<string, int> view = new global::ReadOnlyDictionary<string, int>(source);
        source["a"] = 1;
        Assert.Equal(1, view["a"]);
        foreach (var change in new Action[] { () => view["a"] = 2, () => view.Add("b", 1), () => view.Remove("a"), view.Clear })
            Assert.Equal("This dictionary is read-only", Assert.Throws<NotSupportedException>(change).Message);
    }

    [Fact]
    public void A_stored_dictionary_survives_damaged_lists()
    {
        var stored = new SerializableDictionary<string, int> { ["a"] = 1, ["b"] = 2 };
        stored.OnBeforeSerialize();
        // The lists now hold the keys a, b, a, c and the values 1, 2, 9. On reading back, the
        // repeated a does not overwrite 1, and c has no value and is dropped.
        stored.keys.AddRange(["a", "c"]);
        stored.values.Add(9);
        stored.OnAfterDeserialize();
        Assert.Equal(new Dictionary<string, int> { ["a"] = 1, ["b"] = 2 }, stored);
        Assert.Empty(stored.keys);
    }
}
