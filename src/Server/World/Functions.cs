using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>Runs once, when this function opens to a character: the place for its opening gift.</summary>
public sealed class AtOpeningAttribute(FunctionType function) : HookAttribute<Action<Player>>
{
    internal FunctionType Function => function;
}

/// <summary>Which functions of the game are open to a player. They open by level, main task and server age, and never close.</summary>
public static partial class Functions
{
    const int NEVER = 99;

    [Table("cfg_function_unlock")]
    sealed class UnlockRow : Row<UnlockRow>
    {
        [Col(0)] public FunctionType function_type { get; set; }
        [Col(1)] public FunctionOpenType unlock_type { get; set; }
        /// <summary>The level or the main task; then the days since the server opened.</summary>
        [Col(2)] public int[] param { get; set; } = [];
        [Col(3)] public int preview_level { get; set; }
        [Col(4)] public bool display { get; set; }
    }

    /// <summary>A function that is entered on a page which opens by another rule: it waits for both.</summary>
    [Table("server/function_pages")]
    sealed class PageRow : Row<PageRow>
    {
        [Col(1)] public FunctionType page { get; set; }
    }

    sealed class FunctionState
    {
        /// <summary>States by function type, in the order in which the functions opened.</summary>
        public List<int[]> States { get; set; } = [];
    }

    public static bool Has(this Player player, FunctionType function) => player.State<FunctionState>().States.Exists(x => x[0] == (int)function);

    /// <summary>False for a function that its row keeps closed to everybody.</summary>
    public static bool EverOpens(FunctionType function) => UnlockRow.Find((int)function) is not { } row || (int)row.unlock_type != NEVER;

    /// <summary>Ends the request while the function is closed.</summary>
    public static void Needs(this Player player, FunctionType function)
    {
        if (!player.Has(function)) throw new ResultCodeException(ResultCode.FuncLock);
    }

    /// <summary>
    /// Opens what the player has reached and names that alone. An older function may have been celebrated a moment ago, with the word
    /// of it still on its way here: naming it would close it again.
    /// </summary>
    [AtLevel(Order = -1), AtNewDay(Order = -1), AtDeed(Deed.MainTask, Order = -1)]
    internal static void OpenReached(Player player) => Open(player, x => IsReached(player, x));

    /// <summary>Whatever its row asks: lets a feature be tried that is still closed to players.</summary>
    public static void Open(this Player player, FunctionType function) => Open(player, x => x.function_type == function);

    static void Open(Player player, Func<UnlockRow, bool> is_due)
    {
        var rows = UnlockRow.All.Where(x => !player.Has(x.function_type) && is_due(x)).ToList();
        if (rows.Count == 0) return;
        var opened = rows.ConvertAll(x => new[] { (int)x.function_type, (int)(x.display ? FuncOpenState.UnlockWithoutShow : FuncOpenState.UnlockAndShow) });
        player.State<FunctionState>().States.AddRange(opened);
        player.Push(ProcDefination.Func_Unlock, Describe(opened));
        foreach (var hook in Hooks.Of<AtOpeningAttribute>())
            if (rows.Exists(x => x.function_type == hook.Function)) hook.Call(player);
    }

    [Answers(ServerApi.SERVER_API_FUNC_PULL_DATA)]
    static MsgUserFuncOpenInfo Pull(Player player) => DescribeGifts(player, player.State<FunctionState>().States);

    /// <summary>Never refuses: the client would repeat it for ever.</summary>
    [Answers(ServerApi.SERVER_API_FUNC_ADD_SHOWED_FUNC)]
    static void Show(Player player, Form form)
    {
        var state = player.State<FunctionState>().States.Find(x => x[0] == form.Id("func"));
        if (state != null) state[1] = (int)FuncOpenState.UnlockAndShow;
    }

    /// <summary>All that is open was celebrated long ago.</summary>
    [Grows(Order = GrowsAttribute.FUNCTIONS)]
    static void Grow(Player player, Age age)
    {
        OpenReached(player);
        foreach (var state in player.State<FunctionState>().States) state[1] = (int)FuncOpenState.UnlockAndShow;
    }

    static bool IsReached(Player player, UnlockRow row) =>
        IsDue(player, row) && (PageRow.Find((int)row.function_type) is not { } way || player.Has(way.page) || IsReached(player, UnlockRow.Get((int)way.page)));

    static bool IsDue(Player player, UnlockRow row) => row.unlock_type switch
    {
        FunctionOpenType.NONE => true,
        FunctionOpenType.USER_LEVEL => player.Level >= row.param[0],
        FunctionOpenType.MAIN_TASK => player.Deeds.Total(Deed.MainTask) > row.param[0],
        FunctionOpenType.USER_LEVEL_AND_ENTRY_TIME => player.Level >= row.param[0] && HasDayCome(player, row),
        FunctionOpenType.MAIN_TASK_AND_ENTRY_TIME => player.Deeds.Total(Deed.MainTask) > row.param[0] && HasDayCome(player, row),
        _ => false,
    };

    static bool HasDayCome(Player player, UnlockRow row) => Clock.Today >= Entrance.OpeningDay(player.Entry_Id) + row.param[1];

    static MsgUserFuncOpenInfo Describe(List<int[]> states) => new() { open_funcs = string.Join('|', states.Select(x => $"{x[0]}#{x[1]}")) };
}
