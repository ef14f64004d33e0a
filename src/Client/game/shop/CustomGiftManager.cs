// AWAITS(gift-packs): answers constants
/// <summary>Gift packs that the server offers to this player.</summary>
public sealed class CustomGiftManager : Vantrel.GameSingleton<CustomGiftManager>, Vantrel.IGameSingleton
{
    /// <summary>Above 0 while an offer waits to be shown.</summary>
    public long Trigger_id { get; internal set; }

    public void ResetTriggerId() => Trigger_id = 0;

    public void Clear() => Trigger_id = 0;
}
