/// <summary>
/// Lights the wardrobe's badge while either half can unlock or level something.
/// </summary>
public sealed class RedDotFashion : RedDotAuto
{
    public override RedDotType Type => RedDotType.FASHION;
    public override bool IsLogicActive() => FashionAttireManager.Instance.ShowRedDot() || FashionSceneManager.Instance.ShowRedDot();
}
