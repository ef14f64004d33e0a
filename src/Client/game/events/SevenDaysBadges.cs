// AWAITS(seven-days): when these light
public sealed class RedDotSevenDaysSignIn : RedDotAuto { public override RedDotType Type => RedDotType.SevenDaysSignIn; }
/// <summary>
/// Overrides the type alone; IsLogicActive stays as RedDotAuto has it.
/// </summary>
public sealed class RedDotSevenDayTaskMainUI : RedDotAuto { public override RedDotType Type => RedDotType.SEVEN_DAY_TASK_MAIN_UI; }
