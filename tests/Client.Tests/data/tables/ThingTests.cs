/*
 * Checks items written as kind#id#count: how they are parsed, packed, merged, named and granted.
 * ThingFactory turns text into ThingBase objects, ToPackString turns them back, and ThingUtils
 * merges lists and applies what the server grants. Parsing and merging run without a ClientApp;
 * names and boxes need one with tables, as they are looked up there.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using Vantrel;
using Xunit;

namespace Client.Tests.data.tables;

public sealed class ThingTests
{
    /// <summary>
    /// A missing count reads as 0 and surplus parts are ignored. A text without an id, or of a kind
    /// that cannot be created, gives null rather than an error.
    /// </summary>
    [Theory]
    [InlineData("1#2#100", "1#2#100")]
    [InlineData(" 6 # 1001 # 3 ", "6#1001#3")]
    [InlineData("6#1001", "6#1001#0")]
    [InlineData("6#1001#-3#9", "6#1001#-3")]
    [InlineData("2#123#50", "2#0#50")] // experience has no ids
    [InlineData("12#3#9", "12#3#1")] // what exists once comes alone
    [InlineData("14#7#5", "14#7#1")]
    [InlineData("22#5#30", "22#5#1")]
    [InlineData("25#3#40", "25#0#40")]
    [InlineData("7", null)]
    [InlineData("3#5#10", null)]
    [InlineData("30#1#1", null)]
    [InlineData("0#0#1", null)]
    public void Items_are_read_and_written(string text, string? expected) => Assert.Equal(expected, ThingFactory.Parse(text)?.ToPackString());

    /// <summary>
    /// An empty count is an error, while leaving it out altogether is not. One bad item fails the
    /// whole list.
    /// </summary>
    [Theory]
    [InlineData("6#abc#3")]
    [InlineData("6#1001#")]
    [InlineData("1#2#3|x#1#1")]
    public void A_letter_for_a_number_is_an_error(string text) => Assert.Throws<FormatException>(() => ThingFactory.ParseList(text));

    [Theory]
    [InlineData(null, "")]
    [InlineData("", "")]
    [InlineData("|", "")]
    [InlineData("1#2#5||3#1#1|6#101#1|", "1#2#5|6#101#1")]
    public void Lists_leave_out_what_is_no_item(string? text, string expected) => Assert.Equal(expected, Text(ThingFactory.ParseList(text)));

    [Fact]
    public void Merging_keeps_the_order_and_counts_in_place()
    {
        var things = ThingFactory.ParseList("1#2#5|6#7#1|1#2#3|1#3#1");
        // The first item of a kind and id absorbs later ones, 5 + 3 = 8. It is the object from the
        // input list, so that list's item changes too.
        var merged = ThingUtils.Merge(things);
        Assert.Equal("1#2#8|6#7#1|1#3#1", Text(merged));
        Assert.Same(things[0], merged[0]);

        // This form adds into the first list: 1 + 2 = 3 for the gem, and an unknown item goes to
        // the end.
        ThingUtils.Merge(merged, ThingFactory.ParseList("6#7#2|8#1#1"));
        Assert.Equal("1#2#8|6#7#3|1#3#1|8#1#1", Text(merged));
        // Multiplying changes the item itself and returns it, 3 × 3 = 9, so the old count is gone.
        Assert.Same(merged[1], merged[1] * 3);
        Assert.Equal(9, merged[1].Count);
    }

    [Fact]
    public void Items_without_rows_are_nameless_and_white()
    {
        using var app = new ClientApp();
        foreach (var type in Enum.GetValues<ThingType>())
        {
            // Kinds that the factory does not create are passed over.
            if (ThingFactory.Create(type, 99, 1) is not { } thing) continue;
            // The results are thrown away: what counts is that none of these calls fails without a
            // row.
            _ = (thing.GetName(), thing.GetDesc(), thing.GetLevel(), thing.GetIcon(), thing.GetQualityBg(), thing.GetPromptImage(), thing.GetNormalFrame(), thing.GetParticle());
            var own_color = type == ThingType.WEEKLY_TASK_ACTIVATION ? Engine.Color.White : CommonColor.COLOR_QUALITY_WHITE;
            Assert.Equal(own_color, thing.GetQualityColor());
        }
        Assert.Equal(((MoneyType)99, "", 1), (new ThingMoney((MoneyType)99, 1).Money_Type, ThingFactory.Parse("1#99#1")!.GetName(), ThingFactory.Parse("1#99#1")!.GetQuality()));
    }

    [Theory]
    [InlineData("1#2#1", "Diamond", 5)]
    [InlineData("6#103#1", "Ember gem, level 3", 2)]
    [InlineData("7#2#1", "Acorntail\u00A0footprint", 1)]
    [InlineData("12#1#1", "Poppy Ring", 12)]
    [InlineData("15#4#1", "Gem pouch, level 4", 2)]
    [InlineData("18#1#1", "Amber Bee\u00A0shard", 2)]
    [InlineData("25#1#1", "Bonus", 3)]
    [InlineData("26#1#1", "Paper parcel", 1)]
    public void Items_say_what_they_are(string text, string name, int quality)
    {
        // Uses the shipped tables, so a change to their names or qualities has to be made here as
        // well.
        using var app = new ClientApp(assets: Shipped.All());
        var thing = ThingFactory.Parse(text)!;
        Assert.Equal((name, quality), (thing.GetName(), thing.GetQuality()));
    }

    [Fact]
    public void A_box_may_hold_itself()
    {
        // The box draws on pool 1, whose first row contains the box again. The x and pool 8, which
        // has no rows, are passed over.
        using var app = new ClientApp(assets: [Shipped.Table("StageProperty/cfg_stage_property", "1,1,1|x|8,3,0,0,Box,,,"), Shipped.Table("StageProperty/cfg_stage_property_reward_pool_item", "11,1,26#1#2|1#2#5", "12,1,1#1#9")]);
        var box = StagePropertyConfig.Get(1)!;
        Assert.Equal("26#1#2|1#2#5|1#1#9", Text(box.Pool_All_Reward_Things));
        Assert.Equal([11, 12], box.Reward_Cfgs.Keys);
        // Naming the inner box must not unpack the pools without end.
        Assert.Equal("Box", box.Pool_All_Reward_Things[0].GetName());
    }

    [Fact]
    public void A_grant_lets_kinds_do_their_part_and_passes_over_unknown_ones()
    {
        using var app = new ClientApp();
        var heard = new List<string>();
        foreach (var key in new[] { ClientEventDef.MOUNT_ATTR_CHANGE, ClientEventDef.FASHION_ATTIRE_GET_NEW }) ClientEventManager.Instance.Attach(key, _ => heard.Add(key));
        // Both items of kind 10 raise their own event, and the unknown kind 99 between them does
        // not stop the rest.
        ThingUtils.Give(new MsgThingArrayResult { thing_param_list = ["10#1#1", "99#1#1", "20#1#1", "10#2#1"] }, true);
        // A missing result grants nothing and raises no event.
        ThingUtils.Give(null, true);
        Assert.Equal(["MOUNT_ATTR_CHANGE", "MOUNT_ATTR_CHANGE"], heard); // a piece of an attire is news only with the server's answer
    }

    static string Text(List<ThingBase> things) => string.Join('|', things.Select(x => x.ToPackString()));
}
