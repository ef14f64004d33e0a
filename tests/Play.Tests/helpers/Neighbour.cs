/*
 * Signs in a second player over HTTP and sends requests in his name. The constructor collects the
 * identity fields in _sender step by step, and Ask adds them to each form, so the sign-in must
 * come before the login. It reads the entry id of the game's own user, who therefore has to be
 * signed in already.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Net.Http;
using System.Threading.Tasks;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Xunit;

namespace Play.Tests;

/// <summary>A second real player on the game's server. He has no screen, and posts what his client would.</summary>
sealed class Neighbour
{
    static readonly HttpClient _http = new();

    readonly Func<Game> _game;
    readonly Dictionary<string, string> _sender = [];

    /// <param name="game">The one that runs now: it may be started again.</param>
    public Neighbour(Func<Game> game)
    {
        _game = game;
        var account = Ask<MsgPassportSignInResult>(ServerApi.SERVER_API_PASSPORT_SIGN_IN, ("passport", "neighbour"));
        var passport = account.passport!;
        Nodes = account.notify_node_list;
        (_sender["pid"], _sender["token"], _sender["client_version"]) = (passport.pid, passport.token, "100001001001");
        // This request already carries the pid and token stored above; only its answer supplies
        // the uid.
        _sender["uid"] = Ask<MsgUserGetResult>(ServerApi.SERVER_API_USER_LOGIN, ("entry_id", User.Instance.Entry_Id)).user!.uid;
    }

    public string Uid => _sender["uid"];
    public List<MsgNotifyNode> Nodes { get; }

    public T Ask<T>(string path, params (string Name, object Value)[] fields)
    {
        using var form = new FormUrlEncodedContent(fields.Select(x => KeyValuePair.Create(x.Name, $"{x.Value}")).Concat(_sender));
        using var reply = Task.Run(() => _http.PostAsync(_game().Server.Address + path, form)).Result;
        var stream = new CodedInputStream(reply.Content.ReadAsByteArrayAsync().Result);
        // The reply starts with the result code, which must be read before the message behind it.
        Assert.Equal(ResultCode.Success, (ResultCode)stream.Read<uint>());
        return stream.Read<T>();
    }
}
