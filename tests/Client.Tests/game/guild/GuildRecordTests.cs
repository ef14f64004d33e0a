/*
 * Checks how guild data turns into what players see: chat lines, offline times, the order of
 * members, announcements and channel names. Most cases build a record from a server message and
 * read its properties; the texts come from the small language and role tables that the fixture
 * loads into a ClientApp before each test.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Client.Tests.data.tables;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Client.Tests.game;

public sealed class GuildRecordTests : IDisposable
{
    /// <summary>
    /// Role 2 is named by the key HAND and role 5 by MEMBER, which the language rows turn into
    /// "Right hand" and "Member". Role 9 has no row.
    /// </summary>
    readonly ClientApp _app = new(assets:
    [
        ("Assets/Res/BundleRes/Config/lang/cfg_lang_en.csv", """
            name,value
            GUILD_MESG_CHANGE_ROLE,{param0} {param1} has a new post: {param2}
            USER_OFFLINE_MINUTE_TEXT,Just left
            USER_OFFLINE_DAY_TEXT,{param} d ago
            HAND,Right hand
            MEMBER,Member
            """),
        Shipped.Table("Guild/cfg_guild_role", "2,0,HAND,4\n5,0,MEMBER,1"),
    ]);

    public void Dispose() => _app.Dispose();

    [Theory]
    [InlineData("1<b>12", ChatContentType.NORMAL, "<b>12")]
    [InlineData("hello", ChatContentType.NONE, "hello")]
    [InlineData("3GUILD_MESG_CHANGE_ROLE#5#7#9", ChatContentType.SYSTEM_MESSAGE, "Member 7 has a new post: 9")]
    [InlineData("3GUILD_MESG_CHANGE_ROLE#5#{param2}#2", ChatContentType.SYSTEM_MESSAGE, "Member {param2} has a new post: Right hand")]
    public void A_line_is_read_by_its_first_digit(string content, ChatContentType kind, string shown)
    {
        // The digit is cut off; without one the kind is NONE and the text stays whole. A system
        // line is a key and its parameters split at #. Role 5 becomes "Member", while the unknown
        // 9 is shown as it is. A name that reads {param2} survives, so inserted values must not be
        // searched for placeholders again.
        var line = new ChannelChatData(new() { idx = 1, content = content });
        Assert.Equal((kind, shown), (line.ChatContentType, line.Content));
    }

    [Theory]
    [InlineData(3599, "Just left", false)]
    [InlineData(90_000, "1 d ago", false)]
    [InlineData(259_200, "3 d ago", false)]
    [InlineData(259_201, "3 d ago", true)]
    public void A_leader_can_be_replaced_after_more_than_three_days(int away, string text, bool can_be_impeached)
    {
        // A day has 86400 s, so 90000 s is cut to 1 d. Exactly three days, 259200 s, are not
        // enough; one second more is, though the text still says 3 d.
        var leader = new GuildMember(new() { role = GuildRole.CHAIRMAN, info = new() { last_offline_time = TimeUtil.Now - away } });
        Assert.Equal((text, can_be_impeached), (leader.GetOfflineString(), leader.CanBeImpeached()));
    }

    [Fact]
    public void Members_without_details_sort_last()
    {
        // Listed in reverse, so the order has to come from sorting: fight value 5, then details
        // with value 0, then no details at all.
        List<GuildMember> members = [new(new() { uid = "c" }), new(new() { uid = "b", info = new() }), new(new() { uid = "a", info = new() { fight_value = 5 } })];
        Assert.Equal("abc", string.Concat(members.Order().Select(x => x.Uid)));
    }

    /// <summary>
    /// A text that cannot be decoded is shown unchanged, and one that begins with # is looked up in
    /// the language table.
    /// </summary>
    [Theory]
    [InlineData("R3LDvMOfZQ==", "Grüße")]
    [InlineData("no code!", "no code!")]
    [InlineData("#MEMBER", "Member")]
    public void An_announcement_is_encoded_or_a_key_or_shows_as_it_is(string sent, string shown) =>
        Assert.Equal(shown, new GuildData(new MsgGuild { announcement = sent }).Announcement);

    [Fact]
    public void Names_of_channels_are_read_back()
    {
        // The name is put in lower case first, so reading must not depend on case.
        Assert.Equal((LanguageType.DE, 7), ChatUtil.ReadLanguageChannel(ChatUtil.LanguageChannel(LanguageType.DE, 7).ToLowerInvariant()));
        // A bad number spoils the whole name: the valid DE is given up too, for EN and 0.
        Assert.Equal((LanguageType.EN, 0), ChatUtil.ReadLanguageChannel("DE|x"));
        // The pair comes back as 2 and 1, not in the order passed.
        Assert.Equal(("2", "1"), ChatUtil.ReadPairChannel(ChatUtil.PairChannel("1", "2")));
    }
}
