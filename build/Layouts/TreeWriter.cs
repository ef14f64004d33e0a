/*
 * Builds the object tree of one layout and returns it as JSON together with the faults found.
 * Write reads the layout, WriteLayout handles a layout's root, and Write for an element calls
 * itself through WriteBelow or WriteScroll for the children; a "use" leads back into WriteLayout
 * for the nested layout. For each element the Put methods fill in rect and components, and a Scope
 * collects the elements and names that others can refer to. Values of added components wait in
 * _late until the whole tree stands, and only then is the JSON made. A writer serves a single
 * layout, since its faults, late steps and open layouts belong to that one run.
 */
using System;
using System.Collections.Generic;
using System.Linq;

namespace Layouts;

/// <summary>Turns a layout into the tree that the game loads, with nested layouts written out and styles resolved.</summary>
public sealed class TreeWriter
{
    /// <summary>
    /// Lower bound for shrinking text, used by SizesOf. Size 24 with shrink 0.5 would go down to 12
    /// but stops at 19; size 16 is already below the bound and stays at 16.
    /// </summary>
    const double SMALLEST_TEXT = 19;

    readonly TreeContext _context;
    readonly List<Fault> _faults = [];
    /// <summary>
    /// Sorted ordinally, so the list does not depend on the order in which the layouts are used.
    /// </summary>
    readonly SortedSet<string> _layouts = new(StringComparer.Ordinal);
    /// <summary>Run when all objects stand: they refer to elements by name.</summary>
    readonly List<Action> _late = [];
    /// <summary>The nested layouts that are just being written.</summary>
    readonly HashSet<string> _open;
    readonly LayoutFile _top;
    /// <summary>
    /// The layout whose elements are being written now. WriteLayout swaps it, and Say compares it
    /// with _top to decide whether a fault is kept.
    /// </summary>
    LayoutFile _file;

    /// <summary>
    /// The top layout counts as open from the start, so a nested layout that uses it again is
    /// caught by WriteUse.
    /// </summary>
    TreeWriter(TreeContext context, LayoutFile top) => (_context, _top, _file, _open) = (context, top, top, [top.Name]);

    public static Tree Write(string path, string xml, TreeContext context)
    {
        var layout = LayoutFile.Read(path, xml, context.Styles);
        var writer = new TreeWriter(context, layout);
        var root = new TreeNode(layout.ShortName, null);
        writer.WriteLayout(root, layout, null, new Scope.Contents());
        // These steps look up elements by name and may add faults, so they run after the last
        // object is written and before the faults are gathered and references become paths.
        foreach (var step in writer._late) step();
        return new Tree(root.ToJson().ToString(), [.. layout.Faults, .. writer._faults], writer._layouts);
    }

    /// <summary>
    /// The use is the element that nests this layout; it is null for the top layout and for sample
    /// cells. The returned scope lets the caller reach the elements inside.
    /// </summary>
    Scope WriteLayout(TreeNode node, LayoutFile layout, Element? use, Scope.Contents contents)
    {
        // Faults found from here on belong to the nested layout; the outer one is put back before
        // returning, so that the rest of the caller's elements are reported under their own file.
        var outer = _file;
        _file = layout;
        var root = layout.Root;
        var scope = new Scope(node, contents);
        if (!root.Says("translate", true)) scope.Binder["isForbidTranslate"] = true;
        // A use that says nothing about its place leaves the root's own rect in force. One that
        // does replaces it, and the root's size is then only the fallback for a use without a
        // size. A root without a size fills its parent, except in a template, which gets 100 by
        // 100.
        if (use is null || !Places(use)) PutRect(node, root, layout.Kind == "template" ? (100, 100) : null);
        else PutRect(node, use, root.Numbers("size") is { } size ? (size[0], size[1]) : (100, 100));
        if (root["sprite"] is not null || root["color"] is not null) PutPicture(node, root, scope);
        // Comes after PutPicture, because alpha goes to a CanvasGroup only when no image has taken
        // it.
        PutExtras(node, root);
        if (root["anim"] is { } anim) node.Component("Animator")["Controller"] = Asset("AnimatorController", anim, root.Place);
        WriteBelow(node, root, scope);
        // Comes after the children, because an addition may name one of them and finds it in
        // scope.Elements.
        PutAdds(node, root, scope);
        _file = outer;
        return scope;
    }

