using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using Corvel;
using Engine;
using Engine.Headless;
using Server;
using ServerCommon;
using Vantrel;

namespace Play.Tests;

/// <summary>
/// Taps, drags and types without a thought, while the net, the clock and the machine let him down. Every second one is rich, every third
/// reads German, every fourth leads a guild; half their phones are short. The same seed plays the same game, so a fault comes again.
/// </summary>
sealed class Monkey : IDisposable
{
    const float FRAME = 1 / 30f;
    const int TRAIL = 60, WALK = 30;

    /// <summary>Places that real taps lead to.</summary>
    static readonly Stop[] _places = [.. Tour.Stops.Where(x => x.Open is null)];

    /// <summary>Days. A newcomer has his lessons.</summary>
    static readonly double[] _ages = [30, 60, 30, 2, 0.1, 90, 7, 30, 2, 0];
    static readonly int[] _heights = [1440, 1280];
    static readonly string[] _texts = ["", "0", "-1", "7", "99999999999999999999", "Rose", "<size=999>x", "\u202Eabc", "🍄🍄🍄", new('W', 300)];

    readonly string _folder = Directory.CreateTempSubdirectory("sprigchest-monkey-").FullName;
    readonly ManualTime _time;
    readonly Queue<string> _trail = [];
    readonly List<string> _since_rest = [];
    readonly Dictionary<string, int> _taps = [];
    readonly Random _dice;
    readonly BadNet _net;
    readonly int _seed;
    Game _game = null!;
    int _step, _touches;
    /// <summary>On top a frame ago.</summary>
    Type? _top;
    /// <summary>The last dialog that has closed there.</summary>
    (Type? Dialog, int Touches, DateTimeOffset Time) _left;

    public Monkey(int seed)
    {
        _seed = seed;
        _dice = new(seed);
        _time = new(new DateTimeOffset(2026, 5, 4, 9, 0, 0, TimeSpan.Zero).AddDays(seed % 28)); // each event has its week
        _net = new(seed, Note, () => _game.Screen.Settle());
        Start();
        _game.OnServer(player =>
        {
            if (seed % 2 == 0)
                foreach (var money in Enum.GetValues<MoneyType>().Where(x => x > 0)) player.TopUp(money, 1e5);
            if (seed % 4 != 1) return;
            Guild.Of(player)?.Release(player, "GUILD_MSG_DISMISSED");
            Guild.Found(player.Entry_Id, "Monkeys", 1, "Bananas").Admit(player, GuildRole.CHAIRMAN);
        });
        if (seed % 3 == 0) Lang.ChangeLangType(LanguageType.DE);
        Restart();
    }

    /// <summary>Answers that were lost, late or refused.</summary>
    public int Mishaps => _net.Mishaps;

    /// <summary>The names of all that have been open.</summary>
    public HashSet<string> Dialogs { get; } = [];

    /// <summary>Megabytes of objects at each rest.</summary>
    public List<long> Heap { get; } = [];

    public void Play(int steps) => Tell(() =>
    {
        for (_step = 1; _step <= steps; _step++)
        {
            if (_step % WALK == 0) Walk();
            else if (_dice.Next(100) == 0) Upset();
            else Act();
            if (PlatformHelper.Leaving != Leave.No) Restart();
            Dialogs.Add(PopUpManager.Instance.GetTopPopDialogName());
            if (_game.Unexpected.FirstOrDefault() is { } line) throw new InvalidOperationException(line);
            if (_step % 500 == 0 || _step == steps) Rest();
        }
    });

    /// <summary>A fault comes with what he did before.</summary>
    void Tell(Action play)
    {
        try
        {
            play();
        }
        catch (Exception e)
        {
            throw new InvalidOperationException($"Seed {_seed}, step {_step}: {e.Message}\n{string.Join('\n', _trail)}", e);
        }
    }

    /// <summary>For ten minutes the server refuses all, or stays silent; he taps on for two of them. How often it was asked in each, and what most.</summary>
    public List<(int Times, string Most)> PlayAlone(bool silent)
    {
        var minutes = new List<(int, string)>();
        Tell(() =>
        {
            _net.Outage = silent ? Outage.Silence : Outage.Refusal;
            for (var minute = 0; minute < 10; minute++)
            {
                _net.Count();
                for (var end = _time.GetUtcNow().AddMinutes(1); _time.GetUtcNow() < end;)
                    if (minute < 2) Act();
                    else Run(1);
                minutes.Add((_net.Asked, $"{_net.Busiest.Key} {_net.Busiest.Value}"));
            }
            _net.Outage = Outage.None;
            if (PlatformHelper.Leaving != Leave.No) Restart();
            Rest();
        });
        return minutes;
    }

