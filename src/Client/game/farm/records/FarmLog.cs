/*
 * Wraps one log message of a picking for display: the plain values are read through from the
 * message, while the reward is worked out once, at construction, from the crop's type and level.
 */
using Corvel;
using ProtobufLibrary;
using ServerCommon;

/// <summary>The player has picked at another farm, or another at his.</summary>
public sealed class FarmLog(MsgUserFarmLog msg)
{
    public int Time => msg.time;
    public FarmLogType Type => msg.type;
    public string Target_Uid => msg.target_uid;
    public string Target_Name => msg.target_name;
    public int Target_Entry_Id => msg.target_entry_id;
    public int Crop_Level => msg.crop_level;
    public CropType Crop_Type => msg.crop_type;
    public ThingBase? Reward_Thing { get; } = FarmCropConfig.YieldOf(msg.crop_type, msg.crop_level);

    public string GetTimeStr() => TimeUtil.Shown(Time, "yyyy-MM-dd   HH:mm:ss");
}
