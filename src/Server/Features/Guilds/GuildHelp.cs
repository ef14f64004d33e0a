/*
 * Lets guild members ask for help with a running growth and lend it to each other. Ask opens a
 * request, Lend checks the helper and pays him, and Help does the shortening and tells the guild.
 * Present must come before any reading of the guild's list: it ends what has run out and opens
 * what the townsfolk ask for. Follow keeps requests in step when a growth changes. End frees the
 * asker's mark in HelpDay and then closes, while Close alone leaves the mark standing.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>Members shorten each other's timed growths, ten minutes a help.</summary>
static class GuildHelp
{
    const int SECONDS_A_HELP = 600;

    /// <summary>One row: what a help pays, and how many of a day.</summary>
    [Table("Guild/cfg_guild_award")]
    sealed class HelpAwardRow : Row<HelpAwardRow>
    {
        [Col(2)] public int param { get; set; }
        [Col(3)] public string reward { get; set; } = "";
    }

    [Table("server/settings")]
    sealed class HelpRules : Row<HelpRules>
    {
        /// <summary>
        /// Lend adds this to the guild for each help, also for those beyond the helper's paid ones.
        /// </summary>
        [Col(2)] public int guild_accelerate_help_add_exp { get; set; }
    }

    /// <summary>Asked today, for a growth that still runs. Another guild does not give a second go.</summary>
    sealed class HelpDay : PeriodState
    {
        public HashSet<GuildAccelerateType> Asked { get; init; } = [];
    }

    [AtGuildPull]
    static void Fill(Player player, MsgUserGuildBaseInfo reply)
    {
        if (Guild.Of(player) is not { } guild) return;
        // He is passed as the looker, since the reply below already counts what Present opens.
        var requests = Present(guild, player);
        reply.user_accelerate_infos = [.. requests.Where(x => x.Asker == player).Select(x => x.Describe())];
        (reply.guild_accelerate_count, reply.guild_can_accelerate_count) = (requests.Count, requests.Count(x => x.Takes(player)));
    }

    [Answers(ServerApi.SERVER_API_GUILD_GET_ACCELERATE_EACHOTHER_INFOS, Needs = FunctionType.GUILD)]
    static List<MsgGuildAccelerateEachother> List(Player player) => Present(Guild.Needed(player), player).ConvertAll(x => x.Describe());

    /// <summary>Asking again for the same growth answers the request: the first answer may have been lost.</summary>
    [Answers(ServerApi.SERVER_API_GUILD_REQUEST_ACCELERATE_EACHOTHER, Needs = FunctionType.GUILD)]
    static MsgGuildAccelerateEachother Ask(Player player, Form form)
    {
        var (guild, kind) = (Guild.Needed(player), (GuildAccelerateType)form.Int("accelerate_type", 1, 4));
        // Built before the checks because its End tells whether there is anything left to shorten.
        // Open makes it known only once they have passed.
        var request = new HelpRequest(guild.Id, player, kind, Clock.Now) { Next_Folk = HelpingFolk.NextHelp(Clock.Now, 0) };
        if (request.End <= Clock.Now) throw new ResultCodeException(ResultCode.GuildAccelerateInvalid);
        var old = HelpRequest.Of(player).Find(x => x.Kind == kind);
        // Add is false when the mark already stands. Then the open request is the answer, or a
        // refusal if it is gone, as after he left the guild where he asked.
        if (!player.State<HelpDay>(Period.Today).Asked.Add(kind)) return old?.Describe() ?? throw new ResultCodeException(ResultCode.GuildAccelerateExist);
        // The mark was free though a request of this kind still stands. It is closed first, so
        // that he never has two for one growth.
        if (old != null) Close(old, except: player);
        Open(request, except: player);
        player.Did(Deed.AskForHelp);
        HelpingFolk.Plan(player);
        return request.Describe();
    }

    /// <summary>Who helps again gets his answer again: the first may have been lost.</summary>
    [Answers(ServerApi.SERVER_API_GUILD_HANDLE_ACCELERATE_EACHOTHER, Needs = FunctionType.GUILD)]
    static MsgGuildAccelerateEachother Lend(Player player, Form form)
    {
        var (guild, uid, kind) = (Guild.Needed(player), form.Text("request_uid"), form.Int("accelerate_type"));
        var request = HelpRequest.In(guild).Find(x => x.Asker.Uid == uid && (int)x.Kind == kind);
        // Must come before the next check, which would refuse a helper whose first answer was
        // lost.
        if (request?.Helpers.Contains(player.Uid) == true) return request.Describe();
        if (request == null || !request.Takes(player) || request.End <= Clock.Now) throw new ResultCodeException(ResultCode.GuildAccelerateInvalid);
        Help(guild, request, player);
        if (!request.Asker.IsTownsfolk) HelpingFolk.Plan(request.Asker);
        guild.AddExp(HelpRules.Only.guild_accelerate_help_add_exp);
        player.Did(Deed.Help);
        // Did has already counted this help, hence <=: with a param of 5 the fifth help of the day
        // is paid and the sixth is not. Unpaid helps still shorten the growth.
        if (player.Deeds.Since(Period.Today, Deed.Help) <= HelpAwardRow.Only.param) player.Give(HelpAwardRow.Only.reward, ReasonId.GUILD_HANDLE_ACCELERATE);
        return request.Describe();
    }

    /// <summary>The pushes leave before the helper is written down: by them his own client stops counting the request as one to help.</summary>
    public static void Help(Guild guild, HelpRequest request, Player helper)
    {
        // Townsfolk have no real growth behind a request, so only its pretended end moves.
        if (request.Asker.IsTownsfolk) request.Pretended_End -= SECONDS_A_HELP;
        else TimedGrowth.Of(request.Asker, request.Kind)?.Help(request.Asker, SECONDS_A_HELP);
        // Taken after the shortening, so it carries the new end, but before the helper is added,
        // so its progress is still one short.
        var news = request.Describe();
        if (news.finsh_time <= Clock.Now) End(request);
        else
        {
            PushTime(guild, request);
            // The ++ makes up for the helper who is not yet written down. With a limit of 5 and
            // four helpers before him, progress goes from 4 to 5 and the push leaves.
            if (++news.progress == GuildConst.GUILD_ACCELERATE_MAX_HELP_MAN) guild.Push(ProcDefination.GuildAccelerateMaxProgress, news);
        }
        request.Helpers.Add(helper.Uid);
        request.Store();
    }

    /// <summary>The requests that are open now.</summary>
    /// <param name="looker">He is about to be told all, so he gets no pushes.</param>
    public static List<HelpRequest> Present(Guild guild, Player? looker)
    {
        // The looker gets no push, unless the request is his own: then null is passed and he hears
        // of its end like the others.
        foreach (var request in HelpRequest.In(guild).Where(x => x.End <= Clock.Now)) End(request, request.Asker == looker ? null : looker);
        foreach (var request in HelpingFolk.NewRequests(guild)) Open(request, looker);
        // Read again, so that the answer lacks the ended requests and holds the new ones.
        return HelpRequest.In(guild);
    }

    [AtGrowthChange]
    static void Follow(Player owner, TimedGrowth growth)
    {
        if (owner.IsTownsfolk) return;
        // Frees the marks of growths that no longer run, so that he can ask again for the next one
        // of that kind.
        owner.State<HelpDay>().Asked.RemoveWhere(x => TimedGrowth.Of(owner, x) is not { IsRunning: true });
        // Goes through all his requests, because others may have run out meanwhile. Of those still
        // running, only the one for the changed growth sends its new end.
        foreach (var request in HelpRequest.Of(owner))
            if (request.End <= Clock.Now) End(request);
            else if (TimedGrowth.Of(owner, request.Kind) == growth) PushTime(Guild.Find(request.Guild_Id)!, request, except: owner);
    }

    [AtGuildLeave]
    static void CloseAll(Player player, Guild guild)
    {
        // Close and not End: the mark stays, so joining another guild does not let him ask again
        // for the same growth.
        foreach (var request in HelpRequest.Of(player)) Close(request, null);
    }

    /// <summary>
    /// Reads End at the moment of the push, so the growth must be changed before this is called.
    /// </summary>
    static void PushTime(Guild guild, HelpRequest request, Player? except = null) => guild.Push(ProcDefination.Guild_Sync_Accelerate_Finsh_Time,
        new MsgSyncGuildAccelerateFinshTime { uid = request.Asker.Uid, accelerate_type = request.Kind, level_up_finsh_time = request.End }, except);

    static void Open(HelpRequest request, Player? except)
    {
        var guild = Guild.Find(request.Guild_Id)!;
        request.Open();
        guild.Push(ProcDefination.GuildAccelerateCountChange, new MsgGuildAccelerateAddOrRemove { accelerate = request.Describe(), is_add = 1 }, except);
        guild.Announce("GUILD_MSG_REQUEST_ACCELERATE", request.Asker.Name, (int)request.Kind);
    }

    static void End(HelpRequest request, Player? except = null)
    {
        // Only players carry marks, for Ask sets them. Without this removal the next growth of the
        // kind would be refused as already asked.
        if (!request.Asker.IsTownsfolk) request.Asker.State<HelpDay>().Asked.Remove(request.Kind);
        Close(request, except);
    }

    static void Close(HelpRequest request, Player? except)
    {
        // Pushes only if Delete answers true, so that the clients' count does not fall twice for
        // one request. Leaving is_add unset is what marks a removal, where Open sends 1.
        if (request.Delete()) Guild.Find(request.Guild_Id)!.Push(ProcDefination.GuildAccelerateCountChange, new MsgGuildAccelerateAddOrRemove { accelerate = request.Describe() }, except);
    }
}
