using Vantrel;

/// <summary>The signed-in player.</summary>
public sealed class User : GameSingleton<User>, IGameSingleton
{
    public string Pid { get; set; } = "";
    /// <summary>The account's name; whoever knows it can sign in.</summary>
    public string Passport { get; set; } = "";
    /// <summary>Empty before anybody has signed in.</summary>
    public string Uid { get; set; } = "";
    public string Token { get; set; } = "";

    public void Clear() => Pid = Passport = Uid = Token = "";
}
