/*
 * Reads the tables of gifts and packs: rewards for staying online, one-time packs, welcome packs,
 * and the names of daily, weekly and monthly packs. A welcome pack comes in two halves: the file
 * gives the model and its placing, and UnpackConfigMap adds purchase id and rewards from the
 * server's messages. Is_Loaded tells whether that second half has arrived, so check it before
 * using iap_id or rewards. Reward cells of the online and one-time tables are parsed at the first
 * read and kept.
 */
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;

/// <summary>What the server gives now and then to those who stay.</summary>
public sealed class GiftOnlineConfig : ConfigRow<int, GiftOnlineConfig, GiftOnlineConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string reward { get; set; } = "";

    /// <summary>
    /// The same list goes to all readers of the row, so copy it before merging or changing amounts.
    /// </summary>
    public List<ThingBase> Rewards_List => field ??= ThingFactory.ParseList(reward);
}

public sealed class GiftOnlineConfigManager() : ConfigTable<int, GiftOnlineConfig, GiftOnlineConfigManager>("cfg_gift_online");

public sealed class OnceSpecialGiftConfig : ConfigRow<int, OnceSpecialGiftConfig, OnceSpecialGiftConfigManager>
{
    /// <summary>A <see cref="ServerCommon.OnceSpecialGiftType"/>.</summary>
    [Col(0)] public int type { get; set; }
    [Col(1)] public string name { get => Localised(ref field, 1); set; } = "";
    [Col(2)] public int iap_id { get; set; }
    [Col(3)] public string rewards { get; set; } = "";

    /// <summary>
    /// The parsed form of rewards; the two names differ only in the capital letter, so take care
    /// which one is meant.
    /// </summary>
    public List<ThingBase> Rewards => field ??= ThingFactory.ParseList(rewards);
}

public sealed class OnceSpecialGiftConfigManager() : ConfigTable<int, OnceSpecialGiftConfig, OnceSpecialGiftConfigManager>("cfg_once_special_gift");

/// <summary>A welcome pack. The file says how it looks, the server what it holds and costs.</summary>
public sealed class GiftNewbieConfig : ConfigRow<int, GiftNewbieConfig, GiftNewbieConfigManager>
{
    [Col(0)] public int id { get; set; }
    /// <summary>Empty: no model.</summary>
    [Col(1)] public string show_avtar { get; set; } = "";
    [Col(2)] public string avtar_pos { get; set; } = "";
    [Col(3)] public string avtar_rotation { get; set; } = "";
    [Col(4)] public string avtar_scale { get; set; } = "";

    /// <summary>
    /// Has no column: it stays 0, and rewards empty, until Unpack fills both from the server's
    /// message.
    /// </summary>
    public int iap_id { get; private set; }
    public string rewards { get; private set; } = "";

    /// <summary>
    /// Leaves the row as it is for null or another kind of message. The id is set too, because a
    /// row that the manager has just created has none yet.
    /// </summary>
    public void Unpack(IMessage? message)
    {
        if (message is MsgNewbieGiftConfig pack) (id, iap_id, rewards) = (pack.id, pack.iap_id, pack.rewards);
    }
}

public sealed class GiftNewbieConfigManager() : ConfigTable<int, GiftNewbieConfig, GiftNewbieConfigManager>("Pay/cfg_gift_newbie")
{
    /// <summary>The server's half has come.</summary>
    public bool Is_Loaded { get; private set; }

    public void UnpackConfigMap(List<MsgNewbieGiftConfig>? msg_list)
    {
        // Null leaves Is_Loaded as it was, whereas an empty list counts as an answer and sets it.
        if (msg_list is null) return;
        // A pack known from the file keeps its model columns and gains the server's values. For an
        // unknown id a blank row is put into ConfigMap first; its empty show_avtar means that the
        // pack has no model. Packs absent from the list stay unchanged.
        foreach (var msg in msg_list) (GetConfig(msg.id) ?? (ConfigMap[msg.id] = new())).Unpack(msg);
        Is_Loaded = true;
    }
}

/// <summary>Of special packs the client knows name and place. All else comes from the server.</summary>
public sealed class DailySpecialGiftConfig : ConfigRow<int, DailySpecialGiftConfig, DailySpecialGiftConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string name { get => Localised(ref field, 1); set; } = "";
}

public sealed class DailySpecialGiftConfigManager() : ConfigTable<int, DailySpecialGiftConfig, DailySpecialGiftConfigManager>("Pay/cfg_daily_special_gift");

public sealed class WeeklySpecialGiftConfig : ConfigRow<int, WeeklySpecialGiftConfig, WeeklySpecialGiftConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int sort { get; set; }
    [Col(2)] public string name { get => Localised(ref field, 2); set; } = "";
}

public sealed class WeeklySpecialGiftConfigManager() : ConfigTable<int, WeeklySpecialGiftConfig, WeeklySpecialGiftConfigManager>("Pay/cfg_weekly_special_gift");

public sealed class MonthlySpecialGiftConfig : ConfigRow<int, MonthlySpecialGiftConfig, MonthlySpecialGiftConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int sort { get; set; }
    [Col(2)] public string name { get => Localised(ref field, 2); set; } = "";
}

public sealed class MonthlySpecialGiftConfigManager() : ConfigTable<int, MonthlySpecialGiftConfig, MonthlySpecialGiftConfigManager>("Pay/cfg_monthly_special_gift");

public sealed class BuyAllDailySpecialGiftConfig : ConfigRow<int, BuyAllDailySpecialGiftConfig, BuyAllDailySpecialGiftConfigManager>
{
    [Col(0)] public int id { get; set; }
    /// <summary>What the bundle saves, in percent.</summary>
    [Col(1)] public int sale_rate { get; set; }
}

public sealed class BuyAllDailySpecialGiftConfigManager()
    : ConfigTable<int, BuyAllDailySpecialGiftConfig, BuyAllDailySpecialGiftConfigManager>("Pay/cfg_buy_all_daily_special_gift");
