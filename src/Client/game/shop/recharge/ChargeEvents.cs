public static partial class ClientEventDef
{
    /// <summary>A new turn has begun under the open dialog.</summary>
    public const string CHARGE_ADDTION_CLOSE_DIALOG = "CHARGE_ADDTION_CLOSE_DIALOG";
    /// <summary>
    /// Raised by item claims as well, whose reply also brings the base data.
    /// </summary>
    public const string CHARGE_ADDTION_UPDATE_DAY_REWARD = "CHARGE_ADDTION_UPDATE_DAY_REWARD";
    /// <summary>
    /// Raised by item claims and by the server's push.
    /// </summary>
    public const string CHARGE_ADDTION_UPDATE_ITEM_REWARD = "CHARGE_ADDTION_UPDATE_ITEM_REWARD";
    /// <summary>
    /// Raised before PullData runs its callback.
    /// </summary>
    public const string CHARGE_ADDITION_PULLED = "CHARGE_ADDITION_PULLED";
    public const string CHARGE_NUM_GET_REWARD = "CHARGE_NUM_GET_REWARD";
}
