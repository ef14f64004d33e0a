/*
 * Builds the tables of the daily burrows from the list in All: a single walk over burrows and
 * levels writes each level's row, the hero level it is made for, and a look and a strength for
 * each of its monsters. The strengths go into the sheet that the caller hands in, which is changed
 * but not returned; the other three come back. Attributes and Prize choose by type and treat
 * whatever is neither Gold nor Crystal as Nest, so a fourth burrow would need an arm in both.
 */
using System.Linq;
using static Balance.Formulas;

namespace Balance;

/// <summary>Thirty levels in each of the three daily burrows.</summary>
static class Burrows
{
    const int Levels = 30, IdsAType = 10000, FirstScene = 111, Gold = 1, Crystal = 2, Nest = 3;

    static readonly Foe Sackgrouch = new(114, FoeKind.Grumpot), Gloomwick = new(113, FoeKind.Grumpot);
    static readonly Foe Thistlewing = new(102, FoeKind.Thistlewing), Humhive = new(104, FoeKind.Thistlewing);

    static readonly (int Type, int Opens, string Picture, Foe[][] Waves)[] All =
    [
        (Gold, 30, "land/goldcave", [[Sackgrouch]]),
        (Crystal, 33, "crystalcave", [[Gloomwick, Gloomwick, Gloomwick]]),
        (Nest, 37, "land/nestcave", [[Thistlewing], [Humhive, Thistlewing], [Humhive, Thistlewing]]),
    ];

    public static Sheet[] Sheets(Sheet strengths)
    {
        var levels = new Sheet("DayAdventure/cfg_day_adventure", "id,adventure_type,level,name,preview_bg,fight_bg,next_id,monster_ids,pass_rewards,sweep_rewards");
        var looks = new Sheet("DayAdventure/cfg_day_adventure_monster", Troop.LookColumns);
        var heroes = new Sheet("server/burrow_level", "id,hero_level");
        foreach (var (type, opens, picture, waves) in All)
            for (var n = 1; n <= Levels; n++)
            {
                // The last term rounds down and makes the later levels climb faster: Gold begins
                // at hero level 30, reaches 30 + 18 + 9 = 57 at its tenth level and 181 at its
                // thirtieth.
                var (id, level) = (type * IdsAType + n, opens + 2 * (n - 1) + (n - 1) * (n - 1) / 9);
                // A foe that stands in several waves gets one id. In the first Nest level
                // Thistlewing is 300010 and Humhive 300011, so the waves read
                // 300010|300011#300010|300011#300010. The index has one digit, which leaves room
                // for ten different foes.
                var monsters = waves.SelectMany(x => x).Distinct().Index().ToDictionary(x => x.Item, x => id * 10 + x.Index);
                foreach (var (foe, monster) in monsters)
                {
                    looks.Add(Troop.Look(monster, foe));
                    strengths.Add([monster, .. Attributes(type, level, foe, Troop.Fit($"burrow {type}", id)), 0, foe.Avatar]);
                }
                heroes.Add(id, level);
                // A pass pays twice the sweep's prize, and the extra 1#25#1 of the odd Crystal
                // levels comes with a pass only.
                levels.Add(id, type, "DAY_ADVENTURE_LEVEL", $"DAY_ADVENTURE_{type}", picture, FirstScene + type - 1, id + 1,
                    string.Join('|', waves.Select(wave => string.Join('#', wave.Select(x => monsters[x])))),
                    Prize(type, n, level, 2) + (type == Crystal && n % 2 == 1 ? "|1#25#1" : ""), Prize(type, n, level, 1));
            }
        return [levels, looks, heroes];
    }

    /// <summary>The sack is a race against the last round: there it is its health that makes up for the hero's team.</summary>
    static object[] Attributes(int type, int level, Foe foe, double fit) => type switch
    {
        Gold => Troop.Attributes(level, foe.Kind, 11.7 * Tracks.HarderBlows(Troop.StageOf(level)) * fit, 0.01),
        Crystal => Troop.Attributes(level, foe.Kind, 2.4, 0.05, fit),
        _ => Troop.Attributes(level, foe.Kind, 1.5, 0.06, fit),
    };

    static string Prize(int type, int n, int level, int times) => type switch
    {
        Gold => $"1#1#{times * 75 * SalePrice(1 + Troop.StageOf(level) / 5)}",
        Crystal when n <= 4 => $"1#24#{times}|9#1#{times}",
        Crystal when n <= 24 => $"1#24#{times}|9#1#{times}|9#2#{times}",
        Crystal => $"1#24#{2 * times}|9#1#{times}|9#2#{times}",
        _ => $"1#23#{times * (7 + n / 5)}|1#7#{times}",
    };
}
