/*
 * Runs a real server for a test and talks to it over HTTP. Open or OpenForMonths makes a Town and
 * starts its server on a temporary folder; Enter then signs in and logs in a Guest, whose requests
 * carry the ids gained that way. Act skips the wire and works on the player inside the server. Log
 * lines gather during the test, and DisposeAsync stops the server, removes the folder and checks
 * the complaints.
 */
using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Net;
using System.Net.Http;
using System.Threading;
using System.Threading.Tasks;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

namespace Server.Tests;

/// <summary>A server in a folder of its own, and a clock that only tests turn. What it logs as wrong fails the test.</summary>
sealed class Town : IAsyncDisposable
{
    /// <summary>
    /// Complain fills it, Expect names the lines to let pass, and DisposeAsync checks it at the
    /// end.
    /// </summary>
    readonly Complaints _complaints = new();
    /// <summary>
    /// Kept in a field because each Start, also the one in Restart, hands it to the new server.
    /// </summary>
    TimeSpan _grown;

    public string Folder { get; } = Directory.CreateTempSubdirectory("sprigchest-").FullName;
    /// <summary>
    /// Set only while the object is built, which lets OpenForMonths put in a clock that leaves the
    /// stopwatch alone.
    /// </summary>
    public ManualTime Clock { get; private init; } = NewClock(turns_stopwatch: true);
    public ConcurrentQueue<string> Log { get; } = [];
    /// <summary>What the player was told in his window: key and first value.</summary>
    public ConcurrentQueue<string> Told { get; } = [];
    /// <summary>
    /// Null until Start has finished, and a new object after each Restart.
    /// </summary>
    public LocalServer Server { get; private set; } = null!;

    /// <param name="grown">Days for which everybody who enters has played already.</param>
    public static async Task<Town> Open(double grown = 0)
    {
        var town = new Town { _grown = TimeSpan.FromDays(grown) };
        await town.Start();
        return town;
    }

    /// <summary>For long plays: pauses that are measured, such as those between two writes to the disk, never end.</summary>
    public static async Task<Town> OpenForMonths()
    {
        var town = new Town { Clock = NewClock(turns_stopwatch: false) };
        await town.Start();
        return town;
    }

    /// <summary>
    /// Starts at 9:00 UTC, which is 11:00 in the town's own zone two hours ahead, so day limits do
    /// not depend on the machine.
    /// </summary>
    static ManualTime NewClock(bool turns_stopwatch) =>
        new(new(2026, 5, 4, 9, 0, 0, TimeSpan.Zero), TimeZoneInfo.CreateCustomTimeZone("town", TimeSpan.FromHours(2), null, null)) { TurnsStopwatch = turns_stopwatch };

    public Wire Wire { get; } = new();

    public async Task Start()
    {
        Server = await LocalServer.Start(
            new(Folder) { Clock = Clock, Seed = 7, Grown = _grown, Log = Complain, Note = Log.Enqueue, Tell = Hear, Features = [typeof(Town).Assembly], Answering = Wire.Carry });
        // Blocks, without a time limit, until the server is no longer ticking. It reads Server at
        // each call, so after a restart it watches the new one.
        Clock.Rung = () => SpinWait.SpinUntil(() => !Server.IsTicking);
    }

    /// <summary>Logged lines that hold one of these do not fail the test.</summary>
    public void Expect(params string[] parts) => _complaints.Expect(parts);

    /// <summary>
    /// Takes the value at index 1; if there is none, Trim leaves just the key.
    /// </summary>
    void Hear(PlayerNotice notice) => Told.Enqueue($"{notice.Key} {notice.Values.ElementAtOrDefault(1)}".Trim());

    void Complain(string line)
    {
        Log.Enqueue(line);
        _complaints.Add(line);
    }

    /// <summary>
    /// Folder, clock and queues stay, so the new server finds what the old one left on disk. Guests
    /// can go on, since they look up the address for each request.
    /// </summary>
    public async Task Restart()
    {
        await Server.DisposeAsync();
        await Start();
    }

    /// <summary>Changes <c>server.json</c> as a person would.</summary>
    public void Edit(string old, string now)
    {
        var file = Path.Combine(Folder, "server.json");
        var text = File.ReadAllText(file);
        // Without this a test would run on with unchanged settings. The replacement below changes
        // each occurrence of the old text.
        if (!text.Contains(old)) throw new InvalidOperationException($"No {old} in {text}");
        SettingsOnDisk.Replace(Folder, text.Replace(old, now));
    }

