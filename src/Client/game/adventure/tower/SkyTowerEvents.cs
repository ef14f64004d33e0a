public static partial class ClientEventDef
{
    public const string SKY_TOWER_UPDATE_INFO = "SKY_TOWER_UPDATE_INFO";
    /// <summary>With the <see cref="ProtobufLibrary.MsgFightReport"/>.</summary>
    public const string SKY_TOWER_FIGHT_RESULT = "SKY_TOWER_FIGHT_RESULT";
    /// <summary>With the list of all that was on offer, before the new state is known.</summary>
    public const string SKY_TOWER_SELECT_RUNE_EFFECT = "SKY_TOWER_SELECT_RUNE_EFFECT";
    public const string SKY_TOWER_PICK_RUNES_SUCCESS = "SKY_TOWER_PICK_RUNES_SUCCESS";
}
