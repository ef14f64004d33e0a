using System.Collections.Generic;
using ProtobufLibrary;

namespace Server;

/// <summary>A player in the last season that he has entered. His points stand in the ranking.</summary>
public sealed class LeagueState
{
    /// <summary>Its first day; 0 before his first.</summary>
    public int Season { get; set; }

    /// <summary>The most points that he has had in it: league prizes go by them.</summary>
    public int Best { get; set; }

    public List<int> Claimed { get; set; } = [];
    public List<string> Rivals { get; set; } = [];

    /// <summary>The offer before: a client that has missed an answer still shows it.</summary>
    public List<string> Last_Rivals { get; set; } = [];

    public int Last_Refresh { get; set; }
    public List<MsgHeroboardRankLog> Log { get; set; } = [];
    public Grudge Grudge { get; set; } = new();

    // these two outlast a season
    public Chances Chances { get; set; } = new();
    public int Best_League { get; set; }

    public void Begin(int season) => (Season, Best, Claimed, Rivals, Last_Rivals, Log, Grudge) = (season, 0, [], [], [], [], new());
}

/// <summary>What a townsperson has won from players in a season, or lost to them.</summary>
sealed class BoardLuck : PeriodState
{
    public int Points { get; set; }
}
