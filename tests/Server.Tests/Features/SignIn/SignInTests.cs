/*
 * Checks how a guest signs in with a passport, logs in to a game server, moves between servers and
 * is kept out. SignIn fills Account with the server list and settings, Login then fills Hero with
 * the character, and town.Enter leaves both ready. Account therefore shows the state before that
 * login. The tests move the town's clock to open servers or end bans, and edit the settings text
 * while the server runs.
 */
using System.Linq;
using System.Net;
using System.Net.Http;
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Server.Tests;

public class SignInTests
{
    [Fact]
    public async Task A_newcomer_gets_a_character_that_is_there_again()
    {
        await using var town = await Town.Open();
        var first = await town.Enter();
        // Account was answered before the first login, hence 0 here and 4 on the second visit
        // below.
        Assert.Equal(0, first.Account.passport!.last_entry_id);
        // The newest server that is already open is 4. The list also holds servers that open
        // later, which is why open_time is compared with the server's own clock.
        Assert.Equal(4, first.Account.entry_list.Where(x => x.open_time <= first.Account.time!.now).MaxBy(x => x.open_time)!.entry_id);
        Assert.Equal((town.Server.PushPort, "127.0.0.1", 1), (first.Account.notify_node_list[0].port, first.Account.notify_node_list[0].ip, first.Account.notify_node_list[0].node_type));
        Assert.True(first.Hero.new_create_user);
        Assert.Equal((1, 1), (first.Hero.user!.level, first.Hero.user.login_days));
        Assert.Equal([(MoneyType.Coin, 100L), (MoneyType.Diamond, 200L), (MoneyType.Box, 100L), (MoneyType.Accelerated, 5L)], first.Hero.money.Select(x => (x.type, x.count)));
        // 96 + 96 + (144 + 120) = 456; the cast covers only the last bracket, where the float
        // factor is.
        Assert.Equal(4 * 24 + 16 * 6 + (long)(0.6f * 240 + 24 * 5), first.Hero.fight_power);

        // One day later login_days must be 2, and after the restart the character has to come from
        // storage.
        town.Clock.Advance(86400);
        await town.Restart();
        var second = await town.Enter();
        Assert.False(second.Hero.new_create_user);
        Assert.Equal((first.Uid, 4, 2), (second.Uid, second.Account.passport!.last_entry_id, second.Hero.user!.login_days));
        // The token of the first visit no longer works once the guest has entered again.
        Assert.Equal(ResultCode.InvalidToken, await first.Do(ServerApi.SERVER_API_GET_SERVER_TIME));
        Assert.NotEqual(first.Uid, (await town.Enter("somebody else")).Uid);
    }

    [Fact]
    public async Task A_friend_who_joins_later_comes_to_the_same_game_server()
    {
        await using var town = await Town.Open();
        var host = await town.Enter();
        // Four days are enough for server 5 to open, so the newest server and the host's are now
        // different ones.
        town.Clock.Advance(4 * 86400);
        var friend = new Guest(town);
        await friend.SignIn("friend");
        var youngest = friend.Account.entry_list.Where(x => x.open_time <= friend.Account.time!.now).MaxBy(x => x.open_time)!;
        // The friend has never logged in, yet his account already points to 4, where the host
        // plays, and not to the newest.
        Assert.Equal((5, 4), (youngest.entry_id, friend.Account.passport!.last_entry_id));
        await friend.Login(friend.Account.passport.last_entry_id);
        // The host now moves to the newest server; the friend must still be sent to 4 afterwards.
        await host.SignIn("somebody");
        await host.Login(youngest.entry_id);
        Assert.Equal(4, (await friend.Ask<MsgPassportSignInResult>(ServerApi.SERVER_API_GET_SERVER_LIST)).passport!.last_entry_id);
    }

    [Fact]
    public async Task Whoever_asks_wrongly_changes_and_learns_nothing()
    {
        await using var town = await Town.Open();
        town.Expect(ServerApi.SERVER_API_RANK_GET);
        var other = await town.Enter("other");
        // The passport contains the word that the log is searched for at the end.
        var me = await town.Enter("a secret passport");
        (string, object) uid = ("uid", me.Uid), pid = ("pid", me.Pid), token = ("token", me.Token), price = ("price", "1#1#10");
        // A call that would change the purse, so a request wrongly let through shows in the
        // balance checked below.
        var pay = ServerApi.SERVER_API_DEV_TEST_SET_MONEY;
        var feature = ServerApi.SERVER_API_GET_HOARD_DATA;
        // uid, pid and token must all belong together: a guessed token, another player's token or
        // uid, or a missing field all end in InvalidToken. With good credentials the parameters
        // are judged next, and a count that is no number, not allowed or absent gives
        // InvalidParam. Server 5 is not open yet and 77 is not in the list; both get the same
        // code, so the answer does not tell which.
        foreach (var (path, fields, code) in new (string, (string, object)[], ResultCode)[]
        {
            (pay, [uid, pid, ("token", "guess"), price], ResultCode.InvalidToken),
            (pay, [uid, pid, ("token", other.Token), price], ResultCode.InvalidToken),
            (pay, [("uid", other.Uid), pid, token, price], ResultCode.InvalidToken),
            (pay, [pid, token, price], ResultCode.InvalidToken),
            (pay, [], ResultCode.InvalidToken),
            (feature, [uid, pid], ResultCode.InvalidToken),
            (ServerApi.SERVER_API_CHEST_EXTRACT_EQUIPMENT, [uid, pid, token, ("count", "abc")], ResultCode.InvalidParam),
            (ServerApi.SERVER_API_CHEST_EXTRACT_EQUIPMENT, [uid, pid, token, ("count", 2)], ResultCode.InvalidParam),
            (ServerApi.SERVER_API_CHEST_EXTRACT_EQUIPMENT, [uid, pid, token], ResultCode.InvalidParam),
            (ServerApi.SERVER_API_PASSPORT_SIGN_IN, [("passport", " ")], ResultCode.InvalidParam),
            (ServerApi.SERVER_API_USER_LOGIN, [pid, token, ("entry_id", 5)], ResultCode.InvalidEntryId),
            (ServerApi.SERVER_API_USER_LOGIN, [pid, token, ("entry_id", 77)], ResultCode.InvalidEntryId),
        })
            Assert.Equal((path, code), (path, await me.Code(path, fields)));

        Assert.Equal(HttpStatusCode.MethodNotAllowed, await me.Status(HttpMethod.Get, pay));
        Assert.Equal(HttpStatusCode.NotFound, await me.Status(HttpMethod.Post, "/api/nothing"));
        Assert.Equal(HttpStatusCode.NotFound, await me.Status(HttpMethod.Post, ServerApi.SERVER_API_RANK_GET));
        // Still the balances a newcomer starts with: no coins were granted and no chests were
        // spent on the refused extractions.
        Assert.Equal((100, 100), (await me.Money(MoneyType.Coin), await me.Money(MoneyType.Box)));
        Assert.DoesNotContain(town.Log, x => x.Contains(me.Token) || x.Contains("secret"));
    }

