/*
 * Builds C# source text for one parsed layout; nothing here compiles it or saves it. Write appends
 * in the order of the finished class: fields, settings for a dialog, OnAwake, then handlers.
 * WiringOf decides for both WriteAwake and WriteHandler whether an element reacts to input, so a
 * subscription and its handler appear together. The two methods share no table of names: each
 * spells out the _OnClick or _OnChange prefix itself, and these must match for the written class
 * to compile.
 */
using System;
using System.Collections.Generic;
using System.Text;

namespace Layouts;

/// <summary>Writes the binding class of a layout: a field for each named element, a virtual handler for each that can be used.</summary>
public static class BindingClass
{
    /// <summary>The buttons that close their dialog, unless its class says otherwise. The key Escape looks for the same.</summary>
    static readonly HashSet<string> Closers = new(["button_close", "btn_close", "botton_close", "close_btn", "button_back"], StringComparer.OrdinalIgnoreCase);

    public static string Write(LayoutFile layout)
    {
        var text = new StringBuilder();
        text.Append("// Made from ").Append(layout.Name).Append(".xml\n#nullable enable\nusing Corvel;\nusing Engine;\n\nnamespace UIBinderGenerator;\n\n");
        text.Append("public partial class ").Append(layout.ShortName).Append("Gen : ").Append(BaseOf(layout.Kind)).Append("\n{\n");
        text.Append("    public UIBinder _ui_binder = null!;\n");
        foreach (var e in layout.Bound) text.Append("    public ").Append(e.Type).Append(' ').Append(Field(e)).Append(" = null!;\n");
        if (layout.Kind == "dialog") WriteSettings(text, layout.Root);
        WriteAwake(text, layout);
        foreach (var e in layout.Bound) WriteHandler(text, e, layout.Kind == "dialog");
        return text.Append("}\n").ToString();
    }

    static string BaseOf(string kind) => kind switch { "dialog" => "UIDialog", "scene" => "UIScene", _ => "UITemplate" };

    /// <summary>
    /// Lower-cases the name for the field only; lookup and handler keep its spelling, so Btn_Buy
    /// becomes c_btn_buy but _OnClickBtn_Buy. Names differing only in case would collide here.
    /// </summary>
    static string Field(Element e) => "c_" + e.Name!.ToLowerInvariant();

    /// <summary>
    /// An element with an "as" attribute still gets its field, but neither subscription nor
    /// handler.
    /// </summary>
    static Wiring WiringOf(Element e) => e["as"] is null ? e.Word.Wiring : Wiring.None;

    static void WriteSettings(StringBuilder text, Element header)
    {
        if (!header.Says("mask-close", true)) text.Append("\n    public override bool Click_Mask_Close => false;\n");
        // The attribute's text goes in unparsed with an f behind it, so 0.5 becomes the literal
        // 0.5f.
        if (header["mask-delay"] is { } delay) text.Append("\n    public override float Mask_Close_Delay => ").Append(delay).Append("f;\n");
        if (header.Says("close-dies")) text.Append("\n    public override bool Close_Go_Die => true;\n");
    }

    static void WriteAwake(StringBuilder text, LayoutFile layout)
    {
        text.Append("\n    protected override void OnAwake()\n    {\n        base.OnAwake();\n        _ui_binder = Get<UIBinder>()!;\n");
        foreach (var e in layout.Bound)
            text.Append("        ").Append(Field(e)).Append(" = _ui_binder.GetUIComponent<").Append(e.Type).Append(">(\"").Append(e.Name).Append("\", true)!;\n");
        // A second pass, so that all fields are filled before the first event is subscribed.
        foreach (var e in layout.Bound)
        {
            var wire = WiringOf(e) switch
            {
                Wiring.Button => ".Clicked += _OnClick",
                Wiring.Toggle => ".Changed += _OnClick",
                Wiring.Scroll => ".Changed += _OnChange",
                Wiring.Input => ".Ended += _OnChange",
                _ => null,
            };
            if (wire is not null) text.Append("        ").Append(Field(e)).Append(wire).Append(e.Name).Append(";\n");
        }
        text.Append("    }\n");
    }

    static void WriteHandler(StringBuilder text, Element e, bool ofDialog)
    {
        // The first matching arm wins, so the closing buttons must stand before the general one.
        // In a scene or template btn_close only plays its click.
        var (before, after) = WiringOf(e) switch
        {
            Wiring.Button when ofDialog && Closers.Contains(e.Name!) => ("_OnClick", "()\n    {\n        PlayClick();\n        CloseDialog();\n    }"),
            Wiring.Button => ("_OnClick", "() => PlayClick();"),
            Wiring.Toggle => ("_OnClick", "(bool state) => PlayClick();"),
            Wiring.Scroll => ("_OnChange", "(System.Numerics.Vector2 vec_scale) { }"),
            Wiring.Input => ("_OnChange", "(string value) { }"),
            _ => ("", ""),
        };
        if (before != "") text.Append("\n    protected virtual void ").Append(before).Append(e.Name).Append(after).Append('\n');
    }
}
