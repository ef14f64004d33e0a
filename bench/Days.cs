/*
 * Simulates one player over months and prints how his strength, income and ladders develop. Play
 * first takes him to a few early marks, then on day by day, and stores an Evening after each; the
 * report is printed when the play is over. PrintGrowth sets chosen evenings beside players grown
 * to the same age, PrintIncome turns running totals into daily rates, and PrintLadders looks for
 * the day on which a ladder ends. The first two print through Table, whose columns must be in
 * order of time, as Rate subtracts the column before.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Threading.Tasks;
using Server;
using Server.Tests;
using ServerCommon;
using Vantrel;

namespace Bench;

/// <summary>
/// "Bench days [N]": a <see cref="Regular"/> plays the whole game for 90 days. Whoever changes a formula sees here what it does. A column
/// is a day; the last one says what was planned, for a source in percent of the worn attack, for a currency as income a day.
/// </summary>
static class Days
{
    /// <summary>
    /// The list of evenings opens with FIRST_MARKS early marks, so cutting it there leaves one
    /// evening a day, from day 1 on.
    /// </summary>
    const int DAYS = 90, FIRST_MARKS = 3;

    /// <summary>
    /// Days beyond the length of the play are simply not found, and the last day gets its column
    /// even if it is missing here.
    /// </summary>
    static readonly int[] _shown = [1, 2, 3, 5, 7, 10, 14, 21, 30, 45, 60, 75, DAYS, 120, 150];

    /// <summary>
    /// Prizes of weeks and seasons come on one day, and events take turns by the week. So only two weeks together show what a day brings; the first
    /// are parted for a look at the newcomer.
    /// </summary>
    static readonly int[] _seasons = [1, 7, 14, 28, 42, 56, 70, 84, 112, 140];

    /// <summary>
    /// Share is the planned attack in percent of the worn, and is only printed beside the row. The
    /// shares add up to 63. A track can join several systems, as fishing does with Fish and
    /// FishTech, and their attacks are summed.
    /// </summary>
    static readonly (string Name, int Share, PropertyAddSystem[] Systems)[] _tracks =
    [
        ("partners", 15, [PropertyAddSystem.Partner]), ("wings", 8, [PropertyAddSystem.Wing]), ("mounts", 8, [PropertyAddSystem.Mount]), ("gems", 8, [PropertyAddSystem.Gem]),
        ("relics", 6, [PropertyAddSystem.Relic]), ("goddess", 6, [PropertyAddSystem.Goddess]), ("fishing", 4, [PropertyAddSystem.Fish, PropertyAddSystem.FishTech]),
        ("titles", 3, [PropertyAddSystem.Title]), ("fashion", 3, [PropertyAddSystem.FashionAttire, PropertyAddSystem.FashionScene]), ("farm", 2, [PropertyAddSystem.Farm]),
    ];

    /// <summary>
    /// Planned income a day. A currency left out here gets no plan and no percent row.
    /// </summary>
    static readonly Dictionary<MoneyType, double> _income = new()
    {
        [MoneyType.Diamond] = 400,
        [MoneyType.Box] = 3000,
        [MoneyType.Accelerated] = 30,
        [MoneyType.Feature] = 200,
        [MoneyType.Dust] = 20,
        [MoneyType.MountFeed] = 100,
        [MoneyType.Horn] = 10,
        [MoneyType.NormalPartnerContract] = 8,
        [MoneyType.AdvancePartnerContract] = 1,
        [MoneyType.PartnerExp] = 1000,
        [MoneyType.SkyTowerProof] = 100,
        [MoneyType.GuildCtr] = 150,
        [MoneyType.GemHammer] = 12,
        [MoneyType.AdvancedGemHammer] = 2,
        [MoneyType.RelicHolyWater] = 5,
        [MoneyType.RelicUniversalFragment] = 5,
        [MoneyType.GoddessFlyStone] = 20,
        [MoneyType.GoddessGodhoodFragment] = 3,
        [MoneyType.ArenaTicket] = 5,
    };

    internal static async Task Play(int days = DAYS)
    {
        await using var town = await Town.OpenForMonths();
        var player = new Regular(town, await town.Enter());
        List<Evening> evenings = [];
        foreach (var mark in Regular.Marks[..FIRST_MARKS])
        {
            await player.PlayUntil(mark.Played);
            evenings.Add(await player.LookBack());
        }
        for (var day = 1; day <= days; day++)
        {
            await player.PlayDays(day);
            evenings.Add(await player.LookBack());
            // Progress goes to the error stream, so the report on standard output can be saved
            // without it.
            if (_shown.Contains(day)) Console.Error.WriteLine($"{DateTime.Now:T} day {day}: level {evenings[^1].Level}, stage {evenings[^1].Stage}");
        }
        await PrintGrowth(new(evenings.FindAll(x => _shown.Contains(x.Day) || x.Day == days)));
        PrintIncome(new(evenings[FIRST_MARKS..].FindAll(x => _seasons.Contains(x.Day))), evenings[^1]);
        PrintLadders(evenings);
        // Pairs each evening with the next and names the day of the later one: if day 5 ends like
        // day 4, it prints 5. The early marks are paired as well.
        Console.WriteLine($"\ndays without a new level, stage or step: {string.Join(' ', evenings.Zip(evenings.Skip(1)).Where(x => !HasGrown(x.First, x.Second)).Select(x => x.Second.Day))}");
        Console.WriteLine($"stages that held him for more than a day: {string.Join(", ", Walls(player.Won))}");
        // Starts at the last of the early marks. Claimed is compared with the time played, so a
        // figure is the total up to that evening, not the number since the one before.
        Console.WriteLine($"main tasks claimed by day: {string.Join(' ', evenings.Skip(FIRST_MARKS - 1).Where(x => _shown.Contains(x.Day)).Select(x => player.Claimed.Count(y => y <= x.Played)))}");
        Console.WriteLine($"main tasks {player.Claimed.Count}, fights lost {player.Lost}, seconds at the limit of each title: {string.Join(' ', player.HeldBack)}, trail's prize: {player.HasTrailPrize}");
    }

    static async Task PrintGrowth(Table table)
    {
        var grown = new Dictionary<Evening, (long Fight_Power, Dictionary<PropertyAddSystem, int> Attack)>();
        // The functions given to Row cannot await, so the grown players for all columns are made
        // beforehand.
        foreach (var evening in table.Columns) grown[evening] = await Grown(AgeOf(evening).Days);
        table.Row("after hours of play", x => x.Played / 3600.0);
        table.Row("day", x => x.Day);
        table.Row("level", x => x.Level);
        table.Row("as planned", x => AgeOf(x).Level);
        table.Row("stage", x => x.Stage);
        table.Row("chest", x => x.Chest);
        table.Row("title", x => x.Title);
        table.Row("chests opened", x => x.Opened);
        table.Row("idle minutes", x => x.Idle / 60);
        table.Row("fight power", x => x.Fight_Power / 1000.0, "thousands");
        table.Row("  if grown", x => grown[x].Fight_Power / 1000.0);
        table.Row("worn attack", x => x.Attack[PropertyAddSystem.Equip]);
        table.Row("  if grown", x => grown[x].Attack[PropertyAddSystem.Equip]);
        Console.WriteLine("\nattack in % of the worn");
        foreach (var (name, share, systems) in _tracks)
        {
            // Measured against the worn attack, not the whole: with 1000 worn, 30 from Fish and 10
            // from FishTech show as 4.
            table.Row(name, x => 100.0 * systems.Sum(y => x.Attack[y]) / x.Attack[PropertyAddSystem.Equip], $"{share}");
            table.Row("  if grown", x => 100.0 * systems.Sum(y => grown[x].Attack[y]) / x.Attack[PropertyAddSystem.Equip]);
        }
        Console.WriteLine("\nfight power in % of the whole");
        // Here the divisor is the whole fight power, so the worn pieces get a row of their own.
        // The 0 put in as their share is not used.
        foreach (var (name, _, systems) in _tracks.Prepend(("pieces", 0, [PropertyAddSystem.Equip]))) table.Row(name, x => 100.0 * systems.Sum(y => x.Power[y]) / x.Fight_Power);
        Console.WriteLine("\nladders and supplies");
        // Names are gathered from all columns, because a ladder may first turn up late. Columns
        // without it print 0.
        foreach (var ladder in table.Columns.SelectMany(x => x.Steps.Keys).Distinct()) table.Row(ladder, x => x.Steps.GetValueOrDefault(ladder));
        Console.WriteLine("\nplaces");
        foreach (var list in table.Columns.SelectMany(x => x.Places.Keys).Distinct()) table.Row(list, x => x.Places.GetValueOrDefault(list));
    }

    static void PrintIncome(Table table, Evening last)
    {
        Console.WriteLine("\nincome a day since the column before, in percent of the plan, what was given once on top, and what is in hand");
        table.Row("day", x => x.Day);
        foreach (var money in Regular.Moneys)
        {
            // If no plan is found, planned is 0 and the percent row below is left out. A rate of
            // 240 against 400 planned shows as 60.
            table.Row($"{money}", x => table.Rate(x, y => y.Gained[money]), _income.TryGetValue(money, out var planned) ? $"{planned}" : "");
            if (planned > 0) table.Row("  %", x => Math.Round(100 * table.Rate(x, y => y.Gained[money]) / planned));
            if (last.Gifts[money] > 0) table.Row("  gifts", x => table.Rate(x, y => y.Gifts[money]));
            table.Row("  in hand", x => x.Purse[money]);
        }
        Console.WriteLine("\nsources and uses, a day since the column before");
        // The last evening decides which lines appear and in what order, by its totals. After 90
        // days the columns end at day 84, so a source first used on day 88 still gets a row,
        // filled with zeros.
        foreach (var money in last.Books.GroupBy(x => x.Key.Money).OrderBy(x => x.Key))
        {
            Console.WriteLine(money.Key);
            foreach (var (line, _) in money.Where(x => x.Value.Gained > 0).OrderByDescending(x => x.Value.Gained)) table.Row($"  + {line.Errand}", x => table.Rate(x, y => y.Books.GetValueOrDefault(line).Gained));
            foreach (var (line, _) in money.Where(x => x.Value.Spent > 0).OrderByDescending(x => x.Value.Spent)) table.Row($"  - {line.Errand}", x => table.Rate(x, y => y.Books.GetValueOrDefault(line).Spent));
        }
    }

    static void PrintLadders(List<Evening> evenings)
    {
        const int MONTH = 30;
        Console.WriteLine("\nladder, steps, different prizes, and the day on which he reaches its end");
        foreach (var ladder in PrizeLadder.All())
        {
            // There are three outcomes. A ladder without Place gives 0 and prints a blank; one
            // whose end was not reached gives null and prints "not yet"; otherwise the first
            // evening at or past the last count names the day.
            var end = ladder.Place is { } place ? evenings.Find(x => place(x) >= ladder.Counts.Last)?.Day : 0;
            Console.WriteLine($"{ladder.Name,-40}{ladder.Prizes.Count,5}{ladder.Prizes.Distinct().Count(),5}   {(end is null ? "not yet" : end > 0 ? end : "")}");
        }
        // A play of fewer than 30 days has no such evening, and the line is left out.
        if (evenings.Find(x => x.Day == MONTH) is { } month) Console.WriteLine($"\nnever had by day {MONTH}: {string.Join(' ', month.Never)}");
    }

    /// <summary>
    /// A gap is the time between two wins, in units of LATER_DAY, and belongs to the later stage,
    /// hence the + 1. Ten stages share a first number: gap 9 gives 10 / 10 + 1 and 10 % 10 + 1, so
    /// it prints 2-1. The very first stage has no win before it and is not listed.
    /// </summary>
    static IEnumerable<string> Walls(List<int> won) => won.Zip(won.Skip(1), (before, now) => (now - before) / (double)Regular.LATER_DAY).Index().Where(x => x.Item > 1)
        .Select(x => FormattableString.Invariant($"{(x.Index + 1) / 10 + 1}-{(x.Index + 1) % 10 + 1} {x.Item:0.0}"));

    /// <summary>
    /// Steps under the name of a farm resource do not count as growth. A ladder absent the evening
    /// before is taken as 0, so its first step does count.
    /// </summary>
    static bool HasGrown(Evening before, Evening after) =>
        after.Level > before.Level || after.Stage > before.Stage || after.Steps.Any(x => !Enum.TryParse<FarmResourceType>(x.Key, out _) && x.Value > before.Steps.GetValueOrDefault(x.Key));

    /// <summary>
    /// The figures are worked out inside Act and returned as plain numbers, so they outlast the
    /// town, which is disposed on return.
    /// </summary>
    static async Task<(long Fight_Power, Dictionary<PropertyAddSystem, int> Attack)> Grown(double days)
    {
        await using var town = await Town.Open(days);
        return await (await town.Enter()).Act(player =>
        {
            var strength = Strength.Of(player);
            return (strength.Fight_Power, Enum.GetValues<PropertyAddSystem>().ToDictionary(x => x, x => Regular.AttackOf(strength, x)));
        });
    }

    /// <summary>On the first day by the minute.</summary>
    static Age AgeOf(Evening evening) => new(evening.Day == 1 ? evening.Played / 86400.0 : evening.Day);

    sealed record Table(List<Evening> Columns)
    {
        public void Row(string name, Func<Evening, double> value, string plan = "") =>
            Console.WriteLine($"{name,-24}{string.Concat(Columns.Select(x => Number(value(x)).PadLeft(9)))}   {plan}");

        /// <summary>A day, since the column before.</summary>
        public double Rate(Evening evening, Func<Evening, long> sum)
        {
            // The first column has none before it and counts from zero. Totals of 1400 on day 7
            // and 2800 on day 14 give 200 a day; from day 84 to 112 the difference is divided by
            // 28. The divisor is at least 1, which covers columns of the same day.
            var before = Columns.IndexOf(evening) is > 0 and var place ? Columns[place - 1] : null;
            return (sum(evening) - (before is null ? 0 : sum(before))) / double.Max(1, evening.Day - (before?.Day ?? 0));
        }

        /// <summary>
        /// 12.34 prints as 12.3, 250.7 as 251 and 2500000 as 2.5e6, which helps the figures fit the
        /// nine places of a column. The invariant culture keeps the point whatever the machine's
        /// language.
        /// </summary>
        static string Number(double value) => value.ToString(value is < 100 and not 0 && value % 1 != 0 ? "0.0" : value < 1e6 ? "0" : "0.0e0", CultureInfo.InvariantCulture);
    }
}
