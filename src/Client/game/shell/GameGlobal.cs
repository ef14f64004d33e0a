using Corvel;

/// <summary>Values of this run that many ask for. A restart keeps them.</summary>
public static class GameGlobal
{
    static GameGlobal() => FreshStart.Join(() => Server_Url = "");

    /// <summary>Stands before the path of every request; empty until the sign-in begins.</summary>
    public static string Server_Url { get; set; } = "";
}
