using System.Linq;
using Corvel;
using ServerCommon;
using Vantrel;

namespace Server;

[Table("server/special_gift")]
public sealed class SpecialGiftRow : Row<SpecialGiftRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public SpecialGiftType type { get; set; }
    /// <summary>0: free.</summary>
    [Col(2)] public int iap_id { get; set; }
    /// <summary>Empty for the bundle: it is all priced packs of the day.</summary>
    [Col(3)] public string rewards { get; set; } = "";
}

[Table("cfg_once_special_gift")]
sealed class OnceGiftRow : Row<OnceGiftRow>
{
    [Col(0)] public int type { get; set; }
    [Col(2)] public int iap_id { get; set; }
    [Col(3)] public string rewards { get; set; } = "";
}

/// <summary>The steps of the ladder, numbered without a gap.</summary>
[Table("server/newbie_gift")]
sealed class WelcomePackRow : Row<WelcomePackRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int iap_id { get; set; }
    [Col(2)] public string rewards { get; set; } = "";
    /// <summary>One weapon, for heroes of rising levels.</summary>
    [Col(3)] public int[] weapons { get; set; } = [];

    /// <summary>The weapon is never made for a lower level than the buyer's.</summary>
    public string For(Player buyer) =>
        $"{new Thing(ThingType.SPECIAL_EQUIPMENT, weapons.FirstOrDefault(x => SpecialPieceRow.Get(x).level >= buyer.Level, weapons[^1]), 1)}|{rewards}";
}

enum Occasion { BossDefeat = 1, ChestLevel = 2, HeroLevel = 3 }

[Table("server/custom_gift")]
sealed class OfferRow : Row<OfferRow>
{
    /// <summary>An <see cref="Occasion"/>, and the number of its picture.</summary>
    [Col(0)] public int id { get; set; }
    [Col(1)] public string name { get; set; } = "";
    [Col(2)] public int iap_id { get; set; }
    [Col(3)] public string rewards { get; set; } = "";
    /// <summary>In diamonds, at the prices of the shop.</summary>
    [Col(4)] public int value { get; set; }
    /// <summary>The value against the diamonds that its price buys.</summary>
    [Col(5)] public int percent { get; set; }
}

/// <summary>The parcels of one day, in their order.</summary>
[Table("cfg_gift_online")]
sealed class ParcelRow : Row<ParcelRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string reward { get; set; } = "";
}

[Table("server/gift_code")]
sealed class GiftCodeRow : Row<GiftCodeRow>
{
    /// <summary>In capitals.</summary>
    [Col(0)] public string code { get; set; } = "";
    /// <summary>A player gets one gift of each kind.</summary>
    [Col(1)] public int kind { get; set; }
    [Col(2)] public string rewards { get; set; } = "";
}
