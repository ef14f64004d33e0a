/*
 * Decides when the farm and home red dots light. IsLogicActive asks the managers afresh on each
 * call, so no state is kept here.
 */
using ServerCommon;

public sealed class RedDotFarmLevelUp : RedDotAuto
{
    public override RedDotType Type => RedDotType.FARM_LEVEL_UP;

    public override bool IsLogicActive() => FarmManager.Instance.Is_Initialize && FarmManager.Instance.FarmLevelUpRedDot();
}

public sealed class RedDotFarmMainToggle : RedDotAuto
{
    public override RedDotType Type => RedDotType.FARM_TOGGLE;

    /// <summary>
    /// Static, so that RedDotHomeLand can reuse the answer without an instance.
    /// </summary>
    public static bool Calls => FuncUnlockManager.Instance.IsOpen(FunctionType.FARM) && FarmManager.Instance.Is_Initialize && FarmManager.Instance.FarmTogglerRedDot();

    public override bool IsLogicActive() => Calls;
}

public sealed class RedDotFarmRecruit : RedDotAuto
{
    public override RedDotType Type => RedDotType.FARM_RECRUIT;

    public override bool IsLogicActive() => FarmManager.Instance.CanRecriut();
}

public sealed class RedDotHomeLand : RedDotAuto
{
    public override RedDotType Type => RedDotType.HomeLand;

    /// <summary>
    /// As &amp;&amp; binds tighter than ||, the FISH unlock guards just ShowReddot; HOME must be
    /// open in either case.
    /// </summary>
    public override bool IsLogicActive() => FuncUnlockManager.Instance.IsOpen(FunctionType.HOME)
        && (RedDotFarmMainToggle.Calls || FuncUnlockManager.Instance.IsOpen(FunctionType.FISH) && FishManager.Instance.ShowReddot());
}
