// AWAITS(rating): answers constants
/// <summary>Asks once for a rating in the store.</summary>
public sealed class FiveStarManager : Vantrel.GameSingleton<FiveStarManager>, Vantrel.IGameSingleton
{
    public bool CanShow() => false;

    public void ShowUI() { }

    public void Clear() { }
}
