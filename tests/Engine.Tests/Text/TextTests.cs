/*
 * Checks how labels measure, wrap, order and draw their text, with the font bytes that Stage
 * reads. Make builds a label, Box asks it for the rectangle of a range of characters, and Draw
 * collects its vertices in a new mesh. A drawn letter is four vertices, which is why tests
 * multiply by 4 or cut the list at such places. Two tests put their own delegate into the static
 * Log.Written to see what is reported.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine.Headless;
using Engine.Platform;
using SkiaSharp;
using Xunit;

namespace Engine.Tests.Text;

public sealed class TextTests : IDisposable
{
    readonly HeadlessApp app = new();
    readonly Font font = new("extrabold", Stage.File800);

    public void Dispose() => app.Dispose();

    [Fact]
    public void TagsCountOnlyWhereTheyAreFollowed()
    {
        var typed = Make<Label>("a<b>b</b>");
        var rich = Make<RichLabel>("a<b>b</b>");
        // A Label counts all nine typed characters, a RichLabel only the a and the b.
        Assert.Equal((9, 2), (typed.Length, rich.Length));
        // The second letter starts where the first one ends, so the tag between them takes no
        // room.
        Assert.Equal(Box(rich, 0, 1).Right, Box(rich, 1, 1).X, 3);
        Assert.True(Box(rich, 1, 1).Width > 5);
    }

    /// <summary>
    /// A pair is followed even where it crosses another, as with color and size. A tag without a
    /// partner, with an unknown name or with an unreadable value stays in the text, and br becomes
    /// a line feed.
    /// </summary>
    [Theory]
    [InlineData("<b>a</b> <i>b</i><br>c", "a b\nc")]
    [InlineData("<color=#FF0000>a<size=40>b</color>c</size>", "abc")]
    [InlineData("<b>a", "<b>a")]
    [InlineData("a</b> 1 < 2 <", "a</b> 1 < 2 <")]
    [InlineData("<who>a</who><color=nothing>b</color>", "<who>a</who><color=nothing>b</color>")]
    [InlineData("<u color=red>a</u><s>b</s>", "ab")]
    public void TagsWithoutMeaningOrPartnerShowAsTyped(string marked, string shown)
    {
        var rich = Make<RichLabel>(marked);
        Assert.Equal(shown.Length, rich.Length);
        Assert.Equal(Markup.Read(marked, new TextStyle(20), []).ToString(), shown);
    }

    [Fact]
    public void EscapedNamesStandInMarkupAsTyped()
    {
        // The name holds a closing tag of the same kind as the pair around it; unescaped, it would
        // end the outer bold early and lose characters from the count of 12.
        const string name = "<b>Bo</b> <3";
        var rich = Make<RichLabel>($"<b>{Markup.Escape(name)}</b>", 500);
        Assert.Equal(name.Length, rich.Length);
        Assert.Equal(name, Markup.Read(rich.Text, new TextStyle(20), []).ToString());
    }

    /// <summary>
    /// A bar marks each drop to a lower line. The no-break space holds its neighbours together, the
    /// Japanese full stop may not begin a line and so takes the letter before it along, and a word
    /// wider than the box is cut inside. The count is checked too, since an empty line leaves no
    /// bar: a, nothing, b is three lines with one bar.
    /// </summary>
    [Theory]
    [InlineData("one two three", "one |two |three", 3)]
    [InlineData("a\u00A0b cd efg", "a\u00A0b cd |efg", 2)]
    [InlineData("a\n\nb", "a|b", 3)]
    [InlineData("勇者は草原", "勇者は|草原", 2)]
    [InlineData("勇者は。原", "勇者|は。原", 2)]
    [InlineData("Incomprehensible", "Incom|prehe|nsible", 3)]
    public void LinesBreakWhereTheyMay(string text, string lines, int count)
    {
        var label = Make<Label>(text, 80, 300);
        label.FontSize = 25;
        var found = "";
        // Comparing with NaN is false, so the first letter gets no bar. Y grows upwards, so a
        // smaller Y means a lower line.
        var y = float.NaN;
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == '\n') continue;
            var box = Box(label, i, 1);
            found += (box.Y < y ? "|" : "") + text[i];
            y = box.Y;
        }
        Assert.Equal((lines, count), (found, label.LineCount));
    }

    [Fact]
    public void SizesHoldRightAfterTheTextWasSet()
    {
        var label = Make<Label>("Größe 1,204");
        // A box of exactly the preferred width must still hold the text on one line, without loss
        // to rounding.
        label.RectTransform.Width = label.PreferredWidth;
        Assert.Equal(1, label.LineCount);
        var one = label.PreferredHeight;
        // No step runs between setting the text and asking for sizes, so the label has to measure
        // anew on demand. The width stays as it was, and the longer text wraps to two lines.
        label.Text = "Größe  1,204";
        Assert.True(label.PreferredWidth > label.RectTransform.Width, "a second space takes room");
        Assert.Equal(2 * one, label.PreferredHeight, 3);
        // Measures against the given width instead of the label's own, so the text fits on one
        // line again.
        Assert.Equal(one, label.Measure(1000).Y, 3);
    }

    [Fact]
    public void NeighboursInALayoutFollowEveryNewText()
    {
        var column = new GameObject("column", ui: true);
        var group = column.Add<VerticalLayout>();
        (group.SetsHeight, column.Add<SizeFitter>().FitsHeight) = (true, true);
        var label = Make<Label>("one", 100);
        label.RectTransform.SetParent(column.Transform);
        app.Step();
        var line = label.PreferredHeight;
        // Line counts go down as well as up, so a column that only grows would fail. One step has
        // to carry the new height from label to column.
        foreach (var (text, lines) in new[] { ("two", 1), ("two lines", 2), ("one", 1), ("a\nb\nc", 3), ("a\nb", 2) })
        {
            label.Text = text;
            app.Step();
            Assert.Equal(lines * line, ((RectTransform)column.Transform).Height, 2);
        }
    }

    [Fact]
    public void ATypewriterMovesNothing()
    {
        var label = Make<Label>("Hello");
        label.Align = Align.Middle;
        var all = Draw(label).ToArray();
        label.Shown = 3;
        var some = Draw(label);
        Assert.Equal(5 * 4, all.Length);
        // Three letters are 12 vertices. They must equal the start of the full text, so a centred
        // line keeps its place while letters are still hidden.
        Assert.Equal(all[..12], some);
    }

    [Fact]
    public void OutlinesLieBelowAllLetters()
    {
        var label = Make<Label>("ab");
        var plain = Draw(label).Select(x => x.Rgba).ToArray();
        label.Outline = (new Color(1, 0, 0), 5);
        var colors = Draw(label).Select(x => x.Rgba).ToArray();
        // Later vertices cover earlier ones. Two letters give 8 outline vertices first, then the 8
        // of the letters with their colours unchanged.
        Assert.Equal([.. Enumerable.Repeat(new Color(1, 0, 0).Packed, 8), .. plain], colors);
    }

    [Fact]
    public void AutoSizeShrinksToTheBox()
    {
        var label = Make<Label>("The quick brown fox jumps over the lazy dog", 150, 60);
        label.AutoSize = (8, 40);
        var corners = Draw(label);
        Assert.True(label.LineCount > 1);
        // The box of 150 x 60 reaches 75 and 30 from its centre; 3 more are allowed for the edges
        // of the letters.
        Assert.All(corners, x => Assert.True(Math.Abs(x.Position.X) < 78 && Math.Abs(x.Position.Y) < 33, $"{x.Position}"));
        label.Text = "Fox";
        Assert.True(Draw(label).Max(x => x.Position.Y) > 12, "grows again");
    }

    [Fact]
    public void AMissingLetterIsABoxAndLoggedOnce()
    {
        List<string> lines = [];
        Log.Written = (text, _, _) => lines.Add(text);
        var label = Make<Label>("\U000F1234 \U000F1234");
        Make<Label>("\U000F1234");
        // Two missing letters give 8 vertices, the space between them none.
        Assert.Equal(8, Draw(label).Count);
        // The same letter occurs three times in two labels, yet there is one line in the log.
        Assert.Contains("U+F1234", Assert.Single(lines));
    }

    [Fact]
    public void WideMarksShowOnEverySystem()
    {
        List<string> lines = [];
        Log.Written = (text, _, _) => lines.Add(text);
        Assert.Equal(12, Draw(Make<Label>("【a】")).Count);
        Assert.Empty(lines);
    }

    /// <summary>As on a system without fonts, and in place of a font file that is damaged.</summary>
    [Fact]
    public void AFontWithoutLettersHasNoWidthAndFailsNowhere()
    {
        var face = FontFace.From(SKTypeface.Empty)!;
        Assert.False(face.Find('a', out _, out _) || face.HasColors);
        Assert.Equal(0, face.Kern('a', 'b'));
        Assert.All(face.Shape("שלום").Places, x => Assert.Equal(0, x.XAdvance));
    }

    [Fact]
    public void HebrewRunsFromTheRight()
    {
        // The line begins with Latin, so it runs from the left: ab, then the Hebrew word at 11,
        // the number, and the Hebrew word at 3 furthest right. Digits keep their own order from
        // the left.
        var label = Make<Label>("ab שלום 12 עולם");
        Assert.True(Box(label, 3, 1).X > Box(label, 4, 1).X, "letters");
        Assert.True(Box(label, 3, 4).X > Box(label, 11, 4).X, "words");
        Assert.True(Box(label, 8, 1).X < Box(label, 9, 1).X, "digits");
        Assert.True(Box(label, 0, 1).X < Box(label, 11, 4).X, "the line");
    }

    [Fact]
    public void LettersAreDrawnForTheWindowsScale()
    {
        var label = Make<Label>("W");
        var before = Draw(label);
        // Clears what is pending, so that only the change of window size can cause new letters.
        label.Stale = Stale.None;
        app.Platform.Pixels = (1440, 2880);
        app.Step();
        var after = Draw(label);
        Assert.Equal(before[2].Position.X, after[2].Position.X, 1.5f);
        // The window has twice the pixels, so the letter spans twice as much of its texture while
        // its corners stay nearly in place.
        Assert.Equal(2, (after[2].Uv.X - after[0].Uv.X) / (before[2].Uv.X - before[0].Uv.X), 0.2f);
    }

    [Fact]
    public void ACountingLabelAllocatesNothing()
    {
        var label = Make<Label>("0000");
        string[] numbers = ["1234", "5678", "9012"];
        MeshBuilder mesh = new();
        // The strings and the mesh are made beforehand, so the 30 rounds measure only setting the
        // text and drawing.
        Assert.Equal(0, Allocated.By(() =>
        {
            for (var i = 0; i < 30; i++)
            {
                label.Text = numbers[i % 3];
                mesh.Clear();
                label.Draw(mesh);
            }
        }));
    }

    [Fact]
    public void FontsAndLooksAreReadFromTheirFiles()
    {
        var look = TextLook.FromJson("""{ "outline": { "color": "#3A2044" }, "shadow": { "color": "#000", "offset": [0, -0.08] } }""");
        // The one lookup serves both names in the file, the look and the font.
        var read = Font.FromJson("""{ "file": "fonts/a.ttf", "look": "title" }""", x => x == "title" ? look : x == "fonts/a.ttf" ? Font.FromFile(Stage.File800) : null);
        Assert.Same(look, read!.Look);
        // The shadow names no width, so 0.2 is the default; the second offset is the vertical one.
        Assert.Equal((0.2f, -0.08f), (look.Shadow!.Value.Width, look.Shadow.Value.MoveY));
        Assert.Null(Font.FromFile([1, 2, 3]));
        Assert.Null(Font.FromJson("""{ "file": "gone.ttf" }""", _ => null));
    }

    T Make<T>(string text, float width = 300, float height = 100) where T : TextGraphic
    {
        var label = new GameObject("text", ui: true).Add<T>();
        (label.RectTransform.Width, label.RectTransform.Height) = (width, height);
        (label.Font, label.Text) = (font, text);
        return label;
    }

    /// <summary>
    /// Fails unless the range comes out as exactly one rectangle, so callers pick ranges that do
    /// not break across lines.
    /// </summary>
    static Rect Box(TextGraphic text, int first, int count)
    {
        List<Rect> boxes = [];
        text.Boxes(first, count, boxes);
        return Assert.Single(boxes);
    }

    static List<Vertex> Draw(TextGraphic text)
    {
        MeshBuilder mesh = new();
        text.Draw(mesh);
        return mesh.Vertices;
    }
}
