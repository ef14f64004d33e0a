/*
 * Turns the pools of fish written out below into the sheets of the fishing game, from the
 * catalogue and the book to gear, tasks and match prizes, and appends those of the lore tree.
 * AllFish is the common source: it derives id and quality from a fish's place in Pools, and
 * Catalogue, Book, Waters and Tasks read it. Moving a fish or a pool therefore changes ids,
 * qualities and worth together, while the ids in MatchFish are written by hand and would not
 * follow.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using ServerCommon;
using static Balance.Fishing.Kind;

namespace Balance;

/// <summary>The fish, their waters and what is asked and paid around them.</summary>
static class Fishing
{
    /// <summary>The rows of cfg_fish_type.</summary>
    internal enum Kind { Slim = 1, Round, Long, Greens, Grubs, Sweets, Cold, Mild, Warm }

    /// <param name="Least">In grams; the heaviest weighs three times as much.</param>
    sealed record Fish(string Name, int Least, Kind Body, Kind Food, Kind Water, params GameProperty[] Specials);

    /// <param name="Fish">Of the qualities in <see cref="Qualities"/>. The first five cover all nine types, so that every task can be done.</param>
    sealed record Pool(string Name, int Factor, string Opens, Fish[] Fish);

    const int MATCH_POOL = 101, GEAR_LEVELS = 30, BAITS = 6;
    const string PEARLS = "1#15#";

    /// <summary>
    /// Indexed by a fish's place in its pool, so the order in Pools decides the quality, and a
    /// ninth fish would run past the end.
    /// </summary>
    static readonly int[] Qualities = [1, 1, 2, 2, 3, 4, 5, 6];
    static readonly int[] Worth = [2, 3, 4, 6, 9, 13];
    /// <summary>
    /// One fish for each of the eight places, from the first two pools, which gives the match the
    /// same spread of qualities as an ordinary pool.
    /// </summary>
    static readonly int[] MatchFish = [101, 202, 203, 104, 205, 106, 207, 108];

    /// <summary>The weights of the qualities after an early or late stop, a green, a blue and a red one.</summary>
    static readonly object[] Odds = ["60|28|10|2|0|0", "45|30|16|7|2|0", "32|30|21|11|5|1", "20|25|25|17|10|3"];

    static readonly Pool[] Pools =
    [
        new("Lily Pond", 10, "",
        [
            new("Minnow", 20, Slim, Greens, Cold), new("Stickleback", 30, Long, Grubs, Mild), new("Roach", 120, Slim, Sweets, Warm),
            new("Perch", 200, Round, Grubs, Cold), new("Carp", 900, Round, Greens, Warm), new("Buttonfish", 400, Round, Sweets, Mild),
            new("Leaffin", 1200, Slim, Greens, Mild, GameProperty.DODGE), new("Honeykoi", 3000, Long, Sweets, Warm, GameProperty.SUCK_BLOOD),
        ]),
        new("Mill Brook", 20, "1#50|4#3000",
        [
            new("Gudgeon", 30, Slim, Grubs, Mild), new("Pebbleloach", 40, Long, Greens, Warm), new("Bream", 500, Round, Sweets, Mild),
            new("Trout", 400, Slim, Grubs, Cold), new("Eel", 800, Long, Sweets, Cold), new("Acornpuffer", 600, Round, Greens, Warm, GameProperty.ATTACK_REDUCE),
            new("Pike", 2500, Long, Grubs, Cold, GameProperty.CRIT, GameProperty.CRIT_ENHANCE), new("Grandfather Pike", 6000, Long, Grubs, Mild, GameProperty.HIT_BACK, GameProperty.ATTACK_ENHANCE),
        ]),
        new("Lighthouse Bay", 26, "1#80|3#207#1|5#2#60",
        [
            new("Sprat", 25, Slim, Greens, Cold), new("Sanddab", 150, Round, Grubs, Mild), new("Ribbonfish", 600, Long, Greens, Warm),
            new("Teapotfish", 450, Round, Sweets, Warm), new("Sturgeon", 4000, Long, Grubs, Cold, GameProperty.CRIT_REDUCE), new("Kitefin", 1500, Slim, Sweets, Mild, GameProperty.PARTNER_ATTACK_REDUCE),
            new("Sunsail", 5000, Slim, Sweets, Warm, GameProperty.CONTINUES_HIT, GameProperty.PARTNER_ATTACK_ENHANCE), new("Cloudray", 7000, Round, Greens, Mild, GameProperty.IGNORE_CRIT),
        ]),
        new("Glimmer Grotto", 32, "1#120|3#307#1|4#80000",
        [
            new("Glassling", 20, Slim, Sweets, Cold), new("Tench", 500, Round, Greens, Mild), new("Catfish", 2000, Long, Grubs, Warm),
            new("Candlefin", 300, Slim, Sweets, Warm), new("Inkwhisker", 1800, Long, Greens, Cold), new("Lanternfish", 1000, Round, Grubs, Mild),
            new("Moonfish", 5500, Round, Greens, Cold, GameProperty.IGNORE_STUN), new("Starswimmer", 8000, Slim, Sweets, Mild, GameProperty.STUN),
        ]),
    ];

    /// <summary>The columns of the book's table behind the four basic attributes.</summary>
    static readonly GameProperty[] Rates =
    [
        GameProperty.CRIT, GameProperty.DODGE, GameProperty.CONTINUES_HIT, GameProperty.HIT_BACK, GameProperty.STUN, GameProperty.SUCK_BLOOD,
        GameProperty.IGNORE_CRIT, GameProperty.IGNORE_DODGE, GameProperty.IGNORE_CONTINUES_HIT, GameProperty.IGNORE_HIT_BACK,
        GameProperty.IGNORE_STUN, GameProperty.IGNORE_SUCK_BLOOD, GameProperty.ATTACK_ENHANCE, GameProperty.ATTACK_REDUCE,
        GameProperty.CRIT_ENHANCE, GameProperty.CRIT_REDUCE, GameProperty.PARTNER_ATTACK_ENHANCE, GameProperty.PARTNER_ATTACK_REDUCE,
    ];

    /// <summary>
    /// Pool and place both count from 1 in the id: Bream, third in the second pool, is 203 and
    /// takes Qualities[2], which is 2. The query runs anew at each use.
    /// </summary>
    static IEnumerable<(int Id, int Pool, int Quality, Fish Fish)> AllFish =>
        Pools.SelectMany((pool, p) => pool.Fish.Select((fish, n) => (100 * (p + 1) + n + 1, p + 1, Qualities[n], fish)));

    public static IEnumerable<Sheet> Sheets() => [Catalogue(), Book(), Waters(), Spots(), Gear(), Tasks(), MatchPrizes(), .. FishingLore.Sheets()];

    static string Key(string name) => name.ToUpperInvariant().Replace(' ', '_');

    /// <summary>
    /// Both arguments count from 1. Quality 4 in the second pool is worth 20 * 6 = 120, which fills
    /// the shell column and scales the book's attributes.
    /// </summary>
    static int WorthOf(int pool, int quality) => Pools[pool - 1].Factor * Worth[quality - 1];

    /// <summary>
    /// Goes round the baits, so any turn from 0 up gives a valid id: turn 5 gives bait 6, turn 6
    /// bait 1 again.
    /// </summary>
    static string Bait(int turn, int count) => $"16#{turn % BAITS + 1}#{count}";

    static Sheet Catalogue()
    {
        var sheet = new Sheet("Fish/cfg_fish",
            "id,name,icon,model_prefab,quality,star,feed_num,body,food,water_temperature,weight_range,sensitivity,strong,shell,unlock_reward_list,adjust_pos");
        foreach (var (id, pool, quality, fish) in AllFish)
        {
            // Wariness fills both sensitivity and strong, from 3 for quality 1 in the first pool
            // to 18 + 15 = 33 for quality 6 in the fourth.
            var (picture, wariness) = (fish.Name.ToLowerInvariant().Replace(' ', '-'), 3 * quality + 5 * (pool - 1));
            // The values must keep the order of the columns above. Stars stop at 5, so qualities 5
            // and 6 share a number. The product is worked out before it is joined to PEARLS:
            // quality 3 gives 1#15#30.
            sheet.Add(id, "FISH_" + Key(fish.Name), "fish/" + picture, picture, quality, int.Min(5, quality), 10, (int)fish.Body, (int)fish.Food, (int)fish.Water,
                $"{fish.Least}|{3 * fish.Least}", wariness, wariness, WorthOf(pool, quality), PEARLS + 10 * quality, "0|0|0");
        }
        return sheet;
    }

    static Sheet Book()
    {
        // Header and values both run through Rates, so they stay in step; a special missing from
        // Rates would be left out of the book without an error.
        var sheet = new Sheet("Fish/cfg_fish_book_attribute", "id,attack,defense,hp,speed," + string.Join(',', Rates).ToLowerInvariant());
        foreach (var (id, pool, quality, fish) in AllFish)
        {
            // Defence and health follow from the rounded attack. Pike, worth 180, gets attack 153,
            // defence 26 and health 1331; of its specials CRIT gives 30 and CRIT_ENHANCE 800.
            var attack = Math.Round(0.85 * WorthOf(pool, quality));
            sheet.Add([id, attack, Math.Round(0.17 * attack), Math.Round(8.7 * attack), 0, .. Rates.Select(x => (object)(fish.Specials.Contains(x) ? Rate(x, quality) : 0))]);
        }
        return sheet;
    }

    /// <summary>In ten-thousandths. What changes the damage itself, only fish give.</summary>
    static int Rate(GameProperty special, int quality) => special switch
    {
        GameProperty.ATTACK_ENHANCE or GameProperty.ATTACK_REDUCE => 200,
        GameProperty.PARTNER_ATTACK_ENHANCE or GameProperty.PARTNER_ATTACK_REDUCE => 400,
        GameProperty.CRIT_ENHANCE or GameProperty.CRIT_REDUCE => 800,
        _ => quality == 6 ? 50 : 30,
    };

    static Sheet Waters()
    {
        var sheet = new Sheet("Fish/cfg_fish_pool",
            "id,name,icon,opr_map,pool_type,scene,rand_weight_effect,unlock_param,fish_list,quality_list,quality_green_list,quality_blue_list,quality_red_list");
        foreach (var (index, pool) in Pools.Index())
            Add(index + 1, pool.Name, FishPoolType.Fish, pool.Opens, AllFish.Where(x => x.Pool == index + 1).Select(x => x.Id));
        // Added by hand, because its id lies outside the run of the pools; for the same reason
        // Spots makes no levels for it. Its opening condition is blank.
        Add(MATCH_POOL, "Bunting Lake", FishPoolType.Fish_Match, "", MatchFish);
        return sheet;

        // The English name makes both the text key and the scene, POOL_LILY_POND and LilyPond, so
        // renaming a pool changes both.
        void Add(int id, string name, FishPoolType type, string opens, IEnumerable<int> fish) =>
            sheet.Add([id, "POOL_" + Key(name), $"pool/card-{id}", $"pool/map-{id}", (int)type, name.Replace(" ", ""), 0, opens, string.Join('#', fish), .. Odds]);
    }

    static Sheet Spots()
    {
        (CursorColorType Colour, int Stops)[] steps = [(CursorColorType.Green, 15), (CursorColorType.Blue, 30), (CursorColorType.Red, 40)];
        var sheet = new Sheet("Fish/cfg_fish_opr_level", "id,pool_id,level,cursor_rand_weight,upgrade_param,upgrade_desc,reward");
        for (var pool = 1; pool <= Pools.Length; pool++)
        {
            // Level 1 has neither demand nor reward; the three steps make levels 2 to 4, hence the
            // step + 2 below.
            sheet.Add(10 * pool + 1, pool, 1, "", "", "", "");
            // Demands grow with the pool: the red step asks for 40 in the first and 160 in the
            // fourth. The baits run on from pool to pool: 1 to 3, then 4 to 6, then 1 to 3 again.
            foreach (var (step, (colour, stops)) in steps.Index())
                sheet.Add(10 * pool + step + 2, pool, step + 2, "", $"{(int)colour}#{stops * pool}", "FISH_SPOT_NEEDS_" + Key($"{colour}"),
                    $"{PEARLS}50|{Bait(3 * (pool - 1) + step, 10)}");
        }
        return sheet;
    }

    static Sheet Gear()
    {
        var sheet = new Sheet("Fish/cfg_fish_equip_level", "id,equip_id,level,quality,effect,rand_weight_effect,cost");
        foreach (var piece in Enum.GetValues<FishEquipType>())
            for (var level = 1; level <= GEAR_LEVELS; level++)
            {
                // Only rod and hook have a rate. The other pieces carry their level as the effect
                // instead, so one of the two columns is 0 in each row.
                var rate = level * piece switch { FishEquipType.ROD => 50, FishEquipType.HOOK => 200, _ => 0 };
                // Quality rises every five levels and ends at 6. Level 1 is free; up to level 15
                // the price is 8 times the level, so 120 there, and level 30 costs 240 * 2^1.5,
                // cut down to 678.
                sheet.Add(100 * (int)piece + level, (int)piece, level, 1 + (level - 1) / 5, rate == 0 ? level : 0, rate, level == 1 ? 0 : Pearls(level));
            }
        return sheet;
    }

    /// <summary>The upper levels last for half a year.</summary>
    static int Pearls(int level) => (int)(8 * level * Math.Pow(Math.Max(1, level / 15.0), 1.5));

    static Sheet Tasks()
    {
        // Both are indexed by grade less one. The filter on wanted.Length keeps that index in
        // range, and a fourth entry in wanted would need one in pearls too.
        int[] wanted = [5, 4, 2], pearls = [20, 30, 50];
        var sheet = new Sheet("Fish/cfg_fish_task", "id,quality,target,desc,reward_list");
        foreach (var (id, _, quality, _) in AllFish.Where(x => x.Quality <= wanted.Length)) Add(id, quality, $"1#{id}#{wanted[quality - 1]}", "FISH_TASK_FISH");
        // These ids start at 1001 and 2001 to stay clear of the fish tasks, which use the fish's
        // own id.
        foreach (var type in Enum.GetValues<Kind>().Cast<int>())
        {
            Add(1000 + type, 2, $"2#{type}#6", "FISH_TASK_TYPE");
            Add(2000 + type, 3, $"2#{type}#10", "FISH_TASK_TYPE");
        }
        return sheet;

        // The task's quality is one above its grade. Fish 203, of grade 2, gets target 1#203#4,
        // quality 3 and reward 1#15#30|16#6#5, since 203 % 6 + 1 = 6.
        void Add(int id, int grade, string target, string text) => sheet.Add(id, grade + 1, target, text, $"{PEARLS}{pearls[grade - 1]}|{Bait(id, 5)}");
    }

    static Sheet MatchPrizes()
    {
        const int FIREFLY = 3, SHRIMP = 6, CORN = 5, WORM = 1;
        (int Rank, int Pearls, int Bait, int Count)[] bands =
            [(1, 120, FIREFLY, 10), (2, 100, FIREFLY, 8), (3, 80, FIREFLY, 6), (10, 60, SHRIMP, 5), (30, 45, CORN, 5), (60, 30, WORM, 5), (9999, 20, WORM, 3)];
        var sheet = new Sheet("Fish/Match/cfg_fish_match_rank_reward", "rank,reward");
        // Each rank closes its band, so 10 stands for places 4 to 10; first place alone gets
        // 1#19#1 as well.
        foreach (var (rank, pearls, bait, count) in bands) sheet.Add(rank, $"{PEARLS}{pearls}|16#{bait}#{count}" + (rank == 1 ? "|1#19#1" : ""));
        return sheet;
    }
}
