using System.Collections.Generic;
using ProtobufLibrary;

namespace Server;

/// <summary>A player in the arena. Group and log are those of the last week that he has entered.</summary>
public sealed class ArenaStanding
{
    /// <summary>Its first day.</summary>
    public int Week { get; set; }

    public int Group { get; set; }
    public List<MsgArenaRankLog> Log { get; set; } = [];
    public Grudge Grudge { get; set; } = new();
    public Chances Chances { get; set; } = new();

    /// <summary>Ever; 0 before his first win of a place.</summary>
    public int Best_Place { get; set; }

    public int Last_Day_First { get; set; }
    public int Days_First { get; set; }
    public int Most_Days_First { get; set; }
}
