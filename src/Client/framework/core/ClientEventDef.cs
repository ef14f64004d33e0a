/// <summary>
/// Keys of the event bus. Each feature keeps its own in a part of this class, in its folder. The text travels; a few differ from
/// their constant's name.
/// </summary>
public static partial class ClientEventDef
{
    public const string NEXT_DAY = "NEXT_DAY";
    public const string ADD_POP_UP_DIALOG = "ADD_POP_UP_DIALOG";
    public const string REMOVE_POP_UP_DIALOG = "REMOVE_POP_UP_DIALOG";
}
