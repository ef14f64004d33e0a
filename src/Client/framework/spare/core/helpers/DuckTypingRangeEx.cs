using System;

namespace Vantrel;

/// <summary>Walks whole numbers, the last one included.</summary>
public struct DuckTypingEnumerator(int start, int end)
{
    int _current = start - 1;
    readonly int _end = end;

    public readonly int Current => _current;

    public bool MoveNext() => ++_current <= _end;
}

/// <summary>Lets "foreach (var i in 2..5)" visit 2, 3, 4 and 5, and "foreach (var i in 3)" 0, 1, 2 and 3.</summary>
public static class DuckTypingRangeEx
{
    public static DuckTypingEnumerator GetEnumerator(this Range range) =>
        range.End.IsFromEnd ? throw new NotSupportedException("The end of the range must be a number") : new(range.Start.Value, range.End.Value);

    public static DuckTypingEnumerator GetEnumerator(this int end) => new(0, end);
}
