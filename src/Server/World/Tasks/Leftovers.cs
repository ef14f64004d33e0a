using System.Collections.Generic;
using System.Linq;
using ServerCommon;

namespace Server;

/// <summary>What was earned and not claimed when its day, week or event ended.</summary>
public static class Leftovers
{
    /// <summary>One letter with all these item lists; none when they are empty.</summary>
    public static void Send(Player to, [TextKey] string title_key, [TextKey] string text_key, IEnumerable<string> prizes)
    {
        if (prizes.SelectMany(Thing.ParseList).ToList() is { Count: > 0 } things) Mail.Send(to, title_key, text_key, [], things);
    }
}
