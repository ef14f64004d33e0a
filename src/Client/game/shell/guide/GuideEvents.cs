public static partial class ClientEventDef
{
    public const string BEGIN_GUIDE = "BEGIN_GUIDE";
    public const string END_GUIDE = "END_GUIDE";
    /// <summary>With the id of the step.</summary>
    public const string GUIDE_ID_COMPLETE = "GUIDE_ID_COMPLETE";
}

/// <summary>What can start a lesson. Each is a client event of its name; its data is its value, then its parameters.</summary>
[System.Flags]
public enum GuideEvent
{
    None = 0,
    EnterGame = 1,
    PassLevelReady = 2,
    UnlockSystem = 4,
    GuideEnd = 8,
    NewUser = 16,
    FightFail = 32,
    TakeTask = 64,
    TitleCanLevelUp = 128,
}
