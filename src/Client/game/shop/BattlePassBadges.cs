// AWAITS(battle-pass): when it lights
public sealed class RedDotBattlePass : RedDotAuto { public override RedDotType Type => RedDotType.BattlePass; }
