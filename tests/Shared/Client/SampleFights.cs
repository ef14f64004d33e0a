/*
 * Holds ready-made fight reports, each written with FightScript to exercise particular features of
 * a replay, and opens them in the fight dialog. All maps a name to a function that writes the
 * report; Show by name runs that function and passes the result to the other Show. Duel and
 * ThreeAgainstThree provide the usual line-ups. The scripts refer to units by number, and those
 * numbers follow from the order in which the units are named, so a change to a line-up also
 * changes whom the strikes and extras mean.
 */
using System;
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using static ServerCommon.ExtraActionType;
using static ServerCommon.FightActionFlag;
using static Testing.FightScript;

namespace Testing;

/// <summary>One report for each thing that a replay can do. Tests play them all; "fight NAME" in Screens shows one.</summary>
static class SampleFights
{
    /// <summary>
    /// Looks, passed as template ids when a unit is made. They are not the unit numbers that Strike
    /// and Cast expect.
    /// </summary>
    public const int GRUMPOT = 101, THISTLEWING = 102, MOSSBACK = 103, HUMHIVE = 104, CONEGROWL = 107, GLOOMSHADE = 203, SKYLARK = 316;
    /// <summary>
    /// Skill ids for Cast; what such a skill does in a sample is written out in the extras beside
    /// it.
    /// </summary>
    public const int STOMP = 1, RAM = 901, FEATHER_RAIN = 902;
    /// <summary>Skills that wait: at a round's start, before a fall, after a fall, after a turn, and when a fall begins.</summary>
    public const int BLOOM = 903, LAST_BREATH = 904, RISING = 905, REVENGE = 906, CAUGHT = 907;

