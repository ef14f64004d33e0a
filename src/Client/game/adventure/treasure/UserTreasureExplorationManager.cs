/*
 * Keeps the server's latest word on the hunt and tells the dialogs about it through events. Pulls,
 * rolls, fights and videos all end in PullUserMsgSuccess, the one place where a state is taken
 * over. Rolls and fights pass through TakeResult, which adds the paid stones before any event goes
 * out. A countdown asks again when stamina is due, and a failed pull is repeated later.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The treasure hunt as the server reports it: the board, the pawn and the bread.</summary>
public sealed class UserTreasureExplorationManager : GameSingleton<UserTreasureExplorationManager>, IGameSingleton
{
    public const int TREASURE_EXPLORATION_SLOT_COUNT = TreasureRules.STONES, STARTING_POINT = TreasureRules.START, MONSTER_NEST = TreasureRules.NEST;
    public const int QUESTION_MASK_1 = TreasureRules.FIRST_QUESTION, QUESTION_MASK_2 = TreasureRules.SECOND_QUESTION;
    public const int MAX_STAMINA = TreasureRules.FULL_BREAD, ROLL_DICE_STAMINA_NEED = TreasureRules.BREAD_A_ROLL;
    const int RECOVER_NEED_TIME = TreasureRules.RECOVERY_SECONDS, ADVERTISEMENT_COUNT_MAX = TreasureRules.VIDEOS_A_DAY;
    const int SECONDS_AFTER_FAILURE = 30, SECONDS_BETWEEN_PULLS = 5;
    const string TREASURE_EXPLORATION_COUNT_DOWN = "TREASURE_EXPLORATION_COUNT_DOWN";

    /// <summary>
    /// The slots are kept and only their prizes change, so a new board arrives in the same objects.
    /// </summary>
    readonly Dictionary<int, TreasureExplorationSlot> _slot_dic = [];
    List<int> _reward_id_list = [];
    /// <summary>
    /// _state_time is when the last state was accepted, _pull_time when one was last asked for,
    /// whether or not an answer came.
    /// </summary>
    int _current_location, _stamina, _last_recover_time, _dice_res, _advertisement_count, _state_time, _pull_time;
    bool _nest_qualification;

    /// <summary>A roll without an answer may have dealt a new board, and no later state would say so.</summary>
    bool _is_board_in_doubt;

    /// <summary>
    /// No event is sent for this first pull. The board dialog reads the manager when it opens.
    /// </summary>
    public void Initialize() => Pull(force: true, need_post: false, block: true);

    public void Clear()
    {
        _current_location = _stamina = _last_recover_time = _dice_res = _advertisement_count = _state_time = _pull_time = 0;
        _nest_qualification = _is_board_in_doubt = false;
        _slot_dic.Clear();
        // A new list, not an emptied one: GetRewardList hands out the list itself, and a landing
        // may still be reading it.
        _reward_id_list = [];
    }

    public int GetLocation() => _current_location;

    public int GetStamina() => _stamina;

    /// <summary>The fight at the nest is still owed.</summary>
    public bool IsMonsterNest() => _nest_qualification;

    public int GetDiceRes() => _dice_res;

    /// <summary>The stones that the last roll or fight has paid.</summary>
    public List<int> GetRewardList() => _reward_id_list;

    public TreasureExplorationSlot? GetSpecificSlotMessage(int slot_id) => _slot_dic.GetValueOrDefault(slot_id);

    public ThingBase? GetReward(int slot_id) => GetSpecificSlotMessage(slot_id)?.Reward;

    /// <summary>The prizes of those stones.</summary>
    public List<ThingBase> GetRewardThings() => [.. _reward_id_list.Select(GetReward).OfType<ThingBase>()];

    public bool IsMaxStamina() => _stamina >= MAX_STAMINA;

    public bool CheckStaminaEnough() => _stamina >= ROLL_DICE_STAMINA_NEED;

    /// <summary>
    /// In seconds. It falls below zero when the recovery is overdue and no new state has come in.
    /// </summary>
    public int GetRecoverLeftTime() => _last_recover_time + RECOVER_NEED_TIME - TimeUtil.Now;

    /// <summary>Those of yesterday don't count.</summary>
    public int GetAdvertisementLeftCount() => ADVERTISEMENT_COUNT_MAX - (_state_time < TimeUtil.GetTimeOfToday() ? 0 : _advertisement_count);

    public bool CheckRedDot() => FuncUnlockManager.Instance.IsOpen(FunctionType.TREASURE_EXPLORATION) && CheckStaminaEnough();

    public void PullTreasureExplorationMsg() => Pull(force: false, need_post: true, block: true);

    /// <summary>Bread has come from elsewhere. If it came with a roll, that answer is here first and makes the pull needless.</summary>
    public void PullSoon() => PullLater(1);

    public void RollDice()
    {
        if (!CheckStaminaEnough() || _nest_qualification) return;
        GameService.PostOnce<MsgTreasureExplorationRollDiceResult>(ServerApi.SERVER_API_TREASURE_EXPLORATION_ROLL_THE_DICE, null, RollDiceSuccess, OnFailure.CatchUp(() =>
        {
            // Set before the pull, so that its answer makes PullUserMsgSuccess read the board
            // wherever the pawn stands.
            _is_board_in_doubt = true;
            PullTreasureExplorationMsg();
        }));
    }

    public void MonsterNestChallenge()
    {
        if (_nest_qualification)
            GameService.PostOnce<MsgTreasureExplorationMonsterNestResult>(ServerApi.SERVER_API_TREASURE_EXPLORATION_MONSTER_NEST, null, PullMonsterNestResultSuccess);
    }

    public void WatchAdvertisement() => GameService.PostOnce<MsgUserTreasureExploration>(ServerApi.SERVER_API_TREASURE_EXPLORATION_WATCH_ADVERTISEMENT, null,
        msg => PullUserMsgSuccess(msg, force: false, need_post: true), OnFailure.CatchUp(PullTreasureExplorationMsg));

    /// <summary>The board is read only at the start stone, where a new one is dealt, or with force.</summary>
    public void PullUserMsgSuccess(MsgUserTreasureExploration? msg, bool force, bool need_post)
    {
        // Without a state nothing changes, and a doubt about the board remains.
        if (msg is null) return;
        _current_location = msg.current_location;
        // The location has to be taken over first, as this test asks for the new one.
        if (_current_location == STARTING_POINT || force || _is_board_in_doubt) _InitSlotDic(msg.item_list);
        (_stamina, _last_recover_time, _advertisement_count) = (msg.stamina, msg.last_recover_time, msg.advertisement_count);
        (_nest_qualification, _is_board_in_doubt, _state_time) = (msg.nest_qualification == 1, false, TimeUtil.Now);
        if (need_post) ClientEventManager.Instance.Update(ClientEventDef.TREASURE_EXPLORATION_PULL_INFO_SUCCESS);
        // Registered after each state, even at full stamina; OnSecond then removes it on its first
        // tick.
        Scheduler.Instance?.RegisterSecond(TREASURE_EXPLORATION_COUNT_DOWN, OnSecond);
    }

    /// <summary>The player has not asked for it, so he hears of no failure. It is tried again until there is an answer.</summary>
    void Pull(bool force, bool need_post, bool block)
    {
        // Noted when asking and not when answered, so that failures too keep the pulls apart.
        _pull_time = TimeUtil.Now;
        GameService.ServerPost<MsgUserTreasureExploration>(ServerApi.SERVER_API_TREASURE_EXPLORATION_GET_INFO, null, msg => PullUserMsgSuccess(msg, force, need_post), OnFailure.Quietly(() =>
        {
            // The retry comes without force. The doubt carries it over, so the board is still read
            // when the retry succeeds.
            _is_board_in_doubt |= force;
            PullLater(SECONDS_AFTER_FAILURE);
        }), block);
    }

    /// <summary>
    /// It shares its key with the countdown in PullUserMsgSuccess. PullSoon counts on that, so the
    /// two must keep the same name.
    /// </summary>
    void PullLater(int seconds) =>
        Scheduler.Instance?.RegisterOnce(TREASURE_EXPLORATION_COUNT_DOWN, () => Pull(force: false, need_post: true, block: false), seconds);

    void OnSecond()
    {
        // Three seconds after the last pull a due recovery waits two more. The absolute value
        // helps when the clock is set back: a difference of -3600 would otherwise hold up the pull
        // for an hour.
        var is_due = GetRecoverLeftTime() < 1 && int.Abs(TimeUtil.Now - _pull_time) >= SECONDS_BETWEEN_PULLS;
        if (!IsMaxStamina() && !is_due) return;
        // Removed before the pull, because both its answer and its failure register under this key
        // again.
        Scheduler.Instance?.Remove(TREASURE_EXPLORATION_COUNT_DOWN);
        if (!IsMaxStamina()) PullTreasureExplorationMsg();
    }

    void _InitSlotDic(string item_list)
    {
        var entries = item_list.Split('|');
        // A list of the wrong length is dropped before any slot is touched. A malformed entry
        // further down only ends the reading, and the entries before it stay applied.
        if (entries.Length != TREASURE_EXPLORATION_SLOT_COUNT) return;
        foreach (var entry in entries)
        {
            if (Utils.SplitInt(entry, '#') is not [var slot_id, var type, var reward_id]) return;
            // An entry such as "3#0#12" reads as slot 3, type 0, reward 12. For a known slot the
            // type is ignored, and NO_PRIZE leaves its earlier reward in place.
            if (_slot_dic.TryGetValue(slot_id, out var slot)) slot.UpdateReward(reward_id);
            else _slot_dic[slot_id] = new(slot_id, (TreasureExplorationSlotType)type, reward_id);
        }
    }

    internal void RollDiceSuccess(MsgTreasureExplorationRollDiceResult msg)
    {
        if (msg.user_msg is not { } state) return;
        // The pips are worked out from the old location, so this must come before TakeResult
        // overwrites it. From two stones before the start to stone 3 gives 5; adding the count
        // keeps the difference from going negative.
        _dice_res = (state.current_location + TREASURE_EXPLORATION_SLOT_COUNT - _current_location) % TREASURE_EXPLORATION_SLOT_COUNT;
        TakeResult(state, msg.reward_list);
        ClientEventManager.Instance.Update(ClientEventDef.TREASURE_EXPLORATION_ROLL_DICE_SUCCESS);
    }

    void PullMonsterNestResultSuccess(MsgTreasureExplorationMonsterNestResult msg)
    {
        // The paid stones are stored before the fight opens, because the board reads them as soon
        // as the fight is left.
        TakeResult(msg.user_msg, msg.reward_list);
        if (msg.msg_fight_report is { } report) PopUpManager.Instance.AddPopUp(FightUIDialog.Instance, new FightParam { Title = Lang.Get("TREASURE_MONSTER_NEST"), Report = report });
        // During a turn this refreshes only the buttons and the stamina on the board; the prizes
        // wait for OnFightLeft.
        ClientEventManager.Instance.Update(ClientEventDef.TREASURE_EXPLORATION_PULL_INFO_SUCCESS);
    }

    void TakeResult(MsgUserTreasureExploration? state, List<int> reward_list)
    {
        // The state comes first: on the start stone it brings the new board, and _AddTaData looks
        // up the prizes there.
        PullUserMsgSuccess(state, force: false, need_post: false);
        _reward_id_list = reward_list;
        if (reward_list.Count > 0) _AddTaData();
    }

    /// <summary>
    /// Stones without a known prize are left out of the first list, so that it matches the second
    /// entry by entry.
    /// </summary>
    void _AddTaData() => TADataSubmitUtils.SendTreasureExploreStart(string.Join('|', _reward_id_list.Where(x => GetReward(x) is not null)),
        string.Join('|', GetRewardThings().Select(x => $"{(int)x.Type}#{x.Id}#{x.Count}")), _stamina);
}
