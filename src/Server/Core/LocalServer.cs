/*
 * Runs the game server: Start builds the state, Open takes the ports and starts the timer, and
 * DisposeAsync takes it all down again. An HTTP request passes the checks in Answer and then Run,
 * which takes the gate, works in a transaction and sends the pushes afterwards. The timer's wakes
 * and Act go through Run too, so one piece of work at a time uses the database and the clock. The
 * gate is not reentrant: work inside Run must never wait for another Run.
 */
using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Net;
using System.Net.Sockets;
using System.Text.Json;
using System.Threading;
using System.Threading.Tasks;
using Corvel;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;
using ServerCommon;

namespace Server;

/// <summary>
/// The game server: requests over HTTP, pushes over a socket of their own, one file of player state. It listens on this machine only,
/// for what it speaks can be read on the way.
/// </summary>
public sealed class LocalServer : IAsyncDisposable
{
    /// <summary>Far below the files that a process may open.</summary>
    const int MOST_CONNECTIONS = 800;
    /// <summary>Whoever has said nothing for so long makes room for others.</summary>
    static readonly TimeSpan _greeting_limit = TimeSpan.FromSeconds(2);
    static readonly TimeSpan _tick = TimeSpan.FromSeconds(1);

    readonly ServerOptions _options;
    /// <summary>
    /// Whoever holds it owns the database. DisposeAsync takes it last and never gives it back.
    /// </summary>
    readonly SemaphoreSlim _gate = new(1);
    /// <summary>
    /// Ends the waiting for the gate, and also marks that disposal has begun.
    /// </summary>
    readonly CancellationTokenSource _closing = new();
    /// <summary>
    /// Lines that LogOnce has written; the value means nothing. It is concurrent because Refuse
    /// logs outside the gate.
    /// </summary>
    readonly ConcurrentDictionary<string, bool> _said = [];
    KestrelServer? _http;
    PushNode? _pushes;
    ITimer? _timer;
    /// <summary>
    /// _ticking is 0 or 1, an int so that Interlocked can swap it.
    /// </summary>
    int _ticking, _held;

    /// <summary>
    /// The order matters: Handlers checks the features before any folder is made and supplies the
    /// steps with which Keeper opens the database, and the clock reads its last time from that
    /// database.
    /// </summary>
    LocalServer(ServerOptions options)
    {
        _options = options;
        Random = options.Seed is { } seed ? new(seed) : new();
        Handlers = new([typeof(LocalServer).Assembly, .. options.Features]);
        Directory.CreateDirectory(options.Folder);
        Settings = new(options.Folder, Server.Settings.Aged(options.Grown.Days), options.Log);
        Keeper = new(options);
        Data = Keeper.Open(Handlers.Steps);
        Time = new(options.Clock, Data);
    }

    /// <summary>Where the requests go, without a slash at the end.</summary>
    public string Address { get; private set; } = "";
    public int PushPort => Pushes.Port;
    /// <summary>Looks for what is due.</summary>
    public bool IsTicking => _ticking != 0;
    /// <summary>Answers that <see cref="ServerOptions.Answering"/> keeps waiting.</summary>
    public int Held => _held;

    internal string Folder => _options.Folder;
    internal TimeProvider Clock => _options.Clock;
    internal TimeSpan Grown => _options.Grown;
    internal Random Random { get; }
    internal Handlers Handlers { get; }
    internal Database Data { get; }
    internal Keeper Keeper { get; }
    internal ForwardClock Time { get; }
    internal SettingsFile Settings { get; }
    /// <summary>
    /// Null until Open has set it, whatever the type says. HTTP starts only after that.
    /// </summary>
    internal PushNode Pushes => _pushes!;

    /// <summary>
    /// While the constructor runs there is no server to dispose, so storage errors are only
    /// translated; other exceptions, such as those of Handlers, pass unchanged. Once it exists, a
    /// failed Open must be followed by disposal, since ports and the database file may be held
    /// already.
    /// </summary>
    public static async Task<LocalServer> Start(ServerOptions options)
    {
        LocalServer server;
        try
        {
            server = new(options);
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            if (Database.CannotKeep(e, options.Folder) is { } notice) options.Tell(notice);
            throw new ServerStartException($"The game can't keep its data in \"{options.Folder}\": {e.Message}", e);
        }
        try
        {
            await server.Open();
            return server;
        }
        catch
        {
            await server.DisposeAsync();
            throw;
        }
    }

    /// <summary>How many packets the push node has answered to the client at this port, and how many it has sent; null after the end of its connection.</summary>
    public (int Answered, int Sent)? Pushed(int port) => Pushes.TallyOf(port);

