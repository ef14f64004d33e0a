/*
 * Checks the records of the guide folder and the lessons that show them. Run goes through the
 * records first, testing the path and text of each and collecting the ids, then through the
 * lessons, which strike off the ids they use; what is left is shown nowhere. Paths are tested
 * against names that Gather collects from the layouts. Mismatches are reported and the check goes
 * on, but a file that is not valid JSON throws and ends it.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Packer;

/// <summary>Holds the lessons against their records, and the records against layouts and texts: a lesson that points at nothing just ends.</summary>
sealed partial class LessonCheck(Sources sources, Report report)
{
    const string Folder = "guides/", Records = Folder + "GuideConfigAsset.json";

    /// <summary>
    /// From a bare file name to its paths, as layouts in different folders may share a name.
    /// </summary>
    readonly ILookup<string, string> _layouts = sources.Below(Screens.Folder, ".xml").ToLookup(x => Path.GetFileNameWithoutExtension(x));

    public void Run()
    {
        if (!sources.Has(Records)) return;
        var unused = new HashSet<int>();
        foreach (var record in Read(Records))
        {
            if (!unused.Add(IdOf(record))) Complain(Records, IdOf(record), "stands here twice");
            CheckPath(record);
            CheckText(record);
        }
        // A copy, because unused shrinks below: a second lesson that shows the same record must
        // still find its id.
        var known = unused.ToHashSet();
        foreach (var lesson in sources.Below(Folder, ".json").Where(x => x != Records))
        {
            foreach (int id in Read(lesson).Where(x => (string?)x["do"] == "GuideHighLight").Select(IdOf))
            {
                if (!known.Contains(id)) Complain(lesson, id, "does not exist");
                unused.Remove(id);
            }
        }
        foreach (int id in unused) Complain(Records, id, "is shown by no lesson");
    }

    /// <summary>Each name is a layout, as a dialog or a pooled cell is called, or an element of the layouts before it.</summary>
    void CheckPath(JsonObject record)
    {
        if ((string?)record["highlight_type"] == "ABSOLUTE_PATH") return;
        var elements = new HashSet<string>();
        foreach (string name in ((string?)record["highlight_object"] ?? "").Split('|'))
        {
            // Tested before the name's own layout is gathered, so the first name has to be a
            // layout. The set is flat: it tells that an element exists, not that it lies inside
            // the one named before it.
            if (!elements.Contains(Digits().Replace(name, "")) && !_layouts.Contains(name)) Complain(Records, IdOf(record), $"points at \"{name}\", which its layouts do not have");
            foreach (string layout in _layouts[name]) Gather(layout, elements);
        }
    }

    /// <summary>Without their numbers: a layout counts siblings through.</summary>
    void Gather(string layout, HashSet<string> elements)
    {
        // The path itself goes into the set as a mark of the visit, which ends the recursion where
        // layouts include each other.
        if (!elements.Add(layout) || sources.Text(layout) is not { } xml) return;
        // Searches the plain text, so malformed XML does not throw, and names inside XML comments
        // count too.
        foreach (var (word, value) in Named().Matches(xml).Select(x => (x.Groups[1].Value, x.Groups[2].Value)))
        {
            if (word == "layout") Gather($"{Screens.Folder}{value}.xml", elements);
            else elements.Add(Digits().Replace(value, ""));
        }
    }

    void CheckText(JsonObject record)
    {
        // Only an explicit false skips the check; a missing field does not.
        if ((bool?)record["show_bubble"] == false || (bool?)record["bubble_lang"] == false) return;
        string? key = (string?)record["_bubble_text"];
        // The line break and the comma pin down the whole key: "buy" matches neither "can_buy,"
        // nor "buy_more,". Without an English table each key counts as missing.
        if (sources.Text("lang/cfg_lang_en.csv")?.Contains($"\n{key},", StringComparison.Ordinal) != true) Complain(Records, IdOf(record), $"has no text \"{key}\"");
    }

    List<JsonObject> Read(string file)
    {
        try
        {
            return JsonSerializer.Deserialize<List<JsonObject>>(sources.Text(file)!, Lenient) ?? [];
        }
        catch (JsonException fault)
        {
            // The reader counts lines from 0, the report from 1.
            throw new FaultException(sources.Shown(file), (int)(fault.LineNumber ?? 0) + 1, fault.Message);
        }
    }

    void Complain(string file, int id, string text) =>
        report.Add(new(sources.Shown(file), Array.FindIndex(sources.Text(file)!.Split('\n'), x => x.Contains($"\"id\": {id}", StringComparison.Ordinal)) + 1, $"record {id} {text}"));

    static int IdOf(JsonObject record) => (int?)record["id"] ?? 0;

    static JsonSerializerOptions Lenient { get; } = new() { AllowTrailingCommas = true };

    [GeneratedRegex("""\b(name|id|layout)="([^"]*)" ?""")]
    private static partial Regex Named();

    /// <summary>
    /// Braces go with all they hold, so "cell{i}" in a layout and "cell12" in a record both become
    /// "cell".
    /// </summary>
    [GeneratedRegex(@"\{.*?\}|\d")]
    private static partial Regex Digits();
}
