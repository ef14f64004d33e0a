/*
 * Tests the binding classes, layout rows and diagnostics that the generator makes from layout XML.
 * Each test hands its layouts to a Build, which runs the generator at once, and then reads the
 * resulting symbols, generated text or problems. Calls to Type or Change run it again on the same
 * state, so assertions refer to the latest run. Hand-written classes are added through Type when
 * the result depends on them.
 */
using System.Linq;
using Microsoft.CodeAnalysis;
using Xunit;

namespace Layouts.Tests;

public class Binding
{
    /// <summary>
    /// Holds one element of many kinds. Text_title stands both in the layout and inside the piece
    /// Reward without clashing, because a piece binds its own names and shows outside only as one
    /// UIBinder.
    /// </summary>
    const string Mail = """
        <layout for="MailUIDialog MailCopyUIDialog" is="dialog" mask-close="no" mask-delay="0.5" close-dies="yes">
          <panel name="Panel_top" as="Canvas" at="top" size="600 80">
            <text name="Text_title" style="title" key="UI_MAIL" />
          </panel>
          <button name="Button_close" style="close" />
          <toggle name="Toggle_new" />
          <input name="Input_name" />
          <scroll name="ScrollView_list"><column name="Content"><image name="num_{1..3}" /></column></scroll>
          <use name="Item" layout="Mail/Cell" />
          <piece name="Reward"><text name="Text_title" /></piece>
        </layout>
        """;

    [Fact]
    public void Gives_each_named_element_a_field_and_each_control_a_handler()
    {
        var build = new Build(("Mail/MailUIDialog", Mail), ("Mail/Cell", """<layout size="80 80" />"""));

        Assert.Empty(build.Problems);
        // The class is called after the last part of the layout's path, not after the names in its
        // "for".
        var members = build.Class("MailUIDialogGen").GetMembers();
        // Fields are sorted by name, not by place in the layout, and lower-cased behind "c_". The
        // range num_{1..3} gives three fields, and the panel's "as" makes its field a Canvas.
        string[] fields =
        [
            "UIBinder _ui_binder", "Button c_button_close", "VerticalLayout c_content", "TextInput c_input_name", "UIBinder c_item", "Image c_num_1", "Image c_num_2", "Image c_num_3",
            "Canvas c_panel_top", "UIBinder c_reward", "ScrollView c_scrollview_list", "Label c_text_title", "Toggle c_toggle_new",
        ];
        Assert.Equal(fields, members.OfType<IFieldSymbol>().Select(x => $"{x.Type.Name} {x.Name}"));
        // Handlers keep the element's own casing. Only controls get one, with the new value as its
        // parameter where there is one.
        string[] handlers = ["_OnClickButton_close()", "_OnChangeInput_name(String)", "_OnChangeScrollView_list(Vector2)", "_OnClickToggle_new(Boolean)"];
        Assert.Equal(handlers, members.OfType<IMethodSymbol>().Where(x => x.IsVirtual).Select(x => $"{x.Name}({string.Join(", ", x.Parameters.Select(p => p.Type.Name))})"));
        Assert.Equal(["Click_Mask_Close", "Mask_Close_Delay", "Close_Go_Die"], members.OfType<IPropertySymbol>().Where(x => x.IsOverride).Select(x => x.Name));
    }

    [Fact]
    public void Lists_the_first_row_of_a_class_first()
    {
        // By name Chest/Copy would come before Chest/Cost, yet Cost must be listed first, as it is
        // the one that Copy is like.
        var build = new Build(
            ("Chest/Cost", """<layout for="CostUITpl"><text name="Text" /></layout>"""),
            ("Chest/Copy", """<layout for="CostUITpl" like="Chest/Cost"><text name="Text" /><image name="More" /></layout>"""),
            ("Main/Scene", """<layout for="Scene" is="scene" preload="yes" />"""));

        Assert.Empty(build.Problems);
        // Only the row lines of the generated source contain a bracket followed by a quote.
        var rows = build.Text("LayoutRows.g.cs").Split('\n').Where(x => x.Contains("(\"")).Select(x => x.Trim());
        Assert.Equal(["""("Scene", "Main/Scene", false),""", """("CostUITpl", "Chest/Cost", true),""", """("CostUITpl", "Chest/Copy", true),"""], rows);
        Assert.Null(build.Class("CopyGen"));
    }

    [Fact]
    public void Writes_only_what_changed()
    {
        // Twenty layouts make the difference clear between writing everything anew and writing one
        // class.
        var build = new Build([.. Enumerable.Range(0, 20).Select(i => ($"Mail/Cell{i}", """<layout><text name="Text" /></layout>"""))]);

        // An unrelated class changes the compilation, but no output may be written for it.
        build.Type("class Typed { }");
        Assert.Equal(0, build.Written);
        // The element turns from text to rich, so its class must be written again; at most one
        // more output may change with it.
        build.Change("Mail/Cell7", """<layout><rich name="Text" /></layout>""");
        Assert.InRange(build.Written, 1, 2);
    }

