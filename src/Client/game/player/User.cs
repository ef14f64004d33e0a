using Vantrel;

/// <summary>The signed-in player.</summary>
public sealed class User : GameSingleton<User>, IGameSingleton
{
    /// <summary>Empty before anybody has signed in.</summary>
    public string Uid { get; set; } = "";

    public void Clear() => Uid = "";
}
