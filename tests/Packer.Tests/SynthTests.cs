/*
 * Tests the synthesizer against the game's real recipes and a few faulty ones. The recipes are
 * read once into All and shared by the tests, which render pieces, measure the samples and compare
 * keys, pitches and recordings. Fault measures a whole piece and Strength a single frequency. The
 * recipes are found relative to this source file, so the source tree must be present where the
 * tests were compiled.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Runtime.CompilerServices;
using Packer.Synth;
using Xunit;

namespace Packer.Tests;

public sealed class SynthTests
{
    static readonly Recipes All = new(Directory.GetFiles(Path.Combine(Here(), "../../assets/sound"), "*.txt").Select(x => (x, File.ReadAllText(x))));

    /// <summary>Drums and things have a pitch that nobody could sing.</summary>
    static readonly string[] Tuned = ["guitar", "lute", "harp", "pizzicato", "bass", "strings", "hurdy", "flute", "reed", "horn", "squeeze", "musicbox", "marimba", "glass", "bell", "chime"];

    [Fact]
    public void Every_sound_is_clean_and_as_loud_as_asked()
    {
        // Tunes other than loading_bgm are left out, and the rest is rendered in parallel.
        var faults = All.Names.Where(x => !All.IsTune(x) || x == "loading_bgm").AsParallel().Select(name => (name, fault: Fault(All.Piece(name)))).Where(x => x.fault != "");
        Assert.Empty(faults.Select(x => $"{x.name}: {x.fault}"));
    }

    /// <summary>After a changed recipe the packer records the tune anew, and the recording is committed with it.</summary>
    [Fact]
    public void Each_tune_has_one_recording_and_it_belongs_to_its_recipe()
    {
        // The key in a recording's name covers the synthesizer's code and the tune's recipe. A
        // change to either asks for a new name, and a leftover recording fails the comparison as
        // much as a missing one.
        string code = Cache.CodeOf("Synth") + Cache.CodeOf("Sound");
        Assert.Equal(All.Names.Where(All.IsTune).Select(x => Path.GetFileName(Folders.Recording(x, Cache.Key(code, All.Written(x))))).Order(),
            Directory.GetFiles(Path.Combine(Here(), "../../assets/sound/recorded")).Select(Path.GetFileName).Order());
    }

    /// <summary>Any of them may be heard over any tune.</summary>
    [Fact]
    public void Chimes_fit_every_tune()
    {
        // Compares pitch classes from 0 to 11, so the octave does not matter. One note outside a
        // tune's scale is enough for a clash.
        var clashes =
            from tune in All.Names.Where(All.IsTune)
            let scale = Scale(All.Written(tune))
            from sound in All.Names.Where(x => !All.IsTune(x))
            from track in All.Piece(sound).Tracks.Where(x => Tuned.Contains(x.Instrument.Name))
            where track.Notes.Exists(x => !scale.Contains((int)Math.Round(x.Pitch) % 12))
            select $"{sound} over {tune}";
        Assert.Empty(clashes);

        int[] Scale(string recipe)
        {
            var head = new Line(recipe.Split('\n').First(x => x.StartsWith("tune ", StringComparison.Ordinal)), "", 0);
            // C# keeps the sign of a remainder, so 12 is added first: a note lowered to -1 becomes
            // 11.
            return [.. Pitch.Signature(head.Text("key", "")).Select(x => (Pitch.Letter(x.Key) + x.Value + (int)head.Number("shift", 0) + 12) % 12)];
        }
    }

    [Theory]
    [InlineData("guitar", 57)]
    [InlineData("flute", 76)]
    [InlineData("bass", 38)]
    public void Instruments_are_in_tune(string name, int pitch)
    {
        var wave = new float[Wave.Rate];
        All.Instrument(name).Play([new(0, 1, pitch, .7)], wave, 1);
        // Tries 101 frequencies from 50 cents below to 50 above the wanted pitch. The strongest
        // one may be at most 8 cents away.
        double best = Enumerable.Range(-50, 101).MaxBy(cent => Strength(wave, Pitch.Hertz(pitch + cent / 100.0)));
        Assert.InRange(best, -8, 8);
    }

    [Fact]
    public void A_tune_sounds_the_same_from_whichever_moment_it_is_read()
    {
        var wave = new Wave(Wave.Rate * 21);
        // The frequency rises all the time, so a part decoded at the wrong place cannot match by
        // chance as a steady tone could.
        for (int i = 0; i < wave.Length; i++) wave.Left[i] = wave.Right[i] = .4f * (float)Math.Sin(i * (.03 + i * 2e-8));
        byte[] file = Sound.OpusWriter.Write(wave, true);
        short[] whole = Read(0), parts = Read(13.37);
        // Two silent results would also be equal, so the sound must first be loud enough.
        Assert.True(whole.Max() > 8000);
        Assert.InRange(whole.Zip(parts, (a, b) => Math.Abs(a - b)).Max(), 0, 300);

        short[] Read(double from)
        {
            short[] samples = [];
            // A later call of the callback replaces the samples of an earlier one, and the last
            // state is returned.
            Engine.SoundFile.Decode(file, Wave.Rate / 2, from, (all, _) => samples = all);
            return samples;
        }
    }

    [Theory]
    [InlineData("sound x\n  0 flut A4", "bad.txt(5): error: no instrument 'flut'")]
    [InlineData("sound x\n  0 bell A4 levl=3", "bad.txt(5): error: unknown setting 'levl'")]
    [InlineData("sound x\n  0 @x", "in a circle")]
    [InlineData("tune x\n  part a bell\n  section A\n    chords C | F\n    a c4 c4 | c4 c2\n  play A", "a bar has 6 eighths")]
    [InlineData("tune x\n  part a bell\n  section A\n    chords C\n    b c8\n  play A", "'b' is no player")]
    public void A_fault_names_its_place(string recipe, string message)
    {
        var fault = Assert.Throws<FaultException>(() => new Recipes([("bad.txt", $"instrument bell\n  tone ring=1\n\n{recipe}\n")]).Render("x"));
        Assert.Contains(message, fault.Message);
    }

    /// <summary>
    /// Returns an empty string for a good piece, otherwise the first failing check.
    /// </summary>
    static string Fault(Piece piece)
    {
        var wave = Mixer.Render(piece);
        if (!piece.Loops && !wave.Left.SequenceEqual(Mixer.Render(piece).Left)) return "differs from time to time";
        // The negated comparison also catches NaN, for which every ordinary comparison is false
        // and the later checks would pass.
        if (wave.Left.Concat(wave.Right).Any(x => !(Math.Abs(x) < .9f))) return "clips";
        if (Math.Abs(wave.Left.Average()) > .001) return "is off centre";
        double loud = piece.Loops ? Loudness.Whole(wave) : Loudness.Loudest(wave);
        if (Math.Abs(loud - piece.Loudness) > 1) return $"has {loud:F1} LUFS";
        // A loop must join its last sample to its first with no bigger step than occurs inside it.
        // Other sounds start from silence and must end at exactly zero.
        double step = Math.Abs(wave.Left[0] - (piece.Loops ? wave.Left[^1] : 0)), usual = wave.Left.Zip(wave.Left.Skip(1), (a, b) => Math.Abs(a - b)).Max();
        return step > usual || !piece.Loops && wave.Left[^1] != 0 ? "clicks at its ends" : "";
    }

    /// <summary>
    /// Correlates the wave with a sine and a cosine of the frequency. Adding both squares makes the
    /// result independent of phase.
    /// </summary>
    static double Strength(float[] wave, double hertz)
    {
        double x = 0, y = 0;
        for (int i = 0; i < wave.Length; i++)
        {
            var (sin, cos) = Math.SinCos(Math.Tau * hertz * i / Wave.Rate);
            x += wave[i] * cos;
            y += wave[i] * sin;
        }
        return x * x + y * y;
    }

    static string Here([CallerFilePath] string path = "") => Path.GetDirectoryName(path)!;
}
