/*
 * Draws a sprite or a bare texture into a UI rect as a white mesh. Image's setters only store a
 * value and mark the mesh stale; a sprite change that alters the native size also tells the layout
 * queue. BuildMesh later picks the texture, fits the box and hands it to one of four ways: the
 * attached shape, nine slices, a partial fill or one plain box. In the code here rects count
 * upwards while texture coordinates count downwards, so each helper pairs the bottom of the box
 * with the larger v. RawImage does the same for a whole texture with one box.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Engine.Platform;

namespace Engine;

public enum ImageMode { Simple, Sliced, Filled }

public enum FillKind { Horizontal, Vertical, Radial }

/// <summary>Gives an image another outline than its rect.</summary>
public interface IImageShape
{
    /// <summary>White corners; the image adds its picture and colour.</summary>
    void Build(MeshBuilder mesh);
}

/// <summary>A sprite in a rect; without one a plain box.</summary>
public class Image : Graphic
{
    /// <summary>How much smaller than drawn the middle of a sliced picture may be shown whole.</summary>
    const float Squeeze = 2;

    Sprite? sprite, overrideSprite;
    ImageMode mode;
    FillKind fill;
    bool fillCenter = true, keepAspect, fillReversed;
    float fillAmount = 1;

    public Image() => TakesTouches = true;

    public Sprite? Sprite { get => sprite; set => SetSprite(ref sprite, value); }

    /// <summary>Shown instead of <see cref="Sprite"/> while set.</summary>
    public Sprite? OverrideSprite { get => overrideSprite; set => SetSprite(ref overrideSprite, value); }

    public ImageMode Mode { get => mode; set => Set(ref mode, value); }
    public bool FillCenter { get => fillCenter; set => Set(ref fillCenter, value); }
    public bool KeepAspect { get => keepAspect; set => Set(ref keepAspect, value); }
    public FillKind Fill { get => fill; set => Set(ref fill, value); }
    /// <summary>Fills from the right, from the top, or against the clock.</summary>
    public bool FillReversed { get => fillReversed; set => Set(ref fillReversed, value); }
    /// <summary>
    /// NaN passes through Math.Clamp unchanged, so it is turned into 0 first; the fill code can
    /// then rely on a value from 0 to 1.
    /// </summary>
    public float FillAmount { get => fillAmount; set => Set(ref fillAmount, float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1)); }

    /// <summary>Set by a component beside it; a copy gets its own from the copy of that component.</summary>
    public IImageShape? Shape { get; set => Change(ref field, value); }

    /// <summary>
    /// Only a null override lets the sprite through. A destroyed override still hides it, and
    /// BuildMesh then draws nothing.
    /// </summary>
    public Sprite? Shown => overrideSprite ?? sprite;

    /// <summary>In units; nothing without a sprite.</summary>
    internal Vector2 NativeSize => Shown?.Size ?? default;

    internal override bool TintsMesh => true;

    /// <summary>
    /// A shape replaces the slices in BuildMesh, so the mode alone does not decide.
    /// </summary>
    internal override Snap Snap => mode == ImageMode.Sliced && Shape is null ? Snap.Corners : Snap.None;

    public void ToNativeSize()
    {
        // Without a sprite NativeSize is zero and would collapse the rect.
        if (Shown is null) return;
        RectTransform.Width = NativeSize.X;
        RectTransform.Height = NativeSize.Y;
    }

    /// <summary>
    /// Setting the same value again returns early and so costs no new mesh.
    /// </summary>
    void Set<T>(ref T field, T value) where T : struct
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkStale(Stale.Mesh);
    }

    /// <summary>
    /// The size is read before and after the change through Shown. Changing Sprite while an
    /// override is set therefore leaves the size equal and does not disturb the layout.
    /// </summary>
    void SetSprite(ref Sprite? field, Sprite? value)
    {
        if (ReferenceEquals(field, value)) return;
        var size = NativeSize;
        field = value;
        MarkStale(Stale.Mesh);
        // The pattern also covers an image that has no game object yet.
        if (NativeSize != size && GameObject?.Transform is RectTransform rect) LayoutQueue.PreferredChanged(rect);
    }

    internal override void NamePictures(ICollection<Texture> into)
    {
        if (Shown.OrNull() is { } shown) into.Add(shown.Texture);
    }

    /// <summary>The mesh is white; the image's colour multiplies it.</summary>
    protected override void BuildMesh(MeshBuilder mesh)
    {
        var box = RectTransform.Rect;
        var shown = Shown;
        // No sprite means a plain box without a texture; a destroyed sprite means no mesh at all.
        if (shown is null) mesh.Use(null);
        else if (!shown.IsAlive()) return;
        else
        {
            mesh.Use(shown.Texture);
            // Only the box is fitted, and a shape is not given that box.
            if (keepAspect) box = Fitted(box, shown.Size, RectTransform.Pivot);
        }
        // Without a sprite both corners are zero, which the untextured box and fill can use.
        Vector2 topLeft = shown?.UvTopLeft ?? default, bottomRight = shown?.UvBottomRight ?? default;
        if (Shape is not null) Shape.Build(mesh);
        else if (mode == ImageMode.Sliced && shown is not null && shown.Border != default) Slice(mesh, box, shown);
        else if (mode == ImageMode.Filled && fillAmount < 1) BuildFilled(mesh, box, topLeft, bottomRight);
        else mesh.Box(box.X, box.Y, box.Right, box.Top, topLeft, bottomRight, uint.MaxValue);
    }

    /// <summary>The largest box of the picture's shape; what is left over goes by the pivot.</summary>
    static Rect Fitted(Rect box, Vector2 size, Vector2 pivot)
    {
        // A picture without width or height has no shape to keep, and dividing by it would fail to
        // give a usable scale. A 50 x 50 picture in a 200 x 100 box gets the scale min(4, 2) = 2,
        // so it becomes 100 x 100; with a pivot of 0.5 half of the 100 left over goes to its left.
        if (size.X <= 0 || size.Y <= 0) return box;
        var scale = Math.Min(box.Width / size.X, box.Height / size.Y);
        float width = size.X * scale, height = size.Y * scale;
        return new Rect(box.X + (box.Width - width) * pivot.X, box.Y + (box.Height - height) * pivot.Y, width, height);
    }

    void Slice(MeshBuilder mesh, Rect box, Sprite shown)
    {
        // Border holds left, top, right and bottom in X, Y, Z and W.
        var border = shown.Border;
        // A box smaller than its border keeps the shape of its corners.
        var shrink = Math.Min(1, Math.Min(Part(box.Width, border.X + border.Z), Part(box.Height, border.Y + border.W)));
        // All four borders shrink by one factor. With borders of 20 and 40 in a box 30 wide it is
        // 30 / 60 = 0.5, giving 10 and 20 and a middle of no width.
        var wide = border * shrink;
        ReadOnlySpan<float> xs = [box.X, box.X + wide.X, box.Right - wide.Z, box.Right];
        ReadOnlySpan<float> ys = [box.Y, box.Y + wide.W, box.Top - wide.Y, box.Top];
        // The texture's size in the units of the border. At 128 pixels and a scale of 2 it is 64
        // units wide, so a border of 16 covers 0.25 of it.
        var texture = new Vector2(shown.Texture.Width, shown.Texture.Height) / shown.Scale;
        Vector2 low = shown.UvTopLeft, high = shown.UvBottomRight;
        // These use the full border, not the shrunken one: small corners still show their whole
        // picture.
        ReadOnlySpan<float> us = [low.X, low.X + border.X / texture.X, high.X - border.Z / texture.X, high.X];
        ReadOnlySpan<float> vs = [high.Y, high.Y - border.W / texture.Y, low.Y + border.Y / texture.Y, low.Y];
        float ownWidth = (us[2] - us[1]) * texture.X, ownHeight = (vs[1] - vs[2]) * texture.Y;
        float wideMiddle = xs[2] - xs[1], highMiddle = ys[2] - ys[1];
        // Compared by multiplying, so a middle of no width needs no division here. A middle 100
        // wide shown in 40 counts as squeezed, since 100 > 80; shown in 50 it does not.
        if (ownWidth > wideMiddle * Squeeze || ownHeight > highMiddle * Squeeze)
        {
            SliceSqueezed(mesh, xs, ys, us, vs, Math.Min(1, wideMiddle / ownWidth), Math.Min(1, highMiddle / ownHeight));
            return;
        }
        // Vertex (x, y) gets the number x * 4 + y. The index patterns are fixed lists, so the
        // order of the loops must stay.
        for (int x = 0; x < 4; x++)
            for (int y = 0; y < 4; y++)
                mesh.Vertices.Add(new Vertex(new Vector2(xs[x], ys[y]), new Vector2(us[x], vs[y]), uint.MaxValue));
        mesh.Indices.AddRange(fillCenter ? IndexPatterns.Slices : IndexPatterns.Frame);
    }

    /// <summary>Squeezed in one direction, a picture is drawn from its smaller copies and blurs in both: only the heart of its middle is shown.</summary>
    void SliceSqueezed(MeshBuilder mesh, ReadOnlySpan<float> xs, ReadOnlySpan<float> ys, ReadOnlySpan<float> us, ReadOnlySpan<float> vs, float wide, float high)
    {
        // With the middle shown at 0.4 of its width, 0.3 of it is cut away at each side and the
        // remaining 0.4 is drawn at its own scale.
        float cutX = (us[2] - us[1]) * (1 - wide) / 2, cutY = (vs[1] - vs[2]) * (1 - high) / 2;
        for (int x = 0; x < 3; x++)
            for (int y = 0; y < 3; y++)
            {
                if (!fillCenter && x == 1 && y == 1) continue;
                // Only the middle column is cut in x and only the middle row in y, so corners stay
                // whole. Neighbours then differ in texture coordinates along their common edge,
                // which is why each cell is a box with its own corners.
                float insideX = x == 1 ? cutX : 0, insideY = y == 1 ? cutY : 0;
                mesh.Box(xs[x], ys[y], xs[x + 1], ys[y + 1], new Vector2(us[x] + insideX, vs[y + 1] + insideY), new Vector2(us[x + 1] - insideX, vs[y] - insideY), uint.MaxValue);
            }
    }

    /// <summary>
    /// Without a border nothing limits the shrinking, and the division by zero is avoided. Negative
    /// room counts as none.
    /// </summary>
    static float Part(float room, float wanted) => wanted <= 0 ? 1 : Math.Max(0, room) / wanted;

    void BuildFilled(MeshBuilder mesh, Rect box, Vector2 topLeft, Vector2 bottomRight)
    {
        if (fillAmount <= 0) return;
        if (fill == FillKind.Radial)
        {
            BuildPie(mesh, box, topLeft, bottomRight);
            return;
        }
        // The filled part as fractions from the left or the bottom: 0.25 gives 0 to 0.25, reversed
        // 0.75 to 1. Box and texture are cut by the same fractions, so the picture is uncovered
        // rather than stretched.
        var (from, to) = fillReversed ? (1 - fillAmount, 1f) : (0f, fillAmount);
        var uv = bottomRight - topLeft;
        if (fill == FillKind.Horizontal)
            mesh.Box(box.X + box.Width * from, box.Y, box.X + box.Width * to, box.Top, topLeft with { X = topLeft.X + uv.X * from }, bottomRight with { X = topLeft.X + uv.X * to }, uint.MaxValue);
        else
            mesh.Box(box.X, box.Y + box.Height * from, box.Right, box.Y + box.Height * to, topLeft with { Y = bottomRight.Y - uv.Y * to }, bottomRight with { Y = bottomRight.Y - uv.Y * from }, uint.MaxValue);
    }

    /// <summary>A fan round the middle: from the top clockwise, over the corners that it passes.</summary>
    void BuildPie(MeshBuilder mesh, Rect box, Vector2 topLeft, Vector2 bottomRight)
    {
        var middle = PieCorner(mesh, box, topLeft, bottomRight, default);
        var last = PieCorner(mesh, box, topLeft, bottomRight, OnEdge(0));
        // Odd eighths of a turn are the corners of the box. A fill of 0.5 makes three triangles,
        // ending at 1/8, 3/8 and 0.5. The last step, 9/8, is cut to the fill amount and closes
        // fills above 7/8.
        for (int eighth = 1; eighth <= 9; eighth += 2)
        {
            var turn = Math.Min(eighth / 8f, fillAmount);
            var next = PieCorner(mesh, box, topLeft, bottomRight, OnEdge(turn));
            mesh.Triangle(middle, last, next);
            last = next;
            if (turn >= fillAmount) break;
        }
    }

    /// <summary>Where a hand that has gone this part of its round meets the edge of a box from -1 to 1.</summary>
    Vector2 OnEdge(float turn)
    {
        // The sine serves as x and the cosine as y, so 0 points up and the hand runs clockwise.
        // Dividing by the longer part pushes the point out to the edge: at 1/8 both are about
        // 0.71, which gives the corner (1, 1).
        var (x, y) = MathF.SinCos(turn * MathF.Tau);
        return new Vector2(fillReversed ? -x : x, y) / Math.Max(Math.Abs(x), Math.Abs(y));
    }

    static int PieCorner(MeshBuilder mesh, Rect box, Vector2 topLeft, Vector2 bottomRight, Vector2 at)
    {
        // From the range -1 to 1 to fractions of the box, counted from its lower left corner.
        var part = (at + Vector2.One) / 2;
        var uv = new Vector2(topLeft.X + (bottomRight.X - topLeft.X) * part.X, bottomRight.Y + (topLeft.Y - bottomRight.Y) * part.Y);
        return mesh.Corner(new Vector2(box.X + box.Width * part.X, box.Y + box.Height * part.Y), uv, Color.White);
    }

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        // The values go through the setters, so the copy marks its own mesh stale.
        var from = (Image)source;
        (Sprite, OverrideSprite, Mode, FillCenter, KeepAspect) = (from.Sprite, from.OverrideSprite, from.Mode, from.FillCenter, from.KeepAspect);
        (Fill, FillReversed, FillAmount) = (from.Fill, from.FillReversed, from.FillAmount);
    }
}

/// <summary>A whole texture in a rect.</summary>
public class RawImage : Graphic
{
    Texture? texture;

    public RawImage() => TakesTouches = true;

    public Texture? Texture { get => texture; set => Change(ref texture, value); }

    internal override bool TintsMesh => true;

    internal override void NamePictures(ICollection<Texture> into)
    {
        if (texture.OrNull() is { } shown) into.Add(shown);
    }

    protected override void BuildMesh(MeshBuilder mesh)
    {
        // A destroyed texture draws nothing, while null still gives a plain box.
        if (texture is { Gone: true }) return;
        var box = RectTransform.Rect;
        mesh.Use(texture);
        mesh.Box(box.X, box.Y, box.Right, box.Top, Vector2.Zero, Vector2.One, uint.MaxValue);
    }

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        Texture = ((RawImage)source).Texture;
    }
}
