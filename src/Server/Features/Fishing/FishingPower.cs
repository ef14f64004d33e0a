using System;
using ServerCommon;
using Vantrel;

namespace Server;

public sealed class FishingPowerState
{
    public int Left { get; set; }
    /// <summary>When one comes back; 0 while it is full.</summary>
    public int Next_At { get; set; }
    public int Filled_On { get; set; }
}

/// <summary>What a cast costs. The client never counts it, so each one that comes back is told by a wake.</summary>
public static class FishingPower
{
    const string WAKE = "fishing power";
    const int CAP = 30, RECOVERY_SECONDS = 1800;

    public static int Cap(Player player) => CAP + Lore.Effect(player, FishTechEffectType.ADD_FISH_POWER_MAX_LIMIT);

    /// <summary>With all that has come back by now.</summary>
    public static FishingPowerState Present(Player player)
    {
        var (power, cap) = (player.State<FishingPowerState>(), Cap(player));
        if (power.Filled_On < Clock.Today) (power.Left, power.Filled_On) = (int.Max(power.Left, cap), Clock.Today);
        var (next, pause) = (power.Next_At, (int)Math.Ceiling(RECOVERY_SECONDS / (1 + Lore.Rate(player, FishTechEffectType.ADD_FISH_POWER_RECOVER_SPEED))));
        if (next == 0) next = Clock.Now + pause;
        for (; next <= Clock.Now && power.Left < cap; next += pause) power.Left++;
        if (power.Left >= cap) next = 0;
        if (next != power.Next_At) player.WakeAt(WAKE, power.Next_At = next);
        return power;
    }

    /// <summary>False when there is none.</summary>
    public static bool UseOne(Player player)
    {
        var power = Present(player);
        if (power.Left < 1) return false;
        power.Left--;
        Present(player);
        return true;
    }

    /// <summary>Also after a change of the cap or of the chosen bait.</summary>
    [Wakes(WAKE)]
    public static void Tell(Player player) => player.Sync(Angler.Describe(player));

    [AtNewDay]
    static void FillUp(Player player)
    {
        if (player.Has(FunctionType.FISH)) Tell(player);
    }

    /// <summary>Soup may exceed the cap.</summary>
    [Takes(ThingType.FISH_POWER)]
    static void EatSoup(Player player, int id, long count)
    {
        var power = Present(player);
        power.Left = (int)long.Min(int.MaxValue, power.Left + count);
        Tell(player);
    }
}
