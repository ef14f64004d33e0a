/*
 * Answers what members and officers ask of their own guild. Each request first gets the guild from
 * Guild.Needed, which is also told the power that the act calls for, if any. Where a member is
 * named, Subordinate then makes sure that he stands below the one who asks. Posts are compared as
 * numbers, and the smaller number is the higher post. Both ways to a new leader, handing over and
 * impeachment, end in Crown. Paid acts make their checks first, then spend, then change the guild.
 */
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>Members and their posts: who comes in, who rises, who goes, and what the officers may change.</summary>
static class Posts
{
    /// <summary>No push tells the accepted, so a letter does.</summary>
    public static void Accept(Guild guild, Player applicant)
    {
        // Admission comes first: if it throws, no letter goes out.
        guild.Admit(applicant);
        Mail.Send(applicant, "MAIL_GUILD_ACCEPTED", "MAIL_GUILD_ACCEPTED_TEXT", [guild.Name]);
    }

    [Answers(ServerApi.SERVER_API_GUILD_GET_ALL_MEMBERS)]
    static MsgGuildUserList Members(Player player)
    {
        var guild = Guild.Needed(player);
        // Renewed before the members are described, so that the list shows the townsfolk as they
        // are now.
        Townsfolk.Renew(player.Entry_Id);
        return new() { list = guild.Members.ConvertAll(x => GuildViews.Describe(guild, x)) };
    }

    [Answers(ServerApi.SERVER_API_GUILD_GET_ALL_BE_REQUESTED_INFO)]
    static MsgGuildRequestList Applications(Player player)
    {
        var guild = Guild.Needed(player, GuildPower.HANDLE_APPLY);
        guild.PushApplicationCount(); // some may have lapsed
        return new()
        {
            list = guild.Applications.ConvertAll(x =>
                new MsgGuildRequest { uid = x.Applicant.Uid, user = GuildViews.Card(x.Applicant), timestamp = x.Sent, server_id = guild.Entry_Id }),
        };
    }

    /// <summary>Whoever joins a guild withdraws all his applications, so one that is open is of somebody free.</summary>
    [Answers(ServerApi.SERVER_API_GUILD_HANDLE_APPLY)]
    static bool Handle(Player player, Form form)
    {
        var (guild, applicant, agrees) = (Guild.Needed(player, GuildPower.HANDLE_APPLY), People.Named(player, form.Text("apply_uid")), form.Int("agree", 0, 1) == 1);
        // The application is taken away whether he agrees or not. If there is none any more, the
        // answer is false and nobody is admitted.
        if (!guild.DropApplication(applicant)) return false;
        if (agrees) Accept(guild, applicant);
        return true;
    }

    [Answers(ServerApi.SERVER_API_GUILD_CHANGE_MEMBER_ROLE)]
    static void ChangeRole(Player player, Form form)
    {
        var guild = Guild.Needed(player, GuildPower.CHANGE_ROLE);
        var (member, role) = (Subordinate(guild, player, form), (GuildRole)form.Int("role", (int)GuildRole.CHAIRMAN, (int)GuildRole.MEMBER));
        var old_role = guild.RoleOf(member);
        // An officer can give only posts below his own. So even the chairman can't make a second
        // chairman here; that is what HandOver is for.
        if (role <= guild.RoleOf(player)) throw Guild.Refusal("GUILD_HAS_NO_POWER");
        // Stands before the count of places, or naming an elder elder again would be refused when
        // that post is full.
        if (role == old_role) return;
        // Only these two posts are limited; for the others the count can't reach the bound.
        var places = role switch { GuildRole.SECOND_MAN => GuildConst.GUILD_SECOND_MAN_NUM, GuildRole.ELDER => GuildConst.GUILD_OLDMAN_NUM, _ => int.MaxValue };
        if (guild.Holders(role).Count >= places) throw Guild.Refusal("GUILD_POST_FULL");
        guild.Appoint(member, role);
        // The old post was noted before Appoint, since RoleOf would now give the new one.
        guild.Announce("GUILD_MESG_CHANGE_ROLE", (int)old_role, member.Name, (int)role);
    }

    [Answers(ServerApi.SERVER_API_GUILD_DISMISS_MEMBER)]
    static void Dismiss(Player player, Form form)
    {
        var guild = Guild.Needed(player, GuildPower.DISMISS_MEMBER);
        var member = Subordinate(guild, player, form);
        // Elders and those above them can't be dismissed, not even by the chairman: ChangeRole
        // must lower them first.
        if (guild.RoleOf(member) <= GuildRole.ELDER) throw Guild.Refusal("GUILD_DISSMISS_LIMIT");
        guild.Release(member, "GUILD_MSG_DISMISSED");
        Mail.Send(member, "MAIL_GUILD_DISMISSED", "MAIL_GUILD_DISMISSED_TEXT", [guild.Name]);
    }

    [Answers(ServerApi.SERVER_API_GUILD_CHANGE_CHAIRMAN)]
    static void HandOver(Player player, Form form)
    {
        var guild = Guild.Needed(player, GuildPower.TRANSATION_CHAIRMAN);
        // Subordinate wants a post strictly below the player's, so he can't hand the chair to
        // himself.
        Crown(guild, Subordinate(guild, player, form));
    }

