/*
 * Opens fishing waters, moves the player between them and raises his spot at each. Stops of the
 * needle are tallied by colour in CountStop, Earned compares the tally with the next level's
 * demand, and RaiseSpot grants that level and its reward. Open, Switch and RaiseSpot all find
 * their water through Named and work on the player's AnglerState.
 */
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>The waters, and the player's spot at each.</summary>
public static class Pools
{
    public const int FIRST = 1;

    /// <summary>
    /// Match waters are listed for everybody, the others only once opened.
    /// </summary>
    public static string Listed(AnglerState angler) =>
        string.Join('#', FishPoolRow.All.Where(x => x.pool_type == FishPoolType.Fish_Match || angler.Open_Pools.Contains(x.id)).Select(x => x.id));

    public static List<MsgUserFishOpr> DescribeSpots(Player player) => [.. FishPoolRow.All.Select(x => DescribeSpot(player, x.id))];

    public static MsgUserFishOpr DescribeSpot(Player player, int pool)
    {
        // A spot not yet in the state is described from a fresh one, which is not stored, so
        // looking changes nothing.
        var spot = player.State<AnglerState>().Spots.GetValueOrDefault(pool) ?? new();
        return new() { pool_id = pool, level = spot.Level, opr_record = string.Join('|', spot.Stops.Select(x => $"{(int)x.Key}#{x.Value}")) };
    }

    /// <summary>A red stop is a blue and a green one too.</summary>
    public static void CountStop(FishingSpot spot, CursorColorType stop)
    {
        // Green is the least of the good colours. The loop below needs the enum to number green,
        // blue and red upwards without a gap: red then adds one to all three, blue to two, and any
        // other stop only to itself.
        var least = stop is CursorColorType.Blue or CursorColorType.Red ? CursorColorType.Green : stop;
        for (var colour = least; colour <= stop; colour++) spot.Stops[colour] = spot.Stops.GetValueOrDefault(colour) + 1;
    }

    /// <summary>The next level of a spot, if its stops are made.</summary>
    public static FishSpotRow? Earned(FishingSpot spot, int pool) =>
        FishSpotRow.Above(pool, spot.Level) is { } next && Cells.Numbers(next.upgrade_param) is [var colour, var stops]
        && spot.Stops.GetValueOrDefault((CursorColorType)colour) >= stops ? next : null;

    public static bool OneCanOpen(Player player) => FishPoolRow.Ordinary.Any(x => !player.State<AnglerState>().Open_Pools.Contains(x.id) && CanOpen(player, x));

    /// <summary>
    /// The last number of a condition is the amount to reach, the first its kind. A pool without
    /// conditions can be opened by anybody.
    /// </summary>
    public static bool CanOpen(Player player, FishPoolRow pool) => pool.Conditions.TrueForAll(x => Reached(player, x) >= x[^1]);

    /// <summary>A pool that is open already, after a lost answer, is only gone to.</summary>
    [Answers(ServerApi.SERVER_API_FISH_UNLOCK_POOL, Needs = FunctionType.FISH)]
    static MsgUserFishPoolList Open(Player player, Form form)
    {
        var (angler, pool) = (player.State<AnglerState>(), Named(form));
        if (!angler.Open_Pools.Contains(pool.id))
        {
            // Checked only for a pool still closed, so a repeated request cannot fail on it.
            if (!CanOpen(player, pool)) throw new ResultCodeException(ResultCode.FishPoolUnlockConditionNotReach);
            angler.Open_Pools.Add(pool.id);
        }
        angler.Pool = pool.id;
        return new() { pool_list = Listed(angler), pool_id = pool.id };
    }

    [Answers(ServerApi.SERVER_API_FISH_SWITCH_POOL, Needs = FunctionType.FISH)]
    static void Switch(Player player, Form form)
    {
        var (angler, pool) = (player.State<AnglerState>(), Named(form).id);
        // The throw comes before the assignment, so a refused switch leaves the player where he
        // was.
        angler.Pool = angler.Open_Pools.Contains(pool) ? pool : throw new ResultCodeException(ResultCode.FishPoolIsNotUnlocked);
    }

    [Answers(ServerApi.SERVER_API_FISH_UPGRADE_FISH_OPR, Needs = FunctionType.FISH)]
    static MsgUserFishOpr RaiseSpot(Player player, Form form)
    {
        var pool = Named(form).id;
        var spot = player.State<AnglerState>().SpotAt(pool);
        // Null both when there is no higher level and when stops are lacking; either way the
        // request is rejected.
        var next = Earned(spot, pool) ?? throw new ResultCodeException(ResultCode.Reject);
        // One level a request. The stops are not used up: if one level asks for 10 and the next
        // for 25, the first 10 count towards the 25.
        spot.Level = next.level;
        player.Give(next.reward, ReasonId.FISH_OPR_UPGRADE_REWARD);
        return DescribeSpot(player, pool);
    }

    /// <summary>
    /// Match waters are refused like unknown ones, so they can be neither opened, switched to nor
    /// raised here.
    /// </summary>
    static FishPoolRow Named(Form form) =>
        FishPoolRow.Find(form.Int("pool_id")) is { pool_type: FishPoolType.Fish } row ? row : throw new ResultCodeException(ResultCode.FishPoolIdError);

    static long Reached(Player player, int[] condition)
    {
        var angler = player.State<AnglerState>();
        // The second number is a fish for FISH_GAIN_NUM and a type of fish in the last case, which
        // sums the catches of all fish of that type. The other kinds do not read it.
        return (FishPoolUnlockType)condition[0] switch
        {
            FishPoolUnlockType.USER_LEVEL => player.Level,
            FishPoolUnlockType.FISH_TANK_LEVEL => player.Deeds.Total(Deed.AquariumLevel),
            FishPoolUnlockType.FISH_GAIN_NUM => angler.Book.GetValueOrDefault(condition[1])?.Catches ?? 0,
            FishPoolUnlockType.SELL_FISH_GAIN_SHELL_NUM => angler.Shells_From_Sales,
            _ => angler.Book.Where(x => FishRow.Get(x.Key).Is(condition[1])).Sum(x => x.Value.Catches),
        };
    }
}
