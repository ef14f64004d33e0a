using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>A stall of a festival: its id is the festival's times ten, plus its kind.</summary>
[Table("Festivity/cfg_sub_festivity")]
sealed class StallRow : Row<StallRow>
{
    [Col(0)] public int id { get; set; }
    [Col(2)] public FestivityType type { get; set; }

    public FestivityParentType Festival_Id => (FestivityParentType)(id / 10);
}

/// <summary>Answers what a stall still owes for a round that has ended, as item lists. All of it goes into one letter.</summary>
sealed class AtFestivalEndAttribute : HookAttribute<Func<Player, Period, IEnumerable<string>>>;

/// <summary>Blossom Fair and Lantern Nights take turns for ever, from the opening of the game server.</summary>
static class Festival
{
    public const FunctionType FUNCTION = FunctionType.Festivity_Open;
    public const int DAYS = 14, LEVEL = 25;

    sealed class FestivalVisit : PeriodState;

    /// <summary>The run of the festival that is on.</summary>
    public static Period Round(Player player) => Period.Turn(player, DAYS);

    public static FestivityParentType Of(Player player, Period round) => round.Number(player) % 2 == 0 ? FestivityParentType.NEWBIE_SEVEN_DAY : FestivityParentType.HALLOWEN;

    /// <summary>The stall of this kind in a round; 0 when its festival has none.</summary>
    public static int Stall(Player player, Period round, FestivityType kind) => Stalls(player, round).FirstOrDefault(x => x.type == kind)?.id ?? 0;

    /// <summary>The stall that a request names, running or not.</summary>
    public static int Asked(Form form, FestivityType kind) =>
        StallRow.Find(form.Int("sub_festivity_id")) is { } stall && stall.type == kind ? stall.id : throw new ResultCodeException(ResultCode.InvalidParam);

    public static bool Runs(Player player, int stall) => StallRow.Find(stall)?.Festival_Id == Of(player, Round(player));

    public static bool Admits(Player player) => !player.IsTownsfolk && player.Level >= LEVEL && player.Has(FUNCTION);

    public static bool IsOpenTo(Player player, int stall) => Admits(player) && Runs(player, stall);

    /// <summary>For whatever pays or charges.</summary>
    public static void MustBeOpenTo(Player player, int stall)
    {
        if (player.Level < LEVEL || !Runs(player, stall)) throw new ResultCodeException(ResultCode.SubFestivityNotIntime);
        player.Needs(FUNCTION);
    }

    /// <summary>Comes before any stall begins its new round.</summary>
    [AtNewDay(Order = -1)]
    public static void Settle(Player player) => player.State<FestivalVisit>(Round(player), old =>
    {
        var owed = FestivalCoins.CashIn(Hooks.Of<AtFestivalEndAttribute>().SelectMany(x => x.Call(player, old.Period)).SelectMany(Thing.ParseList));
        if (owed.Count > 0) Mail.Send(player, "MAIL_FESTIVAL_TITLE", "MAIL_FESTIVAL_TEXT", [], Thing.Merge(owed));
    });

    /// <summary>All ends and the next beginning are the same second: an earlier end would cancel the client's pull of the new stalls.</summary>
    [Answers(ServerApi.SERVER_API_GET_FESTIVITY)]
    static MsgFestivityData Pull(Player player)
    {
        var round = Round(player);
        var stalls = Stalls(player, round).Select(x => new MsgSubFestivity { id = x.id, start_time = round.Start, finish_time = round.End, limit_level = LEVEL });
        MsgFestivity festival = new() { id = (int)Of(player, round), start_time = round.Start, finish_time = round.End, sub_activity_list = [.. stalls] };
        return new() { festivity_list = Functions.EverOpens(FUNCTION) ? [festival] : [], recent_start_time = round.End };
    }

    static IEnumerable<StallRow> Stalls(Player player, Period round) => StallRow.All.Where(x => x.Festival_Id == Of(player, round));
}
