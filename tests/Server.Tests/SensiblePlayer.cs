using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server.Tests;

/// <summary>
/// Plays on the real server: three hours on the first day, one and a half on each later one. He wears what is better, fights until he
/// loses whenever he has got stronger, takes every prize, task and title, and walks the Seven-Day Trail. He opens as many chests as the
/// whole game is meant to bring him; those that he lacks are given to him.
/// </summary>
sealed class SensiblePlayer(Town town, Guest me)
{
    public const int FIRST_DAY = 3 * 3600, LATER_DAY = 5400;
    const int DAY = 86400, GIFT = 50, STEP = 3, FIGHT_SECONDS = 15, FIRST_GEM_TASK = 108162, DAYS_BEFORE_GEMS = 4;

    [Table("cfg_chest")]
    sealed class BatchRow : Row<BatchRow>
    {
        [Col(4)] public int delegate_max_count { get; set; }
    }

    [Table("cfg_main_task")]
    sealed class CursorRow : Row<CursorRow>
    {
        [Col(7)] public string function_cursor { get; set; } = "";
    }

    /// <summary>After so many seconds of play he has opened so many chests.</summary>
    public static readonly (string Name, int Played, int Chests)[] Marks =
    [
        ("1 min", 60, 16), ("15 min", 900, 250), ("1 h", 3600, 2200), ("3 h", FIRST_DAY, 3100),
        ("3 days", FIRST_DAY + 2 * LATER_DAY, 8200), ("a week", FIRST_DAY + 6 * LATER_DAY, 19500), ("a month", FIRST_DAY + 29 * LATER_DAY, 88000),
    ];

    static readonly FunctionType[] _played_himself =
    [
        FunctionType.NONE, FunctionType.MAIN_CHEST, FunctionType.MAIN_CHEST_LEVEL, FunctionType.CHEST_DELEGATE, FunctionType.TITLE,
        FunctionType.ADVENTURE, FunctionType.GEM, FunctionType.BATTLE_PASS, FunctionType.FUNC_PREVIEW, FunctionType.SEVEN_DAY_TASK,
    ];

    readonly Dictionary<EquipType, long> _worn = [];
    int _at_once = 1, _played, _day_ends = FIRST_DAY, _better_at_last_fight, _tracks_due;
    int? _held_since;

    public int Opened { get; private set; }
    public int Given { get; private set; }
    public int Better { get; private set; }
    public int Lost { get; private set; }

    /// <summary>The second of play at which each stage was won.</summary>
    public List<int> Won { get; } = [];

    /// <summary>The second of play at which each main task was claimed.</summary>
    public List<int> Claimed { get; } = [];

    /// <summary>For each title that he has taken, the seconds that he stood at the limit before it.</summary>
    public List<int> HeldBack { get; } = [];

    /// <summary>For each of his days, the tasks of the trail that were open to him and not done when he left.</summary>
    public List<int[]> TrailLeft { get; } = [];

    public bool HasTrailPrize { get; private set; }

    /// <summary>His age after so many seconds of play.</summary>
    public static double Days(int played) => played <= FIRST_DAY ? (double)played / DAY : 1 + (played - FIRST_DAY) / LATER_DAY;

    public async Task PlayUntil((string Name, int Played, int Chests) mark)
    {
        var (begun, had) = (_played, Opened);
        for (var turn = 0; _played < mark.Played; turn++)
        {
            await Pass(STEP);
            if (Opened < had + (long)(mark.Chests - had) * (_played - begun) / (mark.Played - begun)) await Open();
            if (turn % 3 == 2) await FollowTasks();
            if (turn % 10 != 9) continue;
            await Grow();
            if (Better > _better_at_last_fight) await Fight();
        }
    }

    async Task Pass(int seconds)
    {
        town.Clock.Advance(seconds);
        if ((_played += seconds) <= _day_ends) return;
        await me.Do(ServerApi.SERVER_API_AFK_REWARD_GET);
        await WalkTrail();
        _day_ends += LATER_DAY;
        // he looks in once between two days, so the basket never runs over
        for (var half = 0; half < 2; half++)
        {
            town.Clock.Advance((DAY - LATER_DAY) / 2);
            await me.Do(ServerApi.SERVER_API_AFK_REWARD_GET);
        }
    }

    async Task Open()
    {
        if (await me.Money(MoneyType.Box) < _at_once) await me.Do(ServerApi.SERVER_API_AFK_REWARD_GET);
        if (await me.Money(MoneyType.Box) < _at_once)
        {
            await me.Do(ServerApi.SERVER_API_DEV_TEST_ADD_THING, ("things", $"1#{(int)MoneyType.Box}#{GIFT}"), ("reason", ReasonId.GM));
            Given += GIFT;
        }
        await me.Do(ServerApi.SERVER_API_EQUIPMENT_SPECIAL_SELL); // gifts would wait for ever
        var found = await me.Ask<MsgUserExtractEquipmentsResult>(ServerApi.SERVER_API_CHEST_EXTRACT_EQUIPMENT, ("count", _at_once), ("auto_change", false));
        var pieces = found.extract_equipment_result;
        foreach (var piece in pieces.Where(x => Worth(x.basic_attribute) > _worn.GetValueOrDefault(x.equip_type)))
        {
            _worn[piece.equip_type] = Worth(piece.basic_attribute);
            Better++;
            await me.Do(ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_CHANGE, ("candidate_id", piece.candidate_id));
        }
        await me.Do(ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_SELL, ("id_list_str", string.Join('|', pieces.Select(x => x.candidate_id))));
        Opened += pieces.Count;
    }

