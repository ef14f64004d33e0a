/*
 * Checks the loading machinery itself on two tiny tables declared below the tests.
 * TestConfigManager records what its hooks see, and each manager's row hook asks for the other
 * table, so loading one pulls in the other while the first is still unfinished. The tests cover
 * row order, cell parsing, errors, missing files and loading from several threads.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using Corvel;
using Xunit;

namespace Client.Tests.data.tables;

public sealed class TableTests
{
    static ClientApp Start(string rows) => new(assets: [(PathUtils.GetCsvPath("cfg_test"), "id,name,open,parts\n" + rows), (PathUtils.GetCsvPath("cfg_other"), "id\n1\n")]);

    [Fact]
    public void Rows_stand_in_file_order_and_hooks_see_what_was_read()
    {
        // Covers surrounding spaces, empty list parts and a cell too many; all of them are
        // tolerated.
        using var app = Start("3, UI_X ,,a||b|\n1,b,0,\n2,c,2,x,more\n");

        Assert.Equal([3, 1, 2], TestConfig.ConfigMap.Keys);
        // Each row is in the map before its hook runs, hence 1, 2, 3; the closing hook adds the
        // second 3.
        Assert.Equal([1, 2, 3, 3], TestConfig.Manager.Seen);
        // An empty cell reads as true here, 0 as false and 2 as true.
        Assert.Equal([true, false, true], TestConfig.ConfigMap.Values.Select(x => x.open));
        Assert.Equal(["a", "b"], TestConfig.Get(3)!.parts);
        Assert.Empty(TestConfig.Get(1)!.parts);
        Assert.Equal("UI_X", TestConfig.Get(3)!.name);
        Assert.Null(TestConfig.Get(4));
    }

    /// <summary>
    /// A repeated key, a key that is no number, and a row with three cells instead of four.
    /// </summary>
    [Theory]
    [InlineData("1,a,1,\n1,b,1,\n", "row 2")]
    [InlineData("1,a,1,\n2x,b,1,\n", "row 2")]
    [InlineData("1,a,1\n", "row 1")]
    public void A_broken_table_says_where_and_is_read_again_next_time(string rows, string place)
    {
        using var app = Start(rows);

        // The second round shows that a failed load leaves no half-filled table behind to answer
        // from.
        for (var i = 0; i < 2; i++)
        {
            var fault = Assert.ThrowsAny<Exception>(() => TestConfig.Get(1));
            Assert.Contains(place, fault.Message);
            Assert.Contains("cfg_test", fault.Message);
        }
    }

    [Fact]
    public void A_missing_table_is_empty()
    {
        using var app = new ClientApp();

        Assert.Empty(TestConfig.ConfigMap);
        // The closing hook runs even without a file.
        Assert.Equal([0], TestConfig.Manager.Seen);
        Assert.Equal("", SoundNameConfig.Instance.CLICK_BTN);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task Tables_that_need_each_other_load_from_either_side_and_once(bool other_first)
    {
        using var app = Start("1,a,1,\n");

        // Even and odd tasks start from opposite tables, so both directions of the cycle race each
        // other.
        var all = await Task.WhenAll(Enumerable.Range(0, 8).Select(x => Task.Run<object>(() => other_first == (x % 2 == 0) ? OtherConfig.Manager : TestConfig.Manager)));

        // Eight answers but two objects: one manager per table.
        Assert.Equal(2, all.Distinct().Count());
        Assert.Same(TestConfig.Get(1), OtherConfig.Manager.Test);
        Assert.Same(OtherConfig.Get(1), TestConfig.Manager.Other);
    }
}

public sealed class TestConfig : ConfigRow<int, TestConfig, TestConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string name { get => Localised(ref field, 1); set; } = "";
    [Col(2)] public bool open { get; set; }
    [Col(3)] public string[] parts { get; set; } = [];
}

public sealed class TestConfigManager() : ConfigTable<int, TestConfig, TestConfigManager>("cfg_test")
{
    public readonly List<int> Seen = [];
    public OtherConfig? Other;

    protected override void OnConfigLoaded(int key, TestConfig row)
    {
        Seen.Add(TestConfig.ConfigMap.Count);
        // Asks only until a row is found. The other table's hook asks back for row 1 of this one,
        // which works because that row is already in the map.
        Other ??= OtherConfig.Get(1);
    }

    protected override void OnConfigAllLoaded() => Seen.Add(ConfigMap.Count);
}

public sealed class OtherConfig : ConfigRow<int, OtherConfig, OtherConfigManager>
{
    [Col(0)] public int id { get; set; }
}

public sealed class OtherConfigManager() : ConfigTable<int, OtherConfig, OtherConfigManager>("cfg_other")
{
    public TestConfig? Test;

    protected override void OnConfigLoaded(int key, OtherConfig row) => Test = TestConfig.Get(1);
}