    /// <summary>
    /// Holds functions rather than reports, so each call builds fresh messages and nobody sees
    /// changes made to another's report. The dictionary keeps the order of writing, which is also
    /// the order of the names in Show's error. Damage has to add up by hand: in "duel" the monster
    /// takes 240 + 410 + 230 + 250 = 1130, more than its 1000, and falls only with the last blow.
    /// In "waves" the numbers run on, so the hero is 1 and the monsters are 2, then 3 and 4, then
    /// 5. "empty" has no wave and therefore cannot have a round.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Func<MsgFightReport>> All = new OrderedDictionary<string, Func<MsgFightReport>>
    {
        ["duel"] = () => Duel()
            .Round(Strike(1, 2, 240), Strike(2, 1, 130))
            .Round(Strike(1, 2, 410, CRIT, drain: 60), Strike(2, 1, 0, DODGE))
            .Round(Strike(1, 2, 230), Strike(2, 1, 120))
            .Round(Strike(1, 2, 250)).Won(),

        ["lost"] = () => Duel(MOSSBACK)
            .Round(Strike(1, 2, 90), Strike(2, 1, 380))
            .Round(Strike(1, 2, 80), Cast(2, 1, STOMP, Extra(DAMAGE, 1, "700#0#0"))).Lost(),

        ["waves"] = () => Duel()
            .Round(Strike(1, 2, 1000))
            .Wave(Monster(HUMHIVE), Monster(CONEGROWL)).Round(Strike(1, 3, 1000), Strike(4, 1, 100)).Round(Strike(1, 4, 1200, CRIT))
            .Wave(Monster(MOSSBACK)).Round(Strike(5, 1, 200), Strike(1, 5, 1000)).Won(),

        ["three"] = () => ThreeAgainstThree()
            .Round(Strike(1, 4, 600), Strike(4, 1, 150), Strike(2, 4, 600), Strike(5, 1, 150), Strike(3, 5, 500), Strike(6, 2, 1000))
            .Round(Strike(1, 5, 500), Strike(3, 6, 400), Strike(6, 3, 200), Strike(1, 6, 700, CRIT)).Won(),

        ["ranged"] = () => Duel(THISTLEWING)
            .Round(Strike(2, 1, 150), Strike(1, 2, 400))
            .Round(Strike(2, 1, 150, back: Strike(1, 2, 700))).Won(),

        ["chains"] = () => Duel()
            .Round(Strike(1, 2, 100, back: Strike(2, 1, 80), then: Strike(1, 2, 100, then: Strike(1, 2, 0, DODGE, then: Strike(1, 2, 200, CRIT)))))
            .Round(Strike(2, 1, 100, back: Strike(1, 2, 600))).Won(),

        ["stun"] = () => Duel()
            .Round(Strike(1, 2, 200, STUN, then: Strike(1, 2, 100)), LostTurn(2))
            .Round(Strike(2, 1, 100, STUN), LostTurn(1))
            .Round(Strike(1, 2, 700)).Won(),

        ["buffs"] = () => Duel()
            .Round(Cast(1, 2, RAM, Extra(TRIGGER_BUFF, 1, "1"), Extra(TRIGGER_BUFF, 1, "5"), Extra(TRIGGER_BUFF, 1, "4"), Extra(TRIGGER_BUFF, 2, "3")),
                Cast(2, 1, RAM, Extra(TRIGGER_BUFF, 2, "2"), Extra(ADD_STATE, 2, "2"), Extra(REMOVE_STATE, 2, "2")))
            .Round(Cast(1, 2, RAM, Extra(SWAP_BUFF, 1, "4|2|2"), Extra(REMOVE_BUFF, 2, "3|99")))
            .Round(Strike(1, 2, 1000)).Won(),

        ["drains"] = () => Duel()
            .Round(Strike(2, 1, 600), Cast(1, 2, RAM, Extra(DAMAGE, 2, "100#0#20|150#1#30"), Extra(TRIGGER_STUN, 2, "1")))
            .Round(LostTurn(2), Cast(1, 2, RAM, Extra(STEAL_HP, 1, "80#2#200")))
            .Round(Cast(2, 1, RAM, Extra(HEAL, 2, "100"), Extra(SUCK_BLOOD, 2, "1#50")), Cast(1, 2, RAM, Extra(PLAY_EFFECT, 2, "10#0.6#1")))
            .Round(Cast(1, 2, RAM, Extra(KILL, 2, "1#7#700"))).Won(),

        ["teamwork"] = () => ThreeAgainstThree()
            .Round(Cast(1, 4, RAM, Extra(ATTACK, 4, "2#400#0#1"), Extra(ATTACK, 5, "3#300#0#0")), Strike(2, 6, 50, back: Strike(6, 2, 1000)))
            .Round(Cast(3, 4, RAM, Extra(REVIVE, 2, "500")), Cast(1, 4, RAM, Extra(SWAP_POSITION, 2, "1")), Strike(4, 2, 100))
            .Round(Cast(1, 4, RAM, Extra(DAMAGE, 4, "600#0#0"), Extra(DAMAGE, 5, "700#0#0"), Extra(DAMAGE, 6, "1000#1#0"))).Won(),

        ["triggers"] = () => Duel()
            .Round(Strike(2, 1, 400))
            .Trigger(1, BLOOM, 0, Extra(HEAL, 1, "150")).Round(Strike(1, 2, 100))
            .Trigger(1, REVENGE, 2, Extra(DAMAGE, 2, "200#0#0")).Round(Strike(2, 1, 100), Strike(1, 2, 100))
            .Round(Strike(1, 2, 600)).Won(),

        ["rescues"] = () => Duel()
            .Trigger(1, LAST_BREATH, 1, Extra(IMMUNE_DIE, 1, "300#8")).Round(Strike(2, 1, 1200), Strike(1, 2, 100))
            .Trigger(1, RISING, 1, Extra(REVIVE, 1, "400")).Round(Strike(2, 1, 300), Strike(1, 2, 100))
            .Trigger(1, CAUGHT, 1, Extra(REVIVE, 1, "200")).Round(Strike(2, 1, 500), Strike(1, 2, 800)).Won(),

        ["highlight"] = () => Duel()
            .Round(Cast(1, 2, FEATHER_RAIN, Extra(DAMAGE, 2, "200#0#0|200#0#0")), Cast(2, 1, FEATHER_RAIN, Extra(DAMAGE, 1, "100#0#0")))
            .Round(Cast(2, 1, RAM, Extra(DAMAGE, 1, "100#0#0")))
            .Round(Cast(1, 2, FEATHER_RAIN, Extra(DAMAGE, 2, "600#1#0"))).Won(),

        ["relics"] = () => new FightScript(ModuleType.ARENA).Attackers(Hero()).Wave(Hero(attire: 1)).Relics("1|2|3", "4")
            .Round(Strike(1, 2, 500), Strike(2, 1, 300)).Round(Strike(1, 2, 500)).Won(),

        ["assists"] = () => new FightScript().Attackers(Hero(), Assist(), Assist(HUMHIVE), Assist(CONEGROWL), Assist()).Wave(Monster(MOSSBACK), Assist(THISTLEWING))
            .Round(Strike(2, 6, 200), Strike(7, 1, 100)).Round(Strike(3, 6, 200)).Round(Strike(4, 6, 200))
            .Round(Strike(5, 6, 200), Strike(6, 1, 100)).Round(Strike(2, 6, 200)).Won(),

        ["rift"] = () => new FightScript(ModuleType.SPACE_RIFT).Attackers(Hero()).Wave(Unit(FightUnitType.BOSS, GLOOMSHADE))
            .Round(Strike(1, 2, 3200), Strike(2, 1, 300))
            .Round(Strike(1, 2, 4800)).Level(2, 2)
            .Round(Strike(1, 2, 28750, CRIT)).Level(2, 4)
            .Round(Strike(2, 1, 700)).Lost(),

        ["empty"] = () => new FightScript().Attackers(Hero()).Won(),
    };

