using System;
using System.Collections.Generic;
using System.Linq;
using ServerCommon;
using Vantrel;
using static Balance.Formulas;
using static Vantrel.MainTaskType;

namespace Balance;

/// <summary>The line of tasks. Saved games, lessons and functions name their ids, so an id never moves.</summary>
static class MainTasks
{
    const int InChapter = 25, FirstWithAuto = 8;

    /// <summary>The first days end with it. The tasks behind it are for five months.</summary>
    const int LastOfFirstDays = 300;

    /// <summary>By round of the long tasks: where an ordinary player stands when he comes to it.</summary>
    static readonly (double, double)[] Levels = [(1, 44), (2, 60), (4, 80), (8, 112), (24, 185), (40, 228)], Stages = [(1, 70), (2, 88), (4, 115), (8, 154), (24, 204), (40, 240)];

    /// <param name="Mark">The stage, title or floor that is asked for.</param>
    /// <param name="Extra">Items on top of the usual pay.</param>
    sealed record Task(MainTaskType Type, int Target, FunctionType Cursor, int Mark = 0, bool InTotal = false, string Extra = "");

    /// <summary>
    /// A line for each task that a feature brings. A free id, such as 103155 behind 103150, puts it between two others; a taken id
    /// replaces that task. Hero levels 10, 12, 14 ... 24 are asked for by 102220, 103150, 104080, 105010, 106060, 107050, 108160, 110020.
    /// </summary>
    static readonly Dictionary<int, Task> Placed = new()
    {
        [102160] = Title(3),
        [102225] = new(MainTask_Arena_Fight, 1, FunctionType.ARENA, InTotal: true),
        [103035] = new(MainTask_Arena_Fight, 2, FunctionType.ARENA, InTotal: true),
        [103080] = new(MainTask_Farm_Collect_Self_From_Start_Times, 1, FunctionType.HOME, InTotal: true),
        [103090] = new(MainTask_Upgrade_Farm_Level, 2, FunctionType.HOME),
        [103100] = new(MainTask_Has_Elf, 3, FunctionType.HOME),
        [103110] = new(MainTask_Visit_Neighbor, 1, FunctionType.HOME, InTotal: true),
        [103152] = new(MainTask_Summon_Partner, 3, FunctionType.PARTNER, InTotal: true),
        [103154] = new(MainTask_Partner_Level_Reached, 3, FunctionType.PARTNER, InTotal: true),
        [104085] = new(MainTask_Pass_SkyTower, 1, FunctionType.SKY_TOWER, Mark: 5),
        [104150] = new(MainTask_Refresh_Crop, 1, FunctionType.HOME, InTotal: true),
        [105012] = new(MainTask_Wings_Level_Up, 3, FunctionType.WINGS, InTotal: true),
        [105015] = new(MainTask_Arena_Fight, 3, FunctionType.ARENA, InTotal: true),
        [105200] = new(MainTask_Refresh_Neighbor, 1, FunctionType.HOME, InTotal: true),
        [106065] = new(MainTask_Guild_Request, 1, FunctionType.GUILD, InTotal: true),
        [106120] = Title(4),
        [106250] = Open(20) with { Extra = "20#1#1" },
        [107115] = new(MainTask_World_Adventure_Pass, 1, FunctionType.WORLD_ADVENTURE, Mark: 1),
        [108162] = new(MainTask_Wear_Gem, 1, FunctionType.GEM, InTotal: true),
        [108164] = new(MainTask_Gem_Interact_Level_Reached, 1, FunctionType.GEM, InTotal: true),
        [108166] = new(MainTask_Gem_Polish_Times, 3, FunctionType.GEM, InTotal: true),
        [108168] = new(MainTask_Compound_Gem, 1, FunctionType.GEM, InTotal: true),
        [108250] = new(MainTask_Collect_Self_Crop, 10, FunctionType.HOME, InTotal: true),
        [109210] = Title(5),
        [110022] = new(MainTask_Train_Mount_Times, 5, FunctionType.MOUNT, InTotal: true),
        [110024] = new(MainTask_Mount_Level_Reached, 3, FunctionType.MOUNT, InTotal: true),
        [110050] = new(MainTask_Upgrade_Farm_Level, 4, FunctionType.HOME),
        [112060] = Title(6),
        [112150] = new(MainTask_Has_Elf, 5, FunctionType.HOME),
        [112290] = Level(32),
        [112295] = new(MainTask_SpaceRift, 1, FunctionType.SPACE_RIFT, InTotal: true),
    };

