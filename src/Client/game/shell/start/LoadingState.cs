/// <summary>The stages of loading, in order.</summary>
public enum LoadingState
{
    None = 0,
    Loading_Force_Upgrade = 1,
    Loading_Hot_Update = 2,
    Loading_Asset = 3,
    Loading_Login_Req = 4,
    Loading_Before_Enter_Scene_Data = 5,
    Loading_Over = 6,
}

/// <summary>What happened within a stage.</summary>
public enum LoadingUpdateState
{
    None = 0,
    Loading_Asset = 1,
    Loading_Asset_Over = 2,
    Loading_Login_Req = 3,
    Loading_Get_User_Info_Req = 4,
    Loading_Get_User_Enter_Scene_Data = 5,
    Loading_Get_User_Enter_Scene_Data_Over = 6,
}
