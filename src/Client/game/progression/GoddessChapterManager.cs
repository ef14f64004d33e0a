using Vantrel;

// AWAITS(goddess): answers constants
/// <summary>The goddess's tale, chapter by chapter.</summary>
public sealed class GoddessChapterManager : GameSingleton<GoddessChapterManager>, IGameSingleton
{
    public bool IfPassAllChapter() => false;

    public void Clear() { }
}
