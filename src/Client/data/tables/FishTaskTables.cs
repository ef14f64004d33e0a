/*
 * Turns the target cell of a fishing task into an object that can say whether a given fish counts
 * for the task. Task_Target passes the cell to FishTaskTargetFactory, where the first number picks
 * the record: one fish or a type of fish. CheckTargetType then judges a fish id, while Target_Num
 * only carries the count; no progress is kept here.
 */
using Corvel;
using ServerCommon;

public sealed class FishTaskConfig : ConfigRow<int, FishTaskConfig, FishTaskConfigManager>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int quality { get; set; }
    [Col(2)] public string target { get; set; } = "";
    /// <summary>Holds "{param1}" for the fish or type and "{param2}" for the count.</summary>
    [Col(3)] public string desc { get => Localised(ref field, 3); set; } = "";
    [Col(4)] public string reward_list { get; set; } = "";

    /// <summary>
    /// A parsed target is kept, but null is not, so an unreadable cell is parsed again at the next
    /// read.
    /// </summary>
    public FishTaskTarget? Task_Target => field ??= FishTaskTargetFactory.Create(target);
}

public sealed class FishTaskConfigManager() : ConfigTable<int, FishTaskConfig, FishTaskConfigManager>("Fish/cfg_fish_task");

public abstract record FishTaskTarget(FishTaskTargetType Target_Type, int Target_Num)
{
    public abstract bool CheckTargetType(int fish_id);
}

public sealed record FishTaskFishId(int Fish_Id, int Target_Num) : FishTaskTarget(FishTaskTargetType.FISH_TARGET_ID, Target_Num)
{
    public override bool CheckTargetType(int fish_id) => fish_id == Fish_Id;
}

public sealed record FishTaskFishType(int Fish_Type, int Target_Num) : FishTaskTarget(FishTaskTargetType.FISH_TARGET_TYPE, Target_Num)
{
    public override bool CheckTargetType(int fish_id) => FishConfig.Get(fish_id)?.IsBelongType(Fish_Type) ?? false;
}

public static class FishTaskTargetFactory
{
    /// <summary>
    /// Three numbers are needed and further ones are ignored; a shorter cell or an unknown kind
    /// gives null.
    /// </summary>
    public static FishTaskTarget? Create(string text) => Utils.SplitInt(text, '#') switch
    {
        [(int)FishTaskTargetType.FISH_TARGET_ID, var fish, var count, ..] => new FishTaskFishId(fish, count),
        [(int)FishTaskTargetType.FISH_TARGET_TYPE, var type, var count, ..] => new FishTaskFishType(type, count),
        _ => null,
    };
}