    /// <summary>What grows in a feature.</summary>
    /// <param name="Road">By hero level, how far nearly everybody is there. It begins a little after the function has opened.</param>
    sealed record Climb(MainTaskType Type, FunctionType Cursor, params (double Level, double Mark)[] Road)
    {
        readonly int _introduced = Introductions(Type).Select(x => x.Key).DefaultIfEmpty().Max();
        int _asked = Introductions(Type).Select(x => Math.Max(x.Value.Target, x.Value.Mark)).DefaultIfEmpty().Max();

        /// <summary>The next step beyond all that were asked for; null while the feature is new, or a hero of this level is no further.</summary>
        public Task? Next(int id, int level)
        {
            var mark = id < _introduced || level < Road[0].Level ? 0 : (int)Between(Road, level);
            if (Type != MainTask_Wear_Equipment) mark -= mark % (mark < 50 ? 1 : mark < 500 ? 10 : 50);
            if (mark < _asked + Math.Max(1, Type == MainTask_Wear_Equipment ? 0 : _asked / 8)) return null;
            _asked = mark;
            return Type switch
            {
                MainTask_Pass_SkyTower or MainTask_World_Adventure_Pass => new(Type, 1, Cursor, mark),
                // first some pieces of a quality, then most, then all
                MainTask_Wear_Equipment => new(Type, 4 + 3 * (mark % 3), Cursor, mark / 3, InTotal: true),
                _ => new(Type, mark, Cursor, InTotal: true),
            };
        }

        static IEnumerable<KeyValuePair<int, Task>> Introductions(MainTaskType type) => Placed.Where(x => x.Value.Type == type);
    }

    /// <summary>Every third task leads somewhere, for as long as there is anywhere to go.</summary>
    const int Rhythm = 3;

    static readonly MainTaskType[] Usual =
        [MainTask_Open_Box, MainTask_Sell_Equipment, MainTask_Wear_Equipment, MainTask_Get_Coin_By_Sell_Equipment, MainTask_Upgrade_User, MainTask_Adventure_Pass, MainTask_Box_StarUp];

