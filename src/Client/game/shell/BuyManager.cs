using Vantrel;

// AWAITS(shop): answers constants
/// <summary>Orders of the shops on their way to the store and back.</summary>
public sealed class BuyManager : GameSingleton<BuyManager>, IGameSingleton
{
    /// <summary>What the player has spent so far.</summary>
    public double Total_Purchase { get; private set; }

    public void buy(int iap_id, bool is_subcrib, int gift_id) { }

    public void onBuyCallback(string extension) { }

    public void OnBuyItemFail(string extension) { }

    public void OnBuyItemCancel(string extension) { }

    public void OnBuyItemUnknow(string extension) { }

    public void Clear() => Total_Purchase = 0;
}
