/*
 * Measures how far the drawn fighters reach past the edge of the picture, and reads the names
 * written over their health bars. Both tests build a fight report with FightScript, play it
 * through Replay in a game without a server, and then look at the field and screen that Replay
 * exposes as static members. Because that state is shared, the pop-ups of one fight are removed
 * before the next is played.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using Xunit;
using static ServerCommon.FightActionFlag;
using static Testing.FightScript;
using static Testing.SampleFights;

namespace Play.Tests;

/// <summary>Where fighters stand, and what can be seen of them.</summary>
public sealed class Staging
{
    /// <summary>Of the picture's width, in units of the field: the same on all screens.</summary>
    const float HALF = 10.28f;

    /// <summary>Beyond the edge, in the middle of a blow. Outlines are boxes: what is seen of a turned weapon is less.</summary>
    const float MOST = 2.4f;

    static MsgFightUnit Partner() => Unit(FightUnitType.PARTNER, SKYLARK);

    /// <summary>With the longest mace and the widest wings.</summary>
    static MsgFightUnit WideHero()
    {
        var hero = Hero();
        // First throws when no icon has such a path, so a renamed picture fails here instead of
        // quietly measuring a shorter weapon.
        hero.equipments[0].icon_id = EquipmentIconConfig.ConfigMap.Values.First(x => x.avatar_path.EndsWith("thistle-mace", System.StringComparison.Ordinal)).id;
        // The unit names its wings by the attribute found in row 4, not by the number of the row,
        // hence the cast.
        hero.wings_type = (GameProperty)WingsTypeConfig.Get(4)!.main_ignore_attribute;
        return hero;
    }

    /// <summary>How far the outermost figure reaches beyond the picture.</summary>
    static float Beyond() => Replay.Field.GetAllUnits().Values.Where(x => x.Is_Shown).Max(unit =>
    {
        // Both sides are measured from the middle of the field and the larger counts: a box from
        // -11 to 9 around 0 reaches 11, which is 0.72 beyond 10.28. A figure wholly inside gives a
        // negative number. Max throws if nobody is shown.
        var (outline, middle) = (Outline.Of(unit.Fight_View!.GameObject), Replay.Field.Transform.Position.X);
        return float.Max(middle - outline.Low.X, outline.High.X - middle) - HALF;
    });

    [Fact]
    public void All_stay_inside_the_picture_while_they_stand_strike_dodge_and_suffer()
    {
        using var game = new Game(server: false).Home();
        // Each monster and boss stands alone once; the groups added after them cover heroes as
        // foes and waves of two and three.
        var foes = AvatarConfig.ConfigMap.Values.Where(x => x.prefab.StartsWith("Monster/", System.StringComparison.Ordinal) || x.prefab.StartsWith("Boss/", System.StringComparison.Ordinal))
            .Select(x => new[] { Monster(x.id) }).Concat([[WideHero()], [WideHero(), Partner()], [Monster(GRUMPOT), Monster(HUMHIVE)], [Monster(GRUMPOT), Monster(HUMHIVE), Monster(CONEGROWL)]]);
        foreach (var side in foes)
        {
            foreach (var team in (MsgFightUnit[][])[[WideHero()], [WideHero(), Partner()], [Partner(), WideHero()]])
            {
                // Units are numbered through the attackers first and then the wave. The hero is 2
                // only where the partner is listed before him, and the first foe is 2 against one
                // attacker and 3 against two.
                var (hero, foe) = (team[0].unit_type == FightUnitType.PARTNER ? 2 : 1, team.Length + 1);
                var replay = new Replay(game, new FightScript().Attackers(team).Wave(side)
                    .Round(Strike(hero, foe, 1), Strike(foe, hero, 1, then: Strike(foe, hero, 0, DODGE)), Strike(hero, foe, 1, CRIT)).Won(), 2, 1 / 20f);
                replay.Until(FightEventType.START_FIGHT);
                var (standing, moving) = (Beyond(), 0f);
                replay.Until(() =>
                {
                    // The condition doubles as a probe: it is asked again and again while the
                    // fight runs, so the maximum covers the whole fight and not just its end.
                    moving = float.Max(moving, Beyond());
                    return Replay.Is_Over;
                });
                Assert.True(standing < 0.2f && moving < MOST, $"{Replay.Unit(foe).Config.prefab} against {team.Length}: {standing} standing, {moving} moving");
                Game.Dialogs.RemoveAllPopUp();
            }
        }
    }

    [Fact]
    public void A_boss_and_two_heroes_bear_their_names_and_others_none()
    {
        using var game = new Game(server: false).Home();
        string[] Names(MsgFightReport report)
        {
            // Both sides get a name in every report, so an empty bar below means that the name was
            // withheld, and "Old Mossback" that the boss did not take "Bram".
            report.attacker_wave!.unit_groups[0].name = "Tilda";
            report.defender_wave!.unit_groups[0].name = "Bram";
            _ = new Replay(game, report).Until(FightEventType.START_FIGHT);
            var bars = new List<FightHpBarUITpl>();
            Game.Element(Replay.Screen, "Panel_field").GameObject.GetAllBelow(bars);
            string[] names = [.. bars.Select(x => x.GameObject.GetBelow<TextGraphic>()!.Text)];
            Game.Dialogs.RemoveAllPopUp();
            return names;
        }

        Assert.Equal(["", "Old Mossback"], Names(Duel(MOSSBACK).Round(Strike(1, 2, 1)).Won()));
        Assert.Equal(["", ""], Names(Duel().Round(Strike(1, 2, 1)).Won()));
        Assert.Equal(["Tilda", "", "Bram"], Names(new FightScript(ModuleType.ARENA).Attackers(Hero(), Unit(FightUnitType.PARTNER, SKYLARK)).Wave(Hero()).Round(Strike(1, 3, 1)).Won()));
    }
}
