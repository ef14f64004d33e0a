/*
 * Models the conditions that open a fishing pool and reads them from the table text.
 * FishPoolUnlockFactory splits the text into entries and makes one record for each, picked by its
 * first number. A record knows its limit and reads the player's present figure through Reached,
 * which feeds both the check and the progress text. Nothing is remembered between calls, so the
 * answer follows the player's state.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;

/// <summary>One thing that a pool asks for before it opens.</summary>
public abstract record FishPoolUnlock(FishPoolUnlockType Unlock_Type, int Limit_Num)
{
    protected abstract int Reached { get; }

    /// <summary>
    /// Reaching the limit exactly is enough: 10 of 10 passes.
    /// </summary>
    public virtual bool CheckUnlockCondition() => Reached >= Limit_Num;

    public abstract string GetConditionDesc();

    /// <summary>
    /// The figure is not capped, so a player past the limit sees something like 12/10.
    /// </summary>
    public string GetConditionProgress() => $"{Reached}/{Limit_Num}";
}

public sealed record FishPoolUnlockUserLevel(int Limit_Num) : FishPoolUnlock(FishPoolUnlockType.USER_LEVEL, Limit_Num)
{
    protected override int Reached => User.Instance.Level;

    public override string GetConditionDesc() => Lang.Get("FISH_POOL_NEED_USER_LEVEL", "{level}", Limit_Num);
}

public sealed record FishPoolUnlockTankLevel(int Limit_Num) : FishPoolUnlock(FishPoolUnlockType.FISH_TANK_LEVEL, Limit_Num)
{
    protected override int Reached => FishManager.Instance.Fish_Tank.GetLevel();

    public override string GetConditionDesc() => Lang.Get("FISH_POOL_NEED_TANK_LEVEL", "{level}", Limit_Num);
}

public sealed record FishPoolUnlockFishGainNum(int Fish_Id, int Limit_Num) : FishPoolUnlock(FishPoolUnlockType.FISH_GAIN_NUM, Limit_Num)
{
    /// <summary>
    /// A fish without a book entry shows as 0 in the progress text.
    /// </summary>
    protected override int Reached => FishManager.Instance.GetFishBook(Fish_Id)?.Gain_Num ?? 0;

    /// <summary>
    /// Stricter than the base check: without a book entry the comparison is against null and gives
    /// false, even for a limit of 0, where 0 &gt;= 0 would pass.
    /// </summary>
    public override bool CheckUnlockCondition() => FishManager.Instance.GetFishBook(Fish_Id)?.Gain_Num >= Limit_Num;

    /// <summary>
    /// The fish must have a row in FishConfig, otherwise reading its name throws.
    /// </summary>
    public override string GetConditionDesc() => Lang.Get("FISH_POOL_NEED_FISH_NUM", "{name}", FishConfig.Get(Fish_Id)!.name, "{num}", Limit_Num);
}

public sealed record FishPoolUnlockSellFishGainShellNum(int Limit_Num) : FishPoolUnlock(FishPoolUnlockType.SELL_FISH_GAIN_SHELL_NUM, Limit_Num)
{
    protected override int Reached => FishManager.Instance.Fish_Record.Sell_Fish_Gain_Shell;

    public override string GetConditionDesc() => Lang.Get("SELL_FISH_GAIN_SEHLL_NUM", "{num}", Limit_Num);
}

public sealed record FishPoolUnlockFishGainFishTypeNum(int Fish_Type, int Limit_Num) : FishPoolUnlock(FishPoolUnlockType.FISH_GAIN_FISH_TYPE_NUM, Limit_Num)
{
    protected override int Reached => FishManager.Instance.GetFishTypeGainNum(Fish_Type);

    /// <summary>
    /// The type needs a row in FishTypeConfig for the same reason.
    /// </summary>
    public override string GetConditionDesc() => Lang.Get("GAIN_FISH_TYPE_NUM", "{num}", Limit_Num, "{fish_type}", FishTypeConfig.Get(Fish_Type)!.name);
}

public static class FishPoolUnlockFactory
{
    /// <summary>Entries with too few numbers are passed over; an unknown kind is a fault of the table.</summary>
    public static List<FishPoolUnlock> Create(string text) =>
        [.. text.Split('|').Select(x => Utils.SplitInt(x, '#')).Where(x => x.Count >= 2).Select(Read).OfType<FishPoolUnlock>()];

    /// <summary>
    /// The first number picks the kind. Three kinds take the limit from the second; the two about
    /// fish take an id there and the limit from the third, so 12 and 3 mean fish 12, three times.
    /// If the third is missing the result is null, which OfType in Create drops.
    /// </summary>
    static FishPoolUnlock? Read(List<int> numbers) => (FishPoolUnlockType)numbers[0] switch
    {
        FishPoolUnlockType.USER_LEVEL => new FishPoolUnlockUserLevel(numbers[1]),
        FishPoolUnlockType.FISH_TANK_LEVEL => new FishPoolUnlockTankLevel(numbers[1]),
        FishPoolUnlockType.SELL_FISH_GAIN_SHELL_NUM => new FishPoolUnlockSellFishGainShellNum(numbers[1]),
        FishPoolUnlockType.FISH_GAIN_NUM => numbers.Count < 3 ? null : new FishPoolUnlockFishGainNum(numbers[1], numbers[2]),
        FishPoolUnlockType.FISH_GAIN_FISH_TYPE_NUM => numbers.Count < 3 ? null : new FishPoolUnlockFishGainFishTypeNum(numbers[1], numbers[2]),
        var kind => throw new FormatException($"A pool asks for the unknown condition {kind}."),
    };
}
