using System;

namespace Packer.Synth;

/// <summary>Breath, brushes and rustling: a hiss, or single grains when a density is given.</summary>
sealed class Noise(Line line) : Layer(line)
{
    readonly double _grains = line.Number("grains", 0);

    protected override void Fill(Span<float> wave, double hertz, Hand hand, Dice dice)
    {
        double fade = Ring > 0 ? Math.Exp(-6.9 / (Ring * Wave.Rate)) : 1, level = 1, chance = _grains / Wave.Rate;
        for (int i = 0; i < wave.Length; i++, level *= fade)
        {
            if (_grains == 0) wave[i] = (float)level * dice.Next();
            else if (Math.Abs(dice.Next()) < chance) wave[i] = (float)level * 8 * dice.Next();
        }
    }
}
