using ProtobufLibrary;
using ServerCommon;

// AWAITS(guild-help): only the counters stand
public sealed partial class GuildManager
{
    public int Guild_Accelerate_Count { get; private set; }
    public int Can_Accelerate_Count { get; private set; }
    public bool Show_Accelerate_Reddot => Can_Accelerate_Count > 0;

    /// <summary>Each kind of help can be asked for once a day.</summary>
    public bool IfUserTodayHadAccelerateType(GuildAccelerateType type) => false;

    public void RequestAccelerateEachother(GuildAccelerateType type) { }

    void UnpackHelp(MsgUserGuildBaseInfo msg) => (Guild_Accelerate_Count, Can_Accelerate_Count) = (msg.guild_accelerate_count, msg.guild_can_accelerate_count);

    void ClearHelp() => UnpackHelp(new());
}
