// AWAITS(gift-packs): counts as bought, so that lost fights do not use up its offers
/// <summary>The gift for beginners.</summary>
public sealed class NewbieGiftManager : Vantrel.GameSingleton<NewbieGiftManager>, Vantrel.IGameSingleton
{
    public bool Has_Bought { get; set; } = true;

    public void OpenUIDialog(bool need_request) { }

    public void Clear() => Has_Bought = true;
}