    /// <summary>Runs like a request of this character: how tests and tools set a scene and look behind it.</summary>
    public Task<T> Act<T>(string uid, Func<Player, T> work) => Run(_ =>
    {
        var player = People.Known(long.Parse(uid, CultureInfo.InvariantCulture));
        // Requests begin the day in the same way, so the work sees the state that a request would.
        player.BeginDay();
        return work(player);
    });

    /// <summary>
    /// New work is stopped before the data goes: first the timer, then waiting for the gate, then
    /// both kinds of connection. Each part is tested for null because Open may have failed halfway.
    /// A second call returns at once.
    /// </summary>
    public async ValueTask DisposeAsync()
    {
        if (_closing.IsCancellationRequested) return;
        if (_timer != null) await _timer.DisposeAsync();
        await _closing.CancelAsync();
        if (_http != null)
        {
            await _http.StopAsync(new CancellationToken(true)); // open connections are cut, not waited for
            _http.Dispose();
        }
        if (_pushes != null) await _pushes.DisposeAsync();
        // Waits for work that still runs, and without the token, which is cancelled by now.
        // Keeping the gate means that nothing can reach the closed database.
        await _gate.WaitAsync();
        if (_timer != null) Keeper.Close(Data, Time); // only after a good start
        Data.Dispose();
    }

    internal void Log(string line) => _options.Log(line);

    internal void Note(string line) => _options.Note(line);

    /// <summary>
    /// Compares the whole text, so a line with a changing part is written once for each variant.
    /// </summary>
    internal void LogOnce(string line)
    {
        if (_said.TryAdd(line, true)) Log(line);
    }

    /// <summary>Requests run one after another, each whole or not at all. Pushes leave when all is stored.</summary>
    internal async Task<T> Run<T>(Func<Running, T> work, string host = "")
    {
        T result = default!;
        await Alone(() =>
        {
            // The sequence below is a promise: commit, then the sync if the work asked for it,
            // then the pushes. If the work throws, neither of the last two happens.
            using var running = new Running(this, host).Begin();
            Transact(running, () => result = work(running));
            if (running.Must_Sync) Keeper.Sync(Data);
            running.Send();
        });
        return result;
    }

    /// <summary>
    /// Lets work without a result use the same path; the true is never looked at.
    /// </summary>
    Task Run(Action<Running> work) => Run(running =>
    {
        work(running);
        return true;
    });

    void Transact(Running running, Action work)
    {
        // Compared after the work and Store, so a request that only reads does not write the clock
        // either. When something changed, the clock is stored in the same transaction, and the
        // file never holds one without the other.
        var changes = Data.Changes;
        try
        {
            Data.Transact(() =>
            {
                work();
                running.Store();
                if (Data.Changes != changes) Time.Store(Data);
            });
        }
        catch (ResultCodeException e)
        {
            // Stands outside the transaction, which the exception has already left.
            running.SendRefused(e.code);
            throw;
        }
    }

    /// <summary>Nobody else uses the database meanwhile.</summary>
    async Task Alone(Action work)
    {
        // Stands before the try, so that Release runs only if the gate was really taken. When the
        // server closes, those who wait here get an OperationCanceledException.
        await _gate.WaitAsync(_closing.Token);
        try
        {
            work();
        }
        catch (SqliteException e)
        {
            // The player is told here, but the exception goes on, since the caller still has to
            // fail its request or tick.
            if (Database.CannotKeep(e, _options.Folder) is { } notice) _options.Tell(notice);
            else if (Database.IsDamage(e)) Keeper.TellOfDamage();
            throw;
        }
        finally
        {
            _gate.Release();
        }
    }

    /// <summary>
    /// The checks of the stored data come first, so no port is open before they pass. The timer
    /// comes last, because DisposeAsync takes its presence as the sign of a good start.
    /// </summary>
    async Task Open()
    {
        await Run(_ => Store.CheckSellers());
        await Run(_ => OwnAccount.Check(this));
        var (port, push_port, today) = await Run(x => (Remembered("port"), Remembered("push_port"), Server.Clock.Today));
        // A port from the options wins over the remembered one. With 0 in the options and 5000 in
        // the settings, 5000 is tried, and if it is taken the system picks a free one.
        var listener = Listen(_options.PushPort != 0 ? _options.PushPort : push_port);
        _pushes = new(this, listener);
        _http = await Serve(_options.Port != 0 ? _options.Port : port);
        // Asked of Kestrel, because the port that was tried may not be the one it got.
        Address = _http.Features.Get<IServerAddressesFeature>()!.Addresses.First();
        // The plus only joins three calls into one expression, so that all of them run in one
        // transaction; the sum is not used.
        await Run(_ => Remember("port", new Uri(Address).Port) + Remember("push_port", PushPort) + Remember("first_day", today));
        // Uses Alone instead of Run: the first copy needs the gate but no transaction of its own.
        await Alone(() => Keeper.Begin(Data, Time.Read()));
        _timer = Clock.CreateTimer(_ => BeginTick(), null, _tick, _tick);
    }

