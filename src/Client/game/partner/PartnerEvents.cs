public static partial class ClientEventDef
{
    /// <summary>Something has changed that the hero's attributes may depend on.</summary>
    public const string PARTNER_COMBINE = "PARTNER_COMBINE";
    public const string PARTNER_UP_STAR = "PARTNER_UP_STAR";
    /// <summary>A whole list has arrived.</summary>
    public const string PARTNER_INFO_CHANGE = "PARTNER_INFO_CHANGE";
    public const string PARTNER_EXTRACT_SUCCESS = "PARTNER_EXTRACT_SUCCESS";
    public const string PARTNER_REFRESH_FIGHT_UI = "PARTNER_REFRESH_FIGHT_UI";
    public const string PARTNER_REFRESH_SELECT_ITEM = "PARTNER_REFRESH_SELECT_ITEM";
    /// <summary>With the number of the place that was dragged.</summary>
    public const string PARTNER_SLAVE_EXCHANGE_FAIL = "PARTNER_SLAVE_EXCHANGE_FAIL";
    /// <summary>With a <see cref="PartnerInfoParam"/>.</summary>
    public const string PARTNER_INFO_REFRESH_LEFT_RIGHT = "PARTNER_INFO_REFRESH_LEFT_RIGHT";
}
