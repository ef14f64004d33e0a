/*
 * Leads a client from its passport to a character in the game. Passport finds the account and
 * hands out a token along with the server list, and Login then enters the chosen server with a
 * character. Servers and Switch serve a player who is already inside. All of them work on
 * Running.Now, which holds the data, the time and the account of the request. Describe builds the
 * reply that Passport and Servers share.
 */
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>The way in: account, server, character.</summary>
static class SignIn
{
    const int LONGEST_PASSPORT = 200;

    [Answers(ServerApi.SERVER_API_GET_VERSION_INFO, Anyone = true)]
    static MsgVersionInfo Version() => new();

    /// <summary>
    /// Answered before anyone has signed in, so the account is looked up by the passport in the
    /// form.
    /// </summary>
    [Answers(ServerApi.SERVER_API_GET_GAME_SETTING, Anyone = true)]
    static MsgVersionMain Setting(Form form) => new()
    {
        in_white_list = Entrance.IsWhite(Running.Now, Account.Known(Running.Now.Data, form.Secret("passport"))),
        game_setting = Entrance.Setting,
    };

    [Answers(ServerApi.SERVER_API_PASSPORT_SIGN_IN, Anyone = true)]
    static MsgPassportSignInResult Passport(Form form)
    {
        var running = Running.Now;
        var passport = form.Text("passport", LONGEST_PASSPORT);
        if (string.IsNullOrWhiteSpace(passport)) throw new ResultCodeException(ResultCode.InvalidParam);
        // The account is found by the hash of the passport. The plain text only goes back in the
        // reply.
        var (account, token) = Account.SignIn(running.Data, Form.Hash(passport), running.Time);
        var reply = Describe(running, account);
        // Describe leaves passport and token unset, because Servers uses it too and has no new
        // token to give.
        reply.passport!.passport = passport;
        reply.passport.token = token;
        return reply;
    }

    /// <summary>Without a new token: the game asks from inside and keeps the one it has.</summary>
    [Answers(ServerApi.SERVER_API_GET_SERVER_LIST)]
    static MsgPassportSignInResult Servers(Player player) => Describe(Running.Now, Running.Now.Account);

    /// <summary>
    /// Only notes the visit and returns the entry's id. Entering with a character is left to Login.
    /// </summary>
    [Answers(ServerApi.SERVER_API_SWITCH_SERVER)]
    static int Switch(Player player, Form form)
    {
        var entry = Entrance.Enter(Running.Now, form.Int("entry_id"));
        Running.Now.Account.Visit(Running.Now.Data, entry.entry_id);
        return entry.entry_id;
    }

    [Answers(ServerApi.SERVER_API_GET_SERVER_TIME)]
    static MsgTimeResult Time() => new() { now = Clock.Now, offset = Clock.Offset };

    [Answers(ServerApi.SERVER_API_USER_LOGIN)]
    static MsgUserGetResult Login(Account account, Form form)
    {
        var running = Running.Now;
        // Checked first, so that no visit is noted and no character entered for someone who is
        // turned away.
        if (!Entrance.IsWelcome(running, account)) throw new ResultCodeException(ResultCode.ServerStop);
        var entry = Entrance.Enter(running, form.Int("entry_id"));
        account.Visit(running.Data, entry.entry_id);
        var (player, is_new) = Characters.Enter(running, account, entry.entry_id);
        running.Enter(player);
        running.Server.Note($"{player.Uid} enters {entry.entry_name}.");
        var reply = new MsgUserGetResult { new_create_user = is_new, entry_open_time = entry.open_time };
        // The hooks come last: they need the entered player and a reply to fill in.
        foreach (var fill in Hooks.Of<AtSignInAttribute>()) fill.Call(player, reply);
        return reply;
    }

    static MsgPassportSignInResult Describe(Running running, Account account)
    {
        // The last entry is looked up in this list. If it is missing there or not open, the client
        // is told 0.
        var entries = Entrance.Entries(running);
        // A ban does not stop this reply but is told in it, together with whether it is in force.
        var ban = Entrance.BanOf(running, account);
        return new()
        {
            passport = new()
            {
                pid = Thing.Text(account.Pid),
                // a stopped server would lock its players out for good: the list is only reachable from inside
                last_entry_id = entries.Find(x => x.entry_id == Home(running, account) && Entrance.IsOpen(x))?.entry_id ?? 0,
                create_time = account.Create_Time,
            },
            entry_list = entries,
            visitied_entiry_list = account.Characters(running.Data),
            notify_node_list = [new() { node_id = 1, node_type = (int)NotifyNodeType.TCP, ip = running.Host, port = running.Server.PushPort }],
            notice_text = running.Server.Settings.Now.notice,
            game_setting = Entrance.Setting,
            game_manager = new() { in_white_list = Entrance.IsWhite(running, account), if_stop = Entrance.IsInForce(ban), Passport_Stop = ban },
            time = Time(),
            version = Version(),
        };
    }

    /// <summary>
    /// The game server where he was last. Somebody new comes to where another player was: by itself his game takes the youngest one, and
    /// friends would never meet.
    /// </summary>
    static int Home(Running running, Account account) => account.Last_Entry != 0 ? account.Last_Entry
        : (int)running.Data.Number("SELECT entry FROM characters WHERE folk = 0 ORDER BY last_login DESC, uid DESC LIMIT 1");
}
