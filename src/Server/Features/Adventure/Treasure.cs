/*
 * Plays the treasure hunt on a ring of stones. Roll takes bread, moves the pawn, deals a new board
 * when it lands on the start, and pays the stones that StonesWonOn picks. Landing on the nest pays
 * nothing yet but leaves a fight owed, which blocks further rolls until FightNest settles it.
 * Handlers reach the hunt through Present, which deals the first board and credits recovered bread
 * before anything is read or spent.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using static ServerCommon.TreasureRules;

namespace Server;

/// <summary>The treasure hunt: bread buys a roll, and the stone on which the pawn lands pays.</summary>
static class Treasure
{
    const int BREAD_A_RECOVERY = 2, BREAD_A_VIDEO = 10, FACES = 6, ROLLS_A_DAY = 10, OPENING_LEVEL = 26;

    /// <summary>A little less than the client waits: its clock starts before its request arrives.</summary>
    const int SECONDS_BETWEEN_VIDEOS = 110;

    /// <summary>
    /// Positions of the ordinary stones, the only ones that Deal gives a prize.
    /// </summary>
    static readonly int[] _plain_stones = [.. Enumerable.Range(0, STONES).Where(x => TypeOf(x) == TreasureExplorationSlotType.NORMAL)];

    [Table("cfg_treasure_exploration_reward")]
    sealed class PrizeRow : Row<PrizeRow>
    {
        /// <summary>
        /// Ids from here on are finds: 100 is an ordinary prize, 101 a find.
        /// </summary>
        const int FIRST_FIND = 101;

        [Col(0)] public int id { get; set; }
        [Col(1)] public string reward { get; set; } = "";

        /// <summary>A board has one of the finds, and all other prizes.</summary>
        public bool Is_Find => id >= FIRST_FIND;
    }

    sealed class TreasureState
    {
        public int Bread { get; set; } = FULL_BREAD;
        /// <summary>
        /// The time up to which bread recovery has been counted.
        /// </summary>
        public int Recovered { get; set; }
        public int Stone { get; set; }

        /// <summary>The prize of each stone.</summary>
        public List<int> Board { get; set; } = [];
        /// <summary>
        /// Set by landing on the nest, cleared by the fight whether won or lost.
        /// </summary>
        public bool Nest_Owed { get; set; }
        public int Watched { get; set; }
    }

    sealed class TreasureDay : PeriodState
    {
        public int Videos { get; set; }
    }

    /// <summary>Kept while he stands on the nest, for a client whose answer got lost.</summary>
    sealed class NestFightState
    {
        public string Report { get; set; } = "";
        /// <summary>
        /// Positions of the stones that were paid, not prize ids; empty after a lost fight.
        /// </summary>
        public List<int> Paid { get; set; } = [];
    }

    [Answers(ServerApi.SERVER_API_TREASURE_EXPLORATION_GET_INFO)]
    static MsgUserTreasureExploration Describe(Player player)
    {
        var hunt = Present(player);
        return new()
        {
            current_location = hunt.Stone,
            item_list = string.Join('|', hunt.Board.Select((prize, stone) => $"{stone}#{(int)TypeOf(stone)}#{Thing.Text(prize)}")),
            stamina = hunt.Bread,
            last_recover_time = hunt.Recovered,
            nest_qualification = hunt.Nest_Owed ? 1 : 0,
            advertisement_refresh_time = Period.Today.End,
            advertisement_count = player.State<TreasureDay>(Period.Today).Videos,
        };
    }

    [Answers(ServerApi.SERVER_API_TREASURE_EXPLORATION_ROLL_THE_DICE, Needs = FunctionType.TREASURE_EXPLORATION)]
    static MsgTreasureExplorationRollDiceResult Roll(Player player)
    {
        var hunt = Present(player);
        // Answers with the present state and takes no bread, so the client learns that the nest
        // comes first.
        if (hunt.Nest_Owed) return new() { user_msg = Describe(player) };
        if (hunt.Bread < BREAD_A_ROLL) throw new ResultCodeException(ResultCode.MoneyNotEnough);
        // Must run before the pawn moves: the old report is dropped on leaving the nest, so that
        // it can't answer for a later visit.
        if (hunt.Stone == NEST) player.State<NestFightState>().Report = "";
        hunt.Bread -= BREAD_A_ROLL;
        // The remainder closes the ring: on a board of 20 stones, a throw of 5 from stone 18 leads
        // to stone 3.
        hunt.Stone = (hunt.Stone + Dice.Roll(1, FACES)) % STONES;
        hunt.Nest_Owed = hunt.Stone == NEST;
        // Dealt before the payment, so the stones lit at the start pay from the new board. Passing
        // over the start keeps the old one.
        if (hunt.Stone == START) hunt.Board = Deal();
        var stones = StonesWonOn(hunt.Stone);
        Pay(player, stones);
        player.Did(Deed.RollForTreasure);
        return new() { user_msg = Describe(player), reward_list = stones };
    }

    [Answers(ServerApi.SERVER_API_TREASURE_EXPLORATION_MONSTER_NEST, Needs = FunctionType.TREASURE_EXPLORATION)]
    static MsgTreasureExplorationMonsterNestResult FightNest(Player player)
    {
        var (hunt, fight) = (Present(player), player.State<NestFightState>());
        // Only an owed fight is fought and paid. A repeated request skips this and gets the stored
        // report and stones again, without a second payment.
        if (hunt.Nest_Owed)
        {
            var report = Fighting.Fight(ModuleType.TREASURE_EXPLORATION, Fighting.SideOf(player), WaveMonsterRow.InNest(player.Level));
            (hunt.Nest_Owed, fight.Report, fight.Paid) = (false, ProtobufHelper.ToBase64String(report), report.result == FightResult.WIN ? LightStones() : []);
            Pay(player, fight.Paid);
        }
        // Empty when no nest has been fought, or when the pawn has since moved on.
        if (fight.Report == "") throw new ResultCodeException(ResultCode.Reject, "TREASURE_NO_NEST");
        return new() { user_msg = Describe(player), reward_list = fight.Paid, msg_fight_report = ProtobufHelper.FromBase64String<MsgFightReport>(fight.Report) };
    }

    /// <summary>That a video was watched rests on the client's word, so the limits are kept here.</summary>
    [Answers(ServerApi.SERVER_API_TREASURE_EXPLORATION_WATCH_ADVERTISEMENT, Needs = FunctionType.TREASURE_EXPLORATION)]
    static MsgUserTreasureExploration Watch(Player player)
    {
        var hunt = Present(player);
        if (++player.State<TreasureDay>(Period.Today).Videos > VIDEOS_A_DAY) throw new ResultCodeException(ResultCode.Reject, "TREASURE_NO_VIDEOS");
        // Counts from the last accepted video, also across the change of day.
        if (Clock.Now < hunt.Watched + SECONDS_BETWEEN_VIDEOS) throw new ResultCodeException(ResultCode.AdvertisementInCooldown);
        hunt.Watched = Clock.Now;
        TakeBread(player, 0, BREAD_A_VIDEO);
        return Describe(player);
    }

    /// <summary>Also above a full bag.</summary>
    [Takes(ThingType.TREASURE_EXPLORATION_STAMINA)]
    static void TakeBread(Player player, int id, long count)
    {
        var hunt = Present(player);
        // The sum is a long, and a value beyond the range of int stops at its limit instead of
        // wrapping round.
        hunt.Bread = int.CreateSaturating(hunt.Bread + count);
    }

    [Grows(FunctionType.TREASURE_EXPLORATION, Order = 9)]
    static void Grow(Player player, Age age) => player.Deeds.Recall(Deed.RollForTreasure, ROLLS_A_DAY * (long)age.DaysSince(OPENING_LEVEL));

    /// <summary>With all bread that is due, so that the next recovery lies ahead. A full bag gathers no time.</summary>
    static TreasureState Present(Player player)
    {
        var hunt = player.State<TreasureState>();
        // the first board comes with the first sign-in, and leaves the dice of the first chests alone
        if (hunt.Board.Count == 0) Dice.Loaded((int)player.Id, () => hunt.Board = Deal());
        // Whole recovery steps only. After two and a half steps, due is 2 and the bag gains 4
        // bread, if there is room.
        var due = int.Max(0, Clock.Now - hunt.Recovered) / RECOVERY_SECONDS;
        // The condition protects bread above the full mark, which the minimum would otherwise cut
        // away.
        if (hunt.Bread < FULL_BREAD) hunt.Bread = int.Min(FULL_BREAD, hunt.Bread + due * BREAD_A_RECOVERY);
        // Tests the bread just updated. While the bag is not full, time moves on by whole steps,
        // so the half step left over still counts; once it is full, the clock restarts from now.
        hunt.Recovered = hunt.Bread < FULL_BREAD ? hunt.Recovered + due * RECOVERY_SECONDS : int.Max(hunt.Recovered, Clock.Now);
        return hunt;
    }

    static List<int> Deal()
    {
        var find = Dice.OneOf([.. PrizeRow.All.Where(x => x.Is_Find)]);
        // One random find joins all the ordinary prizes. There must be at least as many prizes as
        // plain stones, or Dequeue throws; surplus ones are left out of this board.
        var prizes = new Queue<int>(Shuffled(PrizeRow.All.Where(x => !x.Is_Find).Append(find).Select(x => x.id)));
        return [.. Enumerable.Range(0, STONES).Select(x => _plain_stones.Contains(x) ? prizes.Dequeue() : NO_PRIZE)];
    }

    /// <summary>
    /// A question mark draws one plain stone and lists it twice, so its prize is paid double. The
    /// nest gives nothing here because its fight pays.
    /// </summary>
    static List<int> StonesWonOn(int stone) => TypeOf(stone) switch
    {
        TreasureExplorationSlotType.STARTING_POINT => LightStones(),
        TreasureExplorationSlotType.QUESTION_MARK => [.. Enumerable.Repeat(Dice.OneOf(_plain_stones), 2)],
        TreasureExplorationSlotType.NEST => [],
        _ => [stone],
    };

    static List<int> LightStones() => [.. Shuffled(_plain_stones).Take(LIT_STONES)];

    /// <summary>
    /// OrderBy computes each key once, so the random order stays consistent while it sorts.
    /// </summary>
    static IEnumerable<int> Shuffled(IEnumerable<int> all) => all.OrderBy(_ => Dice.Between(0, 1));

    /// <summary>
    /// Looks from stone to prize id to reward on the current board, so callers may pass only stones
    /// that hold a prize. A stone listed twice pays twice.
    /// </summary>
    static void Pay(Player player, List<int> stones) =>
        player.Give([.. stones.Select(x => Thing.Parse(PrizeRow.Get(player.State<TreasureState>().Board[x]).reward))], ReasonId.TREASURE_EXPLORATION);
}
