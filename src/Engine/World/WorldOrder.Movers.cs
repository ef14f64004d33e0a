using System;
using System.Runtime.InteropServices;
using Engine.Platform;

namespace Engine;

/// <summary>
/// Most of what moves in the world is a single picture, alone on its object. Once it has moved, its item holds all that is needed
/// to place it, and its transform only sets a flag here: the drawable is not looked at again until its mesh or the order changes.
/// </summary>
static partial class WorldOrder
{
    /// <summary>One for each item.</summary>
    static bool[] moved = [];
    static bool anyMoved;

    internal static void Moved(int slot) => moved[slot] = anyMoved = true;

    static void JoinMovers(ref Item item, int slot)
    {
        var drawable = item.What;
        var place = drawable.Transform;
        if (!drawable.Mesh.IsBox || place.FirstDrawable != drawable || drawable.NextHere is not null) return;
        if (moved.Length < items.Count) Array.Resize(ref moved, items.Count * 5 / 4);
        (item.Place, item.Low, item.High, place.MoverSlot) = (place, drawable.Mesh.Low, drawable.Mesh.High, slot);
    }

    /// <summary>Before slots change. Whoever has moved meanwhile says so the long way.</summary>
    static void ReleaseMovers()
    {
        var all = CollectionsMarshal.AsSpan(items);
        for (int slot = 0; slot < all.Length; slot++)
        {
            if (all[slot].Place is not { } place) continue;
            (place.MoverSlot, all[slot].Place) = (-1, null);
            if (moved[slot]) all[slot].What.MarkStale(Stale.Place);
            moved[slot] = false;
        }
        anyMoved = false;
    }

    /// <summary>Writes the corners of all that moved; true when a camera sees one of them.</summary>
    static bool PlaceMovers(Span<Vertex> vertices)
    {
        if (!anyMoved) return false;
        if (standing.Count == 0) ReleaseMovers();
        var seen = false;
        foreach (var sheet in standing) seen |= PlaceMovers(sheet, vertices.Slice(sheet.FirstVertex, sheet.VertexCount));
        moved.AsSpan().Clear();
        anyMoved = false;
        return seen;
    }

    static bool PlaceMovers(Sheet sheet, Span<Vertex> own)
    {
        var all = CollectionsMarshal.AsSpan(items);
        var (flags, entryOf, entries, view) = (moved, sheet.EntryOf, sheet.Entries, sheet.View);
        var seen = false;
        for (int slot = 0; slot < flags.Length; slot++)
        {
            if (!flags[slot])
            {
                var resting = flags.AsSpan(slot).IndexOf(true);
                if (resting < 0) break;
                slot += resting;
            }
            ref var item = ref all[slot];
            ref readonly var world = ref item.Place!.World;
            if (item.Z != world.M43 || item.Place.MoverSlot != slot) item.What.MarkStale(Stale.Place);
            else if (entryOf[slot] is >= 0 and var entry)
            {
                Sheet.PlaceBox(view, in world, item.Low, item.High, own.Slice(entries[entry].Vertex, 4));
                seen = true;
            }
            else LookOutFor(sheet, item.What);
        }
        return seen;
    }
}
