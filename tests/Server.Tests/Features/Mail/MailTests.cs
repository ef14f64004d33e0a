/*
 * Checks that letters are announced, pay out once and vanish only when they are dealt with. The
 * helpers send test letters, load the list and run an operation on all letters at once, giving
 * back the list that remains.
 */
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Server.Tests;

public sealed class MailTests
{
    const string READ = ServerApi.SERVER_API_MAIL_READ, CLAIM = ServerApi.SERVER_API_MAIL_RECEIVE_REWARD;
    const int DAY = 24 * 3600;

    /// <summary>
    /// Empty things make a letter without a gift.
    /// </summary>
    static Task Send(Guest guest, string things, int count = 1) => guest.Do(ServerApi.SERVER_API_DEV_TEST_MAIL, ("things", things), ("count", count));

    static async Task<List<MsgUserMail>> Load(Guest guest) => (await guest.Ask<MsgUserMailResult>(ServerApi.SERVER_API_MAIL_LOAD)).mail_list;

    static async Task<List<MsgUserMail>> Operate(Guest guest, MailOperate operate) =>
        (await guest.Ask<MsgUserMailResult>(ServerApi.SERVER_API_MAIL_BATCH_OPERATE, ("operate", operate))).mail_list;

    [Fact]
    public async Task A_letter_is_announced_and_pays_its_owner_once()
    {
        await using var town = await Town.Open();
        var (guest, other) = (await town.Enter(), await town.Enter("another"));
        await guest.Login(4);
        Assert.Equal("26#1#1", Assert.Single(await Load(guest)).reward);
        using var channel = await Channel.Open(town, guest);
        await Send(guest, "1#2#30");
        while ((await channel.Next()).Process != (int)ProcDefination.MailNew) { }

        var letter = await guest.Ask<MsgUserMail>(ServerApi.SERVER_API_MAIL_GET);
        Assert.Equal(("#MAIL_WELCOME", "No 1#14", true, false), (letter.title, letter.extra_param, letter.reward_have, letter.readed));
        // A stranger's request gets the same answer as an unknown id, so it does not reveal that
        // the letter exists.
        foreach (var path in new[] { READ, CLAIM })
        {
            Assert.Equal(ResultCode.InvalidParam, await other.Do(path, ("mail_id", letter.mail_id)));
            Assert.Equal(ResultCode.InvalidParam, await guest.Do(path, ("mail_id", "999")));
        }
        var before = await guest.Money(MoneyType.Diamond);
        Assert.False((await guest.Ask<MsgUserMail>(READ, ("mail_id", letter.mail_id))).reward_received);
        // A repeated claim still reports the gift as received, but neither it nor the batch claim
        // pays again: 30 diamonds, not 60 or 90.
        for (var i = 0; i < 2; i++) Assert.True((await guest.Ask<MsgUserMail>(CLAIM, ("mail_id", letter.mail_id))).reward_received);
        await Operate(guest, MailOperate.ReceiveReward);
        Assert.Equal(before + 30, await guest.Money(MoneyType.Diamond));
    }

    [Fact]
    public async Task Only_handled_letters_ever_go()
    {
        await using var town = await Town.Open();
        var guest = await town.Enter();
        await Send(guest, "1#1#1", 149);
        await Send(guest, "", 150);
        town.Clock.Advance(400 * DAY);
        // One letter with a gift was there already, so 149 and 150 make 300. All are unread, and
        // neither 400 days nor a deletion removes them.
        Assert.Equal(300, (await Operate(guest, MailOperate.Delete)).Count);

        var read = await Operate(guest, MailOperate.Read);
        // Reading finishes the 150 letters without gifts, and only 100 of those are kept. The 150
        // with gifts all stay.
        Assert.Equal((150, 100), (read.Count(x => x.reward_have), read.Count(x => !x.reward_have)));
        town.Clock.Advance(29 * DAY);
        // Read letters last 30 days: on day 29 all 250 are there, a day later the 100 are gone.
        Assert.Equal(250, (await Load(guest)).Count);
        town.Clock.Advance(DAY);
        Assert.Equal(150, (await Load(guest)).Count);
        Assert.Equal(150, (await Operate(guest, MailOperate.Delete)).Count); // read, and their gifts still wait

        await Send(guest, "");
        await Operate(guest, MailOperate.ReceiveReward);
        // Collecting gifts finishes those 150 letters but does not mark the giftless one as read,
        // so it alone survives the deletion.
        Assert.False(Assert.Single(await Operate(guest, MailOperate.Delete)).readed);
    }
}
