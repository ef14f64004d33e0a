/*
 * Plays guild life through against a running town: founding, searching, joining, posts, chat,
 * impeachment and the townsfolk who join by themselves. A test opens its own town, lets players in
 * through Newcomer and sends requests with the small helpers, which give back the reply's data or,
 * through Says, the refusal as text. Pushes are read from a Channel in the order they come, so a
 * test must await them in the order of the events. Time is moved by hand on the town's clock, and
 * Pass also runs the wakes that fall due. Act reaches into the server's state directly, to seat
 * townsfolk or to write many chat lines at once.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Text;
using System.Threading.Tasks;
using Corvel;
using Microsoft.Data.Sqlite;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;
using static ServerCommon.ServerCommon;

namespace Server.Tests;

public sealed class GuildTests
{
    const int DAY = GameConst.DAY_SECONDS;

    /// <summary>Of level 18, with 1,000 diamonds and no guild.</summary>
    static async Task<Guest> Newcomer(Town town, string passport = "somebody")
    {
        var guest = await town.Enter(passport);
        await guest.Act(x => Growing.To(x, Age.Of(18), FunctionType.GUILD));
        // Tests compare exact balances from here, such as 500 after a founding, so nothing before
        // this line may leave diamonds behind.
        await guest.Act(x => x.TopUp(MoneyType.Diamond, 1000));
        return guest;
    }

    static Task<MsgUserGuildBaseInfo> Pull(Guest me) => me.Ask<MsgUserGuildBaseInfo>(SERVER_API_GUILD_PULL_DATA);

    static (string, object)[] Founding(string name, string announcement = "Hello") => [("name", name), ("icon", 3), ("default_announce", announcement)];

    static async Task<string> Found(Guest me, string name = "Testers") => (await me.Ask<MsgUserGuildBaseInfo>(SERVER_API_GUILD_CREATE, Founding(name))).guild!.guild_id;

    static async Task<List<MsgGuild>> Search(Guest me, string text) => (await me.Ask<MsgGuildList>(SERVER_API_GUILD_SEARCH, ("name_or_idx", text))).list;

    static async Task<List<MsgGuildUser>> Members(Guest me) => (await me.Ask<MsgGuildUserList>(SERVER_API_GUILD_GET_ALL_MEMBERS)).list;

    /// <summary>
    /// The guild's id serves as the channel id. With known at 0 the newest 20 lines come, oldest
    /// first. With an idx, the default path gives the lines after it and the path for old messages
    /// gives the page before it.
    /// </summary>
    static async Task<List<MsgChatChannelMessage>> Lines(Guest me, string guild, long known = 0, string path = SERVER_API_CHAT_MESSAGE_GET) =>
        (await me.Ask<MsgChatChannelMessageList>(path, ("channel_id", guild), ("type", 3), ("count", 20), ("end_idx", known))).list;

    static Task<string> Appoint(Guest officer, Guest member, GuildRole role) =>
        Says(officer, SERVER_API_GUILD_CHANGE_MEMBER_ROLE, ("member_id", member.Uid), ("role", (int)role));

    static Task<string> Join(Guest me, string guild) => Says(me, SERVER_API_GUILD_JOIN, ("guild_id", guild));

    /// <summary>The text key of a refusal, else its code; empty for a success.</summary>
    static async Task<string> Says(Guest me, string path, params (string, object)[] fields)
    {
        // The stream is read forwards: first the result code, then, for a Reject, the text key.
        // Other failures are given by their enum name, such as "InvalidParam".
        var reply = new CodedInputStream(await me.Post(path, [("pid", me.Pid), ("uid", me.Uid), ("token", me.Token), .. fields]));
        return (ResultCode)reply.Read<uint>() switch { ResultCode.Success => "", ResultCode.Reject => reply.ReadString(), var code => $"{code}" };
    }

    static async Task<T> Told<T>(Channel channel, ProcDefination process)
    {
        // Pushes of other kinds, and nulls, are read and dropped. A test must therefore ask for
        // pushes in the order they are sent, and the wait has no limit of its own.
        while (true)
            if (await channel.Next() is { } push && push.Process == (int)process) return push.Read<T>();
    }

    static async Task Beat(Channel channel)
    {
        // Reading up to the answering beat shows that the server is serving this channel, but it
        // drops the pushes that came before the answer. Unlike in Told, a null ends the wait.
        await channel.Send(NotifyProc.NOTIFY_NODE_CLIENT_HEART_BEAT);
        while (await channel.Next() is { Process: not (int)NotifyProc.NOTIFY_NODE_CLIENT_HEART_BEAT })
        {
        }
    }

    /// <summary>Time passes in steps, each with its wakes done, and the channel stays alive.</summary>
    static async Task Pass(Town town, int seconds, Channel? channel = null)
    {
        // A second connection looks into the running server's own database file; without pooling,
        // the file is let go when the method ends.
        using var database = new SqliteConnection($"Data Source={town.Folder}/server.db;Pooling=False");
        database.Open();
        // Seconds are rounded up to whole steps: 50 would pass as three steps, which is 60
        // seconds.
        for (; seconds > 0; seconds -= 20)
        {
            if (channel != null) await Beat(channel);
            town.Clock.Advance(20);
            // The limit is fixed at this step's time and the count is asked again after each tick,
            // so a wake that leaves another one already due is followed up before time moves on.
            using var due = new SqliteCommand($"SELECT count(*) FROM wakes WHERE due <= {town.Clock.GetUtcNow().ToUnixTimeSeconds()}", database);
            while (due.ExecuteScalar() is > 0L) town.Clock.Tick();
        }
    }

    [Fact]
    public async Task The_townsfolk_s_guilds_of_an_old_saved_game_speak_every_language()
    {
        await using var town = await Town.Open();
        var me = await Newcomer(town);
        await me.Act(_ =>
        {
            // Puts the guild back into the state of an old save: a plain text for its sign, and no
            // record that the step "guild signs" has been done. The restart then runs the step
            // again and swaps the text for a key.
            Running.Now.Data.Run("UPDATE guilds SET announcement = 'Wet boots welcome.' WHERE name = 'Puddle Jumpers'");
            Running.Now.Data.Run("DELETE FROM steps WHERE name = 'guild signs'");
        });
        await town.Restart();
        Assert.Equal("#GUILD_SIGN_PUDDLES", Assert.Single(await Search(me, "Puddle Jumpers")).announcement);
    }

    [Fact]
    public async Task Mates_are_told_when_a_member_comes_and_goes()
    {
        await using var town = await Town.Open();
        var (leader, mate) = (await Newcomer(town), await Newcomer(town, "mate"));
        await Join(mate, await Found(leader));
        using var channel = await Channel.Open(town, leader);
        // The beat makes sure the leader's channel is being served before the mate appears;
        // otherwise the first push could be missed.
        await Beat(channel);
        // Not a using declaration, because closing this channel in the middle of the test is the
        // event that sends the second push.
        var visit = await Channel.Open(town, mate);
        var coming = await Told<MsgOnlineStateChangeData>(channel, ProcDefination.User_Change_Online_State);
        visit.Dispose();
        var going = await Told<MsgOnlineStateChangeData>(channel, ProcDefination.User_Change_Online_State);
        Assert.Equal((mate.Uid, 1, mate.Uid, 0), (coming.uid, coming.is_login, going.uid, going.is_login));
    }

    [Fact]
    public async Task The_townsfolk_s_guilds_come_in_pages_and_are_found_by_name_or_number()
    {
        await using var town = await Town.Open();
        // A player who has not been grown to the guild function is turned away before any guild is
        // looked for.
        Assert.Equal(ResultCode.FuncLock, await (await town.Enter("young")).Do(SERVER_API_GUILD_RANDOM_JOIN));
        var me = await Newcomer(town);
        // The reply's first_index is the cursor for the next request, and 0 means there is no
        // more: eight guilds come as a page of six and a page of two, with ranks running on from 1
        // to 8.
        var first = await me.Ask<MsgFetchBatchGuilds>(SERVER_API_GUILD_FETCH_BATCH_GUILDS_INFO, ("first_fetch_guild_index", 0));
        var last = await me.Ask<MsgFetchBatchGuilds>(SERVER_API_GUILD_FETCH_BATCH_GUILDS_INFO, ("first_fetch_guild_index", first.first_index));
        List<MsgGuild> all = [.. first.list, .. last.list];
        Assert.Equal((6, 0), (first.list.Count, last.first_index));
        Assert.Equal(Enumerable.Range(1, 8), all.Select(x => x.rank));
        Assert.All(all, x => Assert.InRange(x.member_count, 6, 18));
        // Part of a name is enough and case does not matter, while a guild's number finds it too.
        // The "%" must be taken literally: as a database wildcard it would match all the guilds.
        Assert.Equal("Night Owls", Assert.Single(await Search(me, "oWL")).name);
        Assert.Equal(all[4].name, Assert.Single(await Search(me, all[4].guild_id)).name);
        Assert.Empty(await Search(me, "%"));
        Assert.Equal("GUILD_LEVEL_TOO_LOW", await Join(me, all.Single(x => x.name == "Honey Guard").guild_id));

        await Found(me);
        // By rank the new guild stands ninth, behind the eight of the townsfolk, so only the paid
        // advertisement explains its place at the head of the recommendations.
        await me.Do(SERVER_API_GUILD_BUY_SPREAD);
        Assert.Equal(("Testers", 9), (await me.Ask<MsgGuildList>(SERVER_API_GUILD_RECOMMEND)).list.Select(x => (x.name, x.rank)).First());
    }

    /// <summary>
    /// Each row breaks one rule: a name with nothing visible in it, one of 15 characters, a swear
    /// word, a name taken in other case, and a swear word in the announcement. The balance is read
    /// after the refusal, since tuple parts are evaluated from left to right.
    /// </summary>
    [Theory]
    [InlineData(" \u200B", "Hello", "NameNoInput")]
    [InlineData("Fifteen letters", "Hello", "NameLengthLawless")]
    [InlineData("Arschloch", "Hello", "NameLawless")]
    [InlineData("night OWLS", "Hello", "NameExisted")]
    [InlineData("Testers", "du Arschloch", "UnLawfulText")]
    public async Task A_refused_founding_costs_nothing(string name, string announcement, string refusal)
    {
        await using var town = await Town.Open();
        var me = await Newcomer(town);
        Assert.Equal((refusal, 1000), (await Says(me, SERVER_API_GUILD_CREATE, Founding(name, announcement)), await me.Money(MoneyType.Diamond)));
    }

    [Fact]
    public async Task Founding_is_paid_once_and_the_last_one_out_ends_the_guild()
    {
        await using var town = await Town.Open();
        var (me, other) = (await Newcomer(town), await Newcomer(town, "other"));
        var guild = await Found(me);
        // Founding costs 500 of the 1,000 diamonds. A second guild is refused, but repeating the
        // request with the name of one's own guild counts as a success and is not charged again,
        // so a resent request does no harm.
        Assert.Equal(("GUILD_ALREADY_MEMBER", 500), (await Says(me, SERVER_API_GUILD_CREATE, Founding("Second")), await me.Money(MoneyType.Diamond)));
        Assert.Equal(("", 500), (await Says(me, SERVER_API_GUILD_CREATE, Founding((await Pull(me)).guild!.name)), await me.Money(MoneyType.Diamond)));
        // The invisible direction mark is removed, while umlauts and angle brackets stay as they
        // are. The text travels as Base64 over UTF-8, hence the decoding.
        await me.Do(SERVER_API_GUILD_MODIFY_ANNOUNCE, ("new_announce", "Grüße\u202E <b>"));
        Assert.Equal("Grüße <b>", Encoding.UTF8.GetString(Convert.FromBase64String((await Pull(me)).guild!.announcement)));
        Assert.Equal(ResultCode.GuildLengthLawLess, await me.Do(SERVER_API_GUILD_MODIFY_ANNOUNCE, ("new_announce", new string('好', 81))));
        // Keeping the name and changing just the icon must work, so the check for taken names may
        // not trip over the guild's own.
        Assert.Equal("", await Says(me, SERVER_API_GUILD_RENAME, ("icon", 4), ("new_name", "Testers")));
        Assert.Equal(("Testers", 4, 1), await me.Act(x => People.View(x).basic_data is { } seen ? (seen.society_name, seen.guild_icon, seen.society_pos) : default));

        await Join(other, guild);
        // A leader cannot walk out on other members. Once the other has left, the leader is the
        // last one and leaving ends the guild.
        Assert.Equal("GUILDE_CHAIRMAN_EXIT", await Says(me, SERVER_API_GUILD_EXIT_GUILD));
        await other.Do(SERVER_API_GUILD_EXIT_GUILD);
        Assert.Equal("GUILD_JOIN_CD", await Join(other, guild));
        await me.Do(SERVER_API_GUILD_EXIT_GUILD);
        // One second past the waiting time, so that the refusal below comes from the missing guild
        // and not from the wait after leaving.
        town.Clock.Advance(GuildConst.GUILD_LEAVE_CD + 1);
        Assert.Equal(("GUILD_GONE", ""), (await Join(other, guild), await Says(other, SERVER_API_GUILD_RANDOM_JOIN)));
    }

    [Fact]
    public async Task An_application_is_counted_for_officers_handled_once_and_never_overfills_the_guild()
    {
        await using var town = await Town.Open();
        var (leader, first, second) = (await Newcomer(town), await Newcomer(town, "first"), await Newcomer(town, "second"));
        var guild = await Found(leader);
        // Strategy 1 makes joining a matter of approval: the request is accepted, but its reply
        // says join is false.
        await leader.Do(SERVER_API_GUILD_MODIFY_JOIN_STRAGEGY, ("strategy", 1), ("require_level", 0));
        // The leader and 18 townsfolk make 19, which leaves one place for two applicants.
        await leader.Act(x => People.Around(x).Where(y => y.IsTownsfolk && Guild.Of(y) == null).Take(18).ToList().ForEach(y => Guild.Of(x)!.Seat(y, GuildRole.MEMBER)));
        using var channel = await Channel.Open(town, leader);
        Assert.False((await first.Ask<MsgGuildJoin>(SERVER_API_GUILD_JOIN, ("guild_id", guild))).join);
        Assert.Equal(1, (await Told<MsgGuildSyncCount>(channel, ProcDefination.GuildRequestCountChange)).count);
        await Join(second, guild);

        // The repeated approval answers false instead of seating the applicant twice; the member
        // count that follows is 20, not 21.
        Assert.Equal((true, false), (await leader.Ask<bool>(SERVER_API_GUILD_HANDLE_APPLY, Yes(first)), await leader.Ask<bool>(SERVER_API_GUILD_HANDLE_APPLY, Yes(first))));
        Assert.Equal(20, (await Told<MsgGuildSyncCount>(channel, ProcDefination.GuildMemberCountChange)).count);
        Assert.Equal("GUILD_HAS_NO_POWER", await Says(first, SERVER_API_GUILD_HANDLE_APPLY, Yes(second)));
        // The guild is full, and the refused approval leaves the application waiting, so one
        // request is still counted.
        Assert.Equal(("GUILD_MEMBER_ARRIVE_MAX", 1), (await Says(leader, SERVER_API_GUILD_HANDLE_APPLY, Yes(second)), (await Pull(leader)).guild_request_count));

        await leader.Do(SERVER_API_GUILD_CHANGE_CHAIRMAN, ("member_id", first.Uid));
        Assert.Equal(GuildRole.MEMBER, (await Told<MsgGuildSyncRole>(channel, ProcDefination.GuildUserRoleChange)).role);
        // The old leader is an ordinary member now and gets 0, although the application still
        // exists. Counts pushed earlier were dropped by the waits above.
        Assert.Equal(0, (await Told<MsgGuildSyncCount>(channel, ProcDefination.GuildRequestCountChange)).count);
        // After a day the application has lapsed. The new leader gets false, not the refusal for a
        // full guild, so the age of the application is looked at first.
        town.Clock.Advance(DAY + 1);
        Assert.False(await first.Ask<bool>(SERVER_API_GUILD_HANDLE_APPLY, Yes(second)));

        static (string, object)[] Yes(Guest applicant) => [("apply_uid", applicant.Uid), ("agree", 1)];
    }

    [Fact]
    public async Task Posts_are_given_and_taken_only_downwards()
    {
        await using var town = await Town.Open();
        var (leader, hand, member) = (await Newcomer(town), await Newcomer(town, "hand"), await Newcomer(town, "member"));
        var guild = await Found(leader);
        await Join(hand, guild);
        await Join(member, guild);
        // The "#" separates the fields of a system line, so a name holding one would break the
        // line apart; the chat line below shows "No 1" instead.
        await member.Do(SERVER_API_USER_CHANGE_NAME, ("name", "No#1"));
        Assert.Equal(("GUILD_HAS_NO_POWER", ""), (await Appoint(leader, hand, GuildRole.CHAIRMAN), await Appoint(leader, hand, GuildRole.SECOND_MAN)));
        // A set collapses equal answers, so one element shows that all five attempts met the same
        // refusal: giving one's own post, demoting the leader, raising oneself, handing over the
        // lead and renaming.
        Assert.Equal(["GUILD_HAS_NO_POWER"], new HashSet<string>
        {
            await Appoint(hand, member, GuildRole.SECOND_MAN), await Appoint(hand, leader, GuildRole.MEMBER), await Appoint(member, member, GuildRole.ELDER),
            await Says(hand, SERVER_API_GUILD_CHANGE_CHAIRMAN, ("member_id", member.Uid)), await Says(hand, SERVER_API_GUILD_RENAME, ("icon", 1), ("new_name", "Mine")),
        });
        await Appoint(hand, member, GuildRole.ELDER);
        Assert.Equal("3GUILD_MESG_CHANGE_ROLE#5#No 1#3", (await Lines(leader, guild))[^1].content);
        // Even the leader cannot dismiss an elder. The member has to be lowered to ELITE first,
        // after which the second man's dismissal goes through.
        Assert.Equal("GUILD_DISSMISS_LIMIT", await Says(leader, SERVER_API_GUILD_DISMISS_MEMBER, ("member_id", member.Uid)));

        // With the hand, these two make three second men, and a fourth is refused.
        await leader.Act(x => People.Around(x).Where(y => y.IsTownsfolk && Guild.Of(y) == null).Take(2).ToList().ForEach(y => Guild.Of(x)!.Seat(y, GuildRole.SECOND_MAN)));
        Assert.Equal("GUILD_POST_FULL", await Appoint(leader, member, GuildRole.SECOND_MAN));
        await Appoint(hand, member, GuildRole.ELITE);
        await hand.Do(SERVER_API_GUILD_DISMISS_MEMBER, ("member_id", member.Uid));
        // Being dismissed brings no waiting time, unlike leaving by oneself, so the member can
        // join again at once.
        Assert.Equal(("GUILD_NOT_MEMBER", ""), (await Says(member, SERVER_API_GUILD_GET_ALL_MEMBERS), await Join(member, guild)));
        Assert.Single((await member.Ask<MsgUserMailResult>(SERVER_API_MAIL_LOAD)).mail_list, x => x.title == "#MAIL_GUILD_DISMISSED");
    }

    [Fact]
    public async Task The_absent_leader_of_the_owls_is_replaced_by_whoever_comes_first()
    {
        await using var town = await Town.Open();
        var (me, late) = (await Newcomer(town), await Newcomer(town, "late"));
        var guild = (await Search(me, "Owls"))[0].guild_id;
        await Join(me, guild);
        await Join(late, guild);
        var absent = (await Members(me)).Single(x => x.role == GuildRole.CHAIRMAN).uid;
        Assert.Equal(ResultCode.Success, (await me.Ask<MsgGuildImpeach>(SERVER_API_GUILD_IMPEACH_CHAIRMAN, ("chairman_id", absent))).result);
        // The later request is rejected, but the reply still carries the new leader and the
        // asker's true role, so the client can catch up.
        var second = await late.Ask<MsgGuildImpeach>(SERVER_API_GUILD_IMPEACH_CHAIRMAN, ("chairman_id", absent));
        Assert.Equal((ResultCode.Reject, me.Uid, GuildRole.MEMBER), (second.result, second.chairman!.uid, second.really_role));
        Assert.Equal("GUILD_LEADER_IS_HERE", await Says(late, SERVER_API_GUILD_IMPEACH_CHAIRMAN, ("chairman_id", me.Uid)));
        // The 200 diamonds are taken from the one who succeeded; the latecomer keeps all 1,000.
        Assert.Equal((800, 1000), (await me.Money(MoneyType.Diamond), await late.Money(MoneyType.Diamond)));
    }

    [Fact]
    public async Task The_chat_takes_texts_and_emotes_only_and_leaves_no_gap()
    {
        await using var town = await Town.Open();
        var (me, stranger) = (await Newcomer(town), await Newcomer(town, "stranger"));
        var guild = await Found(me);
        await Found(stranger, "Strangers");
        // The first character gives the kind: 1 for text, 2 for an emote with its number. Refused
        // here are a system line, a missing kind, a blank text, the emotes 0, 21 and -1, and a
        // text of 121 characters.
        foreach (var forged in (string[])["3GUILD_MSG_LEFT#x", "hello", "1 ", "20", "221", "2-1", "1" + new string('好', 121)])
            Assert.Equal("InvalidParam", await Says(me, SERVER_API_CHAT_MESSAGE_SEND, Line(forged)));
        Assert.Equal("InvalidParam", await Says(stranger, SERVER_API_CHAT_MESSAGE_SEND, Line("1hello")));
        // The swear word is masked and the line is kept. The emote sent right after it is answered
        // with 2 and not kept, as the newest line is still the masked one.
        Assert.Equal((0, 2), (await me.Ask<int>(SERVER_API_CHAT_MESSAGE_SEND, Line("1du Arschloch")), await me.Ask<int>(SERVER_API_CHAT_MESSAGE_SEND, Line("27"))));
        var known = (await Lines(me, guild))[^1];
        Assert.Equal("1du**********", known.content);

        // Written through Guild.Say, not by requests, as lines "11" to "1250". The newest page of
        // 20 holds numbers 231 to 250, and the page before it starts at 211.
        await me.Act(x => Enumerable.Range(1, 250).ToList().ForEach(i => Guild.Of(x)!.Say(x, $"1{i}")));
        var newest = await Lines(me, guild);
        Assert.Equal(("1231", "1250"), (newest[0].content, newest[^1].content));
        Assert.Equal("1211", (await Lines(me, guild, newest[0].idx, SERVER_API_CHAT_MESSAGE_GET_OLD))[0].content);
        // Asking from a line this far back gives the kept lines in one go, more than the requested
        // 20, so the client's list has no hole.
        Assert.Equal(Guild.KEPT_LINES, (await Lines(me, guild, known.idx)).Count);

        (string, object)[] Line(string message) => [("channel_id", guild), ("type", 3), ("message", message)];
    }

    [Fact]
    public async Task Townsfolk_answer_an_application_wave_and_bring_experience()
    {
        await using var town = await Town.Open();
        var me = await Newcomer(town);
        var before = (await Search(me, "Dewdrop"))[0];
        await Join(me, before.guild_id);
        await Pass(town, 120);
        Assert.Equal(GuildRole.MEMBER, (await Pull(me)).role);
        await Pass(town, 60);
        // "218" is emote 18, the wave that greets the new member.
        Assert.Contains(await Lines(me, before.guild_id), x => x.content == "218");
        town.Clock.Advance(2 * DAY);
        // Each member counted before the player came brings 80 a day: ten of them would add 1,600
        // in two days. The player adds nothing.
        Assert.Equal(before.exp + 2 * 80 * before.member_count, (await Pull(me)).guild!.exp);
    }

    [Fact]
    public async Task Three_townsfolk_come_to_a_new_guild_in_ten_minutes_and_their_lines_translate()
    {
        await using var town = await Town.Open();
        var me = await Newcomer(town);
        using var channel = await Channel.Open(town, me);
        var guild = await Found(me);
        await Pass(town, 600, channel);
        Assert.Equal(4, (await Members(me)).Count);
        await Pass(town, 600, channel);
        // Four are the founder and three townsfolk. Another ten minutes bring nobody, so the
        // growth stops there without an advertisement.
        Assert.Equal(4, (await Members(me)).Count);
        var said = (await Lines(me, guild)).First(x => x.content[0] == '1').content[1..];
        // Two different entries in the set show that the line really differs between the
        // languages. A text that is not one of the townsfolk's own cannot be translated.
        Assert.Equal(2, new HashSet<string> { (await Translate(said, LanguageType.DE)).translatedText, (await Translate(said, LanguageType.EN)).translatedText }.Count);
        Assert.Equal((int)ResultCode.TranslateFail, (await Translate("Anything else", LanguageType.DE)).resultCode);

        Task<MsgTranslateTextResult> Translate(string text, LanguageType into) =>
            me.Ask<MsgTranslateTextResult>(SERVER_API_CHAT_TRANSLATE_MESSAGE, ("message", text), ("targetLangType", (int)into));
    }

    [Fact]
    public async Task An_advertised_guild_grows_beyond_eight_townsfolk_and_keeps_five_places_free()
    {
        await using var town = await Town.Open();
        var me = await Newcomer(town);
        using var channel = await Channel.Open(town, me);
        await Found(me);
        // Eleven townsfolk and the founder make twelve. That is already beyond eight, so nobody
        // comes until the guild is advertised, and then it fills up to 15 of its 20 places.
        await me.Act(x => People.Around(x).Where(y => y.IsTownsfolk && Guild.Of(y) == null).Take(11).ToList().ForEach(y => Guild.Of(x)!.Seat(y, GuildRole.MEMBER)));
        await Pass(town, 600, channel);
        Assert.Equal(12, (await Members(me)).Count);
        await me.Do(SERVER_API_GUILD_BUY_SPREAD);
        await Pass(town, 1200, channel);
        Assert.Equal(15, (await Members(me)).Count);
    }
}
