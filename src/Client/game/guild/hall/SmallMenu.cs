using System;
using System.Numerics;
using Corvel;
using Engine;

/// <summary>A few buttons that drop out of another. Any press that is not on one of them, its direct children, puts it away.</summary>
public sealed class SmallMenu : Component
{
    public void Hide() => GameObject.SetActiveIfNeeded(false);

    public void Show()
    {
        GameObject.SetActiveIfNeeded(true);
        RectTransform.RebuildNow();
    }

    /// <summary>At the left of a button with their tops level, but never below its parent. Its pivot is its upper right corner.</summary>
    public void ShowBeside(RectTransform button)
    {
        Show();
        var parent = Transform.Parent!.RectTransform;
        var corner = parent.ToLocal(button.ToWorld(new Vector3(button.Rect.X, button.Rect.Y + button.Height, 0)));
        Transform.LocalPosition = new(corner.X, Math.Max(corner.Y, parent.Rect.Y + RectTransform.Height), 0);
    }

    protected override void EachFrame()
    {
        if (Input.Pressed && UiTouch.Selected?.Transform.Parent != Transform) Hide();
    }
}
