using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Threading;

namespace Testing;

/// <summary>The plainest of web servers. Tests say what each path answers, and see what was asked.</summary>
public sealed class Site : IDisposable
{
    /// <summary>An answer that begins and never ends.</summary>
    public static readonly byte[] Stall = [0];

    readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    readonly ConcurrentQueue<(string Path, string Form)> _asked = [];
    int _stalling;

    /// <param name="answer">The body for a path; null is a 404.</param>
    public Site(Func<string, byte[]?> answer)
    {
        Answer = answer;
        _listener.Start();
        new Thread(Accept) { IsBackground = true }.Start();
    }

    public Func<string, byte[]?> Answer { get; set; }
    public string Address => $"http://{_listener.LocalEndpoint}";
    public List<(string Path, string Form)> Asked => [.. _asked];
    /// <summary>Without it only the end of the connection ends an answer.</summary>
    public bool TellsLength { get; set; } = true;

    public static byte[] Text(string text) => Encoding.UTF8.GetBytes(text);

    public int Count(string end_of_path) => _asked.Count(x => x.Path.EndsWith(end_of_path, StringComparison.Ordinal));

    /// <summary>Answers that have begun and go no further.</summary>
    public int Stalling => Volatile.Read(ref _stalling);

    public void Dispose() => _listener.Dispose();

    void Accept()
    {
        try
        {
            while (_listener.AcceptTcpClient() is var guest) new Thread(() => Serve(guest)) { IsBackground = true }.Start();
        }
        catch (Exception e) when (e is SocketException or InvalidOperationException)
        {
            // the test is over
        }
    }

    void Serve(TcpClient guest)
    {
        using (guest)
        {
            try
            {
                Reply(guest.GetStream());
            }
            catch (IOException)
            {
                // the game has given the call up
            }
        }
    }

    void Reply(Stream line)
    {
        var reader = new StreamReader(line);
        if (reader.ReadLine()?.Split(' ') is not [var method, var address, ..]) return;
        var form = Array.Empty<char>();
        while (reader.ReadLine() is { Length: > 0 } header)
            if (header.Split(": ") is ["Content-Length", var length]) form = new char[int.Parse(length)];
        if (form.Length > 0) reader.ReadBlock(form);
        var path = Uri.UnescapeDataString(address);
        _asked.Enqueue((path, new string(form)));
        var body = Answer(path);
        var told = TellsLength && body != Stall ? $"Content-Length: {body?.Length ?? 0}\r\n" : "";
        line.Write(Text($"HTTP/1.1 {(body is null ? 404 : 200)} X\r\nConnection: close\r\n{told}\r\n"));
        if (method != "HEAD") line.Write(body);
        if (body != Stall) return;
        Interlocked.Increment(ref _stalling);
        try
        {
            line.ReadByte(); // until the game gives it up
        }
        finally
        {
            Interlocked.Decrement(ref _stalling);
        }
    }
}
