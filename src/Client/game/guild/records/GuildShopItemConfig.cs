using System;
using ProtobufLibrary;
using Vantrel;

/// <summary>A ware of the guild's shop. The free one sorts first, then the heaviest.</summary>
public sealed class GuildShopItemConfig(MsgGuildShopCfg msg) : IComparable<GuildShopItemConfig>
{
    public int Id { get; } = msg.id;
    public ThingBase? Product_Thing { get; } = ThingFactory.Parse(msg.product);
    /// <summary>Null for the free one.</summary>
    public ThingBase? Cost_Thing { get; } = ThingFactory.Parse(msg.cost);
    public int Sort_Weight { get; } = msg.sort_weight;

    (bool, int, int) Place => (Cost_Thing is not null, -Sort_Weight, Id);

    public int CompareTo(GuildShopItemConfig? other) => other is null ? -1 : Place.CompareTo(other.Place);
}
