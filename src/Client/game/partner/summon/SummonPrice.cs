using Corvel;
using Engine;
using Vantrel;

/// <summary>What so many calls cost now: all in letters when they cover it, else all in the second currency.</summary>
public readonly record struct SummonPrice(MoneyType Money, long Amount, bool In_Letters)
{
    public bool Is_Affordable => UserMoneyManager.Instance.IsEnough(Money, Amount);

    /// <summary>A call that costs only letters which are there.</summary>
    public bool Is_Waiting => In_Letters && Is_Affordable;

    public static SummonPrice Of(ExtractBaseConfig pool, int count)
    {
        var letters = Times(pool.GetPerferredCostParam()!, count, in_letters: true);
        return letters.Is_Affordable || pool.GetAlternativeCostParam() is not { } other ? letters : Times(other, count, in_letters: false);
    }

    public void Show(Image icon, TextGraphic amount)
    {
        icon.SetImage(UserMoneyManager.Instance.GetIcon(Money));
        amount.Text = NumberText.Of(Amount);
    }

    /// <summary>On a button of a page: red when it is short, with a dot when it costs only what is meant for it.</summary>
    public void Show(Image icon, TextGraphic amount, Component red_dot)
    {
        Show(icon, amount);
        amount.Color = Is_Affordable ? CommonColor.COLOR_ENOUGH : CommonColor.COLOR_NOT_ENOUGH;
        red_dot.GameObject.SetActiveIfNeeded(Is_Waiting);
    }

    /// <summary>Where the money is short, the player is told how to get it.</summary>
    public bool CheckAffordable()
    {
        if (!Is_Affordable) ThingUtils.ShowGetWay(Money);
        return Is_Affordable;
    }

    static SummonPrice Times(ThingBase cost, int count, bool in_letters) => new((MoneyType)cost.Id, cost.Count * count, in_letters);
}
