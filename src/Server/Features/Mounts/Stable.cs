/*
 * Unlocks, rides and describes mounts, and adds their rates to the strength of the player.
 * Describe decides whether a mount is locked, can be unlocked or is owned, and requests, pushes
 * and lists all go by its answer. A mount enters Gained through Gain, whether bought or given, or
 * through Grow for a character who starts out grown. Watch follows the deeds that conditions ask
 * for and reports mounts whose progress has moved.
 */
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>The mounts themselves. Each comes for a condition and a price, or as a gift, and adds to a rate for good.</summary>
static class Stable
{
    /// <summary>Never refused: the client's fight power waits for it.</summary>
    [Answers(ServerApi.SERVER_API_MOUNT_BASE_INFO)]
    static MsgMountAndInfo Pull(Player player) => new() { mount = player.State<MountState>().Describe(), mount_infos = DescribeAll(player) };

    [Answers(ServerApi.SERVER_API_MOUNT_UNLOCK, Needs = FunctionType.MOUNT)]
    static MsgMountInfos Unlock(Player player, Form form)
    {
        var mount = Named(form);
        // The same answer that the client is shown, so what is offered there is what can be bought
        // here.
        var state = Describe(player, mount).state;
        if (state == MountInfoState.MOUNT_UNLOCK) throw new ResultCodeException(ResultCode.MountUnLocked);
        if (state == MountInfoState.MOUNT_LOCK) throw new ResultCodeException(ResultCode.MountCanNotUnLock);
        // The price is taken before the mount is gained, so one who cannot pay gets nothing.
        player.Spend(mount.unlock_cost_thing, poor: ResultCode.MountUnlockResourceNotEnough);
        Gain(player, mount);
        return DescribeAll(player);
    }

    [Answers(ServerApi.SERVER_API_MOUNT_RIDE, Needs = FunctionType.MOUNT)]
    static MsgMount Ride(Player player, Form form)
    {
        var (state, mount) = (player.State<MountState>(), Named(form));
        if (!state.Owns(mount)) throw new ResultCodeException(ResultCode.MountLock);
        // Compared before Ridden changes. Mounting the one already ridden is answered but does not
        // count as a change.
        if (state.Ridden != mount.id) player.Did(Deed.ChangeMount);
        state.Ridden = mount.id;
        return state.Describe();
    }

    [Takes(ThingType.MOUNT)]
    static void Receive(Player player, int id, long count)
    {
        // An id that the table does not know is passed over. The count plays no part, as a mount
        // is owned or not.
        if (MountRow.Find(id) is not { } mount) return;
        Gain(player, mount);
        player.Sync(Describe(player, mount));
    }

    /// <summary>A condition that is met is pushed once. Until then its count follows, for the stable lies one tab from the training.</summary>
    [AtDeed(Deed.TrainMount, Deed.MountLevel, Deed.MountRank, Deed.HeroLevel, Deed.Relics)]
    static void Watch(Player player)
    {
        if (!player.Has(FunctionType.MOUNT)) return;
        var state = player.State<MountState>();
        // Owned mounts and mere gifts are skipped, having nothing left to reach. ToLookup runs the
        // query once, so HasMoved is asked once for a mount although both groups are used below.
        var moved = MountRow.All.Where(x => !state.Owns(x) && x.Goal is { } goal && state.HasMoved(player, goal))
            .Select(x => Describe(player, x)).ToLookup(x => x.state == MountInfoState.MOUNT_CAN_UNLOCK);
        // False holds those still locked, whose new count is synced. True holds those that can now
        // be unlocked, which go out as a push.
        if (moved.Contains(false)) player.Sync([.. moved[false]]);
        if (moved.Contains(true)) player.Push(ProcDefination.MountCanUnlockInfoPush, new MsgMountInfos { mount_info_list = [.. moved[true]] });
    }

    [Strengthens(PropertyAddSystem.Mount)]
    static void Strengthen(Player player, Share share)
    {
        // MountState starts at level 1 and rank 1 with the first mount owned, so without this
        // check a player would gain strength before the function opens.
        if (!player.Has(FunctionType.MOUNT)) return;
        var state = player.State<MountState>();
        var level = MountLevelRow.Get(state.Level);
        // Speed comes from the rank, the other three from the level. They count once, however many
        // mounts are owned.
        share.Add(MountRankRow.Get(state.Rank).speed, level.hp, level.attack, level.defense);
        foreach (var mount in state.Owned()) AddRates(share, mount);
    }

