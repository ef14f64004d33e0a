using System;
using System.Xml;

namespace Layouts;

/// <summary>Something wrong in a layout file, at the place where its writer has to look.</summary>
public sealed class Fault(string file, int line, int column, string text) : IEquatable<Fault>
{
    public string File { get; } = file;
    public int Line { get; } = line;
    public int Column { get; } = column;
    public string Text { get; } = text;

    public bool Equals(Fault? other) => other is not null && (File, Line, Column, Text) == (other.File, other.Line, other.Column, other.Text);
    public override bool Equals(object? obj) => Equals(obj as Fault);
    public override int GetHashCode() => (File, Line, Column, Text).GetHashCode();
    public override string ToString() => $"{File}({Line},{Column}): error: {Text}";
}

/// <summary>A line and column of a layout file.</summary>
public readonly struct Place(int line, int column)
{
    public int Line { get; } = line;
    public int Column { get; } = column;

    public static Place Of(object node) => node is IXmlLineInfo info && info.HasLineInfo() ? new Place(info.LineNumber, info.LinePosition) : default;
}
