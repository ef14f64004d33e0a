using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using ServerCommon;

namespace Testing;

/// <summary>
/// What the server's answers go through on their way to the player. It counts them, and a test says what becomes of the next ones on a
/// path. The server has done its work by then.
/// </summary>
public sealed class Wire
{
    public const int ALWAYS = int.MaxValue;

    readonly ConcurrentQueue<string> _asked = [];
    readonly Dictionary<string, (Func<byte[], Task<byte[]?>> Change, int Times)> _changes = [];

    public int Asked(string path) => _asked.Count(x => x == path);

    public void Lose(string path, int times = 1) => Change(path, _ => null, times);

    public void Refuse(string path, int times = 1) => Change(path, _ => ServerReply.Refusal(ResultCode.InvalidParam), times);

    public void Change(string path, Func<byte[], byte[]?> change, int times = 1) => Put(path, reply => Task.FromResult(change(reply)), times);

    public void Hold(string path, Task until) => Put(path, async reply =>
    {
        await until;
        return reply;
    }, 1);

    /// <summary>From now on all get through.</summary>
    public void Mend()
    {
        lock (_changes) _changes.Clear();
    }

    public Task<byte[]?> Carry(string path, byte[] reply)
    {
        _asked.Enqueue(path);
        return Next(path)?.Invoke(reply) ?? Task.FromResult<byte[]?>(reply);
    }

    void Put(string path, Func<byte[], Task<byte[]?>> change, int times)
    {
        lock (_changes) _changes[path] = (change, times);
    }

    Func<byte[], Task<byte[]?>>? Next(string path)
    {
        lock (_changes)
        {
            if (!_changes.Remove(path, out var next)) return null;
            if (next.Times > 1) _changes[path] = next with { Times = next.Times - 1 };
            return next.Change;
        }
    }
}