    void WriteBelow(TreeNode node, Element element, Scope scope)
    {
        foreach (var child in element.Children) Write(child, node, scope);
    }

    TreeNode Write(Element e, TreeNode parent, Scope scope)
    {
        var own = e.Name ?? e["id"];
        // Asked before the node is added, or it would find itself. The duplicate is still written,
        // and scope.Elements then points at the later one.
        if (own is not null && parent.Children.Exists(x => x.Name == own)) Say(e.Place, $"a neighbour is already called \"{own}\"");
        // A name given in the layout is kept as it is, since paths and code may rely on it;
        // without one the word itself serves and is numbered when taken.
        var node = parent.Add(own ?? e.Word.Name, exactly: own is not null);
        node.Hidden = e.Says("hidden");
        if (own is not null) scope.Elements[own] = (node, e);
        if (e.Word.Name == "use")
        {
            // No rect is put here: WriteLayout chooses between the rect of the use and that of the
            // nested root.
            WriteUse(node, e, scope);
            return node;
        }
        PutRect(node, e, DefaultSize(e));
        // A piece opens a scope of its own for what it holds, while the piece itself is still
        // entered in the outer scope, here and in Bind.
        var inside = e.Word.Name == "piece" ? new Scope(node, scope.ContentsOf(e, _context.Samples)) : scope;
        Dress(node, e, inside);
        PutExtras(node, e);
        if (e.Word.Name is "scroll" or "list") WriteScroll(node, e, inside);
        else WriteBelow(node, e, inside);
        PutAdds(node, e, inside);
        // Bind comes last so that it sees the components already put and adds the bound type only
        // if it is missing. Its "hide" or "show" also overrides the hidden attribute read above.
        Bind(node, e, scope);
        return node;
    }

    void WriteUse(TreeNode node, Element e, Scope scope)
    {
        var name = e["layout"] ?? "";
        if (_context.Layout(name) is not { } layout) Say(e.Place, $"no layout \"{name}\"");
        else if (!_open.Add(name)) Say(e.Place, $"\"{name}\" holds this layout itself");
        else
        {
            _layouts.Add(name);
            var inside = WriteLayout(node, layout, e, scope.ContentsOf(e, _context.Samples));
            // Additions of the use can go to elements inside the nested layout, and their values
            // can name elements of either scope, the inner one first.
            PutAdds(node, e, scope, inside);
            _open.Remove(name);
        }
        // Runs on the node the nested root has already filled, so where both set the same extra,
        // the use wins. A use whose layout failed still gets its extras and its name.
        PutExtras(node, e);
        Bind(node, e, scope);
    }

    void Bind(TreeNode node, Element e, Scope scope)
    {
        var type = e.Type == "Transform" ? "RectTransform" : e.Type;
        // Only a type known to be abstract is left out; one that FindComponent does not know is
        // added all the same.
        if (e["as"] is not null && type != "RectTransform" && !node.Has(type) && _context.FindComponent(type)?.IsAbstract != true) node.Component(type);
        if (e.Name is { } name) scope.Names[name] = new Reference(node, type);
        // The sample comes second and so has the last word: set to "hide" with sample "show", the
        // object ends up visible.
        foreach (var shown in new[] { scope.SetOf(e), SampleOf(e, scope) })
            if (shown is "hide" or "show") node.Hidden = shown == "hide";
    }

    /// <summary>
    /// All samples pass through here or a check of Samples, so without that switch none of them
    /// reaches the tree.
    /// </summary>
    string? SampleOf(Element e, Scope scope) => _context.Samples ? scope.SampleOf(e) : null;

    /// <summary>What its owner gives a nested element to show.</summary>
    static string? Contents(string? given) => given is "hide" or "show" ? null : given;

    // ---- what an element is ----

