/*
 * Keeps the player's fishing data as the server sends it, and the settings as the player changes
 * them. Unpack takes a whole message and hands its parts to the parsers; power goes through
 * UnpackPower, which can also take a message of its own. The settings are two bit masks, joined as
 * text to be compared with the server's record, and that comparison decides whether a new message
 * may overwrite them. FishRecord holds a single figure under the same interface.
 */
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>A fishing record that the server fills. A message of another kind, or none, changes nothing.</summary>
public interface IFishModel
{
    void Unpack(IMessage? msg);
    void Reset();
}

/// <summary>Power, pool, bait and the settings of automatic fishing.</summary>
public sealed class FishInfo : IFishModel
{
    public int Bait_ID { get; set; }
    public int Power { get; set; }
    public int Power_Recover_Time { get; set; }
    public int Power_Refresh_Day { get; set; }
    public int Max_Power_Limit { get; set; }
    public int Pool_Id { get; set; } = 1;
    public Dictionary<int, bool> Pool_Map { get; } = [];
    /// <summary>As the server holds it; the two numbers below may be ahead.</summary>
    public string Setting_Record { get; private set; } = "";
    /// <summary>
    /// A bit mask of FishReplaceSettingType; Setting_Stop is the same for FishStopSettingType.
    /// </summary>
    public int Setting_Replace { get; private set; }
    public int Setting_Stop { get; private set; }

    /// <summary>The server has not answered for the player's last choices: its news must not take them back.</summary>
    public bool Has_New_Settings => JoinSettingRecord() != (Setting_Record == "" ? "0#0" : Setting_Record);
    public bool Is_Power_Full => Power >= Max_Power_Limit;
    public bool Is_Auto_Replace => (Setting_Replace & (int)FishReplaceSettingType.Replace) != 0;
    public bool Is_Auto_Commit => (Setting_Replace & (int)FishReplaceSettingType.Commit) != 0;
    public bool Is_Newbook_Stop => (Setting_Stop & (int)FishStopSettingType.Book) != 0;
    public bool Is_Newrecord_Stop => (Setting_Stop & (int)FishStopSettingType.New_Record) != 0;
    public bool Is_Task_Stop => (Setting_Stop & (int)FishStopSettingType.Task) != 0;

    public bool CheckFishPower() => Power > 0;

    /// <summary>
    /// The map holds only unlocked pools, so a missing id means locked.
    /// </summary>
    public bool IsPoolUnlocked(int pool_id) => Pool_Map.GetValueOrDefault(pool_id);

    /// <summary>
    /// Also true without power, if the last refresh lies before today.
    /// </summary>
    public bool ShowReddot() => Power > 0 || Power_Refresh_Day < TimeUtil.GetTimeOfToday();

    public void Unpack(IMessage? msg)
    {
        if (msg is not MsgUserFishInfo info) return;
        (Bait_ID, Max_Power_Limit, Pool_Id) = (info.bait_id, info.max_power_limit, info.pool_id);
        ParsePoolList(info.pool_list);
        // With the record "1#0" and local choices "3#0", the server's text is left unread. It is
        // taken again once the two agree, or when ParseSettingRecord is called directly.
        if (!Has_New_Settings) ParseSettingRecord(info.setting_record);
        FishFieldManager.Standing?.SwitchPoolScene(); // the answer to a change of pools may have got lost
        // Comes last, so that listeners to the power event find the other fields already renewed.
        UnpackPower(new() { power = info.power, power_recover_time = info.power_recover_time, power_refresh_day = info.power_refresh_day });
    }

    public void UnpackPower(MsgUserFishPower msg)
    {
        (Power, Power_Recover_Time, Power_Refresh_Day) = (msg.power, msg.power_recover_time, msg.power_refresh_day);
        ClientEventManager.Instance.Update(ClientEventDef.FISH_UPDATE_POWER);
    }

    public void UnpackCurFishBait(MsgUserFishCurBait msg) => Bait_ID = msg.bait_id;

    public void ParsePoolList(string pool_list)
    {
        // The list is complete, not an addition: a pool it no longer names is locked again.
        Pool_Map.Clear();
        foreach (var id in Utils.SplitInt(pool_list, '#')) Pool_Map[id] = true;
    }

    public void ParseSettingRecord(string setting_record)
    {
        // The raw text is stored before it is split, as Has_New_Settings compares against it.
        var numbers = Utils.SplitInt(Setting_Record = setting_record, '#');
        // A number that is missing keeps its old value: "5" sets Setting_Replace to 5 and leaves
        // Setting_Stop alone.
        if (numbers.Count > 0) Setting_Replace = numbers[0];
        if (numbers.Count > 1) Setting_Stop = numbers[1];
    }

    /// <summary>
    /// Order and separator must match ParseSettingRecord: 3 and 1 give "3#1". Any other form would
    /// make unchanged settings look new.
    /// </summary>
    public string JoinSettingRecord() => $"{Setting_Replace}#{Setting_Stop}";

    /// <summary>
    /// Changes only the mask, not Setting_Record, so the choice counts as new until the record
    /// catches up.
    /// </summary>
    public void UpdateReplaceSetting(FishReplaceSettingType type, bool is_select) => Setting_Replace = FishUtils.With(Setting_Replace, (int)type, is_select);

    public void UpdateStopSetting(FishStopSettingType type, bool is_select) => Setting_Stop = FishUtils.With(Setting_Stop, (int)type, is_select);

    public void Reset()
    {
        // Masks and record are cleared together; the joined "0#0" then counts as unchanged, and
        // the next message may fill them.
        Bait_ID = Power = Power_Recover_Time = Power_Refresh_Day = Setting_Replace = Setting_Stop = 0;
        Setting_Record = "";
        Pool_Map.Clear();
    }
}

public sealed class FishRecord : IFishModel
{
    public int Sell_Fish_Gain_Shell { get; private set; }

    public void Unpack(IMessage? msg)
    {
        // The new figure replaces the old one and is not added to it.
        if (msg is MsgUserFishRecord record) Sell_Fish_Gain_Shell = record.sell_fish_gain_shell;
    }

    public void Reset() => Sell_Fish_Gain_Shell = 0;
}
