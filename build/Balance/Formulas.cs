using System;
using System.Linq;

namespace Balance;

/// <summary>
/// The numbers of the game's heart, and the only place for them. Divisions of whole numbers round down, and every prize, price
/// and attribute is at least 1. After a change run this program and look at what bench/ says about a week of play.
/// </summary>
static class Formulas
{
    public const int HeroLevels = 250, ChestLevels = 36, Qualities = 44, Chapters = 30, StagesInChapter = 10, MainTasks = 540;

    const int LastQuickChest = 17;

    /// <summary>How often a chest gives the qualities from its own level on, in hundredths of a percent.</summary>
    public static readonly int[] Window = [3000, 2500, 1800, 1200, 700, 450, 230, 90, 30];

    static readonly int[] FirstLevelUps = [30, 120, 300, 600, 1200, 2400, 5400, 10800];

    /// <summary>Attack of the hero that a stage is made for, before <see cref="Tracks"/>; between two stages it grows by equal factors.</summary>
    static readonly (double Stage, double Attack)[] ReferenceHero =
    [
        (1, 110), (5, 420), (10, 1000), (20, 2400), (30, 3900), (40, 5400), (50, 9200), (72, 13000), (94, 23400), (110, 34000), (130, 55000), (160, 95000), (200, 160000), (300, 680000),
    ];

    /// <summary>
    /// Thousands of fight power that a monster of the main road has. A regular player is nearly that strong when he comes there, and gets on by a little
    /// more than a stage a day at last: "Bench days" says which ones hold him longer.
    /// </summary>
    static readonly (double Stage, double Power)[] Road =
    [
        (1, 1.2), (5, 4.7), (10, 11.2), (20, 26.85), (30, 46.5), (40, 73), (50, 163), (60, 219), (70, 278), (80, 388), (97, 699),
        (113, 1123), (131, 1720), (153, 2780), (160, 3160), (174, 4300), (187, 5600), (197, 6500), (213, 8100), (229, 9700), (245, 11050), (271, 13000), (300, 15300),
    ];

    // the hero

    /// <summary>His first hour carries him quickly; from then on a level takes nearly twice as long.</summary>
    public static int NeedExp(int level) => level == 1 ? 0 : Whole(20 * Math.Pow(level - 1, 1.6) * Between([(20, 1), (26, 2.1), (60, 1.8), (HeroLevels, 1.8)], Math.Max(20, level)));

    /// <summary>Speed, health, attack and defence of a hero who wears nothing.</summary>
    public static int[] Hero(int level) => [5 + level, 200 + 40 * level, 20 + 4 * level, 4 + level];

    // equipment

    public static int SaleExp(int quality) => 4 + quality;

    public static int SalePrice(int quality) => Whole(6 * Math.Pow(1.13, quality - 1));

    /// <summary>Mean speed, health, attack and defence of a piece.</summary>
    public static double[] Piece(int level, int quality)
    {
        var strength = (2 + (level - 1) / 2) * LatePieces(level) * (1 + 0.12 * (quality - 1));
        return [strength, 100 * strength, 12 * strength, 2 * strength];
    }

    /// <summary>Better levels count for more from the second week on, as in the server's Rolls.</summary>
    static double LatePieces(int level) => 1 + 0.7 * Math.Clamp((level - 50) / 50.0, 0, 1);

    /// <summary>A special attribute of a piece in ten-thousandths, without its luck.</summary>
    public static int Special(int quality) => 100 + 15 * quality;

    // the chest

    public static int Stars(int chest) => Math.Min(3 + chest / 3, 10);

    /// <summary>In the first week time holds the chest back, later its stars: they take most of what is sold.</summary>
    public static int StarPrice(int chest)
    {
        var mean = Window.Select((x, i) => x / 10000.0 * SalePrice(chest + i)).Sum();
        var sales = chest <= LastQuickChest ? 9 + chest * chest : 300 * Math.Pow(chest / (double)LastQuickChest, 3.5);
        return Math.Max(10, (int)Math.Round(sales * mean / 10) * 10);
    }

    public static int LevelUpSeconds(int chest) =>
        chest <= FirstLevelUps.Length ? FirstLevelUps[chest - 1] : Math.Min(86400, FirstLevelUps[^1] + (chest - FirstLevelUps.Length) * 7200);

    /// <summary>Chests that the automatic opening takes at once.</summary>
    public static int Batch(int chest) => Math.Min(1 + (chest - 1) / 2, 10);

    // stages, counted over all chapters

    public static string StagePrize(int stage) => $"1#3#10|1#1#{10 * SalePrice(1 + stage / 5)}";

    public static double RoadPower(int stage) => 1000 * Between(Road, stage, even_factors: true);

    public static double ReferenceAttack(int stage) => Between(ReferenceHero, stage, even_factors: true) * Tracks.Stronger(stage);

    // main tasks

    public static string TaskPrize(int task) => $"1#3#{(task <= 25 ? 12 : task <= 150 ? 9 : 8)}|1#1#{10 * SalePrice(1 + task / 15)}";

    /// <summary>For a good part of a day.</summary>
    public static string LongTaskPrize(int task) => $"1#3#25|1#1#{100 * SalePrice(1 + task / 15)}";

    // gems

    public static int Gem(double first, double factor, int level) => Whole(first * Math.Pow(factor, level - 1));

    /// <summary>Of the gem that comes out. The last two are for who has nothing else to buy.</summary>
    public static int MergePrice(int level) => level switch
    {
        <= 5 => 100 * (int)Math.Pow(4, level - 1),
        6 => 75_000,
        7 => 200_000,
        8 => 600_000,
        9 => 2_000_000,
        _ => 8_000_000,
    };

    public static int Whole(double amount) => Math.Max(1, (int)amount);

    /// <summary>A value between the points of a curve.</summary>
    public static double Between((double X, double Y)[] curve, double x, bool even_factors = false)
    {
        x = Math.Min(x, curve[^1].X);
        var after = Math.Clamp(Array.FindIndex(curve, p => p.X >= x), 1, curve.Length - 1);
        var (a, b) = (curve[after - 1], curve[after]);
        var part = (x - a.X) / (b.X - a.X);
        return even_factors ? a.Y * Math.Pow(b.Y / a.Y, part) : a.Y + (b.Y - a.Y) * part;
    }
}
