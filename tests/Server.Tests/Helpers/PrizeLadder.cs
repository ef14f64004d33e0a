/*
 * Lists the game's prize columns from its CSV tables, so that tests can set what a ladder gives
 * against how far a player has come. All builds one PrizeLadder for each column of prizes, with
 * Rows reading a table and Column, Number and Of picking from it. Ladders with an end also carry
 * their counts and a function that finds the player's place in an Evening.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;

namespace Server.Tests;

/// <summary>A column of prizes that a player goes along step by step.</summary>
/// <param name="Counts">What its last step asks for, and how much of that there is. Both 0: it begins anew, or counts something without an end.</param>
/// <param name="Place">How far along he is in an evening.</param>
sealed record PrizeLadder(string Name, IReadOnlyList<string> Prizes, (long Last, long There) Counts = default, Func<Evening, long>? Place = null)
{
    /// <summary>
    /// An iterator: tables are read as the caller moves along, and again at each new enumeration,
    /// so a missing table shows only when its ladder is reached.
    /// </summary>
    public static IEnumerable<PrizeLadder> All()
    {
        var (stages, levels, chests) = (Rows("cfg_adventure"), Rows("cfg_user_level").Count, Rows("cfg_chest").Count);
        var pass = Rows("cfg_battle_pass");
        // Both are stage ids: the one that the last row of the pass asks for, and the last there
        // is.
        var end = (Number(pass[^1], "unlock_adventure_id"), Number(stages[^1], "adventure_id"));
        // An evening's Stage is a count of stages won, not an id, so only the finish can be told:
        // 0 until all are won, then the last id.
        foreach (var column in new[] { "free_award", "silver_award", "gold_award" }) yield return new($"pass, {column}", Column(pass, column), end, x => x.Stage == stages.Count ? end.Item2 : 0);
        foreach (var column in new[] { "free_reward", "advance_reward" })
        {
            var (hero, chest) = (Of("cfg_level_fund", "type", "1"), Of("cfg_level_fund", "type", "2"));
            // The last step is a level from the fund's table; how many there are is the number of
            // rows in the level table.
            yield return new($"growth fund, {column}", Column(hero, column), (Number(hero[^1], "level"), levels), x => x.Level);
            yield return new($"chest fund, {column}", Column(chest, column), (Number(chest[^1], "level"), chests), x => x.Chest);
        }
        yield return new("stages", Column(stages, "adventure_rewards"), (stages.Count, stages.Count), x => x.Stage);
        // The prizes are one a chapter, but the way is measured in stages, as above.
        yield return new("chapters", Column(Rows("cfg_adventure_chapter"), "chapter_rewards"), (stages.Count, stages.Count), x => x.Stage);
        // The key is the name of a Deed, as Regular.StepsOf writes it; renaming the deed would
        // make this lookup throw.
        yield return new("world trip", Column(Rows("cfg_world_adventure"), "pass_rewards"), (40, 40), x => x.Steps["WorldStage"]);
        yield return new("sky tower", Column(Rows("cfg_sky_tower"), "pass_rewards"), (200, 200), x => x.Steps["TowerFloor"]);
        // From here on most ladders leave out counts and place, so Counts is (0, 0) and Place is
        // null.
        yield return new("balloon race", Column(Rows("NewServer/cfg_new_server_act_task"), "rewards"));
        yield return new("new functions", Column(Rows("cfg_function_preview"), "reward"));
        yield return new("titles", Column(Rows("cfg_title"), "get_reward"));
        yield return new("main tasks", Column(Rows("cfg_main_task"), "task_rewards"));
        yield return new("chest stars", Column(Rows("cfg_chest_star_up_reward"), "reward"));
        yield return new("chest finds", Column(Rows("cfg_chest_random"), "reward"));
        yield return new("loyalty bonus", Column(Rows("ChargeAddition/cfg_charge_addition_item"), "rewards"));
        foreach (var week in new[] { "1", "2", "3" })
            foreach (var column in new[] { "normal_reward", "upgrade_reward" })
                yield return new($"weekly tasks {week}, {column}", Column(Of("WeeklyTask/cfg_weekly_activation_reward", "week_type", week), column));
        foreach (var column in new[] { "free_award", "silver_award", "gold_award" }) yield return new($"hoard, {column}", Column(Rows("Festivity/Hoard/cfg_hoard"), column));
        foreach (var column in new[] { "_rise_reward", "_day_reward" }) yield return new($"hero board, {column}", Column(Rows("Heroboard/cfg_heroboard_section"), column));
        foreach (var column in new[] { "pass_rewards", "pass_fight_extra_rewards" }) yield return new($"her tale, {column}", Column(Rows("Goddess/cfg_goddess_chapter"), column));
        yield return new("trail", Column(Rows("SevenDayTask/cfg_seven_day_task"), "award_thing"));
    }

    /// <summary>
    /// A column that the table lacks throws, so a misspelt name is not passed over.
    /// </summary>
    static List<string> Column(List<Dictionary<string, string>> rows, string name) => rows.ConvertAll(x => x[name]);

    static long Number(Dictionary<string, string> row, string column) => long.Parse(row[column]);

    /// <summary>
    /// Compares text, not numbers: "1" would not find a cell with "01".
    /// </summary>
    static List<Dictionary<string, string>> Of(string table, string column, string value) => Rows(table).FindAll(x => x[column] == value);

    /// <summary>Cells by the name of their column.</summary>
    public static List<Dictionary<string, string>> Rows(string table)
    {
        // The table's name may hold folders below config. Each comma ends a cell, quoted or not.
        var lines = File.ReadAllLines(Path.Combine(AppContext.BaseDirectory, "config", table + ".csv")).Select(x => x.Split(',')).ToList();
        // The first line names the columns and must not repeat a name. Zip stops at the shorter
        // side, so a short row lacks its last columns; a table with only a header gives an empty
        // list.
        return [.. lines.Skip(1).Select(x => lines[0].Zip(x).ToDictionary())];
    }
}
