/*
 * Grows a hero for some days and compares the server's sum of his properties and fight power with
 * the client's own.
 */
using System;
using System.Linq;
using Server;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

public sealed class GrownHeroes
{
    /// <summary>Every track that grows is in here without a word of it.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1 / 24.0)]
    [InlineData(7)]
    [InlineData(30)]
    [InlineData(90)]
    public void Client_and_server_sum_up_the_same_hero(double days)
    {
        using var game = new Game(grown: days).Enter();
        var shown = User.Instance.Property_Manager!;
        game.Until(() => shown.Is_Initialized, what: "Every track's share");
        var strength = game.OnServer(Strength.Of);
        var properties = Enum.GetValues<GameProperty>().Where(x => x is not (GameProperty.NONE or GameProperty.GAME_PROPERTY_MAX)).ToList();
        // The client keeps its totals in two places: properties up to DEFENSE are read as base
        // values, later ones as extra values. The pairs carry the property, so a failure names it.
        Assert.Equal(properties.Select(x => (x, strength.GetProperty(x))), properties.Select(x => (x, x <= GameProperty.DEFENSE ? shown.GetBaseProperty(x) : shown.GetExtraProperty(x))));
        Assert.Equal(strength.Fight_Power, FightPowerUtil.CalcFightPower(shown));
    }
}
