/*
 * Builds the messages that describe guilds, members and players to clients. StateOf assembles a
 * player's whole guild view: his applications, his guild taken from the ranked list, and then
 * whatever the pull hooks add. Ranked goes through all guilds of the server, because a rank exists
 * only in comparison. Presence changes are pushed to the guild as they happen.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Text;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>Guilds and their members, as clients are told of them.</summary>
static class GuildViews
{
    /// <summary>All guilds of the asker's game server, the strongest first.</summary>
    public static List<MsgGuild> Ranked(Player asker)
    {
        var guilds = Guild.All(asker);
        // Must come before Describe, which copies level and experience into the message.
        guilds.ForEach(GuildFolk.BringExperience);
        var ranked = guilds.Select(Describe).OrderByDescending(x => x.fight_power).ToList();
        // Ranks start at 1. Guilds of equal power get different ranks, in the order Guild.All gave
        // them, since the sort is stable.
        for (var i = 0; i < ranked.Count; i++) ranked[i].rank = i + 1;
        return ranked;
    }

    [Answers(ServerApi.SERVER_API_GUILD_PULL_DATA, Needs = FunctionType.GUILD)]
    public static MsgUserGuildBaseInfo StateOf(Player player)
    {
        var state = new MsgUserGuildBaseInfo
        {
            join_cd = player.State<GuildState>().Join_Cd,
            user_requested_guild_records = Guild.ApplicationsOf(player).ConvertAll(x => new MsgUserGuildRequest { guild_id = x.Guild.Guild_Id, timestamp = x.Sent }),
        };
        // Taken from the ranked list, not described directly, because only there is the rank
        // filled in. A player without a guild keeps just his waiting time and applications.
        if (Guild.Of(player) is { } guild)
        {
            (state.guild, state.role) = (Ranked(player).Find(x => x.idx == guild.Id), guild.RoleOf(player));
            // Members who may not handle applications are told 0, even if some are waiting.
            state.guild_request_count = guild.Allows(player, GuildPower.HANDLE_APPLY) ? guild.Applications.Count : 0;
            state.channel_info = new() { channel_id = guild.Guild_Id, type = ChatChannelType.MulitUser, name = guild.Name, last_message = guild.Lines(1).FirstOrDefault() };
        }
        // Comes last, so the hooks find the reply filled; the stall and the tasks set their own
        // fields this way.
        foreach (var hook in Hooks.Of<AtGuildPullAttribute>()) hook.Call(player, state);
        return state;
    }

    /// <summary>
    /// ContributionToday is added to both sums, so that the total includes what today's figure
    /// shows beyond the recorded deeds.
    /// </summary>
    public static MsgGuildUser Describe(Guild guild, Player member) => new()
    {
        uid = member.Uid,
        info = Card(member),
        role = guild.RoleOf(member),
        server_id = member.Entry_Id,
        today_cntrb = member.Deeds.Since(Period.Today, Deed.EarnContribution) + GuildFolk.ContributionToday(member),
        all_cntrb = member.Deeds.Total(Deed.EarnContribution) + GuildFolk.ContributionToday(member),
    };

    /// <summary>Clients take for online whoever has come later than he left.</summary>
    public static MsgUserBasicInfo Card(Player player)
    {
        // At time 1000 an online player gets login 999 and offline 0; one last seen at 500 gets
        // 499 and 500, so the login is the earlier. Without a guild the icon is -1, because 0 is a
        // real icon.
        var (guild, seen) = (Guild.Of(player), player.Last_Seen);
        return new()
        {
            name = player.Name,
            level = player.Level,
            fight_value = player.Fight_Power,
            face = player.Face,
            last_login_time = player.IsOnline ? Clock.Now - 1 : seen - 1,
            last_offline_time = player.IsOnline ? 0 : seen,
            entry_id = player.Entry_Id,
            guild_name = guild?.Name ?? "",
            guild_role = (int)(guild?.RoleOf(player) ?? GuildRole.NONE),
            guild_icon = guild?.Icon ?? -1,
        };
    }

    [Shows]
    static void Show(Player player, MsgProvideData view)
    {
        if (Guild.Of(player) is { } guild && view.basic_data is { } basics)
            (basics.society_name, basics.society_pos, basics.guild_icon) = (guild.Name, (int)guild.RoleOf(player), guild.Icon);
    }

    [AtPresence]
    static void TellMates(Player player, bool is_online) => Guild.Of(player)?.Push(ProcDefination.User_Change_Online_State,
        new MsgOnlineStateChangeData { uid = player.Uid, is_login = is_online ? 1 : 0, time = Clock.Now }, player);

    /// <summary>
    /// An announcement that equals the one in the guild's townsfolk row goes out as plain text
    /// after a #, any other as Base64 of its UTF-8 bytes. Base64 has no #, so the two cannot be
    /// confused.
    /// </summary>
    static MsgGuild Describe(Guild guild) => new()
    {
        guild_id = guild.Guild_Id,
        idx = (int)guild.Id,
        level = guild.Level,
        exp = guild.Exp,
        name = guild.Name,
        announcement = FolkGuildRow.Find(guild.Folk)?.announcement == guild.Announcement ? "#" + guild.Announcement : Convert.ToBase64String(Encoding.UTF8.GetBytes(guild.Announcement)),
        join_strategy = guild.Strategy,
        join_require_level = guild.Require_Level,
        member_count = guild.Member_Count,
        icon = guild.Icon,
        recommend_bread_overdate = guild.Spread_End,
        fight_power = guild.Members.Sum(x => x.Fight_Power),
    };
}
