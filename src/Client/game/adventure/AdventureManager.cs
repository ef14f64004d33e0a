// AWAITS(adventure): answers constants
/// <summary>The player's way through the stages, and what the hero gathers meanwhile.</summary>
public sealed class AdventureManager : Vantrel.GameSingleton<AdventureManager>, Vantrel.IGameSingleton
{
    /// <summary>The gathered rewards have greeted the player already.</summary>
    public bool Is_Auto_Showed { get; set; }

    public int Last_Adventure { get; set; }

    public bool IsPass(int stage_id) => stage_id <= Last_Adventure;

    /// <summary>Stage 305 is "3-5".</summary>
    public static string GetAdventureStr(int stage_id) => $"{stage_id / 100}-{stage_id % 100}";

    public bool AutoShowAfkUIDialog() => false;

    /// <summary>The tries that each new day brings.</summary>
    public void PullWorldAdventureInfo() { }

    public void Clear() => Is_Auto_Showed = false;
}
