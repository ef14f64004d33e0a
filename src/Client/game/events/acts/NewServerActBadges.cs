/*
 * Works out on request whether the badges of three events are lit. The race's badge asks
 * NewServerActManager alone; the other two ask the manager of their own feature and also need
 * their event to be open.
 */
using ServerCommon;

public sealed class RedDotNewServerAdventure : RedDotAuto
{
    public override RedDotType Type => RedDotType.NS_ACT_ADVENTURE;
    /// <summary>
    /// No separate IsActOpen is needed, as the manager's ShowRedDot already includes Is_Open.
    /// </summary>
    public override bool IsLogicActive() => NewServerActManager.Instance.ShowRedDot((int)NewServerActId.ADVENTURE);
}

/// <summary>Dark while its button is hidden, or it would light the events for nothing.</summary>
public sealed class RedDotPartnerAdventure : RedDotAuto
{
    public override RedDotType Type => RedDotType.PARTNER_ADVENTURE;
    public override bool IsLogicActive() => PartnerAdventureManager.Instance.ShowRedDot() && NewServerActManager.Instance.IsActOpen(NewServerActId.PARTNER_ADVENTURE_RANK);
}

/// <inheritdoc cref="RedDotPartnerAdventure"/>
public sealed class RedDotRelicWish : RedDotAuto
{
    public override RedDotType Type => RedDotType.RELIC_WISH;
    public override bool IsLogicActive() => CommonSummonActivityRelicWishManager.Instance.ShowRedDot() && NewServerActManager.Instance.IsActOpen(NewServerActId.RELIC_WISH);
}
