using System.Collections.Generic;
using ServerCommon;

namespace Server;

/// <summary>What a player has and knows as an angler.</summary>
public sealed class AnglerState
{
    public int Pool { get; set; } = Pools.FIRST;
    public List<int> Open_Pools { get; set; } = [Pools.FIRST];
    public Dictionary<int, FishingSpot> Spots { get; set; } = [];
    public FishingLine Line { get; set; } = new();
    /// <summary>The kind on the hook from now on.</summary>
    public int Bait { get; set; }
    public Dictionary<int, int> Baits { get; set; } = [];
    /// <summary>Pieces that are not named have level 1.</summary>
    public Dictionary<FishEquipType, int> Gear { get; set; } = [];
    public Dictionary<int, BookEntry> Book { get; set; } = [];
    public int Casts { get; set; }
    public int Shells_From_Sales { get; set; }
    public string Settings { get; set; } = "";

    public FishingSpot SpotAt(int pool) => Spots.TryGetValue(pool, out var spot) ? spot : Spots[pool] = new();
}

public sealed class FishingSpot
{
    public int Level { get; set; } = 1;
    public Dictionary<CursorColorType, int> Stops { get; set; } = [];
    /// <summary>Catches since the last of the rarest quality.</summary>
    public int Misses { get; set; }
}

public sealed class BookEntry
{
    public int Catches { get; set; }
    /// <summary>Of the heaviest, within the range of its kind.</summary>
    public float Percent { get; set; }
    public bool Rewarded { get; set; }
}

/// <summary>One cast, from the throw until its fish is dealt with. The match has a line of its own.</summary>
public sealed class FishingLine
{
    public FishHookState State { get; set; }
    public int Pool { get; set; }
    public int Bait { get; set; }
    public int Time { get; set; }
    /// <summary>Stays after the stop: a repeated request gets the same answer.</summary>
    public FishResultState Result { get; set; }
    /// <summary>Also one that has escaped: the client times the fight by it.</summary>
    public int Fish { get; set; }
    public float Percent { get; set; }
    public float Weight { get; set; }
    public int Price { get; set; }
    public bool Is_New { get; set; }
    public bool Is_Record { get; set; }
    /// <summary>The fish that has just gone into the aquarium.</summary>
    public int Kept { get; set; }
}
