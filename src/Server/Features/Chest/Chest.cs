using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>The chest: opened for equipment, filled with stars, raised to the next level over time.</summary>
static class Chest
{
    const string WAKE = "chest";

    /// <summary>One chest in so many holds something beside its piece.</summary>
    const int EXTRA_CHANCE = 50;

    /// <summary>The client's clock may run ahead by so many seconds.</summary>
    const int CLOCK_DIFFERENCE = 2;

    sealed class ChestState
    {
        public int Level { get; set; } = 1;
        public int Stars { get; set; }

        /// <summary>End of the running level-up, else 0.</summary>
        public int Finish_Time { get; set; }
        public int Last_Advert { get; set; }
    }

    [AtSignIn]
    static void Fill(Player player, MsgUserGetResult reply) => reply.chest_info = Describe(Present(player));

    [Answers(ServerApi.SERVER_API_CHEST_CHECK_UPDATING)]
    static MsgUserChest Check(Player player) => Describe(Present(player));

    /// <summary>While pieces wait it spends nothing and answers them again: the first answer may have been lost.</summary>
    [Answers(ServerApi.SERVER_API_CHEST_EXTRACT_EQUIPMENT)]
    static MsgUserExtractEquipmentsResult Open(Player player, Form form)
    {
        var chest = Present(player);
        var count = form.Int("count", 1, Row(chest)?.delegate_max_count ?? 1);
        if (Equipment.Waiting(player) is { } special)
        {
            player.Remind(ProcDefination.EquipmentSpecial, special);
            throw new ResultCodeException(ResultCode.Candidate_Exist);
        }
        if (Equipment.Candidates(player) is { Count: > 0 } waiting) return new() { extract_equipment_result = waiting };
        var row = Row(chest) ?? throw new ResultCodeException(ResultCode.ChestLevelInvalid);
        count = (int)long.Clamp(player.Money(MoneyType.Box), 1, count);
        player.Spend(MoneyType.Box, count);
        player.Did(Deed.OpenChest, count);
        Equipment.Offer(player, Enumerable.Range(0, count).Select(_ => Rolls.Piece(row, player.Level)).ToList());
        player.Give(Extras(chest, count), ReasonId.CHEST_RANDOM_ITEM);
        return new() { extract_equipment_result = Equipment.Candidates(player) };
    }

    [Answers(ServerApi.SERVER_API_CHEST_STAR_UP)]
    static MsgUserChest StarUp(Player player)
    {
        var chest = Present(player);
        var row = Growing(chest);
        if (chest.Stars >= row.star_count) throw new ResultCodeException(ResultCode.ChestLevelInvalid);
        player.Spend(MoneyType.Coin, row.cost_money);
        chest.Stars++;
        player.Did(Deed.LightChestStar);
        player.Give(ChestStarRow.RewardOf(chest.Level, chest.Stars), ReasonId.CHEST_STAR_UP);
        return Describe(chest);
    }

    [Answers(ServerApi.SERVER_API_CHEST_LEVEL_UP)]
    static MsgUserChest LevelUp(Player player)
    {
        var chest = Present(player);
        var row = Growing(chest);
        if (chest.Stars < row.star_count) throw new ResultCodeException(ResultCode.ChestLevelInvalid);
        FinishAt(player, chest, Clock.Now + row.cost_time);
        return Describe(chest);
    }

    /// <summary>Takes no more items than the rest of the time needs, and none when it is over.</summary>
    [Answers(ServerApi.SERVER_API_CHEST_ACCELERATE)]
    static MsgUserChest Accelerate(Player player, Form form)
    {
        var chest = Present(player);
        var count = form.Int("accelerate_count", 0);
        if (chest.Finish_Time == 0) return Describe(chest);
        var needed = (chest.Finish_Time - Clock.Now + GameConst.ACCELERATE_ITEM_REDUCE_TIME - 1) / GameConst.ACCELERATE_ITEM_REDUCE_TIME;
        count = (int)long.Min(player.Money(MoneyType.Accelerated), int.Min(count, needed));
        player.Spend(MoneyType.Accelerated, count);
        FinishAt(player, chest, chest.Finish_Time - count * GameConst.ACCELERATE_ITEM_REDUCE_TIME);
        return Describe(chest);
    }

