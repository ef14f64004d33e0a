/// <summary>
/// Lights the wings red dot while CanWingsGetPromoted holds.
/// </summary>
public sealed class RedDotWings : RedDotAuto
{
    public override RedDotType Type => RedDotType.WINGS_ADVANCE;
    public override bool IsLogicActive() => UserWingsManager.Instance.CanWingsGetPromoted();
}
