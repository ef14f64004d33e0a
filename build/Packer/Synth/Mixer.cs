using System;
using System.Linq;

namespace Packer.Synth;

/// <summary>Puts the tracks of a piece on their places, adds echo and room, and brings the whole to its loudness without clipping.</summary>
public static class Mixer
{
    const double Tail = 3;
    const double Ceiling = .84;

    /// <summary>Decibels by which what lies above 2.2 kHz is softer than a whole tune.</summary>
    const double Edge = -12;

    public static Wave Render(Piece piece)
    {
        int length = Wave.Samples(piece.Loops ? piece.Seconds : piece.Tracks.Max(x => x.Notes.Max(note => note.Start + note.Length)));
        var wave = new Wave(length + Wave.Samples(Tail));
        float[] room = new float[wave.Length], echo = new float[wave.Length], played = new float[wave.Length];
        foreach (var track in piece.Tracks)
        {
            Array.Clear(played);
            track.Instrument.Play(track.Notes, played, Dice.Seed(piece.Name + track.Name + track.Instrument.Name));
            Stand(track.Place, played, wave, room, echo);
        }
        Echo(echo, wave, room, piece.Echo);
        Room.Add(room, wave, piece.Room);
        if (piece.Loops) Brighten(wave);
        wave = piece.Loops ? Join(wave, length) : Trim(wave);
        double level = piece.Loops ? Loudness.Whole(wave) : Loudness.Loudest(wave);
        Limit(wave, Math.Pow(10, (piece.Loudness - level) / 20));
        return wave;
    }

    static void Stand(Place place, float[] played, Wave wave, float[] room, float[] echo)
    {
        double level = Math.Pow(10, place.Level / 20), angle = (place.Side + 1) * Math.PI / 4;
        float left = (float)(level * Math.Cos(angle)), right = (float)(level * Math.Sin(angle));
        float toRoom = (float)(level * place.Room), toEcho = (float)(level * place.Echo);
        for (int i = 0; i < played.Length; i++)
        {
            wave.Left[i] += played[i] * left;
            wave.Right[i] += played[i] * right;
            room[i] += played[i] * toRoom;
            echo[i] += played[i] * toEcho;
        }
    }

    /// <summary>Echoes answer from left and right in turn, each softer and duller.</summary>
    static void Echo(float[] heard, Wave wave, float[] room, double seconds)
    {
        int delay = Wave.Samples(seconds);
        if (delay == 0 || !heard.Any(x => x != 0)) return;
        float dull = 0;
        for (int i = delay; i < heard.Length; i++)
        {
            dull += .35f * (heard[i - delay] - dull);
            heard[i] += dull * .45f;
            (i / delay % 2 == 0 ? wave.Left : wave.Right)[i] += dull;
            room[i] += dull * .3f;
        }
    }

    /// <summary>Many players together cover what gives each its edge: as much of it comes back as is missing.</summary>
    static void Brighten(Wave wave)
    {
        double edge = 0, all = 0;
        float[] heard = [.. wave.Left];
        for (int i = 0; i < heard.Length; i++)
        {
            heard[i] += wave.Right[i];
            all += heard[i] * heard[i];
        }
        Filter.High(2200).Run(heard);
        foreach (float x in heard) edge += x * x;
        double missing = Math.Clamp(Edge - 10 * Math.Log10(edge / all), 0, 6);
        foreach (float[] side in new[] { wave.Left, wave.Right })
        {
            Filter.HighShelf(2200, missing).Run(side);
            Filter.Peak(330, -missing / 2, .8).Run(side);
        }
    }

    /// <summary>What still rings after the last bar belongs under the first.</summary>
    static Wave Join(Wave wave, int length)
    {
        for (int i = length; i < wave.Length; i++)
        {
            wave.Left[i - length] += wave.Left[i];
            wave.Right[i - length] += wave.Right[i];
        }
        return wave.Cut(length);
    }

    static Wave Trim(Wave wave)
    {
        float loudest = Enumerable.Range(0, wave.Length).Max(i => Peak(wave, i));
        int end = wave.Length - 1;
        while (end > 0 && Peak(wave, end) < loudest * .002f) end--;
        int fade = Math.Min(end, Wave.Samples(.03));
        for (int i = 0; i <= fade; i++)
        {
            wave.Left[end - i] *= (float)i / fade;
            wave.Right[end - i] *= (float)i / fade;
        }
        return wave.Cut(end + 1);
    }

    /// <summary>Turns down smoothly around peaks. It looks round the seam, so a loop stays a loop.</summary>
    static void Limit(Wave wave, double gain)
    {
        const int size = 256;
        int count = wave.Length / size;
        var need = new double[count];
        for (int block = 0; block < count; block++)
        {
            double peak = 0;
            for (int i = Start(block); i < Start(block + 1); i++) peak = Math.Max(peak, Peak(wave, i) * gain);
            need[block] = Ceiling / Math.Max(Ceiling, peak);
        }
        for (int block = 0; block < count; block++)
        {
            double from = Lowest(block), to = Lowest(block + 1);
            int start = Start(block), length = Start(block + 1) - start;
            for (int i = 0; i < length; i++)
            {
                float turn = (float)(gain * (from + (to - from) * i / length));
                wave.Left[start + i] *= turn;
                wave.Right[start + i] *= turn;
            }
        }

        int Start(int block) => (int)((long)wave.Length * block / count);
        double Lowest(int block) => Math.Min(need[(block + count - 1) % count], Math.Min(need[block % count], need[(block + 1) % count]));
    }

    static float Peak(Wave wave, int i) => Math.Max(Math.Abs(wave.Left[i]), Math.Abs(wave.Right[i]));
}