    public void Dispose()
    {
        try
        {
            _game.Dispose();
        }
        catch (InvalidOperationException)
        {
            // told already
        }
        Directory.Delete(_folder, true);
    }

    void Start()
    {
        _net.On = false;
        _game = new Game(_folder, _time, _net.Answer, grown: _ages[_seed % _ages.Length], refusing: _net.Refuses).Expect("No font shows");
        Device.SetScreen(720, _heights[_seed / 2 % _heights.Length]);
        Pupils.TakeLessons = _ages[_seed % _ages.Length] < 1;
        GameRunner.Begin();
        Arrive();
        _net.On = true;
    }

    /// <summary>What went wrong on the way is told in a dialog, and wants a tap.</summary>
    void Arrive()
    {
        for (var i = 0; !Until(() => UITemplate.Standing<MainUIScene>()?.IsShow() == true, 5); i++)
        {
            if (i == 40) throw new InvalidOperationException($"The main scene does not come; {Sight()}. {string.Join('\n', _game.Said.TakeLast(8))}");
            if (i == 10) _net.On = false;
            if (PopUpManager.Instance.IsAnyDialogDisplaying() && Pick() is { } place) Tap(place);
            if (PlatformHelper.Leaving == Leave.No) continue;
            Restart();
            return;
        }
        SevenDaysGiftManager.Instance.Has_Greeted = true;
        Run(1);
    }

    string Sight() => $"{PopUpManager.Instance.GetTopPopDialogName()} is on top, a tap in the middle would go to {UiTouch.ClickTarget(new(360, 720))?.Path}, one in the corner to {UiTouch.ClickTarget(new(7, 1430))?.Path}";

    void Restart()
    {
        Note("the program starts again");
        _net.Release();
        _game.Dispose();
        Start();
    }

    /// <summary>One thing that a hand can do.</summary>
    void Act()
    {
        var screen = _game.Screen;
        switch (_dice.Next(100))
        {
            case < 78:
                if (Pick() is not { } place) break;
                if (UiTouch.ClickTarget(place)?.Get<Price>() is { } price && _dice.Next(2) == 0) Hurry(place, price);
                else Tap(place);
                if (_dice.Next(12) == 0) Tap(place);
                if (UiTouch.Selected?.Get<TextInput>() is not null) Type();
                break;
            case < 82:
                Note("tap anywhere");
                Tap(Anywhere());
                break;
            case < 91:
                var (from, to) = (Pick() ?? Anywhere(), Anywhere());
                Note($"drag from {from} to {to}");
                _touches++;
                screen.Press(from);
                Run(FRAME);
                for (var i = 1; i <= 5; i++)
                {
                    screen.Move(Vector2.Lerp(from, to, i / 5f));
                    Run(FRAME);
                }
                _touches++;
                screen.Release();
                break;
            case < 93:
                Note("wheel");
                screen.Platform.Next.Wheel = _dice.Next(-5, 6);
                break;
            default:
                Escape();
                break;
        }
        Run(_dice.Next(10) == 0 ? 3 : 0.3f * _dice.NextSingle());
    }

    /// <summary>Eight taps in two seconds pay at most the diamonds that the first one saw.</summary>
    void Hurry(Vector2 place, Price price)
    {
        var (hero, seen, held) = (User.Instance.Uid, price.Diamonds, Diamonds());
        Note($"tap on, for {seen} diamonds");
        for (var i = 0; i < 8; i++)
        {
            Tap(place);
            Run(0.2f);
        }
        if (hero != User.Instance.Uid) return; // on his way to another server
        if (held - Diamonds() is var spent && spent > seen) throw new InvalidOperationException($"Quick taps have cost {spent} diamonds");

        long Diamonds() => _game.OnServer(player => player.Money(MoneyType.Diamond));
    }

