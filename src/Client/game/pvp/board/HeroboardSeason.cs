/*
 * Keeps the player's record for the season: fight chances in the base class, the reward and rival
 * times, and the leagues already claimed. Unclaimed answers the prize questions by taking the
 * leagues open to a score and leaving out the claimed ones. Claims and purchases go through Post,
 * which unpacks the returned season, raises an event and then runs the callback. A failed post
 * goes to HeroboardManager.ThenAnew, which is given the same callback.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The player's tries, the wait for new rivals, and the league prizes that he has claimed in this season.</summary>
public sealed class HeroboardSeason : FightChances
{
    /// <summary>
    /// In seconds, to be added to Last_Rival_Time. A limit of 5 with 60 seconds to the minute would
    /// give 300.
    /// </summary>
    const int RIVAL_WAIT = GameConst.HEROBOARD_RIVAL_TIME_LMIT * TimeUtil.MINUTE_SECOND;

    readonly HashSet<int> rewarded_section_set = [];

    /// <summary>For the badge, which is asked twice a second.</summary>
    (int Score, bool Answer)? _has_prize;

    public int Next_Day_Reward_Time { get; private set; }
    public int Last_Rival_Time { get; private set; }

    public void Unpack(MsgUserHeroboardSeason msg)
    {
        (Free_Chance, Buy_Chance, Today_Buy_Times, Last_Refresh_Time) = (msg.free_chance, msg.buy_chance, msg.today_buy_times, msg.last_refresh_time);
        (Next_Day_Reward_Time, Last_Rival_Time) = (msg.next_day_reward_time, msg.last_rival_time);
        ParseAllRiseReward(msg.rewarded_section_str);
    }

    public void ParseAllRiseReward(string text)
    {
        // The kept answer depends on the set rebuilt below. Left in place, it would go on being
        // given for as long as the score stayed the same.
        _has_prize = null;
        rewarded_section_set.Clear();
        // "1|3|" gives 1 and 3. Parts that are not whole numbers are skipped, and a repeated
        // number counts once.
        foreach (var part in text.Split('|'))
            if (int.TryParse(part, out var section)) rewarded_section_set.Add(section);
    }

    /// <summary>
    /// With the last time at 1000 and a wait of 300, 200 are left at 1100. At 1400 the sum is -100,
    /// which is raised to 0.
    /// </summary>
    public int GetRemainRivalTime() => Math.Max(0, Last_Rival_Time + RIVAL_WAIT - TimeUtil.Now);

    public bool IsRewarded(int section) => rewarded_section_set.Contains(section);

    /// <summary>
    /// Also true when the score opens no league prize at all.
    /// </summary>
    public bool IsSectionRewarded(int score) => !Unclaimed(score).Any();

    public bool HasSectionPrize(int score)
    {
        // An empty cache never equals a score, so the first call computes, as does a changed
        // score. A claim resets the cache through ParseAllRiseReward.
        if (_has_prize?.Score != score) _has_prize = (score, GetAllSectionUnRewarded(score).Count > 0);
        return _has_prize.Value.Answer;
    }

    /// <summary>Of copies, for merging changes counts.</summary>
    public List<ThingBase> GetAllSectionUnRewarded(int score) =>
        ThingUtils.Merge([.. Unclaimed(score).SelectMany(x => ThingFactory.ParseList(HeroboardSectionConfig.Get(x)!._rise_reward))]);

    public void GetSectionReward(int section)
    {
        if (!IsRewarded(section)) Post(ServerApi.SERVER_API_HEROBOARD_GET_SECTION_REWARD, new() { ["section"] = section }, ClientEventDef.HEROBOARD_UPDATE_REWARD, null);
    }

    public void GetAllSectionReward(Action? success_callback) =>
        Post(ServerApi.SERVER_API_HEROBOARD_GET_ALL_SECTION_REWARD, null, ClientEventDef.HEROBOARD_UPDATE_REWARD, success_callback);

    protected override void PostPurchase(int buy_times)
    {
        // Kept for comparison because the callback also runs after a failure and reload. A rise
        // from 2 to 3 closes the dialog; if the count is still 2, it stays open.
        var before = Today_Buy_Times;
        Post(ServerApi.SERVER_API_HEROBOARD_BUY_FIGHT_CHANGE, new() { ["buy_times"] = buy_times }, ClientEventDef.HEROBOARD_USER_SEASON_UPDATE, () =>
        {
            if (Today_Buy_Times > before) PopUpManager.Instance.RemovePopUp(typeof(HeroboardBuyTimesUIDialog));
        });
    }

    /// <summary>
    /// A lazy query: it reads the claimed set when enumerated, not when called.
    /// </summary>
    IEnumerable<int> Unclaimed(int score) => HeroboardSectionConfig.Manager.GetCanRewardSection(score).Where(x => !IsRewarded(x));

    /// <param name="then">Also after a failure, when the truth is known.</param>
    void Post(string path, Dictionary<string, object?>? fields, string event_key, Action? then) => GameService.PostOnce<MsgUserHeroboardSeason>(path, fields, msg =>
    {
        // Has to come before the event and the callback, since both read the claimed set and the
        // counts.
        Unpack(msg);
        ClientEventManager.Instance.Update(event_key);
        then?.Invoke();
    }, HeroboardManager.ThenAnew(then));
}
