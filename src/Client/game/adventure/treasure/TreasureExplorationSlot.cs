using ServerCommon;
using Vantrel;

/// <summary>A stone of the board. Its kind never changes, its prize does.</summary>
public sealed class TreasureExplorationSlot
{
    public TreasureExplorationSlot(int slot_id, TreasureExplorationSlotType type, int reward_id)
    {
        (Slot_Id, Type) = (slot_id, type);
        UpdateReward(reward_id);
    }

    public int Slot_Id { get; }
    public TreasureExplorationSlotType Type { get; }

    /// <summary>The table's own item: not to be changed.</summary>
    public ThingBase? Reward { get; private set; }

    public void UpdateReward(int reward_id)
    {
        if (reward_id != TreasureRules.NO_PRIZE) Reward = TreasureExplorationRewardConfig.Get(reward_id)?.GetReward();
    }
}
