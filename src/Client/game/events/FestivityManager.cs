/// <summary>The festivals that run now.</summary>
public sealed class FestivityManager : Vantrel.GameSingleton<FestivityManager>, Vantrel.IGameSingleton
{
    /// <summary>The advert has not greeted the player yet.</summary>
    public bool CanShow() => false;

    public void OpenAdDialog() { }

    public void Clear() { }
}
