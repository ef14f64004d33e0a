/*
 * Runs a cast from the throw to the fish's fate, with AnglerState.Line as its only memory. Begin
 * puts a line out, Finish lets Bite decide it and counts the result, and Unhook clears it when the
 * fish is sold, handed in or kept. A new cast is refused while a fish still hangs on the line.
 * Repeated requests are told apart by the line's State, Result and Kept, so these must change
 * along with the step they stand for.
 */
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>A cast and what becomes of its fish. Each step may be asked again after a lost answer, and then does nothing twice.</summary>
static class Casts
{
    const int SURE_CASTS = 3, RAREST_WITHIN = 80, FIVE_STARS = 5;

    public static MsgUserFishHook Describe(Player player)
    {
        // The fish is looked up for task_commit only in state FISH_FINISH, because otherwise Fish
        // may be 0.
        var line = player.State<AnglerState>().Line;
        return new()
        {
            pool_id = line.Pool,
            bait_id = line.Bait,
            fish_time = line.Time,
            fish_id = line.Fish,
            weight = line.Weight,
            percent = line.Percent,
            price = line.Price,
            state = line.State,
            task_commit = line.State == FishHookState.FISH_FINISH && FishingTasks.Want(player, FishRow.Get(line.Fish)),
        };
    }

    /// <summary>A line that is out, with the bait that it has taken. Power is the caller's business.</summary>
    public static FishingLine Throw(Player player, int pool)
    {
        // Counts the deed at the throw, while AnglerState.Casts rises only at the stop. The new
        // line is not stored here: the caller has to keep it.
        player.Did(Deed.Cast);
        return new() { State = FishHookState.FISH_START, Pool = pool, Bait = Baits.UseOne(player), Time = Clock.Now };
    }

    /// <summary>Counts the deeds of a fish on the hook.</summary>
    public static void CountCatch(Player player, FishingLine line)
    {
        // Needs a line whose fish was landed, since the star is looked up by line.Fish.
        player.Did(Deed.CatchFish);
        if (FishRow.Get(line.Fish).star >= FIVE_STARS) player.Did(Deed.CatchFiveStarFish);
    }

    public static void MustFishAlone(Player player)
    {
        // Any one of the three cards is enough.
        if (!player.Holds(Card.Month) && !player.Holds(Card.Year) && !player.Holds(Card.Fishing)) throw new ResultCodeException(ResultCode.FishCanNotAutoFishing);
    }

    [Answers(ServerApi.SERVER_API_FISH_START, Needs = FunctionType.FISH)]
    static MsgUserFishStartResult Start(Player player, Form form)
    {
        var state = Begin(player, form.Int("pool_id"));
        // The line's bait, not the current choice: if the last one was just used, the choice is
        // already bread, and the client has to learn that the used kind is at 0.
        var bait = Baits.Describe(player, player.State<AnglerState>().Line.Bait);
        return new() { state = state, fish_hook = Describe(player), fish_info = Angler.Describe(player), bait_info = bait };
    }

    [Answers(ServerApi.SERVER_API_FISH_OVER, Needs = FunctionType.FISH)]
    static MsgUserFishOverResult Stop(Player player, Form form)
    {
        var (line, stop) = (player.State<AnglerState>().Line, Bite.StopOf(form));
        // Only a line that is still out gets decided. A repeated request falls through to the
        // stored result, whatever stop it names.
        if (line.State == FishHookState.FISH_START) Finish(player, stop);
        // No stop has been decided on this line: it was never thrown, or it was cleared after its
        // fish was dealt with.
        if (line.Result == FishResultState.NONE) return new() { state = FishOverState.POWER_HOOK_STATE_ERROR, fish_hook = Describe(player) };
        return new()
        {
            is_new_fish = line.Is_New,
            is_new_weight_record = line.Is_Record,
            fish_hook = Describe(player),
            result_state = line.Result,
            fish_book = FishBook.Describe(player, line.Fish),
            fish_opr = Pools.DescribeSpot(player, line.Pool),
        };
    }

    [Answers(ServerApi.SERVER_API_AUTO_FISH, Needs = FunctionType.FISH)]
    static MsgUserAutoFishResult FishAlone(Player player, Form form)
    {
        MustFishAlone(player);
        var (angler, state) = (player.State<AnglerState>(), Begin(player, form.Int("pool_id")));
        // Begin also reports success for a line already thrown by hand; that one is then finished,
        // in its own pool and without new power or bait.
        if (state == FishStartState.SUCC) Finish(player, Bite.AnyStop());
        // Read only now, as Begin replaces the line object.
        var line = angler.Line;
        return new()
        {
            state = state,
            fish_hook = Describe(player),
            fish_info = Angler.Describe(player),
            bait_info = Baits.Describe(player, line.Bait),
            is_new_fish = line.Is_New,
            is_new_weight_record = line.Is_Record,
            result_state = line.Result,
            fish_book = FishBook.Describe(player, line.Fish),
            fish_opr = Pools.DescribeSpot(player, line.Pool == 0 ? angler.Pool : line.Pool),
        };
    }

