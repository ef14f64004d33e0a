using System.Collections.Generic;
using System.Linq;

namespace Server;

/// <summary>One column of a ladder of prizes, as a part of a state: claimed from the top, all at once, and only when held.</summary>
public sealed class PrizeTrack
{
    public bool Held { get; set; }

    /// <summary>The id of the last step that is paid.</summary>
    public int Picked { get; set; }

    /// <param name="reached">The steps that the player has reached, by rising id.</param>
    public List<Thing> Claim(IEnumerable<(int Id, string Prize)> reached)
    {
        var due = reached.Where(x => Held && x.Id > Picked).ToList();
        if (due.Count > 0) Picked = due[^1].Id;
        return [.. due.SelectMany(x => Thing.ParseList(x.Prize))];
    }
}
