using Corvel;
using Engine;
using Vantrel;

/// <summary>What so many calls cost now: all in letters when they cover it, else all in the second currency.</summary>
public readonly record struct SummonPrice(MoneyType Money, long Amount, bool In_Letters)
{
    /// <summary>A call that costs only letters which are there.</summary>
    public bool Is_Waiting => In_Letters && UserMoneyManager.Instance.IsEnough(Money, Amount);

    public static SummonPrice Of(ExtractBaseConfig pool, int count)
    {
        var letters = Times(pool.GetPerferredCostParam()!, count, in_letters: true);
        return letters.Is_Waiting || pool.GetAlternativeCostParam() is not { } other ? letters : Times(other, count, in_letters: false);
    }

    /// <param name="red_dot">Lit for a call that costs only what is meant for it.</param>
    public void Show(Price price, Component red_dot)
    {
        price.Show(Money, Amount);
        red_dot.GameObject.SetActiveIfNeeded(Is_Waiting);
    }

    static SummonPrice Times(ThingBase cost, int count, bool in_letters) => new((MoneyType)cost.Id, cost.Count * count, in_letters);
}
