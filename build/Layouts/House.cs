using System;
using System.Collections.Generic;
using System.Linq;
using System.Text;

namespace Layouts;

/// <summary>What holds between the layouts of the game: who places whom, who repeats whom, which class is built from which.</summary>
public static class House
{
    public static IEnumerable<Fault> FaultsBetween(IReadOnlyCollection<LayoutFacts> all)
    {
        var byName = all.GroupBy(x => x.Name).ToDictionary(x => x.Key, x => x.First());
        foreach (var layout in all)
        {
            foreach (var mention in layout.Uses.Concat(layout.Cells))
                if (!byName.ContainsKey(mention.Name)) yield return mention.Say($"no layout \"{mention.Name}\"{Vocabulary.Hint(mention.Name, byName.Keys)}");
            foreach (var use in layout.Uses)
                if (Reaches(use.Name, layout.Name, byName, [])) yield return use.Say($"\"{use.Name}\" holds this layout itself");
            if (layout.Like is { } like) foreach (var fault in Breaks(layout, like, byName)) yield return fault;
        }
        foreach (var twins in all.Where(x => x.Code != "").GroupBy(x => x.Name.Substring(x.Name.LastIndexOf('/') + 1)).Where(x => x.Count() > 1))
            yield return twins.Last().Here.Say($"\"{twins.First().Name}\" has the same file name, and so the same binding class");
    }

    /// <summary>Dialogs and scenes are built from their layouts alone.</summary>
    public static IEnumerable<Fault> Homeless(IReadOnlyCollection<LayoutFacts> all, IEnumerable<Mention> screens)
    {
        var known = new HashSet<string>(all.SelectMany(x => x.Classes));
        return screens.Where(x => !known.Contains(x.Name)).Select(x => x.Say($"no layout is for {x.Name}"));
    }

    static bool Reaches(string from, string to, Dictionary<string, LayoutFacts> all, HashSet<string> seen) =>
        from == to || seen.Add(from) && all.TryGetValue(from, out var layout) && layout.Uses.Any(x => Reaches(x.Name, to, all, seen));

    static IEnumerable<Fault> Breaks(LayoutFacts layout, string like, Dictionary<string, LayoutFacts> all)
    {
        if (!all.TryGetValue(like, out var other)) yield return layout.Here.Say($"no layout \"{like}\"{Vocabulary.Hint(like, all.Keys)}");
        else foreach (var element in other.Contract)
        {
            if (!layout.Contract.TryGetValue(element.Key, out var type)) yield return layout.Here.Say($"\"{element.Key}\" is missing, which \"{like}\" has");
            else if (type != element.Value) yield return layout.Here.Say($"\"{element.Key}\" is a {type}, but a {element.Value} in \"{like}\"");
        }
    }

    /// <summary>The first row of a class wins, so layouts that only repeat another come last.</summary>
    public static string Rows(IReadOnlyCollection<LayoutFacts> all)
    {
        var text = new StringBuilder("#nullable enable\nnamespace UIBinderGenerator;\n\n");
        text.Append("/// <summary>Which layout a UI class is built from. The first row of a class counts.</summary>\npublic static class LayoutRows\n{\n");
        text.Append("    public static readonly (string Class, string Layout, bool Deferred)[] All =\n    [\n");
        foreach (var layout in all.OrderBy(x => !x.Preload).ThenBy(x => x.Like is not null).ThenBy(x => x.Name, StringComparer.Ordinal))
            foreach (var name in layout.Classes)
                text.Append("        (\"").Append(name).Append("\", \"").Append(layout.Name).Append("\", ").Append(layout.Preload ? "false" : "true").Append("),\n");
        return text.Append("    ];\n}\n").ToString();
    }
}
