using System;
using System.Collections.Generic;
using System.Linq;

namespace Packer.Synth;

/// <summary>Layers that sound together, then a common body. All instruments are equally loud, so that levels in a score mean what they say.</summary>
public sealed class Instrument
{
    /// <summary>Nobody plays perfectly in tune, and nobody wants to hear it.</summary>
    const double Tuning = .025;

    readonly List<Layer> _layers;
    readonly List<(double Hertz, double Decibel, double Q)> _body = [];
    readonly double _drive, _low, _high, _gain;

    public Instrument(Line head, IEnumerable<Line> lines)
    {
        Name = head.Words[1];
        Home = Pitch.Parse(head.Text("pitch", "C4"));
        _drive = head.Number("drive", 0);
        _low = head.Number("low", 0);
        _high = head.Number("high", 30);
        foreach (var peak in head.Text("body", "").Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            var numbers = peak.Split(':').Select(head.Value).ToArray();
            _body.Add((numbers[0], numbers[1], numbers.Length > 2 ? numbers[2] : 1));
        }
        _layers = [.. lines.Select(Layer.Read)];
        _gain = 1;
        _gain = Measure();
    }

    public string Name { get; }

    /// <summary>The pitch of a drum, or of any instrument when a recipe names none.</summary>
    public int Home { get; }

    /// <param name="wave">As long as shall be heard, and silent.</param>
    public void Play(IReadOnlyList<Note> notes, Span<float> wave, uint seed)
    {
        for (int i = 0; i < notes.Count; i++)
        {
            var dice = new Dice(seed + (uint)i);
            int start = Wave.Samples(notes[i].Start);
            if (start < wave.Length) Sound(notes[i] with { Pitch = notes[i].Pitch + Tuning * dice.Next() }, wave[start..], dice);
        }
        Body(wave);
    }

    void Sound(Note note, Span<float> output, Dice dice)
    {
        double force = _gain * Math.Pow(note.Strength, 1.4);
        int length = Math.Min(output.Length, Wave.Samples(_layers.Max(x => x.Seconds(note))));
        using var loan = new Loan<float>(length);
        var voice = loan.Span;
        foreach (var layer in _layers) layer.Add(note, voice, dice);
        for (int i = 0; i < length; i++)
        {
            double x = voice[i];
            if (_drive > 0) x = Math.Tanh(x * _drive) / Math.Tanh(_drive);
            output[i] += (float)(x * force);
        }
    }

    void Body(Span<float> wave)
    {
        Filter.High(_high).Run(wave);
        if (_low > 0) Filter.Low(_low).Run(wave);
        foreach (var (hertz, decibel, q) in _body) Filter.Peak(hertz, decibel, q).Run(wave);
    }

    double Measure()
    {
        var wave = new float[Wave.Rate];
        Play([new(0, .5, Home, .8)], wave, 1);
        return Math.Pow(10, (-20 - Loudness.Loudest(new Wave(0) { Left = wave, Right = wave })) / 20);
    }
}
