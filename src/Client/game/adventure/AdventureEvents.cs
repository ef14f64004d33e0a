public static partial class ClientEventDef
{
    /// <summary>
    /// Raised once AdventureManager has stored the new stage numbers, so a listener can read them
    /// at once.
    /// </summary>
    public const string ADVENTURE_UPDATE = "ADVENTURE_UPDATE";
    /// <summary>With the <see cref="ProtobufLibrary.MsgAdventureFightResult"/>.</summary>
    public const string ADVENTURE_FIGHT_RESULT = "ADVENTURE_FIGHT_RESULT";
    /// <summary>
    /// Raised after the claim's answer is stored; a failed claim's catch-up pull raises it too.
    /// </summary>
    public const string ADVENTURE_GET_CHAPTER_REWARD = "ADVENTURE_GET_CHAPTER_REWARD";
    public const string ADVENTURE_AFK_REWARD_CHECK = "ADVENTURE_AFK_REWARD_CHECK";
    public const string ADVENTURE_AFK_BUTTON_REFRESH = "ADVENTURE_AFK_BUTTON_REFRESH";
    public const string ADVENTURE_ADVERTISEMENT_REFRESH = "ADVENTURE_ADVERTISEMENT_REFRESH";
}
