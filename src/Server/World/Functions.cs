using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>Which functions of the game are open to a player. They open by level and server age and never close.</summary>
static class Functions
{
    const string TABLE = "cfg_function_unlock";

    sealed class FunctionState
    {
        /// <summary>States by function type, in the order in which the functions opened.</summary>
        public List<int[]> States { get; set; } = [];
    }

    [AtSignIn]
    static void Fill(Player player, MsgUserGetResult reply) => OpenReached(player);

    [Answers(ServerApi.SERVER_API_FUNC_PULL_DATA)]
    static MsgUserFuncOpenInfo Pull(Player player) => Describe(player.State<FunctionState>().States);

    /// <summary>Never refuses: the client would repeat it for ever.</summary>
    [Answers(ServerApi.SERVER_API_FUNC_ADD_SHOWED_FUNC)]
    static void Show(Player player, Form form)
    {
        var state = player.State<FunctionState>().States.Find(x => x[0] == form.Id("func"));
        if (state != null) state[1] = (int)FuncOpenState.UnlockAndShow;
    }

    /// <summary>
    /// After a new level: opens what the player has reached and names that alone. An older function may have been celebrated a moment
    /// ago, with the word of it still on its way here: naming it would close it again.
    /// </summary>
    public static void Open(Player player)
    {
        if (OpenReached(player) is { Count: > 0 } opened) player.Push(ProcDefination.Func_Unlock, Describe(opened));
    }

    static List<int[]> OpenReached(Player player)
    {
        var opened = player.State<FunctionState>();
        var table = Table.Read(TABLE);
        var count = opened.States.Count;
        for (var i = 0; i < table.getRowCount(); i++)
        {
            var row = table.getDataRow(i);
            var type = row.getInt32("function_type");
            if (opened.States.Exists(x => x[0] == type) || !IsReached(player, (FunctionOpenType)row.getInt32("unlock_type"), row.getString("param"))) continue;
            var is_announced = row.getInt32("display") != 0;
            opened.States.Add([type, (int)(is_announced ? FuncOpenState.UnlockWithoutShow : FuncOpenState.UnlockAndShow)]);
        }
        return opened.States[count..];
    }

    static bool IsReached(Player player, FunctionOpenType type, string param)
    {
        var numbers = param.Split('|', System.StringSplitOptions.RemoveEmptyEntries).Select(int.Parse).ToArray();
        return type switch
        {
            FunctionOpenType.NONE => true,
            FunctionOpenType.USER_LEVEL => player.Level >= numbers[0],
            FunctionOpenType.USER_LEVEL_AND_ENTRY_TIME => player.Level >= numbers[0] && Clock.Today >= OpeningDay(player) + numbers[1],
            _ => false, // main tasks are still to come
        };
    }

    static int OpeningDay(Player player) =>
        Entrance.Entries(Running.Now).Find(x => x.entry_id == player.Entry_Id) is { } entry ? Clock.DayOf(entry.open_time) : int.MaxValue / 2;

    static MsgUserFuncOpenInfo Describe(List<int[]> states) => new() { open_funcs = string.Join('|', states.Select(x => $"{x[0]}#{x[1]}")) };
}
