using System;
using System.Collections.Generic;
using System.Linq;

namespace Packer.Synth;

/// <summary>A chord symbol such as "F#m7/A", and the art of moving to it from the chord before.</summary>
public sealed class Chord
{
    const string Steps = "major 0 4 7, m 0 3 7, 5 0 7, dim 0 3 6, aug 0 4 8, sus2 0 2 7, sus4 0 5 7, add9 0 4 7 2, madd9 0 3 7 2, 6 0 4 7 9, m6 0 3 7 9, "
        + "7 0 4 7 10, 7sus4 0 5 7 10, maj7 0 4 7 11, m7 0 3 7 10, m7b5 0 3 6 10, dim7 0 3 6 9, 9 0 4 7 10 2, maj9 0 4 7 11 2, m9 0 3 7 10 2, 7b9 0 4 7 10 1";

    /// <summary>Half tones above the root. A major chord has no suffix.</summary>
    static readonly Dictionary<string, int[]> Kinds = Steps.Split(", ").Select(x => x.Split(' '))
        .ToDictionary(x => x[0] == "major" ? "" : x[0], x => x[1..].Select(int.Parse).ToArray());

    public Chord(string symbol)
    {
        Symbol = symbol;
        var halves = symbol.Split('/');
        int root = Pitch.Class(halves[0], out string kind);
        if (!Kinds.TryGetValue(kind, out var steps)) throw new FormatException($"'{symbol}' is no known chord");
        Tones = [.. steps.Select(x => (root + x) % 12)];
        Bass = halves.Length > 1 ? Pitch.Class(halves[1], out _) : root;
    }

    public string Symbol { get; }
    public int[] Tones { get; }
    public int Bass { get; }

    /// <summary>The voicing within a range that moves least from the one before and leaves out nothing that matters.</summary>
    public int[] Voice(int[] before, int low, int high, int count)
    {
        var pitches = Enumerable.Range(low, high - low + 1).Where(x => Tones.Contains(x % 12)).ToArray();
        return Choices(pitches, 0, count).MinBy(x => Effort(x, before, (low + high) / 2)) ?? throw new FormatException($"no room for {Symbol}");
    }

    static IEnumerable<int[]> Choices(int[] pitches, int from, int count)
    {
        if (count == 0) return [[]];
        return Enumerable.Range(from, Math.Max(0, pitches.Length - from - count + 1))
            .SelectMany(i => Choices(pitches, i + 1, count - 1).Select(rest => (int[])[pitches[i], .. rest]));
    }

    double Effort(int[] voices, int[] before, int centre)
    {
        double effort = Math.Abs(voices.Average() - centre) * .6;
        for (int i = 0; i < before.Length; i++) effort += Math.Abs(voices[i] - before[i]);
        for (int i = 0; i < Tones.Length; i++) if (!voices.Any(x => x % 12 == Tones[i])) effort += i is 0 or 2 ? 4 : 12;
        for (int i = 1; i < voices.Length; i++) effort += (voices[i] - voices[i - 1]) switch { 1 => 5, 2 when i == 1 => 2, > 8 => 4, _ => 0 };
        return effort;
    }
}
