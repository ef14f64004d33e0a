using System;
using System.Collections.Generic;
using System.Linq;

namespace Packer.Synth;

/// <summary>A short sound: lines with a time, an instrument and its notes, or another sound to build on.</summary>
public sealed class Effect
{
    readonly List<Track> _tracks = [];
    readonly Recipes _recipes;

    public Effect(Block block, Recipes recipes)
    {
        _recipes = recipes;
        var head = block.Head;
        Add(block, 0, 0);
        Piece = new(head.Words[1], 0, head.Number("loud", -16), head.Number("space", .35), head.Number("echo", 0), _tracks);
        head.Close();
    }

    public Piece Piece { get; }

    void Add(Block block, double start, double level, int depth = 0)
    {
        if (depth > 9) throw new FormatException("sounds that build on each other in a circle");
        foreach (var line in block.Lines)
        {
            try
            {
                Add(line, start, level, depth);
            }
            catch (FormatException fault)
            {
                throw line.Error(fault.Message);
            }
        }
    }

    void Add(Line line, double start, double level, int depth)
    {
        double time = start + line.Value(line.Words[0]);
        if (line.Word(1)[0] == '@') Add(_recipes.Sound(line.Words[1][1..]), time, level + line.Number("level", 0), depth + 1);
        else
        {
            var place = Place.Read(line, .12);
            var instrument = _recipes.Instrument(line.Words[1]);
            _tracks.Add(new($"{_tracks.Count}", instrument, place with { Level = place.Level + level }, Run(line, time, instrument)));
        }
        line.Close();
    }

    /// <summary>The notes one after the other, or at once without a distance in time; the whole run may come several times.</summary>
    static List<Note> Run(Line line, double start, Instrument instrument)
    {
        double every = line.Number("every", 0), length = line.Number("len", .2), climb = line.Number("climb", 0);
        double loose = line.Number("loose", 0), spread = line.Number("spread", 0);
        var strength = line.Numbers("vel", .8, line.Numbers("vel", .8)[0]);
        var pitches = line.Words.Count > 2 ? line.Words[2..].Select(Pitch.Parse).ToArray() : [instrument.Home];
        int count = pitches.Length * (int)line.Number("times", 1);
        var dice = new Dice(Dice.Seed(line.Rest));
        return [.. Enumerable.Range(0, count).Select(i => new Note(
            Math.Max(0, start + every * (i + loose * dice.Next())),
            length,
            pitches[i % pitches.Length] + climb * (i / pitches.Length) + spread * dice.Next(),
            strength[0] + (strength[1] - strength[0]) * i / Math.Max(1, count - 1)))];
    }
}
