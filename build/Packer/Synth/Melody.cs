using System;
using System.Collections.Generic;

namespace Packer.Synth;

/// <summary>A note of a melody, in beats from its beginning.</summary>
public readonly record struct Sung(double Beat, double Beats, int Pitch);

/// <summary>Reads melodies in letters: C is the middle one, c the next, c' above it, C, below; a number counts eighths.</summary>
public sealed class Melody
{
    const double Grace = .14;

    readonly string _text;
    readonly Dictionary<char, int> _signature;
    readonly List<Sung> _notes = [];
    int _at;
    double _beat, _borrowed;

    Melody(string text, Dictionary<char, int> signature) => (_text, _signature) = (text, signature);

    public static List<Sung> Read(string text, Dictionary<char, int> signature, double bar)
    {
        var melody = new Melody(text + "|", signature);
        melody.Read(bar);
        return melody._notes;
    }

    void Read(double bar)
    {
        double begin = 0;
        for (char sign = Next(); sign != '\0'; sign = Next())
        {
            if (sign == 'z') _beat += Length();
            else if (sign == '{') AddGrace();
            else if (sign != '|') Add(sign);
            else if (_beat > begin && Math.Abs(_beat - begin - bar) > .01) throw new FormatException($"a bar has {(_beat - begin) * 2} eighths: {_text[..(_at - 1)].Split('|')[^1]}");
            else begin = _beat;
        }
    }

    char Next()
    {
        while (_at < _text.Length && _text[_at] == ' ') _at++;
        return _at < _text.Length ? _text[_at++] : '\0';
    }

    /// <summary>A dot before a note makes it short.</summary>
    void Add(char sign)
    {
        int pitch = Tone(sign == '.' ? Next() : sign);
        double length = Length();
        _notes.Add(new(_beat + _borrowed, (length - _borrowed) * (sign == '.' ? .5 : 1), pitch));
        _beat += length;
        _borrowed = 0;
    }

    /// <summary>A grace note borrows its time from the note that it leads to.</summary>
    void AddGrace()
    {
        _notes.Add(new(_beat, Grace, Tone(Next())));
        _borrowed = Grace;
        if (Next() != '}') throw new FormatException("a grace note is one letter in braces");
    }

    int Tone(char sign)
    {
        int? accidental = sign switch { '^' => 1, '_' => -1, '=' => 0, _ => null };
        if (accidental is not null) sign = Next();
        if (Pitch.Letter(sign) < 0) throw new FormatException($"'{sign}' is not a note");
        int pitch = (char.IsLower(sign) ? 72 : 60) + Pitch.Letter(sign) + (accidental ?? _signature[char.ToUpperInvariant(sign)]);
        for (; _text[_at] is '\'' or ','; _at++) pitch += _text[_at] == ',' ? -12 : 12;
        return pitch;
    }

    double Length()
    {
        int begin = _at;
        while (char.IsAsciiDigit(_text[_at])) _at++;
        return _at > begin ? int.Parse(_text[begin.._at]) / 2.0 : .5;
    }
}