    void Escape()
    {
        Note("Escape");
        _touches++;
        _game.Screen.Press(Key.Escape);
        Run(FRAME);
    }

    void Tap(Vector2 at)
    {
        _game.Screen.Press(at);
        Run(FRAME);
        _touches++;
        _game.Screen.Release();
        Run(FRAME);
    }

    void Type()
    {
        var text = _texts[_dice.Next(_texts.Length)];
        Note($"type {text}");
        _game.Screen.Type(text);
        Run(FRAME);
        _touches++;
        if (_dice.Next(2) == 0) _game.Screen.Press(Key.Enter);
        Run(FRAME);
        UiTouch.Selected = null;
    }

    Vector2 Anywhere() => new(_dice.Next(Device.ScreenWidth), _dice.Next(Device.ScreenHeight));

    /// <summary>Of a few things that take a tap the one that had the fewest.</summary>
    Vector2? Pick()
    {
        var drawn = _game.Screen.Drawn;
        (Vector2 At, string Name, int Taps)? best = null;
        for (var i = 0; i < 12 && drawn.Count > 0; i++)
        {
            var thing = drawn[_dice.Next(drawn.Count)];
            if (thing.Transform is not RectTransform) continue;
            var at = HeadlessApp.MiddleOf(thing);
            if (at.X < 0 || at.X > Device.ScreenWidth || at.Y < 0 || at.Y > Device.ScreenHeight || UiTouch.ClickTarget(at) is not { } target || UiTouch.FillsScreen(target)) continue;
            var name = NameOf(target);
            var taps = _taps.GetValueOrDefault(name);
            if (best is null || taps < best.Value.Taps) best = (at, name, taps);
        }
        if (best is not { } found) return null;
        _taps[found.Name] = found.Taps + 1;
        Note($"tap {found.Name}");
        return found.At;
    }

    /// <summary>With its dialog or page, and without numbers: the cells of a list are one.</summary>
    static string NameOf(GameObject target)
    {
        var path = target.Path.Split('/');
        return string.Join('/', path.Where(x => x.EndsWith("Dialog") || x.EndsWith("Tpl") || x.EndsWith("Scene") || x == path[^1])).TrimEnd([.. "0123456789"]);
    }

    /// <summary>Blind taps seldom find the places deep in the game, so now and then he is led to one.</summary>
    void Walk()
    {
        if (!Settle()) return;
        var place = _places[(_seed * 41 + _step / WALK) % _places.Length];
        Note($"walk to {place.Name}");
        try
        {
            var tour = new Tour(_game.Screen.Platform.Next, Run, _time.Advance);
            tour.GoHome();
            tour.Go(place);
        }
        catch (InvalidOperationException e)
        {
            Note(e.Message); // not for this hero, or not today
        }
        _net.On = true;
    }

    /// <summary>What happens to a player from outside.</summary>
    void Upset()
    {
        _touches++;
        switch (_dice.Next(15))
        {
            case 0: Pass("midnight", 1); break;
            case 1: Pass("Monday", 1 + (7 - (int)_time.GetUtcNow().DayOfWeek) % 7); break;
            case 2: Pass("the end of a festival", 14); break;
            case 3:
                Note("away for a while");
                GameRunner.Instance!.OnFocus(false);
                _time.Advance(_dice.Next(1200));
                GameRunner.Instance.OnFocus(true);
                Run(1);
                Arrive();
                break;
            case 4:
                Note("the server starts again");
                _net.Release();
                _game.RestartServer(() => Run(_dice.Next(8)));
                break;
            case 5:
                Note("the game starts again");
                PlatformHelper.RestartGame();
                Run(1);
                Arrive();
                break;
            case 6: Restart(); break;
            case 7:
                Note("the net gets worse, or better");
                _net.Share = 35 - _net.Share;
                break;
            case 8 or 9: Visit(); break;
            case 10:
                var moved = _dice.Next(-7200, 7200);
                Note($"the machine's clock is moved by {moved} seconds");
                _time.Set(moved);
                break;
            case 11 when UITemplate.Standing<MainUIScene>()?.IsShow() == true:
                Note("the push channel breaks while a gift comes");
                _game.OnServer(player => player.Give([Server.Thing.Of(MoneyType.Coin, 1000), new(ThingType.EXP, 0, 50)], ReasonId.NONE));
                NotifyService.Instance.Connect();
                break;
            case 12: LookAway(); break;
            default:
                var links = GameUiNavigationConfig.Manager.ConfigMap;
                var link = links.GetAt(_dice.Next(links.Count)).Key;
                Note($"link {link}");
                _top = null; // it may lead back to where he is
                UINavigationManager.Instance.Navigation(link, true);
                break;
        }
    }

