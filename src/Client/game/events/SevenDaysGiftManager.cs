using System;
using Vantrel;

// AWAITS(seven-days): answers constants
/// <summary>A gift for each of the first seven days.</summary>
public sealed class SevenDaysGiftManager : GameSingleton<SevenDaysGiftManager>, IGameSingleton
{
    public void PullSignInSevenDaysInfo(Action? action) => action?.Invoke();

    public void Clear() { }
}
