/*
 * Tests how layout XML is packed into a JSON tree of elements, rects and components. Write wraps a
 * fragment in a layout and gives the tree with its faults; Packed also demands that there are none
 * and parses the JSON. Lookups of layouts, assets, components and texts are answered by a small
 * context, so expected values follow from its rules. Same compares the JSON pieces.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.Json.Nodes;
using Engine;
using Xunit;

namespace Layouts.Tests;

/// <summary>Carries what added components can be told.</summary>
public class Tips : Component
{
    /// <summary>
    /// The stored members cover a number, an enum array, a reference to an element, an asset and a
    /// list of objects, each of which is written differently.
    /// </summary>
    [Stored] public float Pause;
    [Stored] public Align[] Sides = [];
    [Stored] public Label? Target;
    [Stored] public Sprite? Icon;
    [Stored] public List<Tip> Lines = [];

    public class Tip
    {
        public string Key = "";
        public int Seconds;
    }
}

public class Packing
{
    const string Cell = """
        <layout size="80 40">
          <image name="Icon" sprite="mark/lock" />
          <text name="Text_name" key="UI_NAME" sample="Rowan" />
        </layout>
        """;

    /// <summary>
    /// Sprites whose name starts with "no" are missing; others are 32 by 16, and only panel/pill
    /// comes out as sliced. Texts exist if they start with "UI_". xUnit makes a new instance for
    /// each test, so a changed context does not reach the next one.
    /// </summary>
    readonly TreeContext _context = new(StyleSheet.Read("styles.xml", """<styles><panel name="pill" sprite="panel/pill" at="top" size="100 52" /><text font-size="20" /></styles>"""))
    {
        ReadLayout = name => name == "Common/Cell" ? ("/layouts/Common/Cell.xml", Cell) : null,
        FindAsset = (type, name) => type != "Sprite" ? new PackedAsset(name) : name.StartsWith("no", StringComparison.Ordinal) ? null : new PackedAsset("atlas#" + name, 32, 16, name == "panel/pill"),
        FindComponent = name => name == "Tips" ? typeof(Tips) : typeof(Component).Assembly.GetType("Engine." + name),
        HasText = key => key.StartsWith("UI_", StringComparison.Ordinal),
    };

    Tree Write(string contents) => TreeWriter.Write("/layouts/Main/Page.xml", $"<layout>\n{contents}\n</layout>", _context);

    JsonNode Packed(string contents)
    {
        var tree = Write(contents);
        Assert.Empty(tree.Faults);
        return JsonNode.Parse(tree.Json)!;
    }

    /// <summary>
    /// Parsing the expected text drops its line breaks and indents, but the order of properties
    /// still matters.
    /// </summary>
    static void Same(string expected, JsonNode? actual) => Assert.Equal(JsonNode.Parse(expected)!.ToJsonString(), actual?.ToJsonString());

    [Fact]
    public void Places_and_dresses_elements_by_style_and_own_words()
    {
        // The first panel takes place and size from its style and adds its own move. In the
        // second, "fill" replaces both, even though it stands before the style. The image has no
        // size and takes the sprite's 32 by 16. Elements without a name are called after their
        // tag, the second one with a 2.
        var page = Packed("""<panel style="pill" move="0 8"><image sprite="mark/lock" from="right" amount="0.5" hidden="yes" /></panel><panel fill="1 2 3 4" style="pill" />""");

        Same("""
            [{"name":"panel","rect":{"at":"top","move":[0,8],"size":[100,52]},"components":{"Image":{"Sprite":"atlas#panel/pill","Mode":"Sliced"}},"children":[
              {"name":"image","hidden":true,"rect":{"at":"center","size":[32,16]},"components":{"Image":{"Sprite":"atlas#mark/lock","Mode":"Filled","Fill":"Horizontal","FillReversed":true,"FillAmount":0.5}}}]},
             {"name":"panel2","rect":{"fill":[1,2,3,4]},"components":{"Image":{"Sprite":"atlas#panel/pill","Mode":"Sliced"}}}]
            """, page["children"]);
    }

    [Fact]
    public void Counts_ranges_through_with_all_that_stands_inside()
    {
        var page = Packed("""<panel id="box"><image name="slot_{08..10}" at="left" size="20 20" step="24 0"><text name="Text_{#}" raw="{#}" /></image></panel>""");

        // The range keeps its leading zero, and {#} repeats the number inside. Ordinal order puts
        // capitals first. The panel has only an id, so it appears in paths but is not bound.
        Assert.Equal(["Text_08", "Text_09", "Text_10", "slot_08", "slot_09", "slot_10"], page["components"]!["UIBinder"]!["item_map"]!.AsObject().Select(x => x.Key).Order(StringComparer.Ordinal));
        Assert.Equal("box/slot_10/Text_10:Label", (string?)page["components"]!["UIBinder"]!["item_map"]!["Text_10"]);
        // The third copy is moved by two steps: 2 * 24 = 48.
        Same("[48,0]", page["children"]![0]!["children"]![2]!["rect"]!["move"]);
        Assert.Equal("10", (string?)page["children"]![0]!["children"]![2]!["children"]![0]!["components"]!["Label"]!["Text"]);
    }

    [Fact]
    public void Writes_nested_layouts_out_with_a_binder_of_their_own()
    {
        var tree = Write("""<use name="Hero" layout="Common/Cell" at="left" set="Icon: mark/star; Text_name: UI_HERO" />""");
        var page = JsonNode.Parse(tree.Json)!;
        var cell = page["children"]![0]!;

        Assert.Equal(["Common/Cell"], tree.Layouts);
        // The page binds only the nested layout itself; Icon and Text_name belong to the cell's
        // binder.
        Same("""{"Hero":"Hero:UIBinder"}""", page["components"]!["UIBinder"]!["item_map"]);
        Same("""{"Icon":"Icon:Image","Text_name":"Text_name:Label"}""", cell["components"]!["UIBinder"]!["item_map"]);
        // The place comes from the use element and the size from the nested layout.
        Same("""{"at":"left","size":[80,40]}""", cell["rect"]);
        Assert.Equal("atlas#mark/star", (string?)cell["children"]![0]!["components"]!["Image"]!["Sprite"]);
        Assert.Equal("UI_HERO", (string?)cell["children"]![1]!["components"]!["Label"]!["Text"]);
    }

    [Fact]
    public void Translates_keys_only_and_packs_no_samples()
    {
        // A key is translated, a raw text is listed in both lists, and a rich text goes to a list
        // of its own. The sample of c must not reach the JSON.
        const string texts = """<text id="a" key="UI_A" /><text id="b" raw="+" /><rich id="c" sample="1,204" /><list cell="Common/Cell" sample="3" />""";
        var binder = Packed(texts)["components"]!["UIBinder"]!;
        Same("""["a:Label","b:Label"]""", binder["default_text_list"]);
        Same("""["b:Label"]""", binder["do_not_translate_text_list"]);
        Same("""["c:RichLabel"]""", binder["do_not_translate_sdf_text_list"]);
        Assert.DoesNotContain("1,204", Write(texts).Json);

        // With samples on, the same source shows the text of c and fills the list with three
        // cells.
        _context.Samples = true;
        var shown = Packed(texts);
        Assert.Equal("1,204", (string?)shown["children"]![2]!["components"]!["RichLabel"]!["Text"]);
        Assert.Equal(3, shown["children"]![3]!["children"]![0]!["children"]!.AsArray().Count);
    }

    [Fact]
    public void Puts_components_on_a_nested_layout_and_on_its_elements()
    {
        // Without "to", the component lands on the cell's root, and Target is found among the
        // cell's own elements. The word "hide" in "set" writes no hidden flag on Icon.
        var cell = Packed("""
            <use layout="Common/Cell" set="Icon: hide">
              <add component="Tips" Target="Text_name" />
              <add to="Icon" component="Tips" Sides="Left Top" />
            </use>
            """)["children"]![0]!;

        Same("""{"Target":"Text_name:Label"}""", cell["components"]!["Tips"]);
        Same("""{"Sides":["Left","Top"]}""", cell["children"]![0]!["components"]!["Tips"]);
        Assert.Null(cell["children"]![0]!["hidden"]);
    }

    [Fact]
    public void Gives_added_components_values_of_their_members_types()
    {
        var page = Packed("""
            <panel id="box">
              <add component="Tips" Pause="2.5" Sides="Left Top" Target="Text_tip" Icon="mark/lock"><Lines><line Key="12" Seconds="3" /></Lines></add>
            </panel>
            <text name="Text_tip" />
            """);

        // The type of the member decides: Key "12" stays a string while Seconds becomes a number.
        // Target names an element that comes later and outside the box, so its path climbs one
        // level.
        Same("""{"Pause":2.5,"Sides":["Left","Top"],"Target":"../Text_tip:Label","Icon":"atlas#mark/lock","Lines":[{"Key":"12","Seconds":3}]}""", page["children"]![0]!["components"]!["Tips"]);
    }

    [Theory]
    [InlineData("<image sprite=\"nothing\" />", "no picture \"nothing\"")]
    [InlineData("<text key=\"GONE\" />", "no text \"GONE\"")]
    [InlineData("<panel><add component=\"Tips\" Paus=\"1\" /></panel>", "Tips has no \"Paus\"; did you mean \"Pause\"?")]
    [InlineData("<panel><add component=\"Tips\" Pause=\"soon\" /></panel>", "no Single \"soon\"")]
    [InlineData("<panel><add component=\"Tips\" Target=\"Text_gone\" /></panel>", "no Label \"Text_gone\"")]
    [InlineData("<panel><add to=\"dot\" component=\"Tips\" /></panel>", "no element \"dot\" inside")]
    [InlineData("<panel id=\"a\" /><panel id=\"a\" />", "a neighbour is already called \"a\"")]
    public void Names_the_line_of_what_it_cannot_pack(string contents, string text)
    {
        // Exactly one fault may come of each case, so a mistake must not cause others after it.
        var fault = Assert.Single(Write(contents).Faults);
        Assert.Equal(("/layouts/Main/Page.xml", 2, text), (fault.File, fault.Line, fault.Text));
    }
}
