/*
 * Plays the chests, main tasks and stage fights of a simulated player and records when each step
 * succeeded. PlayUntil and FollowTasks call OpenSome, FollowTheRoad and FightStages in turn.
 * GrowChest sets how many chests the next opening takes, and IsBetter counts the finds that permit
 * another round of fights. Openings and fights go through Pass, which moves the town's clock and
 * _played together; a turn that passes no time makes those loops wait.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using static Vantrel.MainTaskType;

namespace Server.Tests;

// Chests, stages, main tasks and titles.
sealed partial class Regular
{
    /// <summary>
    /// Seconds of play: the first two are handed to Pass, the third is the least gap between two
    /// errands of Help.
    /// </summary>
    const int OPENING = 3, FIGHT = 15, SMALL_PAUSE = 60;

    /// <summary>
    /// Filled by IsBetter alone and not read back from the server, so it holds only if each
    /// accepted piece is really put on.
    /// </summary>
    readonly Dictionary<EquipType, Dictionary<GameProperty, int>> _worn = [];
    /// <summary>
    /// _at_once stays 1 until GrowChest has learned the chest's level. GoRound sets
    /// _better_at_last_fight to -1, so stages are tried even when Better is 0. _helped_task_at is
    /// the second from which Help may act again.
    /// </summary>
    int _at_once = 1, _better_at_last_fight, _helped_task_at;
    int? _held_since;
    /// <summary>
    /// Default unless a task is under way; FollowTasks fights stages only while this asks for them.
    /// </summary>
    MainTaskType _asked;

    public int Opened { get; private set; }
    public int Better { get; private set; }
    public int Lost { get; private set; }

    /// <summary>The second of play at which each stage was won.</summary>
    public List<int> Won { get; } = [];

    /// <summary>The second of play at which each main task was claimed.</summary>
    public List<int> Claimed { get; } = [];

    /// <summary>For each title that he has taken, the seconds that he stood at the limit before it.</summary>
    public List<int> HeldBack { get; } = [];

    async Task OpenSome()
    {
        var (left, batches) = (await me.Act(x => x.Money(MoneyType.Box)), Day == 1 ? 3 : 20);
        if (left == 0 && await Try(ServerApi.SERVER_API_AFK_REWARD_GET)) left = await me.Act(x => x.Money(MoneyType.Box));
        while (left > 0 && batches-- > 0)
        {
            Pass(OPENING);
            // Counts down by the pieces found instead of asking again: 10 boxes at 5 a time take
            // two batches and 6 seconds.
            left -= await OpenChests();
        }
    }

    async Task<int> OpenChests()
    {
        var pieces = await Found();
        foreach (var piece in pieces.Where(x => IsBetter(x.equip_type, x.basic_attribute, x.extra_attribute)))
            await me.Do(ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_CHANGE, ("candidate_id", piece.candidate_id));
        await me.Do(ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_SELL, ("id_list_str", string.Join('|', pieces.Select(x => x.candidate_id))));
        Opened += pieces.Count;
        return pieces.Count;
    }

    /// <summary>A special piece comes before all others.</summary>
    async Task<List<MsgUserEquipmentCandidateData>> Found()
    {
        // A waiting special piece blocks the opening with Candidate_Exist. It is worn if better,
        // then sold in either case to clear the way, and the opening is asked for again. Other
        // refusals reach the caller.
        while (true)
            try
            {
                return (await me.Ask<MsgUserExtractEquipmentsResult>(
                    ServerApi.SERVER_API_CHEST_EXTRACT_EQUIPMENT, ("count", _at_once), ("auto_change", false))).extract_equipment_result;
            }
            catch (ResultCodeException e) when (e.code == ResultCode.Candidate_Exist)
            {
                var special = (await me.Ask<MsgUserAllEquipment>(ServerApi.SERVER_API_EQUIPMENT_PULL_ALL)).special_equip!;
                if (IsBetter(special.equip_type, special.basic_attribute, special.extra_attribute)) await me.Do(ServerApi.SERVER_API_EQUIPMENT_SPECIAL_CHANGE);
                await me.Do(ServerApi.SERVER_API_EQUIPMENT_SPECIAL_SELL);
            }
    }

    /// <summary>By fight power, as the arrow on a find says. Then he wears it from now on.</summary>
    bool IsBetter(EquipType slot, string basic, string extra)
    {
        // "1#20|2#5" becomes {1: 20, 2: 5}. An empty extra is dropped by the split, but a property
        // named twice would throw in ToDictionary.
        var piece = $"{basic}|{extra}".Split('|', StringSplitOptions.RemoveEmptyEntries).Select(x => x.Split('#')).ToDictionary(x => (GameProperty)int.Parse(x[0]), x => int.Parse(x[1]));
        // Compares the whole outfit with this slot swapped against the whole outfit as worn. Equal
        // power is not better, so asking twice about one piece gives true, then false.
        if (PowerOf([.. _worn.Where(x => x.Key != slot).Select(x => x.Value), piece]) <= PowerOf(_worn.Values)) return false;
        _worn[slot] = piece;
        Better++;
        return true;

        static float PowerOf(ICollection<Dictionary<GameProperty, int>> pieces) =>
            FightPower.Of(pieces, static (all, property) => all.Sum(x => x.GetValueOrDefault(property)) / (float)GameConst.GetScale(property));
    }

    async Task FollowTheRoad()
    {
        await GrowChest();
        var task = await me.Ask<MsgMainTask>(ServerApi.SERVER_API_MAIN_TASK_INFO_GET);
        // Each claim answers with the next task, so finished ones are claimed in a row. The loop's
        // last clause runs after the reply, so a claim is noted only once it has succeeded.
        for (; task.state == MainTaskState.TASK_FINISH; Claimed.Add(_played)) task = await me.Ask<MsgMainTask>(ServerApi.SERVER_API_MAIN_TASK_REWARD_GET);
        _asked = task.state == MainTaskState.TASK_NORMAL ? MainTaskRow.Get(task.task_id).task_type : default;
        await Help(_asked);
        if (!await me.Act(Titles.IsHeldBack)) return;
        // Keeps the first second at which he was held back through later refusals: held at 5000
        // and raised at 5600 gives 600.
        _held_since ??= _played;
        if (!await Try(ServerApi.SERVER_API_TITLE_UPGRADE)) return;
        HeldBack.Add(_played - _held_since.Value);
        _held_since = null;
    }

    /// <summary>He goes where a task leads him, if his usual round has not been there.</summary>
    async Task Help(MainTaskType type)
    {
        if (_played < _helped_task_at) return;
        // Set before the type is looked at, so a task without an errand here starts the pause too.
        _helped_task_at = _played + SMALL_PAUSE;
        if (type is MainTask_Arena_Fight) await FightInArena();
        else if (type is MainTask_Pass_SkyTower) await ClimbTower();
        else if (type is MainTask_World_Adventure_Pass) await me.March();
        else if (type is MainTask_Refresh_Crop) await Sow();
        else if (type is MainTask_Visit_Neighbor or MainTask_Refresh_Neighbor or MainTask_Collect_Self_Crop
            or MainTask_Farm_Collect_Self_From_Start_Times or MainTask_Has_Elf or MainTask_Upgrade_Farm_Level) await me.Tend();
        else if (type is MainTask_Summon_Partner or MainTask_Partner_Level_Reached or MainTask_Wings_Level_Up or MainTask_Wear_Gem or MainTask_Gem_Interact_Level_Reached
            or MainTask_Gem_Polish_Times or MainTask_Compound_Gem or MainTask_Train_Mount_Times or MainTask_Mount_Level_Reached) await GrowAll();
        else if (type is MainTask_Guild_Request) await Try(ServerApi.SERVER_API_GUILD_RANDOM_JOIN);
        else return;
        Pass(FIGHT);
    }

    /// <summary>Every star that he can pay, every speed-up that he has.</summary>
    async Task GrowChest()
    {
        // Both upgrades are tried on each call. If neither worked and the batch size is known, the
        // chest is left alone.
        if (await Repeat(ServerApi.SERVER_API_CHEST_STAR_UP) + (await Try(ServerApi.SERVER_API_CHEST_LEVEL_UP) ? 1 : 0) == 0 && _at_once > 1) return;
        var chest = await me.Ask<MsgUserChest>(ServerApi.SERVER_API_CHEST_ACCELERATE, ("accelerate_count", 999));
        _at_once = await me.Act(_ => ChestRow.Get(chest.chest_level).delegate_max_count);
    }

    async Task FightStages()
    {
        // Noted before the fights, so the callers come back only after a better find or a new
        // round.
        _better_at_last_fight = Better;
        while (await Try(ServerApi.SERVER_API_ADVENTURE_FIGHT))
        {
            Pass(FIGHT);
            var last = (await me.Ask<MsgAdventureMain>(ServerApi.SERVER_API_ADVENTURE_INFO_GET)).msg_adventure!.last_adventure;
            // Turns a stage id into a running number, ten stages to a chapter: 203 gives (2 - 1) *
            // 10 + 3 = 13. If that is no more than the wins noted so far, the fight was lost. Won
            // therefore needs exactly one entry per stage.
            if ((last / 100 - 1) * 10 + last % 100 <= Won.Count)
            {
                Lost++;
                return;
            }
            Won.Add(_played);
            await Try(ServerApi.SERVER_API_ADVENTURE_CHAPTER_REWARD_GET);
        }
    }
}
