public static partial class ClientEventDef
{
    public const string FARM_SPRITE_COLLECT_OVER = "FARM_SPRITE_CANCEL";
    public const string FARM_BASE_INFO_UPDATE = "FARM_BASE_INFO_UPDATE";
}
