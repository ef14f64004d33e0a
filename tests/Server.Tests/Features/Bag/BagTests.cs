/*
 * Plays a client against a town's server and checks what using a box takes, gives and refuses.
 * Each test opens its own town, puts things in the bag with the developer request, and reads back
 * the stack's sign, which the use request needs along with a count and a choice of contents. Time
 * is moved by advancing the town's clock.
 */
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Server.Tests;

public sealed class BagTests
{
    const string USE = ServerApi.SERVER_API_BAG_USE_ITEM;

    /// <summary>
    /// Needs a bag that is empty or holds just the same item, because the pull must return exactly
    /// one stack. "26#3#1|26#3#2" therefore has to merge into one stack of 3.
    /// </summary>
    static async Task<MsgBagItem> Give(Guest guest, string things)
    {
        await guest.Do(ServerApi.SERVER_API_DEV_TEST_ADD_THING, ("things", things), ("reason", ReasonId.GM));
        return Assert.Single(await guest.Ask<List<MsgBagItem>>(ServerApi.SERVER_API_BAG_PULL_DATA));
    }

    [Fact]
    public async Task A_choice_must_name_one_entry_of_the_box_for_each_box()
    {
        await using var town = await Town.Open();
        var guest = await town.Enter();
        var stack = await Give(guest, "26#3#1|26#3#2");
        var before = await guest.Money(MoneyType.Diamond);

        (int Count, string Choice)[] wrong =
        [
            (4, "301#4"), (0, "301#0"), (-1, "301#-1"), (1, "501#1"), (1, "NONE"), (1, ""), (2, "301#1"), (1, "301#2"), (1, "301#1|302#0"),
            (1, "301#2|302#-1"), (1, "301#2147483647|301#2147483647|301#3"),
        ];
        // The amounts chosen must each be positive and add up to the count. The last case guards
        // the sum: in 32 bits 2147483647 + 2147483647 + 3 wraps round to 1, which would match the
        // count.
        foreach (var (count, choice) in wrong)
            Assert.NotEqual(ResultCode.Success, await guest.Do(USE, ("sign", stack.sign), ("count", count), ("datas", choice)));
        Assert.Equal(ResultCode.InvalidParam, await (await town.Enter("another")).Do(USE, ("sign", stack.sign), ("count", 1), ("datas", "301#1")));

        var left = await guest.Ask<MsgBagItem>(USE, ("sign", stack.sign), ("count", 3), ("datas", "301#2|302#1"));
        Assert.Equal((0, before + 100), (left.count, await guest.Money(MoneyType.Diamond)));
        // A stack that was used up comes back under its old sign when the same item is given
        // again.
        Assert.Equal(stack.sign, (await Give(guest, "26#3#1")).sign);
    }

    [Fact]
    public async Task A_chest_of_pieces_suits_its_finder_and_a_cracker_keeps_for_a_week()
    {
        await using var town = await Town.Open(grown: 14);
        var me = await town.Enter();
        await me.Do(ServerApi.SERVER_API_DEV_TEST_ADD_THING, ("things", "26#30#1|26#6#1"), ("reason", ReasonId.GM));
        var (stacks, level) = (await me.Ask<List<MsgBagItem>>(ServerApi.SERVER_API_BAG_PULL_DATA), await me.Act(x => x.Level));
        // The chest given as 30 lies in the bag under an id that depends on the finder's level, so
        // it is looked up by range.
        var (pieces, cracker) = (stacks.Single(x => x.item_id >= 30), stacks.Single(x => x.item_id == 6));
        Assert.InRange(level - pieces.item_id, 0, 19);
        Assert.Equal(await me.Act(_ => Clock.Now) + 7 * Clock.DAY, cracker.deadline);
        town.Clock.Advance(8 * Clock.DAY);
        Assert.Equal(ResultCode.GoodsNotEnough, await me.Do(USE, ("sign", cracker.sign), ("count", 1), ("datas", "NONE")));

        // The choice is the chest's id followed by 02, so chest 40 would be asked for "4002#1" and
        // yield a piece of level 50.
        await me.Do(USE, ("sign", pieces.sign), ("count", 1), ("datas", $"{pieces.item_id}02#1"));
        Assert.Equal(pieces.item_id + 10, (await me.Ask<MsgUserAllEquipment>(ServerApi.SERVER_API_EQUIPMENT_PULL_ALL)).special_equip!.level);
    }

    [Fact]
    public async Task Each_box_is_drawn_by_itself_and_all_are_one_award()
    {
        await using var town = await Town.Open();
        var guest = await town.Enter();
        var stack = await Give(guest, "26#1#60");
        using var channel = await Channel.Open(town, guest);
        await guest.Do(USE, ("sign", stack.sign), ("count", 50), ("datas", "NONE"));

        var award = new MsgThingArrayResult();
        while (award.reason_id != ReasonId.STAGE_PROPERTY_USE)
            if (await channel.Next() is { Process: (int)ProcDefination.ThingGive } push) award = push.Read<MsgThingArrayResult>();
        // Indexed by thing id: what one box holds of each. Dividing turns amounts back into boxes,
        // so 2000 of id 1 count as ten, and the four kinds together must account for all 50.
        long[] in_one_box = [0, 200, 5, 5, 1];
        Assert.Equal(4, award.thing_param_list.Count);
        Assert.Equal(50, award.thing_param_list.Select(Thing.Parse).Sum(x => x.Count / in_one_box[x.Id]));
    }
}
