using static Balance.Formulas;

namespace Balance;

/// <summary>The monsters of the stages, made for the hero who comes there.</summary>
enum FoeKind { Grumpot = 1, Thistlewing = 2, Mossback = 3 }

static class Foe
{
    public static FoeKind At(int place) => place % 5 == 0 ? FoeKind.Mossback : place % 2 == 1 ? FoeKind.Grumpot : FoeKind.Thistlewing;

    /// <summary>
    /// Health, attack, defence, speed, then critical hits, dodging, chained hits, hitting back and stunning in ten-thousandths, and
    /// the stomp in hundredths of a blow.
    /// </summary>
    public static int[] Attributes(int stage, int place)
    {
        // blows that fell it, and the share of the hero's health that it costs
        var (blows, cost) = place switch { <= 4 => (4.0, 0.45), 5 => (5, 0.65), <= 9 => (4.5, 0.55), _ => (7, 0.70) };
        var (hardness, pace) = At(place) switch { FoeKind.Grumpot => (0.25, 0.8), FoeKind.Thistlewing => (0.15, 1.1), _ => (0.20, 0.9) };
        int[] specials = At(place) switch { FoeKind.Grumpot => [0, 0, 0, 1200, 0, 0], FoeKind.Thistlewing => [800, 1000, 1000, 0, 0, 0], _ => [0, 0, 0, 0, 600, 130] };

        var hero = ReferenceAttack(stage);
        var defence = hardness * hero;
        return [Whole(blows * (hero - defence)), Whole(0.17 * hero + cost * 8.7 * hero / blows), Whole(defence), Whole(pace * 0.09 * hero), .. specials];
    }
}
