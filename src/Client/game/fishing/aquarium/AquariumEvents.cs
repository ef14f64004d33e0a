public static partial class ClientEventDef
{
    public const string FISH_SELL_FISH = "FISH_SELL_FISH";
    /// <summary>
    /// Carries a TankDropBait; FishTankUIDialog casts the data directly, so another type throws.
    /// </summary>
    public const string FISH_FEED_FISH = "FISH_FEED_FISH";
    /// <summary>
    /// Carries the fish id as an int: the row with that id lights up and the others go dark.
    /// </summary>
    public const string FISH_SHOW_FISH_DROP_EFFECT = "FISH_SHOW_FISH_DROP_EFFECT";
    public const string FISH_ACC_UPGRADE_TANK = "FISH_ACC_UPGRADE_TANK";
    public const string FISH_UPGRADE_TANK_FINISH = "FISH_UPGRADE_TANK_FINISH";
    public const string FISH_UPDATE_FISH_TANK_FIX_LEVEL = "FISH_UPDATE_FISH_TANK_FIX_LEVEL";
    public const string FISH_TECH_UNIT_UPDATE_SELECT = "FISH_TECH_UNIT_UPDATE_SELECT";
    public const string FISH_TECH_UNIT_UPGRADE = "FISH_TECH_UNIT_UPGRADE";
}
