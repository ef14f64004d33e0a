/// <summary>
/// Lights the bag's red dot from the flag BagManager keeps.
/// </summary>
public sealed class RedDotBag : RedDotAuto
{
    public override RedDotType Type => RedDotType.BAG;
    public override bool IsLogicActive() => BagManager.Instance.Show_Reddot;
}
