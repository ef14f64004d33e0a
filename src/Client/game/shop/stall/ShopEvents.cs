public static partial class ClientEventDef
{
    /// <summary>
    /// The shop dialog then fills its shelves.
    /// </summary>
    public const string SHOP_PULL_PRODUCTS_SUCCESS = "SHOP_PULL_PRODUCTS_SUCCESS";
    /// <summary>With the type, as a number.</summary>
    public const string SHOP_PULL_SPECIFIC_TYPE_PRODUCTS_SUCCESS = "SHOP_PULL_SPECIFIC_TYPE_PRODUCTS_SUCCESS";
    /// <summary>
    /// The shop dialog then refreshes its rows, which keeps the chosen tab.
    /// </summary>
    public const string SHOP_BUY_PRODUCTS_SUCCESS = "SHOP_BUY_PRODUCTS_SUCCESS";
}