    /// <summary>Chests open by themselves while he is on another page. What they have found must not wait for ever when he is back.</summary>
    void LookAway()
    {
        if (UITemplate.Standing<MainUIScene>() is not { } scene || !scene.IsShow()) return;
        Note("another page while chests open");
        var chest = UserChestManager.Instance;
        PopUpManager.Instance.RemoveAllPopUp();
        chest.StartDelegate(1, false, false, false, false, false, 0, 0, false, false, 1, false);
        scene.ShowPage(FunctionType.HOME);
        Run(_dice.Next(12));
        _net.On = false;
        _net.Release();
        PopUpManager.Instance.RemoveAllPopUp(); // below a dialog no page turns
        scene.ShowPage(FunctionType.HERO);
        if (!Until(() => !chest.Is_Auto_Openning || !chest.Delegate_Candidate_Up_To_Standard || PopUpManager.Instance.IsAnyDialogDisplaying() || Inspection.Lesson is not null, 20))
            throw new InvalidOperationException($"The chest waits for ever: {UserEquipmentManager.Instance.GetNowDefaultCandidateEquipment()?.Quality}, {UserMoneyManager.Instance.GetMoney(MoneyType.Box)} left, {Sight()}");
        _net.On = true;
    }

    /// <summary>Before somebody takes him by the hand, whom the net lets pass. False while the game loads: the last answers may have begun it anew.</summary>
    bool Settle()
    {
        _net.On = false;
        _net.Release();
        Run(1);
        _net.On = UITemplate.Standing<MainUIScene>()?.IsShow() != true;
        return !_net.On;
    }

    /// <summary>Somebody takes him by the hand: alone he hardly finds the deeper dialogs. Some ways are closed to him.</summary>
    void Visit()
    {
        if (!Settle()) return;
        var stops = Tour.Stops.Where(x => x.Open is null).ToList();
        var stop = stops[_dice.Next(stops.Count)];
        Note($"visit {stop.Name}");
        var tour = new Tour(_game.Screen.Platform.Next, Run, x => _time.Advance(x));
        tour.GoHome();
        Run(1);
        tour.Inspect(stop);
        _net.On = true;
    }

    /// <summary>A few seconds before, so that it comes while something is open.</summary>
    void Pass(string what, int days)
    {
        Note($"soon comes {what}");
        var now = _time.GetUtcNow();
        _time.Advance((now.Date.AddDays(days) - now.DateTime).TotalSeconds - 2);
        Run(FRAME);
    }

    /// <summary>When all is quiet, every screen can be left, nothing keeps the taps, no request repeats, and client and server agree.</summary>
    void Rest()
    {
        Note("rest");
        _net.On = false;
        _net.Release();
        UserChestManager.Instance.StopDelegate();
        var tries = 0;
        while (Until(() => !IsFree(), 3) || !ScreenGate.Instance.IsFree && Until(() => !IsFree(), 10)) // a cheer holds back what comes next
        {
            if (++tries > 200) throw new InvalidOperationException($"No way out: {Sight()}");
            if (Inspection.Lesson is { } lesson) Tap(HeadlessApp.MiddleOf(lesson.c_button_dummy.GameObject));
            else if (!PopUpManager.Instance.IsAnyDialogDisplaying() && UITemplate.Standing<MainUIScene>() is { } scene && scene.IsShow()) scene.ShowPage(FunctionType.HERO);
            else if (tries % 4 != 0) Escape(); // some want an answer
            else if (Pick() is { } place) Tap(place);
            Run(tries < 50 ? 0.7f : 3);
        }
        if (!Until(() => !NetWaitingUI.Instance!.Is_Up, 10)) throw new InvalidOperationException("The game waits for an answer that nobody owes");
        // one is that of the present page, and the flying gift may have been pushed before another
        if (!Until(() => FreeTabs() >= 3, 5)) throw new InvalidOperationException($"Something lies over the tabs: {string.Join(", ", Tabs.Select(x => UiTouch.ClickTarget(HeadlessApp.MiddleOf(x.GameObject))?.Path))}");
        _net.Count();
        Run(30);
        if (_net.Busiest is { Value: > 10 } busy) throw new InvalidOperationException($"{busy.Key} is asked {busy.Value} times in half a minute of rest");
        // what was lost may be asked again once a minute
        string? difference = null;
        if (!Until(() => (difference = Difference()) is null, 150, every: 5)) throw new InvalidOperationException($"{difference}\n{string.Join('\n', _since_rest)}");
        Heap.Add(GC.GetTotalMemory(forceFullCollection: true) >> 20);
        _since_rest.Clear();
        _net.On = true;
    }

