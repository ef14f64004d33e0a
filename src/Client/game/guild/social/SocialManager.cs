using System;
using Corvel;
using ProtobufLibrary;
using Vantrel;

/// <summary>Three thank-you gifts: for linking the account, for sharing the game once a day, and for praising it.</summary>
public sealed class SocialManager : GameSingleton<SocialManager>, IGameSingleton
{
    /// <summary>The gift may have come although the answer was lost.</summary>
    static readonly GameService.LocalFailCallBack _renew = OnFailure.CatchUp(() => Instance.FetchSocialData(null));

    /// <summary>When each gift was taken; 0 for never.</summary>
    public int Bind_Time, Fb_Daily_Share_Time, Fb_Praise_Time;
    public string Share_Res_Url = "", Praise_Url = "";

    public void Initialize(MsgUserSocial? msg) => UnPack(msg ?? new());

    public void OpenUIDialog(Action? callback) => FetchSocialData(() =>
    {
        if (PopUpManager.Instance.LeadTo(SocialCenterUIDialog.Instance)) callback?.Invoke();
    });

    public void OpenShareUIDialog() => FetchSocialData(() => PopUpManager.Instance.LeadTo(SocialCenterUIDialog.Instance, SocialCenterUIDialog.SocialPageType.Share));

    public void FetchSocialData(Action? callback) => GameService.ServerPost(ServerApi.SERVER_API_SOCIAL_FETCH_DATA, null, Then(callback));

    public void GetBindReward(Action? callback) => GameService.PostOnce(ServerApi.SERVER_API_SOCIAL_GET_BIND_REWARD, null, Then(callback), _renew);

    public void GetFbDailyShareReward(Action? callback) => GameService.PostOnce(ServerApi.SERVER_API_SOCIAL_GET_DAILY_SHARE_REWARD, null, Then(callback), _renew);

    public void GetFbPraiseReward(Action? callback) => GameService.PostOnce(ServerApi.SERVER_API_SOCIAL_GET_PRAISE_REWARD, null, Then(callback), _renew);

    public bool ShowBindReddot() => User.Instance.Is_Visitor && Bind_Time < 1;

    public bool ShowDailyShareReddot() => Fb_Daily_Share_Time < 1 || Fb_Daily_Share_Time < TimeUtil.GetTimeOfToday();

    public bool ShowPraiseReddot() => Fb_Praise_Time < 1;

    public bool ShowReddot() => ShowBindReddot() || ShowDailyShareReddot() || ShowPraiseReddot();

    public void Clear() => Bind_Time = Fb_Daily_Share_Time = Fb_Praise_Time = 0;

    Action<MsgUserSocial?> Then(Action? callback) => reply =>
    {
        UnPack(reply ?? new());
        ClientEventManager.Instance.Update(ClientEventDef.UPDATE_SOCIAL);
        callback?.Invoke();
    };

    void UnPack(MsgUserSocial msg) =>
        (Bind_Time, Fb_Daily_Share_Time, Fb_Praise_Time, Share_Res_Url, Praise_Url) = (msg.bind_time, msg.fb_daily_share_time, msg.fb_praise_time, msg.share_res_url, msg.praise_url);
}
