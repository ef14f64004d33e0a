using System;
using System.Collections.Generic;
using System.Linq;

namespace Balance;

/// <summary>What relics cost and give. Which they are stands in cfg_relic_info, what their skills do in server/charms.</summary>
static class Relics
{
    public const int TOP_LEVEL = 10;
    const int SHARDS_TO_RESTORE = 3, FIRST_FIGHT_SKILL = 3000;

    /// <summary>The number of each skill's description at the first level, in the order of the relics' ids.</summary>
    static readonly int[] Numbers = [2, 4, 8, 6, 40, 3, 10, 12, 8, 2, 2, 4, 12, 4, 5, 3, 3, 4, 12, 40, 2, 4, 7, 20];

    /// <summary>A skill grows evenly to twice its first number.</summary>
    public static double Grown(int first, int level) => Math.Round(first * (1 + (level - 1) / (TOP_LEVEL - 1.0)), 1);

    public static IEnumerable<Sheet> Sheets()
    {
        var costs = new Sheet("cfg_relic_level", "id,quality,level,cost");
        var book = new Sheet("cfg_relic_property", "id,quality,level,book_percent,extra_property");
        for (var quality = 2; quality <= 6; quality++)
            for (var level = 0; level <= TOP_LEVEL; level++)
            {
                costs.Add(100 * quality + level, quality, level, level switch { 0 => SHARDS_TO_RESTORE, TOP_LEVEL => 0, _ => level + 1 });
                book.Add(100 * quality + level, quality, level, level == 0 ? 0 : 200 + 50 * level, 0);
            }
        return [costs, book, Skills()];
    }

    static Sheet Skills()
    {
        var sheet = new Sheet("cfg_relic_skill_level", "id,fight_skill_ids,skill_id,level,skill_desc,skill_desc_param");
        foreach (var id in Enumerable.Range(1, Numbers.Length))
            foreach (var level in Enumerable.Range(1, TOP_LEVEL))
                sheet.Add(100 * id + level, FIRST_FIGHT_SKILL + id, id, level, $"RELIC_SKILL_DESC_{id}", Grown(Numbers[id - 1], level));
        return sheet;
    }
}
