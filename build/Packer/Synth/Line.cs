using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;

namespace Packer.Synth;

/// <summary>One line of a recipe: words and key=value pairs. A key that nobody reads is a typing error and is reported.</summary>
public sealed class Line
{
    readonly Dictionary<string, string> _values = [];
    /// <summary>Several sounds may build on the same lines at the same time.</summary>
    readonly ConcurrentDictionary<string, bool> _read = [];
    readonly string _file;
    readonly int _number;

    public Line(string text, string file, int number)
    {
        (_file, _number) = (file, number);
        foreach (var word in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            int sign = word.IndexOf('=');
            if (sign > 0 && Words.Count > 0) _values[word[..sign]] = word[(sign + 1)..];
            else Words.Add(word);
        }
        Written = text.Trim();
        Rest = Written[Words[0].Length..];
    }

    public List<string> Words { get; } = [];

    public string Written { get; }

    /// <summary>The text after the first word, for notations of their own.</summary>
    public string Rest { get; }

    public string Word(int place) => place < Words.Count ? Words[place] : throw Error("a word is missing");

    public bool Has(string key) => _values.ContainsKey(key);

    public string Text(string key, string fallback)
    {
        _read[key] = true;
        return _values.GetValueOrDefault(key, fallback);
    }

    public double Number(string key, double fallback) => Has(key) ? Value(Text(key, "")) : fallback;

    /// <summary>Numbers with colons between them; those left out at the end keep their fallback.</summary>
    public double[] Numbers(string key, params double[] fallback)
    {
        if (!Has(key)) return fallback;
        var given = Text(key, "").Split(':').Select(Value).ToArray();
        return [.. given, .. fallback.Skip(given.Length)];
    }

    public double Value(string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double value)
            ? value
            : throw Error($"'{text}' is not a number");

    public void Close()
    {
        if (_values.Keys.FirstOrDefault(x => !_read.ContainsKey(x)) is { } key) throw Error($"unknown setting '{key}'");
    }

    public FaultException Error(string what) => new(_file, _number, what);
}
