/*
 * Answers the player's requests about the chest: opening it for equipment, lighting stars,
 * starting a level-up and shortening its wait. The handlers take the chest from Present, which
 * first settles a level-up that is due, so they decide on the level of this moment. Stars must be
 * full before LevelUp starts the timer; Finish then raises the level and empties them. Open has
 * Rolls make the pieces and hands them to Equipment, where they block the next opening until the
 * player has worn or sold them.
 */
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>The chest: opened for equipment, filled with stars, raised to the next level over time.</summary>
static class Chest
{
    /// <summary>
    /// Ties the timer to its handler: ChestState gives it as Wake, and the method marked
    /// Wakes(WAKE) answers to the same text.
    /// </summary>
    const string WAKE = "chest";

    /// <summary>One chest in so many holds something beside its piece.</summary>
    public const int EXTRA_CHANCE = 500;

    sealed class ChestState : TimedGrowth
    {
        public int Level { get; set; } = 1;
        public int Stars { get; set; }

        protected override string Wake => WAKE;

        /// <summary>
        /// A chest of level 3 with all stars lit becomes level 4 with none. The deed is reported
        /// after the change, because its measure reads the level from this state.
        /// </summary>
        protected override void Finish(Player owner)
        {
            (Level, Stars) = (Level + 1, 0);
            owner.Did(Deed.ChestLevel);
        }

        protected override void Tell(Player owner) => owner.Push(ProcDefination.UserChestLevel, Describe(this));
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
        // A level without a row allows 1 here and is refused only further down, so that pieces
        // which already wait can still be answered.
        var count = Batch(player, form, Row(chest)?.delegate_max_count ?? 1);
        // A special piece comes before the candidates: the player is reminded of it, and nothing
        // is spent.
        if (Equipment.Waiting(player) is { } special)
        {
            player.Remind(ProcDefination.EquipmentSpecial, special);
            throw new ResultCodeException(ResultCode.Candidate_Exist);
        }
        if (Equipment.Candidates(player) is { Count: > 0 } waiting) return new() { extract_equipment_result = waiting };
        var row = Row(chest) ?? throw new ResultCodeException(ResultCode.ChestLevelInvalid);
        // No more than he has: 10 asked with 4 boxes in hand opens 4. With none in hand the lower
        // bound still gives 1, so Spend is asked for a box he lacks instead of 0.
        count = (int)long.Clamp(player.Money(MoneyType.Box), 1, count);
        player.Spend(MoneyType.Box, count);
        player.Did(Deed.OpenChest, count);
        var pieces = Enumerable.Range(0, count).Select(_ => Rolls.Piece(row, player.Level)).ToList();
        // Did has just added this batch to the total, so the two are equal only if nothing was
        // opened before: a first batch of 3 gives 3 and 3. Reporting the deed later would break
        // this test.
        if (player.Deeds.Total(Deed.OpenChest) == count) pieces[0] = Rolls.FirstPiece(player.Level);
        Equipment.Offer(player, pieces);
        Wardrobe.Discover(player, pieces, form.Has("auto_change") && form.Bool("auto_change"));
        player.Give(Extras(chest, count), ReasonId.CHEST_RANDOM_ITEM);
        return new() { extract_equipment_result = Equipment.Candidates(player) };
    }

    [Answers(ServerApi.SERVER_API_CHEST_STAR_UP)]
    static MsgUserChest StarUp(Player player)
    {
        var chest = Present(player);
        var row = Rising(chest);
        // With 5 stars needed, one can be lit at 4 but not at 5; from there on only LevelUp goes
        // further.
        if (chest.Stars >= row.star_count) throw new ResultCodeException(ResultCode.ChestLevelInvalid);
        player.Spend(MoneyType.Coin, row.cost_money);
        chest.Stars++;
        player.Did(Deed.LightChestStar);
        // Looked up after the increment, so the reward is that of the star just lit: going from 2
        // to 3 asks for star 3.
        player.Give(ChestStarRow.RewardOf(chest.Level, chest.Stars), ReasonId.CHEST_STAR_UP);
        return Describe(chest);
    }

    [Answers(ServerApi.SERVER_API_CHEST_LEVEL_UP)]
    static MsgUserChest LevelUp(Player player)
    {
        var chest = Present(player);
        var row = Rising(chest);
        if (chest.Stars < row.star_count) throw new ResultCodeException(ResultCode.ChestLevelInvalid);
        chest.Start(player, row.cost_time);
        return Describe(chest);
    }

    [Answers(ServerApi.SERVER_API_CHEST_ACCELERATE)]
    static MsgUserChest Accelerate(Player player, Form form)
    {
        var chest = Present(player);
        chest.HurryByItems(player, form.Int("accelerate_count", 0));
        return Describe(chest);
    }

    [Answers(ServerApi.SERVER_API_CHEST_ADVERTISEMENT_ACCELERATE)]
    static MsgUserChest AccelerateByAdvert(Player player, Form form)
    {
        var chest = Present(player);
        var type = form.Int("accelerate_type", GameConst.ADVERTISE_WATCH_AD, GameConst.ADVERTISE_USE_DIAMOND);
        chest.HurryByAdvert(player, pays: type == GameConst.ADVERTISE_USE_DIAMOND);
        return Describe(chest);
    }

