using Corvel;
using Engine;
using Vantrel;

/// <summary>How many of a product the player wants, and what they cost. A dialog hands its elements over.</summary>
public sealed class ShopAmount(Button buy, Button sub, Button add, TextGraphic count, TextGraphic cost, Image currency, TextGraphic limit)
{
    readonly Price _price = Price.On(buy, cost, currency);
    int _product_id;
    ThingBase? _unit_price;

    public int Count { get; private set; }
    /// <summary>What purse and limit allow.</summary>
    public int Max { get; private set; }

    /// <summary>Begins with one. Gives what one of them brings; null for a product that is not sold for a currency.</summary>
    public ThingBase? Begin(int product_id)
    {
        if (ShopManager.Instance.GetSpecificProductDetail(_product_id = product_id) is not { product: { } goods, cost: { } price } product) return null;
        var bought = ShopManager.Instance.GetLimitedCurrentCount(product_id);
        var affordable = price.Count == 0 ? 0 : price.Held / price.Count;
        Max = (int)long.Min(affordable, product.Is_Limited ? int.Max(0, product.limit_count - bought) : int.MaxValue);
        _unit_price = price;
        limit.GameObject.SetActiveIfNeeded(product.Is_Limited);
        limit.Text = product.GetLimitText(bought);
        Choose(1);
        return goods;
    }

    public void Choose(int amount)
    {
        Count = amount;
        UIGray.SetUsable(sub, amount >= 1);
        UIGray.SetUsable(add, amount < Max);
        count.Text = $"{amount}/{Max}";
        if (_unit_price is not null) _price.Show(_unit_price.Copy() * amount);
    }

    public void Buy() => ShopManager.Instance.BuyProduct(_product_id, Count);
}
