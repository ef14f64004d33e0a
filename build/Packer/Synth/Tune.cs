using System;
using System.Collections.Generic;
using System.Linq;

namespace Packer.Synth;

/// <summary>Music: players, patterns and sections, and the order in which the sections come.</summary>
public sealed class Tune
{
    const string Hits = ".,oxX";

    readonly Dictionary<string, List<string>> _patterns = [];
    readonly Dictionary<string, Section> _sections = [];
    readonly Dictionary<(Part, Instrument), Track> _tracks = [];
    readonly Dictionary<char, int> _signature;
    readonly Func<string, Instrument> _instruments;
    readonly double _tempo, _bar, _swing;
    readonly int _shift;
    readonly Dice _dice;
    readonly List<Part> _parts = [];
    List<Section> _order = [];
    Section? _open;

    public Tune(Block block, Func<string, Instrument> instruments)
    {
        var head = block.Head;
        _instruments = instruments;
        _tempo = head.Number("tempo", 92);
        var meter = head.Text("meter", "4/4").Split('/').Select(head.Value).ToArray();
        _bar = meter[0] * 4 / meter[1];
        _swing = head.Number("swing", .5);
        _shift = (int)head.Number("shift", 0);
        _signature = Pitch.Signature(head.Text("key", "C"));
        _dice = new Dice(Dice.Seed(head.Word(1)));
        Harmony = new(_signature);
        foreach (var line in block.Lines) Read(line);
        foreach (var section in _order) AddChords(section);
        double begin = 0;
        foreach (var section in _order)
        {
            foreach (var part in _parts) Play(new(part, section, begin));
            begin += section.Bars.Count * _bar;
        }
        Piece = new(head.Word(1), Beats * 60 / _tempo, head.Number("loud", -26), head.Number("room", .8), head.Number("echo", .75) * 60 / _tempo, [.. _tracks.Values]);
        head.Close();
    }

    public Piece Piece { get; }
    public Harmony Harmony { get; }
    public double Beats { get; private set; }

    void Read(Line line)
    {
        string kind = line.Words[0], name = line.Words.ElementAtOrDefault(1) ?? "";
        if (_open is not null && (kind == "chords" || _parts.Exists(x => x.Name == kind)))
        {
            _open.Add(line);
            return;
        }
        if (kind == "part") _parts.Add(new(line, line.Word(2) == "drums" ? null : _instruments(line.Word(2))));
        else if (kind == "pattern") _patterns["@" + name] = line.Words[2..];
        else if (kind == "section") _sections[name] = _open = new(line, line.Has("like") ? Find(line.Text("like", "")) : null);
        else if (kind == "play") _order = [.. line.Words[1..].Select(Find)];
        else throw line.Error($"'{kind}' is no player of this tune");
        line.Close();

        Section Find(string section) => _sections.GetValueOrDefault(section) ?? throw line.Error($"no section '{section}'");
    }

    void AddChords(Section section)
    {
        foreach (var bar in section.Bars)
        {
            for (int i = 0; i < bar.Length; i++) Harmony.Chords.Add((Beats + _bar * i / bar.Length, bar[i]));
            Beats += _bar;
        }
    }

    void Play(Turn turn)
    {
        string text = turn.Section[turn.Part.Name];
        try
        {
            if (text.Contains('@')) PlayPatterns(turn, text.Split(' ', StringSplitOptions.RemoveEmptyEntries));
            else if (text != "-") Sing(turn, text);
        }
        catch (FormatException fault)
        {
            throw new FormatException($"section {turn.Section.Name}, {turn.Part.Name}: {fault.Message}");
        }
    }

    /// <summary>A singer gives high notes more breath.</summary>
    void Sing(Turn turn, string text)
    {
        var notes = Melody.Read(text, _signature, _bar);
        double middle = notes.Select(x => x.Pitch).DefaultIfEmpty().Average();
        if (notes.Exists(x => x.Beat >= turn.Section.Bars.Count * _bar)) throw new FormatException("the melody is longer than its chords");
        var instrument = turn.Part.Instrument ?? throw new FormatException("drums play patterns");
        foreach (var note in notes) Add(turn, instrument, note with { Pitch = note.Pitch + turn.Part.Shift }, .95 + .008 * (note.Pitch - middle));
    }