    [Measures(Deed.ChestLevel)]
    static long Level(Player player, int of) => Present(player).Level;

    /// <summary>
    /// Nothing else to do here: taking the chest through Present is what finishes the level-up.
    /// </summary>
    [Wakes(WAKE)]
    static void Wake(Player player) => Present(player);

    /// <summary>One star is lit, and he can pay for the others.</summary>
    [Grows]
    static void Grow(Player player, Age age)
    {
        var chest = player.State<ChestState>();
        var row = ChestRow.Get((int)age.Along(1, 5, 8, 10, 14, 18, 28, ChestRow.All.Count));
        (chest.Level, chest.Stars) = (row.level, 1);
        Equipment.Grow(player, age, row);
        // Townsfolk keep a chest and equipment, but get no money and no past deeds.
        if (player.IsTownsfolk) return;
        // Enough for a whole level: 5 stars at 200 coins make 1000. The cast comes before the
        // product, which could overflow an int.
        player.TopUp(MoneyType.Coin, (long)row.cost_money * row.star_count);
        player.TopUp(MoneyType.Box, age.Along(100, 100, 100, 100, 500, 1000, 1500, 1500));
        player.TopUp(MoneyType.Accelerated, age.Along(5, 5, 5, 5, 20, 30, 60, 60));
        var opened = (long)age.Along(0, 250, 2200, 6000, 14500, 31000, 115000, 320000);
        var passed = ChestRow.All.Where(x => x.level < row.level).ToList();
        foreach (var deed in new[] { Deed.OpenChest, Deed.FindPiece, Deed.SellPiece }) player.Deeds.Recall(deed, opened);
        foreach (var deed in new[] { Deed.EarnCoins, Deed.EarnCoinsBySelling }) player.Deeds.Recall(deed, passed.Sum(x => (long)x.cost_money * x.star_count));
        // All stars of the levels behind him and the one lit now: levels with 3 and 4 stars make 3
        // + 4 + 1 = 8.
        player.Deeds.Recall(Deed.LightChestStar, passed.Sum(x => x.star_count) + chest.Stars);
    }

    /// <summary>The chest as it is now: a level-up whose time has come is done, and the player hears of it.</summary>
    [Helped(GuildAccelerateType.BOX_UPGRADE)]
    static ChestState Present(Player player)
    {
        var chest = player.State<ChestState>();
        chest.Settle(player);
        return chest;
    }

    /// <summary>The smith takes as many as the best chest. When his card ends in the middle of a run, the batch shrinks.</summary>
    static int Batch(Player player, Form form, int own_limit)
    {
        // End is 0 without a card, and the form then reads the count within his own limit.
        // Otherwise it reads up to the best chest's; once the card no longer holds, 20 asked with
        // a limit of 5 becomes 5.
        if (Cards.Of(player, Card.Smith).End == 0) return form.Int("count", 1, own_limit);
        var count = form.Int("count", 1, ChestRow.All.Max(x => x.delegate_max_count));
        return player.Holds(Card.Smith) ? count : int.Min(count, own_limit);
    }

    /// <summary>The row of a chest that can grow now.</summary>
    static ChestRow Rising(ChestState chest)
    {
        if (chest.IsRunning) throw new ResultCodeException(ResultCode.ChestLevelUpdating);
        // The highest level has no next row, so it takes neither stars nor a level-up.
        if (ChestRow.Find(chest.Level + 1) == null) throw new ResultCodeException(ResultCode.ChestLevelInvalid);
        return Row(chest) ?? throw new ResultCodeException(ResultCode.ChestLevelInvalid);
    }

    static ChestRow? Row(ChestState chest)
    {
        var row = ChestRow.Find(chest.Level);
        if (row == null) Running.Now.Server.LogOnce($"A chest rests: level {chest.Level} has no row.");
        return row;
    }

    /// <summary>
    /// Rewards of the same type and id are one kind: with 10 and 50 of a thing unlocked, only the
    /// 50 can be drawn.
    /// </summary>
    static List<Thing> Extras(ChestState chest, int count)
    {
        // of each kind only the largest: what a chest has outgrown would be no more than an interruption
        var unlocked = ChestExtraRow.All.Where(x => x.level <= chest.Level).Select(x => Thing.Parse(x.reward)).GroupBy(x => (x.Type, x.Id)).Select(x => x.MaxBy(y => y.Count)!).ToList();
        var extras = new List<Thing>();
        // Each box rolls for itself, so one batch may bring several extras, even the same one
        // twice. With nothing unlocked the loop does not start, as there is nothing to choose
        // from.
        for (var i = 0; i < count && unlocked.Count > 0; i++)
            if (Dice.Roll(1, EXTRA_CHANCE) == 1) extras.Add(Dice.OneOf(unlocked));
        return extras;
    }

    /// <summary>A chest that does not grow has flag and time 0, or the client goes on counting.</summary>
    static MsgUserChest Describe(ChestState chest) => new()
    {
        chest_level = chest.Level,
        chest_star_level = chest.Stars,
        level_up_finish_time = chest.Finish_Time,
        is_updating = chest.IsRunning ? 1 : 0,
        last_advertisement_accelerate_time = chest.Last_Advert,
    };
}
