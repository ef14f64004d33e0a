/*
 * Builds the config tables for the goddess from constants and from curves of what an ordinary
 * player has at a given level, row or chapter. Sheets is the entry, and the builders behind it
 * share ids instead of state: a chapter's number is also the id of its foe, and the chains hand
 * out the skill ids 1 to 5 that GoddessSkills describes. The tale hangs on LevelOf, which turns a
 * chapter into a hero level; TasksOf takes its goals from that level and Monsters the strength of
 * the foe.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using ServerCommon;
using Vantrel;
using static Balance.Formulas;
using static Vantrel.CheckConditionType;

namespace Balance;

/// <summary>Her chains, ranks and stars, and the twenty chapters of her tale.</summary>
static class Goddess
{
    /// <summary>
    /// RANKS and CHAPTERS are bounds for loops that index RankQualities and Foes, so those arrays
    /// must grow with them. The TO_ numbers go into the navigation column of the chapter tasks.
    /// </summary>
    const int RANKS = 5, STARS = 5, TOP_SKILL = 10, CHAPTERS = 20, CHAPTERS_A_TALE = 5, OPENING_LEVEL = 50, DAWNCARP_RANK = 3;
    const int TO_CHEST = 3, TO_CHEST_LEVEL = 13, TO_STAGES = 4, TO_WINGS = 6, TO_MOUNT = 7, TO_GEMS = 10, TO_SPRING = 29, TO_LETTERBOX = 45;

    /// <summary>Than the same foe at the end of a land.</summary>
    const double TOUGHER = 1.2;

    /// <summary>Conditions ask for this much of what an ordinary player has by then.</summary>
    const double ASKED = 0.8;

    static readonly int[] ChainMinutes = [1, 10, 60, 240, 480], RankQualities = [2, 3, 5, 8, 12];

    /// <summary>By row of her stars.</summary>
    static readonly (double, double)[] Attack = [(1, 500), (5, 1500), (8, 2000), (12, 3000), (18, 5000), (25, 7400), (30, 10500)], HeroLevel = [(1, 57), (6, 66), (12, 98), (18, 138), (30, 240)];

    /// <summary>What an ordinary player has, by his level.</summary>
    static readonly (double, double)[]
        Stage = [(41, 65), (62, 87), (131, 158), (200, 200), (232, 250)], WingsRank = [(41, 2.5), (62, 4), (131, 9), (200, 16), (232, 20)], MountLevel = [(41, 16), (62, 27), (131, 57), (200, 100)];

    /// <summary>By chapter: as much as keeps an even income until the next one is reached.</summary>
    static readonly (double, double)[] ChapterStones = [(1, 10), (5, 14), (8, 30), (12, 60), (16, 105), (CHAPTERS, 220)], ChapterSplinters = [(1, 2), (8, 3), (12, 12), (16, 22), (CHAPTERS, 42)];

    /// <summary>Rows of cfg_avatar. Each tale ends with a boss.</summary>
    static readonly int[] Foes = [113, 102, 105, 109, 203, 104, 106, 107, 112, 201, 111, 110, 101, 108, 202, 102, 109, 113, 101, 204];

    public static IEnumerable<Sheet> Sheets() => [Chains(), Ranks(), SkillLevels(), .. Stars(), .. Tale(), .. Monsters()];

    /// <summary>
    /// Chain n costs 5 + 5n stones, needs chapter n passed and gives skill n. Minutes are written
    /// as seconds, so the chains take from 60 up to 28800.
    /// </summary>
    static Sheet Chains()
    {
        var sheet = new Sheet("Goddess/cfg_goddess_unseal", "star,consume_stone_count,require_pass_chapter,unseal_time,get_skill");
        for (var n = 1; n <= ChainMinutes.Length; n++) sheet.Add(n, 5 + 5 * n, n, 60 * ChainMinutes[n - 1], n);
        return sheet;
    }

    static Sheet Ranks()
    {
        var sheet = new Sheet("Goddess/cfg_goddess_godhood", "godhood,consume_fragment_count,reward,name,quality,icon");
        for (var rank = 1; rank <= RANKS; rank++)
            sheet.Add(rank, 10 * rank - 5, $"1#2#{50 * rank}" + (rank == DAWNCARP_RANK ? "|10#6#1" : ""), (GoddessGodhoodType)rank, RankQualities[rank - 1], $"goddess/emblem-{rank}");
        return sheet;
    }

    static Sheet SkillLevels()
    {
        var sheet = new Sheet("Goddess/cfg_goddess_skill_upgrade", "skill_level,consume_fragment_count,require_godhood,require_godhood_power");
        // Starts at 2, because a row holds the price of reaching its level. Two levels share a
        // rank: level 2 needs rank 1 with power 0, level 3 rank 1 with power 3, level 10 rank 5
        // with power 0. TOP_SKILL / 2 must therefore not exceed RANKS.
        for (var level = 2; level <= TOP_SKILL; level++) sheet.Add(level, level, level / 2, level % 2 * 3);
        return sheet;
    }

    static IEnumerable<Sheet> Stars()
    {
        var stars = new Sheet("Goddess/cfg_goddess_active_power", "id,godhood,star,consume_fly_stone,active_conditions,add_attack,add_defend,add_hp,add_speed,add_prob,add_ignore");
        var conditions = new Sheet("Goddess/cfg_goddess_godpower_condition_check", "id,check_type,param,description");
        for (var row = 1; row <= RANKS * (STARS + 1); row++)
        {
            // Each rank takes six rows, star 0 to 5: row 1 is rank 1 star 0, row 7 is rank 2 star
            // 0, row 30 is rank 5 star 5.
            var (rank, star) = (1 + (row - 1) / (STARS + 1), (row - 1) % (STARS + 1));
            // Star 0 has no conditions and costs nothing. For the others the hero level never
            // falls below the opening level: 0.8 of 60 would be 48, and 50 is asked.
            var (attack, level) = (Between(Attack, row), Between(HeroLevel, row));
            (CheckConditionType Type, int Goal)[] asked = star == 0 ? [] :
            [
                (Condition_Player_Level, Math.Max(OPENING_LEVEL, Whole(ASKED * level))), (Condition_Wing_Classx, Asked(WingsRank, level)), (Condition_Mount_Level, Asked(MountLevel, level)),
            ];
            var ids = asked.Select((_, i) => 10 * row + i + 1).ToList();
            foreach (var (id, (type, goal)) in ids.Zip(asked)) conditions.Add(id, (int)type, goal, type);
            // Subtracting the rank leaves out the free star 0 rows, so Stones sees a running
            // count: row 2 gives 1, row 8 gives 6, row 30 gives 25. The price is 10 + 4 per star
            // up to the twelfth, which costs 58, and climbs faster after it.
            stars.Add(row, rank, star, star == 0 ? 0 : Stones(row - rank), string.Join('|', ids),
                Whole(attack), Whole(0.17 * attack), Whole(8.7 * attack), Whole(0.09 * attack), 5 * row, 5 * row);
        }
        return [stars, conditions];
    }

    /// <summary>The last stars are for the fifth month.</summary>
    static int Stones(int star) => 10 + (int)(4 * star * Math.Pow(Math.Max(1, star / 12.0), 2.2));

    static IEnumerable<Sheet> Tale()
    {
        var chapters = new Sheet("Goddess/cfg_goddess_chapter",
            "id,chapter_name,chapter_desc,chapter_monster_desc,condition_desc,next_id,chapter_tasks,monster_ids,pass_rewards,pass_fight_extra_rewards,chapter_bg");
        var tasks = new Sheet("Goddess/cfg_goddess_chapter_task", "id,check_type,is_check_state,param,navigaiton_id,rewards,des");
        for (var c = 1; c <= CHAPTERS; c++)
        {
            // Each task pays an eighth of the stones, rounded down, and passing the chapter pays
            // what is left, so nothing is lost to rounding. With 220 stones four tasks pay 27 each
            // and the chapter 112.
            var (stones, asked) = (Whole(Between(ChapterStones, c)), TasksOf(c));
            var ids = asked.Select((_, i) => 100 * c + i + 1).ToList();
            foreach (var (id, task) in ids.Zip(asked)) tasks.Add(id, task.Type, task.IsState ? 1 : 0, task.Goal, task.Link, $"1#20#{stones / 8}", task.Text);
            // The leading bar lets the piece be appended to the reward list; an empty string adds
            // nothing.
            var fashion = c switch { 1 => "|21#2#1", 10 => "|21#6#1", CHAPTERS => "|20#8#1", _ => "" };
            chapters.Add(c, $"TALE_{c}", $"TALE_{c}_INFO", $"TALE_{c}_FOE", "TALE_CONDITION", c + 1, string.Join('|', ids), c,
                $"1#20#{stones - ids.Count * (stones / 8)}|1#21#{Whole(Between(ChapterSplinters, c))}{fashion}", $"1#3#{30 + 2 * c}", $"goddess/tale-{1 + (c - 1) / CHAPTERS_A_TALE}");
        }
        return [chapters, tasks];
    }

    /// <summary>
    /// Type holds a number from one of two enums, and IsState tells which: State fills it from
    /// CheckConditionType, Count from CheckSingleConditionType. The same number can mean different
    /// things, so the two must be written together.
    /// </summary>
    sealed record Task(int Type, bool IsState, int Goal, int Link, string Text);

    /// <summary>The first chapter asks only for what the title of its level has asked for already.</summary>
    static Task[] TasksOf(int c)
    {
        // LevelOf divides in whole numbers: chapter 1 gives 50, chapter 5 gives 56, chapter 20
        // gives 50 + 135 + 40 = 225. This level is asked for in full, while stage, wings and mount
        // are lowered by ASKED.
        var level = LevelOf(c);
        var stage = c == 1 ? 40 : Asked(Stage, level);
        Task[] first = [State(Condition_Player_Level, level, TO_CHEST), State(Condition_Adventure_Pass, StageId(stage), TO_STAGES)];
        if (c == 1) return [.. first, State(Condition_Upgrade_Box, 8, TO_CHEST_LEVEL), State(Condition_Open_Chest_Time, 1000, TO_CHEST)];
        // Even chapters ask for wings and odd ones for the mount. Chapter 1 has returned already,
        // so chapter 5 is the first to reach the last arm of the errands.
        var track = c % 2 == 0 ? State(Condition_Wing_Classx, Asked(WingsRank, level), TO_WINGS) : State(Condition_Mount_Level, Asked(MountLevel, level), TO_MOUNT);
        // only what can be done for ever: a track at its top must not stop the tale
        var errand = (c % 4) switch
        {
            2 => Count(CheckSingleConditionType.Open_Chest_Time, 100 * c, TO_CHEST, "TALE_TASK_CHESTS"),
            3 => Count(CheckSingleConditionType.Polish_Gem_Time, 5 + c, TO_GEMS, "TALE_TASK_STONES"),
            0 => Count(CheckSingleConditionType.Relic_Bless_Time, 1 + c / 2, TO_SPRING, "TALE_TASK_RELICS"),
            _ => Count(CheckSingleConditionType.Partner_Summon_Time, 1 + c / 2, TO_LETTERBOX, "TALE_TASK_PARTNERS"),
        };
        return [.. first, track, errand];

        static Task State(CheckConditionType type, int goal, int link) => new((int)type, true, goal, link, type.ToString());

        static Task Count(CheckSingleConditionType type, int goal, int link, string text) => new((int)type, false, goal, link, text);

        // One is taken off before dividing, so that the last stage of a chapter keeps that
        // chapter's hundred: stage 1 becomes 101, and stage StagesInChapter is still in the 100s.
        static int StageId(int n) => 100 * (1 + (n - 1) / StagesInChapter) + 1 + (n - 1) % StagesInChapter;
    }

    static IEnumerable<Sheet> Monsters()
    {
        var looks = new Sheet("Goddess/cfg_goddess_monster", "monster_id,name,monster_avatar,icon");
        var monsters = new Sheet("server/goddess_monster", "monster_id,hp,attack,defense,speed,crit,dodge,double_hit,hit_back,stun,stomp");
        for (var c = 1; c <= CHAPTERS; c++)
        {
            // Looks are found by avatar, but rows are keyed by chapter, since one avatar may serve
            // in several chapters. First throws if no foe has the avatar.
            var foe = Foe.All.First(x => x.Avatar == Foes[c - 1]);
            looks.Add(c, "", foe.Avatar, "");
            var attributes = foe.Attributes((int)Between(Stage, LevelOf(c)));
            // The order of the attributes matters: the first four are scaled by name, the rest are
            // copied as they are under the columns from crit to stomp.
            var (health, attack, defence, speed) = (attributes[0], attributes[1], attributes[2], attributes[3]);
            monsters.Add([c, Whole(TOUGHER * health), Whole(TOUGHER * Troop.Fit("tale", c) * attack), Whole(TOUGHER * defence), Whole(TOUGHER * speed), .. attributes[4..].Cast<object>()]);
        }
        return [looks, monsters];
    }

    /// <summary>The five that break her chains come in her first days, the last one after five months.</summary>
    static int LevelOf(int chapter) => OPENING_LEVEL + 3 * (chapter - 1) * (chapter - 1) / 8 + 8 * Math.Max(0, chapter - CHAPTERS_A_TALE) / 3;

    static int Asked((double, double)[] curve, double level) => Whole(ASKED * Between(curve, level));
}
