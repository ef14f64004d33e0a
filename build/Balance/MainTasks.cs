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
    /// replaces that task. Hero levels 10, 12, 14 ... 24 are asked for by 102100, 102220, 104080, 105010, 106060, 107050, 108160, 109210.
    /// </summary>
    static readonly Dictionary<int, Task> Placed = new()
    {
        [102100] = Level(10),
        [102105] = new(MainTask_Arena_Fight, 1, FunctionType.ARENA, InTotal: true),
        [102160] = Title(3),
        [102170] = new(MainTask_Arena_Fight, 2, FunctionType.ARENA, InTotal: true),
        [102220] = Level(12),
        [102225] = new(MainTask_Summon_Partner, 3, FunctionType.PARTNER, InTotal: true),
        [103035] = new(MainTask_Partner_Level_Reached, 3, FunctionType.PARTNER, InTotal: true),
        [103080] = new(MainTask_Farm_Collect_Self_From_Start_Times, 1, FunctionType.HOME, InTotal: true),
        [103090] = new(MainTask_Upgrade_Farm_Level, 2, FunctionType.HOME),
        [103100] = new(MainTask_Has_Elf, 3, FunctionType.HOME),
        [103110] = new(MainTask_Visit_Neighbor, 1, FunctionType.HOME, InTotal: true),
        [103152] = Further,
        [103154] = new(MainTask_Partner_Level_Reached, 4, FunctionType.PARTNER, InTotal: true),
        [104085] = new(MainTask_Pass_SkyTower, 1, FunctionType.SKY_TOWER, Mark: 5),
        [104150] = new(MainTask_Refresh_Crop, 1, FunctionType.HOME, InTotal: true),
        [105012] = new(MainTask_Wings_Level_Up, 3, FunctionType.WINGS, InTotal: true),
        [105015] = new(MainTask_Arena_Fight, 3, FunctionType.ARENA, InTotal: true),
        [105200] = new(MainTask_Refresh_Neighbor, 1, FunctionType.HOME, InTotal: true),
        [106065] = new(MainTask_Guild_Request, 1, FunctionType.GUILD, InTotal: true),
        [106120] = Title(4),
        [106250] = Further with { Extra = "20#1#1" },
        [107115] = new(MainTask_World_Adventure_Pass, 1, FunctionType.WORLD_ADVENTURE, Mark: 1),
        [108162] = new(MainTask_Wear_Gem, 1, FunctionType.GEM, InTotal: true),
        [108164] = new(MainTask_Gem_Interact_Level_Reached, 1, FunctionType.GEM, InTotal: true),
        [108166] = new(MainTask_Gem_Polish_Times, 3, FunctionType.GEM, InTotal: true),
        [108168] = new(MainTask_Compound_Gem, 1, FunctionType.GEM, InTotal: true),
        [110022] = new(MainTask_Train_Mount_Times, 5, FunctionType.MOUNT, InTotal: true),
        [110024] = new(MainTask_Mount_Level_Reached, 3, FunctionType.MOUNT, InTotal: true),
        [111010] = Title(5),
        [112290] = Level(32),
        [112292] = Title(6),
        [112295] = new(MainTask_SpaceRift, 1, FunctionType.SPACE_RIFT, InTotal: true),
        [112297] = new(MainTask_Has_Elf, 5, FunctionType.HOME),
    };

    /// <summary>What grows in a feature.</summary>
    /// <param name="Road">By hero level, how far nearly everybody is there. It begins a little after the function has opened.</param>
    sealed record Climb(MainTaskType Type, FunctionType Cursor, params (double Level, double Mark)[] Road)
    {
        readonly int _introduced = Introductions(Type).Select(x => x.Key).DefaultIfEmpty().Max();

        public int Asked { get; set; } = Introductions(Type).Select(x => Math.Max(x.Value.Target, x.Value.Mark)).DefaultIfEmpty().Max();

        /// <summary>
        /// Where a hero of this level is, and in the first days, when tasks follow quickly, half of the way there. Null while the feature is new, or he
        /// is no further.
        /// </summary>
        public Task? Next(int id, int level)
        {
            if (id < _introduced || level < Road[0].Level) return null;
            var mark = (int)Between(Road, level);
            if (id <= Id(LastOfFirstDays)) mark = (Asked + mark + 1) / 2;
            if (Type != MainTask_Wear_Equipment) mark -= mark % (mark < 50 ? 1 : mark < 500 ? 10 : 50);
            return mark > Asked ? Ask(mark) : null;
        }

        /// <summary>One more than ever before.</summary>
        public Task Another() => Ask(Asked + 1);

        Task Ask(int mark)
        {
            Asked = mark;
            return Type switch
            {
                MainTask_Pass_SkyTower or MainTask_World_Adventure_Pass => new(Type, 1, Cursor, mark),
                // all ten would be a matter of luck
                MainTask_Wear_Equipment => new(Type, 4 + 2 * (mark % 3), Cursor, mark / 3, InTotal: true),
                _ => new(Type, mark, Cursor, InTotal: true),
            };
        }

        static IEnumerable<KeyValuePair<int, Task>> Introductions(MainTaskType type) => Placed.Where(x => x.Value.Type == type);
    }

    /// <summary>They take turns: the one that was asked for last waits longest.</summary>
    static readonly List<Climb> Climbs =
    [
        new(MainTask_Upgrade_Box, FunctionType.MAIN_CHEST_LEVEL, (7, 4), (10, 5), (19, 7), (30, 8), (41, 11), (58, 16), (80, 22), (115, 27), (158, 32), (190, 35)) { Asked = 3 },
        new(MainTask_Wear_Equipment, FunctionType.MAIN_CHEST, (8, 29), (10, 31), (12, 34), (18, 38), (22, 43), (30, 48), (41, 53), (59, 64), (80, 81), (114, 97), (138, 105), (190, 115)) { Asked = 24 },
        new(MainTask_Arena_Fight, FunctionType.ARENA, (30, 4), (41, 15), (58, 34), (80, 68), (115, 145), (175, 350), (230, 550)),
        new(MainTask_Collect_Self_Crop, FunctionType.HOME, (13, 3), (19, 5), (30, 13), (50, 70), (80, 200), (115, 470), (175, 1250), (230, 2000)),
        new(MainTask_Train_Mount_Times, FunctionType.MOUNT, (24, 10), (26, 30), (30, 55), (50, 105), (80, 200), (115, 320), (175, 500), (230, 650)),
        new(MainTask_Visit_Neighbor, FunctionType.HOME, (14, 2), (19, 7), (30, 20), (50, 45), (80, 95), (115, 200), (175, 420), (230, 600)),
        new(MainTask_Partner_Level_Reached, FunctionType.PARTNER, (14, 4), (19, 7), (32, 9), (50, 17), (80, 28), (115, 46), (138, 58), (175, 78), (230, 105)),
        new(MainTask_Pass_SkyTower, FunctionType.SKY_TOWER, (16, 6), (22, 11), (30, 20), (41, 42), (58, 72), (80, 105), (115, 145), (138, 158), (175, 175), (230, 190)),
        new(MainTask_Upgrade_Farm_Level, FunctionType.HOME, (16, 3), (25, 4), (30, 7), (50, 10), (80, 14), (115, 19), (175, 28), (230, 36)),
        new(MainTask_Wings_Level_Up, FunctionType.WINGS, (18, 6), (24, 11), (30, 18), (50, 35), (80, 54), (115, 78), (175, 125), (230, 165)),
        new(MainTask_Summon_Partner, FunctionType.PARTNER, (12, 10), (30, 11), (50, 42), (80, 125), (115, 300), (175, 760), (230, 1150)),
        new(MainTask_Compound_Gem, FunctionType.GEM, (30, 1), (41, 4), (58, 22), (80, 50), (115, 120), (175, 370), (230, 600)),
        new(MainTask_Mount_Level_Reached, FunctionType.MOUNT, (25, 5), (30, 9), (50, 17), (80, 34), (115, 50), (175, 78), (230, 100)),
        new(MainTask_Gem_Interact_Level_Reached, FunctionType.GEM, (27, 2), (41, 3), (58, 5), (80, 7), (115, 9), (158, 11), (230, 13)),
        new(MainTask_World_Adventure_Pass, FunctionType.WORLD_ADVENTURE, (30, 1), (41, 6), (58, 11), (80, 17), (115, 25), (158, 32), (200, 38)),
        new(MainTask_Refresh_Neighbor, FunctionType.HOME, (17, 3), (22, 7), (26, 12), (30, 24), (44, 40), (80, 95)),
        new(MainTask_Gem_Polish_Times, FunctionType.GEM, (24, 7), (30, 14), (50, 70), (80, 200), (115, 440), (175, 1180), (230, 1800)),
    ];

    /// <summary>Leads past everything once.</summary>
    static readonly Task[] FirstChapter =
    [
        Open(1), new(MainTask_Wear_Equipment, 3, FunctionType.MAIN_CHEST), Level(2), Open(5), Stage(1),
        Sell(5), Level(3), Open(15), Pieces(4, quality: 3), Stage(3),
        Title(2), Level(5), StarsInTotal(2), Open(20), ChestLevel(2),
        Stage(7), Sell(15), new(MainTask_Get_Coin_By_Sell_Equipment, 150, FunctionType.MAIN_CHEST), Level(7), Open(25),
        ChestLevel(3), Stage(10), StarsInTotal(5), Pieces(4, quality: 7), Open(30),
    ];

    public static Sheet Sheet()
    {
        var line = new SortedDictionary<int, Task>(Enumerable.Range(1, Formulas.MainTasks).ToDictionary(Id, Plain));
        foreach (var (id, task) in Placed) line[id] = task;
        var sheet = new Sheet("cfg_main_task", "task_id,count_id,task_type,target_param1,target_param2,target_is_total,task_rewards,function_cursor,description");
        var asked = new Dictionary<MainTaskType, int>();
        foreach (var (index, (id, planned)) in line.Index())
        {
            var task = planned.Type == MainTaskType.None ? LeadOn(id, asked.GetValueOrDefault(MainTask_Upgrade_User)) : IsNews(planned, asked) ? planned : Instead(planned);
            var cursor = task.Type == MainTask_Open_Box && id >= Id(FirstWithAuto) ? FunctionType.CHEST_DELEGATE : task.Cursor;
            var prize = (id < Id(LastOfFirstDays + 1) ? TaskPrize(Number(id)) : LongTaskPrize(Number(id))) + (planned.Extra == "" ? "" : "|" + planned.Extra);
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
        (2, var round) => round % 2 == 0 ? Sell(12) : StarsInTotal(4 * round / 5),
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

    /// <summary>Where nothing else has grown, there is another neighbour to visit.</summary>
    static Task LeadOn(int id, int level)
    {
        foreach (var climb in Climbs)
            if (climb.Next(id, level) is { } task)
            {
                Climbs.Remove(climb);
                Climbs.Add(climb);
                return task;
            }
        return Climbs.Single(x => x.Type == MainTask_Visit_Neighbor).Another();
    }

    /// <summary>Whether it asks for more than any before it. Only what the hero reaches once can be old: chests and pieces are counted anew.</summary>
    static bool IsNews(Task task, Dictionary<MainTaskType, int> asked)
    {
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
        _ => new(MainTask_Wear_Equipment, 2, FunctionType.MAIN_CHEST),
    };

    /// <summary>Stands for the next step in a feature that is open to whoever comes here.</summary>
    static Task Further => new(MainTaskType.None, 0, FunctionType.NONE);

    static Task Open(int chests) => new(MainTask_Open_Box, chests, FunctionType.MAIN_CHEST);

    static Task Pieces(int pieces, int quality) => new(MainTask_Wear_Equipment, pieces, FunctionType.MAIN_CHEST, quality, InTotal: true);

    static Task Sell(int pieces) => new(MainTask_Sell_Equipment, pieces, FunctionType.MAIN_CHEST);

    static Task Level(int level) => new(MainTask_Upgrade_User, level, FunctionType.MAIN_CHEST);

    static Task ChestLevel(int level) => new(MainTask_Upgrade_Box, level, FunctionType.MAIN_CHEST_LEVEL);

    /// <summary>No star can be filled while the chest grows: asking for new ones would stop the line for hours.</summary>
    static Task StarsInTotal(int stars) => new(MainTask_Box_StarUp, stars, FunctionType.MAIN_CHEST_LEVEL, InTotal: true);

    static Task Stage(int number) => new(MainTask_Adventure_Pass, 1, FunctionType.ADVENTURE, Sheets.Id(number));

    static Task Title(int id) => new(MainTask_Title, 1, FunctionType.TITLE, id);
}