    /// <summary>On the hero page with nothing above it: only there new functions are announced, and count from then on.</summary>
    static bool IsFree() => !PopUpManager.Instance.IsAnyDialogDisplaying() && Inspection.Lesson is null && UITemplate.Standing<MainUIScene>() is { } scene && scene.IsShow() && scene.IsShowPage(FunctionType.HERO);

    static IEnumerable<Transform> Tabs => new[] { "home", "fb", "hero", "pk", "guild" }.Select(x => Game.Element(MainUIScene.Instance!, $"MainToggle_{x}"));

    static int FreeTabs() => Tabs.Count(x => UiTouch.ClickTarget(HeadlessApp.MiddleOf(x.GameObject))?.Transform.IsBelow(x) == true);

    /// <summary>Between what the client shows and what the server has.</summary>
    string? Difference()
    {
        if (User.Instance.Property_Manager is not { Is_Initialized: true } hero) return "The hero's properties do not come";
        // whether a claim was paid is asked at the next tap
        if (_game.OnServer(player => player.Deeds.Total(Deed.MainTask)) is var task && task != MainTaskManager.Instance.Task_Id && MainTaskManager.Instance.State != MainTaskState.TASK_FINISH)
            return $"The client shows the main task {MainTaskManager.Instance.Task_Id}, the server has {task}";
        var (moneys, strength) = _game.OnServer(player => (Enum.GetValues<MoneyType>().Where(x => x > 0).ToDictionary(x => x, player.Money), Strength.Of(player)));
        foreach (var (type, count) in moneys)
            if (UserMoneyManager.Instance.GetMoney(type) is var shown && shown != count) return $"The client shows {shown} {type}, the server has {count}";
        if (FightPowerUtil.CalcFightPower(hero) is var seen && seen == strength.Fight_Power) return null;
        var wrong = from system in Enum.GetValues<PropertyAddSystem>()
                    from property in Enum.GetValues<GameProperty>()
                    where GameConst.GetScale(property) == 1 && property is >= GameProperty.SPEED and <= GameProperty.DEFENSE
                    let pair = (hero.GetAddSystemProperty(system, property), strength.ShareOf(system)[property])
                    where pair.Item1 != pair.Item2 && system != PropertyAddSystem.FishTech
                    select $"{system} {property} {pair}";
        var rates = from property in Enum.GetValues<GameProperty>()
                    let pair = GameConst.GetScale(property) == 1 ? (hero.GetBasePropertyAddPercent(property), strength.AddPercent(property)) : (hero.GetExtraProperty(property), strength.GetProperty(property))
                    where pair.Item1 != pair.Item2
                    select $"{property} {pair}";
        return $"The client shows a fight power of {seen}, the server has {strength.Fight_Power}: {string.Join(", ", wrong.Concat(rates))}";
    }

    bool Until(Func<bool> test, float limit, float every = FRAME)
    {
        for (var left = limit; left > 0 && !test(); left -= every) Run(every);
        return test();
    }

    void Run(float seconds)
    {
        for (var left = seconds; left > 0.001f; left -= FRAME)
        {
            _time.Advance(FRAME);
            _net.Pass(FRAME);
            _game.Screen.Step(FRAME, draws: false);
            WatchDialogs();
        }
        _game.Screen.Step(0.0001f); // the next touch goes by what was drawn last
        WatchDialogs();
    }

    void WatchDialogs()
    {
        if (_top is not null && !PopUpManager.Instance.IsShow(_top)) _left = (_top, _touches, _time.GetUtcNow());
        _top = PopUpManager.Instance.TopDialog?.GetType();
        ClientEventManager.Instance.Attach(ClientEventDef.ADD_POP_UP_DIALOG, OnOpened); // a restart forgets it
    }