    [Theory]
    [InlineData(2, "<buton />", "unknown element <buton>; did you mean \"button\"?")]
    [InlineData(2, "<text size=\"a b\" />", "\"size\" takes 2 numbers")]
    [InlineData(2, "<text font-size=\"30\" />", "\"font-size\" belongs in the style sheet")]
    [InlineData(2, "<image sprit=\"x\" />", "<image> has no \"sprit\"")]
    [InlineData(2, "<panel style=\"dialgo\" />", "unknown panel style \"dialgo\"; did you mean \"dialog\"?")]
    [InlineData(3, "<text name=\"Text_a\" />\n<button name=\"text_A\" />", "the name \"text_A\" is bound twice, first in line 2")]
    [InlineData(3, "<image name=\"n_{1..3}\" />\n<image name=\"n_2\" />", "bound twice")]
    [InlineData(2, "<use layout=\"Mail/Gone\" />", "no layout \"Mail/Gone\"")]
    [InlineData(2, "<use layout=\"Mail/Outer\" />", "\"Mail/Outer\" holds this layout itself")]
    [InlineData(2, "<add component=\"Buton\" />", "unknown component Buton")]
    [InlineData(2, "<add component=\"MailUITpl\" />", "MailUITpl is added by the code that asks for it")]
    [InlineData(3, "<panel>\n</image>", "")]
    public void Names_file_and_line_of_a_fault(int line, string contents, string text)
    {
        // Mail/Outer uses Mail/Test, so the case that uses Mail/Outer closes a circle.
        var build = new Build(("Mail/Test", $"<layout>\n{contents}\n</layout>"), ("Mail/Outer", """<layout><use layout="Mail/Test" /></layout>"""));

        // Mail/Outer can bring problems of its own, so the one looked at is picked by path.
        var fault = build.Problems.First(x => x.Location.GetLineSpan().Path.EndsWith("layouts/Mail/Test.xml"));
        // Roslyn counts lines from 0.
        Assert.Equal(line, fault.Location.GetLineSpan().StartLinePosition.Line + 1);
        Assert.Contains(text, fault.GetMessage());
    }

    [Theory]
    [InlineData("<image name=\"Text\" />", "\"Text\" is a Image, but a Label in \"Chest/Cost\"")]
    [InlineData("", "\"Text\" is missing, which \"Chest/Cost\" has")]
    public void Holds_a_copy_to_the_contract(string contents, string text)
    {
        // "like" binds the copy to the names and types of Chest/Cost: a changed type and a missing
        // name each give exactly one problem.
        var build = new Build(("Chest/Cost", """<layout><text name="Text" /></layout>"""), ("Chest/Copy", $"<layout like=\"Chest/Cost\">{contents}</layout>"));

        Assert.Equal(text, Assert.Single(build.Problems).GetMessage());
    }

    /// <summary>Sisters share a binding class, and each opens itself.</summary>
    [Fact]
    public void Gives_each_screen_its_own_instance()
    {
        var build = new Build(("Shop/FundUIDialog", """<layout for="StageFundUIDialog LevelFundUIDialog" is="dialog" />"""));
        build.Type("""
            abstract class FundUIDialog : UIBinderGenerator.FundUIDialogGen;
            partial class StageFundUIDialog : FundUIDialog;
            partial class LevelFundUIDialog : StageFundUIDialog;
            """);

        Assert.Empty(build.Problems);
        // GetMembers leaves out inherited members. LevelFundUIDialog derives from
        // StageFundUIDialog, so this proves that it has an Instance of its own type.
        foreach (var name in new[] { "StageFundUIDialog", "LevelFundUIDialog" })
            Assert.Equal(name, ((IPropertySymbol)Assert.Single(build.Result.GetTypeByMetadataName(name)!.GetMembers("Instance"))).Type.Name);

        // The earlier classes stay in the compilation. This one is not partial, so nothing can be
        // added to it and a problem must say so.
        build.Type("class ChestFundUIDialog : FundUIDialog;");
        Assert.Contains(build.Problems, x => x.GetMessage() == "ChestFundUIDialog must be partial: its Instance is written for it");
    }

    [Fact]
    public void Gives_a_nested_piece_the_class_that_is_called_like_its_layout()
    {
        // WideCostUITpl has no class of its own name but is like CostUITpl, so its pieces take
        // that class.
        var build = new Build(
            ("Chest/CostUITpl", """<layout><text name="Text" /></layout>"""),
            ("Chest/WideCostUITpl", """<layout like="Chest/CostUITpl"><text name="Text" /></layout>"""),
            ("Chest/ShapeUITpl", "<layout />"),
            ("Chest/Panel", """<layout><use name="Price" layout="Chest/CostUITpl" /><use name="Wide_{1..2}" layout="Chest/WideCostUITpl" /><use name="Shape" layout="Chest/ShapeUITpl" /></layout>"""));
        // ShapeUITpl is abstract and therefore gets no typed property in the panel.
        build.Type("class CostUITpl : UIBinderGenerator.CostUITplGen;\nabstract class ShapeUITpl : UIBinderGenerator.ShapeUITplGen;");

        Assert.Empty(build.Problems);
        Assert.Equal(["CostUITpl t_price", "CostUITpl t_wide_1", "CostUITpl t_wide_2"], build.Class("PanelGen").GetMembers().OfType<IPropertySymbol>().Select(x => $"{x.Type.Name} {x.Name}"));
    }

    [Fact]
    public void Misses_the_layout_of_a_dialog()
    {
        var build = new Build(("Mail/MailUIDialog", """<layout for="MailUIDialog" is="dialog" />"""));
        // LetterUIDialog inherits a dialog that has a layout, but no layout names it in "for". It
        // stands in the second line of this source, which Roslyn counts as 1.
        build.Type("partial class MailUIDialog : UIBinderGenerator.MailUIDialogGen;\npartial class LetterUIDialog : MailUIDialog;");

        var fault = Assert.Single(build.Problems);
        Assert.Equal(("no layout is for LetterUIDialog", 1), (fault.GetMessage(), fault.Location.GetLineSpan().StartLinePosition.Line));
    }
}
