/*
 * Builds the rows of the game's configuration tables, mostly from the shared formulas, and leaves
 * the writing to the caller. All joins the sheets of the sibling classes with the ones made here;
 * a builder fixes its header first and then adds rows level by level, quality by quality or stage
 * by stage. Steps, Designs and Slots tie the equipment tables together, so a change to one of
 * these arrays can move several tables at once. The stage tables share Place and Id, which turn a
 * running stage number into chapter, place and identifier.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text.Json;
using ServerCommon;
using Vantrel;
using static Balance.Formulas;

namespace Balance;

/// <summary>All long tables, row by row.</summary>
static class Sheets
{
    /// <summary>The colours of equipment and the first quality of each.</summary>
    static readonly (string Name, int From)[] Steps =
        [("plain", 1), ("green", 2), ("blue", 3), ("violet", 5), ("amber", 8), ("red", 12), ("rose", 17), ("gold", 23), ("aqua", 30), ("mythic", 37)];

    /// <summary>From which quality on each of a slot's eight designs is found: a new one with almost every colour.</summary>
    static readonly int[] Designs = [1, 5, 8, 12, 17, 23, 30, 37];

    /// <summary>
    /// The position plus one is the slot's number and has to agree with EquipType, because Icons
    /// counts along this array while SpecialPieces builds its icon ids from the enum. The names are
    /// also part of the keys in order.json.
    /// </summary>
    static readonly string[] Slots = ["main-weapon", "off-hand", "helmet", "gloves", "clothes", "necklace", "belt", "earrings", "shoes", "ring"];

    /// <summary>
    /// The whole collection is built before the caller gets the first sheet, so an exception in any
    /// builder ends the run before a file is written.
    /// </summary>
    public static IEnumerable<Sheet> All(string assets) =>
    [
        .. Troop.Sheets(),
        .. WingsAndMounts.Sheets(),
        .. Farm.Sheets(),
        .. Fashion.Sheets(assets),
        .. SkyTower.Sheets(File.ReadLines(Path.Combine(assets, "config/cfg_avatar.csv"))), .. StarRift.Sheets(),
        .. Partners.Sheets(),
        .. Fishing.Sheets(),
        .. Goddess.Sheets(),
        .. Bounty.Sheets(),
        .. Relics.Sheets(), .. GoddessSkills.Sheets(), .. Ladders.Sheets(),
        UserLevels(), Chests(), StarRewards(), ChestQualities(), EquipmentQualities(), Sales(), Icons(assets), SpecialPieces(),
        Stages(), ChapterPrizes(), Monsters(), MonsterLooks(), MainTasks.Sheet(), .. Titles.Sheets(), .. Gems(),
    ];

    static Sheet UserLevels()
    {
        var sheet = new Sheet("cfg_user_level", "level,need_exp,speed,hp,attack,defense");
        // Hero has to give exactly four numbers in the order speed, hp, attack, defense. Add
        // notices a wrong count but not a wrong order.
        for (var level = 1; level <= HeroLevels; level++) sheet.Add([level, NeedExp(level), .. Hero(level).Cast<object>()]);
        return sheet;
    }

    static Sheet Chests()
    {
        var qualities = Enumerable.Range(1, Qualities).ToList();
        var sheet = new Sheet("cfg_chest", "level,cost_time,cost_money,star_count,delegate_max_count," + string.Join(',', qualities.Select(x => $"quality_{x}")));
        // The window moves up one quality with each level: at level 5, quality_5 takes its first
        // entry and quality_6 its second. An index below zero or past the end gives the default
        // instead of an exception, which fills the remaining columns.
        for (var level = 1; level <= ChestLevels; level++)
            sheet.Add([level, LevelUpSeconds(level), StarPrice(level), Stars(level), Batch(level), .. qualities.Select(x => (object)Window.ElementAtOrDefault(x - level))]);
        return sheet;
    }

    static Sheet StarRewards()
    {
        // where one speed-up is still a good part of the time that the next level takes
        const int QuickStart = 10;
        var sheet = new Sheet("cfg_chest_star_up_reward", "id,level,star,reward");
        int id = 0, special = 0;
        for (var level = 1; level <= ChestLevels; level++)
            for (var star = 1; star <= Stars(level); star++)
            {
                var reward = "1#3#10";
                // Up to level 10 the last star brings both extras; after that the second comes
                // only at even levels, so 11 goes without it and 12 has it.
                if (star == Stars(level)) reward += "|1#2#10" + (level < QuickStart || level % 2 == 0 ? "|1#4#1" : "");
                // The counter runs on across the levels: level 3 gives 1, level 5 gives 2, level
                // 10 gives 3. Another level in this condition would renumber all that follow.
                if (star == Stars(level) && (level == 3 || level % 5 == 0)) reward += $"|12#{++special}#1";
                sheet.Add(++id, level, star, reward);
            }
        return sheet;
    }

    static Sheet ChestQualities()
    {
        var sheet = new Sheet("cfg_chest_quality", "quality,quality_image_path,effect_path");
        for (var quality = 1; quality <= Qualities; quality++) sheet.Add(quality, $"seal/{quality}", $"fx_UI_chest_{Steps[Step(quality)].Name}");
        return sheet;
    }

    /// <summary>Inside a colour silver pips count the first three ranks, diamonds the next three, and a crown is the last.</summary>
    static Sheet EquipmentQualities()
    {
        var sheet = new Sheet("cfg_equipment_quality", "quality,quality_image_path,star_number,star_image_path,equip_particle");
        for (var quality = 1; quality <= Qualities; quality++)
        {
            var step = Step(quality);
            // Counts from zero within the colour: quality 27 is gold, which starts at 23, so its
            // rank is 4 and it shows one pip-gold. The other colours end at rank 6 or sooner; only
            // mythic can reach the crown, at quality 44.
            var rank = quality - Steps[step].From;
            var (marks, mark) = rank switch { 0 => (0, "quality/pip-silver"), <= 3 => (rank, "quality/pip-silver"), <= 6 => (rank - 3, "quality/pip-gold"), _ => (1, "quality/pip-crown") };
            // Step counts from zero, so 7 is gold, and the colours before it get an empty particle
            // cell.
            sheet.Add(quality, Frame(quality), marks, mark, step >= 7 ? $"fx_UI_equip_{Steps[step].Name}" : "");
        }
        return sheet;
    }

    static Sheet Sales()
    {
        var sheet = new Sheet("cfg_equipment_sell", "quality,exp,money");
        for (var quality = 1; quality <= Qualities; quality++) sheet.Add(quality, SaleExp(quality), SalePrice(quality));
        return sheet;
    }

    static Sheet Icons(string assets)
    {
        var order = JsonSerializer.Deserialize<Dictionary<string, string[]>>(File.ReadAllText(Path.Combine(assets, "art/item/order.json")))!;
        var sheet = new Sheet("cfg_equipment_icon", "id,can_summon,quality,equip_type,icon,avatar_id,avatar_path");
        for (var slot = 1; slot <= Slots.Length; slot++)
        {
            // A slot without its key in order.json throws here, and a ninth design would run past
            // the end of Designs below.
            var designs = order[$"{slot}-{Slots[slot - 1]}"];
            for (var i = 0; i < designs.Length; i++)
            {
                var name = $"{slot}-{Slots[slot - 1]}-{designs[i]}";
                var is_seen = Directory.Exists(Path.Combine(assets, "art/worn", name));
                // The id comes from the position in order.json: the second helmet is 302.
                // Reordering the names there would give existing ids other pictures.
                sheet.Add(slot * 100 + i + 1, 1, Designs[i], slot, "item/" + name, 0, is_seen ? name : "");
            }
        }
        return sheet;
    }

    /// <summary>
    /// Prizes of the chest, the weapons of the welcome gift, for each crown chest its three pieces, and the same weapons for those who take the
    /// gift later: a tenth better than what their level and quality usually bring.
    /// </summary>
    static Sheet SpecialPieces()
    {
        // the last gift has the finest design, long before a chest brings it
        const int FinestGift = 60, Mace = 4, Axe = 5;
        // Levels at which the gift's weapons are offered again. A piece's id is its place in the
        // list below: chest prizes take 1 to 10, the gift 11 to 13, the crown chests 14 to 46, and
        // these follow. Inserting a piece early shifts all later ids.
        int[] later = [20, 30, 40, 60, 80, 100, 120, 140, 160, 180, 200, 220, HeroLevels];
        (EquipType Slot, int Level, int Quality, int Design)[] pieces =
        [
            (EquipType.RING, 5, 12, 0), (EquipType.NECKLACE, 10, 13, 0), (EquipType.MAIN_WEAPON, 30, 17, 0), (EquipType.EARRINGS, 55, 21, 0), (EquipType.VICE_WEAPON, 80, 26, 0),
            (EquipType.CLOTHES, 100, 31, 0), (EquipType.HELMET, 120, 36, 0), (EquipType.BELT, 150, 41, 0), (EquipType.GLOVES, 60, 20, 0), (EquipType.SHOES, 90, 28, 0),
            (EquipType.MAIN_WEAPON, 12, 12, Mace), (EquipType.MAIN_WEAPON, 30, 17, Axe), (EquipType.MAIN_WEAPON, FinestGift, 26, Designs.Length),
            .. Enumerable.Range(0, 33).Select(x => ((EquipType)(1 + 3 * x % Slots.Length), 40 + x / 3 * 20, WornQuality(40 + x / 3 * 20), 0)),
            .. later.Select(x => (EquipType.MAIN_WEAPON, x, WornQuality(x), Mace)),
            .. later.Where(x => x > 30).Select(x => (EquipType.MAIN_WEAPON, x, Math.Min(Qualities, WornQuality(x) + 1), Axe)),
            .. later.Where(x => x > FinestGift).Select(x => (EquipType.MAIN_WEAPON, x, Math.Min(Qualities, WornQuality(x) + 2), Designs.Length)),
        ];
        var sheet = new Sheet("cfg_equipment_special", "id,equip_type,level,quality,icon_id,hp,attack,defense,speed,extra_attribute");
        for (var i = 0; i < pieces.Length; i++)
        {
            var (slot, level, quality, design) = pieces[i];
            var usual = Piece(level, quality);
            // A design above zero is taken as it stands, counted from one. Zero picks the latest
            // design that the quality has reached: 21 lies between 17 and 23, which gives design
            // 5. The result matches the ids that Icons writes.
            var icon = (int)slot * 100 + (design > 0 ? design : Array.FindLastIndex(Designs, x => x <= quality) + 1);
            var extra = $"{(int)GameProperty.CRIT}#{Special(quality) + 50}|{(int)GameProperty.IGNORE_CRIT}#{Special(quality) + 20}";
            // Piece puts speed first, as Hero does, but this table has it last, hence the index 0
            // at the end. Only these four values get the extra tenth; the critical rates in extra
            // have fixed additions instead.
            sheet.Add(i + 1, (int)slot, level, quality, icon, Better(usual[1]), Better(usual[2]), Better(usual[3]), Better(usual[0]), extra);
        }
        return sheet;

        static int Better(double amount) => Whole(amount * 1.1);

        static int WornQuality(int level) => (int)Between([(20, 14), (40, 19), (60, 23), (80, 28), (115, 34), (140, 37), (190, 41), (240, Qualities)], level);
    }

    static Sheet Stages()
    {
        var sheet = new Sheet("cfg_adventure", "adventure_id,chapter_id,next_adventure_id,monster_ids,adventure_rewards,name");
        for (var n = 1; n <= Chapters * StagesInChapter; n++)
        {
            var (chapter, place) = Place(n);
            // The last stage names itself as the next one, so the chain never points to an id
            // without a row.
            sheet.Add(Id(n), chapter, Id(Math.Min(n + 1, Chapters * StagesInChapter)), Foe.At(chapter, place).Avatar, StagePrize(n), $"{chapter}-{place}");
        }
        return sheet;
    }

    /// <summary>As the names of the chapters have it.</summary>
    static readonly string[] Lands =
        [
            "meadow", "forest", "village", "coast", "swamp", "snow", "cave", "ruins", "thistles", "birches", "market",
            "wreck", "reeds", "pass", "crystals", "sunken", "poppies", "moonwood", "beacon", "cloudcrown", "cinnamon",
            "shells", "fireflies", "snowdrops", "echo", "mosstowers", "heath", "hollowoak", "harbour", "summit",
        ];

    static Sheet ChapterPrizes()
    {
        var sheet = new Sheet("cfg_adventure_chapter", "chapter_id,chapter_rewards,name,land");
        for (var chapter = 1; chapter <= Chapters; chapter++)
        {
            var box = chapter switch { 2 => "|26#2#1", 5 => "|26#3#1", 10 => "|26#4#1", 15 => "|26#5#1", _ => "" };
            // Each chapter needs its entry in Lands, which has thirty; a further chapter would
            // throw here.
            sheet.Add(chapter, $"1#3#30|1#2#{15 + 3 * chapter}|1#4#1" + box, $"CHAPTER_{chapter}", Lands[chapter - 1]);
        }
        return sheet;
    }

    /// <summary>What the monster of each stage can do. Only the server reads it.</summary>
    static Sheet Monsters()
    {
        // Write creates no folders, so the server folder must exist beforehand; Program sees to
        // that.
        var sheet = new Sheet("server/stage_monster", "adventure_id,hp,attack,defense,speed,crit,dodge,double_hit,hit_back,stun,stomp");
        for (var n = 1; n <= Chapters * StagesInChapter; n++)
        {
            var (chapter, place) = Place(n);
            sheet.Add([Id(n), .. Foe.At(chapter, place).Attributes(n).Cast<object>()]);
        }
        return sheet;
    }

    static Sheet MonsterLooks()
    {
        var sheet = new Sheet("cfg_adventure_monster", "monster_id,monster_avatar");
        // The avatar serves as the monster's id too, which is what Stages writes into monster_ids.
        foreach (var foe in Foe.All) sheet.Add(foe.Avatar, foe.Avatar);
        return sheet;
    }

    static IEnumerable<Sheet> Gems()
    {
        (GameProperty Property, string Picture, double First, double Factor)[] kinds =
        [
            (GameProperty.ATTACK, "attack", 26, 1.82), (GameProperty.DEFENSE, "defence", 4.5, 1.82), (GameProperty.HP, "health", 225, 1.82),
            (GameProperty.CRIT, "critical", 30, 1.4), (GameProperty.DODGE, "dodge", 30, 1.4), (GameProperty.CONTINUES_HIT, "combo", 30, 1.4),
        ];
        const int levels = 10;
        string[] cuts = ["1-simple", "2-fine", "3-royal"];
        var gems = new Sheet("cfg_gem", "id,level,addition_property_type,addition_num,next_level_id,name,icon,quality");
        for (var kind = 0; kind < kinds.Length; kind++)
            for (var level = 1; level <= levels; level++)
            {
                var (property, picture, first, factor) = kinds[kind];
                // The hundreds are the kind, so the third dodge gem is 503 and leads to 504; the
                // top level leads to 0. Reordering kinds changes the ids.
                var id = (kind + 1) * 100 + level;
                // The property is written by its enum name, not its number. Integer division gives
                // levels 1 to 4 the first cut, 5 to 8 the second, and 9 and 10 the third.
                gems.Add(id, level, property, Gem(first, factor, level), level < levels ? id + 1 : 0, $"GEM_{property}",
                    $"gem/{picture}-{cuts[(level - 1) / 4]}", QualityOf(level));
            }
        yield return gems;

        var merging = new Sheet("cfg_gem_compound", "level,consume");
        for (var level = 2; level <= levels; level++) merging.Add(level, MergePrice(level));
        yield return merging;

        var pouches = new Sheet("cfg_gem_packet", "level,quality,name,icon,desc");
        // QualityOf multiplies before it divides, so levels 1 to 10 come out as 1, 1, 2, 2, 3, 4,
        // 4, 5, 5, 6.
        for (var level = 1; level <= levels; level++) pouches.Add(level, QualityOf(level), "GEM_PACKET", "thing/gem-packet", "GEM_PACKET_INFO");
        yield return pouches;

        // six steps for ten levels: ordinary items have no more
        static int QualityOf(int level) => 1 + (level - 1) * 6 / levels;
    }

    /// <summary>
    /// The pattern always matches and only names the two parts, so the 0 is never returned. Ids
    /// stay unique while a chapter has fewer than a hundred stages.
    /// </summary>
    public static int Id(int stage) => Place(stage) is var (chapter, place) ? chapter * 100 + place : 0;

    /// <summary>
    /// Stages count from one; taking one off before dividing keeps a chapter's last stage in that
    /// chapter.
    /// </summary>
    static (int Chapter, int Place) Place(int stage) => ((stage - 1) / StagesInChapter + 1, (stage - 1) % StagesInChapter + 1);

    /// <summary>
    /// Quality 9 gives index 4, amber, since red starts at 12. Below 1 the result is -1, which
    /// callers cannot use as an index.
    /// </summary>
    static int Step(int quality) => Array.FindLastIndex(Steps, x => x.From <= quality);

    static string Frame(int quality) => $"quality/frame-{Step(quality) + 1}-{Steps[Step(quality)].Name}";
}
