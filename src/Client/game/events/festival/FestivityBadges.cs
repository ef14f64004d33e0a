using Engine;

/// <summary>One of the four festivals that can run at a time. Dark while its button is hidden, or it would light the events for nothing.</summary>
public sealed class RedDotFestivity : RedDotAuto
{
    [Stored] public RedDotType Festivity_DotType = RedDotType.Festivity_1;
    public override RedDotType Type => Festivity_DotType;

    int Slot => Festivity_DotType - RedDotType.Festivity_1;

    public override bool IsLogicActive() => FestivityManager.Instance.IsOpen(Slot) && FestivityManager.Instance.GetRedDot(Slot);
}
