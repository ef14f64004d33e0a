namespace ServerCommon;

/// <summary>Something about the installation or the saved game that the player must hear, whatever state the game is in.</summary>
/// <param name="Values">Pairs of placeholder and value.</param>
public sealed record PlayerNotice([TextKey] string Key, params string[] Values)
{
    /// <summary>Playing on is of no use: the game closes, and the system's message box says why.</summary>
    public bool EndsTheGame { get; init; }

    public static PlayerNotice CannotKeep(string folder, bool is_full) =>
        new(is_full ? "STARTUP_FOLDER_FULL" : "STARTUP_FOLDER_CLOSED", "{folder}", folder) { EndsTheGame = true };
}
