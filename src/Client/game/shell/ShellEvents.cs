public static partial class ClientEventDef
{
    /// <summary>
    /// Senders and listeners meet by the text, not by the constant, so two keys with equal text
    /// would be one event.
    /// </summary>
    public const string ACCOUNT_LOGIN_SUCCESS = "ACCOUNT_LOGIN_SUCCESS";
    public const string REQUEST_PERMISSIONS_RESULT = "REQUEST_PERMISSIONS_RESULT";
    public const string ALLOW_TO_ENTER_GAME = "ALLOW_TO_ENTER_GAME";
    public const string APP_RESUME = "APP_RESUME";
    public const string CANCEL_UPGRADING_APP = "CANCEL_UPGRADING_APP";
    public const string APP_UPDATE_COMPLETE = "APP_UPDATE_COMPLETE";
    public const string APP_UPDATE_PROGRESS = "APP_UPDATE_PROGRESS";
    public const string APP_LOADING_UPDATE_PROGRESS = "APP_LOADING_UPDATE_PROGRESS";
    /// <summary>
    /// MainUIScene sends it two frames after it is shown and after registering for navigation, so a
    /// listener may navigate at once.
    /// </summary>
    public const string ENTER_SCENE = "ENTER_SCENE";
    public const string FUNC_UNLOCK = "FUNC_UNLOCK";
    public const string FUNC_SHOWED_COMPLETE = "FUNC_SHOWED_COMPLETE";
    public const string SWITCH_SERVER_GROUP = "SWITCH_SERVER_GROUP";
    public const string GET_PRODUCTS_INFO_SUCCESS = "GET_PRODUCTS_INFO_SUCCESS";
    public const string GET_ADJUST_ID_SUCCESS = "GET_ADJUST_ID_SUCCESS";
    public const string GET_FCM_INFO = "GET_FCM_INFO";
    /// <summary>
    /// SurveyMenu listens for it and offers the survey only when the data is the string "1".
    /// </summary>
    public const string REFRESH_USER_SURVEY_STATE = "REFRESH_USER_SURVEY_STATE";
}
