using System;
using System.Buffers;

namespace Packer.Synth;

/// <summary>Silence to write on, given back afterwards. A tune has thousands of notes, each too long for memory that the collector frees quickly.</summary>
readonly ref struct Loan<T>
{
    readonly T[] _all;

    public Loan(int length)
    {
        _all = ArrayPool<T>.Shared.Rent(length);
        Span = _all.AsSpan(0, length);
        Span.Clear();
    }

    public Span<T> Span { get; }

    public void Dispose() => ArrayPool<T>.Shared.Return(_all);
}