    [Answers(ServerApi.SERVER_API_CHEST_ADVERTISEMENT_ACCELERATE)]
    static MsgUserChest AccelerateByAdvert(Player player, Form form)
    {
        var chest = Present(player);
        var type = form.Int("accelerate_type", GameConst.ADVERTISE_WATCH_AD, GameConst.ADVERTISE_USE_DIAMOND);
        if (chest.Finish_Time == 0) return Describe(chest);
        if (type == GameConst.ADVERTISE_USE_DIAMOND) player.Spend(MoneyType.Diamond, GameConst.IGNORE_ADVERTISE_CONSUME);
        else if (chest.Last_Advert + GameConst.ADVERTISE_ACCELERATE_COOL_DOWN > Clock.Now + CLOCK_DIFFERENCE)
            throw new ResultCodeException(ResultCode.AdvertisementInCooldown);
        chest.Last_Advert = Clock.Now;
        FinishAt(player, chest, chest.Finish_Time - GameConst.ADVERTISE_ACCELERATE_TIME);
        return Describe(chest);
    }

    [Measures(Deed.ChestLevel)]
    static long Level(Player player, int of) => Present(player).Level;

    [Wakes(WAKE)]
    static void Wake(Player player) => Present(player);

    /// <summary>The chest as it is now: a level-up whose time has come is done, and the player hears of it.</summary>
    static ChestState Present(Player player)
    {
        var chest = player.State<ChestState>();
        if (chest.Finish_Time == 0 || chest.Finish_Time > Clock.Now) return chest;
        FinishAt(player, chest, Clock.Now);
        player.Push(ProcDefination.UserChestLevel, Describe(chest));
        return chest;
    }

    static void FinishAt(Player player, ChestState chest, int time)
    {
        chest.Finish_Time = time > Clock.Now ? time : 0;
        player.WakeAt(WAKE, chest.Finish_Time);
        if (chest.Finish_Time != 0) return;
        chest.Level++;
        player.Did(Deed.ChestLevel);
        chest.Stars = 0;
    }

    /// <summary>The row of a chest that can grow now.</summary>
    static ChestRow Growing(ChestState chest)
    {
        if (chest.Finish_Time != 0) throw new ResultCodeException(ResultCode.ChestLevelUpdating);
        if (ChestRow.Find(chest.Level + 1) == null) throw new ResultCodeException(ResultCode.ChestLevelInvalid);
        return Row(chest) ?? throw new ResultCodeException(ResultCode.ChestLevelInvalid);
    }

    static ChestRow? Row(ChestState chest)
    {
        var row = ChestRow.Find(chest.Level);
        if (row == null) Running.Now.Server.LogOnce($"A chest rests: level {chest.Level} has no row.");
        return row;
    }

    static List<Thing> Extras(ChestState chest, int count)
    {
        var unlocked = ChestExtraRow.All.Where(x => x.level <= chest.Level).ToList();
        var extras = new List<Thing>();
        for (var i = 0; i < count && unlocked.Count > 0; i++)
            if (Dice.Roll(1, EXTRA_CHANCE) == 1) extras.Add(Thing.Parse(unlocked[Dice.Roll(0, unlocked.Count - 1)].reward));
        return extras;
    }

    /// <summary>A chest that does not grow has flag and time 0, or the client goes on counting.</summary>
    static MsgUserChest Describe(ChestState chest) => new()
    {
        chest_level = chest.Level,
        chest_star_level = chest.Stars,
        level_up_finish_time = chest.Finish_Time,
        is_updating = chest.Finish_Time == 0 ? 0 : 1,
        last_advertisement_accelerate_time = chest.Last_Advert,
    };
}
