/// <summary>Moments in a player's life that are reported to the shop that spread the game.</summary>
public enum DataTypeDef
{
    TYPE_SELECT_SERVER = 1,
    TYPE_CREATE_ROLE = 2,
    TYPE_LOGIN = 3,
    TYPE_LEVEL_UP = 4,
    TYPE_EXIT_GAME = 5,
    TYPE_AD_EVENT = 6,
    TYPE_DEVICE_ACTIVE = 7,
    TYPE_PID_EVENT = 8,
    TYPE_BIND_THIRED = 9,
    TYPE_DEVICE_LOADING_START = 10,
    TYPE_DEVICE_LOADING_SUCCESS = 11,
    TYPE_OTHER_EVENT = 12,
}

/// <summary>The names that advertising partners know these moments by.</summary>
public static class DataTypeAfUtil
{
    public static string GetAfID(DataTypeDef type) => type switch
    {
        DataTypeDef.TYPE_CREATE_ROLE => "af_complete_registration",
        DataTypeDef.TYPE_LOGIN => "af_login",
        DataTypeDef.TYPE_LEVEL_UP => "af_level_achieved",
        DataTypeDef.TYPE_DEVICE_LOADING_START => "loading_start",
        DataTypeDef.TYPE_DEVICE_LOADING_SUCCESS => "loading_success",
        _ => "",
    };
}
