public static partial class ClientEventDef
{
    /// <summary>
    /// The text is shorter than the constant's name, so refer to the constant.
    /// </summary>
    public const string FESTIVITY_MAIN_PAGE_UPDATE = "FESTIVITY_UPDATE";
}
