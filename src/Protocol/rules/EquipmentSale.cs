using System;

namespace ServerCommon;

/// <summary>The client shows the sum that the server pays, so both ask here.</summary>
public static class EquipmentSale
{
    /// <param name="money">Coins of the quality.</param>
    /// <param name="title_factor">The title's bonus in hundredths.</param>
    public static int Coins(float money, int title_factor) => (int)MathF.Floor(money * (1 + title_factor / GameConst.TITLE_EQUIP_SELL_FACTOR_SCALE));
}