    [Answers(ServerApi.SERVER_API_FISH_SELL_HOOK_FISH, Needs = FunctionType.FISH)]
    static MsgUserFishSellHook Sell(Player player)
    {
        // A repeated sale finds no fish on the line, pays nothing and still gets its answer.
        if (Unhook(player) is { } line) Angler.PaySale(player, line.Price, ReasonId.FISH_SELL_HOOK_FISH);
        return new() { fish_hook = Describe(player), fish_record = Angler.DescribeSales(player) };
    }

    [Answers(ServerApi.SERVER_API_FISH_COMMIT_HOOK_FISH, Needs = FunctionType.FISH)]
    static MsgUserFishCommit HandIn(Player player)
    {
        if (Unhook(player) is { } line)
        {
            // Given directly, not through Angler.PaySale, so these shells do not add to the sales
            // that open pools.
            player.Give([Thing.Of(MoneyType.FishShell, line.Price)], ReasonId.FISH_COMMIT_HOOK_FISH);
            FishingTasks.HandIn(player, FishRow.Get(line.Fish));
        }
        return new() { hook_info = Describe(player), fish_task = FishingTasks.Describe(player) };
    }

    [Answers(ServerApi.SERVER_API_FISH_BREED_HOOK_FISH, Needs = FunctionType.FISH)]
    static MsgUserFish Keep(Player player)
    {
        // No fish on the line means a repeated request, answered with the fish kept last.
        if (Unhook(player) is not { } line) return KeptLast(player);
        var kept = player.State<AquariumState>().Fish;
        // A second fish of a kind is refused here; Replace is the request that swaps it.
        if (kept.ContainsKey(line.Fish)) throw new ResultCodeException(ResultCode.FishTankHaveFish);
        if (kept.Count >= Aquarium.Places(player)) throw new ResultCodeException(ResultCode.FishTankIsFull);
        return PutIn(player, line);
    }

    [Answers(ServerApi.SERVER_API_FISH_REPLACE_FISH, Needs = FunctionType.FISH)]
    static MsgUserFish Replace(Player player)
    {
        if (Unhook(player) is not { } line) return KeptLast(player);
        // Sells the kept fish of the same kind, and throws if there is none. One goes and one
        // comes, so the places need no check.
        Aquarium.Sell(player, line.Fish);
        // The answer holds only the fish, so the new sales total is sent separately.
        player.Sync(Angler.DescribeSales(player));
        return PutIn(player, line);
    }

    static FishStartState Begin(Player player, int pool)
    {
        var angler = player.State<AnglerState>();
        // The line is out already: the repeated request succeeds without taking power or bait
        // again.
        if (angler.Line.State == FishHookState.FISH_START) return FishStartState.SUCC;
        if (angler.Line.State == FishHookState.FISH_FINISH) return FishStartState.POWER_HOOK_STATE_ERROR;
        if (!angler.Open_Pools.Contains(pool)) return FishStartState.POOL_NOT_UNLOCK;
        // The last check, because it spends: a closed pool or a waiting fish costs no power.
        if (!FishingPower.UseOne(player)) return FishStartState.POWER_NOT_ENOUGH;
        angler.Line = Throw(player, pool);
        return FishStartState.SUCC;
    }

    static void Finish(Player player, CursorColorType stop)
    {
        var angler = player.State<AnglerState>();
        var (line, spot) = (angler.Line, angler.SpotAt(angler.Line.Pool));
        // Casts counts from 1 here, so the first three are sure. With 79 misses the next fish is
        // of the rarest quality.
        Bite.Decide(player, line, stop, Weather.Today(player), sure: ++angler.Casts <= SURE_CASTS, rarest: spot.Misses + 1 >= RAREST_WITHIN);
        // Counted whether or not the fish is landed.
        Pools.CountStop(spot, stop);
        if (line.Result != FishResultState.SUCC) return;

        // Only landed fish move the count, so a rarest one that escapes after 79 misses is due
        // again at the next cast.
        spot.Misses = FishRow.Get(line.Fish).quality == FishRow.RAREST ? 0 : spot.Misses + 1;
        FishBook.Enter(player, line);
        CountCatch(player, line);
    }

    /// <summary>The line as it was; null when no fish hangs on it.</summary>
    static FishingLine? Unhook(Player player)
    {
        var angler = player.State<AnglerState>();
        if (angler.Line is not { State: FishHookState.FISH_FINISH } line) return null;
        // Cleared before the caller pays or keeps, which is what makes a second request find
        // nothing. The caller must use the returned line from here on.
        angler.Line = new();
        return line;
    }

    static MsgUserFish PutIn(Player player, FishingLine line)
    {
        // A new entry, so the meals of a replaced fish are forgotten and feeding starts again at
        // 0.
        player.State<AquariumState>().Fish[line.Fish] = new() { Percent = line.Percent };
        // Written to the fresh line that Unhook left, so call this after it. The note lasts until
        // the next line replaces it.
        player.State<AnglerState>().Line.Kept = line.Fish;
        return KeptLast(player);
    }

    /// <summary>
    /// Fails when nothing was kept since the last throw, or when that fish has left the aquarium
    /// meanwhile.
    /// </summary>
    static MsgUserFish KeptLast(Player player) =>
        Aquarium.DescribeFish(player, player.State<AnglerState>().Line.Kept) ?? throw new ResultCodeException(ResultCode.FishNotExist);
}
