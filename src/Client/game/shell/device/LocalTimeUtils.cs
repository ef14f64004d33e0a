using Corvel;
using ProtobufLibrary;

/// <summary>When the game was last seen, and how its clock is set again after a while away.</summary>
public static class LocalTimeUtils
{
    public static string GetLocalSaveTimeKey() => "local_save_time";

    /// <summary>Server time; 0 before the first loss of focus.</summary>
    public static int GetLocalSaveTime() => EncryptLocalSave.GetInt(GetLocalSaveTimeKey(), 0);

    /// <summary>Never goes back.</summary>
    public static void SyncLocalSaveTime()
    {
        if (TimeUtil.Now > GetLocalSaveTime()) EncryptLocalSave.SetInt(GetLocalSaveTimeKey(), TimeUtil.Now);
    }

    /// <summary>Asks until there is an answer. A sign-in sets the clock by itself.</summary>
    public static void SyncServerTime()
    {
        if (User.Instance.Uid.Length > 0)
            GameService.Insist(() => GameService.ServerPost<MsgTimeResult>(ServerApi.SERVER_API_GET_SERVER_TIME, null, TimeUtil.SetServerTime));
    }
}
