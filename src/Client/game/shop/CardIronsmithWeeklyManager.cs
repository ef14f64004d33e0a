/// <summary>The smith's weekly card: the automatic opening may put pieces on.</summary>
public sealed class CardIronsmithWeeklyManager : Vantrel.GameSingleton<CardIronsmithWeeklyManager>, Vantrel.IGameSingleton
{
    public bool IsIronsmithCard() => false;

    public void Clear() { }
}
