using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using System.Threading.Tasks;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server.Tests;

/// <summary>
/// Comes every day and plays the whole game by the real paths: three hours on his first day, then a visit of 45 minutes each morning
/// and each evening. He watches the videos that bring a try, buys nothing at the till, and is given nothing.
/// </summary>
sealed partial class Regular(Town town, Guest me)
{
    public const int FIRST_DAY = 3 * 3600, LATER_DAY = 2 * VISIT;
    const int VISIT = 2700, MORNING = 8 * 3600, EVENING = 20 * 3600, FIRST_ROUNDS = 300, LATER_ROUNDS = 900;

    /// <summary>Times of play.</summary>
    public static readonly (string Name, int Played)[] Marks =
    [
        ("1 min", 60), ("15 min", 900), ("1 h", 3600), ("3 h", FIRST_DAY), ("3 days", PlayedBy(3)), ("a week", PlayedBy(7)), ("a month", PlayedBy(30)),
    ];

    /// <summary>What diamonds buy is no income.</summary>
    const string BOUGHT = "bought";

    /// <summary>Given once to welcome him, on top of what a day brings.</summary>
    static readonly string[] _gifts = ["opening gifts", "codes", "seven-day gift", "trail"];

    /// <summary>Each line says for one errand what it has brought and cost of a currency.</summary>
    readonly Dictionary<(string Errand, MoneyType Money), (long Gained, long Spent)> _books = [];
    readonly HashSet<FunctionType> _open = [];
    readonly HashSet<string> _done_today = [];
    int _played, _visit_ends = FIRST_DAY, _next_round;

    public int Day { get; private set; } = 1;

    /// <summary>Seconds of today in which he had nothing to do but wait.</summary>
    public int Idle { get; private set; }

    public IReadOnlyDictionary<(string Errand, MoneyType Money), (long Gained, long Spent)> Books => _books;

    /// <summary>How long he has played after so many days.</summary>
    public static int PlayedBy(int days) => FIRST_DAY + (days - 1) * LATER_DAY;

    public Task PlayDays(int days) => PlayUntil(PlayedBy(days));

    public async Task PlayUntil(int played)
    {
        if (_played == 0) await OpenBooks();
        while (_played < played)
        {
            if (_played >= _visit_ends) await ComeBack();
            var begun = _played;
            await On("chests", OpenSome);
            await On("main road", FollowTheRoad);
            if (_played >= _next_round) await GoRound();
            if (Better > _better_at_last_fight) await On("stages", FightStages);
            if (_played == begun) Wait();
        }
    }

    /// <summary>Does only what his tasks ask for: he fetches no gift, and begins no other fight.</summary>
    public async Task FollowTasks(int until)
    {
        if (_played == 0) await OpenBooks();
        while (_played < until)
        {
            var begun = _played;
            await LookAround();
            await OpenSome();
            await FollowTheRoad();
            if (_asked == MainTaskType.MainTask_Adventure_Pass && Better > _better_at_last_fight) await FightStages();
            if (_played == begun) Wait();
        }
    }

    void Wait()
    {
        const int WAIT = 30;
        Pass(WAIT);
        Idle += WAIT;
    }

    async Task LookAround() => _open.UnionWith(await me.Act(player => Enum.GetValues<FunctionType>().Where(player.Has).ToList()));

    /// <summary>He looks after everything once, and tries the road with whatever that has brought.</summary>
    async Task GoRound()
    {
        _next_round = _played + (Day == 1 ? FIRST_ROUNDS : LATER_ROUNDS);
        await LookAround();
        await CollectGifts();
        await GoOut();
        await LookAtHome();
        await MeetOthers();
        await On(BOUGHT, SpendDiamonds);
        await On("growing", GrowAll);
        await ClaimTasks();
        _better_at_last_fight = -1;
    }

    /// <summary>After the first day in the morning and in the evening.</summary>
    async Task ComeBack()
    {
        var second = await me.Act(_ => Clock.Now - Period.Today.Start);
        var wait = second < MORNING ? MORNING - second : second < EVENING && Day > 1 ? EVENING - second : Clock.DAY + MORNING - second;
        if (second + wait >= Clock.DAY) (Day, Idle) = (Day + 1, 0);
        if (second + wait >= Clock.DAY) _done_today.Clear();
        town.Clock.Advance(wait);
        await me.Login(4);
        (_visit_ends, _next_round) = (_visit_ends + VISIT, 0);
    }

    void Pass(int seconds)
    {
        town.Clock.Advance(seconds);
        _played += seconds;
    }

    bool Has(FunctionType function) => _open.Contains(function);

    /// <summary>True once a day, from when the function is open.</summary>
    bool IsDue(FunctionType function, string errand = "") => Has(function) && _done_today.Add(function + errand);

    async Task<bool> Try(string path, params (string, object)[] fields) => await me.Do(path, fields) == ResultCode.Success;

    /// <summary>Until it is refused.</summary>
    async Task<int> Repeat(string path, params (string, object)[] fields)
    {
        var times = 0;
        while (await Try(path, fields)) times++;
        return times;
    }

    /// <summary>Runs an errand and books what it has changed in his purse.</summary>
    async Task On(string errand, Func<Task> work)
    {
        await work();
        foreach (var (type, gained, spent) in await me.Act(_ => Running.Now.Data.All("DELETE FROM purse_log RETURNING type, gained, spent",
            x => (Type: (MoneyType)x.GetInt32(0), Gained: x.GetInt64(1), Spent: x.GetInt64(2)))))
        {
            var line = _books.GetValueOrDefault((errand, type));
            _books[(errand, type)] = (line.Gained + gained, line.Spent + spent);
        }
    }

    /// <summary>How many of each kind of item he was given, boxes and all.</summary>
    public Dictionary<ThingType, long> Given { get; } = [];

    /// <summary>The database notes every change of his purse, for as long as this server runs, and each feature what it takes for him.</summary>
    Task OpenBooks() => me.Act(player =>
    {
        foreach (var kind in Enum.GetValues<ThingType>())
            if (Hooks.Find<TakesAttribute>(kind) is { Call: var take } feature)
                typeof(HookAttribute<Action<Player, int, long>>).GetProperty("Call", BindingFlags.Instance | BindingFlags.NonPublic)!.SetValue(feature, (Player taker, int id, long count) =>
                {
                    if (taker.Uid == player.Uid) Given[kind] = Given.GetValueOrDefault(kind) + count;
                    take(taker, id, count);
                });
        var data = Running.Now.Data;
        data.Run("CREATE TEMP TABLE purse_log (type INTEGER PRIMARY KEY, gained INTEGER NOT NULL, spent INTEGER NOT NULL)");
        foreach (var (change, before) in new[] { ("INSERT", "0"), ("UPDATE", "old.count") }) data.Run($"""
            CREATE TEMP TRIGGER purse_{change} AFTER {change} ON main.moneys WHEN new.uid = {player.Uid} BEGIN
                INSERT INTO purse_log VALUES (new.type, max(0, new.count - {before}), max(0, {before} - new.count))
                ON CONFLICT DO UPDATE SET gained = gained + excluded.gained, spent = spent + excluded.spent; END
            """);
    });
}
