/*
 * Carries sampled animation tracks onto scene objects and can undo them. The constructor finds a
 * component for each target of the controller and keeps its authored value, under the same index
 * as in the controller, so a track's Target leads straight to its part. Write samples a track and
 * sets the result: places as authored value plus offset, other kinds as sampled. PutBack restores
 * one target. Remember notes places, and a later Adopt makes whatever differs from them the new
 * base for offsets.
 */
using System;
using System.Numerics;

namespace Engine;

/// <summary>The objects that one animator's clips move, found once, with their authored values.</summary>
sealed class Pose
{
    readonly Part[] parts;
    readonly AnimatorController controller;

    struct Part
    {
        internal Component? Target;
        internal TrackValue Value;
        /// <summary>
        /// What is stored depends on Value: the whole place even for a single axis, all three
        /// angles, ExtraSize for Size, and a lone number repeated in all four components.
        /// </summary>
        internal Vector4 Authored;
        internal Sprite? Sprite;
        /// <summary>The place after the last <see cref="Remember"/>.</summary>
        internal Vector3 Seen;

        /// <summary>
        /// Leans on the order of TrackValue: whatever stands up to Anchored is treated as a place
        /// and its target is cast to Transform, so a new kind must not land there unless it is one.
        /// </summary>
        internal readonly bool IsPlace => Target is not null && Value <= TrackValue.Anchored;
    }

    /// <summary>A copy made in the middle of a motion takes the authored values from its original.</summary>
    internal Pose(AnimatorController controller, Transform root, Pose? original)
    {
        this.controller = controller;
        var places = new Transform?[controller.Paths.Length];
        // An empty path means the root itself. Where no place results, the targets on it stay null
        // and are passed over later.
        for (var i = 0; i < places.Length; i++) places[i] = controller.Paths[i] == "" ? root : root.Find(controller.Paths[i]);
        parts = new Part[controller.Targets.Length];
        for (var i = 0; i < parts.Length; i++)
        {
            var (place, value) = controller.Targets[i];
            ref var part = ref parts[i];
            part.Value = value;
            part.Target = places[place] is { } found ? TargetAt(found, value) : null;
            if (part.Target is null) continue;
            // The original must use the same controller, or the indexes would not match. Reading
            // the copy itself would take a value in mid-motion for the authored one.
            if (original?.controller == controller && original.parts[i].Target is not null) (part.Authored, part.Sprite) = (original.parts[i].Authored, original.parts[i].Sprite);
            else ReadAuthored(ref part);
        }
    }

    static Component? TargetAt(Transform place, TrackValue value) => value switch
    {
        TrackValue.Anchored or TrackValue.Size => place as RectTransform,
        TrackValue.Color or TrackValue.Enabled => place.Get<Drawable>(),
        TrackValue.Alpha => place.Get<CanvasGroup>() ?? (Component?)place.Get<Drawable>(),
        TrackValue.Fill or TrackValue.Sprite => place.Get<Image>() ?? (Component?)place.Get<SpriteRenderer>(),
        _ => place,
    };

    static void ReadAuthored(ref Part part)
    {
        var place = part.Target as Transform;
        switch (part.Value)
        {
            case TrackValue.X or TrackValue.Y or TrackValue.Z or TrackValue.Pos or TrackValue.Anchored: part.Authored = new Vector4(Place(place!), 0); break;
            case TrackValue.Angle or TrackValue.Rot: part.Authored = new Vector4(place!.LocalAngles, 0); break;
            case TrackValue.Scale: part.Authored = new Vector4(place!.LocalScale, 0); break;
            case TrackValue.Size: part.Authored = new Vector4(((RectTransform)place!).ExtraSize, 0, 0); break;
            case TrackValue.Color: part.Authored = Tint.Of(part.Target!) is var c ? new Vector4(c.R, c.G, c.B, c.A) : default; break;
            case TrackValue.Alpha: part.Authored = new Vector4(Tint.AlphaOf(part.Target!)); break;
            case TrackValue.Fill: part.Authored = new Vector4((part.Target as Image)?.FillAmount ?? 0); break;
            case TrackValue.Sprite: part.Sprite = part.Target is Image image ? image.Sprite : ((SpriteRenderer)part.Target!).Sprite; break;
            case TrackValue.Active: part.Authored = new Vector4(place!.GameObject.Active ? 1 : 0); break;
            case TrackValue.Enabled: part.Authored = new Vector4(part.Target!.Enabled ? 1 : 0); break;
        }
    }

    /// <summary>Elements of an interface count from their anchors, so they follow when the parent changes its size.</summary>
    static Vector3 Place(Transform place) => place is RectTransform rect ? new Vector3(rect.AnchoredPosition, rect.LocalPosition.Z) : place.LocalPosition;

    static void SetPlace(Transform place, Vector3 to)
    {
        if (place is not RectTransform rect)
        {
            place.LocalPosition = to;
            return;
        }
        rect.AnchoredPosition = new Vector2(to.X, to.Y);
        if (rect.LocalPosition.Z != to.Z) rect.LocalPosition = rect.LocalPosition with { Z = to.Z };
    }

