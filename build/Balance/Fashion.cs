using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;

namespace Balance;

/// <summary>The five levels of every attire and scene, by the quality that its own table gives it.</summary>
static class Fashion
{
    const int Levels = 5, GroupStep = 25;

    public static IEnumerable<Sheet> Sheets(string assets) =>
    [
        Ladder(assets, "cfg_fashion_attire", "cfg_fashion_level", "fashion_attire_id", "all_extra_property", [(3, 100), (2, 435)]),
        Ladder(assets, "cfg_fashion_scene", "cfg_fashion_scene_level", "fashion_scene_id", "all_ignore_property", [(4, 17), (1, 9), (2, 435)]),
    ];

    /// <param name="gifts">For each point of quality of a green one at the first level; finer ones give more for each, and a further level adds a quarter.</param>
    static Sheet Ladder(string assets, string items, string name, string item_column, string group_column, (int Property, int Amount)[] gifts)
    {
        var sheet = new Sheet(name, $"id,{item_column},level,level_up_consume,book_attribute,{group_column}");
        var rows = File.ReadAllLines(Path.Combine(assets, "config", items + ".csv")).Select(x => x.Split(',')).ToList();
        var quality_column = Array.IndexOf(rows[0], "quality");
        foreach (var (id, quality) in rows.Skip(1).Select(x => (Id: int.Parse(x[0]), Quality: int.Parse(x[quality_column]))).Where(x => x.Id > 0))
            for (var level = 1; level <= Levels; level++)
                sheet.Add(10 * id + level, id, level, level < Levels ? level : 0,
                    string.Join('|', gifts.Select(x => $"{x.Property}#{x.Amount * quality * (3 + quality) * (3 + level) / 20}")), GroupStep * level);
        return sheet;
    }
}
