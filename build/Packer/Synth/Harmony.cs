using System;
using System.Collections.Generic;
using System.Linq;

namespace Packer.Synth;

/// <summary>The chords of a tune in time, and the bass notes that connect them.</summary>
public sealed class Harmony(Dictionary<char, int> signature)
{
    public List<(double Beat, Chord Chord)> Chords { get; } = [];

    public int At(double beat) => Chords.FindLastIndex(x => x.Beat <= beat + .001);

    /// <summary>R root, F fifth, T third, O octave, A a step that leads to the next bass note.</summary>
    public int Bass(char role, int at, int floor)
    {
        var chord = Chords[at].Chord;
        int root = Above(chord.Bass), next = Above(Chords[(at + 1) % Chords.Count].Chord.Bass);
        return role switch
        {
            'R' => root,
            'O' => root + 12,
            'T' => Near(chord.Tones[1]),
            'F' => Near(chord.Tones[2]),
            'A' => next == root ? Near(chord.Tones[2]) : Lead(next, next > root ? -1 : 1),
            _ => throw new FormatException($"'{role}' is no step of a pattern"),
        };

        int Above(int tone) => floor + (tone - floor % 12 + 12) % 12;
        int Near(int tone) => Above(tone) > root + 7 ? Above(tone) - 12 : Above(tone) < root - 7 ? Above(tone) + 12 : Above(tone);
        int Lead(int goal, int side) => signature.Any(x => (Pitch.Letter(x.Key) + x.Value + 12) % 12 == (goal + side) % 12) ? goal + side : goal + 2 * side;
    }
}
