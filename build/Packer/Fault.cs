using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;

namespace Packer;

/// <summary>Something wrong in a source file, at the place where its writer has to look.</summary>
public sealed record Fault(string File, int Line, string Text)
{
    /// <summary>The form in which build tools recognise file and line.</summary>
    public override string ToString() => Line > 0 ? $"{File}({Line}): error: {Text}" : $"{File}: error: {Text}";
}

/// <summary>Ends the work on one piece; the others go on, so that one run reports all faults.</summary>
public sealed class FaultException(params Fault[] faults) : Exception(string.Join(Environment.NewLine, faults.AsEnumerable()))
{
    public FaultException(string file, int line, string text) : this(new Fault(file, line, text)) { }

    public IReadOnlyList<Fault> Faults { get; } = faults;
}

/// <summary>The faults that one run found. They stop the build.</summary>
public sealed class Report
{
    readonly ConcurrentDictionary<Fault, bool> _faults = [];

    public IReadOnlyList<Fault> Faults => [.. _faults.Keys.OrderBy(x => x.File, StringComparer.Ordinal).ThenBy(x => x.Line).ThenBy(x => x.Text, StringComparer.Ordinal)];

    public void Add(Fault fault) => _faults[fault] = true;

    /// <summary>Runs one piece of work and keeps its faults.</summary>
    public void Try(Action work)
    {
        try
        {
            work();
        }
        catch (FaultException fault)
        {
            foreach (var each in fault.Faults) Add(each);
        }
        catch (AggregateException several) when (several.Flatten().InnerExceptions.All(x => x is FaultException))
        {
            foreach (var each in several.Flatten().InnerExceptions.Cast<FaultException>().SelectMany(x => x.Faults)) Add(each);
        }
    }
}
