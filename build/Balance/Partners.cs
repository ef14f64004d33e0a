/*
 * Builds the config tables for partners: their book, skills, levels, stars, and the letterboxes
 * that give them out. Sheets is the entry; nearly everything derives from the two lists All and
 * Passives, mostly through Rows, which turns a sequence into a sheet. The tables refer to each
 * other by computed ids, so a partner's number also shapes the ids of its skill, its skill levels
 * and its answers in the letterboxes. A change of one id formula has to be made in each table that
 * repeats it.
 */
using System;
using System.Collections.Generic;
using System.Linq;

namespace Balance;

/// <summary>The sixteen partners, their skills, what raising them costs and gives, and what the letterboxes hold.</summary>
static class Partners
{
    /// <summary>
    /// FRONT and BACK are written out as the battle position and also choose which attributes a
    /// partner inherits most of. FOOTPRINTS_TO_JOIN is both the price of star 0 and what a split
    /// gives back.
    /// </summary>
    const int FRONT = -1, BACK = 2, TOP_LEVEL = 250, TOP_STAR = 10, FOOTPRINTS_TO_JOIN = 20, FIRST_AVATAR = 310;

    /// <summary>The hero gets a quarter of what the table of passive skills holds.</summary>
    const int PASSIVE_SCALE = 4;

    /// <summary>A chance of one percent, so that it can be shared among two or three partners.</summary>
    const int PERCENT = 60;

    /// <summary>
    /// Serves as the header of the passive skill table and as the list of names that
    /// Passive.Columns is matched against. A name there that is missing here raises no error; its
    /// value just never appears.
    /// </summary>
    const string PASSIVE_COLUMNS = "attack_percent,defense_percent,hp_percent,speed_percent,crit,dodge,continues_hit,hit_back,stun,suck_blood,"
        + RESISTANCES + ",attack,defense,hp,speed";
    const string RESISTANCES = "ignore_crit,ignore_dodge,ignore_continues_hit,ignore_hit_back,ignore_stun,ignore_suck_blood";

    /// <param name="Numbers">At the first level, in percent, in the order of the skill's description.</param>
    sealed record Partner(int Id, string Name, int Quality, int Row, string Skill, string Icon, int[] Numbers, string[] Passives)
    {
        /// <summary>
        /// Gives 101 to 116, clear of the passives from 201 and the sample skills 901 and 902.
        /// </summary>
        public int Skill_Id => 100 + Id;
    }

    /// <param name="Step">What each level gives to the hero, in ten-thousandths.</param>
    sealed record Passive(int Id, string Name, string Icon, int[] Stars, int Step, string Columns);

    /// <summary>
    /// Entry i is the star that opens level i + 1, so each list must ascend. Static fields are
    /// filled from top to bottom: this line has to stay above Passives, which would otherwise store
    /// null lists.
    /// </summary>
    static readonly int[] SkillStars = [0, 2, 4, 7, 10], Early = [1, 3, 5], Middle = [2, 6, 9], Late = [4, 8, 10];
    static readonly int[] Qualities = [1, 2, 3, 4, 5, 6];

    /// <summary>
    /// Each name under Passives must occur exactly once in the list of passives, or Book throws.
    /// Partners of quality 1 and 2 stop at five stars and carry only Early passives, whose last
    /// level opens at star 5.
    /// </summary>
    static readonly Partner[] All =
    [
        new(1, "seedsprite", 1, BACK, "SEED_BURST", "seed-burst", [90], ["FULL_BELLY"]),
        new(2, "acorntail", 1, BACK, "ACORN_TOSS", "acorn-toss", [150], ["SHARP_TEETH"]),
        new(3, "posthare", 1, FRONT, "EXPRESS_POST", "express-post", [80], ["QUICK_FEET"]),
        new(4, "lodgesnail", 2, FRONT, "COME_INSIDE", "come-inside", [100], ["THICK_COAT"]),
        new(5, "berryhog", 2, FRONT, "PRICKLE_BALL", "prickle-ball", [120, 10], ["SHARP_TEETH"]),
        new(6, "skylark", 2, BACK, "MORNING_SONG", "song", [300], ["FULL_BELLY"]),
        new(7, "lilyfrog", 3, FRONT, "BIG_SPLASH", "wave", [130], ["QUICK_FEET", "LIGHT_STEP"]),
        new(8, "lampmole", 3, FRONT, "MOLEHILL", "molehill", [130, 25], ["THICK_COAT", "KEEN_EYE"]),
        new(9, "bumblepot", 3, BACK, "HONEY_TRAP", "honey-trap", [130, 8], ["FULL_BELLY", "TIT_FOR_TAT"]),
        new(10, "cloudlamb", 4, FRONT, "WOOLLY_RAM", "woolly-ram", [150, 40], ["THICK_COAT", "TIT_FOR_TAT"]),
        new(11, "duskfox", 4, BACK, "DUSK_DANCE", "dusk-dance", [60], ["SHARP_TEETH", "ONCE_MORE"]),
        new(12, "moonmoth", 4, BACK, "MOON_DUST", "moon-dust", [15], ["QUICK_FEET", "LIGHT_STEP"]),
        new(13, "pearljelly", 5, FRONT, "PEARL_BUBBLE", "pearl-bubble", [400], ["FULL_BELLY", "LIGHT_STEP", "CALM_MIND"]),
        new(14, "starcalf", 5, BACK, "FALLING_STAR", "falling-star", [190], ["THICK_COAT", "KEEN_EYE", "BIG_BANG"]),
        new(15, "leafdrake", 6, FRONT, "GREEN_FIRE", "green-fire", [240], ["SHARP_TEETH", "KEEN_EYE", "SWEET_TOOTH"]),
        new(16, "sunplume", 6, BACK, "SUNRISE", "sunrise", [200, 15], ["QUICK_FEET", "ONCE_MORE", "BIG_HEART"]),
    ];

