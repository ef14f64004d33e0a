// AWAITS(weekly-tasks): when it lights
public sealed class RedDotWeeklyTaskMainUI : RedDotAuto { public override RedDotType Type => RedDotType.Weekly_Task; }
