/// <summary>
/// Lights the pass's badge for as long as BattlePassManager reports a waiting prize.
/// </summary>
public sealed class RedDotBattlePass : RedDotAuto
{
    public override RedDotType Type => RedDotType.BattlePass;
    public override bool IsLogicActive() => BattlePassManager.Instance.ShowRedDot();
}
