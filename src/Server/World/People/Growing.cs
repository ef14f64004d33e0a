using System;
using System.Linq;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>
/// Puts a feature's state where an ordinary player has it at this age, if the function is open by then. Townsfolk are grown again and
/// again, so it sets and never adds. They need what others see of them and what makes them strong; a player also gets something to
/// claim and to spend. The dice fall the same way each time for one character.
/// </summary>
public sealed class GrowsAttribute(FunctionType function = FunctionType.NONE) : HookAttribute<Action<Player, Age>>
{
    /// <summary>The order at which functions open. What opens them grows earlier.</summary>
    public const int FUNCTIONS = -10;

    internal FunctionType Function => function;
}

/// <summary>Makes a character as old as is wanted: for townsfolk, for <c>./play --grown</c> and for tests.</summary>
public static class Growing
{
    /// <param name="except">Functions that are left as they are.</param>
    public static void To(Player player, Age age, params FunctionType[] except) => player.Quietly(() =>
    {
        var place = 0;
        foreach (var hook in Hooks.Of<GrowsAttribute>())
        {
            var seed = (int)player.Id * 1000 + place++;
            if (except.Contains(hook.Function)) continue;
            if (hook.Function == FunctionType.NONE || player.Has(hook.Function)) Dice.Loaded(seed, () => hook.Call(player, age));
        }
    });

    /// <summary>Fills a currency up to this amount.</summary>
    public static void TopUp(this Player player, MoneyType type, double count) =>
        player.GiveSilently([Thing.Of(type, long.Max(0, (long)count - player.Money(type)))]);

    [Grows(Order = int.MinValue)]
    static void Grow(Player player, Age age)
    {
        if (age.Level > player.Level) player.SetLevel(age.Level, Dice.Roll(0, LevelRow.Find(age.Level + 1)?.need_exp / 2 ?? 0));
        player.Login_Days = int.Max(player.Login_Days, (int)age.Days);
        player.Deeds.Recall(Deed.PlayDay, (int)age.Days);
        if (!player.IsTownsfolk) player.TopUp(MoneyType.Diamond, age.Along(200, 250, 400, 600, 1500, 2500, 6000, 10000));
    }
}
