/*
 * Looks after the aquarium: its level and upgrade timer, the fish kept in it, and feeding, selling
 * and collecting earnings. Requests that change the tank itself share ChangeTank, which unpacks
 * the answer, sets the timer and the red dot, and then tells listeners and the caller. When the
 * upgrade time comes, the tank is fetched and the old level compared with the new one. Fish_Map is
 * keyed by fish id, so it holds one fish of each id, and replacing its contents marks the property
 * bonus stale.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

// The aquarium and the fish in it.
public sealed partial class FishManager
{
    /// <summary>
    /// The timer is set and removed under this one name.
    /// </summary>
    const string FISH_TANK_UPGRADE_TIMER = "FISH_TANK_UPGRADE_TIMER";
    const int REFRESH_FISH_DURATION = 300;

    int _last_refresh_fish_time;

    public FishTank Fish_Tank { get; } = new();
    /// <summary>The fish that are kept.</summary>
    public OrderedDictionary<int, FishModel> Fish_Map { get; } = [];
    /// <summary>
    /// A new list at each read: changing it does not touch Fish_Map, though the fish in it are the
    /// same objects.
    /// </summary>
    public List<FishModel> Fish_Valid_List => [.. Fish_Map.Values];

    public FishModel? GetValidFish(int fish_id) => Fish_Map.GetValueOrDefault(fish_id);

    /// <summary>
    /// True with no fish at all, as is ReachAllMaxWeight.
    /// </summary>
    public bool ReachAllMaxFeedNum() => Fish_Map.Values.All(x => x.ReachMaxFeedNum());

    public bool ReachAllMaxWeight() => Fish_Map.Values.All(x => x.ReachMaxWeight());

    /// <summary>
    /// Asks for one fish that is below both limits. If one fish has had all its meals and the only
    /// other one is at full weight, this is false although neither of the two checks above is true.
    /// </summary>
    public bool CanFeedFish() => Fish_Map.Values.Any(x => !x.ReachMaxFeedNum() && !x.ReachMaxWeight());

    /// <param name="succ">Hears whether the level has risen.</param>
    public void FetchTankData(Action<bool>? succ, Action? fail) => GameService.ServerPost<MsgUserFishTankResult>(ServerApi.SERVER_API_FISH_FETCH_TANK_DATA, null, reply =>
    {
        // Read before the unpack overwrites them, to see afterwards whether the level has risen
        // and the number of fish has changed.
        var (level, kept) = (Fish_Tank.Level, Fish_Map.Count);
        _UnpackFishTank(reply);
        _CheckUpgradeTimer();
        _CheckTankReddot();
        if (Fish_Map.Count != kept) _CheckBookDirtyNotify(true); // the answer to a sale or a keeping was lost
        succ?.Invoke(Fish_Tank.Level > level);
    }, OnFailure.Tell(fail));

    /// <summary>Asks once in five minutes at most.</summary>
    public void FetchFishList(Action? succ, Action? fail)
    {
        if (TimeUtil.Now - _last_refresh_fish_time < REFRESH_FISH_DURATION)
        {
            succ?.Invoke();
            return;
        }
        // Noted when the request leaves, so further calls in the meantime are answered with the
        // fish at hand. ClearTank sets it back to zero.
        _last_refresh_fish_time = TimeUtil.Now;
        FetchTankData(_ =>
        {
            Raise(ClientEventDef.FISH_UPDATE_FISH_LIST);
            succ?.Invoke();
        }, fail);
    }

    /// <summary>Nothing is sent, and nobody called, for a fish that is not kept.</summary>
    public void SellFish(int fish_id, Action? succ, Action? fail)
    {
        if (GetValidFish(fish_id) is null) return;
        GameService.PostOnce<MsgUserFishRecord>(ServerApi.SERVER_API_FISH_SELL, new() { ["fish_id"] = fish_id }, reply =>
        {
            Fish_Record.Unpack(reply);
            _OnSellFishSucc(fish_id);
            succ?.Invoke();
        }, ThenAnew(fail, () =>
        {
            // The login fetch has replaced Fish_Map. If the fish is gone, the sale went through,
            // and the same clean-up and events follow; removing an id that is no longer there does
            // no harm.
            if (GetValidFish(fish_id) is null) _OnSellFishSucc(fish_id);
        }));
    }

    /// <param name="count">Only reported: one request feeds one fish.</param>
    public void FeedFish(int fish_bait_id, int count, Action<MsgUserFishTankFeedResult>? succ, Action? fail) =>
        GameService.PostOnce<MsgUserFishTankFeedResult>(ServerApi.SERVER_API_FISH_FEED_FISH, new() { ["fish_bait_id"] = fish_bait_id }, reply =>
        {
            _UnpackFishTank(reply.msg_tank);
            // Empty messages stand in for missing ones. The fish id is then 0, and the block that
            // stores the fish is skipped.
            var meal = reply.msg_fish_eat_bait ?? new();
            var fish = meal.msg_fish ?? new();
            // Read before _UnpackValidFish, which refills the kept fish in place and would make
            // old and new weight equal.
            var old_weight = GetValidFish(fish.id)?.Weight ?? 0;
            if (fish.id > 0)
            {
                _UnpackValidFish(fish);
                _UnpackFishBook(meal.msg_fish_book);
            }
            UnpackFishBait(reply.msg_fish_bait);
            _CheckBookDirtyNotify(true);
            _CheckTankReddot();
            // Raised even if no fish ate, with 0 as the fish id.
            Raise(ClientEventDef.FISH_FEED_FISH, new TankDropBait(FishSwimManager.Instance.GenerateFeedBaitUniqueId(), fish.id, fish_bait_id, meal.add_weight));
            succ?.Invoke(reply);
            // The last value is the growth as a share of the old weight: from 4 to 8 it is 1. An
            // unknown old weight gives 0 and avoids a division by zero.
            TADataSubmitUtils.SendFishFeed(fish_bait_id, count, fish.id, old_weight > 0 ? (fish.weight - old_weight) / old_weight : 0);
        }, ThenAnew(fail));

    public void UpgradeTank(Action? succ, Action? fail) => ChangeTank(ServerApi.SERVER_API_FISH_UPGRADE_TANK, null, null, () =>
    {
        succ?.Invoke();
        // An upgrade takes time and the answer still has the old level, so the level aimed at is
        // one higher.
        TADataSubmitUtils.SendFishTankLevelUp(Fish_Tank.Level + 1);
    }, fail);

    public void AccelerateUpgradeTank(int count, Action? succ, Action? fail) =>
        ChangeTank(ServerApi.SERVER_API_FISH_UPGRADE_TANK_ACC_BY_ITEM, new() { ["count"] = count }, ClientEventDef.FISH_ACC_UPGRADE_TANK, succ, fail);

    /// <param name="is_skip">Diamonds are paid in place of the advert.</param>
    public void AccelerateUpgradeTankByAd(bool is_skip, Action? succ, Action? fail) =>
        ChangeTank(ServerApi.SERVER_API_FISH_UPGRADE_TANK_ACC_BY_AD, new() { ["is_skip"] = is_skip }, ClientEventDef.FISH_ACC_UPGRADE_TANK, succ, fail);

    public void FixTankLevel(Action? succ, Action? fail) =>
        ChangeTank(ServerApi.SERVER_API_FISH_GET_TANK_FIX_LEVEL, null, ClientEventDef.FISH_UPDATE_FISH_TANK_FIX_LEVEL, succ, fail);

    /// <summary>After a failure the truth is fetched: its answer may have got lost, and the same earnings would be offered again.</summary>
    public void GetTankHangupReward(Action? succ, Action? fail) => GameService.PostOnce<MsgUserFishTank>(ServerApi.SERVER_API_FISH_GET_TANK_HANGUP_REWARD, null, reply =>
    {
        _UnpackFishTank(reply);
        succ?.Invoke();
    }, OnFailure.CatchUp(() => FetchTankData(null, null), fail));

    public void OpenTankFixUIDialog()
    {
        // With nothing to settle, the event is raised at once, so those who wait for the fix can
        // go on.
        if (!Fish_Tank.Need_Fix_Level)
        {
            Raise(ClientEventDef.FISH_UPDATE_FISH_TANK_FIX_LEVEL);
            return;
        }
        var things = ThingUtils.Merge(ThingFactory.ParseList(_GetFishTankFixLevelReward(Fish_Tank.Level)));
        var claim = CommonAwardFactory.Create(CommonAwardClaimType.FishTankFix, Lang.Get("FISH_TANK_FIX_LEVEL_CONTEN"), things);
        PopUpManager.Instance.AddPopUp(CommonAwardClaimUIDialog.Instance, claim);
    }

    public static string _GetFishTankFixLevelReward(int level)
    {
        // The second argument is a count, so this covers levels 2 up to the given one: level 4
        // gives 2, 3 and 4, and level 1 none, which leaves just the speed-ups. The level must be
        // at least 1, as a negative count throws. Levels without a row or a cost drop out through
        // OfType.
        var prices = Enumerable.Range(2, level - 1).Select(x => FishTankLevelConfig.Get(x)?.cost_thing).OfType<string>();
        return string.Join('|', prices.Append($"{(int)ThingType.MONEY}#{(int)MoneyType.Accelerated}#{FishTankConst.SpeedUpsForLevels(level)}"));
    }

    void ChangeTank(string path, Dictionary<string, object?>? form, string? event_key, Action? succ, Action? fail) => GameService.PostOnce<MsgUserFishTank>(path, form, reply =>
    {
        _UnpackFishTank(reply);
        // Needed after each change, because starting or speeding up an upgrade moves the finish
        // time.
        _CheckUpgradeTimer();
        _CheckTankReddot();
        if (event_key is not null) Raise(event_key);
        succ?.Invoke();
    }, OnFailure.CatchUp(() => FetchTankData(null, null), fail));

    void ClearTank()
    {
        Fish_Tank.Reset();
        // The bonus of these fish is marked stale by ClearBook, not here.
        Fish_Map.Clear();
        _ResetRefreshFishTime();
        // Otherwise the timer would still fetch the tank after the clearing.
        Scheduler.Instance?.Remove(FISH_TANK_UPGRADE_TIMER);
    }

    void _ResetRefreshFishTime() => _last_refresh_fish_time = 0;

    void _UnpackFishTank(MsgUserFishTankResult? msg)
    {
        if (msg is null) return;
        // The fish go before the tank, whose unpack raises the event, so that listeners see both
        // up to date.
        _UnpackValidFishList(msg.fish_list);
        _UnpackFishTank(msg.fish_tank);
    }

    void _UnpackFishTank(MsgUserFishTank? msg)
    {
        Fish_Tank.Unpack(msg);
        Raise(ClientEventDef.FISH_UPDATE_TANK_DATA);
    }

    void _UnpackValidFishList(List<MsgUserFish> list)
    {
        // The fish are built anew from the list, so a FishModel held from before is no longer the
        // one in the map.
        Fish_Map.Clear();
        AddBookDirty();
        list.ForEach(_UnpackValidFish);
    }

    void _UnpackValidFish(MsgUserFish msg)
    {
        // Refills a kept fish in place, so those who hold it see its new weight.
        if (GetValidFish(msg.id) is { } fish) fish.Unpack(msg);
        else Fish_Map[msg.id] = new(msg);
    }

    void _OnSellFishSucc(int fish_id)
    {
        Fish_Map.Remove(fish_id);
        // Has to precede the notify, which raises the property event only while the flag is set.
        AddBookDirty();
        _CheckBookDirtyNotify(true);
        Raise(ClientEventDef.FISH_SELL_FISH, fish_id);
        Raise(ClientEventDef.FISH_UPDATE_FISH_LIST);
    }

    void _CheckUpgradeTimer() => GameService.InsistAt(FISH_TANK_UPGRADE_TIMER, Fish_Tank.Upgrade_Finish_Time, OnUpgradeTime);

    void OnUpgradeTime() => FetchTankData(has_risen =>
    {
        // If the level has not risen yet, nothing is announced; FetchTankData has by then set the
        // timer again from the new answer.
        if (has_risen) Raise(ClientEventDef.FISH_UPGRADE_TANK_FINISH);
    }, null);

    void _CheckTankReddot() => _UpdateShowReddot(FishReddotType.TANK, Fish_Tank.CanUpgrade());
}
