using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;

namespace Packer.Synth;

/// <summary>A recipe as it stands in a file: its first line and the indented lines below.</summary>
public sealed record Block(Line Head, List<Line> Lines);

/// <summary>All recipes of a folder by name. The way from a name to a wave.</summary>
public sealed class Recipes
{
    static readonly char[] Marks = [' ', '@', ':', '=', '{', '}'];

    readonly Dictionary<string, Block> _blocks = [];
    readonly ConcurrentDictionary<string, Lazy<Instrument>> _instruments = [];

    public Recipes(IEnumerable<(string File, string Text)> files)
    {
        foreach (var (file, text) in files) Read(file, text);
    }

    /// <summary>Everything that can be rendered: effects and tunes.</summary>
    public IEnumerable<string> Names => _blocks.Values.Where(x => x.Head.Words[0] != "instrument").Select(x => x.Head.Words[1]);

    public Wave Render(string name) => Mixer.Render(Piece(name));

    public Piece Piece(string name) => IsTune(name) ? Tune(name).Piece : Checked(name, "sound", x => new Effect(x, this).Piece);

    public bool IsTune(string name) => _blocks.GetValueOrDefault(name)?.Head.Words[0] == "tune";

    public Tune Tune(string name) => Checked(name, "tune", x => new Tune(x, Instrument));

    public Instrument Instrument(string name) => _instruments.GetOrAdd(name, _ => new(() => Checked(name, "instrument", Build))).Value;

    internal Block Sound(string name) => Checked(name, "sound", x => x);

    /// <summary>Finds a recipe and gives every fault in it a place.</summary>
    T Checked<T>(string name, string kind, Func<Block, T> make)
    {
        if (!_blocks.TryGetValue(name, out var block) || block.Head.Words[0] != kind) throw new FormatException($"no {kind} '{name}'");
        try
        {
            return make(block);
        }
        catch (FormatException fault)
        {
            throw block.Head.Error(fault.Message);
        }
    }

    static Instrument Build(Block block)
    {
        var instrument = new Instrument(block.Head, block.Lines);
        foreach (var line in block.Lines.Prepend(block.Head)) line.Close();
        return instrument;
    }

    /// <summary>The recipe with all others that it names: while this text stays, so does the wave.</summary>
    public string Written(string name)
    {
        var found = new List<string> { name };
        for (int i = 0; i < found.Count; i++)
        {
            var lines = Lines(found[i]);
            found.AddRange(lines.SelectMany(x => x.Split(Marks)).Where(x => _blocks.ContainsKey(x) && !found.Contains(x)).Distinct().ToList());
        }
        return string.Join('\n', found.SelectMany(Lines));
    }

    IEnumerable<string> Lines(string name) => _blocks[name].Lines.Prepend(_blocks[name].Head).Select(x => x.Written);

    void Read(string file, string all)
    {
        Block? block = null;
        int number = 0;
        foreach (var text in all.Split('\n'))
        {
            number++;
            string written = text.Replace('\t', ' ').Split(" # ")[0];
            if (string.IsNullOrWhiteSpace(written) || written.TrimStart().StartsWith("# ")) continue;
            var line = new Line(written.TrimEnd(), file, number);
            if (char.IsWhiteSpace(written[0])) (block ?? throw line.Error("an indented line needs a recipe above it")).Lines.Add(line);
            else if (line.Words.Count < 2 || line.Words[0] is not ("instrument" or "sound" or "tune")) throw line.Error("a recipe begins with instrument, sound or tune and a name");
            else if (!_blocks.TryAdd(line.Words[1], block = new(line, []))) throw line.Error($"'{line.Words[1]}' exists already");
        }
    }
}
