// AWAITS(daily-tasks): when it lights
public sealed class RedDotDailyTaskMainUI : RedDotAuto { public override RedDotType Type => RedDotType.DAILY_TASK; }
