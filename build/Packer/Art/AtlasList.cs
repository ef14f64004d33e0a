using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Text.RegularExpressions;

namespace Packer.Art;

/// <summary>One sprite to be: its name in the atlas, and the picture that it shows.</summary>
public sealed record SpritePlan(string Name, string Picture, int Group);

/// <summary>One atlas to be made. Cut: empty rims are taken away and the pivot keeps the place. Rig: the figure whose joints count, instead of the picture's own.</summary>
public sealed record AtlasPlan(string Path, float Scale, bool Cut, string? Rig, List<SpritePlan> Sprites);

/// <summary>
/// Reads the list that says which atlas holds which pictures. A line at the margin is an atlas, indented lines are its contents:
/// "panel/*" takes pictures under their own names, as far as no earlier line has them, "star_{1..3} = mark/star-{1..3}" gives other names, several for one picture where only one stands there,
/// "table cfg_thing icon" takes every name of a table's column.
/// A star in the atlas makes one atlas for each thing that the star in the picture stands for.
/// </summary>
public sealed partial class AtlasList
{
    readonly string _file;
    readonly IReadOnlyList<string> _pictures;
    readonly Func<string, IReadOnlyList<string[]>?> _table;
    readonly Dictionary<string, AtlasPlan> _atlases = [];
    readonly HashSet<string> _placed = [];
    /// <summary>What a star passes over. A table may show a picture that belongs elsewhere.</summary>
    readonly HashSet<string> _taken = [];
    readonly List<Fault> _faults = [];
    (string Path, float Scale, bool Cut, string? Rig) _open;
    int _line, _group;

    /// <param name="file">Name of the list, for faults.</param>
    /// <param name="text">Its text.</param>
    /// <param name="pictures">All drawn pictures, as "panel/dialog", in order.</param>
    /// <param name="table">The rows of a table, column names first.</param>
    public AtlasList(string file, string text, IReadOnlyList<string> pictures, Func<string, IReadOnlyList<string[]>?> table)
    {
        (_file, _pictures, _table) = (file, pictures, table);
        foreach (var written in text.Split('\n'))
        {
            _line++;
            string line = written.Split('#')[0];
            if (string.IsNullOrWhiteSpace(line)) continue;
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (line[0] != ' ') Begin(words);
            else if (_open.Path is null) Wrong("an indented line needs an atlas above it");
            else if (words[0] == "table") AddTable(words);
            else if (words.Length > 2 && words[1] == "=") AddNamed(words[0], words[2..]);
            else foreach (var pattern in words) AddAll(pattern);
        }
        foreach (var picture in pictures.Where(x => !_placed.Contains(x))) _faults.Add(new(_file, 0, $"no atlas holds the picture '{picture}'"));
        if (_faults.Count > 0) throw new FaultException([.. _faults]);
    }

    public IReadOnlyCollection<AtlasPlan> Atlases => _atlases.Values;

    void Begin(string[] words)
    {
        _open = (words[0], 2, false, null);
        foreach (var word in words[1..])
        {
            if (word == "cut") _open.Cut = true;
            else if (word.StartsWith("rig=", StringComparison.Ordinal)) _open.Rig = word[4..];
            else if (word.StartsWith("scale=", StringComparison.Ordinal) && float.TryParse(word[6..], CultureInfo.InvariantCulture, out float scale)) _open.Scale = scale;
            else Wrong($"unknown setting '{word}'");
        }
    }

    void AddAll(string pattern)
    {
        var fits = new Regex("^" + Regex.Escape(pattern).Replace("\\*", "([^/]*)") + "$");
        _group++;
        bool found = false, star = pattern.Contains('*');
        foreach (var picture in _pictures)
        {
            if (fits.Match(picture) is not { Success: true } match) continue;
            found = true;
            string atlas = _open.Path.Replace("*", match.Groups[1].Value);
            if (star && (_taken.Contains(picture) || Holds(atlas, picture))) continue;
            Add(atlas, picture, picture);
            _taken.Add(picture);
        }
        if (!found) Wrong($"no picture '{pattern}'");
    }

    void AddNamed(string name, string[] pictures)
    {
        var names = Series(name);
        var drawn = pictures.SelectMany(Series).ToList();
        if (drawn.Count == 1) drawn = [.. Enumerable.Repeat(drawn[0], names.Count)];
        if (names.Count != drawn.Count) Wrong($"{names.Count} names for {drawn.Count} pictures");
        foreach (var (each, picture) in names.Zip(drawn))
        {
            if (!_pictures.Contains(picture)) Wrong($"no picture '{picture}'");
            else Add(_open.Path, each, picture);
            _taken.Add(picture);
        }
    }

    void AddTable(string[] words)
    {
        if (words.Length != 3) Wrong("a table needs its name and the column with the pictures");
        else if (_table(words[1]) is not { } rows) Wrong($"no table '{words[1]}'");
        else
        {
            int icon = Array.IndexOf(rows[0], words[2]);
            if (icon < 0) Wrong($"table '{words[1]}' has no column '{words[2]}'");
            else
                foreach (var name in rows.Skip(1).Select(x => x.ElementAtOrDefault(icon) ?? "").Distinct())
                {
                    if (name == "" || Holds(_open.Path, name)) continue;
                    if (_pictures.Contains(name)) Add(_open.Path, name, name);
                    else Wrong($"table '{words[1]}' shows '{name}', which nobody has drawn");
                }
        }
    }

    bool Holds(string atlas, string name) => _atlases.TryGetValue(atlas, out var plan) && plan.Sprites.Exists(x => x.Name == name);

    void Add(string atlas, string name, string picture)
    {
        if (!_atlases.TryGetValue(atlas, out var plan)) _atlases[atlas] = plan = new(Folders.Atlases + atlas, _open.Scale, _open.Cut, _open.Rig, []);
        if (plan.Sprites.Exists(x => x.Name == name)) Wrong($"'{name}' stands twice in {atlas}");
        else plan.Sprites.Add(new(name, picture, _group));
        _placed.Add(picture);
    }

    /// <summary>"star-{1..3}" is star-1, star-2, star-3.</summary>
    static List<string> Series(string text)
    {
        if (Range().Match(text) is not { Success: true } range) return [text];
        int from = int.Parse(range.Groups[1].Value, CultureInfo.InvariantCulture), to = int.Parse(range.Groups[2].Value, CultureInfo.InvariantCulture);
        return [.. Enumerable.Range(from, Math.Max(0, to - from + 1)).Select(x => text.Replace(range.Value, x.ToString(CultureInfo.InvariantCulture)))];
    }

    void Wrong(string text) => _faults.Add(new(_file, _line, text));

    [GeneratedRegex(@"\{(\d+)\.\.(\d+)\}")]
    private static partial Regex Range();
}
