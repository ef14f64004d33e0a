/// <summary>
/// Keeps fight power cells for reuse; CellPool does the work.
/// </summary>
public sealed class FightPowerUITplPool : CellPool<FightPowerUITpl, FightPowerUITplPool>;
