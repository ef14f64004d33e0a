public static partial class ClientEventDef
{
    public const string UPDATE_SOCIAL = "UPDATE_SOCIAL";
    public const string FACEBOOK_SHARE = "FACEBOOK_SHARE";
}
