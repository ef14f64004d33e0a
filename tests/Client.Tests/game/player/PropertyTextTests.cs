/*
 * Pins down how attribute values become text and how the attribute message of another player is
 * read by id. The ClientApp is needed because the formatting follows its language. Amounts come in
 * two scales: stored integers count ten-thousandths for rates, while the float formatters take
 * plain fractions.
 */
using System;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Xunit;

namespace Client.Tests.game.player;

public sealed class PropertyTextTests : IDisposable
{
    /// <summary>Numbers follow its language.</summary>
    readonly ClientApp _app = new();

    public void Dispose() => _app.Dispose();

    /// <summary>
    /// Zero gets no plus sign even when one is asked for. int.MinValue has no positive counterpart,
    /// so a formatter that negates its value first would overflow here.
    /// </summary>
    [Theory]
    [InlineData(5, true, "+5")]
    [InlineData(-5, true, "-5")]
    [InlineData(0, true, "0")]
    [InlineData(-5, false, "-5")]
    [InlineData(1234567890, true, "+1,234,567,890")]
    [InlineData(int.MinValue, true, "-2,147,483,648")]
    public void Whole_numbers(int value, bool sign, string expected) => Assert.Equal(expected, PropertyUtil.FormatBaseProperty(value, sign));

    /// <summary>
    /// Decimals are an upper limit: 0.05 with two of them is 5%, not 5.00%. With none, 2.5 gives 2
    /// and not 3.
    /// </summary>
    [Theory]
    [InlineData(0.1234f, 2, true, false, "12.34%")]
    [InlineData(0.05f, 2, true, true, "+5%")]
    [InlineData(-0.05f, 2, true, true, "-5%")]
    [InlineData(2.5f, 0, false, false, "2")]
    public void Rates(float value, int decimals, bool percent, bool sign, string expected) => Assert.Equal(expected, PropertyUtil.FormatSpecialProperty(value, decimals, percent, sign));

    /// <summary>
    /// CRIT is stored in ten-thousandths, so 125 / 10000 = 1.25%, whereas ATTACK is a plain number.
    /// </summary>
    [Theory]
    [InlineData(GameProperty.ATTACK, 12345678, "12,345,678")]
    [InlineData(GameProperty.CRIT, 1500, "15%")]
    [InlineData(GameProperty.CRIT, 125, "1.25%")]
    public void Stored_amounts(GameProperty property, int value, string expected) => Assert.Equal(expected, UserPropertyManager.GetPropertyValueString(property, value));

    [Fact]
    public void Attributes_of_others_go_by_id()
    {
        var msg = new MsgPropertyProvider();
        // Each attribute gets ten times its id, so a value read from the wrong field shows up at
        // once.
        msg.SetDataByDic(Enum.GetValues<GameProperty>().ToDictionary(x => x, x => (int)x * 10));
        var all = msg.DataRevertToDic();
        // What comes back covers the ids 1 to 16 and 19 to 24, in rising order.
        Assert.Equal(Enumerable.Range(1, 16).Concat(Enumerable.Range(19, 6)).Select(x => ((GameProperty)x, x * 10f)), all.Select(x => (x.Key, x.Value)));
        // ATTACK has id 3 and so holds 30; CRIT has id 9 and holds 90, which is 0.9%.
        Assert.Equal((30, 90f, "0.9%"), (msg.GetBaseValue(GameProperty.ATTACK), msg.GetSpecialValue(GameProperty.CRIT), msg.FormatPercentValue(GameProperty.CRIT)));
        Assert.Equal("property", Assert.Throws<ArgumentOutOfRangeException>(() => msg.GetBaseValue(GameProperty.CRIT)).ParamName);
        Assert.Throws<ArgumentOutOfRangeException>(() => msg.GetSpecialValue(GameProperty.ATTACK_ENHANCE));
        Assert.Equal("15%", new MsgPropertyAddProvider { hp = 0.15f }.FormatAddPercent(GameProperty.HP));
    }
}
