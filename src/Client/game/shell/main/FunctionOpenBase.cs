/*
 * Turns an unlock type and its parameter text into an object that holds the numbers of the
 * condition. FunctionOpenFactory picks the subclass, and FuncUnlockManager.ConditionOf later picks
 * the wording by that subclass, so a new kind of condition needs a branch in both. Types without a
 * subclass are told apart by Unlock_Type alone.
 */
using System.Globalization;
using Corvel;
using ServerCommon;

/// <summary>What a player must have reached before a function opens. The client only words it.</summary>
public class FunctionOpenBase
{
    public FunctionOpenType Unlock_Type { get; init; }

    /// <summary>Days count from the midnight before the server opened.</summary>
    protected static bool HasDayCome(int entry_open_time, int days) => TimeUtil.Now >= TimeUtil.GetTimeOfDay(entry_open_time) + (long)days * TimeUtil.DAY_SECOND;
}

public sealed class FunctionOpenUserLevel(int user_level) : FunctionOpenBase
{
    public int User_Level { get; } = user_level;

    public bool IsFinish(int user_level) => user_level >= User_Level;
}

public sealed class FunctionOpenMainTask(int task_id) : FunctionOpenBase
{
    public int Task_Id { get; } = task_id;
}

public sealed class FunctionOpenUserLevelAndEntryOpenTime(int user_level, int days) : FunctionOpenBase
{
    public int User_Level { get; } = user_level;
    public int Entry_Oepn_Day { get; } = days;

    /// <summary>
    /// Level and day must both be reached. With 1 day, a server opened at 15:00 passes the day test
    /// nine hours later, at the next midnight.
    /// </summary>
    public bool IsFinish(int user_level, int entry_open_time) => user_level >= User_Level && HasDayCome(entry_open_time, Entry_Oepn_Day);
}

public sealed class FunctionOpenMainTaskAndEntryOpenTime(int task_id, int days) : FunctionOpenBase
{
    public int Task_Id { get; } = task_id;
    public int Entry_Oepn_Day { get; } = days;

    public bool CheckOpenDay(int entry_open_time) => HasDayCome(entry_open_time, Entry_Oepn_Day);
}

public static class FunctionOpenFactory
{
    /// <param name="param">A number, or a number and days joined by "|".</param>
    public static FunctionOpenBase Create(FunctionOpenType unlock_type, string param)
    {
        // "30|2" gives 30 and 2, while a lone "30" gives 0 and 0. The single-number types do not
        // use this pair: they parse the whole text themselves.
        var (first, days) = Utils.SplitInt(param, '|') is [var a, var b, ..] ? (a, b) : (0, 0);
        // For the single-number types, int.Parse throws on an empty text or on a joined one such
        // as "30|2". The default branch does not look at the numbers.
        return unlock_type switch
        {
            FunctionOpenType.USER_LEVEL => new FunctionOpenUserLevel(int.Parse(param, CultureInfo.InvariantCulture)) { Unlock_Type = unlock_type },
            FunctionOpenType.MAIN_TASK => new FunctionOpenMainTask(int.Parse(param, CultureInfo.InvariantCulture)) { Unlock_Type = unlock_type },
            FunctionOpenType.USER_LEVEL_AND_ENTRY_TIME => new FunctionOpenUserLevelAndEntryOpenTime(first, days) { Unlock_Type = unlock_type },
            FunctionOpenType.MAIN_TASK_AND_ENTRY_TIME => new FunctionOpenMainTaskAndEntryOpenTime(first, days) { Unlock_Type = unlock_type },
            _ => new FunctionOpenBase { Unlock_Type = unlock_type },
        };
    }
}
