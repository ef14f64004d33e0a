using System.Collections.Generic;
using System.Linq;
using ServerCommon;

namespace Server;

/// <summary>Townsfolk ask for help, give it and leave gifts: while a real member is there, or has a request open.</summary>
static class HelpingFolk
{
    const string WAKE = "guild help";
    const int MINUTE = 60, LOOK_AGAIN = 10 * MINUTE, QUICK_HELPS = 3;

    static readonly (GuildAccelerateType Kind, FunctionType Needs)[] _kinds =
    [
        (GuildAccelerateType.BOX_UPGRADE, FunctionType.MAIN_CHEST), (GuildAccelerateType.FARM_UPGRADE, FunctionType.FARM),
        (GuildAccelerateType.FISH_TECH_UPGRADE, FunctionType.FISH),
    ];

    /// <summary>Three help within ten minutes, ten within the hour.</summary>
    public static int NextHelp(int after, int helps) => after + (helps < QUICK_HELPS ? Dice.Roll(70, 190) : Dice.Roll(280, 420));

    /// <summary>Two or three of theirs are always open.</summary>
    public static List<HelpRequest> NewRequests(Guild guild)
    {
        var asking = HelpRequest.In(guild).Select(x => x.Asker).Where(x => x.IsTownsfolk).ToList();
        if (asking.Count >= 2) return [];
        var folk = guild.Members.FindAll(x => x.IsTownsfolk);
        return [.. folk.Except(asking).OrderBy(_ => Dice.Roll(0, 999)).Take(Dice.Roll(2, 3) - asking.Count).Select(asker =>
            new HelpRequest(guild.Id, asker, Dice.OneOf([.. _kinds.Where(x => asker.Has(x.Needs))]).Kind, Clock.Now)
            {
                Pretended_End = Clock.Now + Dice.Roll(30, 70) * MINUTE,
                Helpers = [.. folk.Where(x => x != asker && Dice.Chance(0.3)).Take(6).Select(x => x.Uid)],
            })];
    }

    /// <summary>Wakes for whatever comes first: a help, the end of a request, or another look at the guild.</summary>
    public static void Plan(Player player)
    {
        var times = HelpRequest.Of(player).SelectMany(x => new[] { x.Next_Folk, x.End }).Where(x => x != 0).ToList();
        if (player.IsOnline && Guild.Of(player) != null) times.Add(Clock.Now + LOOK_AGAIN);
        player.WakeAt(WAKE, times.Count == 0 ? 0 : int.Max(Clock.Now + 1, times.Min()));
    }

    [AtPresence]
    static void Arrive(Player player, bool is_online)
    {
        if (is_online && Guild.Of(player) != null) Plan(player);
    }

    [AtGuildJoin]
    static void Join(Player player, Guild guild)
    {
        if (!player.IsTownsfolk) Plan(player);
    }

    [Wakes(WAKE)]
    static void Act(Player player)
    {
        if (Guild.Of(player) is not { } guild) return;
        foreach (var request in HelpRequest.Of(player)) LendHands(guild, request);
        GuildHelp.Present(guild, null);
        GuildGifts.BringFromTownsfolk(guild, null);
        Plan(player);
    }

    /// <summary>With nobody left to help they look again later: another may have joined by then.</summary>
    static void LendHands(Guild guild, HelpRequest request)
    {
        while (request.Next_Folk != 0 && request.Next_Folk <= Clock.Now && request.End > Clock.Now)
        {
            var willing = guild.Members.FindAll(x => x.IsTownsfolk && request.Takes(x));
            request.Next_Folk = request.IsFull ? 0 : willing.Count == 0 ? Clock.Now + LOOK_AGAIN : NextHelp(request.Next_Folk, request.Helpers.Count + 1);
            if (willing.Count > 0) GuildHelp.Help(guild, request, Dice.OneOf(willing));
            else request.Store();
        }
    }
}