    int Remembered(string name) => (int)Data.Number("SELECT value FROM settings WHERE name = ?1", name);

    /// <summary>
    /// The first value stays. A second server on this file takes other ports for as long as it runs, and the windows that joined the first
    /// one still find it after its next start.
    /// </summary>
    int Remember(string name, int value) => Data.Run("INSERT INTO settings VALUES (?1, ?2) ON CONFLICT DO NOTHING", name, value);

    /// <summary>
    /// The filter ends the recursion: port 0 lets the system choose, and if even that fails the
    /// exception reaches Start.
    /// </summary>
    static TcpListener Listen(int port)
    {
        var listener = new TcpListener(IPAddress.Loopback, port);
        try
        {
            listener.Start();
            return listener;
        }
        catch (SocketException) when (port != 0)
        {
            return Listen(0);
        }
    }

    /// <summary>
    /// Falls back to a free port like Listen, but only when the address is in use. Kestrel's header
    /// limit counts from the beginning of a request, so Greet covers the silence before it.
    /// </summary>
    async Task<KestrelServer> Serve(int port)
    {
        var options = new KestrelServerOptions { AddServerHeader = false };
        options.Limits.MaxConcurrentConnections = MOST_CONNECTIONS;
        options.Limits.RequestHeadersTimeout = _greeting_limit;
        options.Listen(IPAddress.Loopback, port, x => x.Use(next => connection => Greet(connection, next)));
        var transport = new SocketTransportFactory(Options.Create(new SocketTransportOptions()), NullLoggerFactory.Instance);
        var http = new KestrelServer(Options.Create(options), transport, NullLoggerFactory.Instance);
        try
        {
            await http.StartAsync(new Requests(this), CancellationToken.None);
            return http;
        }
        catch (IOException e) when (port != 0 && e.InnerException is AddressInUseException)
        {
            http.Dispose();
            return await Serve(0);
        }
    }

    /// <summary>
    /// Holds a new connection back from Kestrel until its first bytes arrive. Returning without
    /// calling next ends it.
    /// </summary>
    async Task Greet(ConnectionContext connection, ConnectionDelegate next)
    {
        try
        {
            using var limit = new CancellationTokenSource(_greeting_limit, Clock);
            var first = await connection.Transport.Input.ReadAsync(limit.Token);
            // Nothing is consumed or marked as examined, so Kestrel's own first read returns these
            // bytes at once.
            connection.Transport.Input.AdvanceTo(first.Buffer.Start); // the request is read from its beginning
        }
        catch (OperationCanceledException)
        {
            return;
        }
        await next(connection);
    }

    /// <summary>Kestrel without a host around it: no settings from outside, no signal handlers.</summary>
    sealed class Requests(LocalServer server) : IHttpApplication<HttpContext>
    {
        public HttpContext CreateContext(IFeatureCollection features) => new DefaultHttpContext(features);

        public Task ProcessRequestAsync(HttpContext context) => server.Answer(context);

        public void DisposeContext(HttpContext context, Exception? exception)
        {
        }
    }

    /// <summary>
    /// The order of the checks decides the answer: web pages are turned away before anything else,
    /// patch files are served before the method is looked at, and an unknown path gives 404 even
    /// when it is not a POST. An unreadable form counts as empty for the version paths but is
    /// refused as InvalidParam for handlers.
    /// </summary>
    async Task Answer(HttpContext context)
    {
        var path = context.Request.Path.Value ?? "";
        if (IsFromWebPage(context.Request)) context.Response.StatusCode = StatusCodes.Status403Forbidden;
        else if (PatchFiles.Knows(path)) await PatchFiles.Serve(this, context);
        else if (!Versions.Knows(path) && !Handlers.Serves(path)) Refuse(context, path);
        else if (!HttpMethods.IsPost(context.Request.Method)) context.Response.StatusCode = StatusCodes.Status405MethodNotAllowed;
        else if (Versions.Knows(path))
            await context.Response.WriteAsJsonAsync(Versions.Answer(this, path, await Form.Read(context.Request) ?? Form.Empty), JsonSerializerOptions.Default);
        else
        {
            var form = await Form.Read(context.Request);
            var host = context.Connection.LocalIpAddress?.ToString() ?? "";
            var reply = form == null ? ServerReply.Refusal(ResultCode.InvalidParam) : await Answer(path, form, host);
            // The work is done and the gate is free by now, so the delay holds up only this
            // answer.
            if (Settings.Now.delay_ms is > 0 and var delay) await Task.Delay(delay, context.RequestAborted);
            // The callback may replace the reply, or give null to cut the connection. What the
            // request stored stays stored either way.
            if (_options.Answering is { } answering) reply = await Hold(answering(path, reply), context.RequestAborted);
            if (reply == null) context.Abort();
            else await context.Response.Body.WriteAsync(reply);
        }
    }

