/*
 * Measures opening and selling ten chests against one, with the same well-stocked guest on both
 * sides. Rich makes that guest before the timing starts, and OpenAndSell does one round with him;
 * other benches borrow these helpers.
 */
using System;
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using Server;
using Server.Tests;
using ServerCommon;
using Vantrel;

namespace Bench;

/// <summary>What chests cost the server.</summary>
static class Balance
{
    [Measured("server: ten chests opened and sold at once, against one", Ratio = 3)]
    static (Action, Action) TenChests()
    {
        var me = Rich().Result;
        return (() => OpenAndSell(me, 10).Wait(), () => OpenAndSell(me, 1).Wait());
    }

    internal static async Task OpenAndSell(Guest me, int count)
    {
        try
        {
            var pieces = (await me.Ask<MsgUserExtractEquipmentsResult>(ServerApi.SERVER_API_CHEST_EXTRACT_EQUIPMENT, ("count", count), ("auto_change", false))).extract_equipment_result;
            // The ids go out in one string, such as 4|7|9, so the sale is a single request
            // whatever the count.
            await me.Do(ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_SELL, ("id_list_str", string.Join('|', pieces.Select(x => x.candidate_id))));
        }
        catch (ResultCodeException) // a chest held a special piece
        {
            // If the opening throws, there are no ids to sell, and this sale takes the place of
            // the ordinary one.
            await me.Do(ServerApi.SERVER_API_EQUIPMENT_SPECIAL_SELL);
        }
    }

    /// <summary>With a chest that opens ten at once.</summary>
    internal static async Task<Guest> Rich()
    {
        var me = await (await Town.Open(grown: 14)).Enter();
        await me.Act(x => x.TopUp(MoneyType.Box, 2e9));
        return me;
    }
}