    void Dress(TreeNode node, Element e, Scope scope)
    {
        // Decides who gets an Image: the first group does not, the second does even without a
        // sprite or colour, and other words only when they name one of the two.
        switch (e.Word.Name)
        {
            case "node" or "effect" or "figure" or "picture" or "text" or "rich" or "links": break;
            case "image" or "button" or "toggle" or "input" or "choice" or "slider" or "scrollbar" or "scroll" or "list": PutPicture(node, e, scope); break;
            default: if (e["sprite"] is not null || e["color"] is not null) PutPicture(node, e, scope); break;
        }
        // PutText adds the text component itself. The types excluded in the next branch get no
        // component entry from here.
        if (e.Word.IsText) PutText(node, e, scope);
        else if (e.Word.Type is not ("Transform" or "RectTransform" or "UIBinder")) node.Component(e.Word.Type);
        switch (e.Word.Name)
        {
            case "picture": PutTexture(node, e); break;
            case "button": PutColors(node.Component("Button"), e); break;
            case "toggle": PutToggle(node, e); break;
            case "toggles": if (e.Says("none")) node.Component("ToggleGroup")["AllowNone"] = true; break;
            case "input": PutInput(node, e, scope); break;
            case "choice": PutCaption(node, e, scope); break;
            case "slider" or "scrollbar": PutSlider(node, e); break;
            case "row" or "column" or "grid": PutGroup(node.Component(e.Word.Type), e); break;
        }
    }

    void PutPicture(TreeNode node, Element e, Scope scope)
    {
        var image = node.Component("Image");
        var sample = Contents(SampleOf(e, scope));
        // A sample that reads as a number is an amount of filling, any other is a picture: "0.4"
        // keeps the sprite and sets the fill, "icons/gem" replaces the sprite. On a list or scroll
        // it is never taken as a picture.
        var amount = sample is not null ? Vocabulary.Number(sample) : null;
        var sprite = sample is not null && amount is null && e.Word.Name is not ("list" or "scroll") ? sample : Contents(scope.SetOf(e)) ?? e["sprite"];
        if (sprite is null && e["color"] is null)
        {
            // Code gives it a picture; until then it is only there to be touched.
            if (e.Word.Name is "scroll" or "list") image["Color"] = "#FFFFFF00";
            else sprite = "panel/none";
        }
        var asset = sprite is null ? null : _context.FindAsset("Sprite", sprite);
        // A missing sprite is reported and the Sprite member left out, but the Image stays.
        if (sprite is not null && asset is null) Say(e.Place, $"no picture \"{sprite}\"");
        if (asset is not null) image["Sprite"] = asset.Path;
        if (e["color"] is { } color) image["Color"] = color;
        if (e["alpha"] is not null) image["Alpha"] = e.Number("alpha");
        if (e["touch"] is not null) image["TakesTouches"] = e.Says("touch");
        // The side named is where filling begins: "right" gives Horizontal with FillReversed,
        // "left" the same without it. A sample amount goes before the element's own. Filled and
        // Sliced share one Mode, so a picture with "from" is not sliced.
        if (e["from"] is { } from)
        {
            image["Mode"] = "Filled";
            image["Fill"] = from == "around" ? "Radial" : from is "left" or "right" ? "Horizontal" : "Vertical";
            if (from is "right" or "top") image["FillReversed"] = true;
            if ((amount ?? Vocabulary.Number(e["amount"] ?? "")) is { } part) image["FillAmount"] = part;
        }
        else if (asset?.Sliced == true && e.Says("slice", true)) image["Mode"] = "Sliced";
    }

    void PutTexture(TreeNode node, Element e)
    {
        var image = node.Component("RawImage");
        if (e["texture"] is { } texture) image["Texture"] = Asset("Texture", texture, e.Place);
        if (e["touch"] is not null) image["TakesTouches"] = e.Says("touch");
        if (e["alpha"] is not null) image["Alpha"] = e.Number("alpha");
    }

