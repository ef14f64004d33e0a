using Corvel;
using ProtobufLibrary;
using ServerCommon;

/// <summary>Waits for the next end of a contest with the player's sprites, and tells him while he is elsewhere.</summary>
public sealed class FarmNearestCollect
{
    const string FARM_NEAREST_COLLECT = "FARM_NEAREST_COLLECT";

    int _finish_time;

    /// <summary>Something is picked and not yet paid.</summary>
    public bool Has_Reward { get; private set; }

    public void Unpack(MsgUserFarmCollectRewardInfo msg)
    {
        Has_Reward = msg.has_reward;
        SetFinishTime(msg.finish_time);
        if (!Has_Reward) return;
        if (FarmManager.Is_Farm_Shown) FarmManager.Instance.BringHome();
        else Prompt.AutoAlert(Lang.Get("FARM_COLLECT_FINISH"));
    }

    /// <summary>The earlier time holds. One that is past, after a lost answer, holds nothing back.</summary>
    public void UpdateFinishTime(int finish_time)
    {
        if (finish_time >= 1 && (_finish_time < TimeUtil.Now || finish_time < _finish_time)) SetFinishTime(finish_time);
    }

    public void ResetReward() => Has_Reward = false;

    public void OnCollectFinish() => GameService.ServerPost<MsgUserFarmCollectRewardInfo>(ServerApi.SERVER_API_GET_NEAREST_COLLECT, null, Unpack);

    void SetFinishTime(int finish_time)
    {
        _finish_time = finish_time;
        GameService.InsistAt(FARM_NEAREST_COLLECT, finish_time, OnCollectFinish);
    }
}
