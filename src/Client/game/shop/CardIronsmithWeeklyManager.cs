// AWAITS(cards): answers constants
/// <summary>The smith's weekly card: the automatic opening may put pieces on.</summary>
public sealed class CardIronsmithWeeklyManager : Vantrel.GameSingleton<CardIronsmithWeeklyManager>, Vantrel.IGameSingleton
{
    bool _is_active;

    public bool IsIronsmithCard() => _is_active;

    internal void SetActive(bool is_active) => _is_active = is_active;

    public void Clear() => _is_active = false;
}
