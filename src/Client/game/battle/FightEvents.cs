public static partial class ClientEventDef
{
    public const string ENTER_FIGHT_FIELD = "ENTER_FIGHT_FIELD";
    public const string EXIT_FIGHT_FIELD = "EXIT_FIGHT_FIELD";
}
