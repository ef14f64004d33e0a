public static partial class ClientEventDef
{
    public const string PARTNER_COMBINE = "PARTNER_COMBINE";
    public const string PARTNER_UP_STAR = "PARTNER_UP_STAR";
}
