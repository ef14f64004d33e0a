/*
 * Checks farm data: land levels read from a text, the farm level that opens each land, the
 * level-up badge, and the progress bar of a collecting side. Nearly all state lives in singleton
 * managers, so each test opens a Hero first, with the table rows it needs, and then feeds the
 * managers as the server would.
 */
using System.Linq;
using Client.Tests.data.tables;
using Client.Tests.game.player;
using Corvel;
using ProtobufLibrary;
using Vantrel;
using Xunit;

namespace Client.Tests.game.farm;

public sealed class FarmRecordTests
{
    [Theory]
    [InlineData("1#3|2#3|3#1", 3, 3, 1), InlineData("1#3|x|2|3#y", 3, 0, 0), InlineData(" ", 0, 9, 0)]
    public void Land_levels_skip_what_is_no_pair_of_numbers_and_outlast_an_empty_text(string text, params int[] levels)
    {
        using var hero = new Hero();
        var farm = UserBaseFarmInfoManager.Instance;
        // Land 2 starts at level 9. A text with pairs replaces all lands, so in the second row
        // land 2 falls to 0; a blank text leaves the 9 standing.
        farm.Initialize(new() { farm_land_info = "2#9" });
        farm.UpdateInfo(new() { farm_level = 4, farm_land_info = text });
        Assert.Equal(levels, Enumerable.Range(1, 3).Select(farm.GetFarmLandLevel));
    }

    [Fact]
    public void Lands_open_at_the_first_row_that_counts_them()
    {
        // Each row is a farm level and the number of lands open at it. Lands 3 and 4 open at level
        // 3, the row 4,4 adds none, and land 6 is in no row and gives 0.
        using var hero = new Hero(Shipped.Table("cfg_farm_unlock_land", "1,2", "3,4", "4,4", "5,5"));
        Assert.Equal([1, 1, 3, 3, 5, 0], Enumerable.Range(1, 6).Select(FarmUnlockLandConfigManager.Instance.GetLandUnlockLevel));
    }

    [Theory, InlineData(1, true), InlineData(0, false)]
    public void The_badge_goes_out_at_the_last_level(int left, bool lit)
    {
        using var hero = new Hero([.. Shipped.Contents().Where(x => x.Path.Contains("cfg_farm_"))]);
        // Plenty of wood, so that the price does not keep the badge dark.
        UserFarmResourceManager.Instance.Initialize([new() { type = FarmResourceType.FARM_RESOURCE_WOOD, count = 999_999 }]);
        // Counts the rows that begin with a digit, so the last level follows the shipped table. It
        // relies on levels numbered from 1 without gaps.
        var level = Shipped.Contents().Single(x => x.Path.EndsWith("cfg_farm_level.csv")).Text.Split('\n').Count(x => x.Length > 0 && char.IsDigit(x[0])) - left;
        var lands = Enumerable.Range(1, 6).Select(x => new MsgUserFarmLand { farm_land_index = x, farm_land_level = level });
        FarmManager.Instance.OnGetLoginInfo(new() { red_dot_info = new() { farm_level = level, farm_land = [.. lands] } });
        Assert.Equal(lit, FarmManager.Instance.FarmLevelUpRedDot());
    }

    [Fact]
    public void What_was_done_at_the_check_counts_towards_the_bar()
    {
        using var hero = new Hero();
        // Half was done at the check and half of the time since then has passed, so 0.5 + 0.5 x
        // 0.5 = 0.75. The tolerance covers the clock running on.
        Assert.Equal(0.75f, new FarmLandCollect.Side(1, 0.5f, TimeUtil.Now - 50000, TimeUtil.Now + 50000).Progress_Now, 0.001f);
    }
}