    [Shows]
    static void Show(Player player, MsgProvideData view)
    {
        if (!player.Has(FunctionType.MOUNT)) return;
        var (state, book) = (player.State<MountState>(), new Share());
        // A fresh Share gathers the rates of the mounts alone, apart from everything else that
        // strengthens the player.
        foreach (var mount in state.Owned()) AddRates(book, mount);
        var rates = new MsgPropertyProvider
        {
            crit = book[GameProperty.CRIT],
            dodge = book[GameProperty.DODGE],
            continues_hit = book[GameProperty.CONTINUES_HIT],
            hit_back = book[GameProperty.HIT_BACK],
            stun = book[GameProperty.STUN],
            suck_blood = book[GameProperty.SUCK_BLOOD],
        };
        view.mount_data = new() { stage = state.Rank, level = state.Level, ride_id = state.Ridden, unlock_num = state.Owned().Count(), provider = rates };
    }

    /// <summary>
    /// The first mount is included, so the count goes from 0 to 1 when the function opens.
    /// </summary>
    [Measures(Deed.Mounts)]
    static long Count(Player player, int of) => player.Has(FunctionType.MOUNT) ? player.State<MountState>().Owned().Count() : 0;

    /// <summary>After all that the conditions ask for. A player has not yet fetched the last one that would come.</summary>
    [Grows(FunctionType.MOUNT, Order = 10)]
    static void Grow(Player player, Age age)
    {
        var state = player.State<MountState>();
        // The first mount is skipped because it is owned without standing in Gained. Mounts
        // without a goal come only as gifts and are not handed out here.
        var willing = MountRow.All.Skip(1).Where(x => x.Goal is { } goal && state.StateOf(player, goal) != TaskState.Open).Select(x => x.id).ToList();
        state.Told.UnionWith(willing);
        // If 2, 3 and 5 have their conditions met, a townsperson gains all three. A player gains 2
        // and 3, and 5 waits for him to unlock it; Told has all three in both cases.
        state.Gained.UnionWith(willing.SkipLast(player.IsTownsfolk ? 0 : 1));
        // One of the last three owned in table order, by chance. The first mount is always owned,
        // so there is something to choose from.
        state.Ridden = Dice.OneOf([.. state.Owned().TakeLast(3)]).id;
    }

    static void AddRates(Share share, MountRow mount)
    {
        share.Add(GameProperty.CRIT, mount.crit);
        share.Add(GameProperty.DODGE, mount.dodge);
        share.Add(GameProperty.CONTINUES_HIT, mount.continues_hit);
        share.Add(GameProperty.HIT_BACK, mount.hit_back);
        share.Add(GameProperty.STUN, mount.stun);
        share.Add(GameProperty.SUCK_BLOOD, mount.suck_blood);
    }

    static void Gain(Player player, MountRow mount)
    {
        player.State<MountState>().Gained.Add(mount.id);
        // Announced after the mount is in Gained, for Count measures the deed from there.
        player.Did(Deed.Mounts);
    }

    static MountRow Named(Form form) => MountRow.Find(form.Int("mount_id")) ?? throw new ResultCodeException(ResultCode.MountNotExist);

    static MsgMountInfos DescribeAll(Player player) => new() { mount_info_list = [.. MountRow.All.Select(x => Describe(player, x))] };

    /// <summary>One that comes only as a gift stays locked until then: nothing could put its badge out.</summary>
    static MsgMountInfo Describe(Player player, MountRow mount)
    {
        var state = player.State<MountState>();
        // Ownership is asked first, since a gift that has arrived still has no goal and would
        // otherwise show as locked.
        if (state.Owns(mount)) return new() { id = mount.id, state = MountInfoState.MOUNT_UNLOCK };
        if (mount.Goal is not { } goal) return new() { id = mount.id, state = MountInfoState.MOUNT_LOCK };
        var progress = state.Progress(player, goal);
        // With a target of 10, a progress of 9 is locked and 10 can be unlocked.
        return new() { id = mount.id, state = progress < goal.Target ? MountInfoState.MOUNT_LOCK : MountInfoState.MOUNT_CAN_UNLOCK, progress = progress, target = goal.Target };
    }
}