    /// <summary>
    /// Signing in must come first, because it yields the Pid and Token that the login sends.
    /// </summary>
    public async Task<Guest> Enter(string passport = "somebody", int entry = 4)
    {
        var guest = new Guest(this);
        await guest.SignIn(passport);
        await guest.Login(entry);
        return guest;
    }

    /// <summary>
    /// The server stops before its folder is deleted. The check comes last, so it sees complaints
    /// from the shutdown and a failure leaves no folder behind.
    /// </summary>
    public async ValueTask DisposeAsync()
    {
        await Server.DisposeAsync();
        Directory.Delete(Folder, true);
        _complaints.Check();
    }
}

/// <summary>A client by hand: what it sends and reads is only what stands on the wire.</summary>
sealed class Guest(Town town)
{
    static readonly HttpClient _http = new();

    /// <summary>
    /// Signed reads these three at each request, so a test that sets one changes what is sent from
    /// then on.
    /// </summary>
    public string Pid { get; set; } = "";
    public string Uid { get; set; } = "";
    public string Token { get; set; } = "";
    public MsgPassportSignInResult Account { get; private set; } = new();
    public MsgUserGetResult Hero { get; private set; } = new();

    public async Task SignIn(string passport)
    {
        Account = await Read<MsgPassportSignInResult>(ServerApi.SERVER_API_PASSPORT_SIGN_IN, ("passport", passport));
        Pid = Account.passport!.pid;
        Token = Account.passport.token;
    }

    /// <summary>
    /// Sends its fields unsigned, since Uid is known only from the reply. Later requests and Act
    /// need it.
    /// </summary>
    public async Task Login(int entry)
    {
        Hero = await Read<MsgUserGetResult>(ServerApi.SERVER_API_USER_LOGIN, ("pid", Pid), ("token", Token), ("entry_id", entry));
        Uid = Hero.user!.uid;
    }

    /// <summary>A game request with the sign-in fields.</summary>
    public Task<T> Ask<T>(string path, params (string, object)[] fields) => Read<T>(path, Signed(fields));

    /// <summary>Runs on the server, like a request of his.</summary>
    public Task<T> Act<T>(Func<Player, T> work) => town.Server.Act(Uid, work);

    public Task Act(Action<Player> work) => Act(player =>
    {
        work(player);
        return true;
    });

    /// <summary>
    /// Gives back a refusal as a code, where Ask throws ResultCodeException. Try and Repeat rest on
    /// this.
    /// </summary>
    public Task<ResultCode> Do(string path, params (string, object)[] fields) => Code(path, Signed(fields));

    /// <summary>
    /// Reads only the code at the head of the reply and leaves the rest.
    /// </summary>
    public async Task<ResultCode> Code(string path, params (string, object)[] fields) =>
        (ResultCode)new CodedInputStream(await Post(path, fields)).Read<uint>();

    public async Task<long> Money(Vantrel.MoneyType type) => (await Ask<MsgMoneyProbe>(ServerApi.SERVER_API_DEV_TEST_GOLD, ("type", type))).count;

    public async Task<byte[]> Post(string path, params (string Name, object Value)[] fields)
    {
        // Values go out as their ToString: a bool as "True", an enum as its name. A caller who
        // needs the number casts first, as GrowGems does with the hammer.
        var form = new FormUrlEncodedContent(fields.Select(x => KeyValuePair.Create(x.Name, x.Value.ToString()!)));
        using var reply = await _http.PostAsync(town.Server.Address + path, form);
        // Throws on an HTTP error only; a refusal by the game arrives as a code in the body.
        reply.EnsureSuccessStatusCode();
        return await reply.Content.ReadAsByteArrayAsync();
    }

    /// <summary>
    /// Does not throw on an error status, so a test can look at it.
    /// </summary>
    public async Task<HttpStatusCode> Status(HttpMethod method, string path)
    {
        using var reply = await _http.SendAsync(new(method, town.Server.Address + path));
        return reply.StatusCode;
    }

    /// <summary>
    /// The code comes first, followed by the message on success or by a text otherwise. That text
    /// goes into the exception, whose code Found looks at.
    /// </summary>
    async Task<T> Read<T>(string path, params (string, object)[] fields)
    {
        var stream = new CodedInputStream(await Post(path, fields));
        var code = (ResultCode)stream.Read<uint>();
        return code.IsSuccess() ? stream.Read<T>() : throw new ResultCodeException(code, stream.ReadString());
    }

    (string, object)[] Signed((string, object)[] fields) => [.. fields, ("uid", Uid), ("pid", Pid), ("token", Token), ("client_version", 100001001001)];
}
