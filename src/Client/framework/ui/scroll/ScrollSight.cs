using System.Numerics;
using Engine;

/// <summary>Lists that are longer than their window show what matters when they open.</summary>
public static class ScrollSight
{
    /// <summary>Scrolls the list around a cell until the cell stands in its middle, as far as the list allows.</summary>
    public static void BringIntoSight(this Component cell)
    {
        if (cell.GameObject.GetAbove<ScrollView>() is not { Content: { } content } list) return;
        content.RebuildNow();
        var (whole, view) = (content.Rect, (list.Viewport ?? list.RectTransform).Rect);
        var at = content.ToLocal(cell.RectTransform.ToWorld(new Vector3(cell.RectTransform.Rect.Center, 0)));
        list.Position = new(Part(at.X - whole.X, whole.Width, view.Width), 1 - Part(whole.Top - at.Y, whole.Height, view.Height));
    }

    /// <summary>The same for a list that has only the cells in its window.</summary>
    public static void ShowRow(this RecyclingList list, int row)
    {
        if (list.CellOf(0)?.Transform is not RectTransform first) return;
        var height = first.Height + list.Content.Get<LineLayout>()!.Spacing;
        list.Position = new(0, Part((row + 0.5f) * height, list.Count * height, ((RectTransform)list.Transform).Rect.Height));
    }

    static float Part(float place, float whole, float view) => whole > view ? float.Clamp((place - view / 2) / (whole - view), 0, 1) : 0;
}
