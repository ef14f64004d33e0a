using Corvel;
using Engine;

/// <summary>The one button under a card, in its three forms, and the days that are left.</summary>
public sealed record CardButtons(Component Buy, Component Claim, Component Claimed, Component Offer, TextGraphic Days)
{
    public void Show(bool is_held, bool can_claim, int days)
    {
        Buy.GameObject.SetActiveIfNeeded(!is_held);
        Offer.GameObject.SetActiveIfNeeded(!is_held);
        Claim.GameObject.SetActiveIfNeeded(is_held && can_claim);
        Claimed.GameObject.SetActiveIfNeeded(is_held && !can_claim);
        Days.GameObject.SetActiveIfNeeded(is_held);
        Days.Text = is_held ? Lang.Get("CARD_PRIVILEGE_REMAIN_TEXT", "{day}", days) : "";
    }
}
