using Xunit;

namespace Play.Tests;

static class Paying
{
    /// <summary>Orders a product without its dialog, and pays.</summary>
    public static void Purchase(this Game game, int iap_id, long gift_id)
    {
        BuyManager.Instance.buy(iap_id, false, gift_id);
        game.Pay();
    }

    /// <summary>Taps Buy at the open till, and waits for the confirmation or the refusal.</summary>
    public static void Pay(this Game game)
    {
        game.AtTill("Button_buy");
        game.Until(() => !Till.Instance.Holds_Order, what: "The end of the order");
        game.WaitForAnswers();
    }

    public static void AtTill(this Game game, string button)
    {
        Assert.True(Till.Instance.Sheet is not null, $"The till is not open. {Game.Toast}");
        game.Tap(Till.Instance.Sheet, button);
    }
}
