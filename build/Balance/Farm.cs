using System;
using System.Collections.Generic;
using ServerCommon;
using static Balance.Formulas;
using static ServerCommon.CropType;

namespace Balance;

/// <summary>The farm's ladders and crops, set against twenty picks a day.</summary>
static class Farm
{
    const int LEVELS = 60, HIRES = 15, CROP_LEVELS = 5, FIRST_UPGRADE = 30, COMMON = 120, RARE = 300;

    /// <summary>By level: at the start, after the first day, a week, a month and three, and at the top.</summary>
    static readonly (double, double)[] Attack = [(1, 10), (4, 40), (11, 320), (20, 1150), (30, 2400), (45, 4200), (LEVELS, 6000)];

    /// <summary>The yield is that of a crop of level 1, and so is the time.</summary>
    static readonly (CropType Type, int Thing, int Id, int Yield, int Seconds)[] Crops =
    [
        (CROP_TYPE_COIN, 1, 1, 500, COMMON), (CROP_TYPE_DIAMOND, 1, 2, 5, RARE), (CROP_TYPE_BOX, 1, 3, 10, COMMON),
        (CROP_TYPE_WOOD, 5, 1, 15, COMMON), (CROP_TYPE_MANURE, 5, 2, 15, COMMON), (CROP_TYPE_NECTAR, 5, 3, 15, COMMON),
        (CROP_TYPE_ACCELERATED, 1, 4, 1, COMMON), (CROP_TYPE_FEATHER, 1, 5, 10, RARE), (CROP_TYPE_HORN, 1, 7, 1, RARE),
        (CROP_TYPE_CONTRACT, 1, 8, 1, RARE), (CROP_TYPE_SMALL_STONE, 9, 1, 1, RARE),
    ];

    public static IEnumerable<Sheet> Sheets() => [.. Levels(), .. Yields(), Hires()];

    /// <summary>The last level has no price, or its badge would burn for ever. Every level has a row of beds, or the badge would be dead.</summary>
    static Sheet[] Levels()
    {
        var farm = new Sheet("cfg_farm_level", "farm_level,cost_thing,speed,hp,attack,defense,upgrade_time");
        var beds = new Sheet("cfg_farm_land_level", "farm_land_level,cost_thing");
        var open = new Sheet("cfg_farm_unlock_land", "farm_level,unlock_land_count");
        for (var n = 1; n <= LEVELS; n++)
        {
            var attack = Between(Attack, n);
            var seconds = n switch { 1 => FIRST_UPGRADE, LEVELS => 0, _ => Math.Min(120 * n * n, GameConst.DAY_SECONDS) };
            farm.Add(n, n < LEVELS ? $"5#1#{10 * n + n * n}" : "", 0, Math.Round(8.7 * attack), Math.Round(attack), Math.Round(0.17 * attack), seconds);
            if (n < LEVELS) beds.Add(n, $"5#2#{Math.Max(5 * n, n * n / 5)}");
            open.Add(n, n switch { >= 7 => 6, >= 4 => 5, >= 2 => 4, _ => 3 });
        }
        return [farm, beds, open];
    }

    static Sheet[] Yields()
    {
        var kinds = new Sheet("cfg_farm_crop", "crop_type,thing_type,thing_id,base_time");
        var yields = new Sheet("cfg_farm_crop_reward", "id,crop_type,crop_level,thing_count");
        foreach (var crop in Crops)
        {
            kinds.Add((int)crop.Type, crop.Thing, crop.Id, crop.Seconds);
            for (var level = 1; level <= CROP_LEVELS; level++) yields.Add((int)crop.Type * 10 + level, (int)crop.Type, level, level * crop.Yield);
        }
        return [kinds, yields];
    }

    static Sheet Hires()
    {
        var sheet = new Sheet("cfg_farm_recruit_sprite", "times,consume");
        for (var k = 1; k <= HIRES; k++) sheet.Add(k, 20 * k * k);
        return sheet;
    }
}