    /// <summary>They take turns: the one that was asked for last waits longest.</summary>
    static readonly List<Climb> Climbs =
    [
        new(MainTask_Upgrade_Box, FunctionType.MAIN_CHEST_LEVEL, (9, 4), (19, 7), (30, 8), (41, 11), (58, 16), (80, 22), (115, 27), (158, 32), (190, 35)),
        new(MainTask_Wear_Equipment, FunctionType.MAIN_CHEST, (9, 18), (19, 36), (30, 45), (41, 53), (59, 64), (80, 81), (114, 97), (138, 105), (190, 115)),
        new(MainTask_Arena_Fight, FunctionType.ARENA, (12, 4), (30, 7), (41, 15), (58, 34), (80, 68), (115, 145), (175, 350), (230, 550)),
        new(MainTask_Collect_Self_Crop, FunctionType.HOME, (13, 3), (19, 5), (30, 13), (50, 70), (80, 200), (115, 470), (175, 1250), (230, 2000)),
        new(MainTask_Train_Mount_Times, FunctionType.MOUNT, (25, 10), (30, 45), (50, 105), (80, 200), (115, 320), (175, 500), (230, 650)),
        new(MainTask_Visit_Neighbor, FunctionType.HOME, (14, 2), (19, 7), (30, 20), (50, 45), (80, 95), (115, 200), (175, 420), (230, 600)),
        new(MainTask_Partner_Level_Reached, FunctionType.PARTNER, (14, 4), (19, 7), (30, 9), (50, 17), (80, 28), (115, 46), (138, 58), (175, 78), (230, 105)),
        new(MainTask_Pass_SkyTower, FunctionType.SKY_TOWER, (16, 6), (30, 15), (41, 42), (58, 72), (80, 105), (115, 145), (138, 158), (175, 175), (230, 190)),
        new(MainTask_Upgrade_Farm_Level, FunctionType.HOME, (16, 3), (30, 7), (50, 10), (80, 14), (115, 19), (175, 28), (230, 36)),
        new(MainTask_Wings_Level_Up, FunctionType.WINGS, (18, 5), (30, 12), (50, 35), (80, 54), (115, 78), (175, 125), (230, 165)),
        new(MainTask_Summon_Partner, FunctionType.PARTNER, (15, 5), (19, 11), (30, 15), (50, 42), (80, 125), (115, 300), (175, 760), (230, 1150)),
        new(MainTask_Compound_Gem, FunctionType.GEM, (30, 1), (41, 4), (58, 22), (80, 50), (115, 120), (175, 370), (230, 600)),
        new(MainTask_Mount_Level_Reached, FunctionType.MOUNT, (27, 5), (30, 7), (50, 17), (80, 34), (115, 50), (175, 78), (230, 100)),
        new(MainTask_Gem_Interact_Level_Reached, FunctionType.GEM, (27, 2), (41, 3), (58, 5), (80, 7), (115, 9), (158, 11), (230, 13)),
        new(MainTask_World_Adventure_Pass, FunctionType.WORLD_ADVENTURE, (30, 1), (41, 6), (58, 11), (80, 17), (115, 25), (158, 32), (200, 38)),
        new(MainTask_Gem_Polish_Times, FunctionType.GEM, (24, 5), (30, 9), (50, 70), (80, 200), (115, 440), (175, 1180), (230, 1800)),
    ];

    /// <summary>Leads past everything once.</summary>
    static readonly Task[] FirstChapter =
    [
        Open(1), new(MainTask_Wear_Equipment, 3, FunctionType.MAIN_CHEST), Level(2), Open(5), Stage(1),
        Sell(5), Level(3), Open(15), Stage(3), Sell(10),
        Title(2), Level(5), StarsInTotal(2), Open(20), ChestLevel(2),
        Stage(7), Sell(15), new(MainTask_Get_Coin_By_Sell_Equipment, 150, FunctionType.MAIN_CHEST), Level(7), Open(25),
        StarsInTotal(5), Stage(10), ChestLevel(3), Level(9), Open(30),
    ];

    public static Sheet Sheet()
    {
        var line = new SortedDictionary<int, Task>(Enumerable.Range(1, Formulas.MainTasks).ToDictionary(Id, Plain));
        foreach (var (id, task) in Placed) line[id] = task;
        var sheet = new Sheet("cfg_main_task", "task_id,count_id,task_type,target_param1,target_param2,target_is_total,task_rewards,function_cursor,description");
        var (asked, usual) = (new Dictionary<MainTaskType, int>(), 0);
        foreach (var (index, (id, planned)) in line.Index())
        {
            var leads_on = planned == Further || usual >= Rhythm - 1;
            var task = IsNews(planned, asked) ? planned : leads_on && LeadOn(id, asked.GetValueOrDefault(MainTask_Upgrade_User)) is { } further ? further : Instead(planned);
            usual = Usual.Contains(task.Type) ? usual + 1 : 0;
            var cursor = task.Type == MainTask_Open_Box && id >= Id(FirstWithAuto) ? FunctionType.CHEST_DELEGATE : task.Cursor;
            var prize = (id < Id(LastOfFirstDays + 1) ? TaskPrize(Number(id)) : LongTaskPrize(Number(id))) + (task.Extra == "" ? "" : "|" + task.Extra);
            sheet.Add(id, index + 1, (int)task.Type, task.Target, task.Mark, task.InTotal ? 1 : 0, prize, cursor, "");
        }
        return sheet;
    }

    static int Id(int number) => 100000 + 1000 * ((number - 1) / InChapter + 1) + 10 * ((number - 1) % InChapter + 1);