    /// <summary>
    /// A step of 50 is half a percent a level. SkillLevels divides it by 100 for the description,
    /// and PassiveValues multiplies it by PASSIVE_SCALE for the fight.
    /// </summary>
    static readonly Passive[] Passives =
    [
        new(201, "SHARP_TEETH", "attack", Early, 50, "attack_percent"),
        new(202, "FULL_BELLY", "health", Early, 50, "hp_percent"),
        new(203, "THICK_COAT", "defence", Early, 200, "defense_percent"),
        new(204, "QUICK_FEET", "speed", Early, 100, "speed_percent"),
        new(205, "KEEN_EYE", "critical", Middle, 50, "crit"),
        new(206, "LIGHT_STEP", "dodge", Middle, 50, "dodge"),
        new(207, "ONCE_MORE", "combo", Middle, 50, "continues_hit"),
        new(208, "TIT_FOR_TAT", "counter", Middle, 50, "hit_back"),
        new(209, "SWEET_TOOTH", "life-steal", Late, 50, "suck_blood"),
        new(210, "BIG_BANG", "stun", Late, 50, "stun"),
        new(211, "BIG_HEART", "damage-up", Late, 50, "attack_percent,hp_percent"),
        new(212, "CALM_MIND", "resist-stun", Late, 50, RESISTANCES),
    ];

    /// <summary>
    /// Levels give 210 times the fourth root of the level to attack, defence and health alike: 210
    /// at level 1, 420 at level 16. Star ids are quality times 100 plus star. Star 0 costs the
    /// footprints to join, star 1 costs 10 and star 10 costs 55. Places for partners count from 0,
    /// the first opening at hero level 12. The four extract groups at the end are those that
    /// Answers fills.
    /// </summary>
    public static IEnumerable<Sheet> Sheets() =>
    [
        Book(), Inherited(), Skills(), SkillLevels(), PassiveValues(), Letterboxes(), Answers(),
        Rows("partner/cfg_partner_level", "level,cost_thing,attack_percent,defense_percent,hp_percent", Enumerable.Range(1, TOP_LEVEL),
            x => [x, $"1#11#{20 * x}", .. Enumerable.Repeat<object>((int)Math.Round(210 * Math.Pow(x, 0.25)), 3)]),
        Rows("partner/cfg_partner_star", "id,quality,star,fragment",
            Qualities.SelectMany(quality => Enumerable.Range(0, TopStar(quality) + 1).Select(star => (quality, star))),
            x => [x.quality * 100 + x.star, x.quality, x.star, x.star == 0 ? FOOTPRINTS_TO_JOIN : 5 + 5 * x.star]),
        Rows("partner/cfg_partner_star_num", "star_num,star_quality,icon", Enumerable.Range(1, TOP_STAR),
            x => x <= 5 ? [x, 1, "mark/star-on"] : [x, 2, "mark/star-bright"]),
        Rows("partner/cfg_partner_star_picture_rate", "star,rate", Enumerable.Range(0, TOP_STAR + 1), x => [x, 100 + 10 * x]),
        Rows("partner/cfg_partner_slave_pos", "pos,user_level", new[] { 12, 20, 30, 45 }.Index(), x => [x.Index, x.Item]),
        Rows("partner/cfg_partner_fragment_recycle", "quality,exp", Qualities, x => [x, 3]),
        Rows("partner/cfg_partner_split", "quality,fragment", Qualities, x => [x, FOOTPRINTS_TO_JOIN]),
        Rows("cfg_extract_groups_lib", "id,activity_score", Enumerable.Range(1, 4), x => [x, 0]),
    ];

