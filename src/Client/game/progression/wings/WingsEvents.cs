public static partial class ClientEventDef
{
    /// <summary>
    /// Names the events that UserWingsManager.Take raises for the wings dialogs.
    /// </summary>
    public const string WINGS_ATTRIBUTE_UPDATE = "WINGS_ATTRIBUTE_UPDATE";
    public const string WINGS_TYPE_CHANGE = "WINGS_TYPE_CHANGE";
    public const string WINGS_UNLOCK = "WINGS_UNLOCK";
}
