using System;
using Corvel;
using ServerCommon;

namespace Server;

/// <summary>A product of any shop. The client keeps what it has heard of one, so an id never changes its goods.</summary>
[Table("server/shop")]
public sealed class ShopRow : Row<ShopRow>
{
    /// <summary>Type × 1000 + n.</summary>
    [Col(0)] public int id { get; set; }
    [Col(1)] public ShopProductType type { get; set; }
    [Col(2)] public int order { get; set; }
    [Col(3)] public string goods { get; set; } = "";
    /// <summary>An item; empty when it is free; for diamonds the id of the till's product.</summary>
    [Col(4)] public string cost { get; set; } = "";
    [Col(5)] public ShopLimitType limit_type { get; set; }
    [Col(6)] public int limit_count { get; set; }
    [Col(7)] public FunctionType function { get; set; }
    [Col(8)] public int chest_level { get; set; }
    /// <summary>From this chest on it is worth nothing any more; 0: never.</summary>
    [Col(9)] public int chest_end { get; set; }

    public bool Suits(long chest) => chest >= chest_level && (chest_end == 0 || chest < chest_end);
}

/// <summary>How one shop differs from the rest, for this player and now.</summary>
public sealed record ShopRule
{
    public Func<ShopRow, bool> IsOnSale { get; init; } = _ => true;

    /// <summary>What "in total" means: a festival's shop begins anew with each festival.</summary>
    public Period Total_Period { get; init; } = Period.Ever;

    public ResultCode Not_On_Sale { get; init; } = ResultCode.Reject;
    public ResultCode Over_Limit { get; init; } = ResultCode.Reject;
    public ResultCode Poor { get; init; } = ResultCode.MoneyNotEnough;
}

/// <summary>A shop is its rows in the catalogue; it needs this only where the usual rule does not fit.</summary>
public sealed class RulesShopAttribute(ShopProductType type) : HookAttribute<Func<Player, ShopRule>>
{
    internal override object Key => type;
}
