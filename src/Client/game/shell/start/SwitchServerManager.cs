using System;
using Corvel;
using ProtobufLibrary;

/// <summary>Fetches the server list and moves the player to another server.</summary>
public sealed class SwitchServerManager : Singleton<SwitchServerManager>
{
    /// <summary>The list as it was last fetched.</summary>
    public MsgPassportSignInResult? SignIn_Result { get; private set; }

    /// <summary>A failure shows nothing by itself.</summary>
    public void GetServerList(Action? succ_action, Action? fail_action)
    {
        GameService.ServerPost<MsgPassportSignInResult>(ServerApi.SERVER_API_GET_SERVER_LIST, new()
        {
            ["login_type"] = 0,
            ["passport"] = User.Instance.Passport,
            ["distinct_id"] = PlatformHelper.GetTADistinctID(),
            ["app_channel"] = PlatformHelper.GetRealU8Channel(),
            ["client_version"] = VersionConfig.Instance.version,
            ["lang"] = (int)Lang.getLangType(),
        }, result =>
        {
            SignIn_Result = result;
            result.InitData();
            succ_action?.Invoke();
        }, OnFailure.Quietly(fail_action));
    }

    /// <summary>The server remembers the choice; the next sign-in enters there.</summary>
    public void SwitchServer(int entry_id, Action? succ_action, Action? fail_action)
    {
        GameService.ServerPost<int>(ServerApi.SERVER_API_SWITCH_SERVER, new() { ["login_type"] = 0, ["passport"] = User.Instance.Passport, ["entry_id"] = entry_id }, entry =>
        {
            OnSwitchServerSucc(entry);
            succ_action?.Invoke();
        }, OnFailure.Tell(fail_action));
    }

    public MsgPassportUser? GetPassPortUser(int entry_id) => SignIn_Result?.GetPassPortUser(entry_id);

    static void OnSwitchServerSucc(int entry_id) => User.Instance.Last_Entry_Id = entry_id;
}
