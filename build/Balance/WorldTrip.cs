using System.Collections.Generic;
using System.Linq;

namespace Balance;

/// <summary>Forty stages in eight lands. The early waves of a stage wound the hero, the last one is the test.</summary>
static class WorldTrip
{
    const int InLand = 5, FirstScene = 101, Stomp = 130;

    /// <summary>Blows of the hero that fell a follower: so few that a partner mostly does it.</summary>
    const double Frail = 0.16;

    /// <summary>Each landscape with the chapter of the main road that lies in it: the same monsters live there.</summary>
    static readonly (string Picture, int Chapter)[] Lands =
        [("meadow", 1), ("village", 3), ("forest", 2), ("coast", 4), ("swamp", 5), ("snow", 6), ("cave", 7), ("ruins", 8)];

    /// <summary>Places in that chapter: who leads each stage of a land, and who follows.</summary>
    static readonly int[] Leaders = [1, 2, 3, 4, 10], Followers = [2, 1, 4, 3, 6, 7, 8, 9];

    public static Sheet[] Sheets(Sheet strengths)
    {
        var stages = new Sheet("cfg_world_adventure", "id,name,preview_bg,fight_bg,open_level,next_id,monster_ids,pass_rewards,sweep_rewards,sweep_cost");
        var looks = new Sheet("cfg_world_adventure_monster", Troop.LookColumns);
        var last = Lands.Length * InLand;
        for (var stage = 1; stage <= last; stage++)
        {
            var (land, level) = ((stage - 1) / InLand, 20 + 2 * (stage - 1) + (stage - 1) * (stage - 1) / 18);
            var id = stage * 100;
            var waves = Waves(stage, Lands[land].Chapter).Select(wave => string.Join('#', wave.Select(x =>
            {
                looks.Add(Troop.Look(++id, x.Foe));
                strengths.Add([id, .. Troop.Attributes(level, x.Foe.Kind, x.Blows, x.Bite, Troop.Fit("trip", stage)), x.Foe.Kind == FoeKind.Mossback ? Stomp : 0, x.Foe.Avatar]);
                return id;
            })));
            var prize = $"1#5#{40 + 4 * stage / 5}|1#6#{5 + stage / 10}";
            stages.Add(stage, $"TRIP_{stage}", "land/" + Lands[land].Picture, FirstScene + land, level, int.Min(stage + 1, last), string.Join('|', waves), prize, prize, "1#2#20");
        }
        return [stages, looks];
    }

    /// <summary>Every turn takes its time on the screen: the more waves there are, the smaller they get.</summary>
    static IEnumerable<(Foe Foe, double Blows, double Bite)[]> Waves(int stage, int chapter)
    {
        int[] sizes = stage switch { <= 10 => [1 + stage % 2, 2 - stage % 2], <= 25 => [1, 2, 1], _ => [1, 1, 1, 1] };
        var blows = stage switch { <= 10 => 1.9, <= 25 => 1.4, _ => 1.5 };
        var turn = stage;
        foreach (var size in sizes) yield return [.. Enumerable.Range(0, size).Select(_ => (Next(), Frail, 0.036))];

        var leader = Foe.At(chapter, Leaders[(stage - 1) % InLand]);
        var escort = leader.Kind == FoeKind.Mossback ? 0 : (stage - 1) % InLand == 3 && stage is > 15 and <= 25 ? 2 : 1;
        var bite = leader.Kind switch { FoeKind.Grumpot => 0.125, FoeKind.Thistlewing => 0.1, _ => 0.092 };
        yield return [(leader, blows - escort * Frail, bite * 4.6 / blows), .. Enumerable.Range(0, escort).Select(_ => (Next(), Frail, 0.036 / escort))];

        Foe Next() => Foe.At(chapter, Followers[turn++ % Followers.Length]);
    }
}
