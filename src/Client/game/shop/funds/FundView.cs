/*
 * Drives the list and purchase buttons for one fund on behalf of its dialog. The dialog calls Open
 * when shown, Refresh on the events in News and Close when hidden. Between Open and Close the
 * manager's current type is this fund, which is how the list's cells know what to draw.
 */
using Corvel;
using Engine;
using ServerCommon;

/// <summary>What the twin dialogs of the funds have in common: the list of steps and the button that buys.</summary>
public sealed class FundView(LevelFundType type, RecyclingList list, Component buy, Component bought)
{
    public static readonly string[] News = [ClientEventDef.LEVEL_FUND_PICKED_AWARD, ClientEventDef.LEVEL_FUND_UNLOCK_ADVANCE];

    public void ShowOffer(TextGraphic reward_count, TextGraphic price)
    {
        if (LevelFundPayConfig.Get((int)type) is not { } pay) return;
        reward_count.Text = $"+{ThingFactory.Parse(pay.buy_reward)?.Count}";
        price.Text = IapProductConfig.Get(pay.iap_id)?.GetPriceText() ?? "";
    }

    public void Open()
    {
        // Must come before the list is filled, as the cells read the type while they are drawn.
        LevelFundManager.Instance.SetCurrentType(type);
        list.Source = ScrollCellSourcePool.Get(list.CellName, list.PoolSize);
        list.Count = LevelFundConfig.Manager.GetCfgsByType(type)?.Count ?? 0;
        list.Refill();
        ScrollToReached();
        ShowButtons();
    }

    public void Refresh(object? _)
    {
        list.Refresh();
        ShowButtons();
    }

    public void Close()
    {
        LevelFundManager.Instance.SetCurrentType(LevelFundType.None);
        list.Clear();
    }

    /// <summary>Into the middle, as far as the list allows.</summary>
    void ScrollToReached()
    {
        if (list.CellOf(0)?.Transform is not RectTransform row) return;
        var visible = ((RectTransform)list.Transform).Rect.Height / (row.Rect.Height + list.Content.Get<LineLayout>()!.Spacing);
        var hidden = list.Count - visible;
        // With 20 steps of which 5 fit, 15 are hidden; position 10 gives (10 - 2.5 + 0.5) / 15,
        // about 0.53. If the steps all fit, 0 is taken and no division is made.
        var position = hidden > 0 ? (LevelFundConfig.Manager.GetMaxCanRewardPos(type) - visible / 2 + 0.5f) / hidden : 0;
        list.Position = new(0, float.Clamp(position, 0, 1));
    }

    void ShowButtons()
    {
        buy.GameObject.SetActiveIfNeeded(!LevelFundManager.Instance.IsUnlockAdvance(type));
        bought.GameObject.SetActiveIfNeeded(LevelFundManager.Instance.IsUnlockAdvance(type));
    }
}
