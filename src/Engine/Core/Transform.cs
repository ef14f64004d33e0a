using System;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Place, turn and size of an object, and its place in the tree.</summary>
public class Transform : Component
{
    /// <summary>Last known index among the siblings.</summary>
    internal int Place;

    /// <summary>What is drawn here, linked by <see cref="Drawable.NextHere"/>.</summary>
    internal Drawable? FirstDrawable;

    /// <summary>While the one picture here is among the movers of <see cref="WorldOrder"/>: its slot there; else -1.</summary>
    internal int MoverSlot = -1;

    /// <summary>For rects only z counts here: x and y follow from the anchors. Four numbers are read and written in one go, three are not.</summary>
    private protected Vector4 position = Vector4.UnitW;
    Vector4 angles;
    Vector3 scale = Vector3.One;
    Quaternion rotation = Quaternion.Identity;
    Transform? parent;
    ChildList? below;
    Matrix4x4 world;
    // a stale place has only stale places below it: that is where the spreading stops
    bool stale = true, anglesKnown = true, sideOn;

    public Transform? Parent => parent;
    public int ChildCount => below?.Count ?? 0;
    /// <summary>Walks a snapshot: children may come and go meanwhile.</summary>
    public ChildWalk Children => new(below);

    public int Index
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Gone || Siblings is not { } all) return;
            var from = all.IndexOf(this);
            var to = Math.Clamp(value, 0, all.Count - 1);
            if (from < 0 || from == to) return;
            all.Move(from, to);
            TellOrder();
        }
    }

    public Vector3 LocalPosition
    {
        get => this is RectTransform rect ? rect.PlaceInParent : position.AsVector3();
        set
        {
            if (this is RectTransform rect)
            {
                rect.PlaceInParent = value;
                return;
            }
            var place = new Vector4(value, 1);
            if (position == place) return;
            position = place;
            Moved();
        }
    }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = parent is null ? value : parent.ToLocal(value);
    }

    /// <summary>In degrees, each read back from 0 to 360.</summary>
    public Vector3 LocalAngles
    {
        get
        {
            if (!anglesKnown) (angles, anglesKnown) = (Turn.ToAngles(rotation).AsVector4(), true);
            return angles.AsVector3();
        }
        set
        {
            var wrapped = Turn.Wrap(value.AsVector4());
            if (anglesKnown && angles == wrapped) return;
            angles = wrapped;
            anglesKnown = true;
            rotation = Turn.IsFlat(wrapped) ? Turn.AboutZ(wrapped.Z) : Turn.FromAngles(wrapped.AsVector3());
            Moved();
        }
    }

    public Vector3 Angles
    {
        get => parent is null && !sideOn ? LocalAngles : Turn.ToAngles(Rotation);
        set
        {
            if (parent is null) LocalAngles = value;
            else Rotation = Turn.FromAngles(value);
        }
    }

    public Vector3 LocalScale
    {
        get => scale;
        set
        {
            if (scale == value) return;
            scale = value;
            Moved();
        }
    }

    public Quaternion LocalRotation
    {
        get => rotation;
        set
        {
            if (rotation == value) return;
            var length = value.LengthSquared();
            rotation = length == 0 ? Quaternion.Identity : MathF.Abs(length - 1) > 0.0001f ? Quaternion.Normalize(value) : value;
            anglesKnown = false;
            Moved();
        }
    }

    public Quaternion Rotation
    {
        get
        {
            if (sideOn) return FacesRight ? Quaternion.Identity : new Quaternion(0, 1, 0, 0);
            return parent is null ? rotation : parent.Rotation * rotation;
        }
        set => LocalRotation = parent is null ? value : Quaternion.Inverse(parent.Rotation) * value;
    }

    public Vector3 WorldScale => parent is null ? scale : parent.WorldScale * scale;
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    /// <summary>World rotation is none or half a turn, by the side to which the parent faces.</summary>
    public bool SideOn
    {
        get => sideOn;
        set
        {
            if (sideOn == value) return;
            sideOn = value;
            Moved();
        }
    }

    /// <summary>Local to world, computed on demand and kept until something at or above this place changes.</summary>
    internal ref readonly Matrix4x4 World
    {
        get
        {
            if (stale) FindWorld();
            return ref world;
        }
    }

    // without a parent, live ones stand among the roots; templates stand alone
    ChildList? Siblings => parent is not null ? parent.below : GameObject.IsTemplate ? null : Life.Roots;
    bool FacesRight => parent is null || parent.Forward.X > -0.0001f; // a unit that faces the viewer may be a hair off

    /// <summary>Keeps the local placement, or the place in the world. Comes last among its new siblings.</summary>
    public void SetParent(Transform? parent, bool keepWorld = false)
    {
        if (this.parent == parent || Gone) return;
        if (parent is not null && (parent == this || parent.IsBelow(this)))
        {
            Log.Write(LogKind.Error, $"{GameObject.Path} cannot stand below itself");
            return;
        }
        if (parent is not null && parent.GameObject.IsTemplate != GameObject.IsTemplate)
        {
            Log.Write(LogKind.Error, $"{GameObject.Path} cannot move between the scene and a template: clone it");
            return;
        }
        if (!keepWorld)
        {
            Leave();
            Enter(parent);
            return;
        }
        Vector3 place = Position, size = WorldScale;
        var turn = Rotation;
        var box = this is RectTransform { Rect: var shape } ? new Vector2(shape.Width, shape.Height) : default;
        Leave();
        this.parent = parent; // so that the values below are set before any hook hears of the new place
        var above = parent?.WorldScale ?? Vector3.One;
        scale = new Vector3(Divide(size.X, above.X), Divide(size.Y, above.Y), Divide(size.Z, above.Z));
        Rotation = turn;
        if (this is RectTransform rect) (rect.Width, rect.Height) = (box.X, box.Y);
        Position = place;
        this.parent = null;
        Enter(parent);
    }

    public Transform Child(int index) =>
        below is not null && (uint)index < (uint)below.Count ? below[index] : throw new ArgumentOutOfRangeException(nameof(index), $"{GameObject.Path} has {ChildCount} children, not {index + 1}");

    public void ToFirst() => Index = 0;

    public void ToLast() => Index = int.MaxValue;

    /// <summary>No child is left when it returns.</summary>
    public void DestroyChildren()
    {
        foreach (var child in Children)
            if (child.parent == this) child.GameObject.Destroy();
        // what hooks have put here meanwhile, and a child whose own end is under way
        while (ChildCount > 0)
        {
            var child = Child(ChildCount - 1);
            child.GameObject.Destroy();
            if (child.parent == this) child.Leave();
        }
    }

    /// <summary>Walks child names, inactive ones included.</summary>
    public Transform? Find(string path) => Find(path.AsSpan(), activeOnly: false);

    /// <summary>A direct child of that name, or the first found by searching each child the same way.</summary>
    public Transform? FindDeep(string name)
    {
        if (below is null) return null;
        foreach (var child in below.All)
            if (child.GameObject.Name == name) return child;
        foreach (var child in below.All)
            if (child.FindDeep(name) is { } found) return found;
        return null;
    }

    public bool IsBelow(Transform other)
    {
        for (var at = parent; at is not null; at = at.parent)
            if (at == other) return true;
        return false;
    }

    /// <summary>Position 0, no rotation, scale 1.</summary>
    public void ResetLocal()
    {
        LocalPosition = Vector3.Zero;
        LocalRotation = Quaternion.Identity;
        LocalScale = Vector3.One;
    }

    public void LookAt(Vector3 point)
    {
        var way = point - Position;
        if (way.LengthSquared() == 0) return;
        way = Vector3.Normalize(way);
        Rotation = Quaternion.CreateFromYawPitchRoll(MathF.Atan2(way.X, way.Z), -MathF.Asin(Math.Clamp(way.Y, -1, 1)), 0);
    }

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, World);

    public Vector3 ToLocal(Vector3 world)
    {
        ref readonly var m = ref World;
        var away = world - m.Translation;
        if (m.M12 == 0 && m.M21 == 0 && m.M13 == 0 && m.M23 == 0 && m.M31 == 0 && m.M32 == 0)
            return new Vector3(Divide(away.X, m.M11), Divide(away.Y, m.M22), Divide(away.Z, m.M33));
        return Matrix4x4.Invert(m, out var back) ? Vector3.Transform(world, back) : Vector3.Zero;
    }

    /// <summary>Takes its place under a parent or among the roots, and tells all who follow it.</summary>
    internal void Enter(Transform? parent)
    {
        this.parent = parent;
        if (parent is not null) (parent.below ??= new ChildList()).Add(this);
        else if (!GameObject.IsTemplate) Life.Roots.Add(this);
        Moved();
        (this as RectTransform)?.ParentResized();
        if (GameObject.IsTemplate) return;
        if (parent is { Gone: true }) Life.Orphaned(GameObject);
        TellOrder();
        GameObject.SettleActive();
    }

    internal void Leave()
    {
        if (Siblings is not { } all || all.IndexOf(this) < 0) return;
        all.Remove(this);
        TellOrder();
        parent = null;
    }

    /// <summary>Takes in a new child while a clone is built: nobody hears of it yet.</summary>
    internal void Hold(Transform child)
    {
        child.parent = this;
        (below ??= new ChildList()).Add(child);
    }

    /// <summary>The parent's children are others, stand in another order, or were switched.</summary>
    internal void TellOrder()
    {
        if (GameObject.IsTemplate) return;
        Drawing.OrderChanged(parent ?? this);
        if (parent is RectTransform) LayoutQueue.ChildrenChanged(parent);
    }

    internal Transform? Find(ReadOnlySpan<char> path, bool activeOnly)
    {
        if (below is null) return null;
        var slash = path.IndexOf('/');
        var name = slash < 0 ? path : path[..slash];
        foreach (var child in below.All)
        {
            if (!name.SequenceEqual(child.GameObject.Name) || activeOnly && !child.GameObject.Active) continue;
            if (slash < 0) return child;
            if (child.Find(path[(slash + 1)..], activeOnly) is { } found) return found;
        }
        return null;
    }

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        var other = (Transform)source;
        (position, scale, rotation, sideOn) = (other.position, other.scale, other.rotation, other.sideOn);
        (angles, anglesKnown) = (other.angles, other.anglesKnown);
    }

    /// <summary>This place and all below stand elsewhere.</summary>
    private protected void Moved()
    {
        if (!stale) Spread();
    }

    private protected void ResizeChildren()
    {
        if (below is null) return;
        foreach (var child in below.All) (child as RectTransform)?.ParentResized();
    }

    /// <summary>Rects without a rect above them follow the screen's shape.</summary>
    internal void ScreenResized()
    {
        if (this is RectTransform rect) rect.ParentResized();
        else if (below is not null)
            foreach (var child in below.All) child.ScreenResized();
    }

    void Spread()
    {
        stale = true;
        if (MoverSlot >= 0) WorldOrder.Moved(MoverSlot);
        else
            for (var drawable = FirstDrawable; drawable is not null; drawable = drawable.NextHere) drawable.MarkStale(Stale.Place);
        if (below is null) return;
        foreach (var child in below.All)
            if (!child.stale) child.Spread();
    }

    /// <summary>Whatever moves comes through here in every frame: the usual case is short enough to be inlined.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    void FindWorld()
    {
        var turn = rotation.AsVector4();
        if (sideOn || !Turn.IsFlat(turn)) FindWorldInSpace();
        else
        {
            // From sine and cosine of the half angle: (1 - 2 sin sin, 2 sin cos). Written by whole rows, as it is read.
            var right = Vector4.MultiplyAddEstimate(Vector4.Shuffle(turn, 2, 3, 0, 0) * turn.Z, new(-2, 2, 0, 0), Vector4.UnitX);
            var up = Vector4.Shuffle(right, 1, 0, 2, 3) * new Vector4(-1, 1, 0, 0);
            world = Matrix4x4.Create(right * scale.X, up * scale.Y, Vector4.UnitZ * scale.Z, this is RectTransform rect ? new(rect.PlaceInParent, 1) : position);
            if (parent is not null) FollowParent();
        }
        stale = false;
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    void FindWorldInSpace()
    {
        if (sideOn && parent is not null)
        {
            var size = WorldScale;
            world = Matrix4x4.CreateScale(FacesRight ? size : size with { X = -size.X, Z = -size.Z });
            world.Translation = parent.ToWorld(LocalPosition);
            return;
        }
        world = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(rotation);
        world.Translation = LocalPosition;
        if (parent is not null) FollowParent();
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    void FollowParent() => world *= parent!.World;

    static float Divide(float value, float by) => by == 0 ? 0 : value / by;
}