    void PutText(TreeNode node, Element e, Scope scope)
    {
        var text = node.Component(e.Word.Type);
        // What the owner sets goes before the element's own key. The key is checked even when a
        // sample is shown in its place.
        var key = Contents(scope.SetOf(e)) ?? e["key"];
        if (key is not null && !_context.HasText(key)) Say(e.Place, $"no text \"{key}\"");
        var sample = Contents(SampleOf(e, scope));
        if ((sample ?? key ?? e["raw"]) is { } words) text["Text"] = words;
        if (e["font"] is { } font) text["Font"] = Asset("Font", font, e.Place);
        if (e["font-size"] is not null) text["FontSize"] = e.Number("font-size");
        // Without a font size 24 is assumed for the range, though no FontSize is written.
        if (e.Number("shrink", 1) < 1) text["AutoSize"] = SizesOf(e.Number("font-size", 24), e.Number("shrink"));
        if (e["color"] is { } color) text["Color"] = color;
        if (e["alpha"] is not null) text["Alpha"] = e.Number("alpha");
        if (e["look"] is { } look) text["Look"] = Asset("TextLook", look, e.Place);
        if (e["gradient"] is { } gradient) PutGradient(text, Vocabulary.Parts(gradient));
        text["Align"] = AlignOf(e["align"] ?? "center");
        if (e["wrap"] is not null) text["Wrap"] = e.Says("wrap");
        if (e["markup"] is not null) text["Markup"] = e.Says("markup");
        // Links take touches unless told otherwise; other texts get the member only when "touch"
        // is given.
        if (e["touch"] is not null || e.Word.Name == "links") text["TakesTouches"] = e.Says("touch", true);

        bool rich = e.Word.Name == "rich";
        var label = new Reference(node, e.Word.Type);
        scope.List(rich ? "sdf_text_list" : "default_text_list").Add(label);
        // Words that come from no key, or from a sample, must not be looked up as keys, so the
        // label also goes into the list of those left untranslated.
        if (key is null || sample is not null) scope.List(rich ? "do_not_translate_sdf_text_list" : "do_not_translate_text_list").Add(label);
    }

    static void PutGradient(JsonObject text, string[] colors)
    {
        text["UseGradient"] = true;
        // The first colour is the top and the last the bottom, so a single colour gives both ends
        // the same and those in between are not used.
        text["Gradient"] = new JsonObject { ["Kind"] = "Vertical", ["TopLeft"] = colors[0], ["TopRight"] = colors[0], ["BottomLeft"] = colors[colors.Length - 1], ["BottomRight"] = colors[colors.Length - 1] };
    }

    static void PutColors(JsonObject control, Element e)
    {
        if (e["pressed"] is not { } pressed) return;
        const string White = "#FFFFFF";
        // White leaves the picture as it is, so that only pressing tints it.
        control["Colors"] = new JsonObject { ["Normal"] = White, ["Highlighted"] = White, ["Pressed"] = pressed, ["Selected"] = White, ["Disabled"] = White, ["Strength"] = 1, ["FadeSeconds"] = 0.06 };
    }

    void PutToggle(TreeNode node, Element e)
    {
        var toggle = node.Component("Toggle");
        PutColors(toggle, e);
        if (e.Says("on")) toggle["On"] = true;
        // Parents are dressed before their children are written, so a group put by Dress on an
        // object above can already be found.
        if (node.Above("ToggleGroup") is { } group) toggle["Group"] = new Reference(group, "ToggleGroup");
        if (e["mark"] is { } mark) toggle["Mark"] = new Reference(Part(node, "mark", mark, e), "Image");
    }

    void PutInput(TreeNode node, Element e, Scope scope)
    {
        var input = node.Component("TextInput");
        if (e["limit"] is not null) input["Limit"] = e.Number("limit");
        if (e.Number("lines", 1) > 1) input["MultiLine"] = true;
        if (e.Says("digits")) input["DigitsOnly"] = true;
        // The typed words are passed no key, whereas the hint below has one that is translated
        // like any other text.
        input["Output"] = new Reference(Words(node, "output", e["text"], null, e, scope), "Label");
        input["Placeholder"] = new Reference(Words(node, "hint", e["hint-text"], e["hint"], e, scope), "Label");
    }

    void PutCaption(TreeNode node, Element e, Scope scope) => Words(node, "caption", e["text"], null, e, scope);

    void PutSlider(TreeNode node, Element e)
    {
        if (e["value"] is not null) node.Component(e.Word.Type)["Value"] = e.Number("value");
        // Replaces the zero insets that Part has just set; without padding they stay zero.
        if (e["bar"] is { } bar) Part(node, "bar", bar, e).Rect["fill"] = e.Numbers("padding") ?? new double[4];
        if (e["handle"] is { } handle) Part(node, "handle", handle, e);
    }

