/*
 * Checks fishing rules on small values written in the tests: text becomes conditions and targets,
 * the levels of a spot are looked up, and book rows and weather messages turn into shares and
 * weights.
 */
using System;
using System.Linq;
using ServerCommon;
using Xunit;

namespace Client.Tests.data.tables;

public sealed class FishingTableTests
{
    [Fact]
    public void Conditions_and_targets_pass_over_what_is_incomplete()
    {
        // 3#101 lacks its amount and drops out, while the surplus 7 of the last piece is ignored.
        Assert.Equal([new FishPoolUnlockUserLevel(30), new FishPoolUnlockFishGainNum(101, 10)], FishPoolUnlockFactory.Create("1#30|3#101|5#2||3#101#10#7"));
        // This one is not passed over but stops the reading.
        Assert.Throws<FormatException>(() => FishPoolUnlockFactory.Create("6#1"));
        Assert.Equal([new FishTaskFishId(101, 5), new FishTaskFishType(3, 10), null, null], new[] { "1#101#5", "2#3#10", "3#1#1", "1#101" }.Select(FishTaskTargetFactory.Create));
    }

    [Fact]
    public void The_levels_of_a_spot_are_ordered_and_may_have_gaps()
    {
        using var app = new ClientApp(assets: [Shipped.Table("Fish/cfg_fish_opr_level", "1,1,5,,3#20,,", "2,1,1,,,,", "3,1,2,,2,,")]);
        var spots = FishOprLevelConfigManager.Instance;
        // The rows give levels 5, 1 and 2, so the next after 2 is 5, and nothing follows 5.
        Assert.Equal((5, 20, null), (spots.GetPoolMaxOprLevel(1), spots.GetNextLevelConfig(1, 2)!.Upgrade_Cursor_Value, spots.GetNextLevelConfig(1, 5)));
        Assert.Equal((0, false), (spots.GetLevelConfig(1, 2)!.Upgrade_Cursor_Id, spots.IsPoolValid(2)));
    }

    [Fact]
    public void A_fish_gives_its_share_rounded_down()
    {
        var row = new FishBookAttributeConfig { attack = 100, ignore_stun = 300 };
        Assert.Equal([GameProperty.ATTACK, GameProperty.IGNORE_STUN], row.Book_Config_Add.Keys);
        // 100 × 0.555 is 55.5 and becomes 55.
        Assert.Equal((55, 0), (row.GetBaseProperty(GameProperty.ATTACK, 0.555f), row.GetBaseProperty(GameProperty.IGNORE_STUN, 1)));
        // Extra properties count in ten-thousandths: 300 is 0.03, and half of it 0.015.
        Assert.Equal((0.015f, 0), (row.GetExtraProperty(GameProperty.IGNORE_STUN, 0.5f), row.GetExtraProperty(GameProperty.ATTACK, 1)));
    }

    [Fact]
    public void The_weather_is_read_in_any_case_of_letters()
    {
        var weather = new FishWeather();
        weather.Unpack(new() { fish_weight_add_list = """{"3":{"Fish_Type":3,"Weight":4000},"5":{"fish_type":5,"weight":3100}}""" });
        Assert.Equal([new(3, 4000), new FishTypeWeight(5, 3100)], weather.Fish_Type_Weight_Add_Map.Values);
    }
}