    /// <summary>What was closed stays closed, unless he touches something. While he is led, others touch.</summary>
    void OnOpened(object? opened)
    {
        var dialog = opened!.GetType();
        if (!_net.On || UiTouch.IsActing || IsNews(opened)) return;
        if (dialog == _top || dialog == _left.Dialog && _left.Touches == _touches && _time.GetUtcNow() - _left.Time < TimeSpan.FromSeconds(1))
            Log.Write(LogKind.Error, $"{dialog.Name} opens again by itself");
    }

    /// <summary>What he has been given: one may follow another.</summary>
    static bool IsNews(object dialog) => dialog is CommonAwardItemUIDialog or CommonAwardItemAutoUIDialog or CommonFunctionOpenUIDialog or GetEquipmentUIDialog
        or PartnerSummonResultUIDialog or RelicSummonResultUIDialog;

    void Note(string what)
    {
        lock (_trail)
        {
            if (what.Contains("/api/")) _since_rest.Add($"{_step} {what}");
            if (_trail.Count == TRAIL) _trail.Dequeue();
            _trail.Enqueue($"{_step} {what}");
        }
    }

    enum Outage { None, Refusal, Silence }

    /// <summary>Loses, delays and refuses some answers.</summary>
    sealed class BadNet(int seed, Action<string> note, Action settle)
    {
        readonly Lock _door = new();
        readonly Dictionary<string, int> _asked = [];
        readonly Dictionary<string, int> _counted = [];
        readonly List<(float Left, TaskCompletionSource Gate)> _held = [];
        int _happened;

        public volatile bool On;

        /// <summary>So many of a hundred answers get lost; as many are delayed, and refused.</summary>
        public volatile int Share = 5;

        public volatile Outage Outage;

        public int Mishaps => _happened;

        public int Asked
        {
            get { lock (_door) return _counted.Values.Sum(); }
        }

        public KeyValuePair<string, int> Busiest
        {
            get { lock (_door) return _counted.OrderByDescending(x => x.Value).FirstOrDefault(); }
        }

        public void Count()
        {
            lock (_door) _counted.Clear();
        }

        public bool Refuses(string path)
        {
            lock (_door) _counted[path] = _counted.GetValueOrDefault(path) + 1;
            if (Outage == Outage.Refusal) return true;
            if (!On || Outage == Outage.Silence || Roll(path, 0) >= Share) return false;
            Happen($"refused: {path}");
            return true;
        }

        public async Task<byte[]?> Answer(string path, byte[] reply)
        {
            if (Outage == Outage.Silence) return null;
            if (!On || Outage == Outage.Refusal) return reply;
            var roll = Roll(path, 1);
            if (roll < Share)
            {
                Happen($"lost: {path}");
                return null;
            }
            if (roll < 2 * Share)
            {
                var gate = new TaskCompletionSource();
                Happen($"late: {path}");
                lock (_door) _held.Add((roll % 8, gate));
                await gate.Task;
            }
            return reply;
        }

        public void Pass(float seconds)
        {
            List<TaskCompletionSource> due = [];
            lock (_door)
                for (var i = _held.Count - 1; i >= 0; i--)
                {
                    _held[i] = (_held[i].Left - seconds, _held[i].Gate);
                    if (_held[i].Left > 0) continue;
                    due.Add(_held[i].Gate);
                    _held.RemoveAt(i);
                }
            foreach (var gate in due)
            {
                gate.SetResult();
                settle(); // one after another, else chance orders them
            }
        }

        public void Release() => Pass(float.MaxValue);

        void Happen(string what)
        {
            Interlocked.Increment(ref _happened);
            note(what);
        }

        /// <summary>From 0 to 99, by the path and how often it was asked: the order on the net does not matter.</summary>
        int Roll(string path, int kind)
        {
            lock (_door)
            {
                var times = _asked[path + kind] = _asked.GetValueOrDefault(path + kind) + 1;
                var hash = seed * 31 + kind;
                foreach (var letter in path) hash = hash * 31 + letter;
                return new Random(hash * 31 + times).Next(100);
            }
        }
    }
}