    /// <summary>The hero is unit 1, the monster unit 2. Both have 1000 hit points.</summary>
    public static FightScript Duel(int monster = GRUMPOT) => new FightScript().Attackers(Hero()).Wave(Monster(monster));

    /// <summary>
    /// The kind makes FightScript put the unit among the assists, but it takes a unit number like
    /// the others. In "assists" the hero is 1, his four helpers are 2 to 5, and the monster and its
    /// own helper are 6 and 7.
    /// </summary>
    public static MsgFightUnit Assist(int look = SKYLARK) => Unit(FightUnitType.PARTNER_ASSIST, look);

    /// <summary>
    /// Without assists the attackers are units 1 to 3 and the monsters 4 to 6. Assists are numbered
    /// before the monsters, so each one moves these up by one: with a single assist the first
    /// monster is 5.
    /// </summary>
    public static FightScript ThreeAgainstThree(params MsgFightUnit[] assists) => new FightScript()
        .Attackers([Hero(), Unit(FightUnitType.PARTNER, CONEGROWL), Unit(FightUnitType.PARTNER, SKYLARK), .. assists])
        .Wave(Monster(GRUMPOT), Monster(THISTLEWING), Monster(HUMHIVE));

    /// <summary>
    /// Looks the name up exactly as written in All and builds the report only now. An unknown name
    /// throws an exception that lists the names there are, so a mistyped command tells what to
    /// type.
    /// </summary>
    public static void Show(string name, int chapter = 0) =>
        Show(All.TryGetValue(name, out var sample) ? sample() : throw new ArgumentException($"the samples are: {string.Join(' ', All.Keys)}"), chapter);

    /// <summary>
    /// Needs the running client, as it puts the dialog on the client's pop-up manager. Title and
    /// reward are the same for each report, even a lost one, and are not taken from it; only the
    /// chapter can be chosen.
    /// </summary>
    public static void Show(MsgFightReport report, int chapter = 0) =>
        PopUpManager.Instance.AddPopUp(FightUIDialog.Instance, new FightParam { Title = "3-7", Chapter = AdventureChapterConfig.Get(chapter), Report = report, Reward = ThingFactory.ParseList("1#3#12|1#1#1800|1#2#20") });
}
