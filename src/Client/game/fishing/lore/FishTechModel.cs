using System.Collections.Generic;
using ProtobufLibrary;

namespace Fish;

/// <summary>One kind of lore. Its level is the sum of the steps of all its units.</summary>
public sealed class FishTechModel(int tech_id)
{
    public FishTechModel(MsgUserFishTech msg) : this(msg.tech_id) => Unpack(msg);

    public int Tech_Id { get; private set; } = tech_id;
    public int Level { get; private set; }
    /// <summary>The totals at its level.</summary>
    public List<FishTechEffect> Effects => RowAt(Level)?.Effect_List ?? [];

    public void Unpack(MsgUserFishTech msg)
    {
        (Tech_Id, Level) = (msg.tech_id, msg.level);
        FishManager.Instance.AddTechAddDirty();
    }

    public bool IsFinished() => Level >= 1 && RowAt(Level + 1) is null;

    FishTechnologyLevelConfig? RowAt(int level) => FishTechnologyLevelConfigManager.Instance.GetTechLevelConfig(Tech_Id, level);
}