    /// <summary>
    /// Bounds both the star table and the skill levels, so that no skill level asks for a star the
    /// partner cannot reach.
    /// </summary>
    static int TopStar(int quality) => quality <= 2 ? 5 : TOP_STAR;

    /// <summary>
    /// The cells come back as an array in the order of the column names; the compiler checks
    /// neither their number nor their order, so change both together.
    /// </summary>
    static Sheet Rows<T>(string name, string columns, IEnumerable<T> all, Func<T, object[]> cells)
    {
        var sheet = new Sheet(name, columns);
        foreach (var one in all) sheet.Add(cells(one));
        return sheet;
    }

    /// <summary>
    /// The skill list starts with the partner's own skill, followed by the ids of its passives:
    /// partner 7 gets 107#204#206. BookBonus fills the seven picture columns, in their order.
    /// </summary>
    static Sheet Book() => Rows("partner/cfg_partner",
        "part_id,name,adventure_score_min,adventure_score_max,icon,model_prefab,quality,battle_pos,skill_list,picture_add_atk,picture_add_def,"
        + "picture_add_hp,picture_add_speed,picture_add_atk_percent,picture_add_def_percent,picture_add_hp_percent,book_show_type", All, x =>
        [
            x.Id, $"PARTNER_{x.Name.ToUpperInvariant()}", 10 * x.Quality, 20 * x.Quality, $"partner-icon/{x.Name}", FIRST_AVATAR + x.Id, x.Quality, x.Row,
            string.Join('#', [x.Skill_Id, .. x.Passives.Select(name => Passives.Single(y => y.Name == name).Id)]), .. BookBonus(x.Quality), 1,
        ]);

    /// <summary>Whole numbers or percentages, never both: a partner's page shows one kind.</summary>
    static object[] BookBonus(int quality)
    {
        // Defence, health and speed are fixed shares of attack. Quality 3 gives 60 attack, 10
        // defence, 522 health and 5 speed with no percentages; quality 4 gives zeros here and 20
        // for each percentage.
        var attack = quality <= 3 ? 20 * quality : 0;
        var percent = quality switch { 4 => 20, 5 => 30, 6 => 40, _ => 0 };
        return [attack, Math.Round(0.17 * attack), Math.Round(8.7 * attack), Math.Round(0.09 * attack), percent, percent, percent];
    }

    /// <summary>A little faster than the hero, so that a buff comes before his blow.</summary>
    static Sheet Inherited() => Rows("partner/cfg_partner_inherit_attribute",
        "id," + string.Join(',', $"attack,defense,hp,speed,crit,dodge,continues_hit,hit_back,stun,suck_blood,{RESISTANCES}".Split(',').Select(x => x + "_percent")),
        All, x =>
        [
            x.Id, x.Row == FRONT ? 1000 + 200 * x.Quality : 1400 + 300 * x.Quality, 10000, x.Row == FRONT ? 1500 + 300 * x.Quality : 1000, 10500,
            .. Enumerable.Repeat<object>(5000, 12),
        ]);

    /// <summary>901 and 902 lend their names to the sample fights.</summary>
    static Sheet Skills()
    {
        // The last cell is the skill type: 1 for skills used in a fight, 2 for passives.
        var sheet = Rows("partner/cfg_partner_skill", "skill_id,name,icon,skill_type", All, x => [x.Skill_Id, $"SKILL_{x.Skill}", $"skill/{x.Icon}", 1]);
        foreach (var passive in Passives) sheet.Add(passive.Id, $"SKILL_{passive.Name}", $"attribute/{passive.Icon}", 2);
        sheet.Add(901, "SKILL_RAM", "skill/ram", 1);
        sheet.Add(902, "SKILL_FEATHER_RAIN", "skill/feather-rain", 1);
        return sheet;
    }

