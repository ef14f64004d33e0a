using System.Collections.Generic;

namespace Packer.Synth;

/// <summary>One note: seconds, the pitch in half tones (60 is the middle C) and a strength from 0 to 1.</summary>
public readonly record struct Note(double Start, double Length, double Pitch, double Strength);

/// <summary>Where an instrument stands: level in decibels, side from -1 to 1, shares sent into room and echo.</summary>
public readonly record struct Place(double Level, double Side, double Room, double Echo)
{
    public static Place Read(Line line, double room = .2) =>
        new(line.Number("level", 0), line.Number("side", 0), line.Number("room", room), line.Number("echo", 0));
}

/// <summary>The notes of one instrument at one place.</summary>
public sealed record Track(string Name, Instrument Instrument, Place Place, List<Note> Notes);

/// <summary>A sound or tune that is ready to be played into a wave. A tune has a length and joins its own beginning; an effect ends when it is silent.</summary>
public sealed record Piece(string Name, double Seconds, double Loudness, double Room, double Echo, IReadOnlyList<Track> Tracks)
{
    public bool Loops => Seconds > 0;
}
