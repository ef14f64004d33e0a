/// <summary>Questions that the player can switch off until the next start.</summary>
public enum CommonConfirmModule
{
    NONE = 0,
    GUILD_EXIT = 1,
    GUILD_DISMISS = 2,
    GUILD_CHANGE_LEADER = 3,
    GUILD_REFRESH_SHOP = 4,
    GUILD_REFREsH_TASK = 5,
    PATNER_ADVENTURE_DISPEL_REFRESH = 6,
}
