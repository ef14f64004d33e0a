using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using Corvel;
using Engine;
using Engine.Headless;
using Server;
using Vantrel;

namespace Play.Tests;

/// <summary>Client and server in one process, both in one folder. The client stands before its first scene.</summary>
sealed class Pair : IDisposable
{
    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("sprigchest-pair-");
    LocalServer? _server;

    public Pair()
    {
        OpenServer();
        App = new HeadlessApp(new HeadlessPlatform(720, 1440, Packs.Folder(), _folder.CreateSubdirectory("client").FullName))
        {
            Busy = () => NotifyService.Instance.IsWaiting,
        };
        GameStart.Begin(App.Platform, Address);
        Log.Least = LogKind.Info;
        Log.Written += (text, _, _) => Said.Add(text);
        GameGlobal.Server_Url = Address;
    }

    public HeadlessApp App { get; }
    public string Address => _server!.Address;
    /// <summary>The client's log, and the server's.</summary>
    public List<string> Said { get; } = [];
    public ConcurrentQueue<string> ServerSaid { get; } = [];

    /// <summary>What the server sends instead of its own answer; nothing at all for null.</summary>
    public ConcurrentDictionary<string, Func<byte[], Task<byte[]?>>> Answers { get; } = [];
    /// <summary>Every path that was asked, in order.</summary>
    public ConcurrentQueue<string> Asked { get; } = [];

    /// <summary>The message that has just risen; empty when there is none.</summary>
    public string Toast => AutoAlertPool.Instance.Current_Flow is { } toast && toast.GameObject.GetBelow<RichLabel>() is { } label ? label.Text : "";

    /// <summary>Takes the ports of its last start.</summary>
    public void OpenServer() => _server = Task.Run(() => LocalServer.Start(new(_folder.FullName) { Log = ServerSaid.Enqueue, Answering = Answer })).Result;

    public void CloseServer() => Task.Run(async () => await _server!.DisposeAsync()).Wait();

    /// <summary>Up to the first pushes.</summary>
    public bool SignIn(string passport = "somebody")
    {
        User.Instance.Passport = passport;
        LoginManager.Instance.SignInPassport(() => { });
        return App.RunUntil(() => NotifyService.Instance.IsSignedIn);
    }

    public void Dispose()
    {
        NotifyService.Instance.Destroy();
        CloseServer();
        App.Dispose();
        FreshStart.Run();
        _folder.Delete(recursive: true);
    }

    Task<byte[]?> Answer(string path, byte[] reply)
    {
        Asked.Enqueue(path);
        return Answers.TryGetValue(path, out var other) ? other(reply) : Task.FromResult<byte[]?>(reply);
    }
}