    /// <summary>A picture that fills a control and belongs to it.</summary>
    TreeNode Part(TreeNode node, string name, string sprite, Element e)
    {
        // Parts are added before the element's children, so a child given the same name is
        // reported by Write as a duplicate neighbour.
        var part = node.Add(name, exactly: true);
        part.Rect["fill"] = new List<object?> { 0, 0, 0, 0 };
        var image = part.Component("Image");
        var asset = _context.FindAsset("Sprite", sprite);
        if (asset is null) Say(e.Place, $"no picture \"{sprite}\"");
        image["Sprite"] = asset?.Path;
        if (asset?.Sliced == true) image["Mode"] = "Sliced";
        return part;
    }

    /// <summary>A label inside a control, in a text style that the control's style names.</summary>
    TreeNode Words(TreeNode node, string name, string? style, string? key, Element e, Scope scope)
    {
        // The attributes are copied because the key and the fill below belong to this label only;
        // written into the style, they would show up wherever else it is used. A style that is not
        // found counts as empty.
        var attributes = new Dictionary<string, string>((_context.Styles.Find("text", style) ?? Style.None).Attributes);
        if (key is not null) attributes["key"] = key;
        // The default inset may stand beside a size from the style: PutRect uses fill only when
        // there is no size.
        if (!attributes.ContainsKey("fill")) attributes["fill"] = "16 4 16 4";
        var label = new Element(Vocabulary.Words["text"], e.Place, attributes);
        var part = node.Add(name, exactly: true);
        PutRect(part, label, null);
        PutText(part, label, scope);
        return part;
    }

    static void PutGroup(JsonObject group, Element e)
    {
        if (e.Numbers("padding") is { } padding) group["Padding"] = padding;
        // A grid takes a pair, so one number serves both directions: "8" becomes 8 and 8. Rows and
        // columns take a single number, the first.
        if (e.Numbers("spacing") is { } spacing) group["Spacing"] = e.Word.Name == "grid" ? new[] { spacing[0], spacing[spacing.Length - 1] } : spacing[0];
        if (e["align"] is { } align) group["Align"] = AlignOf(align);
        if (e.Numbers("cell") is { } cell) group["Cell"] = cell;
        if (e["columns"] is not null) group["Columns"] = e.Number("columns");
        foreach (var axis in Vocabulary.Parts(e["sets"] ?? "")) group[axis == "width" ? "SetsWidth" : "SetsHeight"] = true;
        foreach (var axis in Vocabulary.Parts(e["shares"] ?? "")) group[axis == "width" ? "SharesWidth" : "SharesHeight"] = true;
    }

    // ---- scrolling ----

    /// <summary>
    /// The element itself is the viewport. Its only child, when it is a row, column or grid, is the content; else all children go
    /// into one. Scroll bars stand beside the content.
    /// </summary>
    void WriteScroll(TreeNode node, Element e, Scope scope)
    {
        var view = node.Component(e.Word.Type);
        var way = e["direction"] ?? "vertical";
        node.Component("RectClip");
        // Members are written only where they differ from vertical scrolling: "both" adds
        // Horizontal, and "horizontal" also turns Vertical off.
        if (way != "vertical") view["Horizontal"] = true;
        if (way == "horizontal") view["Vertical"] = false;
        if (e["elastic"] is not null) view["Elastic"] = e.Says("elastic");

        // Scroll bars are set aside first, so that one beside a single row, column or grid does
        // not keep that from being the content.
        var inside = e.Children.Where(x => x.Word.Name != "scrollbar").ToList();
        bool grouped = inside.Count == 1 && inside[0].Word.Name is "row" or "column" or "grid";
        TreeNode content;
        if (grouped) content = Write(inside[0], node, scope);
        else
        {
            content = node.Add("content", exactly: false);
            foreach (var child in inside) Write(child, content, scope);
            if (e.Word.Name == "list") content.Component(way == "horizontal" ? "HorizontalLayout" : "VerticalLayout");
        }
        // Write has given a grouped child the usual rect of an element; it is replaced here unless
        // the layout placed that child itself.
        if (!grouped || !Places(inside[0])) PutContentRect(content, way);
        foreach (var bar in e.Children.Where(x => x.Word.Name == "scrollbar")) Write(bar, node, scope);
        // The content grows with what it holds along the scrolling direction; "both" is treated
        // like vertical here.
        if (grouped || e.Word.Name == "list") content.Component("SizeFitter")[way == "horizontal" ? "FitsWidth" : "FitsHeight"] = true;
        view["Content"] = new Reference(content, "RectTransform");
        view["Viewport"] = new Reference(node, "RectTransform");
        if (e.Word.Name == "list") PutCells(node, view, content, e);
    }

