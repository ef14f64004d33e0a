using System.Collections.Generic;
using System.Linq;

namespace Server;

/// <summary>The townsfolk whom a new hunt draws: a mate or two, and rivals of three other guilds.</summary>
static class HuntingParty
{
    /// <summary>The large group of rivals is quicker: it makes up for the lead of the first hunter.</summary>
    const int LATEST_ARRIVAL = 16, LARGE_GROUP_ARRIVAL = 10;
    const double SECOND_MATE = 1 / 3.0, SPREAD = 0.2;

    static readonly int[] _rival_groups = [3, 2, 2];

    /// <param name="rate">Of the first hunter. Theirs lie around it, so that every guild has its chance.</param>
    public static List<Hunter> Gather(Player first, Guild own, double rate)
    {
        var power = first.Fight_Power;
        var others = Guild.All(first).Where(x => x != own).Select(x => (Guild: x, People: Nearest(x))).Where(x => x.People.Count > 0)
            .OrderBy(x => x.People.Count < _rival_groups[0]).ThenBy(x => Distance(x.People[0])).ToList();
        var party = Draw(own, Nearest(own), Dice.Chance(SECOND_MATE) ? 2 : 1, LATEST_ARRIVAL).ToList();
        var turn = Dice.Roll(0, _rival_groups.Length - 1); // the large group is not always the same guild's
        foreach (var (place, (guild, people)) in others.Take(_rival_groups.Length).Index())
        {
            var group = (place + turn) % _rival_groups.Length;
            party.AddRange(Draw(guild, people, _rival_groups[group], group == 0 ? LARGE_GROUP_ARRIVAL : LATEST_ARRIVAL));
        }
        return party;

        long Distance(Player person) => long.Abs(person.Fight_Power - power);

        List<Player> Nearest(Guild guild) => [.. guild.Members.Where(x => x.IsTownsfolk).OrderBy(Distance)];

        IEnumerable<Hunter> Draw(Guild guild, List<Player> people, int count, int latest) =>
            people.Take(count).Select(x => Hunter.Of(x, guild, rate * Dice.Between(1 - SPREAD, 1 + SPREAD), Clock.Now + Dice.Roll(1, latest)));
    }
}
