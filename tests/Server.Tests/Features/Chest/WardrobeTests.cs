/*
 * Checks through player requests when an unlocked look is refused and when it is worn, and that
 * the worn look reaches the fighters built for battle.
 */
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;
using Xunit;

namespace Server.Tests;

public sealed class WardrobeTests
{
    const string CHOOSE = ServerApi.SERVER_API_EQUIPMENT_CHANGE_TRANS;

    static async Task<string> Looks(Guest me, EquipType slot) =>
        (await me.Ask<MsgUserEquipmentTrans>(ServerApi.SERVER_API_EQUIPMENT_GET_SPECIFIC_TRANS_INFO, ("equip_type", slot))).unlocked;

    [Fact]
    public async Task The_first_look_is_owned_but_needs_a_piece()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        Assert.Equal("101", await Looks(me, EquipType.MAIN_WEAPON));
        Assert.Equal(ResultCode.InvalidParam, await me.Do(CHOOSE, ("equip_type", EquipType.MAIN_WEAPON), ("icon_id", 101)));
    }

    [Fact]
    public async Task Only_a_found_look_of_the_slot_is_worn_and_fights_show_it()
    {
        await using var town = await Town.Open(grown: 1);
        var me = await town.Enter();
        // The request that succeeds next is 101 for the same weapon slot, so these four refusals
        // turn on the look and the slot, not on the state of the player.
        foreach (var (slot, look) in new[] { (EquipType.MAIN_WEAPON, 108), (EquipType.MAIN_WEAPON, 201), (EquipType.MAIN_WEAPON, 0), (EquipType.HELMET, 301) })
            Assert.Equal(ResultCode.InvalidParam, await me.Do(CHOOSE, ("equip_type", slot), ("icon_id", look)));
        Assert.Equal(101, (await me.Ask<MsgUserEquipment>(CHOOSE, ("equip_type", EquipType.MAIN_WEAPON), ("icon_id", 101))).icon_trans);
        // Read from the fighters, not from the reply; Single would also fail if two main weapons
        // were worn among them.
        Assert.Equal(101, await me.Act(player => Fighting.SideOf(player).Fighters.SelectMany(x => x.Worn).Single(x => x.equip_type == EquipType.MAIN_WEAPON).icon_id));
    }
}
