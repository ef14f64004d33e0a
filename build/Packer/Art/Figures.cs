/*
 * Reads the list of figures and writes for each a JSON template, a controller for its moves, or
 * both. Assets drives it lazily: Read turns the list into plans, Moves makes the controllers, and
 * Write picks one of three shapes for the template. WriteBone lays out the joints as nodes, while
 * Hang decides the node and order of each picture. The two must agree on node names, which also
 * appear in the tracks that Moves writes. Parsed rigs are shared through RigOf.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Numerics;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Packer.Art;

/// <summary>
/// Puts figures together from drawn parts, as art/figures.txt says. A body has the joints of its rig as nodes; what is worn has
/// pictures only, which name the nodes that they hang on. Every picture keeps its place in the rig's order, whoever brings it.
/// </summary>
sealed partial class Figures(Sources sources)
{
    public const string List = Folders.Art + "figures.txt";

    /// <summary>Units of the world are a hundred pixels. Places between two parts are for second pictures.</summary>
    const int PixelsPerUnit = 100, Step = 10;

    /// <summary>Hands hold, feet stand: fights look for these nodes.</summary>
    const string Feet = "Bip001 Footsteps", Hand = "Bip001 R Hand", Grip = "weapon";

    /// <summary>With a body, which is its width and height in pixels, a figure is a fighter.</summary>
    sealed record Plan(string Name, string Rig, float? Scale, Vector2? Body, string[] Moves, List<string> Pictures);

    /// <summary>A picture on its node.</summary>
    sealed record Hung(string Picture, RigPart Part, string Bone, int Order);

    readonly Dictionary<string, Rig> _rigs = [];

    /// <summary>Templates and controllers by their asset paths.</summary>
    public IEnumerable<(string Path, string Json)> Assets()
    {
        // The whole list is read before the first asset comes out, so a fault in a late line shows
        // before any template is made. A missing list gives no assets.
        foreach (var plan in Read(sources.Text(List) ?? ""))
        {
            if (plan.Moves.Length > 0) yield return (ControllerPath(plan), new Moves(sources, plan.Rig, RigOf(plan.Rig), plan.Moves).Controller());
            // A plan with moves but no pictures yields only its controller; one without moves
            // yields a template even if it has no pictures.
            if (plan.Moves.Length == 0 || plan.Pictures.Count > 0) yield return ($"{Folders.AssetOf("prefabs/")}{plan.Name}.tree.json", Write(plan));
        }
    }

    static string ControllerPath(Plan plan) => $"{Folders.AssetOf("anim/")}{plan.Name}.anim.json";

    List<Plan> Read(string list)
    {
        var pictures = sources.Below(Folders.Art, ".svg").Select(x => x[Folders.Art.Length..^4]).ToList();
        var plans = new List<Plan>();
        Plan? open = null;
        int line = 0;
        foreach (var written in list.Split('\n'))
        {
            line++;
            var words = written.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (words.Length == 0) continue;
            if (written[0] != ' ')
            {
                string? Setting(string name) => words.FirstOrDefault(x => x.StartsWith(name + "=", StringComparison.Ordinal))?[(name.Length + 1)..];
                float[] Numbers(string name) => [.. Setting(name)?.Split('x').Select(x => float.Parse(x, CultureInfo.InvariantCulture)) ?? []];
                // "body=120x180" becomes the vector 120, 180, and "moves=a+b" becomes two names. A
                // missing scale or body leaves null, missing moves an empty array.
                open = new(words[0], Setting("rig") ?? throw Wrong("a figure needs a rig"), Numbers("scale") is [var scale] ? scale : null,
                    Numbers("body") is [var width, var height] ? new(width, height) : null, Setting("moves")?.Split('+') ?? [], []);
                // A fighter's Animator names a controller, and Assets makes one only where there
                // are moves.
                if (open is { Body: not null, Moves: [] }) throw Wrong("a fighter needs moves");
                // A name with a star is a pattern: its plans come up only as pictures match below.
                // A plain name counts at once, even with no pictures.
                if (!open.Name.Contains('*')) plans.Add(open);
                continue;
            }
            if (open is null) throw Wrong("an indented line needs a figure above it");
            foreach (var pattern in words)
            {
                // A star takes any run of characters except a slash, so it stays within one
                // folder; all else is literal.
                var fits = new Regex("^" + Regex.Escape(pattern).Replace("\\*", "([^/]*)") + "$");
                var found = pictures.Select(x => fits.Match(x)).Where(x => x.Success).ToList();
                if (found.Count == 0) throw Wrong($"no picture '{pattern}'");
                foreach (var match in found)
                {
                    string name = open.Name.Replace("*", match.Groups[1].Value);
                    // The copy needs a list of its own, since "with" copies only the reference and
                    // all figures of the pattern would share one.
                    if (plans.Find(x => x.Name == name) is not { } plan) plans.Add(plan = open with { Name = name, Pictures = [] });
                    plan.Pictures.Add(match.Value);
                }
            }
        }
        return plans;

        FaultException Wrong(string text) => new(sources.Shown(List), line, text);
    }

    string Write(Plan plan)
    {
        var rig = RigOf(plan.Rig);
        using var memory = new MemoryStream();
        // The writer must be disposed before the memory is read, because that flushes its buffer.
        using (var json = new Utf8JsonWriter(memory))
        {
            json.WriteStartObject();
            json.WriteString("name", plan.Name[(plan.Name.LastIndexOf('/') + 1)..]);
            // Body is asked first, as a fighter may have a scale too. Scale alone gives a figure
            // with joints; neither gives only the skin, with no nodes below it.
            if (plan.Body is { } body) WriteFighter(json, plan, rig, body);
            else if (plan.Scale is { } scale) WriteBody(json, rig, scale, Seconds(plan.Rig, rig), plan.Pictures);
            else WriteSkin(json, rig, Seconds(plan.Rig, rig), plan.Pictures);
            json.WriteEndObject();
        }
        return Encoding.UTF8.GetString(memory.ToArray());
    }

    void WriteBody(Utf8JsonWriter json, Rig rig, float scale, ILookup<string, string> seconds, List<string> pictures)
    {
        json.WriteStartArray("children");
        json.WriteStartObject();
        json.WriteString("name", "rig");
        json.WriteStartObject("place");
        WriteVector(json, "scale", scale, scale, 1);
        json.WriteEndObject();
        json.WriteStartObject("components");
        json.WriteStartObject("Animator");
        json.WriteEndObject();
        json.WriteEndObject();
        json.WriteStartArray("children");
        foreach (var part in rig.Parts.Where(x => x.Parent is null)) WriteBone(json, rig, seconds, part, rig.Ground);
        json.WriteEndArray();
        json.WriteEndObject();
        WriteNode(json, Feet);
        json.WriteStartObject();
        json.WriteString("name", "skin");
        WriteSkin(json, rig, seconds, pictures);
        json.WriteEndObject();
        json.WriteEndArray();
    }

    /// <summary>A part with several pictures has a node for each of them, and only the first is switched on.</summary>
    static void WriteBone(Utf8JsonWriter json, Rig rig, ILookup<string, string> seconds, RigPart part, Vector2 from)
    {
        // Positions are relative to the parent's pivot, and y is negated because drawings count it
        // downwards. From (100, 180) to (120, 80) gives 0.2, 1.
        var way = (part.Pivot - from) / PixelsPerUnit;
        json.WriteStartObject();
        json.WriteString("name", part.Name);
        json.WriteStartObject("place");
        WriteVector(json, "position", way.X, -way.Y, 0);
        json.WriteEndObject();
        json.WriteStartArray("children");
        foreach (var child in rig.Parts.Where(x => x.Parent == part.Name)) WriteBone(json, rig, seconds, child, part.Pivot);
        // The first picture gets a node of its own, so that it can be switched off while the
        // part's node, which holds its children too, stays on. AddSwaps in Moves builds its tracks
        // from these same names.
        if (seconds.Contains(part.Name)) WriteNode(json, part.Rest);
        foreach (var second in seconds[part.Name]) WriteNode(json, second, hidden: true);
        if (part.Name == Grip) WriteNode(json, Hand);
        json.WriteEndArray();
        json.WriteEndObject();
    }

    static void WriteSkin(Utf8JsonWriter json, Rig rig, ILookup<string, string> seconds, List<string> pictures)
    {
        json.WritePropertyName("components");
        new JsonObject { ["FigureSkin"] = Skin(Hang(rig, seconds, pictures)) }.WriteTo(json);
    }

    static JsonObject Skin(List<Hung> pictures) => new()
    {
        ["Parts"] = new JsonArray([.. pictures.Select(x => new JsonObject { ["Sprite"] = $"picture:{x.Picture}", ["Bone"] = x.Bone, ["Order"] = x.Order })]),
    };

    /// <summary>
    /// Pictures whose name fits no part are left out. For the part at index 2, the first picture
    /// gets order 20 and a second one 21. A first picture hangs on the Rest node only where seconds
    /// exist, since WriteBone makes that node only then.
    /// </summary>
    static List<Hung> Hang(Rig rig, ILookup<string, string> seconds, List<string> pictures) =>
        [.. from picture in pictures
            let name = picture[(picture.LastIndexOf('/') + 1)..]
            let part = rig.PartOf(name)
            where part is not null
            let first = name == part.Name
            select new Hung(picture, part, first && seconds.Contains(name) ? part.Rest : name, rig.Parts.ToList().IndexOf(part) * Step + (first ? 0 : 1))];

    static void WriteNode(Utf8JsonWriter json, string name, bool hidden = false)
    {
        json.WriteStartObject();
        json.WriteString("name", name);
        if (hidden) json.WriteBoolean("hidden", true);
        json.WriteEndObject();
    }

    static void WriteVector(Utf8JsonWriter json, string name, float x, float y, float z)
    {
        json.WriteStartArray(name);
        foreach (float value in (float[])[x, y, z]) json.WriteNumberValue(MathF.Round(value, 4));
        json.WriteEndArray();
    }

    /// <summary>Second pictures by the part that they take the place of, as drawn beside the rig.</summary>
    ILookup<string, string> Seconds(string name, Rig rig) =>
        sources.Below($"{Folders.Art}{name}/", ".svg").Select(x => x[(x.LastIndexOf('/') + 1)..^4])
            .Select(x => (Picture: x, Part: rig.PartOf(x))).Where(x => x.Part is not null && x.Part.Name != x.Picture).ToLookup(x => x.Part!.Name, x => x.Picture);

    Rig RigOf(string name)
    {
        string file = $"{Folders.Art}{name}/rig.json";
        // The line is 0 because rigs are looked up after the list has been read, and a plan does
        // not keep its line.
        if (!sources.Has(file)) throw new FaultException(sources.Shown(List), 0, $"no rig '{name}'");
        return _rigs.TryGetValue(name, out var rig) ? rig : _rigs[name] = new(sources.Shown(file), sources.Bytes(file));
    }
}
