using System;
using System.Collections.Generic;
using static Balance.Formulas;

namespace Balance;

/// <summary>Two ladders of ten levels a rank, each worth about a twelfth of the worn pieces.</summary>
static class WingsAndMounts
{
    const int IN_A_RANK = 10, WINGS_STEPS = 301, MOUNT_LEVELS = 150, PERCENT = 100;

    /// <summary>The badge looks at the price of the last rank too.</summary>
    const int OUT_OF_REACH = 999_999;

    /// <summary>Attack by step and by level: at the start, after the first day, a week, two weeks, a month, three and five, and at the top.</summary>
    static readonly (double, double)[]
        WingsAttack = [(1, 40), (14, 160), (38, 1100), (60, 2300), (84, 5400), (151, 10000), (201, 14000), (WINGS_STEPS, 22000)],
        MountAttack = [(1, 40), (10, 160), (27, 1350), (40, 2500), (57, 5400), (100, 10000), (MOUNT_LEVELS, 15000)];

    public static IEnumerable<Sheet> Sheets() => [WingsSteps(), MountLevels(), MountRanks()];

    /// <summary>A step has one price: the badge asks for both currencies. The dialog shows whole percents.</summary>
    static Sheet WingsSteps()
    {
        var sheet = new Sheet("cfg_wings_advance", "id,stage,level,attack,defense,health,overall,specific,cost_dust,cost_feature");
        for (var step = 1; step <= WINGS_STEPS; step++)
        {
            var (rank, level, attack) = ((step - 1) / IN_A_RANK + 1, (step - 1) % IN_A_RANK + 1, Between(WingsAttack, step));
            var (dust, feathers) = step == WINGS_STEPS ? (0, 0) : level == IN_A_RANK ? (13 * rank, 0) : (0, 10 + 5 * step / 3);
            sheet.Add(step, rank, level, Math.Round(attack), Defence(attack), Health(attack), (1 + rank / 8) * PERCENT, (2 + rank / 2) * PERCENT, dust, feathers);
        }
        return sheet;
    }

    static Sheet MountLevels()
    {
        var sheet = new Sheet("Mount/cfg_mount_upgrade", "level,hp,attack,defense,cost_thing");
        for (var level = 1; level <= MOUNT_LEVELS; level++)
        {
            var attack = Between(MountAttack, level);
            sheet.Add(level, Health(attack), Math.Round(attack), Defence(attack), $"1#23#{1 + Math.Max(level / 4, level * level / 240)}");
        }
        return sheet;
    }

    /// <summary>A rank's speed is that of its fifth level.</summary>
    static Sheet MountRanks()
    {
        var sheet = new Sheet("Mount/cfg_mount_advance", "stage,speed,cost_thing,limit_level");
        for (int rank = 1, cap = IN_A_RANK; cap <= MOUNT_LEVELS; rank++, cap += IN_A_RANK)
            sheet.Add(rank, Math.Round(0.09 * Between(MountAttack, cap - 5)), $"1#7#{(cap == MOUNT_LEVELS ? OUT_OF_REACH : 18 * rank)}", cap);
        return sheet;
    }

    static double Health(double attack) => Math.Round(8.7 * attack);

    static double Defence(double attack) => Math.Round(0.17 * attack);
}
