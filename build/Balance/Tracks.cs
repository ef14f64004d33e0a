using System;
using System.Globalization;
using System.IO;
using System.Linq;
using static Balance.Formulas;

namespace Balance;

/// <summary>
/// What all tracks beyond level, pieces, titles and gems add to the hero who comes to a stage. "Bench tracks" measures it on grown
/// heroes and writes tracks.csv, so a track joins by its [Grows] alone.
/// </summary>
static class Tracks
{
    /// <summary>Up to here the monsters are made for a hero without any.</summary>
    const int LastPlainStage = 24;

    /// <summary>Harder blows answer no more than this: beyond it a single one would decide the fight.</summary>
    const double MostByBlows = 1.35;

    static readonly double[][] Measured =
    [
        .. File.ReadLines(Path.Combine(AppContext.BaseDirectory, "tracks.csv")).Skip(1)
            .Select(line => line.Split(',').Select(x => double.Parse(x, CultureInfo.InvariantCulture)).ToArray()),
    ];

    /// <summary>The factor on all four attributes of a monster.</summary>
    public static double Stronger(int stage) => Attack(stage) * Math.Max(1, Field(stage) / MostByBlows);

    /// <summary>
    /// How much harder it hits to make up for partners and skills. More health would do too, but their rounds are long. A stronger hero
    /// both hits harder and lasts longer, hence the power.
    /// </summary>
    public static double HarderBlows(int stage) => Math.Pow(Math.Min(Field(stage), MostByBlows), 2.2);

    static double Attack(int stage) => Column(1, stage);

    /// <summary>What they are worth in a fight on top of that attack.</summary>
    static double Field(int stage) => Column(2, stage);

    static double Column(int column, int stage) =>
        Between([(1, 1), (LastPlainStage, 1), .. Measured.Select(x => (x[0], x[column]))], stage);
}
