using Corvel;
using ProtobufLibrary;
using ServerCommon;

/// <summary>One stack in the bag.</summary>
public sealed class BagItemData(MsgBagItem msg)
{
    public string Sign { get; } = msg.sign;
    public int Item_Id { get; } = msg.item_id;
    /// <summary>Server time; 0 or less: none.</summary>
    public int Deadline { get; } = msg.deadline;
    public int Count { get; } = msg.count;

    public StagePropertyConfig? Row => StagePropertyConfig.Get(Item_Id);

    /// <summary>What the tables do not know counts as over.</summary>
    public bool IsOverdate() => Row is not { } row || (row.Deadline_Type != StagePropertyDeadlineType.NONE && Deadline >= 1 && Deadline < TimeUtil.Now);
}