    static void PutContentRect(TreeNode content, string way)
    {
        content.Rect["at"] = way switch { "horizontal" => "left", "both" => "top-left", _ => "top" };
        // A "*" is kept as it is by way of the list, and 0 stands on the axis that scrolls:
        // vertical content gets "*" and 0.
        content.Rect["size"] = way switch { "horizontal" => new List<object?> { 0, "*" }, "both" => new List<object?> { 0, 0 }, _ => new List<object?> { "*", 0 } };
    }

    void PutCells(TreeNode node, JsonObject view, TreeNode content, Element e)
    {
        if (e["pool"] is not null) view["PoolSize"] = e.Number("pool");
        if (e.Says("entrance")) node.Component("ScrollEntrance");
        if (e["cell"] is not { } cell) return;
        // "Shop/Item" gives "Item"; without a slash LastIndexOf returns -1 and the whole name is
        // kept.
        view["CellName"] = cell.Substring(cell.LastIndexOf('/') + 1);
        // The cell layout is looked up even without samples, so that a wrong name is reported.
        // With samples, each copy gets a scope of its own and a numbered name.
        if (_context.Layout(cell) is not { } layout) Say(e.Place, $"no layout \"{cell}\"");
        else if (_context.Samples)
            for (int i = 0; i < e.Number("sample"); i++) WriteLayout(content.Add(layout.ShortName, exactly: false), layout, null, new Scope.Contents());
    }

    // ---- what any element may say ----

    static bool Places(Element e) => e["at"] is not null || e["size"] is not null || e["fill"] is not null || e["move"] is not null;

    (double, double)? DefaultSize(Element e)
    {
        // Null lets text without a size fill its parent. Others take the size of their own sprite,
        // or 100 by 100 when it has none or is not found; PutPicture is the one to report that.
        if (e.Word.IsText) return null;
        var asset = e["sprite"] is { } sprite ? _context.FindAsset("Sprite", sprite) : null;
        return asset is { Width: > 0 } ? (asset.Width, asset.Height) : (100, 100);
    }

    /// <summary>Without a size of its own the element fills its parent when there is no usual one.</summary>
    static void PutRect(TreeNode node, Element e, (double Width, double Height)? usual)
    {
        var rect = node.Rect;
        if (e.Numbers("fill") is { } fill && e["size"] is null) rect["fill"] = fill;
        else if (e["size"] is null && usual is null) rect["fill"] = new double[4];
        else
        {
            rect["at"] = e["at"] ?? "center";
            var move = e.Numbers("move") ?? [0, 0];
            // Copies are spread by their index: move 10 0 with step 120 0 puts copy 2 at 250 0.
            if (e.Numbers("step") is { } step) move = [move[0] + step[0] * e.Copy, move[1] + step[1] * e.Copy];
            if (move[0] != 0 || move[1] != 0) rect["move"] = move;
            // The usual size cannot be null here, because an element with neither size was caught
            // by the branch before.
            rect["size"] = e["size"] is { } size
                ? Vocabulary.Parts(size).Select(x => x == "*" ? (object?)x : Vocabulary.Number(x)).ToList()
                : new List<object?> { usual!.Value.Width, usual.Value.Height };
        }
        if (e.Numbers("pivot") is { } pivot) rect["pivot"] = pivot;
        if (e.Numbers("scale") is { } scale) rect["scale"] = new[] { scale[0], scale[scale.Length - 1] };
        if (e["turn"] is not null) rect["turn"] = e.Number("turn");
    }

