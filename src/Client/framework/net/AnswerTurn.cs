using System;
using System.Collections.Generic;
using Corvel;

/// <summary>
/// The answers about one feature are taken in the order in which they were asked for. A late one would else put back what a newer one has
/// changed. A feature is the first word of the path: "gem" of "/api/gem/change".
/// </summary>
sealed class AnswerTurn
{
    static readonly Dictionary<string, Queue<AnswerTurn>> _features = new(StringComparer.Ordinal);

    readonly Queue<AnswerTurn> _line;
    Action? _take;

    static AnswerTurn() => FreshStart.Join(_features.Clear);

    public AnswerTurn(string url)
    {
        var feature = url.Split("/api/")[^1].Split('/', '_')[0];
        if (!_features.TryGetValue(feature, out var line)) _features[feature] = line = [];
        _line = line;
        _line.Enqueue(this);
    }

    /// <summary>After a restart nobody waits for what was asked before.</summary>
    public static void LetAllPass()
    {
        Queue<AnswerTurn>[] lines = [.. _features.Values];
        _features.Clear();
        foreach (var line in lines)
            while (line.TryDequeue(out var turn)) turn._take?.Invoke();
    }

    public Action<T> Takes<T>(Action<T> take) => answer =>
    {
        _take = () => take(answer);
        if (!_line.Contains(this)) _take();
        while (_line.TryPeek(out var first) && first._take is { } next)
        {
            _line.Dequeue();
            next();
        }
    };
}
