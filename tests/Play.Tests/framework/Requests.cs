/*
 * Tests how requests travel from GameService and HttpService to the server and back: who hears a
 * failure, in what order answers are taken, what is repeated and what is sent only once. A Wire
 * sits between game and server; tests use it to change, hold or count the answers for a path.
 * Callbacks write into one list, so its length tells how many have been called and its order tells
 * when. Most tests therefore post, wait for that list to grow, and compare it.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Text;
using System.Threading.Tasks;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using Xunit;

namespace Play.Tests;

public sealed class Requests : IDisposable
{
    const string PATH = ServerApi.SERVER_API_GET_VERSION_INFO;
    readonly Wire _wire = new();
    readonly Game _game;
    readonly List<string> _heard = [];

    public Requests()
    {
        _game = new(answering: _wire.Carry);
        // These tests never enter the game, so the address is set by hand; without one, requests
        // fail or vanish.
        GameGlobal.Server_Url = _game.Server.Address;
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Null stands for no answer at all, while an empty array is an answer without a byte.
    /// </summary>
    void Answer(params byte[]? body) => _wire.Change(PATH, _ => body, Wire.ALWAYS);

    /// <summary>
    /// False means that the failure is not dealt with: a refusal then still goes to the player or
    /// to the handler for the whole game. True would end it here.
    /// </summary>
    bool Fail(ResultCode code, string msg)
    {
        _heard.Add($"{code} {msg}".Trim());
        return false;
    }

    /// <summary>Until every answer has come, and a toast has risen.</summary>
    void Wait(int answers = 1)
    {
        // The result is not looked at: if answers are missing after 2 seconds, the assertions of
        // the test tell.
        _game.Screen.RunUntil(() => _heard.Count >= answers, 2);
        _game.Screen.Run(0.1f);
    }

    /// <summary>Body, what the caller's failure callback hears, what the player reads when nobody listens.</summary>
    public static TheoryData<string?, string, string> Failures => new()
    {
        { "", "ClientError", "The data ends early" },
        { "00", "ClientError", "The data ends early" },
        { "00 05 41", "ClientError", "The data ends early" },
        { "68", "ClientError", "The data ends early" },
        { "3C 68 74 6D 6C 3E", "ClientError", "The data ends early" }, // <html>
        { null, "NetError", "No answer from the server." },
        { "68 00", "MoneyNotEnough", "You can't afford that yet." },
        { "02 05 48 65 6C 6C 6F", "ServerError Hello", "Hello" },
    };

    [Theory]
    [MemberData(nameof(Failures))]
    public void Every_failure_reaches_its_caller_or_the_player_once(string? body, string code, string toast)
    {
        _game.Expect("No text for \"Hello\"");
        // A reply starts with its result code; a refusal goes on with the length of its text and
        // the text. So 68 00 is MoneyNotEnough with no text, and 02 05 48 65 6C 6C 6F is
        // ServerError with the five letters of Hello.
        Answer(body is null ? null : Convert.FromHexString(body.Replace(" ", "")));
        GameService.ServerPost<MsgVersionInfo>(PATH, null, _ => _heard.Add("success"), Fail);
        Wait();
        Assert.StartsWith(code, Assert.Single(_heard));
        // A caller that listens keeps client and network errors to itself, but a refusal is shown
        // as well, because Fail returns false.
        Assert.Equal(code.StartsWith("ClientError") || code.StartsWith("NetError") ? "" : toast, Game.Toast);

        // The same request without a failure callback: now every kind of failure must become a
        // toast.
        GameService.ServerPost<MsgVersionInfo>(PATH, null, _ => _heard.Add("success"));
        _game.Screen.RunUntil(() => Game.Toast.Length > 0, 2);
        Assert.NotEmpty(Game.Toast);
        Assert.StartsWith(toast, Game.Toast);

        _wire.Mend();
        GameService.ServerPost<MsgVersionInfo>(PATH, null, _ => _heard.Add("success"));
        Wait(2);
        // The first entry is the failure from above; the request without a failure callback has
        // added none.
        Assert.Equal("success", _heard[1]);
        // Failed requests must let go of the waiting sign too, or it would stay held.
        Assert.True(_game.Screen.RunUntil(() => !NetWaitingUI.Instance!.Is_Held, 5)); // the game has requests of its own
    }

    [Fact]
    public void A_server_that_stays_silent_fails_after_five_seconds()
    {
        // Nobody completes this task, so the answer never comes.
        _wire.Hold(PATH, new TaskCompletionSource().Task);
        // Measured by the game's clock, which moves with the frames that the test runs.
        var start = _game.Time.GetUtcNow();
        GameService.ServerPost(PATH, null, () => _heard.Add("success"), Fail);
        Assert.True(_game.Screen.RunUntil(() => _heard.Count > 0, 120));
        Assert.StartsWith("NetError", _heard[0]);
        Assert.InRange((_game.Time.GetUtcNow() - start).TotalSeconds, 5, 5.1);
    }

    /// <summary>Else an old answer would put back what a newer one has changed.</summary>
    [Fact]
    public void Answers_about_one_feature_are_taken_in_the_order_of_the_questions()
    {
        var gate = new TaskCompletionSource();
        _wire.Hold(PATH, gate.Task);
        GameService.ServerPost(PATH, null, () => _heard.Add("first"));
        // The first question must be on its way before the second is asked, else the gate would
        // not prove anything about their order.
        _game.Until(() => _wire.Asked(PATH) == 1);
        GameService.ServerPost(PATH, null, () => _heard.Add("second"));
        // A question about another feature is not held up by the gate. Its failure callback is the
        // one that is heard, and true keeps the failure from going further.
        GameService.ServerPost(ServerApi.SERVER_API_SHOP_PULL_ALL_PRODUCTS, null, null, (_, _) =>
        {
            _heard.Add("another feature");
            return true;
        });
        Wait();
        // The second question is sent while the first is still open; only the taking of its answer
        // waits.
        _game.Until(() => _wire.Asked(PATH) == 2);
        gate.SetResult();
        Wait(3);
        Assert.Equal(["another feature", "first", "second"], _heard);
    }

    [Fact]
    public void What_is_insisted_on_is_asked_until_it_is_answered_and_once_for_all_who_wait()
    {
        // The count includes the request being answered: the first two get nothing, the third a
        // refusal, and then the three changes are used up. The fourth reaches the server's own
        // answer, which serves both callers, and no failure is heard on the way.
        _wire.Change(PATH, _ => _wire.Asked(PATH) < 3 ? null : ServerReply.Refusal(ResultCode.MoneyNotEnough), 3);
        foreach (var who in new[] { "first", "second" }) GameService.Insist(() => GameService.ServerPost(PATH, null, () => _heard.Add(who), Fail));
        Assert.True(_game.Screen.RunUntil(() => _heard.Count > 0, 20));
        // Ten more seconds would reveal a request that is still being repeated.
        _game.Screen.Run(10);
        Assert.Equal((4, "first second"), (_wire.Asked(PATH), string.Join(' ', _heard)));
    }

    /// <summary>It may have counted all the same.</summary>
    [Fact]
    public void A_claim_without_an_answer_brings_the_truth_to_the_screens_and_so_does_midnight()
    {
        const string CLAIM = ServerApi.SERVER_API_MAIL_BATCH_OPERATE;
        Mirror<MsgVersionInfo> mirror = new(PATH, "NEWS");
        ClientEventManager.Instance.Attach("NEWS", _ => _heard.Add("news"));
        mirror.RenewDaily();
        // A mirror that has never been filled does not fetch at midnight: the count for its path
        // is still 1 after the claim below.
        ClientEventManager.Instance.Update(ClientEventDef.NEXT_DAY); // nobody has asked for it yet
        _wire.Change(CLAIM, _ => null);
        // The loop runs twice, yet the claim is sent once, because the second tap finds the first
        // one open. The lost answer makes the mirror fetch its path, which raises NEWS; the
        // callback for a claim that worked stays silent.
        foreach (var _ in "two taps".Split(' ')) mirror.Ask(CLAIM, then: () => _heard.Add("claimed"));
        Wait();
        Assert.Equal((1, 1, "news", true), (_wire.Asked(CLAIM), _wire.Asked(PATH), string.Join(' ', _heard), mirror.Latest is not null));

        ClientEventManager.Instance.Update(ClientEventDef.NEXT_DAY);
        Wait(2);
        Assert.Equal((2, "news news"), (_wire.Asked(PATH), string.Join(' ', _heard)));
    }

    /// <summary>Else the game would stay behind the server after the second lost answer. A purchase must not be repeated by itself.</summary>
    [Fact]
    public void What_follows_from_an_insisted_answer_is_insisted_on_too_but_no_purchase()
    {
        const string NEXT = ServerApi.SERVER_API_SHOP_PULL_ALL_PRODUCTS, PURCHASE = ServerApi.SERVER_API_SHOP_BUY_PRODUCT;
        // Each path loses its first answer and gives a bare success code from the second on, so a
        // count of 2 means repeated and 1 means given up.
        foreach (var path in new[] { PATH, NEXT, PURCHASE }) _wire.Change(path, _ => _wire.Asked(path) < 2 ? null : [(byte)ResultCode.Success], Wire.ALWAYS);
        // Both inner requests start inside the callback of an insisted one. ServerPost takes over
        // the insisting from there, PostOnce does not.
        GameService.Insist(() => GameService.ServerPost(PATH, null, () =>
        {
            GameService.ServerPost(NEXT, null, () => _heard.Add("next"), Fail);
            GameService.PostOnce(PURCHASE, null, () => _heard.Add("purchase"), Fail);
        }));
        _game.Screen.Run(10);
        Assert.Equal((2, 2, 1), (_wire.Asked(PATH), _wire.Asked(NEXT), _wire.Asked(PURCHASE)));
        Assert.Contains("next", _heard);
        Assert.DoesNotContain("purchase", _heard);
    }

    [Fact]
    public void An_error_status_is_a_lost_connection()
    {
        GameService.ServerPost("/nowhere", null, () => _heard.Add("success"), Fail);
        Wait();
        // The caller hears the same as when no answer comes; the log names the status.
        Assert.Equal(["NetError No answer from the server. Please check your connection."], _heard);
        Assert.Contains(_game.Said, x => x.Contains("/nowhere: Status 404"));
    }

    [Fact]
    public void A_refusal_can_have_one_handler_for_the_whole_game()
    {
        GameService.RegistGlobalResultCodeHandler(ResultCode.MoneyNotEnough, msg => _heard.Add($"everywhere {msg}"));
        // A result code takes one handler; a second registration throws instead of replacing the
        // first.
        Assert.Throws<ArgumentException>(() => GameService.RegistGlobalResultCodeHandler(ResultCode.MoneyNotEnough, _ => { }));
        Answer(0x68, 0x01, 0x41);
        GameService.ServerPost(PATH, null, null, Fail);
        // One answer makes two entries: the caller hears it first, and since Fail returns false,
        // the handler for the whole game hears it next.
        Wait(2);
        Assert.Equal(["MoneyNotEnough A", "everywhere A"], _heard);
        // A caller that returns true has dealt with the refusal: no toast, and no third entry.
        GameService.ServerPost(PATH, null, null, (_, _) => true);
        _game.Screen.Run(0.5f);
        Assert.Equal("", Game.Toast);
        Assert.Equal(2, _heard.Count);
    }

    [Fact]
    public void A_callback_that_throws_is_called_once_and_named_in_the_log()
    {
        _game.Expect("dropped it");
        Answer(0x68, 0x00);
        GameService.ServerPost(PATH, null, null, (code, _) =>
        {
            // Noted before the throw, so that a second call would show in the list.
            _heard.Add(code.ToString());
            throw new InvalidOperationException("dropped it");
        });
        Wait();
        Assert.Equal(["MoneyNotEnough"], _heard);
        Assert.Contains(_game.Said, x => x.Contains(PATH) && x.Contains("dropped it"));
    }

    [Fact]
    public void Without_an_address_a_typed_request_vanishes_and_another_one_fails()
    {
        GameGlobal.Server_Url = "";
        GameService.ServerPost<int>(PATH, null, _ => _heard.Add("success"), Fail);
        GameService.PostOnce<int>(PATH, null, _ => _heard.Add("success"), Fail);
        // The two typed requests must not hold the sign, since no callback would ever release it.
        Assert.False(NetWaitingUI.Instance!.Is_Held);
        GameService.ServerPost(PATH, null, () => _heard.Add("success"), Fail);
        Wait();
        // A single entry shows that only the untyped request called back.
        Assert.StartsWith("NetError", Assert.Single(_heard));
        Assert.False(NetWaitingUI.Instance.Is_Held);
    }

    [Fact]
    public void Two_taps_are_one_request_until_it_is_answered()
    {
        // Two taps make one request. Its callback asks again at one and at two entries and stops
        // at three, so three requests are sent in all; a second tap that was let through would add
        // to them.
        void Claim() => GameService.PostOnce(PATH, null, () =>
        {
            _heard.Add("claimed");
            if (_heard.Count < 3) Claim(); // what callbacks ask again is a new request
        });
        Claim();
        Claim();
        Wait(3);
        Assert.Equal(3, _heard.Count);
        Assert.Equal(3, _wire.Asked(PATH));

        Answer(null); // lost on the way: the player hears of it, and may try again
        Claim();
        // There is no failure callback here, so the toast tells when the lost claim is over and
        // the next one counts as new.
        Assert.True(_game.Screen.RunUntil(() => Game.Toast.Length > 0, 2));
        _wire.Mend();
        Claim();
        Wait(4);
        Assert.Equal(4, _heard.Count);
    }

    [Fact]
    public void After_a_restart_old_answers_change_nothing()
    {
        GameService.PostOnce(PATH, null, () => _heard.Add("old"), Fail);
        GameService.ServerPost<int>("/nowhere", null, _ => _heard.Add("old"), Fail);
        GameService.CheckVersion(new { version = 1 }, _ => _heard.Add("old"), _ => _heard.Add("old"));
        // Three requests of different kinds are still open here. The new session must silence
        // them, and must not take the next claim for a second tap on the old one.
        GameService.BeginSession();
        GameService.PostOnce(PATH, null, () => _heard.Add("new"), Fail);
        _game.Screen.RunUntil(() => !NetWaitingUI.Instance!.Is_Held, 2);
        // Time for a late old answer to show itself.
        _game.Screen.Run(0.5f);
        Assert.Equal(["new"], _heard);
    }

    [Fact]
    public void Fields_are_written_as_the_server_reads_them()
    {
        var form = HttpService.FormOf(new Dictionary<string, object?>
        {
            ["a"] = true,
            ["b"] = -5,
            ["c"] = ChatChannelType.World,
            ["d"] = (ChatChannelType)99,
            ["e"] = null,
            ["f"] = "x y",
            ["g"] = 1L << 40,
        });
        // Enum values go by name, or by number where they have none, like 99. Null becomes an
        // empty field, and 1L << 40 is written with all its digits.
        Assert.Equal("a=True b=-5 c=World d=99 e= f=x y g=1099511627776", string.Join(' ', form.Select(x => $"{x.Key}={x.Value}")));

        User.Instance.Uid = "7";
        var own = new Dictionary<string, object?> { ["token"] = null, ["x"] = 1 };
        // The common fields are added to the caller's own dictionary, which is why it can be read
        // afterwards. A key that is already there, like token, keeps its value, even null.
        GameService.ServerPost(PATH, own);
        Assert.Equal("token= x=1 uid=7 pid= client_version=" + VersionConfig.Instance.version, string.Join(' ', HttpService.FormOf(own).Select(x => $"{x.Key}={x.Value}")));
    }

    /// <summary>What the version service says, and which callback hears it.</summary>
    [Theory]
    [InlineData("""{"need_upgrade": 0}""", "success 0")]
    [InlineData("[1]", "success none")]
    [InlineData("<html>", "failure -1")]
    [InlineData("", "failure -1")]
    [InlineData(null, "failure -1")]
    public void The_version_service_always_answers(string? body, string heard)
    {
        Answer(body is null ? null : Encoding.UTF8.GetBytes(body));
        Corvel.Settings.UseServer(_game.Server.Address + PATH + "?"); // any path of the server will do
        // Any JSON counts as success, even [1], which has no such field and so gives "none". An
        // answer that is no JSON, is empty or is missing goes to the second callback with succ -1.
        GameService.CheckForceUpgrade(new { version = 1, os = 3 },
            json => _heard.Add($"success {json?["need_upgrade"]?.ToString() ?? "none"}"), json => _heard.Add($"failure {json["succ"]}"));
        Wait();
        Assert.Equal([heard], _heard);
        Assert.Equal("", Game.Toast);
    }

    [Fact]
    public void Plain_calls_hear_null_when_they_fail()
    {
        var web = HttpService.Instance!;
        var (started, ended) = (0, 0);
        (web.on_start_rpc_callback, web.on_end_rpc_callback) = (() => started++, () => ended++);
        HttpService.HttpStringCallback text = x => _heard.Add($"text {x ?? "null"}");
        HttpService.HttpBytesCallback bytes = x => _heard.Add($"bytes {x?.Length.ToString() ?? "null"}");
        Answer("abc"u8.ToArray());
        foreach (var url in new[] { _game.Server.Address + PATH, _game.Server.Address + "/nowhere" })
        {
            web.Post(url, null, text);
            web.Post(url, null, bytes);
            web.UploadImage(url, new Texture(1, 1, [1, 2, 3, 255]), "me.png", "image/png", x => _heard.Add($"sent {x is not null}"));
        }
        web.Get(_game.Server.Address + PATH, text, 5); // the server takes posts only
        web.DownloadImage(_game.Server.Address + PATH, x => _heard.Add($"picture {x is not null}"));
        web.Post(_game.Server.Address + PATH, null);
        // Nine calls are made and eight have a callback. Six of the nine report their start and
        // end, so both counts are waited for.
        _game.Until(() => _heard.Count == 8 && ended == 6, 5);
        // Sorted, because the answers may come in any order. One of the two null texts is the
        // unknown path, the other the Get that the server refuses.
        Assert.Equal(["bytes 3", "bytes null", "picture False", "sent False", "sent True", "text abc", "text null", "text null"], _heard.Order());
        Assert.Equal(6, started);
    }
}