    async Task FollowTasks()
    {
        var task = await me.Ask<MsgMainTask>(ServerApi.SERVER_API_MAIN_TASK_INFO_GET);
        for (; task.state == MainTaskState.TASK_FINISH; Claimed.Add(_played)) task = await me.Ask<MsgMainTask>(ServerApi.SERVER_API_MAIN_TASK_REWARD_GET);
        if (task.task_id == FIRST_GEM_TASK) await UseGemGift();
        // a task of another track counts as done once that track is open
        var track = Enum.Parse<FunctionType>(CursorRow.Get(task.task_id).function_cursor);
        if (!_played_himself.Contains(track) && await me.Act(x => x.Has(track))) await me.Act(MainTasks.Grant);
        if (!await me.Act(Titles.IsHeldBack)) return;
        _held_since ??= _played;
        if (await me.Do(ServerApi.SERVER_API_TITLE_UPGRADE) != ResultCode.Success) return;
        HeldBack.Add(_played - _held_since.Value);
        _held_since = null;
    }

    async Task WalkTrail()
    {
        var trail = await me.Ask<MsgSevenDayTask>(ServerApi.SERVER_API_SEVEN_DAY_TASK_BASE_INFO);
        if (trail.finish == 1) return;
        foreach (var task in trail.task_info.Where(x => x.state == SevenDayTaskState.COMPLETE))
            await me.Do(ServerApi.SERVER_API_SEVEN_DAY_TASK_GET_REWARD, ("task_id", task.id));
        TrailLeft.Add([.. trail.task_info.Where(x => x.state == SevenDayTaskState.UNCOMPLETE && TrailTaskRow.Get(x.id).day <= trail.now_day).Select(x => x.id)]);
        HasTrailPrize = await me.Do(ServerApi.SERVER_API_SEVEN_DAY_TASK_GET_FINAL_REWARD) == ResultCode.Success;
    }

    /// <summary>All that the four tasks about gems ask for.</summary>
    async Task UseGemGift()
    {
        if (await me.Do(ServerApi.SERVER_API_GEM_COMPOUND, ("gem_id", 101), ("compound_count", 1)) != ResultCode.Success) return;
        foreach (var (gem, pos) in new[] { (102, 1), (301, 2) }) await me.Do(ServerApi.SERVER_API_GEM_CHANGE, ("is_wear", 1), ("gem_id", gem), ("pos", pos));
        for (var i = 0; i < 3; i++) await me.Do(ServerApi.SERVER_API_GEM_POLISH, ("stone_type", 1), ("polish_type", (int)GamPolishType.FREE));
    }

    /// <summary>Every star that he can pay, every clock that he has.</summary>
    async Task Grow()
    {
        while (await me.Do(ServerApi.SERVER_API_CHEST_STAR_UP) == ResultCode.Success)
        {
        }
        await me.Do(ServerApi.SERVER_API_CHEST_LEVEL_UP);
        var chest = await me.Ask<MsgUserChest>(ServerApi.SERVER_API_CHEST_ACCELERATE, ("accelerate_count", 99));
        _at_once = BatchRow.Get(chest.chest_level).delegate_max_count;
    }

    /// <summary>
    /// Now and then all that he does not play himself is put where a player of his age has it. So are his gems once the trail asks for
    /// more of them: their stones come from modes that he does not play.
    /// </summary>
    async Task RaiseTracks()
    {
        if (_played < _tracks_due) return;
        _tracks_due = _played * 5 / 4;
        var days = Days(_played);
        await me.Act(x => Growing.To(x, new(days), [.. _played_himself.Where(y => y != FunctionType.GEM || days < DAYS_BEFORE_GEMS)]));
    }

    async Task Fight()
    {
        _better_at_last_fight = Better;
        await RaiseTracks();
        while (await me.Do(ServerApi.SERVER_API_ADVENTURE_FIGHT) == ResultCode.Success)
        {
            await Pass(FIGHT_SECONDS);
            var last = (await me.Ask<MsgAdventureMain>(ServerApi.SERVER_API_ADVENTURE_INFO_GET)).msg_adventure!.last_adventure;
            if ((last / 100 - 1) * 10 + last % 100 <= Won.Count)
            {
                Lost++;
                return;
            }
            Won.Add(_played);
            await me.Do(ServerApi.SERVER_API_ADVENTURE_CHAPTER_REWARD_GET);
        }
    }

    static long Worth(string basic)
    {
        var value = basic.Split('|').Select(x => x.Split('#')).ToDictionary(x => int.Parse(x[0]), x => int.Parse(x[1]));
        return 16 * value[1] + (long)(0.6f * value[2]) + 4 * value[3] + 24 * value[4];
    }
}
