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
    static readonly Foe Mossback = Big(103), Snoozebear = Big(201), Bogbelly = Big(202), Gloomshade = Big(203), Millmaw = Big(204);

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

    /// <summary>How much more than his neighbours a boss asks for. Once the hero grows by a stage a day, that would hold him for weeks.</summary>
    static readonly (double Stage, double Factor)[] Boss = [(1, 1.305), (20, 1.305), (50, 1.12), (110, 0.9), (200, 0.78)];

    public static Foe[] All => [.. Lands.SelectMany(x => x).Distinct().OrderBy(x => x.Avatar)];

    public static Foe At(int chapter, int place) => Lands[chapter - 1][place - 1];

    /// <summary>
    /// Health, attack, defence, speed, then critical hits, dodging, chained hits, hitting back and stunning in ten-thousandths, and
    /// the stomp in hundredths of a blow. Their fight power is about that of the hero who wins every second fight there, so that the two numbers
    /// can be compared. What share of it health, defence and speed have keeps all three kinds equally hard from the first day to the last.
    /// </summary>
    public int[] Attributes(int stage)
    {
        var (health, defence, speed) = Kind switch { FoeKind.Grumpot => (0.18, 0.17, 0.05), FoeKind.Thistlewing => (0.2, 0.14, 0.07), _ => (0.22, 0.2, 0.2) };
        int[] specials = Kind switch { FoeKind.Grumpot => [0, 0, 0, 1200, 0, 0], FoeKind.Thistlewing => [500, 700, 700, 0, 0, 0], _ => [0, 0, 0, 0, 600, 40] };
        var power = RoadPower(stage) * (Kind == FoeKind.Mossback ? Between(Boss, stage) : 1);
        var dodge = specials[1] / 10000.0;
        var others = specials[..5].Sum() / 10000.0 - dodge;
        return
        [
            Whole(health * power / 0.6 / (1 + dodge)), Whole((1 - health - defence - speed) * power / 4 / (1 + others)),
            Whole(defence * power / 24 / (1 + dodge)), Whole(speed * power / 16 / (1 + others)), .. specials,
        ];
    }

    static Foe Hard(int avatar) => new(avatar, FoeKind.Grumpot);

    static Foe Quick(int avatar) => new(avatar, FoeKind.Thistlewing);

    static Foe Big(int avatar) => new(avatar, FoeKind.Mossback);
}
