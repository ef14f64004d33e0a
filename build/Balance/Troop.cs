using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using static Balance.Formulas;

namespace Balance;

/// <summary>The monsters of the world trip, the burrows and the nest: each is made for the grown hero of a level.</summary>
static class Troop
{
    /// <summary>The main stage at which a hero of each level stands.</summary>
    static readonly (double Level, double Stage)[] Road = [(1, 1), (9, 17), (24, 36), (30, 50), (41, 70), (62, 94), (131, 160), (200, 200), (250, 225)];

    /// <summary>How the grown hero of a level compares with the one his stage is made for.</summary>
    static readonly (double Level, double Factor)[] Grown = [(1, 1), (31, 1), (41, 0.96), (62, 1), (91, 1), (131, 0.92), (176, 0.99), (200, 0.99)];

    /// <summary>By mode, and its stage, level, chapter or, in a nest, hero level. "Bench excursions" corrects them, once after each run of this program.</summary>
    static readonly Dictionary<(string Mode, int Id), double> Fits = File.ReadLines(Path.Combine(AppContext.BaseDirectory, "excursions.csv")).Skip(1).Select(x => x.Split(','))
        .ToDictionary(x => (x[0], int.Parse(x[1], CultureInfo.InvariantCulture)), x => double.Parse(x[2], CultureInfo.InvariantCulture));

    static readonly (int Avatar, string Name)[] Kinds =
    [
        (101, "grumpot"), (102, "thistlewing"), (103, "mossback"), (104, "humhive"), (105, "spoutsnout"), (106, "basketbite"), (107, "conegrowl"),
        (108, "sackgrouch"), (109, "sweepsneer"), (110, "pailpinch"), (111, "bogboot"), (112, "frostmitt"), (113, "gloomwick"), (114, "sackgrouch"),
        (201, "snoozebear"), (202, "bogbelly"), (203, "gloomshade"), (204, "millmaw"),
    ];

    public const string LookColumns = "monster_id,name,monster_avatar,icon";
    public const string Columns = "hp,attack,defense,speed,crit,dodge,double_hit,hit_back,stun";

    /// <summary>The world trip, the burrows and the nest, and what their monsters can do.</summary>
    public static Sheet[] Sheets()
    {
        var strengths = new Sheet("server/wave_monster", $"monster_id,{Columns},stomp,avatar_id");
        return [.. WorldTrip.Sheets(strengths), .. Burrows.Sheets(strengths), Nest(strengths), strengths];
    }

    public static int StageOf(int level) => (int)Math.Round(Between(Road, level));

    /// <summary>The factor on its monsters at which the grown hero wins there two times of three.</summary>
    public static double Fit(string mode, int id) => Fits.GetValueOrDefault((mode, id), 1);

    /// <summary>In the order of <see cref="Columns"/>.</summary>
    /// <param name="blows">Of the hero alone, until it falls.</param>
    /// <param name="bite">The share of his health that each of its own blows takes.</param>
    /// <param name="fit">A factor on its attack.</param>
    public static object[] Attributes(int level, FoeKind kind, double blows, double bite, double fit = 1)
    {
        var stage = StageOf(level);
        var hero = ReferenceAttack(stage) * Between(Grown, level);
        var (hardness, pace) = kind switch { FoeKind.Grumpot => (0.25, 0.8), FoeKind.Thistlewing => (0.15, 1.1), _ => (0.20, 0.9) };
        int[] specials = kind switch { FoeKind.Grumpot => [0, 0, 0, 1200, 0], FoeKind.Thistlewing => [800, 1000, 1000, 0, 0], _ => [0, 0, 0, 0, 600] };
        var attack = 0.17 * hero + bite * Tracks.HarderBlows(stage) * 8.7 * hero;
        return [Whole(blows * (1 - hardness) * hero), Whole(fit * attack), Whole(hardness * hero), Whole(pace * 0.09 * hero), .. specials.Cast<object>()];
    }

    /// <summary>A row of <see cref="LookColumns"/>.</summary>
    public static object[] Look(int id, Foe foe)
    {
        var name = Array.Find(Kinds, x => x.Avatar == foe.Avatar).Name;
        return [id, (foe.Kind == FoeKind.Mossback ? "BOSS_" : "MONSTER_") + name.ToUpperInvariant(), foe.Avatar, "monster-icon/" + name];
    }

    static Sheet Nest(Sheet strengths)
    {
        const int Basketbite = 106, Nests = 900000;
        (double, double)[] fits = [(1, 1), .. Fits.Where(x => x.Key.Mode == "nest").OrderBy(x => x.Key.Id).Select(x => (x.Key.Id, x.Value)).DefaultIfEmpty((HeroLevels, 1))];
        var sheet = new Sheet("cfg_treasure_exploration_monster",
            $"level,avatar_id,{Columns},suck_blood,ignore_crit,ignore_dodge,ignore_double_hit,ignore_hit_back,ignore_stun,ignore_suck_blood");
        for (var level = 1; level <= HeroLevels; level++)
        {
            var attributes = Attributes(level, FoeKind.Grumpot, 4.5, 0.13, Between(fits, level));
            sheet.Add([level, Basketbite, .. attributes, 0, 0, 0, 0, 0, 0, 0]);
            strengths.Add([Nests + level, .. attributes, 0, Basketbite]);
        }
        return sheet;
    }
}
