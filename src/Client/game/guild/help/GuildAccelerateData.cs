using System;
using System.Collections.Generic;
using ProtobufLibrary;
using ServerCommon;

/// <summary>A member's request to have a timed growth shortened.</summary>
public sealed class GuildAccelerateData : IComparable<GuildAccelerateData>
{
    HashSet<string> _helped_by = [];

    public GuildAccelerateData(MsgGuildAccelerateEachother msg) => Unpack(msg);

    public string Key => GetKey(Uid, Accelerate_Type);
    public string Uid { get; private set; } = "";
    public GuildAccelerateType Accelerate_Type { get; private set; }
    public string Name { get; private set; } = "";
    public int Progress { get; private set; }
    public int Begin_Time { get; private set; }
    public string Helped_Mans_Str { get; private set; } = "";

    /// <summary>When the request closes.</summary>
    public int Finsh_Time { get; private set; }

    /// <summary>When the growth ends.</summary>
    public int Level_Up_Finsh_Time { get; private set; }
    public int Server_Id { get; private set; }

    /// <summary>Meanwhile. It still stands in the list until that is fetched again.</summary>
    public bool Is_Closed { get; set; }

    /// <summary>Somebody else's, and the player has not helped yet.</summary>
    public bool WantsHelp => !IsSelf() && CanHelp();

    public static string GetKey(string uid, GuildAccelerateType type) => $"{uid}_{type}";

    public void Unpack(MsgGuildAccelerateEachother msg)
    {
        (Uid, Accelerate_Type, Name, Server_Id) = (msg.uid, msg.accelerate_type, msg.name, msg.server_id);
        (Progress, Begin_Time, Finsh_Time, Level_Up_Finsh_Time) = (msg.progress, msg.begin_time, msg.finsh_time, msg.level_up_finsh_time);
        (Helped_Mans_Str, _helped_by) = (msg.helped_mans_str, [.. msg.helped_mans_str.Split('|', StringSplitOptions.RemoveEmptyEntries)]);
    }

    public bool IsSelf() => Uid == User.Instance.Uid;

    public bool CanHelp() => !_helped_by.Contains(User.Instance.Uid);

    public bool ArriveMaxProgress() => Progress >= GuildConst.GUILD_ACCELERATE_MAX_HELP_MAN;

    public void SyncLevelUpFinshTime(int time) => Level_Up_Finsh_Time = time;

    public void Reset() => Unpack(new() { uid = Uid, accelerate_type = Accelerate_Type, name = Name, server_id = Server_Id });

    /// <summary>The player's own come last, and the newest first.</summary>
    public int CompareTo(GuildAccelerateData? other) =>
        other is null ? 1 : (IsSelf(), other.Begin_Time).CompareTo((other.IsSelf(), Begin_Time)) is not 0 and var order ? order : string.CompareOrdinal(Key, other.Key);
}
