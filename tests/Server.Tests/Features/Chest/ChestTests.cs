/*
 * Checks the chest and the equipment that comes out of it: opening, wearing, selling, stars,
 * levels, speed-ups and the functions that open with the hero's level. An opened piece waits as
 * candidate 1 until it is worn or sold, so most tests go round in the order open, wear, sell.
 * Stars must be full before a level can be started, and a started level ends by the town's clock;
 * StartLevel and Grow take care of that order. Some tests read pushes one by one from a channel,
 * and others damage the stored state to see that the player is not stuck.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Net.Http;
using System.Threading.Tasks;
using Microsoft.Data.Sqlite;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Server.Tests;

public class ChestTests
{
    const string OPEN = ServerApi.SERVER_API_CHEST_EXTRACT_EQUIPMENT, WEAR = ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_CHANGE;
    const string SELL = ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_SELL, STAR = ServerApi.SERVER_API_CHEST_STAR_UP, LEVEL = ServerApi.SERVER_API_CHEST_LEVEL_UP;
    const string GIVE = ServerApi.SERVER_API_DEV_TEST_ADD_THING;

    [Fact]
    public async Task A_piece_is_rolled_once_worn_swapped_and_sold()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        // The answer to the first opening is lost on its way. The repeated request must bring a
        // piece without a second payment: 99 of the 100 chests are left.
        town.Wire.Lose(OPEN);
        await Assert.ThrowsAnyAsync<HttpRequestException>(() => Open(me));
        var piece = await Open(me); // costs no second chest
        Assert.Equal(99, await me.Money(MoneyType.Box));
        Assert.Equal((1, 1), (piece.candidate_id, piece.level));
        Assert.Equal(4, piece.basic_attribute.Split('|').Length);
        Assert.InRange((int)piece.quality, 1, 9);
        Assert.NotEqual(0, piece.icon);

        // The slot was empty, so nothing comes back as a candidate. With none waiting, both
        // wearing and selling are refused.
        var worn = await me.Ask<MsgUserCandidateEquipmentChange>(WEAR, ("candidate_id", 1));
        Assert.Equal((1, true, piece.basic_attribute), (worn.candidate_equip_id, worn.equip_candidate == null, worn.equip_wear!.basic_attribute));
        Assert.Equal(ResultCode.InvalidParam, await me.Do(WEAR, ("candidate_id", 1)));
        Assert.Equal(ResultCode.InvalidParam, await me.Do(SELL, ("id_list_str", 1)));

        // Opens until a piece fits the same slot, and sells the others to make room. The 9 in the
        // list names no candidate and must not hinder the sale of 1. The fitting piece is not sold
        // and is still waiting when the loop ends.
        MsgUserEquipmentCandidateData better;
        while ((better = await Open(me)).equip_type != piece.equip_type) await me.Ask<MsgUserSellEquipmentSuccess>(SELL, ("id_list_str", "1|9"));
        // Wearing swaps: the old piece takes the place of candidate 1 with its attributes
        // unchanged.
        worn = await me.Ask<MsgUserCandidateEquipmentChange>(WEAR, ("candidate_id", 1));
        Assert.Equal((1, piece.basic_attribute, better.basic_attribute), (worn.equip_candidate!.candidate_id, worn.equip_candidate.basic_attribute, worn.equip_wear!.basic_attribute));

        // Entering again fetches the hero anew, which shows that both pieces were stored and lets
        // the fight power be compared with Power's own sum.
        var (coins, again) = (await me.Money(MoneyType.Coin), await town.Enter());
        Assert.Equal(better.basic_attribute, again.Hero.equip_result!.equip_list.Single().basic_attribute);
        Assert.Equal(piece.basic_attribute, again.Hero.equip_result.candidate_equip_list.Single().basic_attribute);
        Assert.Equal(Power(again.Hero), again.Hero.fight_power);
        // Naming a candidate twice sells him once. The price is rounded down: quality 5 gives 6 x
        // 1.13^4 = 9.78, so 9 coins.
        Assert.Equal([1], (await again.Ask<MsgUserSellEquipmentSuccess>(SELL, ("id_list_str", "1|1"))).sell_list);
        Assert.Equal(coins + (int)(6 * Math.Pow(1.13, (int)piece.quality - 1)), await again.Money(MoneyType.Coin));
    }

    /// <summary>One that the figure shows, and not the poorest.</summary>
    [Fact]
    public async Task The_very_first_find_changes_how_the_hero_looks()
    {
        await using var town = await Town.Open();
        // Eight new players, each with his own first chest, so that one lucky roll does not pass
        // the test.
        for (var i = 0; i < 8; i++)
        {
            var first = await Open(await town.Enter($"newcomer{i}"));
            Assert.True(first.equip_type is EquipType.MAIN_WEAPON or EquipType.CLOTHES && first.quality == QualityType.QUALITY_5, $"{first.equip_type} {first.quality}");
        }
    }

    [Fact]
    public async Task Without_a_chest_the_client_hears_the_truth()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        // Takes 100 chests away, all that a newcomer has; it does not set the number to 100.
        await me.Do(ServerApi.SERVER_API_DEV_TEST_SET_MONEY, ("price", "1#3#100"));
        using var channel = await Channel.Open(town, me);
        // Reads past the pushes that greet a new channel: first the data sync, then one with at
        // least four records after it. If any were left unread, the check at the end would take it
        // for the answer to the refused opening.
        while ((await channel.Next()).Process != (int)ProcDefination.UserDataSync || (await channel.Next()).Records.Count < 4)
        {
        }
        Assert.Equal(ResultCode.MoneyNotEnough, await me.Do(OPEN, ("count", 1)));
        // The refusal also sends the true number of chests, so that the client can correct what it
        // shows.
        Assert.Equal(0, (await channel.Next()).Records.OfType<MsgUserMoney>().Single(x => x.type == MoneyType.Box).count);
    }

    [Fact]
    public async Task The_chest_grows_by_stars_and_time()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        // The first star costs coins and brings ten chests, 100 to 110. The 30 coins left do not
        // pay for another, and one star is not enough for a level.
        Assert.Equal(1, (await me.Ask<MsgUserChest>(STAR)).chest_star_level);
        Assert.Equal((30, 110), (await me.Money(MoneyType.Coin), await me.Money(MoneyType.Box)));
        Assert.Equal(ResultCode.MoneyNotEnough, await me.Do(STAR));
        Assert.Equal(ResultCode.ChestLevelInvalid, await me.Do(LEVEL));
        await me.Do(GIVE, ("things", "1#1#100000"), ("reason", ReasonId.GM));
        // With these two the chest has three stars, which is all that level 1 takes.
        for (var i = 0; i < 2; i++) await me.Ask<MsgUserChest>(STAR);
        Assert.Equal(ResultCode.ChestLevelInvalid, await me.Do(STAR));
        // The level stays at 1 until the 30 seconds are over. Meanwhile neither a second start nor
        // a star is accepted.
        var chest = await me.Ask<MsgUserChest>(LEVEL);
        Assert.Equal((1, 1, (int)town.Clock.GetUtcNow().ToUnixTimeSeconds() + 30), (chest.chest_level, chest.is_updating, chest.level_up_finish_time));
        Assert.Equal(ResultCode.ChestLevelUpdating, await me.Do(LEVEL));
        Assert.Equal(ResultCode.ChestLevelUpdating, await me.Do(STAR));

        await town.Restart(); // the time goes on
        using var channel = await Channel.Open(town, me);
        // The channel's first push has to be out of the way before the clock moves, so that the
        // next one is the finished level. That sets the stars back to 0.
        await channel.Next();
        town.Clock.Advance(30);
        var push = await channel.Next();
        Assert.Equal((int)ProcDefination.UserChestLevel, push.Process);
        chest = push.Read<MsgUserChest>();
        Assert.Equal((2, 0, 0, 0), (chest.chest_level, chest.chest_star_level, chest.is_updating, chest.level_up_finish_time));
    }

    [Fact]
    public async Task Speed_ups_cost_only_what_they_save()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        await me.Do(GIVE, ("things", "1#1#9000000"), ("reason", ReasonId.GM));
        await Grow(town, me, 7); // the next level takes an hour and a half
        var end = (await StartLevel(me)).level_up_finish_time;
        var held = await me.Money(MoneyType.Accelerated);
        // One speed-up takes 300 seconds off, so two take 600.
        Assert.Equal(end - 600, (await me.Ask<MsgUserChest>(ServerApi.SERVER_API_CHEST_ACCELERATE, ("accelerate_count", 2))).level_up_finish_time);
        Assert.Equal(held - 2, await me.Money(MoneyType.Accelerated));

        const string ADVERT = ServerApi.SERVER_API_CHEST_ADVERTISEMENT_ACCELERATE;
        // An advert takes off 1800 seconds, which makes 2400 in all, and then has to rest. Kind 1
        // works during that rest, for 50 diamonds and another 1800 seconds.
        Assert.Equal(end - 2400, (await me.Ask<MsgUserChest>(ADVERT, ("accelerate_type", 0))).level_up_finish_time);
        Assert.Equal(ResultCode.AdvertisementInCooldown, await me.Do(ADVERT, ("accelerate_type", 0)));
        Assert.Equal(ResultCode.InvalidParam, await me.Do(ADVERT, ("accelerate_type", 2)));
        var diamonds = await me.Money(MoneyType.Diamond);
        Assert.Equal(end - 4200, (await me.Ask<MsgUserChest>(ADVERT, ("accelerate_type", 1))).level_up_finish_time);
        Assert.Equal(diamonds - 50, await me.Money(MoneyType.Diamond));

        held = await me.Money(MoneyType.Accelerated); // 1200 seconds are left
        // 1200 seconds need four speed-ups, so four of the 99 are used. The five offered when no
        // level is running cost nothing.
        Assert.Equal((8, 0), Level(await me.Ask<MsgUserChest>(ServerApi.SERVER_API_CHEST_ACCELERATE, ("accelerate_count", 99))));
        Assert.Equal((8, 0), Level(await me.Ask<MsgUserChest>(ServerApi.SERVER_API_CHEST_ACCELERATE, ("accelerate_count", 5))));
        Assert.Equal(held - 4, await me.Money(MoneyType.Accelerated));
    }

    /// <summary>Else no chest would ever open again.</summary>
    [Fact]
    public async Task A_damaged_piece_does_not_wait_for_ever()
    {
        await using var town = await Town.Open();
        town.Expect("damaged equipment");
        var me = await town.Enter();
        // This piece is left waiting on purpose: it is the one that gets damaged. The chests are
        // counted after it, so the difference of one belongs to the next opening alone.
        await Open(me);
        var boxes = await me.Money(MoneyType.Box);
        // Puts a letter where a number should stand. The next opening must drop the unreadable
        // piece, roll a new one at the usual price and log the damage once.
        Damage(town, "EquipmentState", "\"Basic\":\"1#", "\"Basic\":\"1#x");
        Assert.Single((await me.Ask<MsgUserExtractEquipmentsResult>(OPEN, ("count", 1), ("auto_change", false))).extract_equipment_result);
        Assert.Equal(boxes - 1, await me.Money(MoneyType.Box));
        Assert.Single(town.Log, x => x.Contains("damaged equipment"));
    }

    [Fact]
    public async Task A_chest_level_without_a_row_rests()
    {
        await using var town = await Town.Open();
        town.Expect("level 99 has no row");
        var me = await town.Enter();
        Damage(town, "ChestState", "\"Level\":1", "\"Level\":99");
        // Each request is refused without taking a chest, and although four of them meet the
        // missing row, it is logged once.
        foreach (var path in new[] { OPEN, OPEN, STAR, LEVEL }) Assert.Equal(ResultCode.ChestLevelInvalid, await me.Do(path, ("count", 1)));
        Assert.Equal(100, await me.Money(MoneyType.Box));
        Assert.Single(town.Log, x => x.Contains("level 99"));
    }

    /// <summary>
    /// Changes the stored JSON behind the server's back. Exactly one row of the feature may exist,
    /// so the town must have a single player with that state. The check counts rows and not
    /// replacements, so the text to be replaced must be written just as it is stored.
    /// </summary>
    static void Damage(Town town, string feature, string sound, string damaged)
    {
        using var file = new SqliteConnection($"Data Source={town.Folder}/server.db");
        file.Open();
        using var damage = file.CreateCommand();
        damage.CommandText = $"UPDATE states SET json = replace(json, '{sound}', '{damaged}') WHERE feature = '{feature}'";
        Assert.Equal(1, damage.ExecuteNonQuery());
    }

    [Fact]
    public async Task A_special_piece_comes_first()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        using var channel = await Channel.Open(town, me);
        await channel.Next();
        // Gives two special pieces at once. They are shown one after the other, and the push read
        // just before the first piece is skipped.
        await me.Do(GIVE, ("things", "12#1#1|12#2#1"), ("reason", ReasonId.CHEST_STAR_UP));
        await channel.Next();
        var first = (await channel.Next()).Read<MsgUserSpecialEquipment>();
        Assert.Equal(1, first.is_exists);
        // While a special piece waits no chest can be opened, and the refusal sends the same piece
        // again.
        Assert.Equal(ResultCode.Candidate_Exist, await me.Do(OPEN, ("count", 1)));
        Assert.Equal(first.basic_attribute, (await channel.Next()).Read<MsgUserSpecialEquipment>().basic_attribute);

        // Wearing the first brings up the second, which has other attributes. When that is sold
        // none is left, a further sale is refused and the chest opens again.
        var worn = await me.Ask<MsgUserSpecialEquipmentChange>(ServerApi.SERVER_API_EQUIPMENT_SPECIAL_CHANGE);
        Assert.Equal((first.basic_attribute, 1), (worn.equip_wear!.basic_attribute, worn.equip_special!.is_exists));
        Assert.NotEqual(first.basic_attribute, worn.equip_special.basic_attribute);
        Assert.Equal(0, (await me.Ask<MsgUserSpecialEquipment>(ServerApi.SERVER_API_EQUIPMENT_SPECIAL_SELL)).is_exists);
        Assert.Equal(ResultCode.InvalidParam, await me.Do(ServerApi.SERVER_API_EQUIPMENT_SPECIAL_SELL));
        await Open(me);
    }

    [Fact]
    public async Task Functions_open_with_the_level_and_are_announced_once()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        var at_first = await Functions(me);
        // An entry is a function's number and its state: 1 for open, 2 for open and already shown.
        Assert.Contains("17#2", at_first);
        Assert.DoesNotContain("12#1", at_first);
        await me.Do(GIVE, ("things", "2#0#85"), ("reason", ReasonId.GM));
        var grown = await Functions(me);
        Assert.Superset(new HashSet<string>([.. at_first, "12#1"]), grown);
        using (var channel = await Channel.Open(town, me))
        {
            var push = await channel.Next();
            while (push.Process != (int)ProcDefination.Func_Unlock) push = await channel.Next();
            // The announcement may name just functions that have opened since the first look.
            var told = push.Read<MsgUserFuncOpenInfo>().open_funcs.Split('|');
            Assert.All(told, x => Assert.Contains(x, grown.Except(at_first)));
        }
        Assert.Equal(ResultCode.Success, await me.Do(ServerApi.SERVER_API_FUNC_ADD_SHOWED_FUNC, ("func", 12)));
        // Marking 13 succeeds as well but must change nothing in the list, where 12 alone moves
        // from 1 to 2. Both sides are sorted because a set has no order.
        Assert.Equal(ResultCode.Success, await me.Do(ServerApi.SERVER_API_FUNC_ADD_SHOWED_FUNC, ("func", 13)));
        Assert.Equal(grown.Select(x => x == "12#1" ? "12#2" : x).Order(), (await Functions(await town.Enter())).Order());
    }

    /// <summary>A sensible player finds most early pieces worth wearing and is not stuck when the first chests are gone.</summary>
    [Fact]
    public async Task The_first_chests_carry_a_player_along()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        var worn = new Dictionary<EquipType, long>();
        int opened = 0, better = 0;
        for (; await me.Money(MoneyType.Box) > 0; opened++)
        {
            // A star is tried before every opening. When the stars are full a level is started,
            // and twenty minutes are let pass for it.
            if (await me.Do(STAR) == ResultCode.ChestLevelInvalid && await me.Do(LEVEL) == ResultCode.Success) town.Clock.Advance(1200);
            // A special piece would block the chest, so it is worn at once and the one that may
            // come up next is sold.
            if (await me.Do(ServerApi.SERVER_API_EQUIPMENT_SPECIAL_CHANGE) == ResultCode.Success) await me.Do(ServerApi.SERVER_API_EQUIPMENT_SPECIAL_SELL);
            var piece = await Open(me);
            var worth = Strength(piece.basic_attribute);
            // Pieces are compared within their own slot, and an empty slot counts as 0, so the
            // first piece of a kind is worn.
            if (worth > worn.GetValueOrDefault(piece.equip_type))
            {
                better++;
                worn[piece.equip_type] = worth;
                await me.Do(WEAR, ("candidate_id", 1));
            }
            // Sells whatever waits now, either the poorer new piece or the old one that was
            // swapped out. After filling an empty slot there is nothing to sell, and the refusal
            // is ignored.
            await me.Do(SELL, ("id_list_str", 1));
            // A hero held back by his title is promoted at once, so that this does not stop his
            // levels.
            if (await me.Act(Titles.IsHeldBack)) await me.Act(Titles.Promote);
        }
        var hero = (await town.Enter()).Hero;
        // More than the first 100 must be opened, since stars bring new chests. The last check is
        // a whole percentage: 60 better pieces out of 200 give 30.
        Assert.InRange(opened, 150, 400);
        Assert.InRange(hero.user!.level, 6, 12);
        Assert.InRange(hero.chest_info!.chest_level, 3, 8);
        Assert.InRange(better * 100 / opened, 15, 60);
    }

    static (int, int) Level(MsgUserChest chest) => (chest.chest_level, chest.level_up_finish_time);

    /// <summary>
    /// Opens exactly one chest and leaves the piece waiting as a candidate, since auto_change is
    /// off. A candidate from before should be worn or sold first.
    /// </summary>
    static async Task<MsgUserEquipmentCandidateData> Open(Guest guest) =>
        (await guest.Ask<MsgUserExtractEquipmentsResult>(OPEN, ("count", 1), ("auto_change", false))).extract_equipment_result.Single();

    static async Task<HashSet<string>> Functions(Guest guest) =>
        [.. (await guest.Ask<MsgUserFuncOpenInfo>(ServerApi.SERVER_API_FUNC_PULL_DATA)).open_funcs.Split('|')];

    /// <summary>
    /// Buys stars until one is refused, for whatever reason, and then starts the level. The guest
    /// needs enough coins, or the refusal comes before the stars are full.
    /// </summary>
    static async Task<MsgUserChest> StartLevel(Guest guest)
    {
        while (await guest.Do(STAR) == ResultCode.Success)
        {
        }
        return await guest.Ask<MsgUserChest>(LEVEL);
    }

    /// <summary>
    /// Each round starts one level and lets an hour pass. That must cover every level on the way,
    /// because a level still under way accepts neither a star nor another start.
    /// </summary>
    static async Task Grow(Town town, Guest guest, int level)
    {
        while ((await guest.Ask<MsgUserChest>(ServerApi.SERVER_API_CHEST_CHECK_UPDATING)).chest_level < level)
        {
            await StartLevel(guest);
            town.Clock.Advance(3600);
        }
    }

    /// <summary>
    /// "1#5|2#40" becomes 1 to 5 and 2 to 40. An empty text gives an empty dictionary, and an id
    /// that occurs twice throws.
    /// </summary>
    static Dictionary<int, int> Attributes(string text) =>
        text.Split('|', StringSplitOptions.RemoveEmptyEntries).Select(x => x.Split('#')).ToDictionary(x => int.Parse(x[0]), x => int.Parse(x[1]));

    /// <summary>
    /// Needs the ids 1 to 4, as a missing one throws. "1#5|2#40|3#4|4#2" is worth 80 + 24 + 16 + 48
    /// = 168. The pattern matches whatever it gets and serves to name the dictionary.
    /// </summary>
    static long Strength(string basic) => Attributes(basic) is var x ? 16 * x[1] + (long)(0.6f * x[2]) + 4 * x[3] + 24 * x[4] : 0;

    /// <summary>The level's own attributes and those of one worn piece without special ones.</summary>
    static long Power(MsgUserGetResult hero)
    {
        // Expects exactly one worn piece, and adds its basic attributes to those of the level
        // before the weights are applied.
        var (level, worn) = (hero.user!.level, Attributes(hero.equip_result!.equip_list.Single().basic_attribute));
        var extra = Attributes(hero.equip_result.equip_list.Single().extra_attribute);
        // Special attributes are ten-thousandths on top of 1, so 500 gives 1.05; ids that the
        // piece lacks count as 0. One group of ids multiplies the sum of attributes 3 and 1, the
        // other that of 2 and 4.
        float Special(params int[] ids) => 1 + ids.Sum(x => extra.GetValueOrDefault(x)) / 10000f;
        return (long)((4 * (20 + 4 * level + worn[3]) + 16 * (5 + level + worn[1])) * Special(9, 7, 14, 6, 10, 11)
            + (0.6f * (200 + 40 * level + worn[2]) + 24 * (4 + level + worn[4])) * Special(15, 13, 8, 12, 16, 5));
    }
}
