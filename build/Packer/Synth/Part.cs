namespace Packer.Synth;

/// <summary>One player of a tune: an instrument, its place, and how exactly it plays. A player without instrument has a set of drums.</summary>
public sealed class Part(Line line, Instrument? instrument)
{
    public string Name { get; } = line.Words[1];
    public Instrument? Instrument { get; } = instrument;
    public Place Place { get; } = Place.Read(line);

    /// <summary>Range and number of the voices that a pattern counts from 1 upwards.</summary>
    public int Low { get; } = Pitch.Parse(line.Text("low", "D3"));
    public int High { get; } = Pitch.Parse(line.Text("high", "G4"));
    public int Voices { get; } = (int)line.Number("voices", 4);

    /// <summary>The lowest note that a pattern's bass may take.</summary>
    public int Floor { get; } = Pitch.Parse(line.Text("floor", "G1"));

    /// <summary>A tied part holds a note that two chords share instead of striking it again.</summary>
    public bool Tied { get; } = line.Number("tie", 0) > 0;

    public int Shift { get; } = (int)line.Number("shift", 0);
    public double Hold { get; } = line.Number("hold", 1);
    public double Loose { get; } = line.Number("loose", .008);
    public double Strum { get; } = line.Number("strum", .014);
}
