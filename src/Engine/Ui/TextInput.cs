/*
 * Edits a string through a caret and an anchor and mirrors it into a text graphic. Type takes the
 * frame's composition, characters and keys while the field is focused; characters and pastes go
 * through Insert, deletions through Edit and Replace, movements through Go. These paths end in
 * Touch, which restarts the caret's blinking and calls Refresh to write the output, scroll it and
 * redraw the marks. The marks are a separate graphic on top of the output that calls back into
 * DrawMarks. Positions are UTF-16 offsets into the text, and a running composition is only shown,
 * not part of it.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>One or more lines that the player types. What looks like one letter moves and goes as one.</summary>
public class TextInput : Control
{
    /// <summary>Seconds in which a second press takes the whole word.</summary>
    const double DoublePress = 0.4;

    /// <summary>
    /// Scratch list shared by all fields. Whoever needs boxes clears and fills it, so its content
    /// lasts only until the next call that measures.
    /// </summary>
    static readonly List<Rect> boxes = [];

    string text = "", composing = "";
    /// <summary>The selection reaches from one to the other; without one they are equal.</summary>
    int caret, anchor;
    /// <summary>
    /// caretLit is the blink state that Move last saw; comparing against it limits redraws to the
    /// moments when it flips.
    /// </summary>
    bool focused, caretLit;
    /// <summary>
    /// The minimum value makes the first press too far from any earlier one to count as a double
    /// press.
    /// </summary>
    double lastMove, lastPress = double.MinValue;
    /// <summary>
    /// The scrolling already added to the output's anchored position. Only differences to it are
    /// applied, so the position the output was laid out with is kept.
    /// </summary>
    Vector2 shift;
    TextMarks? marks;

    /// <summary>Setting another text calls <see cref="Changed"/> as typing does.</summary>
    public string Text
    {
        get => text;
        set
        {
            if (text == value) return;
            SetQuietly(value);
            Changed?.Invoke(text);
        }
    }

    /// <summary>Most characters that can be typed; 0 is any number.</summary>
    public int Limit { get; set; }
    public bool MultiLine { get; set { if (field != value) { field = value; Refresh(); } } }
    public bool DigitsOnly { get; set; }
    public TextGraphic? Output { get; set { if (field != value) { field = value; Refresh(); } } }
    public TextGraphic? Placeholder { get; set { if (field != value) { field = value; Refresh(); } } }
    /// <summary>Sees each typed character and gives it, another, or '\0' to refuse it.</summary>
    public Func<string, char, char>? Filter { get; set; }
    public Action<string>? Changed { get; set; }
    public Action<string>? Ended { get; set; }
    /// <summary>Takes Enter instead of leaving the field, where one line follows the other.</summary>
    public Action? Entered { get; set; }

    public override PointerKinds Handles => PointerKinds.Press | PointerKinds.Click | PointerKinds.Drag;

    int First => Math.Min(caret, anchor);
    int Last => Math.Max(caret, anchor);
    bool HasSelection => caret != anchor;

    /// <summary>
    /// Puts the caret at the end and treats null as empty. Neither Limit nor Filter is asked, as
    /// those apply to what is inserted by typing or pasting.
    /// </summary>
    public void SetQuietly(string text)
    {
        this.text = text ?? "";
        caret = anchor = this.text.Length;
        Refresh();
    }

    // ---- focus ----

    internal override void SelectionChanged(bool selected)
    {
        base.SelectionChanged(selected);
        // A field that is not usable refuses focus, but losing focus is always let through.
        if (selected == focused || selected && !Usable) return;
        focused = selected;
        composing = "";
        if (selected) caret = anchor = text.Length;
        // The flag must be set before this: Refresh adds the invisible last character only for a
        // focused field, and takes it out again when focus goes.
        Touch();
        if (!selected) Ended?.Invoke(text);
    }

    internal override void Switched(bool on)
    {
        base.Switched(on);
        if (!on) Leave();
        else Refresh();
    }

    void Leave()
    {
        if (focused && UiTouch.Selected == GameObject) UiTouch.Selected = null;
    }

    internal override bool Move()
    {
        // Lit in the first half of each second since the last movement: moved at 10.0, it is lit
        // at 10.3, dark at 10.7 and lit again at 11.2.
        var lit = focused && (Clock.Real - lastMove) % 1 < 0.5;
        if (lit != caretLit) marks.OrNull()?.Redraw();
        caretLit = lit;
        return base.Move() | focused;
    }

    // ---- typing ----

    /// <summary>What came from the keyboard in this frame.</summary>
    internal void Type()
    {
        if (!focused) return;
        // Remembered from before this frame's update, so that the key that ends a composition,
        // such as Enter, is not also taken as a command below.
        var composed = composing.Length > 0;
        if (composing != Input.Composing)
        {
            // The composition takes the place of the selection. Caret and anchor then coincide,
            // and Refresh splices the composition in there.
            if (!composed && HasSelection) Replace("");
            composing = Input.Composing;
            Touch();
        }
        // Characters go in before the keys are handled, so an arrow key of the same frame starts
        // behind them.
        if (Input.Typed.Length > 0) Insert(Input.Typed);
        // While an input method is at work the keys are its own.
        if (composed || composing.Length > 0) return;
        bool shift = false, word = false;
        // Enter or Escape may end the focus halfway through; the keys after it are then dropped.
        for (var i = 0; i < Input.Keys.Count && focused; i++)
        {
            var key = Input.Keys[i];
            // Modifiers arrive as entries ahead of their key and hold for that one only: Shift,
            // Control, Left, Left selects back one word, then makes a plain step.
            if (key is Key.Shift) shift = true;
            else if (key is Key.Control or Key.Alt) word = true;
            else
            {
                Press(key, shift, word);
                shift = word = false;
            }
        }
    }

    void Press(Key key, bool shift, bool word)
    {
        switch (key)
        {
            // Without shift a selection collapses to its near end instead of moving on: with 1 to
            // 3 selected, Left gives 1 and Right gives 3.
            case Key.Left: Go(HasSelection && !shift ? First : Before(caret, word), shift); break;
            case Key.Right: Go(HasSelection && !shift ? Last : After(caret, word), shift); break;
            // A point far to the side at the caret's height makes IndexAt choose the end of the
            // visible line, so in wrapped text Home and End stay within the wrapped row.
            case Key.Home: Go(word ? 0 : IndexAt(new Vector2(float.MinValue / 4, CaretBox().Center.Y)), shift); break;
            case Key.End: Go(word ? text.Length : IndexAt(new Vector2(float.MaxValue / 4, CaretBox().Center.Y)), shift); break;
            case Key.Up: Go(Beside(1), shift); break;
            case Key.Down: Go(Beside(-1), shift); break;
            case Key.SelectAll: (anchor, caret) = (0, text.Length); Touch(); break;
            case Key.Copy: Copy(); break;
            case Key.Cut: Copy(); if (HasSelection) Edit(""); break;
            case Key.Paste: Insert(Device.Clipboard); break;
            case Key.Backspace: Remove(Before(caret, word)); break;
            case Key.Delete: Remove(After(caret, word)); break;
            // The order of the Enter cases matters: a field of several lines takes a line break
            // even when Entered is set, and only a field with neither gives up focus.
            case Key.Enter when MultiLine: Insert("\n"); break;
            case Key.Enter when Entered is not null: Entered(); break;
            case Key.Enter or Key.Escape: Leave(); break;
        }
    }

    void Copy()
    {
        if (HasSelection) Device.Clipboard = text[First..Last];
    }

    /// <summary>
    /// An existing selection goes as it is and the target is ignored. Otherwise the anchor is moved
    /// to make one; Backspace at the start yields none, and Changed stays silent.
    /// </summary>
    void Remove(int to)
    {
        if (!HasSelection) anchor = to;
        if (HasSelection) Edit("");
    }

    void Edit(string put)
    {
        Replace(put);
        Changed?.Invoke(text);
    }

    void Replace(string put)
    {
        var first = First;
        text = string.Concat(text.AsSpan(0, first), put, text.AsSpan(Last));
        caret = anchor = first + put.Length;
        Touch();
    }

    /// <summary>Takes what is allowed of it, letter by letter.</summary>
    void Insert(string typed)
    {
        var at = First;
        // Works on a copy without the selection; text and caret change only at the end, once it is
        // known that something was taken.
        var next = text.Remove(at, Last - at);
        var changed = false;
        for (int i = 0, length; i < typed.Length; i += length)
        {
            // Steps by whole text elements, so a surrogate pair or a letter with combining marks
            // is taken or refused as one. "\r\n" is also one element and becomes a single line
            // break.
            length = StringInfo.GetNextTextElementLength(typed.AsSpan(i));
            var letter = typed.Substring(i, length);
            if (letter is "\r\n" or "\r") letter = "\n";
            if (!Allowed(letter)) continue;
            // Limit counts UTF-16 units: with 4 of 5 used, an emoji of two units does not fit and
            // ends the insertion. Filtering cannot lengthen a letter, so checking before it is
            // enough.
            if (Limit > 0 && next.Length + letter.Length > Limit) break;
            if (Filter is not null)
            {
                var before = text;
                letter = Filtered(next, letter);
                // Strings cannot change in place, so another reference means the filter has set
                // the text. The letter in hand is dropped, and only letters taken after this lead
                // to Changed at the end.
                if (!ReferenceEquals(before, text))
                {
                    // The filter wrote a text of its own, and that one stands.
                    (next, at, changed) = (text, caret, false);
                    continue;
                }
            }
            next = next.Insert(at, letter);
            at += letter.Length;
            changed |= letter.Length > 0;
        }
        // When every letter was refused, the selection stays too.
        if (!changed) return;
        text = next;
        caret = anchor = at;
        Touch();
        Changed?.Invoke(text);
    }

    /// <summary>
    /// A line break depends on MultiLine alone, even with DigitsOnly. Other control characters such
    /// as tabs are refused, and a digit with a combining mark does not count as a digit.
    /// </summary>
    bool Allowed(string letter) =>
        letter == "\n" ? MultiLine : !char.IsControl(letter[0]) && (!DigitsOnly || letter.Length == 1 && char.IsAsciiDigit(letter[0]));

    /// <summary>Nothing when any part of the letter is refused.</summary>
    string Filtered(string before, string letter)
    {
        // The filter sees the whole text with the parts taken so far at its end, wherever the
        // caret is.
        var taken = "";
        foreach (var part in letter)
        {
            var given = Filter!(before + taken, part);
            if (given == '\0') return "";
            taken += given;
        }
        return taken;
    }

    // ---- places in the text ----

    void Go(int to, bool keepSelection)
    {
        // Expects an index from 0 to the text's length that lies between two letters; nothing is
        // checked here.
        caret = to;
        if (!keepSelection) anchor = to;
        Touch();
    }

    /// <summary>
    /// By word it passes the rest of the word and the spaces behind it: in "one  two" from 1 to 5.
    /// </summary>
    int After(int at, bool word)
    {
        if (at >= text.Length) return text.Length;
        if (!word) return at + StringInfo.GetNextTextElementLength(text.AsSpan(at));
        while (at < text.Length && !char.IsWhiteSpace(text[at])) at++;
        while (at < text.Length && char.IsWhiteSpace(text[at])) at++;
        return at;
    }

    /// <summary>
    /// By word it passes spaces first and then the word: in "one  two" from 5 to 0.
    /// </summary>
    int Before(int at, bool word)
    {
        if (word)
        {
            while (at > 0 && char.IsWhiteSpace(text[at - 1])) at--;
            while (at > 0 && !char.IsWhiteSpace(text[at - 1])) at--;
            return at;
        }
        // Text elements can only be measured forwards, so this walks from the start and keeps the
        // last beginning before the caret.
        var last = 0;
        for (var next = 0; next < at; next += StringInfo.GetNextTextElementLength(text.AsSpan(next))) last = next;
        return last;
    }

    /// <summary>One line up or down; beyond the first and last line the ends of the text.</summary>
    int Beside(int lines)
    {
        // Aims one line height above or below the middle of the caret, y going up. A single line
        // has no neighbour, so Up goes to the start and Down to the end.
        var box = CaretBox();
        var to = box.Center + new Vector2(0, lines * box.Height);
        if (!MultiLine || Output is null || IsOutside(to)) return lines > 0 ? 0 : text.Length;
        return IndexAt(to);
    }

    bool IsOutside(Vector2 point)
    {
        boxes.Clear();
        Output!.Boxes(0, Output.Text.Length, boxes);
        foreach (var box in boxes)
            if (point.Y >= box.Y && point.Y < box.Top) return false;
        return true;
    }

    Rect BoxOf(int first, int count)
    {
        boxes.Clear();
        Output!.Boxes(first, count, boxes);
        return boxes.Count > 0 ? boxes[0] : default;
    }

    /// <summary>The caret as a line without width, in the units of the output.</summary>
    Rect CaretBox()
    {
        if (!Output.IsAlive()) return default;
        var shown = Output.Text;
        // Offsets here are into the shown text, where the composition follows the start of the
        // selection. The caret stands behind it.
        var at = Math.Min(First + composing.Length, shown.Length);
        if (composing.Length == 0) at = Math.Min(caret, shown.Length);
        // At the end of a line no letter stands to the right, so the right edge of the one before
        // is used: in "ab\ncd" caret 2 is right of b, caret 3 left of c.
        if (at > 0 && shown[at - 1] != '\n' && (at == shown.Length || shown[at] == '\n'))
        {
            var letter = Math.Max(0, at - 1);
            while (letter > 0 && char.IsLowSurrogate(shown[letter])) letter--;
            var before = BoxOf(letter, at - letter);
            return before with { X = before.Right, Width = 0 };
        }
        return BoxOf(at, 1) with { Width = 0 };
    }

    /// <summary>The gap between two letters that is nearest to a point.</summary>
    int IndexAt(Vector2 local)
    {
        if (!Output.IsAlive()) return text.Length;
        var (best, least) = (text.Length, float.MaxValue);
        for (int i = 0, length; i < text.Length; i += length)
        {
            length = StringInfo.GetNextTextElementLength(text.AsSpan(i));
            var ends = text[i] == '\n';
            // A line break offers a place only on an empty line. Elsewhere the right edge of the
            // letter before it has already offered the same index.
            if (ends && i > 0 && text[i - 1] != '\n') continue;
            var box = BoxOf(i, length);
            Try(i, box.X, box);
            if (!ends) Try(i + length, box.Right, box);
        }
        // No letter follows a final line break; the invisible character from Refresh supplies the
        // box of that last line.
        if (text.EndsWith('\n') && Output.Text.Length > text.Length)
        {
            var last = BoxOf(text.Length, 1);
            Try(text.Length, last.X, last);
        }
        return best;

        void Try(int index, float x, Rect line)
        {
            // Zero within the line's height. Each unit above or below weighs as much as 10000
            // sideways.
            var off = Math.Max(0, Math.Max(line.Y - local.Y, local.Y - line.Top));
            // The line counts first; far outside the sides all letters of a line would be equally far.
            var distance = off * 10000 + Math.Abs(Math.Clamp(local.X, -9000, 9000) - x);
            if (distance < least) (best, least) = (index, distance);
        }
    }

    // ---- touches ----

    private protected override void Touched(PointerEvent e)
    {
        if (e.Step is not (PointerStep.Down or PointerStep.Drag) || !focused || !Output.IsAlive()) return;
        if (!Output.RectTransform.ToLocal(e.Position, e.Camera, out var local)) return;
        var at = IndexAt(local);
        if (e.Step == PointerStep.Drag)
        {
            Go(at, keepSelection: true);
            return;
        }
        // The second press must also hit the selection; after a single press that is the same gap
        // between letters.
        var again = Clock.Real - lastPress < DoublePress && at >= First && at <= Last;
        lastPress = Clock.Real;
        Go(at, keepSelection: false);
        if (again) SelectWord(at);
    }

    /// <summary>
    /// Grows both ways up to white space: in "one two" index 5 selects 4 to 7. Between two spaces
    /// nothing is selected.
    /// </summary>
    void SelectWord(int at)
    {
        (anchor, caret) = (at, at);
        while (anchor > 0 && !char.IsWhiteSpace(text[anchor - 1])) anchor--;
        while (caret < text.Length && !char.IsWhiteSpace(text[caret])) caret++;
        Touch();
    }

    // ---- picture ----

    /// <summary>Something moved: the caret shows at once.</summary>
    void Touch()
    {
        lastMove = Clock.Real;
        Refresh();
        if (focused) Motion.Add(this);
    }

    void Refresh()
    {
        if (!Awake) return;
        var shown = composing.Length > 0 ? text.Insert(First, composing) : text;
        // Decided before the invisible character is added, which would otherwise hide the
        // placeholder of an empty focused field.
        if (Placeholder.IsAlive()) Placeholder.Enabled = shown.Length == 0;
        if (!Output.IsAlive()) return;
        // An empty last line has a place for the caret only when something stands in it.
        if (focused && (shown.Length == 0 || shown.EndsWith('\n'))) shown += '\u200B';
        // Without markup the output shows each typed character as it is, which keeps its offsets
        // equal to those in the text.
        Output.Markup = false;
        Output.Wrap = MultiLine;
        Output.Text = shown;
        if (focused && !marks.IsAlive()) marks = TextMarks.On(Output, this);
        // Needs the new text in the output, since it measures that.
        KeepCaretInView();
        marks.OrNull()?.Redraw();
    }

    void KeepCaretInView()
    {
        var rect = Output!.RectTransform;
        var area = rect.Rect;
        var whole = new Vector2(Output.PreferredWidth, Output.PreferredHeight);
        // Stays zero on an axis where the text fits or the field has no focus, which scrolls back
        // to the start.
        var now = default(Vector2);
        for (var axis = 0; axis < 2; axis++)
        {
            // One line scrolls sideways, several lines scroll up and down.
            if (!(axis == 0 ? !MultiLine : MultiLine) || whole[axis] <= (axis == 0 ? area.Width : area.Height)) continue;
            if (Get<RectClip>() is null) GameObject.Add<RectClip>();
            if (!focused) continue;
            var box = CaretBox();
            var (low, high) = axis == 0 ? (box.X, box.Right) : (box.Y, box.Top);
            var (from, to) = axis == 0 ? (area.X, area.Right) : (area.Y, area.Top);
            // Moves no further than needed: in an area from 0 to 100, a caret at 130 allows -130
            // to -30, so a shift of 0 becomes -30. Max keeps the bounds in order when the caret is
            // taller than the area, as Clamp throws otherwise.
            now[axis] = Math.Clamp(shift[axis], from - low, Math.Max(from - low, to - high));
        }
        if (now == shift) return;
        rect.AnchoredPosition += now - shift;
        shift = now;
    }

    /// <summary>Selection, caret, and a line under what is being composed.</summary>
    internal void DrawMarks(MeshBuilder mesh)
    {
        if (!focused || !Output.IsAlive()) return;
        mesh.Use(null);
        if (composing.Length > 0) Underline(mesh, First, composing.Length);
        else if (HasSelection)
        {
            boxes.Clear();
            Output.Boxes(First, Last - First, boxes);
            foreach (var box in boxes) Fill(mesh, box, new Color(0.3f, 0.6f, 1, 0.4f));
        }
        // Move may not have updated caretLit since the last movement; the elapsed time lets the
        // caret show without waiting for it.
        if (!caretLit && (Clock.Real - lastMove) % 1 >= 0.5) return;
        var at = CaretBox();
        Fill(mesh, at with { X = at.X - 1, Width = 2 }, Output.Color);
    }

    void Underline(MeshBuilder mesh, int first, int count)
    {
        boxes.Clear();
        Output!.Boxes(first, count, boxes);
        foreach (var box in boxes) Fill(mesh, box with { Height = 2 }, Output.Color);
    }

    static void Fill(MeshBuilder mesh, Rect box, Color color) =>
        mesh.Box(box.X, box.Y, box.Right, box.Top, default, default, color.Packed);

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        var other = (TextInput)source;
        (Limit, MultiLine, DigitsOnly) = (other.Limit, other.MultiLine, other.DigitsOnly);
        (Output, Placeholder) = (copies.Of(other.Output), copies.Of(other.Placeholder));
        // Written to the field directly, so Changed is not called. Filter and listeners are not
        // taken over.
        text = other.text;
        caret = anchor = text.Length;
    }
}

/// <summary>Drawn over the text of a field.</summary>
sealed class TextMarks : Graphic
{
    TextInput? field;

    internal static TextMarks On(TextGraphic output, TextInput field)
    {
        // As a child of the output with the same pivot and full stretch, it scrolls along and
        // shares the coordinates in which the boxes are measured.
        var rect = (RectTransform)new GameObject("marks", output.Transform, ui: true).Transform;
        rect.Pivot = output.RectTransform.Pivot;
        rect.Stretch();
        var marks = rect.GameObject.Add<TextMarks>();
        marks.field = field;
        return marks;
    }

    protected override void BuildMesh(MeshBuilder mesh) => field.OrNull()?.DrawMarks(mesh);
}