    void PlayPatterns(Turn turn, string[] names)
    {
        int[] voices = [];
        for (int bar = 0; bar < turn.Section.Bars.Count; bar++)
        {
            string name = names[bar % names.Length];
            if (name == "-") continue;
            var steps = _patterns.GetValueOrDefault(name) ?? throw new FormatException($"no pattern {name}");
            if (turn.Part.Instrument is { } instrument) voices = PlaySteps(turn, instrument, steps, bar * _bar, voices);
            else foreach (var row in steps) Drum(turn, row, bar * _bar);
        }
    }

    /// <summary>A held step sounds again when the chord changes under it.</summary>
    int[] PlaySteps(Turn turn, Instrument instrument, List<string> steps, double bar, int[] voices)
    {
        var part = turn.Part;
        double length = _bar / steps.Count;
        var chords = steps.Select((_, i) => Harmony.At(turn.Begin + bar + i * length)).ToArray();
        string step = ".";
        for (int i = 0; i < steps.Count; i++)
        {
            bool fresh = i == 0 || chords[i] != chords[i - 1];
            if (fresh) voices = Harmony.Chords[chords[i]].Chord.Voice(voices, part.Low, part.High, part.Voices);
            if (steps[i] != "-") step = steps[i];
            else if (!fresh) continue;
            if (step == ".") continue;
            int held = 1;
            while (i + held < steps.Count && steps[i + held] == "-" && chords[i + held] == chords[i]) held++;
            for (int n = 0; n < step.Length; n++)
            {
                int voice = step[n] - '1';
                int pitch = voice >= 0 && voice < voices.Length ? voices[voice] : Harmony.Bass(step[n], chords[i], part.Floor);
                Add(turn, instrument, new(bar + i * length, held * length, pitch), 1, n * part.Strum);
            }
        }
        return voices;
    }

    void Drum(Turn turn, string row, double bar)
    {
        string hits = row[(row.IndexOf(':') + 1)..];
        if (hits == row || hits.Trim(Hits.ToCharArray()) != "") throw new FormatException($"'{row}' is not a drum, a colon and its hits");
        var drum = _instruments(row[..row.IndexOf(':')]);
        for (int i = 0; i < hits.Length; i++)
            if (hits[i] != '.') Add(turn, drum, new(bar + _bar * i / hits.Length, .25, drum.Home), Hits.IndexOf(hits[i]) / 4.0);
    }

    void Add(Turn turn, Instrument instrument, Sung note, double accent, double late = 0)
    {
        var (part, section, begin) = turn;
        double share = note.Beat / (section.Bars.Count * _bar), within = note.Beat % _bar;
        double loud = section.Loud[0] + (section.Loud[1] - section.Loud[0]) * share;
        double weight = within < .01 ? 1 : within % 1 < .01 ? .93 : .86;
        double strength = Math.Clamp(loud * accent * weight * (1 + .07 * _dice.Next()), .05, 1);
        double written = Seconds(begin + note.Beat), length = Seconds(begin + note.Beat + note.Beats) - written;
        double start = Math.Max(0, written + late + part.Loose * _dice.Next());
        int pitch = part.Instrument is null ? note.Pitch : note.Pitch + _shift;
        if (!_tracks.TryGetValue((part, instrument), out var track)) _tracks[(part, instrument)] = track = new(part.Name, instrument, part.Place, []);
        int same = part.Tied ? track.Notes.FindLastIndex(x => x.Pitch == pitch && x.Start + x.Length > start - .1) : -1;
        if (same >= 0) track.Notes[same] = track.Notes[same] with { Length = start + length - track.Notes[same].Start };
        else track.Notes.Add(new(start, length * part.Hold, pitch, strength));
    }

    double Seconds(double beat)
    {
        double whole = Math.Floor(beat + 1e-6), rest = Math.Max(0, beat - whole);
        double swung = rest < .5 ? rest * 2 * _swing : _swing + (rest - .5) * 2 * (1 - _swing);
        return (whole + swung) * 60 / _tempo;
    }

    /// <summary>What one player does in one section, which begins at a beat.</summary>
    readonly record struct Turn(Part Part, Section Section, double Begin);
}
