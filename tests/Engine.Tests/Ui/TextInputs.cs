/*
 * Drives a text field through a headless app the way a user would, by typed text, keys, taps and
 * mouse moves. The constructor builds a page with a 300 by 40 field, a 280 wide output label and a
 * hint, and records both events in one list. Tests queue input, step the app so that the field
 * takes it in, then compare its text, labels or events. Input before the tap that selects the
 * field is lost, so that order matters.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine.Headless;
using Xunit;

namespace Engine.Tests.Ui;

public sealed class TextInputTests : IDisposable
{
    readonly HeadlessApp app = new();
    readonly TextInput field;
    /// <summary>
    /// Holds both events in the order they came; what Ended reports is marked with "end ".
    /// </summary>
    readonly List<string> heard = [];

    public TextInputTests()
    {
        var page = Stage.Page(1);
        field = Stage.Put<Image>(page, "field", 0, 0, 300, 40).GameObject.Add<TextInput>();
        field.Output = Stage.Put<Label>(field, "output", 10, 0, 280, 40);
        field.Placeholder = Stage.Put<Label>(field, "hint", 10, 0, 280, 40);
        field.Placeholder.Text = "Name";
        field.Changed += x => heard.Add(x);
        field.Ended += x => heard.Add($"end {x}");
        app.Step();
    }

    public void Dispose() => app.Dispose();

    /// <summary>
    /// Text and keys share one step, with the text taken first: "e" with Enter is heard as "Anne"
    /// and then "end Anne".
    /// </summary>
    void Enter(string text, params Key[] keys)
    {
        app.Type(text);
        foreach (var key in keys) app.Press(key);
        app.Step();
    }

    [Fact]
    public void It_takes_what_is_typed_while_selected()
    {
        Enter("lost");
        app.Tap(field.GameObject);
        Assert.True(field.Placeholder!.Enabled);
        Enter("Ann");
        Assert.Equal(("Ann", "Ann", false), (field.Text, field.Output!.Text, field.Placeholder.Enabled));
        Enter("e", Key.Enter);
        Assert.Equal("Ann, Anne, end Anne", string.Join(", ", heard));
        Assert.Null(UiTouch.Selected);
        Enter("lost");
        app.Tap(field.GameObject);
        // The point lies outside the field, so this press deselects it. Skipping "Ann" and "Anne"
        // leaves two endings, which proves that the second "lost" changed nothing.
        app.Press(new Vector2(500, 900));
        app.Step();
        Assert.Equal(["end Anne", "end Anne"], heard.Skip(2));
    }

    /// <summary>
    /// A modifier is written anew before each key it is meant for. In "Left Shift End Shift Left
    /// Delete" the caret goes to 2, the selection grows over "e" and shrinks to nothing, so Delete
    /// takes the "e" after the caret and leaves "on".
    /// </summary>
    [Theory]
    [InlineData("ab", "Left Backspace", "b")]
    [InlineData("ab", "Home Delete", "b")]
    [InlineData("a👍🏽", "Backspace", "a")] // a picture of four characters
    [InlineData("xe\u0301", "Backspace", "x")] // a letter with its accent
    [InlineData("e\u0301x", "Home Right Backspace", "x")]
    [InlineData("one two three", "Control Left Control Backspace", "one three")]
    [InlineData("one two three", "Control Left Control Left Control Delete", "one three")]
    [InlineData("one two", "Shift Left Shift Left Shift Left Cut Home Paste", "twoone ")]
    [InlineData("one", "SelectAll Copy Right Paste", "oneone")]
    [InlineData("one", "SelectAll Left Delete", "ne")]
    [InlineData("one", "Shift Home Delete", "")]
    [InlineData("one", "Left Shift End Shift Left Delete", "on")]
    public void Keys_edit(string text, string keys, string expected)
    {
        app.Tap(field.GameObject);
        Enter(text);
        foreach (var key in keys.Split(' ')) app.Press(Enum.Parse<Key>(key));
        app.Step();
        Assert.Equal(expected, field.Text);
    }

    [Fact]
    public void It_takes_only_what_is_allowed()
    {
        app.Tap(field.GameObject);
        field.Limit = 5;
        // Line break and tab are dropped without counting towards the limit, so five letters still
        // fit.
        Enter("ab\ncd\tefg");
        Assert.Equal("abcde", field.Text);
        field.Text = "";
        // The picture takes two characters and only one is left, so it is refused whole, not cut
        // in half.
        Enter("abcd👍");
        Assert.Equal("abcd", field.Text);
        (field.Text, field.DigitsOnly) = ("", true);
        // The last character is a digit in Unicode but not one of 0 to 9, so it is refused too.
        Enter("1a-2٣");
        Assert.Equal("12", field.Text);
        (field.Text, field.DigitsOnly) = ("", false);
        field.Filter = (text, typed) => typed == 'x' ? '\0' : char.ToUpperInvariant(typed);
        Enter("axb");
        Assert.Equal("AB", field.Text);
        // A filter may set the text itself. The character it was asked about is then dropped, and
        // "d" goes on behind "new".
        field.Filter = (text, typed) =>
        {
            if (typed != '!') return typed;
            field.Text = "new";
            return typed;
        };
        Enter("c!d");
        Assert.Equal("newd", field.Text);
    }

    [Fact]
    public void What_is_being_composed_shows_and_is_not_yet_text()
    {
        app.Tap(field.GameObject);
        Enter("ab", Key.Left);
        app.Platform.Next.Composing = "ni";
        // While something is composed, Backspace must not reach the text, or the "a" before the
        // caret would go.
        app.Press(Key.Backspace);
        app.Step();
        Assert.Equal(("ab", "anib"), (field.Text, field.Output!.Text));
        app.Platform.Next.Composing = "";
        // Enter comes with the composed result and only confirms it, so the field stays selected.
        Enter("你", Key.Enter);
        Assert.Equal(("a你b", "a你b"), (field.Text, field.Output.Text));
        Assert.NotNull(UiTouch.Selected);
    }

    /// <summary>
    /// Screen point at the left edge of a character: world x counts from the middle of the 720 wide
    /// screen, hence 360, and 20 is half the field's height.
    /// </summary>
    Vector2 At(int index)
    {
        var boxes = new List<Rect>();
        field.Output!.Boxes(index, 1, boxes);
        return new Vector2(field.Output.RectTransform.ToWorld(new Vector3(boxes[0].X, boxes[0].Center.Y, 0)).X + 360, 20);
    }

    [Fact]
    public void The_mouse_sets_the_caret_and_selects()
    {
        field.Text = "one two";
        app.Step();
        app.Press(At(4) + new Vector2(1, 0));
        app.Step(0.5f);
        Enter("X");
        Assert.Equal("one Xtwo", field.Text);
        // The button is still down, so the move selects from the caret at 5 up to 7, and "-"
        // replaces "tw".
        app.Move(At(7) + new Vector2(1, 0));
        app.Step();
        Enter("-");
        Assert.Equal("one X-o", field.Text);
        app.Release();
        // The pause keeps the earlier press apart from the double click below, which selects the
        // word "one".
        app.Step(1);
        for (var i = 0; i < 2; i++)
        {
            app.Press(At(1));
            app.Step();
            app.Release();
            app.Step();
        }
        Enter("1");
        Assert.Equal("1 X-o", field.Text);
    }

    [Fact]
    public void Long_texts_scroll_with_the_caret()
    {
        var home = field.Output!.RectTransform.AnchoredPosition;
        app.Tap(field.GameObject);
        Enter(string.Concat(Enumerable.Repeat("long words ", 10)));
        // What exceeds the label's width of 280 is how far it must shift left for the caret at the
        // end to show.
        var right = field.Output.PreferredWidth - 280;
        Assert.Equal(home.X - right, field.Output.RectTransform.AnchoredPosition.X, 2f);
        Assert.NotNull(field.Get<RectClip>());
        Enter("", Key.Home);
        Assert.Equal(home, field.Output.RectTransform.AnchoredPosition);
    }

    [Fact]
    public void Several_lines_are_walked_up_and_down()
    {
        field.MultiLine = true;
        field.RectTransform.Height = field.Output!.RectTransform.Height = 300;
        app.Tap(field.GameObject);
        Enter("abc\n\nabc");
        // Two steps up cross the empty line to the first. From there each digit marks the line the
        // caret reached, and Enter adds a line instead of ending the input.
        Enter("", Key.Up, Key.Up, Key.Home);
        Enter("1", Key.Down);
        Enter("2", Key.Down, Key.End);
        Enter("3", Key.Enter);
        Enter("4");
        Assert.Equal("1abc\n2\nabc3\n4", field.Text);
    }
}
