// AWAITS(cards): answers constants
/// <summary>The month and the year card.</summary>
public sealed class CardPrivilegeManager : Vantrel.GameSingleton<CardPrivilegeManager>, Vantrel.IGameSingleton
{
    public bool IsReady() => true;

    public bool IsYearCard() => false;

    public bool IsMonthCard() => false;

    public int GetYearCardRemainDay() => 0;

    public int GetMonthCardRemainDay() => 0;

    public void Clear() { }
}
