/*
 * Replants the beds that nobody is picking at, and counts the day's free and paid sowings apart.
 * Sow looks for beds first, then charges by the kind of sowing, and only then draws the new crops.
 */
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>New crops on all beds without sprites: five times a day for an advert, else for diamonds.</summary>
static class Sowing
{
    public sealed class SowingDay : PeriodState
    {
        public int Free { get; set; }
        public int Paid { get; set; }
    }

    /// <summary>Townsfolk never sow, and get no record of it.</summary>
    public static SowingDay Today(Player player) => player.IsTownsfolk ? new() : player.State<SowingDay>(Period.Today);

    [Answers(ServerApi.SERVER_API_REFRESH_CROP, Needs = Farm.FARM)]
    static MsgUserSow Sow(Player player, Form form)
    {
        var farm = Farm.Present(player);
        // Beds with a contest keep their crop, as sprites are at work on it.
        var beds = farm.Beds.Keys.Except(Contest.On(player).Select(x => x.Bed)).ToList();
        if (beds.Count == 0) throw new ResultCodeException(ResultCode.Reject, "FARM_ALL_BEDS_BUSY");
        var today = Today(player);
        // The count goes up first, so the day's first paid sowing uses row 1. With is_ignore_ad,
        // diamonds replace the advert, but the sowing still uses up a free one.
        if (form.Int("is_custom", 0, 1) == 0) player.Spend((SowingPriceRow.Find(++today.Paid) ?? SowingPriceRow.All[^1]).cost_thing);
        else if (++today.Free > Picking.FREE_SOWINGS) throw new ResultCodeException(ResultCode.Reject, "FARM_NO_FREE_SOWING");
        else if (form.Int("is_ignore_ad", 0, 1) == 1) player.Spend(MoneyType.Diamond, GameConst.IGNORE_ADVERTISE_CONSUME);
        foreach (var bed in beds) Bed.Plant(player, bed, Crop.Draw(player));
        // Sowing counts as looking at the farm and holds off raids.
        farm.Last_Look = Clock.Now;
        player.Did(Deed.Sow);
        return new() { user_farm_crops = Bed.Present(player).ConvertAll(x => x.Describe()), custom_refresh_times = today.Free, super_refresh_times = today.Paid };
    }
}
