using System.Collections.Generic;
using System.Linq;
using static Balance.Formulas;

namespace Balance;

/// <summary>Prizes along the road and for levels. A hero keeps what he has claimed as the highest id, so new steps only come at the end.</summary>
static class Ladders
{
    const string Diamonds = "1#2#", Chests = "1#3#", SpeedUps = "1#4#";

    /// <summary>At the end of a chapter something that its land is known for, or somebody who lives there leaves footprints.</summary>
    static readonly string[] OfLands =
    [
        "1#5#20", "1#23#20", "1#11#100", "9#1#3", "7#7#10", "1#6#5", "9#2#2", "1#16#1", "1#7#3", "7#11#10",
        "1#1#100000", "1#14#4000", "16#6#15", "1#23#60", "15#5#1", "1#15#80", "5#3#100", "7#12#10", "16#3#15", "1#9#1",
        "1#11#1200", "1#14#15000", "1#21#2", "1#6#15", "15#6#1", "1#12#80", "5#3#200", "7#9#20", "1#15#150", "7#14#20",
    ];

    /// <summary>For every fifth step that ends no chapter.</summary>
    static readonly string[] Wanted = ["1#8#1", "26#2#1", "1#17#1", "26#3#1", "1#9#1", "26#4#1"];

    static readonly string[]
        Silver = ["1#8#2", "1#24#5", "1#5#80", "1#17#2", "1#23#60", "26#3#1"],
        Gold = ["1#9#1", "1#25#1", "1#16#2", "1#7#6", "1#20#10", "26#4#1"];

    public static Sheet[] Sheets() => [Pass(), Funds()];

    /// <summary>Each fifth stage is a step. Bought columns take turns between more of the daily things and what is rare.</summary>
    static Sheet Pass()
    {
        const int Every = 5;
        var sheet = new Sheet("cfg_battle_pass", "id,unlock_adventure_id,free_award,silver_award,gold_award");
        for (var step = 1; step <= Chapters * StagesInChapter / Every; step++)
        {
            var (ends_chapter, tens) = (step % 2 == 0, step / 10);
            var free = ends_chapter ? OfLands[step / 2 - 1] : step % 5 == 0 ? Wanted[tens] : Chests + (20 + 5 * tens);
            sheet.Add(step, Balance.Sheets.Id(Every * step), free,
                $"{Diamonds}{15 + 5 * tens}|" + (ends_chapter ? InTurn(Silver, step) : Chests + (70 + 10 * tens)),
                $"{Diamonds}{30 + 10 * tens}|" + (ends_chapter ? InTurn(Gold, step) : SpeedUps + (4 + tens / 2)));
        }
        return sheet;

        static string InTurn(string[] prizes, int step) => prizes[(step / 2 - 1) % prizes.Length];
    }

    /// <summary>Every fifth step for the hero's levels and every third for the chest's brings a box, and a letter to whoever has bought the fund.</summary>
    static Sheet Funds()
    {
        var sheet = new Sheet("cfg_level_fund", "id,type,level,free_reward,advance_reward");
        Add(1, HeroLevels / 10, 10, 5, 5);
        Add(2, ChestLevels / 3, 3, 3, 10);
        return sheet;

        void Add(int type, int steps, int levels, int box_every, int more)
        {
            for (var step = 1; step <= steps; step++)
            {
                var (box, is_box) = (int.Min(5, 1 + step / box_every), step % box_every == 0);
                sheet.Add(100 * type + step, type, levels * step, is_box ? $"26#{box}#1" : SpeedUps + (1 + 3 * step / steps),
                    $"{Diamonds}{40 + more * step}|" + (is_box ? "1#9#" + step / box_every : Chests + (100 + 2 * more * step)));
            }
        }
    }
}
