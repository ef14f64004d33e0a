/*
 * Turns the entries of a sheet into draw items, letting parts with the same texture, surface and
 * clip share an item where overlaps allow it. MakeItems goes through the entries in order and
 * assigns their parts to batches; WriteIndices then lays each batch's indices side by side, and
 * WriteItems makes the DrawItems. Under a canvas a part may join an earlier batch, found through a
 * grid of screen squares; without a canvas strict order holds. KeepsOrder tells whether a moved
 * entry can keep its items. The static lists are scratch space that Begin empties, so their
 * contents mean nothing between two runs.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Platform;

namespace Engine;

/// <summary>The items of a sheet: as few as the order of what overlaps allows.</summary>
sealed partial class Sheet
{
    /// <summary>
    /// Two parts can share an item only when all three agree. Clip is an index into around, or -1
    /// for none.
    /// </summary>
    record struct Look(Texture? Texture, Material? Surface, int Clip);

    struct Batch
    {
        /// <summary>
        /// Before is the previous batch of the same look, or -1, so the batches of a look form a
        /// chain from newest to oldest. IndexCount is first a sum, then the write position in
        /// WriteIndices, and ends as the sum again.
        /// </summary>
        internal int Look, Before, FirstIndex, IndexCount, ObjectId;
    }

    /// <summary>
    /// Pieces are added in entry order, and WriteIndices relies on that: within one batch, later
    /// entries must come after those they cover.
    /// </summary>
    record struct Piece(int Entry, int Part, int Batch);

    /// <summary>Something drawn, in the list of one square of the screen.</summary>
    struct Mark
    {
        /// <summary>
        /// X and Y are the low corner, Z and W the high one, in screen pixels.
        /// </summary>
        internal Vector4 Box;
        /// <summary>
        /// Next is an index into marks, -1 at the end of the list.
        /// </summary>
        internal int Batch, Next;
    }

    const int Square = 64;
    /// <summary>When more entries than that leave their places in one frame, making the items anew costs less than a look at each.</summary>
    const int MostTravellers = 16;

    // Shared by all sheets: only one is put together at a time.
    static readonly List<Batch> batches = [];
    static readonly List<Piece> pieces = [];
    /// <summary>
    /// First and Last are the oldest and newest batch of the look, both -1 until AddBatch makes
    /// one.
    /// </summary>
    static readonly List<(Look Look, int First, int Last)> looks = [];
    static Mark[] marks = new Mark[1024];
    static int markCount;
    /// <summary>
    /// For each square the index of its first mark, or -1 when empty, at row * columns + column.
    /// May be longer than the current grid needs.
    /// </summary>
    static int[] squares = [];
    static int columns, rows;

    /// <summary>
    /// Only the first IndexCount numbers count; the array is kept for reuse and can be longer.
    /// </summary>
    internal int[] Indices = [];
    internal int IndexCount;
    internal readonly List<DrawItem> Items = [];

    /// <summary>Entries that have left their places in this frame.</summary>
    internal int Travellers;

    /// <summary>With one item in all, nothing that moves can change the items.</summary>
    internal bool OrderMatters { get; private set; } = true;

    /// <summary>Holes stand in canvas units and change with their material.</summary>
    internal bool HasHoles { get; private set; }

    /// <summary>
    /// Adds the objects now in the picture, in entry order. Shows narrows clip and box, but both
    /// are local copies, so the entry stays as it was.
    /// </summary>
    internal void ListDrawn(ReadOnlySpan<Vertex> picture, List<GameObject> into)
    {
        for (int i = 0; i < Count; i++)
        {
            ref var entry = ref Entries[i];
            var clip = entry.Surroundings < 0 ? -1 : around[entry.Surroundings].Clip;
            if (entry.What.Mesh.PartCount == 0) continue;
            // Without a canvas the box is measured from the finished vertices; Math.Min keeps to
            // those in use, as an entry's room can exceed its mesh.
            var box = Canvas is null ? Around(picture.Slice(FirstVertex + entry.Vertex, Math.Min(entry.Room, entry.What.Mesh.Count))) : entry.Box;
            if (Shows(in entry, ref clip, ref box)) into.Add(entry.What.GameObject);
        }
    }

    static Vector4 Around(ReadOnlySpan<Vertex> vertices)
    {
        // With no vertices the box stays inside out, and Shows refuses it because its low X lies
        // beyond the right edge.
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var vertex in vertices) (low, high) = (Vector2.Min(low, vertex.Position), Vector2.Max(high, vertex.Position));
        return new Vector4(low, high.X, high.Y);
    }

    /// <summary>Whether an entry that has left its place is still drawn after all that it now covers, and before all that covers it.</summary>
    bool KeepsOrder(int index)
    {
        ref readonly var entry = ref Entries[index];
        var box = entry.Box;
        var clip = entry.Surroundings < 0 ? -1 : around[entry.Surroundings].Clip;
        // An entry without items has no place in the order to lose, but once it would show, the
        // items must be made anew.
        if (entry.FirstItem < 0) return !Shows(in entry, ref clip, ref box);
        // Moving under a clip can change whether the clip cuts anything, and with it the look, so
        // the old items are not trusted. Only unclipped entries count as travellers.
        if (clip >= 0 || ++Travellers > MostTravellers) return false;
        for (int i = 0; i < Count; i++)
        {
            ref readonly var other = ref Entries[i];
            // Earlier entries are harmless if their last item is no later than this one's first,
            // later entries if their first is no earlier than its last. Sharing an item is fine,
            // since its pieces follow entry order. If this entry is in item 2 and an earlier one
            // in item 3, an overlap would draw them the wrong way round.
            if (i < index ? other.LastItem <= entry.FirstItem : other.FirstItem >= entry.LastItem || other.FirstItem < 0 || i == index) continue;
            if (other.Box.X < box.Z && other.Box.Z > box.X && other.Box.Y < box.W && other.Box.W > box.Y) return false;
        }
        return true;
    }

    /// <summary>Sorts the parts of all entries into items.</summary>
    internal void MakeItems()
    {
        // Cleared first, because WriteItems sets it again when a texture is not ready.
        ItemsStale = false;
        Begin();
        var hidden = false;
        for (int i = 0; i < Count; i++)
        {
            ref var entry = ref Entries[i];
            ref var mesh = ref entry.What.Mesh;
            var count = mesh.PartCount;
            (entry.FirstItem, entry.LastItem) = (-1, -1);
            if (count == 0) continue;
            var clip = entry.Surroundings < 0 ? -1 : around[entry.Surroundings].Clip;
            var box = entry.Box;
            if (Canvas is not null && !Shows(in entry, ref clip, ref box))
            {
                // A hidden entry may come into view by moving, so OrderMatters must stay true even
                // with a single batch.
                hidden = true;
                continue;
            }
            for (int part = 0; part < count; part++)
            {
                var of = mesh.Part(part);
                if (of.Texture is { Gone: true }) continue;
                var look = LookOf(new Look(of.Texture, of.Surface ?? entry.What.Surface, clip));
                var batch = Canvas is null ? Next(look) : Earliest(look, box);
                // The span is fetched anew each time, as AddBatch may have moved the list's
                // storage. Writing through it changes the struct in place rather than a copy.
                CollectionsMarshal.AsSpan(batches)[batch].IndexCount += mesh.PartEnd(part) - of.FirstIndex;
                pieces.Add(new Piece(i, part, batch));
                (entry.FirstItem, entry.LastItem) = (entry.FirstItem < 0 ? batch : Math.Min(entry.FirstItem, batch), Math.Max(entry.LastItem, batch));
                // The batch carries the first nonzero id among its objects.
                if (batches[batch].ObjectId == 0) CollectionsMarshal.AsSpan(batches)[batch].ObjectId = entry.What.GameObject.Id;
            }
        }
        OrderMatters = hidden || clips || batches.Count > 1;
        WriteIndices();
        WriteItems();
    }

    void Begin()
    {
        batches.Clear();
        pieces.Clear();
        looks.Clear();
        markCount = 0;
        // Strict order looks only at the last batch, so the grid is not needed.
        if (Canvas is null) return;
        (columns, rows) = (Device.ScreenWidth / Square + 1, Device.ScreenHeight / Square + 1);
        if (squares.Length < columns * rows) squares = new int[columns * rows];
        squares.AsSpan().Fill(-1);
    }

    /// <summary>False for what is transparent or lies outside its clip or the screen. A clip that cuts nothing off is left away.</summary>
    bool Shows(in Entry entry, ref int clip, ref Vector4 box)
    {
        // Touching edges do not count as overlap. A box from 10 to 50 in a clip from 0 to 100
        // loses its clip and can then share an item with unclipped parts; one from 80 to 120 keeps
        // it and is trimmed to 80 to 100.
        if (entry.Clear) return false;
        var room = clip < 0 ? new Rect(0, 0, Device.ScreenWidth, Device.ScreenHeight) : around[clip].ClipBox;
        if (box.X >= room.Right || box.Y >= room.Top || box.Z <= room.X || box.W <= room.Y) return false;
        if (box.X >= room.X && box.Y >= room.Y && box.Z <= room.Right && box.W <= room.Top) clip = -1;
        box = new Vector4(Math.Max(box.X, room.X), Math.Max(box.Y, room.Y), Math.Min(box.Z, room.Right), Math.Min(box.W, room.Top));
        return true;
    }

    static int LookOf(Look look)
    {
        // Compares by reference, newest look first, and adds the look without batches when none
        // matches.
        var all = CollectionsMarshal.AsSpan(looks);
        for (int i = all.Length - 1; i >= 0; i--)
            if (ReferenceEquals(all[i].Look.Texture, look.Texture) && ReferenceEquals(all[i].Look.Surface, look.Surface) && all[i].Look.Clip == look.Clip) return i;
        looks.Add((look, -1, -1));
        return looks.Count - 1;
    }

    /// <summary>In strict order: the last item when it looks the same, else a new one.</summary>
    static int Next(int look) => batches.Count > 0 && batches[^1].Look == look ? batches.Count - 1 : AddBatch(look);

    static int AddBatch(int look)
    {
        // Before must take the old Last here, ahead of its being overwritten below.
        batches.Add(new Batch { Look = look, Before = looks[look].Last });
        ref var of = ref CollectionsMarshal.AsSpan(looks)[look];
        of.Last = batches.Count - 1;
        if (of.First < 0) of.First = of.Last;
        return of.Last;
    }

    /// <summary>The earliest item of the same look that is not before anything this one covers.</summary>
    static int Earliest(int look, Vector4 box)
    {
        int left = (int)box.X / Square, right = Math.Min(columns - 1, (int)box.Z / Square);
        int low = (int)box.Y / Square, high = Math.Min(rows - 1, (int)box.W / Square);
        // The look's first batch is the best possible answer. It holds unless something in a later
        // batch lies under the box.
        var batch = looks[look].First;
        if (batch >= 0)
        {
            // What lies below the first one cannot matter.
            var below = Covered(box, batch, left, right, low, high);
            if (below > batch)
            {
                batch = -1;
                // Walks back along the chain while still at or after what is covered. With the
                // look in batches 0, 2 and 5 and below at 1, it visits 5 and 2, stops at 0 and
                // picks 2. With below at 6 nothing fits, and a new batch is added.
                for (int same = looks[look].Last; same >= below; same = batches[same].Before) batch = same;
            }
        }
        if (batch < 0) batch = AddBatch(look);
        Note(box, batch, left, right, low, high);
        return batch;
    }

    /// <summary>The highest item, from one on, with something under the box.</summary>
    static int Covered(Vector4 box, int highest, int left, int right, int low, int high)
    {
        var all = marks;
        for (int row = low; row <= high; row++)
        {
            for (int column = left; column <= right; column++)
            {
                // The lists run from high batches to low, so the walk can stop at the first mark
                // that could not raise the result. A hit in one square also shortens the search in
                // the next.
                for (int at = squares[row * columns + column]; at >= 0 && all[at].Batch > highest; at = all[at].Next)
                {
                    ref var mark = ref all[at];
                    if (mark.Box.X < box.Z && mark.Box.Z > box.X && mark.Box.Y < box.W && mark.Box.W > box.Y) highest = mark.Batch;
                }
            }
        }
        return highest;
    }

    /// <summary>Enters the box into the lists of its squares, in which later items come first.</summary>
    static void Note(Vector4 box, int batch, int left, int right, int low, int high)
    {
        for (int row = low; row <= high; row++)
        {
            for (int column = left; column <= right; column++)
            {
                // Grown before any reference is taken: next may point into marks, and a resize
                // afterwards would leave it in the old array.
                if (markCount == marks.Length) Array.Resize(ref marks, markCount * 2);
                // Refers to the link itself, either the square's head or a mark's Next, so one
                // assignment puts the new mark in its sorted place.
                ref var next = ref squares[row * columns + column];
                while (next >= 0 && marks[next].Batch > batch) next = ref marks[next].Next;
                // Whatever covers the whole square stands for all below it.
                var whole = box.X <= column * Square && box.Z >= (column + 1) * Square && box.Y <= row * Square && box.W >= (row + 1) * Square;
                // Cutting the list is sound because whatever overlaps a lower mark in this square
                // also overlaps this box, whose batch is at least as high.
                marks[markCount] = new Mark { Box = box, Batch = batch, Next = whole ? -1 : next };
                next = markCount++;
            }
        }
    }

    void WriteIndices()
    {
        var all = CollectionsMarshal.AsSpan(batches);
        int total = 0;
        for (int i = 0; i < all.Length; i++)
        {
            // Counts of 6, 12 and 6 give starts of 0, 6 and 18 and a total of 24. The count then
            // restarts at zero to serve as write position.
            all[i].FirstIndex = total;
            total += all[i].IndexCount;
            all[i].IndexCount = 0;
        }
        if (Indices.Length < total) Indices = new int[Math.Max(total, Indices.Length * 3 / 2)];
        IndexCount = total;
        foreach (ref readonly var piece in CollectionsMarshal.AsSpan(pieces))
        {
            ref var entry = ref Entries[piece.Entry];
            ref var mesh = ref entry.What.Mesh;
            ref var batch = ref all[piece.Batch];
            int from = mesh.Part(piece.Part).FirstIndex, to = mesh.PartEnd(piece.Part);
            // Mesh indices count from the mesh's own first vertex; adding entry.Vertex makes them
            // count from the sheet's.
            Shifted(mesh.Indices.AsSpan(from, to - from), Indices.AsSpan(batch.FirstIndex + batch.IndexCount), entry.Vertex);
            batch.IndexCount += to - from;
        }
    }

    /// <summary>Copies indices, all moved on by the same number.</summary>
    internal static void Shifted(ReadOnlySpan<int> from, Span<int> to, int by)
    {
        // Throws when the target is too short, before anything is written.
        to = to[..from.Length];
        int i = 0;
        // Whole vectors first, the remainder one by one: with 8 numbers to a vector, 54 indices
        // take 6 steps and leave 6.
        for (var step = new Vector<int>(by); i <= from.Length - Vector<int>.Count; i += Vector<int>.Count)
            (new Vector<int>(from[i..]) + step).CopyTo(to[i..]);
        for (; i < from.Length; i++) to[i] = from[i] + by;
    }

    void WriteItems()
    {
        Items.Clear();
        HasHoles = false;
        // Items stays empty until the textures of all batches are ready, and the stale mark asks
        // for another attempt.
        if (!IsReady())
        {
            ItemsStale = true;
            return;
        }
        Arriving = false;
        var screen = new Rect(0, 0, Device.ScreenWidth, Device.ScreenHeight);
        foreach (ref readonly var batch in CollectionsMarshal.AsSpan(batches))
        {
            var look = looks[batch.Look].Look;
            // A surface that is gone falls back to the plain effect.
            var shader = look.Surface is { Gone: false } surface ? surface.Shader : null;
            var effect = shader?.Effect ?? DrawEffect.Plain;
            var values = effect >= DrawEffect.HoleCircle ? HoleOnScreen(look.Surface!) : default;
            Items.Add(new DrawItem(look.Texture?.Handle ?? 0, effect, shader?.Grey ?? false, values,
                look.Clip < 0 ? screen : around[look.Clip].ClipBox, batch.FirstIndex, batch.IndexCount, batch.ObjectId));
        }
    }

    bool IsReady()
    {
        var ready = true;
        foreach (ref readonly var batch in CollectionsMarshal.AsSpan(batches))
            if (looks[batch.Look].Look.Texture is { } picture) ready &= picture.GetReady();
        return ready;
    }

    /// <summary>
    /// Gives the centre in X and Y and half the size in Z and W, both on screen. The hole is placed
    /// relative to the root canvas, or to the camera without one.
    /// </summary>
    Vector4 HoleOnScreen(Material surface)
    {
        HasHoles = true;
        var (center, half) = surface.Hole();
        var place = (Canvas?.Root.Transform ?? Camera!.Transform).Position;
        var at = View.ToScreen(center + new Vector2(place.X, place.Y));
        return new Vector4(at, half.X * View.Scale, half.Y * View.Scale);
    }
}
