/*
 * Checks that attire and scene pieces unlock, level and equip by the same rules, and that attire
 * reaches strength, looks and fights. A theory runs one script against both route families,
 * reading the result back through pull_data. Each test opens its own Town, so nothing carries over
 * between them. Within a test the order of calls matters, because each step builds on the pieces
 * and levels left by the one before.
 */
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;
using Xunit;
using static ServerCommon.ServerCommon;

namespace Server.Tests;

public sealed class FashionTests
{
    [Theory]
    [InlineData("attire", 20, ResultCode.FashionAttireUnlocked)]
    [InlineData("scene", 21, ResultCode.FashionSceneUnlocked)]
    public async Task Pieces_unlock_and_raise_an_item_up_to_its_top(string half, int kind, ResultCode unlocked)
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        // Three entries of item 2 leave a count of 3, so the 7 in them does not multiply the
        // pieces. Item 99 is handed out too but never shows in the counts.
        await me.Act(player => player.GiveSilently(string.Join('|', Enumerable.Repeat($"{kind}#2#7", 3)) + $"|{kind}#99#1"));
        Assert.Equal(("0#1", "2#3", 0), await State());
        // The order is the test: unlocking and the first level take one piece each, so 3 pieces
        // become 1 and the next level_up is rejected. The step and id sit in the compared tuple so
        // that a failure names its row.
        foreach (var (step, id, code) in new[]
        {
            ("equip", 2, ResultCode.Reject), ("level_up", 2, ResultCode.Reject), ("unlock", 3, ResultCode.Reject), ("unlock", 99, ResultCode.InvalidParam),
            ("unlock", 0, unlocked), ("level_up", 0, ResultCode.Reject), ("unlock", 2, ResultCode.Success), ("unlock", 2, unlocked),
            ("level_up", 2, ResultCode.Success), ("level_up", 2, ResultCode.Reject), ("equip", 0, ResultCode.Success), ("equip", 2, ResultCode.Success),
            ("equip", 2, ResultCode.Success), ("equip", -1, ResultCode.InvalidParam),
        }) Assert.Equal((step, id, code), (step, id, await Do(step, id)));
        Assert.Equal(("0#1|2#2", "2#1", 2), await State());

        await me.Act(player => player.GiveSilently(string.Join('|', Enumerable.Repeat($"{kind}#2#1", 20))));
        // With 21 pieces the item climbs from level 2 to 5 for 9 pieces, leaving 12. The fourth
        // try is rejected although pieces remain, so 5 is the top.
        for (var i = 0; i < 4; i++) Assert.Equal(i < 3 ? ResultCode.Success : ResultCode.Reject, await Do("level_up", 2));
        await town.Restart();
        me = await town.Enter();
        Assert.Equal(("0#1|2#5", "2#12", 2), await State());

        Task<ResultCode> Do(string step, int id) => me.Do($"/api/fashion_{half}/{step}", ("id", id));

        async Task<(string, string, int)> State()
        {
            var reply = await me.Ask<MsgFashionAttire>($"/api/fashion_{half}/pull_data"); // both halves answer alike
            return (reply.unlock_info, reply.fashion_counts, reply.equipped_id);
        }
    }

    [Fact]
    public async Task An_attire_counts_unworn_and_is_seen_by_others_and_in_fights_when_worn()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        await me.Act(player => player.GiveSilently("20#1#1"));
        await me.Do(SERVER_API_FASHION_ATTIRE_UNLOCK, ("id", 1));
        // Read before the attire is equipped, so these numbers come from owning it alone.
        var share = await me.Act(player => Strength.Of(player).ShareOf(PropertyAddSystem.FashionAttire));
        Assert.Equal((200, 870, 25, 0), (share[GameProperty.ATTACK], share[GameProperty.HP], share[GameProperty.CRIT], share[GameProperty.IGNORE_CRIT]));
        await me.Do(SERVER_API_FASHION_ATTIRE_EQUIP, ("id", 1));
        Assert.Equal((1, 1), await me.Act(player => (People.Look(player).fashion_attire_data, Fighting.SideOf(player).Fighters.Single().Look)));
    }

    [Fact]
    public async Task Some_townsfolk_dress_up()
    {
        await using var town = await Town.Open();
        var worn = await (await town.Enter()).Act(player => People.Around(player).ConvertAll(x => People.Look(x).fashion_attire_data));
        Assert.InRange(worn.Count(x => x != 0), 20, 40);
        // Bare townsfolk give 0, which counts as one of the distinct values here.
        Assert.True(worn.Distinct().Count() > 3);
    }
}
