using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;
using System.Threading;

namespace Testing;

/// <summary>
/// What client and server logged as wrong: errors, missing texts, pictures and sounds, paths without an answer. The game goes on
/// after each of them, so nothing else would make a test fail.
/// </summary>
public sealed class Complaints
{
    static readonly AsyncLocal<List<string>?> _held = new();

    readonly ConcurrentQueue<string> _lines = [];
    readonly List<string> _expected = [];

    public IEnumerable<string> Unexpected => _lines.Where(line => !_expected.Exists(line.Contains)).Distinct();

    public void Add(string line) => _lines.Enqueue(line);

    /// <summary>Lines that hold one of these are what the test is about.</summary>
    public void Expect(params string[] parts) => _expected.AddRange(parts);

    /// <summary>Fails for what nobody expected: at once, or with <see cref="Release"/>.</summary>
    public void Check()
    {
        if (_held.Value is { } held) held.AddRange(Unexpected);
        else Fail([.. Unexpected]);
    }

    /// <summary>A failure thrown at the end of a "using" would take the place of the test's own.</summary>
    public static void Hold() => _held.Value = [];

    public static void Release()
    {
        var held = _held.Value ?? [];
        _held.Value = null;
        Fail(held);
    }

    static void Fail(List<string> lines)
    {
        if (lines.Count > 0) throw new InvalidOperationException($"Logged, and not named with Expect:\n{string.Join('\n', lines.Take(20))}");
    }
}
