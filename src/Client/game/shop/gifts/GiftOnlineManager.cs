using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The parcel that flies in now and then while one plays.</summary>
public sealed class GiftOnlineManager : GameSingleton<GiftOnlineManager>, IGameSingleton
{
    /// <summary>0 while none waits.</summary>
    public int Current_Online_Gift { get; set; }

    public GiftOnlineConfig? Waiting => GiftOnlineConfig.Get(Current_Online_Gift);

    public void Clear() => Current_Online_Gift = 0;

    public void SetGiftOnline(MsgUserGiftOnline? msg)
    {
        if (msg is null) return;
        Current_Online_Gift = msg.Current_Gift;
        if (Current_Online_Gift > 0) ClientEventManager.Instance.Update(ClientEventDef.SHOW_GIFT_ONLINE);
    }

    /// <summary>A claim without an answer is sent again. When that is refused, the first one was paid.</summary>
    public void GetOnlineGift()
    {
        var gift = Waiting;
        Claim(OnFailure.CatchUp(() => Claim(null)));

        void Claim(GameService.LocalFailCallBack? failed) => GameService.PostOnce<MsgUserRewardGiftOnline>(ServerApi.SERVER_API_GIFT_ONLINE_REWARD, null, reply =>
        {
            if (reply.ResultCode != 0 && failed is not null) Prompt.AutoAlert(Lang.Get(((ResultCode)reply.ResultCode).ToString()));
            else ShowAward(gift);
            ClientEventManager.Instance.Update(ClientEventDef.GIFT_ONLINE_REWARDED);
        }, failed);
    }

    void ShowAward(GiftOnlineConfig? gift)
    {
        Current_Online_Gift = 0;
        if (gift is not null) PopUpManager.Instance.AddPopUp(CommonAwardItemUIDialog.Instance, gift.Rewards_List);
    }
}
