/*
 * Steps through the guild emblems and keeps the chosen Index for its owner to read. Both arrows go
 * through Show, which keeps the index in range.
 */
using Corvel;
using Engine;

/// <summary>A guild's emblem between two arrows.</summary>
public sealed class EmblemPicker
{
    readonly Image _icon;
    readonly Button _left, _right;

    public EmblemPicker(Image icon, Button left, Button right)
    {
        (_icon, _left, _right) = (icon, left, right);
        left.Clicked += () => Show(Index - 1);
        right.Clicked += () => Show(Index + 1);
    }

    public int Index { get; private set; }

    public void Show(int index)
    {
        // With 5 sprites the last index is 4. With no atlas it is 0, so neither arrow can be used.
        var last = int.Max(0, (IconManager.Instance.Guild_Head_Atlas?.Sprites.Count ?? 0) - 1);
        Index = int.Clamp(index, 0, last);
        _icon.SetImage(IconManager.Instance.GetGuildHead(Index));
        UIGray.SetUsable(_left, Index > 0);
        UIGray.SetUsable(_right, Index < last);
    }
}
