using System.Collections.Generic;
using ServerCommon;

namespace Server;

/// <summary>What a player has at each stall of one kind. It stays until the stall opens again, for an order may arrive late.</summary>
abstract class StallBook<T> where T : PeriodState, new()
{
    public Dictionary<int, T> Stalls { get; init; } = [];

    /// <summary>In the running round, or else in the stall's last.</summary>
    public T Present(Player player, int stall)
    {
        Festival.Settle(player);
        return In(LatestRound(player, stall), stall);
    }

    public T In(Period round, int stall) => Stalls.TryGetValue(stall, out var state) && state.Period == round ? state : Stalls[stall] = new() { Period = round };

    /// <summary>An order may come after its festival, but not before it.</summary>
    public T ForOrder(Player player, int stall)
    {
        if (player.Level < Festival.LEVEL || LatestRound(player, stall).Number(player) < 0) throw new ResultCodeException(ResultCode.SubFestivityNotIntime);
        player.Needs(Festival.FUNCTION);
        return Present(player, stall);
    }

    static Period LatestRound(Player player, int stall) => Festival.Runs(player, stall) ? Festival.Round(player) : Festival.Round(player).Previous;
}