    [Answers(ServerApi.SERVER_API_GUILD_IMPEACH_CHAIRMAN)]
    static MsgGuildImpeach Impeach(Player player, Form form)
    {
        // Any member may do this; no power is asked for.
        var (guild, accused) = (Guild.Needed(player), People.Named(player, form.Text("chairman_id")));
        // Somebody else leads than the one he accuses, perhaps since an earlier handover. He is
        // told who leads now and what the accused really is, and pays nothing.
        if (guild.Leader is { } leader && leader != accused)
            return new() { result = ResultCode.Reject, chairman = GuildViews.Describe(guild, leader), really_role = guild.RoleOf(accused) };
        // A leader can't accuse himself, nor can one be accused who is online or was seen within
        // the interval. Exactly at its end the accused is still protected.
        if (accused == player || accused.IsOnline || accused.Last_Seen + GameConst.GUILD_IMPEACH_INTERVAL_DAY * Clock.DAY >= Clock.Now)
            throw Guild.Refusal("GUILD_LEADER_IS_HERE");
        player.Spend(MoneyType.Diamond, GameConst.GUILD_IMPEACH_CONSUME);
        Crown(guild, player);
        // Crown has just made the old leader a plain member, so his role needs no lookup.
        return new() { chairman = GuildViews.Describe(guild, player), really_role = GuildRole.MEMBER };
    }

    [Answers(ServerApi.SERVER_API_GUILD_EXIT_GUILD)]
    static void Exit(Player player)
    {
        var guild = Guild.Needed(player);
        // A leader must hand over before he goes, unless he is the last one in the guild.
        if (guild.Leader == player && guild.Member_Count > 1) throw Guild.Refusal("GUILDE_CHAIRMAN_EXIT");
        guild.Release(player, "GUILD_MSG_LEFT");
        // Joining.MustBeFree reads this and keeps him out of guilds until then.
        player.State<GuildState>().Join_Cd = Clock.Now + GuildConst.GUILD_LEAVE_CD;
    }

    [Answers(ServerApi.SERVER_API_GUILD_RENAME)]
    static void Rename(Player player, Form form)
    {
        var guild = Guild.Needed(player, GuildPower.RENAME);
        var (name, icon) = (GuildTexts.Name(player, form, "new_name", guild), GuildTexts.Icon(form));
        // Refused before the payment. To change only the name or only the icon is allowed and
        // costs the same.
        if (name == guild.Name && icon == guild.Icon) throw new ResultCodeException(ResultCode.NameUnChanged);
        player.Spend(MoneyType.Diamond, GuildConst.GUILD_RENAME_CONSUME);
        guild.Rename(name, icon);
    }

    [Answers(ServerApi.SERVER_API_GUILD_MODIFY_ANNOUNCE)]
    static void Announce(Player player, Form form) => Guild.Needed(player, GuildPower.MODIFY_ANNOUNCE).SetAnnouncement(GuildTexts.Announcement(form, "new_announce"));

    /// <summary>
    /// Joining.Obstacle weighs both values against whoever wants to come in.
    /// </summary>
    [Answers(ServerApi.SERVER_API_GUILD_MODIFY_JOIN_STRAGEGY)]
    static void SetDoor(Player player, Form form) => Guild.Needed(player, GuildPower.MODIFY_JOIN_STRATEGY)
        .SetDoor((GuildJoinStrategy)form.Int("strategy", 0, (int)GuildJoinStrategy.FORBID_JOIN), form.Int("require_level", 0, LevelRow.All.Count));

    [Answers(ServerApi.SERVER_API_GUILD_BUY_SPREAD)]
    static void Recommend(Player player)
    {
        var guild = Guild.Needed(player, GuildPower.GUILE_RECOMMEND);
        player.Spend(MoneyType.Diamond, GuildConst.GUILD_RECOMMEND_SPREAD_CONSUME);
        // Time that is left is not lost. If the end lies 100 seconds ahead, the new span is added
        // to that end; if it has passed, the span counts from now.
        guild.RecommendUntil(int.Max(guild.Spread_End, Clock.Now) + GuildConst.GUILD_APPLY_AND_RECOMMEND_SPREAD_CD);
    }

    /// <summary>
    /// The old leader steps down first, so there are never two chairmen. A guild without a leader
    /// just gets the new one.
    /// </summary>
    static void Crown(Guild guild, Player member)
    {
        if (guild.Leader is { } old_leader) guild.Appoint(old_leader, GuildRole.MEMBER);
        guild.Appoint(member, GuildRole.CHAIRMAN);
        guild.Announce("GUILD_MSG_NEW_LEADER", member.Name);
    }

    /// <summary>The member whom the form names, if his post lies below the officer's.</summary>
    static Player Subordinate(Guild guild, Player officer, Form form)
    {
        var member = People.Named(officer, form.Text("member_id"));
        // Someone without a post is not in this guild. He is asked about first, so that the
        // refusal says he is gone and not that the officer lacks power.
        if (guild.RoleOf(member) == GuildRole.NONE) throw Guild.Refusal("GUILD_MEMBER_GONE");
        return guild.RoleOf(member) > guild.RoleOf(officer) ? member : throw Guild.Refusal("GUILD_HAS_NO_POWER");
    }
}
