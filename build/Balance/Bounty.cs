using System.Collections.Generic;
using System.Linq;
using static Balance.Formulas;

namespace Balance;

/// <summary>The five bosses of the wanted board, each made for the hero who has just reached his level, and what they drop.</summary>
static class Bounty
{
    /// <summary>Seconds in which one hunter of the ordinary rate would fell a boss alone.</summary>
    const int Toughness = 360;

    /// <summary>
    /// The stage that such a hero has come to, and the ordinary rate as a multiple of that stage's reference attack. "Bench hunts" says
    /// how often he wins: it should be three times in four.
    /// </summary>
    static readonly (int Avatar, int Stage, double Rate)[] Bosses = [(201, 57, 0.73), (202, 74, 0.9), (203, 92, 0.935), (204, 121, 1.11), (103, 154, 0.86)];

    /// <summary>The last rank of each band: contribution, relic fragments, fly stones, holy water.</summary>
    static readonly (int Rank, int Contribution, int Fragments, int Stones, int Water)[] Prizes = [(1, 15, 1, 3, 1), (2, 10, 1, 2, 1), (3, 8, 1, 1, 0), (10, 7, 1, 1, 0), (20, 6, 1, 1, 0)];

    public static IEnumerable<Sheet> Sheets() => [Attributes(), Rewards()];

    /// <summary>A blow takes about a fifteenth of such a hero's health. That is only seen: it fells him about once in a hunt.</summary>
    static Sheet Attributes()
    {
        var sheet = new Sheet("Bounty/cfg_bounty_boss_attr", "monster_id,monster_avatar,hp,attack,defense,speed,crit,dodge,double_hit,hit_back,stun,suck_blood,"
            + "ignore_crit,ignore_dodge,ignore_double_hit,ignore_hit_back,ignore_stun,ignore_suck_blood,ignore_continue_hit");
        foreach (var (index, (avatar, stage, rate)) in Bosses.Index())
        {
            var hero = ReferenceAttack(stage);
            sheet.Add([index + 1, avatar, Whole(Toughness * rate * hero / 1000), Whole(0.74 * hero), Whole(0.2 * hero), Whole(0.08 * hero), 0, 300, .. Enumerable.Repeat<object>(0, 11)]);
        }
        return sheet;
    }

    static Sheet Rewards()
    {
        var sheet = new Sheet("Bounty/cfg_bounty_boss_reward", "id,boss_id,rank,reward");
        for (var boss = 1; boss <= Bosses.Length; boss++)
            foreach (var (band, (rank, contribution, fragments, stones, water)) in Prizes.Index())
            {
                var reward = $"1#13#{contribution + 2 * (boss - 1)}|1#16#{fragments}|1#20#{stones}";
                if (water > 0) reward += $"|1#17#{water}";
                if (rank == 1 && boss > 1) reward += "|1#9#1";
                sheet.Add(boss * 10 + band + 1, boss, rank, reward);
            }
        return sheet;
    }
}
