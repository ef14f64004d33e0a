using System;
using System.Collections.Generic;
using System.Linq;

namespace Packer.Synth;

/// <summary>Names of notes and keys.</summary>
public static class Pitch
{
    const string Letters = "C D EF G A B";
    const string SharpOrder = "FCGDAEB";

    public static double Hertz(double pitch) => 440 * Math.Pow(2, (pitch - 69) / 12);

    /// <summary>The place in the octave of a letter with its sharps and flats; the rest of the text is left to the caller.</summary>
    public static int Class(string text, out string rest)
    {
        int step = text.Length == 0 ? -1 : Letters.IndexOf(text[0]);
        if (step < 0 || text[0] == ' ') throw new FormatException($"'{text}' is not a note");
        int length = 1;
        for (; length < text.Length && text[length] is '#' or 'b'; length++) step += text[length] == '#' ? 1 : -1;
        rest = text[length..];
        return (step + 12) % 12;
    }

    /// <summary>Reads "F#4"; C4 is the middle C.</summary>
    public static int Parse(string text)
    {
        int place = Class(text, out string octave);
        return int.TryParse(octave, out int number) ? place + 12 * (number + 1) : throw new FormatException($"'{text}' needs an octave");
    }

    public static int Letter(char letter) => Letters.IndexOf(char.ToUpperInvariant(letter));

    /// <summary>For each letter the sharp (1) or flat (-1) that a key puts on it. Minor keys end in m.</summary>
    public static Dictionary<char, int> Signature(string key)
    {
        int tonic = Class(key, out string mode);
        int major = mode == "m" ? (tonic + 3) % 12 : tonic;
        int sharps = major * 7 % 12;
        bool flat = sharps > 6 || key.Length > 1 && key[1] == 'b';
        int count = flat ? 12 - sharps : sharps;
        var order = flat ? SharpOrder.Reverse() : SharpOrder;
        return order.Select((letter, i) => (letter, sign: i >= count ? 0 : flat ? -1 : 1)).ToDictionary(x => x.letter, x => x.sign);
    }
}
