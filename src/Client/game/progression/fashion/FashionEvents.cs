public static partial class ClientEventDef
{
    /// <summary>
    /// Raised by a later pull when the sum of levels has changed, so listeners redraw without
    /// celebrating.
    /// </summary>
    public const string FASHION_ATTIRE_GET_NEW = "FASHION_ATTIRE_GET_NEW";
    public const string FASHION_SCENE_GET_NEW = "FASHION_SCENE_GET_NEW";
    /// <summary>
    /// Raised once the reply is unpacked and the caller's action has run.
    /// </summary>
    public const string FASHION_ATTIRE_UNLOCK = "FASHION_ATTIRE_UNLOCK";
    public const string FASHION_ATTIRE_LEVEL_UP = "FASHION_ATTIRE_LEVEL_UP";
    /// <summary>
    /// Raised by the wardrobe dialog after equipping, or by a pull that finds another id worn.
    /// </summary>
    public const string FASHION_ATTIRE_CHANGE_SUCCESS = "FASHION_ATTIRE_CHANGE_SUCCESS";
    public const string FASHION_SCENE_UNLOCK = "FASHION_SCENE_UNLOCK";
    public const string FASHION_SCENE_LEVEL_UP = "FASHION_SCENE_LEVEL_UP";
    public const string FASHION_SCENE_CHANGE_SUCCESS = "FASHION_SCENE_CHANGE_SUCCESS";
}
