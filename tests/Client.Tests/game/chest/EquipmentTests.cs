/*
 * Checks how equipment attribute texts are parsed, which candidate pieces the chest filter lets
 * through, and how a rate is printed. The parsing cases fill one Equipment twice and flatten its
 * two dictionaries into a single string for comparison. The filter cases first wear a ring through
 * Hero, then hand the filter to the UserChestManager singleton with StartDelegate, and ask it
 * about candidates after that.
 */
using System.Linq;
using Client.Tests.game.player;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Client.Tests.game.chest;

public sealed class EquipmentTests
{
    /// <summary>Basic and extra text, and what is read: "-" for a piece that is dropped.</summary>
    [Theory]
    [InlineData("1#5|2#100|3#12|4#2", "", "1#5 2#100 3#12 4#2 /")]
    [InlineData("1#5|2#100|3#12|4", "9#1500|5#20", "1#5 2#100 3#12 / 9#1500 5#20")]
    [InlineData("1#5|2#100|3#12", "", "-")]
    [InlineData("1#5|2#100|3#12|4#2|5#1", "", "-")]
    [InlineData("1#5|2#x|3#12|4#2", "", "-")]
    [InlineData("1#5|2#100|2#12|4#2", "", "-")]
    [InlineData("1#5|2#100|3#12|4#2", "9#1|9#2", "-")]
    [InlineData("", "", "-")]
    public void Records_are_read_whole_or_not_at_all(string basic, string extra, string read)
    {
        // One object takes a worn record first and a candidate record second, so anything left
        // over from 1#1|2#2|3#3|4#4 would show up in the string compared below.
        var held = new Equipment();
        held.Initialize(new MsgUserEquipment { icon_trans = 7, basic_attribute = "1#1|2#2|3#3|4#4" });
        // Initialize returns null for the whole piece when there are three or five basic entries,
        // a value is no number, or a key comes twice in either text. A bare 4 without # still
        // counts as the fourth entry but yields no value.
        var piece = held.Initialize(new MsgUserEquipmentCandidateData { basic_attribute = basic, extra_attribute = extra });
        Assert.Equal(read, piece is null ? "-" : string.Join(' ', [.. piece.Basic_Dictionary.Select(x => $"{(int)x.Key}#{x.Value}"), "/", .. piece.Extra_Dictionary.Select(x => $"{(int)x.Key}#{x.Value}")]));
        Assert.Equal(7, held.Trans_Icon_Id); // only worn pieces say how they look
        // Extra values are ten-thousandths, so 1500 reads as 0.15, while the basic 3#12 stays the
        // whole number 12.
        if (read.Contains("9#1500")) Assert.Equal((0.15f, 12), (piece!.GetExtraProperty(GameProperty.CRIT), piece.GetBaseProperty(GameProperty.ATTACK)));
    }

    /// <summary>
    /// The worn ring has speed 10, health 100, attack 10, defence 10 and 10 % critical hits. The filter: the letters of what must
    /// be better, "o" for or, "p" for power, "c" for critical hits, "d" for dodge; and the least quality.
    /// </summary>
    [Theory]
    [InlineData("", 3, 3, "1 1 1 1", "", true)]
    [InlineData("", 4, 3, "99 999 99 99", "", false)]
    [InlineData("a", 1, 3, "10 100 10 10", "", false)]
    [InlineData("a", 1, 3, "1 1 11 1", "", true)]
    [InlineData("as", 1, 3, "1 1 11 1", "", false)]
    [InlineData("hfs", 1, 3, "11 101 1 11", "", true)]
    [InlineData("p", 1, 3, "10 100 10 10", "9#1000", true)]
    [InlineData("p", 1, 3, "10 100 9 10", "9#1000", false)]
    [InlineData("c", 1, 3, "1 1 1 1", "9#1000", false)]
    [InlineData("c", 1, 3, "1 1 1 1", "9#1001", true)]
    [InlineData("cd", 1, 3, "1 1 1 1", "9#1001", false)]
    [InlineData("cd", 1, 3, "1 1 1 1", "9#1001|8#1", true)]
    [InlineData("ac", 1, 3, "1 1 1 1", "9#1001", false)]
    [InlineData("aco", 1, 3, "1 1 1 1", "9#1001", true)]
    [InlineData("acpo", 1, 3, "99 999 99 99", "", true)]
    [InlineData("ao", 1, 3, "1 1 1 1", "", true)]
    public void The_filter_keeps_what_the_player_wants(string filter, int least, int quality, string basic, string extra, bool kept)
    {
        using var hero = new Hero();
        Hero.Wear(Hero.Piece(EquipType.RING, [10, 100, 10, 10], "9#1000"));
        var chest = UserChestManager.Instance;
        // The arguments go by position. The least quality is inclusive: 3 lets quality 3 pass, 4
        // refuses it even with 999 health. Attributes and rates must be strictly better (attack 11
        // against 10, 1001 against 1000), whereas equal power is enough. With "ao" and no rate
        // asked for, even attack 1 is kept.
        chest.StartDelegate(least, filter.Contains('a'), filter.Contains('f'), filter.Contains('h'), filter.Contains('s'), filter.Contains('o'),
            filter.Contains('c') ? (int)GameProperty.CRIT : 0, filter.Contains('d') ? (int)GameProperty.DODGE : 0, false, filter.Contains('p'), 1, false);
        var piece = Piece(EquipType.RING);
        Assert.Equal(kept, chest.IsCandidateEquipmentUpToStandard(piece));
        // This holds in the second row too, where quality 3 lies below the least 4.
        Assert.True(chest.IsCandidateEquipmentUpToStandard(Piece(EquipType.BELT))); // an empty slot takes anything

        // Position gives the key: "1 1 11 1" becomes 1#1|2#1|3#11|4#1. A case needs exactly four
        // basic values, or Initialize returns null.
        Equipment Piece(EquipType slot) => new Equipment().Initialize(new MsgUserEquipmentCandidateData
        {
            equip_type = slot,
            quality = (QualityType)quality,
            extra_attribute = extra,
            basic_attribute = string.Join('|', basic.Split(' ').Select((x, i) => $"{i + 1}#{x}")),
        })!;
    }

    /// <summary>
    /// Trailing zeros are dropped, so 0.1 prints as 10%. The last two rows pin the rounding: 12.345
    /// goes up to 12.35 and 0.125 goes down to 0.12.
    /// </summary>
    [Theory]
    [InlineData(0.125f, "12.5%")]
    [InlineData(0.1f, "10%")]
    [InlineData(0f, "0%")]
    [InlineData(1.5f, "150%")]
    [InlineData(0.12345f, "12.35%")]
    [InlineData(0.00125f, "0.12%")]
    public void Rates_are_percentages_with_two_decimals(float value, string text)
    {
        using var app = new ClientApp();
        Assert.Equal(text, MainPropertyUITpl.Percent(value));
    }
}
