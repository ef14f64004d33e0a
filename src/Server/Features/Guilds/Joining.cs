/*
 * Answers the requests of a player who looks for a guild, founds one or wants to come in. The
 * lists start from GuildViews.Ranked, which Listed puts in order after renewing the townsfolk.
 * Joining goes through three gates: Named finds the guild, MustBeFree looks at the player, and
 * Obstacle looks at what the guild demands. Then he is either admitted at once or leaves an
 * application for the officers. Founding and joining first look whether the wish is already
 * fulfilled, so a repeated request gets the same kind of answer and costs nothing more.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>Finding a guild, founding one, and coming in.</summary>
static class Joining
{
    /// <summary>
    /// PAGE is also the number of guilds that Recommend offers.
    /// </summary>
    const int PAGE = 6, MOST_FOUND = 20;

    /// <summary>Why he can't come in or apply now, as a refusal; null when he can.</summary>
    public static ResultCodeException? Obstacle(Player player, Guild guild) =>
        guild.Strategy == GuildJoinStrategy.FORBID_JOIN ? Guild.Refusal("GUILD_CLOSED")
        : player.Level < guild.Require_Level ? Guild.Refusal("GUILD_LEVEL_TOO_LOW")
        : guild.Free_Places < 1 ? Guild.Refusal("GUILD_MEMBER_ARRIVE_MAX") : null;

    /// <summary>After the last page comes the first.</summary>
    [Answers(ServerApi.SERVER_API_GUILD_FETCH_BATCH_GUILDS_INFO, Needs = FunctionType.GUILD)]
    static MsgFetchBatchGuilds Page(Player player, Form form)
    {
        // With 14 guilds the pages start at 0, 6 and 12. From 12 the next start would be 18, which
        // is past the end, so first_index goes back to 0. A start that lies past the end because
        // the list has shrunk begins again at 0 too.
        var (all, first) = (Listed(player), form.Int("first_fetch_guild_index", 0));
        if (first >= all.Count) first = 0;
        return new() { list = [.. all.Skip(first).Take(PAGE)], first_index = first + PAGE < all.Count ? first + PAGE : 0 };
    }

    /// <summary>
    /// The filter comes before Take, so a guild that he can't enter uses up no place. Guilds that
    /// want an application are among them, for Obstacle turns away only those that forbid joining.
    /// </summary>
    [Answers(ServerApi.SERVER_API_GUILD_RECOMMEND, Needs = FunctionType.GUILD)]
    static MsgGuildList Recommend(Player player) => new() { list = [.. Listed(player).Where(x => Obstacle(player, Guild.Find(x.idx)!) == null).Take(PAGE)] };

    [Answers(ServerApi.SERVER_API_GUILD_SEARCH, Needs = FunctionType.GUILD)]
    static MsgGuildList Search(Player player, Form form)
    {
        var wanted = form.Foreign("name_or_idx");
        // Every name contains the empty text, so without the test an empty search would find all
        // guilds.
        var found = GuildViews.Ranked(player).Where(x => x.guild_id == wanted || (wanted != "" && x.name.Contains(wanted, StringComparison.OrdinalIgnoreCase)));
        // False sorts before true, so the guild whose id was typed comes first and can't be cut
        // off by the limit. The sort is stable and leaves the others by rank.
        return new() { list = [.. found.OrderBy(x => x.guild_id != wanted).Take(MOST_FOUND)] };
    }

    [Answers(ServerApi.SERVER_API_GUILD_CHECK_GUILD_DATA, Needs = FunctionType.GUILD)]
    static MsgGuild Check(Player player, Form form)
    {
        var guild = Named(player, form);
        return GuildViews.Ranked(player).Find(x => x.idx == guild.Id)!;
    }

    [Answers(ServerApi.SERVER_API_GUILD_CREATE, Needs = FunctionType.GUILD)]
    static MsgUserGuildBaseInfo Create(Player player, Form form)
    {
        var own = Guild.Of(player);
        // This stands before the general refusal and before the payment: a repeated request is
        // neither refused nor charged again.
        if (own?.Leader == player && own.Name == form.Foreign("name")) return GuildViews.StateOf(player); // his first answer was lost
        if (own != null) throw Guild.Refusal("GUILD_ALREADY_MEMBER");
        // All texts are read before the diamonds go, so whatever is thrown here costs him nothing.
        var (name, icon, announcement) = (GuildTexts.Name(player, form, "name"), GuildTexts.Icon(form), GuildTexts.Announcement(form, "default_announce"));
        player.Spend(MoneyType.Diamond, GuildConst.CREATE_GUILDE_CONSUME);
        Guild.Found(player.Entry_Id, name, icon, announcement).Admit(player, GuildRole.CHAIRMAN);
        player.Did(Deed.AskGuild);
        return GuildViews.StateOf(player);
    }

    [Answers(ServerApi.SERVER_API_GUILD_JOIN, Needs = FunctionType.GUILD)]
    static MsgGuildJoin Join(Player player, Form form)
    {
        var guild = Named(player, form);
        if (Guild.Of(player) == guild) return Joined(player); // his first answer was lost, or he was accepted meanwhile
        MustBeFree(player);
        if (Obstacle(player, guild) is { } refusal) throw refusal;
        // Counted before the ways part, so an application counts as much as an admission.
        player.Did(Deed.AskGuild);
        // Only NONE lets him in at once. Any other strategy that has passed Obstacle leaves an
        // application, and the answer goes out without join being set.
        if (guild.Strategy == GuildJoinStrategy.NONE)
        {
            guild.Admit(player);
            return Joined(player);
        }
        guild.TakeApplication(player);
        GuildFolk.ReadApplicationOf(player);
        return new();
    }

    [Answers(ServerApi.SERVER_API_GUILD_RANDOM_JOIN, Needs = FunctionType.GUILD)]
    static MsgGuildJoin JoinAny(Player player)
    {
        // He has named no guild, so whichever he is in answers the request.
        if (Guild.Of(player) != null) return Joined(player);
        MustBeFree(player);
        // Obstacle alone would also let through guilds that want an application, hence the test
        // for NONE.
        var open = Guild.All(player).FindAll(x => x.Strategy == GuildJoinStrategy.NONE && Obstacle(player, x) == null);
        if (open.Count == 0) throw Guild.Refusal("GUILD_NONE_OPEN");
        Dice.OneOf(open).Admit(player);
        player.Did(Deed.AskGuild);
        return Joined(player);
    }

    [AtDeed(Deed.AskForHelp)]
    static void CountRequest(Player player) => player.Did(Deed.AskGuild);

    static MsgGuildJoin Joined(Player player) => new() { join = true, guild = GuildViews.StateOf(player) };

    static void MustBeFree(Player player)
    {
        // Join_Cd is the time until which he must wait; Posts.Exit sets it. In the very second
        // that it names he is still refused.
        if (Guild.Of(player) != null) throw Guild.Refusal("GUILD_ALREADY_MEMBER");
        if (player.State<GuildState>().Join_Cd >= Clock.Now) throw Guild.Refusal("GUILD_JOIN_CD");
    }

    /// <summary>Paid recommendations first, then by rank.</summary>
    static List<MsgGuild> Listed(Player player)
    {
        Townsfolk.Renew(player.Entry_Id);
        // A recommendation that still runs gives false, which sorts first. The stable sort keeps
        // the order of Ranked within both groups.
        return [.. GuildViews.Ranked(player).OrderBy(x => x.recommend_bread_overdate <= Clock.Now)];
    }

    /// <summary>
    /// A guild of another entry is refused just like one that doesn't exist.
    /// </summary>
    static Guild Named(Player player, Form form) =>
        Guild.Find(form.Id("guild_id")) is { } guild && guild.Entry_Id == player.Entry_Id ? guild : throw Guild.Refusal("GUILD_GONE");
}
