using System.Collections.Generic;

namespace Server;

/// <summary>Its book holds the conditions of her stars.</summary>
sealed class GoddessState : TaskBook
{
    /// <summary>Chains that have burst.</summary>
    public int Chains { get; set; }

    /// <summary>When the next one bursts; 0 while none is being worked.</summary>
    public int Due { get; set; }

    /// <summary>A chain has burst, and no answer has said so yet.</summary>
    public bool Burst { get; set; }

    public int Godhood { get; set; }
    public int Stars { get; set; }

    /// <summary>The client knows that the conditions of the next star hold.</summary>
    public bool Star_Told { get; set; }

    /// <summary>Levels by skill.</summary>
    public SortedDictionary<int, int> Skills { get; set; } = [];
    public int Worn { get; set; }

    /// <summary>As she is by now: a chain whose time is over has burst, whoever asks.</summary>
    public static GoddessState Present(Player player)
    {
        var goddess = player.State<GoddessState>();
        if (goddess.Due == 0 || goddess.Due > Clock.Now) return goddess;
        (goddess.Due, goddess.Burst) = (0, true);
        goddess.BreakChain();
        return goddess;
    }

    public ChainRow? NextChain() => ChainRow.Find(Chains + 1);

    /// <summary>None while she sleeps, and when the stars of her rank are full.</summary>
    public GodPowerRow? NextStar() => GodPowerRow.Of(Godhood, Stars + 1);

    /// <summary>Her first skill is worn at once.</summary>
    public void BreakChain()
    {
        if (NextChain() is not { } chain) return;
        if (Skills.Count == 0) Worn = chain.get_skill;
        Skills.TryAdd(chain.get_skill, 1);
        Chains++;
    }
}
