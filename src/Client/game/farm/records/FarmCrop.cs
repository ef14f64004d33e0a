/*
 * Holds the latest server record of the crop on one land, with the reward worked out from its type
 * and level; Unpack refills the same object, so whoever holds it sees the new values.
 */
using ProtobufLibrary;
using ServerCommon;

/// <summary>What stands on a land. It is ripe when it appears.</summary>
public sealed class FarmCrop
{
    ThingBase? _reward_thing;

    public FarmCrop(MsgUserFarmCrop msg) => Unpack(msg);

    public int Land_Index { get; private set; }
    public int Crop_Level { get; private set; }
    public CropType Crop_Type { get; private set; }
    public int Refresh_Time { get; private set; }
    public CropState Crop_State { get; private set; }

    public void Unpack(MsgUserFarmCrop msg)
    {
        (Land_Index, Crop_Level, Crop_Type, Refresh_Time, Crop_State) = (msg.farm_land_index, msg.crop_level, msg.crop_type, msg.refresh_time, msg.crop_state);
        // A type and level without a yield keep the thing from the last record that had one.
        _reward_thing = FarmCropConfig.YieldOf(Crop_Type, Crop_Level) ?? _reward_thing;
    }

    public ThingBase? GetThing() => _reward_thing;
}
