using System.Linq;
using static Balance.Formulas;

namespace Balance;

/// <summary>Whose numbers a monster has: hard and slow, quick and tricky, or a boss's.</summary>
enum FoeKind { Grumpot = 1, Thistlewing = 2, Mossback = 3 }

/// <summary>The monsters of the stages, made for the hero who comes there.</summary>
/// <param name="Avatar">Its row in cfg_avatar, and its id among the monsters.</param>
sealed record Foe(int Avatar, FoeKind Kind)
{
    static readonly Foe Grumpot = Hard(101), Spoutsnout = Hard(105), Basketbite = Hard(106), Sackgrouch = Hard(108), Pailpinch = Hard(110), Bogboot = Hard(111);
    static readonly Foe Thistlewing = Quick(102), Humhive = Quick(104), Conegrowl = Quick(107), Sweepsneer = Quick(109), Frostmitt = Quick(112), Gloomwick = Quick(113);
    static readonly Foe Mossback = Boss(103), Snoozebear = Boss(201), Bogbelly = Boss(202), Gloomshade = Boss(203), Millmaw = Boss(204);

    /// <summary>Who waits at the ten stages of a chapter.</summary>
    static readonly Foe[]
        Meadow = [Grumpot, Thistlewing, Spoutsnout, Humhive, Millmaw, Thistlewing, Grumpot, Humhive, Spoutsnout, Mossback],
        Forest = [Basketbite, Conegrowl, Grumpot, Humhive, Snoozebear, Conegrowl, Basketbite, Thistlewing, Basketbite, Mossback],
        Village = [Sackgrouch, Sweepsneer, Grumpot, Humhive, Mossback, Sweepsneer, Spoutsnout, Sweepsneer, Sackgrouch, Millmaw],
        Coast = [Pailpinch, Thistlewing, Bogboot, Sweepsneer, Millmaw, Thistlewing, Pailpinch, Gloomwick, Pailpinch, Bogbelly],
        Swamp = [Bogboot, Gloomwick, Pailpinch, Humhive, Gloomshade, Gloomwick, Bogboot, Thistlewing, Bogboot, Bogbelly],
        Snow = [Sackgrouch, Frostmitt, Basketbite, Conegrowl, Mossback, Frostmitt, Bogboot, Frostmitt, Sackgrouch, Snoozebear],
        Cave = [Pailpinch, Gloomwick, Bogboot, Frostmitt, Snoozebear, Gloomwick, Sackgrouch, Gloomwick, Pailpinch, Gloomshade],
        Ruins = [Grumpot, Gloomwick, Spoutsnout, Sweepsneer, Bogbelly, Conegrowl, Grumpot, Humhive, Spoutsnout, Gloomshade];

    /// <summary>As the names of the chapters have it.</summary>
    static readonly Foe[][] Lands =
        [
            Meadow, Forest, Village, Coast, Swamp, Snow, Cave, Ruins, Meadow, Forest, Village, Coast, Swamp, Snow, Cave, Ruins, Meadow, Forest, Coast, Snow,
            Village, Coast, Swamp, Snow, Cave, Ruins, Meadow, Forest, Coast, Snow,
        ];

    public static Foe[] All => [.. Lands.SelectMany(x => x).Distinct().OrderBy(x => x.Avatar)];

    public static Foe At(int chapter, int place) => Lands[chapter - 1][place - 1];

    /// <summary>
    /// Health, attack, defence, speed, then critical hits, dodging, chained hits, hitting back and stunning in ten-thousandths, and
    /// the stomp in hundredths of a blow.
    /// </summary>
    public int[] Attributes(int stage, int place)
    {
        // blows that fell it, and the share of the hero's health that it costs
        var (blows, cost) = place switch { <= 4 => (4.0, 0.45), 5 => (5, 0.65), <= 9 => (4.5, 0.55), _ => (7, 0.71) };
        // the quick ones strike first, twice and harder: without this they would stop more heroes than the bosses do
        if (Kind == FoeKind.Thistlewing) cost *= 0.85;
        // once he grows by a stage a day, a boss who is much harder than his neighbours would hold him for weeks
        var (late_blows, late_cost) = Kind switch { FoeKind.Mossback => (5.4, 0.285), FoeKind.Thistlewing => (4.4, 0.6), _ => (4.4, 0.51) };
        var late = Between([(1, 0), (60, 0), (110, 1)], stage);
        (blows, cost) = (double.Lerp(blows, late_blows, late), double.Lerp(cost, late_cost, late));
        cost *= Tracks.HarderBlows(stage);
        var (hardness, pace) = Kind switch { FoeKind.Grumpot => (0.25, 0.8), FoeKind.Thistlewing => (0.15, 1.1), _ => (0.20, 0.9) };
        int[] specials = Kind switch { FoeKind.Grumpot => [0, 0, 0, 1200, 0, 0], FoeKind.Thistlewing => [800, 1000, 1000, 0, 0, 0], _ => [0, 0, 0, 0, 600, 130] };

        var hero = ReferenceAttack(stage);
        var defence = hardness * hero;
        return [Whole(blows * (hero - defence)), Whole(0.17 * hero + cost * 8.7 * hero / blows), Whole(defence), Whole(pace * 0.09 * hero), .. specials];
    }

    static Foe Hard(int avatar) => new(avatar, FoeKind.Grumpot);

    static Foe Quick(int avatar) => new(avatar, FoeKind.Thistlewing);

    static Foe Boss(int avatar) => new(avatar, FoeKind.Mossback);
}
