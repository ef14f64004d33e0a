using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine.Platform;

namespace Engine;

/// <summary>Draws all skins below it as one picture, sorted by their own order. It stands in the world's order where its first skin would.</summary>
public sealed class Figure : Drawable
{
    int gathered;

    public Figure() => Skins = new SkinStack { Figure = this };

    /// <summary>Turned towards its edge, a figure is still drawn this wide, as a part of its width. Its bones stay where they are.</summary>
    public float Narrowest { get; set; }

    internal override int OrderInWorld => Skins!.All.Count > 0 ? Skins.All[0].Order : 0;

    internal void BeginGather() => gathered = 0;

    internal void Gather(FigureSkin skin)
    {
        var all = Skins!.All;
        skin.DrawnBy = this;
        if (gathered == all.Count) all.Add(skin);
        else if (all[gathered] == skin)
        {
            gathered++;
            return;
        }
        else all[gathered] = skin;
        gathered++;
        MarkStale(Stale.Mesh);
    }

    internal void EndGather()
    {
        var all = Skins!.All;
        if (gathered == all.Count) return;
        all.RemoveRange(gathered, all.Count - gathered);
        MarkStale(Stale.Mesh);
    }

    internal override void Draw(MeshBuilder mesh) => Skins!.Draw(mesh);

    /// <summary>Widens the picture in the world while the figure shows its edge.</summary>
    internal bool Widens(out Matrix4x4 way)
    {
        way = default;
        if (Narrowest == 0) return false;
        ref readonly var world = ref Transform.World;
        var least = Narrowest * world.X.AsVector3().Length();
        var width = new Vector2(world.M11, world.M12);
        if (width.LengthSquared() >= least * least || !Matrix4x4.Invert(world, out var toLocal)) return false;
        var wider = world;
        (wider.M11, wider.M12) = (world.M11 < 0 ? -least : least, 0);
        way = toLocal * wider;
        return true;
    }

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        Narrowest = ((Figure)source).Narrowest;
    }
}

/// <summary>One flat picture of a skin: its sprite's pivot stands on the bone.</summary>
public sealed record SkinPart
{
    /// <summary>Without one the skin's icon is shown.</summary>
    public Sprite? Sprite { get; init; }
    public string Bone { get; init; } = "";
    /// <summary>Among all pictures of the figure.</summary>
    public int Order { get; init; }
    /// <summary>From the bone, in design pixels; y goes up.</summary>
    public Vector2 Offset { get; init; }
}

/// <summary>Flat pictures, each tied to a bone.</summary>
public sealed class FigureSkin : WorldRenderer
{
    List<SkinPart> parts = [];
    Transform?[] bones = [];

    public FigureSkin()
    {
        Skins = new SkinStack();
        Skins.All.Add(this);
    }

    /// <summary>Set a new list to change it.</summary>
    public List<SkinPart> Parts { get => parts; set => Change(ref parts, value); }

    /// <summary>One name for each picture.</summary>
    public IReadOnlyList<string> BoneNames => [.. parts.Select(x => x.Bone)];

    /// <summary>One place for each picture; what has none is not drawn.</summary>
    public Transform?[] Bones { get => bones; set => Change(ref bones, value); }

    internal override uint Tint => uint.MaxValue;

    /// <summary>Ties each picture to the node of its bone's name; gives their number.</summary>
    public int Bind(Transform body)
    {
        var found = new Transform?[parts.Count];
        for (int i = 0; i < found.Length; i++) found[i] = body.GameObject.Name == parts[i].Bone ? body : body.FindDeep(parts[i].Bone);
        Bones = found;
        return found.Count(x => x is not null);
    }

    internal override void NamePictures(ICollection<Texture> into)
    {
        foreach (var part in parts)
            if ((part.Sprite ?? Icon).OrNull() is { } shown) into.Add(shown.Texture);
    }

    internal override void Draw(MeshBuilder mesh) => Skins!.Draw(mesh);

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        var from = (FigureSkin)source;
        Parts = [.. from.parts];
        Bones = Array.ConvertAll(from.bones, copies.Of);
    }
}

/// <summary>The pictures of one or more skins in their common order, each following its bone.</summary>
sealed class SkinStack
{
    internal readonly List<FigureSkin> All = [];
    /// <summary>Null for a skin that stands alone.</summary>
    internal Figure? Figure { get; init; }
    Transform[] bones = [];
    int count;

    // Skin order, part order, then as they came.
    static readonly List<(int Skin, int Part, int Came, FigureSkin Of, int Index)> sorting = [];

    internal void Draw(MeshBuilder mesh)
    {
        sorting.Clear();
        foreach (var skin in All)
        {
            for (int i = 0; i < skin.Parts.Count && i < skin.Bones.Length; i++)
                if (skin.Bones[i].IsAlive() && (skin.Parts[i].Sprite ?? skin.Icon).IsAlive()) sorting.Add((skin.Order, skin.Parts[i].Order, sorting.Count, skin, i));
        }
        sorting.Sort(static (a, b) => a.Skin != b.Skin ? a.Skin.CompareTo(b.Skin) : a.Part != b.Part ? a.Part.CompareTo(b.Part) : a.Came.CompareTo(b.Came));
        if (bones.Length < sorting.Count) bones = new Transform[sorting.Count];
        count = 0;
        foreach (var (_, _, _, skin, index) in sorting)
        {
            var part = skin.Parts[index];
            bones[count++] = skin.Bones[index]!;
            WorldRenderer.AddSprite(mesh, (part.Sprite ?? skin.Icon)!, part.Offset / WorldRenderer.PixelsPerUnit, skin.Color.Packed, skin.Material);
        }
    }

    /// <summary>Moves the corners to where the bones are; true when one was elsewhere.</summary>
    internal bool Follow(in View view, ReadOnlySpan<Vertex> from, Span<Vertex> to, out Vector4 box)
    {
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        var moved = false;
        Transform? last = null;
        var matrix = default(Matrix3x2);
        var widened = default(Matrix4x4);
        var widens = Figure?.Widens(out widened) == true;
        for (int i = 0; i < count; i++)
        {
            var bone = bones[i];
            if (!ReferenceEquals(bone, last)) matrix = !bone.GameObject.ActiveInTree ? default : widens ? view.Of(bone.World * widened) : view.Of(bone.World);
            last = bone;
            for (int corner = i * 4; corner < i * 4 + 4; corner++)
            {
                var at = Sheet.At(matrix, from[corner].Position);
                moved |= at != to[corner].Position;
                to[corner].Position = at;
                if (matrix.M11 == 0 && matrix.M12 == 0) continue;
                low = Vector2.Min(low, at);
                high = Vector2.Max(high, at);
            }
        }
        box = new Vector4(low, high.X, high.Y);
        return moved;
    }
}
