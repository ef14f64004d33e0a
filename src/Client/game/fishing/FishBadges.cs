// AWAITS(fishing): when these light
public sealed class RedDotFishMainToggle : RedDotAuto { public override RedDotType Type => RedDotType.FISH_TOGGLE; }
public sealed class RedDotFishTask : RedDotAuto { public override RedDotType Type => RedDotType.FishTask; }
