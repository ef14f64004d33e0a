// AWAITS(farm): when these light
public sealed class RedDotFarmLevelUp : RedDotAuto { public override RedDotType Type => RedDotType.FARM_LEVEL_UP; }
public sealed class RedDotFarmMainToggle : RedDotAuto { public override RedDotType Type => RedDotType.FARM_TOGGLE; }
public sealed class RedDotFarmRecruit : RedDotAuto { public override RedDotType Type => RedDotType.FARM_RECRUIT; }
public sealed class RedDotHomeLand : RedDotAuto { public override RedDotType Type => RedDotType.HomeLand; }
