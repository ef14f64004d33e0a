using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;

namespace Server;

/// <summary>One level and rank for all mounts. Its tasks are their conditions.</summary>
sealed class MountState : TaskBook
{
    public int Level { get; set; } = 1;
    public int Rank { get; set; } = 1;

    /// <summary>Hundredths of the next level.</summary>
    public int Trained { get; set; }
    public int Ridden { get; set; } = MountRow.All[0].id;

    /// <summary>Besides the first one.</summary>
    public SortedSet<int> Gained { get; set; } = [];

    public bool Owns(MountRow mount) => mount == MountRow.All[0] || Gained.Contains(mount.id);

    public IEnumerable<MountRow> Owned() => MountRow.All.Where(Owns);

    public bool IsAtTop() => MountLevelRow.Find(Level + 1) is null;

    public bool IsAtCap() => Level >= MountRankRow.Get(Rank).limit_level;

    public MsgMount Describe() => new() { level = Level, progress = Trained, stage = Rank, ride_id = Ridden };
}
