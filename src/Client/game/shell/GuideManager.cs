// AWAITS(guide): answers constants
/// <summary>Runs the tutorials.</summary>
public sealed class GuideManager : Vantrel.GameSingleton<GuideManager>, Vantrel.IGameSingleton
{
    public bool IsGuiding { get; internal set; }

    public void Clear() => IsGuiding = false;
}

/// <summary>Decides which tutorial comes next.</summary>
public static class GuideCheckManager
{
    public static bool CheckStartGuide() => false;
}