    /// <summary>Browsers name the page that posts; the game never does. A foreign host is a page whose name was bent to this machine.</summary>
    static bool IsFromWebPage(HttpRequest request) => request.Headers.ContainsKey("Origin")
        || !(request.Host.Host.Equals("localhost", StringComparison.OrdinalIgnoreCase) || IPAddress.TryParse(request.Host.Host, out var host) && IPAddress.IsLoopback(host));

    /// <summary>
    /// A path of the protocol that has no handler is worth a line in the log; any other path is
    /// refused silently.
    /// </summary>
    void Refuse(HttpContext context, string path)
    {
        if (Handlers.Knows(path)) LogOnce($"{path} failed: nobody answers this path.");
        context.Response.StatusCode = StatusCodes.Status404NotFound;
    }

    /// <summary>
    /// Turns every outcome but cancellation into a reply. A ResultCodeException that carries a
    /// success code slips past the first catch and is logged as a server error.
    /// </summary>
    async Task<byte[]> Answer(string path, Form form, string host)
    {
        try
        {
            return await Run(running => Answer(running, path, form), host);
        }
        catch (ResultCodeException e) when (!e.code.IsSuccess())
        {
            return ServerReply.Refusal(e.code, e.Message);
        }
        catch (Exception e) when (e is not OperationCanceledException)
        {
            Log($"{path} failed: {e}"); // never with the form: it holds secrets
            return ServerReply.Refusal(ResultCode.ServerError);
        }
    }

    byte[] Answer(Running running, string path, Form form)
    {
        if (_options.Refusing?.Invoke(path) == true) throw new ResultCodeException(ResultCode.Reject);
        var answer = Handlers.Of(path);
        // Paths open to anyone skip this, so there may be no asker whose day could begin.
        if (!answer.Anyone) running.Identify(form, Handlers.NeedsCharacter(answer));
        running.Asker?.BeginDay();
        // Null, as from a void method, becomes a success without content.
        return answer.Call(running, form) is { } value ? ServerReply.Success(value) : ServerReply.Success();
    }

    /// <summary>
    /// An answer that is already there is not counted. Otherwise Held is raised until the answer
    /// comes or the client leaves, and Interlocked is needed because several requests can wait at
    /// once.
    /// </summary>
    async Task<byte[]?> Hold(Task<byte[]?> answer, CancellationToken nobody_waits)
    {
        if (answer.IsCompleted) return await answer;
        Interlocked.Increment(ref _held);
        try
        {
            return await answer.WaitAsync(nobody_waits);
        }
        finally
        {
            Interlocked.Decrement(ref _held);
        }
    }

    /// <summary>
    /// A firing that meets a running tick is dropped, not queued. If a tick takes 2.5 seconds, the
    /// firings after 1 and 2 seconds do nothing and the one after 3 starts the next.
    /// </summary>
    void BeginTick()
    {
        if (Interlocked.Exchange(ref _ticking, 1) == 0) Task.Run(Tick);
    }

    async Task Tick()
    {
        try
        {
            Pushes.Tick();
            await Alone(() => Keeper.Tick(Data, Time.Read()));
            // The list is read in one transaction and each wake gets its own, so a failing one
            // undoes only its own changes.
            foreach (var (uid, name) in await Run(Due)) await Wake(uid, name);
        }
        catch (OperationCanceledException)
        {
            // the server closes; what is due waits for its next start
        }
        catch (Exception e)
        {
            Log($"What was due could not be done: {e}");
        }
        finally
        {
            // Reset in the finally, or one failure would stop ticking for good.
            _ticking = 0;
        }
    }

    List<(long Uid, string Name)> Due(Running running) =>
        Data.All("SELECT uid, name FROM wakes WHERE due <= ?1 ORDER BY due", x => (x.GetInt64(0), x.GetString(1)), running.Time);

    async Task Wake(long uid, string name)
    {
        try
        {
            await Run(running =>
            {
                // The old time is cleared before the hook runs, so a new time that the hook sets
                // is not overwritten.
                running.Find(uid)!.WakeAt(name, 0);
                Hooks.Find<WakesAttribute>(name)!.Call(running.Find(uid)!);
            });
        }
        catch (Exception e) when (e is not OperationCanceledException)
        {
            Log($"\"{name}\" failed for {uid} and is tried again in an hour: {e}");
            // The failed transaction took the clearing back with it, so the wake is still due and
            // would fail again at each tick. This separate transaction moves it on.
            await Run(running => Data.Run("UPDATE wakes SET due = ?3 WHERE uid = ?1 AND name = ?2", uid, name, running.Time + GameConst.HOUR_SECONDS));
        }
    }
}
