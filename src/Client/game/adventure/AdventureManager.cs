/// <summary>The player's way through the stages, and what the hero gathers meanwhile.</summary>
public sealed class AdventureManager : Vantrel.GameSingleton<AdventureManager>, Vantrel.IGameSingleton
{
    /// <summary>The gathered rewards have greeted the player already.</summary>
    public bool Is_Auto_Showed { get; set; }

    public bool AutoShowAfkUIDialog() => false;

    public void Clear() => Is_Auto_Showed = false;
}
