using System.Collections.Generic;
using System.Linq;

namespace Server;

/// <summary>A character's partners, and where they stand.</summary>
public sealed class PartnerState
{
    public const int PLACES = 4, NOT_JOINED = -1;

    public sealed class Partner
    {
        public int Stars { get; set; } = NOT_JOINED;
        public int Footprints { get; set; }
    }

    /// <summary>One for all of them.</summary>
    public int Level { get; set; } = 1;

    /// <summary>Who has joined or left footprints, by id.</summary>
    public SortedDictionary<int, Partner> Known { get; set; } = [];

    /// <summary>0 for nobody, as in <see cref="Helpers"/>.</summary>
    public int Leader { get; set; }

    /// <summary>By place.</summary>
    public int[] Helpers { get; set; } = new int[PLACES];

    /// <summary>How many open places the player has been told of.</summary>
    public int Places_Told { get; set; }

    public int StarsOf(int id) => Known.GetValueOrDefault(id)?.Stars ?? NOT_JOINED;

    public IEnumerable<(PartnerRow Row, int Stars)> Joined() =>
        PartnerRow.All.Select(x => (Row: x, Stars: StarsOf(x.part_id))).Where(x => x.Stars != NOT_JOINED);

    public Partner Meet(int id) => Known.GetValueOrDefault(id) ?? (Known[id] = new());
}