    internal void Remember()
    {
        foreach (ref var part in new Span<Part>(parts))
        {
            if (part.IsPlace) part.Seen = Place((Transform)part.Target!);
        }
    }

    /// <summary>What code or a layout group has placed since counts as authored there.</summary>
    internal void Adopt()
    {
        foreach (ref var part in new Span<Part>(parts))
        {
            if (!part.IsPlace) continue;
            var now = Place((Transform)part.Target!);
            // Axis by axis: if a clip left X at 12 and a layout group then moved it to 40, 40
            // becomes the authored X, and an offset of 2 leads to 42 next time.
            if (now.X != part.Seen.X) part.Authored.X = now.X;
            if (now.Y != part.Seen.Y) part.Authored.Y = now.Y;
            if (now.Z != part.Seen.Z) part.Authored.Z = now.Z;
        }
    }

    internal void PutBack(int target)
    {
        ref readonly var part = ref parts[target];
        switch (part.Value)
        {
            case var _ when part.Target is null: break;
            // Not through Write, which sets Width and Height, whereas the authored value is an
            // ExtraSize.
            case TrackValue.Size: ((RectTransform)part.Target).ExtraSize = new Vector2(part.Authored.X, part.Authored.Y); break;
            case TrackValue.Sprite: SetSprite(part.Target, part.Sprite); break;
            // Write expects the angle in X, but it was authored in Z.
            case TrackValue.Angle: Write(target, new Vector4(part.Authored.Z)); break;
            // An offset of zero gives the authored place, on the axes that this target owns.
            case TrackValue.X or TrackValue.Y or TrackValue.Z or TrackValue.Pos or TrackValue.Anchored: Write(target, default); break;
            default: Write(target, part.Authored); break;
        }
    }

    /// <summary>
    /// Kinds from Sprite on in TrackValue jump from key to key instead of blending, so the order of
    /// that enum matters here too.
    /// </summary>
    internal void Write(TrackData track, float time) => Write(track.Target, Sample(track.Keys, time, track.Value >= TrackValue.Sprite));

    void Write(int target, Vector4 value)
    {
        ref readonly var part = ref parts[target];
        if (part.Target is null) return;
        if (part.Value == TrackValue.Angle)
        {
            ((Transform)part.Target).LocalAngles = new Vector3(part.Authored.X, part.Authored.Y, value.X);
            return;
        }
        var place = part.Target as Transform;
        switch (part.Value)
        {
            // Single numbers arrive in X whatever the axis. The other two axes keep what they have
            // now, so separate X and Y tracks can work on one object.
            case TrackValue.X: SetPlace(place!, Place(place!) with { X = part.Authored.X + value.X }); break;
            case TrackValue.Y: SetPlace(place!, Place(place!) with { Y = part.Authored.Y + value.X }); break;
            case TrackValue.Z: SetPlace(place!, Place(place!) with { Z = part.Authored.Z + value.X }); break;
            case TrackValue.Pos or TrackValue.Anchored: SetPlace(place!, (part.Authored + value).AsVector3()); break;
            case TrackValue.Rot: place!.LocalAngles = value.AsVector3(); break;
            case TrackValue.Scale: place!.LocalScale = value.AsVector3(); break;
            case TrackValue.Size: ((RectTransform)place!).Width = value.X; ((RectTransform)place!).Height = value.Y; break;
            case TrackValue.Color: Tint.Set(part.Target, new Color(value.X, value.Y, value.Z, value.W)); break;
            case TrackValue.Alpha: Tint.SetAlpha(part.Target, value.X); break;
            case TrackValue.Fill: if (part.Target is Image image) image.FillAmount = value.X; break;
            case TrackValue.Sprite: SetSprite(part.Target, controller.Sprites[(int)value.X]); break;
            case TrackValue.Active: place!.GameObject.Active = value.X != 0; break;
            case TrackValue.Enabled: part.Target.Enabled = value.X != 0; break;
        }
    }

    static void SetSprite(Component target, Sprite? sprite)
    {
        if (target is Image image) image.Sprite = sprite;
        else ((SpriteRenderer)target).Sprite = sprite;
    }

    static Vector4 Sample(TrackKey[] keys, float time, bool jumps)
    {
        // At least one key is needed, and keys in order of time. As the last key is dealt with
        // here, the search below must meet a later key and cannot run off the end.
        if (time >= keys[^1].Time) return keys[^1].Value;
        if (time < keys[0].Time) return keys[0].Value;
        // Of keys with equal times the last one wins, so from.Time <= time < to.Time holds and the
        // division below is not by zero.
        var next = 1;
        while (keys[next].Time <= time) next++;
        ref readonly var from = ref keys[next - 1];
        if (jumps) return from.Value;
        ref readonly var to = ref keys[next];
        var way = (time - from.Time) / (to.Time - from.Time);
        // The ease belongs to the key being approached. From 0 at second 0 to 10 at second 2, time
        // 0.5 gives way 0.25: Linear yields 2.5, InQuad 0.0625 of the way and so 0.625.
        return from.Value + (to.Value - from.Value) * (to.Ease == Ease.Linear ? way : Easing.Apply(to.Ease, way));
    }
}
