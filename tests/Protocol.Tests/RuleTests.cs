/*
 * Checks three small calculations, each by a table of inputs and results: the weights for rolled
 * equipment levels, the width of a text and the selling price.
 */
using ServerCommon;
using Xunit;

namespace Protocol.Tests;

/// <summary>Rules that client and server must compute alike.</summary>
public class RuleTests
{
    /// <summary>
    /// Bands run from 1 to 30, from 31 to 100 and from 101 on; below 1 there is no list at all.
    /// </summary>
    [Theory]
    [InlineData(int.MinValue, null)]
    [InlineData(0, null)]
    [InlineData(1, "100 0 0")]
    [InlineData(30, "100 0 0")]
    [InlineData(31, "70 10 20")]
    [InlineData(100, "70 10 20")]
    [InlineData(101, "85 5 10")]
    public void Rolled_levels_follow_the_hero(int level, string? weights)
    {
        var list = ExtractEquipmentLevel.GetExtractLevelList(level).weight_list;
        Assert.Equal(weights, list == null ? null : string.Join(' ', list));
    }

    [Theory]
    [InlineData("abc", 3)]
    [InlineData("漢字か", 6)]
    [InlineData("한글", 4)]
    [InlineData("🙂", 2)]
    public void Wide_letters_take_two_units(string text, int width) => Assert.Equal(width, TextWidth.Of(text));

    /// <summary>
    /// The factor is a percentage on top, and fractions are cut off: 10.5 * 1.2 = 12.6 gives 12.
    /// </summary>
    [Theory]
    [InlineData(10.5f, 20, 12)]
    [InlineData(10.5f, 0, 10)]
    public void A_title_raises_the_price(float money, int factor, int coins) => Assert.Equal(coins, EquipmentSale.Coins(money, factor));
}
