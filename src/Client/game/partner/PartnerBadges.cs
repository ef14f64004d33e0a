/// <summary>
/// Ties the partner badges to PartnerManager; the first two ask its checks each time.
/// </summary>
public sealed class ReddotPartnerBook : RedDotAuto
{
    public override RedDotType Type => RedDotType.PARTNER_BOOK;
    public override bool IsLogicActive() => PartnerManager.Instance.CheckPartnerBookReddot();
}

/// <summary>
/// Lit when a level is affordable, a star can be raised, or an open helper's place stands empty and
/// somebody could fill it.
/// </summary>
public sealed class ReddotPartnerFight : RedDotAuto
{
    public override RedDotType Type => RedDotType.PARTNER_UP_LEVEL;

    public override bool IsLogicActive()
    {
        var partners = PartnerManager.Instance;
        return partners.CheckUpdateLevelReddot() || partners.CheckPartnerUpstarReddot() || partners.CheckPartnerSlavePosReddot();
    }
}

/// <summary>
/// Reads a stored flag, so it stays lit until the flag is reset.
/// </summary>
public sealed class RedDotPartnerMainUI : RedDotAuto
{
    public override RedDotType Type => RedDotType.PARTNER_MAIN_UI;
    public override bool IsLogicActive() => PartnerManager.Instance.ShowRedDot;
}
