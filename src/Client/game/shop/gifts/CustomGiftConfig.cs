using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;

/// <summary>One offer that the server makes to this player for a while.</summary>
public sealed class CustomGiftConfig(MsgCustomGift msg)
{
    IapProductConfig? _iap_config;

    public long Gift_Id { get; set; } = msg.gift_id;
    public int Iap_Id { get; set; } = msg.iap_id;
    public int End_Time { get; set; } = msg.end_time;

    /// <summary>In diamonds.</summary>
    public int Gift_Value { get; set; } = msg.gift_value;
    public string Discount { get; set; } = msg.discount;

    /// <summary>Its picture.</summary>
    public int Bg_Id { get; set; } = msg.bg_id;

    /// <summary>A text key.</summary>
    public string Gift_Name { get; set; } = msg.gift_name;
    public List<ThingBase> Thing_List { get; set; } = ThingFactory.ParseList(msg.gift_content);

    public bool Has_Ended => TimeUtil.Now >= End_Time;

    public IapProductConfig? GetIapConfig() => _iap_config ??= IapProductConfig.Get(Iap_Id);
}
