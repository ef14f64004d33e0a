/*
 * Checks a set of LayoutFacts against one another and writes the C# sources that need more than
 * one layout to be known. The two fault methods yield lazily and look layouts up by name:
 * FaultsBetween checks nested layouts, cells, repeated contracts and class names, while Homeless
 * looks for screens without a layout. Instances, Pieces and Rows return source text and sort by
 * ordinal name, so the order of the input doesn't shape the result. No state is kept between
 * calls.
 */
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
        // Grouping first lets two layouts share a name without ToDictionary throwing; the first of
        // them stands for the name.
        var byName = all.GroupBy(x => x.Name).ToDictionary(x => x.Key, x => x.First());
        foreach (var layout in all)
        {
            // Uses and cells must both name a known layout, but only uses are followed for cycles
            // below.
            foreach (var mention in layout.Uses.Concat(layout.Cells))
                if (!byName.ContainsKey(mention.Name)) yield return mention.Say($"no layout \"{mention.Name}\"{Vocabulary.Hint(mention.Name, byName.Keys)}");
            // Each use starts with an empty set of seen names, so one search can't hide what
            // another would find. If A uses B and B uses A, both layouts get a fault, each at its
            // own use.
            foreach (var use in layout.Uses)
                if (Reaches(use.Name, layout.Name, byName, [])) yield return use.Say($"\"{use.Name}\" holds this layout itself");
            if (layout.Like is { } like) foreach (var fault in Breaks(layout, like, byName)) yield return fault;
        }
        // A layout that is like another has empty Code and so no binding class to clash. The last
        // of a group gets the fault and the first is named in it, so three twins still give one
        // fault.
        foreach (var twins in all.Where(x => x.Code != "").GroupBy(x => x.ShortName).Where(x => x.Count() > 1))
            yield return twins.Last().Here.Say($"\"{twins.First().Name}\" has the same file name, and so the same binding class");
    }

    /// <summary>Dialogs and scenes are built from their layouts alone.</summary>
    public static IEnumerable<Fault> Homeless(IReadOnlyCollection<LayoutFacts> all, IEnumerable<Mention> screens)
    {
        // A screen counts as housed when at least one layout lists it in its classes.
        var known = new HashSet<string>(all.SelectMany(x => x.Classes));
        return screens.Where(x => !known.Contains(x.Name)).Select(x => x.Say($"no layout is for {x.Name}"));
    }

    /// <summary>Each screen exists once and knows itself. It can't stand in the binding class: whoever shares that would find its sister.</summary>
    public static string Instances(IReadOnlyCollection<string> screens)
    {
        // No screens give no text at all, not a file with only its header.
        if (screens.Count == 0) return "";
        var text = new StringBuilder("#nullable enable\n#pragma warning disable CS0108 // a screen may derive from another one\n\n");
        foreach (var name in screens.OrderBy(x => x, StringComparer.Ordinal)) text.Append($"partial class {name} {{ public static {name}? Instance => Single<{name}>(); }}\n");
        return text.ToString();
    }

    /// <summary>Each nested piece with a name comes with the class that is called like its layout.</summary>
    public static string Pieces(IReadOnlyCollection<LayoutFacts> all, IReadOnlyCollection<string> classes)
    {
        if (all.Count == 0) return "";
        // Only classes in this set are written as pieces, since the source would otherwise name a
        // type that doesn't exist.
        var known = new HashSet<string>(classes);
        // Maps a repeating layout to the one it is like, but only when no class is called like the
        // repeater itself. A class of its own takes precedence over that of the model.
        var copies = all.Where(x => x.Like is not null && !known.Contains(x.ShortName)).ToDictionary(x => x.Name, x => x.Like!);
        var text = new StringBuilder("#nullable enable\nusing Corvel;\nusing Engine;\n\nnamespace UIBinderGenerator;\n");
        foreach (var layout in all.Where(x => x.Code != "").OrderBy(x => x.Name, StringComparer.Ordinal))
        {
            // A piece whose class isn't known is dropped here, and a layout left with none gets no
            // partial class.
            var own = layout.Pieces.Select(x => (x.Name, Class: ClassOf(x.Layout))).Where(x => known.Contains(x.Class)).ToList();
            if (own.Count == 0) continue;
            text.Append("\npublic partial class ").Append(layout.ShortName).Append("Gen\n{\n");
            // The component is added on first access and then kept in the property's backing
            // field. It relies on a member c_ with the same lower-case name in the other part of
            // the class.
            foreach (var (name, piece) in own) text.Append($"    internal {piece} t_{name} => field ??= c_{name}.GameObject.AddComponentIfNeeded<{piece}>();\n");
            text.Append("}\n");
        }
        return text.ToString();

        // Follows the likes until a layout isn't in copies, then takes the part after the last
        // slash. If "Shop/RowB" is like "Shop/Row" and no class RowB is known, the piece gets the
        // class Row.
        string ClassOf(string piece) => copies.TryGetValue(piece, out var like) ? ClassOf(like) : piece.Substring(piece.LastIndexOf('/') + 1);
    }

    /// <summary>
    /// True when from is to or holds it at any depth. Add returns false for a name already visited,
    /// which ends the search in cycles that don't pass through to.
    /// </summary>
    static bool Reaches(string from, string to, Dictionary<string, LayoutFacts> all, HashSet<string> seen) =>
        from == to || seen.Add(from) && all.TryGetValue(from, out var layout) && layout.Uses.Any(x => Reaches(x.Name, to, all, seen));

    static IEnumerable<Fault> Breaks(LayoutFacts layout, string like, Dictionary<string, LayoutFacts> all)
    {
        // Only the names of the model are checked: the repeating layout may have more of them, but
        // each shared one needs the same type.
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
        // False sorts before true, so preloaded layouts come first, and within each half those
        // that repeat no other. A preloaded repeater therefore stands before a deferred model and
        // wins a class they share.
        foreach (var layout in all.OrderBy(x => !x.Preload).ThenBy(x => x.Like is not null).ThenBy(x => x.Name, StringComparer.Ordinal))
            foreach (var name in layout.Classes)
                text.Append("        (\"").Append(name).Append("\", \"").Append(layout.Name).Append("\", ").Append(layout.Preload ? "false" : "true").Append("),\n");
        return text.Append("    ];\n}\n").ToString();
    }
}
