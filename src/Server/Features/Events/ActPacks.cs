using System.Collections.Generic;
using System.Linq;
using ServerCommon;

namespace Server;

interface IActPack
{
    int id { get; }

    /// <summary>0 for a free pack.</summary>
    int iap_id { get; }
    string reward { get; }
}

/// <summary>An event's packs, each to be had once, and those that one player has taken.</summary>
sealed record ActPacks(ActRow Act, IReadOnlyList<IActPack> Rows, HashSet<int> Taken)
{
    public bool HasFreeOne => Rows.Any(x => x.iap_id == 0 && !Taken.Contains(x.id));

    public void TakeFree(Player player, int id, ReasonId reason)
    {
        Act.MustBeOpenTo(player);
        if (Find(id) is not { iap_id: 0 } pack) throw new ResultCodeException(ResultCode.FestivityGiftNotExist);
        if (Taken.Add(id)) player.Give(pack.reward, reason);
    }

    /// <summary>An order that arrives after the end is delivered by letter.</summary>
    public string Sell(Player player, Order order, ReasonId reason)
    {
        var pack = Find(order.Gift_Id);
        player.Needs(Act.function_unlock_type);
        order.MustBe(pack?.iap_id);
        if (!Taken.Add(pack!.id)) throw new ResultCodeException(ResultCode.FestivityGiftNotExist);
        if (Act.Runs(player)) player.Give(pack.reward, reason);
        else Mail.Send(player, "MAIL_LATE_PACK_TITLE", "MAIL_LATE_PACK_TEXT", [], pack.reward);
        return Thing.Text(pack.id);
    }

    IActPack? Find(int id) => Rows.FirstOrDefault(x => x.id == id);
}
