using Engine;

// AWAITS(festivals): when it lights
/// <summary>One of the four festivals that can run at a time.</summary>
public sealed class RedDotFestivity : RedDotAuto
{
    [Stored] public RedDotType Festivity_DotType = RedDotType.Festivity_1;
    public override RedDotType Type => Festivity_DotType;
}
