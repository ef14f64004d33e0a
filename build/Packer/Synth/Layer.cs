using System;
using System.Linq;

namespace Packer.Synth;

/// <summary>One source of sound inside an instrument. It brings its wave; loudness over time, filter and pitch bend are common to all.</summary>
public abstract class Layer
{
    readonly double _level, _delay, _shift, _cut, _q;
    readonly double[] _envelope, _bend, _vibrato, _tremolo, _sweep;
    readonly string[] _filter;

    protected Layer(Line line)
    {
        _level = Math.Pow(10, line.Number("level", 0) / 20);
        _delay = line.Number("delay", 0);
        _shift = line.Number("shift", 0);
        _envelope = line.Numbers("env", .002, 0, 1, .08);
        _bend = line.Numbers("bend", 0, .1);
        _vibrato = line.Numbers("vibrato", 0, 0, .3);
        _tremolo = line.Numbers("tremolo", 0, 0);
        _sweep = line.Numbers("sweep", 0, .1);
        _filter = line.Text("filter", "none:0").Split(':');
        if (_filter.Length < 2 || _filter[0] is not ("none" or "low" or "band" or "high")) throw line.Error("a filter is low, band or high with a frequency");
        _cut = line.Value(_filter[1].TrimEnd('x'));
        _q = _filter.Length > 2 ? line.Value(_filter[2]) : .7;
        Ring = line.Number("ring", 0);
    }

    /// <summary>Seconds until a struck or plucked A4 has faded; 0 sounds on as long as the note. Low notes ring longer.</summary>
    protected double Ring { get; }

    public static Layer Read(Line line) => line.Words[0] switch
    {
        "tone" => new Tone(line),
        "pluck" => new Pluck(line),
        "noise" => new Noise(line),
        var other => throw line.Error($"'{other}' is no source of sound"),
    };

    /// <summary>Seconds from the beginning of a note until this layer is silent.</summary>
    public double Seconds(Note note)
    {
        double held = note.Length + _envelope[3];
        return _delay + (Ring > 0 ? Math.Min(held, RingAt(Pitch.Hertz(note.Pitch + _shift)) * 1.2) : held);
    }

    public void Add(Note note, Span<float> output, Dice dice)
    {
        var hand = new Hand(note.Strength, 1 + .09 * dice.Next(), 1 + .3 * dice.Next(), 1 + .35 * dice.Next());
        double hertz = Pitch.Hertz(note.Pitch + _shift), cut = _filter[1].EndsWith('x') ? _cut * hertz : _cut;
        int start = Wave.Samples(_delay);
        using var loan = new Loan<float>(Math.Clamp(Wave.Samples(Seconds(note)) - start, 0, Math.Max(0, output.Length - start)));
        var wave = loan.Span;
        Fill(wave, hertz, hand, dice);
        if (_filter[0] == "low") Filter.Low(cut * (.6 + .5 * note.Strength), _q).Run(wave, _sweep[0], _sweep[1]);
        else if (_filter[0] == "band") Filter.Band(cut, _q).Run(wave, _sweep[0], _sweep[1]);
        else if (_filter[0] == "high") Filter.High(cut, _q).Run(wave, _sweep[0], _sweep[1]);
        for (int i = 0; i < wave.Length; i++) output[start + i] += (float)(wave[i] * _level * Loudness((double)i / Wave.Rate, note.Length, hand.Speed));
    }

    protected abstract void Fill(Span<float> wave, double hertz, Hand hand, Dice dice);

    protected double RingAt(double hertz) => Ring * Math.Pow(440 / hertz, .45);

    /// <summary>How far bend and vibrato move the pitch at a moment, as a factor.</summary>
    protected double Motion(double time, in Hand hand)
    {
        double tones = _bend[0] * Math.Exp(-4 * time / _bend[1]);
        if (_vibrato[1] > 0) tones += hand.Depth * _vibrato[1] * Math.Clamp((time - hand.Start * _vibrato[2]) * 4, 0, 1) * Math.Sin(Math.Tau * hand.Speed * _vibrato[0] * time);
        return tones == 0 ? 1 : Math.Pow(2, tones / 12);
    }

    double Loudness(double time, double length, double speed)
    {
        var (attack, decay, sustain, release) = (_envelope[0], _envelope[1], _envelope[2], _envelope[3]);
        double fall = decay > 0 ? Math.Max(0, 1 - Math.Max(0, time - attack) / decay) : 0;
        double value = time < attack ? time / attack : sustain + (1 - sustain) * fall * fall;
        double leave = time > length ? Math.Max(0, 1 - (time - length) / release) : 1;
        if (_tremolo[1] > 0) value *= 1 - _tremolo[1] * (.5 + .5 * Math.Sin(Math.Tau * speed * _tremolo[0] * time));
        return value * leave * leave;
    }

    /// <summary>How one note is played: its strength, and how fast, how deep and how soon it trembles beside what is usual. No two are alike.</summary>
    protected readonly record struct Hand(double Strength, double Speed, double Depth, double Start);
}
