public static partial class ClientEventDef
{
    public const string START_FIGHT = "START_FIGHT";
    public const string EXIT_FIGHT = "EXIT_FIGHT";
    public const string ENTER_FIGHT_FIELD = "ENTER_FIGHT_FIELD";
    /// <summary>For modes that have something to show when the replay is over.</summary>
    public const string EXIT_FIGHT_FIELD = "EXIT_FIGHT_FIELD";
    public const string FIGHT_UPDATE_WAVE = "FIGHT_UPDATE_WAVE";
    public const string FIGHT_UPDATE_ROUND = "FIGHT_UPDATE_ROUND";
    public const string FIGHT_ROUND_END = "FIGHT_ROUND_END";
    /// <summary>With the <see cref="FightUnitGroup"/> that enters.</summary>
    public const string FIGHT_UNIT_GROUP_CHANGE = "FIGHT_UNIT_GROUP_CHANGE";
    /// <summary>With the level that the boss will have reached at the end.</summary>
    public const string UPDATE_SPACE_RIFT_BOSS_LEVEL = "UPDATE_SPACE_RIFT_BOSS_LEVEL";
}