    /// <summary>Of the plain task at this id or before it.</summary>
    static int Number(int id) => (id / 1000 - 101) * InChapter + id % 1000 / 10;

    /// <summary>After the first chapter a rhythm of six, each round asking a little more. Every third task leads on in a feature.</summary>
    static Task Plain(int number) => number <= InChapter ? FirstChapter[number - 1] : number > LastOfFirstDays ? Long(number - LastOfFirstDays - 1) : (number % 6, number / 6) switch
    {
        (1, _) => Open(15),
        (2, var round) => round % 2 == 0 ? Sell(12) : StarsInTotal(round),
        (4, var round) => Stage((int)(5 * Math.Sqrt(round))),
        (5, var round) => Level((int)(4 * Math.Sqrt(round))),
        _ => Further,
    };

    /// <summary>Each round a stage, a level, and what can be done for ever: a track at its top must not stop the line.</summary>
    static Task Long(int index) => (index % 6, 1 + index / 6) switch
    {
        (0, var round) => InTurn(2 * round),
        (1, var round) => Stage((int)Between(Stages, round)),
        (3, var round) => Level((int)Between(Levels, round)),
        (4, var round) => InTurn(2 * round + 1),
        _ => Further,
    };

    static Task InTurn(int turn) => (turn % 5) switch
    {
        0 => new(MainTask_SpaceRift, 4, FunctionType.SPACE_RIFT),
        1 => new(MainTask_Arena_Fight, 8, FunctionType.ARENA),
        2 => new(MainTask_Summon_Partner, 5, FunctionType.PARTNER),
        3 => new(MainTask_Collect_Self_Crop, 12, FunctionType.HOME),
        _ => new(MainTask_Gem_Polish_Times, 8, FunctionType.GEM),
    };

    static Task? LeadOn(int id, int level)
    {
        foreach (var climb in Climbs)
            if (climb.Next(id, level) is { } task)
            {
                Climbs.Remove(climb);
                Climbs.Add(climb);
                return task;
            }
        return null;
    }

    /// <summary>Whether it asks for more than any before it. Only what the hero reaches once can be old: chests and pieces are counted anew.</summary>
    static bool IsNews(Task task, Dictionary<MainTaskType, int> asked)
    {
        if (task == Further) return false;
        if (task.Type is not (MainTask_Adventure_Pass or MainTask_Upgrade_User or MainTask_Box_StarUp)) return true;
        var mark = Math.Max(task.Target, task.Mark);
        if (mark <= asked.GetValueOrDefault(task.Type)) return false;
        asked[task.Type] = mark;
        return true;
    }

    static Task Instead(Task old) => old.Type switch
    {
        MainTask_Adventure_Pass => Open(10),
        MainTask_Upgrade_User => Sell(15),
        MainTaskType.None => Open(20),
        _ => new(MainTask_Wear_Equipment, 2, FunctionType.MAIN_CHEST),
    };

    /// <summary>Stands for the next step in a feature that is open to whoever comes here.</summary>
    static readonly Task Further = new(MainTaskType.None, 0, FunctionType.NONE);

    static Task Open(int chests) => new(MainTask_Open_Box, chests, FunctionType.MAIN_CHEST);

    static Task Sell(int pieces) => new(MainTask_Sell_Equipment, pieces, FunctionType.MAIN_CHEST);

    static Task Level(int level) => new(MainTask_Upgrade_User, level, FunctionType.MAIN_CHEST);

    static Task ChestLevel(int level) => new(MainTask_Upgrade_Box, level, FunctionType.MAIN_CHEST_LEVEL);

    /// <summary>No star can be filled while the chest grows: asking for new ones would stop the line for hours.</summary>
    static Task StarsInTotal(int stars) => new(MainTask_Box_StarUp, stars, FunctionType.MAIN_CHEST_LEVEL, InTotal: true);

    static Task Stage(int number) => new(MainTask_Adventure_Pass, 1, FunctionType.ADVENTURE, Sheets.Id(number));

    static Task Title(int id) => new(MainTask_Title, 1, FunctionType.TITLE, id);
}
