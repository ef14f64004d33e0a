using System;
using System.Collections.Generic;
using System.Linq;

namespace Packer.Synth;

/// <summary>A sum of sine waves, each fading at its own pace; one more sine can shake their phase (FM).</summary>
sealed class Tone : Layer
{
    const double Highest = 15000;
    const int Steps = 4096;

    static readonly float[] Sine = [.. Enumerable.Range(0, Steps + 2).Select(i => (float)Math.Sin(Math.Tau * i / Steps))];

    readonly List<(double Ratio, double Amount, double Ring)> _partials = [];
    readonly double _touch;
    readonly double[] _fm;

    /// <summary>Partials are amounts of the harmonics in order ("1,.3,.1") or "ratio:amount:ring" for bells and skins.</summary>
    public Tone(Line line) : base(line)
    {
        foreach (var text in line.Text("partials", "1").Split(','))
        {
            var numbers = text.Split(':').Select(line.Value).ToArray();
            _partials.Add(numbers.Length == 1 ? (_partials.Count + 1, numbers[0], 1) : (numbers[0], numbers[1], numbers.Length > 2 ? numbers[2] : 1));
        }
        _touch = line.Number("touch", .3);
        _fm = line.Numbers("fm", 0, 0, 0);
    }

    protected override void Fill(Span<float> wave, double hertz, Hand hand, Dice dice)
    {
        double strength = hand.Strength;
        using var loan = new Loan<double>(wave.Length);
        var phase = loan.Span;
        double place = 0, step = 0;
        for (int i = 0; i < wave.Length; i++)
        {
            if (i % 32 == 0) step = hertz * Motion((double)i / Wave.Rate, hand) / Wave.Rate;
            phase[i] = place += step;
        }
        if (_fm[1] > 0) Shake(phase, strength);
        if (Ring == 0 && _partials.TrueForAll(x => x.Ratio % 1 == 0)) Repeat(wave, phase, hertz, strength);
        else for (int n = 0; n < _partials.Count; n++)
        {
            var (ratio, _, ring) = _partials[n];
            double fade = Ring > 0 ? Math.Exp(-6.9 / (RingAt(hertz) * ring * Wave.Rate)) : 1;
            double level = Amount(n, hertz, strength), shift = ratio % 1 == 0 ? 0 : dice.Next();
            for (int i = 0; i < wave.Length && level > 1e-5; i++, level *= fade) wave[i] += (float)level * Look(Sine, phase[i] * ratio + shift);
        }
    }

    double Amount(int partial, double hertz, double strength) =>
        _partials[partial].Ratio * hertz > Highest ? 0 : _partials[partial].Amount * Math.Pow(strength, _touch * partial);

    /// <summary>A steady tone is one wave over and over, so its sum is made only once.</summary>
    void Repeat(Span<float> wave, Span<double> phase, double hertz, double strength)
    {
        var once = new float[Steps + 2];
        for (int n = 0; n < _partials.Count; n++)
        {
            double amount = Amount(n, hertz, strength), ratio = _partials[n].Ratio;
            for (int i = 0; i < once.Length; i++) once[i] += (float)amount * Look(Sine, ratio * i / Steps);
        }
        for (int i = 0; i < wave.Length; i++) wave[i] = Look(once, phase[i]);
    }

    void Shake(Span<double> phase, double strength)
    {
        double fade = _fm[2] > 0 ? Math.Exp(-6.9 / (_fm[2] * Wave.Rate)) : 1, depth = _fm[1] * strength / Math.Tau;
        for (int i = 0; i < phase.Length; i++, depth *= fade) phase[i] += depth * Look(Sine, phase[i] * _fm[0]);
    }

    static float Look(float[] table, double turns)
    {
        double place = (turns - Math.Floor(turns)) * Steps;
        int at = (int)place;
        return table[at] + (float)(place - at) * (table[at + 1] - table[at]);
    }
}