    static void PutExtras(TreeNode node, Element e)
    {
        if (e.Says("clip")) node.Component("RectClip");
        // Images and texts carry their own alpha, and writing it here too would apply it twice.
        // This needs Dress to have run before.
        if (e["alpha"] is not null && !node.Has("Image") && !node.Has("RawImage") && !e.Word.IsText) node.Component("CanvasGroup")["Alpha"] = e.Number("alpha");
        foreach (var axis in Vocabulary.Parts(e["fit"] ?? "")) node.Component("SizeFitter")[axis == "width" ? "FitsWidth" : "FitsHeight"] = true;
        PutPair(node, "Min", e.Numbers("min"));
        PutPair(node, "Preferred", e.Numbers("prefer"));
        PutPair(node, "Share", e.Numbers("share"));
        if (e.Says("free")) node.Component("LayoutItem")["Ignored"] = true;
    }

    static void PutPair(TreeNode node, string what, double[]? pair)
    {
        if (pair is null) return;
        // A negative number leaves its axis out: -1 and 40 for "Min" write only MinHeight 40. The
        // pair must hold two numbers.
        if (pair[0] >= 0) node.Component("LayoutItem")[what + "Width"] = pair[0];
        if (pair[1] >= 0) node.Component("LayoutItem")[what + "Height"] = pair[1];
    }

    /// <param name="inside">The elements of a nested layout: they can get components, and values can name them.</param>
    void PutAdds(TreeNode node, Element e, Scope scope, Scope? inside = null)
    {
        foreach (var adding in e.Adds)
        {
            // For a use the target is sought only among the elements of the nested layout, while
            // values may fall back to the outer scope through Find.
            if (HolderOf(adding, node, inside ?? scope) is not { } holder) continue;
            var component = holder.Component(adding.Component);
            if (_context.FindComponent(adding.Component) is not { } type)
            {
                Say(adding.Place, $"unknown component {adding.Component}");
                continue;
            }
            foreach (var (member, value, place) in adding.Values)
            {
                // Kept for the late step, since by then _file is the top layout again and a nested
                // fault would be reported as its own.
                var file = _file;
                // Holds the member until the late step overwrites it with the converted value.
                component[member] = null;
                _late.Add(() => component[member] = new Values(_context, Find, text => Say(file, place, text)).Of(type, member, value));
            }
        }

        Reference? Find(string element, string? component) => inside?.Find(element, component) ?? scope.Find(element, component);
    }

    /// <summary>An element that is given a component is switched on: a hidden badge would never look at its condition.</summary>
    TreeNode? HolderOf(Adding adding, TreeNode node, Scope scope)
    {
        if (adding.To is null) return node;
        if (!scope.Elements.TryGetValue(adding.To, out var found))
        {
            Say(adding.Place, $"no element \"{adding.To}\" inside");
            return null;
        }
        // Runs after the target's own Bind and so overrides its hidden state; only a sample of
        // "hide" on a sheet with samples keeps it hidden.
        found.Node.Hidden = scope.SampleOf(found.Element) == "hide" && _context.Samples;
        return found.Node;
    }

    object? Asset(string type, string name, Place place)
    {
        var asset = _context.FindAsset(type, name);
        if (asset is null) Say(place, $"no {type} \"{name}\"");
        // A missing asset gives null after the fault is noted, so callers store the member with
        // null and carry on.
        return asset?.Path;
    }

    /// <summary>From the smallest that can be read to the largest.</summary>
    static List<object?> SizesOf(double size, double shrink) => [Math.Max(Math.Floor(size * shrink), Math.Min(size, SMALLEST_TEXT)), size];

    /// <summary>
    /// Single sides only get a capital, "top" becoming "Top"; the point must not be empty, as its
    /// first letter is read.
    /// </summary>
    static string AlignOf(string point) => point switch
    {
        "center" => "Middle",
        "top-left" => "TopLeft",
        "top-right" => "TopRight",
        "bottom-left" => "BottomLeft",
        "bottom-right" => "BottomRight",
        _ => char.ToUpperInvariant(point[0]) + point.Substring(1),
    };

    void Say(Place place, string text) => Say(_file, place, text);

    /// <summary>A nested layout answers for its own faults when it is written itself.</summary>
    void Say(LayoutFile file, Place place, string text)
    {
        if (file == _top) _faults.Add(new Fault(file.File, place.Line, place.Column, text));
    }
}
