// AWAITS(festivals): answers constants
/// <summary>The festivals that run now.</summary>
public sealed class FestivityManager : Vantrel.GameSingleton<FestivityManager>, Vantrel.IGameSingleton
{
    /// <summary>The advert has not greeted the player yet.</summary>
    public bool CanShow() => false;

    public void OpenAdDialog() { }

    /// <summary>Some festivals begin at a level.</summary>
    public void CheckLevelGetData(int before_level, int now_level) { }

    public void Clear() { }
}
