/*
 * Checks the fight power formula, the comparison of equipment before it is worn, and the short
 * form of large numbers. Somebody supplies fixed attributes for the formula, while the comparison
 * uses a real Hero with a worn belt and a partner bonus. The number cases load their own rows of
 * cfg_fight_power_format, since language and table decide about units and separators.
 */
using System.Linq;
using Client.Tests.data.tables;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Client.Tests.game.player;

public sealed class FightPowerTests
{
    /// <summary>Attack 1000, speed 100, health 10000, defence 100, and what must not count.</summary>
    sealed class Somebody(float crit) : IPropertyProvider
    {
        public int GetSpeed() => 100;
        public int GetHp() => 10000;
        public int GetAttack() => 1000;
        public int GetDefense() => 100;
        public float GetSuckBlood() => 0;
        public float GetHitBack() => 0;
        public float GetContinuesHit() => 0;
        public float GetDodge() => 0;
        public float GetCrit() => crit;
        public float GetStun() => 0;
        public float GetIgnoreSuckBlood() => 0;
        public float GetIgnoreHitBack() => 0;
        public float GetIgnoreContinuesHit() => 0;
        public float GetIgnoreDodge() => 0;
        public float GetIgnoreCrit() => 0;
        public float GetIgnoreStun() => 0;
        public float GetAttackEnhance() => 1;
        public float GetAttackReduce() => 1;
        public float GetCritEnhance() => 1;
        public float GetCritReduce() => 1;
        public float GetPartnerAttackEnhance() => 1;
        public float GetPartnerAttackReduce() => 1;
    }

    [Theory]
    [InlineData(0.1f, 14560)]
    [InlineData(0, 14000)]
    public void The_formula(float crit, long expected)
    {
        // A crit rate of 0.1 adds 4 %: 14000 x 1.04 = 14560. The static method and the calculator
        // around a provider must agree.
        Assert.Equal(expected, FightPowerUtil.CalcFightPower(new Somebody(crit)));
        Assert.Equal(expected, new FightPowerCalculator(new Somebody(crit)).CalcFightPower());
    }

    [Fact]
    public void Pieces_are_tried_on_before_they_are_worn()
    {
        using var hero = new Hero();
        var old = Hero.Piece(EquipType.BELT, [0, 0, 100, 0], "9#1000");
        Hero.Wear(old);
        // 550 ten-thousandths raise attack by 5.5 %, which gives the cut to whole numbers
        // something to act on.
        PartnerManager.Instance._passive_skill_percent_add_map[GameProperty.ATTACK] = 550;
        Hero.Open(FunctionType.PARTNER);

        // An equal piece changes nothing. Null on the left means an empty slot, so the power
        // rises; null on the right takes the piece off, so it falls.
        Assert.Equal(0, FightPowerUtil.CalcReplaceEquipmentAddFightPower(old, Hero.Piece(EquipType.BELT, [0, 0, 100, 0], "9#1000")));
        Assert.True(FightPowerUtil.CalcReplaceEquipmentAddFightPower(null, old) > 0);
        Assert.True(FightPowerUtil.CalcReplaceEquipmentAddFightPower(old, null) < 0);
        var calculator = new FightPowerCalculator(Hero.Attributes);
        var before = calculator.GetAttack();
        // False takes the piece off, inside the calculator alone.
        calculator.WearEquipment(old, false);
        // The belt's 100 attack are worth 100 x 1.055 = 105.5, and the difference comes out as
        // 105. The belt was the one source of critical hits, so these fall to 0.
        Assert.Equal((105, 0f), (before - calculator.GetAttack(), calculator.GetCrit()));
        Assert.Equal(before, Hero.Attributes.GetAttack()); // trying on changes nothing
    }

    [Theory]
    [InlineData(999, LanguageType.EN, "999")]
    [InlineData(1000, LanguageType.EN, "1K")]
    [InlineData(123456, LanguageType.EN, "123.46K")]
    [InlineData(1234567, LanguageType.EN, "1.23M")]
    [InlineData(123456, LanguageType.DE, "123,46K")]
    [InlineData(123456, LanguageType.CN, "12.35万")]
    [InlineData(123456, LanguageType.TH, "123.46K")] // no row: as in English
    [InlineData(-5000, LanguageType.EN, "-5,000")]
    [InlineData(123456789, LanguageType.FR, "123,456,789")] // a step of one digit or less never ends
    public void Large_numbers_are_shortened(long number, LanguageType language, string expected)
    {
        // The third field is the number of digits in a step and the fourth lists the units. In EN
        // 123456 is divided by 1000, in CN by 10000, which gives 12.3456 and so 12.35. DE, with 2
        // in the last field, writes a comma. Numbers below one step and negative ones stay whole.
        using var app = new ClientApp(assets: Shipped.Table("cfg_fight_power_format", "EN,,3,K#M#B,1", "DE,,3,K#M#B,2", "CN,,4,万#亿,1", "FR,,0,K,1"));
        Assert.Equal(expected, FightPowerUtil.FormatNumber(number, 2, false, language));
    }

    [Fact]
    public void Small_numbers_may_stay_whole()
    {
        using var app = new ClientApp(assets: Shipped.Table("cfg_fight_power_format", "EN,,3,K#M#B,1"));
        // The last argument is the least number that is shortened: 99999 stays whole and 100000
        // becomes 100K. The flag puts a plus before the 5.
        Assert.Equal(["99,999", "100K", "+5"],
            new[] { (99999, false), (100000, false), (5, true) }.Select(x => FightPowerUtil.FormatNumber(x.Item1, 2, x.Item2, LanguageType.EN, x.Item2 ? 0 : 100000)));
    }

    [Fact]
    public void Without_a_table_there_are_whole_numbers()
    {
        using var app = new ClientApp();
        // With no row for EN either, there is nothing to fall back on, so no unit is used and the
        // digits are just grouped.
        Assert.Equal("123,456,789", FightPowerUtil.FormatNumber(123456789, 2, false, LanguageType.EN));
    }
}