    [Fact]
    public async Task A_player_moves_between_servers_and_finds_both_characters()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        // The passport field sent along must have no effect; the switch is recorded for the
        // passport that owns the token, as the next visit shows.
        Assert.Equal(2, await me.Ask<int>(ServerApi.SERVER_API_SWITCH_SERVER, ("entry_id", 2), ("passport", "another")));
        Assert.Equal(ResultCode.InvalidEntryId, await me.Do(ServerApi.SERVER_API_SWITCH_SERVER, ("entry_id", 5)));
        var there = await town.Enter(entry: 2);
        // Account dates from before the login, so this 2 was set by the switch.
        Assert.Equal(2, there.Account.passport!.last_entry_id);
        Assert.NotEqual(me.Uid, there.Uid);

        // The edit matches the settings text literally, line breaks and indentation included. The
        // name is part of it so that only this one server is stopped.
        town.Edit("\"name\": \"Thistledown\",\n      \"group\": 1,\n      \"state\": \"Hot\"", "\"name\": \"Thistledown\",\n      \"group\": 1,\n      \"state\": \"Stop\"");
        var list = await there.Ask<MsgPassportSignInResult>(ServerApi.SERVER_API_GET_SERVER_LIST);
        // A stopped server is no longer offered as the last one: the id falls back to 0, while the
        // list of visited servers keeps both characters.
        Assert.Equal((0, "", (int)ServerState.Stop), (list.passport!.last_entry_id, list.passport.token, list.entry_list[1].server_state));
        Assert.Equal([(me.Uid, 4), (there.Uid, 2)], list.visitied_entiry_list.Select(x => (x.uid, x.entry_id)));
        Assert.Equal(ResultCode.ServerStop, await there.Do(ServerApi.SERVER_API_SWITCH_SERVER, ("entry_id", 2)));
        Assert.Equal(me.Uid, (await town.Enter()).Uid);
    }

    [Fact]
    public async Task Maintenance_bans_and_notices_follow_the_settings()
    {
        await using var town = await Town.Open();
        town.Expect("the last settings stay");
        var me = await town.Enter();
        town.Edit("\"closed\": false", "\"closed\": true");
        town.Edit("\"notice\": \"\"", "\"notice\": \"Harvest feast!\"");
        await me.SignIn("somebody");
        Assert.Equal((true, false, "Harvest feast!"), (me.Account.game_setting!.close, me.Account.game_manager!.in_white_list, me.Account.notice_text));
        // Signing in still works while the servers are closed, so the guest can read the notice;
        // only the login is refused.
        Assert.Equal(ResultCode.ServerStop, (await Assert.ThrowsAsync<ResultCodeException>(() => me.Login(4))).code);

        // The white list opens the closed server to this uid, without a new sign-in.
        town.Edit("\"white_list\": []", $"\"white_list\": [{me.Uid}]");
        await me.Login(4);

        // The white list entry is still in place, so this also shows that a ban outweighs it.
        town.Edit("\"bans\": []", $$"""
            "bans": [{ "uid": {{me.Uid}}, "from": "2026-05-01", "until": "2026-05-05", "remark": "trampled the beds" }]
            """);
        await me.SignIn("somebody");
        Assert.Equal("trampled the beds", me.Account.game_manager!.Passport_Stop!.remark);
        Assert.Equal(ResultCode.ServerStop, (await Assert.ThrowsAsync<ResultCodeException>(() => me.Login(4))).code);

        // The word is not valid JSON. The last good settings must stay in force, closed included,
        // with a single line about it in the log.
        town.Edit("\"closed\": true", "\"closed\": perhaps");
        await me.SignIn("somebody");
        Assert.True(me.Account.game_setting!.close);
        Assert.Single(town.Log, x => x.Contains("server.json"));
        // The ban has now run out. The server is still closed, so it is the white list that lets
        // him in.
        town.Clock.Advance(2 * 86400);
        await me.Login(4);
    }
}
