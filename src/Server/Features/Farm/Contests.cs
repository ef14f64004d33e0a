using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>Sending sprites, and what comes of it. Nothing runs while they pick: an end is settled when anybody looks.</summary>
static class Contests
{
    /// <summary>The client's clock may run ahead by so many seconds.</summary>
    const int EARLY = 2;

    public static void Settle(Player player)
    {
        foreach (var contest in Contest.Concerning(player).TakeWhile(x => x.Finish <= Clock.Now + EARLY)) End(contest);
    }

    public static int Working(Player player) => Contest.Concerning(player).Sum(x => x.SpritesOf(player));

    public static int Idle(Player player) => player.State<FarmState>().Sprites - Working(player);

    /// <summary>Whether a visit to his farm is worth it: a crop without his sprites, one to send, and power left.</summary>
    public static bool CanPick(Player player)
    {
        if (Farm.Present(player).Power < 1 || Idle(player) < 1) return false;
        var contests = Contest.On(player);
        return Bed.Present(player).Exists(bed => bed.Crop.Stands() && !contests.Exists(x => x.Bed == bed.Index && x.Own.Sprites > 0));
    }

    /// <summary>Never a past time: the client would not ask again.</summary>
    [Answers(ServerApi.SERVER_API_GET_NEAREST_COLLECT, Needs = Farm.FARM)]
    public static MsgUserFarmCollectRewardInfo Nearest(Player player) =>
        new() { has_reward = Farm.Present(player).Basket.Count > 0, finish_time = Contest.WithSpritesOf(player).FirstOrDefault()?.Finish ?? 0 };

    /// <summary>Only where the award can be seen: any other request opens a window that would cover it.</summary>
    public static void PayBasket(Player player)
    {
        var basket = player.State<FarmState>().Basket;
        player.Give(Thing.Merge(basket.Select(x => x.Crop.Yield())), ReasonId.FARM_CROP_COLLECT);
        foreach (var pick in basket)
        {
            player.Did(Deed.PickCrop, of: pick.Crop.Level);
            if (pick.Is_Own) player.Did(Deed.PickOwnCrop);
            else player.Did(Deed.PickNeighboursCrop);
        }
        basket.Clear();
    }

    /// <summary>Both may have this bed before them.</summary>
    public static void Tell(Contest contest, Player? except = null)
    {
        var news = new MsgUserFarmCropAndCollect { crop_collect = contest.Describe() };
        foreach (var uid in new[] { contest.Owner_Id, contest.Visitor_Id })
            if (uid != 0 && uid != except?.Id) People.Known(uid).Sync(news);
    }

    public static Contest Begin(Player owner, Bed bed) => new(owner.Id, bed.Index, Clock.Now, bed.Crop);

    /// <summary>Every running game asks this every five minutes, so it is also where townsfolk learn that he is there.</summary>
    [Answers(ServerApi.SERVER_API_AUTO_REFRESH_CROP, Needs = Farm.FARM)]
    static bool CheckCrops(Player player)
    {
        Neighbourhood.PlanRaid(player);
        return CanPick(player);
    }

    [Answers(ServerApi.SERVER_API_COLLECT_CROP, Needs = Farm.FARM)]
    static MsgUserFarmCropCollectResult Send(Player player, Form form)
    {
        var (owner, index) = Place(player, form, "farm_land_index");
        var (sprites, running) = (form.Int("elf_count", 0), Contest.On(owner, index));
        var contest = sprites > 0 ? Joinable(player, owner, index, running) : running ?? new(owner.Id, index, Bed.LastContest(owner, index), default);
        if (sprites > contest.Crop.Level) throw new ResultCodeException(ResultCode.InvalidParam);
        if (sprites > 0 && sprites - contest.SpritesOf(player) > Idle(player)) throw new ResultCodeException(ResultCode.UpdateElfTargetInfoError);
        contest.Send(player, sprites);
        Tell(contest, except: player);
        return Result(player, contest);
    }

    /// <summary>The owner's window also asks when a visitor has won: he is paid his own basket, whatever the request names.</summary>
    [Answers(ServerApi.SERVER_API_GET_FARM_CROP_COLLECT_REWARD, Needs = Farm.FARM)]
    static MsgUserFarmCropCollectResult Claim(Player player, Form form)
    {
        var (owner, index) = Place(player, form, "farm_land_index");
        var id = form.Long("collect_time");
        if (Contest.On(owner, index)?.Id == id) throw new ResultCodeException(ResultCode.CollectSelfCropError);
        PayBasket(player);
        return Result(player, new(owner.Id, index, id, default));
    }

    [Answers(ServerApi.SERVER_API_FARM_REFRESH_NEIGHBOR_COLLECT, Needs = Farm.FARM)]
    static MsgUserFarmCropAndCollect LookAgain(Player player, Form form)
    {
        var (owner, index) = Place(player, form, "farm_land_idx");
        var contest = Contest.On(owner, index) ?? new(owner.Id, index, form.Long("collect_time"), default);
        return new() { crop = Bed.Of(owner, index).Describe(), crop_collect = contest.Describe() };
    }

    [Answers(ServerApi.SERVER_API_GET_ELF_TARGET_INFO, Needs = Farm.FARM)]
    static MsgUserFarmElfTargetResult Abroad(Player player)
    {
        Farm.Present(player);
        return new()
        {
            working_elf_count = Working(player),
            elf_target_crop_collect_list = [.. Contest.Concerning(player).Where(x => x.Visitor_Id == player.Id).Select(x => x.Describe())],
        };
    }

    /// <summary>The bed that a request names, with both farms up to date.</summary>
    static (Player Owner, int Index) Place(Player player, Form form, string index_field)
    {
        var owner = Neighbourhood.Farmer(player, form.Text("target_uid"));
        Farm.Present(player).Last_Look = Clock.Now;
        Farm.Present(owner);
        return (owner, form.Int(index_field, 1, Picking.BEDS));
    }

    static Contest Joinable(Player player, Player owner, int index, Contest? running)
    {
        var bed = Bed.Of(owner, index);
        if (!bed.Crop.Stands()) throw new ResultCodeException(owner == player ? ResultCode.CollectSelfCropError : ResultCode.CollectOtherCropError);
        if (owner == player) return running ?? Begin(owner, bed);
        if (running is { Visitor_Id: not 0 } && running.Visitor_Id != player.Id) throw new ResultCodeException(ResultCode.CollectOtherCropError);
        if (Contest.On(owner).Exists(x => x.Visitor_Id == player.Id && x.Bed != index)) throw new ResultCodeException(ResultCode.CanCollectOtherOnlyOneCrop);
        return running ?? Begin(owner, bed);
    }

    static MsgUserFarmCropCollectResult Result(Player player, Contest contest) => new() { working_elf_count = Working(player), crop_collect = contest.Describe() };

    static void End(Contest contest)
    {
        contest.Remove();
        Bed.Empty(contest);
        Farm.AwaitCrops(People.Known(contest.Owner_Id));
        var winner = contest.Leader;
        if (contest.VisitorLeads) FarmDiary.Note(contest);
        if (winner.IsTownsfolk) return;
        var farm = winner.State<FarmState>();
        farm.Basket.Add(new(contest.Crop, Is_Own: !contest.VisitorLeads));
        farm.Tire(contest.Crop, Clock.DayOf(int.Min(contest.Finish, Clock.Now)));
        farm.TellRecord(winner);
        if (!contest.VisitorLeads && contest.Visiting.Sprites > 0) winner.Did(Deed.DefendCrop);
    }
}
