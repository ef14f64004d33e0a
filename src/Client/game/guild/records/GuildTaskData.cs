using ProtobufLibrary;

/// <summary>One of the player's guild tasks.</summary>
public sealed class GuildTaskData
{
    public GuildTaskData(MsgGuildTask msg) => Unpack(msg);

    /// <summary>Its place in the list.</summary>
    public int Index { get; private set; }
    public int Guild_Task_Id { get; private set; }
    public int Current_Progress { get; private set; }
    public bool Is_Rewarded { get; private set; }

    public void Unpack(MsgGuildTask msg) =>
        (Index, Guild_Task_Id, Current_Progress, Is_Rewarded) = (msg.index, msg.guild_task_id, msg.current_progress, msg.is_rewarded != 0);

    public bool CanGetReward() => !Is_Rewarded && Current_Progress >= GuildTaskConfig.Get(Guild_Task_Id)?.param;
}