    static Sheet SkillLevels()
    {
        var sheet = new Sheet("partner/cfg_partner_skill_level", "id,skill_id,level,need_star,skill_desc_param1");
        // Stars above the partner's top are dropped before numbering. As the list ascends, only
        // its end is lost: qualities 1 and 2 get levels 1 to 3, the others 1 to 5. A level adds 15
        // percent of the first number, and the 50 rounds to the nearest whole: 150 at level 2 is
        // 172.5 and becomes 173.
        foreach (var partner in All)
            foreach (var (i, star) in SkillStars.Where(x => x <= TopStar(partner.Quality)).Index())
                sheet.Add(partner.Skill_Id * 10 + i + 1, partner.Skill_Id, i + 1, star, string.Join('#', partner.Numbers.Select(x => (x * (100 + 15 * i) + 50) / 100)));
        // Dividing by 100.0 keeps the halves: a step of 50 reads 0.5, 1 and 1.5 percent.
        foreach (var passive in Passives)
            foreach (var (i, star) in passive.Stars.Index())
                sheet.Add(passive.Id * 10 + i + 1, passive.Id, i + 1, star, passive.Step * (i + 1) / 100.0);
        // The sample skills have one level that needs no star, and use their plain id instead of
        // ten times the skill plus level.
        sheet.Add(901, 901, 1, 0, "");
        sheet.Add(902, 902, 1, 0, "");
        return sheet;
    }

    /// <summary>
    /// One row for each level of a passive, under the same id that SkillLevels gives it. Columns
    /// the skill doesn't name get 0. SHARP_TEETH at level 2 is row 2012 with 4 * 50 * 2 = 400 in
    /// attack_percent.
    /// </summary>
    static Sheet PassiveValues() => Rows("cfg_fight_passive_skill", "id," + PASSIVE_COLUMNS,
        Passives.SelectMany(skill => Enumerable.Range(1, skill.Stars.Length).Select(level => (skill, level))), x =>
        [
            x.skill.Id * 10 + x.level,
            .. PASSIVE_COLUMNS.Split(',').Select(column => (object)(x.skill.Columns.Split(',').Contains(column) ? PASSIVE_SCALE * x.skill.Step * x.level : 0)),
        ]);

    static Sheet Letterboxes()
    {
        var sheet = new Sheet("cfg_extract_base", "extract_id,title_name,tips,bg_image,extract_type,extract_times,contain_group,guarantee_group,"
            + "fixed_reward,perferred_cost,alternative_cost,guarantee_need_count");
        // After the picture come type, times, the usual group and the guarantee group. Those two
        // numbers must match the groups in Answers, and the final 10 is the count for the
        // guarantee.
        sheet.Add(1, "EXTRACT_NORMAL", "EXTRACT_NORMAL_TIP", "", 1, 1, 1, 2, "1#10#10", "1#8#1", "1#2#100", 10);
        sheet.Add(2, "EXTRACT_ADVANCE", "EXTRACT_ADVANCE_TIP", "", 1, 1, 3, 4, "1#10#10", "1#9#1", "1#2#300", 10);
        return sheet;
    }

    /// <summary>Groups 1 and 3 are the two letterboxes, 2 and 4 their every tenth answer. Each group weighs a hundred percent.</summary>
    static Sheet Answers()
    {
        var sheet = new Sheet("cfg_extract_things_lib", "id,group_id,extract_thing,weight");
        // The experience item takes the 15 percent that the two lists for group 1 leave over: 75
        // with this one, and 25 for whole partners. Changing one percentage means changing
        // another, or the group no longer adds up to 100.
        sheet.Add(1000, 1, "1#11#50", 15 * PERCENT);
        Add(1, footprints: 5, from: 1, [15, 15, 15, 10, 5]);
        Add(1, footprints: 0, from: 1, [10, 8, 5, 2]);
        Add(2, footprints: 0, from: 3, [70, 30]);
        Add(3, footprints: 10, from: 4, [30, 25, 15]);
        Add(3, footprints: 0, from: 3, [15, 10, 4, 1]);
        Add(4, footprints: 0, from: 5, [70, 30]);
        return sheet;

        // Entry i of the percentages belongs to quality from + i and is shared evenly among the
        // partners of that quality: 15 percent among three is 300 each, 5 percent among two is
        // 150. The division is in whole numbers, exact while a quality has two or three partners.
        // Footprints get ids from 100 and whole partners from 200 within the group, so partner 7
        // in group 1 has 1107 and 1207.
        void Add(int group, int footprints, int from, int[] percents)
        {
            foreach (var partner in All.Where(x => x.Quality >= from && x.Quality < from + percents.Length))
                sheet.Add(group * 1000 + (footprints > 0 ? 100 : 200) + partner.Id, group, footprints > 0 ? $"7#{partner.Id}#{footprints}" : $"8#{partner.Id}#1",
                    percents[partner.Quality - from] * PERCENT / All.Count(x => x.Quality == partner.Quality));
        }
    }
}
