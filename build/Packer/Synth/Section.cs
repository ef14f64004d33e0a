using System;
using System.Collections.Generic;
using System.Linq;

namespace Packer.Synth;

/// <summary>Some bars of a tune: chords, and for each player a melody or patterns. It may begin as a copy of an earlier section.</summary>
public sealed class Section
{
    readonly Dictionary<string, string> _lines = [];
    readonly HashSet<string> _own = [];

    public Section(Line line, Section? model)
    {
        Name = line.Word(1);
        Loud = line.Numbers("loud", .7, line.Numbers("loud", .7)[0]);
        foreach (var (part, text) in model?._lines ?? []) _lines[part] = text;
    }

    public string Name { get; }

    /// <summary>Strength at the beginning and at the end.</summary>
    public double[] Loud { get; }

    public List<Chord[]> Bars => field ??= [.. this["chords"].Split('|', StringSplitOptions.RemoveEmptyEntries)
        .Select(bar => bar.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(x => new Chord(x)).ToArray())];

    /// <summary>What a player has here. "=other" plays along with another player.</summary>
    public string this[string part]
    {
        get
        {
            string text = _lines.GetValueOrDefault(part, "-").Trim();
            return text.StartsWith('=') && _lines.ContainsKey(text[1..]) ? this[text[1..]] : text;
        }
    }

    public void Add(Line line) => _lines[line.Words[0]] = _own.Add(line.Words[0]) ? line.Rest : $"{_lines[line.Words[0]]} {line.Rest}";
}
