using System;

namespace Corvel;

/// <summary>Walks the pieces of a text without copying them.</summary>
public ref struct SpanSplitEnumerator
{
    [Flags]
    enum SpanSplitInfo : byte { RemoveEmptyEntries = 1, FinishedEnumeration = 2 }

    readonly char _separator;
    ReadOnlySpan<char> _sequence;
    SpanSplitInfo _spanSplitInfo;

    internal SpanSplitEnumerator(ReadOnlySpan<char> span, char separator, bool remove_empty)
    {
        _sequence = span;
        _separator = separator;
        if (remove_empty) _spanSplitInfo = SpanSplitInfo.RemoveEmptyEntries;
    }

    public ReadOnlySpan<char> Current { get; private set; }

    public readonly bool ShouldRemoveEmptyEntries => _spanSplitInfo.HasFlag(SpanSplitInfo.RemoveEmptyEntries);
    public readonly bool IsFinished => _spanSplitInfo.HasFlag(SpanSplitInfo.FinishedEnumeration);

    public readonly SpanSplitEnumerator GetEnumerator() => this;

    public bool MoveNext()
    {
        while (!IsFinished)
        {
            var at = _sequence.IndexOf(_separator);
            if (at < 0)
            {
                Current = _sequence;
                _spanSplitInfo |= SpanSplitInfo.FinishedEnumeration;
            }
            else
            {
                Current = _sequence[..at];
                _sequence = _sequence[(at + 1)..];
            }
            if (!Current.IsEmpty || !ShouldRemoveEmptyEntries) return true;
        }
        return false;
    }
}

public static class MemoryExtensions
{
    public static SpanSplitEnumerator Split(ReadOnlySpan<char> span, char separator, StringSplitOptions options = StringSplitOptions.None)
    {
        if (options is not (StringSplitOptions.None or StringSplitOptions.RemoveEmptyEntries))
            throw new ArgumentException($"Invalid value for {nameof(options)}: {options}");
        return new SpanSplitEnumerator(span, separator, options == StringSplitOptions.RemoveEmptyEntries);
    }
}
