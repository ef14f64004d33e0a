/*
 * Shows one choice out of a list of texts and lets the player change it by tapping. A tap builds
 * the whole list from new objects under the root canvas: a cover, a clipped panel, a scrolled
 * content and one row per option; closing destroys them again. Choosing a row closes the list and
 * sets the index, which rewrites the caption and tells the listener. A static field remembers
 * whose list is open, so that a touch elsewhere can close it.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Offers a list of texts when tapped. Its child "caption" shows the chosen one.</summary>
public class DropDown : Control
{
    static readonly Color Lit = new(1, 0.8f, 0.3f, 0.45f);

    static DropDown? open;
    GameObject? list;

    public List<string> Options { get; } = [];

    /// <summary>
    /// Clamped against the options present at that moment, so fill them first: with three options 7
    /// becomes 2, and anything below zero becomes -1, which empties the caption. Setting the same
    /// index again still rewrites the caption but does not call the listener.
    /// </summary>
    public int Index
    {
        get;
        set
        {
            var before = field;
            field = Math.Clamp(value, -1, Math.Max(0, Options.Count - 1));
            Caption = field >= 0 && field < Options.Count ? Options[field] : "";
            if (field != before && !quiet) Changed?.Invoke(field);
        }
    }

    /// <summary>May be written apart from the chosen option.</summary>
    public string Caption
    {
        get;
        set
        {
            field = value;
            if (Awake && Label is { } label) label.Text = value;
        }
    } = "";

    /// <summary>Lies behind the open list; without one it looks like the control.</summary>
    public Sprite? Sheet { get; set; }

    public Action<int>? Changed { get; set; }

    bool quiet;

    /// <summary>
    /// A child of another name will do too, even a switched-off one.
    /// </summary>
    TextGraphic? Label => Transform.Find("caption")?.Get<TextGraphic>() ?? GameObject.GetBelow<TextGraphic>(inactive: true);

    public void SetQuietly(int index)
    {
        quiet = true;
        Index = index;
        quiet = false;
    }

    internal static void Reset() => open = null;

    /// <summary>Any touch outside the open list closes it.</summary>
    internal static void TouchBegan(GameObject? hit)
    {
        if (open is { list: { } list } && (hit is null || !hit.Transform.IsBelow(list.Transform))) open.Close();
    }

    /// <summary>
    /// The open list hangs from the root canvas, not from this control, so it would stay when the
    /// control is switched off.
    /// </summary>
    internal override void Switched(bool on)
    {
        base.Switched(on);
        if (!on) Close();
    }

    private protected override void Tapped(PointerEvent e)
    {
        if (Options.Count > 0) Open();
    }

    void Close()
    {
        list.OrNull()?.Destroy();
        list = null;
        if (open == this) open = null;
    }

    void Open()
    {
        Close();
        open = this;
        var root = Canvas.Of(Transform)?.Root.Transform ?? Transform.Parent!;
        // Covers the screen, so that the touch that closes the list does nothing else.
        var cover = Box("cover", root, Color.Clear);
        cover.Stretch();
        // Canvases are sorted by ascending order and touches are asked from the last one back, so
        // the highest order puts the list on top for both.
        var canvas = cover.GameObject.Add<Canvas>();
        (canvas.OwnOrder, canvas.Order) = (true, short.MaxValue);
        list = cover.GameObject;
        var height = RectTransform.Height;
        var panel = PlacePanel(cover, height * Options.Count);
        var content = Box("content", panel, Color.Clear);
        Span(content, 0, height * Options.Count);
        for (var i = 0; i < Options.Count; i++) AddOption(content, i, height);
        var view = panel.GameObject.Add<ScrollView>();
        (view.Content, view.Viewport, view.Elastic) = (content, panel, false);
        // 1 is the top and 0 the end: the third of five options gives 1 - 2 / 4 = 0.5. A single
        // option would divide by zero.
        view.Position = new Vector2(0, Options.Count < 2 ? 1 : 1 - Math.Max(0, Index) / (Options.Count - 1f));
    }

    /// <summary>Below the control, or above it where more room is.</summary>
    RectTransform PlacePanel(RectTransform cover, float wanted)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        RectTransform.WorldCorners(corners);
        var low = cover.ToLocal(corners[0]);
        var high = cover.ToLocal(corners[2]);
        var area = cover.Rect;
        float below = low.Y - area.Y, above = area.Top - high.Y;
        // With 100 below, 300 above and 200 wanted it opens above; 400 wanted would be cut to 300
        // and scroll.
        var under = wanted <= below || below >= above;
        var panel = Box("options", cover, Color.White);
        if (Get<Image>() is { } face && panel.Get<Image>() is { } picture) (picture.Sprite, picture.Mode, picture.Color) = (Sheet ?? face.Sprite, ImageMode.Sliced, face.Color);
        panel.GameObject.Add<RectClip>();
        // The pivot is the edge that touches the control, so the panel grows away from it.
        panel.Pivot = new Vector2(0, under ? 1 : 0);
        (panel.Width, panel.Height) = (high.X - low.X, Math.Min(wanted, Math.Max(under ? below : above, RectTransform.Height)));
        panel.LocalPosition = new Vector3(low.X, under ? low.Y : high.Y, 0);
        return panel;
    }

    void AddOption(RectTransform content, int index, float height)
    {
        var row = Box("option", content, Color.Clear);
        Span(row, index * height, height);
        if (index == Index)
        {
            var lit = Box("lit", row, Lit);
            lit.Stretch();
            lit.ExtraSize = new Vector2(-16, -12); // clear of the sheet's round corners
        }
        row.GameObject.Add<Button>().Clicked = () =>
        {
            // Closed first, so that the listener called by the new index finds no open list.
            Close();
            Index = index;
        };
        if (Label is not { } label) return;
        var copy = label.GameObject.Clone(row).Get<TextGraphic>()!;
        copy.GameObject.Active = true;
        copy.Text = Options[index];
    }

    static RectTransform Box(string name, Transform parent, Color color)
    {
        var box = new GameObject(name, parent, ui: true);
        box.Add<Image>().Color = color;
        return (RectTransform)box.Transform;
    }

    /// <summary>As wide as the parent, so far from its top.</summary>
    static void Span(RectTransform rect, float top, float height)
    {
        (rect.AnchorLow, rect.AnchorHigh, rect.Pivot) = (new Vector2(0, 1), Vector2.One, new Vector2(0.5f, 1));
        (rect.ExtraSize, rect.AnchoredPosition) = (new Vector2(0, height), new Vector2(0, -top));
    }

    /// <summary>
    /// The order matters: the index is clamped to the options, and setting it overwrites the
    /// caption, which may differ from the option. The listener is not copied.
    /// </summary>
    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        var other = (DropDown)source;
        Sheet = other.Sheet;
        Options.Clear();
        Options.AddRange(other.Options);
        SetQuietly(other.Index);
        Caption = other.Caption;
    }
}
